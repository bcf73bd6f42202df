#include "engine/window/picture_file.h"

#include <SDL_image.h>
#include <librsvg/rsvg.h>

#include <algorithm>
#include <cmath>
#include <functional>
#include <future>
#include <memory>
#include <span>
#include <stdexcept>
#include <vector>

#include "engine/window/svg_text.h"

namespace engine {

namespace {

constexpr int LARGEST = 8192;                              // pixels a side
constexpr int PIXELS_OF_A_BAND = 150'000, MOST_BANDS = 6;  // a large picture is drawn by several cores
constexpr double LIGHT_ON_THING = 0.22;                    // beside it the light is full

template <auto Free>
struct Freeing {
  void operator()(auto* made) const { Free(made); }
};
template <class T, auto Free>
using Owned = std::unique_ptr<T, Freeing<Free>>;
using Surface = Owned<SDL_Surface, SDL_FreeSurface>;

// A file that is read: how large it says it is, and how it fills a box.
struct Source {
  Point size;
  std::function<void(cairo_t*, Point box)> draw;
  bool in_bands = false;  // it may be drawn a band at a time, side by side
};

std::span<Uint32> PixelsOf(const SDL_Surface& s) {
  return {static_cast<Uint32*>(s.pixels), static_cast<std::size_t>(s.w) * static_cast<std::size_t>(s.h)};
}

Surface NewSurface(int width, int height) {
  Surface surface(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888));
  if (!surface) throw std::runtime_error(SDL_GetError());
  return surface;
}

Owned<cairo_surface_t, cairo_surface_destroy> ForCairo(SDL_Surface& s, int top, int height) {
  auto* bytes = static_cast<unsigned char*>(s.pixels) + top * s.pitch;
  return Owned<cairo_surface_t, cairo_surface_destroy>(
      cairo_image_surface_create_for_data(bytes, CAIRO_FORMAT_ARGB32, s.w, height, s.pitch));
}

void ThrowIf(GError* error) {
  if (!error) return;
  std::string what = error->message;
  g_error_free(error);
  std::ranges::replace(what, '\n', ' ');
  throw std::runtime_error(what);
}

// One serves one thread.
Owned<RsvgHandle, g_object_unref> Parse(const std::string& text) {
  GError* error = nullptr;
  Owned<RsvgHandle, g_object_unref> svg(
      rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(text.data()), text.size(), &error));
  ThrowIf(error);
  return svg;
}

Source ReadSvg(const std::string& text) {
  const Rect own = BoxOfSvg(text);
  if (!(own.w > 0 && own.h > 0)) throw std::runtime_error("it has no viewBox");
  const auto draw = [text](cairo_t* cairo, Point box) {
    // librsvg's own sheets are as large as its viewport: so that is the band, not the whole picture.
    cairo_matrix_t placing;
    cairo_get_matrix(cairo, &placing);
    cairo_identity_matrix(cairo);
    cairo_surface_t* band = cairo_get_target(cairo);
    const RsvgRectangle viewport{0, 0, 1.0 * cairo_image_surface_get_width(band),
                                 1.0 * cairo_image_surface_get_height(band)};
    const std::string placed =
        PlaceSvg(text, {.a = placing.xx, .d = placing.yy, .x = placing.x0, .y = placing.y0}, box);
    GError* error = nullptr;
    rsvg_handle_render_document(Parse(placed).get(), cairo, &viewport, &error);
    ThrowIf(error);
  };
  const auto has = [&](const char* filter) { return text.find(filter) != std::string::npos; };
  const bool reaches_over_bands = has("<feGaussianBlur") || has("<feDropShadow") || has("<feOffset");
  return {{own.w, own.h}, draw, !reaches_over_bands};
}

Source ReadBitmap(const std::filesystem::path& file) {
  const Surface loaded(IMG_Load(file.c_str()));
  if (!loaded) throw std::runtime_error(IMG_GetError());
  const std::shared_ptr<SDL_Surface> s(SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_ARGB8888, 0),
                                       SDL_FreeSurface);
  if (!s) throw std::runtime_error(SDL_GetError());
  const Uint32 format = s->format->format;
  SDL_PremultiplyAlpha(s->w, s->h, format, s->pixels, s->pitch, format, s->pixels, s->pitch);
  return {{1.0 * s->w, 1.0 * s->h}, [s](cairo_t* cairo, Point box) {
            const double scale = std::min(box.x / s->w, box.y / s->h);
            cairo_translate(cairo, (box.x - scale * s->w) / 2, (box.y - scale * s->h) / 2);
            cairo_scale(cairo, scale, scale);
            cairo_set_source_surface(cairo, ForCairo(*s, 0, s->h).get(), 0, 0);
            cairo_pattern_set_extend(cairo_get_source(cairo), CAIRO_EXTEND_PAD);
            cairo_rectangle(cairo, 0, 0, s->w, s->h);
            cairo_fill(cairo);
          }};
}

// Cairo's colours are multiplied by their alpha, SDL's are not.
void Straighten(SDL_Surface& surface) {
  for (Uint32& pixel : PixelsOf(surface)) {
    const Uint32 alpha = pixel >> 24;
    if (alpha == 0 || alpha == 255) continue;
    const auto part = [&](int shift) { return std::min(255u, (pixel >> shift & 255) * 255 / alpha) << shift; };
    pixel = alpha << 24 | part(16) | part(8) | part(0);
  }
}

// Each value becomes the mean of those within `reach` along a line.
void Smear(std::vector<float>& values, int lines, int line_step, int length, int step, int reach) {
  std::vector<float> sums(static_cast<std::size_t>(length) + 1);
  for (int line = 0; line < lines; ++line) {
    float* first = values.data() + line * line_step;
    for (int i = 0; i < length; ++i) sums[i + 1] = sums[i] + first[i * step];
    for (int i = 0; i < length; ++i)
      first[i * step] = (sums[std::min(length, i + reach + 1)] - sums[std::max(0, i - reach)]) / (2.0f * reach + 1);
  }
}

// `alpha` is told how far the picture covers a pixel, and how far its blur does.
SDL_Surface* Blurred(const SDL_Surface& picture, int rim, double (*alpha)(double sharp, double soft)) {
  const int width = picture.w + 2 * rim, height = picture.h + 2 * rim;
  Surface made = NewSurface(width, height);
  const auto from = PixelsOf(picture), to = PixelsOf(*made);
  std::vector<float> sharp(to.size());
  for (int y = 0; y < picture.h; ++y)
    for (int x = 0; x < picture.w; ++x) sharp[(y + rim) * width + x + rim] = (from[y * picture.w + x] >> 24) / 255.0f;
  std::vector<float> soft = sharp;
  for (int round = 0; round < 2; ++round) {
    Smear(soft, height, width, width, 1, rim / 2);
    Smear(soft, width, 1, height, width, rim / 2);
  }
  for (std::size_t i = 0; i < to.size(); ++i)
    to[i] = static_cast<Uint32>(255 * std::clamp(alpha(sharp[i], soft[i]), 0.0, 1.0)) << 24 | 0xffffff;
  return made.release();
}

SDL_Surface* DrawSource(const Source& source, PictureSize size, const std::optional<Rect>& cut) {
  const Rect part = cut.value_or(Rect{0, 0, 1, 1});
  const auto side = [&](int asked, double own) {
    return static_cast<int>(std::clamp(asked > 0 ? asked : std::round(own * size.scale), 1.0, 1.0 * LARGEST));
  };
  Surface pixels = NewSurface(side(size.width, source.size.x * part.w), side(size.height, source.size.y * part.h));
  const int bands = source.in_bands ? std::clamp(pixels->w * pixels->h / PIXELS_OF_A_BAND, 1, MOST_BANDS) : 1;
  const auto draw_band = [&](int band) {
    const int top = pixels->h * band / bands, height = pixels->h * (band + 1) / bands - top;
    const Owned<cairo_t, cairo_destroy> cairo(cairo_create(ForCairo(*pixels, top, height).get()));
    // What nearly fits is made to fit: rounding to whole pixels must not leave a seam.
    Point whole{pixels->w / part.w, pixels->h / part.h};
    const double stretch = whole.x / whole.y * source.size.y / source.size.x;
    cairo_translate(cairo.get(), -part.x * whole.x, -part.y * whole.y - top);
    if (cut || std::abs(stretch - 1) < 0.02) {
      cairo_scale(cairo.get(), stretch, 1);
      whole.x /= stretch;
    }
    source.draw(cairo.get(), whole);
  };
  std::vector<std::future<void>> others;
  for (int band = 1; band < bands; ++band) others.push_back(std::async(std::launch::async, draw_band, band));
  draw_band(0);
  for (auto& other : others) other.get();
  Straighten(*pixels);
  return pixels.release();
}

}  // namespace

SDL_Surface* DrawPictureFile(const std::filesystem::path& file, const std::filesystem::path& assets, PictureSize size,
                             const std::optional<Rect>& cut) {
  return DrawSource(file.extension() == ".svg" ? ReadSvg(WholeSvgText(file, assets)) : ReadBitmap(file), size, cut);
}

SDL_Surface* DrawSvg(const std::string& text, double scale) {
  return DrawSource(ReadSvg(text), {.scale = scale}, Rect{0, 0, 1, 1});
}

SDL_Surface* MakeLight(const SDL_Surface& picture, int rim) {
  return Blurred(picture, rim, [](double sharp, double soft) {
    return sharp * LIGHT_ON_THING + (1 - sharp) * std::min(1.0, 2 * soft);
  });
}

SDL_Surface* MakeShadow(const SDL_Surface& picture, int rim) {
  return Blurred(picture, rim, [](double, double soft) { return soft; });
}

}  // namespace engine

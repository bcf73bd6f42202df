#include "engine/window/canvas.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

constexpr double LARGEST_TURNED = 256;  // pixels: SDL's own renderer loses count in larger triangles

bool IsSame(const SDL_FPoint& one, const SDL_FPoint& other) { return one.x == other.x && one.y == other.y; }

bool IsOpaque(const SDL_Surface& pixels) {
  if (pixels.format->format != SDL_PIXELFORMAT_ARGB8888 || pixels.pitch != 4 * pixels.w) return false;
  const auto* first = static_cast<const Uint32*>(pixels.pixels);
  return std::all_of(first, first + pixels.w * pixels.h, [](Uint32 pixel) { return pixel >> 24 == 255; });
}

}  // namespace

void Brighten(SDL_Surface& pixels, double gamma) {
  std::array<Uint32, 256> shades;
  for (std::size_t i = 0; i < shades.size(); ++i)
    shades[i] = static_cast<Uint32>(std::lround(255 * std::pow(i / 255.0, 1 / gamma)));
  auto* pixel = static_cast<Uint32*>(pixels.pixels);
  for (const Uint32* end = pixel + pixels.w * pixels.h; pixel != end; ++pixel)
    *pixel = (*pixel & 0xff000000) | shades[*pixel >> 16 & 255] << 16 | shades[*pixel >> 8 & 255] << 8 |
             shades[*pixel & 255];
}

std::unique_ptr<Texture> Canvas::Upload(SDL_Surface* pixels) {
  if (!pixels) return nullptr;
  uploaded_ += pixels->w * pixels->h;
  auto texture = std::make_unique<Texture>(SDL_CreateTextureFromSurface(&renderer_, pixels), *pixels);
  SDL_SetTextureScaleMode(texture->handle, SDL_ScaleModeLinear);
  texture->opaque = IsOpaque(*pixels);
  SDL_FreeSurface(pixels);
  return texture->handle ? std::move(texture) : nullptr;
}

void Canvas::NextFrame(const View& view) {
  view_ = view;
  uploaded_ = 0;
}

void Canvas::Begin(double gamma, double shown_gamma) {
  gamma_ = gamma;
  shown_gamma_ = shown_gamma;
  batches_.clear();
  corners_.clear();
}

void Canvas::BeginPart(const Rect& field) {
  part_ = PixelsOf(field);
  SetClip({});
  Fill({}, field, {{0, 0, 0}});
}

void Canvas::SetClip(const std::optional<Rect>& field, double alpha) {
  clip_alpha_ = alpha;
  const SDL_Rect wanted = PixelsOf(field.value_or(view_.shown));
  if (!SDL_IntersectRect(&wanted, &part_, &clip_)) clip_ = {};
}

SDL_Rect Canvas::PixelsOf(const Rect& r) const {
  const auto pixel = [](double origin, double at, double scale) {
    return static_cast<int>(std::lround(origin + at * scale));
  };
  const int left = pixel(view_.origin.x, r.x, view_.scale), top = pixel(view_.origin.y, r.y, view_.scale);
  return {left, top, pixel(view_.origin.x, r.x + r.w, view_.scale) - left,
          pixel(view_.origin.y, r.y + r.h, view_.scale) - top};
}

SDL_FPoint Canvas::Pixel(const Matrix& frame, Point point, bool flows) const {
  const Point at = frame * point;
  const double x = view_.origin.x + at.x * view_.scale, y = view_.origin.y + at.y * view_.scale;
  const bool upright = frame.b == 0 && frame.c == 0;  // then whole pixels are crisp
  return upright && !flows ? SDL_FPoint{std::round(static_cast<float>(x)), std::round(static_cast<float>(y))}
                           : SDL_FPoint{static_cast<float>(x), static_cast<float>(y)};
}

Uint8 Canvas::Shade(double colour) const {
  return static_cast<Uint8>(std::lround(255 * std::pow(std::clamp(colour, 0.0, 1.0), 1 / gamma_)));
}

void Canvas::Quad(const Texture* picture, const std::array<SDL_FPoint, 4>& places,
                  const std::array<SDL_FPoint, 4>& parts, const Ink& ink) {
  const SDL_Color colour{Shade(ink.colour.r), Shade(ink.colour.g), Shade(ink.colour.b),
                         static_cast<Uint8>(std::lround(255 * std::clamp(ink.alpha, 0.0, 1.0)))};
  if (colour.a == 0 || clip_.w <= 0 || clip_.h <= 0) return;
  for (std::size_t i = 0; i < 4; ++i) corners_.push_back({places[i], colour, parts[i]});

  SDL_Texture* texture = picture ? picture->handle : nullptr;
  const bool covers = colour.a == 255 && (!picture || picture->opaque);  // copying is cheaper than blending
  Batch batch{texture, covers ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND, clip_, clip_alpha_};
  if (ink.blend == Blend::Add) batch.blend = SDL_BLENDMODE_ADD;
  batch.end = corners_.size() / 4;
  if (!batches_.empty()) {
    Batch& last = batches_.back();
    if (last.texture == texture && last.blend == batch.blend && last.SharesClip(batch)) {
      last.end = batch.end;
      return;
    }
  }
  batches_.push_back(batch);
}

void Canvas::Fill(const Matrix& frame, const Rect& r, const Ink& ink) {
  const auto corners = CornersOf({}, r);
  std::array<SDL_FPoint, 4> places;
  for (std::size_t i = 0; i < 4; ++i) places[i] = Pixel(frame, corners[i]);
  Quad(nullptr, places, {}, ink);
}

void Canvas::Draw(const Texture& texture, const Matrix& frame, const Rect& r, const Ink& ink, bool flows) {
  const bool is_upright = frame.b == 0 && frame.c == 0;
  const double across = std::hypot(frame.a, frame.b) * view_.scale, down = std::hypot(frame.c, frame.d) * view_.scale;
  const int columns = is_upright ? 1 : static_cast<int>(r.w * across / LARGEST_TURNED) + 1;
  const int rows = is_upright ? 1 : static_cast<int>(r.h * down / LARGEST_TURNED) + 1;
  for (int row = 0; row < rows; ++row) {
    for (int column = 0; column < columns; ++column) {
      std::array<SDL_FPoint, 4> places, parts;
      for (std::size_t i = 0; i < 4; ++i) {
        const double x = 1.0 * (column + (i == 1 || i == 2)) / columns, y = 1.0 * (row + (i >= 2)) / rows;
        places[i] = Pixel(frame, {r.x + x * r.w, r.y + y * r.h}, flows);
        parts[i] = {static_cast<float>(x), static_cast<float>(y)};
      }
      Quad(&texture, places, parts, ink);
    }
  }
}

void Canvas::DrawGrid(const Texture& texture, const Matrix& frame, const std::array<Point, 16>& points, Point corner,
                      const Ink& ink) {
  const auto u = static_cast<float>(std::min(corner.x / texture.width, 0.5));
  const auto v = static_cast<float>(std::min(corner.y / texture.height, 0.5));
  const float across[] = {0, u, 1 - u, 1}, down[] = {0, v, 1 - v, 1};
  for (std::size_t row = 0; row < 3; ++row) {
    for (std::size_t column = 0; column < 3; ++column) {
      const std::size_t k = 4 * row + column;
      const std::array<SDL_FPoint, 4> places{Pixel(frame, points[k]), Pixel(frame, points[k + 1]),
                                             Pixel(frame, points[k + 5]), Pixel(frame, points[k + 4])};
      if (IsSame(places[0], places[1]) || IsSame(places[0], places[3])) continue;
      const float left = across[column], right = across[column + 1], top = down[row], bottom = down[row + 1];
      Quad(&texture, places, {{{left, top}, {right, top}, {right, bottom}, {left, bottom}}}, ink);
    }
  }
}

void Canvas::Paint() {
  while (indices_.size() < corners_.size() / 4 * 6) {
    const int first = static_cast<int>(indices_.size() / 6 * 4);
    for (const int corner : {0, 1, 2, 0, 2, 3}) indices_.push_back(first + corner);
  }
  TakeSheet();
  std::size_t quad = 0;
  Batch last;
  for (const Batch& batch : batches_) {
    if (!batch.SharesClip(last)) ChangeClip(last, batch);
    last = batch;
    SDL_RenderSetClipRect(&renderer_, &batch.clip);
    SDL_SetRenderDrawBlendMode(&renderer_, batch.blend);
    if (batch.texture) SDL_SetTextureBlendMode(batch.texture, batch.blend);
    const int quads = static_cast<int>(batch.end - quad);
    SDL_RenderGeometry(&renderer_, batch.texture, &corners_[4 * quad], 4 * quads, indices_.data(), 6 * quads);
    quad = batch.end;
  }
  ChangeClip(last, {});
  SDL_RenderSetClipRect(&renderer_, nullptr);
  const std::unique_ptr<SDL_Texture, DestroyTexture> brightened(shown_gamma_ == gamma_ ? nullptr : Brightened());
  SDL_SetRenderTarget(&renderer_, nullptr);
  if (SDL_Texture* all = brightened ? brightened.get() : sheet_.get())
    SDL_RenderCopy(&renderer_, all, nullptr, nullptr);
}

// All that is painted, as the player wants to see it.
SDL_Texture* Canvas::Brightened() const {
  int width = 0, height = 0;
  SDL_GetRendererOutputSize(&renderer_, &width, &height);
  SDL_Surface* pixels = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888);
  if (!pixels) return nullptr;
  SDL_RenderReadPixels(&renderer_, nullptr, pixels->format->format, pixels->pixels, pixels->pitch);
  Brighten(*pixels, shown_gamma_ / gamma_);
  SDL_Texture* brightened = SDL_CreateTextureFromSurface(&renderer_, pixels);
  SDL_SetTextureBlendMode(brightened, SDL_BLENDMODE_NONE);
  SDL_FreeSurface(pixels);
  return brightened;
}

void Canvas::ChangeClip(const Batch& ends, const Batch& begins) {
  if (ends.clip_alpha < 1) {
    SDL_SetRenderTarget(&renderer_, sheet_.get());
    SDL_RenderSetClipRect(&renderer_, &ends.clip);
    SDL_SetTextureAlphaMod(clip_sheet_.get(), static_cast<Uint8>(std::lround(255 * ends.clip_alpha)));
    SDL_RenderCopy(&renderer_, clip_sheet_.get(), nullptr, nullptr);
  }
  if (begins.clip_alpha < 1) {
    if (!clip_sheet_) clip_sheet_ = NewSheet(SDL_BLENDMODE_BLEND);
    SDL_SetRenderTarget(&renderer_, clip_sheet_.get());
    SDL_SetRenderDrawBlendMode(&renderer_, SDL_BLENDMODE_NONE);
    SDL_SetRenderDrawColor(&renderer_, 0, 0, 0, 0);
    SDL_RenderSetClipRect(&renderer_, nullptr);
    SDL_RenderFillRect(&renderer_, &begins.clip);  // the last one's pixels
  }
}

// Where there is none, everything is painted straight into the hidden half, each time.
void Canvas::TakeSheet() {
  int width = 0, height = 0;
  SDL_GetRendererOutputSize(&renderer_, &width, &height);
  if (const Point size{1.0 * width, 1.0 * height}; !sheet_ || size != sheet_size_) {
    sheet_size_ = size;
    sheet_ = NewSheet(SDL_BLENDMODE_NONE);
    clip_sheet_.reset();
    SDL_SetRenderTarget(&renderer_, sheet_.get());
    SDL_SetRenderDrawColor(&renderer_, 0, 0, 0, 255);
    SDL_RenderClear(&renderer_);
  }
  SDL_SetRenderTarget(&renderer_, sheet_.get());
}

Canvas::Sheet Canvas::NewSheet(SDL_BlendMode blend) const {
  Sheet sheet(SDL_CreateTexture(&renderer_, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_TARGET,
                                static_cast<int>(sheet_size_.x), static_cast<int>(sheet_size_.y)));
  if (sheet) SDL_SetTextureBlendMode(sheet.get(), blend);
  return sheet;
}

void Canvas::Show() { SDL_RenderPresent(&renderer_); }

}  // namespace engine

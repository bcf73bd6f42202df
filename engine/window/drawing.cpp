#include "engine/window/drawing.h"

#include <algorithm>
#include <cmath>

#include "engine/window/draw_list.h"
#include "engine/window/svg_text.h"

namespace engine {

namespace {

constexpr double LOOKS_A_SECOND = 10, LOOKED_AT = 60;  // seconds at most, to find out where a layer is seen
constexpr double FINEST = 4;                           // times its own size
constexpr double SKETCH = 0.25;                        // pixels to a unit

constexpr double LARGEST = 1.3;      // times the whole picture: what is seen very closely is a little softer
constexpr int SMALL_LAYER = 60'000;  // pixels: not worth saving any
constexpr int SOFT_STEP = 5;         // of 255, from one pixel to the second next, where there is no edge
constexpr int SOFT_SAVES = 4;        // a soft layer has so many times fewer pixels across, and down

// The part of a layer that ever comes into `box`, and how large it is seen there.
std::pair<Rect, double> SeenOf(const SvgLayer& layer, const Rect& box) {
  if (layer.motions.empty()) return {box, 1};
  Rect part;
  double scale = 0, length = 1;
  for (const Motion& motion : layer.motions) length = std::max(length, motion.Length());
  const double looks = std::min(length, LOOKED_AT) * LOOKS_A_SECOND;
  for (double look = 0; look <= looks; ++look) {
    const Moved moved = layer.At(look / LOOKS_A_SECOND);
    Matrix back;
    if (moved.opacity <= 0 || !moved.frame.Invert(back)) continue;
    part = Around(part, BoundsOf(back, box));
    const Matrix& m = moved.frame;
    scale = std::max({scale, std::hypot(m.a, m.b), std::hypot(m.c, m.d)});
  }
  const Rect near{box.x - box.w, box.y - box.h, 3 * box.w, 3 * box.h};
  return {Common(part, near), std::min(scale, FINEST)};
}

// Where anything is drawn within `part`, in whole pixels of a picture that fills `box`.
Rect InkIn(const SvgLayer& layer, const Rect& part, const Rect& box, double scale) {
  const Pixels sketch(DrawSvg(layer.Text(part), SKETCH));
  const auto* pixels = static_cast<const Uint32*>(sketch->pixels);
  int left = sketch->w, top = sketch->h, right = -1, bottom = -1;
  for (int y = 0; y < sketch->h; ++y) {
    for (int x = 0; x < sketch->w; ++x) {
      if (pixels[y * sketch->w + x] >> 24 == 0) continue;
      left = std::min(left, x), right = std::max(right, x);
      top = std::min(top, y), bottom = y;
    }
  }
  if (right < 0) return {};
  const double across = part.w / sketch->w, down = part.h / sketch->h;
  const Rect ink = Common(part, {part.x + (left - 1) * across, part.y + (top - 1) * down, (right - left + 3) * across,
                                 (bottom - top + 3) * down});
  const double x = std::floor((ink.x - box.x) * scale), y = std::floor((ink.y - box.y) * scale);
  return {box.x + x / scale, box.y + y / scale, (std::ceil((ink.x + ink.w - box.x) * scale) - x) / scale,
          (std::ceil((ink.y + ink.h - box.y) * scale) - y) / scale};
}

// Between a pixel and the clear one beside it there must be no dark seam.
void SpreadColours(SDL_Surface& surface) {
  auto* pixels = static_cast<Uint32*>(surface.pixels);
  const int width = surface.w, count = width * surface.h;
  for (int i = 0; i < count; ++i) {
    if (pixels[i] >> 24) continue;
    for (const int beside : {i - 1, i + 1, i - width, i + width})
      if (beside >= 0 && beside < count && pixels[beside] >> 24) pixels[i] = pixels[beside] & 0xffffff;
  }
}

// A glow, or fog: no edge in it would show that it has few pixels.
bool IsSoft(const SDL_Surface& surface) {
  const auto* pixels = static_cast<const Uint32*>(surface.pixels);
  const auto seen = [](Uint32 pixel, int shift) {
    const int alpha = static_cast<int>(pixel >> 24);
    return shift == 24 ? alpha : static_cast<int>(pixel >> shift & 255) * alpha / 255;
  };
  for (int y = 0; y + 2 < surface.h; y += 2)
    for (int x = 0; x + 2 < surface.w; x += 2)
      for (const int shift : {0, 8, 16, 24}) {
        const int at = y * surface.w + x, here = seen(pixels[at], shift);
        if (std::abs(seen(pixels[at + 2], shift) - here) > SOFT_STEP) return false;
        if (std::abs(seen(pixels[at + 2 * surface.w], shift) - here) > SOFT_STEP) return false;
      }
  return true;
}

}  // namespace

Drawing::Drawing(WantedPicture picture, std::filesystem::path file, const std::filesystem::path& root, double gamma)
    : wanted(std::move(picture)), file_(std::move(file)), assets_(root / "assets"), gamma_(gamma) {}

Stage Drawing::GetStage() const {
  if (is_ready_) return Stage::Ready;
  if (HandsBusy() > 0) return Stage::InHands;
  return is_read_ && taken_ == picture_.layers.size() ? Stage::Drawn : Stage::Waits;
}

void Drawing::Draw() {
  try {
    while (Layer* layer = TakeLayer()) {
      std::tie(layer->rect, layer->pixels) = Moves() ? DrawLayer(layer->svg) : std::pair(Rect{}, DrawStill());
      if (gamma_ != 1 && layer->pixels) Brighten(*layer->pixels, gamma_);
    }
  } catch (const std::exception& e) {
    const std::scoped_lock lock(mutex_);
    fault_ = e.what();
    taken_ = picture_.layers.size();  // nobody needs the others
  }
}

// The first hand reads the file, while the others wait for it.
Layer* Drawing::TakeLayer() {
  const std::scoped_lock lock(mutex_);
  if (!std::exchange(is_read_, true)) Read();
  return rests_ || taken_ == picture_.layers.size() ? nullptr : &picture_.layers[taken_++];
}

void Drawing::DrawInBackground(int hands) {
  for (int hand = 0; hand < hands; ++hand) background_.push_back(std::async(std::launch::async, [this] { Draw(); }));
}

int Drawing::HandsBusy() const {
  return static_cast<int>(std::ranges::count_if(background_, [](const std::future<void>& hand) {
    return hand.wait_for(std::chrono::seconds(0)) != std::future_status::ready;
  }));
}

void Drawing::Read() {
  if (!Moves()) return picture_.layers.resize(1);
  const std::string text = WholeSvgText(file_, assets_);
  picture_.box = BoxOfSvg(text);
  if (IsEmpty(picture_.box)) throw std::runtime_error("it has no viewBox");
  picture_.stretches = text.substr(0, text.find('>')).find("preserveAspectRatio=\"none\"") != text.npos;
  for (SvgLayer& layer : LayersOf(text)) picture_.layers.push_back({.svg = std::move(layer)});
}

Pixels Drawing::DrawStill() const {
  std::optional<Rect> cut;
  if (const auto& c = wanted.cut; c != WantedPicture{}.cut) cut = Rect{c[0], c[1], c[2], c[3]};
  Pixels pixels(DrawPictureFile(file_, assets_, wanted.size, cut));
  if (wanted.form == WantedPicture::Form::Light) pixels.reset(MakeLight(*pixels, wanted.rim));
  if (wanted.form == WantedPicture::Form::Shadow) pixels.reset(MakeShadow(*pixels, wanted.rim));
  return pixels;
}

std::pair<Rect, Pixels> Drawing::DrawLayer(const SvgLayer& layer) const {
  const Rect& box = picture_.box;
  const auto [part, size] = SeenOf(layer, box);
  double scale = size * wanted.size.width / box.w;
  const Rect rect = IsEmpty(part) ? part : InkIn(layer, part, box, scale);
  if (IsEmpty(rect)) return {};
  const double screens = rect.w * rect.h * size * size / (box.w * box.h);
  if (screens > LARGEST) scale *= std::sqrt(LARGEST / screens);
  const std::string text = layer.Text(rect);
  Pixels pixels(DrawSvg(text, scale));
  if (pixels->w * pixels->h > SMALL_LAYER && IsSoft(*pixels)) pixels.reset(DrawSvg(text, scale / SOFT_SAVES));
  SpreadColours(*pixels);
  return {rect, std::move(pixels)};
}

void Drawing::Upload(Canvas& canvas) {
  background_.clear();  // waits for those who still draw
  auto& layers = picture_.layers;
  if (uploaded_ < layers.size()) layers[uploaded_].texture = canvas.Upload(layers[uploaded_].pixels.release());
  is_ready_ = ++uploaded_ >= layers.size();
}

}  // namespace engine

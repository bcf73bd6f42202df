#include "engine/window/moving_pictures.h"

#include <algorithm>
#include <atomic>
#include <cmath>
#include <thread>

#include "engine/picture_rules.h"
#include "engine/window/draw_list.h"
#include "engine/window/picture_file.h"
#include "engine/window/pictures.h"
#include "engine/window/svg_text.h"

namespace engine {

namespace {

constexpr double STEPS_A_SECOND = 20;  // of what moves outside of films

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
  const std::unique_ptr<SDL_Surface, FreeSurface> sketch(DrawSvg(layer.Text(part), SKETCH));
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

MovingPictures::Drawn MovingPictures::Draw(const std::filesystem::path& file, int width, bool hurry) const {
  // What is not seen yet must not hold up what is.
  if (!hurry) SDL_SetThreadPriority(SDL_THREAD_PRIORITY_LOW);
  const std::string text = WholeSvgText(file, engine_.root / "assets");
  const Rect box = BoxOfSvg(text);
  Drawn drawn{.picture = {.box = box}};
  drawn.picture.stretches = text.substr(0, text.find('>')).find("preserveAspectRatio=\"none\"") != text.npos;
  for (SvgLayer& layer : LayersOf(text)) drawn.picture.layers.push_back({.svg = std::move(layer)});
  drawn.pixels.resize(drawn.picture.layers.size());

  const auto draw_layer = [&](std::size_t i) {
    MovingLayer& layer = drawn.picture.layers[i];
    const auto [part, size] = SeenOf(layer.svg, box);
    double scale = size * width / box.w;
    if (!IsEmpty(part)) layer.rect = InkIn(layer.svg, part, box, scale);
    const double screens = layer.rect.w * layer.rect.h * scale * scale / (box.w * box.h) / std::pow(width / box.w, 2);
    if (screens > LARGEST) scale *= std::sqrt(LARGEST / screens);
    if (!IsEmpty(layer.rect)) {
      auto& pixels = drawn.pixels[i];
      pixels.reset(DrawSvg(layer.svg.Text(layer.rect), scale));
      if (pixels->w * pixels->h > SMALL_LAYER && IsSoft(*pixels))
        pixels.reset(DrawSvg(layer.svg.Text(layer.rect), scale / SOFT_SAVES));
      if (gamma_ != 1) Brighten(*pixels, gamma_);
      SpreadColours(*pixels);
    }
    layer.svg.shapes.clear();
  };
  std::atomic<std::size_t> next = 0;
  const auto work = [&] {
    for (std::size_t i = next++; i < drawn.pixels.size(); i = next++) draw_layer(i);
  };
  std::vector<std::future<void>> helpers;
  while (hurry && helpers.size() + 1 < std::min<std::size_t>(drawn.pixels.size(), std::thread::hardware_concurrency()))
    helpers.push_back(std::async(std::launch::async, work));
  work();
  for (auto& helper : helpers) helper.get();
  return drawn;
}

bool MovingPictures::Moves(const std::string& path) {
  const auto [known, is_new] = moves_.try_emplace(path);
  if (is_new) {
    const auto file = FindPicture(engine_.root, path);
    known->second = file && file->extension() == ".svg" && HoldsMovement(*file, engine_.root / "assets");
  }
  return known->second;
}

bool MovingPictures::Entry::IsBusy() const {
  return drawing.valid() && drawing.wait_for(std::chrono::seconds(0)) != std::future_status::ready;
}

MovingPictures::Entry& MovingPictures::Begin(const std::string& path, int width, bool hurry) {
  const auto [place, is_new] = entries_.try_emplace({path, width});
  Entry& entry = place->second;
  entry.used = frame_;
  if (is_new)
    entry.drawing = std::async(std::launch::async,
                               [=, this, file = *FindPicture(engine_.root, path)] { return Draw(file, width, hurry); });
  return entry;
}

void MovingPictures::Upload(Entry& entry, std::size_t layers) {
  try {
    if (entry.drawing.valid()) entry.drawn = entry.drawing.get();
  } catch (const std::exception&) {
    entry.drawn = {};  // it is drawn as a still picture then, which tells what is wrong
  }
  auto& all = entry.drawn.picture.layers;
  for (; layers > 0 && entry.uploaded < all.size(); --layers, ++entry.uploaded)
    all[entry.uploaded].texture = canvas_.Upload(entry.drawn.pixels[entry.uploaded].release());
}

const MovingPicture* MovingPictures::Get(const std::string& path, int width) {
  Entry& entry = Begin(path, width, true);
  Upload(entry, std::string::npos);
  return entry.drawn.picture.layers.empty() ? nullptr : &entry.drawn.picture;
}

void MovingPictures::Prepare(const std::string& path, int width) {
  if (!Moves(path)) return;
  Entry& entry = Begin(path, width, false);
  const auto is_whole = [&] { return !entry.drawing.valid() && entry.uploaded == entry.drawn.picture.layers.size(); };
  while (!is_whole() && !entry.IsBusy() && canvas_.HasTime()) Upload(entry, 1);
}

double MovingPictures::SecondsOf(const std::string& object, const std::string& path, bool stands_still) {
  const double now = engine_.scene.Now();
  const auto [place, is_new] = clocks_.try_emplace({object, path});
  Clock& clock = place->second;
  if (!is_new && !stands_still) clock.seconds += now - clock.looked_at;
  clock.looked_at = now;
  clock.used = frame_;
  return std::floor(clock.seconds * STEPS_A_SECOND) / STEPS_A_SECOND;
}

void MovingPictures::SetGamma(double gamma) {
  if (gamma == gamma_) return;
  entries_.clear();
  gamma_ = gamma;
}

void MovingPictures::NextFrame() {
  std::erase_if(entries_, [this](const auto& each) { return each.second.used < frame_ && !each.second.IsBusy(); });
  std::erase_if(clocks_, [this](const auto& each) { return each.second.used < frame_; });
  ++frame_;
}

}  // namespace engine

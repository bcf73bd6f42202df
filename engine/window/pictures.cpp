#include "engine/window/pictures.h"

#include <SDL_image.h>

#include <array>
#include <cmath>

namespace engine {

namespace {

void Brighten(SDL_Surface& pixels, double gamma) {
  std::array<Uint8, 256> shades;
  for (std::size_t i = 0; i < shades.size(); ++i)
    shades[i] = static_cast<Uint8>(std::lround(255 * std::pow(i / 255.0, 1 / gamma)));
  for (int y = 0; y < pixels.h; ++y) {
    auto* row = static_cast<Uint8*>(pixels.pixels) + y * pixels.pitch;
    for (int i = 0; i < 4 * pixels.w; ++i)
      if (i % 4 != 3) row[i] = shades[row[i]];
  }
}

}  // namespace

SDL_Surface* LoadPicture(Engine& engine, const std::string& path) {
  for (const char* ending : {".png", ".jpg"}) {
    const auto file = engine.root / (path + ending);
    if (path.empty() || !std::filesystem::exists(file)) continue;
    SDL_Surface* loaded = IMG_Load(file.c_str());
    if (!loaded) {
      engine.trace("Cannot read the picture " + file.string() + ": " + IMG_GetError());
      continue;
    }
    SDL_Surface* pixels = SDL_ConvertSurfaceFormat(loaded, SDL_PIXELFORMAT_RGBA32, 0);
    SDL_FreeSurface(loaded);
    return pixels;
  }
  return nullptr;
}

const Texture* Pictures::Get(const std::string& path) {
  auto [place, is_new] = entries_.try_emplace(path);
  Entry& entry = place->second;
  if (is_new) {
    SDL_Surface* pixels = LoadPicture(engine_, path);
    if (pixels && gamma_ != 1) Brighten(*pixels, gamma_);
    entry.texture = canvas_.Upload(pixels);
  }
  entry.used = frame_;
  return entry.texture.get();
}

void Pictures::SetGamma(double gamma) {
  if (gamma == gamma_) return;
  gamma_ = gamma;
  entries_.clear();
}

void Pictures::ReleaseUnused() {
  std::erase_if(entries_, [this](const auto& entry) { return !entry.second.texture || entry.second.used < frame_; });
}

}  // namespace engine

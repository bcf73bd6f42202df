#pragma once
// From a picture's file to its pixels, and the light or the shadow that is made of them.
#include <SDL.h>

#include <filesystem>
#include <optional>

#include "engine/geometry.h"

namespace engine {

struct PictureSize {
  int width = 0, height = 0;  // in pixels, with the picture fitted into them; 0: the file's own size,
  double scale = 1;           // this many times
  auto operator<=>(const PictureSize&) const = default;
};

// Pixels as SDL_PIXELFORMAT_ARGB8888, for the caller to free. `cut` is in shares of the whole picture.
// Throws when the file cannot be read.
SDL_Surface* DrawPictureFile(const std::filesystem::path& file, const std::filesystem::path& assets, PictureSize size,
                             const std::optional<Rect>& cut = {});
SDL_Surface* DrawSvg(const std::string& text, double scale);  // the same for an SVG's text

// Both are white, to be tinted, and `rim` pixels larger than the picture on each side.
SDL_Surface* MakeLight(const SDL_Surface& picture, int rim);
SDL_Surface* MakeShadow(const SDL_Surface& picture, int rim);

}  // namespace engine

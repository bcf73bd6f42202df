#pragma once
// An SVG file may <use> other SVG files under assets/, whole or by an id, and paint with their gradients and patterns.
// librsvg would refuse those of other folders, so they are put into its text before it is drawn.
#include <filesystem>
#include <string>

#include "engine/geometry.h"

namespace engine {

// Throws when a file cannot be read or lies outside `assets`.
std::string WholeSvgText(const std::filesystem::path& file, const std::filesystem::path& assets);
// Something moves in it, or in a file that it uses.
bool HoldsMovement(const std::filesystem::path& file, const std::filesystem::path& assets);
Rect BoxOfSvg(const std::string& text);  // its viewBox; empty without one
// The picture within another one, whose units are pixels: it fills `box`, which `frame` moves there.
std::string PlaceSvg(const std::string& text, const Matrix& frame, Point box);

}  // namespace engine

#include "engine/window/palette.h"

#include <map>

namespace engine {

namespace {

constexpr Colour SLATE{0.33, 0.40, 0.45}, MIST{0.52, 0.60, 0.65}, GOLD{0.91, 0.76, 0.45}, AMBER{0.62, 0.45, 0.18},
    CLAY{0.85, 0.62, 0.51}, BRICK{0.55, 0.32, 0.25}, SEA{0.36, 0.66, 0.60}, SKY{0.40, 0.59, 0.77},
    PLUM{0.62, 0.50, 0.72}, LEAF{0.55, 0.68, 0.42}, DEEP{0.16, 0.21, 0.26}, BLUE{0.24, 0.34, 0.43};

using palette::NIGHT, palette::PAPER, palette::WHITE;

constexpr Colour LIGHTS[] = {{0.27, 0.35, 0.41}, {0.31, 0.34, 0.42}, {0.26, 0.37, 0.38},
                             {0.35, 0.34, 0.37}, {0.29, 0.37, 0.34}, {0.37, 0.35, 0.33}};

}  // namespace

const Dress& DressOf(Look look) {
  static const std::map<Look, Dress> dresses{
      {Look::Scenery, {SLATE, MIST, PAPER, 0.9, 0.5, 6, 15}}, {Look::Person, {CLAY, BRICK, NIGHT, 1, 0.6, 8, 20}},
      {Look::Thing, {GOLD, AMBER, NIGHT, 1, 1, 10}},          {Look::Item, {PAPER, AMBER, NIGHT, 1, 0.8, 8}},
      {Look::Place, {WHITE, WHITE, PAPER, 0.10, 0.6, 10}},    {Look::Exit, {SEA, SEA, WHITE, 0.35, 1, 12}},
      {Look::Closeup, {SKY, SKY, WHITE, 0.35, 1, 12}},        {Look::Puzzle, {PLUM, PLUM, WHITE, 0.35, 1, 12}},
      {Look::Search, {LEAF, LEAF, WHITE, 0.35, 1, 12}},       {Look::Button, {BLUE, PAPER, PAPER, 1, 0.75, 14, 24}},
      {Look::Frame, {DEEP, PAPER, PAPER, 0, 0.75, 18}},       {Look::Panel, {DEEP, MIST, PAPER, 1, 0.7, 12}},
  };
  static const Dress none;
  const auto place = dresses.find(look);
  return place == dresses.end() ? none : place->second;
}

Colour BackdropOf(const std::string& name) {
  std::size_t sum = 0;
  for (const char letter : name) sum = sum * 31 + static_cast<unsigned char>(letter);
  return LIGHTS[sum % std::size(LIGHTS)];
}

}  // namespace engine

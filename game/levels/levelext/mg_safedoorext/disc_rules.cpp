#include "game/levels/levelext/mg_safedoorext/disc_rules.h"

#include <algorithm>
#include <numbers>

#include "game/levels/common/puzzles/maths.h"
#include "game/levels/common/puzzles/saved_fields.h"

namespace safedoorext {
namespace {

constexpr double WHOLE_TURN = 2 * std::numbers::pi;

// A disc sits a little askew in another's place: radians, by disc and place.
constexpr double place_ang_delta[ROUNDS][ROUNDS] = {
    {0.00, 0.07, -0.09, 0.03, 0.06, -0.09},   //
    {-0.07, 0.00, 0.05, -0.03, 0.00, 0.05},   //
    {0.09, -0.05, 0.00, -0.09, -0.05, 0.00},  //
    {-0.03, 0.04, 0.10, 0.00, 0.03, 0.09},    //
    {-0.06, 0.00, 0.05, -0.03, 0.00, 0.05},   //
    {0.09, -0.05, 0.00, -0.09, -0.05, 0.00},
};

int Stepped(int position, int step, int positions) { return (position + step + positions) % positions; }

}  // namespace

void Door::model_button_rotate(int way) {
  handle = Stepped(handle, way, HANDLE_STEPS);
  for (Disc& disc : discs) disc.rotate = Stepped(disc.rotate, disc.place % 2 ? way : -way, ROTATIONS + 1);
}

void Door::model_round_change(int disc, int other) { std::swap((*this)[disc].place, (*this)[other].place); }

double Door::model_round_get_ang(int disc) const {
  const auto [place, rotate] = (*this)[disc];
  return Math::AngNorm(rotate * WHOLE_TURN / (ROTATIONS + 1) + place_ang_delta[disc - 1][place - 1]);
}

double Door::model_button_get_ang() const { return handle * WHOLE_TURN / HANDLE_STEPS; }

Door Scrambled(int handle) {
  Door door{.handle = handle};
  door.model_button_rotate(-1);
  door.model_round_change(1, 4);
  door.model_round_change(2, 6);
  door.model_round_change(3, 5);
  return door;
}

std::string LayoutText(const Door& door) {
  saved::Json discs;
  for (const auto& [place, rotate] : door.discs) discs.push_back({{"place", place}, {"rotate", rotate}});
  return saved::Json{{"model_round", discs}, {"model_button", {{"rotate", door.handle}}}}.dump();
}

bool ReadLayout(const std::string& text, Door& door) {
  const saved::Json json = saved::Parse(text), discs = saved::Field(json, "model_round");
  const auto handle = saved::Number(saved::Field(json, "model_button"), "rotate", 0, HANDLE_STEPS - 1);
  if (!handle || !saved::IsList(discs, ROUNDS)) return false;
  door.handle = *handle;
  for (int i = 0; i < ROUNDS; ++i) {
    const auto place = saved::Number(discs[i], "place", 1, ROUNDS);
    const auto rotate = saved::Number(discs[i], "rotate", 0, ROTATIONS);
    if (!place || !rotate) return false;
    door.discs[i] = {*place, *rotate};
  }
  return true;
}

bool SamePieces(const Door& one, const Door& other) {
  return std::ranges::is_permutation(one.discs, other.discs, {}, &Door::Disc::place, &Door::Disc::place);
}

}  // namespace safedoorext

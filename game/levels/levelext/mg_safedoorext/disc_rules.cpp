#include "game/levels/levelext/mg_safedoorext/disc_rules.h"

#include <algorithm>
#include <numbers>

#include "game/levels/common/puzzles/maths.h"
#include "game/levels/common/puzzles/saved_fields.h"

namespace safedoorext {
namespace {

constexpr double WHOLE_TURN = 2 * std::numbers::pi;

// A disc sits a little askew in another's place: radians, by disc and place.
constexpr double ASKEW[DISCS][DISCS] = {
    {0.00, 0.07, -0.09, 0.03, 0.06, -0.09},   //
    {-0.07, 0.00, 0.05, -0.03, 0.00, 0.05},   //
    {0.09, -0.05, 0.00, -0.09, -0.05, 0.00},  //
    {-0.03, 0.04, 0.10, 0.00, 0.03, 0.09},    //
    {-0.06, 0.00, 0.05, -0.03, 0.00, 0.05},   //
    {0.09, -0.05, 0.00, -0.09, -0.05, 0.00},
};

int Stepped(int position, int step, int positions) { return (position + step + positions) % positions; }

}  // namespace

void Door::Turn(int way) {
  handle = Stepped(handle, way, HANDLE_STEPS);
  for (Disc& disc : discs) disc.turn = Stepped(disc.turn, disc.place % 2 ? way : -way, DISC_STEPS);
}

void Door::Exchange(int disc, int other) { std::swap((*this)[disc].place, (*this)[other].place); }

double Door::AngleOf(int disc) const {
  const auto [place, turn] = (*this)[disc];
  return Math::AngNorm(turn * WHOLE_TURN / DISC_STEPS + ASKEW[disc - 1][place - 1]);
}

double Door::HandleAngle() const { return handle * WHOLE_TURN / HANDLE_STEPS; }

Door Scrambled(int handle) {
  Door door{.handle = handle};
  door.Turn(-1);
  door.Exchange(1, 4);
  door.Exchange(2, 6);
  door.Exchange(3, 5);
  return door;
}

std::string LayoutText(const Door& door) {
  saved::Json discs;
  for (const auto& [place, turn] : door.discs) discs.push_back({{"place", place}, {"rotate", turn}});
  return saved::Json{{"model_round", discs}, {"model_button", {{"rotate", door.handle}}}}.dump();
}

bool ReadLayout(const std::string& text, Door& door) {
  const saved::Json json = saved::Parse(text), discs = saved::Field(json, "model_round");
  const auto handle = saved::Number(saved::Field(json, "model_button"), "rotate", 0, HANDLE_STEPS - 1);
  if (!handle || !saved::IsList(discs, DISCS)) return false;
  door.handle = *handle;
  for (int i = 0; i < DISCS; ++i) {
    const auto place = saved::Number(discs[i], "place", 1, DISCS);
    const auto turn = saved::Number(discs[i], "rotate", 0, DISC_STEPS - 1);
    if (!place || !turn) return false;
    door.discs[i] = {*place, *turn};
  }
  return true;
}

bool SamePieces(const Door& one, const Door& other) {
  return std::ranges::is_permutation(one.discs, other.discs, {}, &Door::Disc::place, &Door::Disc::place);
}

}  // namespace safedoorext

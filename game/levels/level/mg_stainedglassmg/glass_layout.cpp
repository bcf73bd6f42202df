/*
 * Keeps the rules of the window: where each piece is, how it lies, and when all are set. A piece
 * goes from the chain to a controller through Offer, and the board then marks it as set. Read
 * accepts only a saved state that such moves can leave behind.
 */
#include "game/levels/level/mg_stainedglassmg/glass_layout.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace stainedglassmg {

NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(Orientation, rotation, scale_x, scale_y)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(Layout, pieces_seted, pieces_state, pieces_chain, controllers)

namespace {

bool IsPossible(const Layout& layout) {
  // Chain, dishes and window together must hold each piece exactly once. The comparison with the
  // full chain at the end thus catches lost, doubled and unknown pieces.
  std::vector<int> pieces = layout.pieces_chain;
  for (int piece : layout.controllers)
    if (piece != EMPTY) pieces.push_back(piece);
  for (int piece = 1; piece <= PIECES; ++piece) {
    const Orientation& lies = layout.pieces_state[piece - 1];
    if (lies.rotation < 0 || lies.rotation > 3) return false;
    for (int scale : {lies.scale_x, lies.scale_y})
      if (scale != 1 && scale != -1) return false;
    if (!layout.pieces_seted[piece - 1]) continue;
    if (!lies.LooksUpright()) return false;
    pieces.push_back(piece);
  }
  // The winning move is never saved.
  return std::ranges::is_permutation(pieces, Layout::Start().pieces_chain) && !layout.IsSolved();
}

}  // namespace

// A half turn and both mirrors undo each other.
bool Orientation::LooksUpright() const { return scale_x == scale_y && rotation == (scale_x == 1 ? 0 : 2); }

void Orientation::Mirror() { (MirrorsX() ? scale_x : scale_y) *= -1; }

Layout Layout::Start() {
  Layout start;
  for (int piece = 1; piece <= PIECES; ++piece) {
    start.pieces_chain.push_back(piece);
    // Piece 3 starts with three quarter turns, mirrored in X but not in Y.
    start.pieces_state[piece - 1] = {.rotation = piece % 4, .scale_x = -1, .scale_y = piece % 3 == 0 ? 1 : -1};
  }
  return start;
}

Layout Layout::Won() {
  Layout won;
  won.pieces_seted.fill(true);
  return won;
}

std::optional<Layout> Layout::Read(const std::string& text) try {
  // The text is laid over a fresh start, so a list that it lacks keeps its starting value instead
  // of throwing. The combination is still tested as a whole.
  nlohmann::json lists = Start();
  lists.update(nlohmann::json::parse(text));
  const Layout saved = lists;
  return IsPossible(saved) ? std::optional(saved) : std::nullopt;
} catch (const nlohmann::json::exception&) {
  return std::nullopt;
}

std::string Layout::Text() const { return nlohmann::json(*this).dump(); }

// Controllers count from 1, which leaves 0 for a piece on none.
int Layout::ControllerOf(int piece) const {
  const auto holder = std::ranges::find(controllers, piece);
  return holder == controllers.end() ? 0 : static_cast<int>(holder - controllers.begin()) + 1;
}

// The chain must not be empty, and whatever the controller held is overwritten. Both callers see
// to it beforehand.
int Layout::Offer(int controller) {
  controllers[controller - 1] = pieces_chain.front();
  pieces_chain.erase(pieces_chain.begin());
  return controllers[controller - 1];
}

bool Layout::IsSolved() const { return std::ranges::count(pieces_seted, true) == PIECES; }

}  // namespace stainedglassmg

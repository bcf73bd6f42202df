/*
 * Does the work that puzzles share whatever their layout type: it enters them by name, binds their
 * pieces, runs the light of victory and keeps their state as JSON text. A puzzle is in ld.puzzles
 * from its construction to its destruction, and PuzzleNow finds it there by cmn.current_mg. A
 * saved text passes ReadLayout, which checks its form, and by default SamePieces, which checks
 * that it fits this puzzle, before Load takes it over.
 */
#include "game/levels/common/puzzles/room_puzzle.h"

#include <algorithm>
#include <cmath>

#include "game/levels/common/puzzles/key_frames.h"
#include "game/levels/common/puzzles/saved_fields.h"

namespace {

using saved::Json;
using saved::Parse;

constexpr double WAVE_OVERLAP = 0.9;

// A number outside what a layout can hold makes the whole text a damaged one.
bool Read(const Json& json, int& number) { return json.is_number_integer() && (number = json.get<int>(), true); }
// The comma makes the result true even when the number read is 0. Whole numbers are accepted for a
// double too.
bool Read(const Json& json, double& number) { return json.is_number() && (number = json.get<double>(), true); }
// Calls itself for a list of lists. After a failure the list may be half filled, so use it only
// when this gives true.
template <class Number>
bool Read(const Json& json, vector<Number>& list) {
  if (!json.is_array()) return false;
  list.resize(json.size());
  for (std::size_t i = 0; i < list.size(); ++i)
    if (!Read(json[i], list[i])) return false;
  return true;
}

}  // namespace

Puzzle* PuzzleList::PuzzleNow() const {
  const auto place = puzzles.find(cmn.current_mg);
  return place == puzzles.end() ? nullptr : place->second;
}

Puzzle::Puzzle(Level& for_level, const string& puzzle) : Stagehand(for_level), name(puzzle), event("win_" + puzzle) {
  ld.puzzles[name] = this;
}

Puzzle::~Puzzle() { ld.puzzles.erase(name); }

void Puzzle::Piece(const string& piece, Handler press, string glow, double brightness) const {
  // Looked up once, when the piece is bound, so a "_light" object must exist by then; otherwise
  // "_focus" is taken without a check.
  if (glow.empty()) glow = piece + (Exists(piece + "_light") ? "_light" : "_focus");
  const auto hover = [this, glow, brightness](bool over) {
    return Handler([this, glow, brightness, over] {
      ld.ShCur(over ? CURSOR_HAND : CURSOR_DEFAULT);
      LightPiece(glow, over, brightness);
    });
  };
  Set(piece, {.input = true, .press = std::move(press), .enter = hover(true), .leave = hover(false)});
}

string Puzzle::ShowSmall(const string& piece, const string& small_board) const {
  const string copy = small_board + "_" + GetObjectName(piece);
  // Without a small board nothing is copied, though the name is still given.
  if (!Exists(small_board)) return copy;
  scene.Copy(piece, copy);
  Set(copy, {.input = false});
  Attach(copy, small_board);
  return copy;
}

Ending Puzzle::Wave(const vector<string>& glows, double seconds) const {
  const auto keys =
      KeyFrames::Liquid(seconds, static_cast<int>(glows.size()), {.overlay = WAVE_OVERLAP}, &engine.trace);
  for (std::size_t i = 0; i + 1 < glows.size(); ++i) Animate(glows[i], Track::Alpha, keys[i]);
  // Started apart from the loop because the last light ends the whole run, so its Ending stands
  // for all. The row must not be empty.
  return Animate(glows.back(), Track::Alpha, keys.back());
}

bool Puzzle::IsDone() const { return ld.CheckRequirements({event}); }

SavedState Puzzle::Saved() const {
  const ProgressRecord* record = cmn.Record(event);
  return record ? record->state : "";
}

void Puzzle::TellDamage() const {
  // Load can also come here when nothing has been saved yet, and that is not reported.
  if (!Saved().empty()) Trace(saved::Damage(event));
}

void Puzzle::Save(SavedState state) const {
  // Without a record of the event the state is dropped.
  if (ProgressRecord* record = cmn.Record(event)) record->state = std::move(state);
}

SavedState LayoutText(const vector<int>& layout) { return Json(layout).dump(); }
SavedState LayoutText(const vector<double>& layout) { return Json(layout).dump(); }
SavedState LayoutText(const vector<vector<int>>& layout) { return Json(layout).dump(); }

bool ReadLayout(const SavedState& text, vector<int>& layout) { return Read(Parse(text), layout); }
bool ReadLayout(const SavedState& text, vector<double>& layout) { return Read(Parse(text), layout); }
bool ReadLayout(const SavedState& text, vector<vector<int>>& layout) { return Read(Parse(text), layout); }

// Duplicates count: {0, 0, 1} matches {1, 0, 0} but not {0, 1, 1}.
bool SamePieces(const vector<int>& one, const vector<int>& other) { return std::ranges::is_permutation(one, other); }

bool SamePieces(const vector<double>& one, const vector<double>& other) {
  // Only the first layout is tested for infinite or undefined numbers, so the saved one has to
  // come first, as in IsPossible.
  return one.size() == other.size() && std::ranges::all_of(one, [](double place) { return std::isfinite(place); });
}

bool SamePieces(const vector<vector<int>>& one, const vector<vector<int>>& other) {
  const auto same_length = [](const auto& a, const auto& b) { return a.size() == b.size(); };
  // Rows must keep their lengths, but pieces may change rows: {{1, 2}, {3}} matches {{3, 1}, {2}}
  // and not {{1}, {2, 3}}. The pieces are gathered and compared only once the shape fits.
  return std::ranges::equal(one, other, same_length) && [&] {
    vector<int> all, all_others;
    for (const auto& row : one) all.insert(all.end(), row.begin(), row.end());
    for (const auto& row : other) all_others.insert(all_others.end(), row.begin(), row.end());
    return SamePieces(all, all_others);
  }();
}

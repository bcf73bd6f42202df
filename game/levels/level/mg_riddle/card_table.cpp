/*
 * Builds, turns and moves the cards. Each card is a group with a clip and a shadow, the dealer's
 * under keys of their own. Which side is up is stored nowhere else than in the clip's function, so
 * whatever turns a card must leave its clip posed on the side that shows. LayDeal and TakeBack
 * match the cards to the moving hand, and laid_ carries their number from the one to the other.
 */
#include "game/levels/level/mg_riddle/card_table.h"

#include <algorithm>
#include <cmath>

namespace riddle {
namespace {

constexpr const char *ROOT = "obj_riddle_cards_root", *HAND = "anm_riddle_anm_hand";
constexpr const char *BLANK_CARD = "anm_riddle_card", *BLANK_SHADOW = "spr_riddle_shirt_sh";  // copied for each

constexpr int ROWS = 2, COLUMNS = CARDS / ROWS;
constexpr Point FIRST_PLACE{215, 325}, PITCH{150, 210}, DEAL_MIDDLE{512, 110};
constexpr double LIFTED = 1.15, LIFT_TIME = 0.3, EDGE_ON_TIME = 0.125, ONE_BY_ONE = 0.1;

// A shadow slides away from a lifted card, and narrows under one that stands on its edge.
constexpr Point SHADOW_AT{3, 1};
constexpr double SHADOW_SCALE = 1.53, NARROWEST = 0.2, SHADOW_SLIDE = 50, EDGE_SLIDE = 40;

// For one, two and three cards from right to left: the second at which the dealer's hand passes over each.
constexpr double LAID_AT[][3] = {{0.87}, {0.83, 0.90}, {0.80, 0.865, 0.93}};
// Times fall along a row, because this hand meets the leftmost card first. As above, the row is
// the number of cards less one, so a deal holds one to three.
constexpr double TAKEN_AT[][3] = {{0.86}, {0.90, 0.81}, {0.93, 0.86, 0.77}};

string Group(const string& key) { return "obj_riddle_card_" + key; }
string Group(int card) { return Group(std::to_string(card)); }
string DealtKey(int index) { return "pc_" + std::to_string(index + 1); }
// A clip's function tells the side that it shows; played, it turns the card over.
string Side(int card, bool up) { return "func_" + std::to_string(card) + (up ? "" : std::to_string(card)); }

}  // namespace

void CardTable::Build(const std::function<void(int)>& press) {
  for (int card = CARDS; card >= 1; --card) {
    // Card 6 is at index 7, thus in row 1 and column 2, at 515, 535.
    const int place = static_cast<int>(std::ranges::find(CARD_AT_PLACE, card) - CARD_AT_PLACE);
    const int row = place / COLUMNS, column = place % COLUMNS;
    BuildCard(std::to_string(card), card, FIRST_PLACE + Point{column * PITCH.x, row * PITCH.y});
    Set(Group(card) + "_shadow",
        {.x = SHADOW_AT.x, .y = SHADOW_AT.y, .scale = SHADOW_SCALE, .input = true, .press = [press, card] {
           press(card);
         }});
  }
}

void CardTable::BuildCard(const string& key, int card, Point at) {
  const string group = Group(key);
  Create(group, Kind::Group, {.x = at.x, .y = at.y});
  Attach(group, ROOT);
  scene.Copy(BLANK_CARD, group + "_anm");
  scene.Copy(BLANK_SHADOW, group + "_shadow");
  Attach(group + "_anm", group);
  Attach(group + "_shadow", group);
  Pose(group + "_anm", Side(card, false));
}

// Card 4 is up while its clip has "func_4", and down with "func_44".
bool CardTable::IsUp(int card) const { return Get(Group(card) + "_anm").player.function == Side(card, true); }

Script CardTable::Flip(int card, double pause) {
  const string clip = Group(card) + "_anm";
  const bool up = IsUp(card);
  co_await Wait(pause);
  co_await Lift(card, LIFTED);
  // Runs beside the clip without being awaited: the shadow narrows while the card stands on its
  // edge, then widens again.
  Lift(card, Axis::X, 0, EDGE_ON_TIME).Then([this, card] { Lift(card, Axis::X, LIFTED, EDGE_ON_TIME); });
  co_await Play(clip, Side(card, up));
  // Playing leaves the clip on the function of the old side. This pose records the new one, which
  // IsUp reads.
  Pose(clip, Side(card, !up));
  co_await Lift(card, 1);
}

// All take equally long, so the last to start is the last to end.
Script CardTable::FlipAll(bool up) {
  ld.SoundSfx(up ? "aud_mg_riddle_show" : "aud_mg_riddle_hide");
  vector<int> cards;
  for (int card = 1; card <= CARDS; ++card)
    if (IsUp(card) != up) cards.push_back(card);
  // Without this exit last would be -1 and index outside the vector.
  if (cards.empty()) {
    co_await Wait(0);
    co_return;
  }
  const int last = static_cast<int>(cards.size()) - 1;
  // These are not awaited, so the turns overlap. With ten cards the last one starts after 0.9
  // seconds.
  for (int i = 0; i < last; ++i) Flip(cards[i], i * ONE_BY_ONE);
  co_await Flip(cards[last], last * ONE_BY_ONE);
}

// Both axes take the same time, so the ending of the second stands for both.
Ending CardTable::Lift(int card, double scale) const {
  Lift(card, Axis::X, scale, LIFT_TIME);
  return Lift(card, Axis::Y, scale, LIFT_TIME);
}

Ending CardTable::Lift(int card, Axis axis, double scale, double seconds) const {
  const Object &clip = Get(Group(card) + "_anm"), &shadow = Get(Group(card) + "_shadow");
  const auto go = [&](const Object& object, Track track, double from, double to) {
    return Animate(object.name, track, {{0, STRAIGHT, from}, {seconds, SOFT, to}});
  };
  // The card never shrinks below its own size; only the shadow does. Scale 0 on X gives the shadow
  // a scale of 0.306 and an x of 3 + 50 - 40 = 13. Scale 1.15 gives about 1.76 and 10.5.
  const double card_scale = std::max(1.0, scale), shadow_scale = std::max(NARROWEST, scale) * SHADOW_SCALE;
  const double slide = std::abs(scale - 1) * SHADOW_SLIDE;
  if (axis == Axis::X) {
    go(clip, Track::ScaleX, clip.scale_x, card_scale);
    go(shadow, Track::X, shadow.x, SHADOW_AT.x + slide - std::max(0.0, 1 - scale) * EDGE_SLIDE);
    return go(shadow, Track::ScaleX, shadow.scale_x, shadow_scale);
  }
  go(clip, Track::ScaleY, clip.scale_y, card_scale);
  go(shadow, Track::Y, shadow.y, SHADOW_AT.y + slide);
  return go(shadow, Track::ScaleY, shadow.scale_y, shadow_scale);
}

Script CardTable::LayDeal(vector<int> deal) {
  laid_ = static_cast<int>(deal.size());
  for (int i = 0; i < laid_; ++i) {
    const string group = Group(DealtKey(i));
    // Index 0 is the rightmost card: three cards lie at x 662, 512 and 362, two at 587 and 437.
    BuildCard(DealtKey(i), deal[i], DEAL_MIDDLE + Point{((laid_ - 1) / 2.0 - i) * PITCH.x, 0});
    Pose(group + "_anm", Side(deal[i], true));
    // Built unseen, each card appears when the hand has reached its place.
    Set(group, {.alpha = 0, .input = false});
    scene.Wait(group, LAID_AT[laid_ - 1][i]).Then([this, group] { Set(group, {.alpha = 1}); });
  }
  ld.SoundSfx("aud_mg_riddle_lay");
  co_await Play(HAND, "hand1");
}

Script CardTable::TakeBack() {
  // Set to zero before the first wait, so the same deal is not taken twice.
  const int laid = std::exchange(laid_, 0);
  if (laid == 0) {
    co_await Wait(0);
    co_return;
  }
  for (int i = 0; i < laid; ++i) Wait(TAKEN_AT[laid - 1][i]).Then([this, i] { Delete(Group(DealtKey(i))); });
  ld.SoundSfx("aud_mg_riddle_get");
  co_await Play(HAND, "hand3");
}

void CardTable::Close() {
  Set(ROOT, {.input = false});
  Pose(HAND, "hand2", LAST_FRAME);
}

}  // namespace riddle

#include "game/shared/cheater/overlay/nudger.h"

#include <cstdio>

namespace {

const vector<string> NUDGED{"int_tutorial_impl", "spr_int_tutorial_arrow_1", "spr_int_tutorial_arrow_2"};
constexpr double STEP = 1, TURN = 0.01;  // points, and radians
constexpr double WITH_SHIFT = 10;

struct Nudge {
  double x = 0, y = 0, angle = 0;
};
const std::map<int, Nudge> BY_KEYPAD{{8, {.y = -STEP}}, {2, {.y = STEP}},      {4, {.x = -STEP}},
                                     {6, {.x = STEP}},  {9, {.angle = -TURN}}, {3, {.angle = TURN}}};

}  // namespace

void Nudger::HotKey(int key) {
  if (key == engine::key::SHIFT) {
    big_steps_ = !big_steps_;
    Trace(big_steps_ ? "track_shift_on" : "track_shift_off");
  }
  if (key == 'Z') SelectNext();
  if (!selected_ || !Exists(NUDGED[*selected_])) return;
  if (key == 'X') Tell("||");

  const auto known = BY_KEYPAD.find(key - engine::key::KEYPAD_0);
  if (known == BY_KEYPAD.end()) return;
  const Nudge& by = known->second;
  const Object& now = Get(NUDGED[*selected_]);
  const double times = big_steps_ ? WITH_SHIFT : 1;
  Set(now.name, {.x = now.x + times * by.x, .y = now.y + times * by.y, .angle = now.angle + times * by.angle});
}

void Nudger::SelectNext() {
  selected_ = selected_ ? (*selected_ + 1) % NUDGED.size() : 0;
  const string& object = NUDGED[*selected_];
  Exists(object) ? Tell(">>") : Trace("Error: no such object <" + object + "> press Z again");
}

void Nudger::Tell(const string& sign) const {
  const Object& object = Get(NUDGED[*selected_]);
  char angle[32];
  std::snprintf(angle, sizeof angle, "%.2f", object.angle);
  LogTrace(sign, object.name + " @ " + scene.ParentOf(object.name), " pos_x:", object.x, " pos_y:", object.y,
           " ang:", string(angle));
}

#include "game/levels/level/rm_housemari/mouse_assembly.h"

#include <algorithm>

#include "game/levels/common/even_glow.h"

namespace housemari {

namespace {

constexpr int PARTS = 4, BODY = 1;
constexpr double IN_HAND = 10;        // layer
constexpr Rect GRIP{-9, -9, 18, 18};  // a part must meet its outline with its middle
constexpr Point IN_ROOM_PICTURE[] = {{457, 241}, {450, 241}, {462, 243}, {457, 244}};

string Part(int part) { return "spr_ship_mouse_part_" + std::to_string(part); }
string Outline(int part) { return "obj_ship_mouse_zone_" + std::to_string(part); }

}  // namespace

MouseAssembly::MouseAssembly(Level& l, Callback won)
    : RoomPuzzle(l, "mouse", {0, 0, 0, 0}, {1, 1, 1, 1}, std::move(won)) {}

void MouseAssembly::Build() {
  for (int part = 1; part <= PARTS; ++part) {
    Set(Part(part), {.input = true,
                     .drag = true,
                     .press = [this, part] { PickUp(part); },
                     .enter = [this, part] { Hover(part, true); },
                     .leave = [this, part] { Hover(part, false); },
                     .drop = [this, part] { Drop(part); }});
  }
}

void MouseAssembly::Hover(int part, bool over) const {
  ld.ShCur(over ? CURSOR_GET : CURSOR_DEFAULT);
  GlowEvenly(scene, Part(part) + "_focus", over);
}

void MouseAssembly::Place() {
  for (int part = 1; part <= PARTS; ++part) {
    if (state[part - 1]) Fit(part);
    if (part == BODY) continue;
    const bool body_is_in = state[BODY - 1];
    Set(Outline(part), {.alpha = body_is_in ? 1.0 : 0.0, .input = body_is_in});
  }
}

void MouseAssembly::Fit(int part) {
  const string room_picture = "spr_housemari_mouse_" + std::to_string(part);
  Set(room_picture, {.x = IN_ROOM_PICTURE[part - 1].x, .y = IN_ROOM_PICTURE[part - 1].y});
  if (!Exists(Outline(part))) return;
  const Object& outline = Get(Outline(part));
  Set(Part(part), {.x = outline.x, .y = outline.y, .z = double(part), .input = false, .drag = false});
  Delete(Outline(part));
  Delete(Part(part) + "_sh");
}

void MouseAssembly::PickUp(int part) {
  lay_at_ = {Get(Part(part)).x, Get(Part(part)).y};
  Set(Part(part), {.z = IN_HAND, .input_rect = GRIP});
  Set(Part(part) + "_sh", {.alpha = 0});
  ld.SoundSfx("aud_mmg_mouse_get_housemari");
}

void MouseAssembly::Drop(int part) {
  const bool fits = ld.ApplyCheck(Part(part), Outline(part), true, "obj_ship_mouse");
  Set(Part(part), {.input_rect = WHOLE});
  if (!fits) {
    Set(Part(part), {.x = lay_at_.x, .y = lay_at_.y, .z = 0});
    Set(Part(part) + "_sh", {.alpha = 1});
    return;
  }
  ld.SoundSfx(part == BODY ? "aud_mmg_mouse_set_housemari" : "aud_mmg_mouse_insert_housemari");
  state[part - 1] = 1;
  FinishMove();
}

Script MouseAssembly::StepTowards(vector<int> target) {
  const auto next = std::ranges::mismatch(state, target).in1;
  *next = target[next - state.begin()];
  Place();
  co_await Wait(0);
}

bool MouseAssembly::IsPossible(const vector<int>& saved) const {
  const bool flags = std::ranges::all_of(saved, [](int placed) { return placed == 0 || placed == 1; });
  return flags && saved.size() == PARTS && (saved[BODY - 1] || saved == start);
}

void MouseAssembly::Hint() {
  vector<int> loose;
  for (int part = 1; part <= PARTS; ++part)
    if (!state[part - 1]) loose.push_back(part);
  if (loose.empty()) return;
  const int part = loose.front() == BODY ? BODY : loose[engine.random.Whole(0, static_cast<int>(loose.size()) - 1)];
  ld.HintShowAnm(Part(part));
  ld.HintShowAnm(Outline(part));
}

}  // namespace housemari

#include "game/shared/cheater/overlay/review.h"

#include <cmath>

#include "game/levels/common/puzzles/maths.h"
#include "game/shared/level.h"

namespace {

constexpr const char* FIELD = "obj_cheater_review_field";
constexpr const char* HEADING = "txt_cheater_review_field";
constexpr double MIDDLE = 512, BACK_BESIDE_MARK = 186;
constexpr double MARK_RADIUS = 32, MARK_GROWS = 0.1, BACK_HALF_WIDTH = 150, BACK_HEIGHT = 64;
constexpr double NOTE_FONT = 18;
constexpr std::size_t LONGEST_NOTE = 400;                       // characters
constexpr double PULSE = 3, FLASH = 0.3, FOLLOWS_EVERY = 0.01;  // seconds

string Part(const string& prefix, const string& part, int note) {
  return prefix + "_cheater_review_field_" + part + "_" + std::to_string(note);
}
string MarkOf(int note) { return Part("spr", "mark", note); }
string BackOf(int note) { return Part("spr", "back", note); }
string LinkOf(int note) { return Part("grd", "link", note); }
string BoxOf(int note) { return Part("ted", "text", note); }
string TextOf(int note) { return Part("txt", "text", note); }
string TimerOf(int note) { return Part("tmr", "text", note); }

}  // namespace

Review::Review(Level& for_level) : OverlayPart(for_level) {
  Set("obj_cheater_default_review_field", {.press = [this] { PinNote(); }});
}

void Review::Toggle() {
  if (!is_on) return Begin();
  FinishNote();
  engine.messages.Send(engine::message::SAVE_SCREENSHOT);  // saved, or failed, when this returns
  End();
}

void Review::Begin() {
  is_on = true;
  Freeze(true);
  CopyInto(engine::SCREEN, "obj_cheater_default_review_field", FIELD);
  Attach(HEADING, FIELD);
  Animate(HEADING, Track::Alpha, {{0, STRAIGHT, 0.5}, {PULSE / 2, STRAIGHT, 1}, {PULSE, STRAIGHT, 0.5}}, true);
}

void Review::End() {
  is_on = false;
  dragged_mark_.reset();
  scene.StopAnimations(HEADING);
  Detach(HEADING);
  Delete(FIELD);
  ld.SetCursor(CURSOR_DEFAULT);
  Freeze(false);
}

void Review::Freeze(bool frozen) const {
  for (const char* root : {engine::LEVEL_ROOT, engine::INTERFACE_ROOT}) Set(root, {.active = !frozen});
  frozen ? scene.PauseLevel(FIELD) : scene.ResumeLevel(FIELD);  // whoever waits under a lock is not stuck
}

// Writing a note

void Review::PinNote() {
  if (writing_) return;
  const int note = ++notes_;
  const Point at = scene.Pointer();
  const Changes beside{.x = at.x + (at.x > MIDDLE ? -BACK_BESIDE_MARK : BACK_BESIDE_MARK), .y = at.y};

  CopyInto(FIELD, "spr_cheater_default_review_field_mark", MarkOf(note), {.x = at.x, .y = at.y});
  Animate(MarkOf(note), Track::Colour,
          {{0, STRAIGHT, 1, 0, 0}, {FLASH, STRAIGHT, 1, 1, 1}, {2 * FLASH, STRAIGHT, 1, 0, 0}}, true);
  CopyInto(FIELD, "spr_cheater_default_review_field_back", BackOf(note), beside);
  CopyInto(FIELD, "ted_cheater_default_review_field_text", BoxOf(note), beside);
  CopyInto(FIELD, "grd_cheater_default_review_field_link", LinkOf(note));
  BindDrags(note);

  const engine::EditField::Rules rules{
      .longest = LONGEST_NOTE, .font_size = NOTE_FONT, .wraps = true, .enter = [this] { FinishNote(); }};
  typed_ = std::make_unique<engine::EditField>(scene, engine.messages, BoxOf(note), rules);
  typed_->Focus();
  writing_ = true;
  Create(TimerOf(note), Kind::Timer, {.end = [this] { FitBack(); }});
  Attach(TimerOf(note), FIELD);
  FitBack();
}

// The back grows with the lines.
void Review::FitBack() {
  const int note = notes_;
  Set(BackOf(note), {.scale_y = Get(BoxOf(note)).height / BACK_HEIGHT});
  DrawLink(note);
  scene.StartTimer(TimerOf(note), FOLLOWS_EVERY);
}

void Review::FinishNote() {
  if (!std::exchange(writing_, false)) return;
  const int note = notes_;
  typed_->Blur();
  FitBack();
  Delete(TimerOf(note));

  if (typed_->Text().empty()) {
    for (const string& part : {MarkOf(note), BackOf(note), LinkOf(note)}) Delete(part);
  } else {
    Recolour(MarkOf(note), {1, 0, 0}, FLASH);
    for (const string& part : {MarkOf(note), BackOf(note)}) Set(part, {.input = true});
    const Object& box = Get(BoxOf(note));
    CopyInto(FIELD, typed_->Written(), TextOf(note), {.x = box.x, .y = box.y, .z = box.z, .colour = box.colour});
  }
  Delete(BoxOf(note));
}

// Moving it

void Review::BindDrags(int note) {
  const auto follow = [this, note](vector<string> parts) {
    return [this, note, parts] {
      for (const string& part : parts) Set(part, {.x = scene.Pointer().x, .y = scene.Pointer().y});
      DrawLink(note);
    };
  };
  const auto hold = [this](std::optional<int> mark, int cursor) {
    return [this, mark, cursor] {
      dragged_mark_ = mark;
      ld.SetCursor(cursor);
    };
  };
  const Handler drop = hold({}, CURSOR_DEFAULT);
  Set(MarkOf(note), {.drag_start = hold(note, CURSOR_NULL), .dragging = follow({MarkOf(note)}), .drop = drop});
  Set(BackOf(note),
      {.drag_start = hold({}, CURSOR_NULL), .dragging = follow({BackOf(note), TextOf(note)}), .drop = drop});
}

// From the edge of the mark to the side of the back that faces it
void Review::DrawLink(int note) const {
  const Object &mark = Get(MarkOf(note)), &back = Get(BackOf(note));
  Point from{mark.x, mark.y}, to{back.x, back.y};
  const Point way = to - from;
  if (std::abs(way.x) >= std::abs(way.y)) {
    from.x += std::copysign(MARK_RADIUS * mark.scale_x, way.x);
    to.x -= std::copysign(BACK_HALF_WIDTH, way.x);
  } else {
    from.y += std::copysign(MARK_RADIUS * mark.scale_y, way.y);
    to.y -= std::copysign(BACK_HEIGHT / 2 * back.scale_y, way.y);
  }
  Set(LinkOf(note), {.x = (from.x + to.x) / 2,
                     .y = (from.y + to.y) / 2,
                     .angle = Math::AngGip(from, to),
                     .width = Distance(from, to)});
}

void Review::GrowDraggedMark(int steps) const {
  if (!dragged_mark_) return;
  const string mark = MarkOf(*dragged_mark_);
  Set(mark, {.scale = std::max(Get(mark).scale_x + steps * MARK_GROWS, MARK_GROWS)});
}

#include "game/shared/interface/int_effects.h"

namespace {

constexpr double SPARKLE_TIME = 3;  // seconds

}  // namespace

int_effects::int_effects(Level& for_level) : Widget(for_level, NAME, SHOWN) {
  Hear(Command_Effect_ShowHoHint, [this](const engine::Parameters& command) {
    for (const engine::Parameters& target : Read(command, "hint").List())
      SparkleAt({.obj_name = Read(target, "obj_name").Text(),
                 .pos_x = Read(target, "pos_x").Number(),
                 .pos_y = Read(target, "pos_y").Number(),
                 .itempanel = Read(target, "itempanel").On()});
  });
  Hear(PLACE_SHOWN, [this](const engine::Parameters&) {
    for (const string& sparkle : scene.Children(name)) Delete(sparkle);  // it would point at a thing of another place
  });
}

Script int_effects::SparkleAt(HoHintTarget target) {
  // A new sparkle on the same thing replaces the old one, and lasts as long as any.
  const string sparkle = "pfx_int_effects_ho_hint_" + target.obj_name;
  Create(sparkle, Kind::Group, {.input = false});

  // In a panel it moves with its thing.
  if (target.itempanel) interface.ItemShowObject(target.obj_name);
  if (target.itempanel || target.obj_name.find("_taskpanel_") != string::npos) {
    Attach(sparkle, target.obj_name);
  } else {
    Set(sparkle, {.x = target.pos_x, .y = target.pos_y});
    Attach(sparkle, name);
  }
  ld.CreateRing(target.obj_name, sparkle);
  co_await scene.Wait(sparkle, SPARKLE_TIME);
  Delete(sparkle);
}

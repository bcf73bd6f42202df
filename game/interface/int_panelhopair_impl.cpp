#include "game/interface/int_panelhopair_impl.h"

#include "game/shared/level.h"

namespace {

constexpr double OUTLINE_FADE = 0.2, LIGHT_FADE = 0.5;
constexpr double MEET_TIME = 0.4, GONE_TIME = 0.8, TEXT_BACK_TIME = 1.3;
constexpr double HOLDER_X = 170;  // to both sides of the middle

constexpr const char* PAIRS_LEFT = "txt_int_panelhopair";
constexpr const char* LIGHT_SPARKS = "fx_panelhopair_fx_light";
constexpr const char* MEETING_SPARKS = "fx_int_panelhopair_complite";

string Holder(int holder) { return "obj_int_panelhopair_" + std::to_string(holder); }
string Outline(int holder) { return "spr_int_panelhopair_" + std::to_string(holder); }
string Light(int pair) { return "spr_int_panelhopair_check_light_" + std::to_string(pair); }

}  // namespace

void int_panelhopair_impl::SendTask(int holder, const string& scene_name, const string& outline, const string& thing) {
  const string chapter = prg.current == "ext" ? "levelext" : "level";
  Create(Outline(holder), Kind::Picture,
         {.alpha = 0,
          .width = 110,
          .height = 76,
          .picture = "assets/levels/" + chapter + "/ho_" + scene_name + "/" + outline + "_contour"});
  // In words, until it is drawn
  scene.Tell(Outline(holder), {.label = Get(thing).facts.label});
  Attach(Outline(holder), Holder(holder));
  Fade(Outline(holder), 1, OUTLINE_FADE);
  scene.StopAnimation(PAIRS_LEFT, Track::Alpha);
  Set(PAIRS_LEFT, {.alpha = 0});
}

void int_panelhopair_impl::ClearTask() {
  for (const int holder : {1, 2}) Delete(Outline(holder));
  scene.StopAnimation(PAIRS_LEFT, Track::Alpha);
  Set(PAIRS_LEFT, {.alpha = 1});
}

Script int_panelhopair_impl::CompliteTask(int found, bool associations) {
  SetPairsLeft(found, associations);
  Animate(PAIRS_LEFT, Track::Alpha, {{0, STRAIGHT, 0}, {GONE_TIME, STRAIGHT, 0}, {TEXT_BACK_TIME, STRAIGHT, 1}});
  LightUp(found);

  for (const int holder : {1, 2})
    Animate(Outline(holder), Track::Alpha, {{0, STRAIGHT, 1}, {MEET_TIME, STRAIGHT, 1}, {GONE_TIME, STRAIGHT, 0}});
  Move(Holder(1), {0, Get(Holder(1)).y}, MEET_TIME);
  co_await Move(Holder(2), {0, Get(Holder(2)).y}, MEET_TIME);
  Set(MEETING_SPARKS, {.visible = true, .active = true});
  Play(MEETING_SPARKS);

  co_await Wait(GONE_TIME - MEET_TIME);
  EmptyHolders();
}

void int_panelhopair_impl::EmptyHolders() {
  for (const int holder : {1, 2}) {
    Delete(Outline(holder));
    Set(Holder(holder), {.x = holder == 1 ? -HOLDER_X : HOLDER_X});
  }
}

void int_panelhopair_impl::LightUp(int found) {
  Fade(Light(found), 1, LIGHT_FADE);
  Set(LIGHT_SPARKS, {.x = Get(Light(found)).x, .y = Get(Light(found)).y, .visible = true, .active = true});
  Play(LIGHT_SPARKS);
}

void int_panelhopair_impl::LoadLights(int found, bool associations) {
  for (int pair = 1; pair <= PAIRS; ++pair) Set(Light(pair), {.alpha = pair <= found ? 1 : 0});
  SetPairsLeft(found, associations);
}

void int_panelhopair_impl::SetPairsLeft(int found, bool associations) {
  if (found >= PAIRS) return Set(PAIRS_LEFT, {.raw_text = ""});
  Set(PAIRS_LEFT, {.text = associations ? "str_int_panelhopair_associations" : "str_int_panelhopair",
                   .param0 = std::to_string(PAIRS - found)});
}

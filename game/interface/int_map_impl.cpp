#include "game/interface/int_map_impl.h"

#include "game/interface/map_places.h"
#include "game/interface/place_pictures.h"
#include "game/levels/common/common_impl.h"
#include "game/levels/common/even_glow.h"
#include "game/levels/common/port/port.h"
#include "game/shared/interface/int_map.h"
#include "game/shared/interface/interface.h"

namespace {

constexpr double MAP_FADE = 0.3;  // seconds
constexpr double PRESSED_GLOW = 0.35;
constexpr double DISCOVERY = 0.8;

// A page is turned place by place; each grows a little as it goes.
constexpr double PLACE_FADE = 0.15, PLACE_STEP = 0.05;
constexpr double GROWN = 1.05;

constexpr const char *TASKS_IN_LEGEND = "obj_map_legend_tasks", *COLLECTIBLES_IN_LEGEND = "obj_map_legend_hidden";

string Page(int page) { return "obj_map_impl_screen_" + std::to_string(page) + "_root"; }
string Arrow(int from, int to) { return "spr_map_arrow_" + std::to_string(from) + "_" + std::to_string(to); }
string PictureOf(const string& room) { return "spr_map_impl_" + room; }
string PressZoneOf(const string& room) { return PictureOf(room) + "2"; }
string CoverOf(const string& room) { return PictureOf(room) + "_block"; }
string MarkerOf(const string& room, const string& kind) { return PictureOf(room) + "_pointer_screen_" + kind; }
string PointersOf(const string& room) { return "obj_map_impl_" + room + "_pointers"; }

}  // namespace

int_map_impl::int_map_impl(int_map& map) : WidgetLook(map, NONE, MAP_FADE), magnifier(level) {
  for (const MapPlace& place : MAP_PLACES) BindPlace(map, place.room);
  for (const MapArrow& row : MAP_ARROWS) {
    const string arrow = Arrow(row.from, row.to);
    BindHover(arrow, arrow + "_light", CURSOR_HAND);
    Set(arrow, {.press = [&map, to = row.to] { map.TurnPage(to); }});
  }

  const Handler close = [this, &map] {
    map.Close();
    ld.SoundSfx("aud_click_menu");
    ld.SoundSfx("aud_closemap");
  };
  for (const char* control : {"obj_map_btn_close", "obj_map_btn_exit"}) Set(control, {.press = close});
  interface.LightOnHover("obj_map_btn_close",
                         {.glows = {"spr_map_btn_close_focus", "spr_map_btn_close_light"}, .sound = "aud_guidance"});
  BindHover("obj_map_btn_exit", "spr_map_btn_exit_focus", CURSOR_DOWN);
}

// As in a scene, the game mode says whether the cursor tells.
void int_map_impl::BindHover(const string& zone, const string& glow, int cursor) {
  const auto hover = [this, glow, cursor](bool over) {
    return Handler([this, glow, cursor, over] {
      ld.ShCur(over ? cursor : CURSOR_DEFAULT);
      if (Exists(glow)) GlowEvenly(scene, glow, over);
    });
  };
  Set(zone, {.enter = hover(true), .leave = hover(false)});
}

// A press looks at the place, letting go on it travels there.
void int_map_impl::BindPlace(int_map& map, const string& room) {
  const string zone = PressZoneOf(room);
  Set(zone, {.press =
                 [this, zone, room] {
                   Glow(zone, true, PRESSED_GLOW);
                   magnifier.Show(room);
                 },
             .release =
                 [this, &map, zone, room] {
                   Glow(zone, false, PRESSED_GLOW);
                   if (scene.UnderPointer() == zone) map.TravelTo(room);
                 }});
}

Script int_map_impl::ShowAnim() {
  Attach(root, int_map::NAME);
  Set(root, {.input = true});
  co_await WidgetLook::ShowAnim();
}

Script int_map_impl::HideAnim() {
  Set(root, {.input = false});
  co_await WidgetLook::HideAnim();
  Detach(root);
  if (port.inDevices()) engine.ReleaseResources();
}

void int_map_impl::OpenPage(int page, const string& players_room, bool tells_tasks) {
  Detach(Page(page_));
  page_ = page;
  Attach(Page(page), "obj_map_impl_root");
  if (PageOf(players_room)) Attach("spr_map_impl_pointer_screen_player", PointersOf(players_room));
  Set(TASKS_IN_LEGEND, {.visible = tells_tasks});
  Set(COLLECTIBLES_IN_LEGEND, {.visible = prg.current == "std"});  // only the main story marks them
}

void int_map_impl::ShowArrow(int from, int to, bool shown) {
  Set(Arrow(from, to), {.alpha = shown ? 1 : 0, .input = shown});
}

void int_map_impl::MarkPlace(const string& room, const MapMarks& marks) {
  const std::pair<string, bool> objects[]{
      {PictureOf(room), marks.visited},       {CoverOf(room), !marks.visited},
      {MarkerOf(room, "action"), marks.task}, {MarkerOf(room, "place"), !marks.task},
      {MarkerOf(room, "lock"), marks.locked}, {MarkerOf(room, "puzzle"), marks.hidden},
  };
  for (const auto& [object, shown] : objects) Set(object, {.alpha = shown ? 1 : 0});
  if (marks.visited) Set(PictureOf(room), {.picture = MinibackOf(engine.root, level.point, "rm_" + room)});
  Set(PictureOf(room), {.scale = 1, .input = marks.visited && !marks.locked});
}

void int_map_impl::Discover(const string& room) {
  Set(PictureOf(room), {.alpha = 0.5, .input = true, .picture = MinibackOf(engine.root, level.point, "rm_" + room)});
  Fade(PictureOf(room), 1, DISCOVERY, SOFT);
  Fade(CoverOf(room), 0, DISCOVERY, SOFT);
}

Ending int_map_impl::Flip(bool in) {
  vector<string> places;
  for (const MapPlace& place : MAP_PLACES)
    if (place.page == page_ && Get(PictureOf(place.room)).input)
      places.insert(places.begin() + engine.random.Whole(0, static_cast<int>(places.size())), PictureOf(place.room));

  const double from = in ? 0 : 1, to = in ? 1 : 0;
  const double from_size = in ? GROWN : 1, to_size = in ? 1 : GROWN;
  double start = 0;
  for (const string& place : places) {
    const double end = start + PLACE_FADE;
    Animate(place, Track::Alpha,
            {{0, STRAIGHT, from}, {start, STRAIGHT, from}, {end, in ? SPEEDING_UP : SLOWING_DOWN, to}});
    Animate(place, Track::Scale,
            {{0, STRAIGHT, from_size}, {start, STRAIGHT, from_size}, {end, SLOWING_DOWN, to_size}});
    start += PLACE_STEP;
  }
  const double length = start + PLACE_FADE;
  for (const MapArrow& row : MAP_ARROWS)
    if (const string arrow = Arrow(row.from, row.to); row.from == page_ && Get(arrow).input)
      Animate(arrow, Track::Alpha, {{0, STRAIGHT, from}, {length, STRAIGHT, to}});
  return Wait(length);
}

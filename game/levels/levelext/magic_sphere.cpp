#include "game/levels/levelext/magic_sphere.h"

#include <algorithm>

#include "game/shared/interface/int_inventory.h"
#include "game/shared/level.h"

namespace {

constexpr double GLOW_BEGINS = 0.3, GLOW_IS_FULL = 0.8;  // seconds
constexpr double KEEPER_FADES = 0.2, IT_BRIGHTENS = 1, SKIP_FADE = 0.5;
constexpr Point MIDDLE{512, 384};
constexpr double ROOM_WIDTH = 1366, ROOM_HEIGHT = 768, TALK_ZONE = 200;

constexpr const char* GLOW = "fx_inv_magicsphereext";
constexpr const char* SPHERE = "obj_levelext_magic_sphere_root";
constexpr const char* VEIL = "spr_levelext_magic_sphere_veil";  // darkens the room
constexpr const char* EMERGING = "vid_levelext_magic_sphere_start";
constexpr const char* RESTING = "vid_levelext_magic_sphere_static";
constexpr const char* VANISHING = "vid_levelext_magic_sphere_end";

const SphereCall CALLS[] = {
    {.room = "rm_circussquareext",
     .film = "clk_vidphoenixext",
     .glow = "clk_magicsphereext1",
     .talk = "dlg_circussquareext_keeperext3",
     .keeper = "vid_levelext_magic_sphere_keeper_3_voc",
     .voice = "aud_light_keeper_4",
     .way_back = "grm_circussquareext_avenueext"},
    {.room = "rm_richquarterext",
     .film = "clk_vidrichquarterext",
     .glow = "clk_magicsphereext2",
     .talk = "dlg_richquarterext_keeperext4",
     .keeper = "vid_levelext_magic_sphere_keeper_4_voc",
     .voice = "aud_light_keeper_5",
     .way_back = "grm_richquarterext_poorquarterext"},
    {.room = "rm_headquarterext",
     .film = "clk_vidheadquarterext",
     .glow = "clk_magicsphereext3",
     .talk = "dlg_headquarterext_keeperext5",
     .keeper = "vid_levelext_magic_sphere_keeper_5_voc",
     .voice = "aud_light_keeper_6",
     .way_back = "grm_headquarterext_forestext",
     .glows_under_lock = true},
};

string ZoneOf(const SphereCall& call, const string& event) {
  return "gfx_" + GetObjectName(call.room) + "_" + event + "_zone";
}

}  // namespace

const SphereCall* SphereCallIn(const string& room) {
  const auto* call = std::ranges::find(CALLS, room, &SphereCall::room);
  return call == std::end(CALLS) ? nullptr : call;
}

void SphereRoom::Init() {
  LayOutCall();
  RoomModule::Init();

  // Only the sphere begins the talk: the hint points at both, and the zone reminds of it.
  HintRecord& talk = ld.hint[call_.talk];
  talk.type = "use";
  talk.inv_obj = MAGIC_SPHERE;
  BindClick(talk.use_place, CURSOR_USE, [this] { ld.ShowBbt(WhatComesFirst()); });
}

void SphereRoom::PreOpen() {
  RoomModule::PreOpen();
  if (cmn.IsEventDone(call_.glow) && !cmn.IsEventDone(call_.talk)) interface.ButtonMapLock(WhatComesFirst());
}

void SphereRoom::LayOutCall() {
  const auto lay = [this](const string& event, double width, double height) {
    Create(ZoneOf(call_, event), Kind::Group, {.x = MIDDLE.x, .y = MIDDLE.y, .width = width, .height = height});
    Attach(ZoneOf(call_, event), name);
  };
  lay(call_.talk, TALK_ZONE, TALK_ZONE);
  // A game that was left in the middle of the glow goes on at a click anywhere.
  lay(call_.glow, ROOM_WIDTH, ROOM_HEIGHT);
  Create(call_.talk, Kind::Group, {.z = 5});
}

StoryEvent& SphereRoom::KeeperCalls(VideoTakes beast) {
  Row(call_.film).Enables({ZoneOf(call_, call_.glow)}).Then([this] { SphereGlows(call_.glows_under_lock); });

  Add(EventKind::Click, call_.glow, ZoneOf(call_, call_.glow))
      .Live([this](const string&) { SphereGlows(true); })
      .Enables({ZoneOf(call_, call_.talk)})
      .Unlocks([this] {
        LightSphere(true);
        OpenWayBack(false);
      })
      .Remarks();

  return Add(EventKind::Dialog, call_.talk, ZoneOf(call_, call_.talk))
      .Live([this, beast](const string&) { KeeperSpeaks(beast); })
      .Unlocks([this] {
        LightSphere(false);
        OpenWayBack(true);
      })
      .Remarks();
}

void SphereRoom::LightSphere(bool lit) { Set(GLOW, {.alpha = lit ? 1 : 0, .active = lit}); }

void SphereRoom::OpenWayBack(bool open) {
  Set(call_.way_back, {.visible = open, .input = open});
  if (open)
    port.GrmEventLightOn(call_.way_back + "_focus");
  else
    port.GrmEventLightOff(call_.way_back + "_focus");
}

// The glow

Script SphereRoom::SphereGlows(bool under_lock) {
  interface.ButtonMapLock(WhatComesFirst());
  Begin(call_.glow);
  {
    std::optional<Locked> lock;
    if (under_lock) lock.emplace(ld);
    if (auto* bar = interface.Added<int_inventory>()) {
      bar->ForceShow();
      bar->ShowObject(MAGIC_SPHERE);  // it may have slid out of sight
    }

    Set(GLOW, {.active = true});
    for (const Track track : {Track::Scale, Track::Alpha})
      Animate(GLOW, track, {{0, STRAIGHT, 0}, {GLOW_BEGINS, STRAIGHT, 0}, {GLOW_IS_FULL, STRAIGHT, 1}});
    co_await Wait(GLOW_IS_FULL);
    Finish(call_.glow);
  }
  FollowUp(call_.glow);
}

// The talk

Script SphereRoom::KeeperSpeaks(VideoTakes beast) {
  Begin(call_.talk);
  ld.VidStaticPause(beast);
  Attach(SPHERE, call_.talk);
  co_await Until([this](Callback end) {
    ld.StartConversation({.name = StringDivide(call_.talk).back(),
                          .voc_list = {call_.voice + "_before_voc", call_.voice + "_voc", call_.voice + "_after_voc"},
                          .after_phrase = [this](int phrase) { PhraseBegins(phrase); },
                          .end = std::move(end),
                          .skip_func = [this] { SphereFades(); }});
  });

  Finish(call_.talk);
  FollowUp(call_.talk);
  interface.ButtonMapUnLock();
  ld.VidStaticContinue(beast);
}

void SphereRoom::PhraseBegins(int phrase) {
  if (phrase == 1) SphereEmerges();
  if (phrase == 2) KeeperIsSeen();
  if (phrase == 2 || phrase == 3) ld.MoveMouth(call_.keeper);
  if (phrase == 4) SphereVanishes();  // the last one was clicked away
}

Script SphereRoom::SphereEmerges() {
  ShowVideo(EMERGING, true);
  ld.SoundSfx("aud_magic_ball_click_appear");
  co_await Play(EMERGING);
  KeeperIsSeen();
  ld.MoveMouth(call_.keeper);
}

void SphereRoom::KeeperIsSeen() {
  if (Get(call_.keeper).visible) return;
  ShowVideo(EMERGING, false);
  for (const string& seen : {string(RESTING), call_.keeper}) ShowVideo(seen, true);
  Play(RESTING).Idly();
  Set(call_.keeper, {.alpha = 0});
  Fade(call_.keeper, 1, KEEPER_FADES);
}

// The room has it for a moment when the talk's scene fades.
Script SphereRoom::SphereVanishes() {
  Locked lock(ld);
  Fade(call_.keeper, 0, KEEPER_FADES);
  ShowVideo(RESTING, false);
  ShowVideo(VANISHING, true);
  Attach(SPHERE, name);
  const double dusk = Get(VEIL).alpha;
  Fade(VEIL, 0, IT_BRIGHTENS);
  ld.SoundSfx("aud_magic_ball_click_dissappear");
  co_await Play(VANISHING);
  Set(VEIL, {.alpha = dusk});
  PutSphereAway();
}

// The player skips: it must not grow bright at once.
Script SphereRoom::SphereFades() {
  Locked lock(ld);
  Attach(SPHERE, name);
  co_await Fade(SPHERE, 0, SKIP_FADE);
  Set(SPHERE, {.alpha = 1});
  PutSphereAway();
}

void SphereRoom::PutSphereAway() {
  for (const string& video : {string(EMERGING), string(RESTING), string(VANISHING), call_.keeper})
    ShowVideo(video, false);
  Detach(SPHERE);
}

void SphereRoom::ShowVideo(const string& video, bool shown) {
  if (!shown) scene.Stop(video);
  Set(video, {.visible = shown, .active = shown});
}

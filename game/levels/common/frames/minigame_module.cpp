#include "game/levels/common/frames/minigame_module.h"

namespace {
constexpr double FINALE_TIME = 0.5;
constexpr double FIELD_MIDDLE = 512;
constexpr double MARK_WIDTH = 52, MARK_HEIGHT = 26;
}  // namespace

MinigameModule::MinigameModule(Level& l, const string& scene_name, const string& parent_room, const string& win_enables)
    : SceneModule(l, scene_name),
      event("win_" + GetObjectName(scene_name)),
      parent(parent_room),
      win_enables_(win_enables) {
  screen_mode_ = engine.messages.Subscribe(engine::message::INTERFACE_TEXTURES, [this](const auto&) {
    if (cmn.GetShownRoom() != name) return;
    PutButtonsBack();
    MoveButtons();
  });
}

void MinigameModule::Init() {
  ld.hint[event] = {.type = "win", .room = parent, .zz = name, .zz_gate = GateBetween(parent, name), .use_place = name};
  MarkWayBack();
  if (win_enables_.empty()) return;
  if (!Exists(parent) && !Exists(win_enables_)) return;  // a replay has no room around it
  Set(win_enables_, {.visible = false, .input = false});
  cmn.AddSubscriber(event, [this] {
    // A game that was only begun is repeated too, and has changed nothing yet.
    if (cmn.IsEventDone(event)) Set(win_enables_, {.visible = true, .input = true, .active = true});
  });
}

// It blinks, and is marked in the lower half of its gate, which is all that leads back while the game is played.
void MinigameModule::MarkWayBack() const {
  const string gate = GateBetween(name, parent), mark = gate + "_mark";
  Create(mark, Kind::Picture,
         {.y = Get(gate).height / 4,
          .width = MARK_WIDTH,
          .height = MARK_HEIGHT,
          .picture = "assets/levels/common/way_back"});
  Attach(mark, gate);
  if (Get(gate).visible) port.GrmKeepLit(gate + "_focus");
}

void MinigameModule::PreOpen() {
  ld.SoundEnv(Ambience());
  MoveButtons();
  Board().Load();
}

void MinigameModule::Open() {
  if (cmn.IsEventDone(event)) return;
  ld.SoundMgTheme();
  cmn.MiniGameShow(GetObjectName(name));
}

void MinigameModule::Close() {
  PutButtonsBack();
  if (cmn.IsEventDone(event)) return;
  ld.SoundMgTheme(false);
  cmn.MiniGameHide(GetObjectName(name));
}

string MinigameModule::Ambience() const { return "aud_" + GetObjectName(parent) + "_env"; }

Script MinigameModule::Finale() { co_await Wait(FINALE_TIME); }

// With its label and all else that stands beside it.
void MinigameModule::MoveButton(const string& button, Point to) {
  // Reckoned within its widget, which has yet to slide in; one at the right keeps to the edge of a wide screen.
  const double margin = Get(button).x > FIELD_MIDDLE ? 2 * engine.device.WideMargin() : 0;
  const Point way = to - Point{Get(button).x + margin, Get(button).y};
  for (const string& object : scene.Children(scene.ParentOf(button))) {
    const Point place{Get(object).x, Get(object).y};
    usual_places_.emplace(object, place);
    Set(object, {.x = place.x + way.x, .y = place.y + way.y});
  }
}

void MinigameModule::PutButtonsBack() {
  for (const auto& [object, place] : std::exchange(usual_places_, {})) Set(object, {.x = place.x, .y = place.y});
}

Script MinigameModule::Win() {
  {
    Locked lock(ld);
    cmn.MiniGameHide();
    ld.SoundMgTheme(false);
    co_await Finale();
  }
  cmn.SetEventDone(event);
  cmn.CallEventHandler(event);
  if (prg.current == "scr") {
    if (Module* secret_room = level.Find("rm_secretroomscr")) secret_room->Call("ResetMgGame");
    co_return;
  }
  // Something to take may still lie in the scene.
  if (ld.ZzCompleteCheck(event)) {
    ld.GoesByItself(name, room::FADE_TIME);
    cmn.GotoRoom(RoomAfterWin());
  }
  interface_impl.ShowMgAchievements();
}

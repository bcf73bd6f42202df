/*
 * Carries a minigame from its gate to its win. Init registers the win as a hint and subscribes the
 * two won-game roles to its event; opening and closing switch theme and buttons as long as the
 * game is not won. Win plays the finale under the full lock, and marks the event done before
 * calling its handler, because both roles do nothing for an event that is not done.
 */
#include "game/levels/common/minigame_module.h"

namespace {
constexpr double FINALE_TIME = 0.5;
}

MinigameModule::MinigameModule(Level& l, const string& scene_name, const string& parent_room)
    : SceneModule(l, scene_name), event("win_" + GetObjectName(scene_name)), parent(parent_room) {}

void MinigameModule::Init() {
  ld.hint[event] = {.type = "win",
                    .room = parent,
                    .zz = name,
                    .zz_gate = "gmg_" + GetObjectName(parent) + "_" + Name(),
                    .use_place = name};
  // A game that was only begun is repeated too, and has changed nothing yet.
  const auto when_won = [this](void (MinigameModule::*role)()) {
    return [this, role] {
      if (cmn.IsEventDone(event)) (this->*role)();
    };
  };
  cmn.AddSubscriber(event, when_won(&MinigameModule::ShowWon), name);
  cmn.AddSubscriber(event, when_won(&MinigameModule::OpenTheWay));
}

void MinigameModule::PreOpen() {
  ld.SoundEnv(Ambience());
  LoadBoard();
}

void MinigameModule::Open() {
  if (cmn.IsEventDone(event)) return;
  ld.SoundMgTheme();
  cmn.MiniGameShow(Name());
}

void MinigameModule::Close() {
  if (cmn.IsEventDone(event)) return;
  ld.SoundMgTheme(false);
  cmn.MiniGameHide(Name());
}

string MinigameModule::Ambience() const { return "aud_" + GetObjectName(parent) + "_env"; }

Script MinigameModule::Finale() { co_await Wait(FINALE_TIME); }

Script MinigameModule::Win() {
  {
    // Given up at the end of this block, before the handlers run and the room may change.
    Locked lock(ld);
    cmn.MiniGameHide();
    ld.SoundMgTheme(false);
    co_await Finale();
  }
  cmn.SetEventDone(event);
  cmn.CallEventHandler(event);
  // In the secret room the game is reset to be played again, with no way back to the parent and no
  // achievements.
  if (prg.current == "scr") {
    if (Module* secret_room = level.Find("rm_secretroomscr")) secret_room->Call("ResetMgGame");
    co_return;
  }
  // Something to take may still lie in the scene.
  if (ld.ZzCompleteCheck(event)) cmn.GotoRoom(parent);
  interface_impl.ShowMgAchievements();
}

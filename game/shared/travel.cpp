#include "game/shared/travel.h"

#include <algorithm>

#include "game/interface/dormant/int_cube.h"
#include "game/shared/level.h"

namespace {

constexpr Point CLOSE_UP_PLACE{512, 350};
// These two reach further down.
constexpr Point LOW_CLOSE_UP_PLACE{512, 290};
constexpr double TAPS_BLOCKED = 0.5;

}  // namespace

string Travel::GetCurrentRoom() const {
  const auto* casket = interface.Added<int_cube>();
  return casket && casket->InCube ? int_cube::ROOM : current_;
}

string Travel::GetShownRoom() const { return level.room.GetCurrent(); }

void Travel::GotoRoom(const string& scene_name, RoomRecording recording) {
  if (!Exists(scene_name)) return Trace("There is no scene " + scene_name + ": the player stays");

  ProgressCommonRecord& common_record = profile.Current().common;
  const bool in_chapter = !cmn.is_inmenunow;
  if (!in_chapter || recording == SAVE_ROOM) previous_ = GetShownRoom();
  if (in_chapter && recording == SAVE_ROOM) {
    current_ = scene_name;
    common_record.currentroom = scene_name;
    cmn.CallRoomEventHandlers(scene_name);
  }

  interface.CheaterUpdateRoom(scene_name);
  port.GrmLightOn(scene_name);
  port.VideoResizeInRoom(scene_name);
  TouchFixes(true, scene_name);

  ld.DeleteHintFx();
  const bool of_chapter = std::ranges::find(game.room_names, scene_name) != game.room_names.end();
  if (in_chapter && of_chapter && scene_name.starts_with("rm_")) common_record.currentmaproom = scene_name;
  if (scene_name == "rm_credits")
    if (Module* credits = level.Find("rm_credits")) credits->Call("SaveGameWinState");
  if (in_chapter) ld.AnimRoomGmfx(scene_name);

  level.room.Switch(scene_name);
}

bool Travel::LeaveScreen() {
  Module* screen = level.Find(GetShownRoom());
  for (const char* way_back : {"StepBack", "Hide"})
    if (screen && screen->Has(way_back)) {
      screen->Call(way_back);
      return true;
    }
  return false;
}

void Travel::GotoStartRoom(const string& otherwise, bool forcibly) {
  const string& saved = profile.Current().common.currentroom;
  const bool is_scene = std::ranges::count(game.room_names, saved) && level.FindScene(saved);
  GotoRoom(forcibly || !is_scene ? otherwise : saved);
}

void Travel::GotoSubRoom(const string& close_up, std::optional<Point> from) {
  if (!level.subroom.GetCurrent().empty()) return;
  if (!Exists(close_up)) return Trace("There is no close-up " + close_up);
  if (GetShownRoom().starts_with("zz_")) previous_close_up_ = GetShownRoom();
  close_up_ = close_up;
  interface.CheaterUpdateSubroom(close_up);
  port.TapDown(TAPS_BLOCKED);
  TouchFixes(false, close_up);
  ld.DeleteHintFx();
  Delete("obj_hint_obj_int_frame_subroom_button");
  const bool low = close_up == "zz_stashext" || close_up == "zz_treerootsext";
  level.subroom.Open(close_up, from.value_or(scene.Pointer()), low ? LOW_CLOSE_UP_PLACE : CLOSE_UP_PLACE);
}

void Travel::CloseSubRoom() {
  if (close_up_.empty()) return;
  port.TapDown(TAPS_BLOCKED);
  TouchFixes(true, current_);
  close_up_.clear();
  interface.CheaterUpdateSubroom("");
  level.subroom.Close();
}

void Travel::TouchFixes(bool zoom_here, const string& scene_name) {
  engine.messages.Send(engine::message::RESET_HO_ZOOM);
  port.Scale(zoom_here, scene_name);
  port.HidePopUp();
}

#pragma once
// Three times the keeper calls through the magic sphere that the player carries. After a room's first film the sphere
// glows and the way back closes; a click on the sphere lets him speak; then the room opens. Such a room says:
//
//   CutScene("vidphoenixext", {...});
//   KeeperCalls(FLYING_PHOENIX).Enables({"gzz_circussquareext_wagonext"});
//
// The two zones and the talk's scene are made here, and its words stand in assets/strings/magicsphereext.json.
#include "game/levels/common/frames/room_module.h"
#include "game/levels/common/idle_videos.h"

inline constexpr const char* MAGIC_SPHERE = "inv_magicsphereext";

struct SphereCall {
  string room;
  string film;  // the event after which the sphere glows
  string glow, talk;
  string keeper;  // he himself, in the sphere
  string voice;   // his clips are "<voice>_before_voc", "<voice>_voc" and "<voice>_after_voc"
  string way_back;
  bool glows_under_lock = false;  // else the player may act meanwhile
};

// The call of this room; null where the keeper never calls.
const SphereCall* SphereCallIn(const string& room);

class SphereRoom : public RoomModule {
 public:
  using RoomModule::RoomModule;

  void Init() override;
  void PreOpen() override;  // no journeys while the keeper waits

 protected:
  // The rows of the glow and of the talk, after that of the film. The room's beast stands still while the keeper
  // speaks. Gives the talk's row, for what it opens besides the way back.
  StoryEvent& KeeperCalls(VideoTakes beast);
  string WhatComesFirst() const override { return "sphere_first"; }

 private:
  void LayOutCall();  // the two zones and the talk's scene
  void LightSphere(bool lit);
  void OpenWayBack(bool open);

  Script SphereGlows(bool under_lock);
  Script KeeperSpeaks(VideoTakes beast);
  void PhraseBegins(int phrase);  // of the keeper's talk
  Script SphereEmerges();
  void KeeperIsSeen();
  Script SphereVanishes();
  Script SphereFades();
  void PutSphereAway();
  void ShowVideo(const string& video, bool shown);

  const SphereCall& call_ = *SphereCallIn(name);
};

#pragma once
// The frame of a location: its close-ups, its first visit, films, talks, and the scenes it leads to.
#include "game/levels/common/frames/story_module.h"
#include "game/levels/common/speech/conversations.h"
#include "game/shared/subroom.h"

// A film over the whole screen; the player may skip it after a while.
struct Film {
  string video;
  string sound, voice;
};

// A talk at whose end the speaker gives something and leaves.
struct Talk {
  Conversation conversation;
  string gives;             // a "get" event of this room, "" for nothing
  string speaker;           // the clip that plays "giv", "hand" and "dialog"
  StoryEvent::Clip leaves;  // how the figure in the room goes
  string leaving_sound;
};

class RoomModule : public StoryModule {
 public:
  using StoryModule::StoryModule;

  void PreOpen() override;  // the room's ambience
  void Open() override;     // the remark of the first visit

 protected:
  void CloseUp(const string& close_up, SubRoomTable steps = {});

  // opn_<room>: done on the first visit.
  StoryEvent& FirstVisit();
  // dlg_<room>_<name>: a click on "gfx_<place>_dlg_<room>_<name>_zone".
  StoryEvent& Speak(const string& name, std::function<Talk()> talk);
  // The gate to a scene or minigame closes once it is won.
  void SceneWon(const string& scene_name, StoryEvent::Action further = {});

  // Ends once, by itself or skipped; the room stands still meanwhile.
  Script PlayFilm(Film film);
  void HideHud();
  void ShowHud();

  // Shown under its own conditions; a chapter without tutorials has none.
  void OfferTutorial(const string& tutorial);

  string RoomName() const { return GetObjectName(name); }
  HintRecord Record(const StoryEvent& event) const override;
  void PlaceIsFinished(const StoryEvent& event) override;
  void LeaveFinishedPlace(const StoryEvent& event) override;

 private:
  Script Converse(string event, Talk talk);
  Script HoldOut(string speaker);
};

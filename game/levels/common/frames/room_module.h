#pragma once
// The frame of a location: its close-ups, its first visit, films, conversations, and the scenes it leads to.
#include "game/levels/common/frames/story_module.h"
#include "game/levels/common/puzzles/room_puzzle.h"
#include "game/levels/common/speech/conversations.h"
#include "game/shared/subroom.h"

// A film over the whole screen; the player may skip it after a while.
struct Film {
  string video;
  string sound, voice;
  double voice_delay = 0;  // seconds from its start to the voice
  double delay = 0;        // seconds until it plays
  double skip_after = 3;   // seconds until the player may skip it
  bool darkens = false;    // the room is black before it: on entering, and until a delay is over

  // A second video that follows at once. Both are shown under `root`.
  string root, sequel, sequel_sound;

  // For a cut-scene's row
  string theme;  // the music after it
  // It starts by itself when the room is entered, once these events are done.
  std::optional<vector<string>> on_entry;
};

// A conversation, at whose end the speaker may give something and leave.
struct Talk {
  Conversation conversation;
  string gives;    // a "get" event of this room, "" for nothing
  string speaker;  // the clip that gives it, and its three functions:
  string holds_out = "giv", lets_go = "hand", rests = "dialog";
  StoryEvent::Clip leaves;  // how the figure in the room goes
  string leaving_sound;
};

class RoomModule : public StoryModule {
 public:
  using StoryModule::StoryModule;

  void Init() override;
  void PreOpen() override;  // the ambience, and darkness before a cut-scene
  void Open() override;     // the first visit, and a cut-scene that starts by itself
  vector<string> ComesNext() const override;

 protected:
  void CloseUp(const string& close_up, SubRoomTable steps = {});

  // opn_<room>: done on the first visit.
  StoryEvent& FirstVisit();
  // clk_<action>: a click that plays a film. After it come the ambience, the row's follow-ups and the film's theme.
  StoryEvent& CutScene(const string& action, Film film);
  // dlg_<room>_<name>: a click on "gfx_<place>_dlg_<room>_<name>_zone".
  StoryEvent& Speak(const string& name, std::function<Talk()> talk);
  // A puzzle's board fades in over its close-up; in a loaded game it lies there.
  Script FadeInBoard(Puzzle& puzzle, string board, string close_up);
  void LayBoard(const string& board, const string& close_up);
  // The close-up goes on with the puzzle once these are done, until it is won.
  SubRoomTable GoesOnWith(Puzzle& puzzle, const vector<string>& after) const;
  // The gate to a hidden-object scene or minigame closes once it is won.
  StoryEvent& SceneWon(const string& scene_name);

  static constexpr double BOARD_FADE = 0.5;  // seconds

  virtual void Ambience();  // "aud_<room>_env" alone
  // What a click anywhere says until the first step has opened the close-ups.
  virtual string WhatComesFirst() const { return "opn_" + RoomName(); }
  // Ends once, by itself or skipped; the room stands still meanwhile.
  Script PlayFilm(Film film);
  // After a film, for what must be seen: the player can do nothing until then.
  Script RoomComesBack();
  bool IsNearlyOver(const string& film) const;
  void SetLight(bool on);
  void HideHud(bool fade = true);
  void ShowHud();
  void OfferTutorial(const string& tutorial) const;

  string RoomName() const { return GetObjectName(name); }
  HintRecord Whereabouts(const StoryEvent& event) const override;
  void PlaceIsFinished(const StoryEvent& event) override;
  void LeaveFinishedPlace(const StoryEvent& event) override;

 private:
  using NamedFilm = std::pair<string, Film>;  // by its event
  void AnswerAnywhere();
  const NamedFilm* FilmOnEntry() const;
  Script RollFilm(Film film);
  Script SpeakOver(Film film);
  Script PlayCutScene(string event, Film film);
  // What hangs on a film's trigger, such as the light around it, dissolves with the room instead of going at the click.
  vector<string> LeaveInSight(const string& trigger);
  Script Converse(string event, Talk talk);
  Script HoldOut(Talk talk);

  vector<NamedFilm> cut_scenes_;
};

#include "game/levels/common/frames/room_module.h"

#include <algorithm>

#include "game/interface/presenter_look.h"
#include "game/shared/level.h"

namespace {
constexpr double GIVES_AFTER = 0.5;  // seconds
// The room comes when the film has gone: who is in both would be seen twice.
constexpr double FILM_IS_GONE = PresenterLook::WINDOW_FADE, ROOM_IS_BACK = FILM_IS_GONE + 0.6;
constexpr double NEARLY_OVER = 0.7;  // of a film: what follows it is made ready
const Changes FIELD{.x = 512, .y = 384, .z = -1, .width = 1366, .height = 768};
}  // namespace

void RoomModule::Init() {
  StoryModule::Init();
  AnswerAnywhere();
}

// The zone lies below all that can be clicked.
void RoomModule::AnswerAnywhere() {
  const auto is_close_up = [](const string& object) { return object.starts_with("gzz_"); };
  const auto opens_close_ups = [&](const StoryEvent& row) { return std::ranges::any_of(row.enables, is_close_up); };
  const auto first_step = std::ranges::find_if(rows_, opens_close_ups);
  if (first_step == rows_.end()) return;
  const string anywhere = "gfx_" + RoomName() + "_anywhere_zone";
  Create(anywhere, Kind::Group, FIELD);
  Attach(anywhere, name);
  Set(anywhere, {.press = [this] { ld.ShowBbt(WhatComesFirst()); }});
  first_step->RemovesFirst({anywhere});
}

// Visits

void RoomModule::PreOpen() {
  Ambience();
  const NamedFilm* due = FilmOnEntry();
  SetLight(!due || !due->second.darkens);
}

// Also while the light comes back after a film
void RoomModule::SetLight(bool on) {
  scene.StopAnimation(name, Track::Colour);
  Set(name, {.colour = on ? Colour{1, 1, 1} : Colour{0, 0, 0}});
}

void RoomModule::Open() {
  if (const string first_visit = "opn_" + RoomName(); !cmn.IsEventDone(first_visit)) {
    ld.ShowBbtOpn(name);
    Do(first_visit);
  }
  if (const NamedFilm* due = FilmOnEntry()) Do(due->first);
}

// First the film that begins by itself, then the films and talks that a click would begin now.
vector<string> RoomModule::ComesNext() const {
  vector<string> next;
  if (const NamedFilm* due = FilmOnEntry()) next.push_back(due->second.video);
  for (const StoryEvent& row : rows_) {
    if (!cmn.IsEventAhead(row.name) || !Get(row.trigger).input) continue;
    if (row.kind == EventKind::Dialog) next.push_back(row.name);  // its scene is called like it
    const auto film = std::ranges::find(cut_scenes_, row.name, &NamedFilm::first);
    if (film != cut_scenes_.end()) next.push_back(film->second.video);
  }
  for (const auto& [event, film] : cut_scenes_)
    if (!film.sequel.empty() && IsNearlyOver(film.video)) next.push_back(film.sequel);
  return next;
}

bool RoomModule::IsNearlyOver(const string& film) const {
  return scene.IsPlaying(film) && Get(film).player.share > NEARLY_OVER;
}

void RoomModule::Ambience() { ld.SoundEnv("aud_" + RoomName() + "_env"); }

StoryEvent& RoomModule::FirstVisit() { return Add(EventKind::Open, "opn_" + RoomName(), ""); }

StoryEvent& RoomModule::SceneWon(const string& scene_name) {
  return When("win_" + GetObjectName(scene_name)).Hides({GateBetween(name, scene_name)});
}

// Close-ups

void RoomModule::CloseUp(const string& close_up, SubRoomTable steps) {
  if (!Exists(close_up)) engine.trace.Error("The scene data of " + close_up + " is missing");
  level.subroom.Define(close_up) = std::move(steps);
}

Script RoomModule::FadeInBoard(Puzzle& puzzle, string board, string close_up) {
  puzzle.Load();
  LayBoard(board, close_up);
  Set(board, {.alpha = 0});
  co_await Fade(board, 1, BOARD_FADE);
}

void RoomModule::LayBoard(const string& board, const string& close_up) {
  Attach(board, close_up);
  Set(board, {.x = 0, .y = 0, .alpha = 1, .input = true});
}

SubRoomTable RoomModule::GoesOnWith(Puzzle& puzzle, const vector<string>& after) const {
  const auto while_it_waits = [this, &puzzle, after](const Callback& act) {
    return [this, &puzzle, after, act] {
      if (ld.CheckRequirements(after) && !cmn.IsEventDone(puzzle.event)) act();
    };
  };
  return {.PreOpen = while_it_waits([&puzzle] { puzzle.Load(); }),
          .Open = while_it_waits([this, &puzzle] { cmn.MiniGameShow(puzzle.name); })};
}

HintRecord RoomModule::Whereabouts(const StoryEvent& event) const {
  if (event.place.empty()) return {.room = name};
  return {.room = name, .zz = event.place, .zz_gate = GateBetween(name, event.place)};
}

void RoomModule::PlaceIsFinished(const StoryEvent& event) {
  Set(GateBetween(name, event.place), {.visible = false, .input = false});
}

void RoomModule::LeaveFinishedPlace(const StoryEvent& event) {
  if (!event.place.empty() && ld.ZzCompleteCheck(event.name)) ld.CloseSubRoomByItself();
}

// Conversations

StoryEvent& RoomModule::Speak(const string& speaker, std::function<Talk()> talk) {
  const string event = "dlg_" + RoomName() + "_" + speaker;
  return Add(EventKind::Dialog, event, "gfx_" + PlaceName() + "_" + event + "_zone")
      .Live([this, event, talk](const string&) { Converse(event, talk()); });
}

Script RoomModule::Converse(string event, Talk talk) {
  Begin(event);
  if (!talk.gives.empty()) {
    talk.conversation.after_phrase = [this, talk](int n) {
      if (talk.conversation.after_phrase) talk.conversation.after_phrase(n);
      if (n == std::ssize(talk.conversation.voc_list)) HoldOut(talk);
    };
    talk.conversation.hand_over = [this, talk] {
      HandOver(talk.gives);
      Play(talk.speaker, talk.lets_go).Then([this, talk] { Play(talk.speaker, talk.rests); });
    };
  }
  co_await Until([this, talk](Callback end) {
    Conversation conversation = talk.conversation;
    conversation.end = std::move(end);
    ld.StartConversation(std::move(conversation));
  });

  // Farewell
  {
    Locked lock(ld);
    if (!talk.leaves.object.empty()) {
      if (!talk.leaving_sound.empty()) ld.SoundSfx(talk.leaving_sound);
      co_await Play(talk.leaves.object, talk.leaves.function);
    }
    Finish(event);
  }
  if (!talk.gives.empty()) FinishHandOver(talk.gives);
  FollowUp(event);
}

// With the last words the speaker reaches for what he gives.
Script RoomModule::HoldOut(Talk talk) {
  Locked lock(ld);
  co_await Wait(GIVES_AFTER);
  ld.SoundSfx("aud_get_to_us");
  co_await Play(talk.speaker, talk.holds_out);
}

// Films

StoryEvent& RoomModule::CutScene(const string& action, Film film) {
  const string event = "clk_" + action;
  cut_scenes_.emplace_back(event, film);
  return Click(action).Live([this, event, film](const string&) { PlayCutScene(event, film); });
}

const RoomModule::NamedFilm* RoomModule::FilmOnEntry() const {
  const auto due = std::ranges::find_if(cut_scenes_, [this](const NamedFilm& cut_scene) {
    const auto& [event, film] = cut_scene;
    return film.on_entry && ld.CheckRequirements(*film.on_entry) && cmn.IsEventAhead(event);
  });
  return due == cut_scenes_.end() ? nullptr : &*due;
}

Script RoomModule::PlayCutScene(string event, Film film) {
  const vector<string> lights = LeaveInSight(Row(event).trigger);
  Begin(event);
  co_await PlayFilm(film);
  for (const string& light : lights) Delete(light);
  Finish(event);
  Ambience();
  FollowUp(event);
  if (!film.theme.empty()) ld.SoundTheme(film.theme);
}

vector<string> RoomModule::LeaveInSight(const string& trigger) {
  vector<string> things = scene.Children(trigger);
  for (const string& thing : things) {
    Set(thing, {.x = Get(trigger).x + Get(thing).x, .y = Get(trigger).y + Get(thing).y});
    Attach(thing, name);
  }
  return things;
}

Script RoomModule::PlayFilm(Film film) {
  interface.BBTHide();
  HideHud();
  ld.SoundEnvStop();
  Set(name, {.active = false});
  if (film.darkens && film.delay > 0) SetLight(false);  // else the room dissolves into the film
  co_await Until([this, film](Callback end) {
    interface.DialogVideoShow(film.root.empty() ? film.video : film.root, true, end, film.skip_after);
    RollFilm(film).Then(end);
  });
  // A skip skips both, but the first is seen until its window has closed.
  if (!film.sequel.empty()) Wait(PresenterLook::WINDOW_FADE).Then([this, film] { scene.Stop(film.video); });
  ld.SoundVidStop();
  ld.SoundVoiceStop();
  Set(name, {.active = true});
  Animate(name, Track::Colour, {{0}, {FILM_IS_GONE}, {ROOM_IS_BACK, SOFT, 1, 1, 1}});
  interface.DialogVideoHide();
  ShowHud();
}

Script RoomModule::RoomComesBack() {
  Locked lock(ld);
  co_await Wait(ROOM_IS_BACK);
}

Script RoomModule::RollFilm(Film film) {
  Set(film.video, {.alpha = PresenterLook::FAINT});
  co_await Wait(film.delay);
  Fade(film.video, 1, PresenterLook::WINDOW_FADE, SOFT);
  if (!film.sound.empty()) ld.SoundVid(film.sound);
  if (!film.voice.empty()) SpeakOver(film);
  co_await Play(film.video);
  const bool skipped = Get(name).active;
  if (film.sequel.empty() || skipped) co_return;

  // The next film cuts in.
  Attach(film.sequel, film.root);
  Set(film.sequel, {.alpha = 1});
  Delete(film.video);
  ld.SoundVid(film.sequel_sound);
  co_await Play(film.sequel);
}

Script RoomModule::SpeakOver(Film film) {
  if (film.voice_delay > 0) co_await Wait(film.voice_delay);
  const bool skipped = Get(name).active;
  if (!skipped) ld.SoundVoice(film.voice);
}

void RoomModule::HideHud(bool fade) { ld.SetWidgetsVisible(HIDDEN_BY_FILMS, false, !fade); }

void RoomModule::ShowHud() { ld.SetWidgetsVisible(HIDDEN_BY_FILMS, true); }

void RoomModule::OfferTutorial(const string& tutorial) const { level.OfferTutorial(tutorial); }

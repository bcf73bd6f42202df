#include "game/levels/common/frames/room_module.h"

#include "game/shared/level.h"

namespace {
constexpr double SKIP_FILM_AFTER = 3, GIVES_AFTER = 0.5;  // seconds
}

void RoomModule::PreOpen() { ld.SoundEnv("aud_" + RoomName() + "_env"); }

void RoomModule::Open() {
  const string event = "opn_" + RoomName();
  if (cmn.IsEventDone(event)) return;
  cmn.SetEventDone(event);
  cmn.CallEventHandler(event);
  ld.ShowBbtOpn(name);
}

void RoomModule::CloseUp(const string& close_up, SubRoomTable steps) {
  level.subroom.Define(close_up) = std::move(steps);
}

StoryEvent& RoomModule::FirstVisit() { return Add("opn", RoomName(), ""); }

StoryEvent& RoomModule::Speak(const string& speaker, std::function<Talk()> talk) {
  const string event = RoomName() + "_" + speaker;
  return Add("dlg", event, "gfx_" + PlaceName() + "_dlg_" + event + "_zone")
      .RemovesFirst({"obj_" + PlaceName() + "_dlg_" + event + "_zone"})
      .Live([this, event, talk](const string&) { Converse("dlg_" + event, talk()); });
}

Script RoomModule::Converse(string event, Talk talk) {
  Begin(event);
  if (!talk.gives.empty()) {
    talk.conversation.after_phrase = [this, speaker = talk.speaker,
                                      last = std::ssize(talk.conversation.voices)](int n) {
      if (n == last) HoldOut(speaker);
    };
    talk.conversation.hand_over = [this, talk] {
      HandOver(talk.gives);
      Play(talk.speaker, "hand").Then([this, talk] { Play(talk.speaker, "dialog"); });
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
      ld.SoundSfx(talk.leaving_sound);
      co_await Play(talk.leaves.object, talk.leaves.function);
    }
    Finish(event);
    if (!talk.gives.empty()) cmn.SetEventDone(talk.gives);
  }
  LeaveFinishedPlace(Row(event));
  for (const auto& next : Row(event).then) next();
}

// With the last words the speaker reaches for what he gives.
Script RoomModule::HoldOut(string speaker) {
  Locked lock(ld);
  co_await Wait(GIVES_AFTER);
  ld.SoundSfx("aud_get_to_us");
  co_await Play(speaker, "giv");
}

void RoomModule::SceneWon(const string& scene_name, StoryEvent::Action further) {
  const string event = "win_" + GetObjectName(scene_name);
  const string gate = GateBetween(name, scene_name);
  cmn.AddSubscriber(
      event,
      [this, event, gate, further] {
        if (!cmn.IsEventDone(event)) return;
        Set(gate, {.visible = false, .input = false});
        if (further) further();
      },
      name);
}

Script RoomModule::PlayFilm(Film film) {
  HideHud();
  ld.SoundEnvStop();
  Set(name, {.active = false});
  co_await Until([this, film](Callback end) {
    interface.DialogVideoShow(film.video, true, end, SKIP_FILM_AFTER);
    if (!film.sound.empty()) ld.SoundVid(film.sound);
    if (!film.voice.empty()) ld.SoundVoice(film.voice);
    Play(film.video).Then(end);
  });
  ld.SoundVidStop();
  ld.SoundVoiceStop();
  Set(name, {.active = true});
  interface.DialogVideoHide();
  ShowHud();
}

void RoomModule::HideHud() { ld.SetWidgetsVisible(HIDDEN_BY_FILMS, false, true); }

void RoomModule::ShowHud() { ld.SetWidgetsVisible(HIDDEN_BY_FILMS, true); }

void RoomModule::OfferTutorial(const string& tutorial) {
  if (Module* chapter = level.Find("level")) chapter->Call(tutorial);
}

HintRecord RoomModule::Record(const StoryEvent& event) const {
  HintRecord record{.room = name};
  if (!event.place.empty()) {
    record.zz = event.place;
    record.zz_gate = GateBetween(name, event.place);
  }
  if (event.kind == "get") {
    record.type = "get";
    record.get_obj = event.trigger;
  } else {
    record.type = event.kind == "use" ? "use" : "click";
    record.use_place = event.trigger;
    if (event.kind == "use") record.inv_obj = "inv_" + event.item;
  }
  return record;
}

void RoomModule::PlaceIsFinished(const StoryEvent& event) {
  Set(GateBetween(name, event.place), {.visible = false, .input = false});
}

void RoomModule::LeaveFinishedPlace(const StoryEvent& event) {
  if (!event.place.empty() && ld.ZzCompleteCheck(event.name)) ld.CloseSubRoom();
}

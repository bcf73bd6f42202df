#include "game/levels/common/speech/conversations.h"

#include "engine/documents.h"
#include "game/shared/level.h"

namespace {

constexpr double SCENE_FADE = 0.3, FIGURE_FADE = 0.3;        // seconds
constexpr double CLICK_TO_CLICK = 1.2;                       // of somebody who clicks one phrase after the other away
constexpr double LIPS_FADE_IN = 0.275, LIPS_FADE_OUT = 0.3;  // seconds
constexpr double MUSIC_AFTER = 0.5;                          // seconds of silence
constexpr double IN_THE_LIGHT = 1.05, LIGHT_CHANGE = 0.3;    // scale, seconds
constexpr engine::Colour IN_THE_SHADE{0.4, 0.4, 0.4};

const string VOICES = "assets/levels/common/audio/";
constexpr const char* CONTINUE_ZONE = "obj_int_dialog_character_input";

string Entry(const vector<string>& list, int phrase) {
  return phrase > 0 && phrase <= static_cast<int>(list.size()) ? list[phrase - 1] : "";
}

}  // namespace

void Conversations::StartConversation(Conversation conversation) {
  DialogCharacterHide();
  now_ = std::move(conversation);

  interface.BBTHide();
  task_waits_ = interface.UnreadNewTask();
  interface.DialogTaskHide();
  ld.HideComplexItem();  // it would lie over the speaker
  ld.InterfaceSetVisible(false);

  for (int n = 1; n <= static_cast<int>(now_.voc_rules.size()); ++n) Attach(StillPicture(n), LipsParent(n));
  FadeIn(InRoom("dlg", now_.name));
  if (!now_.dialog_character_loc.empty()) Fade(now_.dialog_character_loc, 0, FIGURE_FADE);
  Set(CONTINUE_ZONE, {.input = true});
  ContinueClick();
  ld.Tutorial_Click("empty");  // who came here by a lesson has learned it
}

Script Conversations::FadeIn(string talk) {
  LockedCustom lock(ld, talk);
  Attach(talk, cmn.GetShownRoom());
  Set(talk, {.alpha = 0});
  co_await Fade(talk, 1, SCENE_FADE);
}

void Conversations::ContinueClick(const string& answer_id) {
  if (const auto click_func = now_.click_func; click_func && IsTalking()) click_func();
  const auto closes = [this] { return phrase_ > std::ssize(now_.voc_list); };
  if (now_.name.empty() || closes()) return;  // a click too many
  ++phrase_;
  Speak();
  if (!closes())
    interface.DialogCharacterShow(now_.name, answer_id.empty() ? PhraseId(std::to_string(phrase_)) : answer_id);
  if (const auto after_phrase = now_.after_phrase) after_phrase(phrase_);
  if (!closes()) return;
  ld.GoesByItself(now_.name, CLICK_TO_CLICK);
  DialogCharacterHide();
}

void Conversations::SkipClick() {
  if (const auto skip_func = now_.skip_func) skip_func();
  DialogCharacterHide();
}

void Conversations::DialogCharacterHide() {
  if (!IsTalking()) return;
  const string talk = InRoom("dlg", now_.name);
  vector<string> lips;
  for (const string& voice : now_.voc_list)
    if (Exists(Lips(voice))) lips.push_back(Lips(voice));
  // What follows may begin the next conversation.
  const Conversation over = std::exchange(now_, {});
  phrase_ = 0;

  ld.SoundVoiceStop();
  ld.VolumeFadingOff();
  ld.SoundBackTheme();
  interface.DialogCharacterHide();
  ld.PutQuestionsAway();
  Set(CONTINUE_ZONE, {.input = false});
  ld.InterfaceSetVisible(true);
  if (!over.dialog_character_loc.empty()) Fade(over.dialog_character_loc, 1, FIGURE_FADE);
  FadeOut(talk, lips);
  if (!task_waits_.empty()) TellTaskAgain(std::exchange(task_waits_, ""));

  if (over.hand_over) over.hand_over();
  if (over.end) over.end();
}

Script Conversations::FadeOut(string talk, vector<string> lips) {
  LockedCustom lock(ld, talk);
  co_await Fade(talk, 0, SCENE_FADE);
  Detach(talk);
  for (const string& video : lips) Detach(video);
}

// It came a moment before the talk. What the talk leads to is played first, and may be the next task.
Script Conversations::TellTaskAgain(string task) {
  do {
    co_await Wait(SCENE_FADE);
  } while (IsTalking() || !ld.HeldLocks().empty());
  if (profile.task_current[prg.current] == task) interface.DialogTaskShow(task, "new_task");
}

// Voices and lips

void Conversations::Speak() {
  if (phrase_ <= std::ssize(now_.voc_list))
    for (const char* kind : {"anm", "spr"}) ld.MoveMouth(InRoom(kind, now_.name));
  const int before = phrase_ - 1;
  // Without voices the speaker's place hangs in the scene itself, where no clip moves it.
  if (const string talk = InRoom("dlg", now_.name);
      Voice(1).empty() && Voice(phrase_).empty() && LipsParent(phrase_) != talk)
    Attach(LipsParent(phrase_), talk);
  if (Voice(before) == Voice(phrase_)) return;  // the same clip goes on
  FallSilent(before);
  const bool is_recorded = !engine::FindSound(engine.root, VOICES + Voice(phrase_)).empty();
  is_recorded ? ld.VolumeFadingOn() : ld.VolumeFadingOff();
  if (!Voice(phrase_).empty()) MoveLips(phrase_);
  if (is_recorded) EndQuiet(now_.name, phrase_);
}

// Who reads slowly does not sit in silence.
Script Conversations::EndQuiet(string talk, int phrase) {
  co_await Wait(engine.sounds.TimeLeft(engine::VOICE) + MUSIC_AFTER).Idly();
  if (now_.name == talk && phrase_ == phrase) ld.VolumeFadingOff();
}

void Conversations::FallSilent(int phrase) {
  if (Voice(phrase).empty()) return;
  ld.SoundVoiceStop();
  const string lips = Lips(Voice(phrase));
  if (!Exists(lips)) return;
  // The last speaker stays in sight while the whole scene fades.
  const bool last = phrase == static_cast<int>(now_.voc_list.size());
  Fade(lips, last ? 1 : 0, LIPS_FADE_OUT, SPEEDING_UP).Then([this, lips] { Detach(lips); });
  if (const string still = StillPicture(phrase); Exists(still)) {
    Attach(still, LipsParent(phrase));
    Fade(still, 1, LIPS_FADE_IN, SLOWING_DOWN);
  }
}

void Conversations::MoveLips(int phrase) {
  ld.SoundVoice(Voice(phrase));
  const string lips = Lips(Voice(phrase));
  if (!Exists(lips)) {
    const string talk = InRoom("dlg", now_.name), root = LipsParent(phrase);
    if (root == talk) return;
    Trace("WARNING: Missing Lipsink >> " + talk + " >> " + lips);
    return Attach(root, talk);
  }
  Attach(lips, LipsParent(phrase));
  if (phrase == 1) Set(lips, {.alpha = 1});
  if (phrase > 1 && Speaker(phrase) != Speaker(phrase - 1)) Set(lips, {.alpha = 0});
  Fade(lips, 1, LIPS_FADE_IN, SLOWING_DOWN);
  Play(lips);
  if (const string still = StillPicture(phrase); Exists(still))
    Fade(still, 0, LIPS_FADE_OUT, SPEEDING_UP).Then([this, still] { Detach(still); });
}

void Conversations::ChangeCharacters(const string& from, const string& to) {
  const string talk = now_.name + "_";
  if (!from.empty()) {
    const string speaker = InRoom("obj", talk + from);
    Set(speaker, {.z = 1});
    Grow(speaker, 1, LIGHT_CHANGE);
  }
  for (const string& character : scene.Children(InRoom("obj", talk + "characters")))
    Set(character, {.colour = IN_THE_SHADE});
  const string speaker = InRoom("obj", talk + to);
  Set(speaker, {.z = 10, .colour = engine::Colour{}});
  Grow(speaker, IN_THE_LIGHT, LIGHT_CHANGE);
}

// Names

string Conversations::InRoom(const string& prefix, const string& name) const {
  return prefix + "_" + GetObjectName(cmn.GetShownRoom()) + "_" + name;
}

string Conversations::PhraseId(const string& phrase) const { return InRoom("str", now_.name + "_" + phrase); }

string Conversations::Voice(int phrase) const { return Entry(now_.voc_list, phrase); }
string Conversations::Speaker(int phrase) const { return Entry(now_.voc_rules, phrase); }

// The clip "aud_marie_1_voc" is spoken by the video "vid_seafront_vid_marie_1_voc".
string Conversations::Lips(const string& voice) const {
  if (voice.empty()) return "";
  return InRoom("vid", voice.starts_with("aud_") ? "vid_" + GetObjectName(voice) : voice);
}

string Conversations::LipsParent(int phrase) const {
  const string talk = InRoom("dlg", now_.name), speaker = Speaker(phrase);
  const string parent = talk + "_lipsing_root" + (speaker.empty() ? "" : "_" + speaker);
  return Exists(parent) ? parent : talk;
}

string Conversations::StillPicture(int phrase) const {
  const string speaker = Speaker(phrase);
  return speaker.empty() ? "" : InRoom("spr", now_.name + "_voc_" + speaker);
}

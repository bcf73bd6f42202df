#include "game/levels/common/speech/flashbacks.h"

#include "game/shared/level.h"

namespace {

constexpr double SKIP_AFTER = 0.5, ROOM_HIDDEN_AFTER = 0.75, FADE = 0.5;  // seconds
constexpr double MUSIC_ALONE = 0.5, VOICE_AFTER = 1, EFFECTS_FADE = 0.25;
constexpr Point SCREEN_CENTRE{512, 384}, BESIDE_THE_TEXT{-110, 220};
constexpr double LIPS_LAYER = 33;
constexpr const char* CONTINUE = "obj_int_dialog_story_continue";

// The last picture of a film moves a little.
constexpr double FILM_SCALE = 2, FIRST_GROWTH = 0.05;
constexpr double DRIFT_MIN = 4, DRIFT_MAX = 5, DRIFT_FAR = 25;
constexpr Flashbacks::Scales IN_A_MEMORY{2050 / 1050.0, 2150 / 1050.0}, OVER_A_ROOM{2.05, 2.15};

constexpr const char *LOCK = "flashback", *MUSIC = "aud_flashback_mus";

}  // namespace

// Memories

Script Flashbacks::Tell(Memory memory) {
  {
    Locked lock(ld);
    ld.SoundEnvHide(true);
    ld.SoundTheme(MUSIC, true);
    co_await Wait(MUSIC_ALONE);
  }
  interface.BBTHide();

  skipped_ = false;
  Set(memory.root, {.alpha = 1});
  string before;
  for (const Memory::Page& page : memory.pages) {
    ld.SoundSfxStopAll(EFFECTS_FADE);
    if (!page.sound.empty()) ld.SoundSfx(page.sound, EFFECTS_FADE);
    Speak(page.voice);
    ShowFilm(page.film, memory.root, std::exchange(before, page.film), FADE, IN_A_MEMORY);
    co_await Until([this, memory, page](Callback go_on) {
      const Callback skip = [this, go_on] {
        skipped_ = true;
        go_on();
      };
      interface.DialogStoryShow(memory.root, page.text, go_on, skip, SKIP_AFTER, memory.portrait);
    });
    if (skipped_) break;
  }

  interface.BBTHide();
  ld.SoundEnvHide(false);
  Fade(memory.root, 0, FADE);
  Close();
}

Script Flashbacks::Speak(string voice) {
  Locked lock(ld);
  ld.SoundVoiceStop();
  co_await Wait(VOICE_AFTER);
  ld.SoundVoice(voice);
}

void Flashbacks::Forget(const Memory& memory) const {
  for (const Memory::Page& page : memory.pages) Delete(page.film);
}

// Step by step

void Flashbacks::FlashbackInit(Flashback flashback) {
  now_ = std::move(flashback);
  played_.clear();
  interface.BBTHide();
}

Script Flashbacks::FlashbackShow(int step, Callback next) {
  LockedCustom lock(ld, LOCK);
  ld.SoundTheme(MUSIC, true);
  interface.DialogStoryShow(now_.obj_root, now_.str_prefix + std::to_string(step), std::move(next), now_.func_end,
                            SKIP_AFTER);

  const string before = played_.empty() ? "" : now_.vid_prefix + std::to_string(played_.back());
  const double fade = before.empty() || scene.IsPlaying(before) ? 0 : FADE;
  played_.push_back(step);
  ShowFilm(now_.vid_prefix + std::to_string(step), now_.obj_root, before, fade, OVER_A_ROOM);
  if (!now_.lip_prefix.empty()) ShowLips(step, fade);

  co_await Wait(ROOM_HIDDEN_AFTER);
  Set(cmn.GetShownRoom(), {.visible = false, .input = false, .active = false});
}

string Flashbacks::Lips(int step) const { return now_.lip_prefix + std::to_string(step + now_.aud_count_dif) + "_voc"; }

void Flashbacks::ShowLips(int step, double fade) {
  const string lips = Lips(step), before = Lips(step - 1);
  const double continue_x = Get(CONTINUE).x;
  Set(lips, {.x = continue_x + BESIDE_THE_TEXT.x, .y = BESIDE_THE_TEXT.y, .z = LIPS_LAYER, .alpha = 0});
  Attach(lips, scene.ParentOf(CONTINUE));
  Play(lips);
  Fade(lips, 1, fade, SLOWING_DOWN);
  if (Exists(before)) Fade(before, 0, fade, SPEEDING_UP).Then([this, before] { Detach(before); });
  // "vid_<place>_vid_<clip>" speaks "aud_<clip>".
  if (const auto clip = lips.find("_vid_"); clip != string::npos) ld.SoundVoice("aud" + lips.substr(clip + 4));
}

Script Flashbacks::FlashbackHide() {
  LockedCustom lock(ld, LOCK);
  Set(cmn.GetShownRoom(), {.visible = true, .input = true, .active = true});
  Close();
  ld.SoundBackTheme();

  co_await Wait(ROOM_HIDDEN_AFTER);
  for (const int step : std::exchange(played_, {})) {
    Delete(now_.vid_prefix + std::to_string(step));
    if (!now_.lip_prefix.empty()) Delete(Lips(step));
  }
}

// Both ways

Script Flashbacks::ShowFilm(string film, string root, string before, double fade, Scales drift) {
  Attach(film, root);
  Set(film, {.alpha = 0});
  Fade(film, 1, fade).Then([this, before] {
    if (!before.empty()) Detach(before);
  });
  co_await Play(film);
  co_await Grow(film, FILM_SCALE + FIRST_GROWTH, 1);
  Drift(film, drift);
}

Script Flashbacks::Drift(string film, Scales scales) {
  const auto between = [this](double from, double to) { return engine.random.Between(from, to); };
  while (Exists(film)) {
    const double time = between(DRIFT_MIN, DRIFT_MAX);
    const Point aside{between(-DRIFT_FAR, DRIFT_FAR), between(-DRIFT_FAR, DRIFT_FAR)};
    Set(film, {.scale = FILM_SCALE});
    Grow(film, between(scales.least, scales.most), time, SOFT);
    co_await Move(film, SCREEN_CENTRE + aside, time, SOFT);
  }
}

void Flashbacks::Close() const {
  interface.DialogStoryHide();
  ld.SoundVoiceStop();
  ld.SoundSfxStopAll();
  ld.SoundThemeStop();
}

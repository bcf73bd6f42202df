#include "game/levels/common/speech/hud_and_voices.h"

#include <algorithm>

#include "game/levels/common/dormant/companion.h"
#include "game/shared/level.h"

namespace {

constexpr const char* HUD[] = {"int_inventory",    "int_button_hint",  "int_button_map", "int_button_menu",
                               "int_button_guide", "int_button_diary", companion::WIDGET};
constexpr double HUD_FADE = 0.3;  // seconds

// Below this loudness of music or voices there is nothing to tell apart.
constexpr double QUIET = 0.15;
// How far the voices stand above the others already, and what is then done.
constexpr double CLOSE = 0.3, APART = 0.9;
constexpr double VOICE_OVER_CLOSE = 0.7, MUSIC_UNDER_CLOSE = 0.2;
constexpr double VOICE_OVER_FAR = 0.8, MUSIC_UNDER_FAR = 0.3;
constexpr double AMBIENCE_UNDER = 0.6;

}  // namespace

HudAndVoices::~HudAndVoices() { VolumeFadingOff(); }

void HudAndVoices::InterfaceSetVisible(bool visible) {
  for (const char* widget : HUD) {
    if (!interface.AddedWidget(widget)) continue;
    interface.WidgetSetVisible(widget, visible, true);
    Fade(widget, visible ? 1 : 0, HUD_FADE);  // quicker than for a film
  }
}

void HudAndVoices::VolumeFadingOn() {
  const auto& player = engine.settings.volume;
  const double voice = player.at(engine::VOICE), music = player.at(engine::SOUNDTRACK),
               ambience = player.at(engine::ENV);
  const double above = voice - music;
  if (music <= QUIET || voice <= QUIET || above >= APART) return;

  engine.sounds.SetVolume(engine::VOICE, above < CLOSE ? VOICE_OVER_CLOSE : VOICE_OVER_FAR);
  engine.sounds.SetVolume(engine::SOUNDTRACK, std::min(music, above < CLOSE ? MUSIC_UNDER_CLOSE : MUSIC_UNDER_FAR));
  if (voice - ambience < (above < CLOSE ? CLOSE : APART))
    engine.sounds.SetVolume(engine::ENV, std::min(ambience, AMBIENCE_UNDER));
}

void HudAndVoices::VolumeFadingOff() {
  for (const char* channel : {engine::VOICE, engine::SOUNDTRACK, engine::ENV})
    engine.sounds.SetVolume(channel, engine.settings.volume.at(channel));
}

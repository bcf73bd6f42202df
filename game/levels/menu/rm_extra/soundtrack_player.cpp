#include "game/levels/menu/rm_extra/soundtrack_player.h"

#include "engine/documents.h"
#include "game/shared/level.h"

namespace extra {

namespace {
constexpr Colour PLAYS{1, 0.7137, 0.2118}, PAUSED{1, 1, 0.5215}, WAITS{0.937255, 0.788235, 1};
}

bool SoundtrackPlayer::PlayPiece(int piece) {
  const string file = "menu/rm_extra/aud_soundtrack_" + std::to_string(piece) + "_mus";
  Set("txt_extra_music_missing", {.visible = engine::FindSound(engine.root, "assets/levels/" + file).empty()});
  if (!engine.sounds.HasDevice()) return false;
  Stop();
  ColourTitle(WAITS);
  chosen = piece;
  ld.PlayAudio(AudioType::Mus, file, true);
  ShowPlaying(true);
  ColourTitle(PLAYS);
  return true;
}

void SoundtrackPlayer::Pause() {
  Stop();
  ColourTitle(PAUSED);
}

void SoundtrackPlayer::Stop() {
  if (!plays_) return;
  ld.StopAllMus();
  ShowPlaying(false);
}

void SoundtrackPlayer::ShowPlaying(bool playing) {
  const string track = "music_track" + std::to_string(chosen);
  plays_ = playing;
  Set("spr_extra_button_" + track + "_play", {.alpha = playing ? 0 : 1, .input = !playing});
  Set("spr_extra_button_" + track + "_pause", {.alpha = playing ? 1 : 0, .input = playing});
  Set("spr_extra_" + track + "_light", {.visible = playing, .active = playing});
}

void SoundtrackPlayer::ColourTitle(Colour colour) const {
  Set("txt_extra_music_track" + std::to_string(chosen), {.colour = colour});
}

}  // namespace extra

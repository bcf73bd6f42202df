#include "game/levels/menu/rm_extra/soundtrack_player.h"

#include "engine/documents.h"
#include "game/shared/level.h"

namespace extra {

namespace {
constexpr Colour PLAYS{1, 0.7137, 0.2118}, PAUSED{1, 1, 0.5215}, WAITS{0.937255, 0.788235, 1};
const string FOLDER = "assets/levels/";

string FileOf(int piece) { return "menu/rm_extra/aud_soundtrack_" + std::to_string(piece) + "_mus"; }
}  // namespace

bool SoundtrackPlayer::PlayPiece(int piece) {
  const string file = FileOf(piece);
  Set("txt_extra_music_missing", {.visible = engine::FindSound(engine.root, FOLDER + file).empty()});
  if (!engine.sounds.HasDevice()) return false;
  if (engine.sounds.IsPlaying(FOLDER + file)) {
    engine.sounds.Resume(FOLDER + file);
  } else {
    Stop();
    ColourTitle(WAITS);
    chosen = piece;
    ld.PlayAudio(AudioType::Mus, file, true);
  }
  ShowPlaying(true);
  ColourTitle(PLAYS);
  return true;
}

void SoundtrackPlayer::Pause() {
  engine.sounds.Pause(FOLDER + FileOf(chosen));
  ShowPlaying(false);
  ColourTitle(PAUSED);
}

void SoundtrackPlayer::Stop() {
  ld.StopAllMus();
  ShowPlaying(false);
}

void SoundtrackPlayer::ShowPlaying(bool playing) {
  const string track = "music_track" + std::to_string(chosen);
  Set("spr_extra_button_" + track + "_play", {.alpha = playing ? 0 : 1, .input = !playing});
  Set("spr_extra_button_" + track + "_pause", {.alpha = playing ? 1 : 0, .input = playing});
  Set("spr_extra_" + track + "_light", {.visible = playing, .active = playing});
}

void SoundtrackPlayer::ColourTitle(Colour colour) const {
  Set("txt_extra_music_track" + std::to_string(chosen), {.colour = colour});
}

}  // namespace extra

// The bonus chapter's first film and its last two.
#include "game/interface/presenter_look.h"
#include "game/levels/levelext/rm_entrypointext/rm_entrypointext.h"
#include "game/shared/level.h"
#include "game/shared/player_name.h"

namespace {

constexpr double SKIP_INTRO_AFTER = 1;  // seconds
constexpr double SKIP_OUTRO_AFTER = 3, OUTRO_FADE = 0.6, GROUND_FADE = 0.3, WORDS_FADE = 0.3;
constexpr double LOGO_COMES = 9.2, LOGO_STANDS = 9.6;  // seconds into the sequel
constexpr double LOGO_SMALL = 0.5, LOGO_LARGE = 1.6;

constexpr const char* INTRO = "vid_entrypointext_vid_intro";
constexpr const char* OUTRO_ROOT = "obj_entrypointext_outro";
constexpr const char *OUTRO = "vid_entrypointext_vid_outro", *SEQUEL = "vid_entrypointext_vid_outro_2";
constexpr const char *CARD = "anm_entrypointext_outro", *CARD_WORDS = "txt_entrypointext_outro_text";
constexpr const char *CARD_GROUND = "spr_entrypointext_outro_ground", *TAKE_IT = "txt_entrypointext_outro_take";
constexpr const char* LOGO = "spr_entrypointext_vid_outro_2_logo_ce";

}  // namespace

vector<string> rm_entrypointext::ComesNext() const {
  if (!cmn.IsEventDone("opn_entrypointext")) return {INTRO};
  if (IsNearlyOver(OUTRO)) return {SEQUEL};
  vector<string> next = RoomModule::ComesNext();
  if (cmn.IsEventDone("clk_viddarkkeeperext") && cmn.IsEventAhead("clk_outroext")) next.push_back(OUTRO);
  return next;
}

Script rm_entrypointext::SeeIntro() {
  HideHud(false);
  SetLight(false);  // the room is not seen before the film that tells how it came to look so
  co_await PlayFilm(
      {.video = INTRO, .sound = "aud_introext", .voice = "aud_introext_voc", .skip_after = SKIP_INTRO_AFTER});

  Do("opn_entrypointext");
  ld.ShowBbtOpn(name);
  ld.SoundTheme("aud_danger_moment1_mus");
  Ambience();
}

// The use is done only with the outro: a game that is left before its end still has the sword.
Script rm_entrypointext::use_magicswordext(string dragged) {
  {
    Locked lock(ld);
    Set(dragged, {.visible = false});
    Begin("use_magicswordext");
    co_await Wait(0);
    Set(dragged, {.visible = true});
  }
  Do("clk_outroext");
}

Script rm_entrypointext::clk_outroext() {
  HideHud();
  Set(CARD_WORDS, {.param0 = SpokenName(engine, "str_entrypointext_outro_nobody")});
  Begin("clk_outroext");
  ld.SoundEnvStop();
  Set(name, {.active = false});
  Set(OUTRO, {.alpha = PresenterLook::FAINT});
  Fade(OUTRO, 1, OUTRO_FADE).Then([this] { SetLight(false); });  // for the end, when the films fade
  co_await Until([this](Callback end) {
    interface.DialogVideoShow(OUTRO_ROOT, false, end, SKIP_OUTRO_AFTER);
    RollOutro().Then(end);
  });

  interface.DialogVideoHide();
  co_await Wait(OUTRO_FADE);
  for (const char* part : {OUTRO, CARD, SEQUEL})  // a skip skips all; a film that has ended keeps its last picture
    if (scene.IsPlaying(part)) scene.Stop(part);
  ld.SoundVidStop();  // after a skip the next film may have begun while this one faded
  ld.SoundVoiceStop();
  ld.SoundTheme("aud_maintheme_mus", true);  // the credits' own, before the story's next step wakes another
  Set(name, {.active = true});
  Finish("use_magicswordext");
  Finish("clk_outroext");
  cmn.MenuCredits(true);
}

Script rm_entrypointext::RollOutro() {
  ld.SoundVid("aud_outro_4lvl");
  ld.SoundVoice("aud_outroext_voc");
  co_await Play(OUTRO);

  co_await ShowOutroCard();
  for (const char* over : {CARD, OUTRO}) Set(over, {.alpha = 0, .visible = false, .active = false});

  Set(SEQUEL, {.active = true});
  ld.SoundVid("aud_outro_2_4lvl");
  ld.SoundVoice("aud_outroext_2_voc");
  Animate(LOGO, Track::Alpha, {{0, STRAIGHT, 0}, {LOGO_COMES, STRAIGHT, 0}, {LOGO_STANDS, SOFT, 1}});
  Animate(LOGO, Track::Scale,
          {{0, STRAIGHT, LOGO_SMALL}, {LOGO_COMES, STRAIGHT, LOGO_SMALL}, {LOGO_STANDS, SOFT, LOGO_LARGE}});
  co_await Play(SEQUEL);
}

// The Order thanks the player by name, and waits for a click. The next film is not seen before that.
Script rm_entrypointext::ShowOutroCard() {
  Set(CARD, {.visible = true, .active = true});
  Fade(CARD_GROUND, 1, GROUND_FADE);
  ld.SoundSfx("aud_outro_anim_show");
  co_await Play(CARD, "card");
  Set(SEQUEL, {.visible = true});  // behind the ground; it stands still until it plays
  for (const char* words : {CARD_WORDS, TAKE_IT}) Fade(words, 1, WORDS_FADE);
  co_await Until([this](Callback clicked) { Set(CARD, {.input = true, .press = std::move(clicked)}); });

  Set(CARD, {.input = false});
  for (const char* words : {CARD_WORDS, TAKE_IT}) Fade(words, 0, WORDS_FADE);
  ld.SoundSfx("aud_outro_anim_hide");
  co_await Play(CARD, "card_end");
  Fade(CARD_GROUND, 0, GROUND_FADE);
}

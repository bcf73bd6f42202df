#include "game/levels/menu/rm_intro/rm_intro.h"

#include "game/shared/level.h"

namespace {

// Each is a picture "logo_<card>" before a back "back_<card>".
const vector<string> CARDS{"maker", "music"};
constexpr double CARD_FADE = 0.8, CARD_TIME = 1.5;  // seconds
constexpr double FILM_FADES_OUT = 0.6;
constexpr double ASK_PHONE_AGAIN = 1;

constexpr const char* CARD = "obj_intro_logo";
constexpr const char* FILM = "vid_intro_video";
constexpr const char* TITLE = "anm_intro_title";
constexpr double TITLE_COMES = 29.375;  // into the film

constexpr int REPORT_INTRO = 2, REPORT_FILM = 3;

}  // namespace

rm_intro::rm_intro(Level& for_level) : SceneModule(for_level, "rm_intro") {
  Set(CARD, {.press = [this] { HideCard(); }});
}

// Phones first wait for their native side, and for the player's consent.
Script rm_intro::Begin() {
  if (port.inDevices()) {
    engine.phone.Report(REPORT_INTRO);
    while (!engine.phone.may_start) co_await scene.Wait(name, ASK_PHONE_AGAIN);
    if (engine.phone.consent != 1) cmn.DialogWindowShow("gdpr");
    while (engine.phone.consent != 1) co_await scene.Wait(name, 0);
  }
  ShowCard(0);
}

Script rm_intro::ShowCard(std::size_t number) {
  shown_ = number;
  const string card = CARDS[number];
  Set("spr_intro_logo_back", {.picture = "assets/levels/menu/rm_intro/back_" + card});
  Set("spr_intro_logo", {.picture = "assets/levels/menu/rm_intro/logo_" + card});
  Set("txt_intro_logo", {.text = "str_intro_" + card});
  Set(CARD, {.input = false});
  if (card == "music") ld.SoundSfx("aud_play_with_sound");
  co_await Fade(CARD, 1, CARD_FADE);

  Set(CARD, {.input = true});
  co_await Fade(CARD, 1, CARD_TIME);  // a click fades it out instead
  HideCard();
}

Script rm_intro::HideCard() {
  Set(CARD, {.input = false});
  co_await Fade(CARD, 0, CARD_FADE);
  if (shown_ + 1 < CARDS.size())
    ShowCard(shown_ + 1);
  else
    PlayFilm();
}

Script rm_intro::PlayFilm() {
  ld.SoundVid("aud_preintro");
  ld.SoundVoice("aud_preintro_voc");
  co_await Until([this](Callback end) {
    interface.DialogVideoShow("obj_intro_video", true, end);
    Play(FILM).Then(end);
    TitleAppears();
  });
  if (port.inDevices()) engine.phone.Report(REPORT_FILM, port.skip_click ? "yes" : "no");
  ld.SoundVidStop();
  ld.SoundVoiceStop();
  interface.DialogVideoHide();
  co_await scene.Wait(name, FILM_FADES_OUT);
  cmn.GotoRoom("rm_menu");
}

Script rm_intro::TitleAppears() {
  Set(TITLE, {.alpha = 0});
  co_await scene.Wait(FILM, TITLE_COMES);
  Play(TITLE, "logo");
  Animate(TITLE, Track::Alpha, {{0, STRAIGHT, 0}, {0.2, STRAIGHT, 0}, {0.6, SOFT, 1}});
  Animate(TITLE, Track::Scale, {{0, STRAIGHT, 0.5}, {0.2, STRAIGHT, 0.5}, {0.6, SOFT, 1.25}, {0.85, SOFT, 1}});
}

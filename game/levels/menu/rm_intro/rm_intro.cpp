#include "game/levels/menu/rm_intro/rm_intro.h"

#include "game/interface/presenter_look.h"
#include "game/shared/interface/int_pause.h"
#include "game/shared/level.h"

namespace {

// Each is a picture "logo_<card>" before a back "back_<card>".
struct Card {
  string name;
  double width, height;  // of the logo
};
const vector<Card> CARDS{{"maker", 624, 241}, {"music", 1024, 768}};
constexpr double CARD_FADE = 0.8, CARD_TIME = 1.5;  // seconds
constexpr double FILM_FADE = 0.6, TITLE_FADE = 0.4;
constexpr double ASK_PHONE_AGAIN = 1;
constexpr Point CONSENT_AT{512, 334};
constexpr double CONSENT_BACK_Y = 50;  // the back stays in the middle of the screen

constexpr const char* CARD = "obj_intro_logo";
constexpr const char* FILM = "vid_intro_video";
constexpr const char* TITLE = "anm_intro_logo_anm";
constexpr const char* BADGE = "spr_intro_logo_ce";
constexpr const char* SOUND_CARD_EXTRA = "obj_intro_logo_music";
constexpr double TITLE_COMES = 29.375;  // into the film

}  // namespace

rm_intro::rm_intro(Level& for_level) : SceneModule(for_level, "rm_intro") {
  Set(CARD, {.press = [this] { HideCard(); }});
  Offer("gdprAcceptNextStep", &rm_intro::gdprAcceptNextStep);
  if (engine.device.platform == "android") engine.settings.performance_mode = true;
}

vector<string> rm_intro::ComesNext() const { return {FILM}; }

// Phones first wait for their native side, and for the player's consent.
Script rm_intro::Begin() {
  if (port.inDevices()) {
    engine.phone.Report(REPORT_INTRO_OPENED);
    while (!engine.phone.may_start) co_await scene.Wait(name, ASK_PHONE_AGAIN);
    if (engine.phone.consent != 1) co_return AskForConsent();
  }
  ShowCard(0);
}

void rm_intro::AskForConsent() {
  Set("spr_dialog_gdpr_back", {.y = CONSENT_BACK_Y});
  const auto open = [this] { cmn.dialog.at("gdpr")->Open(""); };
  interface.WindowShow("wnd_dialog_gdpr", open, CONSENT_AT, CONSENT_AT);
}

void rm_intro::gdprAcceptNextStep() {
  if (cmn.GetShownRoom() != name) return;
  if (auto* pause = interface.Added<int_pause>(); pause && engine.device.platform == "android") pause->Hide();
  ShowCard(0);
}

Script rm_intro::ShowCard(std::size_t number) {
  shown_ = number;
  const string card = CARDS[number].name;
  Set("spr_intro_logo_back", {.picture = "assets/levels/menu/rm_intro/back_" + card});
  Set("spr_intro_logo", {.picture = "assets/levels/menu/rm_intro/logo_" + card});
  Set("spr_intro_logo", {.width = CARDS[number].width, .height = CARDS[number].height});
  card == "music" ? Attach(SOUND_CARD_EXTRA, "spr_intro_logo") : Detach(SOUND_CARD_EXTRA);
  Set("txt_intro_logo", {.text = "str_intro_" + card});
  Set(CARD, {.input = false});
  if (card == "music") ld.SoundSfx("aud_play_with_sound");
  co_await Fade(CARD, 1, CARD_FADE);

  Set(CARD, {.input = true});
  if (card == "music") ld.SoundSfx("aud_play_with_sound");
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
    Set(FILM, {.alpha = PresenterLook::FAINT});
    Fade(FILM, 1, FILM_FADE, SOFT);
    Play(FILM).Then(end);
    TitleAppears();
  });
  if (port.inDevices()) engine.phone.Report(REPORT_INTRO_FILM, port.skip_click ? "yes" : "no");
  ld.SoundVidStop();
  ld.SoundVoiceStop();
  ld.SoundTheme("aud_maintheme_mus", true);  // the menu goes on with it
  interface.DialogVideoHide();
  if (port.inDevices()) engine.messages.Send(engine::message::LOADING_SCREEN_ALLOWED);
  co_await scene.Wait(name, FILM_FADE);
  cmn.GotoRoom("rm_menu");
}

Script rm_intro::TitleAppears() {
  Set(TITLE, {.alpha = 0});
  Set(BADGE, {.alpha = 0});
  co_await scene.Wait(FILM, TITLE_COMES);
  Play(TITLE, "logo");
  Fade(TITLE, 1, TITLE_FADE);
  Animate(BADGE, Track::Alpha, {{0, STRAIGHT, 0}, {0.2, STRAIGHT, 0}, {0.6, SOFT, 1}});
  Animate(BADGE, Track::Scale, {{0, STRAIGHT, 0.5}, {0.2, STRAIGHT, 0.5}, {0.6, SOFT, 1.25}, {0.85, SOFT, 1}});
}

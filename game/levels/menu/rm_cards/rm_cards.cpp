#include "game/levels/menu/rm_cards/rm_cards.h"

#include "game/shared/level.h"

namespace {

constexpr double ZOOM_TIME = 0.5, SMALL = 0.2, SHADE_ALPHA = 0.6;
constexpr const char* SHADE = "spr_cards_shade";  // behind an enlarged card
constexpr Point MIDDLE{512, 384};
constexpr int PAGE_SOUNDS = 3;

string Card(std::size_t index) { return "spr_cards_card" + std::to_string(index + 1); }

}  // namespace

rm_cards::rm_cards(Level& l) : MenuScreen(l, "rm_cards", "rm_extra") {
  BindButton("button_main_menu", [this] { Exit(); });
  BindButton("arrow_left", [this] { Leaf(-1); });
  BindButton("arrow_right", [this] { Leaf(1); });
  Offer("StepBack", &rm_cards::StepBack);
  for (std::size_t index = 0; index < profile.achievements.card.size(); ++index) {
    const string card = Card(index);
    Set(card, {.press = [this, card] { BringNear(card); }});
    Set(card + "_big", {.press = [this, card] { PutBack(card); }});
  }
}

void rm_cards::PreOpen() {
  MenuScreen::PreOpen();
  const vector<bool>& found = profile.achievements.card;
  for (std::size_t index = 0; index < found.size(); ++index)
    Set(Card(index), {.visible = bool{found[index]}, .input = bool{found[index]}});
}

void rm_cards::Open() {
  ld.SoundEnv("aud_cards_env");
  ld.SoundTheme("aud_ho_mus", true);
}

Script rm_cards::BringNear(string card) {
  const string big = card + "_big";
  ld.SoundSfx("aud_paper_open");
  Locked lock(ld);
  enlarged_ = card;
  Attach(big, name);
  Set(big, {.x = Get(card).x, .y = Get(card).y, .scale = SMALL, .alpha = 0, .input = true});
  Fade(card, 0, ZOOM_TIME);
  Fade(SHADE, SHADE_ALPHA, ZOOM_TIME);
  Fade(big, 1, ZOOM_TIME);
  Grow(big, 1, ZOOM_TIME);
  co_await Move(big, MIDDLE, ZOOM_TIME);
}

Script rm_cards::PutBack(string card) {
  const string big = card + "_big";
  ld.SoundSfx("aud_paper_close");
  Locked lock(ld);
  enlarged_.clear();
  Set(big, {.input = false});
  Fade(card, 1, ZOOM_TIME);
  Fade(SHADE, 0, ZOOM_TIME);
  Fade(big, 0, ZOOM_TIME);
  Grow(big, SMALL, ZOOM_TIME);
  co_await Move(big, {Get(card).x, Get(card).y}, ZOOM_TIME);
  Attach(big, "obj_cards_card_big_root");
}

void rm_cards::StepBack() {
  if (enlarged_.empty()) return Exit();
  PutBack(enlarged_);
}

void rm_cards::Leaf(int step) {
  TurnPage(pages_, step);
  ld.SoundSfx("aud_turn_page_" + std::to_string(engine.random.Whole(1, PAGE_SOUNDS)));
}

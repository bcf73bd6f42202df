#include "game/interface/int_dialog_story_impl.h"

#include <map>

#include "game/shared/interface/int_dialog_story.h"

namespace {

constexpr double TEXT_FADE = 0.15;  // seconds, out and in again
constexpr double PORTRAIT_SIZE = 180;

constexpr const char* TEXT = "txt_int_dialog_story";
constexpr const char* CHARACTER = "spr_int_dialog_story_character_";  // and who tells it

// Some memories call their narrator by another name.
const std::map<string, string> PEOPLE{{"cloude", "reze"}, {"claude", "reze"}, {"storyman", "book_keeper"}};

string PortraitOf(const string& narrator) {
  const auto person = PEOPLE.find(narrator);
  return "assets/people/" + (person == PEOPLE.end() ? narrator : person->second) + "_face";
}

}  // namespace

int_dialog_story_impl::int_dialog_story_impl(int_dialog_story& dialog) : PresenterLook(dialog) {
  const Handler go_on = [&dialog] { dialog.ContinueClick(); };
  Set("obj_int_dialog_story_input", {.press = go_on});
  Set("obj_int_dialog_story_continue", {.press = go_on});
  FitZone("txt_int_dialog_story_continue");
  KeepToEdge("obj_int_dialog_story_continue", RIGHT);
}

Script int_dialog_story_impl::Say(string text_id) {
  co_await Glow(TEXT, false, TEXT_FADE);
  Set(TEXT, {.text = text_id});
  ld.MoveMouth(CHARACTER + portrait_);
  co_await Glow(TEXT, true, TEXT_FADE);
}

void int_dialog_story_impl::LoadCharacter(const string& narrator) {
  if (narrator.empty() || narrator == portrait_) return;
  Delete(CHARACTER + portrait_);
  portrait_ = narrator;
  Create(CHARACTER + narrator, Kind::Picture,
         {.width = PORTRAIT_SIZE, .height = PORTRAIT_SIZE, .picture = PortraitOf(narrator)});
  Attach(CHARACTER + narrator, "obj_int_dialog_story_character");
}

#include "game/interface/int_strategy_guide_impl.h"

#include "game/levels/common/common_impl.h"
#include "game/shared/interface/int_strategy_guide.h"
#include "game/shared/interface/interface.h"

namespace {

constexpr double GUIDE_FADE = 0.6, PAGE_CHANGE_ANIM_TIME = 0.2;  // seconds

const string SCREENS = "assets/guide/screens/";
const string ABOUT_COLOUR = "<color r='0.5' g='0.16' b='0.2'>";

// The more screenshots there are, the narrower the text beside them, and the more columns they need.
constexpr double TEXT_WIDTHS[] = {650, 500, 500, 500, 380, 380, 380};
constexpr double TEXT_LEFT = -652;
constexpr std::size_t ONE_COLUMN = 3;
constexpr double LEFT_COLUMN = -100, RIGHT_COLUMN = 80, FIRST_ROW = -200, ROW_STEP = 140;

constexpr std::size_t CONTENTS_LINES = 8;

constexpr const char* CONTENTS = "obj_int_strategy_guide_toc";
constexpr const char* PAGE = "obj_int_strategy_guide_page";
constexpr const char* BLANK = "obj_int_strategy_guide_empty";
constexpr const char* PAGE_TEXT = "txt_int_strategy_guide_page";
constexpr const char* ENLARGED = "wnd_int_strategy_guide_image";
constexpr const char* ENLARGED_PICTURE = "spr_int_strategy_guide_image";

string Line(std::size_t number) { return "int_strategy_guide_toc_chapter_" + std::to_string(number); }
string Slot(std::size_t number) { return "int_strategy_guide_page_image_" + std::to_string(number); }

Point PlaceOf(std::size_t slot, std::size_t screens) {
  if (screens <= ONE_COLUMN) return {RIGHT_COLUMN, FIRST_ROW + slot * ROW_STEP};
  const bool last_alone = screens % 2 == 1 && slot == screens - 1;
  return {slot % 2 == 1 || last_alone ? RIGHT_COLUMN : LEFT_COLUMN, FIRST_ROW + slot / 2 * ROW_STEP};
}

}  // namespace

int_strategy_guide_impl::int_strategy_guide_impl(int_strategy_guide& guide) : WidgetLook(guide, NONE, GUIDE_FADE) {
  const auto bind = [this](const string& zone, const HoverLook& hover, std::function<void()> press) {
    interface.LightOnHover(zone, hover);
    Set(zone, {.press = [this, press] {
          ld.SoundSfx("aud_click_menu");
          press();
        }});
  };
  const auto button = [&](const string& which, std::function<void()> press) {
    bind("btn_int_strategy_guide_button_" + which, {.sound = "aud_guidance"}, std::move(press));
  };
  button("close", [&guide] { guide.ButtonCloseMouseDown(); });
  button("toc", [&guide] { guide.ButtonTOCMouseDown(); });
  button("next", [&guide] { guide.ButtonNextMouseDown(); });
  button("prev", [&guide] { guide.ButtonPrevMouseDown(); });
  ld.SetButtonTextColor({"txt_int_strategy_guide_button_close"}, {.size = std::nullopt});
  for (const char* which : {"close", "toc"}) WhitenOnHover(string("int_strategy_guide_button_") + which);
  for (std::size_t i = 1; i <= CONTENTS_LINES; ++i)
    bind("obj_" + Line(i), {.sound = "aud_guidance"}, [&guide, i] { guide.ButtonChapterMouseDown(i - 1); });
  for (std::size_t i = 1; i <= GuideBook::SCREENS; ++i)
    bind("obj_" + Slot(i), {.glows = {"grd_" + Slot(i) + "_focus"}, .sound = "aud_guidance"},
         [this, i] { ImageShow(Slot(i)); });

  interface.LightOnHover(ENLARGED, {.cursor = CURSOR_DOWN});
  Set(ENLARGED, {.press = [this] { ImageHide(); }});
}

// The caption stays white when the pointer has left.
void int_strategy_guide_impl::WhitenOnHover(const string& button) {
  const auto whiten = [this, button, light = Get("btn_" + button).enter](const string& sender) {
    Set("txt_" + button, {.colour = ld.ButtonTextColorEnter()});
    light(sender);
  };
  Set("btn_" + button, {.enter = whiten});
}

void int_strategy_guide_impl::TOCShow(const GuideBook& book) {
  for (std::size_t i = 1; i <= CONTENTS_LINES; ++i) {
    const bool used = i <= book.contents.size();
    const string text = "txt_" + Line(i);
    Set(text, {.raw_text = used ? book.contents[i - 1].text : ""});
    Set("obj_" + Line(i),
        {.visible = used, .input = used, .input_rect = engine::Centred(Get(text).width, Get(text).height)});
  }
  for (std::size_t i = CONTENTS_LINES + 1; i <= book.contents.size(); ++i)
    Trace("[ interface.ERROR ][ int_strategy_guide ] Object < obj_" + Line(i) + " > missing!");
  OpenLeaf(CONTENTS, book.title, "");
}

void int_strategy_guide_impl::ShowGuidePage(const GuidePage& page, int number) {
  string text = page.about.empty() ? "" : ABOUT_COLOUR + page.about + "</color>";
  for (const string& step : page.steps) text += (text.empty() ? "- " : "\n- ") + step;
  const std::size_t screens = page.screens.size();
  const double width = TEXT_WIDTHS[screens];
  Set(PAGE_TEXT, {.x = TEXT_LEFT + width / 2, .raw_text = text, .max_width = width});
  Set(PAGE_TEXT, {.text_offset_y = Get(PAGE_TEXT).height / 2});  // it begins at its place

  for (std::size_t i = 0; i < GuideBook::SCREENS; ++i) {
    const string slot = Slot(i + 1);
    const bool used = i < screens;
    const Point at = PlaceOf(i, screens);
    Set("obj_" + slot, {.x = at.x, .y = at.y, .visible = used, .input = used, .active = used});
    if (used) Set("spr_" + slot, {.picture = SCREENS + page.screens[i]});
  }
  OpenLeaf(PAGE, page.chapter, std::to_string(number));
}

void int_strategy_guide_impl::EmptyShow(int number) { OpenLeaf(BLANK, "", std::to_string(number)); }

void int_strategy_guide_impl::OpenLeaf(const string& leaf, const string& title, const string& number) {
  CloseLeavesAtOnce();
  SetTitleAndCount(title, number);
  leaf_ = leaf;
  Set(leaf, {.visible = true, .active = true});
  Glow(leaf, true, PAGE_CHANGE_ANIM_TIME).Then([this, leaf] { Set(leaf, {.input = true}); });
}

void int_strategy_guide_impl::SetTitleAndCount(const string& title, const string& number) {
  Set("txt_int_strategy_guide_title", {.raw_text = title});
  Set("txt_int_strategy_guide_count", {.raw_text = number});
}

Script int_strategy_guide_impl::CloseLeaf() {
  Set(leaf_, {.input = false});
  co_await Glow(leaf_, false, PAGE_CHANGE_ANIM_TIME);
}

void int_strategy_guide_impl::CloseLeavesAtOnce() {
  for (const char* leaf : {CONTENTS, PAGE, BLANK})
    Set(leaf, {.alpha = 0, .visible = false, .input = false, .active = false});
}

void int_strategy_guide_impl::ImageShow(const string& slot) {
  const auto fill = [this, slot] { Set(ENLARGED_PICTURE, {.picture = Get("spr_" + slot).picture}); };
  interface.WindowShow(ENLARGED, fill, scene.OnScreen("obj_" + slot), {512, 384});
}

void int_strategy_guide_impl::ImageHide() { interface.WindowHide(ENLARGED); }

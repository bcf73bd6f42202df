/*
 * Draws the score as a rising fill, sways the shape and floats messages over the board. Show eases
 * shown_ towards its target, and Fill both records a share and paints it, so the picture and
 * shown_ stay in step. Announce works apart from them: it builds its own objects, moves them and
 * deletes them at the end.
 */
#include "game/levels/level/mg_curse/life_bar.h"

#include <algorithm>
#include <cmath>

#include "game/levels/level/mg_curse/ring_rules.h"
#include "game/shared/level.h"

namespace curse {
namespace {

constexpr const char* FILL = "spr_curse_silh_fill";
constexpr const char* COVER = "spr_curse_bar_2";
constexpr const char* DAWN = "spr_curse_dawn";
constexpr double LEAST_SHARE = 0.01, EASING = 0.1, LEAST_STEP = 0.0001, SLIVER = 0.00001;

constexpr int SWAYING_PARTS = 3;
constexpr Moves::Sway DRIFT{3, 4.5, 1, 2}, BREATH{3, 4.5, 0.01, 0.02}, TILT{3, 4.5, 5.0 / 180, 10.0 / 180};

constexpr Point MESSAGE_PLACE{512, 384};
constexpr Colour YELLOW{1, 1, 0}, BLACK{0, 0, 0};
constexpr double MESSAGE_LAYER = 66, MESSAGE_SIZE = 100, MESSAGE_OUTLINE = 6, MESSAGE_RISE = 100;
constexpr double SHADOW_OFFSET = 7, SHADOW_ALPHA = 0.25;
constexpr int MESSAGE_DRIFT = 15;

}  // namespace

Script LifeBar::Show(int points) {
  // No points still show as one hundredth; 5 points of 20 give 0.25.
  const double target = std::max(LEAST_SHARE, static_cast<double>(points) / POINTS_TO_WIN);
  if (!shown_) Fill(target);
  // A step with every update. The next Show replaces this animation, and so takes over.
  do {
    co_await Animate(FILL, Track::Angle, {{0, STRAIGHT, 0}}).Idly();
    // An update closes a tenth of the gap: from 0.01 towards 0.05 the first step reaches 0.014.
    // The steps end once the gap is down to about 0.001, as they would get ever smaller.
    Fill(std::lerp(*shown_, target, EASING));
  } while (std::abs(target - *shown_) * EASING > LEAST_STEP);
}

void LifeBar::Fill(double share) {
  shown_ = share;
  const double w = Get(FILL).width, h = Get(FILL).height;
  // Cover and fill meet at one edge: at 0.25 the cover keeps the upper three quarters and the fill
  // the lower quarter. The sliver keeps the cover's crop from having no height at a share of 1.
  Set(COVER, {.crop = Rect{-w / 2, -h / 2, w, h * (1 - share) + SLIVER}});
  Set(FILL, {.crop = Rect{-w / 2, h / 2 - h * share, w, h * share + SLIVER}});
  Set(DAWN, {.alpha = share});
}

void LifeBar::StartSwaying() const {
  for (int part = 0; part < SWAYING_PARTS; ++part)
    ld.ObjLevitationStart(
        "obj_curse_lifebar_" + std::to_string(part),
        {{Track::X, DRIFT}, {Track::Y, DRIFT}, {Track::ScaleX, BREATH}, {Track::ScaleY, BREATH}, {Track::Angle, TILT}});
}

Script LifeBar::Announce(string text_id, double seconds) {
  // The number lets a message start while another still floats. The group has the same name with
  // obj in place of txt.
  const string words = "txt_curse_text_" + std::to_string(messages_++), shadow = words + "_shadow";
  const string message = "obj" + words.substr(3);
  Create(message, Kind::Group, {.z = MESSAGE_LAYER, .input = false});
  Attach(message, "mg_curse");
  for (const string& text : {shadow, words}) {
    Create(text, Kind::Text, {.text = text_id, .font = "assets/fonts/georgiab", .font_size = MESSAGE_SIZE});
    Attach(text, message);
  }
  Set(shadow, {.x = SHADOW_OFFSET, .y = SHADOW_OFFSET, .alpha = SHADOW_ALPHA, .colour = BLACK});
  Set(words, {.colour = YELLOW, .outline = MESSAGE_OUTLINE, .outline_colour = BLACK});
  ld.ShowBbt(text_id);

  // It rises and fades
  auto& random = engine.random;
  // The message stays solid through the first half of the fading: with 0.5 seconds and a fading of
  // 1 it is full until 1.0 and gone at 1.5.
  const double fading = random.Between(0.9, 1.1), end = seconds + fading;
  const auto drift = [&](Track track, double from, double to) {
    Animate(
        message, track,
        {{0, STRAIGHT, from}, {end, random.Whole(STRAIGHT, SOFT), to + random.Whole(-MESSAGE_DRIFT, MESSAGE_DRIFT)}});
  };
  drift(Track::X, MESSAGE_PLACE.x, MESSAGE_PLACE.x);
  drift(Track::Y, MESSAGE_PLACE.y, MESSAGE_PLACE.y - MESSAGE_RISE);
  co_await Animate(message, Track::Alpha, {{0, STRAIGHT, 1}, {end - fading / 2, STRAIGHT, 1}, {end, SPEEDING_UP, 0}});
  interface.BBTHide();
  Delete(message);
}

}  // namespace curse

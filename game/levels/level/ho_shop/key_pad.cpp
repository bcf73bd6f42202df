/*
 * Moves twelve keys from loose pictures to their places on a pad, then takes a code of five
 * presses in fixed order. Progress lives in the scene's state, not in the object: a kept loose-key
 * name means that the key is back, and a number tells how much of the code is entered. Bind must
 * come first, as it hides everything; ShowKey then brings out single keys according to the state.
 * PutBack and Press first write the state and then call GoOn, which reads it to decide what to
 * unlock.
 */
#include "game/levels/level/ho_shop/key_pad.h"

#include <algorithm>

#include "game/shared/level.h"

namespace shop {
namespace {

// In the order of pressing. A key may stand here only once, because a right press switches off its
// input for good.
constexpr std::array CODE{"jjj", "lll", "ddd", "hhh", "aaa"};
// These keys give way downwards when pressed, the others to the right.
constexpr std::array LEFT_COLUMN{"ccc", "fff", "iii", "lll"};

constexpr Colour GREEN{0.7, 1, 0.7}, RED{1, 0.7, 0.7};
constexpr double FLIGHT = 0.375, KEY_IS_IN = 0.5, SHADOW_FADE = 0.2;  // seconds
constexpr double FLYING = 44;                                         // layer
constexpr double PUSH = 2, PUSH_TIME = 0.2;                           // of a pressed key, one way

constexpr const char* CODE_INDEX = "code_index";  // in the state: how many keys of the code are pressed

string Place(const string& key) { return "spr_shop_" + key; }
string Shadow(const string& object) { return object + "_sh"; }

Key Tint(double time, const Colour& colour) { return {time, STRAIGHT, colour.r, colour.g, colour.b}; }

}  // namespace

KeyPad::KeyPad(Level& l, const HoState& state, std::function<void(const string&)> unlock)
    : Stagehand(l), state_(state), unlock_(std::move(unlock)) {}

string KeyPad::LooseKey(const string& key) { return Place(key) + "_c"; }

void KeyPad::Bind() {
  Set("obj_buttons_idle", {.press = [this] { ld.ShowBbt("shop_needcode"); }});
  for (const string key : KEYS) {
    const auto hover = [this](int cursor) {
      return [this, cursor] {
        // Once the whole code is in, the keys no longer change the cursor.
        if (Pressed() < CODE.size()) ld.ShCur(cursor);
      };
    };
    Set(LooseKey(key), {.press = [this, key] { PutBack(key); }});
    Set(Place(key),
        {.press = [this, key] { Press(key); }, .enter = hover(CURSOR_HAND), .leave = hover(CURSOR_DEFAULT)});
    for (const string& object : {LooseKey(key), Place(key)}) {
      Set(object, {.visible = false, .input = false});
      Set(Shadow(object), {.visible = false});
    }
  }
}

void KeyPad::ShowKey(const string& key) {
  // A key counts as pressed if it is among the first Pressed() entries of the code: with two
  // pressed, "jjj" and "lll" are green and take no clicks.
  const bool back = IsBack(key), pressed = std::count(CODE.begin(), CODE.begin() + Pressed(), key) > 0;
  const string object = back ? Place(key) : LooseKey(key);
  Set(object, {.alpha = 1, .visible = true, .input = !pressed});
  Set(Shadow(object), {.alpha = 1, .visible = true});
  if (pressed) Set(object, {.colour = GREEN});
  const bool none_is_back = std::ranges::none_of(KEYS, [this](const char* each) { return IsBack(each); });
  // The remark about loose keys comes for as long as not one key has been put back.
  if (none_is_back) ld.ShowBbt("shop_loosekey");
  if (!back) return;
  Delete(LooseKey(key));
  Delete(Shadow(LooseKey(key)));
}

Script KeyPad::PutBack(string key) {
  const string flying = LooseKey(key), place = Place(key);
  Locked lock(ld);
  ld.SoundSfx("aud_ho_shop_button");
  ld.FxAnmObj(flying, "assets/interface/resources/effects_ho_fly");
  Set(flying, {.z = FLYING});
  Move(flying, scene.InFrameOf(place, InterfaceWidget_Top_Name), FLIGHT, SLOWING_DOWN);
  Fade(Shadow(flying), 0, SHADOW_FADE, SLOWING_DOWN);

  Set(place, {.visible = true});
  Set(Shadow(place), {.visible = true});
  // The key in its place stays unseen during the flight and appears between 0.375 and 0.5 seconds,
  // as the flying one arrives.
  Animate(place, Track::Alpha, {{0}, {FLIGHT}, {KEY_IS_IN, STRAIGHT, 1}});
  Animate(Shadow(place), Track::Alpha, {{0}, {FLIGHT, STRAIGHT, 1}});
  co_await Wait(FLIGHT);  // the next click need not wait for the sparkle
  // Must be kept before GoOn, which would otherwise not count the twelfth key and leave the flap
  // shut.
  state_.Keep(flying);
  Set(place, {.input = true});
  GoOn();
}

bool KeyPad::IsBack(const string& key) const { return state_.Is(LooseKey(key)); }

bool KeyPad::IsComplete() const {
  return std::ranges::all_of(KEYS, [this](const char* key) { return IsBack(key); });
}

// Stays 0 until all twelve keys are back, whatever number is stored.
std::size_t KeyPad::Pressed() const { return IsComplete() ? state_.Number(CODE_INDEX, CODE.size()) : 0; }

// Runs after each key put back, each right press and on opening the scene, so the flap is asked to
// unlock many times over; unlock_ has to allow that.
void KeyPad::GoOn() {
  if (IsComplete()) unlock_(FLAP);
  if (Pressed() == CODE.size()) unlock_(CASH_BOX);
}

Script KeyPad::Press(string key) {
  // Also keeps CODE[Pressed()] below within the array.
  if (Pressed() == CODE.size()) co_return;
  Locked lock(ld);
  const string place = Place(key);
  const bool complete = IsComplete();

  // Gives way
  const double x = Get(place).x, y = Get(place).y;
  const bool goes_down = std::ranges::find(LEFT_COLUMN, key) != LEFT_COLUMN.end();
  Animate(place, Track::Position,
          {{0, STRAIGHT, x, y},
           {PUSH_TIME, STRAIGHT, goes_down ? x : x + PUSH, goes_down ? y + PUSH : y},
           {2 * PUSH_TIME, STRAIGHT, x, y}});

  // With one key pressed, CODE[1] is "lll": that key raises the count to 2. A wrong key leaves the
  // count as it was, so the player does not start over.
  if (complete && key == CODE[Pressed()]) {
    Set(place, {.input = false});
    ld.SoundSfx("aud_ho_shop_true");
    co_await Animate(place, Track::Colour, {Tint(0, {}), Tint(PUSH_TIME, GREEN)});
    state_.Keep(CODE_INDEX, static_cast<int>(Pressed()) + 1);
    GoOn();
  } else {
    ld.SoundSfx("aud_ho_shop_wrong");
    co_await Animate(place, Track::Colour, {Tint(0, {}), Tint(PUSH_TIME, RED), Tint(2 * PUSH_TIME, {})});
    ld.ShowBbt(complete ? "shop_wrongbuttonclick" : "shop_needcode");
  }
}

void KeyPad::Hint() {
  // Before the pad is complete there is no next key to point at, and after the fifth press
  // CODE[Pressed()] would lie past the end.
  if (!IsComplete() || Pressed() == CODE.size()) return;
  const string next = Place(CODE[Pressed()]);
  const Point at = scene.OnScreen(next);
  interface.HoHintShow({{next, at.x, at.y}});
}

}  // namespace shop

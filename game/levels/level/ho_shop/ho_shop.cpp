/*
 * Runs a hidden-object scene in which twelve things each give up one key of a key pad, and the
 * cash box holds the last task. Nine things are clicked and go through Reveal; the other three
 * need a part first and end in Freed. Both paths complete the task before they call ShowKey, which
 * tests whether all twelve are found. The pad reports back through the callback given in the
 * constructor, which unlocks the flap and then the cash box.
 */
#include "game/levels/level/ho_shop/ho_shop.h"

#include <algorithm>

#include "game/shared/level.h"

namespace {

constexpr const char* IN_CASH_BOX = "mmm";

string Thing(const string& key) { return "obj_shop_" + key; }
// The first letter alone picks the clip: "ddd" gives "anm_shop_anm_d_use". Two keys must therefore
// not begin with the same letter.
string Clip(const string& key) { return "anm_shop_anm_" + key.substr(0, 1) + "_use"; }
string Revealing(const string& key) { return key.substr(0, 1) + "_use"; }

vector<HoTask> Tasks() {
  vector<HoTask> tasks;
  HoTask cash{.name = IN_CASH_BOX};
  for (const string key : shop::KEYS) {
    tasks.push_back({.name = key, .things = {Thing(key)}});
    cash.hint.push_back({shop::KeyPad::LooseKey(key)});
  }
  tasks.push_back(cash);
  return tasks;
}

// A broken thing that wants its missing part.
HoLock Broken(const string& key, const string& sound) {
  return {.frees = {key},
          .part = "spr_shop_" + key.substr(0, 1) + "_dragobj",
          .place = Thing(key),
          .clip = Clip(key),
          .opening = Revealing(key),
          .sound = sound};
}

const HoScene SHOP{
    .room = "rm_seafront",
    .reward = "banknote",
    .tasks = Tasks(),
    .locks = {Broken("ddd", "aud_ho_shop_butterfly"),
              Broken("hhh", "aud_ho_shop_violin"),
              Broken("lll", "aud_ho_shop_key"),
              {.name = shop::FLAP,
               .clip = "anm_shop_anm_secret",
               .opening = "secret_open",
               .sound = "aud_ho_shop_open_code",
               .rests = "secret_open_end",
               .removes = {"obj_secret_idle"}},
              {.name = shop::CASH_BOX,
               .frees = {IN_CASH_BOX},
               .clip = "anm_shop_anm_cashbox",
               .opening = "open",
               .sound = "aud_ho_shop_win",
               .removes = {"obj_cashbox_idle"}}},
};

// Only the nine things without a lock are listed. Reveal looks its key up with at(), which throws
// for a key that is absent.
const std::map<string, string> SOUNDS{
    {"aaa", "aud_ho_shop_star"}, {"bbb", "aud_ho_shop_bottle"}, {"ccc", "aud_ho_shop_clock"},
    {"eee", "aud_ho_shop_red"},  {"fff", "aud_ho_shop_turtle"}, {"ggg", "aud_ho_shop_cock"},
    {"iii", "aud_ho_shop_fan"},  {"jjj", "aud_ho_shop_lamp"},   {"kkk", "aud_ho_shop_feather"},
};
const std::map<string, string> TOUCHED_WHILE_BROKEN{
    {"ddd", "aud_ho_shop_touch_butterfly"}, {"hhh", "aud_ho_shop_touch_violin"}, {"lll", "aud_ho_shop_touch_lock"}};

}  // namespace

ho_shop::ho_shop(Level& l)
    : HoModule(l, "ho_shop", SHOP), pad_(l, state, [this](const string& lock) { Unlock(lock); }) {}

void ho_shop::Init() {
  HoModule::Init();
  pad_.Bind();
  // Set after HoModule::Init, so that this is the press handler that stays on the three locked
  // things.
  for (const auto& [key, sound] : TOUCHED_WHILE_BROKEN)
    Set(Thing(key), {.press = [this, sound] { ld.SoundSfx(sound); }});
}

void ho_shop::PreOpen() {
  HoModule::PreOpen();
  for (const string key : shop::KEYS) {
    if (!IsFound(key)) continue;
    // A thing found on an earlier visit goes straight to the last frame of its clip, and its key
    // is laid out without sound or lock.
    Pose(Clip(key), Revealing(key), LAST_FRAME);
    ShowKey(key);
  }
}

// Unlocks what is already due, for instance when a visit ended after the twelfth key was kept but
// before the flap had opened.
void ho_shop::Open() { pad_.GoOn(); }

void ho_shop::CustomHint() { pad_.Hint(); }

void ho_shop::Clicked(const string& task, const string& thing) {
  if (task == IN_CASH_BOX)
    TaskComplete(task, thing);
  else
    Reveal(task);
}

// The key is taken by value: the script goes on after its caller has returned, so a reference
// could dangle past the co_await.
Script ho_shop::Reveal(string key) {
  Locked lock(ld);
  ld.SoundSfx(SOUNDS.at(key));
  Delete(Thing(key));  // its key is the find: nothing flies to the list
  TaskComplete(key, Thing(key));
  co_await Play(Clip(key), Revealing(key));
  ShowKey(key);
}

void ho_shop::Freed(const string& task) {
  // An open cash box only uncovers its task; that one is completed by a click, in Clicked.
  if (task == IN_CASH_BOX) return;
  TaskComplete(task, Thing(task));
  ShowKey(task);
}

// Once all things are found the list names only what lies in the cash box.
void ho_shop::ShowKey(const string& key) {
  pad_.ShowKey(key);
  // When all are found on entering, PreOpen passes this test for each of the twelve keys, so the
  // two calls below must bear repeating.
  if (!std::ranges::all_of(shop::KEYS, [this](const char* each) { return IsFound(each); })) return;
  Delete("obj_buttons_idle");
  ShowTask13();
}

/*
 * Runs a hidden-object scene in which twelve foods are carried to two animals and a thirteenth
 * task, the sign, comes last. HoldOut judges a dropped food: the right animal starts Feed, the
 * other refuses. Feed completes the task after the eating clip, and the last food makes the sheep
 * get up and brings the sign within reach. Progress is read from Finds(), which also decides the
 * panel's text and how PreOpen sets the scene up. Animal clips return to their looping rest after
 * each reaction.
 */
#include "game/levels/level/ho_mail/ho_mail.h"

#include <algorithm>

#include "game/shared/level.h"

namespace {

const string DOG = "dog", SHEEP = "sheep";
// Each animal eats six of the twelve. The size of this map is also the number of finds at which
// both are fed, so the sign must stay out of it.
const std::map<string, string> EATER_OF{{"aaa", DOG},   {"bbb", DOG},   {"ccc", DOG},   {"ddd", DOG},
                                        {"eee", SHEEP}, {"fff", SHEEP}, {"ggg", DOG},   {"hhh", SHEEP},
                                        {"iii", SHEEP}, {"jjj", DOG},   {"kkk", SHEEP}, {"lll", SHEEP}};
constexpr const char* SIGN = "mmm";
constexpr const char* PANEL_TEXT = "txt_mail_taskpanel";

string ZoneOf(const string& animal) { return "gfx_mail_" + animal + "_zone"; }
string ClipOf(const string& animal) { return "anm_mail_use_" + animal; }

// What hides food, and is gone once it is lifted.
HoLock Cover(const string& name, vector<string> frees, const string& opening, const string& sound) {
  const string clip = "anm_mail_open_" + name;
  return {.frees = std::move(frees),
          .place = "gfx_mail_unmark_" + name + "_zone",
          .clip = clip,
          .opening = opening,
          .sound = sound,
          .removes = {clip},
          .in_sight = true};
}

HoScene Yard() {
  // Unlike the other covers, the pumpkin needs a part to open and is not marked as in sight.
  HoLock pumpkin = Cover("iii", {"iii"}, "use_knife", "aud_ho_mail_pumpkin");
  pumpkin.part = "spr_mail_iii_part_1";
  pumpkin.in_sight = false;
  HoLock napkin = Cover("kkk", {"kkk"}, "click_shawl", "aud_ho_mail_napkin");
  // The napkin's clip stays in the scene after it has opened, where the other covers remove
  // theirs.
  napkin.removes.clear();

  HoScene yard{.room = "rm_nearstation",
               .reward = "postalsign",
               .ambience = "aud_ho_mail_env",
               .tasks = TwelveTasks(),
               .locks = {Cover("ddd", {"ddd"}, "click_cup", "aud_ho_mail_potty"),
                         Cover("ggg_hhh", {"ggg", "hhh"}, "click_big_cup", "aud_ho_mail_cover"), pumpkin, napkin}};
  yard.tasks.push_back({SIGN});
  return yard;
}

}  // namespace

ho_mail::ho_mail(Level& l) : HoModule(l, "ho_mail", Yard()) {}

void ho_mail::Init() {
  // Before the frame's own, which takes the input from what is covered
  for (const auto& meal : EATER_OF)
    hand.MayCarry(ThingOf(meal.first),
                  {.dropped = [this, task = meal.first] { return HoldOut(task); }, .sound = "aud_get"});
  HoModule::Init();
  // The sign takes no input at first; SetInReach releases it once the animals are fed.
  Set(ThingOf(SIGN), {.input = false});
  Set("gfx_mail_unmark_iii_zone", {.press = [this] { ld.ShowBbt("need_mail_knife"); }});
  for (const string& animal : {DOG, SHEEP})
    Set(ZoneOf(animal), {.press = [this, animal] { Stroke(animal); },
                         .enter = ld.PointerBecomes(CURSOR_HAND),
                         .leave = ld.PointerBecomes(CURSOR_DEFAULT)});
}

void ho_mail::PreOpen() {
  HoModule::PreOpen();
  ShowWhatIsLeft();
  Rest(DOG);
  // When all food is eaten the sheep is put straight into the last frame of getting up and the
  // sign is released, which is the state SheepGetsUp leaves behind.
  if (!AreFed()) return Rest(SHEEP);
  Pose(ClipOf(SHEEP), "open", LAST_FRAME);
  SetInReach(SIGN, true);
}

// Food counts when it is eaten.
void ho_mail::Clicked(const string& task, const string& thing) {
  if (task == SIGN) TaskComplete(task, thing);
}

HoWays ho_mail::WaysTo(const HoTask& task) const {
  HoWays ways = HoModule::WaysTo(task);
  // Food also needs its eater's zone as a step of the first way. The sign has no eater, and at()
  // would throw for it.
  if (task.name != SIGN) ways.front().push_back(ZoneOf(EATER_OF.at(task.name)));
  return ways;
}

// The right animal is tried first. A food dropped on the wrong one or beside both gives false, but
// the wrong one also answers with a text, a sound and a clip.
bool ho_mail::HoldOut(const string& task) {
  const string eater = EATER_OF.at(task), other = eater == DOG ? SHEEP : DOG;
  if (ld.ApplyCheck(ThingOf(task), ZoneOf(eater))) {
    Feed(task, eater);
    return true;
  }
  if (ld.ApplyCheck(ThingOf(task), ZoneOf(other))) {
    ld.ShowBbt("mail_wrong_bbt");
    ld.SoundSfx("aud_ho_mail_wrong_" + other);
    React(other, "wrong");
  }
  return false;
}

Script ho_mail::Feed(string task, string animal) {
  Locked lock(ld);
  const string food = ThingOf(task);
  // The food moves under its task's own object at zero offset, so that object decides where it
  // lies while it is eaten.
  Attach(food, "obj_mail_" + task + "_use");
  Set(food, {.x = 0, .y = 0, .z = 0});
  ld.SoundSfx("aud_ho_mail_feed_" + animal);
  co_await React(animal, "eat");

  TaskComplete(task, "mail_" + task);  // no object's name: nothing is left to sparkle
  Delete(food);
  // Comes after TaskComplete, because the panel and AreFed go by the number of finds.
  ShowWhatIsLeft();
  if (AreFed()) SheepGetsUp();
}

Script ho_mail::SheepGetsUp() {
  Locked lock(ld);
  ld.SoundSfx("aud_ho_mail_win");
  // React has just put the sheep back into its looping rest, so looping is switched off before the
  // wait for the end of this clip.
  Set(ClipOf(SHEEP), {.loop = false});
  co_await Play(ClipOf(SHEEP), "open");
  SetInReach(SIGN, true);
}

void ho_mail::Stroke(const string& animal) {
  // The sheep's meals pass unchecked, so this is true once the dog's six are found. The sheep has
  // no such answer and asks for food at every stroke before both are fed.
  const bool dog_is_full =
      std::ranges::all_of(EATER_OF, [this](const auto& meal) { return meal.second == SHEEP || IsFound(meal.first); });
  ld.ShowBbt(animal == DOG && dog_is_full ? "mail_dog_full" : "need_mail_" + animal);
  ld.SoundSfx("aud_ho_mail_touch_" + animal);
  React(animal, "click");
}

// Looping is off for the reaction and comes back with Rest. Feed waits for this whole script
// before the food disappears.
Script ho_mail::React(string animal, string how) {
  Set(ClipOf(animal), {.loop = false});
  co_await Play(ClipOf(animal), how + "_" + animal);
  Rest(animal);
}

void ho_mail::Rest(const string& animal) const {
  Set(ClipOf(animal), {.loop = true});
  Play(ClipOf(animal), "statik_" + animal);
}

void ho_mail::ShowWhatIsLeft() const {
  // After 5 finds the panel shows 12 - 5 = 7. Once both are fed it names the sign instead, and the
  // animals no longer take clicks or food.
  if (!AreFed()) return Set(PANEL_TEXT, {.param0 = std::to_string(std::ssize(EATER_OF) - Finds())});
  Set(PANEL_TEXT, {.text = "tsk_mail_mmm"});
  for (const string& animal : {DOG, SHEEP}) Set(ZoneOf(animal), {.visible = false, .input = false});
}

// Not an equality, since the sign is a thirteenth task and both animals must still count as fed
// after it.
bool ho_mail::AreFed() const { return Finds() >= std::ssize(EATER_OF); }

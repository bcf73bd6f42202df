/*
 * Receives developer keys and hands them to the parts of the overlay. Init subscribes to the
 * messages and offers the tools to the console, and from then on each key runs through HotKey:
 * first the keys for everybody, then those for level designers, and last those for review. The
 * toggles keep their state in flags of this class, while the time scale belongs to the engine and
 * outlives a level.
 */
#include "game/shared/cheater/cheater.h"

#include "game/shared/cheater/botcontroller.h"
#include "game/shared/level.h"

namespace {

namespace keys = engine::key;

constexpr double SLOW_MOTION = 0.2;
constexpr double NEXT_SKIP_AFTER = 1.5;  // seconds

}  // namespace

void cheater::Init() {
  ShowRoot();
  toggles_ = engine.messages.Subscribe(engine::message::TOGGLE_OVERLAY, [this](const auto&) { ToggleOverlay(); });
  keys_ = engine.messages.Subscribe(engine::message::DEVELOPER_KEY, [this](const engine::Parameters& pressed) {
    HotKey(static_cast<int>(Read(pressed, "key").Number()));
  });
  engine.time_scale = 1;  // whatever ran in the last level is over

  // For the console
  Offer("Step", &cheater::Step);
  // The closure keeps its own copy of the tool's action and drops the console's argument.
  for (const ToolList::Tool& tool : tools_.Tools()) Offer(tool.name, [run = tool.run](const string&) { run(); });

  if (Module* bot = level.Load("assets/shared/cheater/mod_botcontroller")) bot->Init();
}

void cheater::ToggleOverlay() {
  on_screen_ = !on_screen_;
  // The Alt of Alt+F1 may also have arrived as a key of its own and raised this flag; left
  // standing, it would make the next key choose a tool.
  tool_number_follows_ = false;  // this Alt asked for no tool
  ShowRoot();
}

// One flag drives all three, so a hidden overlay takes no clicks either.
void cheater::ShowRoot() const { Set(NAME, {.visible = on_screen_, .input = on_screen_, .active = on_screen_}); }

// Which key does what

void cheater::HotKey(int key) {
  if (!keys_go_untraced_) Trace("CheaterKeyPress " + std::to_string(key));
  // Both letters are left alone while the console panel is open.
  if ((key == 'B' || key == 'I') && bar_.IsOpen("execute")) return;
  // The order matters: KeyForEverybody acts as it is asked, and its true keeps the same key from
  // reaching the designers' keys as well.
  if (!TakesAllKeys() && !KeyForEverybody(key) && IsLdCheater()) KeyForDesigners(key);
  // Stands outside the condition because review mode itself makes TakesAllKeys true. Inside it,
  // the key that switches review on could not switch it off again.
  KeyForReview(key);
}

bool cheater::KeyForEverybody(int key) {
  switch (key) {
    case 'Q': executor_.ExecuteNext(); return true;
    case keys::BACKQUOTE: SavePictureOfPlace(); return true;
    case 'B': BotTryStartStop(); return true;
    case 'S': SkipVideoOnce(); return true;
    case 'W': SkipIntro(); return true;
    default: return false;
  }
}

void cheater::KeyForDesigners(int key) {
  if (key == keys::ALT)
    tool_number_follows_ = !tool_number_follows_;
  else if (std::exchange(tool_number_follows_, false))
    tools_.Run(key - '0');

  if (key == 'M' && !cmn.is_inmenunow) fast_travel_.Toggle();
  if (key == 'I' && !cmn.is_inmenunow) inventory_.Toggle();
  switch (key) {
    case keys::SPACE: return SkipPuzzle();
    case keys::PAGE_UP: return executor_.UndoLast();
    case keys::PAGE_DOWN: return executor_.ExecuteNext();
    case keys::DELETE: return executor_.GoToCurrentView();
    case keys::INSERT: InsertFastExecuter = !InsertFastExecuter; return;
    case keys::END: return cmn.LevelSwitch("level");
    case keys::HOME: return cmn.LevelSwitch("levelext");
    case keys::NUM_LOCK: return ToggleSlowMotion();
    case keys::SCROLL_LOCK: return ToggleInterface();
    case 'C': return ToggleKeyLogging();
    // Whatever has no meaning above goes on to the nudger, the digit after Alt included.
    default: return nudger_.HotKey(key);
  }
}

void cheater::KeyForReview(int key) {
  if (key == keys::PAUSE || key == keys::F12) review_.Toggle();
  if (key == keys::KEYPAD_PLUS || key == keys::EQUALS) review_.GrowMark();
  if (key == keys::KEYPAD_MINUS || key == keys::MINUS) review_.ShrinkMark();
}

// What the keys do

void cheater::BotTryStartStop() {
  if (auto* bot = level.Find<botcontroller>()) bot->BotTryStartStop();
  if (IsSoundCheater()) executor_.ExecuteNext();
}

void cheater::SkipVideoOnce() {
  // Tests and sets the flag at once. Until the timer clears it after 1.5 seconds, a held or
  // repeated key skips nothing more.
  if (std::exchange(skipped_just_now_, true)) return;
  bar_.SkipVideo();
  ld.StartTimer("tmr_cheater_skip_video", NEXT_SKIP_AFTER, [this] { skipped_just_now_ = false; });
}

void cheater::SkipIntro() {
  if (!engine.device.editor || cmn.GetShownRoom() != "rm_intro") return;
  interface.DialogVideoHide();
  cmn.GotoRoom("rm_menu");
}

void cheater::SkipPuzzle() {
  if (cmn.current_mg.empty()) return;
  // A puzzle inside an opened inventory item belongs to the module "level_inv", not to the room
  // behind it.
  SceneModule* module = level.FindScene(interface.GetCurrentComplexInv().empty() ? cmn.GetShownRoom() : "level_inv");
  if (module) module->Skip();
}

// The place may set itself up for its picture first.
void cheater::SavePictureOfPlace() {
  if (!IsLdCheater()) return;
  if (Module* place = level.Find(ld.GetCurrentPlace()); place && place->Has("SmartScreenShotStep"))
    place->Call("SmartScreenShotStep");
  engine.messages.Send(engine::message::SAVE_SCREENSHOT);
}

void cheater::ToggleSlowMotion() {
  slow_motion_ = !slow_motion_;
  // At 0.2, one second of game time takes five real seconds.
  engine.time_scale = slow_motion_ ? SLOW_MOTION : 1;
  slow_motion_ ? LogTrace("SlowMotion speed >> ", SLOW_MOTION, true) : LogTrace("SlowMotion disabled", false);
}

void cheater::ToggleInterface() {
  interface_hidden_ = !interface_hidden_;
  interface.InterfaceSetVisible(!interface_hidden_, true);
  interface.WidgetSetVisible("int_pause", !interface_hidden_);
}

void cheater::ToggleKeyLogging() {
  // HotKey looks at this flag before the key is handled, so the press that turns logging off is
  // still traced and the one that turns it on is not.
  keys_go_untraced_ = !keys_go_untraced_;
  Trace(keys_go_untraced_ ? "keycodes_logging_off" : "keycodes_logging_on");
}

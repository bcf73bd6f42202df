#include "game/levels/common/port/cheater_ios/cheater_ios.h"

#include "game/levels/common/port/cheater_ios/touch_actions.h"
#include "game/shared/interface/int_complex_inv.h"
#include "game/shared/level.h"

namespace {

const std::map<string, cheater_ios::Variant> VARIANTS{
    {"new",
     {.assets = {"assets/levels/common/port/cheater_ios/", "assets/levels/common/port/keyboard/aud_enter_name"},
      .log = {.marker = " \n", .longest = 5000},
      .has_actions = true}},
    {"old",
     {.assets = {"assets/levels/common/cheater_ios/", "assets/levels/common/keyboard/aud_enter_name"},
      .log = {.marker = " OEFLINE\n", .longest = 3000, .numbered = true},
      .has_actions = false}},
};

const string ROOT = "wnd_dialog_cheater", PAGE = ROOT + "_button";
constexpr const char* TOGGLE_LABEL = "txt_dialog_cheater_fps";
constexpr const char* FPS_TIMER = "tmr_dialog_cheater_fps";
constexpr double FPS_ON_PAGE = 275, FPS_PINNED = 30;                // y
constexpr double FPS_EVERY = 0.1, TAPS_BLOCKED = 0.1, BLINK = 0.4;  // seconds

constexpr const char* JUMPS_AS = "Cheater";  // where there is no profile
const std::map<string, int> F_KEYS{{"level1", 1}, {"level2", 2},   {"level3", 3},
                                   {"level4", 4}, {"levelscr", 5}, {"levelalt", 6}};
const std::set<string> MENU_SCREENS{"rm_menu", "rm_sequel", "rm_extra", "rm_intro"};

string ButtonOf(const string& dir) {
  if (dir == "visible") return "spr_dialog_cheater_visible";
  return ROOT + "_" + (F_KEYS.contains(dir) ? "f" + std::to_string(F_KEYS.at(dir)) : dir);
}

}  // namespace

void cheater_ios::AddIfWanted(Level& level) {
  const auto variant = VARIANTS.find(level.run.engine.config.Get("touchpanel"));
  if (variant == VARIANTS.end()) return;
  level.LoadSceneData("assets/levels/common/port/cheater_ios");
  level.Add(std::make_unique<cheater_ios>(level, variant->second))->Init();
}

cheater_ios::cheater_ios(Level& for_level, const Variant& variant)
    : Module(for_level, NAME),
      has_actions_(variant.has_actions),
      lists_(level, variant.assets),
      log_(level, variant.log) {
  Offer("CheIOS_Cheater", &cheater_ios::CheIOS_Cheater);
  Offer("CheIOS_fpsChange", &cheater_ios::CheIOS_fpsChange);
}

void cheater_ios::Init() {
  Attach(ROOT, engine::INTERFACE_ROOT);
  Set(PAGE + "_example", {.press = [this] { ListTouchActions(); }});
  Set(PAGE + "_highlight", {.press = [this] { ToggleHighlight(); }});
  Set(FPS_TIMER, {.end = [this] { ShowFrameRate(); }});
}

void cheater_ios::CheIOS_Cheater(const string& dir) {
  port.TapDown(TAPS_BLOCKED);
  if (const string button = ButtonOf(dir); Exists(button))
    Animate(button, Track::Alpha, {{0, STRAIGHT, 1}, {BLINK / 2, STRAIGHT, 0.5}, {BLINK, STRAIGHT, 1}});

  if (dir == "visible") TogglePage();
  if (F_KEYS.contains(dir)) Jump(engine::key::F1 + F_KEYS.at(dir) - 1);
  if (dir == "next") lists_.ExecuteNext();
  if (dir == "hint") interface.ButtonHintReload(0);
  if (dir == "rooms" && !cmn.is_inmenunow) lists_.ListRooms();
  if (dir == "progress" && !cmn.is_inmenunow) lists_.ListEvents();
  if (dir == "drag1" || dir == "drag0") engine.phone.SetDrag(dir == "drag1");
  if (dir == "finish")
    for (const char* story : {"std", "ext"}) profile.progress[story].common.gamewin = true;
}

void cheater_ios::Jump(int key) {
  if (engine.profiles.Names().empty() && engine.profiles.Add(JUMPS_AS)) cmn.ProfileSetIos(JUMPS_AS, true);
  engine.messages.Send(engine::message::DEVELOPER_KEY, {{"key", key}});
}

// The page

bool cheater_ios::IsOpen() const { return Get(PAGE).alpha == 1; }

string cheater_ios::RoomNow() const { return cmn.GetCurrentRoom().empty() ? cmn.GetShownRoom() : cmn.GetCurrentRoom(); }

void cheater_ios::TogglePage() {
  ShowReadouts();
  log_.Hide();
  LabelHighlight();
  const bool opens = !IsOpen();
  Set(PAGE, {.alpha = opens ? 1 : 0, .input = opens});
  if (opens) {
    Set(TOGGLE_LABEL, {.raw_text = "Hide"});
    HangFps(PAGE, FPS_ON_PAGE);
    EnableChapterButtons();
  } else {
    frame_rate_pinned_ ? HangFps(ROOT, FPS_PINNED) : StopFps();
    lists_.Close();
  }
}

void cheater_ios::EnableChapterButtons() const {
  const bool enabled = !MENU_SCREENS.contains(RoomNow());
  for (const char* dir : {"hint", "next", "rooms", "progress"})
    Set(ButtonOf(dir), {.colour = enabled ? Colour{1, 1, 1} : Colour{0.5, 0.5, 0.5}, .input = enabled});
}

void cheater_ios::ShowReadouts() {
  const auto* item = interface.Added<int_complex_inv>();
  Set("txt_dialog_cheater_room", {.raw_text = RoomNow()});
  Set("txt_dialog_cheater_sub",
      {.raw_text = cmn.IsInSubRoom() || !item ? cmn.GetCurrentSubRoom() : item->GetCurrentName()});
  if (const Executor story(level); story.Count() > 0) {
    if (const int next = story.ProgressFind(); !story.IsDone(next))
      Set("txt_dialog_cheater_info_prog", {.raw_text = story.Event(next)});
    Set("txt_dialog_cheater_info_level", {.raw_text = profile.Current().common.chapter});
  }
  ShowFrameRate();
}

// The frame rate

void cheater_ios::ShowFrameRate() {
  Set("txt_dialog_cheater_fps_check", {.raw_text = TraceValue(engine.device.frame_rate).text.substr(0, 2)});
  scene.StartTimer(FPS_TIMER, FPS_EVERY);
  engine.ReleaseResources();
}

void cheater_ios::CheIOS_fpsChange() {
  frame_rate_pinned_ = !frame_rate_pinned_;
  if (frame_rate_pinned_ || IsOpen()) return;
  StopFps();
  HangFps(PAGE, FPS_ON_PAGE);
}

void cheater_ios::StopFps() const {
  scene.StopTimer(FPS_TIMER);
  Set(TOGGLE_LABEL, {.raw_text = "Show"});
}

void cheater_ios::HangFps(const string& parent, double y) const {
  Attach("obj_cheater_fps_object", parent);
  for (const char* part : {"spr_dialog_cheater_back_check_fps", "txt_dialog_cheater_fps_check"}) Set(part, {.y = y});
}

// The two buttons that it binds itself

void cheater_ios::ToggleHighlight() {
  Trace("hightlight");
  engine.messages.Send(engine::message::DEVELOPER_KEY, {{"key", engine::key::TAB}});
  highlight_ = !highlight_;
  LabelHighlight();
}

void cheater_ios::LabelHighlight() const {
  Set("txt_dialog_cheater_button_highlight", {.raw_text = highlight_ ? "h on" : "h off"});
}

void cheater_ios::ListTouchActions() {
  Trace("example_function");
  if (has_actions_) lists_.ListActions(TouchActions(level));
}

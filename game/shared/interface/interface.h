#pragma once
// The one door to everything on the screen that is not the scene. An operation whose widget the chapter did not
// add skips the widget and does the rest.
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "game/shared/interface/widget.h"

// One row of a hidden-object scene's task list.
struct HoTaskEntry {
  string name;                  // the task's short name, such as "aaa"; in the panel its id "tsk_<scene>_<task>"
  int count = 1;                // objects still to find
  bool marked = false;          // locked until the scene unmarks it
  vector<vector<string>> hint;  // alternatives, each the objects that the hint lights together
  int collected = 0;
};

// One row of a hidden-object scene's item panel.
struct HoItemEntry {
  string name;  // the panel's object, "itm_<scene>_<item>"
  vector<string> hint;
};

struct HoHintTarget {
  string obj_name;
  double pos_x = 0, pos_y = 0;
  bool itempanel = false;
};

// What the notification panel shows: an achievement or a collectible.
struct AchievementNotice {
  string text;
  std::optional<int> count = {};  // none: a flag achievement
  int num = 0;                    // of a morphing object
  enum Card { ACHIEVEMENT, COIN } card = ACHIEVEMENT;
};

// Who says a remark in the narration bar.
struct Speaker {
  string portrait;  // "spr_int_blackbartext_character_<portrait>" stands beside the text
  string voice;     // "" for none
  string figure;    // out of sight while the speaker's lips move in its place
  Callback end;     // the lips are still
};

enum WideEdge { LEFT_EDGE = -1, NO_EDGE = 0, RIGHT_EDGE = 1 };
struct TutorialArrow {
  double x = 0, y = 0, angle = 0;
  string target = "";       // the object that it hangs under; "": the window
  WideEdge edge = NO_EDGE;  // of a wide screen, which it follows
};

// A frame of any size, drawn from one picture: its corners keep their size, its sides and its middle stretch.
struct FrameSide {
  double corner = 0, border = 0;   // the border is added to the content
  double least = 0, greatest = 0;  // 0: no limit; the greatest size wins over the least
  double Around(double content) const;
};
struct Frame {
  FrameSide width, height;
};
// The outer size of the frame around a content.
engine::TextSize GetParamsForGrid(const Frame& frame, double content_width, double content_height);

// What lights up while the pointer is over a button.
struct HoverLook {
  static constexpr double MOUSE_OVER_ANIM_TIME = 0.3;

  vector<string> glows;  // none named: "spr_<x>_focus" of the zone "obj_<x>"
  string label;          // turns white
  string sound;
  std::optional<int> cursor;              // none named: the hand
  bool label_fades = false;               // its colour takes the longer to change, the brighter the glow is
  bool linear = false;                    // the glow fades at one pace
  double seconds = MOUSE_OVER_ANIM_TIME;  // of a glow's whole fade
};

inline constexpr const char* InterfaceWidget_Top_Name = "int_top";  // for what flies over the widgets
// For timers that run on while their widget is hidden; only the level pause stops them.
inline constexpr const char* InterfaceWidget_Clock_Name = "int_clock";
// To whoever follows the player: "room", or "close_up", "" when it closed.
inline constexpr const char* PLACE_SHOWN = "place_shown";

class interface : public Stagehand {
 public:
  using Stagehand::Stagehand;
  ~interface() override;
  void Init();

  // Widgets, by the names of their modules (interface.cpp)
  // On its usual layer, unless the chapter gives another. Null for a name that is no widget.
  Widget* WidgetAdd(const string& widget, std::optional<double> layer = {});
  void WidgetRemove(const string& widget);  // with its objects; the next WidgetAdd makes it anew
  void WidgetSetInput(const string& widget, bool input);
  void WidgetSetVisible(const string& widget, bool visible, bool fade = false);
  void DestroyWidgets();  // at the end of the level
  // The widget, when the chapter added it: if (auto* map = interface.Added<int_map>()) map->Show();
  template <class W>
  W* Added() const {
    return dynamic_cast<W*>(AddedWidget(W::NAME));
  }
  Widget* AddedWidget(const string& widget) const;

  // Frames, hover lights and the whole interface (frames.cpp, interface.cpp)
  // Lays "grd_<name>" and its anchors "pnt_<name>_..." around a content; gives the outer size.
  engine::TextSize FrameGridSet(const string& name, const Frame& frame, double content_width, double content_height);
  void ButtonMouseEnterAnim(const string& zone, const HoverLook& look = {});
  void ButtonMouseLeaveAnim(const string& zone, const HoverLook& look = {});
  void LightOnHover(const string& zone, const HoverLook& look = {});  // binds the two
  void InterfaceSetVisible(bool visible, bool fade = false);
  void InterfaceSetInput(bool input);
  double GetGlobalVector(const string& one, const string& other) const;  // the distance of two objects on the screen

  // Inventory and hidden-object panels (panels.cpp)
  void InventoryItemAdd(const string& item, const string& from_object = "", Callback landed = {});
  void InventoryItemRemove(const string& item);
  void InventoryShowObject(const string& item);  // scrolls to it
  void InventoryOpen();
  void InventoryClose();
  void InventoryAutoHideSet(bool autohide, bool force = false);
  bool InventoryAutoHideGet() const;
  void InventoryAutoHideSave();
  void InventoryAutoHideLoad();

  // One row more for the list that TaskPanelShow gets; ItemPanelItemAdd does the same for ItemPanelShow.
  static void TaskPanelTaskAdd(vector<HoTaskEntry>& tasks, string task, int count, bool marked,
                               vector<vector<string>> hint);
  void TaskPanelShow(vector<HoTaskEntry> tasks, string scene_name = "");
  void TaskPanelHide();
  void TaskPanelTaskComplete(const string& scene_name, const string& task, const string& object);
  void TaskPanelTaskUnmark(const string& scene_name, const string& task);
  void TaskPanelTaskMark(const string& scene_name, const string& task);
  void TaskPanelTaskHint(const string& scene_name, const string& task, vector<vector<string>> hint);  // of a shown row
  void TaskPanelHoHintShow();
  static string TaskPanelGetTaskId(const string& scene_name, const string& task);

  void ItemPanelItemAdd(vector<HoItemEntry>& items, const string& item, vector<string> hint = {},
                        string scene_name = "");
  void ItemPanelShow(vector<HoItemEntry> items, string scene_name = "");
  void ItemPanelHide();
  void ItemPanelItemRemove(const string& item, string scene_name = "");
  void ItemShowObject(const string& item);  // scrolls to it
  void ItemPanelHoHintShow();
  void ItemPanelTryToComplete();

  // A sparkle for three seconds on every object that a hint in a hidden-object scene means.
  void HoHintShow(const vector<HoHintTarget>& targets);

  // HUD buttons (hud.cpp)
  void ButtonHintShow();
  void ButtonHintHide();
  void ButtonHintReload(double share);  // of a full recharge still to run: 0 ready, 1 full
  void ButtonHintDischarge();           // the hint was given: its light goes out and it charges anew
  double ButtonHintGetTime() const;
  void ButtonSkipShow();
  void ButtonSkipHide();
  void ButtonSkipReload(double share, double multiplier = 1);
  double ButtonSkipGetTime() const;
  void ButtonInfoShow(const string& minigame = "");
  void ButtonInfoHide();
  string ButtonInfoShowForGame() const;         // the minigame for which the button is out
  void ButtonInfoBind(const string& minigame);  // the button, as it stands, tells this one's rules
  void ButtonResetShow();
  void ButtonResetHide();
  void ButtonMapLock(const string& why);  // a padlock, while the story keeps the player here; a click tells why
  void ButtonMapUnLock();
  void Panelsgm_Show();  // the morph hunt's display slides in
  void Panelsgm_Hide();
  string GetGameModeDesc() const;  // "casual" or "adv": whose recharge times are in force

  // Dialogs (dialogs.cpp)
  // "BBT" is the narration bar: it tells a remark.
  void BBTShow(const string& text_id, Speaker speaker = {}, const engine::Parameters& extended = {});
  void BBTHide();
  void PlayerTouches();  // remarks and tasks leave when the player does something else (telling_widget.h)
  void PlayerMovesOn();
  void ScreenOpens();                             // the map, the guide or a window covers the scene: its rules go, too
  void BBTHideLipSink(const string& place = "");  // ends the speaker's film, in one close-up or everywhere
  void DialogShow(const string& text_id, Point at = {512, 384});
  void DialogHide();
  void DialogHoShow(string scene_name = "");
  void DialogVideoShow(const string& video, bool block_input = false, const Callback& skip = {}, double skip_after = 0);
  void DialogVideoHide();
  void DialogVideoSubtitleShow(const string& text_id);
  void DialogVideoSubtitleHide();
  void DialogStoryShow(const string& object, const string& text_id, const Callback& click = {},
                       const Callback& skip = {}, double skip_after = 0, const string& portrait = "");
  void DialogStoryHide();
  // A phrase of a conversation; the first one opens the window. Its clicks go to ContinueClick and SkipClick of `ld`.
  void DialogCharacterShow(const string& conversation, const string& text_id);
  void DialogCharacterHide();
  void ConstructFrameSubroom(double width, double height, const engine::Parameters& extended = {});
  void ShowFrameSubroom(vector<Key> alpha, vector<Key> position, vector<Key> scale);
  void HideFrameSubroom(vector<Key> alpha, vector<Key> position, vector<Key> scale);
  void BlockSubroomClose(bool blocked);
  void PopupShow(const string& text_id, const vector<string>& parameters = {});
  void PopupHide();
  void WindowShow(const string& window, Callback on_open = {}, Point from = {512, 384}, Point to = {512, 384});
  void WindowHide(const string& window);
  bool GetIntShown();  // one step back: closes whatever lies on top (back.cpp); false when nothing was open
  // `force`: it counts as open, or as closed, without waiting for its fade.
  void TutorialShow(const string& text_id, bool block_input = false, Point at = {512, 384},
                    vector<TutorialArrow> arrows = {}, bool force = false);
  void TutorialHide(bool force = false);
  std::map<string, vector<TutorialArrow>> tutorial_arrows_show;  // by text, for its next show without arrows
  void PanelNotificationShow(const AchievementNotice& notice);
  void PanelNotificationHide();
  void StrategyGuideShow(std::optional<int> page = {});
  void MapShow();
  void LockMapRm(const string& room, bool locked);  // no journeys there for a while
  void ComplexInvShow(const string& view);
  void ComplexInvHide();
  string GetCurrentComplexInv() const;  // "" while it opens or closes, and when there is none
  void DialogHintShow(const string& room);
  void DialogHintHide();

  // A layer that keeps the player's clicks away: "" the full lock, "room", "task", "custom_<name>". Taken and
  // freed through `ld`, which knows who holds what.
  void LockLayer(const string& lock, bool on);

  // Milestones (milestones.cpp)
  void Update_FromSetEventDone(const string& event);  // does a task begin or end with it?
  void KeepTaskAfter(const string& event);            // the same without a word, while the screen is taken
  void SetTask(const string& task);
  void KeyTaskAdd(const string& task, Callback end = {});  // announced also while the level loads
  void KeyTaskDone(bool runtime = false);                  // `runtime`: it is shown as done first
  void KeyUpdate();                                        // the task button, after a load
  // `state`: "new_task", "current_task" or "done_task". Without a task: the current one. Closes the dialog
  // when it is shown.
  void DialogTaskShow(string task = "", const string& state = "current_task", Callback end = {});
  void DialogTaskHide();
  string UnreadNewTask() const;  // told a moment ago

  // Achievements and collectibles announce themselves here (achievements)
  void AchShow(AchievementNotice notice);

  // Plus marks on items that open: lit while something can be done in them (plus_marks.cpp)
  void ArrInvPlus();    // finds the events that happen in items; once, at the start of a chapter
  void CheckInvPlus();  // lights and darkens all marks as the story stands
  void CheckInvPlusOnOff(const string& item, bool on);               // by its own name, "wallet"
  bool CheckInvPlus_IsInvItemUsable(const string& use_place) const;  // the item of "gfx_wallet_<item>_zone"

  // Widgets that no chapter adds (game/interface/dormant/facades.cpp)
  void BtnProvideShow();  // the button of the providence mode
  void BtnProvideHide();
  void DiaryShow();  // closes it when it is open
  void DiaryHide();
  void DeployInvShow(const string& item);  // closes it when it is open
  void DeployInvHide();

  // The casket button and the companion, which no chapter adds (game/interface/dormant/companion_facade.cpp)
  void CubeAdd(std::optional<double> layer = {});
  void SimonAdd(std::optional<double> layer = {});
  void SimonGet();
  void SimonFirstVid();
  void SimonSetVisible(bool here);
  void SimonEnterZone(const string& zz = "");  // a close-up by its own name; none: a zone of the room
  void SimonLeaveZone();
  void SimonWrongApply();
  void SimonJump(Callback landed = {});
  void SimonReturn();
  void SimonVidStart();
  void SimonVidEnd();

  // Touch zoom and the developer overlay (hooks.cpp)
  void EnableZoom(bool allowed);
  void EnableHoZoom(const string& object, bool allowed, bool only_object = false);  // the object in place of the scene
  void CheaterUpdateRoom(const string& room);
  void CheaterUpdateSubroom(const string& close_up);
  void CheaterStep();

 private:
  bool IsExecutorRunning() const;               // of the developer overlay
  string TaskAfter(const string& event) const;  // "": the event is no milestone
  void KeepTask(const string& task);
  void LightButton(const string& zone, const HoverLook& look, bool lit);
  void StepAsideForPanel(bool aside);
  bool CountFind(const string& row);  // true for the last one
  void CompleteHo(const string& scene_name);

  std::map<string, std::unique_ptr<Widget>> widgets_;
  vector<std::unique_ptr<Widget>> removed_;           // a script of theirs may still be waiting
  std::map<string, int> left_to_find_;                // in the open task list, by row
  int items_to_find_ = 0;                             // on the item panel
  string last_picked_;                                // the object that the last item flew from
  std::map<string, vector<string>> events_in_items_;  // for the plus marks
};

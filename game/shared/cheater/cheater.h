#pragma once
// The developer overlay: Alt+F1 shows it, and its hot keys work whether it is shown or not. Its parts are in overlay/;
// docs/developer-tools.md tells how they are used.
#include "game/shared/cheater/overlay/action_trace.h"
#include "game/shared/cheater/overlay/button_bar.h"
#include "game/shared/cheater/overlay/fast_travel_grid.h"
#include "game/shared/cheater/overlay/inventory_grid.h"
#include "game/shared/cheater/overlay/nudger.h"
#include "game/shared/cheater/overlay/review.h"
#include "game/shared/cheater/overlay/tool_list.h"

class cheater : public DeveloperOverlay {
 public:
  using DeveloperOverlay::DeveloperOverlay;
  void Init() override;

  // By the configuration value "editor"
  bool IsLdCheater() const override { return IsEditorFor("level"); }
  bool IsSoundCheater() const { return IsEditorFor("sound"); }

  bool TakesAllKeys() const override { return review_.is_on || bar_.IsTyping(); }
  void Step() override { executor_.ProgressStep(); }
  void AddInGameDoneOrder(const string& event) override { executor_.InGameDoneOrder.push_back(event); }
  void InsertFastExecuterFunc(const string& event) override { executor_.InsertFastExecuterFunc(event); }
  void BbtPrg(const string& event) override { action_trace_.BbtPrg(event); }

 private:
  bool IsEditorFor(const string& work) const { return engine.device.editor && engine.config.Get("editor") == work; }
  void ToggleOverlay();
  void ShowRoot() const;

  void HotKey(int key);
  bool KeyForEverybody(int key);  // false: it is none of these
  void KeyForDesigners(int key);
  void KeyForReview(int key);

  void BotTryStartStop();
  void SkipVideoOnce();
  void SkipIntro();
  void SkipPuzzle();
  void SavePictureOfPlace();
  void ToggleSlowMotion();
  void ToggleInterface();
  void ToggleKeyLogging();

  ProgressExecutor executor_{level, *this, [this] { bar_.ButtonDown("progress"); }};
  ButtonBar bar_{level, *this, executor_};
  Review review_{level};
  FastTravelGrid fast_travel_{level, executor_};
  InventoryGrid inventory_{level};
  ToolList tools_{level};
  ActionTrace action_trace_{level};
  Nudger nudger_{level};
  engine::Messages::Subscription toggles_, keys_;

  bool on_screen_ = false, keys_go_untraced_ = false;
  bool tool_number_follows_ = false;  // the next key is a tool's number
  bool skipped_just_now_ = false;     // one was skipped a moment ago
  bool slow_motion_ = false, interface_hidden_ = false;
};

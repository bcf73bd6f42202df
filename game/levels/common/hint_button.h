#pragma once
// The hint button: one click points at one thing, the next step of the story or the way to it.
#include "game/shared/stagehand.h"

class HintButton : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void ButtonHint_Click(bool charged);
  bool HintsAllowed() const;

  string jump_offered;  // the event whose room the open dialog offers to go to; "" without one

 private:
  struct Step {
    string event;
    HintRecord record;
  };
  std::optional<Step> NextStep() const;
  void HintInHiddenObjectScene(const string& scene_name);
  void PointAt(const Step& step);
  void PointAtSubPlace(const HintRecord& record);
  void PointIntoItem(const HintRecord& record);
  void OfferJump(const Step& step);
  void ShowAction(const HintRecord& record, bool in_item_view = false);
  void Recharge(bool discharge);
};

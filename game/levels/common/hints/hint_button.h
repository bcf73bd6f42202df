#pragma once
// The hint button: a click points at one thing, the next step of the story or the way to it. Only showing the step
// itself uses up the charge.
#include <functional>
#include <optional>

#include "game/shared/stagehand.h"

class HintButton : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void ButtonHint_Click(bool charged);
  bool HintsAllowed() const;

  string jump_offered;                // the event to whose room the open dialog offers to go; "" without one
  std::function<string()> hunt_room;  // the morph hunt has a current room of its own

 private:
  string NextEvent() const;
  bool CanBeDoneInItem(const string& event) const;
  std::optional<HintRecord> RecordOf(const string& event) const;

  void HintInHoScene(const string& scene_name);
  void PointAt(const string& event, const HintRecord& record);
  void PointAtGate(const HintRecord& record);
  void PointIntoItem(const HintRecord& record);
  bool PointAtOpenNote(bool in_item_view);
  void OfferJump(const string& event, const string& room);
  void ShowStep(const HintRecord& record, bool in_item_view);
};

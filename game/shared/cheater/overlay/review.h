#pragma once
// A tester freezes the screen, pins notes onto it and saves the picture. A note is a mark, a back with its text, and a
// link between the two; its objects carry its number.
#include <memory>

#include "engine/edit_field.h"
#include "game/shared/cheater/overlay/overlay_part.h"

class Review : public OverlayPart {
 public:
  explicit Review(Level& level);

  void Toggle();  // begins it; or saves the picture and ends it
  // Of the mark that is being dragged
  void GrowMark() const { GrowDraggedMark(1); }
  void ShrinkMark() const { GrowDraggedMark(-1); }

  bool is_on = false;

 private:
  void Begin();
  void End();
  void Freeze(bool frozen) const;

  void PinNote();
  void FitBack();
  void FinishNote();
  void BindDrags(int note);
  void DrawLink(int note) const;
  void GrowDraggedMark(int steps) const;

  int notes_ = 0;
  bool writing_ = false;
  std::optional<int> dragged_mark_;
  std::unique_ptr<engine::EditField> typed_;  // of the newest note
};

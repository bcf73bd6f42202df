#pragma once
// A tester freezes the screen, pins notes onto it and saves the picture. A note is a mark, a back with its text, and a
// link between the two; its objects carry its number.
#include <memory>

#include "engine/edit_field.h"
#include "game/shared/cheater/overlay/overlay_part.h"

class Review : public OverlayPart {
 public:
  explicit Review(Level& level);

  void ReviewMode();  // begins it; or saves the picture and ends it
  // Of the mark that is being dragged
  void ReviewMarkUp() const { GrowDraggedMark(1); }
  void ReviewMarkDown() const { GrowDraggedMark(-1); }

  bool reviewmode_enabled = false;

 private:
  void Begin();
  void ReleaseReview();
  void Freeze(bool frozen) const;

  void ReviewMark();
  void ReviewBackUpdate();
  void ReviewTextEditingDone();
  void BindDrags(int note);
  void ReviewLinkUpdatePos(int note) const;
  void GrowDraggedMark(int steps) const;

  int review_mark_count = 0;
  bool review_text_editing = false;
  std::optional<int> review_mark_dragged;
  std::unique_ptr<engine::EditField> typed_;  // of the newest note
};

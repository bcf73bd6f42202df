#pragma once
// The pictures of what is left to find in a hidden-object scene of the item kind. The scene decides what a click or a
// drop finds; the panel shows what is left, points the hint at it, and goes when the scene is won.
#include "game/interface/int_itempanel_impl.h"
#include "game/shared/interface/interface.h"
#include "game/shared/interface/slot_strip.h"

class int_itempanel : public Widget {
 public:
  static constexpr const char* NAME = "int_itempanel";
  // Held from the last find until the panel is gone.
  static constexpr const char* COMPLETE_LOCK = "ItemPanelTaskComplete";
  explicit int_itempanel(Level& level);

  void Show(vector<HoItemEntry> items, const string& scene_name);
  void Hide();  // the pictures go back to their scene
  void DeleteObject(const string& item);
  void ShowObject(const string& item) { strip_.ShowObject(item); }
  void ShowHoHint();
  void TryCompleteHo();  // wins a scene in which nothing is left

 private:
  Script SlideOut();
  void GiveBack();
  vector<HoHintTarget> HintFor(const HoItemEntry& item) const;

  int_itempanel_impl look_{*this};
  SlotStrip strip_{level, NAME};
  vector<HoItemEntry> items_;
  string items_hub_;  // where the scene keeps the pictures
};

#pragma once
// The frame of a chapter's items that open: each view is a close-up of its own, with story rows like a room's.
//
//   In("wallet");
//   Use("wenzelj").Plays("anm_wallet_anm", "use_clips").Enables({"spr_wallet_paperclip"});
//   PickUp("paperclip").Enables({"gfx_wallet_clk_opnwallet1_zone"});
#include "game/levels/common/frames/gathered_items.h"
#include "game/levels/common/frames/story_module.h"

class ItemViews : public StoryModule {
 public:
  // Every chapter's item module answers to this name.
  static constexpr const char* NAME = "level_inv";

  ItemViews(Level& level, GatheredItems::Parts parts);
  void Init() override;

 protected:
  void In(const string& item) { place_ = "inv_complex_" + item; }
  // How far the item has been worked on: the icon's pictures "inv_<item>_back", "inv_<item>_st1"...
  StoryEvent::Action IconBecomes(int state);

  string PlaceName() const override { return place_.substr(place_.rfind('_') + 1); }
  string HandlerRoom() const override;
  string SoundPlace(const StoryEvent& event) const override;
  HintRecord Whereabouts(const StoryEvent& event) const override;
  void PlaceIsFinished(const StoryEvent& event) override;
  void LeaveFinishedPlace(const StoryEvent& event) override;

 private:
  GatheredItems gathered_;
};

#pragma once
// The dark keeper's laboratory. The list shows outlines on four covers; under each lies a bottle for the great flask,
// and the flask, filled and stoppered, is the last thing to find.
#include "game/levels/common/frames/ho_module.h"

class ho_alchemyext : public HoModule {
 public:
  explicit ho_alchemyext(Level& level);

  void Init() override;
  void PreOpen() override;
  void Close() override;

 protected:
  void ItemFound(const string& task) override;

 private:
  // A panel holds three outlines, a cover and the bottle under it.
  bool IsComplete(int panel) const;
  Script SlideCoverDown(int panel);

  bool DropBottle(int panel);  // whether it hits the flask
  Script Pour(int panel);
  int BottlesPoured() const;
  void OfferStopper();  // the flask is full

  string last_row_home_;  // its parent in the list, while it stands on this scene's panel
};

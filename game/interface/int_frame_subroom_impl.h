#pragma once
// How the frame around a close-up looks and moves.
#include "game/shared/interface/widget.h"

class int_frame_subroom;

struct CloseUpZoom {
  vector<Key> alpha, position, scale;
};

class int_frame_subroom_impl : public WidgetLook {
 public:
  explicit int_frame_subroom_impl(int_frame_subroom& frame);

  engine::TextSize Fit(double width, double height);  // gives the outer size
  Script ShowAnim() override;
  Script HideAnim() override { return ShowAnim(); }

  CloseUpZoom zoom;
  // For a chapter that adds to the frame: called whenever it has a new size.
  std::function<void(engine::TextSize size, const engine::Parameters& extended)> ShowExtended;
};

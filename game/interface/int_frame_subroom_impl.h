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

  void Fit(double width, double height);
  Script ShowAnim() override;
  Script HideAnim() override { return ShowAnim(); }

  CloseUpZoom zoom;
};

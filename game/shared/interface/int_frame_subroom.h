#pragma once
// The frame around an open close-up. A click on its button or beside the close-up leads back to the room.
#include "game/interface/int_frame_subroom_impl.h"

class int_frame_subroom : public Widget {
 public:
  static constexpr const char* NAME = "int_frame_subroom";
  explicit int_frame_subroom(Level& level) : Widget(level, NAME) { StopsWhilePaused(); }

  // Around a close-up of this size
  void Construct(double width, double height, const engine::Parameters& extended);
  // In step with the close-up, on its very key frames; without any, at once.
  void Show(const CloseUpZoom& zoom);
  void Hide(const CloseUpZoom& zoom);
  void BlockClose(bool blocked) { block_ = blocked; }
  void ButtonCloseClick();

  int_frame_subroom_impl look{*this};

 private:
  bool block_ = false;
};

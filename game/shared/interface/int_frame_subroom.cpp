#include "game/shared/interface/int_frame_subroom.h"

void int_frame_subroom::Construct(double width, double height, const engine::Parameters& extended) {
  const engine::TextSize size = look.Fit(width, height);
  if (look.ShowExtended) look.ShowExtended(size, extended);
}

void int_frame_subroom::Show(const CloseUpZoom& zoom) {
  look.zoom = zoom;
  Appear();
}

void int_frame_subroom::Hide(const CloseUpZoom& zoom) {
  if (zoom.alpha.empty()) return Settle(HIDDEN);
  look.zoom = zoom;
  Vanish();
}

void int_frame_subroom::ButtonCloseClick() {
  if (!block_) engine.messages.Send(Event_FrameSubroom_Click);
}

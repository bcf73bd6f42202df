// What phones and the developer tools want to know.
#include "game/levels/common/port/port.h"
#include "game/shared/interface/interface.h"

// Of the phones and tablets, only an iPad zooms the whole scene.
void interface::EnableZoom(bool allowed) {
  if (port.inDevices() && !engine.device.model.starts_with("iPad")) return;
  engine.messages.Send(engine::message::ALLOW_ZOOM, {{"allow", allowed}});
}

void interface::CheaterUpdateRoom(const string& room) { engine.messages.Send(PLACE_SHOWN, {{"room", room}}); }
void interface::CheaterUpdateSubroom(const string& close_up) {
  engine.messages.Send(PLACE_SHOWN, {{"close_up", close_up}});
}

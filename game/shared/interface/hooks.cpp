// What phones and the developer tools want to know.
#include "game/shared/cheater/developer_overlay.h"
#include "game/shared/level.h"

// Of the phones and tablets, only an iPad zooms the whole scene.
void interface::EnableZoom(bool allowed) {
  if (port.inDevices() && !engine.device.model.starts_with("iPad")) return;
  engine.messages.Send(engine::message::ALLOW_ZOOM, {{"allow", allowed}});
}

void interface::EnableHoZoom(const string& object, bool allowed, bool only_object) {
  if (!port.inDevices() && !only_object) return;
  const bool iphone = port.inDevices() && engine.device.model.starts_with("iPhone");
  engine.messages.Send(engine::message::ALLOW_ZOOM, {{"allow", iphone && !allowed}});
  if (port.inDevices() && Exists(object)) Set(object, {.drag = allowed});
}

void interface::CheaterUpdateRoom(const string& room) { engine.messages.Send(PLACE_SHOWN, {{"room", room}}); }
void interface::CheaterUpdateSubroom(const string& close_up) {
  engine.messages.Send(PLACE_SHOWN, {{"close_up", close_up}});
}

void interface::CheaterStep() {
  if (auto* overlay = level.Find<DeveloperOverlay>()) overlay->Step();
}

bool interface::IsExecutorRunning() const {
  const auto* overlay = level.Find<DeveloperOverlay>();
  return overlay && overlay->is_progress_executing_now;
}

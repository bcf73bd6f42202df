/*
 * Puts the root of the phone layer over the interface and carries the talk with the native side.
 * Init comes first: it attaches the root and subscribes SendReminders, which builds the list anew
 * at each request, because the times of the entries count from that moment.
 */
#include "game/levels/common/port/port_common.h"

#include "game/levels/common/port/reminders.h"
#include "game/shared/level.h"

namespace {
constexpr double LAYER = 9980;
}

void port_common::Init() {
  Trace("port_common.Init()");
  Set(name, {.z = LAYER});
  Attach(name, engine::INTERFACE_ROOT);
  reminders_ = {[] { return AbsenceReminders(SecondsAfterMidnight()); }};
  reminders_wanted_ =
      engine.messages.Subscribe(engine::message::NOTIFICATIONS_WANTED, [this](const auto&) { SendReminders(); });
}

void port_common::SendReminders() {
  vector<engine::LocalNotificationEntry> events;
  for (const auto& handler : reminders_)
    for (const auto& entry : handler()) events.push_back(entry);
  engine.phone.UpdateNotifications(events);
}

void port_common::CheckConnections(Callback func_after) {
  Trace("CheckConnections");
  // The subscription stands before MENU_LOADED goes out, so that an answer that comes at once is
  // still heard.
  application_loaded_ = engine.messages.Subscribe(engine::message::APPLICATION_LOADED, [this, func_after](const auto&) {
    application_loaded_ = {};
    started_ = true;
    if (func_after) func_after();
  });
  engine.messages.Send(engine::message::MENU_LOADED);
}

string port_common::GetLastTriggerNotDone() const {
  for (const string& event : game.progress_names)
    if (!cmn.IsEventDone(event)) return event;
  return "not_progress";
}

string port_common::GetUrlServer() const {
  return engine.device.editor || engine.device.developer ? engine.config.Get("server.host") : "";
}

string port_common::GetTypeServer() const {
  string host = engine.config.Get("server.host");
  if (host == "default") return "E_DEV";
  for (const string scheme : {"https://", "http://"})
    if (host.starts_with(scheme)) host.erase(0, scheme.size());
  // A host "abc.def" gives "abc"; without a dot `find` returns npos, and the whole host stays.
  return host.substr(0, host.find('.'));
}

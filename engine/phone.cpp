#include "engine/phone.h"

namespace engine {

namespace {
constexpr std::size_t CALLS_KEPT = 1000;
}

void Phone::Report(int code, const std::string& one, const std::string& two) {
  Note("analytics " + std::to_string(code), two.empty() ? one : one + "; " + two);
}

void Phone::UpdateNotifications(const std::vector<LocalNotification>& events) {
  for (const auto& event : events) Note("notification", event.text);
}

void Phone::Request(const std::string& kind, const std::string& action, const std::string& argument) {
  Note("request " + kind, action.empty() ? argument : action + " " + argument);
  if (auto answer = on_request) answer(kind, action, argument);
}

void Phone::StoreConsent(bool accepted) {
  consent = accepted ? 1 : 0;
  Note("consent", accepted ? "1" : "0");
}

void Phone::DeletePersonalData() {
  personal_data.clear();
  Note("delete personal data", "");
}

void Phone::Note(const std::string& what, const std::string& with) {
  if (calls_.size() == CALLS_KEPT) calls_.erase(calls_.begin());
  calls_.push_back({what, with});
}

}  // namespace engine

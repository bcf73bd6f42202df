#include "engine/phone.h"

#include "engine/files.h"

namespace engine {

namespace {
constexpr std::size_t CALLS_KEPT = 1000;
}

void Phone::Report(int code, const std::string& one, const std::string& two) {
  Note("analytics " + std::to_string(code), two.empty() ? one : one + "; " + two);
}

void Phone::UpdateNotifications(const std::vector<LocalNotificationEntry>& events) {
  for (const auto& event : events) Note("notification " + event.type, std::to_string(event.time));
}

void Phone::Request(const std::string& kind, const std::string& action, const std::string& argument) {
  Note("request " + kind, action.empty() ? argument : action + " " + argument);
  if (auto answer = on_request) answer(kind, action, argument);
}

void Phone::KeepConsentIn(const std::filesystem::path& file) {
  consent_file_ = file;
  if (const auto stored = ReadFile(file)) consent = stored == "1" ? 1 : 0;
}

void Phone::StoreConsent(bool accepted) {
  consent = accepted ? 1 : 0;
  Note("consent", std::to_string(consent));
  // When it cannot be written, the player is asked again the next time.
  if (!consent_file_.empty()) WriteSafely(consent_file_, std::to_string(consent));
}

void Phone::DeletePersonalData() {
  user_id.clear();
  calls_.clear();
  Note("delete personal data", "");
}

void Phone::Note(const std::string& what, const std::string& with) {
  if (calls_.size() == CALLS_KEPT) calls_.erase(calls_.begin());
  calls_.push_back({what, with});
}

}  // namespace engine

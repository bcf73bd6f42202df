#pragma once
// What a phone build hands to the native side. Here stands a bridge that answers and records; on a desktop
// nobody listens to it. Its records live in memory only, and nothing leaves the machine.
#include <filesystem>
#include <functional>
#include <map>
#include <string>
#include <vector>

namespace engine {

struct LocalNotificationEntry {
  std::string type;
  int time = 0;  // seconds from now
  std::string header;
};

// Between the logic and the native side.
namespace message {
inline constexpr const char* MENU_LOADED = "phone_menu_loaded";
inline constexpr const char* APPLICATION_LOADED = "phone_application_loaded";  // its answer
inline constexpr const char* RECONNECT = "phone_reconnect";
inline constexpr const char* CONNECTION_RESTORED = "phone_connection_restored";  // its answer, if there is one
inline constexpr const char* ANOTHER_USER_RETRY = "phone_another_user_retry";
inline constexpr const char* SIGN_IN_RESULT = "phone_sign_in_result";  // source, result, username, id, email
inline constexpr const char* NOTIFICATIONS_WANTED = "phone_notifications_wanted";
inline constexpr const char* LOADING_SCREEN_ALLOWED = "phone_loading_screen_allowed";
}  // namespace message

class Phone {
 public:
  // Answers
  std::string language = "en";
  std::string os_version = "Android 12.0";
  std::string build_number = "1";
  std::string user_id;  // "" while nobody is signed in
  std::string personal_data;
  std::map<std::string, std::string> policy_texts;  // "policy" and "terms"
  std::map<std::string, std::string> versions;      // of "game", "server" and "content"
  std::string expansion_files = "ready";            // or "download", or "error"
  bool may_start = true;                            // the native side is ready for the game
  int consent = -1;                                 // 1 accepted, 0 withdrawn, -1 never asked

  std::string info_init;  // written by the logic, for the native side

  void SetMultiTouch(bool on) { Note("multi-touch", on ? "1" : "0"); }
  void SetDrag(bool on) { Note("drag", on ? "1" : "0"); }
  void Report(int code, const std::string& one = "", const std::string& two = "");  // analytics
  void UpdateNotifications(const std::vector<LocalNotificationEntry>& events);
  // "init" at every start; "dialog", "show", name; "loading", "show" or "hide".
  void Request(const std::string& kind, const std::string& action = "", const std::string& argument = "");
  void KeepConsentIn(const std::filesystem::path& file);  // and reads what it says
  void StoreConsent(bool accepted);
  void DeletePersonalData();
  void OpenPage(const std::string& page) { Note("page", page); }  // "support", "store", "rating" and the like
  void SignIn(const std::string& source) { Request("sign-in", "", source); }
  void ShowAccount() { Request("account"); }
  void ShowPerformanceWarning() { Note("performance warning", ""); }
  void EndApplication() { Request("quit"); }
  void KeepAwake(bool on) { Note("awake", on ? "1" : "0"); }

  // The calls that the bridge makes back into the logic.
  std::function<void(const std::string& kind, const std::string& action, const std::string& argument)> on_request;

  struct Call {
    std::string what, with;
  };
  const std::vector<Call>& Calls() const { return calls_; }

 private:
  void Note(const std::string& what, const std::string& with);

  std::vector<Call> calls_;
  std::filesystem::path consent_file_;
};

}  // namespace engine

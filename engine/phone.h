#pragma once
// What a phone build hands to the native side. Here stands a bridge that answers and records; on a desktop
// nobody listens to it.
#include <functional>
#include <map>
#include <string>
#include <vector>

namespace engine {

struct LocalNotification {
  int id = 0;
  std::string text;
  double seconds = 0;
};

class Phone {
 public:
  // Answers
  std::string language = "en";
  std::string model;
  std::string os_version = "Android 12.0";
  std::string personal_data;
  std::map<std::string, std::string> policy_texts;  // "policy" and "terms"
  bool may_start = true;                            // the native side is ready for the game
  int consent = -1;                                 // 1 accepted, 0 withdrawn, -1 never asked

  void SetMultiTouch(bool on) { Note("multi-touch", on ? "1" : "0"); }
  void SetDrag(bool on) { Note("drag", on ? "1" : "0"); }
  void Report(int code, const std::string& one = "", const std::string& two = "");  // analytics
  void UpdateNotifications(const std::vector<LocalNotification>& events);
  // "init" at every start; "dialog", "show", name; "loading", "show" or "hide".
  void Request(const std::string& kind, const std::string& action = "", const std::string& argument = "");
  void StoreConsent(bool accepted);
  void DeletePersonalData();
  void OpenSupportPage() { Note("support", ""); }
  void SignIn(const std::string& source) { Note("sign-in", source); }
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
};

}  // namespace engine

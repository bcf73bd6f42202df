#pragma once
// Stands in for a phone's native side: it loads the phone layer and answers its requests. No service is behind it, so
// the configuration says how things go: "phone.signin" is the result of a sign-in ("error" unless it is set), and
// "phone.online=1" lets a reconnect succeed.
#include "game/shared/module.h"

class PhoneStandIn : public Module {
 public:
  static constexpr const char* NAME = "phone_stand_in";
  explicit PhoneStandIn(Level& level);

  // Everything that the logic asks of the bridge comes here. A desktop gives no answer.
  static void Answer(Level& level, const string& kind, const string& action, const string& argument);

 private:
  void LoadPhoneLayer();
  void Request(const string& kind, const string& action, const string& argument);
  void SignIn(const string& source);
  void Hear(const char* message, Callback act);
  void Later(Callback act);

  vector<engine::Messages::Subscription> heard_;
};

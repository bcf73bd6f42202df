#pragma once
// The root of the phone layer, over the whole interface: reminders, the check at the start, what the native side may
// ask about the game, and how the phone's buttons are laid out (port_layout.cpp).
#include "game/shared/module.h"

class port_common : public Module {
 public:
  static constexpr const char* NAME = "port_common";
  explicit port_common(Level& for_level) : Module(for_level, NAME) {}
  void Init() override;

  void CheckConnections(Callback func_after);  // tells the native side that the menu is there, and awaits its answer
  bool IsGameStarted() const { return started_; }

  bool GetInput() const { return Get(name).input; }
  bool GetVisible() const { return Get(name).visible; }
  void InputOn() { Set(name, {.input = true}); }
  void InputOff() { Set(name, {.input = false}); }
  void VisibleOn() { Set(name, {.alpha = 1, .visible = true, .active = true}); }
  void VisibleOff() { Set(name, {.alpha = 0, .visible = false, .active = false}); }

  // Unlike the core's, a name without "_" is its own prefix.
  static string GetObjectPrefix(const string& object) { return object.substr(0, object.find('_')); }
  string GetLastTriggerNotDone() const;  // the first story event that is not done
  string GetUserId() const { return engine.phone.user_id.empty() ? "UNKNOWN" : engine.phone.user_id; }
  string GetUrlServer() const;
  string GetTypeServer() const;  // the first label of its host name
  string GetUrlContent() const { return engine.config.Get("content.contentHost"); }
  string GetVersionGame() const { return engine.phone.versions["game"]; }
  string GetVersionServer() const { return engine.phone.versions["server"]; }
  string GetVersionContent() const { return engine.phone.versions["content"]; }

  // A button <b> is the hit object "but_<b>" with the grid "grd_<b>", under which hangs the label "txt_<b>".
  enum ButtonColor { RED, GREEN, GRAY, BLUE };
  void SetButtonColor(const string& button_name, ButtonColor color);  // once its label is set
  void SetButtonWidth(const string& button_name, double width = 0);   // around its label, or `width` when that is more
  void SetButtonWhiteWidth(const string& button_name, double width = 0);  // of the small white ones
  void SetObjectsCentered(const vector<string>& objects, double diff = 15);

  engine::TextSize GetAppSize() const;  // in landscape
  // The scales that keep a window in proportion where the field is stretched to the screen.
  Point GetRescaleParam() const;
  void CoverScreen(const string& back);

 private:
  struct ButtonShape {
    double corner, least, hit_inset;
  };
  void FitButton(const string& button_name, const ButtonShape& shape, double width);
  double WidthOf(const string& object) const { return Get(object).width * Get(object).scale_x; }
  void SendReminders();

  vector<std::function<vector<engine::LocalNotificationEntry>()>> reminders_;
  engine::Messages::Subscription reminders_wanted_, application_loaded_;
  bool started_ = false;
};

#pragma once
// The host of a phone's dialogs, which stand in dialogs/. They join the game's own and open on the same stack of
// windows; the bridge asks for them by name.
#include "game/shared/module.h"

class SystemMessages;

class port_dialog : public Module {
 public:
  static constexpr const char* NAME = "port_dialog";
  explicit port_dialog(Level& for_level) : Module(for_level, NAME) {}
  void Init() override;
  void JustInit();  // builds the dialogs, once, and listens for sign-ins
  void Destroy() { sign_in_result_.reset(); }

  void Show(const string& dialog_text);  // a dialog or a system message; any other name opens nothing
  void SetData(const string& name_dialog, engine::Parameters table);  // for its next opening
  void Hide();                                                        // the host's own root
  void EventAnimEnd(const string& event_id);                          // "show" or "hide": the root has faded in or out

 private:
  void InitDialogs();
  void Wrap(const string& window);

  SystemMessages* system_ = nullptr;  // null until the dialogs are built
  std::optional<engine::Messages::Subscription> sign_in_result_;
};

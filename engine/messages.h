#pragma once
// The message bus: named messages with parameters. A send runs all its handlers before it returns, also when
// one of them fails.
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <variant>
#include <vector>

namespace engine {

class Trace;

struct Value;
using Parameters = std::map<std::string, Value>;

struct Value : std::variant<std::monostate, bool, double, std::string, std::vector<Parameters>> {
  using variant::variant;
  Value(int number) : variant(static_cast<double>(number)) {}
  Value(const char* text) : variant(std::string(text)) {}

  // What is missing or of another type reads as false, 0 or "".
  bool On() const;
  double Number() const;
  std::string Text() const;
  const std::vector<Parameters>& List() const;
};
const Value& Read(const Parameters& parameters, const std::string& key);

// The engine's own messages, to the logic and from it.
namespace message {
inline constexpr const char* DEVELOPER_KEY = "engine_developer_key";              // key: its code
inline constexpr const char* TOGGLE_OVERLAY = "engine_toggle_overlay";            // Alt+F1, in developer mode
inline constexpr const char* SCREEN_MODE_CHANGED = "engine_screen_mode_changed";  // full, wide, failed
inline constexpr const char* CLOSING = "engine_closing";
inline constexpr const char* PAUSED = "engine_paused";
inline constexpr const char* RESUMED = "engine_resumed";
inline constexpr const char* GOTO_MAIN_MENU = "engine_goto_main_menu";
inline constexpr const char* SCRIPT_ERROR = "engine_script_error";  // text
inline constexpr const char* BACK_BUTTON = "engine_back_button";
inline constexpr const char* SUBTITLE = "engine_subtitle";                      // show, text_id
inline constexpr const char* INTERFACE_TEXTURES = "engine_interface_textures";  // widgets place themselves again
inline constexpr const char* LEVEL_PAUSE = "engine_level_pause";                // pause 1 or 0
inline constexpr const char* PAUSE_SHOW = "engine_pause_show";
inline constexpr const char* PAUSE_HIDE = "engine_pause_hide";
inline constexpr const char* TYPED = "engine_typed";                    // text: what the real keyboard wrote
inline constexpr const char* KEY = "engine_key";                        // key: "enter", "backspace", "escape"
inline constexpr const char* LOADING_SCREEN = "engine_loading_screen";  // visible
inline constexpr const char* PAINT_NOW = "engine_paint_now";            // the next frame is a while away
inline constexpr const char* SAVE_SCREENSHOT = "engine_save_screenshot";
inline constexpr const char* ALLOW_ZOOM = "engine_allow_zoom";  // allow
inline constexpr const char* RESET_HO_ZOOM = "engine_reset_ho_zoom";
inline constexpr const char* GAME_MODE = "engine_game_mode";  // mode, realmode
}  // namespace message

// The codes of keys: a letter or digit has its own character's.
namespace key {
inline constexpr int TAB = 9, SHIFT = 16, ALT = 18, PAUSE = 19, SPACE = 32, PAGE_UP = 33, PAGE_DOWN = 34, END = 35,
                     HOME = 36, INSERT = 45, DELETE = 46, KEYPAD_0 = 96, KEYPAD_PLUS = 107, KEYPAD_MINUS = 109,
                     F1 = 112, F12 = 123, NUM_LOCK = 144, SCROLL_LOCK = 145, EQUALS = 187, MINUS = 189, BACKQUOTE = 192;
}

class Messages {
 public:
  explicit Messages(Trace& trace) : trace_(trace) {}

  using Receiver = std::function<void(const Parameters&)>;

  // Heard for as long as this lives.
  class Subscription {
   public:
    Subscription() = default;

   private:
    friend class Messages;
    std::shared_ptr<Receiver> receiver_;
  };

  [[nodiscard]] Subscription Subscribe(const std::string& id, Receiver receiver);
  void Send(const std::string& id, const Parameters& parameters = {});

 private:
  Trace& trace_;
  std::map<std::string, std::vector<std::weak_ptr<Receiver>>> receivers_;
};

}  // namespace engine

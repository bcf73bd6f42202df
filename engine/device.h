#pragma once
// The machine the game runs on, as the logic may ask about it.
#include <string>

namespace engine {

inline constexpr const char* ENGINE_VERSION = "1.0";

struct Device {
  std::string platform = "pc";  // "pc", "mac", "ios", "android"
  std::string model;
  std::string version = "1.0";  // of the game
  // The part of the field that the window shows: 1024 x 768 points, wider on a wide screen.
  double application_width = 1024, application_height = 768;
  double screen_width = 1024, screen_height = 768;  // pixels
  bool full_screen_forced = false;                  // the platform changed the mode by itself at start
  bool developer = false;                           // developer mode: its keys, its overlay
  bool editor = false;
  // Of the last frames; 0 without a window.
  double frame_rate = 0;
  int draw_calls = 0;

  bool IsPhone() const { return platform == "ios" || platform == "android"; }  // or tablet
  double WideMargin() const { return (application_width - 1024) / 2; }         // what a wide screen adds on each side
};

}  // namespace engine

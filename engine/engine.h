#pragma once
// The 2D engine: everything the game asks of the machine. It knows nothing of this game.
#include <filesystem>
#include <functional>
#include <string>

#include "engine/config.h"
#include "engine/cursors.h"
#include "engine/device.h"
#include "engine/messages.h"
#include "engine/phone.h"
#include "engine/profile_store.h"
#include "engine/random.h"
#include "engine/scene.h"
#include "engine/settings.h"
#include "engine/sounds.h"
#include "engine/texts.h"
#include "engine/trace.h"

namespace engine {

class Engine {
 public:
  // `root` is the folder that "assets/..." paths start from; `saves` holds profiles and settings.
  Engine(std::filesystem::path root, std::filesystem::path saves);

  std::filesystem::path root, saves;
  Trace trace;
  Messages messages{trace};
  Config config;
  Settings settings;
  ProfileStore profiles;
  Random random;
  Texts texts;
  Sounds sounds{trace};
  Cursors cursors;
  Device device;
  Phone phone;
  Scene scene;

  // Runs as the device that the configuration describes: "platform", "device.model", "device.screen" ("2400x1080"),
  // "device.os" and "device.language". Throws for a platform or screen that there is not.
  void BecomeDevice();

  void Update(double seconds);
  // Puts the settings to work and tells who must know.
  void ApplySettings();
  std::function<bool()> change_screen_mode;  // the window's part of it; false: the mode cannot be had

  // On while any owner holds it; everybody hears of a change.
  void PauseLevel(const std::string& owner);
  void ResumeLevel(const std::string& owner);

  double time_scale = 1;  // of the game's time, for test players
  int exit_code = 0;
  std::string last_words;  // the last line of a run that tests
  void Quit() { quit_ = true; }
  bool Quitting() const { return quit_; }

  // Desktop services: done by the window, recorded without one.
  std::function<bool(const std::string& url)> open_web_page;

  // Frees pictures and sounds that nothing shown needs; the window listens.
  std::function<void()> release_resources;
  void ReleaseResources() {
    if (release_resources) release_resources();
  }

 private:
  double FieldWidth() const;

  bool quit_ = false;
};

}  // namespace engine

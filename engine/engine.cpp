#include "engine/engine.h"

#include <algorithm>
#include <cmath>
#include <sstream>
#include <stdexcept>

namespace engine {

namespace {
constexpr double WIDE_SCREEN_WIDTH = 1366, FIELD_WIDTH = 1024;

struct Platform {
  const char *screen, *os;  // unless the configuration tells others
};
const std::map<std::string, Platform> PLATFORMS{
    {"pc", {"1366x768", ""}},
    {"mac", {"1366x768", ""}},
    {"android", {"1920x1080", "Android 12.0"}},
    {"ios", {"2048x1536", "iOS 15.0"}},
};

}  // namespace

Engine::Engine(std::filesystem::path root_folder, std::filesystem::path saves_folder)
    : root(std::move(root_folder)), saves(std::move(saves_folder)), scene(texts, trace) {
  trace.on_error = [this](const std::string& text) { messages.Send(message::SCRIPT_ERROR, {{"text", text}}); };
  config.Load((root / "assets/config.json").string());
  settings.Load(saves);
  for (const auto& [channel, volume] : settings.volume) sounds.SetVolume(channel, volume);
  device.application_width = FieldWidth();
}

void Engine::BecomeDevice() {
  const auto told = [this](const std::string& key, const std::string& otherwise) {
    return config.Get(key).empty() ? otherwise : config.Get(key);
  };
  device.platform = told("platform", "pc");
  const auto usual = PLATFORMS.find(device.platform);
  if (usual == PLATFORMS.end())
    throw std::invalid_argument("platform is pc, mac, android or ios, not " + device.platform);
  std::istringstream screen(told("device.screen", usual->second.screen));
  int width = 0, height = 0;
  if (!(screen >> width && screen.get() == 'x' && screen >> height) || width <= 0 || height <= 0)
    throw std::invalid_argument("device.screen is a size like 2400x1080, not " + screen.str());
  device.screen_width = std::max(width, height);
  device.screen_height = std::min(width, height);
  device.model = config.Get("device.model");
  device.application_width = FieldWidth();
  phone.os_version = told("device.os", usual->second.os);
  phone.language = told("device.language", "en");
  if (device.IsPhone()) phone.KeepConsentIn(saves / "consent");
}

// A phone's screen has one shape.
double Engine::FieldWidth() const {
  if (!settings.wide_screen) return FIELD_WIDTH;
  if (!device.IsPhone()) return WIDE_SCREEN_WIDTH;
  const double filling = std::ceil(device.application_height * device.screen_width / device.screen_height);
  return std::clamp(filling, FIELD_WIDTH, WIDE_SCREEN_WIDTH);
}

void Engine::Update(double seconds) {
  scene.Update(seconds);
  if (scene.late_films.empty()) sounds.Update(seconds);  // the loudspeaker is held meanwhile
}

void Engine::ApplySettings() {
  for (const auto& [channel, volume] : settings.volume) sounds.SetVolume(channel, volume);
  const double width = FieldWidth();
  const bool changed = !change_screen_mode || change_screen_mode();
  if (changed) device.application_width = width;
  messages.Send(message::SCREEN_MODE_CHANGED,
                {{"full", settings.full_screen}, {"wide", settings.wide_screen}, {"failed", !changed}});
  messages.Send(message::INTERFACE_TEXTURES);
}

void Engine::PauseLevel(const std::string& owner) {
  const bool paused = scene.IsLevelPaused();
  scene.PauseLevel(owner);
  if (!paused) messages.Send(message::LEVEL_PAUSE, {{"pause", 1}});
}

void Engine::ResumeLevel(const std::string& owner) {
  const bool paused = scene.IsLevelPaused();
  scene.ResumeLevel(owner);
  if (paused && !scene.IsLevelPaused()) messages.Send(message::LEVEL_PAUSE, {{"pause", 0}});
}

}  // namespace engine

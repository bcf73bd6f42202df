#include "engine/engine.h"

namespace engine {

namespace {
constexpr double WIDE_SCREEN_WIDTH = 1366, FIELD_WIDTH = 1024;
}

Engine::Engine(std::filesystem::path root_folder, std::filesystem::path saves_folder)
    : root(std::move(root_folder)), saves(std::move(saves_folder)), scene(texts, trace) {
  trace.on_error = [this](const std::string& text) { messages.Send(message::SCRIPT_ERROR, {{"text", text}}); };
  config.Load((root / "assets/config.json").string());
  settings.Load(saves);
  for (const auto& [channel, volume] : settings.volume) sounds.SetVolume(channel, volume);
  device.application_width = settings.wide_screen ? WIDE_SCREEN_WIDTH : FIELD_WIDTH;
}

void Engine::Update(double seconds) {
  scene.Update(seconds);
  sounds.Update(seconds);
}

void Engine::ApplySettings() {
  for (const auto& [channel, volume] : settings.volume) sounds.SetVolume(channel, volume);
  const double width = settings.wide_screen ? WIDE_SCREEN_WIDTH : FIELD_WIDTH;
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

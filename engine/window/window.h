#pragma once
// The window: shows the scene, plays its sounds, and tells the engine what hand and keyboard do. The game never
// knows whether it is there.
#include <SDL.h>

#include <filesystem>
#include <functional>

#include "engine/engine.h"
#include "engine/window/mixer.h"
#include "engine/window/painter.h"
#include "engine/window/pointer.h"
#include "engine/window/screen.h"

namespace engine {

class Window {
 public:
  // Throws when no window can be opened.
  Window(Engine& engine, const std::string& title);
  ~Window();
  Window(const Window&) = delete;
  Window& operator=(const Window&) = delete;

  // Until the engine quits; `update` moves the game on by so many seconds.
  void Run(const std::function<void(double seconds)>& update);
  // One round of it: what the player did, the game's step, the picture.
  void Step(const std::function<void(double seconds)>& update);
  // What the window shows, as a .png.
  bool SaveScreenshot(const std::filesystem::path& file);

  int PicturesDrawn() const { return painter_.PicturesDrawn(); }  // from their files, so far

 private:
  struct Sdl {  // open for as long as the window lives
    Sdl();
    ~Sdl();
  };
  void Handle(const SDL_Event& event);
  void HandleWindow(const SDL_WindowEvent& event);
  void MovePointer(int x, int y);
  void SetAside(bool aside);
  void Pace(bool drew) const;
  void CountFrame(double seconds);

  Engine& engine_;
  Sdl sdl_;
  Screen screen_;
  Canvas canvas_;
  Painter painter_;
  Mixer mixer_;
  Pointer pointer_;
  Messages::Subscription screenshots_, paint_now_, exports_;

  Uint64 last_step_ = 0;   // by SDL's clock
  double frame_time_ = 0;  // seconds, of the last frames
  bool aside_ = false;     // minimised: time stands still
};

}  // namespace engine

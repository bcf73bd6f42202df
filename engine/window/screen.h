#pragma once
// The place to draw on: a window in the shape of what it shows, or the full screen.
#include <SDL.h>

#include <filesystem>
#include <memory>
#include <string>

#include "engine/engine.h"
#include "engine/window/view.h"

namespace engine {

class Screen {
 public:
  // Throws when no window can be opened.
  Screen(Engine& engine, const std::string& title);

  SDL_Renderer& Renderer() const { return *renderer_; }
  View GetView() const;
  Point ToField(int x, int y) const;  // from a place in the window, as the mouse tells it
  double SecondsBetweenFrames() const;

  void FollowShape();  // after a change of what is shown
  bool ApplyMode();    // full screen or not, as the settings say; false: it cannot be had
  bool SavePixels(const std::filesystem::path& file);

 private:
  struct Destroy {
    void operator()(SDL_Window* window) const { SDL_DestroyWindow(window); }
    void operator()(SDL_Renderer* renderer) const { SDL_DestroyRenderer(renderer); }
  };
  Point Pixels() const;

  Engine& engine_;
  std::unique_ptr<SDL_Window, Destroy> window_;
  std::unique_ptr<SDL_Renderer, Destroy> renderer_;
  double fitted_width_ = 0;
};

}  // namespace engine

#pragma once
// The mouse pointer's shape: the game's own pictures, or the system's.
#include <SDL.h>

#include <map>
#include <memory>

#include "engine/engine.h"

namespace engine {

class Pointer {
 public:
  explicit Pointer(Engine& engine) : engine_(engine) {}
  void Update();  // shows what the game wants now

 private:
  struct FreeCursor {
    void operator()(SDL_Cursor* cursor) const { SDL_FreeCursor(cursor); }
  };
  using Shape = std::unique_ptr<SDL_Cursor, FreeCursor>;
  Shape Make(const Cursor& cursor, bool own) const;

  Engine& engine_;
  std::map<std::pair<std::string, int>, Shape> shapes_;  // by picture, "" for the system's, and system shape
  SDL_Cursor* shown_ = nullptr;
};

}  // namespace engine

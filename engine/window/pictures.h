#pragma once
// The picture files that are in use, by their asset path without the ending.
#include <map>
#include <memory>
#include <string>

#include "engine/engine.h"
#include "engine/window/canvas.h"

namespace engine {

class Pictures {
 public:
  Pictures(Canvas& canvas, Engine& engine) : canvas_(canvas), engine_(engine) {}

  const Texture* Get(const std::string& path);  // null: there is no such file
  void SetGamma(double gamma);
  // What the last frame did not show goes, and missing files are looked for again.
  void ReleaseUnused();
  void NextFrame() { ++frame_; }

 private:
  struct Entry {
    std::unique_ptr<Texture> texture;
    int used = 0;  // in this frame
  };
  Canvas& canvas_;
  Engine& engine_;
  std::map<std::string, Entry> entries_;
  double gamma_ = 1;
  int frame_ = 0;
};

// The pixels of a picture file, four bytes each; null when there is none.
SDL_Surface* LoadPicture(Engine& engine, const std::string& path);

}  // namespace engine

#pragma once
// Pictures in which something moves: their layers, each drawn once, in the background if there is time. Where a layer
// is follows from the seconds alone.
#include <future>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/engine.h"
#include "engine/window/canvas.h"
#include "engine/window/svg_layers.h"

namespace engine {

struct FreeSurface {
  void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};

struct MovingLayer {
  SvgLayer svg;
  Rect rect;  // in the picture's own units
  std::unique_ptr<Texture> texture;
};

struct MovingPicture {
  Rect box;
  bool stretches = false;           // else its proportions are kept
  std::vector<MovingLayer> layers;  // from the lowest to the topmost
};

class MovingPictures {
 public:
  MovingPictures(Canvas& canvas, Engine& engine) : canvas_(canvas), engine_(engine) {}

  bool Moves(const std::string& path);  // by itself, or by a file that it uses
  // `width` is that of the whole picture in pixels. Waits until it is ready. Null: it cannot be read.
  const MovingPicture* Get(const std::string& path, int width);
  // Begins with a picture that will soon be seen; asked for in every frame, it is ready when it is needed.
  void Prepare(const std::string& path, int width);
  // Seconds since the object's picture came into sight, without those in which time stood still for it. They go on in
  // small steps, so that a room that only breathes is seldom painted.
  double SecondsOf(const std::string& object, const std::string& path, bool stands_still);

  void SetGamma(double gamma);
  void NextFrame();  // what the last one did not ask for goes

 private:
  struct Drawn {
    MovingPicture picture;
    std::vector<std::unique_ptr<SDL_Surface, FreeSurface>> pixels;  // of its layers, until they are textures
  };
  struct Entry {
    bool IsBusy() const;

    std::future<Drawn> drawing;
    Drawn drawn;
    std::size_t uploaded = 0;  // layers
    int used = 0;              // in this frame
  };
  struct Clock {
    double seconds = 0, looked_at = 0;
    int used = 0;  // in this frame
  };
  Drawn Draw(const std::filesystem::path& file, int width, bool hurry) const;
  Entry& Begin(const std::string& path, int width, bool hurry);
  void Upload(Entry& entry, std::size_t layers);

  Canvas& canvas_;
  Engine& engine_;
  double gamma_ = 1;
  int frame_ = 0;
  std::map<std::string, bool> moves_;
  std::map<std::pair<std::string, int>, Entry> entries_;
  std::map<std::pair<std::string, std::string>, Clock> clocks_;  // by object and picture
};

}  // namespace engine

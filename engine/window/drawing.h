#pragma once
// One picture on its way from its file to the screen. If something moves in it, it has several layers, and where they
// are follows from the seconds alone.
#include <atomic>
#include <future>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

#include "engine/window/canvas.h"
#include "engine/window/picture_file.h"
#include "engine/window/svg_layers.h"

namespace engine {

// The stages of its way, in their order; one that rests meanwhile waits again.
enum class Stage {
  Waits,    // for somebody to draw it
  InHands,  // of threads in the background: each draws a layer, and then the next
  Drawn,    // its layers become textures, one by one
  Ready,    // to be shown; or its file is damaged
};

struct WantedPicture {
  enum class Form { Itself, Light, Shadow, Moving };
  std::string path;  // without the ending
  PictureSize size;
  std::array<double, 4> cut{0, 0, 1, 1};
  Form form = Form::Itself;
  int rim = 0;  // pixels around a light or a shadow
  auto operator<=>(const WantedPicture&) const = default;
};

struct FreeSurface {
  void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};
using Pixels = std::unique_ptr<SDL_Surface, FreeSurface>;

struct Layer {
  SvgLayer svg;
  Rect rect;      // in the picture's own units
  Pixels pixels;  // until they are a texture
  std::shared_ptr<const Texture> texture;
};

struct Picture {
  Rect box;
  bool stretches = false;     // else its proportions are kept
  std::vector<Layer> layers;  // from the lowest to the topmost
};

class Drawing {
 public:
  Drawing(WantedPicture picture, std::filesystem::path file, const std::filesystem::path& root, double gamma);
  ~Drawing() { Rest(true); }
  Drawing(const Drawing&) = delete;
  Drawing& operator=(const Drawing&) = delete;

  Stage GetStage() const;
  void Draw();  // threads that do so together share its layers
  void DrawInBackground(int hands);
  int HandsBusy() const;                     // in the background
  void Rest(bool rests) { rests_ = rests; }  // nobody asks for it now: each hand ends with its layer
  void Upload(Canvas& canvas);               // the next layer, once all are drawn

  const Picture* Get() const { return fault_.empty() && !picture_.layers.empty() ? &picture_ : nullptr; }
  const std::string& Fault() const { return fault_; }

  bool Moves() const { return wanted.form == WantedPicture::Form::Moving; }

  const WantedPicture wanted;
  int used = 0;  // in this frame

 private:
  void Read();
  Layer* TakeLayer();
  Pixels DrawStill() const;
  std::pair<Rect, Pixels> DrawLayer(const SvgLayer& layer) const;

  const std::filesystem::path file_, assets_;
  const double gamma_;

  std::atomic<bool> rests_ = false;
  std::mutex mutex_;  // between the hands: the window looks only when they have ended
  Picture picture_;
  std::string fault_;
  bool is_read_ = false, is_ready_ = false;
  std::size_t taken_ = 0, uploaded_ = 0;       // layers
  std::vector<std::future<void>> background_;  // last: the rest lives until they have ended
};

}  // namespace engine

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
  Rect rect;           // in the picture's own units
  bool taken = false;  // by a thread that draws it
  Pixels pixels;       // until they are a texture
  std::unique_ptr<Texture> texture;
};

struct Picture {
  Rect box;
  bool stretches = false;     // else its proportions are kept
  std::vector<Layer> layers;  // from the lowest to the topmost
};

class Drawing {
 public:
  Drawing(WantedPicture picture, std::filesystem::path file, const std::filesystem::path& root, double gamma);
  ~Drawing() { is_over_ = true; }  // a thread that draws it ends with its layer
  Drawing(const Drawing&) = delete;
  Drawing& operator=(const Drawing&) = delete;

  void Draw();  // threads that do so together share its layers
  void DrawInBackground(int hands);
  void Rest(bool rests) { is_over_ = rests; }  // nobody asks for it now: each hand ends with its layer
  bool HasBegun() const { return HandsBusy() > 0 || IsAllTaken(); }
  int HandsBusy() const;  // in the background
  bool IsDrawn() const { return HandsBusy() == 0 && IsAllTaken(); }
  void WaitUntilDrawn() const;

  void Upload(Canvas& canvas);  // the next layer, when all are drawn
  bool IsReady() const { return is_ready_; }
  const Picture* Get() const { return fault_.empty() && !picture_.layers.empty() ? &picture_ : nullptr; }
  const std::string& Fault() const { return fault_; }

  bool Moves() const { return wanted.form == WantedPicture::Form::Moving; }

  const WantedPicture wanted;
  int used = 0;  // in this frame

 private:
  void Read();
  Layer* TakeLayer();
  bool IsAllTaken() const;  // or it cannot be read
  Pixels DrawStill() const;
  std::pair<Rect, Pixels> DrawLayer(const SvgLayer& layer) const;

  const std::filesystem::path file_, assets_;
  const double gamma_;

  std::atomic<bool> is_over_ = false;
  std::once_flag read_;
  Picture picture_;
  mutable std::mutex mutex_;
  std::string fault_;
  bool is_read_ = false;
  std::size_t uploaded_ = 0;
  bool is_ready_ = false;
  std::vector<std::future<void>> background_;  // last: the rest lives until they have ended
};

}  // namespace engine

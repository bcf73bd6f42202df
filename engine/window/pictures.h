#pragma once
// The pictures that are in use, each drawn once for each size that it has on the screen.
#include <functional>
#include <future>
#include <map>
#include <memory>
#include <string>

#include "engine/engine.h"
#include "engine/window/canvas.h"
#include "engine/window/picture_file.h"

namespace engine {

class Pictures {
 public:
  enum class Form { Itself, Light, Shadow };
  struct Wanted {
    std::string path;  // without the ending
    PictureSize size;
    std::array<double, 4> cut{0, 0, 1, 1};
    Form form = Form::Itself;
    int rim = 0;  // pixels around a light or a shadow
    auto operator<=>(const Wanted&) const = default;
  };

  Pictures(Canvas& canvas, Engine& engine);
  ~Pictures() { StopPreparing(true); }

  bool Has(const std::string& path);
  // Null: there is no such file, or it cannot be read. A new one is blank until DrawNew.
  const Texture* Get(const Wanted& wanted);
  // All at once, on all cores. False: there were none.
  bool DrawNew();
  // Begins with a picture that will soon be seen; asked for in every frame, it is ready when it is needed.
  void Prepare(const Wanted& wanted);
  void SetGamma(double gamma);
  // What the last frame did not show goes, and missing files are looked for again.
  void ReleaseUnused();
  void NextFrame();
  int Drawn() const { return drawn_; }  // how often a file was turned into pixels

 private:
  struct Entry {
    std::unique_ptr<Texture> texture;
    int used = 0;  // in this frame
  };
  using Drawing = std::future<SDL_Surface*>;
  struct Prepared {  // in the background
    Drawing drawing;
    int used = 0;  // in this frame
  };
  std::function<SDL_Surface*()> DrawingOf(const Wanted& wanted) const;  // for any thread
  void Keep(const Wanted& wanted, Drawing drawing);
  void StopPreparing(bool all);

  Canvas& canvas_;
  Engine& engine_;
  std::map<std::string, std::optional<std::filesystem::path>> files_;
  std::set<std::string> unreadable_;
  std::map<Wanted, Entry> entries_;
  std::set<Wanted> new_;
  std::map<Wanted, Prepared> prepared_;
  const Texture blank_{nullptr, SDL_Surface{}};
  double gamma_ = 1;
  int frame_ = 0, drawn_ = 0;
};

// The pixels of a picture at its own size; null when there is none.
SDL_Surface* LoadPicture(Engine& engine, const std::string& path);
void Brighten(SDL_Surface& surface, double gamma);

}  // namespace engine

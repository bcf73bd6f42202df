#pragma once
// The pictures that are in use, each drawn once for each size that it has on the screen: in the background if there is
// time, and by all cores as soon as it is seen.
#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/engine.h"
#include "engine/window/canvas.h"
#include "engine/window/drawing.h"

namespace engine {

class Pictures {
 public:
  Pictures(Canvas& canvas, Engine& engine);

  bool Has(const std::string& path);
  bool Moves(const std::string& path);  // by itself, or by a file that it uses
  // Null: there is no such file, or it cannot be read. A new one is blank until DrawNew.
  const Picture* Get(const WantedPicture& wanted);
  // All at once, on all cores. False: there were none.
  bool DrawNew();
  // Begins with a picture that will soon be seen; asked for in every frame, it is ready when it is needed.
  // False: not yet.
  bool Prepare(const WantedPicture& wanted);
  // What is there of it in another size, until that one is ready; null: nothing.
  const Picture* InAnotherSize(const WantedPicture& wanted);
  double Gamma() const { return gamma_; }
  void SetGamma(double gamma);  // draws all anew
  // What the last frame did not show goes, and missing files are looked for again.
  void ReleaseUnused();
  void NextFrame();
  int Drawn() const { return drawn_; }  // how often a file was turned into pixels

 private:
  Drawing& Find(const WantedPicture& wanted);
  void Upload(Drawing& drawing);
  bool IsUnused(const Drawing& drawing) const { return drawing.used < frame_ && drawing.GetStage() != Stage::InHands; }

  Canvas& canvas_;
  Engine& engine_;
  std::map<std::string, std::optional<std::filesystem::path>> files_;
  std::map<std::string, bool> moves_;
  std::set<std::string> unreadable_;
  std::map<WantedPicture, Drawing> drawings_;
  std::vector<Drawing*> new_;
  Picture blank_;
  double gamma_ = 1;
  int frame_ = 0, drawn_ = 0, in_background_ = 0;
};

// The pixels of a picture at its own size; null when there is none.
SDL_Surface* LoadPicture(Engine& engine, const std::string& path);

}  // namespace engine

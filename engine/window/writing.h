#pragma once
// Draws texts, every letter where the engine's texts place it.
#include <SDL_ttf.h>

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/engine.h"
#include "engine/window/canvas.h"

namespace engine {

class Writing {
 public:
  Writing(Canvas& canvas, Engine& engine);

  void Draw(const TextLook& look, const Matrix& frame, const Ink& ink);
  // What the text covers, seen from its object.
  Rect Area(const TextLook& look, const Matrix& frame) { return LayoutOf(look, ScaleOf(frame)).area; }
  // Forgets what was not drawn for a while.
  void NextFrame();

 private:
  struct Run {  // letters in a row, of one colour
    std::string letters;
    std::optional<Colour> colour;
    double x = 0, y = 0, width = 0;
    std::unique_ptr<Texture> fill, outline;
    double rise = 0;      // from the top of the two down to where the letters stand
    double squeezed = 1;  // a font of its own is fitted into the measured width
  };
  struct Layout {
    std::vector<Run> runs;
    Rect area;
    int used = 0;  // in this frame
  };
  struct CloseFont {
    void operator()(TTF_Font* font) const { TTF_CloseFont(font); }
  };
  double ScaleOf(const Matrix& frame) const;  // pixels to a point
  Layout& LayoutOf(const TextLook& look, double scale);
  TTF_Font* FontOf(const std::string& path);
  void Render(Run& run, const TextLook& look, double scale);

  Canvas& canvas_;
  Engine& engine_;
  std::map<std::string, std::unique_ptr<TTF_Font, CloseFont>> fonts_;
  std::map<std::string, Layout> layouts_;
  int frame_ = 0;
};

}  // namespace engine

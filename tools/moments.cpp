// Shows a picture that moves, or a whole film, at several moments, side by side, as the game draws it:
//
//   build/dev/moments FILE.svg... SECONDS OUT.png [COUNT] [FROM TO] [WIDTH]
//
// Several files are the shots of a film that lasts so many SECONDS, with the game's cuts between them. COUNT moments
// (12) from second FROM to TO (0 to SECONDS), each WIDTH pixels wide (480). The files lie under assets/.
#include <SDL_image.h>
#include <SDL_ttf.h>

#include <cmath>
#include <cstdio>
#include <iostream>

#include "engine/engine.h"
#include "engine/utf8.h"
#include "engine/window/painter.h"
#include "engine/window/picture_file.h"
#include "engine/window/svg_text.h"

namespace {

namespace fs = std::filesystem;
using namespace engine;

constexpr double FIELD = 1000;  // points across each moment
constexpr double LETTERS = 30, RIM = 2;

struct Sheet {
  std::vector<fs::path> files;
  double length = 4, from = 0, to = 4;
  int count = 12, width = 480;
};

fs::path AssetsAbove(fs::path file) {
  while (file.has_relative_path() && file.filename() != "assets") file = file.parent_path();
  return file;
}

void Paint(const Sheet& sheet, const fs::path& out) {
  const fs::path assets = AssetsAbove(sheet.files[0]);
  const Rect box = BoxOfSvg(WholeSvgText(sheet.files[0], assets));
  const double height = FIELD * box.h / box.w, scale = (sheet.width - RIM) / FIELD;
  const int columns = std::max(1, static_cast<int>(std::lround(std::sqrt(sheet.count * box.h / box.w * 1.4))));
  const int rows = (sheet.count + columns - 1) / columns, row_height = static_cast<int>(height * scale + RIM);
  SDL_Surface* pixels =
      SDL_CreateRGBSurfaceWithFormat(0, columns * sheet.width, rows * row_height, 32, SDL_PIXELFORMAT_ARGB8888);
  // SDL's own renderer would give all that turns saw-toothed edges.
  SDL_Window* window = SDL_CreateWindow("moments", 0, 0, sheet.width, row_height, SDL_WINDOW_HIDDEN);
  SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, 0);
  {
    Engine game(assets.parent_path(), fs::temp_directory_path() / "moments");
    game.trace.writer = [](const std::string& line) { std::cout << line << "\n"; };
    SceneFacts facts;
    for (const fs::path& file : sheet.files)
      facts.pictures[""].push_back(fs::relative(file, assets).replace_extension().string());
    if (sheet.files.size() > 1) facts.caption = "below what is shown";  // a film cuts from shot to shot
    facts.lengths[""] = sheet.length;
    game.scene.Create("vid_shot", Kind::Video, {.x = FIELD / 2, .y = height / 2, .width = FIELD, .height = height});
    game.scene.Tell("vid_shot", facts);
    game.scene.Attach("vid_shot", SCREEN);
    game.scene.Create("txt_time", Kind::Text,
                      {.x = LETTERS / 2, .y = LETTERS, .font_size = LETTERS, .outline = 2, .align = Align::Left});
    game.scene.Attach("txt_time", SCREEN);
    game.scene.Play("vid_shot");

    Canvas canvas(*renderer);
    Painter painter(canvas, game);
    double now = 0;
    for (int i = 0; i < sheet.count; ++i) {
      const double time = sheet.from + (sheet.to - sheet.from) * i / std::max(1, sheet.count - 1);
      game.Update(std::min(time, sheet.length - 0.001) - now);
      now = std::min(time, sheet.length - 0.001);
      char words[16];
      std::snprintf(words, sizeof words, "%.2f", time);
      game.scene.Set("txt_time", {.raw_text = words});
      painter.Paint({.scale = scale, .origin = {}, .shown = {0, 0, FIELD, height}}, true);
      canvas.Paint();  // showing has used it up
      auto* row = static_cast<Uint8*>(pixels->pixels) + i / columns * row_height * pixels->pitch;
      SDL_RenderReadPixels(renderer, nullptr, pixels->format->format, row + i % columns * sheet.width * 4,
                           pixels->pitch);
    }
  }
  IMG_SavePNG(pixels, out.c_str());
  SDL_DestroyRenderer(renderer);
  SDL_DestroyWindow(window);
  SDL_FreeSurface(pixels);
}

}  // namespace

int main(int count, char** words) {
  Sheet sheet;
  int at = 1;
  for (; at < count && fs::path(words[at]).extension() == ".svg"; ++at)
    sheet.files.push_back(fs::absolute(words[at]).lexically_normal());
  if (sheet.files.empty() || count < at + 2) {
    std::cout << "moments FILE.svg... SECONDS OUT.png [COUNT] [FROM TO] [WIDTH]\n";
    return 1;
  }
  const auto number = [&](int next, double usual) { return at + next < count ? std::atof(words[at + next]) : usual; };
  sheet.length = number(0, 4);
  sheet.count = static_cast<int>(number(2, sheet.count));
  sheet.from = number(3, 0);
  sheet.to = number(4, sheet.length);
  sheet.width = static_cast<int>(number(5, sheet.width));
  SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
  if (SDL_Init(SDL_INIT_VIDEO) != 0 || TTF_Init() != 0) {
    std::cout << SDL_GetError() << "\n";
    return 1;
  }
  Paint(sheet, words[at + 1]);
}

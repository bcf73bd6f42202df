#include "engine/window/screen.h"

#include <SDL_image.h>

#include <algorithm>
#include <stdexcept>

namespace engine {

namespace {

constexpr int USUAL_REFRESH_RATE = 60;
// What the desktop puts around a window, and bars of its own that it may not tell of.
constexpr double BORDERS_ACROSS = 16, BORDERS_DOWN = 96;

template <class T>
T* Opened(T* made) {
  if (!made) throw std::runtime_error(std::string("No window can be opened: ") + SDL_GetError());
  return made;
}

}  // namespace

Screen::Screen(Engine& engine, const std::string& title)
    : engine_(engine),
      window_(Opened(SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, 1, 1,
                                      SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI | SDL_WINDOW_HIDDEN))),
      renderer_(Opened(SDL_CreateRenderer(window_.get(), -1, SDL_RENDERER_PRESENTVSYNC))) {
  FollowShape();
  SDL_ShowWindow(window_.get());
  if (engine_.settings.full_screen) engine_.device.full_screen_forced = !ApplyMode();
}

Point Screen::Pixels() const {
  int width = 0, height = 0;
  SDL_GetRendererOutputSize(renderer_.get(), &width, &height);
  return {1.0 * width, 1.0 * height};
}

View Screen::GetView() const {
  return View::Fit(Pixels(), engine_.device.application_width, engine_.device.application_height);
}

Point Screen::ToField(int x, int y) const {
  int width = 0, height = 0;
  SDL_GetWindowSize(window_.get(), &width, &height);
  const Point pixels = Pixels();  // more than the window's own units on some displays
  return GetView().ToField({x * pixels.x / width, y * pixels.y / height});
}

double Screen::SecondsBetweenFrames() const {
  SDL_DisplayMode display{};
  SDL_GetCurrentDisplayMode(SDL_GetWindowDisplayIndex(window_.get()), &display);
  return 1.0 / (display.refresh_rate > 0 ? display.refresh_rate : USUAL_REFRESH_RATE);
}

void Screen::FollowShape() {
  const double width = engine_.device.application_width, height = engine_.device.application_height;
  const bool is_free = !(SDL_GetWindowFlags(window_.get()) & (SDL_WINDOW_FULLSCREEN_DESKTOP | SDL_WINDOW_MAXIMIZED));
  if (width == fitted_width_ || !is_free) return;
  fitted_width_ = width;
  SDL_Rect room{0, 0, static_cast<int>(width), static_cast<int>(height)};
  SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(window_.get()), &room);
  const double scale = std::min({1.0, (room.w - BORDERS_ACROSS) / width, (room.h - BORDERS_DOWN) / height});
  SDL_SetWindowSize(window_.get(), static_cast<int>(width * scale), static_cast<int>(height * scale));
  SDL_SetWindowPosition(window_.get(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED);
}

bool Screen::ApplyMode() {
  bool& full = engine_.settings.full_screen;
  if (SDL_SetWindowFullscreen(window_.get(), full ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0) == 0) return true;
  engine_.trace(std::string("The screen mode cannot be changed: ") + SDL_GetError());
  full = !full;
  return false;
}

bool Screen::SavePixels(const std::filesystem::path& file) {
  const Point size = Pixels();
  SDL_Surface* pixels =
      SDL_CreateRGBSurfaceWithFormat(0, static_cast<int>(size.x), static_cast<int>(size.y), 32, SDL_PIXELFORMAT_RGBA32);
  const bool saved =
      pixels &&
      SDL_RenderReadPixels(renderer_.get(), nullptr, SDL_PIXELFORMAT_RGBA32, pixels->pixels, pixels->pitch) == 0 &&
      IMG_SavePNG(pixels, file.c_str()) == 0;
  SDL_FreeSurface(pixels);
  return saved;
}

}  // namespace engine

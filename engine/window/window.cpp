#include "engine/window/window.h"

#include <SDL_image.h>
#include <SDL_ttf.h>

#include <algorithm>
#include <stdexcept>

#include "engine/window/keys.h"

#if __has_feature(address_sanitizer)
// What the desktop's message bus keeps to the end is not ours to free.
extern "C" const char* __lsan_default_suppressions() { return "leak:libdbus"; }
#endif

namespace engine {

namespace {

constexpr double LONGEST_STEP = 0.1;  // seconds: after a hold-up the game goes on where it was
constexpr double FRAME = 1 / 60.0, CHEAP_FRAME = 1 / 30.0;
constexpr int WAIT_ASIDE = 500;  // milliseconds

[[noreturn]] void Fail(const std::string& what) { throw std::runtime_error(what + ": " + SDL_GetError()); }

template <class T>
T* Opened(T* made) {
  if (!made) Fail("No window can be opened");
  return made;
}

}  // namespace

Window::Sdl::Sdl() {
  if (SDL_Init(SDL_INIT_VIDEO) != 0) Fail("No window can be opened");
  if (TTF_Init() != 0) Fail("No text can be drawn");
  IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);
}

Window::Sdl::~Sdl() {
  IMG_Quit();
  TTF_Quit();
  SDL_Quit();
}

Window::Window(Engine& engine, const std::string& title)
    : engine_(engine),
      window_(Opened(SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, 1, 1,
                                      SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI | SDL_WINDOW_HIDDEN))),
      renderer_(Opened(SDL_CreateRenderer(window_.get(), -1, SDL_RENDERER_PRESENTVSYNC))),
      canvas_(*renderer_),
      painter_(canvas_, engine),
      mixer_(engine),
      pointer_(engine) {
  FitWindow();
  SDL_ShowWindow(window_.get());
  if (engine_.settings.full_screen) ApplyScreenMode();
  SDL_StartTextInput();
  engine_.change_screen_mode = [this] { return ApplyScreenMode(); };
  engine_.release_resources = [this] {
    painter_.ReleaseUnused();
    mixer_.ReleaseUnused();
  };
  engine_.open_web_page = [](const std::string& url) {
    return (url.starts_with("https://") || url.starts_with("http://")) && SDL_OpenURL(url.c_str()) == 0;
  };
}

Window::~Window() {
  engine_.change_screen_mode = nullptr;
  engine_.release_resources = nullptr;
  engine_.open_web_page = nullptr;
}

void Window::Run(const std::function<void(double)>& update) {
  while (!engine_.Quitting()) Step(update);
}

void Window::Step(const std::function<void(double)>& update) {
  if (aside_) SDL_WaitEventTimeout(nullptr, WAIT_ASIDE);
  for (SDL_Event event; SDL_PollEvent(&event);) Handle(event);

  const Uint64 now = SDL_GetPerformanceCounter();
  const double passed = static_cast<double>(now - last_step_) / static_cast<double>(SDL_GetPerformanceFrequency());
  const bool is_first = last_step_ == 0;
  last_step_ = now;
  if (aside_) return;
  update(is_first ? 0 : std::min(passed, LONGEST_STEP));
  if (engine_.device.application_width != fitted_width_) FitWindow();
  pointer_.Update();
  drew_ = painter_.Paint(CurrentView());
  Pace();
}

void Window::Pace() {
  // The display holds a drawn frame until its time, if it can; what is not drawn must wait by itself.
  double frame = engine_.settings.performance_mode ? CHEAP_FRAME : FRAME;
  SDL_DisplayMode display{};
  if (drew_ && SDL_GetCurrentDisplayMode(SDL_GetWindowDisplayIndex(window_.get()), &display) == 0 &&
      display.refresh_rate > 0 && !engine_.settings.performance_mode)
    frame = 0.9 / display.refresh_rate;
  const double taken = static_cast<double>(SDL_GetPerformanceCounter() - last_step_) /
                       static_cast<double>(SDL_GetPerformanceFrequency());
  if (taken < frame) SDL_Delay(static_cast<Uint32>((frame - taken) * 1000));
}

void Window::Handle(const SDL_Event& event) {
  switch (event.type) {
    case SDL_QUIT:
      engine_.messages.Send(message::CLOSING);
      engine_.Quit();
      break;
    case SDL_MOUSEMOTION: MovePointer(event.motion.x, event.motion.y); break;
    case SDL_MOUSEBUTTONDOWN:
      MovePointer(event.button.x, event.button.y);
      if (event.button.button == SDL_BUTTON_LEFT) engine_.scene.PressPointer();
      break;
    case SDL_MOUSEBUTTONUP:
      MovePointer(event.button.x, event.button.y);
      if (event.button.button == SDL_BUTTON_LEFT) engine_.scene.ReleasePointer();
      break;
    case SDL_TEXTINPUT: engine_.messages.Send(message::TYPED, {{"text", event.text.text}}); break;
    case SDL_KEYDOWN:
      if (engine_.device.developer && event.key.keysym.sym == SDLK_PRINTSCREEN)
        SaveScreenshot(engine_.saves / "screenshot.png");
      TellKey(engine_, event.key.keysym);
      break;
    case SDL_WINDOWEVENT: HandleWindow(event.window); break;
    case SDL_RENDER_TARGETS_RESET: painter_.PaintAnew(); break;
    default: break;
  }
}

void Window::HandleWindow(const SDL_WindowEvent& event) {
  switch (event.event) {
    case SDL_WINDOWEVENT_LEAVE:
      if (engine_.scene.Dragged().empty()) engine_.scene.LeavePointer();
      break;
    case SDL_WINDOWEVENT_MINIMIZED: SetAside(true); break;
    case SDL_WINDOWEVENT_RESTORED:
    case SDL_WINDOWEVENT_MAXIMIZED: SetAside(false); break;
    case SDL_WINDOWEVENT_EXPOSED:
    case SDL_WINDOWEVENT_SIZE_CHANGED: painter_.PaintAnew(); break;
    default: break;
  }
}

void Window::SetAside(bool aside) {
  if (aside == aside_) return;
  aside_ = aside;
  mixer_.Suspend(aside);
  engine_.messages.Send(aside ? message::PAUSED : message::RESUMED);
}

View Window::CurrentView() const {
  int width = 0, height = 0;
  SDL_GetRendererOutputSize(renderer_.get(), &width, &height);
  const Device& device = engine_.device;
  return View::Fit({1.0 * width, 1.0 * height}, device.application_width, device.application_height);
}

void Window::MovePointer(int x, int y) {
  int width = 0, height = 0, pixels_across = 0;
  SDL_GetWindowSize(window_.get(), &width, &height);
  SDL_GetRendererOutputSize(renderer_.get(), &pixels_across, nullptr);
  const double pixels = static_cast<double>(pixels_across) / width;  // to one of the window's own units
  const View view = CurrentView();
  const Point field = view.ToField({x * pixels, y * pixels});
  // The black beside the field is nowhere; only what is dragged stops at the edge.
  if (view.shown.Holds(field))
    engine_.scene.MovePointer(field);
  else if (engine_.scene.Dragged().empty())
    engine_.scene.LeavePointer();
  else
    engine_.scene.MovePointer(view.Nearest(field));
}

void Window::FitWindow() {
  const Device& device = engine_.device;
  fitted_width_ = device.application_width;
  if (SDL_GetWindowFlags(window_.get()) & (SDL_WINDOW_FULLSCREEN_DESKTOP | SDL_WINDOW_MAXIMIZED)) return;
  SDL_Rect room{0, 0, 1 << 15, 1 << 15};
  SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(window_.get()), &room);
  const double scale = std::min({1.0, room.w / device.application_width, room.h / device.application_height});
  SDL_SetWindowSize(window_.get(), static_cast<int>(device.application_width * scale),
                    static_cast<int>(device.application_height * scale));
  SDL_SetWindowPosition(window_.get(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED);
}

bool Window::ApplyScreenMode() {
  Settings& settings = engine_.settings;
  const bool done =
      SDL_SetWindowFullscreen(window_.get(), settings.full_screen ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0) == 0;
  if (!done) {
    engine_.trace(std::string("The screen mode cannot be changed: ") + SDL_GetError());
    settings.full_screen = !settings.full_screen;
  }
  return done;
}

bool Window::SaveScreenshot(const std::filesystem::path& file) {
  int width = 0, height = 0;
  SDL_GetRendererOutputSize(renderer_.get(), &width, &height);
  SDL_Surface* pixels = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32);
  if (!pixels) return false;
  canvas_.Paint();
  const bool saved =
      SDL_RenderReadPixels(renderer_.get(), nullptr, SDL_PIXELFORMAT_RGBA32, pixels->pixels, pixels->pitch) == 0 &&
      IMG_SavePNG(pixels, file.c_str()) == 0;
  SDL_FreeSurface(pixels);
  return saved;
}

}  // namespace engine

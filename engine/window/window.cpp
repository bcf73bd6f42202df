#include "engine/window/window.h"

#include <SDL_image.h>
#include <SDL_ttf.h>

#include <algorithm>
#include <stdexcept>

#include "engine/window/keys.h"
#include "engine/window/picture_export.h"

#if __has_feature(address_sanitizer)
// What the desktop's message bus keeps to the end is not ours to free.
extern "C" const char* __lsan_default_suppressions() { return "leak:libdbus"; }
#endif

namespace engine {

namespace {

constexpr double NEWEST_FRAME_COUNTS = 0.1;  // its share in the frame rate
constexpr double LONGEST_STEP = 0.1;         // seconds: after a hold-up the game goes on where it was
constexpr double FRAME = 1 / 60.0, CHEAP_FRAME = 1 / 30.0;
constexpr int WAIT_ASIDE = 500;  // milliseconds

double SecondsSince(Uint64 time) {
  return static_cast<double>(SDL_GetPerformanceCounter() - time) / static_cast<double>(SDL_GetPerformanceFrequency());
}

// "1.png", "2.png", ...
std::filesystem::path NewFile(const std::filesystem::path& folder) {
  std::filesystem::create_directories(folder);
  int number = 1;
  const auto file = [&] { return folder / (std::to_string(number) + ".png"); };
  while (std::filesystem::exists(file())) ++number;
  return file();
}

}  // namespace

Window::Sdl::Sdl() {
  // Left to itself, SDL takes a driver that shows nothing when there is no display. SDL_VIDEODRIVER still wins.
  SDL_SetHint(SDL_HINT_VIDEODRIVER, SDL_getenv("XDG_RUNTIME_DIR") ? "x11,wayland,KMSDRM" : "x11,KMSDRM");
  if (SDL_Init(SDL_INIT_VIDEO) != 0 || TTF_Init() != 0)
    throw std::runtime_error(std::string("No window can be opened. Is there a display? (") + SDL_GetError() + ")");
  IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);
}

Window::Sdl::~Sdl() {
  IMG_Quit();
  TTF_Quit();
  SDL_Quit();
}

Window::Window(Engine& engine, const std::string& title)
    : engine_(engine),
      screen_(engine, title),
      canvas_(screen_.Renderer()),
      painter_(canvas_, engine),
      mixer_(engine),
      pointer_(engine) {
  SDL_StartTextInput();
  engine_.change_screen_mode = [this] { return screen_.ApplyMode(); };
  engine_.release_resources = [this] { painter_.ReleaseUnused(); };
  engine_.open_web_page = [](const std::string& url) {
    return (url.starts_with("https://") || url.starts_with("http://")) && SDL_OpenURL(url.c_str()) == 0;
  };
  screenshots_ = engine_.messages.Subscribe(message::SAVE_SCREENSHOT, [this](const Parameters&) {
    const auto file = NewFile(engine_.saves / "screenshots");
    if (!SaveScreenshot(file)) engine_.trace("The screenshot could not be saved as " + file.string());
  });
  exports_ = DrawExportedPictures(engine_);
  paint_now_ =
      engine_.messages.Subscribe(message::PAINT_NOW, [this](const Parameters&) { painter_.Paint(screen_.GetView()); });
}

Window::~Window() {
  engine_.scene.late_films.clear();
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
  mixer_.Update();

  const double passed = last_step_ ? SecondsSince(last_step_) : 0;
  last_step_ = SDL_GetPerformanceCounter();
  if (aside_) return;
  update(std::min(passed, LONGEST_STEP));
  screen_.FollowShape();
  pointer_.Update();
  Pace(painter_.Paint(screen_.GetView()));
  mixer_.Suspend(!engine_.scene.late_films.empty());  // a film's sound comes with its picture
  CountFrame(passed);
}

void Window::CountFrame(double seconds) {
  frame_time_ += (seconds - frame_time_) * NEWEST_FRAME_COUNTS;
  engine_.device.frame_rate = frame_time_ > 0 ? 1 / frame_time_ : 0;
  engine_.device.draw_calls = painter_.PiecesDrawn();
}

void Window::Pace(bool drew) const {
  // The display holds a drawn frame until its time, if it can; what is not drawn must wait by itself.
  double frame = drew ? 0.9 * screen_.SecondsBetweenFrames() : FRAME;
  if (engine_.settings.performance_mode) frame = CHEAP_FRAME;
  const double left = frame - SecondsSince(last_step_);
  if (left > 0) SDL_Delay(static_cast<Uint32>(left * 1000));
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
        engine_.messages.Send(message::SAVE_SCREENSHOT);
      TellKey(engine_, event.key.keysym);
      break;
    case SDL_WINDOWEVENT: HandleWindow(event.window); break;
    case SDL_AUDIODEVICEREMOVED: mixer_.LoseDevice(event.adevice.which); break;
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
  engine_.messages.Send(aside ? message::PAUSE_SHOW : message::PAUSE_HIDE);
}

void Window::MovePointer(int x, int y) {
  const Point field = screen_.ToField(x, y);
  const View view = screen_.GetView();
  // The black beside the field is nowhere; only what is dragged stops at the edge.
  if (view.shown.Holds(field))
    engine_.scene.MovePointer(field);
  else if (engine_.scene.Dragged().empty())
    engine_.scene.LeavePointer();
  else
    engine_.scene.MovePointer(view.Nearest(field));
}

bool Window::SaveScreenshot(const std::filesystem::path& file) {
  painter_.Paint(screen_.GetView(), true);
  canvas_.Paint();  // showing has used it up
  return screen_.SavePixels(file);
}

}  // namespace engine

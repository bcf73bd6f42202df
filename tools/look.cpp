// Looks at the game as a player would see it, for those who build its scenes:
//
//   xvfb-run build/dev/look upto:use_spring room:rm_seafront wait:2 click:gzz_seafront_boat wait:1 shot:/tmp/boat.png
//
//   upto:EVENT     as if all events of its chapter before EVENT were done; first of all
//   room:ROOM      where the chapter goes on; first of all
//   start:levelscr the secret room, or another start point; first of all
//   tips:          with the tutorials, which are off otherwise; first of all
//   found:30       so many of each kind of collectible were found; first of all
//   menu:          from the start of the game, as a new player; menu:Anna as somebody who played before; first of all
//   root:DIR       shows the pictures and scenes of another clone; first of all
//   window:1920x1080, wide:0   the window's size, and without the wide screen; first of all
//   type:TEXT      wait:SECONDS   point:OBJECT   click:OBJECT   drag:OBJECT>OBJECT   shot:FILE.png   under:X,Y tells
//   what lies there
//   pause:   as when the window loses the focus   done:EVENT tells whether it is   reload: closes the game and goes on
//   set:platform=android   a configuration value; first of all   phone:signin   the phone shows this dialog
//   see:EVENT goes where the event happens, and opens its puzzle; see:PLACE to a scene, a close-up or an item's view
//   skip: skips the puzzle, or the part of it that is played
//   at:X,Y clicks at a point of the field   at:X,Y>X,Y>… drags along them   key:Escape presses a key (SDL's names)
//   hide:OBJECT   bare: leaves the scene alone in the picture, or an item's view
//   alt:F1 the same with Alt   hover:X,Y only moves there   -  reads further orders from the standard input, as they
//   come
//   record:FOLDER  from now on, 20 pictures of each second that is waited: 00000.png and on; "record:" ends it
//   begin:EVENT    its film or talk begins, as for a player who comes into the room (start elsewhere: room:ROOM)
#include <iostream>

#include "engine/window/keys.h"
#include "engine/window/window.h"
#include "game/levels/common/puzzles/room_puzzle.h"
#include "game/levels/stories.h"
#include "tests/play/player.h"

namespace {

std::pair<string, string> Split(const string& text, char at) {
  const auto place = text.find(at);
  return {text.substr(0, place), place == string::npos ? "" : text.substr(place + 1)};
}

void PressAt(Player& player, const string& points) {
  engine::Scene& scene = player.engine->scene;
  const auto go = [&](const string& point) {
    scene.MovePointer({std::stod(point), std::stod(Split(point, ',').second)});
    player.Wait(0.1);
  };
  go(points);
  scene.PressPointer();
  for (string way = points; !way.empty(); way = Split(way, '>').second) go(way);
  scene.ReleasePointer();
  player.Wait(0.1);
}

constexpr double RECORDED_STEP = 1 / 20.0, ROOM_OPENS = 1.5;  // seconds

struct Recorder {
  // Waits, and saves what is seen meanwhile.
  void Wait(Player& player, engine::Window& window, double seconds) {
    if (folder.empty()) return player.Wait(seconds);
    for (double passed = 0; passed < seconds - RECORDED_STEP / 2; passed += RECORDED_STEP) {
      player.Wait(RECORDED_STEP);
      std::array<char, 16> file{};
      std::snprintf(file.data(), file.size(), "%05d.png", saved++);
      window.SaveScreenshot(folder / file.data());
    }
  }
  std::filesystem::path folder;  // "": nothing is recorded
  int saved = 0;
};

// Tells which part of a wide screenshot, 16 : 9, a close-up fills within its frame, or an item's view:
// "924x520+221+124"
void TellPart(const engine::Scene& scene, const string& place) {
  const Object& view = scene.Get(place);
  const Point middle = scene.OnScreen(place);
  const double under_frame = place.starts_with("zz_") ? 20 : 0;
  const long height = std::lround(std::max(view.height - under_frame, (view.width - under_frame) * 9 / 16));
  const long width = height * 16 / 9;
  const long left = std::lround(middle.x) + (1366 - 1024) / 2 - width / 2, top = std::lround(middle.y) - height / 2;
  std::cout << "Fills " << width << "x" << height << "+" << left << "+" << top << "\n";
}

void GoAndSee(Player& player, const string& what) {
  Level& level = *player.game->level;
  const auto event = level.ld.hint.find(what);
  const string place = event == level.ld.hint.end() ? what : event->second.Place();
  const string room = place.starts_with("zz_") ? level.ld.RoomOf(place) : place;
  if (place.starts_with("inv_complex_"))
    level.ld.ShowComplexItem(place.substr(string("inv_complex_").size()));
  else if (player.Room() != room)
    level.cmn.GotoRoom(room);
  player.WaitForQuiet();
  if (place != room) level.cmn.GotoSubRoom(place);
  player.WaitForQuiet();
  if (player.Look(place).width > 0) TellPart(player.engine->scene, place);
  const string puzzle = "gfx_" + GetObjectName(place) + "_" + what + "_zone";
  if (what.starts_with("win_") && player.CanReach(puzzle)) player.Click(puzzle);
  player.WaitForQuiet();
}

void HideInterface(engine::Scene& scene) {
  for (const Object* part : scene.Get("interface_root").children)
    if (part->name != "int_complex_inv") scene.Set(part->name, {.visible = false});
  for (const char* way_out :
       {"btn_int_complex_inv_impl_close", "obj_int_complex_inv_impl_exit", "txt_int_complex_inv_impl_exit"})
    scene.Set(way_out, {.visible = false});
}

}  // namespace

int main(int count, char** arguments) {
  const vector<string> orders(arguments + 1, arguments + count);
  std::map<string, string> first;
  for (const string& order : orders) first.insert(Split(order, ':'));
  Player player(first.contains("root") ? first["root"] : PROJECT_ROOT);
  std::optional<string> in_menu;  // who plays
  if (first.contains("menu")) in_menu = first["menu"];
  if (first.contains("wide")) player.engine->settings.wide_screen = first["wide"] == "1";
  const Chapter& chapter = StoryOf(first.contains("upto") ? first["upto"] : first["room"]);
  ProfileState state = ProfileBefore(chapter, first["upto"].empty() ? chapter.events.front() : first["upto"]);
  Progress& progress = state.progress[chapter.progress];
  progress.common.currentroom = first["room"];
  if (first.contains("tips"))
    for (const string& tutorial : chapter.tutorials) progress.events.erase(tutorial);
  Achievements& earned = state.achievements;
  for (vector<bool>* kind : {&earned.puzzle, &earned.card, &earned.miniature, &earned.morphtrash})
    std::fill_n(kind->begin(), std::min<std::size_t>(std::atoi(first["found"].c_str()), kind->size()), true);
  for (const string& order : orders)
    if (const auto [what, with] = Split(order, ':'); what == "set")
      player.engine->config.Set(Split(with, '=').first, Split(with, '=').second);
  player.engine->BecomeDevice();
  player.engine->device.developer = player.engine->config.On("developer");
  player.engine->device.editor = !player.engine->config.Get("editor").empty();
  player.engine->ApplySettings();
  player.engine->trace.writer = [](const string& line) { std::cout << line << "\n"; };
  if (in_menu != "") {
    player.NewProfile(in_menu.value_or("Tester"));
    player.engine->profiles.Save(ToText(state));
  }

  std::optional<engine::Window> window;
  window.emplace(*player.engine, "look");
  in_menu ? player.game->Start() : player.Enter(first.contains("start") ? first["start"] : chapter.name);
  Recorder recorder;
  const auto wait = [&](double seconds) { recorder.Wait(player, *window, seconds); };
  // Some films start by themselves when the room is entered; other things wait for a click.
  const auto begin = [&](const string& event) {
    const HintRecord where = player.game->level->ld.hint.at(event);
    player.game->level->cmn.GotoRoom(where.room);
    wait(ROOM_OPENS);
    if (player.CanReach(where.use_place)) player.Click(where.use_place);
  };
  const auto obey = [&](const string& order) {
    const auto [what, with] = Split(order, ':');
    if (what == "hover") player.engine->scene.MovePointer({std::stod(with), std::stod(Split(with, ',').second)});
    if (what == "window") {
      const auto [width, height] = Split(with, 'x');
      SDL_SetWindowSize(SDL_GetWindowFromID(1), std::stoi(width), std::stoi(height));
    }
    if (what == "point") player.engine->scene.MovePointer(player.engine->scene.OnScreen(with));
    if (what == "phone") player.engine->phone.Request("dialog", "show", with);
    if (what == "pause") player.engine->messages.Send(engine::message::PAUSE_SHOW);
    if (what == "type") player.engine->messages.Send(engine::message::TYPED, {{"text", with}});
    if (what == "see") GoAndSee(player, with);
    if (what == "skip") {
      if (auto* puzzle = player.game->level->ld.PuzzleNow()) puzzle->Skip();
      player.WaitForQuiet();
    }
    if (what == "bare") HideInterface(player.engine->scene);
    if (what == "hide") player.engine->scene.Set(with, {.visible = false});
    if (what == "wait") wait(std::stod(with));
    if (what == "begin") begin(with);
    if (what == "record") {
      recorder = {.folder = with};
      if (!with.empty()) std::filesystem::create_directories(with);
    }
    if (what == "click") player.Click(with);
    if (what == "drag") player.Drag(Split(with, '>').first, Split(with, '>').second);
    if (what == "at") PressAt(player, with);
    if (what == "key") TellKey(*player.engine, {.sym = SDL_GetKeyFromName(with.c_str())});
    if (what == "alt") TellKey(*player.engine, {.sym = SDL_GetKeyFromName(with.c_str()), .mod = KMOD_LALT});
    if (what == "reload") {
      window.reset();
      player.Reload();
      window.emplace(*player.engine, "look");
    }
    if (what == "done") std::cout << with << (player.IsDone(with) ? " is done\n" : " is not done\n");
    if (what == "under") {
      const auto [x, y] = Split(with, ',');
      std::cout << with << ": " << player.engine->scene.ObjectAt({std::stod(x), std::stod(y)}) << "\n";
    }
    if (what == "shot") {
      window->Step([](double) {});
      std::cout << (window->SaveScreenshot(with) ? "" : "not ") << "saved " << with << std::endl;
    }
  };
  for (const string& order : orders) obey(order);
  if (first.contains("-"))
    for (string order; std::cin >> order;) obey(order);
}

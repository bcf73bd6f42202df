// The window without a screen: SDL's dummy display shows what would be seen, and takes what a hand would do.
#include "engine/window/window.h"

#include <SDL_image.h>
#include <gmock/gmock.h>

#include <fstream>

#include "engine/picture_rules.h"
#include "engine/scene_file.h"
#include "tests/temporary_folder.h"

using namespace engine;
using testing::ElementsAre;

class WindowTest : public testing::Test {
 protected:
  WindowTest() {
    for (const char* part : {"SDL_VIDEODRIVER", "SDL_AUDIODRIVER"}) setenv(part, "dummy", 1);
    setenv("SDL_RENDER_DRIVER", "software", 1);
    game.device.application_width = 1024;
    window = std::make_unique<Window>(game, "Test");
    Resize(1024, 768);  // a pixel to a point, although the dummy display is no larger
  }

  static void Resize(int width, int height) {
    for (Uint32 id = 1; id < 100; ++id)
      if (SDL_Window* made = SDL_GetWindowFromID(id)) SDL_SetWindowSize(made, width, height);
  }
  void Step() {
    window->Step([this](double) { game.Update(1 / 60.0); });
  }
  void Show(const char* name, Kind kind, const Changes& changes, const char* parent = SCREEN) {
    game.scene.Create(name, kind, changes);
    game.scene.Attach(name, parent);
  }
  SDL_Surface& Screenshot() {
    Step();
    const auto file = folder.path / "shot.png";
    EXPECT_TRUE(window->SaveScreenshot(file));
    screenshot.reset(IMG_Load(file.c_str()));
    return *screenshot;
  }
  static std::array<int, 3> ColourAt(SDL_Surface& pixels, int x, int y) {
    const auto* pixel = static_cast<Uint8*>(pixels.pixels) + y * pixels.pitch + x * pixels.format->BytesPerPixel;
    return {pixel[0], pixel[1], pixel[2]};
  }
  void Write(const std::string& path, const std::string& text) {
    std::filesystem::create_directories((folder.path / "assets" / path).parent_path());
    std::ofstream(folder.path / "assets" / path) << text;
  }
  void Draw(const std::string& path, const std::string& shapes) {
    Write(path + ".svg", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="-5 -5 10 10">)" + shapes + "</svg>");
  }
  static std::string Square(const std::string& fill) { return R"(<path d="M-5-5h10v10H-5z" fill=")" + fill + "\"/>"; }
  void Load(const std::string& objects) {
    Write("attic/room.json", R"({"screen": [)" + objects + "]}");
    LoadSceneFiles(game.scene, {folder.path / "assets/attic/room.json"});
  }
  // Its shot takes a few steps to draw.
  void BeginLargeFilm() {
    std::string lights;
    for (int i = 0; i < 60; ++i)
      lights += R"(<g><animate attributeName="opacity" values="1" dur="1s"/>)" + Square("red") + "</g>";
    Draw("attic/crowd", lights);
    Load(R"({"name": "vid_film", "at": [500, 300], "size": 600, "length": 8, "frames": ["crowd"], "caption": "film"})");
    game.scene.Play("vid_film");
  }
  void Send(SDL_Event event) { SDL_PushEvent(&event); }

  struct Free {
    void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
  };
  TemporaryFolder folder;
  Engine game{folder.path, folder.path};
  std::unique_ptr<Window> window;
  std::unique_ptr<SDL_Surface, Free> screenshot;
};

TEST_F(WindowTest, ShowsPicturesAsTheSceneTells) {
  // Red above, blue below.
  SDL_Surface* picture = SDL_CreateRGBSurfaceWithFormat(0, 40, 40, 32, SDL_PIXELFORMAT_RGBA32);
  const SDL_Rect upper{0, 0, 40, 20}, lower{0, 20, 40, 20};
  SDL_FillRect(picture, &upper, SDL_MapRGB(picture->format, 255, 0, 0));
  SDL_FillRect(picture, &lower, SDL_MapRGB(picture->format, 0, 0, 255));
  std::filesystem::create_directory(folder.path / "assets");
  IMG_SavePNG(picture, (folder.path / "assets/flag.png").c_str());
  SDL_FreeSurface(picture);

  const auto flag = [&](const char* name, Changes changes, const char* parent = SCREEN) {
    changes.picture = "assets/flag";
    changes.width = changes.height = 40;
    Show(name, Kind::Picture, changes, parent);
  };
  flag("plain", {.x = 100, .y = 100});
  flag("half_turned", {.x = 200, .y = 100, .angle = 3.14159265});
  flag("quarter_turned", {.x = 300, .y = 100, .angle = 1.57079633});
  flag("faint", {.x = 400, .y = 100, .alpha = 0.5});
  flag("tinted", {.x = 500, .y = 100, .colour = Colour{0.5, 1, 1}});
  flag("cropped", {.x = 600, .y = 100, .crop = Rect{-20, -20, 20, 40}});
  flag("under", {.x = 700, .y = 100});
  flag("added", {.x = 700, .y = 120, .blend = Blend::Add});
  flag("hidden", {.x = 800, .y = 100, .visible = false});
  Show("group", Kind::Group, {.x = 100, .y = 300, .scale = 2, .alpha = 0.5});
  flag("inheriting", {.x = 50}, "group");

  const struct {
    const char* what;
    int x, y;
    std::array<int, 3> colour;
  } points[] = {
      {"upper half", 100, 90, {255, 0, 0}},
      {"lower half", 100, 110, {0, 0, 255}},
      {"half turn", 200, 110, {255, 0, 0}},
      {"quarter turn, to the left", 290, 100, {255, 0, 0}},
      {"half seen", 400, 90, {128, 0, 0}},
      {"half the red", 500, 90, {128, 0, 0}},
      {"inside the crop", 590, 90, {255, 0, 0}},
      {"outside the crop", 610, 90, {0, 0, 0}},
      {"red light on blue", 700, 110, {255, 0, 255}},
      {"hidden", 800, 90, {0, 0, 0}},
      {"twice as large, half seen", 235, 265, {128, 0, 0}},
  };
  SDL_Surface& shot = Screenshot();
  ASSERT_EQ(shot.w, 1024);
  for (const auto& point : points) {
    const auto colour = ColourAt(shot, point.x, point.y);
    for (std::size_t i = 0; i < 3; ++i) EXPECT_NEAR(colour[i], point.colour[i], 3) << point.what << ", part " << i;
  }
}

TEST_F(WindowTest, DrawsWhatTheSceneDataNames) {
  std::vector<std::string> trace;
  game.trace.writer = [&](const std::string& line) { trace.push_back(line); };
  Draw("things/ruby",
       R"(<linearGradient id="paint"><stop stop-color="red"/></linearGradient>)" + Square("url(#paint)"));
  Draw("attic/spr_sea", Square("blue"));
  Draw("attic/halves",
       R"(<linearGradient id="paint"><stop stop-color="lime"/></linearGradient><use href="things/ruby.svg"/>)"
       R"x(<path d="M0-5h5v10H0z" fill="url(#paint)"/>)x");
  Draw("attic/borrowed", Square("url(things/ruby.svg#paint)"));
  Draw("attic/spr_astray", R"(<use href="nowhere.svg"/>)");
  Draw("attic/spr_torn", "<path");
  Load(R"({"name": "spr_sea", "at": [50, 50], "size": [80, 40]}, ["ruby", 150, 50, 40],
          {"name": "spr_halves", "at": [250, 50], "size": 40, "picture": "halves"}, ["./halves", 350, 50, -40],
          {"name": "spr_cut", "at": [450, 50], "size": 40, "picture": "halves", "cut": [5, 0, 5, 5, 10, 10]},
          {"name": "spr_borrowed", "at": [550, 50], "size": 40, "picture": "borrowed", "colour": "#800000"},
          {"name": "spr_unseen", "at": [650, 50], "size": 40, "picture": ""},
          {"name": "gfx_zone", "at": [750, 50], "size": 40},
          {"name": "spr_torn", "at": [100, 300], "size": 200}, {"name": "spr_astray", "at": [400, 300], "size": 200},
          {"name": "spr_lit", "at": [50, 150], "size": 40, "picture": "spr_sea"}, {"name": "spr_lit_light"})");

  const struct {
    const char* what;
    int x, y;
    std::array<int, 3> colour;
  } points[] = {
      {"the file of its name", 50, 50, {0, 0, 255}},
      {"proportions are kept", 15, 50, {0, 0, 0}},
      {"clutter", 150, 50, {255, 0, 0}},
      {"another file keeps its own ids", 240, 50, {255, 0, 0}},
      {"and so does the one that uses it", 260, 50, {0, 255, 0}},
      {"mirrored", 340, 50, {0, 255, 0}},
      {"cut out", 435, 50, {0, 255, 0}},
      {"the paint of another file, tinted", 550, 50, {128, 0, 0}},
      {"on purpose not drawn", 650, 50, {0, 0, 0}},
      {"a zone", 750, 50, {0, 0, 0}},
  };
  SDL_Surface& shot = Screenshot();
  for (const auto& point : points) EXPECT_EQ(ColourAt(shot, point.x, point.y), point.colour) << point.what;
  EXPECT_GT(ColourAt(shot, 72, 150)[0], 80) << "a light lies around its owner";
  EXPECT_GT(ColourAt(shot, 20, 220)[2], 20) << "a box stands for what cannot be read";
  Step();
  EXPECT_THAT(trace,
              testing::UnorderedElementsAre(testing::HasSubstr("spr_torn.svg"), testing::HasSubstr("spr_astray.svg")));
}

TEST_F(WindowTest, AClipShowsWhatFollowsFromFunctionAndFrame) {
  for (const char* colour : {"red", "lime", "blue"}) Draw(std::string("attic/") + colour, Square(colour));
  Load(R"({"name": "anm_lid", "at": [50, 50], "size": 40, "picture": "blue", "frames": ["blue", "red", "lime"],
           "clips": {"open": [2, "red", "lime"], "shut": [0.6, "lime", "red"], "leave": [1, "red", ""], "idle": 0.5}})");
  const auto seen = [&] { return ColourAt(Screenshot(), 50, 50); };
  game.scene.Set("anm_lid", {.frame = 1});
  EXPECT_THAT(seen(), ElementsAre(255, 0, 0));
  game.scene.Pose("anm_lid", "leave", 999);
  EXPECT_THAT(seen(), ElementsAre(0, 0, 0));
  game.scene.Play("anm_lid", "open");
  game.Update(1.5);
  EXPECT_THAT(ShowingOf(game.scene.Get("anm_lid")).blend, testing::DoubleNear(0.75, 0.01));
  game.Update(1);
  EXPECT_THAT(seen(), ElementsAre(0, 255, 0));
  game.scene.Pose("anm_lid", "open");
  EXPECT_THAT(seen(), ElementsAre(255, 0, 0));
  game.scene.Play("anm_lid", "shut");
  for (const auto& [seconds, blend] : {std::pair{0.3, 0}, {0.25, 1}}) {
    game.Update(seconds);
    EXPECT_EQ(ShowingOf(game.scene.Get("anm_lid")).blend, blend) << "no lid is open and shut for long";
  }
  game.scene.Play("anm_lid", "idle");
  EXPECT_THAT(seen(), ElementsAre(0, 0, 255));
  EXPECT_NE(ShowingOf(game.scene.Get("anm_lid")).shake, 0);
}

TEST_F(WindowTest, AFilmCutsToItsNextShotWhenItsSentenceComes) {
  Load(R"({"name": "vid_film", "size": 40, "length": 10, "frames": ["red", "lime"], "caption": "film"})");
  game.scene.Play("vid_film", "");
  for (const auto& [seconds, blend] : {std::pair{4.95, 0}, {0.1, 1}}) {
    game.Update(seconds);
    EXPECT_EQ(ShowingOf(game.scene.Get("vid_film")).blend, blend) << "who is in both shots is not seen twice";
  }
}

TEST_F(WindowTest, WhoMovesHasNeverTwoPosesAtOnce) {
  Load(R"({"name": "anm_host", "moves": true, "size": 40, "clips": {"give": [0.4, "red", "lime"]}})");
  game.scene.Play("anm_host", "give");
  for (int step = 0; step < 20; ++step) {
    game.Update(0.02);
    EXPECT_THAT(ShowingOf(game.scene.Get("anm_host")).blend, testing::AnyOf(0, 1));
  }
}

TEST_F(WindowTest, AFilmsPictureMovesWithItsTime) {
  Draw("attic/still", Square("blue"));
  Draw("attic/boat", Square("blue") + R"(<g><animateTransform attributeName="transform" type="translate" values="0;10"
           dur="4s" fill="freeze"/><path d="M-7-5h4v10h-4z" fill="red"/></g>)");
  Load(R"({"name": "vid_film", "at": [500, 400], "size": 100, "length": 8, "frames": ["still", "boat"]})");
  game.scene.Play("vid_film");
  game.Update(3.5);  // the boat begins to appear
  for (const int moved : {25, 50, 75}) {
    game.Update(1);
    SDL_Surface& shot = Screenshot();
    EXPECT_THAT(ColourAt(shot, 450 + moved, 400), ElementsAre(255, 0, 0)) << moved;
    EXPECT_THAT(ColourAt(shot, 450 + moved + 24, 400), ElementsAre(0, 0, 255)) << moved;
  }
}

TEST_F(WindowTest, NobodyIsSeenThroughWhileAFilmsPictureFades) {
  Draw("attic/sea",
       Square("blue") + R"(<g><animate attributeName="opacity" values="1" dur="1s"/>)" + Square("red") + "</g>");
  Load(R"({"name": "vid_film", "at": [500, 400], "size": 100, "length": 8, "frames": ["sea"]})");
  game.scene.Play("vid_film");
  game.scene.Set("vid_film", {.alpha = 0.5});
  EXPECT_THAT(ColourAt(Screenshot(), 500, 400), ElementsAre(testing::AllOf(testing::Gt(125), testing::Lt(130)), 0, 0));
}

TEST_F(WindowTest, AFilmBeginsOnceItsShotIsDrawn) {
  BeginLargeFilm();
  Step();
  EXPECT_THAT(game.scene.late_films, ElementsAre("vid_film"));
  const auto& share = game.scene.Get("vid_film").player.share;
  const double begun = share;
  for (int i = 0; i < 1000 && !game.scene.late_films.empty(); ++i) Step();
  EXPECT_EQ(share, begun);
  Step();
  EXPECT_GT(share, begun);
  EXPECT_EQ(window->PicturesDrawn(), 1);
}

TEST_F(WindowTest, AFilmIsSeenWhileTheWindowGrows) {
  BeginLargeFilm();
  do Step();
  while (!game.scene.late_films.empty());
  Resize(1200, 900);
  Step();
  SDL_Delay(250);
  Step();
  EXPECT_TRUE(game.scene.late_films.empty());
}

TEST_F(WindowTest, TwoThingsFadeSideBySide) {
  for (const char* colour : {"red", "blue"})
    Draw(std::string("attic/") + colour,
         Square(colour) + R"(<g><animate attributeName="opacity" values="1" dur="1s"/><path/></g>)");
  Load(R"({"name": "spr_left", "picture": "red", "at": [100, 100], "size": 100, "moves": true, "alpha": 0.5},
          {"name": "spr_right", "picture": "blue", "at": [300, 100], "size": 100, "moves": true, "alpha": 0.5})");
  SDL_Surface& shot = Screenshot();
  EXPECT_THAT(ColourAt(shot, 100, 100), ElementsAre(128, 0, 0));
  EXPECT_THAT(ColourAt(shot, 300, 100), ElementsAre(0, 0, 128));
}

TEST_F(WindowTest, WhatTurnsWhileItFadesLeavesNoTrail) {
  Draw("attic/red", Square("red") + R"(<g><animate attributeName="opacity" values="1" dur="1s"/><path/></g>)");
  Load(R"({"name": "spr_red", "picture": "red", "at": [100, 100], "size": 100, "moves": true, "alpha": 0.5})");
  EXPECT_THAT(ColourAt(Screenshot(), 55, 55), ElementsAre(128, 0, 0));
  game.scene.Set("spr_red", {.angle = 0.8});
  EXPECT_THAT(ColourAt(Screenshot(), 55, 55), ElementsAre(0, 0, 0));
}

TEST_F(WindowTest, APicturesFileMayBeginWithWordsAboutAnother) {
  Write("attic/spr_boat.svg",
        "<!-- as large as ship.svg --><svg xmlns='http://www.w3.org/2000/svg' viewBox='-5 -5 10 10'>" + Square("red") +
            "</svg>");
  Load(R"({"name": "spr_boat", "at": [50, 50], "size": 40, "moves": true})");
  EXPECT_THAT(ColourAt(Screenshot(), 50, 50), ElementsAre(255, 0, 0));
}

TEST_F(WindowTest, FollowsTheBrightnessWithoutDrawingItsPicturesAnew) {
  Draw("attic/spr_fog", Square("#808080"));
  Load(R"({"name": "spr_fog", "at": [50, 50], "size": 40})");
  const auto seen = [&] {
    SDL_Renderer* renderer = nullptr;
    for (Uint32 id = 1; id < 100 && !renderer; ++id) renderer = SDL_GetRenderer(SDL_GetWindowFromID(id));
    const SDL_Rect pixel{50, 50, 1, 1};
    Uint32 colour = 0;
    Step();
    SDL_RenderReadPixels(renderer, &pixel, SDL_PIXELFORMAT_ARGB8888, &colour, 4);
    return static_cast<int>(colour & 255);
  };
  EXPECT_EQ(seen(), 128);
  for (const auto& [gamma, brightness] : {std::pair{0.5, 64}, {1.5, 161}, {1.0, 128}, {1.25, 147}}) {
    game.settings.gamma = gamma;
    EXPECT_NEAR(seen(), brightness, 1) << gamma;
  }
  EXPECT_EQ(window->PicturesDrawn(), 1);
  SDL_Delay(600);
  EXPECT_NEAR(seen(), 147, 1);
  EXPECT_EQ(window->PicturesDrawn(), 2);
}

TEST_F(WindowTest, WhatLivesInARoomStandsStillWithItsTime) {
  Draw("attic/spr_lamp", Square("blue") + R"(<g><animate attributeName="opacity" values="0;0;1;1" keyTimes="0;.5;.5;1"
           dur="2s" repeatCount="indefinite"/>)" +
                             Square("red") + "</g>");
  Load(R"({"name": "spr_lamp", "at": [100, 100], "size": 100, "moves": true},
           {"name": "spr_thing", "picture": "spr_lamp", "at": [300, 100], "size": 100})");
  const auto red = [&](int x) { return ColourAt(Screenshot(), x, 100)[0]; };
  const auto pass = [&](double seconds) { game.Update(seconds); };
  EXPECT_EQ(red(100), 0);
  EXPECT_EQ(red(300), 255) << "without movement all of it is seen";
  pass(1.2);
  EXPECT_EQ(red(100), 255);
  game.scene.Set("spr_lamp", {.active = false});
  pass(1);
  EXPECT_EQ(red(100), 255);
  game.scene.Set("spr_lamp", {.active = true});
  pass(1);
  EXPECT_EQ(red(100), 0);
  game.settings.performance_mode = true;
  EXPECT_EQ(red(100), 255) << "on a weak machine all stands still";
}

TEST_F(WindowTest, WhatComesNextIsReadyWhenItIsSeen) {
  Draw("attic/spr_next", Square("red"));
  Load(R"({"name": "spr_next", "at": [50, 50], "size": 40})");
  game.scene.Detach("spr_next");
  game.scene.comes_next = [] { return std::vector<std::string>{"spr_next"}; };
  for (int i = 0; i < 500 && window->PicturesDrawn() == 0; ++i) Step();
  ASSERT_EQ(window->PicturesDrawn(), 1);
  game.scene.Attach("spr_next", SCREEN);
  EXPECT_EQ(ColourAt(Screenshot(), 50, 50)[0], 255);
  EXPECT_EQ(window->PicturesDrawn(), 1);
}

TEST_F(WindowTest, WhatIsSeenBeforeItIsReadyIsThereAtOnce) {
  std::string lights;
  for (const char* colour : {"blue", "lime", "red"})
    lights += R"(<g><animate attributeName="opacity" values="1" dur="1s"/>)" + Square(colour) + "</g>";
  Draw("attic/spr_next", lights);
  Load(R"({"name": "spr_next", "at": [500, 300], "size": 600, "moves": true})");
  game.scene.Detach("spr_next");
  game.scene.comes_next = [] { return std::vector<std::string>{"spr_next"}; };
  Step();
  game.scene.Attach("spr_next", SCREEN);
  EXPECT_THAT(ColourAt(Screenshot(), 500, 300), ElementsAre(255, 0, 0));
}

TEST_F(WindowTest, StretchesItsPicturesUntilItsSizeRests) {
  Draw("attic/spr_ball", Square("red"));
  Load(R"({"name": "spr_ball", "at": [50, 50], "size": 40})");
  Step();
  for (int width = 1000; width > 900; width -= 10) {
    Resize(width, 768);
    Step();
  }
  EXPECT_EQ(window->PicturesDrawn(), 1);
  SDL_Delay(250);
  Step();
  EXPECT_EQ(window->PicturesDrawn(), 2);
}

TEST_F(WindowTest, DrawsNoPictureAgainWhileItMovesOrZooms) {
  Draw("attic/spr_ball", Square("red"));
  Load(R"({"name": "spr_ball", "at": [50, 50], "size": 40})");
  game.scene.Animate("spr_ball", Track::Scale, {{0, STRAIGHT, 0.1}, {0.1, STRAIGHT, 1.5}, {0.2, STRAIGHT, 1}});
  game.scene.Animate("spr_ball", Track::Position, {{0}, {0.2, STRAIGHT, 300, 200}});
  for (int i = 0; i < 15; ++i) Step();
  EXPECT_EQ(window->PicturesDrawn(), 1);

  // But after its room was left
  game.scene.Detach("spr_ball");
  Step();
  game.ReleaseResources();
  game.scene.Attach("spr_ball", SCREEN);
  Step();
  EXPECT_EQ(window->PicturesDrawn(), 2);
}

TEST(Film, IsToldASentenceAtATime) {
  const std::string caption = R"(Night. She cries "Help!" Nobody comes... yet)";
  const char* sentences[] = {"Night.", R"(She cries "Help!")", "Nobody comes...", "yet"};
  for (int i = 0; i < 4; ++i) EXPECT_EQ(SentenceAt(caption, (i + 0.5) / 4), sentences[i]);
  EXPECT_EQ(SentenceAt(caption, 1), "yet");
}

TEST_F(WindowTest, WritesTextsAsWideAsTheyAreMeasured) {
  const std::string text = "AVATAR office, final fiasco: Type To Yellow.";
  Show("text", Kind::Text, {.x = 512, .y = 384, .raw_text = text, .font_size = 32});
  SDL_Surface& shot = Screenshot();
  int left = shot.w, right = 0;
  for (int y = 0; y < shot.h; ++y)
    for (int x = 0; x < shot.w; ++x)
      if (ColourAt(shot, x, y)[0] > 64) left = std::min(left, x), right = std::max(right, x);
  EXPECT_NEAR(right - left, Texts::Width(text, 32), 5);
  EXPECT_NEAR((left + right) / 2.0, 512, 3);
}

TEST_F(WindowTest, TellsTheGameWhatHandAndKeyboardDo) {
  std::vector<std::string> heard;
  const auto listen = [&](const char* id, const char* what) {
    return game.messages.Subscribe(
        id, [&heard, id, what](const Parameters& p) { heard.push_back(id + Read(p, what).Text()); });
  };
  const std::vector<Messages::Subscription> subscriptions = {listen(message::TYPED, "text"),
                                                             listen(message::KEY, "key"), listen(message::CLOSING, "")};
  Show("key", Kind::Picture,
       {.x = 300, .y = 200, .input = true, .width = 20, .height = 20, .press = [&] { heard.push_back("press"); }});

  SDL_Event press{.type = SDL_MOUSEBUTTONDOWN}, typed{.type = SDL_TEXTINPUT}, key{.type = SDL_KEYDOWN};
  press.button.button = SDL_BUTTON_LEFT;
  press.button.x = 305;
  press.button.y = 195;
  typed.text.text[0] = 'J';
  key.key.keysym.sym = SDLK_RETURN;
  Send(press);
  Send(typed);
  Send(key);
  Send({.type = SDL_QUIT});
  Step();
  EXPECT_THAT(heard, ElementsAre("press", std::string(message::TYPED) + "J", std::string(message::KEY) + "enter",
                                 message::CLOSING));
  EXPECT_TRUE(game.Quitting());
}

TEST(View, FitsTheFieldIntoAnyWindow) {
  const struct {
    const char* what;
    Point window;
    double shown_width;
    Point pixel, field;
  } cases[] = {
      {"as it is", {1024, 768}, 1024, {10, 20}, {10, 20}},
      {"wide: the field is in the middle", {1366, 768}, 1366, {0, 0}, {-171, 0}},
      {"wide, twice as large", {2732, 1536}, 1366, {2732, 1536}, {1195, 768}},
      {"bars left and right", {1920, 768}, 1024, {448, 0}, {0, 0}},
      {"bars above and below", {1024, 1000}, 1024, {0, 116}, {0, 0}},
  };
  for (const auto& each : cases)
    EXPECT_EQ(View::Fit(each.window, each.shown_width, 768).ToField(each.pixel), each.field) << each.what;
}

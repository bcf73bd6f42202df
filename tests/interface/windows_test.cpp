#include "game/shared/interface/int_window.h"
#include "tests/interface/widgets.h"

class WindowsTest : public Widgets {
 protected:
  WindowsTest() {
    interface.WidgetAdd("int_window");
    for (const char* window : {"wnd_a", "wnd_b"})
      scene.Create(window, engine::Kind::Group, {.width = 300, .height = 200});
  }
  bool InputLeftBehind() { return Look("int_window").input || Look("int_window").active; }
};

TEST_F(WindowsTest, OnlyTheTopWindowTakesInput) {
  interface.WindowShow("wnd_a");
  Pass(0.1);
  interface.WindowShow("wnd_b");  // covers the first one on its way
  Pass(0.5);
  EXPECT_FALSE(Look("wnd_a").input);
  EXPECT_NEAR(Look("wnd_a").colour.r, 0.1, 1e-6);
  EXPECT_TRUE(Click("wnd_b"));
  interface.WindowHide("wnd_b");
  Pass(0.5);
  EXPECT_TRUE(Click("wnd_a"));
  EXPECT_EQ(Look("wnd_a").colour.r, 1);
  interface.WindowHide("wnd_a");
  Pass(0.5);
  EXPECT_FALSE(InputLeftBehind());
}

TEST_F(WindowsTest, WindowsClosedInTheWrongOrderLeaveNothingBehind) {
  interface.WindowShow("wnd_a");
  interface.WindowShow("wnd_b");
  Pass(0.5);
  interface.WindowHide("wnd_a");
  interface.WindowHide("wnd_unknown");
  Pass(0.5);
  EXPECT_FALSE(scene.IsShown("wnd_a"));
  EXPECT_TRUE(Click("wnd_b"));
  interface.WindowHide("wnd_b");
  Pass(0.5);
  EXPECT_FALSE(scene.IsShown("wnd_b"));
  EXPECT_FALSE(InputLeftBehind());
}

TEST_F(WindowsTest, AWindowAskedForWhileItLeavesStays) {
  int opened = 0;
  const auto open = [&] { interface.WindowShow("wnd_a", [&] { ++opened; }); };
  open();
  open();
  EXPECT_EQ(opened, 2) << "filled in anew";
  Pass(0.5);
  interface.WindowHide("wnd_a");
  Pass(0.1);
  open();
  Pass(0.5);
  EXPECT_TRUE(Click("wnd_a"));
}

TEST_F(WindowsTest, BackClosesWhatLiesOnTop) {
  struct Modes : DialogKind {
    using DialogKind::DialogKind;
    void Open(const string&) override {}
    void ButtonMouseDown(const string&, const string&) override {}
    void Close() override { cmn.DialogWindowHide("gamemode_custom"); }
  };
  level.cmn.dialog["gamemode_custom"] = std::make_unique<Modes>(level);
  scene.Create("wnd_dialog_gamemode_custom", Kind::Group);
  EXPECT_FALSE(interface.GetIntShown());
  interface.WindowShow("wnd_a");
  level.cmn.DialogWindowShow("gamemode_custom");
  Pass(0.5);
  EXPECT_TRUE(interface.GetIntShown());
  Pass(0.5);
  EXPECT_TRUE(Click("wnd_a"));
  EXPECT_TRUE(interface.GetIntShown());
  EXPECT_FALSE(interface.GetIntShown());
}

// What all widgets share.
#include "tests/interface/widgets.h"

#include <gmock/gmock.h>

#include "game/interface/widget_modules.h"

using testing::IsEmpty;

TEST_F(Widgets, EveryWidgetFindsItsObjectsAndTexts) {
  for (const char* holder : {"int_inventory"}) interface.WidgetAdd(holder);
  for (const auto& [widget, kind] : AllWidgets()) EXPECT_TRUE(interface.WidgetAdd(widget)) << widget;
  Pass(1);
  EXPECT_THAT(scene.AskedForButNeverThere(), IsEmpty());
  EXPECT_THAT(engine.texts.Missing(), IsEmpty());
}

TEST_F(Widgets, AWidgetTakesInputWhileItIsWantedAndShown) {
  const string widget = "int_button_reset", zone = "obj_int_button_reset";
  interface.WidgetAdd(widget);
  EXPECT_FALSE(Click(zone));
  interface.ButtonResetShow();
  Pass(0.2);
  EXPECT_FALSE(Click(zone)) << "on its way";
  Pass(0.3);
  EXPECT_TRUE(Click(zone));

  interface.WidgetSetInput(widget, false);
  interface.ButtonResetHide();
  Pass(1);
  interface.ButtonResetShow();
  Pass(1);
  EXPECT_FALSE(Click(zone)) << "shown, but somebody wants it quiet";
  interface.WidgetSetInput(widget, true);
  EXPECT_TRUE(Click(zone));

  interface.WidgetSetVisible(widget, false);
  EXPECT_FALSE(Click(zone));
  interface.WidgetSetVisible(widget, true, true);
  EXPECT_EQ(Look(widget).alpha, 0);
  Pass(0.6);
  EXPECT_EQ(Look(widget).alpha, 1);
  EXPECT_TRUE(Click(zone));
}

TEST_F(Widgets, OfTwoCallsTheLastOneWins) {
  auto* reset = interface.WidgetAdd("int_button_reset");
  interface.ButtonResetShow();
  Pass(0.1);
  interface.ButtonResetHide();
  Pass(0.1);
  interface.ButtonResetShow();
  Pass(1);
  EXPECT_EQ(reset->GetState(), Widget::SHOWN);
  interface.ButtonResetHide();
  Pass(0.1);
  interface.ButtonResetShow();
  interface.ButtonResetHide();
  Pass(1);
  EXPECT_EQ(reset->GetState(), Widget::HIDDEN);
  EXPECT_FALSE(Look("int_button_reset").active);
}

TEST_F(Widgets, ButtonsKeepToTheEdgesOfAWideScreen) {
  interface.WidgetAdd("int_button_guide");
  interface.WidgetAdd("int_button_menu");
  for (const double width : {1366.0, 1024.0}) {
    engine.device.application_width = width;
    engine.messages.Send(engine::message::INTERFACE_TEXTURES);
    EXPECT_EQ(Look("int_button_guide_impl").x, (1024 - width) / 2);
    EXPECT_EQ(Look("int_button_menu_impl").x, (width - 1024) / 2);
    EXPECT_EQ(Look("spr_int_button_menu_back_add").visible, width > 1024);
  }
}

TEST(Frame, GrowsAroundItsContentWithinItsLimits) {
  struct Case {
    FrameSide side;
    double content, size;
  };
  for (const auto& [side, content, size] : {
           Case{{.corner = 102}, 100, 204},  // never smaller than its corners
           Case{{.corner = 88, .border = 80}, 300, 380},
           Case{{.border = 80, .least = 220, .greatest = 440}, 20, 220},
           Case{{.border = 80, .least = 220, .greatest = 440}, 700, 440},
           Case{{.least = 600, .greatest = 600}, 40, 600},
           Case{{.least = 300, .greatest = 200}, 40, 200},
       })
    EXPECT_EQ(side.Around(content), size) << content;
}

TEST_F(Widgets, AFrameStandsAroundItsMiddle) {
  scene.Create("grd_x", engine::Kind::Grid);
  scene.Create("pnt_x_rgt_bot", engine::Kind::Group);
  interface.FrameGridSet("x", {.width = {.corner = 20}, .height = {.corner = 10, .border = 1}}, 221, 100);
  const auto& grid = Look("grd_x").grid;
  ASSERT_EQ(grid.size(), 16u);
  EXPECT_EQ(grid[0], (engine::Point{-110, -50}));
  EXPECT_EQ(grid[6], (engine::Point{90, -40}));
  EXPECT_EQ(grid[15], (engine::Point{110, 50}));
  EXPECT_EQ(Look("pnt_x_rgt_bot").x, 110.5);
  EXPECT_EQ(Look("pnt_x_rgt_bot").y, 50.5);
}

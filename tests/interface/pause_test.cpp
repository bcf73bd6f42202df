#include "tests/interface/widgets.h"

TEST_F(Widgets, ThePauseCoversTheGameUntilItEnds) {
  Add({"int_pause", "int_button_map"});
  const auto send = [this](const char* id) { engine.messages.Send(id); };
  send(engine::message::PAUSE_SHOW);
  EXPECT_FALSE(Click("obj_int_button_map"));
  send(engine::message::PAUSE_HIDE);
  Pass(0.1);
  EXPECT_FALSE(Click("obj_int_button_map")) << "not while it fades";
  send(engine::message::PAUSE_SHOW);  // again
  Pass(1);
  EXPECT_EQ(Look("int_pause_impl").alpha, 1);
  EXPECT_FALSE(Click("obj_int_button_map"));
  send(engine::message::PAUSE_HIDE);
  Pass(1);
  EXPECT_TRUE(Click("obj_int_button_map"));
}

TEST_F(Widgets, APhoneInThePocketKeepsEverythingStill) {
  engine.device.platform = "android";
  Add({"int_pause", "int_dialog_story", "int_dialog_video"});
  engine.PauseLevel("options");
  interface.DialogStoryShow("", "str_int_pause");
  Pass(1);
  engine.messages.Send(engine::message::PAUSED);
  EXPECT_FALSE(Look("int_dialog_story").active);
  engine.messages.Send(engine::message::RESUMED);
  EXPECT_TRUE(Look("int_dialog_story").active);
  EXPECT_FALSE(Look("int_dialog_video").active) << "it was not open";
  EXPECT_TRUE(scene.IsLevelPaused()) << "the options still hold it";
}

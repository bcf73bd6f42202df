// Widgets that no chapter adds yet still work when one does.
#include "game/shared/interface/int_dialog.h"
#include "tests/interface/widgets.h"

TEST_F(Widgets, TheDiaryOpensAndClosesWithItsButton) {
  Add({"int_button_menu", "int_button_diary", "int_diary"});
  engine.profiles.Add("A rather long name for a detective");
  engine.profiles.Select("A rather long name for a detective");
  Click("obj_int_button_diary");
  Pass(0.6);
  EXPECT_TRUE(scene.Get("int_diary").input);
  // The long name is written smaller to fit, but not below a size of 8.
  EXPECT_GE(scene.Get("txt_diary_markdetective_name").text.size, 8);
  Click("obj_int_button_diary");
  Pass(0.6);
  // The same button closes the diary again.
  EXPECT_FALSE(scene.Get("int_diary").visible);
}

TEST_F(Widgets, TheProvidenceButtonShowsWhatTheRoomHidesInPlaceOfItsGates) {
  LayPlace("rm_yard");
  const string gates = "obj_yard_gates", item = "obj_yard_providence_item_";
  const string use = "obj_yard_use_providence_invitem_1";
  for (const string& object : {gates, item + "1", item + "2", use}) Lay(object, "rm_yard");
  Tell("clk_yard_providence_1", {});
  // The first item counts as found before the button is added, so it must stay closed to clicks
  // whichever way the button is switched.
  Done("clk_yard_providence_1");
  Enter("rm_yard");
  Add({"int_button_providence"});
  interface.BtnProvideShow();
  Pass(0.7);
  // On, off and on again: the gates take clicks exactly when the hidden things do not.
  for (const bool on : {true, false, true}) {
    Click("obj_int_button_providence");
    EXPECT_EQ(ld.start_providence, on);
    EXPECT_EQ(scene.Get(gates).input, !on);
    EXPECT_FALSE(scene.Get(item + "1").input) << "it was found";
    EXPECT_EQ(scene.Get(item + "2").input, on);
    EXPECT_EQ(scene.Get(use).input, on);
  }
}

TEST_F(Widgets, PicturesStandUnderTheTextOfTheInfoBox) {
  Add({"int_dialog"});
  engine.texts.Add("str_rules", "Two keys open the gates of this old garden:");
  InfoPictures& pictures = interface.Added<int_dialog>()->pictures;
  for (const auto& [picture, height] : {std::pair("spr_key_1", 40.0), std::pair("spr_key_2", 60.0)}) {
    scene.Create(picture, Kind::Picture, {.width = 50, .height = height});
    pictures.PicturesAdd("str_rules", picture);
  }
  // Belongs to spr_key_1 by its name alone; it is never passed to PicturesAdd.
  scene.Create("txt_key_1", Kind::Text,
               {.raw_text = "The gate behind the well, which is turned twice in its old lock"});
  interface.DialogShow("str_rules");
  const double text_height = scene.Get("txt_int_dialog").height;
  const Object &upper = scene.Get("spr_key_1"), &lower = scene.Get("spr_key_2");
  // Half of 40 and half of 60 make 50, so the pictures stand one right below the other without a
  // gap.
  EXPECT_EQ(lower.y - upper.y, 50);
  // The text is centred on 0 and reaches half its height each way. The lower picture ends at y +
  // 30 and the upper begins at y - 20, so both lie within it.
  EXPECT_LE(lower.y + 30, text_height / 2);
  EXPECT_GT(upper.y - 20, -text_height / 2);
  EXPECT_EQ(scene.ParentOf("txt_key_1"), "spr_key_1");
  EXPECT_LT(scene.Get("txt_key_1").text.size, scene.Get("txt_int_dialog").text.size);
  EXPECT_LE(scene.Get("txt_key_1").height, 40) << "written smaller, beside its picture";

  pictures.PicturesClear("str_rules");
  interface.DialogShow("str_rules");
  // The text shrinks without its pictures, so the room for them was part of its height.
  EXPECT_LT(scene.Get("txt_int_dialog").height, text_height);
  EXPECT_FALSE(scene.IsShown("spr_key_1"));
}

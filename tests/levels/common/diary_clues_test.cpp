#include "game/levels/common/dormant/diary_clues.h"

#include <gmock/gmock.h>

#include "tests/play/player.h"

namespace {

struct InstantView : ClueView {
  void Show(const string& name_obj, Callback) override {
    show = true;
    show_obj = name_obj;
  }
  void Hide() override { show = false; }
};

}  // namespace

TEST(DiaryClues, AClueThatWasReadFliesIntoTheDiaryAndMakesRoomForTheNext) {
  Player player;
  player.EnterBefore("use_spring", "rm_seafront");
  ASSERT_TRUE(player.WaitForQuiet());
  engine::Scene& scene = player.engine->scene;
  for (const char* object : {"obj_diary_evidence_big", "obj_diary_evidence_1_1", "spr_seafront_evidence_1_1"})
    scene.Create(object, Kind::Group);
  player.game->profile.Current().events["get_evidence_1_1"] = {};
  DiaryClues diary(*player.game->level);
  InstantView view;

  diary.DiaryDcnShow(view, "obj_diary_evidence_1_1", {});
  diary.HideCurrentInterface();
  player.Wait(1);
  EXPECT_FALSE(player.CanReach("gzz_seafront_boat"));

  diary.DiaryDcnShow(view, "obj_diary_evidence_1_1", {});
  EXPECT_FALSE(view.show);
  player.Wait(6);
  EXPECT_TRUE(player.IsDone("get_evidence_1_1"));
  EXPECT_TRUE(player.CanReach("gzz_seafront_boat"));

  diary.DiaryDcnShow(view, "obj_diary_evidence_1_2", {});
  EXPECT_EQ(scene.ParentOf("obj_diary_evidence_1_1"), "obj_diary_evidence_big");
}

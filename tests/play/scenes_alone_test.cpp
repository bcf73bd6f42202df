// The secret room replays each hidden-object scene and minigame without the room that it lies in.
#include "tests/play/stretches.h"

namespace {

vector<string> Replayable() {
  vector<string> scenes;
  for (const Chapter* chapter : Stories())
    for (const string& scene : chapter->scenes)
      if (!scene.starts_with("rm_")) scenes.push_back(chapter->name + "/" + scene);
  return scenes;
}

class SceneAlone : public testing::TestWithParam<string>, public Follower {
 protected:
  // A chapter of this scene and nothing else.
  void Open() {
    game->Close();
    game->level = std::make_unique<Level>(*game, chapter_.name);
    game->level->StartCore();
    dynamic_cast<ChapterModule&>(*game->level->Add(std::make_unique<ChapterModule>(*game->level, chapter_))).Start("");
    engine->scene.SetLevelLoading(false);
    Wait(3);
  }

  const string scene_ = GetParam().substr(GetParam().find('/') + 1), won_ = "win_" + GetObjectName(scene_);
  const Chapter chapter_{.name = "__alone",
                         .progress = "scr",
                         .start_room = scene_,
                         .widgets = StoryWidgets(),
                         .scenes = {GetParam()},
                         .events = StoryOf(scene_).events};
};

}  // namespace

TEST_P(SceneAlone, OpensUnplayedAndFinished) {
  NewProfile();
  Open();
  ASSERT_EQ(Room(), scene_);
  if (scene_.starts_with("mg_")) {
    EXPECT_TRUE(WaitForQuiet());
    const string gate = GateBetween(scene_, game->level->ld.hint.at(won_).room);
    EXPECT_EQ(engine->scene.ObjectAt(engine->scene.OnScreen(gate + "_mark")), gate);
  }
  EXPECT_TRUE(FollowHintsTo(won_)) << StuckAt(*this);
  Wait(5);

  Open();
  EXPECT_EQ(Room(), scene_);
  EXPECT_TRUE(WaitForQuiet());
  EXPECT_THAT(Faults(), testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(Story, SceneAlone, testing::ValuesIn(Replayable()),
                         [](const auto& info) { return info.param.substr(info.param.find('/') + 1); });

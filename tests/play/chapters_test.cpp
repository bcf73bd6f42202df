// A chapter's record and its scenes agree.
#include "game/shared/interface/guide_book.h"
#include "tests/play/stretches.h"

using testing::Contains;
using testing::IsEmpty;

namespace {

// The lessons and a room's first visit need none.
bool HasRow(const Level& level, const string& event) {
  if (event.starts_with("tutorial_") || level.ld.hint.contains(event)) return true;
  const string place = GetObjectName(event);
  return level.Find("ho_" + place) || (event.starts_with("opn_") && level.Find("rm_" + place));
}

bool LiesIn(const engine::Scene& scene, const string& object, const string& place) {
  for (const Object* at = &scene.Get(object); at; at = at->parent)
    if (at->name == place) return true;
  return false;
}

}  // namespace

TEST_P(WholeStory, ItsEventsAndItsRowsAgree) {
  const Chapter& chapter = *GetParam();
  Player player;
  player.EnterBefore(chapter.events.front());
  const Level& level = *player.game->level;
  for (const auto& [event, record] : level.ld.hint)
    if (!record.type.empty()) EXPECT_THAT(chapter.events, Contains(event));
  for (const string& event : chapter.events) EXPECT_TRUE(HasRow(level, event)) << event << " has no row";
  EXPECT_THAT(player.Faults(), IsEmpty());
}

TEST_P(WholeStory, EachRoomHasItsCollectibles) {
  const Chapter& chapter = *GetParam();
  Player player;
  player.EnterBefore(chapter.events.front());
  const engine::Scene& scene = player.engine->scene;

  for (const auto& [collectible, room, close_up] : chapter.hiding_places) {
    const string object =
        collectible.starts_with("card") ? "spr_" + collectible : "spr_puzzle_" + collectible.substr(6);
    EXPECT_TRUE(LiesIn(scene, object, close_up.empty() ? room : close_up)) << object;
  }

  for (const string& room : chapter.scenes) {
    if (!room.starts_with("rm_")) continue;
    const auto is_its_morph = [&](const auto& object) {
      return object.first.starts_with("anm_simplemorphcollect_") && LiesIn(scene, object.first, room);
    };
    EXPECT_EQ(std::ranges::count_if(scene.All(), is_its_morph), 1) << room;
  }
}

TEST_P(WholeStory, IsToldByTheGuideInTheOrderOfPlay) {
  const vector<string>& events = GetParam()->events;
  auto told = events.begin();
  for (const GuidePage& page : GuideBook(PROJECT_ROOT "/assets/guide/guide_en.json").pages) {
    for (const string& screen : page.screens) {
      const string file = PROJECT_ROOT "/assets/guide/screens/" + screen;
      EXPECT_TRUE(std::filesystem::exists(file + ".jpg") || std::filesystem::exists(file + ".svg")) << file;
      const auto event = std::ranges::find(events, screen.substr(0, screen.find('-')));
      if (event == events.end()) continue;  // of the other story, or drawn by hand
      EXPECT_GE(event, told) << *event << " comes before " << *told;
      told = event;
    }
  }
}

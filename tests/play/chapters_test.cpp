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

TEST_P(WholeStory, EachRoomHasItsCollectiblesAndItsPagesOfTheGuide) {
  const Chapter& chapter = *GetParam();
  Player player;
  player.EnterBefore(chapter.events.front());
  const engine::Scene& scene = player.engine->scene;

  for (const auto& [collectible, room, close_up] : chapter.hiding_places) {
    const string object =
        collectible.starts_with("card") ? "spr_" + collectible : "spr_puzzle_" + collectible.substr(6);
    EXPECT_TRUE(LiesIn(scene, object, close_up.empty() ? room : close_up)) << object;
  }

  // The guide lists all rooms in the order of play; a room's place in it is the number of its morphing thing.
  const GuideBook guide(PROJECT_ROOT "/assets/guide/guide_en.json");
  for (std::size_t number = 1; number <= guide.rooms.size(); ++number) {
    const string& place = guide.rooms[number - 1];
    const string room = "rm_" + place, morph = "anm_simplemorphcollect_" + std::to_string(number);
    if (&StoryOf(room) != &chapter) continue;
    EXPECT_GT(std::ranges::count(guide.pages, place, &GuidePage::room), 0) << room << " is not in the guide";
    EXPECT_TRUE(LiesIn(scene, morph, room)) << morph << " does not lie in " << room;
  }
}

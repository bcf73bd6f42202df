#include "game/developer_report.h"

#include <gmock/gmock.h>

#include "tests/bare_level.h"

using testing::HasSubstr;

class DeveloperReports : public BareLevel {};

TEST_F(DeveloperReports, TellOfLockedOutPlayersOnceAndOfMistypedNames) {
  DeveloperReport report;
  const auto pass_two_seconds = [&] {
    for (int i = 0; i < 20; ++i) engine.Update(0.1), report.AfterUpdate(level);
  };
  for (const char* clip : {"idle", "cat"}) scene.Create(clip, Kind::Clip, {.active = false});
  scene.Play("idle").Then([] {});
  pass_two_seconds();
  EXPECT_EQ(engine.trace.Errors(), 0) << "nobody is locked out";
  ld.Lock(1);
  pass_two_seconds();
  EXPECT_EQ(engine.trace.Errors(), 0) << "the lock does not wait for what began before it";
  scene.Play("idle").Idly().Then([] {});
  pass_two_seconds();
  EXPECT_EQ(engine.trace.Errors(), 0) << "nor for what only passes the time";
  scene.Play("cat").Then([] {});
  engine.Update(6);
  report.AfterUpdate(level);
  EXPECT_EQ(engine.trace.Errors(), 0) << "one long update of a hurried run tells nothing";
  pass_two_seconds();
  ld.Lock(0);
  EXPECT_EQ(engine.trace.Errors(), 1);
  EXPECT_THAT(trace, HasSubstr("\"cat\""));

  scene.Set("cta", {.x = 1});
  report.AtTheEnd(level);
  EXPECT_THAT(trace, HasSubstr("never there: cta\n"));
  engine.trace = {};  // the error was wanted
}

TEST_F(DeveloperReports, ListWhatShouldBeSeenAndHasNoPicture) {
  const auto add = [&](const char* name, Kind kind, const char* picture, engine::SceneFacts facts = {}) {
    scene.Create(name, kind, {.width = 9, .height = 9, .picture = picture});
    scene.Tell(name, std::move(facts));
  };
  add("spr_drawn", Kind::Picture, "assets/things/violin");
  add("spr_drawn_sh", Kind::Picture, "");
  add("spr_on_purpose", Kind::Picture, "", {.look = engine::Look::Nothing});
  add("gfx_zone", Kind::Group, "");
  add("spr_mistyped", Kind::Picture, "assets/things/voilin");
  add("anm_lid", Kind::Clip, "assets/things/violin", {.pictures = {{"open", {"", "assets/things/ajar"}}}});
  DeveloperReport().AfterUpdate(level);
  EXPECT_THAT(trace, HasSubstr("No picture: assets/things/voilin for spr_mistyped"));
  EXPECT_THAT(trace, HasSubstr("No picture: assets/things/ajar for anm_lid"));
  for (const char* fine : {"spr_drawn", "spr_on_purpose", "gfx_zone"})
    EXPECT_THAT(trace, testing::Not(HasSubstr(fine)));
}

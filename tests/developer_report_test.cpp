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
  pass_two_seconds();
  ld.Lock(0);
  EXPECT_EQ(engine.trace.Errors(), 1);
  EXPECT_THAT(trace, HasSubstr("\"cat\""));

  scene.Set("cta", {.x = 1});
  report.AtTheEnd(level);
  EXPECT_THAT(trace, HasSubstr("never there: cta\n"));
  engine.trace = {};  // the error was wanted
}

#include "game/levels/common/frames/ho_module.h"

#include "tests/interface/bars.h"

namespace {

const HoScene ATTIC{
    .room = "rm_house",
    .reward = "lamp",
    .tasks = {{.name = "aaa", .things = {"spr_attic_aaa_1", "spr_attic_aaa_2"}}, {"bbb"}, {"ccc"}},
    .locks = {{.frees = {"bbb", "ccc"}, .place = "gfx_attic_lid", .clip = "anm_attic_box", .opening = "open"},
              {.frees = {"ccc"}, .place = "gfx_attic_cloth", .clip = "anm_attic_cloth", .opening = "open"}},
};

class HoFrame : public BarsTest {
 protected:
  HoFrame() : BarsTest("ho_attic") {
    for (const string event : {"opn_attic", "win_attic"}) profile.Current().events[event];
    double x = 0;
    for (const string thing :
         {"spr_attic_aaa_1", "spr_attic_aaa_2", "spr_attic_bbb", "spr_attic_ccc", "gfx_attic_lid", "gfx_attic_cloth"})
      Thing(thing, {x += 150, 300});
    for (const string clip : {"anm_attic_box", "anm_attic_cloth"}) scene.Create(clip, Kind::Clip);
    attic.Init();
    attic.PreOpen();
    Pass(1);
  }
  void Press(const string& object) {
    Look(object).press(object);
    Pass(1.5);
  }
  bool IsWon() { return profile.Current().events["win_attic"].done; }

  HoModule& attic = dynamic_cast<HoModule&>(*level.Add(std::make_unique<HoModule>(level, "ho_attic", ATTIC)));
};

}  // namespace

TEST_F(HoFrame, CountedThingsAndSharedLocksLastOverVisits) {
  Press("spr_attic_aaa_2");
  Press("gfx_attic_lid");
  attic.PreClose();
  Pass(1);
  attic.PreOpen();
  Pass(1);
  EXPECT_FALSE(scene.Exists("spr_attic_aaa_2"));
  EXPECT_TRUE(Look("spr_attic_bbb").input);
  EXPECT_FALSE(Look("spr_attic_ccc").input);

  for (const string object : {"gfx_attic_cloth", "spr_attic_bbb", "spr_attic_ccc"}) Press(object);
  EXPECT_FALSE(IsWon());
  Press("spr_attic_aaa_1");
  EXPECT_TRUE(IsWon());
}

// Whoever clicks an obstacle is told what is lacking, until it is gone.
#include "tests/play/stretches.h"

namespace {

constexpr const char* REMARK = "txt_int_blackbartext";

struct Obstacle {
  string remark, zone;
  string before, after;  // events
  string room, gate;     // its close-up's
};
void PrintTo(const Obstacle& obstacle, std::ostream* out) { *out << obstacle.remark; }

class Obstacles : public testing::TestWithParam<Obstacle> {};

void GoThere(Player& player, const Obstacle& obstacle, const string& before) {
  player.EnterBefore(before, obstacle.room);
  player.Wait(3);
  if (!obstacle.gate.empty()) player.Click(obstacle.gate);
  player.Wait(1.5);
}

}  // namespace

TEST_P(WholeStory, ThePlaceOfEachUseSaysWhatItLacks) {
  Player player;
  player.EnterBefore(GetParam()->events.front());
  for (const auto& [event, record] : player.game->level->ld.hint) {
    if (record.type != "use") continue;
    player.engine->scene.Set(REMARK, {.text = ""});
    const engine::Handler press = player.Look(record.use_place).press;
    if (press) press(record.use_place);
    player.Wait(1);
    EXPECT_TRUE(player.engine->texts.Has(player.Look(REMARK).text.id)) << event << " at " << record.use_place;
  }
}

TEST_P(Obstacles, SayWhatTheyLackUntilTheyAreGone) {
  const Obstacle& obstacle = GetParam();
  Player player, later;
  GoThere(player, obstacle, obstacle.before);
  player.Click(obstacle.zone);
  player.Wait(1);
  EXPECT_EQ(player.Look(REMARK).text.id, "bbt_" + obstacle.remark);
  EXPECT_THAT(player.Faults(), testing::IsEmpty());

  GoThere(later, obstacle, obstacle.after);
  EXPECT_FALSE(later.engine->scene.Exists(obstacle.zone));
}

INSTANTIATE_TEST_SUITE_P(
    Story, Obstacles,
    testing::Values(Obstacle{"gate_is_bound", "gfx_seafront_strings_zone", "win_firevostral", "opn_avenue",
                             "rm_seafront"},
                    Obstacle{"need_rope", "gfx_circussquare_rope_zone", "use_rope", "use_firecard", "rm_circussquare"},
                    // Any place, before the barker was asked
                    Obstacle{"opn_circussquare", "gfx_circussquare_anywhere_zone", "dlg_circussquare_bernard1",
                             "use_rope", "rm_circussquare"},
                    // The chest's lock, behind the step that leans on it
                    Obstacle{"need_tuningfork", "gfx_militarychest_tuningfork_zone_behind", "get_stairspart2",
                             "use_cipher", "rm_housephilip", "gzz_housephilip_militarychest"},
                    Obstacle{"pencil_first", "gfx_ship_bottle_zone", "get_pencil1", "use_mousescgeme", "rm_housemari",
                             "gzz_housemari_ship"},
                    Obstacle{"sphere_first", "gfx_richquarterext_anywhere_zone", "dlg_richquarterext_keeperext4",
                             "use_bellowsext", "rm_richquarterext"}),
    [](const auto& info) { return info.param.remark; });

TEST(Story, WhatCanOnlyBeLookedAtAnswersToo) {
  for (const Obstacle& thing :
       {Obstacle{"vostral_has_left", "gfx_seafront_lair_zone", "opn_avenue", "", "rm_seafront"},
        Obstacle{"star_on_flag", "gfx_housephilip_flag_zone", "use_officerbadge", "", "rm_housephilip"},
        Obstacle{"zoduriro_is_caught", "gfx_poststation_caught_zone", "use_fans", "", "rm_poststation"},
        Obstacle{"julien_is_wood", "gfx_poststation_julien_zone", "use_spellbook", "", "rm_poststation"}}) {
    Player player;
    GoThere(player, thing, thing.before);
    player.Click(thing.zone);
    player.Wait(1);
    EXPECT_EQ(player.Look(REMARK).text.id, "bbt_" + thing.remark);
  }
}

// A film is told in pictures and captions, and its track is as long as it is.
#include "engine/documents.h"
#include "engine/window/stream.h"
#include "tests/play/player.h"

namespace {

constexpr double RINGS_ON = 0.5;  // seconds

const std::map<string, string> TRACKS{
    {"vid_intro_video", "aud_preintro"},
    {"vid_seafront_intro", "aud_intro"},
    {"vid_avenue_vid_shadows", "aud_shadows"},
    {"vid_circustrailer_vid_vagon_zoduriro", "aud_clk_wagonclose_circustrailer"},
    {"vid_poorquarter_vid_gorbun_kolokol", "aud_gorbun_kolokol"},
    {"vid_richquarter_vid_outro", "aud_clk_outro1_richquarter"},
    {"vid_richquarter_vid_intro_h2", "aud_intro_h2"},
    {"vid_forest_vid_gorbun_4", "aud_clk_anmhunchback4_forest"},
    {"vid_glasshall_vid_gorbun_6", "aud_clk_anmhunchback6_glasshall"},
    {"vid_roofcathedral_vid_spying", "aud_clk_anmpeeping_roofcathedral"},
    {"vid_roofcathedral_vid_outro_h2", "aud_clk_outro2_roofcathedral"},
    {"vid_behindcathedral_vid_escape", "aud_clk_anmescape_behindcathedral"},
    {"vid_poststation_vid_screams", "aud_clk_anmscreams_poststation"},
    {"vid_poststation_vid_claude_appearance", "aud_clk_anmappearance_poststation"},
    {"vid_poststation_vid_claude_death", "aud_clk_goodbyeklod_poststation"},
    {"vid_poststation_vid_outro3", "aud_clk_outro3_poststation"},
    {"vid_entrypointext_vid_intro", "aud_introext"},
    {"vid_avenueext_vid_dark_keeper_goes_away_1", "aud_dark_keeper_goes_away_1"},
    {"vid_circussquareext_vid_fenix_rise", "aud_fenix_rise"},
    {"vid_poorquarterext_vid_dark_keeper_goes_away_2", "aud_dark_keeper_goes_away_2"},
    {"vid_richquarterext_vid_boy_transform", "aud_boy_transform"},
    {"vid_forestext_vid_dark_keeper_goes_away_3", "aud_dark_keeper_goes_away_3"},
    {"vid_headquarterext_vid_dark_keeper_and_cerber", "aud_cerber"},
    {"vid_headquarterext_vid_dark_keeper_is_leaving", "aud_dark_keeper_is_leaving"},
    {"vid_entrypointext_vid_outro", "aud_outro_4lvl"},
    {"vid_entrypointext_vid_outro_2", "aud_outro_2_4lvl"},
};

double LengthOfTrack(const string& film) {
  const auto track = TRACKS.find(film);
  if (track == TRACKS.end()) return 0;
  return engine::Stream(engine::FindSound(PROJECT_ROOT, "assets/levels/common/audio/" + track->second), false).Length();
}

}  // namespace

TEST(Films, HaveTracksAsLongAsTheyAre) {
  Player player;
  player.NewProfile();
  std::size_t films = 0;
  for (const char* chapter : {"menu", "level", "levelext"}) {
    player.Enter(chapter);
    for (const auto& [name, object] : player.engine->scene.All()) {
      if (object->facts.caption.empty()) continue;  // what moves in a room
      EXPECT_NEAR(LengthOfTrack(name), object->facts.lengths.at(""), RINGS_ON) << name;
      ++films;
    }
  }
  EXPECT_EQ(films, TRACKS.size());
}

// The cat on the seafront washes itself and rests, whatever the player does meanwhile.
#include "tests/play/player.h"

namespace {

constexpr double ONE_ROUND = 12;  // seconds in which it surely washes and rests

class CatLover : public Player {
 public:
  CatLover() {
    EnterBefore("use_mechmouse", "rm_seafront");
    EXPECT_TRUE(WaitForQuiet());
  }
  bool CatWashes() {
    for (const string take : {"vid_seafront_vid_cat_static_far_01", "vid_seafront_vid_cat_static_far_02"})
      if (Look(take).visible && Look(take).active && engine->scene.IsPlaying(take)) return true;
    return false;
  }
  void ExpectCatAlive() {
    int washes = 0, rests = 0;
    for (double passed = 0; passed < ONE_ROUND; passed += 0.1, Wait(0.1)) ++(CatWashes() ? washes : rests);
    EXPECT_GT(washes, 0);
    EXPECT_GT(rests, 0);
  }
  void ClickAndWait(const string& object) {
    Click(object);
    Wait(1.5);
    EXPECT_TRUE(WaitForQuiet());
  }
  void GoBack() {
    engine->messages.Send(engine::message::KEY, {{"key", "escape"}});
    Wait(1.5);
  }
};

}  // namespace

TEST(TheCat, LivesOnAfterEveryInterruptionInEveryPhase) {
  CatLover player;
  const std::pair<const char*, std::function<void()>> interruptions[]{
      {"a close-up",
       [&] {
         player.ClickAndWait("gzz_seafront_pawnshop");
         EXPECT_FALSE(player.CatWashes());
         player.ClickAndWait("obj_int_frame_subroom_button");
       }},
      {"the menu",
       [&] {
         player.ClickAndWait("obj_int_button_menu");
         player.GoBack();
       }},
      {"the map",
       [&] {
         player.ClickAndWait("obj_int_button_map");
         player.GoBack();
       }},
      {"another room",
       [&] {
         player.ClickAndWait("grm_seafront_avenue");
         EXPECT_FALSE(player.CatWashes());
         player.ClickAndWait("grm_avenue_seafront");
       }},
      {"a reload",
       [&] {
         player.Enter("level");
         player.Wait(1);
         EXPECT_TRUE(player.WaitForQuiet());
       }},
  };
  for (const auto& [what, interrupt] : interruptions)
    for (const bool washes : {true, false}) {
      SCOPED_TRACE(string(what) + (washes ? " while it washes" : " while it rests"));
      for (int i = 0; i < 200 && player.CatWashes() != washes; ++i) player.Wait(0.1);
      interrupt();
      player.ExpectCatAlive();
    }
}

/*
 * Sets up a hidden-object scene that is played in pairs and connects its twelve containers to the
 * pair interface. Init gives each container a press handler that plays its own sound and passes
 * the clicked object on to ItemHoPairOpen. Opening and closing add a tutorial and a change of
 * music to what the frame does, both in the story alone.
 */
#include "game/levels/level/ho_collectionho/ho_collectionho.h"

#include "game/shared/level.h"

namespace {

const HoScene COLLECTION{
    .room = "rm_housephilip",
    .reward = "officerbadge",
    .ambience = "aud_ho_housephilip_env",
    .list = HoList::Pairs,
};

// Each container, and how it sounds when it opens.
constexpr std::pair<const char*, const char*> CONTAINERS[] = {
    {"obj_collectionho_aaa_close_1", "aud_ho_collection_drawer_center_open"},
    {"obj_collectionho_aaa_close_2", "aud_ho_collection_purse"},
    {"obj_collectionho_bbb_close_1", "aud_ho_collection_drawer_center_open"},
    {"obj_collectionho_bbb_close_2", "aud_ho_collection_box_ring_open"},
    {"obj_collectionho_ccc_close_1", "aud_ho_collection_envelope"},
    {"obj_collectionho_ccc_close_2", "aud_ho_collection_drawer_left_open"},
    {"obj_collectionho_ddd_close_1", "aud_ho_collection_compartment_open"},
    {"obj_collectionho_ddd_close_2", "aud_ho_collection_drawer_up_open"},
    {"obj_collectionho_eee_close_1", "aud_ho_collection_drawer_up_open"},
    {"obj_collectionho_eee_close_2", "aud_ho_collection_portrait"},
    {"obj_collectionho_fff_close_1", "aud_ho_collection_drawer_up_open"},
    {"obj_collectionho_fff_close_2", "aud_ho_collection_box_pipe_open"},
};

}  // namespace

ho_collectionho::ho_collectionho(Level& l) : HoModule(l, "ho_collectionho", COLLECTION) {}

void ho_collectionho::Init() {
  HoModule::Init();
  for (const auto& container : CONTAINERS) {
    // The handler outlives this loop, so it holds its own copy of the pointer to the sound's name,
    // which is a literal and stays valid.
    const auto open = [this, sound = container.second](const string& clicked) {
      ld.SoundSfx(sound);
      interface_impl.ItemHoPairOpen(clicked);
    };
    Set(container.first,
        {.press = open, .enter = ld.PointerBecomes(CURSOR_HAND), .leave = ld.PointerBecomes(CURSOR_DEFAULT)});
  }
}

void ho_collectionho::PreOpen() {
  HoModule::PreOpen();
  if (prg.IsStory()) level.OfferTutorial("tutorial_hopair");
}

void ho_collectionho::PreClose() {
  HoModule::PreClose();
  // The theme starts on the way out once the scene is won; leaving it unfinished starts no music
  // here.
  if (prg.IsStory() && cmn.IsEventDone("win_collectionho")) ld.SoundTheme("aud_adventure2_mus");
}

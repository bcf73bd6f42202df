#include "engine/look.h"

#include <gtest/gtest.h>

#include "engine/object.h"

using namespace engine;

TEST(Look, IsToldByTheName) {
  const struct {
    const char* name;
    Object object;
    Look look;
    const char* label;
  } cases[] = {
      {"grm_seafront_housemari", {}, Look::Exit, "Housemari"},
      {"gfx_boat_spring_zone", {}, Look::Place, ""},
      {"grd_int_frame_subroom", {.kind = Kind::Grid}, Look::Frame, "Frame subroom"},
      {"grm_seafront_dlg_seafront_mari1_zone", {}, Look::Exit, "Mari1"},
      {"inv_wallet", {}, Look::Item, "Wallet"},
      {"spr_boat_note_small", {.kind = Kind::Picture, .input = true}, Look::Thing, "Note small"},
      {"spr_seafront_door", {.kind = Kind::Picture}, Look::Scenery, "Door"},
      {"spr_seafront_back", {.kind = Kind::Picture, .width = 1366, .height = 768}, Look::Backdrop, "Back"},
      {"grm_seafront_avenue_focus", {.kind = Kind::Picture}, Look::Light, "Avenue focus"},
      {"menu_but_play", {.input = true}, Look::Button, "Play"},
      {"rm_seafront", {.input = true}, Look::Nothing, "Seafront"},
      {"anm_seafront_mari_st",
       {.kind = Kind::Clip, .facts = {.look = Look::Person, .label = "Mari"}},
       Look::Person,
       "Mari"},
      {"spr_int_lock", {.kind = Kind::Picture, .facts = {.label = " "}}, Look::Panel, ""},
  };
  for (auto each : cases) {
    each.object.name = each.name;
    EXPECT_EQ(LookOf(each.object), each.look) << each.name;
    EXPECT_EQ(LabelOf(each.object), each.label) << each.name;
  }
}

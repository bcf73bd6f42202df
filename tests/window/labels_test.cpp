/*
 * Checks where labels go and how they are made to fit. The fixture builds a scene from pieces and
 * the room each label has, and Place hands both to one Labels object. That object remembers
 * earlier calls, so the order and number of calls matter in the second test.
 */
#include "engine/window/labels.h"

#include <gtest/gtest.h>

#include "engine/texts.h"

using namespace engine;

class LabelsTest : public testing::Test {
 protected:
  // Object, piece and room share one index, which is also that of the placed label. The objects
  // are held by pointer, so those in the pieces stay valid as the list grows.
  void Add(const char* label, Rect at, Look look = Look::Thing) {
    objects.push_back(std::make_unique<Object>(Object{.facts = {.label = label}}));
    pieces.push_back({.object = objects.back().get(), .look = look, .rect = at, .bounds = at});
    rooms.push_back({at, 17});
  }
  std::vector<Label> Place() { return labels.Place(pieces, rooms); }

  std::vector<std::unique_ptr<Object>> objects;
  std::vector<Piece> pieces;
  std::vector<LabelRoom> rooms;
  Labels labels;
};

TEST_F(LabelsTest, AreMadeToFitTheirThing) {
  // The width of the longer word at the full size of 17, from which the widths below are derived.
  const double width = Texts::Width("Mechanical", 17);
  Add("Mechanical mouse", {0, 0, 300, 100}, Look::Item);
  Add("Mechanical mouse", {0, 200, width + 10, 100}, Look::Item);    // in two lines
  Add("Mechanical mouse", {0, 400, width * 0.7, 100}, Look::Item);   // and smaller
  Add("Mechanical mouse", {0, 600, width * 0.55, 100}, Look::Item);  // shortened
  Add("Mechanical mouse", {0, 800, 10, 10}, Look::Item);             // left out
  Add("Mechanical mouse", {200, 900, 10, 10}, Look::Thing);          // written below
  const auto placed = Place();
  EXPECT_EQ(placed[0].text, "Mechanical mouse");
  EXPECT_EQ(placed[1].text, "Mechanical\nmouse");
  EXPECT_EQ(placed[2].text, "Mechanical\nmouse");
  EXPECT_LT(placed[2].size, placed[1].size);
  EXPECT_TRUE(placed[3].text.starts_with("Mec") && placed[3].text.ends_with("…")) << placed[3].text;
  EXPECT_EQ(placed[4].text, "");
  EXPECT_GE(placed[5].place.y, 910);
}

TEST_F(LabelsTest, StandWhereNothingLiesAboveThem) {
  Add("Pier", {0, 0, 400, 200}, Look::Scenery);
  Add("Boat", {100, 50, 200, 100}, Look::Scenery);
  auto placed = Place();
  EXPECT_TRUE(IsEmpty(Common(placed[0].place, pieces[1].bounds)));

  // What passes over a label does not push it away, until it stops there.
  const Rect before = placed[1].place;
  Add("Cat", {0, 500, 40, 40}, Look::Item);
  Place();
  pieces[2].bounds = rooms[2].rect = before;
  // The frame differs from the last call, so the cat counts as moving and the label stays. The
  // next call finds the same frame, the cat has stopped, and the label makes way.
  pieces[2].frame.x = 10;
  EXPECT_EQ(Place()[1].place, before);
  EXPECT_NE(Place()[1].place, before);
}

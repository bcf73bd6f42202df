#include "engine/motion.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

Point PlaceOf(const std::vector<std::string>& animations, double seconds, const Matrix& frame = {}, Point of = {}) {
  return Motion(animations, frame, 1).At(seconds).frame * of;
}

std::string Slide(const std::string& more) {
  return R"(<animateTransform attributeName="transform" type="translate" values="0 0;10 20" dur="2s" )" + more + "/>";
}

void ExpectNear(Point place, Point expected) {
  EXPECT_LT(Distance(place, expected), 0.01) << place.x << " " << place.y;
}

}  // namespace

TEST(Motion, FollowsFromTheTime) {
  const struct {
    std::string animation;
    double seconds;
    Point place;
  } cases[] = {
      {Slide(""), 1, {5, 10}},
      {Slide(""), 3, {0, 0}},
      {Slide(R"(fill="freeze")"), 3, {10, 20}},
      {Slide(R"(repeatCount="indefinite")"), 5, {5, 10}},
      {Slide(R"(begin="1.5s" fill="freeze")"), 1, {0, 0}},
      {Slide(R"(begin="1.5s" fill="freeze")"), 2.5, {5, 10}},
      {Slide(R"(begin="-1s")"), 0, {5, 10}},
      {Slide(R"(calcMode="spline" keySplines=".5 0 .5 1")"), 1, {5, 10}},
      {Slide(R"(calcMode="spline" keySplines="1 0 1 0")"), 1, {0.088, 0.176}},
      {R"(<animateTransform type="translate" values="0;8;0" keyTimes="0;.25;1" dur="4s"/>)", 1, {8, 0}},
      {R"(<animateTransform type="translate" values="0;4;8;8" keyTimes="0;.5;.5;1" dur="4s"/>)", 2, {8, 0}},
  };
  for (const auto& each : cases) ExpectNear(PlaceOf({each.animation}, each.seconds), each.place);
}

TEST(Motion, TurnsAboutTheGroupsOwnJoint) {
  const std::string turn = R"(<animateTransform type="rotate" values="0;90" dur="1s" fill="freeze"/>)";
  ExpectNear(PlaceOf({turn}, 1, {.x = 100, .y = 50}, {110, 50}), {100, 60});
  const std::string about = R"(<animateTransform type="rotate" values="0 5 0;90 5 0" dur="1s" fill="freeze"/>)";
  ExpectNear(PlaceOf({about}, 1, {}, {10, 0}), {5, 5});
  const std::string grow = R"(<animateTransform type="scale" values="1;3" dur="1s" fill="freeze" additive="sum"/>)";
  ExpectNear(PlaceOf({Slide(R"(fill="freeze")"), grow}, 2, {}, {1, 1}), {13, 23});
}

TEST(Motion, FadesFromItsOwnOpacity) {
  const Motion lamp({R"(<animate attributeName="opacity" values="0;1" dur="2s" begin="1s"/>)"}, {}, 0.25);
  EXPECT_DOUBLE_EQ(lamp.At(0).opacity, 0.25);
  EXPECT_DOUBLE_EQ(lamp.At(2).opacity, 0.5);
  EXPECT_DOUBLE_EQ(lamp.At(4).opacity, 0.25);
}

#include "engine/window/svg_layers.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::AllOf;
using testing::HasSubstr;
using testing::Not;

namespace {

constexpr const char* SLIDES = R"(<animateTransform type="translate" values="0 0;10 0" dur="1s" fill="freeze"/>)";

std::vector<SvgLayer> Split(const std::string& shapes) {
  return LayersOf(R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" stroke="red">)" + shapes + "</svg>");
}

}  // namespace

TEST(SvgLayers, AreWhatLiesBetweenMovingGroups) {
  EXPECT_TRUE(Split(R"(<path id="still"/>)").empty());

  const std::string moving = std::string("<g>") + SLIDES;
  const auto layers = Split(R"(<path id="sky"/><g fill="blue"><path id="sea"/>)" + moving + R"(<path id="boat"/>)" +
                            moving + R"(<path id="flag"/></g><path id="mast"/></g><path id="foam"/></g>)");
  ASSERT_EQ(layers.size(), 5u);
  EXPECT_THAT(layers[0].shapes, AllOf(HasSubstr("sky"), HasSubstr("sea"), Not(HasSubstr("boat"))));
  EXPECT_THAT(layers[2].shapes, AllOf(HasSubstr("flag"), HasSubstr("red"), HasSubstr("blue"), Not(HasSubstr("mast"))));
  const double places[] = {0, 10, 20, 10, 0};
  for (std::size_t i = 0; i < layers.size(); ++i) EXPECT_EQ(layers[i].At(1).frame.x, places[i]) << layers[i].shapes;
}

TEST(SvgLayers, KeepPatternsOutOfGroupsThatOpenLater) {
  const auto layers = Split(R"(<pattern id="cobbles"/><path fill='url(#cobbles)'/><g stroke="gold"><g>)" +
                            std::string(SLIDES) + "<path/></g></g>");
  ASSERT_EQ(layers.size(), 2u);
  EXPECT_LT(layers[0].shapes.find("<pattern"), layers[0].shapes.find("gold")) << layers[0].shapes;
}

TEST(SvgLayers, RefuseWhatIsDamaged) {
  for (const char* damaged : {"<g>%</g></g>", "<g>%", "<g>%<path</g>"}) {
    std::string shapes = damaged;
    EXPECT_THROW(Split(shapes.replace(shapes.find('%'), 1, SLIDES)), std::runtime_error) << damaged;
  }
}

TEST(SvgLayers, LookIntoWhatIsUsed) {
  const auto layers =
      Split(std::string(R"(<defs><linearGradient id="gold"/><linearGradient id="unused"/>)") +
            R"(<symbol id="man" viewBox="0 0 10 10"><g>)" + SLIDES +
            R"(<path fill='url(#gold)'/></g></symbol></defs><use href="#man" x="50" width="50" height="50"/>)");
  ASSERT_EQ(layers.size(), 1u);
  EXPECT_THAT(layers[0].shapes, AllOf(HasSubstr("<linearGradient id=\"gold\""), Not(HasSubstr("unused"))));
  EXPECT_EQ(layers[0].At(1).frame.x, 50) << "its ten units are fifty of the picture's";
}

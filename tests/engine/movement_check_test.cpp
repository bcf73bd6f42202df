#include "engine/movement_check.h"

#include <gtest/gtest.h>

TEST(MovementCheck, TellsWhatTheGameWouldNotFollow) {
  const std::string slide = R"(<animateTransform attributeName="transform" type="translate" values="0;9" dur="1s"/>)";
  const struct {
    const char* what;
    std::string shapes;
    bool is_known;
  } cases[] = {
      {"first in its group", "<g>" + slide + R"(<animate attributeName="opacity" values="0;1" dur="2s"/><path/></g>)",
       true},
      {"after a shape", "<g><path/>" + slide + "</g>", false},
      {"in a shape", "<path>" + slide + "</path>", false},
      {"beside a transform", R"--(<g transform="scale(2)">)--" + slide + "</g>", false},
      {"under a filter", R"--(<g filter="url(#soft)"><g>)--" + slide + "<path/></g></g>", false},
      {"beside a filter", R"--(<g filter="url(#soft)"><path/></g><g>)--" + slide + "</g>", true},
      {"in a damaged picture", "<g>" + slide, false},
      {"along a path", R"(<g><animateMotion path="M0 0h9" dur="1s"/></g>)", false},
      {"a colour", R"(<g><animate attributeName="fill" values="red;blue" dur="1s"/></g>)", false},
      {"at a click", R"(<g><animate attributeName="opacity" values="0;1" dur="1s" begin="click"/></g>)", false},
      {"too few times", R"(<g><animate attributeName="opacity" values="0;1" keyTimes="0;.5;1" dur="1s"/></g>)", false},
  };
  for (const auto& each : cases)
    EXPECT_EQ(engine::UnknownMovements("<svg>" + each.shapes + "</svg>").empty(), each.is_known) << each.what;
}

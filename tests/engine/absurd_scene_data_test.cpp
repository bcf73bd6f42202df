#include "engine/scene_file.h"
#include "tests/engine/scene_test.h"
#include "tests/temporary_folder.h"

namespace engine {

TEST_F(SceneTest, AbsurdDataIsRefusedWithItsFile) {
  const auto object_with = [](const std::string& field) { return R"({"parked": [{"name": "spr_a", )" + field + "}]}"; };
  std::string chain = R"({"parked": [{"name": "o0"}])";
  for (int i = 0; i < 100; ++i)
    chain += ", \"o" + std::to_string(i) + R"(": [{"name": "o)" + std::to_string(i + 1) + "\"}]";
  const std::pair<std::string, std::string> cases[] = {
      {object_with(R"("size": [10, -1])"), "0 or more"},
      {object_with(R"("length": {"open": -2})"), "0 or more"},
      {object_with(R"("frame": 1e308)"), "a smaller number"},
      {object_with(R"("at": )" + std::string(200'000, '[') + std::string(200'000, ']')), "nested too deep"},
      {chain + "}", "too many others"},
  };
  const TemporaryFolder folder;
  for (const auto& [data, complaint] : cases) {
    const auto load = [&, file = folder.Write("room.json", data)] { LoadSceneFiles(scene, {file}); };
    EXPECT_THAT(load, testing::ThrowsMessage<BadSceneData>(testing::ContainsRegex("room.json.*" + complaint)));
  }
}

}  // namespace engine

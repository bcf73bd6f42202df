#include "engine/json_file.h"

#include <fstream>
#include <set>
#include <stdexcept>

namespace engine {

using nlohmann::json;

namespace {
constexpr int DEEPEST = 64;  // copying and printing a value recurse
}

json::object_t ReadJsonObject(const std::filesystem::path& file) {
  std::vector<std::set<std::string>> keys;  // of the objects that are open
  const auto once = [&](int depth, json::parse_event_t event, json& part) {
    if (depth > DEEPEST) throw std::runtime_error("is nested too deep");
    if (event == json::parse_event_t::object_start) keys.emplace_back();
    if (event == json::parse_event_t::object_end) keys.pop_back();
    if (event == json::parse_event_t::key && !keys.back().insert(part).second)
      throw std::runtime_error("\"" + part.get<std::string>() + "\" stands twice");
    return true;
  };
  try {
    std::ifstream stream(file);
    if (!stream) throw std::runtime_error("cannot be opened");
    json content = json::parse(stream, once);
    if (!content.is_object()) throw std::runtime_error("is no JSON object");
    return std::move(content.get_ref<json::object_t&>());
  } catch (const std::exception& e) {
    throw std::runtime_error(file.string() + ": " + e.what());
  }
}

}  // namespace engine

#pragma once
// Reads a puzzle's saved records without trusting them: what is missing or of the wrong kind comes back as null.
#include <nlohmann/json.hpp>
#include <optional>

namespace saved {

using Json = nlohmann::json;

inline Json Parse(const std::string& text) { return Json::parse(text, nullptr, false); }
inline bool IsList(const Json& json, std::size_t length) { return json.is_array() && json.size() == length; }
inline Json Field(const Json& record, const char* key) { return record.contains(key) ? record[key] : Json(); }

inline std::optional<int> Number(const Json& record, const char* key, int least, int most) {
  const Json field = Field(record, key);
  if (!field.is_number_integer() || field < least || field > most) return {};
  return field.get<int>();
}

// For the trace
inline std::string Damage(const std::string& event) {
  return "The saved state of " + event + " is damaged: it starts anew";
}

}  // namespace saved

#pragma once
// Many names end in a number: "obj_int_taskpanel_task_13".
#include <cctype>
#include <optional>
#include <string>

inline std::optional<long long> NumberFromString(const std::string& text) {
  constexpr std::size_t MOST_DIGITS = 10;
  std::size_t start = text.size();
  while (start > 0 && text.size() - start < MOST_DIGITS && std::isdigit(static_cast<unsigned char>(text[start - 1])))
    --start;
  if (start == text.size()) return {};
  return std::stoll(text.substr(start));
}

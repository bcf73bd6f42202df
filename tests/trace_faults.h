#pragma once
// Which lines of the trace tell of a fault: they say so in many words.
#include <algorithm>
#include <string>

inline bool TellsOfAFault(const std::string& line) {
  // These two keep their names, whatever the guard of names says.
  if (line == "Error: Use local: botcontroller" || line == "Error: Use local: cheater_ios") return false;
  constexpr const char* SIGNS[] = {
      "ERROR",        "Error",        "EROR",        "map_error",          "WARNING",
      "Warning",      "There is no ", "No module ",  "never there",        "] has no operation ",
      "No picture: ", "Cannot read ", "Not Lock RM", "Nothing to wait for"};
  return std::ranges::any_of(SIGNS, [&](const char* sign) { return line.find(sign) != std::string::npos; });
}

#pragma once
// An operation called by its name, in scene data or the developers' console: "rm_extra.ArtNext(1)".
#include <optional>
#include <string>

struct NamedCall {
  std::string module, operation;
  std::optional<std::string> argument;  // what stands in the brackets

  static std::optional<NamedCall> Read(const std::string& text);  // absent: the text has another form
};

#include "game/shared/named_call.h"

std::optional<NamedCall> NamedCall::Read(const std::string& text) {
  const auto bracket = text.find('(');
  const std::string names = text.substr(0, bracket);
  const auto dot = names.find('.');
  if (dot == names.npos || (bracket != text.npos && !text.ends_with(')'))) return {};
  NamedCall call{names.substr(0, dot), names.substr(dot + 1)};
  if (bracket != text.npos) call.argument = text.substr(bracket + 1, text.size() - bracket - 2);
  return call;
}

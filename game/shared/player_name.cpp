#include "game/shared/player_name.h"

#include <algorithm>

#include "engine/utf8.h"

namespace {

const std::map<std::string, std::string> SUGGESTED{{"en", "PLAYER"}, {"fr", "JOUEUR"}, {"de", "SPIELER"}};

}  // namespace

std::string SuggestedName(const std::string& language) {
  return SUGGESTED.at(SUGGESTED.contains(language) ? language : "en");
}

std::string SpokenName(const engine::Engine& engine, const std::string& otherwise) {
  const std::string name = engine.profiles.Current();
  const auto kept = [&](const auto& suggested) { return engine::SameIgnoringCase(suggested.second, name); };
  return std::ranges::any_of(SUGGESTED, kept) ? engine.texts.Get(otherwise) : name;
}

#pragma once
// What the morph hunt asks for, one kind after the other.
#include <string>

struct Quest {
  std::string key;
  int finds;

  // "dove3sgm": the event is "get_…", the thing "anm_…", with "obj_…" for the hint and "spr_…" for the click under it.
  std::string Morph(int number) const { return key + std::to_string(number) + "sgm"; }
};

inline const Quest QUESTS[] = {{"portrait", 4}, {"statuette", 8}, {"croissant", 12}, {"lily", 16}, {"dove", 20}, {"vostral", 1}};

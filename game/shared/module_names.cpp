#include "game/shared/module_names.h"

#include <algorithm>
#include <string_view>

namespace {

constexpr std::string_view PREFIXES[]{
    "rm_", "mg_", "ho_", "zz_", "int_", "inv_", "__", "CURSOR_", "Command_", "Event_", "InterfaceWidget_"};
constexpr std::string_view NAMES[]{"menu",         "level",     "levelext",          "levelscr",
                                   "levelsgm",     "level_inv", "levelext_inv",      "levelscr_inv",
                                   "levelsgm_inv", "cheater",   "botcontroller_impl"};

}  // namespace

bool CheckRmMgZz(const std::string& name) {
  return std::ranges::any_of(PREFIXES, [&](std::string_view prefix) { return name.starts_with(prefix); });
}

bool IsAllowedModuleName(const std::string& name) { return CheckRmMgZz(name) || std::ranges::count(NAMES, name); }

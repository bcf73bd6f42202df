// Every module of the game by its path.
#include <map>

#include "game/interface/widget_modules.h"
#include "game/shared/module.h"

MakeModule FindModuleMaker(const string& path) {
  for (const auto* modules : {&WidgetModules()})
    if (auto place = modules->find(path); place != modules->end()) return place->second;
  return nullptr;
}

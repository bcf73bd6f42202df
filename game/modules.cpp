// Every module that is loaded by its path: chapters, rooms, hidden-object scenes, minigames, menu screens.
#include <map>

#include "game/shared/module.h"

namespace {

template <class M>
MakeModule Make = [](Level& level) -> std::unique_ptr<Module> { return std::make_unique<M>(level); };

const std::map<string, MakeModule>& Modules() {
  static const std::map<string, MakeModule> modules{
  };
  return modules;
}

}  // namespace

MakeModule FindModuleMaker(const string& path) {
  auto place = Modules().find(path);
  return place == Modules().end() ? nullptr : place->second;
}

// Every module that is loaded by its path: chapters, rooms, hidden-object scenes, minigames, menu screens.
#include <map>

#include "game/levels/level/level_inv.h"
#include "game/levels/level/level_module.h"
#include "game/levels/levelext/levelext_inv.h"
#include "game/levels/levelext/levelext_module.h"
#include "game/levels/levelscr/levelscr_inv.h"
#include "game/levels/levelscr/levelscr_module.h"
#include "game/levels/levelsgm/levelsgm_inv.h"
#include "game/levels/levelsgm/levelsgm_module.h"
#include "game/levels/menu/menu_module.h"
#include "game/shared/cheater/botcontroller.h"
#include "game/shared/cheater/botcontroller_impl.h"
#include "game/shared/cheater/cheater.h"
#include "game/shared/module.h"
#include "scene_modules.h"  // CMake writes it from the folders game/levels/*/{rm,ho,mg}_*

namespace {

template <class M>
MakeModule Make = [](Level& level) -> std::unique_ptr<Module> { return std::make_unique<M>(level); };

const std::map<string, MakeModule>& Modules() {
  static const std::map<string, MakeModule> modules{
      {"assets/shared/cheater/mod_cheater", Make<cheater>},
      {"assets/shared/cheater/mod_botcontroller", Make<botcontroller>},
      {"assets/shared/cheater/mod_botcontroller_impl", Make<botcontroller_impl>},
      {"assets/levels/menu/mod_menu", Make<menu_module>},
      {"assets/levels/level/mod_level", Make<level_module>},
      {"assets/levels/level/mod_level_inv", Make<level_inv>},
      {"assets/levels/levelext/mod_levelext", Make<levelext_module>},
      {"assets/levels/levelext/mod_levelext_inv", Make<levelext_inv>},
      {"assets/levels/levelscr/mod_levelscr", Make<levelscr_module>},
      {"assets/levels/levelscr/mod_levelscr_inv", Make<levelscr_inv>},
      {"assets/levels/levelsgm/mod_levelsgm", Make<levelsgm_module>},
      {"assets/levels/levelsgm/mod_levelsgm_inv", Make<levelsgm_inv>},
      SCENE_MODULES};
  return modules;
}

}  // namespace

MakeModule FindModuleMaker(const string& path) {
  auto place = Modules().find(path);
  return place == Modules().end() ? nullptr : place->second;
}

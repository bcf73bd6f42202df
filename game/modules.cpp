// Every module that is loaded by its path: chapters, rooms, hidden-object scenes, minigames, menu screens.
#include <map>

#include "game/levels/level/ho_juliennotes/ho_juliennotes.h"
#include "game/levels/level/ho_shop/ho_shop.h"
#include "game/levels/level/level_inv.h"
#include "game/levels/level/level_module.h"
#include "game/levels/level/mg_firevostral/mg_firevostral.h"
#include "game/levels/level/rm_avenue/rm_avenue.h"
#include "game/levels/level/rm_housemari/rm_housemari.h"
#include "game/levels/level/rm_seafront/rm_seafront.h"
#include "game/levels/menu/menu_module.h"
#include "game/levels/menu/rm_intro/rm_intro.h"
#include "game/levels/menu/rm_menu/rm_menu.h"
#include "game/shared/cheater/botcontroller.h"
#include "game/shared/cheater/botcontroller_impl.h"
#include "game/shared/module.h"

namespace {

template <class M>
MakeModule Make = [](Level& level) -> std::unique_ptr<Module> { return std::make_unique<M>(level); };

const std::map<string, MakeModule>& Modules() {
  static const std::map<string, MakeModule> modules{
      {"assets/shared/cheater/mod_botcontroller", Make<botcontroller>},
      {"assets/shared/cheater/mod_botcontroller_impl", Make<botcontroller_impl>},
      // The menu
      {"assets/levels/menu/mod_menu", Make<menu_module>},
      {"assets/levels/menu/rm_intro/mod_intro", Make<rm_intro>},
      {"assets/levels/menu/rm_menu/mod_menu", Make<rm_menu>},
      // The main chapter
      {"assets/levels/level/mod_level", Make<level_module>},
      {"assets/levels/level/mod_level_inv", Make<level_inv>},
      {"assets/levels/level/rm_seafront/mod_seafront", Make<rm_seafront>},
      {"assets/levels/level/mg_firevostral/mod_firevostral", Make<mg_firevostral>},
      {"assets/levels/level/rm_housemari/mod_housemari", Make<rm_housemari>},
      {"assets/levels/level/ho_juliennotes/mod_juliennotes", Make<ho_juliennotes>},
      {"assets/levels/level/ho_shop/mod_shop", Make<ho_shop>},
      {"assets/levels/level/rm_avenue/mod_avenue", Make<rm_avenue>},
  };
  return modules;
}

}  // namespace

MakeModule FindModuleMaker(const string& path) {
  auto place = Modules().find(path);
  return place == Modules().end() ? nullptr : place->second;
}

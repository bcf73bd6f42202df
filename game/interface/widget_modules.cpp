#include "game/interface/widget_modules.h"

#include "game/shared/interface/int_complex_inv.h"
#include "game/shared/interface/int_inventory.h"
#include "game/shared/interface/int_itempanel.h"
#include "game/shared/interface/int_panelhopair.h"
#include "game/shared/interface/int_taskpanel.h"

namespace {

template <class W>
std::pair<const string, MakeWidget> Row() {
  return {W::NAME, [](Level& level) -> std::unique_ptr<Widget> { return std::make_unique<W>(level); }};
}

}  // namespace

const std::map<string, MakeWidget>& AllWidgets() {
  static const std::map<string, MakeWidget> all{
      Row<int_complex_inv>(), Row<int_inventory>(), Row<int_itempanel>(), Row<int_panelhopair>(), Row<int_taskpanel>(),
  };
  return all;
}

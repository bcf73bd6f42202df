#include "game/interface/widget_modules.h"

namespace {

template <class W>
std::pair<const string, MakeWidget> Row() {
  return {W::NAME, [](Level& level) -> std::unique_ptr<Widget> { return std::make_unique<W>(level); }};
}

}  // namespace

const std::map<string, MakeWidget>& AllWidgets() {
  static const std::map<string, MakeWidget> all{
      // Row<int_map>(),
  };
  return all;
}

#pragma once
// Every widget that a chapter can add, by the name of its module, with the layer it usually has: larger numbers lie
// over smaller ones.
#include "game/shared/interface/widget.h"

struct WidgetKind {
  std::unique_ptr<Widget> (*make)(Level&);
  std::optional<double> layer;  // none: as high as there are widgets when it is added
};
const std::map<string, WidgetKind>& AllWidgets();

#pragma once
// Every widget that a chapter can add, by the name of its module.
#include "game/shared/interface/widget.h"

using MakeWidget = std::unique_ptr<Widget> (*)(Level&);
const std::map<string, MakeWidget>& AllWidgets();

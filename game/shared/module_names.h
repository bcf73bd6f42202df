#pragma once
// The names that a module may have. Any other is taken all the same, and traced.
#include <string>

bool CheckRmMgZz(const std::string& name);  // it begins like a scene, a close-up, a widget or an item
bool IsAllowedModuleName(const std::string& name);

#include "game/shared/module.h"

bool Module::Call(const string& operation, const string& argument) {
  auto place = operations_.find(operation);
  if (place == operations_.end()) {
    Trace("[" + name + "] has no operation " + operation);
    return false;
  }
  const Operation action = place->second;  // it may be replaced while it runs
  action(argument);
  return true;
}

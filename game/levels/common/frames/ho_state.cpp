/*
 * Keeps a scene's numbers as one JSON object in its progress record, parsed anew at each call.
 */
#include "game/levels/common/frames/ho_state.h"

#include <nlohmann/json.hpp>

#include "game/shared/level.h"

namespace {

nlohmann::json NumbersIn(const ProgressRecord* record) {
  // With exceptions off, missing or damaged text gives a discarded value, which becomes an empty
  // object here.
  const auto numbers = nlohmann::json::parse(record ? record->state : "", nullptr, false);
  return numbers.is_object() ? numbers : nlohmann::json::object();
}

}  // namespace

int HoState::Number(const string& key, int most) const {
  // A missing key yields null, and so 0, as a negative number does.
  const nlohmann::json number = NumbersIn(cmn.Record(event_))[key];
  return number.is_number_unsigned() && number <= most ? number.get<int>() : 0;
}

void HoState::Keep(const string& key, int number) const {
  ProgressRecord* record = cmn.Record(event_);
  if (!record) return;
  nlohmann::json numbers = NumbersIn(record);
  numbers[key] = number;
  record->state = numbers.dump();
}

void HoState::Forget() const {
  if (ProgressRecord* record = cmn.Record(event_)) record->state.clear();
}

#pragma once
// While a chapter is being built, this plays what is missing, so that any stretch of it can be tried: it marks the
// events of unbuilt scenes done in their turn, hands out the items that they would give, and carries the player to
// rooms that no gate leads to yet. It acts with the configuration value "standin=1" or "bot.from", and never in a
// chapter that is whole.
#include "game/shared/module.h"

bool IsBuilt(const Level& level, const string& event);
// The second field of an object's name is its place: "spr_forest_bag" cannot be there before the forest is.
bool MayLieInUnbuiltPlace(const Level& level, const string& object);

class StandIn : public Module {
 public:
  explicit StandIn(Level& level) : Module(level, "__standin") {}
  static bool IsWanted(const engine::Config& config);

  void Init() override { Watch(); }

 private:
  Script Watch();
  void HelpWith(const string& event);
  void HandOut(const string& item);
  bool IsGivenByBuiltEvents(const string& item) const;
};

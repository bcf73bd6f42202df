#pragma once
// The post station, where the story ends: Reze has made its hall a stage, and holds Zoduriro behind the counter.
#include "game/levels/common/frames/room_module.h"

class rm_poststation : public RoomModule {
 public:
  explicit rm_poststation(Level& level);

  void PreOpen() override;

 protected:
  void Story() override;
  void Ambience() override;

 private:
  void Hall();
  void Finale();
  void Stand();
  void Reception();
  void LuggageStorage();

  Script use_fans(string dragged);
  Script AnswerTheFarewell();
  void RollCredits();
  Script use_metalrod();
  Script use_token(string number);
  void ShowToken(const string& number);  // in the storage door, which is open once both are in
  void RattleStorageDoor(const string& token);
};

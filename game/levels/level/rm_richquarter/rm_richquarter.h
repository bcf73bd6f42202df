#pragma once
// The rich quarter: Captain Philip turns to wood at his own door. A stone angel and a veranda hold what leads on, into
// the forest and into his house.
#include "game/levels/common/frames/room_module.h"
#include "game/levels/level/rm_richquarter/symbol_plates.h"
#include "game/levels/level/rm_richquarter/toy_soldiers.h"

class rm_richquarter : public RoomModule {
 public:
  explicit rm_richquarter(Level& level);

 protected:
  void Story() override;

 private:
  void Street();
  Script use_forestmap();

  void Philip();
  Script TakeFromPocket(string event);
  Script LeavePhilip();
  bool IsNoteRead() const;
  bool IsPhilipDone() const;  // his pockets are empty, and his note was read
  Script SitDown();
  void SeatPhilip();  // once he is done with

  void HouseDoor();
  Script win_toysoldiers();
  void ShowSoldiers();
  void PlaySoldiers();

  void AngelStatue();
  Script LetGoOfTalisman();

  void Veranda();
  // One of the two that bring out the plates
  void Symbol(const string& symbol, const string& function, const string& other);
  Script RevealPlates(string other);
  void ShowPlates();
  void BehindPlates(const string& item, const string& other);  // one of the two things there
  Script PutPlatesAway(string other);
  // One of the two that open the garden
  void Talisman(const string& talisman, const string& function, const string& other);
  Script OpenGarden(string other);
  Script RattleGardenDoor();

  richquarter::ToySoldiers soldiers_;
  richquarter::SymbolPlates plates_;
};

#pragma once
// Behind the cathedral: the hunchback lies struck down, and a fire bars the arch to the museum.
#include "game/levels/common/frames/room_module.h"

class rm_behindcathedral : public RoomModule {
 public:
  explicit rm_behindcathedral(Level& level);

  void PreOpen() override;
  void Close() override;

 protected:
  void Story() override;

 private:
  void Churchyard();
  void Pond();
  void Cart();
  void MedicShop();
  void Hunchback();

  Script use_bracelet();
  void TellWhatTheCartWaitsFor() const;
  void ShowCloud() const;  // with the page of his story
};

#pragma once
// The museum's book storage: its keeper, a globe, the archive, and the shelf that hides the Order's spell book.
#include "game/levels/common/frames/room_module.h"
#include "game/levels/common/speech/flashbacks.h"
#include "game/levels/level/rm_bookstorage/shelf_figures.h"

class rm_bookstorage : public RoomModule {
 public:
  explicit rm_bookstorage(Level& level);

 protected:
  void Story() override;

 private:
  void Keeper();
  void Globe();
  // One of the two that open the globe
  void Continent(const string& continent, const string& other, const string& small_copy);
  void Archive();
  void Bookshelf();

  Script OpenGlobe();           // with the second continent
  void LeaveGlobeOpen() const;  // from then on, also after loading
  Script clk_secretsociety();
  Script win_books();
  Script OpenShelf();

  Flashbacks flashbacks_;
  bookstorage::ShelfFigures figures_;
};

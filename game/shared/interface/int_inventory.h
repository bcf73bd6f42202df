#pragma once
// The inventory bar: what the player carries. It slides up to open and down to close; with auto-hide on it closes by
// itself. What lies in it is never saved: the replay of done events puts it back.
#include <map>
#include <set>

#include "game/interface/int_inventory_impl.h"
#include "game/shared/interface/slot_strip.h"

class int_inventory : public Widget {
 public:
  static constexpr const char* NAME = "int_inventory";
  explicit int_inventory(Level& level);

  // The thing in the scene flies into the item's slot; `landed` comes when it is there. While the level loads, and
  // without a thing, all that happens at once.
  void AddObject(const string& item, const string& thing = "", Callback landed = {});
  void DeleteObject(const string& item);
  void ShowObject(const string& item) { strip_.ShowObject(item); }
  void ArrowClick(Side side);
  bool Holds(const string& item) const { return strip_.Has(item); }
  // How many things are on their way into this item's slot.
  int InventoryItemAddFly(const string& item) const { return static_cast<int>(flights_.count(item)); }
  // An item that may not be dropped stays on the pointer, unless it is put back into its slot.
  void InvSetDropable(const string& item, bool dropable);

  // A closed bar opens for the player, for what flies in, and always when auto-hide is off. On an open one every
  // request is one to close.
  void Show(bool by_player = false);
  void Hide(bool even_if_player_opened = true);
  bool IsOpen() const { return open_; }
  void SetAutohide(bool autohide, bool force = false);
  bool GetAutohide() const { return autohide_; }
  void ForceShow() { look.ShowAtOnce(); }
  // Open for as long as a lesson points at it, whatever the player chose.
  void TempLock(bool on);
  // The same while the bot plays, and every item can be dropped.
  void HoldForBot(bool on);

  // In the layout with a task header: it is dressed by the header, opens on hover, and stays open under it.
  void Init(double layer) override;
  using Widget::Init;
  void TakeHeaderForm(const SlotStrip::Form& form);
  void Hover(bool over);
  void ShowForTaskHeader();
  void HideForTaskHeader();

  int_inventory_impl look{*this};

 private:
  Script FlyIn(string item, string thing, Callback landed);
  bool IsSomethingFlying() const;
  void Open();
  void CloseUnlessNeeded();

  SlotStrip strip_{level, NAME};
  std::multimap<string, string> flights_;  // item to what carries the thing
  int flights_made_ = 0;
  std::set<string> not_dropable_;

  bool open_ = false, opened_by_player_ = false;
  bool autohide_ = true, temp_locked_ = false, bot_plays_ = false, under_header_ = false;
};

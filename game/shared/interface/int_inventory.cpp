#include "game/shared/interface/int_inventory.h"

#include "game/interface/dormant/int_taskheader.h"
#include "game/levels/common/common_impl.h"
#include "game/shared/interface/interface.h"

namespace {

constexpr double CLOSES_AFTER_REQUEST = 0.1;  // seconds
constexpr double STAYS_OPEN = 10;

constexpr const char* CLOSING = "tmr_int_inventory_closing";
constexpr const char* OPEN_TIME = "tmr_int_inventory_open_time";

// One thing on its way into the bar, for as long as its script lives.
class Flight {
 public:
  using All = std::multimap<string, string>;
  Flight(All& all, const string& item, const string& carrier) : all_(all), place_(all.emplace(item, carrier)) {}
  Flight(const Flight&) = delete;
  ~Flight() { all_.erase(place_); }

 private:
  All& all_;
  All::iterator place_;
};

}  // namespace

int_inventory::int_inventory(Level& for_level) : Widget(for_level, NAME, SHOWN) {
  strip_.on_arrow = [this](Side side) { ArrowClick(side); };
  strip_.may_be_used = [this](const string& item) { return !not_dropable_.contains(item); };
  strip_.on_home = [this] { Hide(); };
  strip_.on_vain_click = [this] { ld.ShowBbt("drag_it"); };
  SetAutohide(true);
  Hear(Event_Inventory_Lock_Change, [this](const auto& p) { look.Change_Inputrect(Read(p, "changeto").On()); });
  Hear(Command_Inventory_IncreaseZ, [this](const auto&) { Set(NAME, {.z = Get(NAME).z + 1}); });
  Hear(Command_Inventory_DecreaseZ, [this](const auto&) { Set(NAME, {.z = Get(NAME).z - 1}); });
}

void int_inventory::Init(double layer) {
  Widget::Init(layer);
  if (auto* header = interface.Added<int_taskheader>()) header->Dress(*this);
}

void int_inventory::ArrowClick(Side side) {
  if (!strip_.IsSliding()) strip_.ArrowClick(side);
}

void int_inventory::AddObject(const string& item, const string& thing, Callback landed) {
  if (scene.LevelLoading()) Delete(thing);

  const bool flies = Exists(thing);
  if (!strip_.Has(item)) {
    strip_.Put(item);
    Set(item, {.drag = true});
    if (flies) Set(strip_.Holder(item), {.alpha = 0});  // until it has landed
  }
  strip_.ShowObject(item);

  if (flies)
    FlyIn(item, thing, std::move(landed));
  else if (landed)
    landed();
  // On an open bar the same call would ask it to close.
  opened_by_player_ = false;
  if (!open_) Show();
}

Script int_inventory::FlyIn(string item, string thing, Callback landed) {
  const string carrier = "fly_int_inventory_" + GetObjectName(item) + "_" + std::to_string(++flights_made_);
  const string slot = strip_.Slot(item);
  {
    const Flight flight(flights_, item, carrier);
    Set(thing, {.visible = true, .input = false});
    Set(slot, {.input = false});  // nobody takes an item out before all of it is there
    ld.PlayGetSound();
    // The bar opens meanwhile.
    const Point rise{0, look.BelowItsPlace()};
    co_await look.ItemFlyAnim(carrier, thing, strip_.PlaceOnScreen(item) - rise);
  }
  Delete(carrier);
  Set(strip_.Holder(item), {.alpha = 1});
  if (InventoryItemAddFly(item) == 0) Set(slot, {.input = true});
  if (landed) landed();
  Hide(false);
}

void int_inventory::DeleteObject(const string& item) {
  if (!strip_.Has(item)) return;
  const bool was_in_hand = strip_.IsInHand(item);
  strip_.Remove(item);
  not_dropable_.erase(item);
  // What still flies to it has no place to land.
  vector<string> carriers;
  for (auto [flight, end] = flights_.equal_range(item); flight != end; ++flight) carriers.push_back(flight->second);
  for (const string& carrier : carriers) Delete(carrier);
  Hide(was_in_hand);
}

void int_inventory::InvSetDropable(const string& item, bool dropable) {
  if (bot_plays_) return;
  if (!strip_.Has(item)) return Trace("EROR: Trying set dropable not existing object " + item);
  if (dropable)
    not_dropable_.erase(item);
  else
    not_dropable_.insert(item);
}

void int_inventory::Show(bool by_player) {
  if (open_ || !(by_player || !autohide_ || IsSomethingFlying())) return Hide();
  opened_by_player_ = by_player;
  Open();
}

void int_inventory::Open() {
  open_ = true;
  look.ShowAnim();
  scene.StartTimer(OPEN_TIME, STAYS_OPEN).Then([this] { Hide(); });
}

void int_inventory::Hide(bool even_if_player_opened) {
  if (even_if_player_opened) opened_by_player_ = false;
  scene.StartTimer(CLOSING, CLOSES_AFTER_REQUEST).Then([this] { CloseUnlessNeeded(); });
}

void int_inventory::CloseUnlessNeeded() {
  if (!open_ || !autohide_ || opened_by_player_ || temp_locked_ || under_header_ || IsSomethingFlying()) return;
  open_ = false;
  look.HideAnim();
}

bool int_inventory::IsSomethingFlying() const { return !flights_.empty() || strip_.IsAnyFlyingHome(); }

void int_inventory::SetAutohide(bool autohide, bool force) {
  autohide_ = autohide;
  if (autohide || !force) return;
  open_ = true;
  look.ShowAtOnce();
}

void int_inventory::HoldForBot(bool on) {
  bot_plays_ = on;
  TempLock(on);
}

void int_inventory::TempLock(bool on) {
  if (bot_plays_ && !on) return;
  const bool was_on = std::exchange(temp_locked_, on);
  if (on && !open_) Open();
  if (was_on && !on) Hide();
}

// Under a task header

void int_inventory::TakeHeaderForm(const SlotStrip::Form& form) {
  strip_.SetForm(form);
  strip_.on_hover = [this](bool over) { Hover(over); };
  open_ ? look.ShowAtOnce() : look.ForceHide();
}

void int_inventory::Hover(bool over) {
  if (!over) return Hide();
  opened_by_player_ = true;
  if (!open_) Open();
}

void int_inventory::ShowForTaskHeader() { open_ = under_header_ = true; }
void int_inventory::HideForTaskHeader() { open_ = under_header_ = false; }

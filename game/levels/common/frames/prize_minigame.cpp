#include "game/levels/common/frames/prize_minigame.h"

namespace {
string PictureOf(const string& scene_name, const string& prize) {
  return "spr_" + GetObjectName(scene_name) + "_" + prize;
}
}  // namespace

PrizeMinigame::PrizeMinigame(Level& l, const string& scene_name, const string& parent_room, const string& prize)
    : MinigameModule(l, scene_name, parent_room, PictureOf(scene_name, prize)),
      get_event("get_" + prize),
      icon_("inv_" + prize),
      picture_(PictureOf(scene_name, prize)),
      zone_("gfx_" + GetObjectName(picture_)) {}

void PrizeMinigame::Init() {
  MinigameModule::Init();
  HintRecord& record = ld.hint[get_event] = {.type = "get", .room = parent, .zz = name};
  record.zz_gate = GateBetween(parent, name);
  record.get_obj = picture_;

  const auto look_won = [this] {
    if (cmn.IsEventDone(event)) LookWon();  // a game that was only begun is repeated too
  };
  cmn.AddSubscriber(event, look_won, name);
  cmn.AddSubscriber(get_event, [this] { interface.InventoryItemAdd(icon_, picture_); });
  cmn.AddSubscriber(
      get_event, [this] { Delete(zone_); }, name);

  Offer(get_event, [this](const string&) { TakePrize(); });
  for (const string& object : {picture_, zone_})
    Set(object, {.press = Handler([this] { TakePrize(); }),
                 .enter = ld.PointerBecomes(CURSOR_GET),
                 .leave = ld.PointerBecomes(CURSOR_DEFAULT)});
}

void PrizeMinigame::TakePrize() {
  if (cmn.IsEventDone(get_event)) return;
  cmn.SetEventDone(get_event);
  cmn.CallEventHandler(get_event);
  if (!ld.ZzCompleteCheck(get_event)) return;
  ld.GoesByItself(name, room::FADE_TIME);
  cmn.GotoRoom(parent);
}

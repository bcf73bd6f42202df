#include "game/interface/dialogs/all_dialogs.h"

#include "game/interface/dialogs/add_profile_dialog.h"
#include "game/interface/dialogs/consent_dialog.h"
#include "game/interface/dialogs/custom_mode_dialog.h"
#include "game/interface/dialogs/game_mode_dialog.h"
#include "game/interface/dialogs/message_dialog.h"
#include "game/interface/dialogs/options_dialog.h"
#include "game/interface/dialogs/play_choice_dialog.h"
#include "game/interface/dialogs/profile_dialog.h"
#include "game/interface/dialogs/screen_mode_dialog.h"

void AddDialogs(Level& level) {
  auto& dialog = level.cmn.dialog;
  auto messages = std::make_unique<MessageDialog>(level);
  dialog["addprofile"] = std::make_unique<AddProfileDialog>(level);
  dialog["profile"] = std::make_unique<ProfileDialog>(level, *messages);
  dialog["playchoice"] = std::make_unique<PlayChoiceDialog>(level, *messages);
  dialog["gamemode"] = std::make_unique<GameModeDialog>(level);
  dialog["gamemode_custom"] = std::make_unique<CustomModeDialog>(level);
  dialog["options"] = std::make_unique<OptionsDialog>(level);
  dialog["togglescreen"] = std::make_unique<ScreenModeDialog>(level);
  dialog["gdpr"] = std::make_unique<ConsentDialog>(level);
  dialog["common"] = std::move(messages);
}

/*
 * Fills eight lines with the names of the players and acts on the one that is marked. Open copies
 * the names into names_, and marked_ is an index into that copy, which choosing and deleting both
 * use. After a deletion Open runs again, so that the copy and the mark fit the new list.
 */
#include "game/interface/dialogs/profile_dialog.h"

namespace {

constexpr std::size_t SLOTS = 8;
constexpr const char* MARK = "spr_dialog_profile_names_focus";
constexpr const char* ADD = "dialog_profile_button_center";
constexpr Colour GREY{0.5, 0.5, 0.5};

// Lines are numbered from 1 and names_ from 0: names_[0] is shown in "dialog_profile_name_1".
string SlotOf(std::size_t number) { return "dialog_profile_name_" + std::to_string(number); }

}  // namespace

ProfileDialog::ProfileDialog(Level& for_level, MessageDialog& messages) : DialogWindow(for_level, "profile") {
  for (std::size_t i = 0; i < SLOTS; ++i) BindChoice(SlotOf(i + 1), "name", std::to_string(i));
  messages.OfferYesAndNo("delprofile", [this] { DeleteMarked(); });
}

void ProfileDialog::Open(const string&) {
  names_ = engine.profiles.Names();
  for (std::size_t i = 0; i < SLOTS; ++i) {
    const bool used = i < names_.size();
    Set(SlotOf(i + 1), {.input = used});
    Set("txt_" + SlotOf(i + 1), {.raw_text = used ? names_[i] : ""});
    if (used && names_[i] == engine.profiles.Current()) Mark(i);
  }
  const bool room_left = names_.size() < SLOTS;
  Set(ADD, {.colour = room_left ? Colour{} : GREY, .input = room_left});
}

void ProfileDialog::ButtonMouseDown(const string& button, const string& slot) {
  if (button == "name") Mark(std::stoul(slot));
  if (button == "left") Choose();
  if (button == "center") cmn.DialogWindowShow("addprofile", "add", FROM_CURSOR);
  if (button == "right") AskToDelete();
}

void ProfileDialog::Mark(std::size_t slot) {
  marked_ = slot;
  const Object& line = Get(SlotOf(slot + 1));
  Set(MARK, {.x = line.x, .y = line.y});
}

void ProfileDialog::Choose() {
  Close();
  // Whoever plays already needs no saving or loading, so the window just closes.
  if (names_[marked_] == engine.profiles.Current()) return;
  // The save has to come before ProfileSet changes the player.
  cmn.ProfileSave();  // of whoever played before
  cmn.ProfileSet(names_[marked_]);
}

void ProfileDialog::AskToDelete() {
  cmn.DialogWindowShow("common", "delprofile", FROM_CURSOR);
  Set("txt_dialog_common", {.param0 = names_[marked_]});
}

void ProfileDialog::DeleteMarked() {
  for (const string& each : names_) Trace("Profile: " + each);
  // Taken before the deletion, which may change who is current; the last line compares the two.
  const string playing = engine.profiles.Current();
  // When the deletion fails, the list stays as it was and a message tells of it.
  if (!engine.profiles.Delete(names_[marked_])) return cmn.DialogWindowShow("common", "nosaves");
  Open("");
  if (names_.empty()) return cmn.DialogWindowShow("addprofile", "new", FROM_CURSOR);
  if (engine.profiles.Current() != playing) cmn.ProfileSet(engine.profiles.Current());
}

/*
 * Lets the player open a paper and put it back. Each note passes through LIES, OPENS, OPEN and
 * CLOSES, and a click moves it on only from LIES or OPEN. The clicks on both pictures lead to
 * NoteMDown, which starts the script for the flight out or back; the dark back takes the same way
 * by pressing the large picture. Settle brings the pictures to rest, whether the flight back has
 * ended or the place was closed in the midst of things.
 */
#include "game/levels/common/notes.h"

#include "game/shared/level.h"

namespace {

constexpr double FLIGHT = 0.45;  // seconds
constexpr double SMALL = 0.5;    // scale of the large picture where the small one lies

constexpr const char* BACK = "spr_note_init_black_back";
constexpr double BACK_DARKNESS = 0.45;
constexpr Point SCREEN_CENTRE{512, 384};

}  // namespace

void Notes::NoteInit(const string& closed, const string& opened, const string& phrase) {
  NoteInit(closed, opened, NoteReaction{.phrase = phrase});
}

void Notes::NoteInit(const string& closed, const string& opened, NoteReaction reaction) {
  // Only the first declaration saves the clicks and counts the hold. A repeated one would
  // otherwise take the wrapped click for the note's own, and one press would reach NoteMDown
  // twice.
  if (!notes_.contains(closed)) {
    notes_[closed] = {.own_click = Get(closed).press, .own_opened_click = Get(opened).press};
    if (const string place = ObjGetOwnerZzRmMgHo(closed); !place.empty()) ++holds_[place];
  }
  Note& note = notes_[closed];
  note.opened = opened;
  note.reaction = std::move(reaction);

  const auto click = [this, closed](const Handler& own) {
    return Handler([this, closed, own](const string& sender) {
      own(sender);
      NoteMDown(closed);
    });
  };
  Set(closed, {.press = click(note.own_click), .enter = CursorBecomes(CURSOR_LOUPE), .leave = CursorBecomesDefault()});
  Set(opened, {.alpha = 0, .visible = true, .input = false});
  Set(opened,
      {.press = click(note.own_opened_click), .enter = CursorBecomes(CURSOR_HAND), .leave = CursorBecomesDefault()});

  // One back serves all notes, so it is made once.
  if (Exists(BACK)) return;
  Create(BACK, Kind::Picture,
         {.alpha = 0,
          .colour = engine::Colour{0, 0, 0},
          .input = true,
          .width = 2048,
          .height = 1024,
          .picture = "assets/interface/resources/editor_back"});
  Set(BACK,
      {.press = Handler([this] { NoteHide(); }), .enter = CursorBecomes(CURSOR_HAND), .leave = CursorBecomesDefault()});
}

Handler Notes::CursorBecomes(int cursor) {
  return [this, cursor] {
    if (prg.current != "scr") ld.ShCur(cursor);
  };
}

void Notes::NoteRelaseLock(const string& closed) {
  if (int& held = holds_[ObjGetOwnerZzRmMgHo(closed)]; held > 0) --held;
}

void Notes::NoteRemovable(const string& closed, Callback end) {
  // The hold is given up at once, not when the note is read. Call this after NoteInit: an entry
  // made here first would keep NoteInit from saving the clicks.
  NoteRelaseLock(closed);
  notes_[closed].removable = true;
  notes_[closed].removed = std::move(end);
}

bool Notes::NoteHolds(const string& place) const {
  const auto held = holds_.find(place);
  return held != holds_.end() && held->second > 0;
}

void Notes::NoteHide() {
  // Works on a copy of the name, because closing clears NoteOpened.
  if (const string opened = NoteOpened; !opened.empty()) Get(opened).press(opened);
}

void Notes::NoteMDown(const string& closed) {
  // In the secret room notes are only decoration.
  if (prg.current == "scr") return Set(closed, {.input = false});
  // Read once, before Open changes it, so a single press cannot both open and close. In flight
  // neither case fits.
  const Phase phase = notes_[closed].phase;
  if (phase == LIES) Open(closed);
  if (phase == OPEN) Close(closed);
}

Script Notes::Open(string closed) {
  Note& note = notes_[closed];
  const string opened = note.opened;
  note.phase = OPENS;
  // Taken before the flight moves the picture; Settle puts it back here.
  note.home = {Get(opened).x, Get(opened).y};
  // The exchange gives false only at the first opening, so the handler is added once for each
  // note.
  if (!std::exchange(note.closes_with_place, true))
    ld.ZRMeventAdd("CloseAfter", ld.GetCurrentPlace(), [this, closed] { PlaceClosed(closed); });
  if (const auto preopen = note.reaction.func_preopen) preopen();

  // Flies out
  {
    LockedCustom lock(ld, "noteanim");
    NoteOpened = opened;
    ld.UseItemLock = true;
    ShowBack(opened);
    if (!note.reaction.sfx_open.empty()) ld.SoundSfx(note.reaction.sfx_open);
    Fade(closed, 0, FLIGHT, SLOWING_DOWN);
    const Point from = PlaceToFlyFrom(closed, opened);
    Set(opened, {.x = from.x, .y = from.y, .scale = SMALL});
    Move(opened, note.home, FLIGHT, SLOWING_DOWN);
    Grow(opened, 1, FLIGHT, SLOWING_DOWN);
    co_await Fade(opened, 1, FLIGHT, SLOWING_DOWN);
  }

  // Can be read
  note.phase = OPEN;
  // Clickable only now, after the flight.
  Set(opened, {.input = true});
  if (!note.reaction.phrase.empty()) ld.ShowBbt(note.reaction.phrase);
  if (const auto open = note.reaction.func_open) open();
}

Script Notes::Close(string closed) {
  Note& note = notes_[closed];
  const string opened = note.opened;
  note.phase = CLOSES;
  if (const auto preclose = note.reaction.func_preclose) preclose();

  // Flies back
  {
    LockedCustom lock(ld, "noteanim");
    if (!note.reaction.sfx_close.empty()) ld.SoundSfx(note.reaction.sfx_close);
    // Cleared as the flight begins, so that NoteHide finds nothing to press meanwhile.
    NoteOpened.clear();
    ld.UseItemLock = false;
    Set(opened, {.input = false});
    Fade(BACK, 0, FLIGHT, SLOWING_DOWN).Then([this] { Detach(BACK); });
    if (!note.removable) Fade(closed, 1, FLIGHT, SLOWING_DOWN);
    Move(opened, PlaceToFlyFrom(closed, opened), FLIGHT, SLOWING_DOWN);
    Grow(opened, SMALL, FLIGHT, SLOWING_DOWN);
    co_await Fade(opened, 0, FLIGHT, SLOWING_DOWN);
  }
  Settle(closed);
}

void Notes::Settle(const string& closed) {
  // A copy, because the next line resets the phase that tells below whether the note was read.
  const Note note = notes_[closed];
  notes_[closed].phase = LIES;
  // Stopped before the final values are set, or a flight cut short could go on changing them.
  for (const string& picture : {closed, note.opened}) scene.StopAnimations(picture);
  Set(note.opened, {.x = note.home.x, .y = note.home.y, .scale = 1, .alpha = 0, .input = false});
  // Only a note the player was closing counts as read. If its place closes while it opens or lies
  // open, a removable note stays and func_close does not run.
  const bool was_read = note.phase == CLOSES;
  const bool gone = was_read && note.removable;
  Set(closed, {.alpha = gone ? 0 : 1});
  if (gone) Set(closed, {.input = false});
  if (gone && note.removed) note.removed();
  if (was_read && note.reaction.func_close) note.reaction.func_close();
}

// Whatever the note does just then: the player finds it where it lay.
void Notes::PlaceClosed(const string& closed) {
  if (notes_[closed].phase == LIES) return;
  // Close may have cleared the name already, and another note's name and lock must not be touched.
  if (NoteOpened == notes_[closed].opened) {
    NoteOpened.clear();
    ld.UseItemLock = false;
  }
  Detach(BACK);
  Settle(closed);
}

void Notes::ShowBack(const string& opened) const {
  const string parent = scene.ParentOf(opened);
  // The back hangs under the same parent as the large picture, so the centre of the screen is
  // converted to that parent's coordinates.
  const Point centre = scene.FromScreen(SCREEN_CENTRE, parent);
  Set(BACK, {.x = centre.x, .y = centre.y, .z = Get(opened).z - 0.01});
  Attach(BACK, parent);
  // In an item's view it only catches the clicks.
  Fade(BACK, interface.GetCurrentComplexInv().empty() ? BACK_DARKNESS : 0, FLIGHT);
}

Point Notes::PlaceToFlyFrom(const string& closed, const string& opened) const {
  // The two pictures may have different parents, so the small one's position is expressed in the
  // frame in which the large one moves.
  return scene.InFrameOf(closed, scene.ParentOf(opened));
}

string Notes::ObjGetOwnerZzRmMgHo(const string& object) const {
  // Climbs from the parent upwards, so the innermost place wins: a close-up inside a room is
  // returned before the room.
  for (string around = scene.ParentOf(object); !around.empty(); around = scene.ParentOf(around))
    for (const char* kind : {"zz_", "rm_", "mg_", "ho_", "inv_complex_"})
      if (around.starts_with(kind)) return around;
  return "";
}

#pragma once
// The codes of what is reported to the phone bridge, with the values that go with each.
enum Report {
  REPORT_INTRO_OPENED = 2,
  REPORT_INTRO_FILM = 3,  // "yes" when it was skipped, else "no"
  REPORT_NAME_ASKED = 4,
  REPORT_PROFILE_CREATED = 5,  // its name
  REPORT_MODE = 7,             // "casual", "advanced", "hardcore" or "custom"
  REPORT_SHOWN = 11,           // the object of a talk, a story or a film
  REPORT_CLOSED = 12,          // the same, and whether it was skipped
  REPORT_ROOM_OPENED = 13,     // its own name
  REPORT_HO_COMPLETE = 14,     // its own name
  REPORT_MINIGAME_LEFT = 15,   // its own name, and whether it was skipped
  REPORT_ITEM_TAKEN = 16,      // its own name
  REPORT_GUIDE = 17,
  REPORT_TASK = 18,
  REPORT_HINT = 19,
  REPORT_CONSENT = 33,  // a step's name and its number

  // LogEvent uses some of the codes again, with "mg_<name>" or "ho_<name>".
  LOGGED_MG_OPENED = 5,
  LOGGED_MG_WON = 6,
  LOGGED_MG_SKIPPED = 7,
  LOGGED_HO_OPENED = 12,
  LOGGED_HO_CLOSED = 13,
};

#pragma once
// Everything that the game remembers about a player. Inventory and scene changes are not part of it: they are
// rebuilt by replaying the done events.
#include <array>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/trace.h"
#include "game/interface/map_places.h"

// A saved puzzle state: JSON text that its puzzle writes and checks when it reads it back.
using SavedState = std::string;

struct HoFind {
  std::string task, item, object;  // a task's object, or an item of the item panel
  bool operator==(const HoFind&) const = default;
};

// What is known of one story event in one chapter.
struct ProgressRecord {
  bool done = false, start = false;
  std::optional<double> skiptimer;     // minigames: the share of the skip charge still to run
  std::vector<HoFind> found;           // hidden-object scenes
  std::map<std::string, bool> unmark;  // their locked tasks: true once unlocked
  SavedState state;                    // owned by the event's module; "" when it saved none
  bool operator==(const ProgressRecord&) const = default;
};

struct ProgressCommonRecord {
  bool gamestart = false, gamewin = false;
  std::string chapter = "level";
  std::string currentroom, currentmaproom;  // the scene, and the location of the map that it belongs to; "": none yet
  double hinttimer = 0;                     // the share of the hint's charge still to run
  bool buttonlock = false;                  // only stored

  // The morph hunt's run
  double time = 0;                  // seconds
  std::string cur_room, cur_quest;  // "" before a run
  bool failed_without_hint = false, failed_less_6min = false, failed_less_12min = false;

  // The secret room
  std::optional<double> time_sgm;  // of the best hunt
  bool ShowTime = false;           // a hunt was won, and its time is still to be shown
};

struct Progress {
  ProgressCommonRecord common;
  std::map<std::string, ProgressRecord> events;
};

struct CustomMode {
  bool skip = true, hint = true, cursor = true, plus_inv = true;
  bool sparkle_area = true, tutorial = true, tasks = true, text = true;
  double hint_value = 60, skip_value = 60;  // seconds to recharge
};

struct StreakCounters {
  int ho_without_hint = 0, mg_without_skip = 0, ho_less_3min = 0;
};

struct Achievements {
  StreakCounters counter, counter_std, counter_ext;
  std::map<std::string, bool> flag;                               // reached or not, by name
  std::map<std::string, std::map<std::string, SavedState>> data;  // partly run, by progress type and name
  // Taken or not: figures and small things that change shape, pieces of the picture puzzles (`puzzle_done`: those that
  // lie in their picture), cards
  std::vector<bool> miniature = std::vector<bool>(12), morphtrash = std::vector<bool>(MAP_PLACES.size());
  std::vector<bool> puzzle = std::vector<bool>(36), puzzle_done = std::vector<bool>(36), card = std::vector<bool>(12);
  // The picture puzzles: laid out to be played, and solved
  std::vector<bool> puzzle_screen = std::vector<bool>(4), done_puzzle_screen = std::vector<bool>(4);
  std::map<std::string, bool> done;            // the player has seen it on the achievements' screen
  std::map<std::string, bool> show_miniature;  // only stored
};

enum GameMode { CASUAL = 0, ADVANCED = 1, HARDCORE = 2, CUSTOM = 3 };

// The autoplay bot's return to the menu, from where it goes on.
struct ForcedQuit {
  std::string prg;    // after this story event
  int count = 0;      // so many times
  std::string level;  // the chapter to go on with
};
struct BotRecord {
  std::optional<ForcedQuit> force_quit;
};

struct ProfileState {
  std::string project_name, project_version;
  int gamemode = CASUAL;
  CustomMode gamemode_custom;
  bool inventory_autohide = false;
  std::string currentprogress = "std";
  std::map<std::string, Progress> progress;  // "std", "ext", "scr", "sgm"
  int investigation = 1;                     // whose clues the diary holds
  bool bonusunlock = false, extraunlock = false;
  std::map<std::string, std::string> task_current;  // milestone shown now, by progress type
  Achievements achievements;

  // What the name of a room's small picture ends in, by progress type and room
  std::map<std::string, std::map<std::string, std::string>> minibackpostfix;
  std::map<std::string, int> bbt;                        // narration phrase to the number of its next variant
  int wrongapply = 0;                                    // the last remark on a wrong use
  bool is_scr = false;                                   // comes from the secret room: the menu opens on the extras
  bool is_sgm = false, MOD_MASTERSCR_GOTO_ROOM = false;  // only stored
  int strategy_guide_page = -1;
  bool deploy_show = false;  // the enlarged item view is open
  std::string deploy_show_obj;
  std::map<std::string, bool> system_with_check;  // answers to the phone's check dialogs, by dialog
  BotRecord bot;

  Progress& Current() { return progress[currentprogress]; }
};

Progress FreshProgress(const std::string& type);
// A new player's state.
ProfileState FreshProfile();

std::string ToText(const ProfileState& state);
bool IsProfileText(const std::string& text);
// Field by field over the defaults: what is missing or of the wrong type keeps its default, and is traced.
ProfileState FromText(const std::string& text, engine::Trace& trace);

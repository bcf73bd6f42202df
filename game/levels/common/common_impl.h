#pragma once
// The level-design library: what every room, scene, puzzle and widget is built with. Each subject has a file of
// its own; `ld` offers them all under one name.
#include "game/levels/common/audio_by_path.h"
#include "game/levels/common/cursors.h"
#include "game/levels/common/dormant/dormant.h"
#include "game/levels/common/drops.h"
#include "game/levels/common/gates.h"
#include "game/levels/common/hints/hint_button.h"
#include "game/levels/common/hints/hint_effects.h"
#include "game/levels/common/hints/smart_hint.h"
#include "game/levels/common/hud_buttons.h"
#include "game/levels/common/idle_videos.h"
#include "game/levels/common/item_use.h"
#include "game/levels/common/locks.h"
#include "game/levels/common/notes.h"
#include "game/levels/common/place_hooks.h"
#include "game/levels/common/places.h"
#include "game/levels/common/puzzles/moves.h"
#include "game/levels/common/puzzles/puzzle_list.h"
#include "game/levels/common/puzzles/zoom_puzzles.h"
#include "game/levels/common/scene_effects.h"
#include "game/levels/common/scene_endings.h"
#include "game/levels/common/sound_manager.h"
#include "game/levels/common/speech/conversations.h"
#include "game/levels/common/speech/hud_and_voices.h"
#include "game/levels/common/speech/narration.h"
#include "game/levels/common/speech/speakers.h"
#include "game/levels/common/speech/subtitles.h"
#include "game/levels/common/speech/typed_text.h"
#include "game/levels/common/story_time.h"
#include "game/levels/common/timers.h"

// Builds every subject for the level that it serves.
template <class... Subject>
struct Subjects : Subject... {
  explicit Subjects(Level& level) : Subject(level)... {}
};

class common_impl : public Subjects<AudioByPath, Conversations, Cursors, Dormant, Drops, Gates, HintButton, HintEffects,
                                    HudAndVoices, HudButtons, IdleVideos, ItemUse, Locks, Moves, Narration, Notes,
                                    PlaceHooks, Places, PuzzleList, SceneEffects, SceneEndings, SmartHint, SoundManager,
                                    Speakers, StoryClock, Subtitles, Timers, TypedText, ZoomPuzzles> {
 public:
  using Subjects::Subjects;
  void Init();
  bool IsLdCheater() const;  // the developer overlay is there, in its mode for level designers

  std::map<string, HintRecord> hint;  // by story event; modules add theirs when they start
  bool is_in_map = false;             // the chapter map is open
  Callback Application_Unpaused;      // for a chapter that wants to know when the game comes back to the front
};

#pragma once
// What hints, cursors and item use know of the companion, in a chapter that adds its widget.
#include "game/levels/common/story_time.h"

namespace companion {

inline constexpr const char* WIDGET = "int_simon";
inline constexpr const char* DRAGGED = "obj_simon_cursor_drag";  // the item of the companion's events

// While another character stands in for Simon
inline const StoryTime MOUSE_TIME{.since = {"get_mouse"}, .until = {"use_elf_sewingtable"}};  // main chapter
inline const StoryTime FAIRY_TIME{.since = {"get_fairyext"}};                                 // bonus chapter

}  // namespace companion

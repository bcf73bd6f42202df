/*
 * Tells whether a stretch of the story is running or over by checking its lists of events; an
 * empty `until` is caught first, so such a stretch does not end.
 */
#include "game/levels/common/story_time.h"

#include "game/shared/level.h"

bool StoryClock::IsNow(const StoryTime& time) const { return ld.CheckRequirements(time.since) && !IsOver(time); }

bool StoryClock::IsOver(const StoryTime& time) const { return !time.until.empty() && ld.CheckRequirements(time.until); }

#pragma once
// The game core, `cmn`: each subject has a file of its own.
#include "game/shared/dialogs.h"
#include "game/shared/engine_events.h"
#include "game/shared/level_loading.h"
#include "game/shared/profiles.h"
#include "game/shared/scene_progress.h"
#include "game/shared/screen_scale.h"
#include "game/shared/start_checks.h"
#include "game/shared/story_events.h"
#include "game/shared/travel.h"

inline const vector<string> PROGRESS_TYPES{"std", "ext", "scr", "sgm"};

class common : public StoryEvents,
               public SceneProgress,
               public Travel,
               public Profiles,
               public Dialogs,
               public StartChecks,
               public LevelLoading,
               public EngineEvents,
               public ScreenScale {
 public:
  explicit common(Level& level)
      : StoryEvents(level),
        SceneProgress(level),
        Travel(level),
        Profiles(level),
        Dialogs(level),
        StartChecks(level),
        LevelLoading(level),
        EngineEvents(level),
        ScreenScale(level) {}
};

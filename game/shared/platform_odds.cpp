#include "game/shared/platform_odds.h"

namespace {
constexpr const char* LOADING = "spr_common_loading";
}

bool AreExpansionFilesThere(engine::Engine& engine) {
  if (engine.device.platform != "android") return true;
  const std::string& state = engine.phone.expansion_files;
  engine.trace("public.Start need_download_obb = " + state);

  const bool there = state != "download" && state != "error";
  engine.scene.Set(LOADING, {.alpha = there ? 0 : 1, .visible = !there, .input = !there, .active = !there});
  if (!there) engine.scene.Attach(LOADING, engine::LEVEL_ROOT);
  if (state == "download") {
    engine.phone.SetMultiTouch(false);
    engine.messages.Send(engine::message::ALLOW_ZOOM, {{"allow", false}});
  }
  return there;
}

void PlaySfxTrack(engine::Engine& engine, const std::string& path, bool loop, double fade) {
  engine.sounds.Play(path, engine::SFX, {.loop = loop, .fade = fade});
}

#include "game/shared/web_pages.h"

#include "game/shared/level.h"

void OpenWebPage(Level& level, const string& page, const string& key) {
  engine::Engine& engine = level.run.engine;
  engine.phone.OpenPage(page);
  const string address = engine.config.Get(key.empty() ? page + "_url" : key);
  if (!address.starts_with("https://") && !address.starts_with("http://"))
    return level.cmn.DialogWindowShow("common", "noaddress");
  if (!engine.open_web_page || !engine.open_web_page(address)) level.cmn.DialogWindowShow("common", "nobrowser");
}

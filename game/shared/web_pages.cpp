#include "game/shared/web_pages.h"

#include "game/shared/level.h"

namespace {

string AddressOf(const engine::Engine& engine, const string& page, const string& key) {
  const string address = engine.config.Get(key.empty() ? page + "_url" : key);
  return address.starts_with("https://") || address.starts_with("http://") ? address : "";
}

}  // namespace

bool HasWebPage(const Level& level, const string& page, const string& key) {
  const engine::Engine& engine = level.run.engine;
  return engine.device.IsPhone() || !AddressOf(engine, page, key).empty();
}

void ShowWebButton(Level& level, const string& button, const string& page) {
  const bool leads_there = HasWebPage(level, page);
  level.run.engine.scene.Set(button, {.visible = leads_there, .input = leads_there});
}

void OpenWebPage(Level& level, const string& page, const string& key) {
  engine::Engine& engine = level.run.engine;
  engine.phone.OpenPage(page);
  const string address = AddressOf(engine, page, key);
  if (address.empty()) return level.cmn.DialogWindowShow("common", "noaddress");
  if (!engine.open_web_page || !engine.open_web_page(address)) level.cmn.DialogWindowShow("common", "nobrowser");
}

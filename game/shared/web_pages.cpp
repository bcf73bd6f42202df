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
  const bool shown_by_phone = engine.device.IsPhone() && (page == "terms" || page == "privacy");
  return shown_by_phone || !AddressOf(engine, page, key).empty();
}

void ShowWebButtons(Level& level, const vector<std::pair<string, string>>& buttons) {
  engine::Scene& scene = level.run.engine.scene;
  const double left = scene.Get(buttons.front().first).x, right = scene.Get(buttons.back().first).x;
  const double apart = (right - left) / (std::ssize(buttons) - 1);
  vector<string> shown;
  for (const auto& [button, page] : buttons) {
    const bool leads_there = HasWebPage(level, page);
    scene.Set(button, {.visible = leads_there, .input = leads_there});
    if (leads_there) shown.push_back(button);
  }
  double x = (left + right - apart * (std::ssize(shown) - 1)) / 2;
  for (const string& button : shown) {
    scene.Set(button, {.x = x});
    x += apart;
  }
}

void OpenWebPage(Level& level, const string& page, const string& key) {
  engine::Engine& engine = level.run.engine;
  engine.phone.OpenPage(page);
  const string address = AddressOf(engine, page, key);
  if (address.empty()) return level.cmn.DialogWindowShow("common", "noaddress");
  if (!engine.open_web_page || !engine.open_web_page(address)) level.cmn.DialogWindowShow("common", "nobrowser");
}

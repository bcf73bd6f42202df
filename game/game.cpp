#include "game/game.h"

#include "game/levels/common/port/phone_stand_in.h"
#include "game/shared/level.h"

Game::Game(engine::Engine& machine) : engine(machine) {
  engine.profiles.Open(engine.saves, IsProfileText);
  engine.phone.on_request = [this](const string& kind, const string& action, const string& argument) {
    if (level) PhoneStandIn::Answer(*level, kind, action, argument);
  };
  // The options may still be open.
  closing_ =
      engine.messages.Subscribe(engine::message::CLOSING, [this](const auto&) { engine.settings.Save(engine.saves); });
}

Game::~Game() {
  Leave();
  engine.phone.on_request = nullptr;
}

void Game::Start() {
  const std::string point = engine.config.Get("start");
  Enter({.point = point.empty() ? "menu" : point, .first_start = true});
}

void Game::Update(double seconds) {
  engine.Update(seconds * engine.time_scale);
  if (level && engine.device.developer) developer_report_.AfterUpdate(*level);
  if (level) save_watch_.AfterUpdate(*level, seconds);
  if (!next_) return;
  const Switch next = *std::exchange(next_, nullptr);
  engine.messages.Send(engine::message::PAINT_NOW);  // the loading screen
  Enter(next);
  engine.messages.Send(engine::message::LOADING_SCREEN, {{"visible", false}});
}

void Game::SwitchLevel(const std::string& point, const std::string& param) {
  next_ = std::make_unique<Switch>(Switch{point, param});
}

void Game::Close() {
  Leave();
  engine.settings.Save(engine.saves);
  SaveWatch::TryAgain(engine);
}

void Game::Enter(const Switch& next) {
  Leave();
  level = std::make_unique<Level>(*this, next.point);
  level->Start(next.param, next.first_start);
}

void Game::Leave() {
  if (!level) return;
  if (engine.device.developer) developer_report_.AtTheEnd(*level);
  level->cmn.LeaveLevel();
  // Whoever waits goes while all parts still stand.
  engine.scene.CancelWaiting();
  level->ld.ForgetConversation();
  engine.sounds.StopAll();
  level->interface.DestroyWidgets();
  level.reset();
  engine.scene.Clear();
}

#pragma once
// A player in developer mode, with all keys of the overlay.
#include "tests/play/follower.h"

class Developer : public Follower {
 public:
  Developer() {
    engine->device.developer = engine->device.editor = true;
    engine->config.Set("editor", "level");
    engine->config.Set("bot.all_objs_touch", "0");
  }

  // In the room, with nothing in the way.
  void StandBefore(const string& event) {
    EnterBefore(event);
    Wait(1);
    ClickAwayTalks();
  }
  void Press(int key) {
    engine->messages.Send(engine::message::DEVELOPER_KEY, {{"key", key}});
    Wait(0.05);
  }
  void ToggleOverlay() { engine->messages.Send(engine::message::TOGGLE_OVERLAY); }
  // On the real keyboard, where every letter is a developer key too.
  void Write(const string& text) {
    for (const char letter : text) {
      if (std::isalnum(letter) || letter == ' ') Press(std::toupper(letter));
      engine->messages.Send(engine::message::TYPED, {{"text", string(1, letter)}});
    }
  }
  void PressEnter() { engine->messages.Send(engine::message::KEY, {{"key", "enter"}}); }
  void ClickAt(Point point) {
    engine->scene.MovePointer(point);
    engine->scene.PressPointer();
    engine->scene.ReleasePointer();
    Wait(0.05);
  }
  string Reads(const string& text) { return engine->texts.Shown(Look(text).text); }
};

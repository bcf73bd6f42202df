#pragma once
// The touch panel's one list window: open events, with a keyboard that dims those without a typed text; rooms; actions.
// A tap on a row does what it stands for, and closes the window.
#include "game/interface/screen_keyboard.h"
#include "game/levels/common/port/cheater_ios/touch_actions.h"
#include "game/shared/cheater/executor.h"

class TouchLists : public Executor {
 public:
  struct Assets {
    string folder;  // of the rows' picture and font
    string key_sound;
  };
  TouchLists(Level& level, Assets assets);

  void ListEvents();
  void ListRooms();
  void ListActions(const vector<TouchAction>& actions);
  void Close();

  void ExecuteNext() const { ExecuteEvents(ProgressFind(), ProgressFind()); }

 private:
  struct Row {
    int entry;  // its place in what is listed, from 1; its objects are named after it
    string label;
    Colour colour;
    Callback tap;
  };
  void ExecuteEvents(int first, int last) const;
  void ShowList(const string& kind, const vector<Row>& rows);
  void AddRow(const string& kind, const Row& row, int number);
  void Scroll() const;
  void SetShown(const string& window, bool shown) const;

  void TypeKey(const string& character);
  void Backspace();
  void Filter(const string& typed) const;

  const Assets assets_;
  ScreenKeyboard keyboard_;
  double scroll_ratio_ = 0;  // points that the rows move for one of the thumb
  string last_key_;
};

#pragma once
// A text that is written letter by letter.
#include <map>

#include "game/shared/stagehand.h"

class TypedText : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // `end`: once it stands there. Another text on the same object takes its place, and its end.
  void PrintText(const string& object, const string& text_id, double seconds = 3, Callback end = {});
  void ShowText(const string& object);  // the rest of it at once

 private:
  struct Print {
    string text_id;
    Callback end;
  };
  Script Write(string object, string text, double seconds);

  std::map<string, Print> prints_;  // by object
};

#pragma once
// A text that is written letter by letter.
#include <map>

#include "game/shared/stagehand.h"

class TypedText : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void PrintText(const string& object, const string& text_id, double seconds = 3, Callback end = {});
  void ShowText(const string& object);  // all of it at once; nothing when it is not being written

 private:
  struct Print {
    string text_id;
    Callback end;
  };
  Script Write(string object, string text_id, double seconds);

  std::map<string, Print> prints_;  // by object
};

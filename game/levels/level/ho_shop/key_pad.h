#pragma once
// The key pad of the shop's cash box has lost its twelve keys: each lies hidden in one of the shop's things. A click
// puts a found key back. Once all are there, five of them open the box.
#include <array>

#include "game/shared/stagehand.h"

// Named like the tasks of the things that hide them.
inline constexpr std::array KEYS{"aaa", "bbb", "ccc", "ddd", "eee", "fff", "ggg", "hhh", "iii", "jjj", "kkk", "lll"};

class KeyPad : public Stagehand {
 public:
  KeyPad(Level& level, Callback complete, Callback solved);

  static string LooseKey(const string& key);
  void Bind();
  void ShowKey(const string& key);  // its thing was found; it lies there, or is back in its place
  void GoOn();                      // with what the last key has set off
  void Hint();                      // at the next key of the code

 private:
  Script PutBack(string key);
  Script Press(string key);
  std::size_t Pressed() const;  // keys of the code
  bool IsComplete() const;

  const Callback complete_, solved_;
};

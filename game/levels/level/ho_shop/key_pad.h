#pragma once
// The key pad of the shop's cash box has lost its twelve keys: each lies hidden in one of the shop's things. A click
// puts a found key back. Once all are there, five of them open the box.
#include <array>

#include "game/shared/stagehand.h"

// Named like the tasks of the things that hide them.
inline constexpr std::array KEYS{"aaa", "bbb", "ccc", "ddd", "eee", "fff", "ggg", "hhh", "iii", "jjj", "kkk", "lll"};

// What it opens: locks of the scene.
inline constexpr const char *FLAP = "secret_open", *CASH_BOX = "open";

class KeyPad : public Stagehand {
 public:
  KeyPad(Level& level, std::function<void(const string& lock)> unlock);

  static string LooseKey(const string& key);
  void Bind();
  void ShowKey(const string& key);  // its thing was found; it lies there, or is back in its place
  void GoOn();                      // with what the last key has set off
  void Hint();                      // at the next key of the code

 private:
  Script PutBack(string key);
  Script Press(string key);
  bool Is(const string& key, const string& state) const;
  void Keep(const string& key, const string& state) const;
  bool IsComplete() const;
  std::size_t Pressed() const;  // keys of the code

  const std::function<void(const string&)> unlock_;
};

#pragma once
// The key pad of the shop's cash box has lost its twelve keys: each lies hidden in one of the shop's things. A click
// puts a found key back. Once all are there, five of them open the box.
#include <array>

#include "game/levels/common/frames/ho_state.h"

namespace shop {

// Named like the tasks of the things that hide them.
inline constexpr std::array KEYS{"aaa", "bbb", "ccc", "ddd", "eee", "fff", "ggg", "hhh", "iii", "jjj", "kkk", "lll"};

// What it opens: locks of the scene.
inline constexpr const char *FLAP = "flap", *CASH_BOX = "cash_box";

class KeyPad : public Stagehand {
 public:
  KeyPad(Level& level, const HoState& state, std::function<void(const string& lock)> unlock);

  static string LooseKey(const string& key);  // its picture, until it is back
  void Bind();
  void ShowKey(const string& key);  // its thing was found; it lies there, or is back in its place
  void GoOn();                      // with what the last key has set off
  void Hint();                      // at the next key of the code

 private:
  Script PutBack(string key);
  Script Press(string key);
  bool IsBack(const string& key) const;
  bool IsComplete() const;
  std::size_t Pressed() const;  // keys of the code

  const HoState& state_;
  const std::function<void(const string&)> unlock_;
};

}  // namespace shop

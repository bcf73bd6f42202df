#pragma once
// A line that the player writes. The scene data gives its box, "ted_<x>", with a size; the field hangs its text
// "txt_<x>_written" and a caret under it. A press gives it the real keyboard; it takes keys only while a press could
// reach it. What does not fit moves out to the left.
#include <functional>
#include <string>
#include <vector>

#include "engine/messages.h"
#include "engine/scene.h"

namespace engine {

class EditField {
 public:
  struct Rules {
    std::size_t longest = 64;  // characters
    double font_size = 24;
    bool masked = false;   // the scene never learns what is written
    bool capital = false;  // the first character becomes one
    bool wraps = false;    // it breaks into lines, and the box grows with them
    Callback enter;
  };
  EditField(Scene& scene, Messages& messages, const std::string& box, Rules rules);
  EditField(const EditField&) = delete;
  EditField& operator=(const EditField&) = delete;

  const std::string& Text() const { return text_; }
  void SetText(const std::string& text);
  void Suggest(const std::string& text);  // the first key replaces it
  void Focus();                           // and takes the keyboard from any other field
  void Blur();
  bool TakesKeys() const { return focused_ && scene_.PressPoint(box_); }
  const std::string& Written() const { return written_; }  // the object that shows the text

  // For keyboards on the screen
  void Type(const std::string& text);
  void Backspace();

 private:
  void Show();
  void ShowWrapped();

  Scene& scene_;
  Messages& messages_;
  const std::string box_, written_, caret_;
  const Rules rules_;
  std::string text_;
  bool suggested_ = false, focused_ = false;
  std::vector<Messages::Subscription> heard_;
};

}  // namespace engine

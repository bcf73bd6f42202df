#pragma once
// The debug trace: what happened, line by line, for those who look into a run afterwards.
#include <functional>
#include <string>

namespace engine {

class Trace {
 public:
  using Writer = std::function<void(const std::string&)>;

  void operator()(const std::string& line) { Write(line); }
  // A fault of the game itself: written like any line, counted, and sent on as the script-error message.
  void Error(const std::string& line);
  int Errors() const { return errors_; }
  // Runs a step of the game: an exception that escapes it is an error, and the game goes on.
  void Guard(const std::function<void()>& step);

  Writer writer;                                     // where the lines go; replaceable
  std::function<void(const std::string&)> on_error;  // the engine's script-error message

 private:
  void Write(const std::string& line) {
    if (writer) writer(line);
  }
  int errors_ = 0;
  bool telling_ = false;
};

}  // namespace engine

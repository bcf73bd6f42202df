#include "engine/trace.h"

#include <exception>

#include "engine/script.h"

namespace engine {

void Trace::Error(const std::string& line) {
  ++errors_;
  Write("ERROR: " + line);
  if (!on_error || std::exchange(telling_, true)) return;  // a fault in the telling is only written
  Guard([&] { on_error(line); });
  telling_ = false;
}

void Trace::Guard(const std::function<void()>& step) {
  try {
    step();
  } catch (const std::exception& e) {
    Error(e.what());
  } catch (...) {
    Error("something unknown was thrown");
  }
}

void ReportScriptFailure(Trace& trace, std::exception_ptr failure) {
  trace.Guard([&] { std::rethrow_exception(failure); });
}

}  // namespace engine

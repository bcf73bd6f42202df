#include "engine/trace.h"

#include <exception>

#include "engine/script.h"

namespace engine {

void Trace::Error(const std::string& line) {
  ++errors_;
  Write("ERROR: " + line);
  if (auto tell = on_error) tell(line);
}

void ReportScriptFailure(Trace& trace, std::exception_ptr failure) {
  try {
    std::rethrow_exception(failure);
  } catch (const std::exception& e) {
    trace.Error(e.what());
  } catch (...) {
    trace.Error("something unknown was thrown");
  }
}

}  // namespace engine

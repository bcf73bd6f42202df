#pragma once
// A script is a story step that waits: it starts at once, runs to its first co_await, and goes on
// when what it waits for has ended. What it waits for owns it: when that is replaced, stopped or
// deleted, the script is destroyed with everything it holds, as a callback would never be called.
//
// Only member functions are scripts, with parameters by value. Their class offers
// `engine::Trace& ScriptTrace()`, where an exception that ends the script is reported.
#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace engine {

using Callback = std::function<void()>;

class Trace;
void ReportScriptFailure(Trace& trace, std::exception_ptr failure);

// Wakes the script once; dropped unused, it takes the script with it.
class WakeUp {
 public:
  explicit WakeUp(std::coroutine_handle<> script) : script_(std::make_shared<Sleeper>(script)) {}
  void operator()() const {
    if (auto sleeping = std::exchange(script_->handle, nullptr)) sleeping.resume();
  }

 private:
  struct Sleeper {
    explicit Sleeper(std::coroutine_handle<> h) : handle(h) {}
    Sleeper(const Sleeper&) = delete;
    Sleeper& operator=(const Sleeper&) = delete;
    ~Sleeper() {
      if (handle) handle.destroy();
    }
    std::coroutine_handle<> handle;
  };
  std::shared_ptr<Sleeper> script_;
};

// Makes anything that takes an end callback a thing to wait for: co_await Until([&](Callback end) { ... });
class Until {
 public:
  explicit Until(std::function<void(Callback)> start) : start_(std::move(start)) {}
  bool await_ready() const { return false; }
  void await_suspend(std::coroutine_handle<> script) {
    auto start = std::move(start_);  // this object dies with the script, maybe inside the call
    start(WakeUp(script));
  }
  void await_resume() const {}

 private:
  std::function<void(Callback)> start_;
};

class Script {
  struct State {
    bool finished = false;
    std::vector<Callback> then;
  };

 public:
  struct promise_type {
    template <class Owner, class... Arguments>
    explicit promise_type(Owner& owner, const Arguments&...) : trace(owner.ScriptTrace()) {}
    ~promise_type() { std::exchange(state->then, {}); }

    Script get_return_object() { return Script(state); }
    std::suspend_never initial_suspend() const noexcept { return {}; }
    struct Finish {
      bool await_ready() const noexcept { return false; }
      void await_suspend(std::coroutine_handle<promise_type> script) const noexcept {
        const auto ended = script.promise().state;
        Trace& reports = script.promise().trace;
        const auto then = std::exchange(ended->then, {});
        script.destroy();  // what the script held is free before anybody goes on
        ended->finished = true;
        for (const auto& next : then) {
          try {
            next();
          } catch (...) {
            ReportScriptFailure(reports, std::current_exception());
          }
        }
      }
      void await_resume() const noexcept {}
    };
    Finish final_suspend() const noexcept { return {}; }
    void return_void() const {}
    void unhandled_exception() { ReportScriptFailure(trace, std::current_exception()); }

    std::shared_ptr<State> state = std::make_shared<State>();
    Trace& trace;
  };

  bool Finished() const { return state_->finished; }
  // Called when the script has run to its end; never, when it is dropped on the way.
  void Then(Callback next) {
    if (state_->finished) return next();
    state_->then.push_back(std::move(next));
  }

  bool await_ready() const { return state_->finished; }
  void await_suspend(std::coroutine_handle<> waiting) { state_->then.push_back(WakeUp(waiting)); }
  void await_resume() const {}

 private:
  explicit Script(std::shared_ptr<State> state) : state_(std::move(state)) {}
  std::shared_ptr<State> state_;
};

}  // namespace engine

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
  // The script is not to be woken from here after all; false: it has been already.
  bool TakeBack() const { return std::exchange(script_->handle, nullptr) != nullptr; }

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

// For every await_suspend that may end the script it stands in: inlined, its variables could lie in the script.
#define OUTLIVES_SCRIPT [[gnu::noinline]]

class Script {
  struct State {
    enum { Running, Finished, Dropped } now = Running;
    std::vector<Callback> then;
  };

 public:
  struct promise_type {
    template <class Owner, class... Arguments>
    explicit promise_type(Owner& owner, const Arguments&...) : trace(owner.ScriptTrace()) {}
    ~promise_type() {
      if (state->now == State::Running) state->now = State::Dropped;
      const auto never_called = std::exchange(state->then, {});
    }

    Script get_return_object() { return Script(state); }
    std::suspend_never initial_suspend() const noexcept { return {}; }
    struct Finish {
      bool await_ready() const noexcept { return false; }
      OUTLIVES_SCRIPT void await_suspend(std::coroutine_handle<promise_type> script) const noexcept {
        const auto ended = script.promise().state;
        Trace& reports = script.promise().trace;
        const auto then = std::exchange(ended->then, {});
        ended->now = State::Finished;
        script.destroy();  // what the script held is free before anybody goes on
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

  bool Finished() const { return state_->now == State::Finished; }
  // Called when the script has run to its end; never, when it is dropped on the way.
  void Then(Callback next) {
    if (Finished()) return next();
    if (state_->now == State::Running) state_->then.push_back(std::move(next));
  }

  bool await_ready() const { return Finished(); }
  OUTLIVES_SCRIPT void await_suspend(std::coroutine_handle<> waiting) { Then(WakeUp(waiting)); }
  void await_resume() const {}

 private:
  explicit Script(std::shared_ptr<State> state) : state_(std::move(state)) {}
  std::shared_ptr<State> state_;
};

// Makes anything that takes an end callback a thing to wait for: co_await Until([&](Callback end) { ... });
class Until {
 public:
  explicit Until(std::function<void(Callback)> start) : start_(std::move(start)) {}
  bool await_ready() const { return false; }
  OUTLIVES_SCRIPT void await_suspend(std::coroutine_handle<Script::promise_type> script) {
    Trace& reports = script.promise().trace;
    const auto start = std::move(start_);
    const WakeUp wake(script);
    try {
      start(wake);
    } catch (...) {
      if (wake.TakeBack()) throw;  // into the script
      ReportScriptFailure(reports, std::current_exception());
    }
  }
  void await_resume() const {}

 private:
  std::function<void(Callback)> start_;
};

}  // namespace engine

#pragma once
// A program of its own, started for a test and gone with it; its output is read line by line.
#include <poll.h>
#include <signal.h>
#include <stdlib.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <optional>
#include <string>
#include <vector>

class Process {
 public:
  explicit Process(std::vector<std::string> command) {
    int ends[2];
    if (pipe(ends) != 0) return;
    output_ = ends[0];
    id_ = fork();
    if (id_ == 0) {
      signal(SIGHUP, SIG_DFL);  // it would be deaf to it when the tests run under nohup
      dup2(ends[1], STDOUT_FILENO);
      close(ends[0]);
      std::vector<char*> arguments;
      for (auto& argument : command) arguments.push_back(argument.data());
      arguments.push_back(nullptr);
      execvp(arguments[0], arguments.data());
      _exit(127);
    }
    close(ends[1]);
  }
  Process(const Process&) = delete;
  Process& operator=(const Process&) = delete;
  ~Process() {
    if (id_ > 0) End(SIGKILL);
    close(output_);
  }

  // The next line of its output; absent when none comes in that time.
  std::optional<std::string> ReadLine(double seconds) {
    const auto until = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds);
    while (read_.find('\n') == std::string::npos) {
      const std::chrono::duration<double, std::milli> left = until - std::chrono::steady_clock::now();
      pollfd wait{output_, POLLIN, 0};
      char text[4096];
      if (left.count() <= 0 || poll(&wait, 1, static_cast<int>(left.count()) + 1) <= 0) return {};
      const ssize_t count = read(output_, text, sizeof text);
      if (count <= 0) return {};
      read_.append(text, static_cast<std::size_t>(count));
    }
    const std::size_t end = read_.find('\n');
    const std::string line = read_.substr(0, end);
    read_.erase(0, end + 1);
    return line;
  }

  // Its exit code after the signal, or by itself; -1 when it was killed.
  int End(int signal = 0) {
    int status = 0;
    if (signal) kill(id_, signal);
    waitpid(id_, &status, 0);
    id_ = -1;
    return WIFEXITED(status) ? WEXITSTATUS(status) : -1;
  }

 private:
  pid_t id_ = -1;
  int output_ = -1;
  std::string read_;
};

#pragma once
// Like objects that a board takes and gives back at every move, instead of making them anew each time. They go
// with the pool.
#include <map>
#include <string>
#include <vector>

#include "engine/scene.h"

class ObjectPool {
 public:
  ObjectPool(engine::Scene& scene, std::string name);
  ObjectPool(const ObjectPool&) = delete;
  ~ObjectPool();

  void Define(const std::string& kind, engine::Kind object, const std::string& owner, const engine::Changes& look);
  // The object hangs under its kind's owner; with a time, it comes back by itself.
  std::string Take(const std::string& kind, double for_seconds = 0);
  void Return(const std::string& object);

 private:
  struct Kind {
    engine::Kind object;
    std::string owner;
    engine::Changes look;
    std::vector<std::string> free;
    int made = 0;
  };
  engine::Scene& scene_;
  const std::string root_;
  std::map<std::string, Kind> kinds_;
  struct Member {
    std::string kind;
    int taken = 0;  // how often
  };
  std::map<std::string, Member> members_;  // by object
};

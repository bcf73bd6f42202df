#pragma once
// Like objects that a board takes and gives back at every move, instead of making them anew each time.
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/engine.h"

class ObjectPool {
 public:
  // A second pool under a name that is in use is refused: it is false, and hands out nothing.
  ObjectPool(engine::Engine& engine, const std::string& name);
  ObjectPool(const ObjectPool&) = delete;
  ~ObjectPool();
  explicit operator bool() const { return !stock_->destroyed; }

  // Tells how the objects of a kind are made; makes some of them ahead; takes one out; takes it back.
  void obj_new(const std::string& kind, engine::Kind object, const std::string& owner, const engine::Changes& look);
  void obj_prepare(const std::string& kind, int count);
  // The object hangs under its kind's owner; with a time, it comes back by itself.
  std::string obj_get(const std::string& kind, double return_time = 0);
  void obj_put(const std::string& object, double delay = 0);
  // What is handed out plays on, and is deleted when it comes back.
  void destroy();

 private:
  struct Kind {
    engine::Kind object;
    std::string owner;
    engine::Changes look;
    std::vector<std::string> free;
    int made = 0;
  };
  struct Member {
    std::string kind;
    int taken = 0;  // how often
    bool out = false, coming_back = false;
  };
  // Outlives the pool for as long as an object is on its way back.
  struct Stock {
    engine::Scene& scene;
    const std::string root;
    std::map<std::string, Kind> kinds;
    std::map<std::string, Member> members;  // by object
    bool destroyed = false;

    void TakeBack(const std::string& object);
  };
  std::shared_ptr<Stock> stock_;
};

#pragma once
// A module is a class named after its module. Its operations are plain member functions, called directly where
// the caller knows the module; those that scene data, dropped items or conversations find by their name at run
// time are also offered here. A name that is not there does nothing and leaves one trace line.
#include <functional>
#include <map>
#include <memory>
#include <string>

#include "game/shared/stagehand.h"

class Module : public Stagehand {
 public:
  using Operation = std::function<void(const string& argument)>;

  Module(Level& level, string name) : Stagehand(level), name(std::move(name)) {}

  const string name;

  bool Has(const string& operation) const { return operations_.contains(operation); }
  bool Call(const string& operation, const string& argument = "");

  virtual void Init() {}

 protected:
  void Offer(const string& operation, Operation action) { operations_[operation] = std::move(action); }
  template <class Self, class Result>
  void Offer(const string& operation, Result (Self::*action)()) {
    Offer(operation, [this, action](const string&) { (static_cast<Self*>(this)->*action)(); });
  }
  template <class Self, class Result>
  void Offer(const string& operation, Result (Self::*action)(string)) {
    Offer(operation, [this, action](const string& argument) { (static_cast<Self*>(this)->*action)(argument); });
  }
  template <class Self, class Result>
  void Offer(const string& operation, Result (Self::*action)(const string&)) {
    Offer(operation, [this, action](const string& argument) { (static_cast<Self*>(this)->*action)(argument); });
  }

 private:
  std::map<string, Operation> operations_;
};

// What the room switch shows: a location, a hidden-object scene, a minigame, a menu screen.
class SceneModule : public Module {
 public:
  using Module::Module;

  virtual void Load() {}  // once, when the profile is there
  virtual void PreOpen() {}
  virtual void Open() {}
  virtual void PreClose() {}
  virtual void Close() {}
  // What may come into sight while it is open, such as a film: its pictures are made ready.
  virtual vector<string> ComesNext() const { return {}; }
  // A new start and a skip: of the puzzle that is played in it now.
  virtual void Reset();
  virtual void Skip();
  virtual string Rules(const string& puzzle) const { return "ifo_" + puzzle; }  // a text id
};

// A chapter or the menu: the level module that the start hands over to.
class LevelModule : public Module {
 public:
  using Module::Module;
  virtual void Start(const string& param) = 0;
};

// Makes a module by its path, "assets/levels/level/rm_seafront/mod_seafront"; null for a path that has none.
using MakeModule = std::unique_ptr<Module> (*)(Level&);
MakeModule FindModuleMaker(const string& path);

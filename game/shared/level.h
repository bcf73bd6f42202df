#pragma once
// Everything that lives for one level start, in start-up order. It is built anew by every start and dropped whole
// at a level switch.
#include <map>
#include <memory>
#include <set>
#include <string>

#include "game/game.h"
#include "game/interface/interface_impl.h"
#include "game/levels/common/common_impl.h"
#include "game/levels/common/port/port.h"
#include "game/shared/common.h"
#include "game/shared/interface/interface.h"
#include "game/shared/module.h"
#include "game/shared/room.h"
#include "game/shared/subroom.h"

// The progress type of the running chapter: "std", "ext", "scr" or "sgm"; "" in the menu.
struct RunningProgress {
  string current;

  bool IsStory() const { return current == "std" || current == "ext"; }
};

struct Level {
  Level(Game& run, const string& point);
  ~Level();

  // Builds the core, then hands over to the module of the start point.
  void Start(const string& param, bool first_start);
  bool StartCore();  // false while a phone still waits for the game's data

  Game& run;
  const string point;  // "menu", "level", "levelext", ...
  RunningProgress prg;
  GameTables game;

  common cmn;
  class room room;
  class subroom subroom;
  class interface interface;
  class interface_impl interface_impl;
  class port port;
  common_impl ld;

  // Loads a module with its scene data; a module that is loaded already stays. Null when there is none.
  Module* Load(const string& path);
  Module* Add(std::unique_ptr<Module> module);
  Module* Find(const string& name) const;
  template <class M>
  M* Find() const {
    return dynamic_cast<M*>(Find(M::NAME));
  }
  vector<string> ModuleNames() const;
  SceneModule* FindScene(const string& name) const { return dynamic_cast<SceneModule*>(Find(name)); }

  // Shown under its own conditions; a chapter that has no such tutorial does nothing.
  void OfferTutorial(const string& tutorial) const;

  // A file "<path>.json", or all of a folder's, with the handlers that names and data give their objects.
  // Gives the names of the objects.
  vector<string> LoadSceneData(const string& path);

 private:
  void Bind(const string& object);

  std::map<string, std::unique_ptr<Module>> modules_;
  std::map<string, Module*> loaded_;  // by path
  std::set<string> folders_;
};

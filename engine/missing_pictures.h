#pragma once
// Finds what should be seen and has no picture. It only looks for the files, so it needs no window.
#include <map>
#include <set>
#include <string>

#include "engine/engine.h"

namespace engine {

class MissingPictures {
 public:
  // Each is traced once: "No picture: assets/things/violin for spr_attic_violin".
  void LookAtAll(Engine& engine);
  void LookAtWhatIsShown(Engine& engine) { LookBelow(engine, engine.scene.Get(SCREEN)); }

 private:
  void LookBelow(Engine& engine, const Object& object);
  void LookAt(Engine& engine, const Object& object);
  void Need(Engine& engine, const Object& object, const std::string& path);

  std::map<std::string, bool> has_file_;
  std::set<std::string> told_;
};

}  // namespace engine

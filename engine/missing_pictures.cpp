#include "engine/missing_pictures.h"

#include "engine/files.h"
#include "engine/movement_check.h"
#include "engine/picture_rules.h"

namespace engine {

void MissingPictures::LookAtAll(Engine& engine) {
  for (const auto& [name, object] : engine.scene.All()) LookAt(engine, *object);
}

void MissingPictures::LookBelow(Engine& engine, const Object& object) {
  if (!object.visible) return;
  LookAt(engine, object);
  for (const Object* child : object.children) LookBelow(engine, *child);
}

void MissingPictures::LookAt(Engine& engine, const Object& o) {
  for (const auto& [function, pictures] : o.facts.pictures)
    for (const std::string& picture : pictures)
      if (!picture.empty()) Need(engine, o, picture);
  if (const std::string& id = o.facts.caption; !id.empty() && !engine.texts.Has(id) && told_.insert(id).second)
    engine.trace("No picture: " + o.picture + " lacks the text of its caption");

  const bool has_size = o.width > 0 || o.input_rect || o.kind == Kind::Grid;
  if (has_size && LookOf(o) == Look::Box && !o.facts.pictures.contains(o.player.function)) Need(engine, o, o.picture);
}

void MissingPictures::Need(Engine& engine, const Object& object, const std::string& path) {
  auto [known, is_new] = has_file_.try_emplace(path);
  if (is_new) {
    const auto file = FindPicture(engine.root, path);
    known->second = file.has_value();
    if (file && file->extension() == ".svg")
      for (const std::string& movement : UnknownMovements(ReadFile(*file).value_or("")))
        engine.trace("No movement: " + path + " has " + movement);
  }
  if (known->second || !told_.insert(path.empty() ? object.name : path).second) return;
  engine.trace("No picture: " + (path.empty() ? "none is named" : path) + " for " + object.name);
}

}  // namespace engine

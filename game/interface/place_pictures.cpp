#include "game/interface/place_pictures.h"

namespace {

std::string Folder(const std::string& chapter, const std::string& scene) {
  return "assets/levels/" + chapter + "/" + scene + "/";
}

std::string Backdrop(const std::string& chapter, const std::string& scene) {
  return Folder(chapter, scene) + "spr_" + scene.substr(scene.find('_') + 1) + "_back";
}

}  // namespace

std::string BackdropOf(const std::string& scene) {
  return Backdrop(scene.ends_with("ext") ? "levelext" : "level", scene);
}

std::string MinibackOf(const std::filesystem::path& root, const std::string& chapter, const std::string& scene,
                       const std::string& postfix) {
  const std::string own = Folder(chapter, scene) + "miniback" + postfix;
  for (const char* ending : {".svg", ".png", ".jpg"})
    if (std::filesystem::exists(root / (own + ending))) return own;
  return Backdrop(chapter, scene);
}

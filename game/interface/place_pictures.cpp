#include "game/interface/place_pictures.h"

std::string MinibackOf(const std::filesystem::path& root, const std::string& chapter, const std::string& scene,
                       const std::string& postfix) {
  const std::string folder = "assets/levels/" + chapter + "/" + scene + "/", own = folder + "miniback" + postfix;
  for (const char* ending : {".svg", ".png", ".jpg"})
    if (std::filesystem::exists(root / (own + ending))) return own;
  return folder + "spr_" + scene.substr(scene.find('_') + 1) + "_back";
}

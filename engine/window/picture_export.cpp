#include "engine/window/picture_export.h"

#include <SDL_image.h>

#include "engine/documents.h"
#include "engine/picture_rules.h"
#include "engine/window/picture_file.h"

namespace engine {

namespace {
constexpr double SCALE = 2;  // pixels a point
}

Messages::Subscription DrawExportedPictures(Engine& engine) {
  return engine.messages.Subscribe(message::EXPORT_PICTURE, [&engine](const Parameters& order) {
    const std::string file = Read(order, "file").Text();
    const auto source = FindPicture(engine.root, Read(order, "picture").Text());
    if (!source) return;
    SDL_Surface* pixels = DrawPictureFile(*source, engine.root / "assets", {.scale = SCALE});
    if (std::error_code failure; IMG_SavePNG(pixels, file.c_str()) != 0) std::filesystem::remove(file, failure);
    SDL_FreeSurface(pixels);
  });
}

}  // namespace engine

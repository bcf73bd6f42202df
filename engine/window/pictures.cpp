#include "engine/window/pictures.h"

#include <array>
#include <cmath>

#include "engine/picture_rules.h"

namespace engine {

namespace {

constexpr double MOST_PIXELS = 24e6;  // that are kept although no room was left: about 100 MB

void Brighten(SDL_Surface& surface, double gamma) {
  std::array<Uint32, 256> shades;
  for (std::size_t i = 0; i < shades.size(); ++i)
    shades[i] = static_cast<Uint32>(std::lround(255 * std::pow(i / 255.0, 1 / gamma)));
  auto* pixel = static_cast<Uint32*>(surface.pixels);
  for (const Uint32* end = pixel + surface.w * surface.h; pixel != end; ++pixel)
    *pixel = (*pixel & 0xff000000) | shades[*pixel >> 16 & 255] << 16 | shades[*pixel >> 8 & 255] << 8 |
             shades[*pixel & 255];
}

SDL_Surface* DrawOrComplain(Engine& engine, const std::filesystem::path& file, PictureSize size,
                            const std::optional<Rect>& cut) {
  try {
    return DrawPictureFile(file, engine.root / "assets", size, cut);
  } catch (const std::exception& e) {
    engine.trace("Cannot read the picture " + file.string() + ": " + e.what());
    return nullptr;
  }
}

}  // namespace

SDL_Surface* LoadPicture(Engine& engine, const std::string& path) {
  const auto file = FindPicture(engine.root, path);
  return file ? DrawOrComplain(engine, *file, {}, {}) : nullptr;
}

bool Pictures::Has(const std::string& path) {
  auto [place, is_new] = files_.try_emplace(path);
  if (is_new) place->second = FindPicture(engine_.root, path);
  return place->second.has_value();
}

const Texture* Pictures::Get(const Wanted& wanted) {
  if (!Has(wanted.path) || unreadable_.contains(wanted.path)) return nullptr;
  auto [place, is_new] = entries_.try_emplace(wanted);
  Entry& entry = place->second;
  if (is_new) entry.texture = canvas_.Upload(Draw(wanted));
  entry.used = frame_;
  return entry.texture.get();
}

SDL_Surface* Pictures::Draw(const Wanted& wanted) {
  ++drawn_;
  std::optional<Rect> cut;
  if (const auto& c = wanted.cut; c != Wanted{}.cut) cut = Rect{c[0], c[1], c[2], c[3]};
  SDL_Surface* pixels = DrawOrComplain(engine_, *files_[wanted.path], wanted.size, cut);
  if (!pixels) {
    unreadable_.insert(wanted.path);
    return nullptr;
  }
  if (wanted.form == Form::Itself) {
    if (gamma_ != 1) Brighten(*pixels, gamma_);
    return pixels;
  }
  SDL_Surface* made = wanted.form == Form::Light ? MakeLight(*pixels, wanted.rim) : MakeShadow(*pixels, wanted.rim);
  SDL_FreeSurface(pixels);
  return made;
}

void Pictures::SetGamma(double gamma) {
  if (gamma == gamma_) return;
  gamma_ = gamma;
  entries_.clear();
}

void Pictures::NextFrame() {
  double pixels = 0;
  for (const auto& [wanted, entry] : entries_)
    if (entry.texture) pixels += entry.texture->width * entry.texture->height;
  if (pixels > MOST_PIXELS) ReleaseUnused();
  ++frame_;
}

void Pictures::ReleaseUnused() {
  std::erase_if(entries_, [this](const auto& entry) { return entry.second.used < frame_; });
  std::erase_if(files_, [](const auto& file) { return !file.second; });
}

}  // namespace engine

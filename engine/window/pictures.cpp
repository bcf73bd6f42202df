#include "engine/window/pictures.h"

#include <malloc.h>

#include <algorithm>
#include <array>
#include <atomic>
#include <cmath>
#include <future>
#include <thread>

#include "engine/picture_rules.h"

namespace engine {

namespace {

constexpr double MOST_PIXELS = 16e6;                         // that are kept although no room was left: 64 MB
constexpr int LARGE_SHEET = 4 << 20, SPARE_ROOM = 12 << 20;  // bytes
constexpr int HEAPS = 12;
constexpr std::size_t PREPARED_AT_ONCE = 4;  // by as many cores, while the game goes on

void Complain(Engine& engine, const std::filesystem::path& file, const std::exception& why) {
  engine.trace("Cannot read the picture " + file.string() + ": " + why.what());
}

}  // namespace

void Brighten(SDL_Surface& surface, double gamma) {
  std::array<Uint32, 256> shades;
  for (std::size_t i = 0; i < shades.size(); ++i)
    shades[i] = static_cast<Uint32>(std::lround(255 * std::pow(i / 255.0, 1 / gamma)));
  auto* pixel = static_cast<Uint32*>(surface.pixels);
  for (const Uint32* end = pixel + surface.w * surface.h; pixel != end; ++pixel)
    *pixel = (*pixel & 0xff000000) | shades[*pixel >> 16 & 255] << 16 | shades[*pixel >> 8 & 255] << 8 |
             shades[*pixel & 255];
}

SDL_Surface* LoadPicture(Engine& engine, const std::string& path) {
  const auto file = FindPicture(engine.root, path);
  try {
    return file ? DrawPictureFile(*file, engine.root / "assets", {}) : nullptr;
  } catch (const std::exception& e) {
    Complain(engine, *file, e);
    return nullptr;
  }
}

Pictures::Pictures(Canvas& canvas, Engine& engine) : canvas_(canvas), engine_(engine) {
  // Left to itself the allocator raises this limit, and every thread's heap comes to keep a backdrop's worth.
  mallopt(M_MMAP_THRESHOLD, LARGE_SHEET);
  // A few heaps keep some room between two sheets: asking the system for it anew took longer than the drawing.
  mallopt(M_ARENA_MAX, HEAPS);
  mallopt(M_TRIM_THRESHOLD, SPARE_ROOM);
}

bool Pictures::Has(const std::string& path) {
  auto [place, is_new] = files_.try_emplace(path);
  if (is_new) place->second = FindPicture(engine_.root, path);
  return place->second.has_value();
}

const Texture* Pictures::Get(const Wanted& wanted) {
  if (!Has(wanted.path) || unreadable_.contains(wanted.path)) return nullptr;
  const auto known = entries_.find(wanted);
  if (known == entries_.end()) {
    new_.insert(wanted);
    return &blank_;
  }
  known->second.used = frame_;
  return known->second.texture.get();
}

bool Pictures::DrawNew() {
  if (new_.empty()) return false;
  std::vector<Wanted> all(new_.begin(), new_.end());
  new_.clear();
  // The largest first, so that the others are done meanwhile.
  std::ranges::sort(all, std::greater{}, [](const Wanted& each) { return each.size.width * each.size.height; });

  std::vector<std::packaged_task<SDL_Surface*()>> jobs;
  for (const Wanted& wanted : all) {
    const auto begun = prepared_.find(wanted);
    if (begun == prepared_.end())
      jobs.emplace_back(DrawingOf(wanted));
    else
      jobs.emplace_back([drawing = begun->second.drawing.share()] { return drawing.get(); });
    if (begun != prepared_.end()) prepared_.erase(begun);
  }
  std::atomic<std::size_t> next = 0;
  const auto work = [&] {
    for (std::size_t job = next++; job < jobs.size(); job = next++) jobs[job]();
  };
  {
    std::vector<std::jthread> helpers;
    while (helpers.size() + 1 < std::min<std::size_t>(jobs.size(), std::thread::hardware_concurrency()))
      helpers.emplace_back(work);
    work();
  }

  for (std::size_t i = 0; i < all.size(); ++i) Keep(all[i], jobs[i].get_future());
  return true;
}

void Pictures::Keep(const Wanted& wanted, Drawing drawing) {
  ++drawn_;
  try {
    entries_[wanted] = {canvas_.Upload(drawing.get()), frame_};
  } catch (const std::exception& e) {
    if (unreadable_.insert(wanted.path).second) Complain(engine_, *files_[wanted.path], e);
  }
}

void Pictures::Prepare(const Wanted& wanted) {
  if (!Has(wanted.path) || unreadable_.contains(wanted.path)) return;
  if (const auto known = entries_.find(wanted); known != entries_.end()) {
    known->second.used = frame_;
    return;
  }
  if (const auto begun = prepared_.find(wanted); begun != prepared_.end()) {
    begun->second.used = frame_;
    const bool is_ready = begun->second.drawing.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    if (!is_ready || !canvas_.HasTime()) return;
    Keep(wanted, std::move(begun->second.drawing));
    prepared_.erase(begun);
  } else if (prepared_.size() < PREPARED_AT_ONCE) {
    const auto draw = [draw = DrawingOf(wanted)] {
      SDL_SetThreadPriority(SDL_THREAD_PRIORITY_LOW);
      return draw();
    };
    prepared_[wanted] = {std::async(std::launch::async, draw), frame_};
  }
}

void Pictures::StopPreparing(bool all) {
  for (auto each = prepared_.begin(); each != prepared_.end();) {
    auto& [drawing, used] = each->second;
    const bool is_over = used < frame_ && drawing.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    if (!all && !is_over) {
      ++each;
      continue;
    }
    try {
      SDL_FreeSurface(drawing.get());
    } catch (const std::exception&) {
      // Whoever needs the picture will hear of it.
    }
    each = prepared_.erase(each);
  }
}

std::function<SDL_Surface*()> Pictures::DrawingOf(const Wanted& wanted) const {
  return [wanted, file = *files_.at(wanted.path), assets = engine_.root / "assets", gamma = gamma_] {
    std::optional<Rect> cut;
    if (const auto& c = wanted.cut; c != Wanted{}.cut) cut = Rect{c[0], c[1], c[2], c[3]};
    SDL_Surface* pixels = DrawPictureFile(file, assets, wanted.size, cut);
    if (wanted.form == Form::Itself) {
      if (gamma != 1) Brighten(*pixels, gamma);
      return pixels;
    }
    SDL_Surface* made = wanted.form == Form::Light ? MakeLight(*pixels, wanted.rim) : MakeShadow(*pixels, wanted.rim);
    SDL_FreeSurface(pixels);
    return made;
  };
}

void Pictures::SetGamma(double gamma) {
  if (gamma == gamma_) return;
  StopPreparing(true);
  gamma_ = gamma;
  entries_.clear();
}

void Pictures::NextFrame() {
  double pixels = 0;
  for (const auto& [wanted, entry] : entries_)
    if (entry.texture) pixels += entry.texture->width * entry.texture->height;
  if (pixels > MOST_PIXELS) ReleaseUnused();
  StopPreparing(false);
  ++frame_;
}

void Pictures::ReleaseUnused() {
  std::erase_if(entries_, [this](const auto& entry) { return entry.second.used < frame_; });
  std::erase_if(files_, [](const auto& file) { return !file.second; });
}

}  // namespace engine

#include "engine/window/pictures.h"

#include <malloc.h>

#include <algorithm>
#include <thread>

#include "engine/picture_rules.h"
#include "engine/window/svg_text.h"

namespace engine {

namespace {

constexpr double MOST_PIXELS = 16e6;                         // that are kept although no room was left: 64 MB
constexpr int LARGE_SHEET = 4 << 20, SPARE_ROOM = 12 << 20;  // bytes
constexpr int HEAPS = 12;
// Half of the cores draw in the background: the others are for what is seen meanwhile.
const int HANDS = std::max(1, static_cast<int>(std::thread::hardware_concurrency()) / 2);

void Complain(Engine& engine, const std::filesystem::path& file, const std::string& why) {
  engine.trace("Cannot read the picture " + file.string() + ": " + why);
}

double SizeOf(const Drawing& drawing) { return 1.0 * drawing.wanted.size.width * drawing.wanted.size.height; }

}  // namespace

SDL_Surface* LoadPicture(Engine& engine, const std::string& path) {
  const auto file = FindPicture(engine.root, path);
  try {
    return file ? DrawPictureFile(*file, engine.root / "assets", {}) : nullptr;
  } catch (const std::exception& e) {
    Complain(engine, *file, e.what());
    return nullptr;
  }
}

Pictures::Pictures(Canvas& canvas, Engine& engine) : canvas_(canvas), engine_(engine) {
  blank_.box = {0, 0, 1, 1};
  blank_.layers.push_back({.texture = std::make_unique<Texture>(nullptr, SDL_Surface{})});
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

bool Pictures::Moves(const std::string& path) {
  if (!Has(path)) return false;
  const auto [known, is_new] = moves_.try_emplace(path);
  if (const auto& file = *files_[path]; is_new)
    known->second = file.extension() == ".svg" && HoldsMovement(file, engine_.root / "assets");
  return known->second;
}

Drawing& Pictures::Find(const WantedPicture& wanted) {
  const auto [place, is_new] = drawings_.try_emplace(wanted, wanted, *files_[wanted.path], engine_.root, gamma_);
  place->second.used = frame_;
  place->second.Rest(false);
  return place->second;
}

const Picture* Pictures::Get(const WantedPicture& wanted) {
  if (!Has(wanted.path)) return nullptr;
  Drawing& drawing = Find(wanted);
  if (drawing.GetStage() == Stage::Ready) return drawing.Get();
  if (!std::ranges::count(new_, &drawing)) new_.push_back(&drawing);
  return &blank_;
}

bool Pictures::DrawNew() {
  if (new_.empty()) return false;
  // Those with layers keep all busy; then the largest first, so that the others are done meanwhile.
  std::ranges::sort(new_, std::greater{}, [](const Drawing* each) { return std::pair(each->Moves(), SizeOf(*each)); });
  const std::size_t cores = std::thread::hardware_concurrency();
  std::size_t hands = 0;  // that find something to do
  for (const Drawing* each : new_) hands += each->GetStage() == Stage::Drawn ? 0 : each->Moves() ? cores : 1;
  const auto draw = [this] {
    for (Drawing* each : new_) each->Draw();
  };
  {
    std::vector<std::jthread> helpers;
    while (helpers.size() + 1 < std::min(hands, cores)) helpers.emplace_back(draw);
    draw();
  }
  for (Drawing* each : std::exchange(new_, {}))
    while (each->GetStage() != Stage::Ready) Upload(*each);
  return true;
}

void Pictures::Upload(Drawing& drawing) {
  drawing.Upload(canvas_);
  drawn_ += drawing.GetStage() == Stage::Ready;
  if (drawing.Fault().empty() || drawing.Moves()) return;  // what cannot be taken apart is drawn whole
  const std::string& path = drawing.wanted.path;
  if (unreadable_.insert(path).second) Complain(engine_, *files_[path], drawing.Fault());
}

bool Pictures::Prepare(const WantedPicture& wanted) {
  if (!Has(wanted.path)) return true;
  Drawing& drawing = Find(wanted);
  if (in_background_ < HANDS && drawing.GetStage() == Stage::Waits) {
    const int hands = drawing.Moves() ? HANDS : 1;
    in_background_ += hands;
    drawing.DrawInBackground(hands);
  }
  while (drawing.GetStage() == Stage::Drawn && canvas_.HasTime()) Upload(drawing);
  return drawing.GetStage() == Stage::Ready;
}

const Picture* Pictures::InAnotherSize(const WantedPicture& wanted) {
  for (auto& [other, drawing] : drawings_) {
    if (other.path != wanted.path || other.form != wanted.form || drawing.GetStage() != Stage::Ready) continue;
    drawing.used = frame_;
    return drawing.Get();
  }
  return nullptr;
}

void Pictures::SetGamma(double gamma) {
  gamma_ = gamma;
  drawings_.clear();
}

void Pictures::NextFrame() {
  // What moves is large, and what was only prepared may never be seen.
  std::erase_if(drawings_, [this](const auto& each) {
    const Drawing& drawing = each.second;
    return IsUnused(drawing) && (drawing.Moves() || drawing.GetStage() != Stage::Ready);
  });
  double pixels = 0;
  in_background_ = 0;
  for (auto& [wanted, drawing] : drawings_) {
    drawing.Rest(drawing.used < frame_);
    pixels += SizeOf(drawing);
    in_background_ += drawing.HandsBusy();
  }
  if (pixels > MOST_PIXELS) ReleaseUnused();
  ++frame_;
}

void Pictures::ReleaseUnused() {
  std::erase_if(drawings_, [this](const auto& each) { return IsUnused(each.second); });
  std::erase_if(files_, [](const auto& file) { return !file.second; });
}

}  // namespace engine

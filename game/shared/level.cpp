/*
 * Builds one level start and keeps its modules. Start sets up the core through StartCore, then
 * loads the module of the start point and hands over to it. Load reads a folder's scene data
 * before it makes the module, and Add takes ownership under the module's name. Each loaded object
 * passes through Bind, which ties its events to core parts or to operations that are looked up by
 * name when the event comes.
 */
#include "game/shared/level.h"

#include <algorithm>

#include "engine/scene_file.h"
#include "game/interface/dialogs/all_dialogs.h"
#include "game/shared/module_names.h"
#include "game/shared/named_call.h"
#include "game/shared/platform_odds.h"

namespace {

constexpr const char* STRINGS[] = {"assets/strings", "assets/strings_ce"};

Changes Handling(const string& event, Handler handler) {
  if (event == "press") return {.press = handler};
  if (event == "release") return {.release = handler};
  if (event == "enter") return {.enter = handler};
  if (event == "leave") return {.leave = handler};
  if (event == "drag_start") return {.drag_start = handler};
  if (event == "dragging") return {.dragging = handler};
  // An event name that matches none of the above is bound as a drop.
  return {.drop = handler};
}

}  // namespace

// Members are built in the order of the header, so the constructor of a part cannot rely on those
// declared after it.
Level::Level(Game& game_run, const string& start_point)
    : run(game_run),
      point(start_point),
      cmn(*this),
      room(*this),
      subroom(*this),
      interface(*this),
      interface_impl(*this),
      port(*this),
      ld(*this) {}

// Members go in reverse order of declaration: the modules are destroyed before the core parts that
// they use.
Level::~Level() = default;

bool Level::StartCore() {
  engine::Engine& engine = run.engine;
  for (const char* strings : STRINGS) engine.texts.Load((engine.root / strings).string());
  engine.scene.SetLevelLoading(true);
  engine.scene.Create("cmn_timers", Kind::Group);
  engine.scene.Attach("cmn_timers", engine::LEVEL_ROOT);
  LoadSceneData("assets/levels/common");

  // On false no part has been initialised, and Start returns without loading a level module.
  if (!AreExpansionFilesThere(engine)) return false;
  cmn.SubscribeEvents();
  room.Init();
  subroom.Init();
  interface.Init();
  ld.Init();
  port.Init();
  AddDialogs(*this);
  engine.phone.Request("init");
  cmn.SetScreenSize();
  return true;
}

void Level::Start(const string& param, bool first_start) {
  if (!StartCore()) return;
  engine::Engine& engine = run.engine;
  // For the point "menu" this is "assets/levels/menu/mod_menu". A module that is no LevelModule
  // counts as missing.
  auto* start = dynamic_cast<LevelModule*>(Load("assets/levels/" + point + "/mod_" + point));
  if (!start) {
    engine.trace.Error("there is no level \"" + point + "\"");
    // A missing menu must not switch to itself, or it would go round for ever.
    if (point != "menu") run.SwitchLevel("menu", "game");
    return;
  }
  if (first_start) engine.trace("The game starts");
  start->Start(param);
  // Set in StartCore; what the module builds in its Start still counts as loading.
  engine.scene.SetLevelLoading(false);
}

Module* Level::Load(const string& path) {
  if (auto loaded = loaded_.find(path); loaded != loaded_.end()) return loaded->second;
  const MakeModule make = FindModuleMaker(path);
  // Nothing is stored for such a path, so a later call looks for it again.
  if (!make) {
    run.engine.trace("No module at " + path);
    return nullptr;
  }
  // Two modules may share a folder.
  if (const string folder = path.substr(0, path.rfind('/')); folders_.insert(folder).second) LoadSceneData(folder);
  // The module is made only now, with its scene data in place, because constructors may already
  // bind their objects.
  return loaded_[path] = Add(make(*this));
}

Module* Level::Add(std::unique_ptr<Module> module) {
  // This only leaves a trace; the module is added all the same.
  if (!IsAllowedModuleName(module->name)) run.engine.trace("Error: Use local: " + module->name);
  auto& place = modules_[module->name];
  // A module that already has this name is destroyed here, and pointers to it end with it.
  place = std::move(module);
  return place.get();
}

Module* Level::Find(const string& name) const {
  auto place = modules_.find(name);
  return place == modules_.end() ? nullptr : place->second.get();
}

vector<string> Level::ModuleNames() const {
  vector<string> names;
  for (const auto& [name, module] : modules_) names.push_back(name);
  return names;
}

void Level::OfferTutorial(const string& tutorial) const {
  // Has is asked first, since Call would leave a trace line for a tutorial that the chapter lacks.
  if (Module* chapter = Find(point); chapter && chapter->Has(tutorial)) chapter->Call(tutorial);
}

vector<string> Level::LoadSceneData(const string& path) {
  namespace fs = std::filesystem;
  const fs::path place = run.engine.root / path;
  vector<fs::path> files;
  if (fs::is_directory(place)) {
    for (const auto& entry : fs::directory_iterator(place))
      if (entry.path().extension() == ".json") files.push_back(entry.path());
    // The order of a directory_iterator is unspecified; sorting makes the files load in the same
    // order everywhere.
    std::sort(files.begin(), files.end());
  } else if (fs::exists(place.string() + ".json")) {
    files.push_back(place.string() + ".json");
  }
  const vector<string> objects = engine::LoadSceneFiles(run.engine.scene, files);
  // Binding waits until the objects of all the files are loaded.
  for (const string& object : objects) Bind(object);
  return objects;
}

void Level::Bind(const string& object) {
  engine::Scene& scene = run.engine.scene;
  const string prefix = GetObjectPrefix(object);
  if (!GateTarget(object).empty() && !object.ends_with("_focus")) ld.BindGate(object);
  if (prefix == "inv" && !object.starts_with("inv_complex_")) {
    const auto tell_name = [this](const string& item) { interface.PopupShow("pop_" + item); };
    scene.Set(object, {.press = tell_name,  // for a finger
                       .enter = tell_name,
                       .leave = [this] { interface.PopupHide(); },
                       .drop = [this](const string& item) { ld.UseItem(item); }});
  }

  for (const auto& [event, text] : scene.Get(object).facts.calls) {
    // Without brackets the operation gets the object's own name.
    const auto act = [this, call = NamedCall::Read(text).value_or(NamedCall{text})](const string& sender) {
      // Looked up at the event, not at binding, so the module may be added after its objects.
      if (Module* module = Find(call.module))
        module->Call(call.operation, call.argument.value_or(sender));
      else
        run.engine.trace("No module " + call.module + " for " + sender);
    };
    scene.Set(object, Handling(event, act));
  }
}

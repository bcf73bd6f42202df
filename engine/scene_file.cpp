#include "engine/scene_file.h"

#include <array>
#include <map>
#include <set>

#include "engine/json_file.h"

namespace engine {

namespace {

using Json = nlohmann::json;

struct Row {
  std::string parent, place;  // the place says where the row stands, for complaints
  const Json* data = nullptr;
};

struct File {
  std::string path;
  Json json;
};

[[noreturn]] void Complain(const std::string& place, const std::string& what) {
  throw BadSceneData(place + ": " + what);
}

Json Parse(const std::filesystem::path& file) {
  try {
    return ReadJsonObject(file);
  } catch (const std::exception& e) {
    throw BadSceneData(e.what());
  }
}

// Reads the fields of one object and knows which it has seen.
class Fields {
 public:
  explicit Fields(const Row& row) : row_(row) {}

  template <class T>
  void Read(const char* key, T& value) {
    if (const Json* json = Seen(key)) value = As<T>(*json, key);
  }
  template <class T>
  void Read(const char* key, std::optional<T>& value) {
    if (const Json* json = Seen(key)) value = As<T>(*json, key);
  }
  template <std::size_t N>
  bool Numbers(const char* key, std::array<double, N>& values) {
    const Json* json = Seen(key);
    if (!json) return false;
    if (!json->is_array() || json->size() != N) Wrong(key, "a list of " + std::to_string(N) + " numbers", *json);
    for (std::size_t i = 0; i < N; ++i) values[i] = As<double>((*json)[i], key);
    return true;
  }
  const Json* Seen(const char* key) {
    auto place = row_.data->find(key);
    if (place == row_.data->end()) return nullptr;
    known_.insert(key);
    return &*place;
  }
  [[noreturn]] void Wrong(const std::string& key, const std::string& wanted, const Json& found) const {
    Complain(row_.place, "\"" + key + "\" should be " + wanted + ", not " + found.dump());
  }
  void Finish() const {
    if (known_.size() == row_.data->size()) return;
    for (const auto& [key, value] : row_.data->items())
      if (!known_.contains(key)) Complain(row_.place, "unknown key \"" + key + "\"");
  }

  template <class T>
  T As(const Json& json, const char* key) const {
    if constexpr (std::is_same_v<T, bool>) {
      if (!json.is_boolean()) Wrong(key, "true or false", json);
    } else if constexpr (std::is_same_v<T, std::string>) {
      if (!json.is_string()) Wrong(key, "a text", json);
    } else {
      if (!json.is_number()) Wrong(key, "a number", json);
    }
    return json.get<T>();
  }

 private:
  const Row& row_;
  std::set<std::string> known_;
};

template <class Value>
Value OneOf(const std::map<std::string, Value>& words, const std::string& word, const std::string& place) {
  auto found = words.find(word);
  if (found != words.end()) return found->second;
  std::string all;
  for (const auto& [each, value] : words) all += " \"" + each + "\"";
  Complain(place, "\"" + word + "\" is none of" + all);
}

const std::map<std::string, Kind>& Kinds() {
  static const std::map<std::string, Kind> kinds{
      {"group", Kind::Group}, {"picture", Kind::Picture},     {"text", Kind::Text},   {"clip", Kind::Clip},
      {"video", Kind::Video}, {"particles", Kind::Particles}, {"timer", Kind::Timer}, {"grid", Kind::Grid}};
  return kinds;
}

void ReadPlace(Fields& fields, Changes& changes) {
  if (std::array<double, 2> at; fields.Numbers("at", at)) changes.x = at[0], changes.y = at[1];
  if (std::array<double, 2> size; fields.Numbers("size", size)) changes.width = size[0], changes.height = size[1];
  if (std::array<double, 4> r; fields.Numbers("rect", r)) changes.input_rect = Rect{r[0], r[1], r[2], r[3]};
  if (std::array<double, 4> r; fields.Numbers("crop", r)) changes.crop = Rect{r[0], r[1], r[2], r[3]};
  if (std::array<double, 2> d; fields.Numbers("draw_at", d)) changes.draw_x = d[0], changes.draw_y = d[1];
  fields.Read("z", changes.z);
  fields.Read("angle", changes.angle);
  if (const Json* scale = fields.Seen("scale")) {
    if (scale->is_number()) {
      changes.scale = scale->get<double>();
    } else {
      std::array<double, 2> both{};
      fields.Numbers("scale", both);
      changes.scale_x = both[0], changes.scale_y = both[1];
    }
  }
}

void ReadLook(Fields& fields, Changes& changes, const std::string& place) {
  fields.Read("alpha", changes.alpha);
  fields.Read("visible", changes.visible);
  fields.Read("input", changes.input);
  fields.Read("active", changes.active);
  fields.Read("drag", changes.drag);
  fields.Read("picture", changes.picture);
  if (std::array<double, 3> c; fields.Numbers("colour", c)) changes.colour = Colour{c[0], c[1], c[2]};
  std::string word;
  fields.Read("blend", word);
  if (!word.empty()) changes.blend = OneOf<Blend>({{"normal", Blend::Normal}, {"add", Blend::Add}}, word, place);
}

void ReadText(Fields& fields, Changes& changes, const std::string& place) {
  fields.Read("text", changes.text);
  fields.Read("raw_text", changes.raw_text);
  fields.Read("font", changes.font);
  fields.Read("font_size", changes.font_size);
  fields.Read("max_width", changes.max_width);
  fields.Read("outline", changes.outline);
  std::string word;
  fields.Read("align", word);
  if (!word.empty())
    changes.align =
        OneOf<Align>({{"left", Align::Left}, {"centre", Align::Centre}, {"right", Align::Right}}, word, place);
}

// Seconds, for a video; or a list of a clip's functions with their seconds.
void ReadLengths(Fields& fields, std::map<std::string, double>& lengths) {
  const Json* json = fields.Seen("length");
  if (!json) return;
  if (json->is_number()) {
    lengths[""] = json->get<double>();
  } else if (json->is_object()) {
    for (const auto& [function, seconds] : json->items()) lengths[function] = fields.As<double>(seconds, "length");
  } else {
    fields.Wrong("length", "seconds, or functions with their seconds", *json);
  }
}

void ReadCalls(Fields& fields, std::map<std::string, std::string>& calls) {
  for (const char* event : {"press", "release", "enter", "leave", "drag_start", "dragging", "drop"}) {
    std::string operation;
    fields.Read(event, operation);
    if (!operation.empty()) calls[event] = operation;
  }
}

void Hang(Scene& scene, const std::vector<Row>& rows) {
  for (const Row& row : rows) {
    if (row.parent == PARKED) continue;
    const std::string name = (*row.data)["name"];
    if (!scene.Exists(row.parent)) Complain(row.place, "its parent \"" + row.parent + "\" does not exist");
    for (std::string above = row.parent; !above.empty(); above = scene.ParentOf(above))
      if (above == name) Complain(row.place, "it hangs under itself, in a circle");
    scene.Attach(name, row.parent);
  }
}

}  // namespace

PrefixRule RuleOf(const std::string& name) {
  static const std::map<std::string, PrefixRule> rules{
      {"spr", {Kind::Picture, false}}, {"txt", {Kind::Text, false}},      {"anm", {Kind::Clip, false}},
      {"vid", {Kind::Video, false}},   {"pfx", {Kind::Particles, false}}, {"fx", {Kind::Particles, false}},
      {"tmr", {Kind::Timer, false}},   {"grd", {Kind::Grid, false}},      {"pnt", {Kind::Group, true}},
  };
  // A light lies over what it lights.
  if (name.ends_with("_focus") || name.ends_with("_light")) return {Kind::Picture, false};
  // "inv_wallet_st1" is how the item "inv_wallet" looks by then.
  if (name.starts_with("inv_") && !name.starts_with("inv_complex_") && name.find('_', 4) != name.npos)
    return {Kind::Picture, false};
  auto rule = rules.find(name.substr(0, name.find('_')));
  return rule == rules.end() ? PrefixRule{Kind::Group, true} : rule->second;
}

std::vector<std::string> LoadSceneFiles(Scene& scene, const std::vector<std::filesystem::path>& paths) {
  std::vector<File> files;
  for (const auto& path : paths) files.push_back({path.string(), Parse(path)});

  std::vector<Row> rows;
  std::map<std::string, std::string> places;
  for (const File& file : files) {
    for (const auto& [parent, children] : file.json.items()) {
      const std::string list = file.path + ", \"" + parent + "\"";
      if (!children.is_array()) Complain(list, "should be a list of objects");
      for (std::size_t i = 0; i < children.size(); ++i) {
        const Json& child = children[i];
        const std::string number = list + ", object " + std::to_string(i + 1);
        if (!child.is_object() || !child.contains("name") || !child["name"].is_string())
          Complain(number, "it needs a \"name\"");
        const std::string name = child["name"];
        const std::string place = number + " (" + name + ")";
        if (auto [first, fresh] = places.emplace(name, place); !fresh)
          Complain(place, "the name stands already at " + first->second);
        if (scene.Exists(name)) Complain(place, "an object of this name exists already");
        rows.push_back({parent, place, &child});
      }
    }
  }

  std::vector<std::string> names;
  for (const Row& row : rows) {
    Fields fields(row);
    std::string name;
    fields.Read("name", name);
    const PrefixRule rule = RuleOf(name);
    Kind kind = rule.kind;
    std::string word;
    fields.Read("kind", word);
    if (!word.empty()) kind = OneOf(Kinds(), word, row.place);

    Changes changes;
    changes.input = rule.input;
    ReadPlace(fields, changes);
    ReadLook(fields, changes, row.place);
    ReadText(fields, changes, row.place);
    fields.Read("function", changes.function);
    fields.Read("frame", changes.frame);
    fields.Read("loop", changes.loop);

    SceneFacts facts;
    if (std::string look; fields.Read("look", look), !look.empty()) facts.look = OneOf(LookWords(), look, row.place);
    fields.Read("label", facts.label);
    fields.Read("caption", facts.caption);
    ReadLengths(fields, facts.lengths);
    ReadCalls(fields, facts.calls);
    fields.Finish();

    scene.Create(name, kind, changes);
    scene.Tell(name, std::move(facts));
    names.push_back(name);
  }
  Hang(scene, rows);
  return names;
}

}  // namespace engine

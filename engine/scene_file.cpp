/*
 * Turns JSON scene files into objects of a running scene and returns their names. Each top-level
 * key is a parent's name and holds the list of its children. All files are parsed and every name
 * is checked before the first object is made; then each row is read into a set of changes and
 * facts, all are hung on their parents, and those without a size are fitted to their owners. Rows
 * and fields only point into the parsed JSON, which has to stay where it is until the end. Bad
 * data ends the loading with an exception that names the file, the list and the object.
 */
#include "engine/scene_file.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <deque>
#include <map>
#include <set>
#include <unordered_map>
#include <utility>

#include "engine/json_file.h"
#include "engine/picture_rules.h"

namespace engine {

namespace {

using Json = nlohmann::json;

// Holds for the absolute value of each number in a field, also deep inside lists: 100000 and
// -100000 pass, 100001 does not.
constexpr double LARGEST_NUMBER = 100'000;
constexpr int DEEPEST = 64;         // objects under one another: drawing and the pointer recurse
// With 10, a picture of 100 by 40 gives a zone of 110 by 50.
constexpr double ZONE_BORDER = 10;  // a zone without a size is so much larger than the picture that it hangs under

// Rows keep pointers to the path and into the lists, so a File must not move or change once rows
// were made from it.
struct File {
  std::filesystem::path path;
  Json::object_t lists;
  std::string folder;                             // from "assets" on
  const std::set<std::string>* beside = nullptr;  // the files there, without their endings
};

// Owns nothing: all its pointers lead into a File or into the clutter written out beside it, and
// both must outlive it.
struct Row {
  const File* file = nullptr;
  const std::string* parent = nullptr;
  std::size_t number = 0;  // in its parent's list, from 1; 0: the list itself
  const Json* data = nullptr;
  const std::string* name = nullptr;
};

// Gives for example: assets/boat/scene.json, "screen", object 3 (spr_oar). The number and the name
// are left out while they are not known, so a complaint can come at any stage of reading.
std::string PlaceOf(const Row& row) {
  std::string place = row.file->path.string() + ", \"" + *row.parent + "\"";
  if (row.number > 0) place += ", object " + std::to_string(row.number);
  if (row.name) place += " (" + *row.name + ")";
  return place;
}

// Does not return, so the code after a failed check may rely on what was checked.
[[noreturn]] void Complain(const Row& row, const std::string& what) { throw BadSceneData(PlaceOf(row) + ": " + what); }

// Whatever fails in opening or parsing comes out as BadSceneData, the same type as every complaint
// about the content.
Json::object_t Parse(const std::filesystem::path& file) {
  try {
    return ReadJsonObject(file);
  } catch (const std::exception& e) {
    throw BadSceneData(e.what());
  }
}

File Open(const std::filesystem::path& path) {
  File file{path, Parse(path), path.parent_path().generic_string() + "/"};
  // Cuts all before the last "assets": "/home/game/assets/boat/" becomes "assets/boat/". A folder
  // without "/assets/" in it stays whole. The slash at the end is needed, since PathOf only
  // appends the picture's name.
  if (const auto assets = file.folder.rfind("/assets/"); assets != std::string::npos) file.folder.erase(0, assets + 1);
  return file;
}

// The scene data itself and folders do not count as pictures. Only the last ending goes:
// "boat.old.png" is kept as "boat.old".
std::set<std::string> PicturesIn(const std::filesystem::path& folder) {
  std::set<std::string> names;
  for (const auto& entry : std::filesystem::directory_iterator(folder)) {
    // A view into the entry's own path, good only until the iterator moves on; emplace makes the
    // copy that stays.
    std::string_view name = entry.path().native();
    name.remove_prefix(name.rfind('/') + 1);
    if (!entry.is_directory() && !name.ends_with(".json")) names.emplace(name.substr(0, name.rfind('.')));
  }
  return names;
}

// "suitcase" and "./boat/oar" lie beside the data, "things/violin" under assets/.
std::string PathOf(const std::string& picture, const File& file) {
  // An empty name stays empty and means no picture. For data in "assets/boat/", "suitcase" gives
  // "assets/boat/suitcase", "./boat/oar" gives "assets/boat/boat/oar" and "things/violin" gives
  // "assets/things/violin".
  if (picture.empty() || picture.starts_with("assets/")) return picture;
  if (picture.starts_with("./")) return file.folder + picture.substr(2);
  return picture.find('/') == std::string::npos ? file.folder + picture : "assets/" + picture;
}

// ["violin", x, y, size, angle, tint] is a thing that only lies there; a size below 0 mirrors it.
Json Clutter(const Row& row, const std::string& name) {
  // Writes the short row out as an ordinary object, which then passes through Make like any other.
  // Only the count and the picture are checked here; a wrong x, size or tint is found there, with
  // the same place in the message.
  const Json& list = *row.data;
  if (list.size() < 4 || list.size() > 6 || !list[0].is_string())
    Complain(row, "clutter is [picture, x, y, size], then perhaps an angle and a tint");
  const auto& picture = list[0].get_ref<const std::string&>();
  // The type is asked first because get would throw the library's own error on a text. A size of
  // -80 becomes "size" 80 with "scale" [-1, 1]; a negative size would be refused by CheckNumbers.
  const bool mirrored = list[3].is_number() && list[3].get<double>() < 0;
  Json thing;
  thing["name"] = name;
  // A bare name gets its folder here, else PathOf would look for it beside the data.
  thing["picture"] = picture.find('/') == std::string::npos ? "things/" + picture : picture;
  thing["at"] = Json::array_t{list[1], list[2]};
  thing["size"] = mirrored ? Json(-list[3].get<double>()) : list[3];
  if (mirrored) thing["scale"] = Json::array_t{-1, 1};
  if (list.size() > 4) thing["angle"] = list[4];
  if (list.size() > 5) thing["colour"] = list[5];
  return thing;
}

// Reads the fields of one object and knows which it has seen.
class Fields {
 public:
  // The keys and values are borrowed from the row, which must outlive this reader. The row is
  // surely an object: RowsOf turns lists into objects and refuses all else, as it has no "name".
  explicit Fields(const Row& row) : row_(row) {
    fields_.reserve(row.data->size());
    for (const auto& [key, value] : row.data->get_ref<const Json::object_t&>()) fields_.push_back({key, &value});
  }

  template <class T>
  void Read(const char* key, T& value) {
    // Without the key the value keeps what it had, so a default set before the call survives.
    if (const Json* json = Seen(key)) value = As<T>(*json, key);
  }
  template <class T>
  void Read(const char* key, std::optional<T>& value) {
    // Stays empty when the key is missing, which tells "not said" apart from a written 0 or false.
    if (const Json* json = Seen(key)) value = As<T>(*json, key);
  }
  // False means only that the key is missing; a list of another length or with something else in
  // it throws. So a caller that knows the key is there need not look at the result.
  template <std::size_t N>
  bool Numbers(const char* key, std::array<double, N>& values) {
    const Json* json = Seen(key);
    if (!json) return false;
    if (!json->is_array() || json->size() != N) Wrong(key, "a list of " + std::to_string(N) + " numbers", *json);
    for (std::size_t i = 0; i < N; ++i) values[i] = As<double>((*json)[i], key);
    return true;
  }
  const Json* Seen(std::string_view key) {
    for (Field& field : fields_) {
      if (field.key != key) continue;
      // A field may be asked for twice, as "size" is, first as one number and then as a pair; its
      // numbers are checked only the first time.
      if (!std::exchange(field.seen, true)) CheckNumbers(key, *field.value);
      return field.value;
    }
    return nullptr;
  }
  void CheckNumbers(std::string_view key, const Json& json) const {
    // Keys whose numbers may not be negative; 0 passes. "scale" is not among them, because a
    // negative scale mirrors.
    static constexpr std::string_view AMOUNTS[]{"size",    "length", "clips", "font_size", "max_width",
                                                "outline", "corner", "frame", "last_frame"};
    // Goes down into lists and objects under the outer key, so a negative time inside "clips" is
    // found as well.
    if (json.is_structured())
      for (const Json& part : json) CheckNumbers(key, part);
    if (!json.is_number()) return;
    if (std::abs(json.get<double>()) > LARGEST_NUMBER) Wrong(key, "a smaller number", json);
    if (json.get<double>() < 0 && std::ranges::count(AMOUNTS, key)) Wrong(key, "0 or more", json);
  }
  [[noreturn]] void Wrong(std::string_view key, const std::string& wanted, const Json& found) const {
    Complain(row_, "\"" + std::string(key) + "\" should be " + wanted + ", not " + found.dump());
  }
  // Has to come after all reading: a key nobody asked for counts as unknown. This is how a
  // misspelt key is noticed, and a new key must be read before it may stand in the data.
  void Finish() const {
    for (const Field& field : fields_)
      if (!field.seen) Complain(row_, "unknown key \"" + std::string(field.key) + "\"");
  }

  template <class T>
  T As(const Json& json, const char* key) const {
    // The type is checked before get, so that the complaint names the object and the key instead
    // of being a bare error of the JSON library.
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
  struct Field {
    std::string_view key;
    const Json* value;
    bool seen = false;
  };

  const Row& row_;
  std::vector<Field> fields_;  // few: looking through them is quicker than a search
};

template <class Value>
Value OneOf(const std::map<std::string, Value>& words, const std::string& word, const Row& row) {
  // The complaint lists all the allowed words, so a new entry in the map also shows up in the
  // message.
  auto found = words.find(word);
  if (found != words.end()) return found->second;
  std::string all;
  for (const auto& [each, value] : words) all += " \"" + each + "\"";
  Complain(row, "\"" + word + "\" is none of" + all);
}

const std::map<std::string, Kind>& Kinds() {
  static const std::map<std::string, Kind> kinds{
      {"group", Kind::Group}, {"picture", Kind::Picture},     {"text", Kind::Text},   {"clip", Kind::Clip},
      {"video", Kind::Video}, {"particles", Kind::Particles}, {"timer", Kind::Timer}, {"grid", Kind::Grid}};
  return kinds;
}

void ReadPlace(Fields& fields, Changes& changes) {
  if (std::array<double, 2> at; fields.Numbers("at", at)) changes.x = at[0], changes.y = at[1];
  // One number is a square: 40 gives 40 by 40. Anything else goes to Numbers, which does nothing
  // if the key is missing and complains unless it finds two numbers.
  if (const Json* side = fields.Seen("size"); side && side->is_number())
    changes.width = changes.height = side->get<double>();
  else if (std::array<double, 2> size; fields.Numbers("size", size))
    changes.width = size[0], changes.height = size[1];
  if (std::array<double, 4> r; fields.Numbers("rect", r)) changes.input_rect = Rect{r[0], r[1], r[2], r[3]};
  if (std::array<double, 4> r; fields.Numbers("crop", r)) changes.crop = Rect{r[0], r[1], r[2], r[3]};
  if (std::array<double, 2> d; fields.Numbers("draw_at", d)) changes.draw_x = d[0], changes.draw_y = d[1];
  fields.Read("z", changes.z);
  fields.Read("angle", changes.angle);
  if (const Json* scale = fields.Seen("scale")) {
    if (scale->is_number()) {
      changes.scale = scale->get<double>();
    } else {
      // The key is known to be there, so Numbers either fills both or throws; the zeros never
      // reach the object.
      std::array<double, 2> both{};
      fields.Numbers("scale", both);
      changes.scale_x = both[0], changes.scale_y = both[1];
    }
  }
}

// "#ffcf7a", or red, green and blue from 0 to 1.
std::optional<Colour> ReadColour(Fields& fields, const char* key) {
  const Json* json = fields.Seen(key);
  if (!json) return {};
  // For anything but a text, Numbers returns three values or throws, so the lines below see only
  // texts.
  if (std::array<double, 3> c; !json->is_string() && fields.Numbers(key, c)) return Colour{c[0], c[1], c[2]};
  const std::string text = *json;
  // The length is tested first, and six hexadecimal digits are made sure of, so stoi below cannot
  // fail.
  if (text.size() != 7 || text[0] != '#' || text.find_first_not_of("0123456789abcdefABCDEF", 1) != std::string::npos)
    fields.Wrong(key, "a colour like \"#ffcf7a\"", *json);
  // For "#ffcf7a": ff is 255 and gives 1, cf is 207 and gives about 0.81, 7a is 122 and gives
  // about 0.48.
  const auto part = [&](std::size_t at) { return std::stoi(text.substr(at, 2), nullptr, 16) / 255.0; };
  return Colour{part(1), part(3), part(5)};
}

void ReadLook(Fields& fields, Changes& changes, const Row& row) {
  fields.Read("alpha", changes.alpha);
  fields.Read("visible", changes.visible);
  fields.Read("input", changes.input);
  fields.Read("active", changes.active);
  fields.Read("drag", changes.drag);
  changes.colour = ReadColour(fields, "colour");
  std::string word;
  fields.Read("blend", word);
  // An empty word counts as not written, and the blend stays unset.
  if (!word.empty()) changes.blend = OneOf<Blend>({{"normal", Blend::Normal}, {"add", Blend::Add}}, word, row);
}

void ReadText(Fields& fields, Changes& changes, const Row& row) {
  fields.Read("text", changes.text);
  fields.Read("raw_text", changes.raw_text);
  fields.Read("font", changes.font);
  fields.Read("font_size", changes.font_size);
  fields.Read("max_width", changes.max_width);
  fields.Read("outline", changes.outline);
  changes.outline_colour = ReadColour(fields, "outline_colour");
  std::string word;
  fields.Read("align", word);
  if (!word.empty())
    changes.align =
        OneOf<Align>({{"left", Align::Left}, {"centre", Align::Centre}, {"right", Align::Right}}, word, row);
}

// Seconds, for a video; or a list of a clip's functions with their seconds.
void ReadLengths(Fields& fields, std::map<std::string, double>& lengths) {
  const Json* json = fields.Seen("length");
  if (!json) return;
  if (json->is_number()) {
    // A bare number is kept under the empty function name, the same one that "frames" uses for its
    // pictures.
    lengths[""] = json->get<double>();
  } else if (json->is_object()) {
    for (const auto& [function, seconds] : json->items()) lengths[function] = fields.As<double>(seconds, "length");
  } else {
    fields.Wrong("length", "seconds, or functions with their seconds", *json);
  }
}

// "clips": {"open": [1.5, "shut", "open"], "idle": 0.5, "rests": "shut"}, and "frames": ["empty", "half", "full"].
void ReadClips(Fields& fields, const File& file, SceneFacts& facts) {
  // Pictures are added in the order written, which becomes their order in the function.
  const auto add = [&](const std::string& function, const Json& picture, const char* key) {
    facts.pictures[function].push_back(PathOf(fields.As<std::string>(picture, key), file));
  };
  if (const Json* frames = fields.Seen("frames"))
    for (const Json& picture : *frames) add("", picture, "frames");
  fields.Read("last_frame", facts.last_frame);

  const Json* clips = fields.Seen("clips");
  if (!clips) return;
  if (!clips->is_object()) fields.Wrong("clips", "functions with their seconds and pictures", *clips);
  for (const auto& [function, told] : clips->items()) {
    // One second holds unless a number follows. In the example above, "open" gets 1.5 seconds and
    // two pictures, "idle" 0.5 seconds and none, "rests" 1 second and one picture.
    facts.lengths[function] = 1;
    for (const Json& part : told) {  // a single value is a list of one
      if (part.is_number())
        facts.lengths[function] = part.get<double>();
      else
        add(function, part, "clips");
    }
  }
}

// In shares of the picture, or with the picture's width and height after it.
std::optional<Rect> ReadCut(Fields& fields) {
  const Json* json = fields.Seen("cut");
  if (!json) return {};
  // The last two are the picture's width and height. With four numbers they stay 1 and the
  // division below changes nothing; [64, 0, 32, 32, 128, 64] gives 0.5, 0, 0.25, 0.5.
  std::array<double, 6> c{0, 0, 0, 0, 1, 1};
  if (!json->is_array() || (json->size() != 4 && json->size() != 6)) fields.Wrong("cut", "4 or 6 numbers", *json);
  for (std::size_t i = 0; i < json->size(); ++i) c[i] = fields.As<double>((*json)[i], "cut");
  // Also keeps the division from meeting a 0.
  if (std::min({c[2], c[3], c[4], c[5]}) <= 0) fields.Wrong("cut", "wider and higher than nothing", *json);
  return Rect{c[0] / c[4], c[1] / c[5], c[2] / c[4], c[3] / c[5]};
}

void ReadPicture(Fields& fields, const Row& row, const std::string& name, Kind kind, Changes& changes,
                 SceneFacts& facts) {
  static const std::map<std::string, Look> looks{{"nothing", Look::Nothing}, {"plain", Look::Plain},
                                                 {"glow", Look::Glow},       {"light", Look::Light},
                                                 {"shadow", Look::Shadow},   {"sparks", Look::Sparks}};
  std::string look;
  fields.Read("look", look);
  if (!look.empty()) facts.look = OneOf(looks, look, row);
  fields.Read("label", facts.label);
  fields.Read("caption", facts.caption);
  fields.Read("of", facts.of);
  fields.Read("corner", facts.corner);
  fields.Read("moves", changes.moves);
  changes.cut = ReadCut(fields);
  ReadClips(fields, *row.file, facts);

  fields.Read("picture", changes.picture);
  // True only for a picture written as "", not for a missing one; it wins over a "look" read
  // before.
  if (changes.picture == "") facts.look = Look::Nothing;
  // A group is seen only if it has a file or is an item.
  const bool is_item = name.starts_with("inv_") && !name.starts_with("inv_complex_");
  // Kinds other than group, text and timer take their own name as the picture when none is
  // written: "spr_oar" in "assets/boat/" gets "assets/boat/spr_oar". A group does so only on the
  // conditions above, so plain groups stay empty.
  const bool is_seen =
      kind == Kind::Group ? is_item || row.file->beside->contains(name) : kind != Kind::Text && kind != Kind::Timer;
  changes.picture = PathOf(changes.picture.value_or(is_seen ? name : ""), *row.file);
}

// Without a size of its own, a light or a shadow lies where its owner does, and a zone covers its picture.
void FitToOwner(Scene& scene, const std::string& name) {
  // Needs the finished tree, since both the parent and the owner are looked up through it.
  const Object& o = scene.Get(name);
  // What has a size or an input rectangle of its own is left as written, and so is a grid.
  if (o.width > 0 || o.input_rect || o.kind == Kind::Grid) return;
  if (name.starts_with("gfx_") && o.parent && o.parent->kind == Kind::Picture)
    return scene.Set(name, {.width = o.parent->width + ZONE_BORDER, .height = o.parent->height + ZONE_BORDER});
  const Look look = LookOf(o);
  const Object* owner = look == Look::Light || look == Look::Shadow ? OwnerOf(scene, o) : nullptr;
  if (!owner) return;
  scene.Set(name, {.width = owner->width, .height = owner->height});
  // x and y count in the parent's frame, so they can be added only when both hang under the same
  // parent. Otherwise the size alone is taken over.
  if (owner->parent != o.parent) return;
  // The written place is an offset from the owner: [5, 0] with an owner at [200, 80] becomes [205,
  // 80]. Scale and angle are replaced by the owner's.
  scene.Set(name, {.x = o.x + owner->x,
                   .y = o.y + owner->y,
                   .scale_x = owner->scale_x,
                   .scale_y = owner->scale_y,
                   .angle = owner->angle});
}

// Keeps the operation's name under the event's name. An event missing from this list would be
// refused by Finish as an unknown key.
void ReadCalls(Fields& fields, std::map<std::string, std::string>& calls) {
  for (const char* event : {"press", "release", "enter", "leave", "drag_start", "dragging", "drop"}) {
    std::string operation;
    fields.Read(event, operation);
    if (!operation.empty()) calls[event] = operation;
  }
}

void Hang(Scene& scene, const std::vector<Row>& rows) {
  // Attach puts each object last among equal z, so within one parent the order in the data, and
  // the order of the files, settles ties.
  for (const Row& row : rows) {
    // A parked object is made but gets no parent.
    if (*row.parent == PARKED) continue;
    if (!scene.Exists(*row.parent)) Complain(row, "its parent \"" + *row.parent + "\" does not exist");
    // Walks up from the future parent. As this is done before each Attach, no circle ever comes
    // into the tree and the walk always ends.
    for (const Object* above = &scene.Get(*row.parent); above; above = above->parent)
      if (above->name == *row.name) Complain(row, "it hangs under itself, in a circle");
    scene.Attach(*row.name, *row.parent);
  }
  // Depth is measured in a second pass, because a parent may be hung later than its children and
  // bring more levels above them.
  for (const Row& row : rows) {
    int depth = 0;
    // Counts the object itself too: 64 in a chain up to the top pass, 65 do not.
    for (const Object* above = &scene.Get(*row.name); above; above = above->parent) ++depth;
    if (depth <= DEEPEST) continue;
    for (const Row& each : rows) scene.Detach(*each.name);  // nobody walks down there any more
    Complain(row, "it hangs under too many others");
  }
}

// The objects of all files, each with a name that is still free. `clutter` keeps what is written out for short rows.
std::vector<Row> RowsOf(const Scene& scene, const std::vector<File>& files, std::deque<Json>& clutter) {
  std::vector<Row> rows;
  std::unordered_map<std::string_view, std::size_t> row_of;
  for (const File& file : files) {
    for (const auto& [parent, children] : file.lists) {
      // Without a number the complaint speaks of the list as a whole.
      if (!children.is_array()) Complain({&file, &parent}, "should be a list of objects");
      for (std::size_t i = 0; i < children.size(); ++i) {
        Row row{&file, &parent, i + 1, &children[i]};
        // The deque does not move its elements when it grows, so the rows' pointers into it stay
        // good. The count runs through all files, so two files with clutter under "boat" get
        // "spr_boat_clutter_1" and "spr_boat_clutter_2".
        if (row.data->is_array())
          row.data =
              &clutter.emplace_back(Clutter(row, "spr_" + parent + "_clutter_" + std::to_string(clutter.size() + 1)));
        // A name that is not a text gives null here and is refused like a missing one.
        if (const auto name = row.data->find("name"); name != row.data->end())
          row.name = name->get_ptr<const std::string*>();
        if (!row.name) Complain(row, "it needs a \"name\"");
        // On a duplicate, emplace leaves the first entry in place, which lets the message point to
        // where the name was used first.
        if (const auto [first, fresh] = row_of.emplace(*row.name, rows.size()); !fresh)
          Complain(row, "the name stands already at " + PlaceOf(rows[first->second]));
        // Create would silently replace the object that is there.
        if (scene.Exists(*row.name)) Complain(row, "an object of this name exists already");
        rows.push_back(row);
      }
    }
  }
  return rows;
}

void Make(Scene& scene, const Row& row) {
  const std::string& name = *row.name;
  Fields fields(row);
  // RowsOf has read the name already; here it is only marked, or Finish would call it unknown.
  fields.Seen("name");
  const PrefixRule rule = RuleOf(name);
  Kind kind = rule.kind;
  std::string word;
  fields.Read("kind", word);
  // A written "kind" changes the kind alone; whether the object takes input still follows from its
  // name.
  if (!word.empty()) kind = OneOf(Kinds(), word, row);

  Changes changes;
  // Must stand before ReadLook, so that a written "input" wins over the rule.
  changes.input = rule.input;
  ReadPlace(fields, changes);
  ReadLook(fields, changes, row);
  ReadText(fields, changes, row);
  fields.Read("function", changes.function);
  fields.Read("frame", changes.frame);
  fields.Read("loop", changes.loop);

  SceneFacts facts;
  ReadPicture(fields, row, name, kind, changes, facts);
  // After ReadPicture, so that a time in "length" replaces the one given for the same function in
  // "clips".
  ReadLengths(fields, facts.lengths);
  ReadCalls(fields, facts.calls);
  fields.Finish();

  // Only after Finish, so an object with a bad field is not made. Tell must follow Create, as
  // telling a missing object does nothing.
  scene.Create(name, kind, changes);
  scene.Tell(name, std::move(facts));
}

}  // namespace

// Endings go before prefixes: "pnt_door_light" is a picture without input, although "pnt" alone
// gives a group with input. "inv_wallet" has no second underscore and is not in the table, so it
// is a group that takes input.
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
  // Without an underscore the whole name is looked up.
  auto rule = rules.find(name.substr(0, name.find('_')));
  return rule == rules.end() ? PrefixRule{Kind::Group, true} : rule->second;
}

std::vector<std::string> LoadSceneFiles(Scene& scene, const std::vector<std::filesystem::path>& paths) {
  std::vector<File> files;
  // A map keeps its values in place as it grows, so the `beside` pointers stay good; files in one
  // folder share one reading of it.
  std::map<std::string, std::set<std::string>> pictures;  // by folder
  for (const auto& path : paths) {
    // This reference is good only for this round, as the next emplace_back may move the files.
    File& file = files.emplace_back(Open(path));
    if (!pictures.contains(file.folder)) pictures[file.folder] = PicturesIn(path.parent_path());
    file.beside = &pictures[file.folder];
  }

  std::deque<Json> clutter;
  // Only now, when the list of files no longer grows, may rows point into it. A complaint from
  // here leaves the scene untouched.
  const std::vector<Row> rows = RowsOf(scene, files, clutter);
  std::vector<std::string> names;
  for (const Row& row : rows) {
    Make(scene, row);
    names.push_back(*row.name);
  }
  // After all are made, since a parent may stand further down or in a later file.
  Hang(scene, rows);
  for (const std::string& name : names) FitToOwner(scene, name);
  return names;
}

}  // namespace engine

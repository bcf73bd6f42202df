// Objects: names, the tree, reading and changing.
#include <algorithm>

#include "engine/scene.h"
#include "engine/texts.h"
#include "engine/trace.h"

namespace engine {

namespace {

// Keeps the objects by name in one map, which owns them, while the tree is made of plain pointers
// between them. Changes come as optional fields; Apply writes the filled ones and keeps child
// order, text size and clips in step. Deleting moves a branch from the map to buried_, where it
// outlives the handlers that may still be using it. Handlers and callbacks taken away gather in a
// Dropped, which goes at the end of the calling method, once the tree and the run lists are in
// order.
template <class T, class U>
void Take(T& value, const std::optional<U>& change) {
  if (change) value = *change;
}

// WHOLE is how a change takes a rectangle away: an unset change keeps the old one, WHOLE empties
// it, another value replaces it.
void TakeRect(std::optional<Rect>& rect, const std::optional<Rect>& change) {
  if (!change) return;
  if (*change == WHOLE)
    rect.reset();
  else
    rect = *change;
}

bool ChangesText(const Changes& c) {
  return c.text || c.raw_text || c.param0 || c.param1 || c.param2 || c.param3 || c.param4 || c.font_size ||
         c.max_width || c.align;
}

}  // namespace

Scene::Scene(Texts& texts, Trace& trace) : texts_(texts), trace_(trace) { Clear(); }
// Callbacks may hold things that call the scene as they go, so they go while the members still
// exist.
Scene::~Scene() { CancelWaiting(); }

void Scene::Create(const std::string& name, Kind kind, const Changes& changes) {
  Delete(name);
  auto object = std::make_unique<Object>();
  object->name = name;
  object->kind = kind;
  // Topmost passes over an object without input together with its children, so a group takes input
  // unless the changes say otherwise.
  object->input = kind == Kind::Group;
  Apply(*object, changes);
  objects_[name] = std::move(object);
}

void Scene::Copy(const std::string& from, const std::string& name) {
  const Object* original = Wanted(from);
  if (!original || from == name) return;
  // Copied before Delete: the original may hang under the object being replaced and would be
  // buried with it. Links and runs stay with the original, so the copy hangs nowhere and does not
  // play.
  auto copy = std::make_unique<Object>(*original);
  copy->name = name;
  copy->parent = nullptr;
  copy->children.clear();
  copy->player.playing = false;
  Delete(name);
  objects_[name] = std::move(copy);
}

void Scene::Delete(const std::string& name) {
  Object* object = Find(name);
  if (!object) return;
  Dropped dropped;
  Unlink(*object);
  Bury(*object, dropped);
}

void Scene::Bury(Object& object, Dropped& dropped) {
  for (auto children = object.children; Object * child : children) Bury(*child, dropped);
  for (auto& runs : runs_)
    for (Run& run : runs)
      if (run.object == &object) Drop(run, dropped);
  // The leave handler is set aside for the next Hover, which could no longer find it by name.
  if (object.name == hovered_) {
    last_leaves_.emplace_back(object.name, object.leave);
    hovered_.clear();
  }
  if (object.name == drag_.name) drag_ = {};
  std::erase_if(replaced_drags_, [&](const Drag& drag) { return drag.name == object.name; });
  dropped.handlers.push_back(std::exchange<Handlers>(object, {}));
  object.parent = nullptr;
  object.children.clear();
  once_there_.insert(object.name);
  auto place = objects_.find(object.name);
  // Only the owning pointer moves, so the object keeps its address. It stays until the next Update
  // returns, or until Clear.
  buried_.push_back(std::move(place->second));
  objects_.erase(place);
}

bool Scene::Exists(const std::string& name) const { return Find(name) != nullptr; }

const Object& Scene::Get(const std::string& name) const {
  static const Object nothing = [] {
    Object missing;
    missing.visible = missing.active = false;
    return missing;
  }();
  const Object* object = Wanted(name);
  return object ? *object : nothing;
}

void Scene::Set(const std::string& name, const Changes& changes) {
  if (Object* object = Wanted(name)) Apply(*object, changes);
}

void Scene::Tell(const std::string& name, SceneFacts facts) {
  if (Object* object = Wanted(name)) object->facts = std::move(facts);
}

void Scene::Apply(Object& o, const Changes& c) {
  Take(o.x, c.x);
  Take(o.y, c.y);
  // Siblings are kept sorted by z, so a new z links the object again. An unchanged z is skipped,
  // since linking would move it after siblings of equal z.
  if (c.z && *c.z != o.z) {
    o.z = *c.z;
    if (Object* parent = o.parent) Link(o, *parent);
  }
  // The common scale goes first so that one axis can override it: scale 2 with scale_x 3 gives 3
  // and 2.
  Take(o.scale_x, c.scale);
  Take(o.scale_y, c.scale);
  Take(o.scale_x, c.scale_x);
  Take(o.scale_y, c.scale_y);
  Take(o.angle, c.angle);
  Take(o.alpha, c.alpha);
  Take(o.colour, c.colour);
  Take(o.visible, c.visible);
  Take(o.input, c.input);
  Take(o.active, c.active);
  Take(o.drag, c.drag);
  Take(o.width, c.width);
  Take(o.height, c.height);
  TakeRect(o.input_rect, c.input_rect);
  TakeRect(o.crop, c.crop);
  TakeRect(o.cut, c.cut);
  Take(o.picture, c.picture);
  Take(o.blend, c.blend);
  if (c.moves) o.moves = c.moves;
  Take(o.pace, c.pace);
  Take(o.draw_x, c.draw_x);
  Take(o.draw_y, c.draw_y);
  Take(o.grid, c.grid);
  Take(o.mask, c.mask);

  if (c.text) o.text.id = *c.text, o.text.raw = false;
  if (c.raw_text) o.text.id = *c.raw_text, o.text.raw = true;
  const std::optional<std::string>* params[] = {&c.param0, &c.param1, &c.param2, &c.param3, &c.param4};
  for (std::size_t i = 0; i < 5; ++i) Take(o.text.params[i], *params[i]);
  Take(o.text.font, c.font);
  Take(o.text.size, c.font_size);
  Take(o.text.max_width, c.max_width);
  Take(o.text.align, c.align);
  Take(o.text.outline, c.outline);
  Take(o.text.outline_colour, c.outline_colour);
  Take(o.text.offset_y, c.text_offset_y);
  // Measured after the text fields are in; the result replaces a width or height given in the same
  // change.
  if (o.kind == Kind::Text && ChangesText(c)) {
    const TextSize size = texts_.Measure(o.text);
    o.width = size.width;
    o.height = size.height;
  }

  if (c.function) AskForClip(o.name, *c.function);
  Take(o.player.function, c.function);
  Take(o.player.frame, c.frame);
  if (c.frame) o.player.share = 0;
  Take(o.player.loop, c.loop);
  // A run already there is halted or resumed by Halt. Only when there is none does playing start a
  // clip, from the function and loop taken just above, so the order matters.
  if (c.playing && !Halt(o, !*c.playing) && *c.playing && o.kind != Kind::Timer) StartClip(o, o.player.function);

  Take(o.press, c.press);
  Take(o.release, c.release);
  Take(o.enter, c.enter);
  Take(o.leave, c.leave);
  Take(o.drag_start, c.drag_start);
  Take(o.dragging, c.dragging);
  Take(o.drop, c.drop);
  Take(o.end, c.end);
}

void Scene::Attach(const std::string& name, const std::string& parent_name) {
  Object* object = Wanted(name);
  Object* parent = Wanted(parent_name);
  if (!object || !parent) return;
  // The walk starts at the parent itself, so hanging an object under itself is refused as well as
  // a longer circle, which would keep walks up the tree from ending.
  for (const Object* above = parent; above; above = above->parent)
    if (above == object) return trace_.Error("\"" + name + "\" cannot hang under itself");
  Link(*object, *parent);
}

void Scene::Detach(const std::string& name) {
  if (Object* object = Wanted(name)) Unlink(*object);
}

void Scene::Unlink(Object& object) {
  if (object.parent) std::erase(object.parent->children, &object);
  object.parent = nullptr;
}

void Scene::Link(Object& object, Object& parent) {
  Unlink(object);
  auto& siblings = parent.children;
  // Finds the place after siblings of equal z: with 0, 5, 5, 9 an object of z 5 becomes the
  // fourth. The search needs a sorted list, so a linked object must not get a new z without a new
  // Link.
  auto place = std::upper_bound(siblings.begin(), siblings.end(), object.z,
                                [](double z, const Object* other) { return z < other->z; });
  siblings.insert(place, &object);
  object.parent = &parent;
}

bool Scene::IsShown(const std::string& name) const {
  for (const Object* object = Find(name); object; object = object->parent)
    if (object->name == SCREEN) return true;
  return false;
}

std::vector<std::string> Scene::Children(const std::string& name) const {
  std::vector<std::string> names;
  if (const Object* object = Wanted(name))
    for (const Object* child : object->children) names.push_back(child->name);
  return names;
}

std::string Scene::ParentOf(const std::string& name) const {
  const Object* object = Wanted(name);
  return object && object->parent ? object->parent->name : "";
}

Matrix Scene::FrameOf(const Object* object) {
  Matrix frame;
  // Goes upwards, so the outer placing is multiplied from the left: parent times own. No object
  // leaves the identity, that is screen coordinates.
  for (; object; object = object->parent)
    frame = Matrix::Placing({object->x, object->y}, object->angle, object->scale_x, object->scale_y) * frame;
  return frame;
}

Matrix Scene::ToScreen(const std::string& name) const { return FrameOf(Wanted(name)); }
Point Scene::OnScreen(const std::string& name) const { return ToScreen(name) * Point{}; }

Point Scene::FromScreen(Point point, const std::string& frame) const {
  Matrix back;
  return ToScreen(frame).Invert(back) ? back * point : Point{};
}

Point Scene::InFrameOf(const std::string& name, const std::string& frame) const {
  return FromScreen(OnScreen(name), frame);
}

double Scene::AngleInFrameOf(const std::string& name, const std::string& frame) const {
  Matrix back;
  return ToScreen(frame).Invert(back) ? (back * ToScreen(name)).Angle() : 0;
}

Object* Scene::Find(const std::string& name) const {
  auto place = objects_.find(name);
  return place == objects_.end() ? nullptr : place->second.get();
}

Object* Scene::Wanted(const std::string& name) const {
  Object* object = Find(name);
  if (!object && !name.empty() && !once_there_.contains(name)) never_there_.insert(name);
  return object;
}

void Scene::AskForClip(const std::string& name, const std::string& function) const {
  const Object* object = Wanted(name);
  if (object && object->kind == Kind::Clip && !function.empty() && !object->facts.lengths.contains(function))
    never_there_.insert(name + " (" + function + ")");
}

std::vector<std::string> Scene::AskedForButNeverThere() const {
  std::vector<std::string> names;
  // Checked again here, because a name noted early may have been made since.
  for (const auto& name : never_there_)
    if (!Exists(name) && !once_there_.contains(name)) names.push_back(name);
  return names;
}

void Scene::Clear() {
  // Runs point at objects, so they are emptied before the objects go.
  CancelWaiting();
  objects_.clear();
  buried_.clear();
  last_leaves_.clear();
  once_there_.clear();
  never_there_.clear();
  pause_owners_.clear();
  hovered_.clear();
  pressed_.clear();
  drag_ = {};
  replaced_drags_.clear();
  level_loading_ = false;
  for (const char* root : {SCREEN, LEVEL_ROOT, INTERFACE_ROOT}) Create(root, Kind::Group);
  Attach(LEVEL_ROOT, SCREEN);
  Attach(INTERFACE_ROOT, SCREEN);
  // Marked on the root alone: TimeRuns asks the parents too, so what hangs below stands still with
  // it.
  FreezesWithLevel(LEVEL_ROOT);
}

}  // namespace engine

// The pointer: what lies under it, presses, drags and drops.
#include "engine/scene.h"

namespace engine {

namespace {

// Finds what lies under the pointer by walking the tree down from SCREEN, and turns moves, presses
// and releases into calls of the objects' handlers. Enter, leave, press and release can be called
// at once, but drag_start and drop wait for AdvanceDrag in Update. Handlers may delete objects or
// start another drag, so names are copied before a call and looked up again after it.
constexpr int POINTS_TRIED = 9;  // across an object, in each direction

// The point as the object itself sees it; false for one squeezed to nothing.
bool ToOwnFrame(const Object& o, Point& p) {
  // Unturned, an object at (100, 50) with scale 2 sees the point (120, 60) as (10, 5).
  p = {p.x - o.x, p.y - o.y};
  if (o.angle != 0) {
    Matrix back;
    if (!Matrix::Placing({}, o.angle, o.scale_x, o.scale_y).Invert(back)) return false;
    p = back * p;
    return true;
  }
  if (o.scale_x == 0 || o.scale_y == 0) return false;
  p = {p.x / o.scale_x, p.y / o.scale_y};
  return true;
}

}  // namespace

// The point goes down by value, turned into each object's frame on the way. Children are tried
// from the last drawn back, before the object itself, and may be hit outside its rectangle unless
// crop cuts them off. The dragged object is passed over so that what lies beneath it can be found.
const Object* Scene::Topmost(const Object& object, Point point) const {
  if (!object.input || Stands(object) || object.name == drag_.name) return nullptr;
  if (!ToOwnFrame(object, point)) return nullptr;
  if (object.crop && !object.crop->Holds(point)) return nullptr;
  for (auto child = object.children.rbegin(); child != object.children.rend(); ++child)
    if (const Object* hit = Topmost(**child, point)) return hit;
  return object.InputRect().Holds(point) ? &object : nullptr;
}

std::string Scene::ObjectAt(Point point) const {
  const Object* hit = Topmost(Get(SCREEN), point);
  return hit ? hit->name : "";
}

void Scene::MovePointer(Point to) {
  if (pointer_here_ && to == pointer_) return;
  pointer_ = to;
  pointer_here_ = pointer_moved_ = true;
  FollowPointer();
  Hover();
}

void Scene::LeavePointer() {
  pointer_here_ = false;
  Hover();
}

void Scene::PressPointer() {
  // What was let go is dropped first: the press might freeze or close the place where it falls.
  if (pointer_down_ || (drag_.released && !drag_.name.empty())) return;
  pointer_down_ = true;
  // The tree may have changed since the last move, so leave and enter are brought up to date
  // before the press.
  Hover();
  const std::string name = pressed_ = TouchedNow();
  if (on_touch) on_touch(name);
  if (name.empty()) return;
  const bool drags = Get(name).drag;
  Call(Get(name).press, name);
  if (drags && Get(name).drag && drag_.name.empty()) StartDrag(name);
}

void Scene::ReleasePointer() {
  if (!pointer_down_) return;
  pointer_down_ = false;
  drag_.released = true;
  const std::string name = std::exchange(pressed_, "");
  // Goes to the object that was pressed, wherever the pointer is by now; a drop waits for the next
  // Update.
  if (Exists(name)) Call(Get(name).release, name);
}

std::optional<Point> Scene::PressPoint(const std::string& name) const {
  if (!Exists(name)) return {};
  const Rect rect = Get(name).InputRect();
  const Matrix frame = ToScreen(name);
  // From the middle outwards
  const auto share = [](int n) { return 0.5 + (n % 2 ? 1 : -1) * ((n + 1) / 2) * (0.98 / POINTS_TRIED); };
  // Across a width of 100 the columns try 50, 60.9, 39.1 and so on to 6.4. A point counts only if
  // the object itself is hit there, not a child or something above it.
  for (int row = 0; row < POINTS_TRIED; ++row)
    for (int column = 0; column < POINTS_TRIED; ++column) {
      const Point point = frame * Point{rect.x + rect.w * share(column), rect.y + rect.h * share(row)};
      if (ObjectAt(point) == name) return point;
    }
  return {};
}

std::string Scene::TouchedNow() const { return pointer_here_ ? ObjectAt(pointer_) : ""; }

void Scene::Hover() {
  for (const auto& [name, leave] : std::exchange(last_leaves_, {})) Call(leave, name);
  const std::string now = TouchedNow();
  if (now == hovered_) return;
  // Emptied before the call, so that a Hover from within the leave handler does not call it again.
  const std::string before = std::exchange(hovered_, "");
  if (Exists(before)) Call(Get(before).leave, before);
  if (!Exists(now) || !hovered_.empty()) return;  // the leave took it away, or moved the pointer
  hovered_ = now;
  Call(Get(now).enter, now);
}

void Scene::StartDrag(const std::string& name) {
  if (!Wanted(name)) return;
  if (name == drag_.name) {
    drag_.released = !pointer_down_;
    return;
  }
  if (!drag_.name.empty()) replaced_drags_.push_back(drag_);
  // With the object at (300, 200) and the pointer at (310, 215) the grip is (-10, -15), which
  // FollowPointer adds to the pointer again.
  drag_ = {.name = name,
           .grip = OnScreen(name) - pointer_,
           .followed = pointer_,
           .in_frame = ParentOf(name),
           .released = !pointer_down_,
           .requested = update_};
}

void Scene::StopDrag() { drag_ = {}; }

// The dragged object goes with the pointer, in whatever frame it hangs by now.
void Scene::FollowPointer() {
  if (!drag_.started) return;
  const bool moved = drag_.followed != pointer_;
  const std::string name = drag_.name, frame = ParentOf(name);
  // A new parent alone is reason to place the object again, but dragging is called only for a
  // moved pointer.
  if (!moved && drag_.in_frame == frame) return;
  drag_.followed = pointer_;
  drag_.in_frame = frame;
  const Point place = FromScreen(pointer_ + drag_.grip, frame);
  Set(name, {.x = place.x, .y = place.y});
  if (moved) Call(Get(name).dragging, name);
}

void Scene::AdvanceDrag() {
  for (const Drag& drag : std::exchange(replaced_drags_, {})) {
    // A drag replaced before it started still gets both calls, in order.
    if (!drag.started) Call(Get(drag.name).drag_start, drag.name);
    Call(Get(drag.name).drop, drag.name);
  }
  if (drag_.name.empty() || drag_.requested == update_) return;
  const std::string name = drag_.name;
  if (!drag_.started) {
    drag_.started = true;
    Call(Get(name).drag_start, name);
  }
  if (drag_.name == name) FollowPointer();
  if (drag_.name != name || !drag_.released) return;
  // Cleared first, so the drop handler may start a new drag and the object can be hit again.
  drag_ = {};
  if (on_touch) on_touch(name);
  Call(Get(name).drop, name);
}

bool Scene::Overlap(const std::string& one, const std::string& other) const {
  const Object *a = Wanted(one), *b = Wanted(other);
  return a && b && Meet(CornersOf(FrameOf(a), a->InputRect()), CornersOf(FrameOf(b), b->InputRect()));
}

bool Scene::DroppedOn(const std::string& dragged, const std::string& zone, const std::string& parent) const {
  if (!Overlap(dragged, zone)) return false;
  if (parent.empty()) return true;
  // The walk starts at the zone, so the zone may be the named parent itself.
  for (const Object* above = Find(zone); above; above = above->parent)
    if (above->name == parent) return true;
  return false;
}

}  // namespace engine

#pragma once
// One named thing of the scene, and the changes that logic may make to it.
#include <array>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/geometry.h"
#include "engine/look.h"

namespace engine {

enum class Kind { Group, Picture, Text, Clip, Video, Particles, Timer, Grid };
enum class Align { Left, Centre, Right };
enum class Blend { Normal, Add };

// What an object does when something happens to it. Handlers are values: logic reads, wraps, replaces,
// clears and calls them. They may take the name of the object that was meant, or nothing.
class Handler {
 public:
  Handler() = default;
  Handler(std::nullptr_t) {}
  template <class F>
  requires std::is_invocable_v<F&, const std::string&> Handler(F f) : call_(std::move(f)) {}
  template <class F>
  requires(std::is_invocable_v<F&> && !std::is_invocable_v<F&, const std::string&>) Handler(F f)
      : call_([f = std::move(f)](const std::string&) mutable { f(); }) {}

  explicit operator bool() const { return static_cast<bool>(call_); }
  // Copied first: the handler may be replaced, or its object deleted, while it runs.
  void operator()(const std::string& sender) const {
    if (auto call = call_) call(sender);
  }

 private:
  std::function<void(const std::string&)> call_;
};

struct TextLook {
  std::string id;  // of a string table; shown as it stands when `raw`
  bool raw = false;
  std::array<std::string, 5> params;  // fill "{0}" to "{4}"
  std::string font;
  double size = 20;
  double max_width = 0;         // 0: one line, however long
  Align align = Align::Centre;  // within `max_width` around the object; with 0 a text begins, or ends, at it
  double outline = 0;
  Colour outline_colour{0, 0, 0};
  double offset_y = 0;
  bool operator==(const TextLook&) const = default;
};

inline constexpr int LAST_FRAME = 999;  // of a clip, however many it has

// The state of an object that plays: a clip's function and frame, a video, a particle system, a timer.
struct Player {
  std::string function;  // of a clip
  int frame = 0;
  bool playing = false;
  bool loop = false;
  double share = 0;  // of what plays: 0 at its start, 1 at its end
};

// What only the scene data tells of an object.
struct SceneFacts {
  std::optional<Look> look;  // while no file is its picture; absent: its kind and name tell
  std::string label;         // on the plain box that stands for a missing picture, in place of its name
  std::string caption;       // of a film: a string id
  std::string of;            // whose light or shadow it is; "": its name tells
  double corner = 0;         // so many points of the picture's corners keep their look while the rest stretches
  int last_frame = 0;        // of a clip that is counted in frames; 0: one frame a picture
  std::map<std::string, std::vector<std::string>> pictures;  // of a clip's functions, from start to end
  std::map<std::string, double> lengths;                     // seconds of a clip's functions; "" for a video
  std::map<std::string, std::string> calls;  // "press" and so on, to an operation: "module.name" or "module.name(2)"
};

struct Handlers {
  Handler press, release, enter, leave, drag_start, dragging, drop;
  Handler end;  // of a timer, apart from whoever waits for it
};

struct Object : Handlers {
  std::string name;
  Kind kind = Kind::Group;

  Object* parent = nullptr;
  std::vector<Object*> children;  // in drawing order

  double x = 0, y = 0, z = 0;
  double scale_x = 1, scale_y = 1, angle = 0, alpha = 1;
  Colour colour;
  bool visible = true, input = false, active = true;
  bool drag = false;
  bool freezes_with_level = false;

  double width = 0, height = 0;    // as drawn at scale 1
  std::optional<Rect> input_rect;  // absent: the drawn size around the position
  std::optional<Rect> crop;
  std::string picture;        // a path without its ending: "assets/things/violin"
  std::optional<Rect> cut;    // only this part of the picture, in shares of its width and height
  std::optional<bool> moves;  // what moves in its picture is seen moving; absent: its kind and name tell
  double pace = 1;            // at which it does
  Blend blend = Blend::Normal;
  double draw_x = 0, draw_y = 0;  // shifts the drawing, not the object
  std::vector<Point> grid;        // 4 x 4 points of a grid picture, row by row
  std::string mask;               // particles show only where this object's picture is

  TextLook text;
  Player player;
  SceneFacts facts;

  Rect InputRect() const { return input_rect ? *input_rect : Centred(width, height); }
};

// As an input or crop rectangle: the picture's own again.
inline constexpr Rect WHOLE{0, 0, -1, -1};

// Only what is named changes: Set("spr_boat_key", {.alpha = 0, .input = false}).
struct Changes {
  std::optional<double> x, y, z, scale, scale_x, scale_y, angle, alpha;
  std::optional<Colour> colour;
  std::optional<bool> visible, input, active, drag;
  std::optional<double> width, height;
  std::optional<Rect> input_rect, crop, cut;
  std::optional<std::string> picture;
  std::optional<bool> moves;
  std::optional<double> pace;
  std::optional<Blend> blend;
  std::optional<double> draw_x, draw_y;
  std::optional<std::vector<Point>> grid;
  std::optional<std::string> mask;

  std::optional<std::string> text;  // a string id
  std::optional<std::string> raw_text;
  std::optional<std::string> param0, param1, param2, param3, param4;
  std::optional<std::string> font;
  std::optional<double> font_size, max_width, outline, text_offset_y;
  std::optional<Colour> outline_colour;
  std::optional<Align> align;

  std::optional<std::string> function;
  std::optional<int> frame;
  std::optional<bool> playing, loop;

  std::optional<Handler> press, release, enter, leave, drag_start, dragging, drop, end;
};

}  // namespace engine

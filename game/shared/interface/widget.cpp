/*
 * Takes a widget through its states and keeps its root object in step with them. Appear and Vanish
 * settle a passing state, wait for the look's animation, then settle the final one. Each settling
 * raises turn_, so a script that wakes up late can tell that it was overtaken. UpdateRoot derives
 * the root's visibility and input from the state and from what was asked from outside.
 */
#include "game/shared/interface/widget.h"

#include "game/shared/level.h"

namespace {

constexpr double VISIBLE_FADE = 0.5;  // seconds

// Ends a script that another one has overtaken, with all that waits for it.
struct Overtaken {
  bool await_ready() const noexcept { return false; }
  // The frame goes while the script is suspended, so nothing after the co_await runs.
  void await_suspend(std::coroutine_handle<> script) const noexcept { script.destroy(); }
  void await_resume() const noexcept {}
};

}  // namespace

Widget::Widget(Level& for_level, const string& module, State at_start) : Module(for_level, module), state_(at_start) {
  objects_ = level.LoadSceneData("assets/interface/" + name);
  UpdateRoot();
}

void Widget::Init(double layer) {
  Attach(name, engine::INTERFACE_ROOT);
  Set(name, {.z = layer});
}

void Widget::Destroy() {
  heard_.clear();
  // The look's subscription goes too, or a change of screen would place objects that are deleted
  // below.
  if (look_) look_->screen_mode_ = {};
  for (const string& object : objects_)
    if (Exists(object)) Delete(object);
}

Script Widget::Appear() {
  if (state_ == SHOWN) co_return;
  Settle(SHOWING);
  // Read after Settle, which raises it. The first Appear takes 1; a Vanish during its animation
  // makes it 2, so Appear ends there and does not settle SHOWN over HIDING.
  const int turn = turn_;
  if (look_) co_await look_->ShowAnim();
  if (turn != turn_) co_await Overtaken();
  Settle(SHOWN);
}

Script Widget::Vanish() {
  if (state_ == HIDDEN) co_return;
  Settle(HIDING);
  const int turn = turn_;
  if (look_) co_await look_->HideAnim();
  if (turn != turn_) co_await Overtaken();
  Settle(HIDDEN);
}

void Widget::Settle(State state) {
  state_ = state;
  ++turn_;
  UpdateRoot();
}

void Widget::SetInput(bool wanted) {
  input_wanted_ = wanted;
  UpdateRoot();
}

void Widget::SetVisible(bool visible, bool fade) {
  visible_ = visible;
  // Input stops at once, even while the fade still runs; the state stays as it is.
  UpdateRoot();
  const double alpha = visible ? 1 : 0;
  if (fade) {
    Fade(name, alpha, VISIBLE_FADE);
  } else {
    scene.StopAnimation(name, Track::Alpha);
    Set(name, {.alpha = alpha});
  }
}

void Widget::UpdateRoot() {
  const bool there = state_ != HIDDEN;
  Set(name, {.visible = there, .input = TakesInput() && input_wanted_ && visible_, .active = there});
}

void Widget::Hear(const string& message, engine::Messages::Receiver receiver) {
  heard_.push_back(engine.messages.Subscribe(message, std::move(receiver)));
}

WidgetLook::WidgetLook(Widget& widget, Edge edge, double fade)
    : Stagehand(widget.level),
      root(widget.name + "_impl"),
      extension_("spr_" + widget.name + "_back_add"),
      edge_(edge),
      fade_(fade) {
  widget.look_ = this;
  KeepToEdge(root, edge);
  WideScreenUpdate();
  screen_mode_ =
      engine.messages.Subscribe(engine::message::INTERFACE_TEXTURES, [this](const auto&) { WideScreenUpdate(); });
}

void WidgetLook::WideScreenUpdate() const {
  for (const AtEdge& thing : at_edges_) Place(thing);
  if (Exists(extension_)) Set(extension_, {.visible = engine.device.WideMargin() > 0});
}

void WidgetLook::KeepToEdge(const string& object, Edge edge) {
  if (edge == NONE) return;
  // The x is noted before Place moves the object, so later updates start from the field's value
  // and offsets do not add up.
  at_edges_.push_back({object, edge, Get(object).x});
  Place(at_edges_.back());
}

void WidgetLook::Place(const AtEdge& thing) const { Set(thing.object, {.x = thing.x + Offset(thing.edge)}); }

// With a margin of 100, LEFT gives -100, RIGHT 100 and NONE 0.
double WidgetLook::Offset(Edge edge) const { return static_cast<int>(edge) * engine.device.WideMargin(); }

Script WidgetLook::ShowAnim() { co_await Glow(root, true, fade_); }
Script WidgetLook::HideAnim() { co_await Glow(root, false, fade_); }

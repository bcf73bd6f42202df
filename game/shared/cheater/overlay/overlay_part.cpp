#include "game/shared/cheater/overlay/overlay_part.h"

#include "game/shared/level.h"

void OverlayPart::CopyInto(const string& parent, const string& original, const string& copy,
                           const Changes& changes) const {
  scene.Copy(original, copy);
  Set(copy, changes);
  Attach(copy, parent);
}

void OverlayPart::SetRed(const string& object, double red) const {
  const Colour now = Get(object).colour;
  Set(object, {.colour = Colour{red, now.g, now.b}});
}

void OverlayPart::BindButton(const string& button, Handler press, double resting_red) const {
  const auto becomes = [this, button](int cursor, double red) {
    return [this, button, cursor, red] {
      ld.SetCursor(cursor);
      SetRed(button, red);
    };
  };
  Set(button, {.input = true,
               .press = std::move(press),
               .enter = becomes(CURSOR_HAND, 0),
               .leave = becomes(CURSOR_DEFAULT, resting_red)});
}

Handler OverlayPart::CursorBecomes(int cursor) const {
  return [this, cursor] { ld.SetCursor(cursor); };
}

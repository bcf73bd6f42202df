#include "engine/window/pointer.h"

#include "engine/window/pictures.h"

namespace engine {

namespace {

SDL_SystemCursor SystemShape(int shape) {
  switch (shape) {
    case 4: return SDL_SYSTEM_CURSOR_HAND;
    case 10: return SDL_SYSTEM_CURSOR_SIZEALL;
    default: return SDL_SYSTEM_CURSOR_ARROW;
  }
}

}  // namespace

Pointer::Shape Pointer::Make(const Cursor& cursor, bool own) const {
  if (SDL_Surface* pixels = own ? LoadPicture(engine_, cursor.picture) : nullptr) {
    Shape shape(SDL_CreateColorCursor(pixels, pixels->w / 2, pixels->h / 2));  // it points with its middle
    SDL_FreeSurface(pixels);
    if (shape) return shape;
  }
  return Shape(SDL_CreateSystemCursor(SystemShape(cursor.system_shape)));
}

void Pointer::Update() {
  const Cursors& cursors = engine_.cursors;
  const bool known = cursors.shown >= 0 && cursors.shown < static_cast<int>(cursors.list.size());
  const Cursor cursor = known ? cursors.list[cursors.shown] : Cursor{.system_shape = 2};
  const bool own = !engine_.settings.system_cursor;
  auto [place, is_new] = shapes_.try_emplace({own ? cursor.picture : "", cursor.system_shape});
  if (is_new) place->second = Make(cursor, own);
  if (shown_ == place->second.get()) return;
  shown_ = place->second.get();
  SDL_SetCursor(shown_);
  SDL_ShowCursor(cursor.system_shape == 0 ? SDL_DISABLE : SDL_ENABLE);
}

}  // namespace engine

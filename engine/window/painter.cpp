#include "engine/window/painter.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

// A light that pulses, an arrow that bobs or smoke must not keep a machine without a graphics card busy.
constexpr Uint64 FAINT_CHANGE_WAITS = 48, SNOW_WAITS = 80;  // milliseconds; the second where much has changed
constexpr double MUCH = 0.3;                                // of what is shown
constexpr double FAINT_ALPHA = 0.12, FAINT_WAY = 2.5, FAINT_AREA = 80'000;  // the last two in points

constexpr Uint64 SIZE_RESTS = 200, GAMMA_RESTS = 500;  // milliseconds

// More parts, or larger ones, cost more than to paint all.
constexpr std::size_t MOST_PARTS = 30;
constexpr double LARGEST_SHARE = 0.6;
constexpr double EDGE = 2;  // points that a piece may reach beyond its bounds

double AreaOf(const Rect& r) { return r.w * r.h; }

bool IsFaint(const Piece& before, Piece now) {
  if (now.may_wait == MayWait::All && before.may_wait == MayWait::All) return true;
  if (now.may_wait == MayWait::None) return false;
  if (now.may_wait == MayWait::SmallThings && AreaOf(BoundsOf(now.frame, now.rect)) > FAINT_AREA) return false;
  if (std::abs(now.ink.alpha - before.ink.alpha) > FAINT_ALPHA) return false;
  const Corners from = CornersOf(before.frame, before.rect), to = CornersOf(now.frame, now.rect);
  const auto is_near = [](Point one, Point other) { return Distance(one, other) <= FAINT_WAY; };
  if (!std::ranges::equal(from, to, is_near)) return false;
  now.ink.alpha = before.ink.alpha;
  now.frame = before.frame;
  return now == before;
}

Rect PlaceOf(const Piece& piece) {
  if (IsEmpty(piece.rect)) return {};
  const Rect bounds = BoundsOf(piece.frame, piece.rect);
  const Rect place{bounds.x - EDGE, bounds.y - EDGE, bounds.w + 2 * EDGE, bounds.h + 2 * EDGE};
  return piece.clip ? Common(place, *piece.clip) : place;
}

// Two become one where that is less to paint.
void AddPart(std::vector<Rect>& parts, Rect part) {
  if (IsEmpty(part)) return;
  for (bool grown = true; grown;) {
    grown = std::erase_if(parts, [&](const Rect& other) {
              const Rect both = Around(part, other);
              if (AreaOf(both) > AreaOf(part) + AreaOf(other)) return false;
              part = both;
              return true;
            }) > 0;
  }
  parts.push_back(part);
}

double ShareOf(const std::vector<Rect>& parts, const View& view) {
  double area = 0;
  for (const Rect& part : parts) area += AreaOf(part);
  return area / AreaOf(view.shown);
}

// Nothing is seen of what lies under it.
bool Covers(const Piece& piece, const Rect& shown) {
  const auto holds = [&](const Rect& r) {
    return r.x <= shown.x && r.y <= shown.y && r.x + r.w >= shown.x + shown.w && r.y + r.h >= shown.y + shown.h;
  };
  return piece.picture && piece.picture->opaque && piece.clip_alpha == 1 && !piece.grid &&
         piece.ink == Ink{piece.ink.colour} && piece.frame.b == 0 && piece.frame.c == 0 &&
         holds(BoundsOf(piece.frame, piece.rect)) && (!piece.clip || holds(*piece.clip));
}

}  // namespace

Painter::Painter(Canvas& canvas, Engine& engine)
    : canvas_(canvas),
      engine_(engine),
      pictures_(canvas, engine),
      clocks_(engine.scene),
      stencils_(canvas),
      writing_(canvas, engine) {}

bool Painter::Paint(const View& view, bool to_keep) {
  if (to_keep) {
    PaintAnew();
    pixels_ = 0;
  }
  Sight now{view, engine_.settings.gamma};
  pictures_.NextFrame();
  clocks_.NextFrame();
  canvas_.NextFrame(view);
  FollowHand(now);
  auto& late_films = engine_.scene.late_films;
  late_films.clear();
  const Paints paints{pictures_, clocks_, stencils_, writing_, to_keep ? nullptr : &late_films};
  now.pieces = PiecesOf(engine_, pixels_, paints);
  if (const auto& comes_next = engine_.scene.comes_next) PreparePieces(comes_next(), engine_, pixels_, paints);
  if (now == last_ && !all_is_new_) return false;
  if (!all_is_new_ && SDL_GetTicks64() < next_faint_change_ && IsFaintChange(now)) return false;

  if (now.view != last_.view) canvas_.ForgetPaint();
  const std::vector<Rect> parts = ChangedParts(now);
  next_faint_change_ = SDL_GetTicks64() + (ShareOf(parts, view) > MUCH ? SNOW_WAITS : FAINT_CHANGE_WAITS);
  all_is_new_ = false;
  last_ = std::move(now);
  canvas_.Begin(pictures_.Gamma(), last_.gamma);
  writing_.NextFrame();
  for (const Rect& part : parts) DrawPart(part);
  canvas_.Paint();
  canvas_.Show();
  return true;
}

// While somebody drags the window's edge, the pictures that are there are stretched; with the brightness's slider, what
// is painted is brightened. Once the hand rests, they are drawn anew.
void Painter::FollowHand(const Sight& now) {
  if (now.view.scale != last_.view.scale) resized_ = SDL_GetTicks64();
  if (now.gamma != last_.gamma) brightened_ = SDL_GetTicks64();
  if (now.gamma != pictures_.Gamma() && (pixels_ == 0 || SDL_GetTicks64() - brightened_ > GAMMA_RESTS)) {
    pictures_.SetGamma(now.gamma);
    PaintAnew();
  }
  if (pixels_ == 0 || SDL_GetTicks64() - resized_ > SIZE_RESTS) pixels_ = now.view.scale;
}

// Between the first and the last piece that are no longer the same.
std::vector<Rect> Painter::ChangedParts(const Sight& now) const {
  const std::vector<Rect> all{now.view.shown};
  if (all_is_new_ || !canvas_.KeepsPaint()) return all;
  const auto &before = last_.pieces, &after = now.pieces;
  const auto [from_before, from_after] = std::ranges::mismatch(before, after);
  auto to_before = before.end(), to_after = after.end();
  while (to_before != from_before && to_after != from_after && to_before[-1] == to_after[-1]) --to_before, --to_after;

  std::vector<Rect> parts;
  const bool in_pairs = to_before - from_before == to_after - from_after;
  for (auto piece = from_before; piece != to_before; ++piece)
    if (!in_pairs || *piece != from_after[piece - from_before]) AddPart(parts, Common(PlaceOf(*piece), now.view.shown));
  for (auto piece = from_after; piece != to_after; ++piece)
    if (!in_pairs || *piece != from_before[piece - from_after]) AddPart(parts, Common(PlaceOf(*piece), now.view.shown));

  return parts.size() > MOST_PARTS || ShareOf(parts, now.view) > LARGEST_SHARE ? all : parts;
}

void Painter::DrawPart(const Rect& part) {
  canvas_.BeginPart(part);
  const auto& pieces = last_.pieces;
  const auto covering =
      std::find_if(pieces.rbegin(), pieces.rend(), [&](const Piece& each) { return Covers(each, part); });
  for (auto piece = covering == pieces.rend() ? pieces.begin() : covering.base() - 1; piece != pieces.end(); ++piece)
    if (!IsEmpty(Common(PlaceOf(*piece), part))) Draw(*piece);
}

bool Painter::IsFaintChange(const Sight& now) const {
  const auto faint = [](const Piece& before, const Piece& piece) { return before == piece || IsFaint(before, piece); };
  return now.view == last_.view && now.gamma == last_.gamma && std::ranges::equal(last_.pieces, now.pieces, faint);
}

void Painter::Draw(const Piece& piece) {
  canvas_.SetClip(piece.clip, piece.clip_alpha);
  if (piece.text)
    writing_.Draw(*piece.text, piece.frame, piece.ink);
  else if (piece.grid)
    canvas_.DrawGrid(*piece.picture, piece.frame, *piece.grid, piece.corner, piece.ink);
  else if (piece.picture)
    canvas_.Draw(*piece.picture, piece.frame, piece.rect, piece.ink, piece.flows);
  else
    canvas_.Fill(piece.frame, piece.rect, piece.ink);
}

}  // namespace engine

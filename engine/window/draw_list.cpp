#include "engine/window/draw_list.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/picture_rules.h"
#include "engine/window/clocks.h"
#include "engine/window/pictures.h"
#include "engine/window/stencils.h"
#include "engine/window/writing.h"

namespace engine {

namespace {

constexpr double UNSEEN = 1 / 255.0;  // an alpha below

constexpr Colour LAMP{1, 0.85, 0.55}, INK{0.08, 0.05, 0.1}, PAPER{0.95, 0.9, 0.8};
constexpr double LIGHT_RIM = 10, SHADOW_RIM = 6, SHADOW_ALPHA = 0.55;
constexpr Point SHADOW_FALLS{2, 4};
constexpr double GLOW_ALPHA = 0.5, GLOW_SPREAD = 1.3;
constexpr int GLOW_PIXELS = 128;

constexpr double SPARKS_ROOM = 44;      // of particles that nobody gave a size
constexpr double SPARK_SIZE = 20;       // at its brightest
constexpr double SPARK_LIFE = 0.9;      // seconds
constexpr double SPARK_STEPS = 12;      // a second: no frame is painted for them between two
constexpr double ROOM_OF_A_SPARK = 14;  // along the side of their room
constexpr int FEWEST_SPARKS = 4, MOST_SPARKS = 12;

constexpr double CAPTION_SIZE = 26, CAPTION_WIDTH = 860, CAPTION_BORDER = 14, CAPTION_LOWEST = 672;
constexpr double BOX_LETTERS = 14;
constexpr double NEARLY_FITS = 0.02;  // a picture whose shape is off by no more is stretched
constexpr long FINEST = 1920;         // pixels across a picture that moves: each of its layers may be as large

struct Inherited {
  Matrix frame;
  Colour colour;
  double alpha = 1;
  double scale = 1;  // without what zooms just now
  std::optional<Rect> clip;
  bool stands_still = false;  // time does, for all here
};

Rect Grown(const Rect& r, double x, double y) { return {r.x - x, r.y - y, r.w + 2 * x, r.h + 2 * y}; }

// Few steps, so that a picture is not drawn anew for every scale that the logic gives it.
double Fineness(double scale) {
  if (scale > 1) return std::exp2(std::ceil(2 * std::log2(scale) - 0.3) / 2);
  return std::exp2(std::ceil(std::log2(std::max(scale, 0.1)) + 1e-9 * (scale < 1)));
}

// The same number between 0 and 1 for the same seed.
double Scatter(double seed) {
  const double wild = std::sin(seed * 12.9898) * 43758.5453;
  return wild - std::floor(wild);
}

Rect RectOf(const Object& o) {
  if (o.grid.size() == 16) return {o.grid[0].x, o.grid[0].y, o.grid[15].x - o.grid[0].x, o.grid[15].y - o.grid[0].y};
  return o.width > 0 && o.height > 0 ? Centred(o.width, o.height) : o.InputRect();
}

std::optional<std::array<Point, 16>> GridOf(const Object& o, const Rect& r) {
  std::array<Point, 16> points;
  if (o.grid.size() == points.size()) {
    std::ranges::copy(o.grid, points.begin());
    return points;
  }
  if (o.facts.corner <= 0) return {};
  const double corner = std::min({o.facts.corner, r.w / 2, r.h / 2});
  const double across[] = {r.x, r.x + corner, r.x + r.w - corner, r.x + r.w};
  const double down[] = {r.y, r.y + corner, r.y + r.h - corner, r.y + r.h};
  for (std::size_t i = 0; i < points.size(); ++i) points[i] = {across[i % 4], down[i / 4]};
  return points;
}

class Gathering {
 public:
  // `prepares`: nothing of it is seen yet, and its pictures are only made ready.
  Gathering(const Engine& engine, double pixels, const Paints& paints, bool prepares = false)
      : prepares_(prepares),
        scene_(engine.scene),
        texts_(engine.texts),
        still_life_(engine.settings.performance_mode),
        voice_(Clocks::InSteps(engine.sounds.TimeLeft(VOICE))),
        pixels_(pixels),
        paints_(paints) {}

  void Add(const Object& o, Inherited here) {
    here.alpha *= o.alpha;
    if (!o.visible || here.alpha < UNSEEN) return;
    AddAll(o, here);
  }

  void AddAll(const Object& o, Inherited here) {
    here.frame = here.frame * Matrix::Placing({o.x, o.y}, o.angle, o.scale_x, o.scale_y);
    here.colour = here.colour * o.colour;
    here.stands_still |= !o.active || (o.freezes_with_level && scene_.IsLevelPaused());
    const double scale = std::max(std::abs(o.scale_x), std::abs(o.scale_y));
    // A film drifts only a little, and for as long as it is seen: it would never be sharp.
    if (scale != 1 && (o.kind == Kind::Video || !scene_.IsAnimated(o.name, Track::Scale))) here.scale *= scale;
    if (o.crop) {
      const Rect crop = BoundsOf(here.frame, *o.crop);
      here.clip = here.clip ? Common(*here.clip, crop) : crop;
      if (IsEmpty(*here.clip)) return;
    }
    AddOwn(o, here);
    for (const Object* child : o.children) Add(*child, here);
  }

  std::vector<Piece> pieces;

 private:
  void AddOwn(const Object& o, const Inherited& here) {
    Piece piece{here.frame * Matrix{.x = o.draw_x, .y = o.draw_y}, RectOf(o), Ink{here.colour, here.alpha, o.blend},
                here.clip};
    if (scene_.MovesIdly(o)) piece.may_wait = MayWait::SmallSteps;
    const double pixels = pixels_ * Fineness(here.scale);  // to a point
    if (o.kind == Kind::Text) return AddText(piece, o.text);
    if (o.kind == Kind::Particles) {
      if (!prepares_) AddSparks(o, piece);
      return;
    }
    if (IsEmpty(piece.rect)) return;

    const std::size_t before = pieces.size();
    if (o.facts.pictures.contains(o.player.function) || paints_.pictures.Has(o.picture))
      AddPictures(o, piece, pixels, here.stands_still);
    else
      AddWithoutFile(o, piece, pixels);
    if (!o.facts.caption.empty() && (prepares_ || pieces.size() > before)) AddCaption(o, piece);
  }

  void AddPictures(const Object& o, Piece piece, double pixels, bool stands_still) {
    const Showing showing = ShowingOf(o);
    if (prepares_) return PreparePictures(o, piece, showing.picture, pixels);
    piece.frame = piece.frame * Matrix{.x = showing.shake};
    // One comes before the other goes, so that what both have in common is never seen through.
    const bool both = !showing.picture.empty() && !showing.next.empty();
    const double pace = both ? 2 : 1, alpha = piece.ink.alpha;
    for (const auto& [path, share, seconds] : {std::tuple{showing.picture, 1 - showing.blend, showing.seconds},
                                               {showing.next, showing.blend, showing.next_seconds}}) {
      piece.ink.alpha = alpha * std::min(1.0, pace * share);
      if (path.empty() || AddMoving(o, piece, path, pixels, seconds, stands_still)) continue;
      if (!AddPicture(o, piece, {.path = path}, pixels)) AddBox(o, piece);
    }
    if (Moves(o, showing.coming)) paints_.pictures.Prepare(Moving(o, piece.rect, showing.coming, pixels));
  }

  // Who will speak has two of them.
  void PreparePictures(const Object& o, const Piece& piece, const std::string& picture, double pixels) {
    const bool speaks = paints_.pictures.Has(picture + SPEAKING) && !still_life_;
    for (const std::string& path : {picture, picture + SPEAKING}) {
      if (!paints_.pictures.Has(path)) continue;
      if ((speaks && paints_.pictures.Moves(path)) || Moves(o, path))
        paints_.pictures.Prepare(Moving(o, piece.rect, path, pixels));
      else
        AddPicture(o, piece, {.path = path}, pixels);
    }
  }

  bool Moves(const Object& o, const std::string& path) const {
    if (!MayMove(o) || (still_life_ && o.kind != Kind::Video)) return false;
    return o.grid.empty() && o.facts.corner <= 0 && paints_.pictures.Moves(path);
  }

  static WantedPicture Moving(const Object& o, const Rect& rect, const std::string& path, double pixels) {
    const long across = std::lround(rect.w * pixels / (o.cut ? o.cut->w : 1));
    return {path, {.width = static_cast<int>(std::clamp(across, 1L, FINEST))}, .form = WantedPicture::Form::Moving};
  }

  // False: nothing moves in it. A film follows its own time, all else the time since it came into sight.
  bool AddMoving(const Object& o, const Piece& whole, const std::string& path, double pixels, double film_seconds,
                 bool stands_still) {
    if (!Moves(o, path)) return false;
    const WantedPicture wanted = Moving(o, whole.rect, path, pixels);
    // A film's shots are large: the game goes on until they are drawn.
    const bool is_late = paints_.late_films && !o.facts.caption.empty() && !paints_.pictures.Prepare(wanted);
    const Picture* picture = is_late ? paints_.pictures.InAnotherSize(wanted) : paints_.pictures.Get(wanted);
    if (is_late && !picture) {
      paints_.late_films->insert(o.name);
      return true;
    }
    if (!picture) return false;
    AddLayers(o, whole, *picture, SecondsOf(o, path, film_seconds, stands_still));
    return true;
  }

  void AddLayers(const Object& o, Piece whole, const Picture& picture, double seconds) {
    const Matrix fit = FitOf(picture, whole.rect, o.cut);
    const Rect seen = BoundsOf(whole.frame, whole.rect);
    whole.clip = whole.clip ? Common(*whole.clip, seen) : seen;
    // Nobody waits for a beast that only passes the time.
    whole.may_wait = o.kind == Kind::Video && scene_.Awaited().contains(o.name) ? MayWait::None : MayWait::All;
    const Texture* ground = picture.layers.empty() ? nullptr : picture.layers[0].texture.get();
    const bool is_shot = !o.facts.caption.empty();
    if (is_shot || (ground && ground->opaque)) whole.clip_alpha = std::exchange(whole.ink.alpha, 1);
    // Whatever a shot begins with, what lies behind the film does not shine through it.
    if (is_shot) {
      pieces.push_back(whole);
      pieces.back().ink.colour = {0, 0, 0};
    }
    for (const Layer& layer : picture.layers) {
      const Moved moved = layer.svg.At(seconds, o.kind == Kind::Video ? seconds : voice_);
      Piece piece = whole;
      piece.frame = whole.frame * fit * moved.frame;
      piece.rect = layer.rect;
      piece.ink.alpha *= moved.opacity;
      piece.picture = layer.texture;
      piece.flows = !layer.svg.motions.empty();
      // What is not seen just now keeps its place in the list, so that the painter knows the others again.
      const bool is_seen = piece.picture && piece.ink.alpha >= UNSEEN &&
                           !IsEmpty(Common(*whole.clip, BoundsOf(piece.frame, piece.rect)));
      pieces.push_back(is_seen ? piece : Piece{.may_wait = whole.may_wait});
    }
  }

  // A film that is over lives on while it fades.
  double SecondsOf(const Object& o, const std::string& path, double film_seconds, bool stands_still) const {
    if (o.kind == Kind::Video && o.facts.caption.empty()) return film_seconds;
    const double in_sight = paints_.clocks.SecondsOf(o.name, path, stands_still ? 0 : o.pace);
    return o.kind == Kind::Video ? std::max(film_seconds, in_sight) : in_sight;
  }

  // From the picture's units to the points of an object that shows it, or the part of it that is cut out.
  static Matrix FitOf(const Picture& picture, Rect to, const std::optional<Rect>& cut) {
    if (cut) to = {to.x - cut->x * to.w / cut->w, to.y - cut->y * to.h / cut->h, to.w / cut->w, to.h / cut->h};
    const double stretch = to.w / to.h * picture.box.h / picture.box.w;
    return Fitted(picture.box, to, picture.stretches || std::abs(stretch - 1) <= NEARLY_FITS);
  }

  std::shared_ptr<const Texture> TextureOf(const WantedPicture& wanted) const {
    const Picture* picture = paints_.pictures.Get(wanted);
    return picture ? picture->layers[0].texture : nullptr;
  }

  // `shaped` says how the picture is cut and stretched.
  bool AddPicture(const Object& shaped, Piece piece, WantedPicture wanted, double pixels) {
    const auto whole = [&](double points) { return std::max(1, static_cast<int>(std::lround(points * pixels))); };
    if (const auto& cut = shaped.cut) wanted.cut = {cut->x, cut->y, cut->w, cut->h};
    const double rim = wanted.rim / pixels;
    const Rect own = piece.rect;
    piece.rect = Grown(own, rim, rim);
    piece.grid = GridOf(shaped, own);
    wanted.size = piece.grid ? PictureSize{.scale = pixels} : PictureSize{whole(own.w), whole(own.h)};
    if (piece.grid) {
      auto& points = *piece.grid;
      const double outwards[] = {-rim, 0, 0, rim};
      for (std::size_t i = 0; i < points.size(); ++i) points[i] = points[i] + Point{outwards[i % 4], outwards[i / 4]};
      piece.corner = {(points[5].x - points[0].x) * pixels, (points[5].y - points[0].y) * pixels};
    }
    if (prepares_) {
      paints_.pictures.Prepare(wanted);
      return true;
    }
    piece.picture = TextureOf(wanted);
    if (piece.picture) pieces.push_back(piece);
    return piece.picture != nullptr;
  }

  void AddWithoutFile(const Object& o, Piece piece, double pixels) {
    switch (LookOf(o)) {
      case Look::Nothing: return;
      case Look::Box: return AddBox(o, piece);
      case Look::Plain: return pieces.push_back(piece);
      case Look::Sparks: return AddSparks(o, piece);
      case Look::Glow: return AddGlow(piece);
      case Look::Light:
        piece.ink = {piece.ink.colour * LAMP, piece.ink.alpha, Blend::Add};
        if (!AddMadeFromOwner(o, piece, WantedPicture::Form::Light, LIGHT_RIM, pixels)) AddGlow(piece);
        return;
      case Look::Shadow:
        if (const Object* owner = OwnerOf(scene_, o); owner && !owner->visible) return;
        piece.ink = {INK, piece.ink.alpha * SHADOW_ALPHA};
        piece.frame = Matrix{.x = SHADOW_FALLS.x, .y = SHADOW_FALLS.y} * piece.frame;
        AddMadeFromOwner(o, piece, WantedPicture::Form::Shadow, SHADOW_RIM, pixels);
        return;
    }
  }

  bool AddMadeFromOwner(const Object& o, const Piece& piece, WantedPicture::Form form, double rim, double pixels) {
    const Object* owner = OwnerOf(scene_, o);
    if (!owner) return false;
    const WantedPicture wanted{ShowingOf(*owner).picture, .form = form, .rim = static_cast<int>(rim * pixels)};
    return AddPicture(o.grid.empty() && owner->grid.empty() ? *owner : o, piece, wanted, pixels);
  }

  void AddGlow(Piece piece) {
    piece.rect = Grown(piece.rect, piece.rect.w * (GLOW_SPREAD - 1) / 2, piece.rect.h * (GLOW_SPREAD - 1) / 2);
    piece.ink.alpha *= GLOW_ALPHA;
    piece.picture = paints_.stencils.Get(Stencil::Dot, GLOW_PIXELS);
    pieces.push_back(piece);
  }

  // They twinkle while they play or loop, or for good if nobody ever plays them.
  void AddSparks(const Object& o, const Piece& piece) {
    const bool plays_once = !o.player.loop && (o.player.playing || ShareOf(o.player) > 0);
    const double left = plays_once ? std::min(1.0, 3 * (1 - ShareOf(o.player))) : 1;
    if (left <= 0 || o.facts.look == Look::Nothing) return;
    const Rect room = RoomOfSparks(o, piece);
    const int count =
        std::clamp(static_cast<int>(std::sqrt(room.w * room.h) / ROOM_OF_A_SPARK), FEWEST_SPARKS, MOST_SPARKS);
    const int pixels = static_cast<int>(std::ceil(SPARK_SIZE * pixels_));
    const double now = std::floor(scene_.Now() * SPARK_STEPS) / SPARK_STEPS;
    const auto own_seed = static_cast<double>(std::hash<std::string>{}(o.name) % 997);

    Piece spark = piece;
    spark.picture = TextureOf({o.picture, {pixels, pixels}});
    if (!spark.picture) {
      spark.picture = paints_.stencils.Get(Stencil::Star, pixels);
      spark.ink = {piece.ink.colour * Colour{1, 0.95, 0.75}, piece.ink.alpha, Blend::Normal};
    }
    spark.ink.alpha *= left;
    for (int i = 0; i < count; ++i) {
      const double lives = now / SPARK_LIFE + 1.0 * i / count, seed = own_seed + 31 * i + 7 * std::floor(lives);
      const double size =
          SPARK_SIZE * (0.6 + 0.4 * Scatter(seed + 0.7)) * std::sin(std::numbers::pi * (lives - std::floor(lives)));
      spark.rect = {room.x + room.w * Scatter(seed) - size / 2, room.y + room.h * Scatter(seed + 0.3) - size / 2, size,
                    size};
      pieces.push_back(spark);
    }
  }

  Rect RoomOfSparks(const Object& o, const Piece& piece) const {
    if (!IsEmpty(piece.rect)) return piece.rect;
    const auto mask = scene_.All().find(o.mask);
    if (Matrix back; mask != scene_.All().end() && piece.frame.Invert(back))
      return BoundsOf(back * scene_.ToScreen(o.mask), RectOf(*mask->second));
    return Centred(SPARKS_ROOM, SPARKS_ROOM);
  }

  void AddText(Piece piece, const TextLook& look) {
    piece.text = look;
    piece.words = texts_.Shown(look);
    piece.rect = paints_.writing.Area(look, piece.frame);
    if (!IsEmpty(piece.rect)) pieces.push_back(piece);
  }

  // Below the film, or on its foot where it fills the screen.
  void AddCaption(const Object& o, const Piece& film) {
    const Rect bounds = BoundsOf(film.frame, film.rect);
    TextLook look{.id = SentenceAt(texts_.Get(o.facts.caption), ShareOf(o.player)), .raw = true};
    look.size = CAPTION_SIZE;
    look.max_width = CAPTION_WIDTH;
    const TextSize size = texts_.Measure(look);
    const Matrix frame{.x = bounds.x + bounds.w / 2,
                       .y = std::min(bounds.y + bounds.h + size.height / 2 + CAPTION_BORDER, CAPTION_LOWEST)};
    const Rect band = Grown(Centred(size.width, size.height), 2 * CAPTION_BORDER, CAPTION_BORDER / 2);
    pieces.push_back({frame, band, {INK, 0.7 * film.ink.alpha}, film.clip});
    AddText({frame, {}, {PAPER, film.ink.alpha}, film.clip}, look);
  }

  void AddBox(const Object& o, const Piece& piece) {
    const Rect& r = piece.rect;
    pieces.push_back({piece.frame, r, {Colour{0.3, 0.28, 0.36} * piece.ink.colour, 0.5 * piece.ink.alpha}, piece.clip});
    const Ink line{PAPER, piece.ink.alpha};
    for (const Rect& side : {Rect{r.x, r.y, r.w, 1}, Rect{r.x, r.y + r.h - 1, r.w, 1}, Rect{r.x, r.y, 1, r.h},
                             Rect{r.x + r.w - 1, r.y, 1, r.h}})
      pieces.push_back({piece.frame, side, line, piece.clip});
    const Point middle = piece.frame * Point{r.x + r.w / 2, r.y + r.h / 2};
    AddText({Matrix{.x = middle.x, .y = middle.y}, {}, line, piece.clip},
            {.id = o.facts.label.empty() ? o.name : o.facts.label,
             .raw = true,
             .size = BOX_LETTERS,
             .max_width = std::max(r.w, 4 * BOX_LETTERS)});
  }

  const bool prepares_;
  const Scene& scene_;
  const Texts& texts_;
  const bool still_life_;  // on a weak machine nothing moves but films
  const double voice_;     // seconds until it ends: the time that lips have
  const double pixels_;    // to a point
  const Paints& paints_;
};

}  // namespace

Rect BoundsOf(const Matrix& frame, const Rect& rect) {
  const Corners corners = CornersOf(frame, rect);
  const auto [left, right] = std::ranges::minmax(corners, {}, &Point::x);
  const auto [top, bottom] = std::ranges::minmax(corners, {}, &Point::y);
  return {left.x, top.y, right.x - left.x, bottom.y - top.y};
}

Rect Common(const Rect& a, const Rect& b) {
  const double x = std::max(a.x, b.x), y = std::max(a.y, b.y);
  return {x, y, std::min(a.x + a.w, b.x + b.w) - x, std::min(a.y + a.h, b.y + b.h) - y};
}

Rect Around(const Rect& one, const Rect& other) {
  if (IsEmpty(one)) return other;
  const double x = std::min(one.x, other.x), y = std::min(one.y, other.y);
  return {x, y, std::max(one.x + one.w, other.x + other.w) - x, std::max(one.y + one.h, other.y + other.h) - y};
}

std::vector<Piece> PiecesOf(const Engine& engine, double pixels, const Paints& paints) {
  for (;;) {
    Gathering gathering(engine, pixels, paints);
    gathering.Add(engine.scene.Get(SCREEN), {});
    if (!paints.pictures.DrawNew()) return std::move(gathering.pieces);  // else some of them are blank
  }
}

void PreparePieces(const std::vector<std::string>& objects, const Engine& engine, double pixels, const Paints& paints) {
  Gathering gathering(engine, pixels, paints, true);
  for (const std::string& name : objects) gathering.AddAll(engine.scene.Get(name), {});
}

}  // namespace engine

#include "engine/window/writing.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace engine {

namespace {

constexpr const char* FONT = "/usr/share/fonts/truetype/charis/CharisSIL-Regular.ttf";
constexpr int FRAMES_KEPT = 120;
constexpr double POINTS_TO_AN_INCH = 72;

// The block stands in the middle of the text's full width; without one it begins, or ends, at the object.
double LeftOf(const TextLook& look, double width) {
  switch (look.align) {
    case Align::Left: return -look.max_width / 2;
    case Align::Right: return look.max_width / 2 - width;
    default: return -width / 2;
  }
}

// In whole pixels.
int RimOf(const TextLook& look, double scale) { return static_cast<int>(std::lround(look.outline * scale)); }

}  // namespace

Writing::Writing(Canvas& canvas, Engine& engine) : canvas_(canvas), engine_(engine) {
  if (!FontOf(""))
    throw std::runtime_error(std::string("The font Charis SIL is missing (Debian: fonts-sil-charis): ") + FONT);
}

TTF_Font* Writing::FontOf(const std::string& path) {
  auto [place, is_new] = fonts_.try_emplace(path);
  if (is_new) {
    const std::string file = path.empty() ? FONT : (engine_.root / (path + ".ttf")).string();
    if (std::filesystem::exists(file)) place->second.reset(TTF_OpenFont(file.c_str(), 1));
    if (TTF_Font* font = place->second.get()) {
      TTF_SetFontKerning(font, 0);
      TTF_SetFontHinting(font, TTF_HINTING_LIGHT_SUBPIXEL);
    }
  }
  if (!place->second && !path.empty()) return FontOf("");
  return place->second.get();
}

double Writing::ScaleOf(const Matrix& frame) const { return canvas_.GetView().scale * std::hypot(frame.c, frame.d); }

Writing::Layout& Writing::LayoutOf(const TextLook& look, double scale) {
  std::string key = engine_.texts.Shown(look) + '\n' + look.font;
  for (const double number : {scale, look.size, look.max_width, look.offset_y, look.outline})
    key += ' ' + std::to_string(number);
  key += static_cast<char>('0' + static_cast<int>(look.align));
  auto [place, is_new] = layouts_.try_emplace(key);
  Layout& layout = place->second;
  layout.used = frame_;
  if (!is_new) return layout;

  const TextSize size = engine_.texts.Measure(look);
  layout.area = {LeftOf(look, size.width), look.offset_y - size.height / 2, size.width, size.height};
  for (const Letter& letter : engine_.texts.Letters(look)) {
    const double x = layout.area.x + letter.x, y = layout.area.y + letter.y;
    auto& runs = layout.runs;
    if (runs.empty() || runs.back().y != y || runs.back().colour != letter.colour)
      runs.push_back({.colour = letter.colour, .x = x, .y = y});
    runs.back().letters += letter.character;
    runs.back().width += letter.width;
  }
  for (Run& run : layout.runs) {
    Render(run, look, scale);
    // The letters may be drawn wider than measured.
    if (const Texture* letters = (run.outline ? run.outline : run.fill).get())
      layout.area.w = std::max(layout.area.w, run.x - layout.area.x + letters->width / scale * run.squeezed);
  }
  return layout;
}

void Writing::Render(Run& run, const TextLook& look, double scale) {
  TTF_Font* font = FontOf(look.font);
  const auto inch = static_cast<unsigned>(std::lround(look.size * scale * POINTS_TO_AN_INCH));
  if (inch < POINTS_TO_AN_INCH) return;  // less than a pixel high
  const auto render = [&](int outline) {
    TTF_SetFontOutline(font, outline);
    return canvas_.Upload(TTF_RenderUTF8_Blended(font, run.letters.c_str(), {255, 255, 255, 255}));
  };
  TTF_SetFontSizeDPI(font, 1, inch, inch);
  if (const int rim = RimOf(look, scale)) run.outline = render(rim);
  run.fill = render(0);
  run.rise = TTF_FontAscent(font) / scale;
  if (run.fill && font != FontOf("")) run.squeezed = run.width * scale / run.fill->width;
}

void Writing::Draw(const TextLook& look, const Matrix& frame, const Ink& ink) {
  const double scale = ScaleOf(frame), rim = RimOf(look, scale) / scale;
  for (const Run& run : LayoutOf(look, scale).runs) {
    // The font's own line is higher than that of the layout: the letters stand on the same ground.
    const Point at{run.x, run.y + Texts::Ascent(look.size) - run.rise};
    const auto draw = [&](const Texture& letters, Point corner, const Colour& colour) {
      const Rect place{corner.x, corner.y, letters.width / scale * run.squeezed, letters.height / scale};
      canvas_.Draw(letters, frame, place, {colour, ink.alpha, ink.blend});
    };
    if (run.outline) draw(*run.outline, at - Point{rim, rim}, look.outline_colour);
    if (run.fill) draw(*run.fill, at, run.colour.value_or(ink.colour));
  }
}

void Writing::NextFrame() {
  ++frame_;
  std::erase_if(layouts_, [this](const auto& entry) { return entry.second.used < frame_ - FRAMES_KEPT; });
}

}  // namespace engine

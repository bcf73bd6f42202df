// The half of the texts that knows how large they are.
#include <algorithm>
#include <cstdio>
#include <iterator>

#include "engine/texts.h"

namespace engine {

namespace {

#include "engine/text_widths.inc"

using Line = std::vector<Letter>;

double WidthOf(const std::string& character, double size) {
  const char32_t code = CodeOf(character);
  const auto* entry = std::ranges::lower_bound(WIDTHS, code, {}, &CharacterWidth::character);
  const bool known = entry != std::end(WIDTHS) && entry->character == code;
  return (known ? entry->width : MEAN_WIDTH) * size / EM;
}

double WidthOf(const Line& line) {
  double width = 0;
  for (const Letter& letter : line) width += letter.width;
  return width;
}

// The length of the colour tag that begins here, 0 where none does.
std::size_t ReadTag(const char* text, std::optional<Colour>& colour) {
  int length = 0;
  std::sscanf(text, "</color>%n", &length);
  if (length) {
    colour.reset();
    return length;
  }
  Colour read;
  std::sscanf(text, "<color r='%lf' g='%lf' b='%lf'>%n", &read.r, &read.g, &read.b, &length);
  if (length) colour = read;
  return length;
}

Line LettersOf(const std::string& text, double size) {
  Line letters;
  std::optional<Colour> colour;
  for (std::size_t at = 0; at < text.size();) {
    if (const std::size_t tag = ReadTag(text.c_str() + at, colour)) {
      at += tag;
      continue;
    }
    const std::size_t next = std::min(text.find('<', at + 1), text.size());
    for (const auto& character : Characters(text.substr(at, next - at)))
      letters.push_back({.character = character, .colour = colour, .width = WidthOf(character, size)});
    at = next;
  }
  return letters;
}

bool IsBlank(const Letter& letter) { return letter.character == " "; }

// Takes the last word off a line that has become too long; of a single word, the last letter.
Line TakeOverhang(Line& line) {
  const auto blank = std::find_if(line.rbegin(), line.rend(), IsBlank);
  const auto first = blank == line.rend() ? line.end() - 1 : blank.base();
  Line overhang(first, line.end());
  line.erase(first, line.end());
  while (!line.empty() && IsBlank(line.back())) line.pop_back();
  return overhang;
}

std::vector<Line> Break(const Line& letters, double max_width) {
  if (letters.empty()) return {};
  std::vector<Line> lines(1);
  for (const Letter& letter : letters) {
    if (letter.character == "\n") {
      lines.emplace_back();
      continue;
    }
    lines.back().push_back(letter);
    if (max_width <= 0 || IsBlank(letter)) continue;
    while (lines.back().size() > 1 && WidthOf(lines.back()) > max_width) lines.push_back(TakeOverhang(lines.back()));
  }
  return lines;
}

double WidestOf(const std::vector<Line>& lines) {
  double widest = 0;
  for (const Line& line : lines) widest = std::max(widest, WidthOf(line));
  return widest;
}

}  // namespace

std::vector<std::string> Texts::Lines(const TextLook& look) const {
  std::vector<std::string> texts;
  for (const Line& line : Break(LettersOf(Shown(look), look.size), look.max_width)) {
    texts.emplace_back();
    for (const Letter& letter : line) texts.back() += letter.character;
  }
  return texts;
}

TextSize Texts::Measure(const TextLook& look) const {
  const auto lines = Break(LettersOf(Shown(look), look.size), look.max_width);
  return {WidestOf(lines), lines.size() * LineHeight(look.size)};
}

std::vector<Letter> Texts::Letters(const TextLook& look) const {
  auto lines = Break(LettersOf(Shown(look), look.size), look.max_width);
  const double widest = WidestOf(lines);
  std::vector<Letter> placed;
  double y = 0;
  for (Line& line : lines) {
    const double room = widest - WidthOf(line);
    double x = look.align == Align::Left ? 0 : look.align == Align::Right ? room : room / 2;
    for (Letter& letter : line) {
      letter.x = x;
      letter.y = y;
      x += letter.width;
      placed.push_back(std::move(letter));
    }
    y += LineHeight(look.size);
  }
  return placed;
}

double Texts::Width(const std::string& line, double size) { return WidthOf(LettersOf(line, size)); }
double Texts::LineHeight(double size) { return (ASCENT + DESCENT) * size / EM; }
double Texts::Ascent(double size) { return ASCENT * size / EM; }

}  // namespace engine

// Writes engine/text_widths.inc: how wide and high the font's characters are, so that the game measures its
// texts without a font and a window. To make it anew, for another font or more characters:
//
//   cmake --build --preset play --target text-widths && build/play/text-widths FONT.ttf > engine/text_widths.inc
#include <SDL_ttf.h>

#include <algorithm>
#include <cstdio>

namespace {

constexpr int EM = 2048;  // the font's own units: widths come out whole, without rounding
constexpr struct {
  int first, last;
} ALPHABETS[] = {
    {0x0020, 0x007E},  // Latin
    {0x00A0, 0x017F},  // its accented letters
    {0x0400, 0x045F},  // Cyrillic
    {0x0490, 0x0491},  // Ukrainian
    {0x2010, 0x2026},  // dashes, quotes, dots
    {0x20AC, 0x20AC},  // euro
    {0x2116, 0x2116},  // number
    {0x2122, 0x2122},  // trade mark
    {0x2190, 0x2193},  // arrows
};

}  // namespace

int main(int count, char** arguments) {
  TTF_Font* font = count == 2 && TTF_Init() == 0 ? TTF_OpenFont(arguments[1], EM) : nullptr;
  if (!font) {
    std::fprintf(stderr, "text-widths FONT.ttf: %s\n", TTF_GetError());
    return 1;
  }
  TTF_SetFontHinting(font, TTF_HINTING_NONE);

  std::printf("// Made by tools/text_widths.cpp from %s.\n", TTF_FontFaceFamilyName(font));
  std::printf("constexpr double EM = %d;\n", EM);
  std::printf("struct CharacterWidth {\n  char32_t character;\n  int width;\n};\n");
  std::printf("constexpr CharacterWidth WIDTHS[] = {");
  int highest = 0, lowest = 0, sum = 0, written = 0;
  for (const auto [first, last] : ALPHABETS) {
    for (int character = first; character <= last; ++character) {
      int bottom = 0, top = 0, width = 0;
      if (!TTF_GlyphIsProvided32(font, character)) continue;
      if (TTF_GlyphMetrics32(font, character, nullptr, nullptr, &bottom, &top, &width) != 0) return 1;
      highest = std::max(highest, top);
      lowest = std::min(lowest, bottom);
      sum += width;
      std::printf("%s{0x%04X, %d},", written++ % 7 ? " " : "\n    ", character, width);
    }
  }
  std::printf("\n};\nconstexpr int MEAN_WIDTH = %d;  // for any other character\n", sum / written);
  std::printf("constexpr int ASCENT = %d, DESCENT = %d;\n", highest, -lowest);
}

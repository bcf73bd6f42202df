#pragma once
// String tables, and how a text is laid out. Sizes come from one width table, made from the one font that the
// window draws with, so that they are the same with and without a window.
//
// A text may hold "{0}" to "{4}", filled with the object's parameters, line breaks, and coloured words:
// "<color r='1' g='0.5' b='0'>word</color>".
#include <map>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "engine/object.h"
#include "engine/utf8.h"

namespace engine {

struct TextSize {
  double width = 0, height = 0;
};

// One character in its place, seen from the left upper corner of the whole text.
struct Letter {
  std::string character;
  std::optional<Colour> colour;  // absent: the text's own
  double x = 0, y = 0;           // y is the top of its line
  double width = 0;
};

class Texts {
 public:
  // A file "<path>.json", or every such file in the folder. A table may be loaded again; the same id in two
  // files throws.
  void Load(const std::string& path);
  void Add(const std::string& id, const std::string& text) { entries_[id] = {.text = text}; }
  bool Has(const std::string& id) const { return entries_.contains(id); }
  // A missing id looks up as itself, and is remembered.
  const std::string& Get(const std::string& id) const;
  const std::set<std::string>& Missing() const { return missing_; }

  // What the object shows: looked up, parameters filled in.
  std::string Shown(const TextLook& look) const;
  // The same broken into lines that fit, at blanks; a word wider than a line is cut.
  std::vector<std::string> Lines(const TextLook& look) const;
  TextSize Measure(const TextLook& look) const;
  // For drawing, character by character: these places know no kerning.
  std::vector<Letter> Letters(const TextLook& look) const;

  static double Width(const std::string& line, double size);
  static double LineHeight(double size);
  static double Ascent(double size);  // from the top of a line down to where its letters stand

 private:
  struct Entry {
    std::string text, file;
  };
  void LoadFile(const std::string& file);

  std::map<std::string, Entry> entries_;
  mutable std::set<std::string> missing_;
};

}  // namespace engine

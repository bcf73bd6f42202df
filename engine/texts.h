#pragma once
// String tables, and how large a text is drawn. Sizes come from one width table, made from the one font
// that the window draws with, so that they are the same with and without a window.
#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/object.h"

namespace engine {

struct TextSize {
  double width = 0, height = 0;
};

class Texts {
 public:
  // A file "<path>.json", or every file of the folder; later tables add to the ones before.
  void Load(const std::string& path);
  void Add(const std::string& id, const std::string& text) { texts_[id] = text; }
  bool Has(const std::string& id) const { return texts_.contains(id); }
  // A missing id looks up as itself, and is remembered.
  const std::string& Get(const std::string& id) const;
  const std::set<std::string>& Missing() const { return missing_; }

  // What the object shows: looked up, parameters filled in, broken into lines that fit.
  std::vector<std::string> Lines(const TextLook& look) const;
  std::string Shown(const TextLook& look) const;
  TextSize Measure(const TextLook& look) const;
  static double Width(const std::string& line, double size);
  static double LineHeight(double size);

 private:
  std::map<std::string, std::string> texts_;
  mutable std::set<std::string> missing_;
};

// Whole characters of UTF-8, so that nothing cuts one in two.
std::vector<std::string> Characters(const std::string& text);

}  // namespace engine

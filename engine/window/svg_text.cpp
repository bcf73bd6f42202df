#include "engine/window/svg_text.h"

#include <algorithm>
#include <map>
#include <set>
#include <sstream>
#include <stdexcept>

#include "engine/files.h"

namespace engine {

namespace {

namespace fs = std::filesystem;
constexpr auto NOWHERE = std::string::npos;
constexpr std::size_t LONGEST_BOX = 80;  // letters of a viewBox

// Two files may use the same id for different things.
void PrefixIds(std::string& text, const std::string& prefix) {
  for (const std::string mark : {" id=\"", " id='", "\nid=\"", "url(#", "href=\"#", "href='#"})
    for (auto at = text.find(mark); at != NOWHERE; at = text.find(mark, at + 1)) text.insert(at + mark.size(), prefix);
}

// librsvg draws whatever has an opacity on a sheet as large as the whole picture. For a single shape the opacity of
// its paints is all but the same, and many times faster.
void MoveOpacityIntoPaints(std::string& text) {
  const std::string mark = " opacity=\"";
  for (auto at = text.find(mark); at != NOWHERE; at = text.find(mark, at + 1)) {
    const auto tag = text.rfind('<', at), end = text.find('"', at + mark.size());
    const std::string element = text.substr(tag, text.find('>', at) - tag);
    const auto is = [&](const char* shape) { return element.starts_with(shape); };
    const bool is_shape = is("<path") || is("<rect") || is("<circle") || is("<ellipse") || is("<poly") || is("<line ");
    if (!is_shape || end == NOWHERE || element.find("-opacity") != NOWHERE) continue;
    const std::string opacity = text.substr(at + 1, end - at);
    text.replace(at + 1, end - at, "fill-" + opacity + " stroke-" + opacity);
  }
}

// As attributes: a whole file that is not placed fills the box, wherever that begins.
std::string PlaceInBox(const std::string& text) {
  const Rect box = BoxOfSvg(text);
  std::ostringstream place;
  place << " x=\"" << box.x << "\" y=\"" << box.y << "\" width=\"" << box.w << "\" height=\"" << box.h << '"';
  return place.str();
}

// `svg` is an <svg> element without its end.
std::string AsSymbol(const std::string& svg, const std::string& id) {
  return "<symbol id=\"" + id + "\"" + svg.substr(std::string("<svg").size()) + "</symbol>";
}

// Beside the file, else from assets/. Empty: it is not there.
fs::path FindUsed(const std::string& path, const fs::path& file, const fs::path& assets) {
  for (const fs::path& folder : {file.parent_path(), assets}) {
    const fs::path found = (folder / path).lexically_normal();
    if (!found.lexically_relative(assets).string().starts_with("..") && FileExists(found)) return found;
  }
  return {};
}

bool HoldsMovement(const fs::path& file, const fs::path& assets, std::set<fs::path>& looked_into) {
  if (!looked_into.insert(file).second) return false;
  const std::string text = ReadFile(file).value_or("");
  if (text.find("<animate") != NOWHERE) return true;
  const std::string ending = ".svg";
  for (auto at = text.find(ending); at != NOWHERE; at = text.find(ending, at + 1)) {
    const auto begin = text.find_last_of("\"'(", at) + 1;
    if (begin == 0 || text[begin - 1] == '(') continue;  // only a comment, or a paint
    const fs::path used = FindUsed(text.substr(begin, at + ending.size() - begin), file, assets);
    if (!used.empty() && HoldsMovement(used, assets, looked_into)) return true;
  }
  return false;
}

class Joining {
 public:
  explicit Joining(const fs::path& assets) : assets_(assets.lexically_normal()) {}

  // The file's <svg> element, pointing at symbols where it pointed at files.
  std::string Read(const fs::path& file, const std::string& prefix) {
    std::string text = ReadFile(file).value_or("");
    for (auto at = text.find("<!--"); at != NOWHERE; at = text.find("<!--", at))
      text.erase(at, std::min(text.find("-->", at), text.size()) + 3 - at);
    const auto begin = text.find("<svg"), end = text.rfind("</svg>");
    if (begin == NOWHERE || end == NOWHERE || end < begin) throw std::runtime_error("no SVG in " + file.string());
    text = text.substr(begin, end - begin);
    if (const auto id = text.find(" id="); id < text.find('>')) text.insert(id + 1, "data-");  // it gets ours
    PrefixIds(text, prefix);
    MoveOpacityIntoPaints(text);
    for (const std::string mark : {"href=\"", "href='", "url("})
      for (auto at = text.find(mark); at != NOWHERE; at = text.find(mark, at + 1))
        Redirect(text, at + mark.size(), file);
    return text;
  }

  std::string symbols;

 private:
  void Redirect(std::string& text, std::size_t begin, const fs::path& file) {
    const auto end = text.find_first_of("\"')", begin), tag = text.rfind('<', begin);
    if (end == NOWHERE) return;
    const std::string link = text.substr(begin, end - begin), path = link.substr(0, link.find('#'));
    if (!path.ends_with(".svg")) return;
    const std::string id = link.size() > path.size() ? link.substr(path.size() + 1) : "";
    const std::string element = text.substr(tag, text.find('>', tag) - tag);
    const auto says = [&](const char* attribute) { return element.find(attribute) != NOWHERE; };
    const bool is_placed = says(" x=") || says(" y=") || says(" width=");
    if (id.empty() && !is_placed) text.insert(end + 1, PlaceInBox(text));
    text.replace(begin, end - begin, "#" + SymbolOf(Find(path, file)) + id);
    if (element.starts_with("<image")) text.replace(tag, 6, "<use  ");
  }

  fs::path Find(const std::string& path, const fs::path& file) const {
    const fs::path found = FindUsed(path, file, assets_);
    if (found.empty()) throw std::runtime_error("it uses " + path + ", which is not there");
    return found;
  }

  std::string SymbolOf(const fs::path& file) {
    if (const auto known = ids_.find(file); known != ids_.end()) return known->second;
    const std::string id = "file" + std::to_string(ids_.size()) + "-";
    ids_[file] = id;  // first: two states of a thing may use parts of each other
    const std::string symbol = AsSymbol(Read(file, id), id);
    symbols += symbol;
    return id;
  }

  const fs::path assets_;
  std::map<fs::path, std::string> ids_;
};

}  // namespace

bool HoldsMovement(const fs::path& file, const fs::path& assets) {
  std::set<fs::path> looked_into;
  return HoldsMovement(file.lexically_normal(), assets.lexically_normal(), looked_into);
}

Rect BoxOfSvg(const std::string& text) {
  const std::string mark = "viewBox=";
  const auto at = text.find(mark);
  if (at >= text.find('>')) return {};
  std::string numbers = text.substr(at + mark.size() + 1, LONGEST_BOX);
  std::ranges::replace(numbers, ',', ' ');
  Rect box;
  std::istringstream(numbers) >> box.x >> box.y >> box.w >> box.h;
  return box;
}

std::string PlaceSvg(const std::string& text, const Matrix& frame, Point box) {
  std::ostringstream placed;
  placed << R"(<svg xmlns="http://www.w3.org/2000/svg">)" << AsSymbol(text.substr(0, text.rfind("</svg>")), "whole-")
         << R"(<use href="#whole-" width=")" << box.x << R"(" height=")" << box.y << R"(" transform="translate()"
         << frame.x << ' ' << frame.y << ") scale(" << frame.a << ' ' << frame.d << ")\"/></svg>";
  return placed.str();
}

std::string WholeSvgText(const fs::path& file, const fs::path& assets) {
  Joining joining(assets);
  const std::string own = joining.Read(file.lexically_normal(), "");
  return own + "<defs>" + joining.symbols + "</defs></svg>";
}

}  // namespace engine

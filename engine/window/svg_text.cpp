#include "engine/window/svg_text.h"

#include <algorithm>
#include <map>
#include <sstream>
#include <stdexcept>

#include "engine/files.h"

namespace engine {

namespace {

namespace fs = std::filesystem;
constexpr auto NOWHERE = std::string::npos;

// Two files may use the same id for different things.
void PrefixIds(std::string& text, const std::string& prefix) {
  for (const std::string mark : {" id=\"", " id='", "\nid=\"", "url(#", "href=\"#", "href='#"})
    for (auto at = text.find(mark); at != NOWHERE; at = text.find(mark, at + 1)) text.insert(at + mark.size(), prefix);
}

// As attributes: a whole file that is not placed fills the box, wherever that begins.
std::string CornerOfBox(const std::string& text) {
  const std::string mark = "viewBox=\"";
  const auto box = text.find(mark);
  double x = 0, y = 0;
  if (box != NOWHERE) std::istringstream(text.substr(box + mark.size(), 40)) >> x >> y;
  return " x=\"" + std::to_string(x) + "\" y=\"" + std::to_string(y) + "\"";
}

class Gathering {
 public:
  explicit Gathering(const fs::path& assets) : assets_(assets.lexically_normal()) {}

  // The file's <svg> element, pointing at symbols where it pointed at files.
  std::string Read(const fs::path& file, const std::string& prefix) {
    std::string text = ReadFile(file).value_or("");
    for (auto at = text.find("<!--"); at != NOWHERE; at = text.find("<!--", at))
      text.erase(at, std::min(text.find("-->", at), text.size()) + 3 - at);
    const auto begin = text.find("<svg"), end = text.rfind("</svg>");
    if (begin == NOWHERE || end == NOWHERE || end < begin) throw std::runtime_error("no SVG in " + file.string());
    text = text.substr(begin, end - begin);
    PrefixIds(text, prefix);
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
    if (id.empty() && !is_placed) text.insert(end + 1, CornerOfBox(text));
    text.replace(begin, end - begin, "#" + SymbolOf(Find(path, file)) + id);
    if (element.starts_with("<image")) text.replace(tag, 6, "<use  ");
  }

  // Beside the file, else from assets/.
  fs::path Find(const std::string& path, const fs::path& file) const {
    for (const fs::path& folder : {file.parent_path(), assets_}) {
      const fs::path found = (folder / path).lexically_normal();
      if (!found.lexically_relative(assets_).string().starts_with("..") && fs::exists(found)) return found;
    }
    throw std::runtime_error("it uses " + path + ", which is not there");
  }

  std::string SymbolOf(const fs::path& file) {
    if (const auto known = ids_.find(file); known != ids_.end()) return known->second;
    const std::string id = "file" + std::to_string(ids_.size()) + "-";
    ids_[file] = id;  // first: two states of a thing may use parts of each other
    const std::string inside = Read(file, id).substr(std::string("<svg").size());
    symbols += "<symbol id=\"" + id + "\"" + inside + "</symbol>";
    return id;
  }

  const fs::path assets_;
  std::map<fs::path, std::string> ids_;
};

}  // namespace

std::string WholeSvgText(const fs::path& file, const fs::path& assets) {
  Gathering gathering(assets);
  const std::string own = gathering.Read(file.lexically_normal(), "");
  return own + "<defs>" + gathering.symbols + "</defs></svg>";
}

}  // namespace engine

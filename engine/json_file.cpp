#include "engine/json_file.h"

#include <stdexcept>

#include "engine/files.h"

namespace engine {

using nlohmann::json;

namespace {

constexpr std::size_t DEEPEST = 64;  // copying and printing a value recurse

// Builds a value from what the parser meets. The library's own builder lets a key stand twice.
class Builder {
 public:
  explicit Builder(json& whole) : next_(&whole) {}

  bool null() { return Put(nullptr); }
  bool boolean(bool value) { return Put(value); }
  bool number_integer(json::number_integer_t value) { return Put(value); }
  bool number_unsigned(json::number_unsigned_t value) { return Put(value); }
  bool number_float(double value, const std::string&) { return Put(value); }
  bool string(const std::string& value) { return Put(value); }
  bool binary(const json::binary_t& value) { return Put(value); }

  bool start_object(std::size_t) { return Open(json::value_t::object); }
  bool start_array(std::size_t) { return Open(json::value_t::array); }
  bool end_object() { return Close(); }
  bool end_array() { return Close(); }

  bool key(const std::string& key) {
    const auto [place, fresh] = open_.back()->get_ref<json::object_t&>().try_emplace(key);
    if (!fresh) throw std::runtime_error("\"" + key + "\" stands twice");
    next_ = &place->second;
    return true;
  }
  bool parse_error(std::size_t, const std::string&, const json::exception& error) {
    throw std::runtime_error(error.what());
  }

 private:
  bool Put(json value) {
    if (!open_.empty() && open_.back()->is_array()) next_ = &open_.back()->emplace_back();
    *next_ = std::move(value);
    return true;
  }
  bool Open(json::value_t kind) {
    if (open_.size() > DEEPEST) throw std::runtime_error("is nested too deep");
    Put(kind);
    open_.push_back(next_);
    return true;
  }
  bool Close() {
    open_.pop_back();
    return true;
  }

  json* next_;  // where the next value goes, unless a list is open
  std::vector<json*> open_;
};

}  // namespace

json::object_t ReadJsonObject(const std::filesystem::path& file) {
  try {
    const auto text = ReadFile(file);
    if (!text) throw std::runtime_error("cannot be opened");
    json content;
    Builder builder(content);
    json::sax_parse(text->data(), text->data() + text->size(), &builder);
    if (!content.is_object()) throw std::runtime_error("is no JSON object");
    return std::move(content.get_ref<json::object_t&>());
  } catch (const std::exception& e) {
    throw std::runtime_error(file.string() + ": " + e.what());
  }
}

}  // namespace engine

#pragma once
// How values, lists and maps are written into the debug trace.
#include <concepts>
#include <map>
#include <optional>
#include <ranges>
#include <string>
#include <vector>

#include "engine/messages.h"

// Anything that can be traced. A table is a list, with the keys 1, 2, ..., or a map.
struct TraceValue {
  enum class Type { Plain, Text, List, Map };

  TraceValue(const char* words) : type(Type::Text), text(words) {}
  TraceValue(const std::string& words) : type(Type::Text), text(words) {}
  TraceValue(bool on) : text(on ? "true" : "false") {}
  TraceValue(double number);
  template <std::integral Whole>
  TraceValue(Whole number) : text(std::to_string(number)) {}
  TraceValue(const engine::Value& value);
  template <class T>
  TraceValue(const std::optional<T>& value) : TraceValue(value ? TraceValue(*value) : TraceValue()) {}
  template <std::ranges::range List>
    requires(!std::convertible_to<List, std::string>)
  TraceValue(const List& list) : type(Type::List), text("table") {
    for (const auto& value : list) Add(values.size() + 1, value);
  }
  template <class K, class V>
  TraceValue(const std::map<K, V>& map) : type(Type::Map), text("table") {
    for (const auto& [key, value] : map) Add(key, value);
  }

  bool IsTable() const { return type == Type::List || type == Type::Map; }

  Type type = Type::Plain;
  std::string text = "nil";
  std::vector<std::string> keys;
  std::vector<TraceValue> values;

 private:
  TraceValue() = default;
  void Add(const TraceValue& key, const TraceValue& value);
};

// One entry of the trace: "a; 1; true; ". A board, a list of rows of plain values, is written row by row.
std::string TraceEntry(const std::vector<TraceValue>& values);
// A line for each entry, "key => value".
std::string TableString(const TraceValue& table, const std::string& space = "");
// A line for each entry, "key = 'value'": the parameters of a message.
std::string TableToString(const TraceValue& table, int depth = 0, const std::string& line_end = "\n",
                          const std::string& indent = "\t");

#include "game/shared/trace_text.h"

#include <algorithm>
#include <charconv>

namespace {

using std::string;

bool IsBoard(const TraceValue& value) {
  const auto is_row = [](const TraceValue& row) {
    return row.type == TraceValue::Type::List && std::ranges::none_of(row.values, &TraceValue::IsTable);
  };
  return value.type == TraceValue::Type::List && std::ranges::all_of(value.values, is_row);
}

string BoardText(const TraceValue& board) {
  // "A table with rows"
  string text = "Вывод квадратного массива:\n";
  for (const TraceValue& row : board.values) {
    for (const TraceValue& cell : row.values) text += cell.text + "; ";
    text += "\n";
  }
  return text;
}

}  // namespace

TraceValue::TraceValue(double number) {
  char digits[32];
  text.assign(digits, std::to_chars(digits, std::end(digits), number).ptr);
}

TraceValue::TraceValue(const engine::Value& value) {
  if (std::holds_alternative<bool>(value)) *this = value.On();
  if (std::holds_alternative<double>(value)) *this = value.Number();
  if (std::holds_alternative<string>(value)) *this = value.Text();
  if (std::holds_alternative<std::vector<engine::Parameters>>(value)) *this = value.List();
}

void TraceValue::Add(const TraceValue& key, const TraceValue& value) {
  keys.push_back(key.text);
  values.push_back(value);
}

string TraceEntry(const std::vector<TraceValue>& values) {
  if (values.empty()) return "nil";
  if (values.size() == 1) {
    const TraceValue& only = values.front();
    if (IsBoard(only)) return BoardText(only);
    return only.IsTable() ? TableString(only, "\t") : only.text;
  }
  string entry;
  for (const TraceValue& value : values)
    entry += value.IsTable() ? "\n" + value.text + TableString(value, "\t") + "\n" : value.text + "; ";
  return entry;
}

string TableString(const TraceValue& table, const string& space) {
  string text = space;
  for (std::size_t i = 0; i < table.values.size(); ++i) {
    const TraceValue& value = table.values[i];
    if (value.IsTable())
      text += "\n" + space + "\t" + table.keys[i] + " :: " + value.text + TableString(value, space + "\t");
    else
      text += "\n\t" + space + table.keys[i] + " => " + value.text;
  }
  return text;
}

string TableToString(const TraceValue& table, int depth, const string& line_end, const string& indent) {
  if (!table.IsTable()) return "";
  string text = depth == 0 ? line_end : "";
  for (std::size_t i = 0; i < table.values.size(); ++i) {
    const TraceValue& value = table.values[i];
    const string quote = value.type == TraceValue::Type::Text ? "'" : "";
    for (int step = 0; step < depth; ++step) text += indent;
    text += table.keys[i] + " = " + quote + value.text + quote + line_end;
    text += TableToString(value, depth + 1, line_end, indent);
  }
  return text;
}

/*
 * Checks the exact text that trace values and message parameters turn into, down to tabs and line
 * ends. The first test feeds lists of values to TraceEntry, the second a nested message to
 * TableToString.
 */
#include "game/shared/trace_text.h"

#include <gtest/gtest.h>

using Row = std::vector<int>;

TEST(TraceText, ValuesBoardsAndTablesHaveTheirForms) {
  const std::map<std::string, Row> named{{"keys", {7}}};
  // A single value stands bare, while several get "; " after each, the last included. An empty
  // optional is written as nil.
  const std::pair<std::vector<TraceValue>, std::string> cases[]{
      {{}, "nil"},
      {{TraceValue("alone")}, "alone"},
      {{"a", 1, true, 0.1, std::optional<int>()}, "a; 1; true; 0.1; nil; "},
      {{TraceValue(std::vector<Row>{{1, 2}, {3, 4}})}, "Вывод квадратного массива:\n1; 2; \n3; 4; \n"},
      {{TraceValue(Row{5, 6})}, "\t\n\t\t1 => 5\n\t\t2 => 6"},
      {{TraceValue(named)}, "\t\n\t\tkeys :: table\t\t\n\t\t\t1 => 7"},
      {{"row", Row{5}}, "row; \ntable\t\n\t\t1 => 5\n"},
  };
  for (const auto& [values, entry] : cases) EXPECT_EQ(TraceEntry(values), entry);
}

TEST(TraceText, TheParametersOfAMessageAreIndentedByTheirDepth) {
  const engine::Parameters message{{"at", std::vector<engine::Parameters>{{{"line", 3}}}}, {"text", "oh"}};
  EXPECT_EQ(TableToString(message), "\nat = table\n\t1 = table\n\t\tline = 3\ntext = 'oh'\n");
}

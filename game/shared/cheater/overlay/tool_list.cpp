#include "game/shared/cheater/overlay/tool_list.h"

#include "game/shared/level.h"

namespace {

constexpr const char* MAIN_BUTTON = "spr_cheater_but";
constexpr const char* ROWS = "cheater_tools";
constexpr double ROW_HEIGHT = 20;
constexpr Colour UNDER_POINTER{1, 0, 1};

string RowOf(const ToolList::Tool& tool) { return "spr_cheater_but_tarnwell_" + tool.name; }

}  // namespace

ToolList::ToolList(Level& for_level) : OverlayPart(for_level) {
  Set(MAIN_BUTTON, {.press = [this] { ToggleRows(); },
                    .enter = ld.PointerBecomes(CURSOR_HAND),
                    .leave = ld.PointerBecomes(CURSOR_DEFAULT)});
  for (Tool& tool : AllTools()) AddRow(std::move(tool));
}

void ToolList::AddRow(Tool tool) {
  const string row = RowOf(tool), label = "txt_" + row;
  const auto number = tools_.size() + 1;
  const auto hover = [this, label](int cursor, Colour colour) {
    return [this, label, cursor, colour] {
      ld.ShCur(cursor);
      Set(label, {.colour = colour});
    };
  };
  Create(row, Kind::Group,
         {.y = ROW_HEIGHT * number,
          .press = tool.run,
          .enter = hover(CURSOR_HAND, UNDER_POINTER),
          .leave = hover(CURSOR_DEFAULT, {})});
  SetShown(row, false);
  Attach(row, ROWS);

  CopyInto(row, LABEL, label, {.raw_text = std::to_string(number) + ") " + tool.name + " >> " + tool.description});
  const double width = Get(label).width;
  CopyInto(row, FLAT, "spr_back_" + row,
           {.x = width / 2, .z = -1, .scale_x = width / 2, .scale_y = ROW_HEIGHT / 2, .colour = Colour{0, 0, 0}});
  Set(row, {.input_rect = Rect{0, -ROW_HEIGHT / 2, width, ROW_HEIGHT}});
  tools_.push_back(std::move(tool));
}

void ToolList::ToggleRows() const {
  for (const Tool& tool : tools_) SetShown(RowOf(tool), !Get(RowOf(tool)).visible);
}

void ToolList::Run(int number) const {
  if (number >= 1 && number <= std::ssize(tools_)) tools_[number - 1].run();
}

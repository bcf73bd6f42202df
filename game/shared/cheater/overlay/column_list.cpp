#include "game/shared/cheater/overlay/column_list.h"

#include "game/shared/level.h"

namespace {

// Under a record's back, whose edges are at -1 and 1
constexpr Colour MARK_COLOUR{0.65, 0.65, 1}, FRAME_COLOUR{0.25, 0.25, 0.25};
constexpr double MARK_START = -0.98, MARK_STEP = 0.05, MARK_WIDTH = 1 / 21.0;
constexpr struct {
  const char* name;
  double x, y, scale_x, scale_y;
} FRAME_BARS[] = {
    {"_u", 0, -0.85, 1, 0.15}, {"_d", 0, 0.85, 1, 0.15}, {"_l", -0.98, 0, 0.02, 0.9}, {"_r", 0.98, 0, 0.02, 0.9}};

}  // namespace

ColumnList::ColumnList(Level& for_level, const string& type, int spare)
    : OverlayPart(for_level), type_(type), spare_(spare) {
  for (const Side side : {LEFT, RIGHT})
    Set(Arrow(side), {.press = [this, side] { MoveList(side); },
                      .enter = CursorBecomes(side == LEFT ? CURSOR_LEFT : CURSOR_RIGHT),
                      .leave = CursorBecomes(CURSOR_DEFAULT)});
}

void ColumnList::Show(vector<Record> records) {
  records_ = std::move(records);
  offset_ = 0;
  ShowPage();
}

void ColumnList::MoveList(Side side) {
  offset_ += side;
  ShowPage();
}

void ColumnList::ShowPage() {
  const int count = Count(), page_end = (offset_ + COLUMN_MAX_COUNT) * LINE_MAX_COUNT;
  const bool cut = count > page_end + spare_;
  DetachColumns();
  for (int number = FirstOnPage(); number <= (cut ? page_end : count); ++number) CreateRecord(number);
  Set(Hub(), {.x = -RECORD_WIDTH * offset_});
  SetArrow(LEFT, offset_ > 0);
  SetArrow(RIGHT, cut);
}

void ColumnList::DetachColumns() const {
  for (const string& column : scene.Children(Hub())) {
    for (const string& part : scene.Children(column)) Detach(part);
    Detach(column);
  }
}

string ColumnList::CreateColumn(int number) const {
  const string column = "cheater_" + type_ + "_column_" + std::to_string(number);
  if (!Exists(column)) Create(column, Kind::Group, {.x = RECORD_WIDTH * (number - 1)});
  Attach(column, Hub());
  return column;
}

void ColumnList::CreateRecord(int number) const {
  const Record& record = At(number);
  const string back = BackOf(number), own = GetObjectName(back), label = "txt_" + own,
               frame = "obj_" + own + "_complex";
  if (!Exists(back)) CreateRecordObjects(back, label, frame);

  const double y = (number - 1) % LINE_MAX_COUNT * RECORD_HEIGHT;
  Set(back, {.y = y, .colour = record.back, .press = record.press, .enter = record.enter, .leave = record.leave});
  Set(label, {.y = y, .colour = record.label_colour, .raw_text = record.label});
  Set(back + "_dm",
      {.x = MARK_START + record.marks * MARK_STEP, .scale_x = record.marks * MARK_WIDTH, .visible = record.marks > 0});
  Set(frame, {.visible = record.framed});
  const string column = CreateColumn((number - 1) / LINE_MAX_COUNT + 1);
  Attach(back, column);
  Attach(label, column);
}

void ColumnList::CreateRecordObjects(const string& back, const string& label, const string& frame) const {
  CopyInto(Hub(), FLAT, back, {.scale_x = RECORD_WIDTH / 2, .scale_y = RECORD_HEIGHT / 2, .input = true});
  CopyInto(Hub(), LIST_LABEL, label, {.x = -RECORD_WIDTH / 2});
  CopyInto(back, FLAT, back + "_dm", {.colour = MARK_COLOUR});
  Create(frame, Kind::Group, {.colour = FRAME_COLOUR});
  Attach(frame, back);
  for (const auto& bar : FRAME_BARS)
    CopyInto(frame, FLAT, frame + bar.name, {.x = bar.x, .y = bar.y, .scale_x = bar.scale_x, .scale_y = bar.scale_y});
}

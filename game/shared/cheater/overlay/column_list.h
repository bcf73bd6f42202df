#pragma once
// Records in columns, which page sideways one column at a time. `type` names its objects: "cheater_<type>_names" holds
// the columns, and record 3 is "spr_cheater_<type>_3".
#include "game/shared/cheater/overlay/overlay_part.h"

class ColumnList : public OverlayPart {
 public:
  static constexpr int LINE_MAX_COUNT = 35, COLUMN_MAX_COUNT = 5;
  static constexpr double RECORD_WIDTH = 160, RECORD_HEIGHT = 20;

  struct Record {
    string label;
    Colour label_colour{0, 0, 0}, back;
    int marks = 0;  // a bar at its left end grows with them
    bool framed = false;
    Handler press, enter, leave;
  };

  // `spare`: so many last records stand beside a full page, and need no paging.
  ColumnList(Level& level, const string& type, int spare = 0);

  void Show(vector<Record> records);  // from the first column

  // Records count from 1.
  int Count() const { return static_cast<int>(records_.size()); }
  int FirstOnPage() const { return offset_ * LINE_MAX_COUNT + 1; }
  const Record& At(int number) const { return records_[number - 1]; }
  string BackOf(int number) const { return "spr_cheater_" + type_ + "_" + std::to_string(number); }

 private:
  enum Side { LEFT = -1, RIGHT = 1 };
  string Hub() const { return "cheater_" + type_ + "_names"; }
  string Arrow(Side side) const { return "obj_cheater_" + type_ + "_arrow_" + (side == LEFT ? "left" : "right"); }

  void MoveList(Side side);
  void ShowPage();
  string CreateColumn(int number) const;
  void CreateRecord(int number) const;
  void CreateRecordObjects(const string& back, const string& label, const string& frame) const;
  void DetachColumns() const;
  void SetArrow(Side side, bool shown) const { SetShown(Arrow(side), shown); }

  const string type_;
  const int spare_;
  vector<Record> records_;
  int offset_ = 0;  // columns left of the page
};

#pragma once
// A small search inside a close-up: a panel under the frame lists things, and the last one found wins a prize in the
// box of the hidden-object scenes.
//
//   FindList list_{level, {.place = "stashext", .prize = "keyhorseext", .listed_after = "use_ironbuttonext"}};
//   CloseUp("zz_stashext", {.PreOpen = [this] { list_.Load(); }, .Close = [this] { list_.Close(); }});
//   Click("openbuttonext").Enables({"obj_stashext_ho_root"}).Then([this] { list_.Load(); });
//   list_.Tell(Win("stashext")).With("keyhorseext");
//
// The scene data holds "obj_<place>_ho_root" with the things "spr_<place>_<id>", from "aaa" to "fff", and their
// shadows, the hidden prize "spr_<place>_<prize>" and, parked, "spr_<place>_task_panel" with the lines
// "txt_<place>_task_<n>". A thing's name is the text "tsk_<place>_<id>".
#include <set>

#include "game/levels/common/frames/story_event.h"
#include "game/shared/stagehand.h"

class FindList : public Stagehand {
 public:
  struct Plan {
    string place, prize;
    string listed_after;  // the event that brings up the panel
  };
  FindList(Level& level, Plan plan);

  // Gives the row of "win_<place>" its trigger, its hint and its end; the room adds the item.
  StoryEvent& Tell(StoryEvent& win);
  void Load();  // before the close-up is seen, and when the things are uncovered
  void Close() const;

 private:
  string Thing(const string& id) const { return "spr_" + plan_.place + "_" + id; }
  string Panel() const { return Thing("task_panel"); }
  bool IsAllFound() const;

  void LayThings();
  void ColourLine(const string& id) const;
  void Find(const string& id);
  void ShowPrize();
  void Hint() const;
  void ShowPanel() const;
  Script HidePanel();
  Script FadePanel();

  bool Read(const SavedState& text);
  void Save() const;

  const Plan plan_;
  const string event_;
  bool built_ = false;
  std::set<string> found_;
};

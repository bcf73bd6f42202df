#pragma once
// A clue is read in a window while the scene steps back, and then flies into the diary. No chapter has a diary of
// clues: its widgets "int_diary_dcn" and "int_investigation_button" are told what they offer, when they are there.
#include <map>

#include "game/shared/stagehand.h"

// The window that a chapter with clues brings along.
struct ClueView {
  virtual ~ClueView() = default;
  virtual void Show(const string& name_obj, Callback func) = 0;
  virtual void Hide() = 0;

  bool show = false;  // changes at the end of its animations
  string show_obj;    // the clue in it
};

class DiaryClues : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // "Dcn" is a clue: its window opens, and closes.
  void DiaryDcnShow(ClueView& view, const string& name_obj, Callback func);  // an open one is closed
  void DiaryDcnHide(ClueView& view);

  void HideCurrentInterface();              // the scene steps back, and its buttons too
  Script ShowCurrentInterface(string dcn);  // the window has closed
  // The clue flies from the scene into the diary.
  Script GetDcn(string spr_dcn, string dcn_name);

  std::map<int, vector<string>> clues;  // by investigation, in the order of their places on the button

 private:
  void FadeCloseUp(bool in) const;
  Script Sparkle(string dcn_name, Point from);
  void TellWidget(const string& widget, const string& operation, const string& argument = "") const;
};

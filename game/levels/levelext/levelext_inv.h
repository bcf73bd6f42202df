#pragma once
// The bonus chapter's items: those that open, those that are gathered in parts, and the magic sphere.
#include "game/levels/common/frames/item_views.h"
#include "game/levels/levelext/items/parchment_symbols.h"

class levelext_inv : public ItemViews {
 public:
  explicit levelext_inv(Level& level);

  void Init() override;

 protected:
  void Story() override;

 private:
  // The rows of each item that opens: items/<item>.cpp
  void FirstAidKit();
  void Pouch();
  void RustySpring();
  void KeyHolder();
  void Bag();
  void Spray();

  void Case();
  void CaseEmblem(const string& emblem, const string& picture, const string& on_icon);  // one of two
  Script OpenCaseAtSecondEmblem();
  void LeaveCaseOpen();

  void Parchment();
  void ParchmentTip(const string& number, double depth, const string& icon_with_it_alone);  // one of two
  void PlayParchment();  // its puzzle, while that waits
  ParchmentSymbols symbols_{level, [this] { Do("win_parchmentext"); }};

  // clk_<note>: done when the note has been opened and is put back. Its remark is "<note>_clk".
  StoryEvent& NoteToRead(const string& note, const string& lying, const string& opened);

  void clk_magicsphereext();  // a click on the magic sphere in the bar
};

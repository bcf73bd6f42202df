#pragma once
// Pictures under the text of the info box, one below the other, each with its caption beside it: the picture
// "spr_<x>" has the caption "txt_<x>". No text of this game has any.
#include <map>

#include "game/shared/stagehand.h"

class InfoPictures : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void PicturesAdd(const string& text_id, const string& picture) { pictures_[text_id].push_back(picture); }
  void PicturesClear(const string& text_id);

  // The text to show in its place, with empty lines for its pictures; and the pictures onto those lines.
  string MakeRoom(const string& text_id);
  void Lay(const string& text_id);

 private:
  engine::TextSize Measure(const string& text_id) const;
  void Caption(const string& picture, double width) const;

  std::map<string, vector<string>> pictures_;
};

#pragma once
// Pictures under the text of the info box, one below the other, each with its caption beside it: the picture
// "spr_<x>" has the caption "txt_<x>". No text of this game has any yet; a scene whose text does keeps one of these.
#include <map>

#include "game/shared/stagehand.h"

class InfoPictures : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void PicturesAdd(const string& text_id, const string& picture) { pictures_[text_id].push_back(picture); }
  void Show(const string& text_id, Point at = {512, 384});

 private:
  void Caption(const string& picture, double width) const;

  std::map<string, vector<string>> pictures_;
};

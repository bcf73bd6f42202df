#pragma once
// The Order's chronicle. Two of its pictures lack six things each, which lie around the book; a picture that is whole
// again is told. The third holds the hydra's sign.
#include "game/levels/common/frames/ho_module.h"

class ho_storyext : public HoModule {
 public:
  explicit ho_storyext(Level& level);

  void Init() override;
  void PreOpen() override;
  void PreClose() override;

 protected:
  void Clicked(const string& task, const string& thing) override;
  void ItemFound(const string& task) override;

 private:
  Script FlyIntoPicture(string task);
  Script TellStory(int page);  // of a picture that is whole
  Script TurnPage();           // after the story, or at a click
  void ShowPageToFill();

  void EndStory();  // gives the interface back
  void ShowWhatIsLeft() const;
  void ShowStoryText(int page) const;
  void SpeakStory(int page) const;

  int LeftOn(int page) const;
  int PageToFill() const;  // during a story already the next one

  bool telling_ = false;
};

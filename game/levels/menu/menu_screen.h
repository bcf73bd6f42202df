#pragma once
// The frame of the screens behind the main menu. A notice may open one over a chapter: it then leads back to the room.
#include "game/shared/module.h"

class MessageDialog;

class MenuScreen : public SceneModule {
 public:
  // `way_back`: where it leads in the menu, unless it was opened from the main menu itself.
  MenuScreen(Level& level, const string& screen, string way_back);

  void PreOpen() override;  // the heads-up display makes room
  void Close() override;

 protected:
  virtual void Exit();  // the button for the way back
  void GoBack();        // to the room that it was opened over, else within the menu

  // "button_main_menu" is the picture "spr_<screen>_button_main_menu", with its "_focus" and the label "txt_…".
  void BindButton(const string& button, Handler press);
  void Click() const;  // its sound

  // One page fades in and the other out, while the screen takes no input; the counter reads "2/4".
  struct Pages {
    string prefix, counter;
    int count, current = 1;
  };
  void TurnPage(Pages& pages, int step);
  void OfferPage(Pages& pages);  // as "ShowPage", for the picture puzzles and their tile to agree

  MessageDialog& Messages() const;
  // Into the player's documents; a message tells where it lies, or why it does not.
  void ExportPicture(const string& picture, const string& title) const;
  void ExportSound(const string& sound, const string& title) const;

  vector<string> hud;  // the widgets that make room for it in a chapter

 private:
  Script CrossFade(string from, string to);  // of two pages

  const string way_back_;
};

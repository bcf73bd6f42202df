#pragma once
// The extras: four tabs (sketches, music, wallpapers, the bonus story) and the ways to the other screens.
#include "game/levels/menu/menu_screen.h"
#include "game/levels/menu/rm_extra/soundtrack_player.h"

class rm_extra : public MenuScreen {
 public:
  explicit rm_extra(Level& level);

  void PreOpen() override;
  void Open() override;
  void PreClose() override;
  void Close() override;

 private:
  // What the scene's buttons call by name
  void OfferWays();
  void OfferTabs();
  void OfferExports();
  string Piece() const;  // the file of the chosen music
  void LabelButtons();

  Script UpdateExtraScr(string tab);  // opens it
  Script CloseExtraScr(string tab);
  void PutAway(const string& panel);                      // a tab's, at once
  void AllowInput(bool input, const string& panel = "");  // of the buttons, and of an open tab
  void StepBack();                                        // Escape: the open tab goes first, then the screen
  void PlayExtra(const string& progress_type);            // "ext" or "scr", if it is unlocked

  void ButtonMouseEnter(const string& button);
  void Highlight(const string& button, bool on);
  void EndHighlight();

  Pages art_{.prefix = "spr_extra_art_", .counter = "txt_extra_art_counter", .count = 12};
  Pages wallpapers_{.prefix = "spr_extra_wallpaper_", .counter = "txt_extra_wallpaper_counter", .count = 11};
  Pages screensavers_{.prefix = "spr_extra_screensaver_", .counter = "txt_extra_screensaver_counter", .count = 3};
  extra::SoundtrackPlayer music_{level};
  string open_tab_;
  string lit_, hovered_;  // buttons
};

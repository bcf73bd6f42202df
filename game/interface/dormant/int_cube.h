#pragma once
// A button on the casket that the player carries: it leads into the casket's own scene and back, and tells whether
// something can be done in there. No chapter of this game adds it. One that does has the item "inv_casket" and the
// scene "mg_casket", whose events name it as their `zz`.
#include "game/shared/interface/widget.h"

class int_cube : public Widget {
 public:
  static constexpr const char* NAME = "int_cube";
  static constexpr const char *ITEM = "inv_casket", *BUTTON = "obj_int_cube_button";
  static constexpr const char *ROOM = "mg_casket", *WIN = "win_casket";
  explicit int_cube(Level& level);

  void Init(double layer) override;
  using Widget::Init;

  void MouseDown();
  void GoIn();  // or out, when the player is inside
  void GoOut();
  void Return() { InCube = false; }
  bool InCube = false;

  // Pasive: nothing can be done in it. Active: an item can be used in it. Opened: something can be taken or clicked.
  enum class Look { None, Pasive, Active, Opened };
  void Load();  // the look that the story asks for
  void MakeActive() { Become(Look::Active); }
  void MakeOpened() { Become(Look::Opened); }
  void MakePasive() { Become(Look::Pasive); }
  Look GetState() const { return state_; }

 private:
  void Become(Look look);
  bool IsEnabled() const { return state_ == Look::Active || state_ == Look::Opened; }
  void MouseEnterAnim();
  void MouseLeaveAnim();
  void LightOff();

  Look state_ = Look::None;
};

#pragma once
// The close-up of an item that opens, such as a wallet: its view "inv_complex_wallet" zooms out of the item's slot in
// the inventory bar and back into it. The chapter's item module may take part: "wallet_preopen", "wallet_open",
// "wallet_preclose", "wallet_close".
#include "game/interface/int_complex_inv_impl.h"

class int_complex_inv : public Widget {
 public:
  static constexpr const char* NAME = "int_complex_inv";
  explicit int_complex_inv(Level& level) : Widget(level, NAME) {}

  void Init(double layer) override;
  using Widget::Init;

  void Show(const string& view);                          // nothing while another is on the screen
  void Hide();                                            // nothing until it is fully shown
  void StepBack();                                        // by the player: the close-up behind it comes again
  const string& GetCurrentName() const { return view_; }  // also while it opens and closes

 private:
  Script Open(string view);
  Script Close(string view);
  void TakeWhatIsLeft();
  void RunHooks(const string& step, const string& view);

  int_complex_inv_impl look_{*this};
  string view_;
  string close_up_;  // was open when the view came
  bool taking_ = false, steps_back_ = false;
};

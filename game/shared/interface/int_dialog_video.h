#pragma once
// A film over the whole screen, or in its room with nothing but a skip button over it.
#include "game/interface/int_dialog_video_impl.h"
#include "game/shared/interface/presenter.h"

class int_dialog_video : public Presenter {
 public:
  static constexpr const char* NAME = "int_dialog_video";
  explicit int_dialog_video(Level& level);

  // Nothing while another film is shown.
  void Show(const string& film, bool block_input, const Callback& skip, double skip_after);
  string GetDialogVideoActive() const { return Presented(); }

  void ShowSubtitle(const string& text_id) { look_.SubtitleShowAnim(text_id); }
  void HideSubtitle() { look_.SubtitleHideAnim(); }

 private:
  PresenterLook& Look() override { return look_; }
  void Closing() override;
  void Closed() override;

  int_dialog_video_impl look_{*this};
};

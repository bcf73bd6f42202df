#pragma once
// A flashback: its scene, what the narrator says of it, and the narrator's portrait. Each step is a request with the
// same object: only the text changes then.
#include "game/interface/int_dialog_story_impl.h"
#include "game/shared/interface/presenter.h"

class int_dialog_story : public Presenter {
 public:
  static constexpr const char* NAME = "int_dialog_story";
  explicit int_dialog_story(Level& level);

  void Show(const string& object, const string& text_id, const Callback& go_on, const Callback& skip, double skip_after,
            const string& portrait);

 private:
  PresenterLook& Look() override { return look_; }

  int_dialog_story_impl look_{*this};
  string subtitle_;
};

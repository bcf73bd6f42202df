#pragma once
// A talk with a character: its scene "dlg_<room>_<name>" lies over the room, the phrases "str_<room>_<name>_<n>" follow
// each other at the player's clicks, with a voice and moving lips each.
#include <functional>

#include "game/shared/stagehand.h"

struct Conversation {
  string name;                              // "mari1"
  string figure;                            // the character in the room, out of sight meanwhile
  vector<string> voices;                    // a clip for each phrase, "" for a silent one
  vector<string> speakers;                  // who says it, where several talk
  std::function<void(int n)> after_phrase;  // phrase n is shown
  Callback hand_over;  // exactly once: as the last phrase is clicked away, or when the player skips
  Callback end;        // then, once: the talk is over, its scene fades out
};

class Conversations : public Stagehand {
 public:
  using Stagehand::Stagehand;
  ~Conversations() override;

  void StartConversation(Conversation conversation);
  bool IsTalking() const { return phrase_ > 0; }

  // From the conversation window
  void ContinueClick();
  void SkipClick();

  // Questions that the player picks from, up to three at a time: the next phrase answers the picked one.
  void ShowDialogQuestions(vector<int> questions);
  void ChoiceClk(int row);
  void ChangeCharacters(const string& from, const string& to);  // who is in the light

 private:
  void ShowPhrase(const string& text_id);
  void SpeakPhrase();
  void EndConversation();
  Script FadeOut(Conversation over, string scene_root);
  string Root() const;
  string LipsRoot(int phrase) const;
  string LipsOf(const string& voice) const;

  Conversation now_;
  int phrase_ = 0;
  vector<int> questions_;
};

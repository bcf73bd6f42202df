#pragma once
// A talk with a character: its scene "dlg_<room>_<name>" lies over the room, and the phrases "str_<room>_<name>_<n>"
// follow each other at the player's clicks, each with its voice and its moving lips.
#include <functional>

#include "game/shared/stagehand.h"

struct Conversation {
  string name;                  // "mari1"
  string dialog_character_loc;  // the character in the room, out of sight meanwhile
  vector<string> voc_list;      // a clip for each phrase, "" for a silent one
  vector<string> voc_rules;     // who says it, where several talk

  // The room's SwitchFrase: phrase n stands in the window. Once more, with n one beyond the phrases, when the last
  // one is clicked away; a skip leaves out all that remain.
  std::function<void(int n)> after_phrase;
  Callback hand_over;              // once in any case: when the last phrase is clicked away, or when the player skips
  Callback end;                    // once, after that: the talk is over and its scene begins to fade
  Callback click_func, skip_func;  // before the window acts on the player's click
};

class Conversations : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void StartConversation(Conversation conversation);
  void ForgetConversation() { now_ = {}, phrase_ = 0; }  // with the level, and whoever waits for its end
  bool IsTalking() const { return phrase_ > 0; }

  // The player's clicks; a room may continue by itself. With an answer the next phrase says that instead.
  void ContinueClick(const string& answer_id = "");
  void SkipClick();
  void DialogCharacterHide();  // the conversation closes

  string PhraseId(const string& phrase) const;  // "str_<room>_<conversation>_<phrase>"
  // Puts the light on one of several characters.
  void ChangeCharacters(const string& from, const string& to);

 private:
  Script FadeIn(string talk);
  Script FadeOut(string talk, vector<string> lips);
  Script TellTaskAgain(string task);
  void Speak();
  void FallSilent(int phrase);
  void MoveLips(int phrase);
  Script EndQuiet(string talk, int phrase);

  string InRoom(const string& prefix, const string& name) const;  // "<prefix>_<room>_<name>"
  string Lips(const string& voice) const;
  string LipsParent(int phrase) const;
  string StillPicture(int phrase) const;
  string Voice(int phrase) const;
  string Speaker(int phrase) const;

  Conversation now_;
  int phrase_ = 0;     // the one in the window; 0: nobody talks
  string task_waits_;  // until the talk is over
};

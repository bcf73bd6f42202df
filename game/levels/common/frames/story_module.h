#pragma once
// The frame of every module that tells a part of the story: the rooms of both chapters, and the items that open.
// Its rows turn into hint records, live actions and the handlers that a loaded game runs again.
#include <deque>

#include "game/levels/common/frames/story_event.h"
#include "game/shared/module.h"

// The place of a use, clicked before the player has the item, answers with the remark "need_<use>". This says where it
// has another one, or a sound, and something stirs.
struct IdleClick {
  string use;  // "spring": the remark is "need_spring", the zone that of the use
  string sound;
  StoryEvent::Clip plays;
  vector<StoryEvent::Clip> besides;  // start with it, and are not waited for
  string rests;                      // the function that the object plays afterwards
  string zone, remark;               // where they differ from the rule
};

class StoryModule : public SceneModule {
 public:
  using SceneModule::SceneModule;

  void Init() override;

 protected:
  // The rows, in the order in which a loaded game repeats them within one event.
  virtual void Story() = 0;

  // The rows that follow happen in this close-up; "" in the room itself.
  void In(const string& place = "") { place_ = place; }
  StoryEvent& PickUp(const string& item);   // get_<item>: the picture "spr_<place>_<item>"
  StoryEvent& Use(const string& use);       // use_<use>: the item dropped on "gfx_<place>_<use>_zone"
  StoryEvent& Click(const string& action);  // clk_<action>: the zone "gfx_<place>_clk_<action>_zone"
  StoryEvent& Win(const string& puzzle);    // win_<puzzle>: played at "gfx_<place>_win_<puzzle>_zone"
  StoryEvent& When(const string& event);    // what another module's event changes here, live and after loading
  void Idle(const IdleClick& idle);
  void Idle(const string& use, const string& sound, const string& object, const string& function = "idle",
            const vector<StoryEvent::Clip>& besides = {});
  // The pointer tells that something can be done here.
  void BindClick(const string& zone, int cursor, Handler act);

  // The usual live action of a row.
  void Do(const string& event, string dragged = "");
  // A live action of the module's own stands between the first two, and ends with the third.
  void Begin(const string& event);
  void Finish(const string& event);
  void FollowUp(const string& event);  // a finished close-up closes; then Yields, Remarks and Then
  // The clip with which a live action ends: what the event enables is seen with the clip's last picture.
  Ending PlayLast(const string& event, const string& object, const string& function);
  // An item comes without its own click, as from a speaker; its event is done only with the second call.
  void HandOver(const string& get_event);
  void FinishHandOver(const string& get_event);
  StoryEvent& Row(const string& event);

  // The room in which a row's begin and end handlers wait for the player, or INSTANT.
  virtual string HandlerRoom() const { return name; }
  // Where a row happens: the room, close-up and gate of its hint record.
  virtual HintRecord Whereabouts(const StoryEvent& event) const = 0;
  virtual string SoundPlace(const StoryEvent&) const { return GetObjectName(name); }  // "aud_<event>_<this>"
  // The place of a finished event may have nothing left to do.
  virtual void PlaceIsFinished(const StoryEvent& event) = 0;     // how it looks then
  virtual void LeaveFinishedPlace(const StoryEvent& event) = 0;  // live: it closes

  StoryEvent& Add(EventKind kind, const string& event, const string& trigger);
  virtual string PlaceName() const { return GetObjectName(place_.empty() ? name : place_); }
  string place_;
  std::deque<StoryEvent> rows_;

 private:
  HintRecord Record(const StoryEvent& event) const;
  void CheckNames(const StoryEvent& event) const;
  void StartLooks(const StoryEvent& event);
  void Subscribe(const StoryEvent& event, const string& fired);
  void BindTrigger(const StoryEvent& event);
  void BindTooEarly(const StoryEvent& event);

  // The four handlers of a row
  void OnInventory(const StoryEvent& event);  // the item comes or goes
  void OnBegin(const StoryEvent& event);      // the trigger goes
  void OnEnd(const StoryEvent& event);        // the scene gets its end look
  void OnLogic(const StoryEvent& event);      // the next step is unlocked

  Script Perform(string event, string dragged);
  Script PlayIdle(IdleClick idle);
  void AnswerFromBehind(const StoryEvent& use);
};

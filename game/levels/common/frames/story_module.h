#pragma once
// The frame of every module that tells a part of the story: the rooms of both chapters, and the items that open.
// Its rows turn into hint records, live actions and what a loaded game does again.
#include <deque>

#include "game/levels/common/frames/story_event.h"
#include "game/shared/module.h"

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
  // The place of a use, clicked before the player has the item.
  void Idle(const string& use, const string& sound, const string& object, const string& function = "idle",
            const vector<StoryEvent::Clip>& besides = {});
  // The pointer tells that something can be done here.
  void BindClick(const string& zone, int cursor, Handler act);

  // A live action stands between these two.
  void Begin(const string& event);
  void Finish(const string& event);
  // The usual live action of a row.
  void Do(const string& event, string dragged = "");
  // Gives an item without its own click, as a speaker does. It is not marked done.
  void HandOver(const string& get_event);
  StoryEvent& Row(const string& event);

  // Where the roles of a row wait for the player: its room, or nowhere.
  virtual string RoleRoom() const { return name; }
  virtual HintRecord Record(const StoryEvent& event) const = 0;
  virtual string SoundOf(const StoryEvent& event) const;
  // The place of a finished event may have nothing left to do.
  virtual void PlaceIsFinished(const StoryEvent& event) = 0;     // how it looks then
  virtual void LeaveFinishedPlace(const StoryEvent& event) = 0;  // live: it closes

  StoryEvent& Add(const string& kind, const string& event, const string& trigger);
  virtual string PlaceName() const { return GetObjectName(place_.empty() ? name : place_); }
  string place_;

 private:
  void StartLooks(const StoryEvent& event);
  void Subscribe(const StoryEvent& event);
  void BindTrigger(const StoryEvent& event);

  // The roles of a row
  void Carry(const StoryEvent& event);  // the item comes or goes
  void TakeAway(const StoryEvent& event);
  void Settle(const StoryEvent& event);  // the end state
  void Unlock(const StoryEvent& event);

  Script Perform(string event, string dragged);
  Script Touch(string use, string sound, string object, string function, vector<StoryEvent::Clip> besides);

  std::deque<StoryEvent> rows_;
};

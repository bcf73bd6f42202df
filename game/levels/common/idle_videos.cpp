/*
 * Keeps the looping videos of the places running, each with its takes, pauses and sounds.
 * VidStaticInit files a video under its first take, and VidStaticInitAll then ties it to its
 * place: put there before the place opens, run while it is seen, held still under a close-up or
 * when the place closes. Live is the loop itself. Starting, resetting or hiding a video raises its
 * turn, and an older loop that finds another turn ends.
 */
#include "game/levels/common/idle_videos.h"

#include "game/shared/level.h"

void IdleVideos::VidStaticInit(const VideoTakes& takes, IdleVideo video) {
  // The list must not be empty, as its first take is the key; filing the same key again replaces
  // the video.
  lives_.insert_or_assign(takes.front(), Life{std::move(video), takes});
}

void IdleVideos::VidStaticInitAll() {
  for (const auto& [name, life] : lives_) BindToPlace(name, life);
}

void IdleVideos::BindToPlace(const string& name, const Life& life) {
  for (const string& take : life.takes) Set(take, {.visible = false});
  if (ld.IsOver(life.when)) return;
  // The handlers keep the name and look the life up at each event, so they also see its story time
  // as it is then.
  const auto in_its_time = [this, name](auto action) {
    return [this, name, action] {
      if (Life& now = lives_.at(name); ld.IsNow(now.when)) action(now);
    };
  };
  const auto pause = in_its_time([this](Life& now) { StandStill(now, true); });
  const auto go_on = in_its_time([this](Life& now) {
    if (!now.taken_from.empty()) return;  // the story took it off the scene
    VidStaticContinue(now.takes, now.when);
  });
  // The room opens with the video in its place.
  ld.ZRMeventAdd("PreOpenBefore", life.place, in_its_time([this](Life& now) {
                   if (now.now < 0) Place(now);
                   // The reset clears alive, so at the opening VidStaticContinue starts a new loop
                   // and doesn't wake the old one.
                   if (Exists(now.Take()) && Get(now.Take()).width < 1) VidStaticReset(now.takes);  // nothing to show
                 }));
  ld.ZRMeventAdd("OpenBefore", life.place, go_on);
  ld.ZRMeventAdd("PreCloseBefore", life.place, pause);
  // A close-up also closes when its room is left.
  const auto uncovered = [this, go_on, place = life.place] {
    if (!level.room.IsSwitching() && scene.IsShown(place)) go_on();
  };
  // Without a list of its own, the video is covered by each close-up that SmartHint knows in the
  // room.
  for (const string& close_up : life.covered_by.empty() ? ld.SmartHint_GetZzListInRoom(life.place) : life.covered_by) {
    ld.ZRMeventAdd("PreOpenBefore", close_up, pause);
    ld.ZRMeventAdd("CloseBefore", close_up, uncovered);
  }
}

// The arguments are taken by value because the loop outlives the call that starts it.
Script IdleVideos::Live(string name, Choice next, StoryTime when) {
  Life& life = lives_.at(name);
  // If a loop runs with turn 3 and another starts, the turn becomes 4. The first sees this after
  // its next wait and returns without touching alive, which now belongs to the second.
  const int turn = ++life.turn;
  life.alive = true;
  while (ld.IsNow(when)) {
    Choose(life, next);
    MakeSounds(life);
    // The wish to keep the take holds for the first round only.
    next = ANY_TAKE;

    const string take = life.Take();
    if (!Exists(take)) break;
    Set(take, {.active = true});
    co_await Play(take).Idly();
    if (turn != life.turn) co_return;
    co_await scene.Wait(take, engine.random.Between(life.wait_min, life.wait_max)).Idly();
    if (turn != life.turn) co_return;
  }
  life.alive = false;
}

void IdleVideos::Choose(Life& life, Choice next) {
  const string before = life.Take();
  // The first round shows take 0; later ones draw at random and may draw the same take again.
  if (life.now < 0)
    life.now = 0;
  else if (next == ANY_TAKE)
    life.now = engine.random.Whole(0, static_cast<int>(life.takes.size()) - 1);
  if (before != life.Take()) Set(before, {.visible = false});
  Place(life);
}

// The takes hang in the room one over the other, and one of them is seen.
void IdleVideos::Place(Life& life) {
  const string& take = life.Take();
  // Goes back to where the story took it from. Emptying taken_from also lets the handlers of the
  // place run the video again.
  if (!life.taken_from.empty()) Attach(take, std::exchange(life.taken_from, ""));
  if (scene.ParentOf(take).empty()) Attach(take, life.root.empty() ? life.place : life.root);
  Set(take, {.visible = true});
}

void IdleVideos::MakeSounds(Life& life) {
  if (const string own = life.Sound(); !own.empty()) ld.SoundSfx(own);
  if (life.sfx_rnd.empty()) return;
  // Remembered so that a pause or a reset reaches this sound too. An empty entry in the list is a
  // round without an extra sound.
  life.extra_sound = life.sfx_rnd[engine.random.Whole(0, static_cast<int>(life.sfx_rnd.size()) - 1)];
  if (!life.extra_sound.empty()) ld.SoundSfx(life.extra_sound);
}

// Time stands still for the video, whether it plays or waits.
void IdleVideos::StandStill(Life& life, bool still) {
  Set(life.Take(), {.active = !still});
  for (const string& sound : {life.Sound(), life.extra_sound}) ld.SoundSfxPause(sound, still);
}

void IdleVideos::VidStaticPlay(const VideoTakes& takes, const StoryTime& when, bool not_change_vid) {
  if (ld.IsNow(when)) Live(takes.front(), not_change_vid ? SAME_TAKE : ANY_TAKE, when);
}

void IdleVideos::VidStaticPause(const VideoTakes& takes, const StoryTime& when) {
  if (ld.IsNow(when)) StandStill(Find(takes), true);
}

void IdleVideos::VidStaticContinue(const VideoTakes& takes, const StoryTime& when) {
  if (!ld.IsNow(when)) return;
  // A loop that still lives is only woken; one that has ended starts anew, with any take.
  if (Life& life = Find(takes); life.alive)
    StandStill(life, false);
  else
    VidStaticPlay(takes, when);
}

void IdleVideos::VidStaticReset(const VideoTakes& takes, const StoryTime& when) {
  if (!ld.IsNow(when)) return;
  Life& life = Find(takes);
  // Raised before the stop, so a loop that wakes from it finds itself out of date.
  ++life.turn;
  life.alive = false;
  scene.Stop(life.Take());
  for (const string& sound : {life.Sound(), life.extra_sound})
    if (!sound.empty()) ld.SoundSfxStop(sound);
}

void IdleVideos::VidStaticHide(const VideoTakes& takes, double seconds) {
  Life& life = Find(takes);
  const string take = life.Take();
  // The fade needs the take's time to run, so the loop ends instead of standing still; it starts anew when shown.
  ++life.turn;
  life.alive = false;
  scene.Pause(take);
  for (const string& sound : {life.Sound(), life.extra_sound})
    if (!sound.empty()) ld.SoundSfxStop(sound);
  Fade(take, 0, seconds, SPEEDING_UP);
}

void IdleVideos::VidStaticShow(const VideoTakes& takes, double seconds, std::optional<double> from_alpha) {
  // Read before Live, which makes the take visible through Place.
  const bool was_seen = Get(Find(takes).Take()).visible;
  Live(takes.front(), SAME_TAKE, {});
  const string take = Find(takes).Take();
  // A take that was hidden starts from 0, or from from_alpha if that is given. One already seen
  // goes on from the alpha it has.
  if (from_alpha || !was_seen) Set(take, {.alpha = from_alpha.value_or(0)});
  Fade(take, 1, seconds, SLOWING_DOWN);
}

void IdleVideos::VidStaticDetach(const VideoTakes& takes) {
  VidStaticReset(takes);
  Life& life = Find(takes);
  // Kept only if there is a parent, so a second detach doesn't wipe out the place to return to.
  if (const string parent = scene.ParentOf(life.Take()); !parent.empty()) life.taken_from = parent;
  Detach(life.Take());
}

void IdleVideos::VidStaticAttach(const VideoTakes& takes) {
  VidStaticReset(takes);
  Place(Find(takes));
  // Undoes an earlier fade. No loop starts here; the take stands still until it is played or its
  // place opens.
  Set(Find(takes).Take(), {.alpha = 1});
}

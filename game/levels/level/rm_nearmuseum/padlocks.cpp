#include "game/levels/level/rm_nearmuseum/padlocks.h"

#include <algorithm>

namespace nearmuseum {
namespace {

constexpr int PADLOCKS = 3, KEYS = 7;
// The key that opens a padlock takes its twin off the board with it.
constexpr int RIGHT_KEY[PADLOCKS] = {1, 6, 7}, TWIN_KEY[PADLOCKS] = {4, 3, 2};
constexpr Point BEFORE_PADLOCK[PADLOCKS] = {{85, 0}, {85, 90}, {85, 180}};
constexpr double IN_PADLOCK = 130;  // x

constexpr double SET_TIME = 0.5, SLIDE_TIME = 0.35, TURN_TIME = 0.5, OPEN_TIME = 0.75, BACK_TIME = 0.3;  // seconds
constexpr double GLOW = 0.5, GLOW_SPEED = 3;

string BoardKey(int key) { return "spr_guardbooth_key_" + std::to_string(key); }
string StandingKey(int key) { return BoardKey(key) + "_st"; }

// A padlock is seen three times: in the puzzle, on the booth's door, and from the square.
string Number(int padlock) { return std::to_string(padlock + 1); }
string InPuzzle(int padlock) { return "anm_guardbooth_anm_lock_" + Number(padlock); }
string OnDoor(int padlock) { return "spr_guardbooth_lock_tr" + Number(padlock); }
string FromSquare(int padlock) { return "spr_nearmuseum_padlock" + Number(padlock); }
string Opening(int padlock) { return "use_key" + Number(padlock); }

}  // namespace

Padlocks::Padlocks(Level& l, Callback won) : RoomPuzzle(l, "keys", {0, 0, 0}, {1, 1, 1}, std::move(won)) {}

// The winning move is never saved.
bool Padlocks::IsPossible(const vector<int>& saved) const {
  return saved.size() == PADLOCKS && saved != solution &&
         std::ranges::all_of(saved, [](int open) { return open == 0 || open == 1; });
}

void Padlocks::Build() {
  for (int key = 1; key <= KEYS; ++key) {
    Set("obj_guardbooth_key_" + std::to_string(key), {.input = true,
                                                      .press = [this, key] { Press(key); },
                                                      .enter = [this, key] { Hover(key, true); },
                                                      .leave = [this, key] { Hover(key, false); }});
    Set(StandingKey(key), {.press = [this, key] { TakeBack(key); },
                           .enter = ld.PointerBecomes(CURSOR_HAND),
                           .leave = ld.PointerBecomes(CURSOR_DEFAULT)});
  }
}

void Padlocks::Place() {
  for (int key = 1; key <= KEYS; ++key) {
    const bool on_board = !IsUsedUp(key) && !IsSet(key);
    scene.StopAnimation(BoardKey(key), Track::Alpha);
    Set(BoardKey(key), {.alpha = on_board ? 1 : 0, .visible = !IsUsedUp(key), .input = on_board});
    Set(StandingKey(key), {.input = IsSet(key)});
  }
  for (int padlock = 0; padlock < PADLOCKS; ++padlock) {
    Set(FromSquare(padlock), {.visible = !state[padlock]});
    if (!state[padlock]) continue;
    Set(InPuzzle(padlock), {.visible = false});
    Set(OnDoor(padlock), {.alpha = 0});
  }
}

void Padlocks::Hover(int key, bool over) const {
  const string glow = BoardKey(key) + "_lig";
  const double alpha = Get(glow).alpha;
  ld.ShCur(over ? CURSOR_HAND : CURSOR_DEFAULT);
  Fade(glow, over ? GLOW : 0, (over ? 1 - alpha : alpha) / GLOW_SPEED);
}

Script Padlocks::Press(int key) {
  Locked lock(ld);
  const std::optional<int> padlock = NextPadlock();
  if (!lock.First() || !padlock) co_return;
  ld.SoundSfx("aud_mmg_keys_click");
  attempt_.push_back({key, *padlock});
  Fade(BoardKey(key), 0, SET_TIME);
  Set(StandingKey(key), {.x = BEFORE_PADLOCK[*padlock].x, .y = BEFORE_PADLOCK[*padlock].y});
  co_await Fade(StandingKey(key), 1, SET_TIME);
  Set(BoardKey(key), {.input = false});
  Set(StandingKey(key), {.input = true});

  if (NextPadlock()) co_return;
  co_await TurnKeys();
  FinishMove();
}

Script Padlocks::TakeBack(int key) {
  Locked lock(ld);
  if (!lock.First()) co_return;
  ld.SoundSfx("aud_mmg_keys_click");
  std::erase_if(attempt_, [key](const SetKey& set) { return set.key == key; });
  Fade(StandingKey(key), 0, SET_TIME);
  co_await Fade(BoardKey(key), 1, SET_TIME);
  Place();
}

Script Padlocks::TurnKeys() {
  const vector<SetKey> turned = std::exchange(attempt_, {});
  for (const SetKey& set : turned) {
    Move(StandingKey(set.key), {IN_PADLOCK, BEFORE_PADLOCK[set.padlock].y}, SLIDE_TIME);
    Animate(StandingKey(set.key), Track::Alpha,
            {{0, STRAIGHT, 1}, {SLIDE_TIME, STRAIGHT, 1}, {TURN_TIME, STRAIGHT, 0}});
    Animate(BoardKey(set.key), Track::Alpha, {{0, STRAIGHT, 0}, {SLIDE_TIME, STRAIGHT, 0}, {TURN_TIME, STRAIGHT, 1}});
  }
  ld.SoundSfx("aud_mmg_keys_insert");
  co_await Wait(TURN_TIME);

  const vector<int> before = state;
  for (const SetKey& set : turned) {
    if (set.key != RIGHT_KEY[set.padlock]) continue;
    state[set.padlock] = 1;
    ld.SoundSfx("aud_mmg_keys_open");
    Open(set.padlock);
  }
  if (state != before) co_await Wait(OPEN_TIME);
}

// Keys that were only set come back too, though the layout knows nothing of them.
Script Padlocks::Reset() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  if (state != start || !attempt_.empty()) co_await StepTowards(start);
  FinishMove();
}

// All padlocks at once, shut or open.
Script Padlocks::StepTowards(vector<int> target) {
  const bool shutting = target == start;
  attempt_.clear();
  for (int key = 1; key <= KEYS; ++key) {
    if (shutting) Set(BoardKey(key), {.visible = true});
    Fade(BoardKey(key), 1, BACK_TIME);
    Fade(StandingKey(key), 0, BACK_TIME);
  }
  for (int padlock = 0; padlock < PADLOCKS; ++padlock)
    if (state[padlock] != target[padlock]) shutting ? Relock(padlock) : Open(padlock);
  co_await Wait(shutting ? BACK_TIME : OPEN_TIME);
  state = target;
}

void Padlocks::Open(int padlock) const {
  Set(OnDoor(padlock), {.alpha = 0});
  Play(InPuzzle(padlock), Opening(padlock));
}

void Padlocks::Relock(int padlock) const {
  Pose(InPuzzle(padlock), Opening(padlock));
  Set(InPuzzle(padlock), {.alpha = 0, .visible = true});
  Fade(InPuzzle(padlock), 1, BACK_TIME).Then([this, padlock] { Set(OnDoor(padlock), {.alpha = 1}); });
}

std::optional<int> Padlocks::NextPadlock() const {
  for (int padlock = 0; padlock < PADLOCKS; ++padlock)
    if (!state[padlock] && !std::ranges::count(attempt_, padlock, &SetKey::padlock)) return padlock;
  return std::nullopt;
}

bool Padlocks::IsSet(int key) const { return std::ranges::count(attempt_, key, &SetKey::key) > 0; }

bool Padlocks::IsUsedUp(int key) const {
  for (int padlock = 0; padlock < PADLOCKS; ++padlock)
    if (state[padlock] && (key == RIGHT_KEY[padlock] || key == TWIN_KEY[padlock])) return true;
  return false;
}

}  // namespace nearmuseum

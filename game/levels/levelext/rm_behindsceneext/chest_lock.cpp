#include "game/levels/levelext/rm_behindsceneext/chest_lock.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace behindsceneext {
namespace {

using Json = nlohmann::json;

constexpr int NODES = 6, EDGES = 10, LINE_END = EDGES;
constexpr std::pair<int, int> JOINS[EDGES] = {{1, 2}, {2, 3}, {2, 5}, {3, 4}, {3, 5},
                                              {3, 6}, {4, 5}, {5, 6}, {6, 1}, {6, 2}};

constexpr const char* PICTURES = "assets/levels/levelext/rm_behindsceneext/zz_chestext/";
constexpr double GLOW_SIZE = 120;
constexpr double SELECT_TIME = 0.1, DRAW_TIME = 0.5, LIGHT_TIME = 0.25, STEP_TIME = 0.2, WAVE_TIME = 1.25;
constexpr double UNDER_POINTER = 1.05;  // scale
// Under the pointer the scale takes as long as it would on its way to this aim.
constexpr double SCALE_AIM = 2, HOVER_SPEED = 3;

string Node(int node) { return "spr_chestext_a_" + std::to_string(node); }
string Edge(int edge) {
  return "spr_chestext_" + std::to_string(JOINS[edge].first) + "_" + std::to_string(JOINS[edge].second);
}

std::optional<int> EdgeBetween(int one, int other) {
  for (int edge = 0; edge < EDGES; ++edge)
    if (std::minmax(JOINS[edge].first, JOINS[edge].second) == std::minmax(one, other)) return edge;
  return {};
}

vector<int> AllEdges(int drawn) {
  vector<int> layout(EDGES, drawn);
  layout.push_back(0);
  return layout;
}

int Count(const vector<int>& layout, int flag) {
  return static_cast<int>(std::count(layout.begin(), layout.begin() + EDGES, flag));
}

}  // namespace

ChestLock::ChestLock(Level& l, Callback won) : RoomPuzzle(l, "chestext", AllEdges(0), AllEdges(1), std::move(won)) {}

void ChestLock::Build() {
  for (int node = 1; node <= NODES; ++node) {
    Set(Node(node), {.press = [this, node] { Press(node); },
                     .enter = [this, node] { Hover(node, true); },
                     .leave = [this, node] { Hover(node, false); }});
    const auto lay_over = [&](const string& glow, const string& picture) {
      Create(glow, Kind::Picture,
             {.input = false, .width = GLOW_SIZE, .height = GLOW_SIZE, .picture = PICTURES + picture});
      Attach(glow, Node(node));
    };
    lay_over(Node(node) + "_lig", std::to_string(node));
    lay_over(Node(node) + "_focus", "select_add");
    Set(Node(node) + "_lig", {.blend = Blend::Add});
    Set(Node(node) + "_focus", {.alpha = 0});
  }
}

void ChestLock::Place() {
  for (int edge = 0; edge < EDGES; ++edge) Set(Edge(edge), {.alpha = state[edge]});
  if (state[LINE_END] != 0) selected_ = state[LINE_END];
  OfferNextNodes(LIGHT_TIME);
}

// Only a node that the line can go on to is lit and takes clicks.
void ChestLock::OfferNextNodes(double seconds) const {
  for (int node = 1; node <= NODES; ++node) {
    const auto edge = EdgeBetween(selected_, node);
    const bool offered = selected_ == 0 ? !IsSolved() : edge && !state[*edge];
    Set(Node(node), {.input = offered});
    Fade(Node(node) + "_lig", offered ? 1 : 0, seconds);
  }
}

void ChestLock::Hover(int node, bool over) const {
  const string glow = Node(node) + "_focus";
  const double scale = Get(Node(node)).scale_x;
  ld.ShCur(over ? CURSOR_HAND : CURSOR_DEFAULT);
  Grow(Node(node), over ? UNDER_POINTER : 1, (over ? SCALE_AIM - scale : scale) / HOVER_SPEED);
  Glow(glow, over, 1 / HOVER_SPEED);
}

Script ChestLock::Press(int node) {
  Locked lock(ld);
  ld.SoundSfx("aud_zz_chestext_click_" + std::to_string(engine.random.Whole(1, 3)));
  const auto edge = EdgeBetween(std::exchange(selected_, node), node);
  OfferNextNodes(SELECT_TIME);
  co_await Wait(SELECT_TIME);
  if (!edge) co_return;  // the line begins here

  state[*edge] = 1;
  state[LINE_END] = node;
  Fade(Edge(*edge), 1, DRAW_TIME, SPEEDING_UP);
  co_await Wait(DRAW_TIME);
  FinishMove();
}

void ChestLock::LetGo() { selected_ = state[LINE_END] = 0; }

Script ChestLock::StepTowards(vector<int> target) {
  const auto edge = static_cast<int>(std::ranges::mismatch(state, target).in1 - state.begin());
  co_await Fade(Edge(edge), target[edge], STEP_TIME);
  state[edge] = target[edge];
}

bool ChestLock::IsSolved() const { return Count(state, 1) == EDGES; }

Script ChestLock::Celebrate() {
  ld.SoundSfx("aud_zz_chestext_win");
  vector<string> glows;
  for (int node = 1; node <= NODES; ++node) glows.push_back(Node(node) + "_focus");
  co_await Wave(glows, WAVE_TIME);
}

bool ChestLock::IsPossible(const vector<int>& saved) const {
  if (saved.size() != start.size()) return false;
  const int drawn = Count(saved, 1), end = saved[LINE_END];
  return drawn < EDGES && drawn + Count(saved, 0) == EDGES && (drawn == 0 ? end == 0 : end >= 1 && end <= NODES);
}

SavedState ChestLock::ToText(const vector<int>& layout) const {
  const Json end = layout[LINE_END] == 0 ? Json(false) : Json(layout[LINE_END]);
  return Json{{"button", end}, {"state", vector<int>(layout.begin(), layout.begin() + EDGES)}}.dump();
}

bool ChestLock::FromText(const SavedState& text, vector<int>& layout) const {
  const Json saved = Json::parse(text, nullptr, false);
  if (!saved.is_object() || !ReadLayout(saved.value("state", Json()).dump(), layout)) return false;
  const Json end = saved.value("button", Json());
  layout.push_back(end.is_number_integer() ? end.get<int>() : 0);
  return true;
}

}  // namespace behindsceneext

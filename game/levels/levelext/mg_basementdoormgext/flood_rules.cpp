/*
 * Holds the door's channels and lets a colour run through them. Flood starts at a source's entry
 * in CONNECTIONS, paints the pushed stones without colour that it can reach, and returns them with
 * their depths for the board to animate. Toggle and ReadLayout keep a raised stone colourless, and
 * the flood relies on a painted stone being closed to further paint. The door is solved by its
 * colours alone, so stones painted on the way must be toggled again to lose theirs.
 */
#include "game/levels/levelext/mg_basementdoormgext/flood_rules.h"

#include "game/levels/common/puzzles/saved_fields.h"

namespace basementdoormgext {
namespace {

// The sources come after the 49 stones, red as 50 and blue as 51, so the last source's number is
// also the length of the table.
constexpr int RECORDS = SourceOf(BLUE);

// Where the colour of each flows, in this order; some channels go one way only. The backdrop shows them all.
const std::vector<int> CONNECTIONS[RECORDS] = {
    {3, 44, 45},                                      // 1
    {37, 45, 44},                                     // 2
    {4, 45, 47, 37},                                  // 3
    {7, 42, 47, 3},                                   // 4
    {42, 41},                                         // 5
    {42, 47},                                         // 6
    {4, 8, 42},                                       // 7
    {7, 9, 10, 42, 49},                               // 8
    {8, 42, 46, 47, 49},                              // 9
    {8, 12, 11, 49},                                  // 10
    {10, 49},                                         // 11
    {10, 20, 49},                                     // 12
    {46, 47},                                         // 13
    {46, 49, 20, 19},                                 // 14
    {37, 44},                                         // 15
    {46, 47, 37},                                     // 16
    {18, 35, 38, 39, 37, 46},                         // 17
    {17, 38, 39},                                     // 18
    {46, 14, 40, 48},                                 // 19
    {12, 21, 40, 49},                                 // 20
    {20, 22, 36, 23},                                 // 21
    {21, 36},                                         // 22
    {40, 21, 36, 24, 48},                             // 23
    {48, 23, 36, 41},                                 // 24
    {46, 28, 41, 39},                                 // 25
    {41, 36},                                         // 26
    {41, 28, 43, 29},                                 // 27
    {36, 29, 43, 27, 41},                             // 28
    {28, 36, 43},                                     // 29
    {39, 43, 31, 38},                                 // 30
    {38, 30},                                         // 31
    {33, 38},                                         // 32
    {44, 48, 32},                                     // 33
    {38},                                             // 34
    {37, 17, 38, 44},                                 // 35
    {23, 21, 22, 29, 28, 26, 41, 24},                 // 36
    {3, 47, 16, 17, 35, 44, 15, 2, 45},               // 37
    {35, 34, 17, 18, 39, 30, 31, 32, 33, 44},         // 38
    {17, 46, 25, 41, 27, 30, 38, 18},                 // 39
    {14, 49, 20, 23, 48, 19},                         // 40
    {48, 24, 36, 26, 28, 27, 39, 25},                 // 41
    {4, 7, 8, 9, 47, 6, 5},                           // 42
    {27, 28, 29, 30, 39},                             // 43
    {1, 45, 2, 37, 15, 35, 38, 33},                   // 44
    {1, 3, 37, 44, 2},                                // 45
    {47, 13, 9, 49, 14, 19, 48, 25, 39, 17, 37, 16},  // 46
    {4, 5, 42, 9, 46, 13, 16, 37, 3},                 // 47
    {46, 19, 40, 23, 24, 41, 25},                     // 48
    {8, 10, 12, 20, 40, 14, 46, 11, 9},               // 49
    {21},                                             // 50
    {20},                                             // 51
};

// A stone's depth is that of the first visit that reaches it, which is not always the shortest way.
void FloodFrom(Stones& door, int from, Paint paint, int depth, std::vector<Stones::Reached>& reached) {
  // The neighbours are all painted before the flood goes on from the first of them, so each gets
  // this depth and not a longer way round through another. Entries must stay within 1 to 49, since
  // they index the door directly.
  std::vector<int> painted;
  for (const int stone : CONNECTIONS[from - 1]) {
    // This also ends the recursion: each stone is painted at most once in a flood, so loops
    // between channels do no harm. A stone that already has either colour blocks the way.
    if (!door[stone].pushed || door[stone].paint != NONE) continue;
    door[stone].paint = paint;
    painted.push_back(stone);
    reached.push_back({stone, depth});
  }
  // Goes deep before wide. With 20, 21, 24, 36, 40 and 48 pushed, red runs 21, 20, 40, 48, 24 and
  // gives 24 the depth 5, although 21, 36, 24 would make it 3. The order of the connections thus
  // changes the depths, but not which stones are painted.
  for (const int stone : painted) FloodFrom(door, stone, paint, depth + 1, reached);
}

}  // namespace

Paint TargetOf(int stone) {
  if (stone == 44 || stone == 49) return RED;
  if (stone == 37 || stone == 41) return BLUE;
  return NONE;
}

std::vector<Stones::Reached> Stones::Flood(Paint paint) {
  std::vector<Reached> reached;
  FloodFrom(*this, SourceOf(paint), paint, 1, reached);
  return reached;
}

bool Stones::IsSolved() const {
  // The pushed flag is not asked for, so a colourless stone may be in or out.
  for (int stone = 1; stone <= STONES; ++stone)
    if ((*this)[stone].paint != TargetOf(stone)) return false;
  return true;
}

Stones SolvedStones() {
  Stones door;
  // Pushes in every stone, which is one of many doors that IsSolved accepts.
  for (int stone = 1; stone <= STONES; ++stone) door[stone] = {true, TargetOf(stone)};
  return door;
}

std::string LayoutText(const Stones& door) {
  saved::Json records;
  for (int n = 1; n <= RECORDS; ++n) {
    // The sources have records too, but no place in the door: door[50] would lie past its end, so
    // they are written as raised and colourless.
    const Stones::Stone stone = n <= STONES ? door[n] : Stones::Stone{};
    records.push_back({{"win_clr", TargetOf(n)},
                       {"clr", stone.paint},
                       {"btn", n <= STONES},
                       {"pushed", stone.pushed},
                       {"connections", CONNECTIONS[n - 1]}});
  }
  return records.dump();
}

// Targets and channels are the door's own, whatever a save says of them.
bool ReadLayout(const std::string& text, Stones& door) {
  const saved::Json records = saved::Parse(text);
  // The two source records must be there, though only those of the stones are read.
  if (!saved::IsList(records, RECORDS)) return false;
  for (int stone = 1; stone <= STONES; ++stone) {
    const saved::Json pushed = saved::Field(records[stone - 1], "pushed");
    // The highest colour allowed depends on the flag: a raised stone may only have NONE, as after
    // Toggle. A wrong record ends the reading with the earlier stones already overwritten.
    const auto paint = saved::Number(records[stone - 1], "clr", NONE, pushed == true ? BLUE : NONE);
    if (!pushed.is_boolean() || !paint) return false;
    door[stone] = {pushed.get<bool>(), static_cast<Paint>(*paint)};
  }
  return true;
}

}  // namespace basementdoormgext

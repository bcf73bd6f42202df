/*
 * Keeps short lists of the latest clips, finished actions and item requests on a panel. The
 * constructor lays out one group of labels for each and then subscribes to the events that fill
 * them. The labels themselves hold the history, so no separate list of texts is stored.
 */
#include "game/shared/cheater/overlay/action_trace.h"

#include <cmath>

#include "game/shared/level.h"

namespace {

constexpr const char* PANEL = "obj_cheater_soundhelper";
constexpr int LAST_FEW = 5;
constexpr double LINE_HEIGHT = 20;

double UpToHundredths(double seconds) { return std::ceil(seconds * 100 - 1e-6) / 100; }

}  // namespace

ActionTrace::ActionTrace(Level& for_level) : OverlayPart(for_level) {
  AddGroup("AnimPlay", LAST_FEW);
  AddGroup("ActionsDone", LAST_FEW);
  AddGroup("UsePlace");
  scene.on_clip_end = [this](const Object& clip, double seconds) {
    AddLine("AnimPlay", clip.player.function + " > " + TraceValue(UpToHundredths(seconds)).text);
  };
  for (const auto& known : ld.hint)
    cmn.AddSubscriber(known.first + "_end", [this, event = known.first] { AddLine("ActionsDone", event); });
}

void ActionTrace::AddGroup(const string& group, int length) {
  vector<string>& lines = lines_[group];
  const double top = foot_ + LINE_HEIGHT;
  for (int line = 0; line <= length; ++line) {
    const string place = std::to_string(lines_.size()) + "_" + std::to_string(line);
    const string text = "txt_cheater_soundhelper_" + group + "_" + place;
    CopyInto(PANEL, LABEL, text, {.y = top + LINE_HEIGHT * line, .raw_text = line == 0 ? group : place});
    if (line > 0) lines.push_back(text);
  }
  // The extra half line is the gap between groups: five lines move the foot by 20 * 6.5 = 130.
  foot_ += LINE_HEIGHT * (length + 1.5);
}

void ActionTrace::AddLine(const string& group, const string& text) const {
  string newer = text;
  // Each label takes the newer text and passes its old one down. Adding d to a, b, c leaves d, a,
  // b, and c drops out.
  for (const string& line : lines_.at(group)) Set(line, {.raw_text = std::exchange(newer, Get(line).text.id)});
}

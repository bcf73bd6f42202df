#include "game/levels/menu/rm_screensaver/rm_screensaver.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "game/interface/dialogs/message_dialog.h"
#include "game/shared/level.h"

namespace {

// The same for each picture.
constexpr struct {
  Point laid_out;
  int quarter_turns;
  Point on_heap;
  double heap_angle;
} PLACES[rm_screensaver::PIECES] = {
    {{160.7159, 153.1709}, 2, {430.517, 394.5931}, 0.4842},  {{70.3181, 416.6116}, 3, {586.8584, 304.5518}, -0.2167},
    {{924.409, 620.5971}, 1, {570.9592, 474.0414}, 0},       {{763.3552, 144.5759}, 1, {612.032, 415.7794}, -0.724},
    {{98.2457, 541.0337}, 0, {343.0718, 431.669}, 0.1618},   {{100.5077, 283.0803}, 1, {453.0408, 306}, 0},
    {{916.1771, 142.6009}, 3, {706, 446.2345}, 0},           {{141.3478, 436.7835}, 2, {457.0155, 540.2483}, -2.4607},
    {{384.3408, 146.1409}, 0, {309.9485, 358.8414}, -0.479}, {{936.1284, 506.85}, 3, {706, 312}, -0.8917},
    {{270.3436, 114.2707}, 2, {640, 560}, -1.9488},          {{956.1987, 337.3799}, 2, {533.1387, 384.7287}, -0.7643},
};
constexpr double QUARTER = std::numbers::pi / 2, TURN_TIME = 0.5, FINISH_FADE = 0.5, LOOSE_LAYER = 5;

const string FOLDER = "assets/levels/menu/rm_screensaver/";
constexpr const char *TURN_BACK = "spr_screensaver_arrow1", *TURN_ON = "spr_screensaver_arrow2";

string Numbered(const string& before, int index, const string& after = "") {
  return before + std::to_string(index + 1) + after;
}
string Piece(int piece) { return Numbered("spr_screensaver_puzzle", piece); }
string Outline(int piece) { return Piece(piece) + "_counter"; }
string Slot(int piece) { return Numbered("obj_screensaver_puzzle", piece, "_drop"); }
string Heap(int picture) { return Numbered("anm_screensaver_screen_", picture, "_anim"); }
string OpenZone(int picture) { return Numbered("obj_screensaver_screen", picture, "_clk_open"); }
string Finished(int picture) { return Numbered("spr_screensaver_screen", picture); }
string InstallButton(int picture) { return Numbered("spr_screensaver_button_setscreensaver", picture); }

Changes Offered(bool offered) { return {.alpha = offered ? 1 : 0, .input = offered}; }

int CountOf(const vector<bool>& pieces, int picture) {
  const auto first = pieces.begin() + picture * rm_screensaver::PIECES;
  return std::count(first, first + rm_screensaver::PIECES, true);
}

}  // namespace

rm_screensaver::rm_screensaver(Level& l) : MenuScreen(l, "rm_screensaver", "rm_extra") {
  BindButton("button_main_menu", [this] { Exit(); });
  OfferPage(pictures_);
  BindButton("button_screensaver_arrow_left", [this] { Leaf(-1); });
  BindButton("button_screensaver_arrow_right", [this] { Leaf(1); });
  for (int picture = 0; picture < PICTURES; ++picture) {
    BindButton(Numbered("button_setscreensaver", picture), [this] { OfferPicture(); });
    Set(OpenZone(picture), {.press = [this] { SpreadHeap(); }});
  }
  Set("spr_screensaver_board", {.input = true, .press = [this] {
                                  if (CountOf(profile.achievements.puzzle, Shown()) < PIECES)
                                    cmn.DialogWindowShow("common", "pieces_missing", FROM_CURSOR);
                                }});
  for (int piece = 0; piece < PICTURES * PIECES; ++piece) {
    quarter_turns_[piece] = PLACES[piece % PIECES].quarter_turns;
    interface.LightOnHover(Piece(piece),
                           {.glows = {Piece(piece) + "_focus"}, .sound = "aud_guidance", .cursor = CURSOR_GET});
    Set(Piece(piece),
        {.drag = true, .drag_start = [this, piece] { PickUp(piece); }, .drop = [this, piece] { Drop(piece); }});
  }
  // No screensaver is installed and no desktop changed: the picture is the player's to keep.
  for (const char* question : {"setscreensaver", "setscreensaver_walp"})
    Messages().OfferYesAndNo(question, [this] {
      ExportPicture(Numbered(FOLDER + "content/wallpaperscreensaver_", Shown()), Numbered("picture ", Shown()));
    });
}

// Visits

void rm_screensaver::PreOpen() {
  MenuScreen::PreOpen();
  ld.SoundEnvStop();
  ld.SoundTheme("aud_ho_mus", true);
  for (int piece = 0; piece < PICTURES * PIECES; ++piece) PileUp(piece);
  for (int picture = 0; picture < PICTURES; ++picture) Pose(Heap(picture), "anm_puzzles");
  LayOutPictures();
  ShowArrows();
}

void rm_screensaver::Open() { ld.SoundEnv("aud_puzzle_env"); }

void rm_screensaver::Close() {
  MenuScreen::Close();
  if (Module* extras = level.Find("rm_extra")) extras->Call("ShowPage", std::to_string(pictures_.current));
  for (int piece = 0; piece < PICTURES * PIECES; ++piece) Delete(Outline(piece));
}

// Layout

void rm_screensaver::PileUp(int piece) {
  const auto& place = PLACES[piece % PIECES];
  Set(Piece(piece),
      {.x = place.on_heap.x, .y = place.on_heap.y, .z = piece % PIECES + 1, .angle = place.heap_angle, .input = false});
  // What is missing shows as an empty place of the picture.
  Create(Outline(piece), Kind::Picture, {.x = Get(Slot(piece)).x, .y = Get(Slot(piece)).y, .z = 0, .input = false});
  Set(Outline(piece), {.width = Get(Piece(piece)).width,
                       .height = Get(Piece(piece)).height,
                       .picture = Numbered(FOLDER + "puzzle", piece % PIECES, "_contur")});
  Attach(Outline(piece), Numbered("obj_screensaver_screen", piece / PIECES));
}

void rm_screensaver::LayOutPictures() {
  for (int picture = 0; picture < PICTURES; ++picture) LayOutPicture(picture);
  cmn.ProfileSave();
}

void rm_screensaver::LayOutPicture(int picture) {
  const Achievements& kept = profile.achievements;
  const int found = CountOf(kept.puzzle, picture);
  const bool whole = found == PIECES, opened = whole && kept.puzzle_screen[picture];
  const bool finished = kept.done_puzzle_screen[picture];

  Set(Numbered("txt_screensaver_screen", picture),
      {.alpha = opened ? 0 : 1, .raw_text = std::to_string(found) + "/" + std::to_string(PIECES)});
  Set(Heap(picture), {.alpha = whole && !opened ? 1 : 0});
  Set(OpenZone(picture), Offered(whole && !opened));
  Set(Finished(picture), {.alpha = finished ? 1 : 0});
  Set(InstallButton(picture), Offered(finished));

  for (int piece = picture * PIECES; piece < (picture + 1) * PIECES; ++piece) {
    if (kept.puzzle[piece]) Delete(Outline(piece));
    Set(Piece(piece),
        {.alpha = finished || (whole && !opened) ? 0 : 1, .visible = bool{kept.puzzle[piece]}, .input = false});
    Set(Slot(piece), Offered(false));
    if (opened && !finished) LayOutPiece(piece);
  }
}

void rm_screensaver::LayOutPiece(int piece) {
  const bool placed = profile.achievements.puzzle_done[piece];
  const Point at = placed ? Point{Get(Slot(piece)).x, Get(Slot(piece)).y} : PLACES[piece % PIECES].laid_out;
  lies_at_[piece] = at;
  Set(Piece(piece), {.x = at.x, .y = at.y, .angle = placed ? 0 : quarter_turns_[piece] * QUARTER, .input = !placed});
  if (placed) Set(Piece(piece), {.z = 0});
  Set(Slot(piece), Offered(!placed));
}

void rm_screensaver::ShowArrows() {
  const Achievements& kept = profile.achievements;
  for (const char* arrow : {TURN_BACK, TURN_ON})
    Set(arrow, Offered(kept.puzzle_screen[Shown()] && !kept.done_puzzle_screen[Shown()]));
}

// Play

Script rm_screensaver::SpreadHeap() {
  Set(name, {.input = false});
  Set(OpenZone(Shown()), Offered(false));
  profile.achievements.puzzle_screen[Shown()] = true;
  cmn.ProfileSave();
  ld.SoundSfx("aud_familyamulet_begin");
  co_await Play(Heap(Shown()), "anm_puzzles");
  LayOutPictures();
  ShowArrows();
  Set(name, {.input = true});
}

void rm_screensaver::PickUp(int piece) const {
  ld.SoundSfx("aud_extra_puzzle_get");
  scene.StopAnimation(Piece(piece), Track::Position);
  Set(Piece(piece), {.z = PIECES + 1});
}

void rm_screensaver::Drop(int piece) {
  Set(Piece(piece), {.z = LOOSE_LAYER});
  if (const bool back = ld.ApplyCheck(Piece(piece), TURN_BACK); back || ld.ApplyCheck(Piece(piece), TURN_ON)) {
    TurnPiece(piece, back ? -1 : 1);
    Move(Piece(piece), lies_at_[piece], TURN_TIME);  // or it would hide the arrow
    return;
  }
  lies_at_[piece] = {Get(Piece(piece)).x, Get(Piece(piece)).y};
  if (quarter_turns_[piece] != 0 || !ld.ApplyCheck(Piece(piece), Slot(piece)))
    return ld.SoundSfx("aud_extra_puzzle_set");

  ld.SoundSfx("aud_extra_puzzle_true");
  profile.achievements.puzzle_done[piece] = true;
  scene.StopAnimation(Piece(piece), Track::Angle);
  LayOutPiece(piece);
  if (CountOf(profile.achievements.puzzle_done, Shown()) == PIECES) ShowWhole();
  cmn.ProfileSave();
}

Script rm_screensaver::TurnPiece(int piece, int quarters) {
  ld.SoundSfx("aud_extra_puzzle_rotate");
  if (std::exchange(piece_turns_, true)) co_return;
  quarter_turns_[piece] = (quarter_turns_[piece] + quarters + 4) % 4;
  const double upright = quarter_turns_[piece] * QUARTER;
  Animate(Piece(piece), Track::Angle, {{0, STRAIGHT, upright - quarters * QUARTER}, {TURN_TIME, STRAIGHT, upright}});
  co_await Wait(TURN_TIME);
  piece_turns_ = false;
}

Script rm_screensaver::ShowWhole() {
  Set(name, {.input = false});
  profile.achievements.done_puzzle_screen[Shown()] = true;
  ShowArrows();
  Fade(InstallButton(Shown()), 1, FINISH_FADE);
  co_await Fade(Finished(Shown()), 1, FINISH_FADE);
  LayOutPictures();
  Set(name, {.input = true});
}

void rm_screensaver::Leaf(int step) {
  Click();
  TurnPage(pictures_, step);
  ShowArrows();
}

void rm_screensaver::OfferPicture() {
  ld.SetCursor(CURSOR_DEFAULT);
  Click();
  cmn.DialogWindowShow("common", engine.device.platform == "mac" ? "setscreensaver_walp" : "setscreensaver",
                       FROM_CURSOR);
}

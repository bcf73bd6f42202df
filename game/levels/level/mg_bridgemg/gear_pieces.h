#pragma once
// How the pieces of the gear train look and move. A piece keeps the name of the cell in which it was made.
#include "game/levels/level/mg_bridgemg/gear_rules.h"
#include "game/shared/stagehand.h"

namespace bridgemg {

class GearPieces : public Stagehand {
 public:
  using Stagehand::Stagehand;

  static string Plate(int plate) { return "spr_bridgemg_" + std::to_string(plate); }
  static string NameFor(int plate, Cell made_in);
  static Point PlaceOf(Cell cell);

  void Make(int plate, Cell cell, int code) const;
  void MakeQuad(const string& main) const;               // the frame over four pieces that are there
  void Stand(const string& piece, Cell cell, int code);  // at once

  void MarkMovable(const string& piece, bool movable) const;
  void MarkChoice(const string& slot, bool offered) const;  // to a gear that has several
  void Light(const string& piece, bool on) const;           // under the pointer

  // These three take the same time.
  Ending Slide(const string& piece, Cell to, int sense) const;
  void PushOut(const string& piece, Cell part_of_quad) const;  // from the quad's middle, and back
  void ShakeQuad(const string& main) const;

  Ending Spin(const string& piece, double turns, double pause);

 private:
  void AddPicture(const string& name, const string& parent, const string& picture, double size,
                  const Changes& look) const;
  Colour Tint() const;  // no two gears look quite alike
  void Swell(const string& object, Track track, double rest, double peak) const;
  void Nudge(const string& object, Point rest, Point peak) const;

  std::map<string, double> kept_angles_;  // of the input and the output
};

}  // namespace bridgemg

#pragma once
// What an object is drawn as while no file is its picture. Its kind and the end of its name tell it, or its scene
// data: "look": "plain". The rules stand in engine/picture_rules.h.

namespace engine {

enum class Look {
  Box,      // should be seen: a plain box with its name, and a developer run lists it
  Nothing,  // on purpose
  Plain,    // one colour, the object's own: black screens and the like
  Glow,     // soft and round
  Light,    // made from the picture that it belongs to
  Shadow,   // likewise
  Sparks,
};

}  // namespace engine

#pragma once
// What a thing is drawn as while nobody has made its picture. Its name tells it, or its scene data: "look": "person".
#include <map>
#include <string>

namespace engine {

struct Object;

enum class Look {
  Nothing,
  Backdrop,  // fills a scene
  Scenery,   // stands there
  Person,
  Thing,  // to take
  Item,   // carried
  Place,  // to use something at: shows under the pointer only
  Exit,
  Closeup,
  Puzzle,
  Search,  // the way to a search for hidden objects
  Button,
  Panel,  // a window, or a part of one
  Frame,  // around something: only a line
  Light,  // lies bright on what it belongs to
  Shadow,
  Plain,  // one colour, the object's own: black screens and the like
  Film,
  Sparks,
};

const std::map<std::string, Look>& LookWords();  // "person", "closeup"
Look LookOf(const Object& object);

// What is written on it: its label, else what its name tells. A blank as label leaves it without; so does the name
// of a place, which would give away what to use there.
std::string LabelOf(const Object& object);

}  // namespace engine

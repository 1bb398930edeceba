// The one picture that all effects are cut from. Its red says in which order ink dries there, the brightest last, so
// that a threshold makes a whole picture dry away; its green how dense the ink is.
#pragma once
#include "platform/math.h"
#include "platform/picture.h"

#include <functional>
#include <map>
#include <string>
#include <vector>

namespace orvane {

struct WetInk {
  float stays = 0;   // longer than where this is less; no ink at all from 0 down
  float tone = 0.5f; // 0 to 1
};
using InkShape = std::function<WetInk(float x, float y)>; // both from -1 to 1, y up

class InkSheet {
public:
  InkSheet();
  // Where a picture lies, as parts of the sheet. A name of one Chinese character is written with the brush when it is
  // first asked for. Null for an unknown name.
  const Rect* Find(const std::string& name);
  Picture ToPicture() const { return m_picture; }

private:
  void Add(const std::string& name, int width, int height, const InkShape& shape);
  void AddCharacter(const std::string& name, char32_t character);
  struct Shelf { // pictures of one height, side by side
    int y = 0, height = 0, used = 0;
  };
  Shelf& ShelfFor(const std::string& name, int width, int height);

  Picture m_picture;
  std::map<std::string, Rect> m_places;
  std::vector<Shelf> m_shelves;
};

} // namespace orvane

// Another look for all windows at once: gold on a dark sheet in place of ink on paper. Layouts and code go on naming
// the colours and pictures of the first look; what is drawn is what stands for them in this one.
#pragma once
#include "platform/math.h"

#include <string>
#include <unordered_map>
#include <unordered_set>

namespace orvane {

class WindowLook {
public:
  static WindowLook& GetInstance();

  bool m_dark = false;
  std::unordered_map<std::string, std::string> m_pictures; // by the name, without its folder, of what they replace
  std::unordered_set<std::string> m_surfaces;              // sprites that others lie on

  const std::string& PictureFor(const std::string& name) const; // the same for what has no other

  // Light sheets become dark ones, dark letters light ones, and what was told apart by its colour still is.
  Color Letters(Color color) const { return m_dark ? LettersOnDark(color) : color; } // and marks
  Color Surface(Color color) const { return m_dark ? DarkSurface(color) : color; }   // and the rims of letters
  Color Tint(const std::string& sprite, Color color) const;

private:
  static Color LettersOnDark(Color color);
  static Color DarkSurface(Color color);
};

} // namespace orvane

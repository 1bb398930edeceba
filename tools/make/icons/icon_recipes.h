// The icons as text: what each kind is made of, and which kind a thing of the tables is. content/icons tells the words.
#pragma once
#include "platform/math.h"
#include "platform/picture.h"

#include <map>
#include <string>
#include <vector>

namespace orvane {

// What tells two icons of one kind apart.
struct IconLook {
  int count = 0;              // how many of the kind came before
  int quality = 1;            // from 4 on fittings are of gold
  const Color* dye = nullptr; // the colour that its name speaks of
};

class IconKinds {
public:
  bool Read(const std::string& file); // tells what is wrong with it
  bool Has(const std::string& kind) const { return m_kinds.contains(kind); }
  Picture Paint(const std::string& kind, const IconLook& look, int pixels) const;

private:
  struct Line {
    int turn = 0, of = 1; // only every so many of the kind have it
    bool both = false;    // once more, mirrored
    std::string shape, color;
    std::vector<std::string> words;
    std::vector<std::vector<float>> points;
  };
  bool ReadLine(const std::string& text, Line& line) const;
  void PaintLines(class IconPainter& painter, const std::string& kind, const IconLook& look) const;
  static void PaintLine(IconPainter& painter, const Line& line, const IconLook& look);

  std::map<std::string, std::vector<Line>> m_kinds;
};

} // namespace orvane

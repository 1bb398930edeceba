// Builds meshes out of tubes, balls and strips.
#pragma once
#include "platform/drawing/mesh.h"

#include <functional>

namespace orvane {

// Which bones hold a corner, with shares that sum up to 1.
struct Hold {
  std::array<int, 4> bones{};
  std::array<float, 4> shares{1, 0, 0, 0};

  static Hold By(int bone) { return {{bone}, {1}}; }
  static Hold Between(int from, int to, float share); // the share is clamped to 0 to 1
};
using HoldAt = std::function<Hold(Vector3 place)>;
HoldAt Held(int bone); // all of it by one

inline constexpr uint32_t kNoColor = ~0u;

struct Paint {
  uint32_t color = 0;
  Surface surface = Surface::Cloth;
  uint8_t line = 128; // strength of the outline
};

struct Ring { // an ellipse: its centre and two half axes, where right × up points along the tube
  Vector3 center, right, up;
  uint32_t color = kNoColor; // that of the tube
  float bulge = 1;           // below 1 squarer than an ellipse
  Hold hold = Hold::By(0);   // for tubes that are not told by place
  float folds = 0;           // of cloth seen close: how deep they are, as a part of its size
};

// One that lies flat; tubes of them go from the bottom to the top.
inline Ring Flat(float y, float wide, float deep, float z = 0, float x = 0, uint32_t color = kNoColor) {
  return {{x, y, z}, {0, 0, deep}, {wide, 0, 0}, color};
}

enum class Ends { Closed, OpenEnd, Open };

class Shape {
public:
  explicit Shape(Detail detail) : m_detail(detail) {}
  bool IsFine() const { return m_detail != Detail::Far; }
  bool IsClose() const { return m_detail == Detail::Close; }

  void NextPart() { m_part++; } // a thin line runs between parts
  void Tube(const std::vector<Ring>& rings, Paint paint, int sides, const HoldAt& hold = {}, Ends ends = Ends::Closed);
  void Ball(Vector3 center, Vector3 radius, Paint paint, int sides, const HoldAt& hold, Quaternion turn = {});
  // A flat band along points, `side` across them; its halves of width at each point, and of thickness.
  void Band(const std::vector<Vector3>& points, const std::vector<float>& widths, Vector3 side, float thickness,
            Paint paint, const HoldAt& hold, int sides = 4);
  // Rows of points, so many a row. Its front is where the way along a row × that from row to row points.
  void Sheet(const std::vector<Vector3>& points, size_t columns, Paint paint, const HoldAt& hold);

  size_t Corners() const { return m_mesh.vertices.size(); }
  void Change(size_t firstCorner, const std::function<void(MeshVertex&)>& change); // all corners from there on
  void TurnInsideOut(size_t firstCorner);
  Mesh Take();

private:
  void AddCorner(Vector3 place, uint32_t color, const Paint& paint, const Hold& hold);
  void AddTriangle(size_t a, size_t b, size_t c);
  void Lay(const std::vector<Ring>& rings, Paint paint, int sides, const HoldAt& hold, Ends ends);
  void AddEnd(const Ring& ring, size_t firstOfRing, int sides, bool far, Paint paint, const HoldAt& hold);
  void Smooth(size_t firstCorner, size_t firstIndex);

  Mesh m_mesh;
  uint8_t m_part = 0;
  Detail m_detail;
};

} // namespace orvane

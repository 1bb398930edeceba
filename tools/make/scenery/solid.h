// Builds the shapes of scenery: surfaces that a formula gives, boxes, and cards of ink that face the viewer.
#pragma once
#include "platform/drawing/ink_cards.h"
#include "platform/drawing/mesh.h"
#include "platform/matrix.h"
#include "tools/make/ink.h"

#include <cstdint>
#include <functional>
#include <random>
#include <vector>

namespace orvane {

// A point on the way of a tube, and how thick it is there.
struct Stem {
  Vector3 at;
  float radius;
};
Stem AlongStems(const std::vector<Stem>& stems, float part); // on the smooth way through them, 0 to 1

struct Pigment {
  uint32_t color; // 0xRRGGBB
  Surface surface = Surface::Plain;
  float line = 0.9f; // strength of the outline
  Pigment Line(float strength) const { return {color, surface, strength}; }
};

class Solid {
public:
  explicit Solid(unsigned seed) : m_random(seed) {}

  float Random(float from, float to) { return std::uniform_real_distribution<float>(from, to)(m_random); }
  bool Coin() { return m_random() % 2 == 0; }

  Matrix place;   // of everything that is added from now on
  float snow = 0; // how thick it lies on that, 0 to 1

  using Formula = std::function<Vector3(float u, float v)>; // 0 to 1 each
  using Change = std::function<void(float u, float v, MeshVertex& corner)>;
  // A net over the surface; seen from outside v grows up when u grows to the right. `round`: u ends where it began.
  void Net(int across, int along, bool round, Pigment pigment, const Formula& formula, const Change& change = {});
  void Tube(const std::vector<Stem>& stems, int sides, int rings, Pigment pigment, const Change& change = {});
  void Ball(Vector3 middle, Vector3 radius, int sides, Pigment pigment, float rough = 0);
  // Turned on a lathe: (radius, height) from below.
  void Turned(const std::vector<Vector2>& outline, int sides, Pigment pigment);
  void Box(Vector3 middle, Vector3 halfSize, Pigment pigment);
  void Triangle(Vector3 a, Vector3 b, Vector3 c, Pigment pigment);

  struct Card {
    CardPicture picture;
    Vector3 middle;
    Vector2 size;
    uint32_t color;
    float strength;      // 0 to 1
    float nearer = 0.3f; // a step towards the viewer, so that it is not lost in what it belongs to
    float turn = 0;      // radians
    bool stands = false; // on `middle` in place of around it
  };
  void Add(const Card& card);
  void Lay(CardPicture picture, Vector3 middle, Vector2 radius, uint32_t color, float strength); // on the ground
  void Shadow(Vector3 middle, Vector2 radius, float strength);                                   // soft

  // What nobody can walk through: a box, or something round that is as wide as deep.
  struct Obstacle {
    Vector3 center, size;
    bool round = false;
  };
  void Block(Vector3 center, Vector3 size) { obstacles.push_back({center, size}); }
  void BlockRound(float radius, float height) { // around the middle
    obstacles.push_back({{0, height / 2, 0}, {radius * 2, height, radius * 2}, true});
  }
  std::vector<Obstacle> obstacles;

  void NextPart() { m_part = static_cast<uint8_t>((m_part + 1) % 16); } // between parts there are thin lines
  Mesh Take();

private:
  uint32_t AddCorner(Vector3 position, Vector3 normal, Vector2 uv, Pigment pigment);
  void AddSquare(uint32_t a, uint32_t b, uint32_t c, uint32_t d);

  Mesh m_mesh;
  std::vector<uint32_t> m_cards; // their triangles come last
  std::mt19937 m_random;
  uint8_t m_part = 0;
};

float Wavy(float x, float y); // smooth noise, 0 to 1, most of it near the middle

} // namespace orvane

/*
 * Builds the mesh of an animal from its text rows and its skeleton. Build turns the rows of trunk,
 * face, jaw, tail and mane into slices, lofts these into smooth tubes, then adds legs, details and
 * a saddle to the same Shape. Corners are tied to bones while they are made, through the Hold that
 * the slices carry. PaintCoat colours from a remembered corner onward, so it has to run right
 * after the tube it belongs to and before the next one is added.
 */
#include "tools/make/figures/beast_body.h"

#include "tools/make/figures/beast_rig.h"
#include "tools/make/figures/turns.h"

#include <algorithm>

namespace orvane {

namespace {

// The sizes are half widths, measured from the middle of the tube. The hold names the bones that
// carry the skin at this place.
struct Slice { // through the trunk, the head, the tail or a leg
  float z, y, wide, high;
  Hold hold;
  uint32_t color = kNoColor;
};

class BeastBuilder {
public:
  // The first row is the beast's own and gives the colours and lines of the coat, so the list must
  // not be empty. Rows and skeleton are held by reference and must outlive the builder.
  BeastBuilder(const std::vector<Recipe>& rows, const Skeleton& skeleton, Detail detail)
      : m_rows(rows), m_look(rows.front()), m_bones(skeleton), m_shape(detail) {}
  Mesh Build();

private:
  uint32_t Color(std::string_view key, uint32_t otherwise) const { return m_look.Color(key, otherwise); }
  Paint Coat() const { return {Color("coat", 0x8a8378), Surface::Hair}; }
  std::vector<Slice> ReadSlices(std::string_view kind) const;
  Hold ReadHold(const Recipe& row) const;
  void Loft(const std::vector<Slice>& slices, Paint paint, int sides, int between, float x = 0);
  void Along(std::string_view kind, Paint paint, int sides, int between);
  void Leg(int leg, const Recipe& row);
  void Detail(const Recipe& row);
  void Saddle();
  void PaintCoat(size_t first, std::string_view kind);

  const std::vector<Recipe>& m_rows;
  const Recipe& m_look;
  const Skeleton& m_bones;
  Shape m_shape;
};

} // namespace

// --- Reading ---

static int BoneOf(const Recipe& row, std::string_view name) {
  static constexpr std::pair<std::string_view, int> names[] = {
      {"hips", kBeastHips}, {"spine", kBeastSpine}, {"chest", kBeastChest}, {"neck", kBeastNeck}, {"head", kBeastHead},
      {"jaw", kBeastJaw},   {"tail1", kTail1},      {"tail2", kTail2},      {"tail3", kTail3}};
  for (const auto& [known, bone] : names)
    if (known == name) return bone;
  // Fail must not come back, for nothing is returned after it.
  row.Fail("there is no bone " + std::string(name));
}

// "... hips" or "... hips spine .5"
Hold BeastBuilder::ReadHold(const Recipe& row) const {
  // Words 1 to 4 are the numbers of the slice, so the bone is word 5. A second bone counts only
  // when a share follows it as word 7.
  const int bone = BoneOf(row, row.Word(5));
  return row.words.size() < 8 ? Hold::By(bone)
                              : Hold::Between(bone, BoneOf(row, row.Word(6)), ToNumber(row, row.Word(7)));
}

std::vector<Slice> BeastBuilder::ReadSlices(std::string_view kind) const {
  std::vector<Slice> slices;
  // The slices keep the order of the rows, and the tube runs through them in that order.
  for (const Recipe& row : m_rows) {
    if (row.Word(0) != kind) continue;
    const auto number = [&](size_t word) { return ToNumber(row, row.Word(word)); };
    slices.push_back({number(1), number(2), number(3), number(4), ReadHold(row), row.Color("color", kNoColor)});
  }
  return slices;
}

// --- Building ---

static float Curve(float a, float b, float c, float d, float u) { // from b to c
  // A cubic that passes through b at u = 0 and c at u = 1, with a and d shaping the slopes. It can
  // overshoot: for 1, 0, 0, 1 it gives -0.125 halfway, which is why Loft keeps a least size for
  // its rings.
  return b + 0.5f * u * (c - a + u * (2 * a - 5 * b + 4 * c - d + u * (3 * (b - c) + d - a)));
}

// Blends two holds by adding up the shares of a bone that stands in both. Hips alone mixed with
// spine alone at 0.25 gives hips 0.75 and spine 0.25. There is room for four bones.
static Hold Mix(const Hold& from, const Hold& to, float share) {
  Hold mixed{{}, {}};
  size_t used = 0;
  const auto add = [&](const Hold& hold, float factor) {
    for (size_t i = 0; i < 4; i++) {
      // Unused slots have no share; without this they would take up places in the mixed hold.
      if (hold.shares[i] * factor <= 0) continue;
      size_t at = 0;
      while (at < used && mixed.bones[at] != hold.bones[i]) at++;
      if (at == 4) continue;
      used = std::max(used, at + 1);
      mixed.bones[at] = hold.bones[i];
      mixed.shares[at] += hold.shares[i] * factor;
    }
  };
  add(from, 1 - share);
  add(to, share);
  return mixed;
}

// A smooth tube through the slices, with `between` rings from each to the next.
void BeastBuilder::Loft(const std::vector<Slice>& slices, Paint paint, int sides, int between, float x) {
  std::vector<Ring> rings;
  // With n slices this makes (n - 1) * between + 1 rings, as the last slice gets a single one: 8
  // slices with 2 between give 15.
  const int last = static_cast<int>(slices.size()) - 1;
  // Beyond either end the last slice there is repeated, so the curve has its four points
  // everywhere.
  const auto slice = [&](int i) -> const Slice& { return slices[static_cast<size_t>(std::clamp(i, 0, last))]; };
  for (int i = 0; i <= last; i++)
    for (int step = 0; step < (i < last ? between : 1); step++) {
      const float u = static_cast<float>(step) / static_cast<float>(between);
      const Slice &a = slice(i - 1), &b = slice(i), &c = slice(i + 1), &d = slice(i + 2);
      const auto at = [&](float Slice::*part) { return Curve(a.*part, b.*part, c.*part, d.*part, u); };
      // The way at a slice is taken from its two neighbours and blended toward that of the next,
      // so the rings tilt gradually round a bend. At least two slices at different places are
      // needed for a direction.
      const Vector3 way = Lerp(Vector3{0, c.y - a.y, c.z - a.z}, Vector3{0, d.y - b.y, d.z - b.z}, u).Normalized();
      // The height of a slice is measured across the way of the tube: upward on a trunk that runs
      // along z, but from front to back on a leg that runs down.
      const Vector3 up = Cross(way, {1, 0, 0});
      rings.push_back({{x, at(&Slice::y), at(&Slice::z)},
                       {std::max(0.003f, at(&Slice::wide)), 0, 0},
                       up * std::max(0.003f, at(&Slice::high)),
                       b.color,
                       1,
                       Mix(b.hold, c.hold, u)});
    }
  m_shape.Tube(rings, paint, sides);
}

void BeastBuilder::Along(std::string_view kind, Paint paint, int sides, int between) {
  const std::vector<Slice> slices = ReadSlices(kind);
  // One slice makes no tube, and a beast without rows of this kind goes without the part.
  if (slices.size() < 2) return;
  m_shape.NextPart();
  // Remembered before the tube is made, so that PaintCoat leaves earlier parts as they are.
  const size_t first = m_shape.Corners();
  const bool striped = m_look.Find("stripes");
  // Stripes are colours of corners, so a striped beast keeps its extra rings even in the coarse
  // shape; otherwise there would be too few corners to show them.
  Loft(slices, paint, sides, m_shape.IsFine() || striped ? between : 1);
  PaintCoat(first, kind);
}

// "leg fore .085 .045 .032 .042": half the thickness at the body, the knee, the shin and the foot.
void BeastBuilder::Leg(int leg, const Recipe& row) {
  // Legs have three bones in a row from kLegs on. With kLegs at 10, leg 2 has the bones 16, 17 and
  // 18, and its parent is the hips.
  const int upper = kLegs + leg * 3, parent = m_bones[static_cast<size_t>(upper)].parent;
  const Vector3 hip = m_bones[upper].place, knee = m_bones[upper + 1].place, ankle = m_bones[upper + 2].place;
  const auto size = [&](size_t word) { return ToNumber(row, row.Word(word)); };
  const float thigh = size(2), joint = size(3), shin = size(4), paw = size(5), end = PawOf(m_bones, leg);
  // Falls back from the foot's colour to the belly's and then to the coat's.
  const uint32_t foot = Color("foot", Color("belly", Coat().color));

  m_shape.NextPart();
  const size_t first = m_shape.Corners();
  // The tube begins above the joint, inside the body and held by the parent bone, so that no gap
  // opens when the leg swings. Joints are shared between the bones on both sides, the stretches
  // between them follow one bone.
  Loft({{hip.z, hip.y + thigh * 0.7f, thigh * 0.5f, thigh * 0.7f, Hold::By(parent)},
        {hip.z, hip.y, thigh * 0.75f, thigh * 1.25f, Hold::Between(upper, parent, 0.4f)},
        {(hip.z + knee.z) / 2, (hip.y + knee.y) / 2, thigh * 0.72f, thigh * 1.05f, Hold::By(upper)},
        {knee.z, knee.y, joint, joint * 1.2f, Hold::Between(upper, upper + 1, 0.5f)},
        {(knee.z + ankle.z) / 2, (knee.y + ankle.y) / 2, shin * 1.05f, shin * 1.2f, Hold::By(upper + 1)},
        {ankle.z, ankle.y, shin, shin * 1.1f, Hold::Between(upper + 1, upper + 2, 0.5f)},
        {(ankle.z + end) / 2, ankle.y * 0.5f + 0.02f, shin * 0.9f, shin, Hold::By(upper + 2)},
        {end, 0.05f, paw * 0.9f, paw * 0.9f, Hold::By(upper + 2), foot}},
       Coat(), 8, m_shape.IsFine() || m_look.Find("stripes") ? 2 : 1, hip.x);
  // Painted before the paw is added, so stripes do not touch the paw's own colour.
  PaintCoat(first, "leg");
  // Length and width grow with the paw, the heights are fixed. For a paw of 0.05 it reaches from
  // 0.04 behind the end of the leg to 0.085 before it, and the widest ring touches the ground at y
  // = 0.
  const auto slice = [&](float y, float z, float wide, float high) {
    return Ring{{hip.x, y, end + z * paw}, {wide * paw, 0, 0}, {0, high, 0}};
  };
  m_shape.Tube({slice(0.028f, -0.8f, 0.7f, 0.02f), slice(0.035f, 0, 1, 0.035f), slice(0.028f, 1.3f, 0.8f, 0.025f),
                slice(0.018f, 1.7f, 0.4f, 0.012f)},
               {foot, Surface::Hair}, 8, Held(upper + 2));
}

// Things that stand on both sides: "ear x y z tipx tipy tipz wide thick", "eye x y z wide high deep", "nose" and "ball"
// alike. A bone may follow; they belong to the head.
void BeastBuilder::Detail(const Recipe& row) {
  const std::string_view kind = row.Word(0);
  // Build passes all rows through here; the other kinds are dealt with elsewhere.
  if (kind != "ear" && kind != "eye" && kind != "nose" && kind != "ball") return;
  const auto at = [&](size_t word, float side) {
    return Vector3{ToNumber(row, row.Word(word)) * side, ToNumber(row, row.Word(word + 1)),
                   ToNumber(row, row.Word(word + 2))};
  };
  const HoldAt head = Held(kBeastHead);
  const uint32_t color = row.Color("color", kind == "ear" || kind == "ball" ? Coat().color : 0x201c1a);
  const Paint paint{color, Surface::Hair, static_cast<uint8_t>(kind == "eye" ? 0 : 128)};
  for (float side : {1.f, -1.f}) {
    // A thing on the middle line would otherwise be built twice in the same place.
    if (side < 0 && at(1, 1).x == 0) continue;
    if (kind == "ear") {
      const Vector3 root = at(1, side), tip = at(4, side);
      const float wide = ToNumber(row, row.Word(7)), thick = ToNumber(row, row.Word(8));
      m_shape.Band({root, Lerp(root, tip, 0.5f), tip}, {wide, wide * 0.7f, 0.003f}, {1, 0, 0}, thick, paint, head, 6);
    } else {
      // The place is mirrored but the size is read with side 1, so it keeps its sign on the left
      // too.
      m_shape.Ball(at(1, side), at(4, 1), paint, 8, head);
    }
  }
}

void BeastBuilder::Saddle() {
  if (!m_look.Find("saddle")) return;
  const Vector3 spine = m_bones[kBeastSpine].place;
  // The same key sets the height of B_md_node in the skeleton, so a given seat moves both.
  const float top = m_look.Number("seat", 1.36f);
  const HoldAt hold = Held(kBeastSpine);
  m_shape.NextPart();
  std::vector<Ring> cloth;
  // Five rings from z = -0.28 to 0.24, a little narrower at both ends.
  for (int i = 0; i <= 4; i++) {
    const float z = -0.28f + static_cast<float>(i) * 0.13f, size = i == 0 || i == 4 ? 1.02f : 1.06f;
    cloth.push_back({{0, spine.y - 0.05f, z}, {0.205f * size, 0, 0}, {0, 0.237f * size, 0}});
  }
  const size_t first = m_shape.Corners();
  m_shape.Tube(cloth, {Color("saddle", 0xa8483c)}, 16, hold);
  // Lifts the lower part of the tube to a flat edge 0.20 below the spine. The middle rings would
  // reach about 0.30 below it and close round the belly.
  m_shape.Change(first, [&](MeshVertex& corner) { corner.position.y = std::max(corner.position.y, spine.y - 0.20f); });
  m_shape.NextPart();
  const auto slice = [&](float y, float z, float wide, float high) {
    return Ring{{0, top + y, z}, {wide, 0, 0}, {0, high, 0}};
  };
  m_shape.Tube({slice(0.01f, -0.22f, 0.10f, 0.06f), slice(0.005f, -0.12f, 0.13f, 0.035f),
                slice(0.005f, 0.02f, 0.12f, 0.035f), slice(0.03f, 0.12f, 0.08f, 0.06f)},
               {0x3a2c26, Surface::Wood}, 10, hold);
}

// The light belly reaches up the throat, the back is darker, and some have stripes.
void BeastBuilder::PaintCoat(size_t first, std::string_view kind) {
  // The defaults lie far below and above a body, so a line that is not given has no effect.
  const float bellyLine = m_look.Number("bellyline", -1), backLine = m_look.Number("backline", 9);
  const float throat = m_look.Number("throat", 9);
  const uint32_t belly = Color("belly", Coat().color), back = Color("back", Coat().color),
                 stripes = Color("stripes", kNoColor);
  const auto set = [](MeshVertex& corner, uint32_t color) {
    corner.color[0] = static_cast<uint8_t>(color >> 16), corner.color[1] = static_cast<uint8_t>(color >> 8);
    corner.color[2] = static_cast<uint8_t>(color);
  };
  m_shape.Change(first, [&](MeshVertex& corner) {
    const Vector3 at = corner.position;
    const bool trunk = kind == "trunk";
    // Before the throat the line rises as fast as z grows: with bellyline 0.7 and throat 0.5, a
    // corner at z = 0.7 is belly up to 0.9. Returning here keeps stripes off the belly, while the
    // dark back below goes on to get them.
    if (trunk && at.y < bellyLine + std::max(0.f, at.z - throat)) return set(corner, belly);
    if (kind == "face" && at.y < m_look.Number("chinline", -1)) return set(corner, belly);
    if (trunk && at.y > backLine && at.z < throat) set(corner, back);
    if (stripes == kNoColor) return;
    // A stripe lies where the wave is above zero, so the number taken off sets its width: 0.55
    // leaves about a third of the trunk striped. On the trunk the inner sine makes the stripes
    // waver with height. A plain -1 means no stripes, as low on the legs.
    const float wave = trunk            ? std::sin(at.z * 15 + std::sin(at.y * 9) * 0.9f) - 0.55f
                       : kind == "leg"  ? (at.y > 0.3f ? std::sin(at.y * 34) - 0.72f : -1)
                       : kind == "face" ? (at.z < 0.93f ? std::sin(at.z * 55) - 0.5f : -1)
                                        : std::sin(at.z * 38) - 0.4f;
    if (wave > 0) set(corner, stripes);
  });
}

Mesh BeastBuilder::Build() {
  // More rings for stripes, since a stripe can be no sharper than the distance between them.
  const int between = m_look.Find("stripes") ? (m_shape.IsFine() ? 5 : 3) : 2;
  Along("trunk", Coat(), 14, between);
  Along("face", Coat(), 12, 2);
  Along("jaw", {Color("belly", Coat().color), Surface::Hair}, 8, 1);
  Along("tail", {Color("tail", Coat().color), Surface::Hair}, 8, m_look.Find("stripes") ? 4 : 2);
  Along("mane", {Color("mane", 0x2b2421), Surface::Hair}, 6, 1);
  for (const Recipe& row : m_rows) {
    // One row serves both sides: "fore" builds legs 0 and 1, another word 2 and 3.
    if (row.Word(0) == "leg")
      for (int leg : {0, 1}) Leg(row.Word(1) == "fore" ? leg : leg + 2, row);
    Detail(row);
  }
  Saddle();
  // The corners name bones by their index in the skeleton. Leaving out those that do not move
  // keeps these indices right only because the skeleton has them at its end.
  Mesh mesh = m_shape.Take();
  for (const Bone& bone : m_bones)
    if (bone.moves) mesh.bones.push_back({bone.name, bone.place, {}});
  return mesh;
}

Mesh BuildBeast(const std::vector<Recipe>& rows, const Skeleton& skeleton, Detail detail) {
  return BeastBuilder(rows, skeleton, detail).Build();
}

} // namespace orvane

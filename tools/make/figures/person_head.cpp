// Heads: faces, hair, beards and hats. Heights are above the chin.
#include "tools/make/figures/person_body.h"
#include "tools/make/figures/person_rig.h"

namespace orvane {

static constexpr uint32_t kIvory = 0xc9b27a, kRed = 0xb5443a, kInk = 0x26221f;
static constexpr uint8_t kNoLine = 0; // features of a face would run together

// The head bone rests at 1.545, so the chin lies 0.01 below it. Moving this constant does not move
// Tail or the heights at which hair and beard change bones, which are written as absolute numbers.
static constexpr float kChin = 1.535f;

static void Face(Shape& shape, const PersonLook& look) {
  const HoldAt head = Held(kHead);
  const Paint skin{look.skin, Surface::Skin, kNoLine};
  const size_t sides = shape.IsFine() ? 8 : 5;
  for (float side : {1.f, -1.f}) {
    shape.Ball({0.038f * side, kChin + 0.105f, 0.108f}, {0.0135f, 0.0085f, 0.012f}, {0x1c1917, Surface::Plain, kNoLine},
               static_cast<int>(sides), head);
    // Coarse detail gets only the eyes. Brows and ears need a fine shape, as do the nose and mouth
    // after the loop.
    if (!shape.IsFine()) continue;
    shape.Band({{0.016f * side, kChin + 0.137f, 0.117f},
                {0.04f * side, kChin + 0.144f, 0.113f},
                {0.064f * side, kChin + 0.133f, 0.096f}},
               {0.004f, 0.0065f, 0.003f}, {0, 1, 0}, 0.006f, {look.hair, Surface::Hair, kNoLine}, head);
    shape.Ball({0.098f * side, kChin + 0.10f, 0.005f}, {0.012f, 0.028f, 0.018f}, skin, 6, head);
  }
  if (!shape.IsFine()) return;
  shape.Tube({Flat(kChin + 0.072f, 0.014f, 0.022f, 0.108f), Flat(kChin + 0.115f, 0.007f, 0.010f, 0.108f)}, skin, 6,
             head);
  shape.Ball({0, kChin + 0.043f, 0.1135f}, {0.019f, 0.0045f, 0.006f}, {0x9c5a4c, Surface::Skin, kNoLine}, 6, head);
}

static void Head(Shape& shape, const PersonLook& look) {
  const HoldAt head = Held(kHead);
  // With hair, the upper skull shrinks so that it stays under the cap: the last two rings drop
  // from 0.245 to 0.23 and from 0.268 to 0.243. A bald head keeps its full size.
  const float top = look.hairdo == "bald" ? 1 : 0.95f; // hair needs room
  // Front and back are distances from the axis, turned into half a depth and a centre that is
  // moved 0.012 forward. For front 0.104 and back 0.085 that gives 0.0945 around 0.0215, so the
  // skin reaches from -0.073 to 0.116.
  const auto slice = [&](float y, float wide, float front, float back) {
    Ring ring = Flat(kChin + y, wide, (front + back) / 2, (front - back) / 2 + 0.012f);
    ring.bulge = 0.95f;
    return ring;
  };
  shape.NextPart();
  shape.Tube({slice(-0.012f, 0.03f, 0.075f, 0), slice(0.012f, 0.058f, 0.098f, 0.045f),
              slice(0.05f, 0.082f, 0.104f, 0.085f), slice(0.10f, 0.096f, 0.104f, 0.105f),
              slice(0.15f, 0.099f * top, 0.105f * top, 0.112f),
              slice(0.20f, 0.092f * top, 0.094f * top * top, 0.108f * top),
              slice(0.245f - (1 - top) * 0.3f, 0.066f * top, 0.066f * top * top, 0.08f),
              slice(0.268f - (1 - top) * 0.5f, 0.02f, 0.02f, 0.025f)},
             {look.skin, Surface::Skin}, 14, head);
  Face(shape, look);
}

// Two overlapping balls cover the crown and the back of the skull, with a strand before each ear.
// The lower ball reaches forward only to -0.035 + 0.102 = 0.067 at size 1, well behind the front
// of the face.
static void HairCap(Shape& shape, const PersonLook& look, float size) {
  const HoldAt head = Held(kHead);
  const Paint hair{look.hair, Surface::Hair};
  shape.Ball({0, kChin + 0.178f, -0.010f}, Vector3{0.1065f, 0.104f, 0.116f} * size, hair, 16, head,
             Quaternion::FromEuler({-34, 0, 0}));
  shape.Ball({0, kChin + 0.11f, -0.035f}, Vector3{0.106f, 0.11f, 0.102f} * size, hair, 14, head);
  for (float side : {1.f, -1.f})
    shape.Band({{0.098f * side, kChin + 0.19f, 0.03f},
                {0.103f * side, kChin + 0.12f, 0.028f},
                {0.099f * side, kChin + 0.06f, 0.025f}},
               {0.02f, 0.018f, 0.005f}, {0, 0, 1}, 0.01f, hair, head, 6);
}

// The second point is always 0.06 below the top while the third depends on the length, so a length
// of 0.15 or less would make the strip double back. The callers pass 0.40 to 0.62.
static void Tail(Shape& shape, const PersonLook& look, float length, float width) {
  const float top = 1.72f;
  // The hold passes from the head to the hair bone between 1.70, where that bone rests, and 1.58;
  // at 1.64 the ratio is 0.5. The top at 1.72 gives a ratio below 0, and the lower points give
  // more than 1.
  shape.Band(
      {{0, top, -0.10f},
       {0, top - 0.06f, -0.145f},
       {0, top - length * 0.4f, -0.165f},
       {0, top - length * 0.75f, -0.185f},
       {0, top - length, -0.19f}},
      {width * 0.5f, width * 0.8f, width, width * 0.85f, 0.008f}, {1, 0, 0}, width * 0.4f, {look.hair, Surface::Hair},
      [](Vector3 at) { return Hold::Between(kHead, kHair, (1.70f - at.y) / 0.12f); }, 8);
}

static void Hair(Shape& shape, const PersonLook& look) {
  const HoldAt head = Held(kHead);
  const Paint hair{look.hair, Surface::Hair}, red{kRed};
  if (look.hairdo == "bald") return;
  shape.NextPart();
  // Each hairdo but the bald one starts from this cap, and a name not matched below ends with it
  // alone.
  HairCap(shape, look, look.hairdo == "woman" || look.hairdo == "child" ? 1.02f : 1);
  if (look.hairdo == "loose") Tail(shape, look, 0.46f, 0.11f);
  if (look.hairdo == "knot") {
    shape.Tube({Flat(kChin + 0.262f, 0.03f, 0.03f, -0.03f), Flat(kChin + 0.285f, 0.026f, 0.026f, -0.03f)}, {look.belt},
               8, head);
    shape.Ball({0, kChin + 0.315f, -0.032f}, {0.044f, 0.040f, 0.044f}, hair, 10, head);
    // The pin is 0.17 long and the bun 0.088 wide, so about 0.04 shows on either side.
    shape.Band({{-0.085f, kChin + 0.305f, -0.03f}, {0.085f, kChin + 0.315f, -0.03f}}, {0.008f, 0.008f}, {0, 1, 0},
               0.008f, {kIvory}, head);
    Tail(shape, look, 0.40f, 0.05f);
  } else if (look.hairdo == "woman") {
    for (float side : {1.f, -1.f}) {
      shape.Ball({0.055f * side, kChin + 0.29f, -0.035f}, {0.042f, 0.05f, 0.036f}, hair, 10, head,
                 Quaternion::FromEuler({0, 0, -25 * side}));
      // These locks end 0.03 below the chin but are held by the head alone, so they do not swing
      // with the hair bone as the tail does.
      shape.Band({{0.085f * side, kChin + 0.20f, 0.065f},
                  {0.104f * side, kChin + 0.10f, 0.05f},
                  {0.10f * side, kChin - 0.03f, 0.045f}},
                 {0.012f, 0.013f, 0.004f}, {0, 0, 1}, 0.008f, hair, head, 6);
    }
    shape.Ball({0, kChin + 0.285f, -0.05f}, {0.05f, 0.05f, 0.04f}, hair, 10, head);
    shape.Ball({0.085f, kChin + 0.27f, 0.02f}, {0.022f, 0.02f, 0.016f}, red, 8, head);
    Tail(shape, look, 0.62f, 0.085f);
  } else if (look.hairdo == "scarf") {
    shape.NextPart();
    // Its radii exceed those of the upper ball of the cap, 0.114 against 0.1065 across, so that
    // the hair stays beneath the cloth.
    shape.Ball({0, kChin + 0.175f, -0.012f}, {0.114f, 0.112f, 0.126f}, {look.belt}, 14, head,
               Quaternion::FromEuler({-14, 0, 0}));
    // Both ends leave the same point and then part: the first stops 0.02 below the chin at 0.05 to
    // the side, the second 0.07 below it at 0.10.
    for (float end : {0.f, 1.f})
      shape.Band({{0.02f, kChin + 0.16f, -0.12f},
                  {0.03f + 0.03f * end, kChin + 0.08f, -0.165f},
                  {0.05f + 0.05f * end, kChin - 0.02f - 0.05f * end, -0.185f}},
                 {0.012f, 0.024f, 0.030f}, {1, 0.3f, 0}, 0.007f, {look.belt},
                 [](Vector3 at) { return Hold::Between(kHead, kHair, (1.70f - at.y) / 0.1f); });
  } else if (look.hairdo == "child") {
    for (float side : {1.f, -1.f}) {
      shape.Ball({0.085f * side, kChin + 0.255f, -0.01f}, {0.042f, 0.042f, 0.042f}, hair, 10, head);
      shape.Tube({Flat(kChin + 0.213f, 0.024f, 0.024f, -0.008f, 0.068f * side),
                  Flat(kChin + 0.232f, 0.024f, 0.024f, -0.008f, 0.074f * side)},
                 red, 8, head);
    }
  }
}

static void Beard(Shape& shape, const PersonLook& look) {
  if (look.beard == "none") return;
  // Any text other than none and long gives the short beard. The long one ends at 1.535 - 0.02 -
  // 0.30 = 1.215.
  const float length = look.beard == "long" ? 0.30f : 0.10f;
  const Paint hair{look.hair, Surface::Hair};
  shape.NextPart();
  // The hold passes from the head to the beard bone between 1.565 and 1.505, so the roots stay
  // with the face while the rest can swing.
  shape.Band(
      {{0, kChin + 0.022f, 0.105f},
       {0, kChin - 0.02f, 0.113f},
       {0, kChin - 0.02f - length * 0.5f, 0.118f},
       {0, kChin - 0.02f - length, 0.105f}},
      {0.046f, 0.052f, 0.045f, 0.006f}, {1, 0, 0}, 0.022f, hair,
      [](Vector3 at) { return Hold::Between(kHead, kBeard, (1.565f - at.y) / 0.06f); }, 8);
  // The moustache stays with the head, though its outer ends hang lower with a long beard: 0.06
  // below the chin instead of 0.02.
  for (float side : {1.f, -1.f})
    shape.Band({{0.006f * side, kChin + 0.062f, 0.122f},
                {0.034f * side, kChin + 0.050f, 0.112f},
                {0.050f * side, kChin - length * 0.2f, 0.10f}},
               {0.008f, 0.009f, 0.003f}, {0, 1, 0}, 0.008f, hair, Held(kHead));
}

static void Hat(Shape& shape, const PersonLook& look) {
  const HoldAt head = Held(kHead);
  if (look.hat == "none") return;
  shape.NextPart();
  if (look.hat == "straw") {
    const auto ring = [](float y, float radius, uint32_t color = kNoColor) {
      return Flat(kChin + y, radius, radius, -0.005f, 0, color);
    };
    // The rings run from the darker underside out to the brim and then up to the tip, so their
    // order is not one of rising heights.
    shape.Tube({ring(0.175f, 0.20f, 0x8d7648), ring(0.165f, 0.285f), ring(0.175f, 0.288f), ring(0.26f, 0.15f),
                ring(0.33f, 0.03f), ring(0.34f, 0.008f)},
               {0xd8bf86}, 20, head);
  } else if (look.hat == "crown") {
    // The crown shares the knot's centre line, and the top of the bun at 0.355 stands just above
    // its last ring at 0.345. Move the two together.
    shape.Tube({Flat(kChin + 0.262f, 0.045f, 0.045f, -0.03f), Flat(kChin + 0.30f, 0.052f, 0.052f, -0.03f),
                Flat(kChin + 0.345f, 0.030f, 0.030f, -0.035f)},
               {0xc9a24a, Surface::Metal}, 8, head);
  } else if (look.hat == "official") {
    const auto ring = [](float y, float radius, float z) { return Flat(kChin + y, radius, radius * 1.08f, z); };
    shape.Tube({ring(0.17f, 0.114f, 0), ring(0.235f, 0.113f, -0.005f), ring(0.245f, 0.095f, -0.03f),
                ring(0.32f, 0.085f, -0.04f), ring(0.345f, 0.05f, -0.045f)},
               {kInk}, 14, head);
    for (float side : {1.f, -1.f})
      shape.Band({{0.08f * side, kChin + 0.19f, -0.10f},
                  {0.18f * side, kChin + 0.20f, -0.11f},
                  {0.31f * side, kChin + 0.19f, -0.11f},
                  {0.36f * side, kChin + 0.185f, -0.11f}},
                 {0.010f, 0.022f, 0.034f, 0.02f}, {0, 1, 0}, 0.007f, {kInk}, head, 6);
  }
}

void AddHead(Shape& shape, const PersonLook& look) {
  // Corners counted before anything is added mark where the head begins, so that the scaling below
  // leaves the rest of the body alone.
  const size_t first = shape.Corners();
  if (shape.IsClose()) {
    AddCloseHead(shape, look);
  } else {
    Head(shape, look);
    Hair(shape, look);
    Beard(shape, look);
  }
  // A close shape takes its other hats from here too, after AddCloseHead, but not the straw one.
  if (!shape.IsClose() || look.hat != "straw") Hat(shape, look);
  const Vector3 root = PersonSkeleton()[kHead].place;
  // Everything added above grows about the head bone, tail and beard included. With 1.07, the tip
  // of a long beard, 0.33 below the bone, ends up 0.353 below it.
  shape.Change(first, [&](MeshVertex& corner) { corner.position = root + (corner.position - root) * look.head; });
}

} // namespace orvane

// How ink and paper look. Distances are paces, colours are pigments on paper of one tone:
//
//   wash = paper · (pigment / paper) ^ density
//
// so that more paint gets darker and richer, never grey. Noise that belongs to a thing is taken from the thing's own
// space, so that it stays on it; the grain of the paper belongs to the screen.
#include "platform/drawing/scene_shaders.h"

namespace orvane {

std::string WithDefines(const std::string& shader, const std::string& defines) {
  const size_t firstLine = shader.find('\n') + 1;
  return shader.substr(0, firstLine) + defines + shader.substr(firstLine);
}

// The picture's eye and mist, which most shaders share.
static const char kView[] = R"(#version 330 core
const vec3 kPaper = vec3(0.955, 0.925, 0.86);
uniform vec3 eye, right, up, ahead;
uniform vec4 lens;   // width and height of the view at one pace ahead (or of all of it), near, far
uniform vec4 air;    // where mist begins and ends, how quickly the ground falls away, 1 for a picture of the world
uniform sampler2D noise; // r clouds, g grain, b streaks, a between clouds and grain

vec4 Project(vec3 world) {
  float beyond = max(distance(world.xz, eye.xz) - 18.0, 0.0);
  world.y -= air.z * beyond * beyond;
  vec3 away = world - eye;
  float x = dot(away, right), y = dot(away, up), z = dot(away, ahead);
  float deep = lens.w - lens.z;
  if (air.w == 0.0) return vec4(x / lens.x, y / lens.y, (z - lens.z) / deep * 2.0 - 1.0, 1.0);
  return vec4(x / lens.x, y / lens.y, (z * (lens.w + lens.z) - 2.0 * lens.w * lens.z) / deep, z);
}

float Mist(vec3 world) {
  if (air.w == 0.0) return 0.0;
  float away = distance(world.xz, eye.xz);
  float far = smoothstep(air.x, air.y, away);
  float cloud = texture(noise, world.xz * 0.012).r - 0.5;
  float low = smoothstep(2.8, -0.7, world.y + cloud * 3.0) * smoothstep(air.x * 0.55, air.x * 1.1, away) * 0.8;
  return 1.0 - (1.0 - far) * (1.0 - low);
}

#ifdef LAMPLIT
uniform sampler2D lamps; // see Lamplight
uniform vec4 area;       // of the ground: its corner, and 1 / its size

// How much of this place is hidden, since the hero has not seen it. Fires shine through a little.
float Unseen(vec4 light, float uneven) {
  return (1.0 - smoothstep(0.30, 0.62, light.r + uneven)) * (1.0 - 0.38 * smoothstep(0.15, 0.9, light.b));
}
#endif
)";

// --- Solids ---

static const char kSolidVertex[] = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 uv;
layout(location = 3) in vec4 color;
layout(location = 4) in uvec4 kind; // surface, part
layout(location = 5) in uvec4 bones;
layout(location = 6) in vec4 weights;
layout(location = 7) in vec4 place[3];
layout(location = 10) in vec4 pigment; // the last: how much can be seen through
layout(location = 11) in vec4 touchColor;
layout(location = 12) in vec4 misc; // object, first bone, dried
uniform samplerBuffer poses;

out vec3 own, world, facing;
out vec2 at;
out vec4 paint;
out float mist;
flat out uvec2 surface; // and the number of object and part together
flat out vec4 touchOf;
flat out vec2 gone; // dried away, and seen through

void main() {
  vec4 point = vec4(position, 1.0);
#ifdef FIGURES
  world = vec3(0.0);
  facing = vec3(0.0);
  for (int i = 0; i < 4; i++) {
    if (weights[i] == 0.0) continue;
    int row = (int(misc.y) + int(bones[i])) * 3;
    vec4 x = texelFetch(poses, row), y = texelFetch(poses, row + 1), z = texelFetch(poses, row + 2);
    world += weights[i] * vec3(dot(x, point), dot(y, point), dot(z, point));
    facing += weights[i] * vec3(dot(x.xyz, normal), dot(y.xyz, normal), dot(z.xyz, normal));
  }
#else
  world = vec3(dot(place[0], point), dot(place[1], point), dot(place[2], point));
  facing = vec3(dot(place[0].xyz, normal), dot(place[1].xyz, normal), dot(place[2].xyz, normal));
#endif
  own = position;
  at = uv;
#ifdef LAMPLIT
  mist = 0.0;
#else
  mist = Mist(world);
#endif
  paint = vec4(color.rgb * pigment.rgb, color.a);
#ifdef CAVE // its pieces are one
  surface = uvec2(kind.x, 48u + kind.y % 16u);
#else
  surface = uvec2(kind.x, uint(misc.x) * 16u + kind.y % 16u);
#endif
  touchOf = touchColor;
  gone = vec2(misc.z, pigment.a);
  gl_Position = Project(world);
}
)";

// Software runs all ways of a shader that branches, so each kind of surface has one of its own.
static std::string Shader(SolidKind kind, const char* text) {
  static constexpr const char* kDefines[] = {"#define THINGS\n",
                                             "#define THINGS\n#define FADES\n",
                                             "#define FIGURES\n",
                                             "#define FIGURES\n#define FADES\n",
                                             "#define WATER\n",
                                             "#define GROUND\n",
                                             "#define CAVE\n#define CAVE_ROCK\n",
                                             "#define CAVE\n#define CAVE_FLOOR\n"};
  return WithDefines(kView, kDefines[static_cast<size_t>(kind)]) + text;
}

static const char kSolidFragment[] = R"(
in vec3 own, world, facing;
in vec2 at;
in vec4 paint;
in float mist;
flat in uvec2 surface;
flat in vec4 touchOf;
flat in vec2 gone;
layout(location = 0) out vec4 wash;
layout(location = 1) out vec4 data; // object and part, strength of the outline, mist, distance
uniform vec3 toSun;
uniform float time;

const uint kRock = 3u, kRoof = 4u, kWood = 5u, kCloth = 6u, kSkin = 7u, kHair = 8u, kMetal = 9u, kLeaves = 10u,
           kGlow = 13u;

vec4 Noise(vec2 place) { return texture(noise, place); }

#ifdef GROUND
uniform sampler2D light; // where the sun reaches it
uniform vec4 groundArea; // its corner, and 1 / its size

// Bare paper along a path, whose edge is hard here and soft there. `at` has the distances from the middle of the path
// and from the water.
vec4 Paint(vec3 normal) {
  vec4 wide = Noise(world.xz * 0.02), middle = Noise(world.xz * 0.085);
  float fine = Noise(world.xz * 0.31).r;
  float patches = wide.r * 0.6 + middle.a * 0.4;
  vec3 color = mix(paint.rgb, vec3(0.80, 0.74, 0.61), 0.55 * smoothstep(0.50, 0.72, wide.a));
  float density = 0.46 + 0.26 * smoothstep(0.45, 0.60, patches) + 0.17 * exp(-abs(patches - 0.5) * 55.0);
  float bare = smoothstep(0.70, 0.73, middle.r);
  density = mix(density, 0.14, bare) + 0.14 * exp(-abs(middle.r - 0.70) * 60.0) * (1.0 - bare);

  float steep = smoothstep(0.10, 0.40, 1.0 - normal.y);
  float streak = Noise(vec2((world.x + world.z) * 0.17, world.y * 0.10)).b;
  color = mix(color, vec3(0.42, 0.44, 0.45), steep);
  density = mix(density, 0.22 + 0.75 * smoothstep(0.42, 0.72, streak), steep);

  float edge = at.x + (fine - 0.5) * 0.75 + (middle.a - 0.5) * 0.9;
  float soft = mix(0.04, 0.5, smoothstep(0.42, 0.62, wide.r));
  float path = (1.0 - smoothstep(1.0 - soft, 1.0 + soft * 0.4, edge)) * (1.0 - steep);
  density = mix(density, 0.05 + 0.10 * smoothstep(0.55, 0.75, fine), path);
  density += 0.20 * exp(-abs(edge - 1.12) * 14.0) * (1.0 - path) * (1.0 - soft * 1.6) * (1.0 - steep);

  // A thin wash where things stand in the light, with paint gathered at its edge.
  float dark = 1.0 - texture(light, (world.xz - groundArea.xy) * groundArea.zw).r + (fine - 0.5) * 0.3;
  float shade = smoothstep(0.35, 0.60, dark);
  color = mix(color, vec3(0.60, 0.63, 0.65), 0.45 * shade);
  return vec4(color, density + 0.26 * shade + 0.12 * exp(-abs(dark - 0.45) * 16.0));
}
#endif

#ifdef WATER
// `at.x` is 0 at the shore and 1 where it is deep; the lines drift.
vec4 Paint(vec3 normal) {
  vec2 flow = vec2(world.x * 0.05 - time * 0.012, world.z * 0.30 + world.x * 0.06);
  float ripple = Noise(flow).r, second = Noise(flow * vec2(2.1, 1.3) + 0.4).r;
  float line = smoothstep(0.022, 0.0, abs(ripple - 0.55)) * smoothstep(0.42, 0.6, second);
  float density = 0.30 + 0.55 * smoothstep(0.35, 1.0, at.x) * smoothstep(0.35, 0.65, ripple) + line * 1.1;
  return vec4(mix(paint.rgb, vec3(0.42, 0.53, 0.58), line), density + 0.4 * exp(-abs(at.x - 0.12) * 22.0));
}
#endif

#if defined(THINGS) || defined(FIGURES)
float least = 0.06; // of the outline, where the brush nearly lifts off

vec4 Paint(vec3 normal) {
  uint what = surface.x;
  vec3 toEye = air.w == 0.0 ? -ahead : normalize(eye - world);
  vec4 cloud = Noise(vec2(own.x + own.z, own.y) * 0.23);

  // Three steps from light to dark, with paint gathered where one ends.
  float light = 0.5 + 0.5 * dot(normal, toSun) + (cloud.r - 0.5) * 0.22;
  float shade = smoothstep(0.66, 0.62, light), deep = smoothstep(0.40, 0.36, light);
  float gathered = 0.22 * exp(-abs(light - 0.62) * 38.0) * shade + 0.18 * exp(-abs(light - 0.37) * 38.0) * deep;
  float rim = pow(1.0 - clamp(dot(normal, toEye), 0.0, 1.0), 3.0);
  float density = 0.62 + 0.42 * shade + 0.6 * deep + gathered + 0.55 * rim;
#ifdef THINGS
  vec2 stroke = vec2((own.x + own.z * 0.7) * 0.42, own.y * 0.16);
  if (what == kRoof) stroke = vec2(at.x * 0.11, at.y * 0.25);
  vec4 brush = Noise(stroke);
  if (what == kRoof) { // rows of tiles: at.x counts them, at.y goes down from the ridge
    float row = abs(fract(at.x) - 0.5) * 2.0;
    float rib = smoothstep(0.62, 0.9, row + (brush.r - 0.5) * 0.5) * smoothstep(0.24, 0.44, brush.r);
    density = 0.75 + 0.35 * shade + 0.3 * deep + rib * 0.9 + 0.35 * smoothstep(0.75, 1.0, at.y) + 0.3 * (cloud.r - 0.5);
  } else if (what == kRock) { // dry strokes down its sides
    density = 0.38 + 0.45 * shade + 0.6 * deep + rim * 0.35 +
              smoothstep(0.48, 0.72, brush.b) * (0.25 + 0.8 * shade) * smoothstep(0.3, 0.55, cloud.a) *
                  smoothstep(0.95, 0.6, normal.y);
  } else if (what == kLeaves) {
    density = 0.45 + 0.3 * shade + 0.35 * deep + 0.3 * (cloud.r - 0.5) + rim * 0.25;
  } else if (what == kWood) {
    density += 0.35 * smoothstep(0.5, 0.75, brush.b) - 0.15 * rim;
  }
#endif
  if (what == kSkin) density = 0.75 + 0.35 * shade + 0.25 * deep + rim * 0.3;
  if (what == kMetal) density = 0.8 + 0.5 * shade;
  if (what == kGlow) density = 0.45 + 0.4 * shade + rim * 0.5;
  least = what == kMetal ? 0.75 : what >= kCloth && what <= kHair ? 0.22 : 0.06;
  return vec4(paint.rgb, density);
}
#endif

#ifdef CAVE
uniform sampler2D floorPaint;
uniform vec3 groundColor, bandColor, patchColor, pathColor, rockColor, rockTopColor;
uniform float trail;

float Gathered(float at, float width) { return exp(-abs(at) * width); } // paint that collects where a wash ends

#if defined(MASONRY) || PATCHES == 3
// Laid stones: x is how near the next joint is, y differs from stone to stone.
vec2 Stones(vec2 place) {
  place.x += 0.5 * mod(floor(place.y), 2.0);
  vec2 joint = abs(fract(place) - 0.5) * 2.0;
  return vec2(max(joint.x, joint.y), fract(sin(dot(floor(place), vec2(12.9, 78.2))) * 43758.5));
}
#endif
#endif

#ifdef CAVE_ROCK
// Dry strokes down the cliffs, a flat wash on top.
vec4 Paint(vec3 normal) {
  float fine = Noise(world.xz * 0.31).r, middle = Noise(world.xz * 0.085).a;
  float light = 0.5 + 0.5 * dot(normal, toSun) + (Noise(world.xz * 0.02).r - 0.5) * 0.22;
  float shade = smoothstep(0.66, 0.62, light), deep = smoothstep(0.40, 0.36, light);
  float slope = 1.0 - normal.y, cliff = smoothstep(0.12, 0.42, slope);
  bool alongX = abs(normal.z) > abs(normal.x);
  vec2 side = vec2(alongX ? world.x : world.z, world.y);
#ifdef MASONRY
  vec2 stone = Stones(side / vec2(0.9, 0.42));
  float streak = 0.42 + 0.25 * stone.y + 0.5 * smoothstep(0.84, 0.97, stone.x + (fine - 0.5) * 0.1);
#else
  float facing = smoothstep(0.8, 1.25, abs(normal.z) / (abs(normal.x) + 0.001));
  float streak = mix(Noise(vec2(world.z * 0.21, world.y * 0.13)).b, Noise(vec2(world.x * 0.21, world.y * 0.13)).b, facing);
#endif
  float face = 0.42 + 0.45 * shade + 0.65 * deep + smoothstep(0.46, 0.70, streak) * (0.35 + 0.7 * shade) +
               0.5 * smoothstep(0.9, 0.0, world.y);
  float top = 0.75 + 0.5 * smoothstep(0.4, 0.65, middle) + 0.25 * fine;
  return vec4(mix(rockTopColor, rockColor, cliff), mix(top, face, cliff) + 0.35 * Gathered(slope - 0.2, 14.0));
}
#endif

#ifdef CAVE_FLOOR
// Three layers, each a soft mask whose edge the noise moves.
vec4 Paint(vec3 normal) {
  vec4 layers = texture(floorPaint, (world.xz - area.xy) * area.zw);
  float wide = Noise(world.xz * 0.02).r, middle = Noise(world.xz * 0.085).a, fine = Noise(world.xz * 0.31).r;
  float uneven = (fine - 0.5) * 0.55 + (middle - 0.5) * 0.5, clouds = wide * 0.6 + middle * 0.4;
  float band = smoothstep(0.10, 0.75, layers.r + uneven * 0.8);
  float patches = layers.g + uneven * 0.7 * min(1.0, layers.g * 4.0);
  float path = layers.b + uneven * 0.5 * min(1.0, layers.b * 4.0);
  vec3 color = mix(groundColor, bandColor, band);
  float density = 0.42 + 0.22 * smoothstep(0.45, 0.62, clouds) + 0.16 * Gathered(clouds - 0.5, 55.0) + band * 0.55;

#if PATCHES == 0 // pools
  float is = smoothstep(0.47, 0.53, patches);
  vec2 flow = vec2(world.x * 0.05 - world.z * 0.0125 - time * 0.004, world.z * 0.30 + world.x * 0.07);
  float ripple = Noise(flow).r, second = Noise(flow * vec2(2.1, 1.3) + 0.4).r;
  float line = smoothstep(0.03, 0.0, abs(ripple - 0.55)) * smoothstep(0.45, 0.6, second);
  float inside = 0.55 + 0.35 * smoothstep(0.5, 1.0, patches) + 0.25 * smoothstep(0.4, 0.7, second) - line * 0.5;
  color = mix(color, patchColor, is);
  density = mix(density, inside, is) + Gathered(patches - 0.5, 26.0) * 0.75;
#elif PATCHES == 1 // moss, leaves, ash
  float is = smoothstep(0.42, 0.60, patches);
  color = mix(color, patchColor, is);
  density += is * (0.25 + 0.5 * smoothstep(0.4, 0.7, fine)) + 0.35 * Gathered(patches - 0.48, 22.0);
#elif PATCHES == 2 // ice with cracks
  float is = smoothstep(0.48, 0.52, patches);
  float cracks = smoothstep(0.016, 0.0, abs(Noise(world.xz * 0.11 + 0.3).r - 0.5)) +
                 0.7 * smoothstep(0.012, 0.0, abs(Noise(world.zx * 0.17).a - 0.52));
  color = mix(color, patchColor, is);
  density = mix(density, 0.25 + 0.3 * smoothstep(0.5, 0.9, patches) + cracks * 1.1, is) +
            0.8 * Gathered(patches - 0.5, 30.0);
#else // slabs; where a patch is, they are gone
  vec2 slab = Stones(world.xz / 1.25);
  float is = smoothstep(0.62, 0.50, patches + 0.1 * (slab.y - 0.5));
  float joint = smoothstep(0.93, 0.985, slab.x + (fine - 0.5) * 0.08);
  color = mix(patchColor, mix(groundColor, patchColor, 0.25 * slab.y), is);
  density = mix(density + 0.3,
                0.38 + 0.30 * slab.y * slab.y + 0.2 * smoothstep(0.45, 0.6, clouds) + joint * 0.75, is) + band * 0.3;
#endif

  float on = smoothstep(0.20, 0.32, path) * trail;
  float edge = Gathered(path - 0.24, 18.0) * (1.0 - on) * trail;
  color = mix(color, pathColor, on);
  return vec4(color, mix(density, 0.10 + 0.25 * smoothstep(0.5, 0.75, fine), on) + edge * 0.22);
}
#endif

#ifdef LAMPLIT
uniform vec4 dim; // the last: daylight
uniform vec4 unseen;

// Light falls in two steps, like washes, with the edge that the brush left.
vec3 InLamplight(vec3 lit, float glow, inout float hidden) {
  const vec3 warm = vec3(1.04, 0.93, 0.74), cold = vec3(0.80, 0.98, 1.0);
  vec4 light = texture(lamps, (world.xz - area.xy) * area.zw);
  float uneven = (Noise(world.xz * 0.055 + 0.2).r - 0.5) * 0.34 + (Noise(world.xz * 0.31).r - 0.5) * 0.10;
  float all = max(max(light.g, light.b), light.a * 0.9) + dim.a;
  float first = smoothstep(0.10, 0.24, all + uneven * 0.7), second = smoothstep(0.40, 0.62, all + uneven);
  vec3 tint = mix(vec3(1.0), warm, clamp(light.b * 1.2 + light.g * 0.35, 0.0, 1.0)) *
              mix(vec3(1.0), cold, clamp(light.a * 1.1 - light.b, 0.0, 1.0));
  vec3 dark = mix(dim.rgb, lit * dim.rgb * 1.7, 0.62);
  hidden = max(hidden, Unseen(light, uneven));
  vec3 color = mix(dark, lit * tint, max(0.34 * first + 0.66 * second, glow));
  return color * (1.0 - 0.10 * exp(-abs(all + uneven - 0.5) * 30.0) * (1.0 - glow));
}
#endif

void main() {
#ifdef FADES // apart from the others, since what may leave out pixels cannot be tested for being hidden beforehand
  if (gone.x > 0.0) { // ink that dries away, from the feet up
    float holds = 0.15 + 0.5 * Noise(own.xy * 0.9 + own.z).r + 0.25 * Noise(own.zy * 2.3).a + 0.1 * (1.0 - own.y * 0.5);
    if (holds < gone.x * 1.05) discard;
  }
#endif
  vec3 normal = normalize(facing);
  vec4 laid = Paint(normal);
  vec3 color = kPaper * pow(clamp(laid.rgb / kPaper, 0.02, 1.0), vec3(laid.a));
  float line = 0.0;
#if defined(THINGS) || defined(FIGURES)
  color = mix(color, touchOf.rgb * (0.82 + 0.25 * dot(color, vec3(0.3, 0.59, 0.11))), touchOf.a);
  // The brush presses on and lifts off along the way, and more on the side away from the light.
  float press = Noise(vec2(own.x + own.z * 0.6, own.y + own.z * 0.3) * 0.13 + float(surface.y) * 0.13).r;
  float strength = 0.15 + smoothstep(0.25, 0.75, press) + 0.35 * dot(normal, normalize(vec3(0.7, -0.5, -0.2)));
#ifdef FIGURES
  strength += 0.35; // who moves through the picture must be seen at once
#endif
  line = min(1.0, paint.a * 1.5) * clamp(strength, least, 1.0);
#endif
#ifdef CAVE_ROCK
  line = 0.75 * clamp(0.15 + smoothstep(0.25, 0.75, Noise(vec2(own.x + own.z * 0.6, own.y + own.z * 0.3) * 0.13).r), 0.06, 1.0);
#endif
  float hidden = mist;
  vec3 behind = kPaper;
#ifdef LAMPLIT
#ifdef CAVE_FLOOR
  hidden = smoothstep(0.4, 0.6, texture(floorPaint, (world.xz - area.xy) * area.zw).a);
#endif
  color = InLamplight(color, surface.x == kGlow ? 0.85 : 0.0, hidden);
  behind = unseen.rgb;
#endif
  wash = vec4(color, 1.0);
#ifdef FADES // laid over the finished picture
  if (gone.y > 0.0) wash = vec4(mix(color, behind, hidden), 1.0) * (1.0 - gone.y);
#endif
  data = vec4(float(surface.y & 255u) / 255.0, line, hidden,
              air.w == 0.0 ? 0.5 : clamp(dot(world - eye, ahead) / 90.0, 0.0, 1.0));
}
)";

std::string SolidVertexShader(SolidKind kind) { return Shader(kind, kSolidVertex); }
std::string SolidFragmentShader(SolidKind kind) { return Shader(kind, kSolidFragment); }

// --- Cards: ink on pieces that face the viewer, or lie on the ground ---

const std::string kCardVertexShader = std::string(kView) + R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 size; // from its middle, facing the viewer; the last: a step towards him
layout(location = 2) in vec2 uv;
layout(location = 3) in vec4 color;
layout(location = 4) in uvec4 kind;
layout(location = 7) in vec4 place[3];
layout(location = 10) in vec4 pigment;
uniform float time;
out vec3 world;
out vec2 at;
out vec4 paint;
flat out uint surface;

void main() {
  vec4 point = vec4(position, 1.0);
  world = vec3(dot(place[0], point), dot(place[1], point), dot(place[2], point));
  float scale = length(vec3(place[0].x, place[1].x, place[2].x));
  world += (right * size.x + up * size.y) * scale;
  if (size.y > 0.0 && size.z > 0.0) // what stands up sways a little in the wind
    world += right * (sin(time * 1.3 + position.x * 0.7 + position.z * 0.9 + world.x * 0.3) * 0.03 * size.y * scale);
  at = uv;
  paint = vec4(color.rgb * pigment.rgb, color.a * (1.0 - pigment.a));
  surface = kind.x;
  vec3 nearer = air.w == 0.0 ? -ahead : normalize(eye - world);
  gl_Position = Project(world + nearer * size.z * scale);
}
)";

// Blended so that `keep` of what is below stays: ink darkens it, mist covers it.
const std::string kCardFragmentShader = std::string(kView) + R"(
in vec3 world;
in vec2 at;
in vec4 paint;
flat in uint surface;
uniform sampler2D cards;
layout(location = 0, index = 0) out vec4 add;
layout(location = 0, index = 1) out vec4 keep;
const uint kMist = 12u;

void main() {
  float ink = texture(cards, at).a * paint.a;
  if (surface == kMist) {
    add = vec4(kPaper * ink, ink);
    keep = vec4(1.0 - ink);
  } else if (air.w == 0.0) { // there is nothing below that could be darkened
    add = vec4(paint.rgb * ink, ink);
    keep = vec4(1.0 - ink);
  } else {
    add = vec4(0.0, 0.0, 0.0, 0.0);
#ifdef LAMPLIT
    float hidden = Unseen(texture(lamps, (world.xz - area.xy) * area.zw), 0.0);
#else
    float hidden = Mist(world);
#endif
    keep = vec4(mix(vec3(1.0), paint.rgb, ink * (1.0 - hidden)), 1.0);
  }
}
)";

// --- Ink of effects ---

const std::string kInkVertexShader = std::string(kView) + R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 rim;
layout(location = 3) in vec4 core;
layout(location = 4) in vec4 drying; // dried, soft, edge, covers
out vec2 at;
out vec4 rimOf, coreOf, dryingOf;

void main() {
  at = uv;
  rimOf = rim;
  coreOf = core;
  dryingOf = drying;
  gl_Position = Project(position);
}
)";

const char kInkFragmentShader[] = R"(#version 330 core
in vec2 at;
in vec4 rimOf, coreOf, dryingOf;
uniform sampler2D pieces; // red: when it dries, green: how dense it is
uniform float alpha;      // of the whole picture
layout(location = 0, index = 0) out vec4 add;
layout(location = 0, index = 1) out vec4 keep;

void main() {
  vec2 piece = texture(pieces, at).rg;
  float wet = piece.r - dryingOf.x * 1.02;
  float ink = clamp(wet / max(dryingOf.y, 0.004), 0.0, 1.0);
  if (ink <= 0.0) discard;
  vec3 color = mix(rimOf.rgb, coreOf.rgb, smoothstep(dryingOf.z * 0.6, dryingOf.z * 1.4 + 0.01, wet));
  // A wash is uneven, and pools at its rim.
  ink *= alpha * rimOf.a * min(1.0, (0.45 + 0.75 * piece.g) * (1.0 + 0.35 * (1.0 - smoothstep(0.0, 0.22, wet))));
  add = vec4(color * ink * dryingOf.w, ink);
  keep = vec4(1.0 - ink + ink * color * (1.0 - dryingOf.w), 1.0 - ink);
}
)";

// --- The whole picture ---

const char kWholePictureShader[] = R"(#version 330 core
out vec2 uv;
void main() {
  uv = vec2(gl_VertexID % 2, gl_VertexID / 2) * 2.0;
  gl_Position = vec4(uv * 2.0 - 1.0, 0.0, 1.0);
}
)";

// What the passes over finished pixels know of what was drawn there.
static const char kData[] = R"(#version 330 core
uniform sampler2D data;
uniform float brush; // radius of an outline in pixels

vec4 At(vec2 pixels) { // from the middle of this one
  ivec2 last = textureSize(data, 0) - 1;
  return texelFetch(data, clamp(ivec2(gl_FragCoord.xy + pixels), ivec2(0), last), 0);
}
bool Parted(vec4 a, vec4 b) { return abs(a.a - b.a) > 0.02 + 0.05 * b.a; }
)";

// Leaves only the pixels beside which something else begins. The dear parts of the next passes are for these alone.
const std::string kEdgeFragmentShader = std::string(kData) + R"(
void main() {
  vec4 here = At(vec2(0.0));
  bool edge = false;
  for (int i = 0; i < 4; i++) {
    vec4 far = At(vec2(i < 2 ? i * 2 - 1 : 0, i < 2 ? 0 : i * 2 - 5) * brush * 1.4);
    edge = edge || far.r != here.r || Parted(far, here);
  }
  if (!edge) discard;
}
)";

// Grain, mist and the painted mountains behind it; on edges outlines, too.
static const char kPaperFragment[] = R"(
const vec3 kPaper = vec3(0.955, 0.925, 0.86), kInk = vec3(0.17, 0.15, 0.14);
in vec2 uv;
out vec4 result;
uniform sampler2D washes, noise, mountains;
uniform vec2 pixel;   // one of them, as a part of the picture
uniform float grain;  // pixels of the screen for one of the paper
uniform vec4 horizon; // lower edge and height of the mountains, their width and shift
uniform float ofWorld;
#ifdef LAMPLIT
uniform vec4 unseen;
#endif

#ifdef EDGES
// There is ink where enough of the pixels around belong to something else; the nearer of both draws the line, and stands
// in its own mist.
uniform vec4 mark; // the colour around the one thing that has a coloured line

float Outline(vec4 here, inout float mist, inout vec3 pen) {
  float id = floor(here.r * 255.0 + 0.5), object = floor(id / 16.0), nearest = here.a, strength = here.g;
  float outside = 0.0, between = 0.0, marked = 0.0;
  for (int i = 0; i < 12; i++) {
    float turn = float(i) * 0.5236 + 0.13;
    vec4 tap = At(vec2(cos(turn), sin(turn)) * brush * (i % 2 == 0 ? 1.0 : 0.72));
    float tapId = floor(tap.r * 255.0 + 0.5);
    outside += floor(tapId / 16.0) != object || Parted(tap, here) ? 1.0 : 0.0;
    between += tapId != id ? 1.0 : 0.0;
    marked += floor(tapId / 16.0) == 15.0 && object != 15.0 ? 1.0 : 0.0;
    if (tap.a < nearest - 0.006) {
      nearest = tap.a;
      strength = tap.g;
      mist = tap.b;
    } else if (tap.a < nearest + 0.006) {
      strength = max(strength, tap.g);
    }
  }
  if (mark.a * marked > 0.5) {
    pen = mark.rgb;
    mist *= 0.5;
    return 1.0;
  }
  float share = mix(0.42, 0.05, clamp(strength, 0.0, 1.0));
  float ink = max(smoothstep(share - 0.12, share + 0.12, outside / 12.0),
                  0.75 * smoothstep(share + 0.03, share + 0.3, between / 12.0));
  return ink * smoothstep(0.02, 0.15, strength);
}
#endif

void main() {
  vec4 here = At(vec2(0.0));
  vec2 paper = gl_FragCoord.xy / grain;
  float fine = texelFetch(noise, ivec2(paper) & 255, 0).g, cloudy = texelFetch(noise, ivec2(paper * 0.62) & 255, 0).a;
  float ink = 0.0, mist = here.b;
  vec3 pen = kInk;
#ifdef EDGES
  ink = Outline(here, mist, pen);
  vec3 color = vec3(0.0);
  for (int i = 0; i < 4; i++) color += 0.25 * texture(washes, uv + pixel * (vec2(i % 2, i / 2) - 0.5)).rgb;
#else
  vec3 color = texelFetch(washes, ivec2(gl_FragCoord.xy), 0).rgb;
#endif
  float density = 1.0 + (fine - 0.5) * 0.35 + (cloudy - 0.5) * 0.25;
  color = kPaper * pow(clamp(color / kPaper, 0.01, 1.0), vec3(density));
  if (ofWorld == 0.0) {
    float covered = max(here.r > 0.0 ? 1.0 : 0.0, ink);
    result = vec4(mix(color, pen, ink * (0.80 + 0.25 * cloudy)) * covered, covered);
    return;
  }
#ifdef LAMPLIT // one wash of ink that clouds a little
  vec3 far = unseen.rgb * (0.86 + 0.34 * texelFetch(noise, ivec2(paper * 0.28) & 255, 0).r), behind = far;
#else
  vec3 far = kPaper, behind = kPaper;
  vec2 sky = vec2(uv.x * horizon.z + horizon.w, 1.0 - (uv.y - horizon.x) / horizon.y);
  if (here.b > 0.8 && sky.y > 0.0 && sky.y < 1.0) behind = textureLod(mountains, sky, 0.0).rgb;
#endif
  color = mix(color, mix(far, behind, smoothstep(0.82, 1.0, here.b)), here.b);
  color = mix(color, mix(pen, far, mist * 0.9), ink * (0.80 + 0.25 * cloudy) * (1.0 - mist * 0.85));
  color *= 0.985 + 0.03 * fine;
  vec2 off = uv - vec2(0.5, 0.62);
  color *= mix(vec3(1.0), vec3(0.96, 0.94, 0.90), smoothstep(0.16, 0.5, dot(off, off)));
  result = vec4(color, 1.0);
}
)";

std::string PaperFragmentShader(bool edges) {
  return std::string(kData) + (edges ? "#define EDGES\n" : "") + kPaperFragment;
}

// Smooths the steps of edges, along the edge.
const char kSmoothFragmentShader[] = R"(#version 330 core
in vec2 uv;
out vec4 result;
uniform sampler2D picture;
uniform vec2 pixel;

float Light(vec4 c) { return dot(c.rgb + vec3(0.93) * (1.0 - c.a), vec3(0.3, 0.59, 0.11)); }
float LightAt(float x, float y) { return Light(texture(picture, uv + vec2(x, y) * pixel)); }

void main() {
  vec4 color = texture(picture, uv);
  float nw = LightAt(-1, 1), ne = LightAt(1, 1), sw = LightAt(-1, -1), se = LightAt(1, -1), here = Light(color);
  float low = min(here, min(min(nw, ne), min(sw, se))), high = max(here, max(max(nw, ne), max(sw, se)));
  if (high - low > 0.07) {
    vec2 along = vec2(sw + se - nw - ne, nw + sw - ne - se);
    along /= min(abs(along.x), abs(along.y)) + max((nw + ne + sw + se) * 0.03, 0.008);
    along = clamp(along, -4.0, 4.0) * pixel;
    vec4 near = 0.5 * (texture(picture, uv - along / 6.0) + texture(picture, uv + along / 6.0));
    vec4 far = 0.5 * (texture(picture, uv - along * 0.5) + texture(picture, uv + along * 0.5));
    vec4 wide = 0.5 * (near + far);
    color = Light(wide) < low || Light(wide) > high ? near : wide;
  }
  result = color;
}
)";

const char kCopyFragmentShader[] = R"(#version 330 core
in vec2 uv;
out vec4 result;
uniform sampler2D picture;
uniform float alpha;
uniform sampler2D grades; // colours in place of others: squares of red and green, one for each shade of blue
uniform float shades;     // on each side of a square; 0 leaves all colours as they are

vec3 GradeIn(float square, vec3 color) {
  vec2 place = color.rg * (shades - 1.0) + 0.5;
  return texture(grades, vec2(square * shades + place.x, place.y) / vec2(shades * shades, shades)).rgb;
}

vec3 Graded(vec3 color) {
  if (shades < 1.0) return color;
  float square = color.b * (shades - 1.0);
  return mix(GradeIn(floor(square), color), GradeIn(ceil(square), color), fract(square));
}

void main() {
  vec4 color = texture(picture, uv);
  result = vec4(Graded(clamp(color.rgb, 0.0, 1.0)), color.a) * alpha;
}
)";

} // namespace orvane

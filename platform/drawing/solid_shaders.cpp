// The washes of everything that has a shape: ground, water, rock, houses and figures.
#include "platform/drawing/scene_shaders.h"

namespace orvane {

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
#if defined(CAVE) || defined(GROUND) // its pieces are one
  surface = uvec2(kind.x, 224u + kind.y % 16u);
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
                                             "#define GROUND\n#define SLOPE\n",
                                             "#define CAVE\n#define CAVE_ROCK\n",
                                             "#define CAVE\n#define CAVE_FLOOR\n"};
  return WithDefines(kViewShader, kDefines[static_cast<size_t>(kind)]) + text;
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

float shines = 0.0;  // through the mist
float contour = 0.0; // strength of the line around rocks

#if defined(GROUND) || defined(NIGHT)
uniform sampler2D light; // over the ground: red in the sun, green near lamps
uniform vec4 groundArea; // its corner, and 1 / its size

vec2 LightOn(vec2 place) { return texture(light, (place - groundArea.xy) * groundArea.zw).rg; }
#endif

#ifdef GROUND
#ifdef SLOPE
// Dry strokes that run down a slope, along the nearest two of eight directions. The brush lifts off here and there.
float Strokes(vec3 normal) {
  vec2 down = normalize(normal.xz + 0.0001), side = abs(down);
  vec2 turned = vec2(world.x - world.z, world.x + world.z) * 0.7071;
  vec2 straight = side.x > side.y ? vec2(world.z, world.x * sign(down.x)) : vec2(world.x, world.z * sign(down.y));
  vec2 slanting = (down.x * down.y > 0.0 ? turned : turned.yx) * vec2(1.0, sign(down.x));
  const vec2 kBrush = vec2(0.24, 0.06);
  vec2 fall = vec2(0.0, world.y);
  return mix(Noise((slanting - fall) * kBrush).b, Noise((straight - fall) * kBrush).b,
             smoothstep(0.90, 0.95, max(side.x, side.y)));
}
#endif

// Bare paper along a path, whose edge is hard here and soft there. `at` has the distances from the middle of the path
// and from the water.
vec4 Paint(vec3 normal) {
  vec4 wide = Noise(world.xz * 0.02), middle = Noise(world.xz * 0.085);
  float fine = Noise(world.xz * 0.31).r;
  float patches = wide.r * 0.6 + middle.a * 0.4;
  vec3 color = mix(paint.rgb, vec3(0.80, 0.74, 0.61), 0.55 * smoothstep(0.50, 0.72, wide.a));
  float density = 0.46 + 0.26 * smoothstep(0.45, 0.60, patches) + 0.17 * exp(-abs(patches - 0.5) * 55.0);
  float soft = mix(0.04, 0.5, smoothstep(0.42, 0.62, wide.r)); // where edges are
  float gap = middle.r * 0.55 + fine * 0.45 + (wide.a - 0.5) * 0.3, bare = smoothstep(0.68, 0.71 + soft * 0.3, gap);
  density = mix(density, 0.24, bare) + 0.12 * exp(-abs(gap - 0.68) * 60.0) * (1.0 - bare) * (1.0 - soft * 1.6);

#ifdef SLOPE // a pale wash, darker away from the light and towards the top, with strokes in groups
  float steep = smoothstep(0.06, 0.30, (1.0 - normal.y) * (0.6 + 0.8 * middle.a));
  float shade = smoothstep(0.62, 0.30, 0.5 + 0.5 * dot(normal, toSun) + (wide.a - 0.5) * 0.3);
  float stroke = smoothstep(0.58, 0.74, Strokes(normal)) * smoothstep(0.40, 0.62, middle.r * 0.6 + fine * 0.4);
  color = mix(color, mix(vec3(0.62, 0.61, 0.55), vec3(0.46, 0.49, 0.49), smoothstep(0.0, 9.0, world.y)), steep);
  float face = 0.20 + 0.14 * smoothstep(0.4, 0.6, patches) + 0.30 * shade + stroke * (0.25 + 0.3 * shade);
  density = mix(density, face, steep);
  contour = 0.38 * steep * smoothstep(0.35, 0.6, middle.a);
#else
  const float steep = 0.0;
#endif

  float edge = at.x + (fine - 0.5) * 0.75 + (middle.a - 0.5) * 0.9;
  float path = (1.0 - smoothstep(1.0 - soft, 1.0 + soft * 0.4, edge)) * (1.0 - steep);
  density = mix(density, 0.05 + 0.10 * smoothstep(0.55, 0.75, fine), path);
  density += 0.20 * exp(-abs(edge - 1.12) * 14.0) * (1.0 - path) * (1.0 - soft * 1.6) * (1.0 - steep);

  // Banks are wet earth.
  float wet = smoothstep(4.0, 3.0, at.y + (fine - 0.5) * 0.8);
  color = mix(color, vec3(0.56, 0.55, 0.47), wet * 0.7);
  density += 0.45 * wet;
  shines = 0.4 * wet;

  // A thin wash where things stand in the light, with paint gathered at its edge.
  float dark = 1.0 - LightOn(world.xz).r + (fine - 0.5) * 0.3;
#ifdef NIGHT
  dark -= 1.5 * LightOn(world.xz).g; // lanterns reach where the moon does not
#endif
  float inShade = smoothstep(0.35, 0.60, dark);
  color = mix(color, vec3(0.60, 0.63, 0.65), 0.45 * inShade);
  return vec4(color, density + 0.26 * inShade + 0.12 * exp(-abs(dark - 0.45) * 16.0));
}
#endif

#ifdef WATER
// Deep water is darker. Thin lines run along the banks and drift; the brush lifts off here and there.
vec4 Paint(vec3 normal) {
  vec4 wide = Noise(world.xz * 0.05 - vec2(time * 0.006, 0.0));
  float wave = fract(at.y * 1.3 + (wide.r - 0.5) * 1.5 + (wide.a - 0.5) * 0.5);
  float wet = smoothstep(0.50, 0.64, Noise(world.xz * vec2(0.055, 0.11) - vec2(time * 0.012, 0.0)).r);
  float line = smoothstep(0.07, 0.0, abs(wave - 0.5)) * wet * smoothstep(0.3, 0.9, at.y);
  shines = 0.5;
  float density = 0.35 + 0.75 * smoothstep(0.2, 1.0, at.x) * smoothstep(0.30, 0.70, wide.r) + 0.2 * wet;
  return vec4(mix(paint.rgb, vec3(0.38, 0.44, 0.46), line), density + 0.6 * line + 0.5 * exp(-abs(at.x - 0.12) * 18.0));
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
              smoothstep(0.54, 0.76, brush.b) * (0.2 + 0.6 * shade) * smoothstep(0.3, 0.55, cloud.a) *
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

#ifdef NIGHT
// The moon lays silver on what faces it, and lanterns gold around them. Both keep their colour when the hour darkens
// the picture, see kCopyFragmentShader.
vec3 AtNight(vec3 color, vec3 normal) {
#ifdef THINGS
  float moon = smoothstep(0.45, 0.85, dot(normal, toSun)) * (surface.x == kRoof ? 1.0 : 0.0);
  color *= 1.0 + moon * vec3(0.45, 0.62, 0.75);
#endif
#ifdef WATER
  // A path of glints towards the moon, wherever one stands.
  float beside = (world.x - eye.x + 0.25 * (world.z - eye.z) - 4.0) * 0.16;
  vec2 flow = vec2(world.x * 0.07 + time * 0.006, world.z * 0.5 - time * 0.010);
  float glint = smoothstep(0.07, 0.03, abs(Noise(flow).r - 0.5));
  color = mix(color * 0.9, vec3(0.68, 0.86, 0.96), glint * exp(-beside * beside));
#endif
  float uneven = (Noise(world.xz * 0.085).a - 0.5) * 0.2;
  float lamp = LightOn(world.xz).g * smoothstep(4.5, 1.5, world.y);
  float near = 0.35 * smoothstep(0.02, 0.30, lamp + uneven * 0.5) + 0.65 * smoothstep(0.25, 0.80, lamp + uneven);
#ifdef WATER
  return mix(color, vec3(0.98, 0.76, 0.42), near * (0.15 + 0.75 * glint));
#else
  return mix(color, color * vec3(1.03, 0.84, 0.52), near);
#endif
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
  float density = 0.42 + 0.22 * smoothstep(0.45, 0.62, clouds) + 0.16 * Gathered(clouds - 0.5, 55.0) + band * 0.55;
  vec3 color = mix(groundColor, bandColor, band);
#if PATCHES != 3
  // Bare earth in a second tone with the edge of a wash, torn by cracks; dust has drifted over the rest.
  float bare = Noise(world.xz * 0.052 + 0.35).r + (fine - 0.5) * 0.10, earth = smoothstep(0.505, 0.535, bare);
  vec4 torn = Noise(world.xz * 0.12 + 0.3);
  float crack = smoothstep(0.020, 0.004, abs(torn.r - 0.5)) * smoothstep(0.34, 0.48, torn.a);
  float dust = Noise(vec2(world.x * 0.045 + world.z * 0.02, world.z * 0.26 - world.x * 0.07)).r;
  float drift = smoothstep(0.035, 0.0, abs(dust - 0.5)) * smoothstep(0.45, 0.60, middle);
  color = mix(color, bandColor, 0.7 * earth);
  density += (0.18 * earth + 0.45 * Gathered(bare - 0.51, 45.0) + 1.1 * crack * earth + 0.45 * drift * (1.0 - earth)) *
             (1.0 - band);
#endif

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
#ifdef NIGHT
  color = AtNight(color, normal);
#endif
  float line = contour;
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
  float hidden = mist * (1.0 - shines);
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

} // namespace orvane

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

const char kViewShader[] = R"(#version 330 core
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

// --- Cards: ink on pieces that face the viewer, or lie on the ground ---

const std::string kCardVertexShader = std::string(kViewShader) + R"(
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
out float mist;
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
#ifdef LAMPLIT
  mist = 0.0;
#else
  mist = Mist(world);
#endif
  vec3 nearer = air.w == 0.0 ? -ahead : normalize(eye - world);
  gl_Position = Project(world + nearer * size.z * scale);
}
)";

// Blended so that `keep` of what is below stays: ink darkens it, mist covers it.
const std::string kCardFragmentShader = std::string(kViewShader) + R"(
in vec3 world;
in vec2 at;
in vec4 paint;
in float mist;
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
    float hidden = mist;
#endif
    keep = vec4(mix(vec3(1.0), paint.rgb, ink * (1.0 - hidden)), 1.0);
  }
}
)";

// --- Ink of effects ---

const std::string kInkVertexShader = std::string(kViewShader) + R"(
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
uniform float rough;  // how much of it shows in the washes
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
  float density = 1.0 + ((fine - 0.5) * 0.35 + (cloudy - 0.5) * 0.25) * rough;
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
uniform vec3 hour; // the light that lies over everything

#ifdef GRADED
uniform sampler2D grades; // colours in place of others: squares of red and green, one for each shade of blue
uniform float shades;     // on each side of a square

vec3 GradeIn(float square, vec3 color) {
  vec2 place = color.rg * (shades - 1.0) + 0.5;
  // Not a smaller copy, in which the squares run into each other: neighbours on the screen may need distant ones.
  return textureLod(grades, vec2(square * shades + place.x, place.y) / vec2(shades * shades, shades), 0.0).rgb;
}

vec3 Graded(vec3 color) {
  float square = color.b * (shades - 1.0);
  return mix(GradeIn(floor(square), color), GradeIn(ceil(square), color), fract(square));
}
#else
vec3 Graded(vec3 color) { return color; }
#endif

void main() {
  vec4 color = texture(picture, uv);
  // Lanterns, fires and windows have a light of their own, and so has what the moon shines on.
  float shines = smoothstep(0.12, 0.52, color.r - color.b) * smoothstep(0.55, 0.9, color.r) +
                 smoothstep(0.06, 0.26, color.b - color.r) * smoothstep(0.50, 0.90, color.b);
  result = vec4(Graded(clamp(color.rgb * mix(hour, vec3(1.0), shines), 0.0, 1.0)), color.a) * alpha;
}
)";

} // namespace orvane

#include "platform/drawing/scene_painter.h"

#include "platform/clock.h"
#include "platform/degrees.h"
#include "platform/drawing/changed_areas.h"
#include "platform/drawing/ink_cards.h"
#include "platform/drawing/lamplight.h"
#include "platform/drawing/paper_noise.h"
#include "platform/drawing/scene_look.h"

#include <algorithm>
#include <cstddef>
#include <map>
#include <utility>

namespace orvane {

static const float kDesignHeight = 960; // pixels of the picture that brushes and paper were made for

// What everything with a shape is drawn into.
struct SolidLayers {
  GlTexture washes, data, depth;
  GlFramebuffer framebuffer;
};

static SolidLayers NewSolidLayers(int width, int height) {
  SolidLayers layers;
  layers.washes = NewTexture(width, height, nullptr, {});
  layers.data = NewTexture(width, height, nullptr, {.filter = GL_NEAREST});
  layers.depth = NewTexture(
      width, height, nullptr,
      {.stored = GL_DEPTH24_STENCIL8, .given = GL_DEPTH_STENCIL, .type = GL_UNSIGNED_INT_24_8, .filter = GL_NEAREST});
  layers.framebuffer = NewFramebuffer({layers.washes, layers.data}, layers.depth);
  return layers;
}

// All that one picture is made on.
struct ScenePainter::Canvas {
  int width = 0, height = 0;
  SolidLayers solids, still; // the second: only what stands still, to begin the first with
  size_t stillLook = 0;      // of what is in there, 0 for nothing
  GlTexture picture, overlay;
  GlFramebuffer paper, above; // the last: smoothed edges, and ink that lies over the finished picture
  ChangedAreas changed;
  float paintedAt = -1; // when all of it was painted for pictures that follow
  float time = 0;       // of what moves by itself, like water
  Vector2 Pixel() const { return {1 / static_cast<float>(width), 1 / static_cast<float>(height)}; }
};

ScenePainter::Canvas& ScenePainter::CanvasOf(int width, int height) {
  constexpr size_t kKept = 4; // sizes: the world's and those of figures in windows
  const auto known = std::ranges::find_if(
      m_canvases, [&](const auto& canvas) { return canvas->width == width && canvas->height == height; });
  if (known != m_canvases.end()) return **known;
  if (m_canvases.size() == kKept) m_canvases.erase(m_canvases.begin());
  auto canvas = std::make_unique<Canvas>();
  canvas->width = width;
  canvas->height = height;
  canvas->solids = NewSolidLayers(width, height);
  canvas->picture = NewTexture(width, height, nullptr, {});
  canvas->overlay = NewTexture(width, height, nullptr, {});
  canvas->paper = NewFramebuffer({canvas->picture}, canvas->solids.depth);
  canvas->above = NewFramebuffer({canvas->overlay}, canvas->solids.depth);
  m_canvases.push_back(std::move(canvas));
  return *m_canvases.back();
}

struct ScenePainter::Programs {
  explicit Programs(const std::string& defines)
      : cards("cards", WithDefines(kCardVertexShader, defines), WithDefines(kCardFragmentShader, defines)),
        paper("paper", kWholePictureShader, WithDefines(PaperFragmentShader(false), defines)),
        outlines("outlines", kWholePictureShader, WithDefines(PaperFragmentShader(true), defines)) {
    const bool lamplit = defines.find("LAMPLIT") != defines.npos;
    const SolidKind end = lamplit ? SolidKind::Count : SolidKind::CaveRock;
    for (auto kind = SolidKind(); kind != end; kind = static_cast<SolidKind>(static_cast<int>(kind) + 1))
      solids.emplace_back("solids", WithDefines(SolidVertexShader(kind), defines),
                          WithDefines(SolidFragmentShader(kind), defines));
  }
  std::vector<GlProgram> solids; // by SolidKind
  GlProgram cards, paper, outlines;
};

const ScenePainter::Programs& ScenePainter::ProgramsFor(const ScenePicture& picture) {
  const std::string defines = picture.lamplight ? picture.lamplight->Defines() : picture.night ? "#define NIGHT\n" : "";
  std::unique_ptr<Programs>& known = m_programs[defines];
  if (!known) known = std::make_unique<Programs>(defines);
  return *known;
}

ScenePainter::ScenePainter(LoadedTextures& textures)
    : m_textures(textures), m_ink("ink", kInkVertexShader, kInkFragmentShader),
      m_edges("edges", kWholePictureShader, kEdgeFragmentShader),
      m_smooth("smoothing", kWholePictureShader, kSmoothFragmentShader),
      m_copy("copying", kWholePictureShader, kCopyFragmentShader),
      m_gradedCopy("copying", kWholePictureShader, WithDefines(kCopyFragmentShader, "#define GRADED\n")),
      m_poses(NewBuffer()), m_inkCorners(NewBuffer()), m_inkOrder(NewBuffer()), m_nothing(NewArray()),
      m_inkArray(NewArray()) {
  ProgramsFor({}); // most pictures are painted with these
  m_noise = NewTexture(kNoiseSide, kNoiseSide, PaintNoise().data(), {.edge = GL_REPEAT, .smallerCopies = 8});
  const uint8_t paper[] = {244, 236, 219, 0}; // seen where it is asked for its colour, else nothing
  m_blank = NewTexture(1, 1, paper, {});
  GLuint poses = 0;
  glGenTextures(1, &poses);
  m_poseTexture = GlTexture(poses);
}

ScenePainter::~ScenePainter() = default;

// --- The passes ---

void ScenePainter::SetView(const GlProgram& program, const ScenePicture& picture, const Canvas& canvas) const {
  const Eye& eye = picture.eye;
  const float high = eye.fieldOfView > 0 ? std::tan(eye.fieldOfView * kDegree / 2) : eye.unitsHigh / 2;
  const float wide = high * static_cast<float>(canvas.width) / static_cast<float>(canvas.height);
  program.Use();
  program.Set("eye", eye.position);
  program.Set("right", eye.axes.right);
  program.Set("up", eye.axes.up);
  program.Set("ahead", eye.axes.ahead);
  program.Set("lens", Color{wide, high, eye.near, eye.far});
  program.Set("air", Color{eye.mistStart, eye.mistEnd, eye.bend, picture.world ? 1.f : 0.f});
  program.Set("time", canvas.time);
  program.SetTexture("noise", 0, m_noise);
  if (picture.lamplight) SetLamplight(program, picture);
}

void ScenePainter::Overlay::Show(const std::shared_ptr<const Picture>& next) {
  if (next == picture) return;
  picture = next;
  if (next) texture = NewTexture(next->width, next->height, next->pixels.data(), {.given = GL_BGRA});
}

static Vector3 RgbOf(Color color) { return {color.r, color.g, color.b}; }

void ScenePainter::SetLamplight(const GlProgram& program, const ScenePicture& picture) const {
  const Lamplight& light = *picture.lamplight;
  program.SetTexture("lamps", 2, m_lamps.texture ? m_lamps.texture : m_blank);
  program.SetTexture("floorPaint", 3, m_floor.texture ? m_floor.texture : m_blank);
  program.Set("area", Color{light.area.x, light.area.y, 1 / light.area.width, 1 / light.area.height});
  program.Set("dim", Color{light.dim.r, light.dim.g, light.dim.b, light.daylight});
  program.Set("unseen", light.unseen);
  program.Set("trail", light.trail);
  program.Set("groundColor", RgbOf(light.ground));
  program.Set("bandColor", RgbOf(light.band));
  program.Set("patchColor", RgbOf(light.patch));
  program.Set("pathColor", RgbOf(light.path));
  program.Set("rockColor", RgbOf(light.rock));
  program.Set("rockTopColor", RgbOf(light.rockTop));
}

void ScenePainter::DrawKind(SolidKind kind, const ScenePicture& picture, const Canvas& canvas,
                            const std::vector<Run>& runs, Pass pass) const {
  static constexpr GpuPieces::Layer kLayerOf[] = {GpuPieces::Solid, GpuPieces::Solid,    GpuPieces::Solid,
                                                  GpuPieces::Solid, GpuPieces::Water,    GpuPieces::Ground,
                                                  GpuPieces::Slope, GpuPieces::CaveRock, GpuPieces::CaveFloor};
  const GpuPieces::Layer layer = kLayerOf[static_cast<size_t>(kind)];
  const bool bends = kind == SolidKind::Figures || kind == SolidKind::FadingFigures;
  const bool fades = kind == SolidKind::FadingFigures || kind == SolidKind::FadingThings;
  const auto belongs = [&](const Run& run) {
    return run.Has(layer) && run.bends == bends && run.pass == pass &&
           (layer != GpuPieces::Solid || run.fades == fades);
  };
  if (std::ranges::none_of(runs, belongs)) return;
  const GlProgram& program = m_current->solids[static_cast<size_t>(kind)];
  SetView(program, picture, canvas);
  program.Set("toSun", picture.toSun);
  if (bends) program.SetTexture("poses", 1, m_poseTexture, GL_TEXTURE_BUFFER);
  if (kind == SolidKind::Ground || kind == SolidKind::Slope || picture.night) {
    const SceneLook& look = SceneLook::GetInstance();
    const Rect& area = look.groundArea;
    program.SetTexture("light", 2, ImageOf(look.groundLight.c_str()));
    program.Set("groundArea", Color{area.x, area.y, 1 / std::max(area.width, 1.f), 1 / std::max(area.height, 1.f)});
  }
  for (const Run& run : runs)
    if (belongs(run)) m_pieces.Draw(run, layer);
}

// What the stencil says of a pixel. Around figures in a window there is nothing, and nothing is done for it.
enum Stencil : GLint { kNothing, kEdge, kFigure, kAny };

static void BeginSolids(const ScenePicture& picture, GLuint framebuffer) {
  glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
  glDepthMask(GL_TRUE);
  const float paper[] = {0.955f, 0.925f, 0.86f, 1}, nothing[] = {0, 0, 1, 1};
  glClearBufferfv(GL_COLOR, 0, paper);
  glClearBufferfv(GL_COLOR, 1, nothing);
  glClearBufferfi(GL_DEPTH_STENCIL, 0, 1, kNothing);
  if (!picture.world) {
    glEnable(GL_STENCIL_TEST);
    glStencilFunc(GL_ALWAYS, kFigure, kAny);
    glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
  }
}

// Begins with what is there already.
static void CopySolids(GLuint from, GLuint to, int width, int height) {
  glBindFramebuffer(GL_FRAMEBUFFER, to);
  glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
  const auto copy = [&](GLbitfield what) {
    glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, what, GL_NEAREST);
  };
  const GLenum colors[] = {GL_COLOR_ATTACHMENT0, GL_COLOR_ATTACHMENT1};
  for (const GLenum color : colors) {
    glReadBuffer(color);
    glDrawBuffers(1, &color);
    copy(GL_COLOR_BUFFER_BIT);
  }
  glDrawBuffers(2, colors);
  copy(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
}

void ScenePainter::DrawSolids(const ScenePicture& picture, const Canvas& canvas, const std::vector<Run>& runs,
                              Which which) const {
  const auto flows = [](SolidKind kind) { return kind == SolidKind::Water || kind == SolidKind::CaveFloor; };
  glDisable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA); // with the one of cards nothing is drawn into two textures at once
  glDepthMask(GL_TRUE);
  glEnable(GL_DEPTH_TEST);
  glEnable(GL_CULL_FACE);
  glFrontFace(GL_CW);
  // The ground comes last, since it is dear and mostly hidden.
  for (const SolidKind kind :
       {SolidKind::Figures, SolidKind::FadingFigures, SolidKind::Things, SolidKind::FadingThings, SolidKind::Water,
        SolidKind::Ground, SolidKind::Slope, SolidKind::CaveRock, SolidKind::CaveFloor})
    if ((picture.lamplight || kind < SolidKind::CaveRock) &&
        (which == Which::All || flows(kind) == (which == Which::Flowing)))
      DrawKind(kind, picture, canvas, runs);
  glDisable(GL_CULL_FACE);
}

// What stands still is drawn once and copied from then on, until some of it changes. Water flows, so it is left out.
void ScenePainter::KeepStill(const ScenePicture& picture, Canvas& canvas) {
  const size_t look = canvas.changed.StillLook();
  if (std::exchange(canvas.stillLook, look) == look || look == 0) return;
  if (!canvas.still.framebuffer) canvas.still = NewSolidLayers(canvas.width, canvas.height);
  BeginSolids(picture, canvas.still.framebuffer);
  const auto isStill = [&](const ScenePicture::Piece& piece) { return canvas.changed.IsStill(piece); };
  DrawSolids(picture, canvas, m_pieces.Arrange(picture, isStill), Which::Standing);
}

void ScenePainter::DrawWhole() const {
  glBindVertexArray(m_nothing);
  glDrawArrays(GL_TRIANGLES, 0, 3);
}

// Pixels that are painted for one that is shown, each way. Smoothed edges do the rest.
static float Fineness(const ScenePicture& picture) { return picture.closeUp ? 1.5f : 1; }

static float ScaleOf(const ScenePicture& picture, int height) { // of brush and paper; in windows they stay as they are
  return picture.world ? static_cast<float>(height) / kDesignHeight : Fineness(picture);
}

// Sets the stencil where something else begins, so that the dear parts are done only there.
void ScenePainter::MarkEdges(const ScenePicture& picture, const Canvas& canvas) {
  glBindFramebuffer(GL_FRAMEBUFFER, canvas.paper);
  glDisable(GL_DEPTH_TEST);
  glDepthMask(GL_FALSE);
  glEnable(GL_STENCIL_TEST);
  glStencilFunc(GL_ALWAYS, kEdge, kAny);
  glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
  glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_FALSE);
  m_edges.Use();
  m_edges.SetTexture("data", 0, canvas.solids.data);
  m_edges.Set("brush", std::max(1.f, 1.6f * ScaleOf(picture, canvas.height)));
  DrawWhole();
  glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
  glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
}

static std::string Mountains() {
  const std::shared_ptr<Material>& sky = SceneLook::GetInstance().sky;
  const auto named = sky ? sky->textures.find("_MainTex") : std::map<std::string, std::string>::iterator();
  return sky && named != sky->textures.end() ? named->second : "ink_mountains";
}

// The lower the camera looks, the further down the mountains stand; they pass by as it turns and walks.
static Color Horizon(const Eye& eye) {
  const Vector3 ahead = eye.axes.ahead;
  const float steep = std::clamp(-ahead.y / 0.707f, 0.f, 1.f);
  const float turn = std::atan2(ahead.x, ahead.z) / (2 * 3.14159265f);
  return {std::lerp(0.50f, 0.70f, steep), std::lerp(0.52f, 0.36f, steep), 0.45f,
          0.28f + turn * 2 + eye.position.x * 0.0015f};
}

static Color ColorOfMark(const ScenePicture& picture) {
  const auto marked = std::ranges::find_if(picture.pieces, &ScenePicture::Piece::marked);
  if (marked == picture.pieces.end()) return {0, 0, 0, 0};
  const Color color = marked->touch.color;
  return {color.r, color.g, color.b, 1};
}

void ScenePainter::DrawPaper(const ScenePicture& picture, const Canvas& canvas) {
  const float scale = ScaleOf(picture, canvas.height), nothing[] = {0, 0, 0, 0};
  if (!picture.world) glClearBufferfv(GL_COLOR, 0, nothing);
  for (const bool edges : {false, true}) {
    const GlProgram& program = edges ? m_current->outlines : m_current->paper;
    program.Use();
    program.SetTexture("washes", 0, canvas.solids.washes);
    program.SetTexture("data", 1, canvas.solids.data);
    program.SetTexture("noise", 2, m_noise);
    program.SetTexture("mountains", 3, ImageOf(Mountains().c_str()));
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_REPEAT);
    program.Set("pixel", canvas.Pixel());
    program.Set("brush", std::max(1.f, 1.6f * scale));
    program.Set("grain", std::max(0.75f, scale));
    program.Set("rough", picture.closeUp || picture.night ? 0.4f : 1.f); // or cloth and ground near lamps look dirty
    program.Set("ofWorld", picture.world ? 1.f : 0.f);
    program.Set("horizon", Horizon(picture.eye));
    if (edges) program.Set("mark", ColorOfMark(picture));
    if (picture.lamplight) program.Set("unseen", picture.lamplight->unseen);
    glStencilFunc(GL_EQUAL, edges ? kEdge : picture.world ? kNothing : kFigure, kAny);
    DrawWhole();
  }
  glDisable(GL_STENCIL_TEST);
}

void ScenePainter::DrawCards(const ScenePicture& picture, const Canvas& canvas, const std::vector<Run>& runs) {
  glEnable(GL_DEPTH_TEST);
  glEnable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_SRC1_COLOR);
  SetView(m_current->cards, picture, canvas);
  m_current->cards.SetTexture("cards", 1, ImageOf(kCardTexture));
  for (const Run& run : runs)
    if (!run.bends) m_pieces.Draw(run, GpuPieces::Cards);
}

// Things that would hide the hero are laid thinly over the finished picture: first how near they are, so that their own
// far sides stay hidden, then their colours.
void ScenePainter::DrawSeenThrough(const ScenePicture& picture, const Canvas& canvas, const std::vector<Run>& runs) {
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glEnable(GL_CULL_FACE);
  for (const bool colors : {false, true}) {
    glDepthMask(!colors);
    glColorMask(colors, colors, colors, colors);
    glDepthFunc(colors ? GL_EQUAL : GL_LESS);
    for (const SolidKind kind : {SolidKind::FadingFigures, SolidKind::FadingThings})
      DrawKind(kind, picture, canvas, runs, Pass::SeenThrough);
  }
  glDepthFunc(GL_LESS);
  glDisable(GL_CULL_FACE);
  glBlendFunc(GL_ONE, GL_SRC1_COLOR);
}

// Steps of the depth that a body fills there, along the view.
static float DepthOfBody(const Eye& eye, Vector3 place) {
  constexpr float kBody = 3, kSteps = 1 << 23; // as drivers count them
  const float away = std::max(Dot(place - eye.position, eye.axes.ahead), 2 * kBody);
  return kBody * kSteps * eye.near * eye.far / ((eye.far - eye.near) * away * away);
}

// Only what is hidden, and by something else: a figure's own head is not far enough before it.
void ScenePainter::DrawThroughWalls(const ScenePicture& picture, const Canvas& canvas, const std::vector<Run>& runs) {
  const auto seen = std::ranges::find_if(picture.pieces, &ScenePicture::Piece::throughWalls);
  if (seen == picture.pieces.end()) return;
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glEnable(GL_CULL_FACE);
  glEnable(GL_POLYGON_OFFSET_FILL);
  glPolygonOffset(0, -DepthOfBody(picture.eye, seen->place.Place()));
  glDepthFunc(GL_GREATER);
  for (const SolidKind kind : {SolidKind::FadingFigures, SolidKind::FadingThings})
    DrawKind(kind, picture, canvas, runs, Pass::ThroughWalls);
  glDepthFunc(GL_LESS);
  glDisable(GL_POLYGON_OFFSET_FILL);
  glDisable(GL_CULL_FACE);
  glBlendFunc(GL_ONE, GL_SRC1_COLOR);
}

void ScenePainter::DrawInk(const ScenePicture& picture, const Canvas& canvas, float alpha) {
  const size_t pieces = picture.ink.size() / 4;
  if (pieces == 0 || !m_textures.Find(InkRenderer::kTexture)) return;
  SetView(m_ink, picture, canvas);
  m_ink.Set("alpha", alpha);
  m_ink.SetTexture("pieces", 1, ImageOf(InkRenderer::kTexture));
  glBindVertexArray(m_inkArray);
  if (m_inkPieces < pieces) {
    std::vector<uint32_t> order;
    m_inkPieces = std::max(pieces, m_inkPieces * 2);
    for (uint32_t corner = 0; corner < m_inkPieces * 4; corner += 4)
      for (const uint32_t step : {0, 1, 2, 0, 2, 3}) order.push_back(corner + step);
    Fill(GL_ELEMENT_ARRAY_BUFFER, m_inkOrder, order, GL_STATIC_DRAW);
  }
  Fill(GL_ARRAY_BUFFER, m_inkCorners, picture.ink, GL_STREAM_DRAW);
  constexpr size_t kSize = sizeof(InkCorner);
  SetCorners(0, 3, GL_FLOAT, kSize, offsetof(InkCorner, position));
  SetCorners(1, 2, GL_FLOAT, kSize, offsetof(InkCorner, uv));
  SetCorners(2, 4, GL_UNSIGNED_BYTE, kSize, offsetof(InkCorner, rim), true);
  SetCorners(3, 4, GL_UNSIGNED_BYTE, kSize, offsetof(InkCorner, core), true);
  SetCorners(4, 4, GL_UNSIGNED_BYTE, kSize, offsetof(InkCorner, dried), true);
  glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(pieces * 6), GL_UNSIGNED_INT, nullptr);
}

// Without figures there is nothing to draw in passes: ink goes straight onto what is there.
void ScenePainter::PaintInk(const ScenePicture& picture, const Target& target) {
  Canvas frame;
  frame.width = target.width;
  frame.height = target.height;
  glBindFramebuffer(GL_FRAMEBUFFER, target.framebuffer);
  glViewport(target.x, target.y, target.width, target.height);
  glDisable(GL_DEPTH_TEST);
  glEnable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_SRC1_COLOR);
  DrawInk(picture, frame, target.alpha);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

// Smooths the edges into the other texture, and puts them back from there.
void ScenePainter::SmoothEdges(const Canvas& canvas) {
  glDisable(GL_DEPTH_TEST);
  glDisable(GL_BLEND);
  glEnable(GL_STENCIL_TEST);
  glStencilFunc(GL_EQUAL, kEdge, kAny);
  glBindFramebuffer(GL_FRAMEBUFFER, canvas.above);
  m_smooth.Use();
  m_smooth.SetTexture("picture", 0, canvas.picture);
  m_smooth.Set("pixel", canvas.Pixel());
  DrawWhole();
  glBindFramebuffer(GL_FRAMEBUFFER, canvas.paper);
  m_copy.Use();
  m_copy.SetTexture("picture", 0, canvas.overlay);
  m_copy.Set("alpha", 1);
  m_copy.Set("hour", Vector3{1, 1, 1});
  DrawWhole();
  glDisable(GL_STENCIL_TEST);
}

void ScenePainter::Show(GLuint picture, const Target& target, const SceneLook& look) {
  glBindFramebuffer(GL_FRAMEBUFFER, target.framebuffer);
  glViewport(target.x, target.y, target.width, target.height);
  glEnable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  const LoadedTextures::Texture* strip = look.grading.empty() ? nullptr : m_textures.Find(look.grading);
  const GlProgram& copy = strip ? m_gradedCopy : m_copy;
  copy.Use();
  copy.SetTexture("picture", 0, picture);
  copy.Set("alpha", target.alpha);
  copy.Set("hour", look.Hour());
  if (strip) copy.SetTexture("grades", 1, strip->texture);
  if (strip) copy.Set("shades", strip->height);
  DrawWhole();
}

GLuint ScenePainter::ImageOf(const char* name) const {
  const LoadedTextures::Texture* image = m_textures.Find(name);
  return image ? image->texture : m_blank;
}

// Water flows and grass sways everywhere, but slowly: it is enough to move them now and then, all at once.
void ScenePainter::PaintChanges(const ScenePicture& picture, Canvas& canvas, bool follows) {
  constexpr float kStill = 0.2f;
  const Clock& clock = Clock::GetInstance();
  std::vector<ChangedAreas::Area> areas;
  if (follows)
    areas = canvas.changed.Find(picture, canvas.width, canvas.height);
  else
    canvas.changed = {};
  KeepStill(picture, canvas);
  if (!follows || canvas.paintedAt < 0 || clock.RealTime() - canvas.paintedAt >= kStill) {
    canvas.paintedAt = follows ? clock.RealTime() : -1;
    canvas.time = clock.Time();
    return PaintAll(picture, canvas, [](const ScenePicture::Piece&) { return true; });
  }
  glEnable(GL_SCISSOR_TEST);
  for (const ChangedAreas::Area& area : areas) {
    glScissor(area.left, area.bottom, area.right - area.left, area.top - area.bottom);
    PaintAll(picture, canvas, [&](const ScenePicture::Piece& piece) { return canvas.changed.IsIn(area, piece); });
  }
  glDisable(GL_SCISSOR_TEST);
}

// As far as nothing clips it.
void ScenePainter::PaintAll(const ScenePicture& picture, const Canvas& canvas, const GpuPieces::Wanted& wanted) {
  const bool hasStill = canvas.stillLook != 0;
  if (hasStill) {
    CopySolids(canvas.still.framebuffer, canvas.solids.framebuffer, canvas.width, canvas.height);
    const auto moves = [&](const ScenePicture::Piece& piece) {
      return !canvas.changed.IsStill(piece) && wanted(piece);
    };
    DrawSolids(picture, canvas, m_pieces.Arrange(picture, moves), Which::Standing);
  } else {
    BeginSolids(picture, canvas.solids.framebuffer);
  }
  const std::vector<Run> runs = m_pieces.Arrange(picture, wanted);
  DrawSolids(picture, canvas, runs, hasStill ? Which::Flowing : Which::All);
  MarkEdges(picture, canvas);
  DrawPaper(picture, canvas);
  DrawCards(picture, canvas, runs);
  DrawThroughWalls(picture, canvas, runs);
  DrawSeenThrough(picture, canvas, runs);
  SmoothEdges(canvas);
}

// Over a copy, so that the next picture can begin with this one.
void ScenePainter::LayInk(const ScenePicture& picture, const Canvas& canvas) {
  glBindFramebuffer(GL_READ_FRAMEBUFFER, canvas.paper);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, canvas.above);
  glBlitFramebuffer(0, 0, canvas.width, canvas.height, 0, 0, canvas.width, canvas.height, GL_COLOR_BUFFER_BIT,
                    GL_NEAREST);
  glEnable(GL_DEPTH_TEST);
  glDepthMask(GL_FALSE);
  glEnable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_SRC1_COLOR);
  DrawInk(picture, canvas, 1);
  glDisable(GL_DEPTH_TEST);
}

void ScenePainter::Paint(const ScenePicture& picture, const Target& target) {
  if (target.width <= 0 || target.height <= 0) return;
  if (!picture.world && picture.pieces.empty()) return PaintInk(picture, target);
  m_current = &ProgramsFor(picture);
  if (picture.lamplight) {
    m_floor.Show(picture.lamplight->floor);
    m_lamps.Show(picture.lamplight->lamps);
  }
  const auto finely = [&](int pixels) { return static_cast<int>(static_cast<float>(pixels) * Fineness(picture)); };
  Canvas& canvas = CanvasOf(finely(target.width), finely(target.height));
  Fill(GL_TEXTURE_BUFFER, m_poses, picture.poses, GL_STREAM_DRAW);
  glBindTexture(GL_TEXTURE_BUFFER, m_poseTexture);
  glTexBuffer(GL_TEXTURE_BUFFER, GL_RGBA32F, m_poses);

  const GLboolean clipped = glIsEnabled(GL_SCISSOR_TEST);
  GLint clip[4];
  glGetIntegerv(GL_SCISSOR_BOX, clip);
  glViewport(0, 0, canvas.width, canvas.height);
  glDisable(GL_SCISSOR_TEST);
  PaintChanges(picture, canvas, target.follows && picture.world);
  const bool hasInk = !picture.ink.empty();
  if (hasInk) LayInk(picture, canvas);
  if (clipped) glEnable(GL_SCISSOR_TEST);
  glScissor(clip[0], clip[1], clip[2], clip[3]);
  Show(hasInk ? canvas.overlay : canvas.picture, target, picture.world ? SceneLook::GetInstance() : SceneLook());
  glDepthMask(GL_TRUE);
}

} // namespace orvane

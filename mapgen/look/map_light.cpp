/*
 * Keeps the colours and switches of the present generated map in m_look and its lamps in m_lamps,
 * and hands both to drawing as one Lamplight in SceneLook. Begin fills them for a new map. Lamps,
 * floors and steps of the hero that come later only set m_changed, and MoveHeroTo publishes them
 * together while the map is shown. Models bring their own lamps through MapLamp, and StartDrawing
 * gives the same knowledge to a drawn map.
 */
#include "mapgen/look/map_light.h"

#include "platform/drawing/scene_look.h"
#include "platform/object_template.h"
#include "platform/single_instance.h"
#include "platform/texture.h"

#include <algorithm>
#include <cmath>

namespace orvane {

MapLight& MapLight::GetInstance() { return SingleInstance<MapLight>(); }

// Takes red, green and blue from the lowest 24 bits and ignores the byte above them, so pixels
// with alpha can be passed as well.
static Color Hex(uint32_t rgb) {
  const auto part = [&](int shift) { return static_cast<float>(rgb >> shift & 0xFF) / 255; };
  return {part(16), part(8), part(0), 1};
}

// The colour in the middle of a layer's picture.
static Color ColorOf(const std::vector<std::string>& layers, size_t layer, uint32_t otherwise) {
  const ImageFile file = layer < layers.size() ? FindTexture(layers[layer]) : nullptr;
  const Picture picture = file ? ReadPicture(*file) : Picture();
  if (picture.pixels.empty()) return Hex(otherwise);
  // In a picture of 4 by 4 this is 2 * 4 + 2, texel 10.
  const int middle = picture.height / 2 * picture.width + picture.width / 2;
  return Hex(picture.pixels[static_cast<size_t>(middle)]);
}

void MapLight::Begin(const AutoGenMapInfo* info, const std::vector<std::string>& layers, Picture floor, LampMap lamps) {
  // The lamps have to be moved in first, since the area below is read from them.
  m_lamps = std::move(lamps);
  m_look = {};
  m_look.area = m_lamps.Area();
  m_look.floor = std::make_shared<const Picture>(std::move(floor));
  m_look.ground = ColorOf(layers, 0, 0xB9AE98);
  m_look.band = ColorOf(layers, 1, 0x8A8378);
  m_look.patch = ColorOf(layers, 2, 0x8FB0B4);
  m_look.path = ColorOf(layers, 3, 0xE2D5B8);
  m_look.rock = ColorOf(layers, 4, 0x8C8880);
  m_look.rockTop = ColorOf(layers, 5, 0x5D5E60);
  m_look.dim = Hex(0x39434B);
  m_look.unseen = Hex(0x23292F);
  // Without settings the two colours above stay, and the rest keeps the defaults of a fresh
  // Lamplight.
  if (info) {
    m_look.dim = info->m_RenderInfo.m_colorAmbientLight;
    m_look.unseen = info->m_RenderInfo.m_FogColor;
    m_look.patches = static_cast<Lamplight::Patches>(info->m_style.patches);
    m_look.masonry = info->m_autoSceneCfgInfo.Is2DDungeon;
    m_look.trail = info->m_style.trail;
    m_look.daylight = info->m_style.daylight;
  }
  m_changed = true;
  if (m_shown) Publish();
}

void MapLight::ChangeFloor(Picture floor) {
  // A new picture, not a change to the old one, which published copies of the look may still
  // share.
  m_look.floor = std::make_shared<const Picture>(std::move(floor));
  m_changed = true;
}

void MapLight::Show(bool shown) {
  m_shown = shown;
  // Before the first Begin there is no floor to publish; m_shown is kept, so Begin publishes then.
  if (shown && m_look.floor)
    Publish();
  else
    SceneLook::GetInstance().lamplight = nullptr;
}

void MapLight::AddLamp(Vector3 place, float reach, LampMap::Channel channel) {
  m_lamps.AddLamp(place, reach, channel);
  m_changed = true;
}

void MapLight::MoveHeroTo(Vector3 place) {
  // The |= keeps a change by AddLamp or ChangeFloor even if this step of the hero changes nothing.
  m_changed |= m_lamps.MoveHeroTo(place);
  if (m_shown && m_changed) Publish();
}

void MapLight::Publish() {
  m_changed = false;
  m_look.lamps = m_lamps.ToPicture();
  SceneLook::GetInstance().lamplight = std::make_shared<const Lamplight>(m_look);
}

// Green of a picture, between its texels; 0 to 1.
static float GreenAt(const Picture& picture, float u, float v) {
  // Texel centres lie at halves: with a width of 4, u = 0.5 gives x = 1.5, midway between texels 1
  // and 2. Past the border the clamps below repeat the outermost texel.
  const float x = u * static_cast<float>(picture.width) - 0.5f, y = v * static_cast<float>(picture.height) - 0.5f;
  const int left = WholeBelow(x), near = WholeBelow(y);
  const auto texel = [&](int right, int ahead) {
    const int column = std::clamp(left + right, 0, picture.width - 1);
    const int row = std::clamp(near + ahead, 0, picture.height - 1);
    return static_cast<float>(picture.pixels[static_cast<size_t>(row * picture.width + column)] >> 8 & 0xFF) / 255;
  };
  const float right = x - static_cast<float>(left), ahead = y - static_cast<float>(near);
  return std::lerp(std::lerp(texel(0, 0), texel(1, 0), right), std::lerp(texel(0, 1), texel(1, 1), right), ahead);
}

MapDrawing MapLight::StartDrawing() const {
  MapDrawing drawing;
  drawing.area = m_look.area;
  // The functions read the live members through this, so they show what is seen later too; only
  // pools is fixed now. Depth, border and trail are left to the caller.
  drawing.seen = [this](float x, float z) { return m_lamps.SeenAt({x, 0, z}); };
  const bool pools = m_look.patches == Lamplight::Water || m_look.patches == Lamplight::Ice;
  drawing.patches = [this, pools](float x, float z) {
    const Rect& area = m_look.area;
    return pools ? GreenAt(*m_look.floor, (x - area.x) / area.width, (z - area.y) / area.height) : 0.f;
  };
  return drawing;
}

// --- Lamps on models ---

void MapLamp::ReadFields(const TemplateFields& fields) {
  fields.Get("reach", m_reach);
  fields.Get("glimmers", m_glimmers);
}

void MapLamp::OnMoved() {
  // A lamp that is placed while the light is not shown is not added here.
  MapLight& light = MapLight::GetInstance();
  if (light.IsShown()) light.AddLamp(Object().Position(), m_reach, m_glimmers ? LampMap::Glimmer : LampMap::Fire);
}

} // namespace orvane

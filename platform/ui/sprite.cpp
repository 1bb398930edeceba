// Pictures in windows.
#include "platform/ui/sprite.h"

#include "platform/object_template.h"
#include "platform/ui/widget_place.h"
#include "platform/ui/window_look.h"

#include <algorithm>
#include <array>

namespace orvane {

Atlas* Sprite::GetAtlas() const {
  if (!m_atlas && !m_atlasName.empty()) m_atlas = Atlas::Find(m_atlasName);
  Atlas* standIn = m_atlas ? m_atlas->StandIn() : nullptr;
  return standIn && standIn->Has(m_name) ? standIn : m_atlas.Get();
}

void Sprite::SetAtlas(Atlas* atlas) {
  m_atlas = atlas;
  m_atlasName.clear();
}

const AtlasSprite* Sprite::AtlasEntry() const {
  const Atlas* atlas = GetAtlas();
  return atlas ? atlas->Sprite(m_name) : nullptr;
}

void Sprite::SetMirrored(bool horizontally, bool vertically) {
  m_mirrorX = horizontally;
  m_mirrorY = vertically;
}

void Sprite::ReadFields(const TemplateFields& fields) {
  Widget::ReadFields(fields);
  if (!fields.Get("atlas", m_atlas)) fields.Get("atlas", m_atlasName);
  fields.Get("sprite", m_name);
  fields.Get("hollow", m_hollow);
  fields.Get("round", m_round);
  std::string mirror;
  if (fields.Get("mirror", mirror)) SetMirrored(mirror.find('x') != mirror.npos, mirror.find('y') != mirror.npos);
}

static Rect Part(Rect whole, Rect part) {
  return {whole.x + whole.width * part.x, whole.y + whole.height * part.y, whole.width * part.width,
          whole.height * part.height};
}

// The space around the picture that was cut away when the atlas was made.
static Rect WithoutPadding(Rect bounds, const AtlasSprite& entry) {
  const AtlasSprite::Margins& padding = entry.padding;
  if (padding == AtlasSprite::Margins()) return bounds;
  const auto full = [](int size, int before, int after) {
    return static_cast<float>(std::max(1, size + before + after));
  };
  const float width = full(entry.width, padding.left, padding.right);
  const float height = full(entry.height, padding.top, padding.bottom);
  return Part(bounds, {static_cast<float>(padding.left) / width, static_cast<float>(padding.bottom) / height,
                       static_cast<float>(entry.width) / width, static_cast<float>(entry.height) / height});
}

void Sprite::Draw(const WidgetPlace& place, std::vector<DrawCommand>& list) const {
  if (m_name.empty()) return;
  const Atlas* atlas = GetAtlas();
  const AtlasSprite* entry = atlas ? atlas->Sprite(m_name) : nullptr;
  if (atlas && !entry) return;

  const Rect part = DrawnPart();
  Rect bounds = Bounds();
  DrawCommand look;
  look.label = m_name;
  if (entry) {
    bounds = WithoutPadding(bounds, *entry);
    look.name = atlas->Texture();
    look.source = {static_cast<float>(entry->x), static_cast<float>(entry->y), static_cast<float>(entry->width),
                   static_cast<float>(entry->height)};
    look.border = {static_cast<float>(std::max(entry->border.left, entry->border.right)),
                   static_cast<float>(std::max(entry->border.top, entry->border.bottom))};
    if (look.border == Vector2()) // a picture without a frame is cut off, one with a frame becomes narrower
      look.source = Part(look.source, {part.x, 1 - part.y - part.height, part.width, part.height});
  }
  const Rect drawn = Part(bounds, part);
  if (m_hollow && (look.name.empty() || look.border != Vector2()))
    DrawFrame(place, drawn, look, list);
  else
    AddPiece(place, drawn, look, list);
}

// The sides of a frame: those at the start and the end of the y axis, then the two between them.
static std::array<Rect, 4> FrameSides(Rect whole, Vector2 border) {
  const float between = std::max(0.0f, whole.height - border.y * 2);
  return {{{whole.x, whole.y, whole.width, border.y},
           {whole.x, whole.y + whole.height - border.y, whole.width, border.y},
           {whole.x, whole.y + border.y, border.x, between},
           {whole.x + whole.width - border.x, whole.y + border.y, border.x, between}}};
}

void Sprite::DrawFrame(const WidgetPlace& place, Rect rect, const DrawCommand& look, DrawList& list) const {
  const Vector2 border = look.name.empty() ? Vector2{2, 2} : look.border;
  const auto sides = FrameSides(rect, border), sources = FrameSides(look.source, border);
  for (size_t i = 0; i < sides.size(); i++) {
    DrawCommand side = look;
    side.source = sources[i < 2 ? 1 - i : i]; // the texture's y runs down, the widget's up
    side.border = {i < 2 ? border.x : 0, 0};
    AddPiece(place, sides[i], side, list);
  }
}

// Colours are for the atlas that the layout names. One that has no stand-in looks the same everywhere.
Color Sprite::Tint() const {
  const bool isAnew = m_atlas && m_atlas->StandIn() == GetAtlas();
  return isAnew ? WindowLook::GetInstance().Tint(m_name, GetColor()) : GetColor();
}

void Sprite::AddPiece(const WidgetPlace& place, Rect rect, const DrawCommand& look, DrawList& list) const {
  const bool frameOnly = m_hollow && look.name.empty(); // nothing to cut it from
  DrawCommand command = place.Command(frameOnly ? DrawCommand::Box : DrawCommand::Sprite, rect, Tint());
  command.name = look.name;
  command.label = look.label;
  command.source = look.source;
  command.border = look.border;
  command.cornerScale = place.Scale();
  command.round = m_round;
  command.gray = command.color.r == 0 && command.color.g == 0 && command.color.b == 0;
  if (command.gray) command.color = {1, 1, 1, command.color.a};
  if (m_mirrorY) command.turn += 180; // which mirrors both ways
  if (m_mirrorX != m_mirrorY) command.mirrored = !command.mirrored;
  list.push_back(std::move(command));
}

void TextureWidget::Draw(const WidgetPlace& place, std::vector<DrawCommand>& list) const {
  if (m_texture.empty()) return;
  DrawCommand command = place.Command(DrawCommand::Sprite, Part(Bounds(), DrawnPart()), GetColor());
  command.name = command.label = WindowLook::GetInstance().PictureFor(m_texture);
  list.push_back(std::move(command));
}

void TextureWidget::ReadFields(const TemplateFields& fields) {
  Widget::ReadFields(fields);
  fields.Get("texture", m_texture);
}

} // namespace orvane

// Pictures in a window: a sprite cut from an atlas, and a texture of its own.
#pragma once
#include "platform/ui/atlas.h"
#include "platform/ui/widget.h"

#include <string>
#include <string_view>

namespace orvane {

// One that is tinted black is drawn without its colours: so the game shows what cannot be used.
// Layout fields: atlas (an object in this layout, or the name of any atlas), sprite, hollow, mirror ("x", "y" or "xy"),
// round (only a disc of it is seen).
class Sprite : public Widget {
public:
  Atlas* GetAtlas() const;     // the one that it is drawn from
  void SetAtlas(Atlas* atlas); // may be none: then the name alone stands for the picture
  const std::string& SpriteName() const { return m_name; }
  void SetSpriteName(std::string_view name) { m_name = name; } // one that the atlas lacks draws nothing
  const AtlasSprite* AtlasEntry() const;                       // null without an atlas or in one that lacks it

  bool Hollow() const { return m_hollow; }
  void SetHollow(bool hollow) { m_hollow = hollow; } // only the border is drawn
  void SetMirrored(bool horizontally, bool vertically);

  void Draw(const WidgetPlace& place, std::vector<DrawCommand>& list) const override;

protected:
  void ReadFields(const TemplateFields& fields) override;

private:
  Color Tint() const;
  void DrawFrame(const WidgetPlace& place, Rect rect, const DrawCommand& look, std::vector<DrawCommand>& list) const;
  void AddPiece(const WidgetPlace& place, Rect rect, const DrawCommand& look, std::vector<DrawCommand>& list) const;

  mutable Ref<Atlas> m_atlas;
  std::string m_atlasName; // of an atlas that did not stand yet when the layout was built
  std::string m_name;
  bool m_hollow = false, m_round = false, m_mirrorX = false, m_mirrorY = false;
};

// Layout fields: texture.
class TextureWidget : public Widget {
public:
  const std::string& Texture() const { return m_texture; } // its name; empty for none
  void SetTexture(std::string_view texture) { m_texture = texture; }
  void Draw(const WidgetPlace& place, std::vector<DrawCommand>& list) const override;

protected:
  void ReadFields(const TemplateFields& fields) override;

private:
  std::string m_texture;
};

} // namespace orvane

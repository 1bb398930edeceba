// A texture that holds many sprites, each known by its exact name.
#pragma once
#include "platform/component.h"
#include "platform/math.h"

#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace orvane {

struct Material;

struct AtlasSprite {
  struct Margins {
    int left = 0, right = 0, top = 0, bottom = 0;
    bool operator==(const Margins&) const = default;
  };
  std::string name;
  int x = 0, y = 0, width = 0, height = 0; // in the texture, from its upper left corner
  Margins border;                          // corners that do not stretch
  Margins padding;                         // empty space around the picture that was cut away
};

// Layout fields: texture, textureSize, sprites: "name x y width height [4 borders [4 paddings]]; name …", the margins
// in the order left, right, top, bottom.
class Atlas : public Component {
public:
  // The newest atlas on an object of that name, shown or not, whatever layout it came with.
  static Atlas* Find(const std::string& objectName);

  const AtlasSprite* Sprite(std::string_view name) const; // null when the atlas lacks it
  AtlasSprite* Sprite(std::string_view name);
  bool Has(std::string_view name) const { return Sprite(name) != nullptr; }
  const std::vector<AtlasSprite>& Sprites() const { return m_sprites; }
  void Add(AtlasSprite sprite); // in place of one of the same name

  const std::string& Texture() const { return m_texture; }
  void SetTexture(std::string_view texture) { m_texture = texture; }
  Vector2 TextureSize() const { return m_textureSize; }
  const std::shared_ptr<Material>& GetMaterial() const { return m_material; }
  void SetMaterial(std::shared_ptr<Material> material) { m_material = std::move(material); }

  // Sprites that this one has, too, are drawn from it.
  Atlas* StandIn() const { return m_standIn.Get(); }
  void SetStandIn(Atlas* atlas) { m_standIn = atlas; }

protected:
  void OnCreated() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  std::vector<AtlasSprite> m_sprites;
  std::unordered_map<std::string, size_t> m_index;
  std::string m_texture;
  Vector2 m_textureSize;
  std::shared_ptr<Material> m_material;
  Ref<Atlas> m_standIn;
};

} // namespace orvane

// Sprites by name.
#include "platform/ui/atlas.h"

#include "platform/log.h"
#include "platform/object_template.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"

#include <sstream>

namespace orvane {

using AtlasesByName = std::unordered_map<std::string, Ref<Atlas>>;

Atlas* Atlas::Find(const std::string& objectName) {
  // Looks up with find, not [], so asking for an unknown name leaves no entry behind.
  const auto& atlases = SingleInstance<AtlasesByName>();
  const auto found = atlases.find(objectName);
  return found == atlases.end() ? nullptr : found->second.Get();
}

// A later atlas of the same name takes over the entry. The name is read once, here, so a later
// renaming of the object is not followed.
void Atlas::OnCreated() { SingleInstance<AtlasesByName>()[Object().Name()] = this; }

const AtlasSprite* Atlas::Sprite(std::string_view name) const {
  // The index holds positions rather than pointers, because m_sprites moves its elements when it
  // grows. For the same reason a returned pointer is good only until the next Add.
  const auto found = m_index.find(std::string(name));
  return found == m_index.end() ? nullptr : &m_sprites[found->second];
}

AtlasSprite* Atlas::Sprite(std::string_view name) {
  return const_cast<AtlasSprite*>(static_cast<const Atlas*>(this)->Sprite(name));
}

void Atlas::Add(AtlasSprite sprite) {
  // The size before push_back is the position that a new sprite gets. A replaced one keeps its old
  // position.
  const auto [known, added] = m_index.try_emplace(sprite.name, m_sprites.size());
  if (added)
    m_sprites.push_back(std::move(sprite));
  else
    m_sprites[known->second] = std::move(sprite);
}

void Atlas::ReadFields(const TemplateFields& fields) {
  fields.Get("texture", m_texture);
  fields.Get("textureSize", m_textureSize);
  std::string text;
  fields.Get("sprites", text);
  std::istringstream entries(text);
  for (std::string entry; std::getline(entries, entry, ';');) {
    std::istringstream parts(entry);
    AtlasSprite sprite;
    if (!(parts >> sprite.name)) continue; // behind the last separator
    if (!(parts >> sprite.x >> sprite.y >> sprite.width >> sprite.height)) {
      WriteLog(LogLevel::Warning, "atlas " + Object().Name() + ": cannot read the sprite " + sprite.name);
      continue;
    }
    // The margins are optional: "coin 0 0 32 32 4 4 4 4" sets the borders and leaves the paddings
    // at 0.
    for (AtlasSprite::Margins* margins : {&sprite.border, &sprite.padding})
      parts >> margins->left >> margins->right >> margins->top >> margins->bottom;
    Add(std::move(sprite));
  }
}

} // namespace orvane

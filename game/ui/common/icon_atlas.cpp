// Looking up shared atlases and pictures.
#include "game/ui/common/icon_atlas.h"

#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "engine/resources/content_resources.h"
#include "engine/resources/res_infos_resource.h"
#include "engine/resources/resource_manager_factory.h"
#include "game/slots/screen_slots.h"
#include "game/tables/item_detail.h"
#include "platform/object_template.h"
#include "platform/ui/sprite.h"

#include <algorithm>

namespace orvane {

using Names = IconAtlasUI::Names;

void IconAtlasUI::ReadFields(const TemplateFields& fields) {
  static constexpr struct {
    const char* field;
    Names IconAtlasUI::*list;
  } kLists[] = {
      {"m_atlas_iconSkill", &IconAtlasUI::m_atlas_iconSkill},
      {"m_atlas_iconArmour", &IconAtlasUI::m_atlas_iconArmour},
      {"m_atlas_Player", &IconAtlasUI::m_atlas_Player},
      {"m_atlas_PlayerHero", &IconAtlasUI::m_atlas_PlayerHero},
      {"m_atlas_NamePlate", &IconAtlasUI::m_atlas_NamePlate},
      {"m_atlas_Com", &IconAtlasUI::m_atlas_Com},
      {"m_atlas_WorldMap", &IconAtlasUI::m_atlas_WorldMap},
      {"m_Atlas_BigMap", &IconAtlasUI::m_Atlas_BigMap},
      {"m_atlas_DailyTasks", &IconAtlasUI::m_atlas_DailyTasks},
      {"m_atlas_MingGe", &IconAtlasUI::m_atlas_MingGe},
      {"m_atlas_Treasure", &IconAtlasUI::m_atlas_Treasure},
      {"m_atlas_Boss", &IconAtlasUI::m_atlas_Boss},
      {"m_Texture_StoryBg", &IconAtlasUI::m_Texture_StoryBg},
      {"m_Texture_FightingBg", &IconAtlasUI::m_Texture_FightingBg},
      {"m_Texture_CityBg", &IconAtlasUI::m_Texture_CityBg},
      {"m_Texture_WorldMapBg_shang", &IconAtlasUI::m_Texture_WorldMapBg_shang},
      {"m_Texture_WorldMapBg_zhong", &IconAtlasUI::m_Texture_WorldMapBg_zhong},
      {"m_Texture_WorldMapBg_xia", &IconAtlasUI::m_Texture_WorldMapBg_xia},
  };
  for (const auto& entry : kLists) {
    std::string text;
    if (!fields.Get(entry.field, text)) continue;
    for (std::string_view name : Split(text, '|')) (this->*entry.list).emplace_back(Trim(name));
  }
}

static Atlas* AtlasWith(const Names& atlases, std::string_view sprite) {
  for (const std::string& name : atlases)
    if (Atlas* atlas = Atlas::Find(name); atlas && atlas->Has(sprite)) return atlas;
  return nullptr;
}

static Atlas* OnlyAtlas(const Names& atlases) { return atlases.empty() ? nullptr : Atlas::Find(atlases.front()); }

// The pictures of a bundle bear its name: "ltm_citymapholder/404".
static std::string Held(const Names& pictures, std::string_view name) {
  for (const std::string& picture : pictures)
    if (std::string_view(picture).substr(picture.rfind('/') + 1) == name) return picture;
  return {};
}

void IconAtlasLogic::InitData() { m_IconAtlasUI = m_RootObj->GetComponent<IconAtlasUI>(); }

Atlas* IconAtlasLogic::GetItemAtlas(uint16_t ustItemID) const {
  const CItemCommon* item = m_IconAtlasUI ? CItemDetail::GetTheItemDetail().GetItemByID(ustItemID) : nullptr;
  if (!item) return nullptr;
  switch (item->ucItemType) {
  case ITEMTYPE_SKILL: return AtlasWith(m_IconAtlasUI->m_atlas_iconSkill, item->strIconInItemBag);
  case ITEMTYPE_CARD: return AtlasWith(m_IconAtlasUI->m_atlas_PlayerHero, item->strIconInItemBag);
  }
  Atlas* atlas = AtlasWith(m_IconAtlasUI->m_atlas_iconArmour, item->strIconInItemBag);
  return atlas || item->IsEquip() ? atlas : AtlasWith(m_IconAtlasUI->m_atlas_iconSkill, item->strIconInItemBag);
}

Atlas* IconAtlasLogic::GetItemAtlas(std::string_view strSpriteName, eAtlasShowType eShowType) const {
  const IconAtlasUI* ui = m_IconAtlasUI.Get();
  if (!ui) return nullptr;
  switch (eShowType) {
  case eShowType_BigMap: return AtlasWith(ui->m_Atlas_BigMap, strSpriteName);
  case eShowType_Hero: return AtlasWith(ui->m_atlas_PlayerHero, strSpriteName);
  case eShowType_Item: return AtlasWith(ui->m_atlas_iconArmour, strSpriteName);
  case eShowType_SkillBook: return AtlasWith(ui->m_atlas_iconSkill, strSpriteName);
  case eShowType_DailyTasks: return AtlasWith(ui->m_atlas_DailyTasks, strSpriteName);
  case eShowType_MingGe: return AtlasWith(ui->m_atlas_MingGe, strSpriteName);
  case eShowType_Treasure: return AtlasWith(ui->m_atlas_Treasure, strSpriteName);
  case eShowType_BossIcon: return AtlasWith(ui->m_atlas_Boss, strSpriteName);
  default: return nullptr;
  }
}

Atlas* IconAtlasLogic::GetWorldMapCfgAtlas(std::string_view strBg) const {
  return m_IconAtlasUI ? AtlasWith(m_IconAtlasUI->m_atlas_WorldMap, strBg) : nullptr;
}

void IconAtlasLogic::SetSpriteInfo(Sprite* sprite, std::string_view strSpriteName, eAtlasShowType eShowType,
                                   bool bResetSize) const {
  if (!sprite) return;
  Atlas* atlas = nullptr;
  if (eShowType == eShowType_BigMapIcon)
    atlas = GetItemAtlas(strSpriteName, eShowType_BigMap);
  else if (eShowType == eShowType_Hero || eShowType == eShowType_Item || eShowType == eShowType_SkillBook ||
           eShowType == eShowType_Treasure)
    atlas = GetItemAtlas(strSpriteName, eShowType);
  sprite->SetAtlas(atlas);
  sprite->SetSpriteName(atlas ? strSpriteName : ""); // not what it showed before
  if (!atlas) return;
  const AtlasSprite& picture = *atlas->Sprite(strSpriteName);
  if (bResetSize)
    sprite->SetSize(picture.width + picture.padding.left + picture.padding.right,
                    picture.height + picture.padding.top + picture.padding.bottom);
}

Atlas* IconAtlasLogic::GetPlayerAtlas() const {
  return m_IconAtlasUI ? OnlyAtlas(m_IconAtlasUI->m_atlas_Player) : nullptr;
}
Atlas* IconAtlasLogic::GetNamePlateAtlas() const {
  return m_IconAtlasUI ? OnlyAtlas(m_IconAtlasUI->m_atlas_NamePlate) : nullptr;
}
Atlas* IconAtlasLogic::GetComAtlas() const { return m_IconAtlasUI ? OnlyAtlas(m_IconAtlasUI->m_atlas_Com) : nullptr; }

std::string IconAtlasLogic::GetWorldMapTexture(std::string_view strBg, eWorldMapBgType eType) const {
  if (!m_IconAtlasUI) return {};
  switch (eType) {
  case e_WorldMap_shang: return Held(m_IconAtlasUI->m_Texture_WorldMapBg_shang, strBg);
  case e_WorldMap_zhong: return Held(m_IconAtlasUI->m_Texture_WorldMapBg_zhong, strBg);
  case e_WorldMap_xia: return Held(m_IconAtlasUI->m_Texture_WorldMapBg_xia, strBg);
  }
  return {};
}

std::string IconAtlasLogic::GetStoryTexture(std::string_view strBg) const {
  return m_IconAtlasUI ? Held(m_IconAtlasUI->m_Texture_StoryBg, strBg) : std::string();
}
std::string IconAtlasLogic::GetFightingBgTexture(std::string_view strBg) const {
  return m_IconAtlasUI ? Held(m_IconAtlasUI->m_Texture_FightingBg, strBg) : std::string();
}
void IconAtlasLogic::SetCityTextureBg(TextureWidget* texture, std::string_view strBg) const {
  if (texture) texture->SetTexture(m_IconAtlasUI ? Held(m_IconAtlasUI->m_Texture_CityBg, strBg) : std::string());
}

bool IconAtlasLogic::GetTexAtlas(TextureWidget* texture, std::string_view strSpriteName) {
  if (!m_RootObj) return false;
  if (m_Tex_Map) {
    if (texture) texture->SetTexture(Held(m_Tex_Map->texs, strSpriteName));
    return true;
  }
  m_pSelTexture = texture;
  m_strTexName = strSpriteName;
  if (auto info = ResInfosResource::GetResInfo("ltm_CityMapHolder"))
    ResourceManagerFactory::LoadResource(info, [](Resource* res) {
      if (auto* self = GetInstance()) self->OnLoadTextureResCallBack(res);
    });
  else
    DebugCustom::LogError("Texture资源不存在，名字：ltm_CityMapHolder");
  return false;
}

void IconAtlasLogic::OnLoadTextureResCallBack(Resource* res) {
  if (m_Tex_Map) return ResourceManagerFactory::UnLoadResource(res); // it was asked for more than once
  SceneObject* holder = res->Instantiate();
  m_Tex_Map = holder ? holder->GetComponent<Texture2DHolder>() : nullptr;
  if (!m_Tex_Map) {
    if (holder) holder->Destroy();
    return ResourceManagerFactory::UnLoadResource(res);
  }
  if (m_strTexName.empty()) return;
  GetTexAtlas(m_pSelTexture.Get(), m_strTexName);
  m_strTexName.clear();
  ScreenSlots::Get().markMiniMap();
}

} // namespace orvane

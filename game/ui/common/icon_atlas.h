// The window that nobody sees: its layout carries the atlases and pictures that all others share, and it knows which of
// them holds what.
#pragma once
#include "engine/resources/content_resources.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/everywhere.h"

#include <string>
#include <string_view>
#include <vector>

namespace orvane {

class Atlas;
class Sprite;
class TextureWidget;

enum eAtlasShowType {
  eShowType_BigMap,
  eShowType_Hero,
  eShowType_Item,
  eShowType_Material,
  eShowType_Monster,
  eShowType_ShopItem,
  eShowType_HeroHead,
  eShowType_StoryPic,
  eShowType_BigMapIcon,
  eShowType_BigMinimap,
  eShowType_SkillBook,
  eShowType_DailyTasks,
  eShowType_MingGe,
  eShowType_Treasure,
  eShowType_BossIcon,
  eShowType_Max,
};

enum eWorldMapBgType { e_WorldMap_shang, e_WorldMap_zhong, e_WorldMap_xia };

// Stands on the window's root. Each list is a layout field of its name: "atlas_a|atlas_b" or "picture_a|picture_b".
class IconAtlasUI : public Component {
public:
  using Names = std::vector<std::string>;
  Names m_atlas_iconSkill, m_atlas_iconArmour, m_atlas_Player, m_atlas_PlayerHero, m_atlas_NamePlate, m_atlas_Com;
  Names m_atlas_WorldMap, m_Atlas_BigMap, m_atlas_DailyTasks, m_atlas_MingGe, m_atlas_Treasure, m_atlas_Boss;
  Names m_Texture_StoryBg, m_Texture_FightingBg, m_Texture_CityBg;
  Names m_Texture_WorldMapBg_shang, m_Texture_WorldMapBg_zhong, m_Texture_WorldMapBg_xia;

protected:
  void ReadFields(const TemplateFields& fields) override;
};

class IconAtlasLogic : public Window<IconAtlasLogic, eUI_IconAtlas> {
public:
  // The first atlas of the right kind that holds the sprite, or null.
  Atlas* GetItemAtlas(uint16_t ustItemID) const;
  Atlas* GetItemAtlas(std::string_view strSpriteName, eAtlasShowType eShowType) const;
  Atlas* GetWorldMapCfgAtlas(std::string_view strBg) const;
  void SetSpriteInfo(Sprite* sprite, std::string_view strSpriteName, eAtlasShowType eShowType, bool bResetSize) const;

  Atlas* GetPlayerAtlas() const;
  Atlas* GetNamePlateAtlas() const;
  Atlas* GetComAtlas() const;
  Atlas* GetPlayerProfessionAtlas() const { return GetComAtlas(); }

  // The name of the picture if there is one, else an empty text.
  std::string GetWorldMapTexture(std::string_view strBg, eWorldMapBgType eType) const;
  std::string GetStoryTexture(std::string_view strBg) const;
  std::string GetFightingBgTexture(std::string_view strBg) const;
  void SetCityTextureBg(TextureWidget* texture, std::string_view strBg) const; // clears it when there is none

  // The pictures of the cities' maps come when the first one is asked for: false until then, and the widget that asked
  // last is served when they are there.
  bool GetTexAtlas(TextureWidget* texture, std::string_view strSpriteName);
  bool IsHaveMapTexHolder() const { return bool(m_Tex_Map); }

private:
  void InitData() override;
  void OnLoadTextureResCallBack(Resource* res);

  Ref<IconAtlasUI> m_IconAtlasUI;
  Ref<Texture2DHolder> m_Tex_Map;
  Ref<TextureWidget> m_pSelTexture;
  std::string m_strTexName;
};

} // namespace orvane

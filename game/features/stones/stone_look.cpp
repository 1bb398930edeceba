// Drawing fate stones.
#include "game/features/stones/stone_look.h"

#include "game/data/table_common.h"
#include "game/features/reply_row.h"
#include "game/tables/fate_stone_tables.h"
#include "game/ui/common/icon_atlas.h"
#include "game/ui/ui_common.h"
#include "platform/ui/sprite.h"

namespace orvane {

std::string StoneName(const CMingGe_wzPair& stone) {
  return UICommon::QualityColorString(stone.m_nQuality) + stone.m_strName + "[-]";
}

std::string StoneGain(const CMingGe_wzPair& stone, int32_t level) {
  return std::string(TableCommon::GetFightAttriTitle(stone.m_nProid)) + " +" +
         std::to_string(stone.GetProByLevel(level));
}

void ShowStoneIcon(Sprite* icon, const CMingGe_wzPair* stone) {
  if (!icon) return;
  icon->Object().SetActive(stone);
  const auto* atlases = IconAtlasLogic::GetInstance();
  if (!stone || !atlases) return;
  icon->SetAtlas(atlases->GetItemAtlas(stone->m_strIcon, eShowType_MingGe));
  icon->SetSpriteName(stone->m_strIcon);
}

void ShowStone(SceneObject* slot, const CMingGe_wzPair* stone, int64_t count) {
  UICommon::ClearItemIcon(slot, false, false);
  if (stone)
    UICommon::SetItemBaseIcon(slot, stone->m_strIcon, stone->m_nQuality, eShowType_MingGe,
                              {.nCount = count, .bIsShowCount = true});
}

const SMingGeBag& StoneBag() {
  static const SMingGeBag none;
  const HeroFeatures* features = FeaturesOfHero();
  return features ? features->m_sMingGeBag : none;
}

} // namespace orvane

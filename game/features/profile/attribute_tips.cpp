// The texts of the tips, and their place.
#include "game/features/profile/attribute_tips.h"

#include "game/core/decimals.h"
#include "game/core/logic_common.h"
#include "game/data/cfg_data.h"
#include "game/data/equip_values.h"
#include "game/data/table_common.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/heroes/treasures.h"
#include "game/tables/fate_stone_tables.h"
#include "game/tables/hero_tables.h"
#include "game/tables/text_ids/profile.h"
#include "game/ui/ui_common.h"
#include "game/ui/ui_message_manager.h"

#include <algorithm>

namespace orvane {

using DataWeight::SStoreIntData;

// Texts

std::string GetAttrDesc(eTipsType eType) {
  const int32_t type = eType;
  static constexpr eTipsType kSameAs[] = {eTips_Level,      eTips_Sects,   eTips_FightPower, eTips_Injury,
                                          eTips_Add_Attack, eTips_Add_Def, eTips_Add_HP};
  const bool isOfSheet = eType >= eTips_Profile_Level && eType <= eTips_Profile_Add_HP;
  return UICommon::GetString(eEnumType_LevelTips + (isOfSheet ? int32_t{kSameAs[type - eTips_Profile_Level]} : type));
}

static std::string StateLine(const CHero& hero) {
  const float share = Cfg_Data::Instance().GetHeroHealthCoefficient(hero.GetHealth());
  return UICommon::GetString(eEnumType_StateTips, ShortDecimals(share * 100),
                             LogicCommon::FormatHealthStatus(hero.GetHealth()));
}

static std::string FightAttrTips(const CHero& hero, int32_t fightType) {
  static constexpr struct {
    int32_t SStoreIntData::*part;
    int32_t text;
  } kSources[] = {{&SStoreIntData::nbase, eEnumType_RoleAddAttrTips},
                  {&SStoreIntData::item_extra, eEnumType_EquipAddAttrTips},
                  {&SStoreIntData::skill_extra, eEnumType_XiuWeiAddAttrTips},
                  {&SStoreIntData::auras_extra, eEnumType_DanYaoAddAttrTips},
                  {&SStoreIntData::other_extra, eEnumType_JingMaiAddAttrTips}};
  const SStoreIntData value = hero.GetFightAttrData(fightType);
  std::string text = StateLine(hero);
  for (const auto& source : kSources)
    if (value.*source.part >= 1) text += "\n" + UICommon::GetString(source.text, value.*source.part);
  return text;
}

static std::string SkillAttrTips(const CHero& hero, int32_t school) {
  const std::string& title = TableCommon::GetPotentialTitle(school);
  const CHeroPair* row = CHeroTable::GetHeroPair(hero.HeroID());
  const SBronRepairData gift = row ? row->GetBronRepair(school) : SBronRepairData();
  std::string text;
  if (gift.ftAptitude > 0)
    text = UICommon::GetString(
        eEnumType_SkillAttrTips, title,
        Decimals(gift.GetAptitudeProportionalValue() + Treasures::GetTreasureAddFlair(hero, school), 4));
  const int32_t cultivation = hero.m_HeroInfo.GetKungFunRepairAll(school);
  if (cultivation == 0) return text;
  const float each = Cfg_Data::Instance().GetWuxue_XiuweiAddArrtValue(static_cast<uint16_t>(school));
  return text + (text.empty() ? "" : "\n") +
         UICommon::GetString(eEnumType_SkillAttrPerTips, title,
                             Decimals(each * static_cast<float>(cultivation) * 100, 2));
}

std::string GetAttrTips(const CHero& hero, eTipsType eType) {
  const int32_t type = eType;
  if (eType >= eTips_Add_Attack && eType <= eTips_Add_Ward)
    return FightAttrTips(hero, eFightingLV2_sAttack + (type - eTips_Add_Attack));
  if (eType >= eTips_Profile_Add_Attack && eType <= eTips_Profile_Add_HP)
    return FightAttrTips(hero, eFightingLV2_sAttack + (type - eTips_Profile_Add_Attack));
  if (eType >= eTips_Dao && eType <= eTips_QingGong) return SkillAttrTips(hero, type - eTips_Dao);
  if (eType >= eTips_F1_BiLi && eType <= eTips_F1_NeiLi)
    return UICommon::GetString(eEnumType_F1BiLiTipsEx + (type - eTips_F1_BiLi));
  return eType == eTips_Detail ? UICommon::GetString(eEnumType_AttDetailWarmTips) : "";
}

std::string GetDetailAttrTips(const CHero& hero) {
  std::string text;
  for (int32_t type = eFightingLV2_sRestoreHPPer; type < eFightingLV2_Max; type++) {
    const int32_t line = type < eFightingLV2_Ts_DaoMian
                             ? eEnumType_AttrInfoShouLiao + type - eFightingLV2_sRestoreHPPer
                             : eEnumType_AttrInfo_TS_DaoMian + type - eFightingLV2_Ts_DaoMian;
    text += (text.empty() ? "" : "\n") + UICommon::GetString(line, hero.GetFightAttribute(type));
  }
  return text;
}

std::string GetMingGeAttrTips(const CHero& hero) {
  std::vector<std::pair<const CMingGe_wzPair*, int32_t>> stones; // with their levels
  for (const SHeroMingGe& stone : hero.m_HeroInfo.sMingGe) {
    const auto* row =
        stone.IsNull() || stone.ustLevel == 0 ? nullptr : CMingGe_wzTable::GetMingGe_wzPair(stone.ustMingGeID);
    if (row) stones.emplace_back(row, stone.ustLevel);
  }
  std::ranges::stable_sort(stones, {}, [](const auto& stone) { return stone.first->m_nProid; });
  std::string text;
  for (const auto& [row, level] : stones)
    text += FormatText("{0} :[3AD41C] {1}[-]\n",
                       {TableCommon::GetFightAttriTitle(row->m_nProid), row->GetProByLevel(level)});
  return text.empty() ? UICommon::GetString(eEnumType_WZ_MingGe_Err19) : text;
}

static std::string MainText(const CHero& hero, eTipsType eType) {
  if (eType == eTips_MingGePro) return GetMingGeAttrTips(hero);
  if (eType == eTips_TianFu)
    return UICommon::GetString(eEnumType_WZ_HeroZiZhi_Tips5, ShortDecimals(hero.GetBaseAttributeByZizhi() * 100));
  return eType == eTips_Detail ? GetDetailAttrTips(hero) : GetAttrDesc(eType);
}

// Their place

static constexpr float kGap = 15, kMargin = 38; // between the two texts, and around them

// The upper left corner of the texts, from the anchor: beside the number, on the side where there is room, or above it.
static Vector2 CornerBeside(Vector2 at, eTipsType eType, int width, int height) {
  const float w = static_cast<float>(width), h = static_cast<float>(height);
  const float middle = static_cast<float>(-width / 2) - 50, left = at.x - (w + 100), right = at.x + 100;
  const float beside = at.y + static_cast<float>(height / 2), above = at.y + h + 70;
  switch (eType) {
  case eTips_Detail:
  case eTips_MingGePro: return {-170, 313};
  case eTips_Level:
  case eTips_Sects: return {middle, at.y - (h - 60)};
  case eTips_Exp:
  case eTips_Injury:
  case eTips_CurPoint:
  case eTips_Profile_Sects:
  case eTips_Profile_Add_Def: return {middle, above};
  case eTips_Profile_Add_Attack: return {right, above};
  case eTips_Profile_Add_HP: return {left, above};
  case eTips_Profile_FightPower: return {at.x - w, at.y - 64}; // it stands at the top of the screen: below it
  case eTips_TianFu: return {at.x - 50, beside};
  case eTips_FightPower:
  case eTips_Add_Def: // of two columns of numbers, the right one
  case eTips_Add_DamCut:
  case eTips_Add_Dodge:
  case eTips_Add_Ward:
  case eTips_Jian:
  case eTips_QuanJiao:
  case eTips_ChunYang: return {left, beside};
  default: return {right, beside};
  }
}

// All of them stays on the screen.
static Vector2 OnScreen(Vector2 corner, int width, int height) {
  const Vector2 screen = UiRoot::GetInstance().LayoutSize();
  const float x = 360 - kMargin, y = screen.y / 2 - kMargin;
  return {std::clamp(corner.x, -x, std::max(-x, x - static_cast<float>(width))),
          std::clamp(corner.y, std::min(y, static_cast<float>(height) - y), y)};
}

static Vector2 PlaceOf(const SceneObject& anchor, const SceneObject* panel) {
  const Vector3 at = panel ? panel->ToLocal(anchor.Position()) : anchor.Position();
  return {at.x, at.y};
}

void WZ_Profile_TipsLogic::InitData() {
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
}

void WZ_Profile_TipsLogic::SetTexts(const std::string& text, const std::string& breakdown) {
  m_ui.Label_Tips->SetText(text);
  m_ui.Label_AttrTips->SetText(breakdown);
  m_ui.Label_AttrTips.SetActive(!breakdown.empty());
}

void WZ_Profile_TipsLogic::Place(Vector2 corner) {
  const int upper = m_ui.Label_Tips->Height(), lower = m_ui.Label_AttrTips->Height();
  const bool isAlone = m_ui.Label_AttrTips->Text().empty();
  const int width = std::max(m_ui.Label_Tips->Width(), isAlone ? 0 : m_ui.Label_AttrTips->Width());
  const int height = upper + (isAlone ? 0 : lower + static_cast<int>(kGap));
  corner = OnScreen(corner, width, height);
  const auto put = [](SceneObject* object, float x, float y) {
    if (object) object->SetLocalPosition({x, y, 0});
  };
  put(m_ui.Label_Tips, corner.x, corner.y);
  put(m_ui.Label_AttrTips, corner.x, corner.y - static_cast<float>(upper) - kGap);
  put(m_ui.Sprite_Back, corner.x - kMargin, corner.y + kMargin);
  m_ui.Sprite_Back->SetSize(width + static_cast<int>(kMargin * 2), height + static_cast<int>(kMargin * 2));
  put(m_ui.Button_Close, corner.x + static_cast<float>(width) - 12, corner.y - 4);
}

void WZ_Profile_TipsLogic::ShowTips(bool bShow, eTipsType eType, SceneObject* anchor, bool bShowClose,
                                    int64_t nHeroOnlyID) {
  const CHero* hero =
      bShow && anchor && eType != eTips_Max ? GameHeroMgr::GetInstance().FindHero(nHeroOnlyID) : nullptr;
  SetVisible(hero);
  m_anchor = anchor;
  if (!hero) return;
  const std::string text = MainText(*hero, eType);
  m_ui.Button_Close.SetActive(bShowClose);
  m_ui.Panel_WZ_Profile_Tips.SetActive(!text.empty());
  SetTexts(text, GetAttrTips(*hero, eType));
  Place(CornerBeside(PlaceOf(*anchor, m_ui.Panel_WZ_Profile_Tips), eType, m_ui.Label_Tips->Width(),
                     m_ui.Label_Tips->Height() + m_ui.Label_AttrTips->Height()));
}

void WZ_Profile_TipsLogic::ShowTipsFromSkillInfoUI(bool bPressed, SceneObject* anchor, const std::string& strText) {
  SetVisible(bPressed && anchor);
  m_anchor = anchor;
  if (!bPressed || !anchor) return;
  m_ui.Button_Close.SetActive(false);
  m_ui.Panel_WZ_Profile_Tips.SetActive(true);
  SetTexts(strText, "");
  const Vector2 at = PlaceOf(*anchor, m_ui.Panel_WZ_Profile_Tips);
  Place({at.x - 100, at.y + static_cast<float>(m_ui.Label_Tips->Height())});
}

void WZ_Profile_TipsLogic::UpdateUI(const FrameTime&) {
  if (IsShow() && !(m_anchor && m_anchor->ActiveInHierarchy())) SetVisible(false);
}

void ExplainOnPress(SceneObject* widget, eTipsType eType, std::function<int64_t()> heroOnlyId) {
  if (!widget) return;
  const auto explain = [eType, heroOnlyId = std::move(heroOnlyId)](SceneObject* pressed, bool isDown) {
    PlayClickSound(pressed, isDown);
    if (auto* tips = WZ_Profile_TipsLogic::GetInstance())
      tips->ShowTips(isDown, isDown ? eType : eTips_Max, pressed, false, heroOnlyId());
  };
  UIMessageManager::GetInstance().AddPressNotify(widget, explain);
}

} // namespace orvane

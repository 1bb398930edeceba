// Listing meridians by group, and opening one.
#include "game/features/profile/vein_window.h"

#include "game/core/logic_common.h"
#include "game/data/table_common.h"
#include "game/features/heroes/hero_net.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/sources_window.h"
#include "game/features/profile/acupoint_window.h"
#include "game/features/profile/profile_window.h"
#include "game/features/profile/vein_rules.h"
#include "game/tables/color_configure.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/profile.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"

#include <algorithm>

namespace orvane {

static const CItemCommon* RecordOf(uint16_t id) { return CItemDetail::GetTheItemDetail().GetItemByID(id); }

static void SetLine(VeinTextRow& row, const std::string& text, bool isMet) {
  row.Label_Text->SetText(text);
  UICommon::SetTextColor(row.Label_Text, eType_MeetSet1, isMet);
}

void WZ_Profile_VeinLogic::InitData() {
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_ui.Button_UnlockVein.OnClick([this] { Unlock(); });
  m_ui.Button_UpgradeVein.OnClick([this] {
    if (auto* acupoints = WZ_Profile_VeinAcupointLogic::GetInstance())
      acupoints->ShowHeroVeinAcupoint(m_nHeroOnlyId, m_nVeinID);
  });
  m_ui.Table_VeinList.OnCreate([this](Entry_ProfileVeinRankPnlCtrl& group) {
    group.Grid_List.OnCreate([this](Entry_ProfileVeinBtnCtrl& row) {
      row.OnClick([this, &row] {
        m_nVeinID = row.VeinID;
        Refresh(false);
      });
    });
  });
}

void WZ_Profile_VeinLogic::Open(int32_t veinId) {
  const auto* profile = WZ_GameMain_ProfileLogic::GetInstance();
  if (profile) ShowHeroVein(profile->CurOnlyHeroID(), veinId);
}

void WZ_Profile_VeinLogic::ShowHeroVein(int64_t heroOnlyId, int32_t veinId) {
  const auto first = CHeroJingMai_wzTable::GetHeroJingMaiPairByRank(1);
  m_nHeroOnlyId = heroOnlyId;
  m_nVeinID = veinId || first.empty() ? veinId : first.front()->m_nID;
  SetVisible(true);
  Refresh(true);
}

void WZ_Profile_VeinLogic::Refresh(bool resetScroll) {
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_nHeroOnlyId);
  if (!hero) return;
  const auto groups = static_cast<size_t>(CHeroJingMai_wzTable::GetHeroJinMaiRankCount());
  m_ui.Table_VeinList.Fill(groups, [&](Entry_ProfileVeinRankPnlCtrl& group, size_t i) {
    constexpr int32_t kTitles = 7;
    const auto index = static_cast<int32_t>(i);
    group.Label_Title->SetText(index < kTitles ? UICommon::GetString(eEnumType_VeinTitleName1 + index) : "");
    RefreshVeinRow(group, index + 1, *hero);
  });
  if (resetScroll) UICommon::ResetPosition_ScrollViewInParent(m_ui.Table_VeinList.GetObject());
  RefreshVeinInfo(*hero);
}

void WZ_Profile_VeinLogic::RefreshVeinRow(Entry_ProfileVeinRankPnlCtrl& group, int32_t rank, const CHero& hero) {
  auto veins = CHeroJingMai_wzTable::GetHeroJingMaiPairByRank(rank);
  std::ranges::stable_sort(veins, {}, &CHeroJingMai_wzPair::m_nNeedLevel);
  group.Grid_List.Fill(veins.size(), [&](Entry_ProfileVeinBtnCtrl& row, size_t i) {
    const CHeroJingMai_wzPair& vein = *veins[i];
    const bool isOpen = hero.IsJingMaiUnlocked(vein.m_nID);
    row.VeinID = vein.m_nID;
    row.Label_Name->SetText(vein.m_strName);
    row.Label_Level.SetActive(isOpen);
    row.Label_Level->SetText(std::to_string(hero.GetJingMaiCeng(vein.m_nID)));
    row.Sprite_UnSkilled.SetActive(!isOpen);
    row.Sprite_Select.SetActive(vein.m_nID == m_nVeinID);
  });
}

void WZ_Profile_VeinLogic::RefreshVeinInfo(const CHero& hero) {
  const bool isOpen = hero.IsJingMaiUnlocked(m_nVeinID);
  m_ui.Panel_Unlock.SetActive(!isOpen);
  m_ui.Panel_Upgrade.SetActive(isOpen);
  m_ui.Label_VeinLevel.SetActive(isOpen);
  const CHeroJingMai_wzPair* vein = CHeroJingMai_wzTable::GetHeroJingMai_wzPair(m_nVeinID);
  if (!vein) return;
  m_ui.Label_VeinName->SetText(vein->m_strName);
  m_ui.Label_VeinDesc->SetText(vein->m_strDesc);
  if (isOpen)
    ShowOpened(hero, *vein);
  else
    ShowClosed(hero, *vein);
}

void WZ_Profile_VeinLogic::ShowClosed(const CHero& hero, const CHeroJingMai_wzPair& vein) {
  std::vector<VeinCondition> conditions;
  std::ranges::copy_if(ConditionsOf(hero, vein), std::back_inserter(conditions), &VeinCondition::isAsked);
  m_ui.Grid_Condition.Fill(conditions.size(),
                           [&](VeinTextRow& row, size_t i) { SetLine(row, conditions[i].text, conditions[i].isMet); });
  const auto* effects = vein.m_dictExtraEffect.Find(0);
  m_ui.Label_LearnEffect->SetText(effects ? EffectsText(*effects) : "");

  const CItemCommon* item = RecordOf(vein.sNeedItem.stItemID);
  const int64_t held = CItemBag2::GetInstance().GetItemCount(vein.sNeedItem.stItemID);
  m_ui.Label_Material1Name->SetText(item ? item->strItemName : "");
  m_ui.Label_Material1Num->SetText(LogicCommon::FormatCommonNumString(held) + "/" +
                                   LogicCommon::FormatCommonNumString(vein.sNeedItem.stItemCount));
  UICommon::SetTextColor(m_ui.Label_Material1Num, eType_MeetSet1, held >= vein.sNeedItem.stItemCount);
}

// All that it gives now.
static std::vector<AttributeEffect> EffectsNow(const CHeroJingMai_wzPair& vein, int32_t layer, int32_t acupoints) {
  if (layer == 1 && acupoints == 0) {
    const auto* effects = vein.m_dictExtraEffect.Find(0);
    return effects ? *effects : std::vector<AttributeEffect>();
  }
  const auto* last = acupoints == 0 ? CHeroXueWei_wzTable::GetXueWei(vein.m_nID, layer - 1, eCI_JingMai_XueWei)
                                    : CHeroXueWei_wzTable::GetXueWei(vein.m_nID, layer, acupoints);
  return last ? last->m_lstTotalEffect : std::vector<AttributeEffect>();
}

void WZ_Profile_VeinLogic::ShowOpened(const CHero& hero, const CHeroJingMai_wzPair& vein) {
  const int32_t layer = hero.GetJingMaiCeng(vein.m_nID), acupoints = hero.GetJingMaiLevel(vein.m_nID);
  const bool isDone = hero.IsJingMaiTopLevel(vein.m_nID);
  m_ui.Label_VeinLevel->SetText(VeinLevelText(layer, acupoints));
  m_ui.Button_UpgradeVein.SetActive(!isDone);
  m_ui.Label_TopLevel.SetActive(isDone);

  const auto effects = EffectsNow(vein, layer, acupoints);
  m_ui.Grid_FightAttri.Fill(effects.size(), [&](VeinTextRow& row, size_t i) {
    row.Label_Text->SetText(TableCommon::GetEffectTextFmt1(effects[i]));
  });
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_FightAttri.GetObject());

  std::vector<int32_t> layers; // that give something besides
  for (int32_t key = 1; key <= eCI_JingMai_Ceng; key++)
    if (const auto* extra = vein.m_dictExtraEffect.Find(key); extra && !extra->empty()) layers.push_back(key);
  m_ui.Grid_RankEffect.Fill(layers.size(), [&](VeinTextRow& row, size_t i) {
    SetLine(row, RankEffectText(layers[i], *vein.m_dictExtraEffect.Find(layers[i])), layers[i] < layer);
  });
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_RankEffect.GetObject());
}

void WZ_Profile_VeinLogic::Unlock() {
  const auto refuse = [](int32_t text) { MessageTipsLogic::Toast(UICommon::GetString(text)); };
  const CHeroJingMai_wzPair* vein = CHeroJingMai_wzTable::GetHeroJingMai_wzPair(m_nVeinID);
  if (const int32_t reason = ReasonNotToOpen(GameHeroMgr::GetInstance().FindHero(m_nHeroOnlyId), vein))
    return refuse(reason);
  const auto& [item, count] = vein->sNeedItem;
  if (!RecordOf(item)) return refuse(eEnumType_WZ_Vein_Learn_Condition_Err6);
  const int64_t missing = count - CItemBag2::GetInstance().GetItemCount(item);
  if (missing > 0) {
    refuse(eEnumType_WZ_Vein_Learn_Condition_Err7);
    return ShowShortage(item, missing, eUI_WZ_Profile_Vein);
  }
  WZ_HeroDataNet::Send_C_S_Hero_JingMai_Grasp(m_nHeroOnlyId, m_nVeinID);
}

} // namespace orvane

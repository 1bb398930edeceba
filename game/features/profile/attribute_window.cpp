// Showing the attributes, and spending points.
#include "game/features/profile/attribute_window.h"

#include "engine/core/number.h"
#include "game/core/decimals.h"
#include "game/data/equip_values.h"
#include "game/data/system_common.h"
#include "game/data/table_common.h"
#include "game/features/heroes/hero_net.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/profile/attribute_tips.h"
#include "game/features/profile/elixir_window.h"
#include "game/features/profile/profile_window.h"
#include "game/slots/guide_slots.h"
#include "game/tables/text_ids/profile.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/message_box.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"

#include <algorithm>
#include <numeric>
#include <utility>

namespace orvane {

// The list that Button_Detail shows belongs to this hero and to this window.
static void CloseDetails() {
  if (auto* tips = WZ_Profile_TipsLogic::GetInstance()) tips->ShowTips(false, eTips_Max, nullptr, false, 0);
}

void WZ_Profile_AttributeLogic::SetVisible(bool bShow) {
  CloseDetails();
  Logic::SetVisible(bShow);
}

void WZ_Profile_AttributeLogic::InitData() {
  const auto offer = [this](const Bound<Button>& button, emDanYaoShowType type) {
    button.OnClick([this, type] {
      CloseDetails();
      if (auto* elixirs = WZ_Profile_DanYaoLogic::GetInstance()) elixirs->ShowDanYao(CurOnlyHeroID, type);
    });
  };
  offer(m_ui.Button_FightAttr_Restore, emDanYaoShowType::eType_FightAtt);
  offer(m_ui.Button_SkillAttr_Restore, emDanYaoShowType::eType_XiuWeiSkill);
  offer(m_ui.Button_BaseAttr_Restore, emDanYaoShowType::eType_BaseAtt);

  for (int32_t type = 0; type < enumBase_Max; type++) {
    m_repeat.Add(m_ui.Button_AddBaseAttri[type], [this, type] { return AddPointByType(type); });
    m_repeat.Add(m_ui.Button_SubBaseAttri[type], [this, type] { return SubPointByType(type); });
  }
  m_ui.Button_Close.OnClick([this] {
    if (!GuideSlots::Get().goesOn(GetLogicType())) SetVisible(false);
  });
  m_ui.Button_Confirm.OnClick([this] { Confirm(); });
  m_ui.Button_Reset.OnClick([this] { AskReset(); });
  m_ui.Button_Detail.OnClick([this] {
    if (auto* tips = WZ_Profile_TipsLogic::GetInstance())
      tips->ShowTips(true, eTips_Detail, m_ui.Button_Detail, true, CurOnlyHeroID);
  });

  const auto explain = [this](const auto& labels, eTipsType first) {
    int32_t type = first;
    for (const Bound<Label>& label : labels)
      ExplainOnPress(label, static_cast<eTipsType>(type++), [this] { return CurOnlyHeroID; });
  };
  explain(m_ui.Label_FightAttr, eTips_Add_Attack);
  explain(m_ui.Label_SkillAttr, eTips_Dao);
  explain(m_ui.Label_BaseAttri, eTips_F1_BiLi);
  explain(m_ui.Label_titleAttr, eTips_F1_BiLi);
  ExplainOnPress(m_ui.Label_LeftAttPointNum, eTips_CurPoint, [this] { return CurOnlyHeroID; });
}

void WZ_Profile_AttributeLogic::Open(int32_t) {
  const auto* profile = WZ_GameMain_ProfileLogic::GetInstance();
  SetVisible(true);
  if (profile) ShowAttribute(profile->CurOnlyHeroID());
}

void WZ_Profile_AttributeLogic::ShowAttribute(int64_t onlyHeroId) {
  CurOnlyHeroID = onlyHeroId;
  Clear();
  Refresh();
}

void WZ_Profile_AttributeLogic::UpdateUI(const FrameTime& time) {
  if (!IsShow()) return;
  m_repeat.Update(time);
  if (m_waiting <= 0) return;
  m_waiting -= time.fDTime;
  if (m_waiting <= 0) RefreshAddPointBtnShow(FindHero());
}

const CHero* WZ_Profile_AttributeLogic::FindHero() const {
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(CurOnlyHeroID);
  return hero && hero->HeroID() != 0 ? hero : nullptr;
}

void WZ_Profile_AttributeLogic::Clear() {
  nAddAttrValue = {};
  m_waiting = 0;
}

void WZ_Profile_AttributeLogic::Refresh() {
  const CHero* hero = FindHero();
  if (hero) {
    const auto& points = hero->m_HeroInfo.ustBaseAttrAddPoint;
    const int32_t spent = std::accumulate(points.begin(), points.end(), 0);
    if (std::exchange(m_spent, spent) != spent) Clear(); // what he has confirmed is settled, or all is reset
    RefFightAttr(*hero);
    RefSkillAttr(*hero);
    RefBaseAttr(*hero);
  }
  RefreshAddPointBtnShow(hero);
}

// What is shown

// The points raise these by so much per cent.
static int32_t GainOf(float share, int32_t points, int32_t coefficient, int32_t fightType) {
  const int32_t effective = Saturate<int32_t>(share * static_cast<float>(points));
  if (fightType == eFightingLV2_sHPMax)
    return Saturate<int32_t>(static_cast<float>(coefficient) / 100 * static_cast<float>(effective));
  return Saturate<int32_t>(static_cast<float>(WrapMul(effective, coefficient)) / 100);
}

void WZ_Profile_AttributeLogic::RefFightAttr(const CHero& hero) {
  using C = SFightingLV2Cfg;
  static constexpr struct {
    int32_t base;
    int32_t C::*coefficient;
  } kRaisedBy[] = {{enumBase_BiLi, &C::nTesk_Coefficient_Attack},  {enumBase_NeiLi, &C::nTesk_Coefficient_Def},
                   {enumBase_GenGu, &C::nTesk_Coefficient_HPMax},  {enumBase_GenGu, &C::nTesk_Coefficient_DamCut},
                   {enumBase_BiLi, &C::nTesk_Coefficient_Hit},     {enumBase_ShenFa, &C::nTesk_Coefficient_Dodge},
                   {enumBase_ShenFa, &C::nTesk_Coefficient_Speed}, {enumBase_NeiLi, &C::nTesk_Coefficient_Ward}};
  const C coefficients = SystemCommon::Instance().GetFightingLV2CfgByQuality(hero.GetQuality());
  if (coefficients.nTesk_Coefficient_Attack == 0) return;
  const float share = hero.GetBaseAttributeByZizhi() + 1;
  for (int32_t i = 0; i < 8; i++) {
    const int32_t type = eFightingLV2_sAttack + i, points = nAddAttrValue[static_cast<size_t>(kRaisedBy[i].base)];
    const int32_t gain = points < 1 ? 0 : GainOf(share, points, coefficients.*kRaisedBy[i].coefficient, type);
    const std::string value = std::to_string(hero.GetFightAttribute(type));
    m_ui.Label_FightAttr[i]->SetText(gain < 1 ? value : FormatText("{0} +{1}", {value, gain}));
  }
}

void WZ_Profile_AttributeLogic::RefSkillAttr(const CHero& hero) {
  for (int32_t school = 0; school < eProficient_Max; school++)
    m_ui.Label_SkillAttr[school]->SetText(std::to_string(hero.m_HeroInfo.GetKungFunRepairAll(school)));
}

void WZ_Profile_AttributeLogic::RefBaseAttr(const CHero& hero) {
  const std::string share = ShortDecimals(hero.GetBaseAttributeByZizhi() + 1);
  for (int32_t type = 0; type < enumBase_Max; type++) {
    const int32_t points = nAddAttrValue[static_cast<size_t>(type)], value = hero.GetBaseAttribute(type);
    m_ui.Label_BaseAttri[type]->SetText(
        points < 1 ? FormatText("[000000]{0}", {value})
                   : FormatText("[000000]{0}[-] [49A54E] +{1} (x{2})[-]", {value, points, share}));
  }
  m_ui.Label_LeftAttPointNum->SetText(std::to_string(GetCurCanAddPoint(hero)));
}

void WZ_Profile_AttributeLogic::RefreshAddPointBtnShow(const CHero* hero) {
  for (int32_t type = 0; type < enumBase_Max; type++) {
    const bool isFull = !hero || PointsOf(*hero, type) >= hero->GetAddPointMax();
    const bool canAdd = !isFull && GetCurCanAddPoint(*hero) > 0;
    const auto& add = m_ui.Button_AddBaseAttri[type];
    add.SetActive(!isFull);
    add->SetEnabled(canAdd);
    UICommon::ShowAlert(add, canAdd);
    m_ui.Button_SubBaseAttri[type].SetActive(nAddAttrValue[static_cast<size_t>(type)] > 0);
  }
  m_ui.Button_Confirm->SetEnabled(GetCurAddPoint() > 0 && m_waiting <= 0);
}

// Spending

int32_t WZ_Profile_AttributeLogic::GetCurAddPoint() const {
  return std::accumulate(nAddAttrValue.begin(), nAddAttrValue.end(), 0);
}

int32_t WZ_Profile_AttributeLogic::GetCurCanAddPoint(const CHero& hero) const {
  return std::max(hero.m_HeroInfo.ustAssignPoint - GetCurAddPoint(), 0);
}

int32_t WZ_Profile_AttributeLogic::PointsOf(const CHero& hero, int32_t type) const {
  return hero.m_HeroInfo.ustBaseAttrAddPoint.Get(type) + nAddAttrValue[static_cast<size_t>(type)];
}

// The last point below the limit stays free.
bool WZ_Profile_AttributeLogic::AddPointByType(int32_t type) {
  const CHero* hero = FindHero();
  if (!hero || GetCurCanAddPoint(*hero) < 1) return false;
  if (PointsOf(*hero, type) + 1 >= hero->GetAddPointMax()) {
    MessageTipsLogic::Toast(UICommon::GetString(eEnumType_MaxFightLV1Info, TableCommon::GetBaseAttriTitle(type)));
    return false;
  }
  nAddAttrValue[static_cast<size_t>(type)]++;
  Refresh();
  return true;
}

bool WZ_Profile_AttributeLogic::SubPointByType(int32_t type) {
  int32_t& points = nAddAttrValue[static_cast<size_t>(type)];
  if (points < 1) return false;
  points--;
  Refresh();
  return true;
}

void WZ_Profile_AttributeLogic::Confirm() {
  constexpr float kPatience = 3;
  Array<int32_t, enumBase_Max> points;
  std::ranges::copy(nAddAttrValue, points.begin());
  if (WZ_HeroDataNet::Send_C_S_Hero_AddBit(CurOnlyHeroID, points)) m_waiting = kPatience; // not twice
  RefreshAddPointBtnShow(FindHero());
}

void WZ_Profile_AttributeLogic::AskReset() {
  constexpr int32_t kFreeUntil = 30;
  const CHero* hero = FindHero();
  auto* box = MessageBoxLogic::GetInstance();
  if (!hero || !box) return;
  const auto answer = [id = CurOnlyHeroID](bool yes) {
    if (yes) WZ_HeroDataNet::Send_C_S_Hero_ResetBit(id);
  };
  box->Show(UICommon::GetString(eEnumType_WarmAlarm),
            UICommon::GetString(hero->GetLevel() <= kFreeUntil ? eEnumType_WZ_ShuXingChongZhi2
                                                               : eEnumType_WZ_ShuXingChongZhi),
            answer, eTypeYesNo);
}

} // namespace orvane

// Practising acupoints.
#include "game/features/profile/acupoint_window.h"

#include "game/features/heroes/hero_net.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/sources_window.h"
#include "game/features/profile/vein_rules.h"
#include "game/tables/client_text_id.h"
#include "game/tables/item_detail.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"

#include <algorithm>

namespace orvane {

static constexpr int32_t kLast = eCI_JingMai_XueWei;

void WZ_Profile_VeinAcupointLogic::InitData() {
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_ui.Button_Upgrade.OnClick([this] { Practice(); });
  for (int32_t level = 1; level <= kLast; level++)
    m_ui.RadioButton_Acupoint[level - 1].OnClick([this, level] { ChangeShowLevel(level); });
  m_ui.Texture_Effect.SetActive(false);
}

// An effect that is hidden with its window would never report its end.
void WZ_Profile_VeinAcupointLogic::SetVisible(bool bShow) {
  EndTopCengEffect();
  Logic::SetVisible(bShow);
}

void WZ_Profile_VeinAcupointLogic::ShowHeroVeinAcupoint(int64_t heroOnlyId, int32_t veinId) {
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(heroOnlyId);
  if (!hero) return;
  m_nHeroOnlyID = heroOnlyId;
  m_nVeinID = veinId;
  if (m_nSelectXueWeiLevel < 1) m_nSelectXueWeiLevel = std::min(hero->GetJingMaiLevel(veinId) + 1, kLast);
  SetVisible(true);
  Refresh();
}

void WZ_Profile_VeinAcupointLogic::ChangeShowLevel(int32_t level) {
  m_nSelectXueWeiLevel = level;
  Refresh();
}

void WZ_Profile_VeinAcupointLogic::Refresh() {
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_nHeroOnlyID);
  if (!IsShow() || !hero || IsPlayingUIEffect) return;
  const int32_t layer = hero->GetJingMaiCeng(m_nVeinID), reached = hero->GetJingMaiLevel(m_nVeinID);
  for (int32_t level = 1; level <= kLast; level++) RefreshXueWeiBtn(layer, level, reached);
  RefreshEffect(layer, reached);
  RefreshItem(layer, reached + 1);
}

static void SetText(SceneObject* label, const std::string& text) {
  if (auto* found = label ? label->GetComponent<Label>() : nullptr) found->SetText(text);
}

void WZ_Profile_VeinAcupointLogic::RefreshXueWeiBtn(int32_t layer, int32_t level, int32_t reached) {
  const Bound<Toggle>& toggle = m_ui.RadioButton_Acupoint[level - 1];
  const auto* acupoint = CHeroXueWei_wzTable::GetXueWei(m_nVeinID, layer, level);
  SceneObject* button = toggle;
  if (!acupoint || !button) return;
  const bool isChosen = level == m_nSelectXueWeiLevel, isNext = level == reached + 1;
  toggle->SetValue(isChosen);
  SetText(button->Child("Label_Title"), acupoint->m_strName);
  if (SceneObject* effect = button->Child("Label_Effect")) {
    effect->SetActive(isChosen || isNext);
    if (isChosen || isNext) SetText(effect, acupoint->m_strDesc);
  }
  const Color light = level <= reached ? Color{1, 1, 1, 1} : Color{0, 0, 0, 1};
  for (const char* name : {"Sprite_BtnBg", "Sprite_Line"})
    if (const SceneObject* part = button->Child(name))
      if (auto* sprite = part->GetComponent<Sprite>()) sprite->SetColor(light);
}

void WZ_Profile_VeinAcupointLogic::RefreshEffect(int32_t layer, int32_t reached) {
  const auto* vein = CHeroJingMai_wzTable::GetHeroJingMai_wzPair(m_nVeinID);
  if (!vein) return;
  m_ui.Label_VeinName->SetText(vein->m_strName);
  m_ui.Label_VeinLevel->SetText(VeinLevelText(layer, reached));
  int32_t next = layer; // layer that gives something besides
  while (next <= eCI_JingMai_Ceng && !vein->m_dictExtraEffect.Find(next)) next++;
  const auto* effects = vein->m_dictExtraEffect.Find(next);
  const bool isAny = next <= eCI_JingMai_Ceng && !effects->empty();
  m_ui.Label_RankEffect.SetActive(isAny);
  if (isAny) m_ui.Label_RankEffect->SetText(RankEffectText(next, *effects));
}

void WZ_Profile_VeinAcupointLogic::RefreshItem(int32_t layer, int32_t next) {
  const auto* acupoint = CHeroXueWei_wzTable::GetXueWei(m_nVeinID, layer, next);
  m_ui.Panel_Operate.SetActive(next <= kLast);
  if (acupoint)
    UICommon::SetItemBaseIcon(
        m_ui.Icon_UpgradeItem, acupoint->m_nItemID,
        {.nCount = acupoint->m_nItemCount, .bIsShowCount = true, .bShowBagCount = true, .eMeetColor = eType_MeetSet2});
}

void WZ_Profile_VeinAcupointLogic::Practice() {
  const auto refuse = [](int32_t text) { MessageTipsLogic::Toast(UICommon::GetString(text)); };
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_nHeroOnlyID);
  if (!hero || IsPlayingUIEffect) return;
  if (!hero->IsJingMaiUnlocked(m_nVeinID)) return refuse(eEnumType_WZ_XueWei_Learn_Condition_Err1);
  if (hero->IsJingMaiTopLevel(m_nVeinID)) return refuse(eEnumType_WZ_XueWei_Learn_Condition_Err2);
  const int32_t next = hero->GetJingMaiLevel(m_nVeinID) + 1;
  const auto* acupoint = CHeroXueWei_wzTable::GetXueWei(m_nVeinID, hero->GetJingMaiCeng(m_nVeinID), next);
  if (!acupoint) return refuse(eEnumType_WZ_XueWei_Learn_Condition_Err3);
  if (!CItemDetail::GetTheItemDetail().GetItemByID(acupoint->m_nItemID))
    return refuse(eEnumType_WZ_XueWei_Learn_Condition_Err4);
  const int64_t missing = acupoint->m_nItemCount - CItemBag2::GetInstance().GetItemCount(acupoint->m_nItemID);
  if (missing > 0) {
    refuse(eEnumType_WZ_XueWei_Learn_Condition_Err5);
    return ShowShortage(acupoint->m_nItemID, missing, eUI_WZ_Profile_VeinAcupoint);
  }
  WZ_HeroDataNet::Send_C_S_Hero_JingMai_Practice(m_nHeroOnlyID, m_nVeinID, next);
}

// The completed layer is shown for as long as the effect takes, then the new one.

void WZ_Profile_VeinAcupointLogic::CheckNeedPlayEffect() {
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_nHeroOnlyID);
  if (!hero || IsPlayingUIEffect) return;
  const int32_t layer = hero->GetJingMaiCeng(m_nVeinID);
  const bool isDone = hero->IsJingMaiTopLevel(m_nVeinID);
  if (!isDone && (layer < 2 || hero->GetJingMaiLevel(m_nVeinID) != 0)) return Refresh();
  const int32_t completed = isDone ? layer : layer - 1;
  RefreshEffect(completed, kLast);
  RefreshXueWeiBtn(completed, kLast, kLast);
  PlayTopCengEffect();
}

void WZ_Profile_VeinAcupointLogic::PlayTopCengEffect() {
  UIEffectCtrl* effect = m_ui.Texture_Effect.Get();
  if (!effect || effect->LifeTime() <= 0) return Refresh(); // nothing that could end
  IsPlayingUIEffect = true;
  m_ui.Button_Upgrade->SetEnabled(false);
  m_ui.Texture_Effect.SetActive(true);
  effect->SetPlayComplateCallFun([this] { EndTopCengEffect(); });
  effect->Restart();
}

void WZ_Profile_VeinAcupointLogic::EndTopCengEffect() {
  if (!IsPlayingUIEffect) return;
  IsPlayingUIEffect = false;
  m_ui.Button_Upgrade->SetEnabled(true);
  m_ui.Texture_Effect.SetActive(false);
  Refresh();
}

// The window of a single meridian

void WZ_Profile_VeinInfoLogic::InitData() {
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_ui.Button_UnlockVein.OnClick([this] { WZ_HeroDataNet::Send_C_S_Hero_JingMai_Grasp(m_nHeroOnlyID, m_nVeinID); });
  m_ui.Button_UpgradeVein.OnClick([this] {
    if (auto* acupoints = WZ_Profile_VeinAcupointLogic::GetInstance())
      acupoints->ShowHeroVeinAcupoint(m_nHeroOnlyID, m_nVeinID);
  });
}

void WZ_Profile_VeinInfoLogic::Open(int32_t veinId) {
  ShowHeroVeinInfo(GameHeroMgr::GetInstance().MainHeroOnlyHeroID(), veinId);
}

void WZ_Profile_VeinInfoLogic::ShowHeroVeinInfo(int64_t heroOnlyId, int32_t veinId) {
  m_nHeroOnlyID = heroOnlyId;
  m_nVeinID = veinId;
  SetVisible(true);
  Refresh();
}

void WZ_Profile_VeinInfoLogic::Refresh() {
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_nHeroOnlyID);
  if (!hero) return;
  const bool isOpen = hero->IsJingMaiUnlocked(m_nVeinID), isDone = hero->IsJingMaiTopLevel(m_nVeinID);
  m_ui.Panel_Unlock.SetActive(!isOpen);
  m_ui.Panel_Upgrade.SetActive(isOpen);
  m_ui.Panel_TopLeve.SetActive(isDone);
  m_ui.Panel_UpgradeOperate.SetActive(isOpen && !isDone);
  const auto* vein = CHeroJingMai_wzTable::GetHeroJingMai_wzPair(m_nVeinID);
  if (!vein) return;
  m_ui.Label_VeinName->SetText(vein->m_strName);
  m_ui.Label_VeinDesc->SetText(vein->m_strDesc);
  m_ui.Label_VeinLevel.SetActive(isOpen && !isDone);
  m_ui.Label_VeinLevel->SetText(VeinLevelText(hero->GetJingMaiCeng(m_nVeinID), hero->GetJingMaiLevel(m_nVeinID)));
  if (isOpen) return;

  auto conditions = ConditionsOf(*hero, *vein);
  conditions[1].isMet = false; // here the skill is only named
  m_ui.Grid_EntryListCondition.Fill(conditions.size(), [&](Entry_VeinUnlockCtrl& row, size_t i) {
    row.Label_Title->SetText(conditions[i].text);
    UICommon::SetTextColor(row.Label_Title, eType_MeetSet1, conditions[i].isMet);
    row.Sprite_Meet.SetActive(conditions[i].isMet);
    row.Sprite_UnMeet.SetActive(!conditions[i].isMet);
  });
  const auto* effects = vein->m_dictExtraEffect.Find(0);
  m_ui.Label_Effect.SetActive(effects);
  if (effects) m_ui.Label_Effect->SetText(EffectsText(*effects));
  UICommon::SetItemBaseIcon(m_ui.Icon_UnlockItem, vein->sNeedItem.stItemID,
                            {.nCount = vein->sNeedItem.stItemCount,
                             .bIsShowCount = true,
                             .bShowBagCount = true,
                             .eMeetColor = eType_MeetSet1});
}

} // namespace orvane

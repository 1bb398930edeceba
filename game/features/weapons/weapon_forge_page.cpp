// Choosing how much to forge, sending it once the fire has burnt, and showing what came of it.
#include "game/features/weapons/weapon_forge_page.h"

#include "game/data/system_common.h"
#include "game/features/weapons/weapon_data.h"
#include "game/tables/text_ids/weapons.h"
#include "game/tables/weapon_tables.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/world/update_types.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"
#include "platform/clock.h"

#include <algorithm>

namespace orvane {

static constexpr int32_t kAtOnce = 10, kHighest = 10;

static int64_t HeldOre(enumWeaponForgeType type) {
  return HeldMaterial(type == ForgeType_Ordinary ? TYPE_CharAttr_ShenBingKuangshi : TYPE_CharAttr_ShenBingGjKuangshi);
}
static int32_t AffordableCount(enumWeaponForgeType type) {
  return static_cast<int32_t>(std::clamp<int64_t>(HeldOre(type), 0, kAtOnce));
}

void WeaponForgePage::InitData() {
  CloseBoxes();
  Button_Ordinary.OnClick([this] { OpenForgeType(ForgeType_Ordinary); });
  Button_Advanced.OnClick([this] { OpenForgeType(ForgeType_Advanced); });
  Button_Exchange.OnClick([] {
    constexpr int32_t kNeeded = 10;
    if (GetWeaponData().nForgeCount >= kNeeded) SendValues<Msg_C_S_Req_Weapon_Forge>(ForgeType_Exchange, 0);
  });

  m_count.Bind(Input_SelNum.Get(), Button_DecMakeNum, Button_AddMakeNum, Button_MaxMakeNum);
  m_count.SetLimit([this] { return m_most; });
  Button_SelMakeNum.OnClick([this] { Start(); });
  Button_CloseMakeNum.OnClick([this] { Panel_MakeNum.SetActive(false); });

  Button_Forge_Help.OnClick([this] {
    Panel_MakeDesc.SetActive(true);
    RefreshMakeLevelDesc(GetWeaponData().byForgeLevel);
  });
  Button_MakeDesc_Left.OnClick([this] { RefreshMakeLevelDesc(m_described - 1); });
  Button_MakeDesc_Right.OnClick([this] { RefreshMakeLevelDesc(m_described + 1); });
  Button_CloseMakeDesc.OnClick([this] { Panel_MakeDesc.SetActive(false); });

  Button_RepeatMulti.OnClick([this] {
    SendValues<Msg_C_S_Req_Weapon_Forge>(m_type, kAtOnce);
    Panel_MakeNum.SetActive(false);
  });
  Button_CloseResult.OnClick([this] {
    Panel_MakeResult.SetActive(false);
    Texture_Weapon_lvup->Restart();
  });
}

void WeaponForgePage::CloseBoxes() {
  for (const Bound<SceneObject>* box : {&Panel_MakeNum, &Panel_MakeDesc, &Panel_MakeResult}) box->SetActive(false);
}

void WeaponForgePage::Refresh() {
  Label_KuangShi->SetText(std::to_string(HeldOre(ForgeType_Ordinary)));
  Label_GaoJiKuangShi->SetText(std::to_string(HeldOre(ForgeType_Advanced)));
  const SWeaponData forge = GetWeaponData();
  const int32_t level = std::max<int32_t>(forge.byForgeLevel, 1);
  const CWeaponForgePair* row = CWeaponForgeTable::GetWeaponForgePair(level);
  if (!row) return;
  const bool isFull = level >= kHighest;
  const int32_t needed = row->m_nUpLevelExp;
  Slider_Experience->SetValue(isFull || needed < 1 ? 1
                                                   : static_cast<float>(forge.nForgeExp) / static_cast<float>(needed));
  Label_ExperienceRate->SetText(isFull ? "已满级" : std::to_string(forge.nForgeExp) + "/" + std::to_string(needed));
  const int32_t exchange = SystemCommon::Instance().m_nForgeExchange;
  Label_ExchangeCount->SetText(std::to_string(forge.nForgeCount) + "/" + std::to_string(exchange));
  Label_ForgeLevel->SetText(std::to_string(level) + "级");
  Texture_Weapon_tip.SetActive(forge.nForgeCount >= exchange);
  if (!m_waiting) Texture_Weapon_make->TurnOff();
  Texture_Weapon_lvup->TurnOff();
}

// --- How many ---

void WeaponForgePage::OpenForgeType(enumWeaponForgeType type) {
  const bool isOrdinary = type == ForgeType_Ordinary;
  m_type = type;
  m_most = AffordableCount(type);
  Panel_MakeNum.SetActive(true);
  Label_MakeKuangShi->SetText(std::to_string(HeldOre(type)));
  Label_MakeTitleNum->SetText(UICommon::GetString(isOrdinary ? eEnumType_WZ_Weapon_Forge_Ordinary_Title
                                                             : eEnumType_WZ_Weapon_Forge_Advanced_Title));
  Sprite_MakeIcon->SetSpriteName(isOrdinary ? "item118" : "item119");
  m_count.Pick(m_most);
}

// --- Waiting for the fire ---

void WeaponForgePage::Start() {
  if (m_waiting) return;
  if (m_count.Count() == 0)
    return MessageTipsLogic::Toast(m_type == ForgeType_Ordinary ? "火符数量不足！" : "焱令数量不足！");
  constexpr double kLonger = 0.5; // than the effect takes
  const double lasts = Texture_Weapon_make ? std::max(Texture_Weapon_make->LifeTime(), 0.0f) : 0;
  m_waiting = {m_type, m_count.Count(), Clock::GetInstance().ExactRealTime() + lasts + kLonger};
  Texture_Weapon_make->SetPlayComplateCallFun([this] { MakeCallBack(); });
  Texture_Weapon_make->Restart();
  Panel_MakeNum.SetActive(false);
  ShowWaiting();
}

void WeaponForgePage::ShowWaiting() {
  for (const Bound<SceneObject>* need : {&Label_KuangShi_Need, &Label_GaoJiKuangShi_Need}) need->SetActive(!m_waiting);
  for (const Bound<Button>* button : {&Button_Ordinary, &Button_Advanced}) button->SetActive(!m_waiting);
}

void WeaponForgePage::MakeCallBack() {
  if (!m_waiting) return;
  SendValues<Msg_C_S_Req_Weapon_Forge>(m_waiting->type, m_waiting->count);
  StopWaiting();
}

void WeaponForgePage::Forget() {
  StopWaiting();
  CloseBoxes();
}

void WeaponForgePage::StopWaiting() {
  m_waiting.reset();
  Texture_Weapon_make->TurnOff(); // or it would burn again, and report it, when the window is shown the next time
  ShowWaiting();
}

void WeaponForgePage::Update() {
  if (m_waiting && Clock::GetInstance().ExactRealTime() >= m_waiting->deadline) MakeCallBack();
}

// --- What came of it ---

void WeaponForgePage::RefreshMakeResult(std::span<const SRewardItemsData> rewards) {
  Panel_MakeResult.SetActive(true);
  Grid_MakeResult.Fill(rewards.size(), [&](Entry_MakeResultItemCtrl& row, size_t i) { row.UpdateInfo(rewards[i]); });
  UICommon::ResetPosition_ScrollViewInParent(Grid_MakeResult.GetObject());
  const bool isOrdinary = m_type == ForgeType_Ordinary;
  const int32_t count = AffordableCount(m_type);
  Label_RepeatMulti_Ordinary.SetActive(isOrdinary);
  Label_RepeatMulti_Advanced.SetActive(!isOrdinary);
  for (const Bound<Label>* label : {&Label_RepeatMulti_Ordinary, &Label_RepeatMulti_Advanced})
    (*label)->SetText(std::to_string(count));
  Label_RepeatMulti->SetText(
      UICommon::GetString(isOrdinary ? eEnumType_WZ_Weapon_Forge_Ordinary : eEnumType_WZ_Weapon_Forge_Advanced, count));
}

void Entry_MakeResultItemCtrl::UpdateInfo(const SRewardItemsData& reward) {
  const bool isFragment = reward.usType == ForgeResultType_Debris;
  const CWeaponPair* weapon = isFragment ? CWeaponTable::GetWeaponPair(reward.usItemID) : nullptr;
  UICommon::ClearItemIcon(ItemBaseIcon, false, false);
  Texture_Effect_Select.SetActive(weapon && weapon->m_nQuality > 4);
  if (weapon)
    UICommon::SetItemBaseIcon(ItemBaseIcon, weapon->m_strIcon + "a", weapon->m_nQuality, eShowType_Treasure,
                              {.nCount = reward.dwDamage, .bIsShowCount = true, .strName = weapon->m_strName + "碎片"});
  else if (!isFragment)
    UICommon::SetItemBaseIcon(
        ItemBaseIcon, reward.usItemID,
        {.nCount = reward.dwDamage, .bIsShowCount = true, .eMeetColor = eType_MeetSet1, .bShowItemName = true});
}

// --- What the levels bring forth ---

void WeaponForgePage::RefreshMakeLevelDesc(int32_t level) {
  m_described = std::clamp(level, 1, kHighest);
  const CWeaponForgePair* row = CWeaponForgeTable::GetWeaponForgePair(m_described);
  if (!row) return;
  Label_TitleNum->SetText(std::to_string(m_described) + "级");
  Label_MakeDesc->SetText(row->_strDesc1);
  Label_MakeDesc2->SetText(row->_strDesc2);
  Label_MakeDesc3->SetText(row->_strDesc3);
}

} // namespace orvane

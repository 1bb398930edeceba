// Listing talents, drawing them anew, exchanging the main one.
#include "game/features/talents/talent_window.h"

#include "engine/core/text.h"
#include "game/core/decimals.h"
#include "game/data/system_common.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/sources_window.h"
#include "game/features/profile/profile_window.h"
#include "game/features/talents/talent_net.h"
#include "game/tables/color_configure.h"
#include "game/tables/item_detail.h"
#include "game/tables/talent_tables.h"
#include "game/tables/text_ids/items.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/talents.h"
#include "game/ui/message_box.h"
#include "game/ui/message_tips.h"
#include "game/ui/order_name.h"
#include "game/ui/tell_window.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"

#include <algorithm>

namespace orvane {

static constexpr size_t kPlaces = 5;
static constexpr int32_t kMostAptitude = 500;
static constexpr float kPause = 0.5f;       // seconds between two resets
static constexpr int32_t kExchanges = 1101; // the variable that tells whether the first exchange, a free one, is over

static const CTianFu_wzPair* RowOf(uint16_t talent) {
  return talent ? CTianFu_wzTable::GetTianFu_wzPair(talent) : nullptr;
}

static bool IsExchangeFree() {
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  return !player || player->GetCharVar(kExchanges) < 1;
}

static int64_t Held(uint16_t item) { return CItemBag2::GetInstance().GetItemCount(item); }

// --- Rows ---

static std::string NameOf(const CTianFu_wzPair* talent) {
  return talent ? "[" + talent->m_strColor + "]" + talent->m_strItemName + "[-]" : "";
}

static std::string DescriptionOf(const CTianFu_wzPair* talent) {
  return talent ? talent->m_strDesc : UICommon::GetString(eEnumType_NoHaveItem);
}

// The lists are in the order of these names: the main talent first, what is empty last.
static void NameForOrder(Row& row, const CTianFu_wzPair* talent, size_t index) {
  const char kind = !talent ? 'z' : talent->IsMainXianTian() ? 'a' : talent->IsXianTian() ? 'b' : 'c';
  row.Object().SetName(OrderName(kind, static_cast<int32_t>(index)));
}

void Item_TianFuInfoCtrl::ShowTianFuInfo(uint16_t talent, size_t place) {
  CurTianFuID = talent;
  const CTianFu_wzPair* row = RowOf(talent);
  for (const auto* button : {&Button_Lock, &Button_Unlock, &Button_Change}) button->SetActive(false);
  for (const auto* label : {&Label_Name, &Label_Type, &Label_Desc}) label->SetActive(talent != 0);
  Sprite_Desc.SetActive(talent != 0);
  Label_XuQiuTs.SetActive(talent == 0);
  Label_Index->SetText("天赋" + std::to_string(place + 1));
  Label_XuQiuTs->SetText(UICommon::GetString(
      eEnumType_WZ_HeroZiZhi_Tips3, SystemCommon::Instance().GetTianFuUnLockMin(static_cast<int32_t>(place) + 1)));
  Label_Name->SetText(NameOf(row));
  Label_Type->SetText(row ? row->GetTianFuTypeStr() : "");
  Label_Desc->SetText(DescriptionOf(row));
}

// --- The window ---

void WZ_Hero_TianFuLogic::InitData() {
  m_ui.Button_Close.OnClick([this] { Leave(); });
  m_ui.Button_Change.OnClick([this] { Exchange(); });
  m_ui.Button_Detail.OnClick([this] {
    m_ui.Panel_Tips.SetActive(true);
    m_ui.Label_Help->SetText(UICommon::GetString(eEnumType_WZ_HeroZiZhi_Tips6));
  });
  m_ui.Panel_Tips.OnClick([this] { m_ui.Panel_Tips.SetActive(false); });
  m_ui.Button_UseItem.OnClick([] {
    if (auto* sheet = WZ_GameMain_ProfileLogic::GetInstance())
      sheet->ShowElixirSelector(emDanYaoShowType::eTypeDanYao_ZiZhi);
  });
  m_repeat.Add(m_ui.Button_Reset, [this] { return ButtonReset(); });
  m_resetColor = m_ui.Button_Reset->GetColor(Button::Normal);

  m_ui.Grid_TianFuInfo.OnCreate([this](Item_TianFuInfoCtrl& row) {
    row.Button_Unlock.OnClick([this, &row] { LockTianFu(row); });
    row.Button_Lock.OnClick([this, &row] { UnlockTianFu(row); });
    row.Button_Change.OnClick([this, &row] {
      const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_hero);
      const CTianFu_wzPair* talent = RowOf(row.CurTianFuID);
      if (!hero || !hero->IsMainHero() || !talent || !talent->IsMainXianTian()) return;
      m_exchanged = row.CurTianFuID;
      Refresh();
    });
  });
  m_ui.Grid_XianTianTianFuInfo.OnCreate([this](Item_TianFuChangeCtrl& row) {
    row.OnClick([this, &row] {
      if (row.CurTianFuID == 0) return;
      m_chosen = row.CurTianFuID;
      Refresh();
    });
  });
  m_ui.Panel_Tips.SetActive(false);
  m_ui.Pane_XianTianTianFu.SetActive(false);
}

void WZ_Hero_TianFuLogic::ForgetChoices() {
  m_locks = {};
  m_exchanged = m_chosen = 0;
}

void WZ_Hero_TianFuLogic::SetVisible(bool bShow) {
  Logic::SetVisible(bShow);
  if (bShow) return;
  TellWindow(&WZ_GameMain_ProfileLogic::CloseElixirSelector); // it was opened from here
  ForgetChoices();
  m_hero = 0;
}

void WZ_Hero_TianFuLogic::Open(int32_t) {
  if (const auto* sheet = WZ_GameMain_ProfileLogic::GetInstance()) ShowHeroInfo(sheet->CurOnlyHeroID());
}

void WZ_Hero_TianFuLogic::ShowHeroInfo(int64_t heroOnlyId) {
  if (heroOnlyId != m_hero) ForgetChoices();
  m_hero = heroOnlyId;
  if (!IsShow()) SetVisible(true);
  Refresh();
}

void WZ_Hero_TianFuLogic::RefreshHeroInfo(int64_t heroOnlyId) {
  if (heroOnlyId != m_hero) return;
  if (IsShow()) Refresh();
}

void WZ_Hero_TianFuLogic::UpdateUI(const FrameTime& time) {
  if (!IsShow()) return;
  m_pause = std::max(m_pause - time.fDTime, 0.f);
  m_repeat.Update(time);
}

// He has more than what he was born with, and does not keep all of it: then it would cost something and change nothing.
bool WZ_Hero_TianFuLogic::HeroCanResetTianFu(const CHero& hero) const {
  const auto* row = CHeroTianFu_wzTable::GetHeroTianFu_wzPair(hero.HeroID());
  if (row && hero.m_HeroInfo.GetTianFuCount() <= row->GetXianTianCount()) return false;
  for (size_t i = 0; i < kPlaces; i++) {
    const uint8_t id = hero.m_HeroInfo.ubyTianFu[i];
    const CTianFu_wzPair* talent = RowOf(id);
    const int32_t opens = SystemCommon::Instance().GetTianFuUnLockMin(static_cast<int32_t>(i) + 1);
    if (id == 0 ? hero.m_HeroInfo.ustZiZhi >= opens : !IsLockTianFu(id) && !(talent && talent->IsXianTian()))
      return true;
  }
  return false;
}

void WZ_Hero_TianFuLogic::Refresh() {
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_hero);
  if (!hero) return;
  const int32_t aptitude = hero->m_HeroInfo.ustZiZhi;
  for (uint16_t& talent : m_locks) // one that he has lost cannot be kept
    if (!std::ranges::count(hero->m_HeroInfo.ubyTianFu, talent)) talent = 0;
  m_ui.Label_HeroName->SetText(hero->GetHeroName());
  m_ui.Label_HeroName->SetColor(
      CColor_Configure::Instance().getColorex(CC_CHATCHN_HYPER_QUALITY_0 + hero->GetQuality()));
  m_ui.Slider_ZiZhi->SetValue(static_cast<float>(aptitude) / kMostAptitude);
  m_ui.Label_ZiZhi->SetText(FormatText("{0}/{1}", {aptitude, kMostAptitude}));
  ShowCost(*hero);
  m_ui.Panel_Tips.SetActive(false);
  m_ui.Pane_TianFu.SetActive(m_exchanged == 0);
  m_ui.Pane_XianTianTianFu.SetActive(m_exchanged != 0);
  if (m_exchanged)
    ShowExchange();
  else
    ShowTalents(*hero);
}

void WZ_Hero_TianFuLogic::ShowCost(const CHero& hero) {
  const SystemCommon& settings = SystemCommon::Instance();
  const int32_t item = m_exchanged ? settings.m_nTianFu_GengGai_ItemID : settings.m_nTianFu_ChongSu_ItemID;
  const int32_t need = !m_exchanged       ? settings.GetResetTianFuItemCount(NowLockTFCount())
                       : IsExchangeFree() ? 0
                                          : settings.m_nTianFu_ChangeNeedItemCount;
  const auto id = static_cast<uint16_t>(item);
  const int32_t text = Held(id) >= need ? eEnumType_EnoughShowCount : eEnumType_NoEnoughShowCount;
  m_ui.Label_XiaoHao->SetText(UICommon::GetString(text, Held(id), need));
  UICommon::SetItemBaseIcon(m_ui.Label_XiaoHao, id);
  // It can be pressed all the same, and then says why not.
  Button& reset = *m_ui.Button_Reset.operator->();
  const Color color = HeroCanResetTianFu(hero) ? m_resetColor : reset.GetColor(Button::Disabled);
  for (auto state : {Button::Normal, Button::Hover, Button::Pressed}) reset.SetColor(state, color);
}

// --- His talents ---

void WZ_Hero_TianFuLogic::ShowTalents(const CHero& hero) {
  m_ui.Label_ZiZhiBaseAttDesc->SetText(
      UICommon::GetString(eEnumType_WZ_HeroTianFu_BaseAddDesc, ShortDecimals(1 + hero.GetBaseAttributeByZizhi())));
  m_ui.Grid_TianFuInfo.Fill(kPlaces, [&](Item_TianFuInfoCtrl& row, size_t i) {
    row.ShowTianFuInfo(hero.m_HeroInfo.ubyTianFu[i], i);
    const CTianFu_wzPair* talent = RowOf(row.CurTianFuID);
    NameForOrder(row, talent, i);
    ShowLock(row);
    row.Button_Change.SetActive(talent && talent->IsMainXianTian());
  });
}

void WZ_Hero_TianFuLogic::ShowLock(const Item_TianFuInfoCtrl& row) {
  const CTianFu_wzPair* talent = RowOf(row.CurTianFuID);
  const bool canBeKept = talent && !talent->IsXianTian();
  row.Button_Lock.SetActive(canBeKept && IsLockTianFu(row.CurTianFuID));
  row.Button_Unlock.SetActive(canBeKept && !IsLockTianFu(row.CurTianFuID));
}

bool WZ_Hero_TianFuLogic::IsLockTianFu(uint16_t talent) const { return std::ranges::count(m_locks, talent) > 0; }

int32_t WZ_Hero_TianFuLogic::NowLockTFCount() const {
  return static_cast<int32_t>(m_locks.size()) - static_cast<int32_t>(std::ranges::count(m_locks, 0));
}

void WZ_Hero_TianFuLogic::LockTianFu(const Item_TianFuInfoCtrl& row) {
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_hero);
  if (!hero || IsLockTianFu(row.CurTianFuID)) return;
  const auto free = std::ranges::find(m_locks, 0);
  if (free == m_locks.end())
    return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_WZ_Tianfu_MaxLockCount, m_locks.size()));
  const int32_t count = NowLockTFCount() + 1, need = SystemCommon::Instance().GetTianFuLockNeedZiZhi(count);
  if (hero->m_HeroInfo.ustZiZhi < need)
    return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_WZ_Tianfu_LockCountNeedZizhi, count, need));
  *free = row.CurTianFuID;
  ShowLock(row);
  ShowCost(*hero);
}

void WZ_Hero_TianFuLogic::UnlockTianFu(const Item_TianFuInfoCtrl& row) {
  std::ranges::replace(m_locks, row.CurTianFuID, 0);
  ShowLock(row);
  if (const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_hero)) ShowCost(*hero);
}

static bool HasEnough(const CItemCommon& item, int32_t need) {
  const int64_t missing = need - Held(item.ustItemID);
  if (missing <= 0) return true;
  MessageTipsLogic::Toast(UICommon::GetString(eEnumType_WZ_JumpUI_Title, item.strItemName));
  ShowShortage(item.ustItemID, missing, eUI_WZ_Hero_TianFu);
  return false;
}

bool WZ_Hero_TianFuLogic::ButtonReset() {
  const SystemCommon& settings = SystemCommon::Instance();
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_hero);
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(settings.m_nTianFu_ChongSu_ItemID);
  if (m_pause > 0.01f || !hero || !item || !HasEnough(*item, settings.GetResetTianFuItemCount(NowLockTFCount())))
    return false;
  if (!HeroCanResetTianFu(*hero)) {
    MessageTipsLogic::Toast(UICommon::GetString(eEnumType_WZ_TianFu_CantResetNow));
    return false;
  }
  for (const uint8_t id : hero->m_HeroInfo.ubyTianFu) {
    if (id == 0) continue;
    const CTianFu_wzPair* talent = RowOf(id);
    if (!talent) return false;
    if (talent->IsXianTian() || talent->m_nQuality < settings.m_nResetTianFuNeedBoxTipsQuality || IsLockTianFu(id))
      continue;
    if (auto* box = MessageBoxLogic::GetInstance())
      box->Show(
          UICommon::GetString(eEnumType_WarmAlarm), UICommon::GetString(eEnumType_WZ_Tianfu_HightQuality_TipsLock),
          [this, hero = m_hero, locks = m_locks](bool yes) {
            if (yes) SendReset(hero, locks);
          },
          eTypeYesNo);
    return false;
  }
  SendReset(m_hero, m_locks);
  return true;
}

void WZ_Hero_TianFuLogic::SendReset(int64_t hero, const Locks& locks) {
  WZ_Net::Send_Msg_C_S_Req_Tesk_Hero_TianFu_Reset(hero, locks);
  m_pause = kPause;
}

// --- The main hero's own ---

void WZ_Hero_TianFuLogic::ShowExchange() {
  m_ui.Button_Change->SetEnabled(m_chosen != 0);
  m_ui.XianTian_CurTF.Fill(1, [&](Item_TianFuInfoCtrl& row, size_t i) {
    row.ShowTianFuInfo(m_exchanged, i);
    row.Object().SetName("CurXianTianInfo");
  });
  std::vector<uint16_t> others = CTianFu_wzTable::GetTianFuListByTianFuType(emTF_MainXianTian);
  std::erase(others, m_exchanged);
  m_ui.Grid_XianTianTianFuInfo.Fill(others.size(), [&](Item_TianFuChangeCtrl& row, size_t i) {
    const CTianFu_wzPair* talent = RowOf(others[i]);
    row.CurTianFuID = others[i];
    row.Label_Name->SetText(NameOf(talent));
    row.Label_Desc->SetText(DescriptionOf(talent));
    row.Srpite_Sel.SetActive(others[i] != 0 && others[i] == m_chosen);
    NameForOrder(row, talent, i);
  });
}

void WZ_Hero_TianFuLogic::Exchange() {
  const SystemCommon& settings = SystemCommon::Instance();
  const CTianFu_wzPair* talent = RowOf(m_chosen);
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(settings.m_nTianFu_GengGai_ItemID);
  if (m_chosen == m_exchanged || !talent || !talent->IsMainXianTian() || !item) return;
  if (!IsExchangeFree() && !HasEnough(*item, settings.m_nTianFu_ChangeNeedItemCount)) return;
  WZ_Net::Send_Msg_C_S_Req_Tesk_Hero_TianFu_Change(m_hero, m_exchanged, m_chosen);
  Leave();
}

void WZ_Hero_TianFuLogic::Leave() {
  if (m_exchanged == 0) return SetVisible(false);
  m_exchanged = m_chosen = 0;
  m_pause = kPause; // its button lies where that for a reset comes back
  Refresh();
}

} // namespace orvane

// What lies open on the map, and what digging, the chests and another map cost.
#include "game/features/welfare/treasure_hunt.h"

#include "game/core/logic_common.h"
#include "game/data/cfg_data.h"
#include "game/data/server_time.h"
#include "game/data/time_text.h"
#include "game/features/items/costs.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_tips.h"
#include "game/features/reply_row.h"
#include "game/features/welfare/reward_chest.h"
#include "game/features/welfare/welfare_net.h"
#include "game/tables/event_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/welfare.h"
#include "game/ui/common/help_tips.h"
#include "game/ui/question.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"

namespace orvane {

static constexpr int32_t kMostDigs = 90;

static constexpr struct {
  Bound<Button> TreasureHuntPage::*button;
  int32_t digs;
  CXunBao_Tu_wzPair::BaoXiang CXunBao_Tu_wzPair::*content;
  int32_t title;
} kHuntChests[] = {
    {&TreasureHuntPage::Button_XB_Box30, 30, &CXunBao_Tu_wzPair::m_BaoXiang30, eEnumType_WZ_XunBao_BaoXiang30},
    {&TreasureHuntPage::Button_XB_Box60, 60, &CXunBao_Tu_wzPair::m_BaoXiang60, eEnumType_WZ_XunBao_BaoXiang60},
    {&TreasureHuntPage::Button_XB_Box90, kMostDigs, &CXunBao_Tu_wzPair::m_BaoXiang90, eEnumType_WZ_XunBao_BaoXiang90},
};

static STesk_XunBao Hunt() {
  const HeroFeatures* features = FeaturesOfHero();
  return features ? features->m_sTeskXunBao : STesk_XunBao();
}

static RewardChest HuntChestAt(const STesk_XunBao& hunt, int32_t digs) {
  return {digs, hunt.byXBCount, hunt.byClaimBaoXiang};
}

static const CXunbao_DigCfg* PriceOfNextDig() {
  return Cfg_Data::Instance().GetTeskXunBaoDigCfg(static_cast<uint16_t>(Hunt().ustTodayXBCount + 1));
}

static void Dig(int32_t place) {
  const CXunbao_DigCfg* price = PriceOfNextDig();
  if (!price) return;
  if (HeldSilver() < price->ustYuanBao) return SayNotSilver();
  if (HaveThisMoney(price->ustYinLiang)) SendValues<Msg_C_S_Req_Tesk_XunBao_Push>(place);
}

static void AskForDig(int32_t place) {
  const CXunbao_DigCfg* price = PriceOfNextDig();
  if (!price) return;
  const std::string cost =
      price->ustYuanBao > 0
          ? std::to_string(price->ustYuanBao) + UICommon::GetString(eEnumType_Silver)
          : LogicCommon::FormatMoneyString(price->ustYinLiang) + UICommon::GetString(eEnumType_WZ_Yinding);
  const bool isFree = price->ustYuanBao == 0 && price->ustYinLiang == 0;
  AskWhether(UICommon::GetString(isFree ? eEnumType_WZ_XunBao_WaJueFree : eEnumType_WZ_XunBao_WaJue, cost),
             [place] { Dig(place); });
}

static void AskForMap() {
  const uint16_t price = Cfg_Data::Instance().m_ustTesk_XunBao_ResetYuanBao;
  AskWhether(UICommon::GetString(eEnumType_WZ_XunBao_RefreshNeedYuanBao, price), [price] {
    if (HeldSilver() < price) return SayNotSilver();
    SendValues<Msg_C_S_Req_Tesk_XunBao_Refresh>();
  });
}

static void OpenChest(const auto& chest) {
  const STesk_XunBao hunt = Hunt();
  if (HuntChestAt(hunt, chest.digs).CanClaim()) return WZ_Net::Send_C_S_Tesk_XunBao_BaoXiang_Get(chest.digs);
  const CXunBao_Tu_wzPair* map = CXunBao_Tu_wzTable::GetXunBao_Tu_wzPair(hunt.byCurXBID);
  if (!map) return;
  ChestContent content;
  for (const auto& item : map->*chest.content)
    if (item) content.Add(item->ItemID, item->Count);
  content.Show(UICommon::GetString(chest.title));
}

void TreasureHuntPage::InitData() {
  for (const auto& chest : kHuntChests) (this->*chest.button).OnClick([&chest] { OpenChest(chest); });
  Button_XB_Reset.OnClick(AskForMap);
  Button_ShowItem.OnClick([] {
    if (auto* help = HelpTipsLogic::GetInstance()) help->ShowOrHide(true, eEnumType_XunBao_Help);
  });
  XB_Grid.OnCreate([this](XB_ItemGridCtrl& cell) { cell.Item.OnClick([this, &cell] { Press(cell); }); });

  Label_XB_ZhuTi.OnClick([this] { ShowXunBaoItem(); });
  Button_CloseShowItem.OnClick([this] { Panel_ShowItem.SetActive(false); });
  Panel_ShowItem.SetActive(false);
  Grid_EntryShowItem.OnCreate(
      [](Entry_ItemBaseIconCtrl& cell) { cell.OnClick([&cell] { ShowItemInfo({.itemId = cell.m_ustItemID}); }); });
}

void TreasureHuntPage::Press(const XB_ItemGridCtrl& cell) {
  if (cell.KuID != 0) {
    if (const auto* found = CXunBao_Ku_wzTable::GetXunBao_Ku_wzPair(cell.KuID))
      ShowItemInfo({.itemId = found->KuItemID});
    return;
  }
  if (CItemBag2::GetInstance().GetNullItemCount() < 1) return Say(UICommon::GetString(eEnumType_AckFetchItem4));
  CurSelGridIdx = cell.GridIdx;
  MarkSelected();
  AskForDig(cell.GridIdx);
}

void TreasureHuntPage::MarkSelected() {
  if (const SceneObject* fields = XB_Grid.GetObject())
    for (const auto* cell : fields->GetComponentsBelow<XB_ItemGridCtrl>(true))
      cell->sprite_sel.SetActive(cell->KuID == 0 && cell->GridIdx == CurSelGridIdx);
}

void XB_ItemGridCtrl::SetGridInfo(int32_t place, int32_t found) {
  GridIdx = place;
  KuID = found;
  sprite_close.SetActive(found == 0);
  const auto* treasure = CXunBao_Ku_wzTable::GetXunBao_Ku_wzPair(found);
  if (treasure && CItemDetail::GetTheItemDetail().GetItemByID(treasure->KuItemID))
    UICommon::SetItemBaseIcon(Item, treasure->KuItemID, {.eMeetColor = eType_MeetSet1});
  else
    UICommon::ClearItemIcon(Item, false, false); // the map shows through what is covered
}

static std::string NamesOfPrizes(const CXunBao_Tu_wzPair& map) {
  std::string names;
  for (const uint16_t id : map.m_ulstZhuYaoItemID)
    if (const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(id))
      names += (names.empty() ? "" : "、") + item->strItemName;
  return names;
}

void TreasureHuntPage::Refresh() {
  const STesk_XunBao hunt = Hunt();
  Label_XB_Count->SetText(std::to_string(hunt.byXBCount));
  XB_Progress->SetValue(static_cast<float>(hunt.byXBCount) / kMostDigs);
  for (const auto& chest : kHuntChests) HuntChestAt(hunt, chest.digs).Mark(this->*chest.button);
  RefreshTime();
  const CXunBao_Tu_wzPair* map = CXunBao_Tu_wzTable::GetXunBao_Tu_wzPair(hunt.byCurXBID);
  Label_XB_ZhuTi->SetText(map ? NamesOfPrizes(*map) : std::string());
  XB_Grid.Fill(map ? hunt.usrXBKu.size() : 0,
               [&](XB_ItemGridCtrl& cell, size_t i) { cell.SetGridInfo(static_cast<int32_t>(i), hunt.usrXBKu[i]); });
  MarkSelected();
}

void TreasureHuntPage::RefreshTime() {
  const int64_t start = Hunt().lnStartTime;
  if (start < 1) return Label_XB_ResetTime->SetText("");
  constexpr int64_t kDay = 24 * 3600;
  const int64_t left = std::max<int64_t>(EndOfTime(start, kDay) - CServerTime::Instance().GetNowTime(), 0);
  Label_XB_ResetTime->SetText(
      FormatTimeSpan(TimeSpan::FromSeconds(left), UICommon::GetString(eEnumType_WZ_JiJin_DateFormat)));
}

bool TreasureHuntPage::HasMap() { return Hunt().byCurXBID != 0; }

bool TreasureHuntPage::HasAlert() {
  const CXunbao_DigCfg* price = CMainRolePlayer::Get() ? PriceOfNextDig() : nullptr;
  return price && price->ustYuanBao == 0;
}

// What all maps hide

void TreasureHuntPage::ShowXunBaoItem() {
  Panel_ShowItem.SetActive(true);
  const auto items = CXunBao_Ku_wzTable::GetShowItem();
  auto item = items.begin();
  Grid_EntryShowItem.Fill(items.size(), [&](Entry_ItemBaseIconCtrl& cell, size_t) {
    cell.Show(item->first, item->second);
    ++item;
  });
}

void Entry_ItemBaseIconCtrl::Show(uint16_t itemId, uint16_t count) {
  m_ustItemID = itemId;
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(itemId);
  if (!item) return;
  UICommon::SetItemBaseIcon(&Object(), itemId, {.nCount = count, .bIsShowCount = true, .bShowItemName = true});
  Sprite_bg->SetSpriteName("Icon_" + std::to_string(item->ustLevel));
}

} // namespace orvane

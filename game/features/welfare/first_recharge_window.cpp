// The contents, some of which depend on the sect of the main hero.
#include "game/features/welfare/first_recharge_window.h"

#include "engine/core/debug_custom.h"
#include "engine/core/lookups.h"
#include "engine/core/text.h"
#include "game/data/cfg_data.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/item_tips.h"
#include "game/features/reply_row.h"
#include "game/tables/hero_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/welfare.h"
#include "game/ui/ui_common.h"
#include "game/ui/window_ids/heroes.h"
#include "game/world/main_role_player.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"

namespace orvane {

namespace {
struct Content {
  uint16_t item = 0, hero = 0; // one of them
  int32_t count = 1;
};
} // namespace

bool WZ_FirstChargeLogic::CanClaim() {
  constexpr int32_t kHasPaid = 1100;
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  return hero && hero->GetCharVar(kHasPaid) > 0 && !hero->m_welfare.Vq_HaveClaimFirstChargeGiveBag();
}

void WZ_FirstChargeLogic::InitData() {
  m_ui.Table.OnCreate([](FirstChargeItemsCtrl& row) {
    row.OnClick([&row] {
      if (row.ItemID) return ShowItemInfo({.itemId = row.ItemID});
      if (Logic* box = FindLogic(eUI_WZ_GeneralHeroInfoBox)) box->Open(row.HeroCsvID);
    });
  });
  m_ui.Button_CloseMake.OnClick([this] { SetVisible(false); });
  m_ui.Button_Claim.OnClick([this] { Claim(); });
  m_ui.Button_GoChe.OnClick([this] {
    SetVisible(false);
    if (Logic* recharge = FindLogic(eUI_WZ_ChongZhi)) recharge->Open(0);
  });
}

static std::vector<Content> ContentsOfPresent() {
  const Cfg_Data& cfg = Cfg_Data::Instance();
  const CHero* main = GameHeroMgr::GetInstance().GetMainHero();
  const int32_t sect = main ? main->m_HeroInfo.ustCamp : 0;
  std::vector<Content> contents;
  if (const uint16_t hero = main ? ValueOr(cfg.m_mapFirstCharge_GiveHero, sect) : 0) {
    if (CHeroTable::GetHeroPair(hero))
      contents.push_back({.hero = hero});
    else
      DebugCustom::LogError(FormatText("error HeroCsvID = {0}", {hero}));
  }
  if (const uint16_t manual = main ? ValueOr(cfg.m_mapFirstCharge_Miji, sect) : 0) {
    if (CItemDetail::GetTheItemDetail().GetItemByID(manual))
      contents.push_back({.item = manual});
    else
      DebugCustom::LogError(FormatText("error MijiItemID = {0}", {manual}));
  }
  for (size_t i = 0; i < cfg.m_arrnFirstCharge_ItemID.size(); i++)
    if (cfg.m_arrnFirstCharge_ItemID[i] > 0 && cfg.m_arrnFirstCharge_Count[i] > 0)
      contents.push_back(
          {.item = static_cast<uint16_t>(cfg.m_arrnFirstCharge_ItemID[i]), .count = cfg.m_arrnFirstCharge_Count[i]});
  return contents;
}

static void ShowContent(FirstChargeItemsCtrl& row, const Content& content) {
  row.ItemID = content.item;
  row.HeroCsvID = content.hero;
  SceneObject* slot = &row.Object();
  if (content.item)
    return UICommon::SetItemBaseIcon(slot, content.item,
                                     {.nCount = content.count, .bIsShowCount = true, .eMeetColor = eType_MeetSet1});
  UICommon::SetHeroBaseIcon(slot, content.hero, {.nHeroLevel = 1});
  SceneObject* count = slot->Child(UICommon::s_strCount);
  if (!count) return;
  count->SetActive(true);
  if (auto* label = count->GetComponent<Label>()) label->SetText("1");
}

void WZ_FirstChargeLogic::Show() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero || hero->m_welfare.Vq_HaveClaimFirstChargeGiveBag()) return SetVisible(false);
  SetVisible(true);
  m_ui.Button_GoChe.SetActive(!CanClaim());
  m_ui.Button_Claim.SetActive(CanClaim());
  const std::vector<Content> contents = ContentsOfPresent();
  m_ui.Table.Fill(contents.size(), [&](FirstChargeItemsCtrl& row, size_t i) { ShowContent(row, contents[i]); });
  if (!std::exchange(m_wasShown, true)) UICommon::ResetPosition_ScrollViewInParent(m_ui.Table.GetObject());
}

void WZ_FirstChargeLogic::Claim() {
  const CHero* main = GameHeroMgr::GetInstance().GetMainHero();
  if (!main) return;
  if (main->m_HeroInfo.ustCamp == 0) return Say(UICommon::GetString(eEnumType_WZ_FirstChargeGiftTips));
  SendValues<Msg_C_S_Req_Tesk_FirstCharge_ClaimGift>();
  SetVisible(false);
}

} // namespace orvane

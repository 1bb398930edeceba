// Talents and heavenly books: what the server is asked, and its answers.
#include "game/features/talents/talent_net.h"

#include "game/features/heroes/hero_roster.h"
#include "game/features/reply_row.h"
#include "game/features/talents/book_window.h"
#include "game/features/talents/talent_window.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/skills.h"
#include "game/ui/tell_window.h"
#include "game/ui/ui_common.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/hero_requests.h"
#include "net/messages/shop_replies.h"
#include "net/send_request.h"

#include <algorithm>

namespace orvane {

void WZ_Net::Send_Msg_C_S_Req_Tesk_Hero_TianFu_Reset(int64_t dwOnlyHeroID, std::span<const uint16_t> ustLockTianFuID) {
  if (GameHeroMgr::GetInstance().FindHero(dwOnlyHeroID))
    SendValues<Msg_C_S_Req_Tesk_Hero_TianFu_Reset>(dwOnlyHeroID, Places<uint16_t, 2>(ustLockTianFuID));
}

void WZ_Net::Send_Msg_C_S_Req_Tesk_Hero_TianFu_Change(int64_t dwOnlyHeroID, int32_t ustOldTFID, int32_t ustTargetTFID) {
  const CHero* hero = HeroOfReply(dwOnlyHeroID, "Msg_S_C_Ack_Tesk_TianFu");
  if (hero && hero->IsMainHero())
    SendValues<Msg_C_S_Req_Tesk_Hero_TianFu_Change>(dwOnlyHeroID, ustOldTFID, ustTargetTFID);
}

void WZ_Net::Send_Msg_C_S_Req_TianShu_Reset(int64_t n64HeroOnlyID, bool bReset, int32_t byIndex) {
  if (GameHeroMgr::GetInstance().FindHero(n64HeroOnlyID))
    SendValues<Msg_C_S_Req_TianShu_Reset>(bReset, n64HeroOnlyID, byIndex);
}

// Talents

static void TakeAptitude(const Msg_S_C_Ack_Tesk_ZiZhi& msg) {
  enum { Success, Fail, Silent };
  CHero* hero = HeroOfReply(msg.dwOnlyHeroID, "Msg_S_C_Ack_Tesk_ZiZhi");
  if (!hero) return;
  const int32_t before = hero->m_HeroInfo.ustZiZhi;
  if (msg.ustResult == Success || msg.ustResult == Silent) hero->m_HeroInfo.ustZiZhi = msg.uZiZhi;
  if (msg.ustResult == Success) Say(UICommon::GetString(eEnumType_WZ_HeroZiZhi_Tips1, msg.uZiZhi - before, msg.uZiZhi));
  if (msg.ustResult == Fail) Say(UICommon::GetString(eEnumType_WZ_HeroZiZhi_Tips2));
  TellWindow(&WZ_Hero_TianFuLogic::RefreshHeroInfo, msg.dwOnlyHeroID);
}

// A hero keeps them as bytes. What is no byte is no talent.
static void TakeTalents(int64_t heroOnlyId, const auto& talents, const char* reply) {
  CHero* hero = HeroOfReply(heroOnlyId, reply);
  if (!hero) return;
  std::ranges::transform(talents, hero->m_HeroInfo.ubyTianFu.begin(),
                         [](auto talent) { return talent <= 0xFF ? static_cast<uint8_t>(talent) : uint8_t(0); });
  hero->ReCalculateFighting();
  TellWindow(&WZ_Hero_TianFuLogic::RefreshHeroInfo, heroOnlyId);
  RedrawAll();
}

static void InstallTalents() {
  OnMessage<Msg_S_C_Ack_Tesk_ZiZhi>(TakeAptitude);
  OnMessage<Msg_S_C_Ack_Tesk_TianFu>(
      [](const auto& msg) { TakeTalents(msg.dwOnlyHeroID, msg.ustTianFu, "Msg_S_C_Ack_Tesk_TianFu"); });
  using Change = Msg_S_C_Ack_Tesk_TianFu_Change;
  OnReply<Change>(
      {.code = &Change::ustResult,
       .take =
           [](const Change& msg) { TakeTalents(msg.dwOnlyHeroID, msg.ustTianFu, "Msg_S_C_Ack_Tesk_TianFu_Change"); },
       .refusals = {{1, 1, eEnumType_Fail}, {2, 6, eEnumType_WZ_HeroTianFu_Tips3}},
       .redraw = Redraw::Never});
}

// Heavenly books

static void TakeBook(const Msg_S_C_Ack_TianShu_Data& msg) {
  static constexpr int32_t kGains[] = {eEnumType_BaseProperty_PhyAtt, eEnumType_BaseProperty_PhyDef,
                                       eEnumType_BaseProperty_HP};
  CHero* hero = HeroOfReply(msg.n64HeroOnlyID, "Ack_TianShu_Data");
  if (!hero) return;
  if (msg.ustAddVar != 0 && msg.byIndex >= 1 && msg.byIndex <= std::size(kGains))
    Say(UICommon::GetString(kGains[msg.byIndex - 1], msg.ustAddVar));
  hero->m_HeroInfo.sTianShu = msg.sData;
  TellWindow(&WZ_Hero_TianShuLogic::OnBookChanged, msg.byResult == Msg_S_C_Ack_TianShu_Data::emRE_TuPo, msg.ustBlCsvID);
  RedrawAll();
}

static void InstallBooks() {
  OnMessage<Msg_S_C_Ack_TianShu_Data>([](const Msg_S_C_Ack_TianShu_Data& msg) {
    using Ack = Msg_S_C_Ack_TianShu_Data;
    const bool isDone = msg.byResult == Ack::emRE_Success || msg.byResult == Ack::emRE_TuPo;
    if (isDone) TakeBook(msg);
    TellWindow(&WZ_Hero_TianShuLogic::OnAnswer, isDone);
    if (isDone) return;
    if (msg.byResult == Ack::emRE_Fail) Say("失败");
    if (msg.byResult == Ack::emRE_NotItem) Say("消耗道具不足");
    RedrawAll();
  });
}

void InstallTalentReplies() {
  InstallTalents();
  InstallBooks();
}

} // namespace orvane

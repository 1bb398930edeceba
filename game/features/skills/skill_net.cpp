// What manuals, talents, fate stones and the heavenly book ask of the server, and its answers.
#include "engine/core/debug_custom.h"
#include "game/core/logic_common.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/manuals/recycle_window.h"
#include "game/features/reply_row.h"
#include "game/features/skills/skill_windows.h"
#include "game/features/stones/stone_shop_window.h"
#include "game/features/stones/stone_window.h"
#include "game/features/talents/book_window.h"
#include "game/features/talents/talent_window.h"
#include "game/features/wz_net.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/manuals.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/skills.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/tell_window.h"
#include "game/ui/ui_common.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/hero_requests.h"
#include "net/messages/shop_replies.h"
#include "net/send_request.h"

#include <algorithm>

namespace orvane {

static CHero* FindHero(int64_t onlyId, const char* message) {
  CHero* hero = GameHeroMgr::GetInstance().FindHero(onlyId);
  if (!hero) DebugCustom::Log(std::string(message) + " dwOnlyHeroID not found");
  return hero;
}

// Requests

static constexpr size_t kMaterials = 6;

void WZ_Net::Send_Msg_C_S_Req_Tesk_Convert_Miji(int32_t ustItemId, int32_t ustMijiId,
                                                std::span<const uint16_t> arySelectedItemId) {
  if (arySelectedItemId.size() <= kMaterials)
    SendValues<Msg_C_S_Req_Tesk_Convert_Miji>(ustItemId, ustMijiId, Places<uint16_t, kMaterials>(arySelectedItemId));
}

void WZ_Net::Send_Msg_C_S_Req_Tesk_Hero_TianFu_Reset(int64_t dwOnlyHeroID, std::span<const uint16_t> ustLockTianFuID) {
  if (GameHeroMgr::GetInstance().FindHero(dwOnlyHeroID))
    SendValues<Msg_C_S_Req_Tesk_Hero_TianFu_Reset>(dwOnlyHeroID, Places<uint16_t, 2>(ustLockTianFuID));
}

void WZ_Net::Send_Msg_C_S_Req_Tesk_Hero_TianFu_Change(int64_t dwOnlyHeroID, int32_t ustOldTFID, int32_t ustTargetTFID) {
  const CHero* hero = FindHero(dwOnlyHeroID, "Msg_S_C_Ack_Tesk_TianFu");
  if (hero && hero->IsMainHero())
    SendValues<Msg_C_S_Req_Tesk_Hero_TianFu_Change>(dwOnlyHeroID, ustOldTFID, ustTargetTFID);
}

void WZ_Net::Send_Msg_C_S_Req_Tesk_Miji_OfferReward_Exchange(int32_t ustItemId,
                                                             std::span<const uint16_t> arySelectedItemId) {
  if (arySelectedItemId.size() <= kMaterials)
    SendValues<Msg_C_S_Req_Tesk_Miji_OfferReward_Exchange>(ustItemId, Places<uint16_t, kMaterials>(arySelectedItemId));
}

void WZ_Net::Send_Msg_C_S_Req_Tesk_Miji_Recycle(std::span<const int64_t> lstItemOnlyID) {
  SendValues<Msg_C_S_Req_Tesk_Miji_Recycle>(Places<int64_t, 8>(lstItemOnlyID));
}

void WZ_Net::Send_Msg_C_S_Req_Tesk_Skill_AutoBreachTime(std::span<const int64_t> lstHeroOnlyID) {
  if (!lstHeroOnlyID.empty()) SendValues<Msg_C_S_Req_Tesk_Skill_AutoBreachTime>(Places<int64_t, 30>(lstHeroOnlyID));
}

void WZ_Net::Send_Msg_C_S_Req_Tesk_MingGeUpLevel(int64_t n64HeroOnlyId, int32_t byPos,
                                                 std::span<const MingGeBagItem> curItem) {
  SendValues<Msg_C_S_Req_Tesk_MingGeUpLevel>(n64HeroOnlyId, byPos, Places<MingGeBagItem, 64>(curItem));
}

void WZ_Net::Send_Msg_C_S_Req_TianShu_Reset(int64_t n64HeroOnlyID, bool bReset, int32_t byIndex) {
  if (GameHeroMgr::GetInstance().FindHero(n64HeroOnlyID))
    SendValues<Msg_C_S_Req_TianShu_Reset>(bReset, n64HeroOnlyID, byIndex);
}

// Replies

static void SayWonPoints(int32_t points) {
  constexpr uint16_t kWuShiPoint = 107;
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(kWuShiPoint);
  if (item)
    Say(UICommon::GetString(eEnumType_GetItemInfo, LogicCommon::GetItemColorName(kWuShiPoint, item->ustLevel), points));
}

static void InstallManualReplies() {
  using Convert = Msg_S_C_Ack_Tesk_Convert_Miji;
  OnReply<Convert>({.code = &Convert::ustResult, .refusals = {{1, 12, eEnumType_WZ_MarrialConvert_Err1}}});
  using Reset = Msg_S_C_Ack_Tesk_Miji_OfferReward_Reset;
  OnReply<Reset>({.code = &Reset::ustResult,
                  .take = Take(&Reset::stLog, &HeroFeatures::m_sMijiOfferRewardTaskLog),
                  .refusals = {{2, 4, eEnumType_WZ_MijiOfferReward_Reset_Condition_Err1}},
                  .otherwise = eEnumType_Fail});
  using Exchange = Msg_S_C_Ack_Tesk_Miji_OfferReward_Exchange;
  OnReply<Exchange>({.code = &Exchange::ustResult,
                     .take = Take(&Exchange::stLog, &HeroFeatures::m_sMijiOfferRewardTaskLog),
                     .then =
                         [](const Exchange& msg) {
                           SayWonPoints(msg.nRewardWuShiPoint);
                           GameLogicManager::GetInstance().SetUIVisable(eUI_WZ_MijiOfferReward, false);
                         },
                     .refusals = {{2, 10, eEnumType_WZ_MijiOfferReward_Exchange_Condition_Err1}},
                     .otherwise = eEnumType_Fail});
  using Log = Msg_S_C_Ack_Tesk_Miji_OfferReward_Log;
  OnReply<Log>({.take = Take(&Log::stLog, &HeroFeatures::m_sMijiOfferRewardTaskLog)});
  using Recycle = Msg_S_C_Ack_Tesk_Miji_Recycle;
  OnReply<Recycle>({.code = &Recycle::ustResult,
                    .then =
                        [](const Recycle& msg) {
                          TellWindow(&WZ_MijiRecycleLogic::ClearSelectedItem);
                          SayWonPoints(msg.nRewardWuShiPoint);
                        },
                    .otherwise = eEnumType_Fail});
  OnMessage<Msg_S_C_Ack_Tesk_HeroBreachTime>([](const auto& msg) {
    CHero* hero = FindHero(msg.dwOnlyHeroID, "Msg_S_C_Ack_Tesk_HeroBreachTime");
    if (!hero) return;
    TESKHeroInfo& info = hero->m_HeroInfo;
    // It comes each second while a breakthrough runs.
    if (info.ustBreachMiJiID == msg.ustMiJiID && info.lnBreachStartTime == msg.dwBreachStartTime) return;
    info.ustBreachMiJiID = msg.ustMiJiID;
    info.lnBreachStartTime = msg.dwBreachStartTime;
    RedrawAll();
  });
}

// Talents

static void TakeAptitude(const Msg_S_C_Ack_Tesk_ZiZhi& msg) {
  enum { Success, Fail, Silent };
  CHero* hero = FindHero(msg.dwOnlyHeroID, "Msg_S_C_Ack_Tesk_ZiZhi");
  if (!hero) return;
  const int32_t before = hero->m_HeroInfo.ustZiZhi;
  if (msg.ustResult == Success || msg.ustResult == Silent) hero->m_HeroInfo.ustZiZhi = msg.uZiZhi;
  if (msg.ustResult == Success) Say(UICommon::GetString(eEnumType_WZ_HeroZiZhi_Tips1, msg.uZiZhi - before, msg.uZiZhi));
  if (msg.ustResult == Fail) Say(UICommon::GetString(eEnumType_WZ_HeroZiZhi_Tips2));
  TellWindow(&WZ_Hero_TianFuLogic::RefreshHeroInfo, msg.dwOnlyHeroID);
}

// A hero keeps them as bytes. What is no byte is no talent.
static void TakeTalents(int64_t heroOnlyId, const auto& talents, const char* reply) {
  CHero* hero = FindHero(heroOnlyId, reply);
  if (!hero) return;
  std::ranges::transform(talents, hero->m_HeroInfo.ubyTianFu.begin(),
                         [](auto talent) { return talent <= 0xFF ? static_cast<uint8_t>(talent) : uint8_t(0); });
  hero->ReCalculateFighting();
  TellWindow(&WZ_Hero_TianFuLogic::RefreshHeroInfo, heroOnlyId);
  RedrawAll();
}

static void InstallTalentReplies() {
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

// Fate stones

template <class T> static bool TakeFateStones(const T& msg, const char* reply) {
  CHero* hero = FindHero(msg.nHeroOnlyId, reply);
  if (!hero) return false;
  hero->m_HeroInfo.sMingGe = msg.sMingGe;
  TellWindow(&WZ_Hero_MingGeLogic::Refresh, msg.nHeroOnlyId);
  return true;
}

static void InstallFateStoneReplies() {
  using Draw = Msg_S_C_Ack_Tesk_MingGeRandom;
  OnReply<Draw>({.code = &Draw::emResualt,
                 .then = [](const Draw& msg) { TellWindow(&WZ_Hero_MingGe_ShopLogic::ShowLotteryResult, msg); },
                 .refusals = {{2, 2, kNotSilver}, {3, 3, eEnumType_NotEnoughItem}},
                 .otherwise = eEnumType_Unknown,
                 .redraw = Redraw::Never});
  using UpLevel = Msg_S_C_Ack_Tesk_MingGeUpLevel;
  OnReply<UpLevel>({.code = &UpLevel::emResualt,
                    .take =
                        [](const UpLevel& msg) {
                          if (TakeFateStones(msg, "Ack_Tesk_MingGeUpLevel"))
                            TellWindow(&WZ_Hero_MingGeLogic::ReferenceIntensify);
                        },
                    .refusals = {{1, 1, eEnumType_Fail}, {2, 8, eEnumType_WZ_MingGe_Err1}},
                    .redraw = Redraw::Never});
  using Mosaic = Msg_S_C_Ack_Tesk_MingGeMosaic;
  OnReply<Mosaic>({.code = &Mosaic::emResualt,
                   .take = [](const Mosaic& msg) { TakeFateStones(msg, "Ack_Tesk_MingGeMosaic"); },
                   .refusals = {{1, 1, eEnumType_Fail},
                                {2, 2, eEnumType_WZ_MingGe_Err1},
                                {3, 3, eEnumType_WZ_MingGe_Err3},
                                {4, 7, eEnumType_WZ_MingGe_Err9},
                                {8, 8, eEnumType_WZ_MingGe_NoWear}},
                   .redraw = Redraw::Never});
  using Bag = Msg_S_C_Ack_Tesk_MingGeBag;
  OnReply<Bag>({.take = Take(&Bag::stBag, &HeroFeatures::m_sMingGeBag), .redraw = Redraw::Never});
}

// Heavenly book

static void TakeBook(const Msg_S_C_Ack_TianShu_Data& msg) {
  static constexpr int32_t kGains[] = {eEnumType_BaseProperty_PhyAtt, eEnumType_BaseProperty_PhyDef,
                                       eEnumType_BaseProperty_HP};
  CHero* hero = FindHero(msg.n64HeroOnlyID, "Ack_TianShu_Data");
  if (!hero) return;
  if (msg.ustAddVar != 0 && msg.byIndex >= 1 && msg.byIndex <= std::size(kGains))
    Say(UICommon::GetString(kGains[msg.byIndex - 1], msg.ustAddVar));
  hero->m_HeroInfo.sTianShu = msg.sData;
  TellWindow(&WZ_Hero_TianShuLogic::OnBookChanged, msg.byResult == Msg_S_C_Ack_TianShu_Data::emRE_TuPo, msg.ustBlCsvID);
  RedrawAll();
}

static void InstallBookReplies() {
  OnMessage<Msg_S_C_Ack_TianShu_Data>([](const Msg_S_C_Ack_TianShu_Data& msg) {
    using Ack = Msg_S_C_Ack_TianShu_Data;
    if (msg.byResult == Ack::emRE_Success || msg.byResult == Ack::emRE_TuPo) return TakeBook(msg);
    if (msg.byResult == Ack::emRE_Fail) Say("失败");
    if (msg.byResult == Ack::emRE_NotItem) Say("消耗道具不足");
    RedrawAll();
  });
}

void InstallSkillReplies() {
  InstallManualReplies();
  InstallTalentReplies();
  InstallFateStoneReplies();
  InstallBookReplies();
}

} // namespace orvane

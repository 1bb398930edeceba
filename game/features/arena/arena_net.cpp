// What the arena, the world boss and the contested mines ask of the server, and its answers.
#include "game/features/arena/arena_net.h"

#include "engine/core/number.h"
#include "game/features/arena/arena_data.h"
#include "game/features/arena/mines_window.h"
#include "game/features/items/item_lists.h"
#include "game/features/reply_row.h"
#include "game/slots/battle_slots.h"
#include "game/tables/arena_tables.h"
#include "game/tables/text_ids/arena.h"
#include "game/ui/tell_window.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"

namespace orvane {

// Requests

static BiWuDaHuiData& Arena() { return BiWuDaHuiData::Instance(); }

void WZ_Net::Send_Msg_C_S_Req_BiWuDaHui_Fight(int64_t n64CharacterID) {
  if (BattleSlots::Get().isDue()) return;
  Arena().Challenged = BiWuDaHuiData::GetCharName(Arena().GetBwdhClientData(n64CharacterID).charName);
  SendValues<Msg_C_S_Req_BiWuDaHui_Fight>(n64CharacterID);
}

// Replies

static void TakeOpponents(const Msg_S_C_Ack_BiWuDaHui_Refresh& msg) {
  Arena().MyPoints = msg.nMyPoints;
  Arena().MyRank = msg.nMyRank;
  Arena().MyType = msg.byType;
  if (HeroFeatures* features = FeaturesOfHero()) features->sBwdhEnemy = msg.sBwdhEnemy;
  Arena().SetSelectEnemyData(msg.stData);
}

static void ShowReward(const Msg_S_C_Ack_BiWuDaHui_YesterDayRank& msg) {
  constexpr int32_t kMoney = 2; // is shown elsewhere
  const CBiWuDaHuiPair* row = CBiWuDaHuiTable::GetBiWuDaHuiPair(msg.nType == 0 ? 1 : 0, msg.nRank);
  if (!row) return;
  for (const auto& [item, count] : row->m_lstShowItem)
    if (item > 0 && item != kMoney && count > 0)
      TellWindow(&GeneralGetItemTipsBoxLogic::AddGetItem, Saturate<uint16_t>(item), Saturate<uint32_t>(count));
}

static void InstallArenaRows() {
  using Track = Msg_S_C_Ack_BiWuZhiLuData; // its code says nothing
  OnReply<Track>({.take = Take(&Track::sData, &HeroFeatures::sBiWuZhiLu)});
  // Two refusals have no line in the table of texts.
  using Refresh = Msg_S_C_Ack_BiWuDaHui_Refresh;
  OnMessage<Refresh>([](const Refresh& msg) {
    if (msg.byResult <= Refresh::emRE_Success) TakeOpponents(msg);
    if (msg.byResult == Refresh::emRE_NotCount) Say("没有刷新次数！");
    RedrawAll();
  });
  using Top = Msg_S_C_Ack_BiWuDaHui_TopData;
  OnMessage<Top>([](const Top& msg) {
    if (msg.byResult == Top::emRE_Refresh) Arena().SetBiWuDaHuiRankData(msg.stData);
    if (msg.byResult == Top::emRE_Other) Say("提示报错!!!");
    RedrawAll();
  });
  using Yesterday = Msg_S_C_Ack_BiWuDaHui_YesterDayRank;
  OnMessage<Yesterday>([](const Yesterday& msg) {
    if (msg.byResult == Yesterday::emRE_Success) ShowReward(msg);
    if (msg.byResult == Yesterday::emRE_Fail) Arena().YesterDayRank = -1;
    SayRefusal(msg.byResult, std::array{CodeTexts{1, 3, eEnumType_BiWuDaHui_Tips1}}, 0);
    RedrawAll();
  });
  using Log = Msg_S_C_Ack_BiWuDaHui_Log;
  OnReply<Log>({.take = [](const Log& msg) { Arena().SetLog(msg.stData); }});
}

static void InstallBossRows() {
  using Top = Msg_S_C_Ack_ChallengeBoss_Top;
  OnReply<Top>({.take = [](const Top& msg) {
    WZ_ChallengeBossData& boss = WZ_ChallengeBossData::Instance();
    boss.m_today.Set(msg.nMyRank, msg.n64MyHarm, msg.stData);
    boss.OpenChallengeBoss = msg.bOpenRank;
  }});
  using Week = Msg_S_C_Ack_ChallengeBoss_WeekRank_All;
  OnReply<Week>(
      {.take =
           [](const Week& msg) { WZ_ChallengeBossData::Instance().m_week.Set(msg.nWeekRank, msg.n64Harm, msg.stData); },
       .redraw = Redraw::Never});
  using State = Msg_S_C_Ack_ChallengeBossData;
  OnReply<State>({.take = Take(&State::sData, &HeroFeatures::sChallengeBossData)});
  using Rank = Msg_S_C_Ack_ChallengeBoss_WeekRank;
  OnReply<Rank>({.take = [](const Rank& msg) {
    if (HeroFeatures* features = FeaturesOfHero()) features->sChallengeBossData.nWeeklyRanking = msg.nWeekRank;
  }});
}

static void InstallMineRows() {
  using Mine = Msg_S_C_Ack_MyContendMinesData;
  OnReply<Mine>({.take = Take(&Mine::sData, &HeroFeatures::sMyContendMines)});
  using All = Msg_S_C_Ack_ContendMines_All;
  OnReply<All>({.take = [](const All& msg) { WZ_ContendMinesData::Instance().SetSContendMines_Client(msg.stData); }});
  using Defender = Msg_S_C_Ack_ContendMines_DesignatedPlayer;
  OnReply<Defender>(
      {.take =
           [](const Defender& msg) {
             WZ_ContendMinesData::Instance().SetContendMines_LockInfo(msg.dwTargetID, msg.stData);
           },
       .then =
           [](const Defender& msg) { TellWindow(&WZ_Fight_ContendMinesLogic::ShowKDLockBattleInfo, msg.dwTargetID); },
       .redraw = Redraw::Never});
  using Log = Msg_S_C_Ack_ContendMines_Log;
  OnReply<Log>({.take = [](const Log& msg) { WZ_ContendMinesData::Instance().SetContendMines_Log(msg.stData); }});
}

void InstallArenaReplies() {
  InstallArenaRows();
  InstallBossRows();
  InstallMineRows();
}

} // namespace orvane

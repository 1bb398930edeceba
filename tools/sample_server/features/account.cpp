// What belongs to the account and to the client itself: ads, chat, titles, and what it only reports.
#include "game/tables/npc_tables.h"
#include "net/messages/ads.h"
#include "net/messages/hang_up_replies.h"
#include "net/messages/hang_up_requests.h"
#include "net/messages/item_requests.h"
#include "net/messages/session_requests.h"
#include "net/messages/time_and_old_shops.h"
#include "net/messages/world_replies.h"
#include "net/messages/world_requests.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_variables.h"
#include "tools/sample_server/tell.h"

namespace orvane {

// Nothing is deleted here: the player would have nothing left to play with.
static void DeleteAccount(SamplePlayer& player, const Msg_C_S_Req_Delete_Account& request) {
  enum { Deleted, WrongKey };
  Tell<Msg_S_C_Ack_Delete_Account>(player, request.szConfirmDelKey.empty() ? WrongKey : Deleted);
}

static void RewardDuel(SamplePlayer& player, const Msg_C_S_Req_Tesk_LotteryQieCuoItem& request) {
  const CNpcQieCuoPair* duel = CNpcQieCuoTable::GetNpcQieCuoPair(request.nNpcQieCuoId);
  Msg_S_C_Ack_Tesk_LotteryQieCuoItem reply;
  reply.ustResult = !duel;
  if (duel) {
    reply.sGetItem[0].SetItem(5701, 1);
    GiveThing(player, 5701, 1);
  }
  player.Send(reply);
}

// A film may always be played; whoever has seen it asks for its reward.
static void OfferFilm(SamplePlayer& player, const Msg_C_S_Ads_ReqPlay1& request) {
  Msg_S_C_Ads_Play1 film;
  film.nAdsRewardType = request.nAdsRewardType;
  film.szType = request.szType;
  player.Send(film);
}

// A step of the guide, and whatever else the client notes for later.
static void NoteVariable(SamplePlayer& player, const Msg_C_S_Req_Tesk_Event_Monitor_Guide& request) {
  player.Part<SampleVariables>().Set(player, request.stSysVar, request.stSysVal);
}

SampleFeature AccountFeature() {
  return {{
      Answer(DeleteAccount),
      Answer(RewardDuel),
      Answer(OfferFilm),
      Answer(NoteVariable),
      Answer<Msg_C_S_REQ_GameAdsReward>([](SamplePlayer& player, const auto&) {
        GiveThings(player, "5701*2");
        player.Send(Msg_S_C_ACK_GameAdsReward());
      }),
      Take<Msg_C_S_Adv_Log>(),
      Take<Msg_C_S_Send_AdsDataInfo>(),
      Take<Msg_C_S_Adv_ErrLog>(),
      Take<Msg_C_S_Req_Tesk_Zone>(),
      Take<Msg_C_S_TitleReqSetCurTitleIndex>(),
      Take<MsgReqChangeOwnAttribute>(),
      Take<MsgPickItemEx>(),
      Take<MsgC_PM_PalorPay>(),
      Take<Msg_P_C_OrderEnd>(),
      Take<Msg_C_P_HWOrderEnd>(),
      Take<Msg_C_S_Palor_Steps>({}),
      Take<Msg_C_S_Req_TapCert>({}),
  }};
}

} // namespace orvane

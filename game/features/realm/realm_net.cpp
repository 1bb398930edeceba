// What the treasures and the secret realm ask of the server, and its answers.
#include "game/features/realm/treasure_msg.h"
#include "game/features/reply_row.h"
#include "game/tables/treasure_table.h"
#include "game/ui/ui_common.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"

namespace orvane {

// Requests

void TreasureMsg::Send_Msg_C_S_Req_Treasure_MiJing(enumTreasure_MiJing emType) {
  SendValues<Msg_C_S_Req_Treasure_MiJing>(int32_t{emType});
}
void TreasureMsg::Send_Msg_C_S_Req_Onekeysynthesis(int32_t byIndex, int32_t byTargetIndex, bool bAll) {
  SendValues<Msg_C_S_Req_Onekeysynthesis>(byIndex, byTargetIndex, bAll);
}
void TreasureMsg::Send_Msg_C_S_Req_OpenTreasurEchest() { SendValues<Msg_C_S_Req_OpenTreasurEchest>(); }
void TreasureMsg::Send_Msg_C_S_Req_AccumulAteconsumption() { SendValues<Msg_C_S_Req_AccumulAteconsumption>(); }
void TreasureMsg::Send_Msg_C_S_Req_Claimkeys() { SendValues<Msg_C_S_Req_Claimkeys>(); }
void TreasureMsg::Send_Msg_C_S_Req_ClaimSynthesisReward(int32_t byIndex) {
  SendValues<Msg_C_S_Req_ClaimSynthesisReward>(byIndex);
}
void TreasureMsg::Send_Msg_C_S_Req_PassOneClickClaim() { SendValues<Msg_C_S_Req_PassOneClickClaim>(); }
void TreasureMsg::Send_Msg_C_S_Req_PassBuyVip(emPassLevelType byType) {
  SendValues<Msg_C_S_Req_PassBuyVip>(int32_t{byType});
}
void TreasureMsg::Send_Msg_C_S_Req_MiJing_ShopBuy(int32_t byIndex, int32_t byCount) {
  SendValues<Msg_C_S_Req_MiJing_ShopBuy>(byIndex, byCount);
}
void TreasureMsg::Send_Msg_C_S_Req_Treasure_UpStar(int32_t byIndex) {
  SendValues<Msg_C_S_Req_Treasure_UpStar>(byIndex);
}
void TreasureMsg::Send_Msg_C_S_Req_ContendMinesPoints() { SendValues<Msg_C_S_Req_ContendMinesPoints>(); }

// Treasures

template <class Reply> static void TakeTreasure(const Reply& msg) {
  if (HeroFeatures* features = FeaturesOfHero()) features->sTreasureData.SetSingleTreasureInfo(msg.byIndex, msg.sData);
}

static void TellStar(const Msg_S_C_Ack_SingleTreasureInfo& msg) {
  if (msg.byResult != msg.emRE_UpStar_Success) return;
  Say(UICommon::GetString(eEnumType_Treasure_UpStar_Success));
  if (msg.sData.byStarLevel > 1) TreasureWindows::Get().refreshInfo(msg.byIndex);
}

static void TellFragments(const Msg_S_C_Ack_AddTreasureFragment& msg) {
  if (const CTreasurePair* row = CTreasureTable::GetTreasurePair(msg.byIndex))
    Say(UICommon::GetString(eEnumType_Treasure_AddTreasureFragment, UICommon::QualityColorString(row->m_nQuality),
                            row->m_strName, msg.nCount));
}

static void InstallTreasureRows() {
  using All = Msg_S_C_Ack_TreasureData;
  OnReply<All>({.take = Take(&All::sData, &HeroFeatures::sTreasureData)});
  using One = Msg_S_C_Ack_SingleTreasureInfo;
  OnReply<One>({.code = &One::byResult,
                .lastGood = One::emRE_UpStar_Success,
                .take = TakeTreasure<One>,
                .then = TellStar,
                .refusals = {{One::emRE_UpStar_Err, One::emRE_UpStar_Max, eEnumType_Treasure_UpStar_Err}},
                .redraw = Redraw::Always});
  using Fragments = Msg_S_C_Ack_AddTreasureFragment;
  OnReply<Fragments>({.take = TakeTreasure<Fragments>, .then = TellFragments});
}

// The realm

static void InstallRealmRows() {
  using Pass = Msg_S_C_Ack_PassData;
  OnReply<Pass>({.take = Take(&Pass::sData, &HeroFeatures::sSecretAreaPassData)});
  using Board = Msg_S_C_Ack_Chessboard;
  OnReply<Board>({.take = Take(&Board::sData, &HeroFeatures::sChessboardData)});
  using Run = Msg_S_C_Ack_AncientSecretArea;
  OnReply<Run>({.take = Take(&Run::sData, &HeroFeatures::sAncientSecretAreaData)});
}

void InstallRealmReplies() {
  InstallTreasureRows();
  InstallRealmRows();
}

} // namespace orvane

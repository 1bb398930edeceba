// What the server says of the treasures and the secret realm.
#include "game/features/realm/realm_window.h"
#include "game/features/realm/treasure_window.h"
#include "game/features/reply_row.h"
#include "game/tables/text_ids/realm.h"
#include "game/tables/treasure_table.h"
#include "game/ui/ui_common.h"
#include "net/messages/mode_replies.h"

namespace orvane {

// Treasures

template <class Reply> static void TakeTreasure(const Reply& msg) {
  if (HeroFeatures* features = FeaturesOfHero()) features->sTreasureData.SetSingleTreasureInfo(msg.byIndex, msg.sData);
}

static void TellStar(const Msg_S_C_Ack_SingleTreasureInfo& msg) {
  if (msg.byResult == msg.emRE_UpStar_Success) Say(UICommon::GetString(eEnumType_Treasure_UpStar_Success));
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

static WZ_Fight_MiJingUI* Realm() {
  auto* window = WZ_Fight_MiJingLogic::GetInstance();
  return window ? window->GetUI() : nullptr;
}

static void TakePiece(const Msg_S_C_Ack_SingleChessboard& msg) {
  HeroFeatures* features = FeaturesOfHero();
  if (!features) return;
  features->sChessboardData.ustTotalVar = msg.ustTotalVar;
  features->sChessboardData.byGrid.Set(msg.byIndex, msg.byID);
  if (WZ_Fight_MiJingUI* window = Realm()) window->Board.PlayMerged(msg.byIndex);
}

static void TellPurchase(const Msg_S_C_Ack_MiJing_ShopBuy& msg) {
  WZ_Fight_MiJingUI* window = Realm();
  if (msg.byResult == msg.emRE_Success && window) window->Shop.ShowConfirmNum(0);
  if (msg.byResult == msg.emRE_Fail) Say(UICommon::GetString(eEnumType_AutoHangup_Fail));
  if (msg.byResult == msg.emRE_NotCurrency) Say("秘境积分不足，不能购买！");
  if (msg.byResult == msg.emRE_Max) Say("购买道具已达上限！");
  RedrawAll();
}

static void InstallRealmRows() {
  using Run = Msg_S_C_Ack_AncientSecretArea;
  OnReply<Run>({.take = Take(&Run::sData, &HeroFeatures::sAncientSecretAreaData)});
  using Board = Msg_S_C_Ack_Chessboard;
  OnReply<Board>({.take = Take(&Board::sData, &HeroFeatures::sChessboardData)});
  OnMessage<Msg_S_C_Ack_SingleChessboard>(TakePiece);
  OnMessage<Msg_S_C_Ack_Onekeysynthesis>([](const auto& msg) {
    if (WZ_Fight_MiJingUI* window = Realm()) window->Board.PlayMergedAll(msg.byGrid);
  });
  OnMessage<Msg_S_C_Ack_MiJing_ShopBuy>(TellPurchase);
  using Pass = Msg_S_C_Ack_PassData;
  OnReply<Pass>({.take = Take(&Pass::sData, &HeroFeatures::sSecretAreaPassData)});
  using Paid = Msg_S_C_Ack_PassBuyVip;
  OnReply<Paid>({.code = &Paid::byResult,
                 .then =
                     [](const Paid&) {
                       if (WZ_Fight_MiJingUI* window = Realm()) window->Pass.CloseOffer();
                     },
                 .refusals = {{Paid::emRE_Fail, Paid::emRE_Fail, eEnumType_AutoHangup_Fail},
                              {Paid::emRE_NotSivler, Paid::emRE_NotSivler, kNotSilver},
                              {Paid::emRE_ErroSivler, Paid::emRE_HaveVip, eEnumType_PassBuyVip_Erro1}},
                 .redraw = Redraw::Always});
}

void InstallRealmReplies() {
  InstallTreasureRows();
  InstallRealmRows();
}

} // namespace orvane

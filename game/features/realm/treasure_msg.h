// What the windows of the treasures and of the secret realm ask of the server.
#pragma once
#include "net/records/secret_realm.h"

namespace orvane {

struct TreasureMsg {
  static void Send_Msg_C_S_Req_Treasure_MiJing(enumTreasure_MiJing emType);
  // Puts one piece of the board on another; with bAll the server puts together whatever fits.
  static void Send_Msg_C_S_Req_Onekeysynthesis(int32_t byIndex, int32_t byTargetIndex, bool bAll);
  static void Send_Msg_C_S_Req_OpenTreasurEchest();
  static void Send_Msg_C_S_Req_AccumulAteconsumption();
  static void Send_Msg_C_S_Req_Claimkeys();
  static void Send_Msg_C_S_Req_ClaimSynthesisReward(int32_t byIndex);
  static void Send_Msg_C_S_Req_PassOneClickClaim();
  static void Send_Msg_C_S_Req_PassBuyVip(emPassLevelType byType);
  static void Send_Msg_C_S_Req_MiJing_ShopBuy(int32_t byIndex, int32_t byCount);
  static void Send_Msg_C_S_Req_Treasure_UpStar(int32_t byIndex); // also the first one, which makes it his
  static void Send_Msg_C_S_Req_ContendMinesPoints();
};

} // namespace orvane

// Manuals that are converted, handed in or recycled: what the server is asked, and its answers.
#include "game/features/manuals/manual_net.h"

#include "game/core/logic_common.h"
#include "game/features/manuals/recycle_window.h"
#include "game/features/reply_row.h"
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

namespace orvane {

static constexpr size_t kMaterials = 6;

void WZ_Net::Send_Msg_C_S_Req_Tesk_Convert_Miji(int32_t ustItemId, int32_t ustMijiId,
                                                std::span<const uint16_t> arySelectedItemId) {
  if (arySelectedItemId.size() <= kMaterials)
    SendValues<Msg_C_S_Req_Tesk_Convert_Miji>(ustItemId, ustMijiId, Places<uint16_t, kMaterials>(arySelectedItemId));
}

void WZ_Net::Send_Msg_C_S_Req_Tesk_Miji_OfferReward_Exchange(int32_t ustItemId,
                                                             std::span<const uint16_t> arySelectedItemId) {
  if (arySelectedItemId.size() <= kMaterials)
    SendValues<Msg_C_S_Req_Tesk_Miji_OfferReward_Exchange>(ustItemId, Places<uint16_t, kMaterials>(arySelectedItemId));
}

void WZ_Net::Send_Msg_C_S_Req_Tesk_Miji_Recycle(std::span<const int64_t> lstItemOnlyID) {
  SendValues<Msg_C_S_Req_Tesk_Miji_Recycle>(Places<int64_t, 8>(lstItemOnlyID));
}

static void SayWonPoints(int32_t points) {
  constexpr uint16_t kWuShiPoint = 107;
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(kWuShiPoint);
  if (item)
    Say(UICommon::GetString(eEnumType_GetItemInfo, LogicCommon::GetItemColorName(kWuShiPoint, item->ustLevel), points));
}

void InstallManualReplies() {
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
}

} // namespace orvane

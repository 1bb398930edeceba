// What the escorts ask of the server, and its answers.
#include "game/features/escort/escort_net.h"

#include "game/data/server_time.h"
#include "game/data/system_common.h"
#include "game/data/task_count.h"
#include "game/features/escort/escort_data.h"
#include "game/features/escort/escort_window.h"
#include "game/features/reply_row.h"
#include "game/slots/battle_slots.h"
#include "game/tables/text_ids/escort.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/world.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/logic.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"

#include <algorithm>

namespace orvane {

// Requests

static bool IsUsedUp(int32_t counter, int32_t most) { return CTaskCount::Instance().GetTaskCount(counter) >= most; }

static bool IsEscortTime() {
  const SystemCommon& settings = SystemCommon::Instance();
  const TimeSpan now = CServerTime::Instance().GetServerTime().TimeOfDay();
  return settings.m_nStartTime_yb <= now && now <= settings.m_nEndTime_yb;
}

void WZ_Net::Send_Msg_C_S_Req_Tesk_YunBiao(bool bYaYun) {
  const SystemCommon& settings = SystemCommon::Instance();
  if (bYaYun && !IsEscortTime()) return Say(UICommon::GetString(eEnumType_WZ_YaBiao_Err1));
  if (bYaYun && IsUsedUp(settings.m_nTaskid_yb, settings.m_nCount_yb))
    return Say(UICommon::GetString(eEnumType_WZ_YaBiao_Err3));
  SendValues<Msg_C_S_Req_Tesk_YunBiao>(bYaYun);
}

void WZ_Net::Send_Msg_C_S_Req_Tesk_ChongZhiBiaoChe() {
  constexpr int32_t kLastQuality = 5;
  const SystemCommon& settings = SystemCommon::Instance();
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return;
  if (hero->m_values.GetAllSliver() < static_cast<uint32_t>(std::max(settings.m_nShengPinZhi_yb, 0)))
    return Say(UICommon::GetString(eEnumType_WZ_WuShiShop_Reset_Condition_Err3));
  if (IsUsedUp(settings.m_nTask_bcpz, kLastQuality)) return Say(UICommon::GetString(eEnumType_WZ_YaBiao_Err3));
  SendValues<Msg_C_S_Req_Tesk_ChongZhiBiaoChe>();
}

void WZ_Net::Send_Msg_C_S_Req_Tesk_QiangJie(const TESK_YaBiao& info) {
  const SystemCommon& settings = SystemCommon::Instance();
  if (BattleSlots::Get().isCoolingDown()) return Say(UICommon::GetString(eEnumType_WZ_InBattle));
  if (info.IsNull()) return Say(UICommon::GetString(eEnumType_WZ_YaBiao_Err2));
  if (IsUsedUp(settings.m_nTaskid_jb, settings.m_nCount_jb)) return Say(UICommon::GetString(eEnumType_WZ_YaBiao_Err10));
  if (BattleSlots::Get().isDue()) return;
  Tesk_YaBiaoDataMgr::GetInstance().Robbed = OwnerName(info.szCharName);
  SendValues<Msg_C_S_Req_Tesk_QiangJie>(info.n64CharacterID);
}

void WZ_Net::Send_Msg_C_S_Req_Tesk_ChongZhiQiangJieBiaoChe() {
  const SystemCommon& settings = SystemCommon::Instance();
  if (IsUsedUp(settings.m_nTaskid_jbsx, settings.m_nCount_jbsx))
    return Say(UICommon::GetString(eEnumType_WZ_YaBiao_Err13));
  SendValues<Msg_C_S_Req_Tesk_ChongZhiQiangJieBiaoChe>();
}

// Replies

static Tesk_YaBiaoDataMgr& Data() { return Tesk_YaBiaoDataMgr::GetInstance(); }

static void ShowEscort(emShowType type) {
  if (auto* window = WZ_YaBiaoLogic::GetInstance()) window->SetYunBiaoType(type);
}

static void StartEscort(const Msg_S_C_ACK_TESK_YunBiao& msg) {
  HeroFeatures* features = FeaturesOfHero();
  if (!features) return;
  features->m_sYaBiao.SetMyYaBiaoLog(msg.stYB.nEscortQuality, msg.stYB.n64CreateTime);
  Data().MyYaYun = msg.stYB;
  ShowEscort(emShowType_HaveBiaoChe);
}

static void SayGain(const char* color, const char* name, int64_t& gain) {
  if (gain > 0) Say(std::string("[") + color + "]" + name + "[-] + " + std::to_string(gain));
  gain = 0;
}

static void EndEscort(const Msg_S_C_ACK_TESK_WanChengYaBiao&) {
  CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (hero) hero->m_values.Features().m_sYaBiao.SetMyYaBiaoLog(0, 0);
  ShowEscort(emShowType_NotBiaoChe);
  if (!hero) return;
  SayGain("ff19f0", "声望点", hero->m_values.m_nGainedShengWang);
  SayGain("2f78ff", "奇异果", hero->m_values.m_nGainedPetLevelup);
}

static void TakeOtherCarts(const Msg_S_C_ACK_TESK_ChongZhiQiangJieBiaoChe& msg) {
  std::ranges::copy(msg.stOtherBiaoChe.stYaBiao, Data().OtherBiaoChe.begin());
  const Logic* window = FindLogic(eUI_WZ_YaBiao);
  if (window && window->IsShow()) ShowEscort(emShowType_JieBiao);
}

// The robbed cart is gone from the road.
static void BeginRobbery(const Msg_S_C_ACK_TESK_QiangJie&) {
  for (TESK_YaBiao& cart : Data().OtherBiaoChe)
    if (!cart.IsNull() && OwnerName(cart.szCharName) == Data().Robbed) cart = {};
  GameLogicManager::GetInstance().SetUIVisable(eUI_WZ_YaBiao, false);
}

static void ShowEscortNews() {
  if (auto* window = WZ_YaBiaoLogic::GetInstance()) window->ShowNews();
}

void InstallEscortReplies() {
  using Start = Msg_S_C_ACK_TESK_YunBiao;
  OnReply<Start>({.code = &Start::emResualt,
                  .then = StartEscort,
                  .refusals = {{1, 1, eEnumType_Fail}, {2, 5, eEnumType_WZ_YaBiao_Err1}},
                  .redraw = Redraw::Never});
  using End = Msg_S_C_ACK_TESK_WanChengYaBiao;
  OnReply<End>(
      {.code = &End::emResualt,
       .then = EndEscort,
       .refusals = {{1, 1, eEnumType_Fail}, {2, 2, eEnumType_WZ_YaBiao_Err5}, {3, 3, eEnumType_WZ_YaBiao_Err4}},
       .redraw = Redraw::Never});
  using Quality = Msg_S_C_ACK_TESK_ChongZhiBiaoChe;
  OnReply<Quality>({.code = &Quality::emResualt, .refusals = {{1, 3, eEnumType_WZ_YaBiao_Err6}}});
  using Rob = Msg_S_C_ACK_TESK_QiangJie;
  OnReply<Rob>({.code = &Rob::emResualt,
                .then = BeginRobbery,
                .refusals = {{1, 1, eEnumType_WZ_YaBiao_Err9},
                             {2, 2, eEnumType_WZ_YaBiao_Err2},
                             {3, 4, eEnumType_WZ_YaBiao_Err10}},
                .redraw = Redraw::Never});
  using Others = Msg_S_C_ACK_TESK_ChongZhiQiangJieBiaoChe;
  OnReply<Others>({.code = &Others::emResualt,
                   .then = TakeOtherCarts,
                   .refusals = {{1, 2, eEnumType_WZ_YaBiao_Err12}},
                   .redraw = Redraw::Never});
  OnMessage<Msg_S_C_ACK_TESK_BiaoChePlayerName>([](const auto& msg) {
    for (size_t i = 0; i < Data().HighQualityNames.size(); i++) Data().HighQualityNames[i] = OwnerName(msg.szInfo[i]);
    ShowEscortNews();
  });
  OnMessage<Msg_S_C_ACK_TESK_BiaoCheBeiJieLog>([](const auto& msg) {
    Data().RobbedCount = std::min<int32_t>(msg.nRobbingEscort, 2);
    std::ranges::copy(msg.log, Data().QiangJieLog.begin());
    ShowEscortNews();
  });
}

} // namespace orvane

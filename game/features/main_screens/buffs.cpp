// The hero's buffs and their time.
#include "game/features/main_screens/buffs.h"

#include "game/data/server_time.h"
#include "game/features/main_screens/fight_tab.h"
#include "game/tables/color_configure.h"
#include "game/world/main_role_player.h"
#include "net/messages/world_replies.h"
#include "net/on_message.h"
#include "platform/single_instance.h"

#include <algorithm>
#include <cstdio>

namespace orvane {

Buffs& Buffs::Instance() { return SingleInstance<Buffs>(); }

void Buffs::Set(std::span<const CMainRoleStatusInfo> records) {
  m_buffs.clear();
  for (const CMainRoleStatusInfo& record : records) {
    if (record.IsNull()) continue;
    const auto known = std::ranges::find(m_buffs, record.nStatusID, &CMainRoleStatusInfo::nStatusID);
    if (known == m_buffs.end())
      m_buffs.push_back(record);
    else
      known->nActualTime = record.nActualTime, known->dwRealStartTime = record.dwRealStartTime;
  }
}

static int64_t End(const CMainRoleStatusInfo& buff) { return EndOfTime(buff.dwRealStartTime, buff.nActualTime); }

bool Buffs::DropExpired() {
  const int64_t now = CServerTime::Instance().GetNowTime();
  return std::erase_if(m_buffs, [now](const CMainRoleStatusInfo& buff) { return End(buff) <= now; });
}

int32_t Buffs::SecondsLeft(const CMainRoleStatusInfo& buff) {
  const int64_t left = End(buff) - CServerTime::Instance().GetNowTime();
  return left > 0 && left < buff.nActualTime ? static_cast<int32_t>(left) : 0;
}

std::string Buffs::TimeText(int32_t seconds) {
  constexpr int32_t kWarning = 59;
  char time[16];
  std::snprintf(time, sizeof time, "%02d:%02d", seconds / 60, seconds % 60);
  const int32_t color = seconds <= kWarning ? CC_NotMeet_Color : CC_CHATCHN_HYPER_QUALITY_2;
  return CColor_Configure::Instance().getColorString(color) + time;
}

void InstallBuffReplies() {
  OnMessage<Msg_S_C_Ack_MainroleStatusInfo>([](const Msg_S_C_Ack_MainroleStatusInfo& msg) {
    if (CMainRolePlayer* hero = CMainRolePlayer::Get()) hero->m_values.Features().m_sMainRoleBuff = msg.sMRStatuseInfo;
    Buffs::Instance().Set(msg.sMRStatuseInfo.sMainRoleBuff);
    if (auto* tab = WZ_GameMain_FightLogic::GetInstance()) tab->RefresheBuffInfo();
  });
}

} // namespace orvane

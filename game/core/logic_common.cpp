// The edition, reports of steps, the background music.
#include "game/core/logic_common.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "engine/world/sound_manager.h"
#include "game/slots/battle_slots.h"
#include "game/slots/hero_view.h"
#include "game/slots/window_slots.h"
#include "game/tables/creature_tables.h"
#include "net/messages/time_and_old_shops.h"
#include "net/msg_mgr.h"
#include "net/network_utility.h"
#include "platform/device.h"
#include "platform/random.h"
#include "platform/single_instance.h"

#include <utility>

namespace orvane {

static const size_t kLongestPackageName = 10;
static const int kSecondaryChannel = 1;

LogicCommon& LogicCommon::Instance() { return SingleInstance<LogicCommon>(); }

void LogicCommon::OnEdition(EditionMessage message, int32_t workType, bool openResServer) {
  const bool first = !Edition::m_bRecvedLoginInfo;
  const bool alternate = workType == 0;
  if (message == CDCode) {
    Edition::m_bPalor |= alternate;
    if (Edition::m_bPalor) PalorCallback();
    return;
  }
  if (message == CDCodeEx) Edition::m_bPalor |= alternate; // also a later one
  if (!first) return;
  Edition::m_bRecvedLoginInfo = true;
  Edition::m_bPalor |= alternate || Edition::bAlwaysSkin;
  if (message == CDCodeEx1) m_bVerifyResource = openResServer;
  PalorCallback();
}

void LogicCommon::PalorCallback() {
  if (m_CallbackCheckMsg && m_CallbackCheckMsg()) m_CallbackCheckMsg = nullptr;
  if (Edition::m_bPalor && !m_RepeatbaCalled && m_CallbackRepeat) {
    m_RepeatbaCalled = true;
    m_CallbackRepeat();
  }
  if (m_CallbackPalor)
    m_CallbackPalor(Edition::m_bPalor);
  else
    DebugCustom::Log("m_Callback null ");
}

void LogicCommon::LeaveEdition() {
  if (std::exchange(Edition::m_bPalor, false)) PalorCallback();
}

void LogicCommon::Info(const std::string& text) {
  DebugCustom::Log(text);
  if (!Edition::m_bPalor || Edition::bAlwaysSkin) return;
  const std::string& package = Device::GetInstance().m_applicationId;
  std::string_view name = Split(package, '.').back();
  if (name.size() > kLongestPackageName) name.remove_prefix(name.size() - kLongestPackageName);
  auto msg = NetworkUtility::CreateMsg<Msg_C_S_Palor_Steps>();
  if (!msg) return;
  msg->szSteps = std::string(name) + ":" + text;
  MsgMgr::InsertMsg(std::move(msg), kSecondaryChannel);
}

bool LogicCommon::InWifi() { return Device::GetInstance().m_reachability == Reachability::Lan; }

void LogicCommon::SetTextToClipBoard(const std::string& text) {
  if (!text.empty()) Device::GetInstance().SetClipboard(text);
}

uint32_t LogicCommon::PlaySound(eSound_Type eType, bool loop) {
  const CcreaturesoundPair* sound = CcreaturesoundTable::GetcreaturesoundPair(eType);
  if (!sound || sound->m_nResourceID == -1) return kNoSound;
  const bool alternate = Edition::m_bPalor && sound->m_nskinResID != 0;
  const int32_t resource = alternate ? sound->m_nskinResID : sound->m_nResourceID;
  return SoundManager::GetInstance().PlaySound(static_cast<uint32_t>(resource), static_cast<SoundGroup>(sound->m_ntype),
                                               {}, 1, loop);
}

void LogicCommon::StopSound() {
  if (m_curBGSoundHandler != kNoSound) SoundManager::GetInstance().StopSound(m_curBGSoundHandler);
  m_curBGSoundHandler = kNoSound;
}

void LogicCommon::PlayFrontBgSound(bool bStop, eSound_Type eType) {
  StopSound();
  m_bNeedPlay = !bStop;
  if (bStop) return;
  m_curBGSoundHandler = PlaySound(eType, true);
  m_eLastType = eType;
}

void LogicCommon::Update(const FrameTime& time) { CheckUpdateSound(time.fDTime); }

void LogicCommon::CheckUpdateSound(float fDTime) {
  if (!m_bNeedPlay || SoundManager::GetInstance().IsPlaying(m_curBGSoundHandler)) return;
  m_fTimeIntelVal -= fDTime;
  if (m_fTimeIntelVal > 0) return;
  StopSound();
  m_curBGSoundHandler = PlaySound(m_eLastType);
  m_fTimeIntelVal = Random::Range(GlobleConfig::s_fIntervalRandomMin, GlobleConfig::s_fIntervalRandomMax);
}

void LogicCommon::CheckOutLineTimeEarnings() {
  if (!HeroView::Get() || !m_bFirstEnterWorld) return;
  m_bFirstEnterWorld = false;
  BattleSlots::Get().askOfflineReward();
}

void LogicCommon::ParseVersionByServerContorl(std::string_view text) {
  if (text.empty()) return;
  for (const std::string_view piece : Split(text, '|')) {
    const auto pair = Split(piece, '*');
    if (pair.size() != 2) continue;
    const auto model = ParseNumber<int32_t>(pair[0]), version = ParseNumber<int32_t>(pair[1]);
    if (model && version) m_dicVersionByServerContorl.Add(*model, *version);
  }
  WindowSlots::Get().update();
}

int32_t LogicCommon::GetVersionInfo(int32_t nModel) const {
  const int32_t* version = m_dicVersionByServerContorl.Find(nModel);
  return version ? *version : 0;
}

} // namespace orvane

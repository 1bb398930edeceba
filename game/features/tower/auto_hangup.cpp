// The record of a run, and who decides about fights.
#include "game/features/tower/auto_hangup.h"

#include "game/core/logic_common.h"
#include "game/features/reply_row.h"
#include "game/features/tower/tower_net.h"

namespace orvane {

void AutoHangupData::SetAutoHangupData(const SAutoHangup& stAutoHangup, int64_t n64Key) {
  VrifyKey = n64Key;
  HeroFeatures* features = FeaturesOfHero();
  if (!features) return;
  features->stAutoHangup = stAutoHangup;
  features->stAutoHangup.nKillMonsterCount = 0; // nobody reads it
}

bool AutoHangupData::IsAutoHangupIng() {
  const HeroFeatures* features = FeaturesOfHero();
  return features && features->stAutoHangup.bAutoHangupIng;
}

void AutoHangupData::BeginFights() {
  bool& fights = LogicCommon::Instance().m_bAutoGoIntoBattle;
  if (!m_driving) m_ownChoice = fights;
  m_driving = fights = true;
}

void AutoHangupData::EndFights(bool lost) {
  if (m_driving) LogicCommon::Instance().m_bAutoGoIntoBattle = m_ownChoice && !lost;
  m_driving = false;
}

void StopAutoHangup() {
  if (AutoHangupData::IsAutoHangupIng()) WZ_Net::Send_Msg_C_S_AutoHangupData(false, 0, {});
}

} // namespace orvane

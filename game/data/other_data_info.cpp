// How followed quests and offers are stored.
#include "game/data/other_data_info.h"

namespace orvane {

void OtherDataInfo::Clear() {
  m_dictTaskIDTrack.clear();
  m_strAccountName.clear();
}

bool OtherDataInfo::WriteBlockData(StreamWrapper& stream) {
  stream.WriteInt(static_cast<int32_t>(m_dictTaskIDTrack.size()));
  for (const auto& [quest, isTracked] : m_dictTaskIDTrack) {
    stream.WriteInt(quest);
    stream.WriteBool(isTracked);
  }
  stream.WriteString(m_strAccountName);
  stream.WriteInt(static_cast<int32_t>(m_dictDiscountTime.size()));
  for (const auto& [offer, endTime] : m_dictDiscountTime) {
    stream.WriteInt(offer);
    stream.WriteString(endTime);
  }
  return true;
}

// Version 1 had no offers.
bool OtherDataInfo::ReadBlockData(StreamWrapper& stream) {
  if (m_uVersion < 1 || m_uVersion > 2) return false;
  m_dictTaskIDTrack.clear();
  for (int32_t left = stream.ReadCount(5); left > 0; left--) {
    const int32_t quest = stream.ReadInt();
    m_dictTaskIDTrack[quest] = stream.ReadBool();
  }
  stream.ReadString(m_strAccountName);
  if (m_uVersion == 1) return true;

  m_dictDiscountTime.clear();
  for (int32_t left = stream.ReadCount(8); left > 0; left--) {
    const int32_t offer = stream.ReadInt();
    stream.ReadString(m_dictDiscountTime[offer]);
  }
  return true;
}

} // namespace orvane

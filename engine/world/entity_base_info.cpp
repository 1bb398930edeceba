/*
 * Writes an entity's description to a stream, reads it back, and builds a ready-made description
 * for an effect. The stream carries no field names, so Load and Save must walk the same fields in
 * the same order. m_UserObject is in neither of them and is lost on the way.
 */
#include "engine/world/entity_base_info.h"

#include "engine/core/stream_wrapper.h"

namespace orvane {

std::shared_ptr<EntityBaseInfo> DescribeEffect(uint32_t resource) {
  constexpr int32_t kEffectLayer = 9;
  auto info = std::make_shared<EntityBaseInfo>();
  info->m_nResID = resource;
  info->m_eResType = eRT_Effect;
  info->ilayer = kEffectLayer;
  // The default is true. CreateEntity forces false for effects as well, so the description agrees
  // from the start with the list its entity will stand in.
  info->m_bStatic = false;
  return info;
}

static const int32_t kSmallestLightMapEntry = 24; // bytes

void EntityBaseInfo::Load(StreamWrapper& stream) {
  stream.ReadVector3(m_vPos);
  stream.ReadVector3(m_vScale);
  stream.ReadVector4(m_vRotate);
  m_lightMaps.resize(static_cast<size_t>(stream.ReadCount(kSmallestLightMapEntry)));
  for (LightMapEntry& entry : m_lightMaps) {
    stream.ReadString(entry.name);
    stream.ReadColor(entry.scale);
    stream.ReadInt(entry.index);
  }
  // The braces hold addresses, so the loop fills the members themselves. Their order must match
  // the flags in Save.
  for (bool* flag : {&m_bStatic, &m_bLightMap, &m_bCastShadow, &m_bReceShadow}) stream.ReadBool(*flag);
  stream.ReadUInt(m_nResID);
  stream.ReadString(m_strName);
  stream.ReadInt(m_eResType);
  stream.ReadInt(ilayer);
  stream.ReadVector3(m_vSize);
  stream.ReadVector3(m_vCenter);
}

void EntityBaseInfo::Save(StreamWrapper& stream) const {
  stream.WriteVector3(m_vPos);
  stream.WriteVector3(m_vScale);
  stream.WriteVector4(m_vRotate);
  stream.WriteInt(static_cast<int32_t>(m_lightMaps.size()));
  for (const LightMapEntry& entry : m_lightMaps) {
    stream.WriteString(entry.name);
    stream.WriteColor(entry.scale);
    stream.WriteInt(entry.index);
  }
  for (bool flag : {m_bStatic, m_bLightMap, m_bCastShadow, m_bReceShadow}) stream.WriteBool(flag);
  stream.WriteUInt(m_nResID);
  stream.WriteString(m_strName);
  stream.WriteInt(m_eResType);
  stream.WriteInt(ilayer);
  stream.WriteVector3(m_vSize);
  stream.WriteVector3(m_vCenter);
}

} // namespace orvane

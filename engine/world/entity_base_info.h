// The description that an entity is made from. Scene configurations store a list of them.
#pragma once
#include "engine/resources/res_info.h"
#include "platform/bounds.h"

#include <any>
#include <memory>
#include <string>
#include <vector>

namespace orvane {

class StreamWrapper;

// What an entity is.
enum eEntityType : int32_t {
  eStaticEntity,
  eDynamicEntity,
  eBoneEntity,
  eComponentEntity,
  eSoundEntity,
  eTerrainEntity,
  eEffectEntity,
  eShatterEntity,
};

struct EntityBaseInfo {
  struct LightMapEntry {
    std::string name;
    Color scale; // and offset
    int32_t index = 0;
  };

  Vector3 m_vPos, m_vScale{1, 1, 1};
  Quaternion m_vRotate;
  std::vector<LightMapEntry> m_lightMaps; // carried only, like the next flag but one
  bool m_bStatic = true;                  // which of the two lists of entities it stands in
  bool m_bLightMap = true;
  bool m_bCastShadow = false, m_bReceShadow = false;
  uint32_t m_nResID = 0;
  std::string m_strName;
  std::any m_UserObject; // handed to whoever hears that the entity is ready; never stored
  int32_t m_eResType = eRT_UnKnown;
  int32_t ilayer = 0;
  Vector3 m_vSize, m_vCenter; // its box

  Bounds Bound() const { return {m_vCenter, m_vSize}; }

  static constexpr int32_t kSmallestRecord = 88; // bytes
  void Load(StreamWrapper& stream);
  void Save(StreamWrapper& stream) const;
};

std::shared_ptr<EntityBaseInfo> DescribeEffect(uint32_t resource);

} // namespace orvane

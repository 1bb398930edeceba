// Which map leads where, from "AcrossMapFindPath.xml", for heroes that walk to a place on another map by themselves.
#pragma once
#include "engine/core/ordered_map.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace orvane {

class XmlSettings;

// Where one crosses into another map.
struct SMapAcrossMapInfo {
  float fSendPosX = 0, fSendPosY = 0;
  int32_t nToMapID = -1;
  bool bSpecial = false; // walking there is not enough
  std::string strNpcName;
};

struct SAcrossMap {
  int32_t nMapID = -1;
  int32_t nFatherMapID = -1;                               // content may lead round in a circle here
  OrderedMap<int32_t, SMapAcrossMapInfo> mapMapAcrossInfo; // by the map that is reached

  const SMapAcrossMapInfo* GetTargetMapCfg(int32_t targetMapId) const { return mapMapAcrossInfo.Find(targetMapId); }
};

class CAcrossMapFindConfig {
public:
  static CAcrossMapFindConfig& Instance();
  void LoadXML(std::string_view text); // replaces what is there
  void List(XmlSettings& a);
  const SAcrossMap* GetAcrossMap(int32_t mapId) const { return m_mapAcrossMap.Find(mapId); }
  bool CheckTargetMapCanAutoFindPath(int32_t targetMapId) const; // false for the map that the hero is on

private:
  OrderedMap<int32_t, SAcrossMap> m_mapAcrossMap;
};

} // namespace orvane

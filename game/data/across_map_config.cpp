// Reading the ways between maps.
#include "game/data/across_map_config.h"

#include "game/data/xml_settings.h"
#include "game/slots/hero_view.h"
#include "platform/single_instance.h"

namespace orvane {

CAcrossMapFindConfig& CAcrossMapFindConfig::Instance() { return SingleInstance<CAcrossMapFindConfig>(); }

void CAcrossMapFindConfig::LoadXML(std::string_view text) {
  m_mapAcrossMap.clear();
  ReadXml(*this, "AcrossMapFindPath.xml", text);
}

void CAcrossMapFindConfig::List(XmlSettings& a) {
  a.Map("Map", m_mapAcrossMap, Repeat::Error, [&](int32_t& id, SAcrossMap& map) {
    id = a.Attr("mapid", map.nMapID);
    a.Attr("FatherMap", map.nFatherMapID);
    a.Map("MapConveyPos", map.mapMapAcrossInfo, Repeat::Error, [&](int32_t& target, SMapAcrossMapInfo& point) {
      a.Attr("posx", point.fSendPosX);
      a.Attr("posy", point.fSendPosY);
      target = a.Attr("targetMapID", point.nToMapID);
      a.Attr("special", point.bSpecial);
      a.Attr("npcname", point.strNpcName);
    });
  });
}

bool CAcrossMapFindConfig::CheckTargetMapCanAutoFindPath(int32_t targetMapId) const {
  const HeroView* hero = HeroView::Get();
  if (hero && hero->GetMapID() == targetMapId) return false;
  for (const auto& [id, map] : m_mapAcrossMap)
    if (id == targetMapId || map.nFatherMapID == targetMapId || map.GetTargetMapCfg(targetMapId)) return true;
  return false;
}

} // namespace orvane

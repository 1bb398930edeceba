// The system parameters as a whole; their sections stand in system_common_*.cpp.
#include "game/data/system_common.h"

#include "game/data/xml_settings.h"
#include "platform/single_instance.h"

namespace orvane {

SystemCommon& SystemCommon::Instance() { return SingleInstance<SystemCommon>(); }

// The parentheses clear every value, those too that stand in no list.
SystemCommon::SystemCommon() : SystemCommonValues() { SetDefaults(*this); }

void SystemCommon::LoadXML(std::string_view text) { ReadXml(*this, "SystemCommon.xml", text); }

void SystemCommon::List(XmlSettings& a) {
  ListWorld(a);
  ListCosts(a);
  ListBattles(a);
  ListLineUp(a);
  ListGrowth(a);
  ListShops(a);
  ListArena(a);
  ListIdleRewards(a);
  ListEscort(a);
  ListRealm(a);
  ListBoss(a);
  ListMines(a);
  ListWeapons(a);
}

} // namespace orvane

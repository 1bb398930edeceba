// The legendary weapons.
#pragma once
#include "game/tables/client_text_id.h"

namespace orvane {

constexpr eString_client_EnumType eEnumType_WZ__Weapon_Help{1322};
constexpr eString_client_EnumType eEnumType_WZ_Weapon_Forge_Help{1323};
constexpr eString_client_EnumType eEnumType_WZ_Weapon_Forge_Ordinary{1324};
constexpr eString_client_EnumType eEnumType_WZ_Weapon_Forge_Advanced{1325};
constexpr eString_client_EnumType eEnumType_WZ_Weapon_Rebirth{1326};
constexpr eString_client_EnumType eEnumType_WZ_Weapon_Rebirth_Notlevel{1327};
constexpr eString_client_EnumType eEnumType_WZ_Weapon_ResetEntry{1328};
constexpr eString_client_EnumType eEnumType_WZ_Weapon_Forge_Ordinary_Title{1335};
constexpr eString_client_EnumType eEnumType_WZ_Weapon_Forge_Advanced_Title{1336};
constexpr eString_client_EnumType eEnumType_WZ_Weapon_Lock_Title{1340};

} // namespace orvane

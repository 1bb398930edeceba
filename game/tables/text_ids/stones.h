// Fate stones.
#pragma once
#include "game/tables/client_text_id.h"

namespace orvane {

constexpr eString_client_EnumType eEnumType_WZ_MingGe_MiaoShu{1208};
constexpr eString_client_EnumType eEnumType_WZ_MingGe_Err8{1216};
constexpr eString_client_EnumType eEnumType_WZ_MingGe_Err13{1221};
constexpr eString_client_EnumType eEnumType_WZ_MingGe_Err14{1222};
constexpr eString_client_EnumType eEnumType_WZ_MingGe_Err15{1223};
constexpr eString_client_EnumType eEnumType_WZ_MingGe_Err16{1224};
constexpr eString_client_EnumType eEnumType_WZ_MingGe_Err17{1225};

} // namespace orvane

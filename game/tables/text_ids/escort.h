// Escorts.
#pragma once
#include "game/tables/client_text_id.h"

namespace orvane {

constexpr eString_client_EnumType eEnumType_WZ_WuShiShop_Reset_Condition_Err3{1100};
constexpr eString_client_EnumType eEnumType_WZ_YaBiao_Err1{1171};
constexpr eString_client_EnumType eEnumType_WZ_YaBiao_Err2{1172};
constexpr eString_client_EnumType eEnumType_WZ_YaBiao_Err3{1173};
constexpr eString_client_EnumType eEnumType_WZ_YaBiao_Err4{1174};
constexpr eString_client_EnumType eEnumType_WZ_YaBiao_Err5{1175};
constexpr eString_client_EnumType eEnumType_WZ_YaBiao_Err6{1176};
constexpr eString_client_EnumType eEnumType_WZ_YaBiao_Err9{1179};
constexpr eString_client_EnumType eEnumType_WZ_YaBiao_Err10{1180};
constexpr eString_client_EnumType eEnumType_WZ_YaBiao_Err12{1182};
constexpr eString_client_EnumType eEnumType_WZ_YaBiao_Err13{1183};
constexpr eString_client_EnumType eEnumType_WZ_YaBiao_Err14{1184};
constexpr eString_client_EnumType eEnumType_WZ_YaBiao_Err15{1185};
constexpr eString_client_EnumType eEnumType_WZ_YaBiao_Err16{1186};
constexpr eString_client_EnumType eEnumType_WZ_YaBiao_Err18{1188};
constexpr eString_client_EnumType eEnumType_WZ_YaBiao_Err19{1189};
constexpr eString_client_EnumType eEnumType_WZ_YaBiao_Err20{1191};
constexpr eString_client_EnumType eEnumType_WZ_YaBiao_Err22{1193};
constexpr eString_client_EnumType eEnumType_WZ_YaBiao_Err23{1194};
constexpr eString_client_EnumType eEnumType_WZ_YaBiao_Err24{1195};
constexpr eString_client_EnumType eEnumType_WZ_YaBiao_Err25{1196};
constexpr eString_client_EnumType eEnumType_WZ_YaBiao_Err26{1197};
constexpr eString_client_EnumType eEnumType_WZ_YaBiao_Err27{1198};

} // namespace orvane

// Texts that several features say.
#pragma once
#include "game/tables/client_text_id.h"

namespace orvane {

constexpr eString_client_EnumType eEnumType_WarmAlarm{42};
constexpr eString_client_EnumType eEnumType_NoEnoughShowCount{117};
constexpr eString_client_EnumType eEnumType_EnoughShowCount{118};
constexpr eString_client_EnumType eEnumType_SkillLevelUp1{120};
constexpr eString_client_EnumType eEnumType_NotMoney{146};
constexpr eString_client_EnumType eEnumType_NotSilver{147};
constexpr eString_client_EnumType eEnumType_Money{150};
constexpr eString_client_EnumType eEnumType_Silver{151};
constexpr eString_client_EnumType eEnumType_GetItemInfo{171};
constexpr eString_client_EnumType eEnumType_AckFetchItem4{218};
constexpr eString_client_EnumType eEnumType_TemporarilyNotOpened{223};
constexpr eString_client_EnumType eEnumType_NoHaveItem{234};
constexpr eString_client_EnumType eEnumType_Fail{489};
constexpr eString_client_EnumType eEnumType_NeedLevel{496};
constexpr eString_client_EnumType eEnumType_MijiIsItMaxLevel{592};
constexpr eString_client_EnumType eEnumType_WZ_LevelName{620};
constexpr eString_client_EnumType eEnumType_WZ_BookStore_UnlockLv{651};
constexpr eString_client_EnumType eEnumType_WZ_Time_Minute{837};
constexpr eString_client_EnumType eEnumType_NotSilverBuyJiJin{1262};

} // namespace orvane

// Talents and heavenly books.
#pragma once
#include "game/tables/client_text_id.h"

namespace orvane {

constexpr eString_client_EnumType eEnumType_WZ_HeroZiZhi_Tips3{847};
constexpr eString_client_EnumType eEnumType_WZ_HeroZiZhi_Tips6{850};
constexpr eString_client_EnumType eEnumType_WZ_HeroTianFu_Tips1{851};
constexpr eString_client_EnumType eEnumType_WZ_HeroTianFu_Tips2{852};
constexpr eString_client_EnumType eEnumType_WZ_Tianfu_MaxLockCount{918};
constexpr eString_client_EnumType eEnumType_WZ_Tianfu_LockCountNeedZizhi{919};
constexpr eString_client_EnumType eEnumType_WZ_Tianfu_HightQuality_TipsLock{920};
constexpr eString_client_EnumType eEnumType_WZ_HeroTianFu_BaseAddDesc{959};
constexpr eString_client_EnumType eEnumType_WZ_TianFu_CantResetNow{1067};
constexpr eString_client_EnumType eEnumType_TianShu_ZhaoShi_Type1{1229};
constexpr eString_client_EnumType eEnumType_TianShu_ZhaoShi_Type2{1230};
constexpr eString_client_EnumType eEnumType_TianShu_ZhaoShi_Type3{1231};
constexpr eString_client_EnumType eEnumType_TianShu_Help{1256};
constexpr eString_client_EnumType eEnumType_TianShu_LevelTips{1257};
constexpr eString_client_EnumType eEnumType_TianShu_LevelProTips{1258};
constexpr eString_client_EnumType eEnumType_TianShu_Name{1259};
constexpr eString_client_EnumType eEnumType_TianShu_CanWu{1260};
constexpr eString_client_EnumType eEnumType_TianShu_TuPo{1261};

} // namespace orvane

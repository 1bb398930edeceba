// First of each row of names: ranks, attributes, schools. TableCommon and LogicCommon count on from here.
#pragma once
#include "game/tables/client_text_id.h"

namespace orvane {

constexpr eString_client_EnumType eEnumType_WuKu_waigong{76};
constexpr eString_client_EnumType eEnumType_Shop_Time{94};
constexpr eString_client_EnumType eEnumType_EquipPart_Weapon{383};
constexpr eString_client_EnumType eEnumType_WeaponType_None{389};
constexpr eString_client_EnumType eEnumType_Guild_Camp_1{394};
constexpr eString_client_EnumType eEnumType_Blueprint_Rank_1{411};
constexpr eString_client_EnumType eEnumType_JingLiang_Rank_1{415};
constexpr eString_client_EnumType eEnumType_Skill_Rank_1{419};
constexpr eString_client_EnumType eEnumType_Nature_Exp{431};
constexpr eString_client_EnumType eEnumType_Nature_Health{432};
constexpr eString_client_EnumType eEnumType_Nature_Justice{433};
constexpr eString_client_EnumType eEnumType_Nature_Energy{434};
constexpr eString_client_EnumType eEnumType_AttriWz_bili{435};
constexpr eString_client_EnumType eEnumType_ProWz_DaoFa{439};
constexpr eString_client_EnumType eEnumType_FightWz_Type1{446};
constexpr eString_client_EnumType eEnumType_AttributeEffect_Text_Format1_Normal{469};
constexpr eString_client_EnumType eEnumType_AttributeEffect_Text_Format1_Percent{470};
constexpr eString_client_EnumType eEnumType_SkillInfo_Level{477};
constexpr eString_client_EnumType eEnumType_Jackaroo{479};
constexpr eString_client_EnumType eEnumType_Masterstroke{480};
constexpr eString_client_EnumType eEnumType_TaskName_Activity{481};
constexpr eString_client_EnumType eEnumType_Lateral{482};
constexpr eString_client_EnumType eEnumType_Capitol{483};
constexpr eString_client_EnumType eEnumType_GuildType{484};
constexpr eString_client_EnumType eEnumType_Adventure{485};
constexpr eString_client_EnumType eEnumType_challenge{486};
constexpr eString_client_EnumType eEnumType_punish{487};
constexpr eString_client_EnumType eEnumType_FightLV2_Attack{578};
constexpr eString_client_EnumType eEnumType_Miji_Breach_NotPinjie{586};
constexpr eString_client_EnumType eEnumType_HeroHealth_Status1{587};
constexpr eString_client_EnumType eEnumType_SkillRank_Title{601};
constexpr eString_client_EnumType eEnumType_WZ_Material_Type_Name_ZhuaBeiTuZhi{612};
constexpr eString_client_EnumType eEnumType_Nature_Relation{859};

} // namespace orvane

// How much of everything the hero and game-mode features hold; the sizes of the arrays in their records.
#pragma once

namespace orvane {

enum enumTesk_Cfg {
  // heroes
  eCI_Battle_Max = 5, // squad places
  eCI_Hero_UpLevel_Max = 200,
  eCI_SkillCountMax = 36,
  eCI_SkillTypeMax = 3,
  eCI_SkillBreachMax = 10,
  eCI_SkillAdvancedMax = 10,
  eCI_JingMai_Max = 20,   // meridians
  eCI_JingMai_Ceng = 10,  // layers of a meridian
  eCI_JingMai_XueWei = 7, // points of a layer
  eWZ_KungFuRepair_Max = 1500,
  eWZ_ZiZhi_Min = 1, // aptitude
  eWZ_ZiZhi_Max = 500,
  eWZ_TianFu_Max = 10, // talents
  eWZ_TianFu_NowOpenCount = 5,
  eWZ_MingGeMax = 8, // fate stones that a hero wears
  eWZ_MingGeLevelMax = 10,
  eWZ_MingGeBagMax = 64,
  eWZ_MingGe_ManyLottery = 10,
  eCI_Hero_TianShu_SkillCount = 4, // heavenly book
  eCI_Hero_TianShu_QualityMin = 6,
  eWZ_ItemUseInfo_Max = 300,
  eWZ_DanYaoItemID_StartID = 5700, // elixirs: from here
  eWZ_DanYaoItemID_EndID = 6000,   // up to, not including, here

  // bags and currencies
  New_Item_BagMax = 540,
  New_Item_OtherMax = 200,
  dr_Currency_Max = 20,

  // shops, draws and welfare
  eCI_Lottery_Item_Max = 14,
  eCI_Lottery_Rank_Max = 4,
  eCI_Lottery_Result_Max = 10,
  eCI_RecruitHeroShop_Item_Max = 5,
  eCI_RelationshipHero_Max = 30,
  eCI_RandomShop_Item_Max = 5,
  eCI_WuShiShop_Item_Max = 5,
  eCI_ShengWangShop_Item_Max = 5,
  eCI_OfferReward_Task_Max = 6,
  eCI_OfferReward_Material_Miji_Max = 6,
  eCI_Recycle_Material_Miji_Max = 8,
  eWZ_Discount_Item_Max = 3,
  eWZ_FirstCharge_GiftItemMaxCount = 10,
  eWZ_XunBao_GridCount = 90, // treasure hunt
  eWZ_MonthlyCalendarDays = 31,
  eWZ_YueKaRewar_Max = 5,

  // world and battles
  eHC_Monster_Max = 5,
  eWZ_StatusBuffMax = 5,
  eWZ_YaBiao_QualityMax = 5, // escort carts
  eWZ_YaBiao_Max = 7,
  eWZ_QiangJieLog_Max = 10,
  eWZ_JieBiao_HighQualityNameMax = 10,
  eCI_BiWuDaHui_EnemyCount = 3, // arena
  eHDCfg_Bwdh_TopMax = 20,
  eHDCfg_Bwdh_LogMax = 20,
  eWZ_MiJing_BarrierMax = 6, // secret realm
  eCI_Treasure_Max = 30,
  eCI_Chessboard_Max = 40,
  eHDCfg_Boss_MsgMaxEx = 100,
  eHDCfg_WeaponTemplate_LevelMax = 200, // divine weapons
  eHDCfg_WeaponTemplate_Pro_Max = 8,
  eHDCfg_WeaponTemplate_Max = 10,
  eHDCfg_WeaponForge_Max = 10,
  eHDCfg_ContendMines_Max = 116,
};

} // namespace orvane

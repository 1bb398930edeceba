// Every configuration table: its id in the pack, and the name that gives its file "csv/<name>" and its classes.
//
// A PLANNED table is registered and loaded, but nothing reads its rows yet. Once its class is written, make it a TABLE
// and include its header in all_table_defines.cpp.
#pragma once
#include <cstdint>

#define ORVANE_TABLES(TABLE, PLANNED)                                                                                  \
  PLANNED(1, ActivityCount)                                                                                            \
  PLANNED(2, AddBagSize)                                                                                               \
  PLANNED(3, AddStorageGrid)                                                                                           \
  PLANNED(4, AltarBuff)                                                                                                \
  PLANNED(5, AttributePet_GradeLevel_wz)                                                                               \
  PLANNED(6, AttributePet_Level_wz)                                                                                    \
  PLANNED(7, AttributePet_TianFu_wz)                                                                                   \
  PLANNED(8, AttributePet_wz)                                                                                          \
  PLANNED(9, Auras)                                                                                                    \
  PLANNED(10, BabelTowerCheckPoint)                                                                                    \
  PLANNED(11, BabelTowerFloor)                                                                                         \
  PLANNED(12, BiWuDaHui)                                                                                               \
  PLANNED(13, BiWuDaHui_ShowRank)                                                                                      \
  PLANNED(14, BiWuZhiLu)                                                                                               \
  PLANNED(15, Book_Elixir_wz)                                                                                          \
  PLANNED(16, Book_Equip_wz)                                                                                           \
  PLANNED(17, Bwdh_FightReward)                                                                                        \
  PLANNED(18, ChallengeBoss)                                                                                           \
  PLANNED(19, ChengZhangJiJin_wz)                                                                                      \
  PLANNED(20, ClientSkill)                                                                                             \
  PLANNED(21, CollectRes_wz)                                                                                           \
  PLANNED(22, ContendMines)                                                                                            \
  PLANNED(23, ContendMinesPoints)                                                                                      \
  PLANNED(24, creaturesound)                                                                                           \
  PLANNED(25, DailyTasks_BaoXiang_wz)                                                                                  \
  PLANNED(26, DailyTasks_wz)                                                                                           \
  PLANNED(27, Diamond)                                                                                                 \
  PLANNED(28, Discount_wz)                                                                                             \
  PLANNED(29, Effect)                                                                                                  \
  PLANNED(30, EquipAffix_wz)                                                                                           \
  PLANNED(31, EquipSuit_wz)                                                                                            \
  PLANNED(32, ExpAndLevel)                                                                                             \
  PLANNED(33, Expression)                                                                                              \
  PLANNED(34, Guide)                                                                                                   \
  PLANNED(35, GuideStepCfg)                                                                                            \
  PLANNED(36, Hero)                                                                                                    \
  PLANNED(37, HeroBronPro_wz)                                                                                          \
  PLANNED(38, HeroJingMai_wz)                                                                                          \
  PLANNED(39, HeroPractice_wz)                                                                                         \
  PLANNED(40, HeroQuality)                                                                                             \
  PLANNED(41, HeroTianFu_wz)                                                                                           \
  PLANNED(42, HeroXueWei_wz)                                                                                           \
  PLANNED(43, JingLian_wz)                                                                                             \
  PLANNED(44, JumpToShop_wz)                                                                                           \
  PLANNED(45, JumpToUI_wz)                                                                                             \
  PLANNED(46, LiveSkillExp_wz)                                                                                         \
  PLANNED(47, LiveSkill_wz)                                                                                            \
  PLANNED(48, LoadingTips)                                                                                             \
  PLANNED(49, LotteryItem_wz)                                                                                          \
  PLANNED(50, MapCollider)                                                                                             \
  PLANNED(51, MapPoint)                                                                                                \
  PLANNED(52, MartialCheats)                                                                                           \
  PLANNED(53, MartialCheats_Upgrade)                                                                                   \
  PLANNED(54, MartialConvert)                                                                                          \
  PLANNED(55, MartialOfferRewardTask_wz)                                                                               \
  PLANNED(56, MartialRecycle_wz)                                                                                       \
  PLANNED(57, MaterialBaseRate_Elixir_wz)                                                                              \
  PLANNED(58, MaterialBaseRate_Equip_wz)                                                                               \
  PLANNED(59, MaterialLevelRate_Elixir_wz)                                                                             \
  PLANNED(60, MaterialLevelRate_Equip_wz)                                                                              \
  PLANNED(61, MiJing_Buff)                                                                                             \
  PLANNED(62, MiJing_ChessboardItem)                                                                                   \
  PLANNED(63, MiJing_Consume)                                                                                          \
  PLANNED(64, MiJing_Difficulty)                                                                                       \
  PLANNED(65, MiJing_PassLevel)                                                                                        \
  PLANNED(66, MiJing_Shop)                                                                                             \
  PLANNED(67, MingGe_Exp_wz)                                                                                           \
  PLANNED(68, MingGe_wz)                                                                                               \
  PLANNED(69, Monster)                                                                                                 \
  PLANNED(70, MonthlyCalendarSign_wz)                                                                                  \
  PLANNED(71, NecessaryRes)                                                                                            \
  PLANNED(72, NewFeatureNotice)                                                                                        \
  PLANNED(73, Npc)                                                                                                     \
  PLANNED(74, NpcQieCuo)                                                                                               \
  PLANNED(75, NpcShopItem)                                                                                             \
  PLANNED(76, NpcShopList)                                                                                             \
  PLANNED(77, PaTa)                                                                                                    \
  PLANNED(78, PlayerConfig)                                                                                            \
  PLANNED(79, PreloadResource)                                                                                         \
  PLANNED(80, RandomShop_wz)                                                                                           \
  PLANNED(81, Rebates_wz)                                                                                              \
  PLANNED(82, RecruitShops_wz)                                                                                         \
  PLANNED(83, RefreshConsume)                                                                                          \
  PLANNED(84, RelationshipHero_wz)                                                                                     \
  PLANNED(85, reputelist)                                                                                              \
  TABLE(86, Scene)                                                                                                     \
  PLANNED(87, SceneMapPoint)                                                                                           \
  PLANNED(88, ShengWangShop_wz)                                                                                        \
  PLANNED(89, ShopCenter)                                                                                              \
  PLANNED(90, Shops_wz)                                                                                                \
  PLANNED(91, skill)                                                                                                   \
  PLANNED(92, Skill_TuPo_wz)                                                                                           \
  PLANNED(93, SpeedUpFight_wz)                                                                                         \
  PLANNED(94, story)                                                                                                   \
  TABLE(95, String_client)                                                                                             \
  TABLE(96, String_UI)                                                                                                 \
  PLANNED(97, SystemLimit_wz)                                                                                          \
  PLANNED(98, TaskHelp)                                                                                                \
  PLANNED(99, Task_AddExp_wz)                                                                                          \
  PLANNED(100, TianFu_wz)                                                                                              \
  PLANNED(101, TianShu_Bl)                                                                                             \
  PLANNED(102, TianShu_Lv)                                                                                             \
  PLANNED(103, TianShu_ZS)                                                                                             \
  PLANNED(104, Treasure)                                                                                               \
  TABLE(105, UserAgreement_String)                                                                                     \
  PLANNED(106, Weapon)                                                                                                 \
  PLANNED(107, WeaponForge)                                                                                            \
  PLANNED(108, WeaponLevel)                                                                                            \
  PLANNED(109, WeaponStar)                                                                                             \
  PLANNED(110, WorldCityCfg)                                                                                           \
  PLANNED(111, WorldMapCfg)                                                                                            \
  PLANNED(112, WuShiShop_wz)                                                                                           \
  PLANNED(113, XunBao_Ku_wz)                                                                                           \
  PLANNED(114, XunBao_Tu_wz)                                                                                           \
  PLANNED(115, YaBiao_wz)

namespace orvane {

enum eAllTables : uint32_t {
  eTable_None = 0,
#define TABLE(id, name) eTable_##name = id,
  ORVANE_TABLES(TABLE, TABLE)
#undef TABLE
};

} // namespace orvane

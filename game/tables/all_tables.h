// Every configuration table: its id in the pack, and the name that gives its file "csv/<name>" and its classes.
// The header with its class is included in all_table_defines.cpp.
#pragma once
#include <cstdint>

#define ORVANE_TABLES(TABLE)                                                                                           \
  TABLE(1, ActivityCount)                                                                                              \
  TABLE(2, AddBagSize)                                                                                                 \
  TABLE(3, AddStorageGrid)                                                                                             \
  TABLE(4, AltarBuff)                                                                                                  \
  TABLE(5, AttributePet_GradeLevel_wz)                                                                                 \
  TABLE(6, AttributePet_Level_wz)                                                                                      \
  TABLE(7, AttributePet_TianFu_wz)                                                                                     \
  TABLE(8, AttributePet_wz)                                                                                            \
  TABLE(9, Auras)                                                                                                      \
  TABLE(10, BabelTowerCheckPoint)                                                                                      \
  TABLE(11, BabelTowerFloor)                                                                                           \
  TABLE(12, BiWuDaHui)                                                                                                 \
  TABLE(13, BiWuDaHui_ShowRank)                                                                                        \
  TABLE(14, BiWuZhiLu)                                                                                                 \
  TABLE(15, Book_Elixir_wz)                                                                                            \
  TABLE(16, Book_Equip_wz)                                                                                             \
  TABLE(17, Bwdh_FightReward)                                                                                          \
  TABLE(18, ChallengeBoss)                                                                                             \
  TABLE(19, ChengZhangJiJin_wz)                                                                                        \
  TABLE(20, ClientSkill)                                                                                               \
  TABLE(21, CollectRes_wz)                                                                                             \
  TABLE(22, ContendMines)                                                                                              \
  TABLE(23, ContendMinesPoints)                                                                                        \
  TABLE(24, creaturesound)                                                                                             \
  TABLE(25, DailyTasks_BaoXiang_wz)                                                                                    \
  TABLE(26, DailyTasks_wz)                                                                                             \
  TABLE(27, Diamond)                                                                                                   \
  TABLE(28, Discount_wz)                                                                                               \
  TABLE(29, Effect)                                                                                                    \
  TABLE(30, EquipAffix_wz)                                                                                             \
  TABLE(31, EquipSuit_wz)                                                                                              \
  TABLE(32, ExpAndLevel)                                                                                               \
  TABLE(33, Expression)                                                                                                \
  TABLE(34, Guide)                                                                                                     \
  TABLE(35, GuideStepCfg)                                                                                              \
  TABLE(36, Hero)                                                                                                      \
  TABLE(37, HeroBronPro_wz)                                                                                            \
  TABLE(38, HeroJingMai_wz)                                                                                            \
  TABLE(39, HeroPractice_wz)                                                                                           \
  TABLE(40, HeroQuality)                                                                                               \
  TABLE(41, HeroTianFu_wz)                                                                                             \
  TABLE(42, HeroXueWei_wz)                                                                                             \
  TABLE(43, JingLian_wz)                                                                                               \
  TABLE(44, JumpToShop_wz)                                                                                             \
  TABLE(45, JumpToUI_wz)                                                                                               \
  TABLE(46, LiveSkillExp_wz)                                                                                           \
  TABLE(47, LiveSkill_wz)                                                                                              \
  TABLE(48, LoadingTips)                                                                                               \
  TABLE(49, LotteryItem_wz)                                                                                            \
  TABLE(50, MapCollider)                                                                                               \
  TABLE(51, MapPoint)                                                                                                  \
  TABLE(52, MartialCheats)                                                                                             \
  TABLE(53, MartialCheats_Upgrade)                                                                                     \
  TABLE(54, MartialConvert)                                                                                            \
  TABLE(55, MartialOfferRewardTask_wz)                                                                                 \
  TABLE(56, MartialRecycle_wz)                                                                                         \
  TABLE(57, MaterialBaseRate_Elixir_wz)                                                                                \
  TABLE(58, MaterialBaseRate_Equip_wz)                                                                                 \
  TABLE(59, MaterialLevelRate_Elixir_wz)                                                                               \
  TABLE(60, MaterialLevelRate_Equip_wz)                                                                                \
  TABLE(61, MiJing_Buff)                                                                                               \
  TABLE(62, MiJing_ChessboardItem)                                                                                     \
  TABLE(63, MiJing_Consume)                                                                                            \
  TABLE(64, MiJing_Difficulty)                                                                                         \
  TABLE(65, MiJing_PassLevel)                                                                                          \
  TABLE(66, MiJing_Shop)                                                                                               \
  TABLE(67, MingGe_Exp_wz)                                                                                             \
  TABLE(68, MingGe_wz)                                                                                                 \
  TABLE(69, Monster)                                                                                                   \
  TABLE(70, MonthlyCalendarSign_wz)                                                                                    \
  TABLE(71, NecessaryRes)                                                                                              \
  TABLE(72, NewFeatureNotice)                                                                                          \
  TABLE(73, Npc)                                                                                                       \
  TABLE(74, NpcQieCuo)                                                                                                 \
  TABLE(75, NpcShopItem)                                                                                               \
  TABLE(76, NpcShopList)                                                                                               \
  TABLE(77, PaTa)                                                                                                      \
  TABLE(78, PlayerConfig)                                                                                              \
  TABLE(79, PreloadResource)                                                                                           \
  TABLE(80, RandomShop_wz)                                                                                             \
  TABLE(81, Rebates_wz)                                                                                                \
  TABLE(82, RecruitShops_wz)                                                                                           \
  TABLE(83, RefreshConsume)                                                                                            \
  TABLE(84, RelationshipHero_wz)                                                                                       \
  TABLE(85, reputelist)                                                                                                \
  TABLE(86, Scene)                                                                                                     \
  TABLE(87, SceneMapPoint)                                                                                             \
  TABLE(88, ShengWangShop_wz)                                                                                          \
  TABLE(89, ShopCenter)                                                                                                \
  TABLE(90, Shops_wz)                                                                                                  \
  TABLE(91, skill)                                                                                                     \
  TABLE(92, Skill_TuPo_wz)                                                                                             \
  TABLE(93, SpeedUpFight_wz)                                                                                           \
  TABLE(94, story)                                                                                                     \
  TABLE(95, String_client)                                                                                             \
  TABLE(96, String_UI)                                                                                                 \
  TABLE(97, SystemLimit_wz)                                                                                            \
  TABLE(98, TaskHelp)                                                                                                  \
  TABLE(99, Task_AddExp_wz)                                                                                            \
  TABLE(100, TianFu_wz)                                                                                                \
  TABLE(101, TianShu_Bl)                                                                                               \
  TABLE(102, TianShu_Lv)                                                                                               \
  TABLE(103, TianShu_ZS)                                                                                               \
  TABLE(104, Treasure)                                                                                                 \
  TABLE(105, UserAgreement_String)                                                                                     \
  TABLE(106, Weapon)                                                                                                   \
  TABLE(107, WeaponForge)                                                                                              \
  TABLE(108, WeaponLevel)                                                                                              \
  TABLE(109, WeaponStar)                                                                                               \
  TABLE(110, WorldCityCfg)                                                                                             \
  TABLE(111, WorldMapCfg)                                                                                              \
  TABLE(112, WuShiShop_wz)                                                                                             \
  TABLE(113, XunBao_Ku_wz)                                                                                             \
  TABLE(114, XunBao_Tu_wz)                                                                                             \
  TABLE(115, YaBiao_wz)

namespace orvane {

enum eAllTables : uint32_t {
  eTable_None = 0,
#define TABLE(id, name) eTable_##name = id,
  ORVANE_TABLES(TABLE)
#undef TABLE
};

} // namespace orvane

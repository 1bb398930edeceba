// Which attribute of the large settings files goes into which field, and what each field is without a file.
#include "engine/core/text.h"
#include "engine/core/xml.h"
#include "game/data/cfg_data.h"
#include "game/data/system_common.h"
#include "platform/files.h"
#include "tests/support/log_capture.h"
#include "tests/support/places.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

template <class Settings> struct Parameter {
  const char *section, *attribute;
  double usual;
  bool isFlag;
  double (*value)(const Settings& settings);
};
#define PARAMETER(section, attribute, field, usual)                                                                    \
  {                                                                                                                    \
    section, attribute, usual, std::is_same_v<decltype(Settings::field), bool>,                                        \
        [](const Settings& settings) { return double(settings.field); }                                                \
  }

namespace system_common {
using Settings = SystemCommon;
// clang-format off
const Parameter<Settings> kParameters[] = {
    PARAMETER("login", "useacc", m_bLoginUseAcc, true),
    PARAMETER("AddMoney", "Moneytaskcount", m_AddMoneyTaskCount, 0),
    PARAMETER("AddMoney", "Staminataskcount", m_AddStaminaTaskCount, 0),
    PARAMETER("AddMoney", "Energytaskcount", m_AddEnergyTaskCount, 0),
    PARAMETER("AddMoney", "Moneytaskcount1", m_AddMoneyTaskCount1, 0),
    PARAMETER("EctypeSweep", "NeedItemID", m_Sweep_NeedItemID, 0),
    PARAMETER("EctypeSweep", "NeedVIPLevel", m_Sweep_NeedVIPLevel, 0),
    PARAMETER("EctypeSweep", "MaxSweepCount", m_usSweepMaxCount, 10),
    PARAMETER("IsShowLive", "IsLive", m_bIsShowLive, false),
    PARAMETER("PerfectReliveNeedSilver", "Silver", m_unPerfectReliveNeedSilver, 0),
    PARAMETER("Arena", "NeedEnergy", m_unArenaNeedEnergy, 0),
    PARAMETER("WorldMap", "IsShowDisable", m_bIsShowDisable, false),
    PARAMETER("TreasureHouse", "RefNeedSilver", m_unRefNeedSilver, 0),
    PARAMETER("TreasureHouse", "BuyNeedSilver", m_unBuyNeedSilver, 0),
    PARAMETER("RecordMap", "mapbai", m_nRecordCheckpoint_100, 0),
    PARAMETER("RecordMap", "mapge", m_nRecordCheckpoint_0, 0),
    PARAMETER("RecordMap", "selmaphigh", m_nSelRecordCheckpoint_100, 0),
    PARAMETER("RecordMap", "selmaplow", m_nSelRecordCheckpoint_0, 0),
    PARAMETER("RecordMap", "Match_Cur100", m_nMatch_Cur100, 0),
    PARAMETER("RecordMap", "Match_Cur0", m_nMatch_Cur0, 0),
    PARAMETER("RecordMap", "Match_Max100", m_nMatch_Max100, 0),
    PARAMETER("RecordMap", "Match_Max0", m_nMatch_Max0, 0),
    PARAMETER("RecordMap", "Forst_Cur100", m_nForst_Cur100, 0),
    PARAMETER("RecordMap", "Forst_Cur0", m_nForst_Cur0, 0),
    PARAMETER("RecordMap", "Forst_Max100", m_nForst_Max100, 0),
    PARAMETER("RecordMap", "Forst_Max0", m_nForst_Max0, 0),
    PARAMETER("RecordMap", "EMS_Cur100", m_nEMS_Cur100, 0),
    PARAMETER("RecordMap", "EMS_Cur0", m_nEMS_Cur0, 0),
    PARAMETER("RecordMap", "EMS_Max100", m_nEMS_Max100, 0),
    PARAMETER("RecordMap", "EMS_Max0", m_nEMS_Max0, 0),
    PARAMETER("HeroLevelUp", "sysvar", m_nHeroLevelUpSysVar, 0),
    PARAMETER("HeroLevelUp", "addrate", m_nHeroLevelUpAddRate, 0),
    PARAMETER("GuildDone", "sysvar", m_nGuildQuestID, 5100),
    PARAMETER("GuildDone", "begin", m_nGuideQuestId_Begin, 5101),
    PARAMETER("GuildDone", "end", m_nGuideQuestId_End, 5150),
    PARAMETER("ShengHuoLing", "itemid", m_nShengHuoLingItemID, 0),
    PARAMETER("ShengHuoLing", "needvar", m_nShengHuoLingExchage, 0),
    PARAMETER("ShengHuoLing", "needSilver", m_nShengHuoLingRef, 0),
    PARAMETER("ShengHuoLing", "WeiWangShopCount", m_nWeiWangShopCount, 5),
    PARAMETER("AutomaticMax", "max", m_AutomaticMax, 200000000),
    PARAMETER("ReturnCity", "itemID", m_nReturnCityItemID, 0),
    PARAMETER("ReturnCity", "Price", m_nReturnCityItemIDPrice, 50),
    PARAMETER("NpcDialog", "radius", m_nNpcDialogRadius, 4),
    PARAMETER("XiaoHao", "Jingli", m_nXiaoHaoJingli, 1),
    PARAMETER("Hero_ResetBit", "NeedSilver", m_nTesk_Hero_ResetBit_NeedSilver, 0),
    PARAMETER("Hero_ResetBit", "NextResetDay", m_nTesk_Hero_RestBit_Day, 0),
    PARAMETER("BaseAttr", "Max", m_nTesk_BaseAttr_Max, 0),
    PARAMETER("BaseAttr", "Rate", m_nTesk_BaseAttr_Rate, 0),
    PARAMETER("MainBattle", "OpenLevel", m_SpeedUpFight_OpenLevel, 40),
    PARAMETER("MainBattle", "ShowLevel", m_SpeedUpFight_ShowLevel, 15),
    PARAMETER("Tesk_Skill_Version", "Single", SignleSkillVersion, false),
    PARAMETER("Tesk_AutoBattle", "ShowLevel", m_AutoIntoBattle_ShowLevel, 15),
    PARAMETER("Tesk_TianFuCfg", "ItemID_CS", m_nTianFu_ChongSu_ItemID, 60054),
    PARAMETER("Tesk_TianFuCfg", "ItemID_GG", m_nTianFu_GengGai_ItemID, 60055),
    PARAMETER("Tesk_TianFuCfg", "ChangeTianFuNeedCount", m_nTianFu_ChangeNeedItemCount, 1),
    PARAMETER("Tesk_TianFuCfg", "ResetTianFuNeedBoxTipsQuality", m_nResetTianFuNeedBoxTipsQuality, 5),
    PARAMETER("Tesk_MijiTuPo", "time", m_nTesk_MijiTuPo_Time, 0),
    PARAMETER("MingGe", "OpenLevel", nMingGe_OpenLevel, 0),
    PARAMETER("MingGe", "SingleLottery", nMingGe_SingleLottery, 0),
    PARAMETER("MingGe", "ManyLottery", nMingGe_ManyLottery, 0),
    PARAMETER("MingGe", "TaskID", nMingGe_TaskID, 0),
    PARAMETER("MingGe", "TaskCount", nMingGe_TaskCount, 0),
    PARAMETER("MingGe", "LotteryItemID", nMingGe_LotteryItemID, 0),
    PARAMETER("MingGe", "SingleLotteryItem", nMingGe_SingleLotteryItem, 0),
    PARAMETER("MingGe", "ManyLotteryItem", nMingGe_ManyLotteryItem, 0),
    PARAMETER("TianShu", "ResetItemID", nTianShu_ResetItemID, 0),
    PARAMETER("TianShu", "ResetItemCount", nTianShu_ResetItemCount, 0),
    PARAMETER("TianShu", "ResetNameNeedSilver", nTianShu_ResetNameNeedSilver, 0),
    PARAMETER("TianShu", "OpenReset", nTianShu_OpenReset, 0),
    PARAMETER("TianShu", "OpenTianShuLv", nTianShu_OpenTianShuLv, 0),
    PARAMETER("BiWuZhiLu", "UnLockLv", nBiWuZhiLu_UnLockLv, 0),
    PARAMETER("BiWuZhiLu", "Period", nBiWuZhiLu_Period, 0),
    PARAMETER("BiWuZhiLu", "buyVip", nBiWuZhiLu_VipID, 0),
    PARAMETER("BiWuZhiLu", "addIntegral", nBiWuZhiLu_VipAddIntegral, 0),
    PARAMETER("BiWuDaHui", "UnLockLv", nBiWuDaHui_UnLockLv, 0),
    PARAMETER("BiWuDaHui", "InitScore", nBiWuDaHui_InitScore, 0),
    PARAMETER("BiWuDaHui", "QuestID", nBiWuDaHui_QuestID, 0),
    PARAMETER("BiWuDaHui", "TaskID", nBiWuDaHui_TaskID, 0),
    PARAMETER("BiWuDaHui", "EnemyTaskID", nBiWuDaHui_EnemyTaskID, 0),
    PARAMETER("BiWuDaHui", "EnemyTaskMax", nBiWuDaHui_EnemyTaskMax, 0),
    PARAMETER("BiWuDaHui", "ClaimRewardTaskID", nBiWuDaHui_ClaimRewardTaskIDTaskID, 0),
    PARAMETER("BiWuDaHui", "BffseasonStartDay", nBffseasonStartDay, 0),
    PARAMETER("BiWuDaHui", "BffseasonStartHour", nBffseasonStartHour, 0),
    PARAMETER("BiWuDaHui", "BffseasonEndHour", nBffseasonEndHour, 0),
    PARAMETER("YueKaCfg", "TaskID", nYueKaRewardTask, 0),
    PARAMETER("AutoHangup", "ShowLayer", m_nAutoHangupShowLayer, 0),
    PARAMETER("AutoHangup", "UseLayer", m_nAutoHangupUseLayer, 0),
    PARAMETER("AutoHangup", "BaseTime", m_nAutoHangupBaseTime, 0),
    PARAMETER("AutoHangup", "VipValidity", m_nVipValidity, 0),
    PARAMETER("AutoHangup", "VipAddTime", m_nAutoHangupVipAddTime, 0),
    PARAMETER("AutoHangup", "VipTaskID", m_nAutoHangupVipTaskID, 0),
    PARAMETER("AutoHangup", "VipAddMoveSpeed", m_nVipAddMoveSpeed, 0),
    PARAMETER("AutoHangup", "VipAddQN", m_nVipAddQN, 0),
    PARAMETER("AutoHangup", "BuyVipShowDay", m_nAutoHangupBuyVipShowDay, 0),
    PARAMETER("AutoHangup", "BuyVipDiamondID", m_nBuyVipDiamondID, 0),
    PARAMETER("Tesk_JiTan", "taskID", m_nTesk_JiTan_CharVarID, 0),
    PARAMETER("Shortcut", "TaskID", m_nShortcutTaskID, 0),
    PARAMETER("Entrance", "TaskID", m_nEntranceTaskID, 0),
};
// clang-format on
} // namespace system_common

namespace common {
using Settings = Cfg_Data;
// clang-format off
const Parameter<Settings> kParameters[] = {
    PARAMETER("RoleEffect", "rolesj", m_nRoleSjEffectID, 0),
    PARAMETER("BigMap", "column", m_nBigMapColumn, 0),
    PARAMETER("Tesk_Chrono", "Offset", m_nChrono_Offset, 5),
    PARAMETER("MoveSpeed", "speed", m_fRoleMoveSpeed, 8),
    PARAMETER("NormalMapScale", "SmallMapIconScale", Normal_SmallMapIconScale, 1),
    PARAMETER("NormalMapScale", "BigMapIconScale", Normal_BigMapIconScale, 1),
    PARAMETER("NormalMapScale", "SmallMiniMapScale", Normal_SmallMiniMapScale, 0.5),
    PARAMETER("NormalMapScale", "BigMiniMapScale", Normal_BigMiniMapScale, 1),
    PARAMETER("CheckRange", "CommonCheckRange", CommonCheckRange, 1),
    PARAMETER("Tesk_EventMonitor", "monitorvar_guide", m_stEventMonitor_GuideVar1, 0),
    PARAMETER("IDCardCheckFromServer", "open", IDCardCheckFromServer, true),
    PARAMETER("Tesk_Practice_Cfg", "Time", m_nPractice_Time, 3600),
    PARAMETER("Tesk_Practice_Cfg", "MaxNum", m_nPractice_MaxNum, 3),
    PARAMETER("Tesk_Practice_Cfg", "ExpFactor", m_nPractice_ExpFactor, 50000),
    PARAMETER("Tesk_Practice_Cfg", "CostItemNum", m_nPractice_CostItemNum, 1),
    PARAMETER("Tesk_Practice_Beginner_Cfg", "Time", m_nPractice_Beginner_Time, 10),
    PARAMETER("Tesk_Practice_Beginner_Cfg", "TaskID", m_nPractice_Beginner_TaskID, 3124),
    PARAMETER("Tesk_Practice_Beginner_Cfg", "TaskState", m_nPractice_Beginner_TaskState, 3),
    PARAMETER("Tesk_Hero_Level_Limit", "main_hero_use_elixir_exp", HeroLevel_MainHeroUseElixirExp, false),
    PARAMETER("Tesk_Hero_Level_Limit", "main_hero_use_practice", HeroLevel_MainHeroUsepractice, false),
    PARAMETER("Tesk_Hero_Level_Limit", "difference_value", HeroLevel_Difference_Value, 2),
    PARAMETER("Tesk_Dissolve_Hero", "client_check", m_bDissolve_Hero_Client_Check, true),
    PARAMETER("Tesk_Dissolve_Hero", "check_break_skill", m_bDissolve_Hero_Check_Break_Skill, true),
    PARAMETER("speedfight", "taskid", m_nSpeedFightTaskID, 0),
    PARAMETER("speedfight", "maxtime", m_nSpeedFightTime, 0),
    PARAMETER("boss", "taskid", m_nBossFightTaskID, 0),
    PARAMETER("boss", "buytaskid", m_nBossFightBuyTaskID, 0),
    PARAMETER("boss", "freecnt", m_nBossFightFreeCnt, 0),
    PARAMETER("boss", "buy", m_nBossFightBuyNeedSilver, 0),
    PARAMETER("boss", "sweepitemid", m_nBossSweepNeedItemID, 0),
    PARAMETER("boss", "fightitemid", m_nBossFightNeedItemID, 0),
    PARAMETER("WineHouse", "BuyMoneyid", m_nWineHouseBuyMoneyTaskID, 0),
    PARAMETER("WineHouse", "BuySilverid", m_nWineHouseBuySilverTaskID, 0),
    PARAMETER("BaoZangReset", "NeedSilver", m_nNeedSilver, 0),
    PARAMETER("BaoZangReset", "EachAddSilver", m_nEachAddSilver, 0),
    PARAMETER("RandEvent", "rate", m_fRandEventRate, 0),
    PARAMETER("RandEvent", "time", m_nRandEventTime, 0),
    PARAMETER("RandEvent", "mapLimiteID", m_nRandEventOpenMapID, 0),
    PARAMETER("Amazing", "TaskTime", m_nTaskTime, 0),
    PARAMETER("Amazing", "RestoreTime", m_nRestoreTime, 0),
    PARAMETER("PaTa", "min", m_nPaTaSaoDang_Min, 0),
    PARAMETER("PaTa", "taskid", m_nPaTaSaoDang_TaskID, 0),
    PARAMETER("UICommon", "ui_effect_level_max", m_ustBabelTower_MaxUIEffectLevel, 15),
    PARAMETER("Common", "max_floor", m_ustBabelTower_MaxFloor, 200),
    PARAMETER("Common", "level_min", m_ustBabelTower_MinLevel, 25),
    PARAMETER("Common", "retain_reward_price", m_uiBabelTower_RetainRewardPrice, 50),
    PARAMETER("Common", "retain_first_skip_ads_var", m_stRetainReward_Ads_FirstSkipAds_CharVarID, 1104),
    PARAMETER("Escape", "probability", m_uiBabelTower_Escape_Item_Prob, 500),
    PARAMETER("Escape", "need_item_id", m_ustBabelTower_Escape_Need_ItemId, 0),
    PARAMETER("Escape", "need_item_num", m_ustBabelTower_Escape_Need_ItemNum, 0),
    PARAMETER("Escape", "silver_price", m_uiBabelTower_Escape_Item_SilverPrice, 5),
};
// clang-format on
} // namespace common

XMLElement* FindBelow(XMLElement& element, std::string_view tag) {
  for (XMLElement& child : element.Children) {
    if (child.Tag == tag) return &child;
    if (XMLElement* found = FindBelow(child, tag)) return found;
  }
  return nullptr;
}

// Gives each attribute of the sample file a value of its own.
template <class Settings, size_t N> void Check(const char* file, const Parameter<Settings> (&parameters)[N]) {
  LogCapture log;
  const Settings untouched;
  auto root = XML::Read(Folder(InBuild("loose_content/config/config")).Read(file).value_or(""));
  ASSERT_TRUE(root);
  const auto valueOf = [&](const Parameter<Settings>& parameter) {
    return parameter.isFlag ? 1 - parameter.usual : double(2 + (&parameter - parameters));
  };
  for (const Parameter<Settings>& parameter : parameters) {
    EXPECT_FLOAT_EQ(parameter.value(untouched), parameter.usual) << parameter.section << " " << parameter.attribute;
    XMLElement* section = FindBelow(*root, parameter.section);
    ASSERT_TRUE(section) << parameter.section;
    std::erase_if(section->Attributes, [&](const auto& entry) { return entry.first == parameter.attribute; });
    section->Attributes.emplace_back(parameter.attribute, std::to_string(int(valueOf(parameter))));
  }
  Settings read;
  read.LoadXML(XML::Write(*root));
  for (const Parameter<Settings>& parameter : parameters)
    EXPECT_EQ(parameter.value(read), valueOf(parameter)) << parameter.section << " " << parameter.attribute;
  EXPECT_EQ(log.Count(LogLevel::Error), 0) << log.m_lines[0].text;
}

} // namespace

TEST(SettingsFields, EachAttributeGoesIntoItsOwnField) {
  Check("SystemCommon.xml", system_common::kParameters);
  Check("common.xml", common::kParameters);
}

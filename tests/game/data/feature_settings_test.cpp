// The smaller settings files: maps, fights, enhancing and gems.
#include "game/data/enhance_config.h"
#include "game/data/fight_config.h"
#include "game/data/inlay_config.h"
#include "game/data/map_config.h"
#include "game/data/xml_settings.h"
#include "tests/support/log_capture.h"

#include <gtest/gtest.h>

using namespace orvane;

TEST(MapConfig, ReadsItsLists) {
  LogCapture log;
  CMap_Config config;
  config.LoadXML(R"(<map><unknown/>
    <UseOneObject value="0" CanDelChar="2"/>
    <recasting lockmuch="1"><other/><pro starlevel="3" color="255,10,20,30,9" text="x"/></recasting>
    <PartsEquipInfo value="1,2"/>
    <liveness reward="5*1001*7|*|1*2|6*1002*8"/>
    <QualityEff><eff lev="65537" text="shine"/></QualityEff>
    <common entercnt="3" entercountid="1" buycountid="2" buygold="5" buymax="1*2||2*3"/>
    <MapScriptFile MapID="91,92"/><MapScriptFile MapID="93"/></map>)");
  EXPECT_EQ(log.Count(LogLevel::Error), 0);
  EXPECT_FALSE(config.GetBUseOneObject());
  EXPECT_TRUE(config.m_bCanDelChar);
  EXPECT_EQ(config.m_mapProStarLevel.Find(3)->dwColorInfo, 0xFF1E140Au);
  EXPECT_EQ(config.m_bEquipParts[1], 2);
  ASSERT_EQ(config.m_vecLivenessReward.size(), 2u);
  EXPECT_EQ(config.m_vecLivenessReward[0].nTaskID, 7);
  EXPECT_EQ(config.m_vecLivenessReward[1].ustItemID, 1002);
  EXPECT_EQ(config.GetQualityEffbyLev(1).wstrText, "shine");
  EXPECT_EQ(config.GetQualityEffbyLev(2).usQualityLev, 0);
  EXPECT_EQ(*config.m_TeamEctypeEnterInfo.m_mapVIPEnterCount.Find(2), 3);
  EXPECT_TRUE(config.IsMapScriptFile(93));
  EXPECT_FALSE(config.IsMapScriptFile(91));
  EXPECT_FALSE(config.IsMapScriptFileMonsterID(0));
}

TEST(MapConfig, TheFirstErrorEndsTheReading) {
  for (const char* error :
       {R"(<Sort shownum="1"/>)", R"(<PartsEquipInfo value="1,2,3,4,5,6,7,8,9"/>)", R"(<PartsEquipInfo value="256"/>)",
        R"(<recasting lockmuch="1"><pro starlevel="1" color="1,2,3" text=""/></recasting>)",
        R"(<QualityEff><eff lev="1" text=""/><eff lev="65537" text=""/></QualityEff>)", R"(<liveness reward="a*1*1"/>)",
        R"(<MapScriptFile MapID="1,"/>)",
        R"(<common entercnt="3" entercountid="1" buycountid="2" buygold="5" buymax="1*2|1*3"/>)"}) {
    SCOPED_TRACE(error);
    LogCapture log;
    CMap_Config config;
    config.LoadXML(std::string("<map><Battle MapID='90'/>") + error + "<Arena OpenLevel='30'/></map>");
    EXPECT_EQ(log.Count(LogLevel::Error), 1);
    EXPECT_EQ(config.GetBattleMapID(), 90);
    EXPECT_EQ(config.m_nArenaOpenLevel, 0);
  }
}

TEST(FightConfig, TheLastListOfNormalSkillsThatReadsCounts) {
  const struct {
    const char* file;
    std::vector<int32_t> skills;
    bool readOn = true;
  } cases[] = {
      {"<normal skillid='7|8'/><normal skillid='1|2|3'/>", {1, 2, 3}},
      {"<normal skillid='7|8'/><normal skillid=''/><normal/>", {7, 8}},
      {"<normal skillid='7|8|'/>", {7, 8}, false},
      {"", {}},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.file);
    LogCapture log;
    FightCfg config;
    config.LoadXML(std::string("<fight>") + c.file + "<skill freetime='3' flytime='4' behittime='5'/></fight>");
    EXPECT_EQ(config.m_lstNormalSkill, c.skills);
    EXPECT_EQ(config.DefaultSkill(), c.skills.empty() ? 0 : c.skills[0]);
    EXPECT_EQ(config.m_fFlyTime, c.readOn ? 4 : 1);
    EXPECT_EQ(log.Count(LogLevel::Error), c.readOn ? 0 : 1);
  }
}

TEST(SkillConfig, SkillsOfThePandorica) {
  const CSkillConfig config;
  for (const auto& [skill, isOne] : {std::pair{2347, false}, {2348, true}, {2359, true}, {2360, false}, {0, false}})
    EXPECT_EQ(config.IsLevelUpPandoricaSkill(static_cast<uint16_t>(skill)), isOne) << skill;
}

TEST(EnhanceConfig, OnlyWhatStandsInACfgCounts) {
  const struct {
    const char* file;
    int32_t openLevel, factor;
    bool isSound = true;
  } cases[] = {
      {"<r><Cfg><QHMaxLev CurQHMaxLevFromRoleLev='3'/></Cfg></r>", 99, 3},
      {"<r><SysOpenLevel value='5' sx='6'/><Cfg><SysOpenLevel value='7' sx='8'/></Cfg></r>", 7, 1},
      {"<r><Cfg><SysOpenLevel value='256' sx='8'/><QHMaxLev CurQHMaxLevFromRoleLev='3'/></Cfg></r>", 99, 1, false},
      {"<r><Cfg/><Cfg><QHMaxLev CurQHMaxLevFromRoleLev='3'/></Cfg></r>", 99, 1, false},
      {"", 99, 1, false},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.file);
    LogCapture log;
    QiangHuaConfig config;
    EXPECT_EQ(config.SysOpenLev, 0);
    config.LoadXML(c.file);
    EXPECT_EQ(config.SysOpenLev, c.openLevel);
    EXPECT_EQ(config.CurQHMaxLevFromRoleLev, c.factor);
    EXPECT_EQ(log.Count(LogLevel::Error), c.isSound ? 0 : 1);
  }
}

namespace {

const char* const kGem = "<GemCfg XGemTypeID='1' GemItemIDStart='100' GemTypeDesc='a'/>";
const char* const kMaster = "<GemGMaster Lev='1' NeedGemTotalLev='20' PrtAtt='10|20|30' PrtHP='1|2' PrtPhyDef='1|x|3' "
                            "PrtMagDef='1|2|3|4'/>";

} // namespace

TEST(InlayConfig, EachErrorSaysWhatIsWrong) {
  const std::string gem = kGem;
  const std::pair<std::string, const char*> cases[] = {
      {"<GemLevel><GemL Lev='11'/></GemLevel>",
       "read XiangQian.xml error. [GemLevel->GemL->GemLev = 11  (Correct Range : 1 to 10)]"},
      {"<Gem>" + gem + "<GemCfg XGemTypeID='0' GemItemIDStart='1' GemTypeDesc=''/></Gem>",
       "read XiangQian.xml error. [Gem->GemCfg->XGemTypeID = 0  (Correct Range : 1 to 255)]"},
      {"<Gem>" + gem + gem + "</Gem>", "read XiangQian.xml error. [Gem->GemCfg->XGemTypeID = 1 is repate.]"},
      {"<XQPosition><XPos Posit='16'/></XQPosition>",
       "read XiangQian.xml error. [XQPosition->XPos->Posit = 16 (Correct Range : 0 to 15)]"},
      {"<XQPosition><XPos Posit='1'><HoleCfg HoleIndex='5'/></XPos></XQPosition>",
       "read XiangQian.xml error. [XQPosition->XPos->HoleCfg->HoleIndex = 5 (Correct Range : 0 to 4)]"},
      {"<XQPosition><XPos Posit='1'/></XQPosition>", "XPos has no entries"},
      {"<COFGem><COFItem GemItemID='65535' GemType='1' GemLev='1'/></COFGem>",
       "read XiangQian.xml error. [COFGem->COFItem->GemItemID = 65535 (Correct Range : 0 to 65534)]"},
      {"<COFGem><COFItem GemItemID='1' GemType='1' GemLev='0'/></COFGem>",
       "read XiangQian.xml error. [COFGem->COFItem->GemLev = 0 (Correct Range : 1 to 10)]"},
  };
  for (const auto& [section, error] : cases) {
    LogCapture log;
    XiangQianConfig config;
    config.LoadXML("<r><Cfg>" + section + "<SysOpenLevel value='45'/></Cfg></r>");
    EXPECT_EQ(log.Count(LogLevel::Error), 1) << section;
    EXPECT_TRUE(log.Has(error)) << error;
    EXPECT_EQ(config.m_bySysOpenLevel, 99);
    EXPECT_TRUE(config.m_mapGemCfg.empty());
  }
}

TEST(InlayConfig, AGreatMasterKeepsWhatReads) {
  LogCapture log;
  XiangQianConfig config;
  config.LoadXML(std::string("<r><Cfg><GemGreatMaster>") + kMaster + kMaster +
                 "</GemGreatMaster><SysOpenLevel value='45'/></Cfg></r>");
  EXPECT_EQ(config.m_bySysOpenLevel, 45);
  ASSERT_EQ(config.m_mapGemGreatMasterCfg.size(), 1u);
  const CXQ_GemGreatMasterCfg& master = *config.m_mapGemGreatMasterCfg.Find(1);
  EXPECT_EQ(master.m_sXQValue[2].m_unPrtAtt, 30u);
  for (const CXQ_GemGreatMasterValue& values : master.m_sXQValue)
    EXPECT_EQ(values.m_unPrtHP + values.m_unPrtPhyDef + values.m_unPrtMagDef, 0u);
  EXPECT_TRUE(log.Has("readin XiangQian.xml error! [GemGreatMaster->GemGMaster->PrtHP(1|2) Analysis fail.]"));
  EXPECT_TRUE(log.Has("readion XiangQian.xml error! [GemGreatMaster->GemGMaster->Lev(1) is Repeat.]"));
}

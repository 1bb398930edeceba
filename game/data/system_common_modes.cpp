// System parameters of escorts, the secret realm, the world boss and the contested mines.
#include "engine/core/lookups.h"
#include "game/data/system_common.h"
#include "game/data/xml_settings.h"

#include <algorithm>

namespace orvane {

// Ties the XML settings for escorts, the secret realm, the world boss and the contested mines to
// fields of SystemCommon. Each List method covers one mode and binds attributes to single fields,
// while repeated elements become rows of a keyed table. One field, m_ClaimkeysMax, has no
// attribute of its own and is worked out while the Chessboard rows are read. The two getters at
// the end search the tables in different ways, one by range and one by exact day, and need the
// settings loaded first.
void SystemCommon::ListEscort(XmlSettings& a) {
  a.Section("Tesk_YaBiao", [&] {
    a.Attr("Task_bcpz", m_nTask_bcpz);
    a.Attr("Taskid_yb", m_nTaskid_yb);
    a.Attr("Count_yb", m_nCount_yb);
    a.Attr("Taskid_jb", m_nTaskid_jb);
    a.Attr("Count_jb", m_nCount_jb);
    a.Attr("Taskid_jbsx", m_nTaskid_jbsx);
    a.Attr("Count_jbsx", m_nCount_jbsx);
    a.Attr("Taskid_jbsxxh", m_nTaskid_jbsxxh);
    a.Attr("ShengPinZhi", m_nShengPinZhi_yb);
    a.Attr("StartTime", m_nStartTime_yb);
    a.Attr("EndTime", m_nEndTime_yb);
    a.Attr("rand1", m_nShengPinZhijilv1_yb);
    a.Attr("beijiebiaochejiangli", m_nHuBiaoShiBaiKouChu);
    a.Attr("hubiaokouchujiangli", m_nQiangJieHuoDe);
    a.Attr("OpenYBVar", m_nOpenYBVar);
  });
}

void SystemCommon::ListRealm(XmlSettings& a) {
  a.Section("MiJing", [&] {
    // One attribute serves two fields, a time and a weekly number, which together describe when
    // the realm resets. ListBoss reads its cycle in the same way.
    a.ResetCycle("reset_cycle", m_hrMiJingResetCoolDownDaily, m_nMiJingResetCoolDownWeekly);
    a.Attr("ResetMj", m_nMiJing_ResetMj);
    a.Attr("OpenLevel", m_nOpenLevel);
    a.Attr("OpenLayer", m_nOpenLayer);
    a.Children([&] {
      a.Section("Pass", [&] {
        a.Attr("Intermediate_Silver", m_nIntermediate_Silver);
        a.Attr("Intermediate_Exp", m_nIntermediate_Exp);
        a.Attr("Advanced_Silver", m_nAdvanced_Silver);
        a.Attr("Advanced_Exp", m_nAdvanced_Exp);
      });
      // This has to come before the rows, which overwrite the 0 one by one. It also stands outside
      // the Chessboard callback, so clearing the field does not depend on that callback being run.
      m_ClaimkeysMax = 0; // whatever follows the board clears it too
      a.Section("Chessboard", [&] {
        a.Attr("ClaimkeysTime", m_nClaimkeysTime);
        a.Attr("ClaimkeysTimeMax", m_nClaimkeysTimeMax);
        a.Attr("ClaimkeysID", m_nClaimkeysID);
        a.Attr("ClaimkeysVipID", m_nClaimkeysVipID);
        a.Attr("TotalMax", m_nClaimkeysTotalMax);
        a.Attr("TaskID", m_nChessboardTaskID);
        // Rows are stored by index, but GetClaimkeysCfgByVar finds them by the range from min to
        // max.
        a.Map("element", m_mapClaimkeysCfg, Repeat::Error, [&](int32_t& index, SClaimkeysCfg& tier) {
          index = a.Attr("index", tier.nIndex);
          a.Attr("min", tier.nMin);
          a.Attr("max", tier.nMax);
          a.Attr("ismax", tier.bMax, {.flag = Form::Positive});
          a.Attr("icon", tier.strIcon);
          a.Attr("name", tier.strName);
          a.Attr("desc", tier.strDesc);
          // Each row overwrites the value, so the lower bound of the last row remains. Rows with
          // min 0, 10 and 30 leave 30. This is the highest bound only while the rows are listed in
          // rising order; no comparison is made.
          m_ClaimkeysMax = tier.nMin;
        });
      });
    });
  });
}

void SystemCommon::ListBoss(XmlSettings& a) {
  a.Section("ChallengeBoss", [&] {
    a.ResetCycle("reset_cycle", m_hrChallengeBoss_ResetTime, m_nChallengeBoss_Weekly);
    a.Attr("StartTime", m_hrChallengeBoss_StartCloseTime);
    a.Attr("EndTime", m_hrChallengeBoss_EndCloseTime);
    a.Attr("TaskID", m_nChallengeBoss_TaskID);
    a.Attr("TaskMax", m_nChallengeBoss_TaskMax);
    // One boss per day, with the day as key and also inside the row. GetChallengeBossMonsterCfg
    // looks for exactly that number.
    a.Map("element", m_mapChallengeBossCfg, Repeat::Error, [&](int32_t& day, SChallengeBossMonsterCfg& boss) {
      day = a.Attr("day", boss.nDay);
      a.Attr("bossid", boss.nBossId);
      a.Attr("HardLevel", boss.nHardLevel);
      a.Attr("BossIcon", boss.strBossIcon);
      a.Attr("icon", boss.strIcon);
      // The description is the one attribute here that is bound with options, marked as needed and
      // as text with lines.
      a.Attr("desc", boss.strDesc, {.needed = true, .lines = true});
    });
  });
}

void SystemCommon::ListMines(XmlSettings& a) {
  a.Section("ContendMines", [&] {
    a.Attr("CollectTime", m_nContendMines_CollectTime);
    a.Attr("CollectTimeVip", m_nContendMines_CollectTimeVip);
    a.Attr("YmName", m_strContendMines_YmName);
    a.Attr("YmIcon", m_strContendMines_YmIcon);
    a.Attr("YmAddVar", m_strContendMines_YmAddVar);
    a.Attr("YmTimeMax", m_strContendMines_YmTimeMax);
    a.Attr("StartTime", m_hrContendMines_StartTime);
    a.Attr("EndTime", m_hrContendMines_EndTime);
    a.Section("ContendMinesbyVip", [&] {
      a.Attr("BuyVipDiamondID", m_nContendMinesBuyVipDiamondID);
      // Maps an item's ID to its count; the diamond ID above belongs to the section as a whole and
      // is not part of the table.
      a.Pairs("element", "ItemID", Repeat::Error, XmlColumn("Count", m_mapContendMinesByVipItem));
    });
  });
}

SClaimkeysCfg SystemCommon::GetClaimkeysCfgByVar(int32_t value) const {
  // Values above 1000 are looked up as 1000, so 2500 finds the same tier as 1000. The top tier
  // therefore has to include 1000, but its range need not go further. There is no lower cap: a
  // negative value is searched for as it is.
  return FirstInRange(m_mapClaimkeysCfg, std::min(value, 1000));
}

// Takes the day as an exact key, with no wrapping or range search, so the caller must count days
// as the "day" attribute does. A day without a row gets what ValueOr returns.
SChallengeBossMonsterCfg SystemCommon::GetChallengeBossMonsterCfg(int32_t day) const {
  return ValueOr(m_mapChallengeBossCfg, day);
}

} // namespace orvane

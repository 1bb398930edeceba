// System parameters of the login, the world screens and small costs.
#include "engine/core/lookups.h"
#include "game/data/number_text.h"
#include "game/data/system_common.h"

#include <algorithm>

namespace orvane {

// Three whole numbers, "0|180|0"; another count of them changes nothing.
static void ListRotation(XmlSettings& a, const char* name, Vector3& angles) {
  // The callback's result tells Parse whether the text could be read. The angles are assigned
  // last, so they keep their values in the other cases.
  a.Parse(name,
          [&](const std::string& text) {
            std::vector<int32_t> numbers;
            // Counts the parts before any number is read. "0|180" has two, so it is accepted
            // without effect, while three parts that are not all numbers make the callback return
            // false.
            if (Split(text, GlobleConfig::SplitSymbol_Part).size() != 3) return true;
            if (!ReadNumbers(text, GlobleConfig::SplitSymbol_Part, numbers)) return false;
            // The count of three makes these indexes valid. The casts are needed because braces do
            // not allow an int32_t variable to narrow to float.
            angles = {float(numbers[0]), float(numbers[1]), float(numbers[2])};
            return true;
          },
          {.needed = true});
}

// Shared by the two id lists, which differ in their element name: the maps that IsCanelAutoMap
// checks and the drop items that IsCanShowDropItemName checks.
static void ListIds(XmlSettings& a, const char* tag, std::vector<uint32_t>& ids) {
  a.List(tag, ids, [&](uint32_t& id) { a.Attr("ID", id, {.lowBits = true}); });
}

// Binds one small section after another. An attribute name counts within its section only, so the
// same name may mean different things in two of them.
void SystemCommon::ListWorld(XmlSettings& a) {
  a.Section("login", [&] { a.Attr("useacc", m_bLoginUseAcc, true); });
  a.Section("CanelAutoMap", [&] { ListIds(a, "Map", m_List_CanelAutoMapID); });
  a.Section("AddMoney", [&] {
    a.Attr("Moneytaskcount", m_AddMoneyTaskCount);
    a.Attr("Staminataskcount", m_AddStaminaTaskCount);
    a.Attr("Energytaskcount", m_AddEnergyTaskCount);
    a.Attr("Moneytaskcount1", m_AddMoneyTaskCount1);
  });
  a.Section("EctypeSweep", [&] {
    a.Attr("NeedItemID", m_Sweep_NeedItemID);
    a.Attr("NeedVIPLevel", m_Sweep_NeedVIPLevel);
    a.Attr("MaxSweepCount", m_usSweepMaxCount, 10);
  });
  a.Section("IsShowLive", [&] { a.Attr("IsLive", m_bIsShowLive); });
  a.Section("CancelShowDropItemName", [&] { ListIds(a, "DropItemRes", m_List_CancleDropItemResID); });
  a.Section("PerfectReliveNeedSilver", [&] { a.Attr("Silver", m_unPerfectReliveNeedSilver); });
  a.Section("Arena", [&] { a.Attr("NeedEnergy", m_unArenaNeedEnergy); });
  a.Section("StaminaTask", [&] {
    // The rows carry no index of their own; GetStaminaTaskCfg finds them by their hours.
    a.Map("Time", m_dicStaminaTask, Repeat::Error, [&](int32_t& index, SStaminaTaskCfg& task) {
      a.Attr("start", task.nStartHour);
      a.Attr("end", task.nEndHour);
      a.Attr("taskID", task.nTaskID);
      // Takes the number of tasks already stored as the key, so the rows get 0, 1, 2 in the order
      // of the file. This keeps the keys distinct, but a task's key changes if a row is put in
      // before it.
      index = static_cast<int32_t>(m_dicStaminaTask.size());
    });
  });
  a.Section("WorldMap", [&] { a.Attr("IsShowDisable", m_bIsShowDisable); });
  a.Section("TreasureHouse", [&] {
    a.Attr("RefNeedSilver", m_unRefNeedSilver);
    a.Attr("BuyNeedSilver", m_unBuyNeedSilver);
  });
  a.Section("Kestrun", [&] {
    // Both rotations follow the rule of ListRotation, each on its own: a text with the wrong
    // number of parts leaves that one vector as it was and does not affect the other.
    ListRotation(a, "RoleRotate", m_vecRoleRotate);
    ListRotation(a, "MonsterRotate", m_vecMonsterRotate);
  });
  a.Section("RecordMap", [&] {
    a.Attr("mapbai", m_nRecordCheckpoint_100);
    a.Attr("mapge", m_nRecordCheckpoint_0);
    a.Attr("selmaphigh", m_nSelRecordCheckpoint_100);
    a.Attr("selmaplow", m_nSelRecordCheckpoint_0);
    a.Attr("Match_Cur100", m_nMatch_Cur100);
    a.Attr("Match_Cur0", m_nMatch_Cur0);
    a.Attr("Match_Max100", m_nMatch_Max100);
    a.Attr("Match_Max0", m_nMatch_Max0);
    a.Attr("Forst_Cur100", m_nForst_Cur100);
    a.Attr("Forst_Cur0", m_nForst_Cur0);
    a.Attr("Forst_Max100", m_nForst_Max100);
    a.Attr("Forst_Max0", m_nForst_Max0);
    a.Attr("EMS_Cur100", m_nEMS_Cur100);
    a.Attr("EMS_Cur0", m_nEMS_Cur0);
    a.Attr("EMS_Max100", m_nEMS_Max100);
    a.Attr("EMS_Max0", m_nEMS_Max0);
  });
}

// Works like ListWorld for single numbers only, with no tables. Several calls pass a number of
// their own after the field, such as 5101 and 5150 for the begin and end of the guide quests;
// those two belong together and should be changed as a pair.
void SystemCommon::ListCosts(XmlSettings& a) {
  a.Section("HeroLevelUp", [&] {
    a.Attr("sysvar", m_nHeroLevelUpSysVar);
    a.Attr("addrate", m_nHeroLevelUpAddRate);
  });
  a.Section("GuildDone", [&] {
    a.Attr("sysvar", m_nGuildQuestID, 5100);
    a.Attr("begin", m_nGuideQuestId_Begin, 5101);
    a.Attr("end", m_nGuideQuestId_End, 5150);
  });
  a.Section("ShengHuoLing", [&] {
    a.Attr("itemid", m_nShengHuoLingItemID);
    a.Attr("needvar", m_nShengHuoLingExchage);
    a.Attr("needSilver", m_nShengHuoLingRef);
    a.Attr("WeiWangShopCount", m_nWeiWangShopCount, 5);
  });
  a.Section("AutomaticMax", [&] { a.Attr("max", m_AutomaticMax, 200000000); });
  a.Section("ReturnCity", [&] {
    a.Attr("itemID", m_nReturnCityItemID);
    a.Attr("Price", m_nReturnCityItemIDPrice, 50);
  });
  a.Section("NpcDialog", [&] {
    a.Attr("radius", m_nNpcDialogRadius, 4);
    a.Attr("GuildCheckRange", m_fGuildCheckRange, 1);
  });
  a.Section("XiaoHao", [&] { a.Attr("Jingli", m_nXiaoHaoJingli, 1); });
}

bool SystemCommon::IsCanelAutoMap(uint32_t mapID) const {
  // Goes through the whole list for each call, which suits a short list. An empty list gives false
  // for every map.
  return std::find(m_List_CanelAutoMapID.begin(), m_List_CanelAutoMapID.end(), mapID) != m_List_CanelAutoMapID.end();
}

bool SystemCommon::IsCanShowDropItemName(uint32_t resID) const {
  const auto& hidden = m_List_CancleDropItemResID;
  // The list names what is hidden, so the test is reversed: an id that is not found may be shown,
  // and with an empty list every name is shown.
  return std::find(hidden.begin(), hidden.end(), resID) == hidden.end();
}

SStaminaTaskCfg SystemCommon::GetStaminaTaskCfg(int32_t hour) const {
  // The bounds are hours under names of their own, so they are passed as member pointers. If two
  // tasks overlap, the first one found wins.
  return FirstInRange(m_dicStaminaTask, hour, &SStaminaTaskCfg::nStartHour, &SStaminaTaskCfg::nEndHour);
}

} // namespace orvane

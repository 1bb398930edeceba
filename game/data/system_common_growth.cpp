// System parameters of talents, manual breakthroughs, fate stones and the heavenly book.
#include "engine/core/debug_custom.h"
#include "engine/core/lookups.h"
#include "game/data/system_common.h"
#include "game/data/xml_settings.h"

namespace orvane {

// Ties the XML settings for talents, manual breakthroughs, fate stones and the heavenly book to
// fields of SystemCommon and answers lookups in the resulting tables. ListGrowth names each
// section and binds its attributes to single fields or to rows of a keyed table. The getters below
// only read those tables, so the settings must have been loaded before their answers mean
// anything. They differ on a missing key: some return a fixed number, one also logs it, and the
// rest leave the result to ValueOr or FirstInRange.
void SystemCommon::ListGrowth(XmlSettings& a) {
  a.Section("Tesk_TianFuCfg", [&] {
    a.Attr("ItemID_CS", m_nTianFu_ChongSu_ItemID, 60054);
    a.Attr("ItemID_GG", m_nTianFu_GengGai_ItemID, 60055);
    a.Attr("ChangeTianFuNeedCount", m_nTianFu_ChangeNeedItemCount, 1);
    a.Attr("ResetTianFuNeedBoxTipsQuality", m_nResetTianFuNeedBoxTipsQuality, 5);
    a.Children([&] {
      a.Section("unlock", [&] {
        // The slot from "num" is the key alone; the row's callback fills only the two bounds.
        // GetTianFuUnLockMin later reads the lower one.
        a.Map("element", m_dicUnlockTianFu, Repeat::Error, [&](int32_t& slot, STianFuCfg& talent) {
          a.Attr("num", slot);
          a.Attr("min", talent.nMin);
          a.Attr("max", talent.nMax);
        });
      });
      a.Section("TianFuXiaoHaos", [&] {
        // Keyed by the number of locks, which is also kept in the row. Both cost getters below
        // search by that number, so each number of locks needs a row of its own to avoid their
        // fixed answers.
        a.Map("xiaohao", m_dicTianFuLockCfg, Repeat::Error, [&](uint16_t& locked, STianFuLockCfg& cost) {
          locked = a.Attr("Index", cost.ustLockCount);
          a.Attr("count", cost.ustNeedItemCount);
          a.Attr("needZiZhi", cost.ustNeedZiZhi);
        });
      });
    });
  });
  a.Section("Tesk_MijiTuPo", [&] { a.Attr("time", m_nTesk_MijiTuPo_Time); });
  a.Section("MingGe", [&] {
    a.Attr("OpenLevel", nMingGe_OpenLevel);
    a.Attr("SingleLottery", nMingGe_SingleLottery);
    a.Attr("ManyLottery", nMingGe_ManyLottery);
    a.Attr("TaskID", nMingGe_TaskID);
    a.Attr("TaskCount", nMingGe_TaskCount);
    a.Attr("LotteryItemID", nMingGe_LotteryItemID);
    a.Attr("SingleLotteryItem", nMingGe_SingleLotteryItem);
    a.Attr("ManyLotteryItem", nMingGe_ManyLotteryItem);
    // A plain table from id to value with no struct behind it. GetMingGeUnlockLevelByIndex reads
    // it.
    a.Pairs("element", "id", Repeat::Replace, XmlColumn("value", m_mapMingGe_OpenLattice));
  });
  a.Section("MingGeUnlockSkill", [&] {
    a.Map("element", m_mapMingGe_UnlockSkill, Repeat::Replace, [&](int32_t& type, SMingGeUnlockSkillCfg& skill) {
      type = a.Attr("id", skill.nType);
      a.Attr("count", skill.nCount);
      a.Attr("level", skill.nLevel);
      a.Attr("Quality", skill.nQuality);
    });
  });
  a.Section("TianShu", [&] {
    a.Attr("ResetItemID", nTianShu_ResetItemID);
    a.Attr("ResetItemCount", nTianShu_ResetItemCount);
    a.Attr("ResetNameNeedSilver", nTianShu_ResetNameNeedSilver);
    a.Attr("OpenReset", nTianShu_OpenReset);
    a.Attr("OpenTianShuLv", nTianShu_OpenTianShuLv);
    a.Attr("name", strTianShu_Name);
    a.Pairs("element", "index", Repeat::Error, XmlColumn("unlock", m_mapTianShu_SkillOpenLevel));
  });
  a.Section("TianShuEff", [&] {
    // The index only tells the rows apart. GetTianShuEffCfg searches by the range from min to max,
    // so the ranges decide which effect a level gets.
    a.Map("element", m_dicTianShuEff, Repeat::Error, [&](int32_t& index, STianShuEffCfg& effect) {
      index = a.Attr("index", effect.nIndex);
      a.Attr("min", effect.nMin);
      a.Attr("max", effect.nMax);
      a.Attr("effIcon", effect.strEffIcon);
      a.Attr("effResID", effect.nResID);
    });
  });
}

// Find gives a null pointer when no row has this number of locks, and the answer is then 99 items.
uint16_t SystemCommon::GetResetTianFuItemCount(uint16_t lockCount) const {
  const STianFuLockCfg* cost = m_dicTianFuLockCfg.Find(lockCount);
  return cost ? cost->ustNeedItemCount : 99;
}

// Works like GetResetTianFuItemCount on the same rows, but with 500 as the answer for an unknown
// number of locks.
uint16_t SystemCommon::GetTianFuLockNeedZiZhi(uint16_t lockCount) const {
  const STianFuLockCfg* cost = m_dicTianFuLockCfg.Find(lockCount);
  return cost ? cost->ustNeedZiZhi : 500;
}

int32_t SystemCommon::GetTianFuUnLockMin(int32_t index) const {
  // An empty table gives 500 at once and without a log entry. Once there are rows, an unknown
  // index is logged and the minimum comes from ValueOr instead, so the two cases need not give the
  // same number.
  if (m_dicUnlockTianFu.empty()) return 500;
  if (!m_dicUnlockTianFu.Contains(index)) DebugCustom::Log("GetTianFuUnLockZiZhi  No nLockNumber");
  return ValueOr(m_dicUnlockTianFu, index).nMin;
}

int32_t SystemCommon::GetMingGeUnlockLevelByIndex(int32_t index) const {
  return ValueOr(m_mapMingGe_OpenLattice, index);
}

SMingGeUnlockSkillCfg SystemCommon::GetMingGeUnlockSkillCfgByType(int32_t type) const {
  return ValueOr(m_mapMingGe_UnlockSkill, type);
}

int32_t SystemCommon::GetTianShuOpenLevelByIndex(int32_t index) const {
  return ValueOr(m_mapTianShu_SkillOpenLevel, index);
}

// Compares the level with the ranges, not with the index. The parameter holds 0 to 255, so a wider
// number wraps before the search: 256 arrives as 0.
STianShuEffCfg SystemCommon::GetTianShuEffCfg(uint8_t level) const { return FirstInRange(m_dicTianShuEff, level); }

} // namespace orvane

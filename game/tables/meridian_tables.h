// A hero's meridians. Each is opened once, and then grows through ranks of seven acupoints.
#pragma once
#include "game/tables/csv_table.h"
#include "game/tables/shared_records.h"

#include <optional>

namespace orvane {

CSV_COLUMNS(CHeroJingMai_wzColumns, INT(m_nID), TEXT(m_strName), TEXT(m_strDesc), INT(m_nRank), INT(m_nNeedLevel),
            TEXT(m_strNeedSkill), TEXT(m_strNeddAttribute), TEXT(m_strNeedItem), TEXT(m_strEffect0), TEXT(m_strEffect1),
            TEXT(m_strEffect3), TEXT(m_strEffect5), TEXT(m_strEffect7), TEXT(m_strEffect9))

// Its rank is that in the list of meridians. The rest of the columns tells what opening it needs and what it gives.
struct CHeroJingMai_wzPair : CHeroJingMai_wzColumns {
  struct SNeedAttribute {
    int16_t stIndex = -1, stVar = 0; // a school and how much cultivation in it; -1 for no condition
  };
  struct SNeedItem {
    uint16_t stItemID = 65535, stItemCount = 0;
  };

  SNeedMiji sNeedSkill; // a skill that the hero has learned, from a manual of at least this grade
  SNeedAttribute sNeddAttribute;
  SNeedItem sNeedItem;
  FlatMap<int32_t, std::vector<AttributeEffect>> m_dictExtraEffect; // by the rank reached; 0 for opening it
  void Init();
};

class CHeroJingMai_wzTable : public CsvTable {
  CSV_TABLE_BODY(HeroJingMai_wz)
public:
  static std::vector<const CHeroJingMai_wzPair*> GetHeroJingMaiPairByRank(int32_t rank);
  static int32_t GetHeroJinMaiRankCount(); // how many different ranks there are
};

CSV_COLUMNS(CHeroXueWei_wzColumns, INT(m_nID), TEXT(m_strName), TEXT(m_strDesc), INT(m_nJIngMainID), INT(m_nRank),
            INT(m_nLevel), TEXT(m_strNeedMaterial), TEXT(m_strActiveEffect), TEXT(m_strTotalActiveEffect))

struct CHeroXueWei_wzPair : CHeroXueWei_wzColumns {
  uint16_t m_nItemID = 0;
  int32_t m_nItemCount = 0;
  std::optional<AttributeEffect> m_stEffect;     // what this acupoint adds
  std::vector<AttributeEffect> m_lstTotalEffect; // what the meridian gives once it is reached
  void Init();
};

class CHeroXueWei_wzTable : public CsvTable {
  CSV_TABLE_BODY(HeroXueWei_wz)
public:
  static const CHeroXueWei_wzPair* GetXueWei(int32_t meridian, int32_t rank, int32_t level);
  static std::vector<const CHeroXueWei_wzPair*> GetXueWei(int32_t meridian, int32_t rank);
};

} // namespace orvane

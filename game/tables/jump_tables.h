// Where a player who lacks an item is sent to.
#pragma once
#include "game/tables/csv_table.h"
#include "game/tables/enum_texts.h"

namespace orvane {

// Declares two tables that answer through static lookups. The shop table gives one row for an
// item; the window table gives a list, since several rows can share a jump id and one row can
// stand under several. There the id cell arrives as text, and the derived pair adds the parsed
// list that the lookup searches. One macro list of window names feeds both the enum and the texts
// that are loaded for it, so the two stay in step.
CSV_COLUMNS(CJumpToShop_wzPair, INT(m_nIndex), INT(m_nItemID), INT(m_nSilverPrice), INT(m_nOnceMax), TEXT(m_strComment))

// Items that are sold on the spot.
class CJumpToShop_wzTable : public CsvTable {
  CSV_TABLE_BODY(JumpToShop_wz)
public:
  static const CJumpToShop_wzPair* GetJumpOptionByID(int32_t nItemID); // by the item
};

// The windows that an option can open, by their number from 1.
#define ORVANE_JUMP_TYPES(TYPE)                                                                                        \
  TYPE(WZ_Home_Alchemy)                                                                                                \
  TYPE(WZ_Fuli)                                                                                                        \
  TYPE(WZ_GameMain_Fight)                                                                                              \
  TYPE(WZ_Home_Smelt)                                                                                                  \
  TYPE(WZ_Shops)                                                                                                       \
  TYPE(WZ_Home_Smith)                                                                                                  \
  TYPE(WZ_Profile_Vein)                                                                                                \
  TYPE(WZ_Profile_Skill)                                                                                               \
  TYPE(WZ_QuickBattle)                                                                                                 \
  TYPE(WZ_Home_Practice)                                                                                               \
  TYPE(WZ_GameMain_Profile)                                                                                            \
  TYPE(WZ_Fight_BabelTower)                                                                                            \
  TYPE(WZ_Discount)                                                                                                    \
  TYPE(WZ_GeneralBuyGoodsInfo)                                                                                         \
  TYPE(WZ_Home_RandomShop)

// Values follow the order of ORVANE_JUMP_TYPES after eJumpType_None at 0: WZ_Home_Alchemy is 1,
// WZ_Fuli 2 and WZ_Home_RandomShop 15. A name put in the middle renumbers all those behind it.
enum eJumpToUI_wz_JumpType : int32_t {
  eJumpType_None,
// TYPE(WZ_Shops) becomes eJumpType_WZ_Shops here, while the loader turns the same entry into the
// text "WZ_Shops".
#define TYPE(name) eJumpType_##name,
  ORVANE_JUMP_TYPES(TYPE)
#undef TYPE
};

CSV_COLUMNS(CJumpToUI_wzColumns, INT(m_nID), TEXT(m_strJumpID), TEXT(m_strTitle), TEXT(m_strDesc), WORD(m_strJumpType),
            TEXT(m_strJumpParams))

// One way to come by items, listed under several jump ids.
struct CJumpToUI_wzPair : CJumpToUI_wzColumns {
  // Filled from m_strJumpID by ParseJumpID. While it is empty, no id finds the row.
  std::vector<int32_t> m_lstJumpID;
  void ParseJumpID();
  void Init() { ParseJumpID(); }
};

class CJumpToUI_wzTable : public CsvTable {
  CSV_TABLE_BODY(JumpToUI_wz)
public:
  // The pointers lead to the table's own rows, so the caller must not delete them.
  static std::vector<const CJumpToUI_wzPair*> GetJumpOptionByID(int32_t nID); // all that a jump id offers
  ENUM_TEXTS(JumpType, eJumpToUI_wz_JumpType)

private:
  void LoadEnumType() override;
};

} // namespace orvane

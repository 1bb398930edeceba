// When each feature of the game opens for the player.
#pragma once
#include "game/tables/csv_table.h"
#include "game/tables/enum_texts.h"

namespace orvane {

// The features by their number from 1, which is their key in the table.
#define ORVANE_OPEN_TYPES(TYPE)                                                                                        \
  TYPE(Practice)                                                                                                       \
  TYPE(Alchemy)                                                                                                        \
  TYPE(Smith)                                                                                                          \
  TYPE(Smelt)                                                                                                          \
  TYPE(BookStore)                                                                                                      \
  TYPE(Mail)                                                                                                           \
  TYPE(RecruitHero)                                                                                                    \
  TYPE(SystemSet)                                                                                                      \
  TYPE(Shop)                                                                                                           \
  TYPE(Welfare)                                                                                                        \
  TYPE(ADReward)                                                                                                       \
  TYPE(FirstCharge)                                                                                                    \
  TYPE(LotteryItem)                                                                                                    \
  TYPE(Discount)                                                                                                       \
  TYPE(VipCard)                                                                                                        \
  TYPE(XunBao)                                                                                                         \
  TYPE(JiJin)                                                                                                          \
  TYPE(ReturnCity)                                                                                                     \
  TYPE(RecruitHeroFast_Level)                                                                                          \
  TYPE(RecruitHeroFast_Task)                                                                                           \
  TYPE(HeroAttribute)                                                                                                  \
  TYPE(HeroVein)                                                                                                       \
  TYPE(HeroTianFu)                                                                                                     \
  TYPE(RandomShop)                                                                                                     \
  TYPE(BabelTower_Level)                                                                                               \
  TYPE(BabelTower_Task)                                                                                                \
  TYPE(Apet)                                                                                                           \
  TYPE(YaBiao)                                                                                                         \
  TYPE(PaTa)                                                                                                           \
  TYPE(MingGe)                                                                                                         \
  TYPE(BiWu)                                                                                                           \
  TYPE(MiJing)                                                                                                         \
  TYPE(Boss)                                                                                                           \
  TYPE(Weapon)                                                                                                         \
  TYPE(Weapon_Forge)                                                                                                   \
  TYPE(ContendMines)

enum eSystemLimit_wz_OpenType : int32_t {
  eOpenType_None,
#define TYPE(name) eOpenType_##name,
  ORVANE_OPEN_TYPES(TYPE)
#undef TYPE
      eOpenType_Max,
};

enum eSystemLimit_wz_LimitType : int32_t {
  eLimitType_None, // always open
  eLimitType_Task,
  eLimitType_Level,   // of a hero
  eLimitType_CharVar, // a variable of the character
  eLimitType_Max,
};

CSV_COLUMNS(CSystemLimit_wzColumns, INT(m_nID), WORD(m_strOpenType), TEXT(m_strName), WORD(m_strLimitType),
            INT(m_nLevel), INT(m_nTaskId), INT(m_nStatus), INT(m_nAlternativeNeedID), INT(m_nAlternativeLevel),
            TEXT(m_strTips))

struct CSystemLimit_wzPair : CSystemLimit_wzColumns {
  eSystemLimit_wz_LimitType LimitType = eLimitType_None;
  // The quest, variable or level that is needed in the present edition: 0 for none, -1 while the feature stays closed.
  int32_t GetNeedID() const;
  int32_t GetNeedLevel() const;
  void Init();
};

class CSystemLimit_wzTable : public CsvTable {
  CSV_TABLE_BODY(SystemLimit_wz)
public:
  ENUM_TEXTS(OpenType, eSystemLimit_wz_OpenType)
  ENUM_TEXTS(LimitType, eSystemLimit_wz_LimitType)

private:
  void LoadEnumType() override;
};

} // namespace orvane

// What the server keeps of each shop, draw and offer for a player: the goods on show, counts, times of the last reset.
#pragma once
#include "net/records/feature_limits.h"
#include "net/records/item.h"

namespace orvane {

// Holds a player's shop and draw state as plain records for the wire. The WIRE list of a record
// alone decides which members travel and in what order, and the size assertion, where one follows,
// stops the build when a member or an array limit changes the layout. Arrays have a fixed number
// of slots and travel whole, so the records with IsNull treat an id of 0 as a free slot. Clear
// puts a record back to its defaults, except that the two point shops carry their points over.
struct Lottery_Log {
  Array<uint16_t, eCI_Lottery_Item_Max> ustLotteryID;
  int64_t nResetTime = 0;
  int32_t nLotteryTicket = 0;
  Array<uint16_t, eCI_Lottery_Rank_Max> ustLotteryNum; // draws of each rank
  WIRE(ustLotteryID, nResetTime, nLotteryTicket, ustLotteryNum)

  void Clear() { *this = {}; }
  // Rank 1 reads slot 0. Rank 0, or one past the last slot, gives 0, since Get answers a default
  // element for a wrong index.
  uint16_t GetLotteryNum(int rank) const { return ustLotteryNum.Get(rank - 1); } // ranks are counted from 1
};
static_assert(WireSize<Lottery_Log> == 48);

struct RecruitHeroShop_Log {
  Array<uint16_t, eCI_RecruitHeroShop_Item_Max> ustRecruitID;
  int64_t nLastResetTime = 0;
  uint16_t ustResetCountDaily = 0;
  WIRE(ustRecruitID, nLastResetTime, ustResetCountDaily)

  void Clear() { *this = {}; }
};
// The time takes 8 bytes and the count 2, which leaves 10 for the ids: five of them.
static_assert(WireSize<RecruitHeroShop_Log> == 20);

struct RelationshipHero_Log {
  struct Relationship_Log {
    uint16_t ustRelationshipID = 0, ustValue = 0;
    WIRE(ustRelationshipID, ustValue)
  };
  Array<Relationship_Log, eCI_RelationshipHero_Max> stRelationshipLog;
  WIRE(stRelationshipLog)

  void Clear() { *this = {}; }
  // Takes the first entry with this id. A missing id and a stored value of 0 give the same answer,
  // so a caller cannot tell them apart.
  uint16_t GetValue(int relationshipID) const {
    for (const Relationship_Log& log : stRelationshipLog)
      if (log.ustRelationshipID == relationshipID) return log.ustValue;
    return 0;
  }
};
static_assert(WireSize<RelationshipHero_Log> == 120);

struct RandomShop_Log {
  struct RandomShopItem {
    uint16_t ustRandomShopID = 0;
    SCharItem stItem;
    WIRE(ustRandomShopID, stItem)

    bool IsNull() const { return ustRandomShopID == 0; }
  };
  int64_t nLastResetTime = 0;
  uint16_t ustResetCountDaily = 0;
  Array<RandomShopItem, eCI_RandomShop_Item_Max> stRandomShopItem;
  WIRE(nLastResetTime, ustResetCountDaily, stRandomShopItem)

  void Clear() { *this = {}; }
};
static_assert(WireSize<RandomShop_Log> == 365);

// Manuals that are wanted for a reward.
struct MijiOfferRewardTaskLog {
  struct OfferRewardTask {
    uint16_t ustOfferID = 0, ustExchangeCount = 0;
    WIRE(ustOfferID, ustExchangeCount)

    uint16_t OfferTaskID() const { return ustOfferID; }
    uint16_t ExchangeCount() const { return ustExchangeCount; }
    bool IsNull() const { return ustOfferID == 0; }
  };
  int64_t nLastResetTime = 0;
  uint16_t ustResetCountDaily = 0;
  Array<OfferRewardTask, eCI_OfferReward_Task_Max> stOfferRewardTask;
  WIRE(nLastResetTime, ustResetCountDaily, stOfferRewardTask)

  void Clear() { *this = {}; }
};
// 8 + 2 + 6 tasks of 4 bytes. One more task would make it 38, and both ends of the connection
// would have to agree on that.
static_assert(WireSize<MijiOfferRewardTaskLog> == 34);

// The shop for martial points.
struct SWuShiShopLog {
  struct WuShiShopItem {
    uint16_t ustWuShiShopID = 0, ustPurchaseCount = 0;
    WIRE(ustWuShiShopID, ustPurchaseCount)
  };
  // Must stay the first member: Clear fills the new record by position, so a time placed before it
  // would receive the points, and the compiler would accept that.
  int32_t nWuShiPoint = 0;
  int64_t nLastResetTime = 0;
  uint16_t ustResetCountCycle = 0;
  Array<WuShiShopItem, eCI_WuShiShop_Item_Max> stWuShiShopItems;
  WIRE(nWuShiPoint, nLastResetTime, ustResetCountCycle, stWuShiShopItems)

  void Clear() { *this = {nWuShiPoint}; } // the points stay
  int32_t WuShiPoint() const { return nWuShiPoint; }
};
static_assert(WireSize<SWuShiShopLog> == 34);

// The shop for reputation.
struct SShengWangShopLog {
  struct ShengWangShopItem {
    uint16_t ustShengWangShopID = 0, ustPurchaseCount = 0;
    WIRE(ustShengWangShopID, ustPurchaseCount)
  };
  // This and the next member must stay first and in this order, because Clear passes both by
  // position. With 50 points and a total of 900, those two remain and the time, count and items
  // return to 0.
  int32_t nShengWangPoint = 0;
  int64_t i64nAccTotalShengWangPoint = 0; // all that was ever won
  int64_t nLastResetTime = 0;
  uint16_t ustResetCountCycle = 0;
  Array<ShengWangShopItem, eCI_ShengWangShop_Item_Max> stShengWangShopItems;
  WIRE(nShengWangPoint, i64nAccTotalShengWangPoint, nLastResetTime, ustResetCountCycle, stShengWangShopItems)

  void Clear() { *this = {nShengWangPoint, i64nAccTotalShengWangPoint}; } // the points stay
  int32_t ShengWangPoint() const { return nShengWangPoint; }
  int64_t AccTotalShengWangPoint() const { return i64nAccTotalShengWangPoint; }
};
static_assert(WireSize<SShengWangShopLog> == 42);

// The older shop centre, and skills that it sells.
struct CShopCenterData {
  int32_t m_nShopCenterIndex = 0;
  float m_fDiscountScale = 0;
  bool m_bIsSilver = false;
  WIRE(m_nShopCenterIndex, m_fDiscountScale, m_bIsSilver)
};
// 4 + 4 + 1: nothing is padded on the wire, although the struct is larger in memory.
static_assert(WireSize<CShopCenterData> == 9);

struct CSpecialSkillData {
  int32_t m_nSpecialSkillID = 0;
  WIRE(m_nSpecialSkillID)
};

// The values index the amounts in SCurrency, so a name put in the middle would shift the meaning
// of the amounts behind it.
enum eOtherCurrencyType {
  eCurrency_LingGuangSan,
  eCurrency_PoZhangShi,
  eCurrency_NiZhuanXuanJing,
  eCurrency_ChongZhiJuan,
  eCurrency_QingTongYaoShi,   // bronze key
  eCurrency_JingTieYaoShi,    // iron key
  eCurrency_MiJingJiFen,      // points of the secret realm
  eCurrency_ShenBingKuangshi, // from here on: materials of divine weapons
  eCurrency_ShenBingGjKuangshi,
  eCurrency_ShenBingJingTie,
  eCurrency_ShenBingXiLianShi,
  eCurrency_ShenBingLianJing
};

struct SCurrency {
  // 160 bytes make 20 amounts. The names above cover slots 0 to 11; the rest travel as well.
  Array<int64_t, dr_Currency_Max> sTeamBattle; // by eOtherCurrencyType
  WIRE(sTeamBattle)
};
static_assert(WireSize<SCurrency> == 160);

} // namespace orvane

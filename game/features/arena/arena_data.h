// What the server has told of the arena, the world boss and the contested mines. The windows read it; it is asked for
// anew while they are open, but not more often than every five minutes.
#pragma once
#include "engine/core/ordered_map.h"
#include "game/core/awaited.h"
#include "game/data/date_time.h"
#include "net/records/arena.h"
#include "net/records/mines.h"
#include "net/records/world_boss.h"
#include "platform/single_instance.h"

#include <map>
#include <optional>
#include <span>
#include <string>
#include <vector>

namespace orvane {

struct SChallengeBossMonsterCfg;

// When something was asked for last, in seconds of the server.
class RequestTime {
public:
  bool TakeTurn(); // true when it may be asked for again, and is

private:
  int64_t m_last = 0;
  Awaited m_isAsked; // since he has entered the world
};

class BiWuDaHuiData {
public:
  static BiWuDaHuiData& Instance() { return SingleInstance<BiWuDaHuiData>(); }

  int32_t MyRank = 0, MyPoints = 0; // below 1: none
  uint8_t MyType = 0;               // the division
  int32_t YesterDayRank = 0;        // -1: there is no reward to claim
  std::string Challenged;           // whom he fights there

  // Each takes the place of what was there. Of two with the same key the first one counts.
  void SetBiWuDaHuiRankData(std::span<const SBiWuDaHuiClientData> players);
  void SetSelectEnemyData(std::span<const SBiWuDaHuiClientData> players);
  void SetLog(std::span<const BiWuDaHui_Log> entries);
  const OrderedMap<int32_t, SBiWuDaHuiClientData>& RankData() const { return m_mapRankData; }
  const OrderedMap<int32_t, BiWuDaHui_Log>& Log() const { return m_mapLogData; }
  SBiWuDaHuiClientData GetBwdhClientData(int64_t n64CharacterID) const; // of an opponent; empty for another
  static SBwdhEnemyCfg GetEnemyCfg(int32_t index);

  static bool IsBffseason(); // the weekly break
  void OpenUIToRequestData();
  static std::string GetCharName(const std::string& name); // without the server's part

private:
  OrderedMap<int32_t, SBiWuDaHuiClientData> m_mapRankData;
  OrderedMap<int64_t, SBiWuDaHuiClientData> m_mapSelectEnemyData;
  OrderedMap<int32_t, BiWuDaHui_Log> m_mapLogData;
  RequestTime m_request;
};

class WZ_ChallengeBossData {
public:
  static WZ_ChallengeBossData& Instance() { return SingleInstance<WZ_ChallengeBossData>(); }

  struct Ranking {
    int32_t myRank = 0; // below 1: none
    int64_t myHarm = 0;
    std::vector<SChallengeBossSimplifyRankData> places; // from the first one on
    void Set(int32_t rank, int64_t harm, std::span<const SChallengeBossSimplifyRankData> entries);
  };
  Ranking m_today, m_week;
  bool OpenChallengeBoss = false; // today's ranking is shown
  void OpenUIToRequestData();

  static SChallengeBossMonsterCfg BossOfToday(); // the next one comes at 22:00
  static bool IsResting();                       // both ends of that time still belong to the day
  static TimeSpan TimeToRest();

private:
  RequestTime m_request;
};

class WZ_ContendMinesData {
public:
  static WZ_ContendMinesData& Instance() { return SingleInstance<WZ_ContendMinesData>(); }
  static constexpr int32_t c_ownMine = 999; // of a player with the mines VIP

  void SetSContendMines_Client(const SContendMines_Client& mines) { m_mines = mines; }
  SContendMinesSimplify GetContendMinesSimplifyByIndex(int32_t nID) const; // from 1; empty for another number
  void SetContendMines_LockInfo(int64_t nID, const SContendMinesOccupyBattle& defender) { m_defenders[nID] = defender; }
  SContendMinesOccupyBattle GetContendMines_LockInfo(int64_t nID) const;
  void SetContendMines_Log(const SContendMinesLog_Client& entry); // without a name it is none
  const std::vector<SContendMinesLog_Client>& Log() const { return m_log; } // the latest 200, the oldest first
  bool HasUnreadLog() const { return m_hasUnread; }
  void MarkLogAsRead() { m_hasUnread = false; }

  static SMyContendMines GetMyContendMines();
  static bool IsBuyContendMinesVip();

  // The mines lie in layers, four on a page.
  static std::vector<int32_t> GetLablePageID(int32_t nLable, int32_t nPage);
  int32_t GetOccupyCount(int32_t nLable, int32_t nPage) const;
  int32_t GetOccupyCountByStarEnd(int32_t nStart, int32_t nEnd) const; // from 0, the end not included
  void OpenUIToRequestData();

private:
  std::optional<SContendMines_Client> m_mines;
  std::map<int64_t, SContendMinesOccupyBattle> m_defenders;
  std::vector<SContendMinesLog_Client> m_log;
  bool m_hasUnread = false;
  RequestTime m_request;
};
inline WZ_ContendMinesData& Mines() { return WZ_ContendMinesData::Instance(); }

// Another character has entered the world: nothing of the former one's is left.
void ForgetArenaData();

} // namespace orvane

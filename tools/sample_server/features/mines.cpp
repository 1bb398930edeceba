// The contested mines.
#include "game/tables/boss_and_mine_tables.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/sample_rivals.h"
#include "tools/sample_server/tell.h"

#include <ctime>

namespace orvane {

static void ShowMines(SamplePlayer& player) {
  constexpr int64_t kHour = 3600;
  const SMyContendMines& mine = RecordOf(player).sMyContendMines;
  const std::time_t now = ServerNow();
  Tell<Msg_S_C_Ack_MyContendMinesData>(player, mine);
  Msg_S_C_Ack_ContendMines_All all;
  for (const CContendMinesPair& row : CContendMinesTable::Rows()) {
    SContendMinesSimplify holder;
    holder.ustPos = static_cast<uint16_t>(row.m_nID);
    if (row.m_nID == mine.ustPos) {
      holder.charName = player.character.baseinfo.aptotic.szCharacterName;
      holder.n64CharacterID = SamplePlayer::kCharacter;
      holder.n64CreateTime = mine.n64CollectStartTime;
      holder.n64EndTime = mine.n64CollectEndTime;
    } else if (row.m_nID % 3 == 0) {
      holder.charName = NameOfRival(row.m_nID);
      holder.n64CharacterID = kFirstRival + row.m_nID;
      holder.n64Fight = 30000;
      holder.n64CreateTime = now - kHour;
      holder.n64EndTime = now + kHour;
    }
    all.stData.stInfo.Set(row.m_nID - 1, holder);
  }
  player.Send(all);
}

static void AnswerMine(SamplePlayer& player, const Msg_C_S_Req_ContendMines& request) {
  SMyContendMines& mine = RecordOf(player).sMyContendMines;
  const CContendMinesPair* row = CContendMinesTable::GetContendMinesPair(request.nID);
  if (request.byType != ContendMinesType_Normal && request.byType != ContendMinesType_Reward && !row)
    return player.Refuse("there is no such mine");
  switch (request.byType) {
  case ContendMinesType_LockInfo: {
    SContendMinesOccupyBattle defender;
    defender.ustPos = static_cast<uint16_t>(request.nID);
    defender.n64CharacterID = request.n64CharacterID;
    defender.charName = NameOfRival(request.nID);
    defender.nFight = 30000;
    defender.sHeroInfo = Rival(request.nID).sHeroInfo;
    return Tell<Msg_S_C_Ack_ContendMines_DesignatedPlayer>(player, request.nID, defender);
  }
  case ContendMinesType_Plunder:
  case ContendMinesType_Occupy: {
    const bool won = request.n64CharacterID <= 0 || FightContest(player, 1, 15); // nobody holds a free one
    mine.byContendCount++;
    if (won && request.byType == ContendMinesType_Occupy) {
      mine.ustPos = static_cast<uint16_t>(request.nID);
      mine.n64CollectStartTime = ServerNow();
      mine.n64CollectEndTime = mine.n64CollectStartTime + row->m_nTimeMax * 60;
    }
    break;
  }
  case ContendMinesType_Reward: {
    const auto* reward = CContendMinesPointsTable::GetContendMinesPointsPair(mine.byClaimReward + 1);
    if (reward && mine.nDayPoints >= reward->m_nNeedVar) {
      GiveThings(player, reward->m_strReward);
      mine.byClaimReward++;
    }
    break;
  }
  }
  ShowMines(player);
}

SampleFeature MinesFeature() { return {{Answer(AnswerMine)}}; }

} // namespace orvane

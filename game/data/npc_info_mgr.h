// The NPCs that the server announced, their quests, and the marker that each shows to the player.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace orvane {

class HeroView;
struct QuestFacts;

enum eNPCTipsType : int32_t {
  eNpcTips_None,
  eNpcTips_HaveQuest,       // can be accepted
  eNpcTips_HaveQuestNotNow, // at a higher level
  eNpcTips_QuestDone,       // can be handed in
  eNpcTips_QuestNotDone
};

struct SQuestInfo {
  int32_t nQuestId = 0;
  int8_t chState = 0; // of the quest, in which this NPC has to do with it; in 0 he hands it out
};

struct SNpcInfo {
  int16_t stNpcId = -1;
  int16_t x = 0, y = 0;
  int8_t byNpcType = 0;
  std::string strName;
  std::vector<SQuestInfo> vectorRelateQuestInfo;
  int32_t nNpcTip = -1; // an eNPCTipsType, once it is known
};

// Whether his quests, variables and profession allow it; his level is another matter.
bool IsOpenTo(const HeroView& hero, const QuestFacts& quest);

class CNpcInfoMgr {
public:
  static CNpcInfoMgr& Instance();

  const std::vector<SNpcInfo>& GetNpcInfos() const { return m_vectorNpcInfo; }
  void CleaNpcInfos() { m_vectorNpcInfo.clear(); }
  bool CleaNpcInfo(int32_t npcId);
  void AddData(SNpcInfo info) { m_vectorNpcInfo.push_back(std::move(info)); } // also one that is there already
  SNpcInfo* FindNpcInfo(int32_t npcId); // the first one of that id, until the list changes; null for none
  bool IsInNpcList(int32_t npcId) { return FindNpcInfo(npcId); }
  void SetNpcTaskState(int32_t npcId, int32_t tip);

  int32_t UpdateNpcTipsType(int32_t npcId);
  void CheckDelDoneQuest(int32_t npcId);                 // forgets the quests that the hero has done
  std::optional<int32_t> GetNpcNextQuest(int32_t npcId); // that the NPC can hand out in a talk

private:
  std::vector<SNpcInfo> m_vectorNpcInfo;
};

} // namespace orvane

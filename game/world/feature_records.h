// What can be asked of the records that features keep in the character record. The records themselves are plain values:
//
//   hero.m_values.Features().m_sLotteryLog.ustLotteryID.Get(3)
#pragma once
#include "game/world/character_values.h"

#include <span>
#include <vector>

namespace orvane {

class FeatureRecords {
public:
  explicit FeatureRecords(CharacterValues& values) : m_values(values) {}

  // Fights on a map; only maps below 100 have a record.
  SMapLevelsData GetMapData(int32_t nMapID) const;
  void SetMapData(const SMapLevelsData& data);

  // Life skills.
  int64_t GetLiveSkillExp(int32_t nLiveSkillID) const;
  int32_t GetLiveSkillLevel(int32_t nLiveSkillID) const;
  void UpdateLiveSkillData(const SLiveSkillData& info); // without a free place nothing is stored

  // Recipes that were learned.
  std::vector<int32_t> EquipBookIDs() const;
  std::vector<int32_t> ElixirBookIDs() const;
  bool IsLearnEquipBook(int32_t nBookID) const;
  bool IsLearnElixirBook(int32_t nBookID) const;
  void UpdateEquipBookIDs(std::span<const uint8_t> bookIDs); // in place of all that were known, unless it is empty
  void UpdateElixirBookIDs(std::span<const uint8_t> bookIDs);

  // Since when, and how long, the present step of a quest lasts; null for one that takes as long as it likes.
  const SQuestStateTime* GetQuestTime(int32_t nQuestID) const;

  // The hero who practises at home. At the second in which his time is over, neither of the first two holds.
  bool IsHeroPractice() const;
  bool IsHeroPracticeEnd() const;
  bool IsHeroPracticeIdle() const { return m_values.Features().sPracticeHero.IsIdle(); }
  void CheckPracticeLogCount(); // a new day forgets how often each hero has practised

private:
  const SLiveSkillData* FindLiveSkill(int32_t nLiveSkillID) const;
  int64_t SecondsOfPracticeLeft() const;

  CharacterValues& m_values;
};

} // namespace orvane

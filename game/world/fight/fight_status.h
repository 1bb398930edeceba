// The statuses that lie on one creature: buffs and debuffs of the item file, each for a while.
//
// Of all that a status can do, the client works out what concerns skills and experience; the rest is the server's.
#pragma once
#include "net/records/battle.h"

#include <span>
#include <vector>

namespace orvane {

struct CItemStatus;

class CCharaFightStatus {
public:
  static constexpr size_t kMostStatuses = 32;

  // Without places a creature takes none.
  void CreateFromData(std::span<const SCharacterBodyStatus> records);

  struct Cast {
    int32_t statusID = 0, level = 0;
    uint64_t masterID = 0;   // who cast it
    uint32_t nowMs = 0;      // on the clock that CheckStatusClear gets
    uint32_t durationMs = 0; // 0: as long as the item file says
    uint32_t playerDBID = 0;
  };
  // One of a type lies there at a time, the most urgent; those that stack, as often as they may, and then in place of
  // the one that ends first. False when there is no room for it.
  bool ApplyStatus(const Cast& cast);

  bool CheckStatusClear(float nowSeconds); // true when one has ended
  void ClearAllStatus();
  void ClearStatusByDead(); // those that death ends
  void ClearStatusFromID(int32_t id);
  void ClearStatus(size_t index);
  bool ClearStatusByCharID(uint64_t charID, bool debuffsOnly);

  const std::vector<SCharacterBodyStatus>& Statuses() const { return m_pstBodyStatus; }
  int32_t GetEnableStatusNum() const;
  bool IsHaveStatus(int32_t id) const;
  bool IsCanUseSkill() const { return bUsePhysicsSkillFlag && bUseMagicSkillFlag; }
  bool IsCanUsePhysicsSkill() const { return bUsePhysicsSkillFlag; }
  bool IsCanUseMagicSkill() const { return bUseMagicSkillFlag; }
  float GetExpAddMul() const { return fExpMulAdd; }
  float GetSkillExpAddMul() const { return fSkillExpMulAdd; }

private:
  template <class Which> bool RemoveIf(Which which);
  SCharacterBodyStatus* PlaceFor(const CItemStatus& row);
  SCharacterBodyStatus* FreePlace();
  void CheckBodyStatusVal();

  std::vector<SCharacterBodyStatus> m_pstBodyStatus; // places; those without a status are free
  bool bUsePhysicsSkillFlag = true, bUseMagicSkillFlag = true;
  float fExpMulAdd = 0, fSkillExpMulAdd = 0;
};

} // namespace orvane

// Who has attacked a creature, and how much it minds each of them. It forgets with time.
#pragma once
#include <cstdint>
#include <vector>

namespace orvane {

struct tagEnmity {
  uint64_t nID; // of the attacker
  int32_t nEnmity;
};

class CEnmity {
public:
  void Clear() { m_lst.clear(), m_dwLastDecEnmityTime = 0; }
  const tagEnmity* GetEnmity(uint64_t id) const; // null for one that it does not know
  bool HasEnmity(uint64_t id) const { return GetEnmity(id); }
  bool RemoveEnmity(uint64_t id);

  // A first attack is only noted; from the second on the greatest one counts.
  void FastFillEnmity(uint64_t id, int32_t value);
  bool UpdateEnmity(float fDTime); // true when it has forgotten a little, which it does once a second
  uint64_t GetMaxEnmityChar();     // whom it minds most, 0 for nobody

private:
  float m_dwLastDecEnmityTime = 0;
  std::vector<tagEnmity> m_lst;
};

} // namespace orvane

// The player's companion pets, as the server last told of them: up to a hundred, each in its place. A hero can wear one
// of them, and one walks beside the player.
#pragma once
#include "net/records/hero.h"

#include <functional>
#include <unordered_map>
#include <vector>

namespace orvane {

class WZ_APetMgr {
public:
  using Pet = STesk_AttributePetData;
  static WZ_APetMgr& Instance();

  // What the server says. A window that shows pets looks at these numbers, which grow with each change.
  void Flush() { m_sAllAPetData = {}; }
  void SyncData_NowShowAPetOnlyID(int64_t pet);
  void SyncData_AttributePetData(int32_t place, const Pet& pet); // places count from 1; a wrong one is left out
  uint32_t Ver_AllAPetData() const { return m_version; }
  uint32_t VerSingleSuperSoldiers(int64_t pet) const;

  int64_t NowShowAPetOnlyID() const { return m_sAllAPetData.n64NowShow_APetOnlyID; }
  const Pet* GetAPetData(int64_t pet) const; // null for none; of several, the first
  const Pet* GetAPetDataByMasterHeroOnlyID(int64_t hero) const;
  const Pet* GetAPetDataByCsvID(int32_t kind) const;
  std::vector<Pet> GetAPetDatas(int32_t kind = 0) const; // 0: of all kinds
  // That of the hero first, then those whom nobody wears, the best before the others.
  std::vector<Pet> GetSortedAPetDatas(int64_t hero) const;
  bool HaAnyAPet() const { return !GetAPetDatas().empty(); }

  void DisableAllApet(); // the server has closed this part of the game

  // The world's: shows the pet that walks beside the player anew. Nothing happens until it is there.
  std::function<void()> CreateAndShowAPetModel = [] {};

private:
  const Pet* Find(const auto& test) const;

  STesk_AllAPetData m_sAllAPetData;
  uint32_t m_version = 0;
  std::unordered_map<int64_t, uint32_t> m_versions; // by pet
};

struct WZ_APetDataNet {
  static void Req_WZ_APet_Data(int32_t kind, int64_t pet);
  static void Req_WZ_APet_Show(int64_t pet); // 0: none
  static void Req_WZ_APet_Upgrade_Level(int64_t pet);
  static void Req_WZ_APet_Upgrade_GradeLevel(int64_t pet);
  static void Req_WZ_APet_Wear(int64_t pet, int64_t hero); // hero 0 takes it off
};

} // namespace orvane

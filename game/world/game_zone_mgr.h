// The zones of the present map, in which players may fight each other or not. Where several overlap, the first counts.
#pragma once
#include "game/data/fight_config.h"

#include <vector>

namespace orvane {

class CBiology;

class GameZoneMgr {
public:
  static GameZoneMgr& GetInstance();

  void LoadZoneInfo(const std::vector<CClientZoneInfo>* lstZone); // null when the map has no list
  void Update();                                 // whenever the hero moves; without a list the last answers stay
  bool CanPK() const { return m_curZone.CanPK; } // where the hero stands; false outside all zones
  bool MapGuildCanPK() const { return m_curZone.MapGuildCanPK; }

  const CClientZoneInfo* CheckZoneInfo(Vector3 vPos) const; // null outside all zones
  const CClientZoneInfo* CheckZoneInfo(const CBiology* pTarget) const;

private:
  std::vector<CClientZoneInfo> m_lstCurZoneInfo;
  CClientZoneInfo m_curZone;
  bool m_hasList = false;
};

} // namespace orvane

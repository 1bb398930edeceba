#include "game/world/game_zone_mgr.h"

#include "game/world/creature/biology.h"
#include "game/world/hero/hero_body.h"
#include "platform/single_instance.h"

#include <algorithm>

namespace orvane {

GameZoneMgr& GameZoneMgr::GetInstance() { return SingleInstance<GameZoneMgr>(); }

void GameZoneMgr::LoadZoneInfo(const std::vector<CClientZoneInfo>* lstZone) {
  m_hasList = lstZone != nullptr;
  m_lstCurZoneInfo = lstZone ? *lstZone : std::vector<CClientZoneInfo>();
}

void GameZoneMgr::Update() {
  if (!m_hasList) return;
  const CClientZoneInfo* zone = CheckZoneInfo(HeroBody::Get());
  m_curZone = zone ? *zone : CClientZoneInfo();
}

const CClientZoneInfo* GameZoneMgr::CheckZoneInfo(Vector3 vPos) const {
  const auto holds = [&](const CClientZoneInfo& zone) { return zone.m_rect.Contains({vPos.x, vPos.z}); };
  const auto found = std::ranges::find_if(m_lstCurZoneInfo, holds);
  return found == m_lstCurZoneInfo.end() ? nullptr : &*found;
}

const CClientZoneInfo* GameZoneMgr::CheckZoneInfo(const CBiology* pTarget) const {
  return pTarget ? CheckZoneInfo(pTarget->GetPos()) : nullptr;
}

} // namespace orvane

#include "game/world/pet/scene_pet.h"

#include "engine/core/debug_custom.h"
#include "game/tables/pet_tables.h"
#include "game/world/hero/hero_body.h"
#include "game/world/registry/biologies.h"
#include "platform/navigation/nav_agent.h"

namespace orvane {

static const int32_t kPetLayer = 17;
static const float kLeash = 3; // from the hero; it comes back to the middle of it

// --- Its body ---

bool CAPet::InitConfigureAndChangeModel() {
  m_pAPetPair = CAttributePet_wzTable::GetAttributePet_wzPair(m_nAPetCsvID);
  if (!m_pAPetPair) {
    DebugCustom::LogError("error apet csv id---" + std::to_string(m_nAPetCsvID));
    return false;
  }
  return ShowBody("apet", eComponentEntity, m_pAPetPair->m_nResID, m_pAPetPair->ResScale);
}

// It walks as the hero does.
void CAPet::OnEntityLoaded() {
  SetBodyLayer(kPetLayer);
  SceneObject* body = ModelOf(Body)->GetObject();
  if (!body) return;
  body->SetName("apet_" + std::to_string(m_nAPetCsvID));
  const HeroBody* hero = HeroBody::Get();
  const NavAgent* his = hero ? hero->GetNav() : nullptr;
  if (!body->GetComponent<NavAgent>() && his) body->AddComponent<NavAgent>()->m_speed = his->m_speed;
}

void CAPet::SetName() {
  if (m_pAPetPair) m_Name = m_pAPetPair->m_strName;
}

void CAPet::OnMsgExitMySight(bool /*bDie*/) {
  SetHide(true, true);
  LeaveScene();
}

// --- At the hero's heels ---

void CAPet::Update(float fTime, float fElsp) {
  constexpr float kThinks = 0.5f; // seconds
  SetUpdateTime(fTime, fElsp);
  CVisibleBiology::Update(fTime, fElsp);
  m_fThinkGap += fElsp;
  if (m_fThinkGap < kThinks) return;
  m_fThinkGap = 0;
  const HeroBody* hero = HeroBody::Get();
  if (hero && !IsInState(StateID_Move)) Follow(*hero);
}

void CAPet::Follow(const CBiology& hero) {
  const Vector3 his = hero.GetPos(), way = his - GetPos();
  if (way.Length() <= kLeash) return;
  const Vector3 goal = his - way.Normalized() * (kLeash / 2);
  SetMoveTo(goal.x, goal.z, true);
}

void GameAPetMgr::Show(uint64_t uid, int32_t kind) {
  constexpr float kBeside = 0.6f;
  CleanUp(false);
  const HeroBody* hero = HeroBody::Get();
  if (kind && hero) EnterScene(*Create(uid, kind), hero->GetPos().x - kBeside, hero->GetPos().z - kBeside, 0);
}

} // namespace orvane

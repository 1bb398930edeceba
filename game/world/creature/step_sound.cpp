#include "game/world/creature/step_sound.h"

#include "engine/resources/res_infos_resource.h"
#include "engine/world/sound_manager.h"
#include "engine/world/terrain_entity.h"
#include "game/world/hero/hero_body.h"
#include "platform/collision/collider.h"
#include "platform/collision/collisions.h"
#include "platform/drawing/renderer.h"
#include "platform/random.h"

#include <algorithm>

namespace orvane {

static std::string_view GroundAt(const MeshVertex& corner) {
  constexpr float kPathEdge = 1, kWetSand = 2.9f;
  if (corner.surface == Surface::Wood) return "wood";
  if (corner.surface != Surface::Ground) return "stone";
  return corner.uv.y < kWetSand ? "water" : corner.uv.x < kPathEdge ? "stone" : "grass";
}

// Ways over a bridge or a stair have no picture of their own: that of the whole thing tells what they are made of.
static std::string_view GroundBelow(Vector3 feet) {
  constexpr float kReach = 0.5f;
  const auto hit = Collisions::GetInstance().FirstHit(feet + Vector3{0, kReach, 0}, {0, -1, 0}, 2 * kReach,
                                                      1u << TerrainEntity::kLayer);
  if (!hit) return {};
  const auto* picture = hit->collider->Object().GetComponentAbove<MeshRenderer>();
  const std::shared_ptr<const Mesh> mesh = picture ? picture->GetMesh() : nullptr;
  if (!mesh || mesh->vertices.empty()) return "stone";
  const Vector3 place = picture->Object().ToLocal(hit->point);
  return GroundAt(*std::ranges::min_element(
      mesh->vertices, {}, [&](const MeshVertex& corner) { return (corner.position - place).SqrLength(); }));
}

void SoundStep(Vector3 feet) {
  constexpr float kHeard = 14;
  constexpr int kVariants = 4;
  const HeroBody* hero = HeroBody::Get();
  if (!hero || (hero->GetPos() - feet).Length() > kHeard) return;
  const std::string_view ground = GroundBelow(feet);
  if (ground.empty()) return; // in the air
  const std::string name = "mus_step_" + std::string(ground) + "_" + std::to_string(Random::Range(1, kVariants + 1));
  const ResInfo::Ptr sound = ResInfosResource::GetResInfo(name, true);
  if (!sound) return;
  SoundManager& sounds = SoundManager::GetInstance();
  if (SoundEntity* step = sounds.Find(sounds.PlaySound(sound->nResID, eSG_Effect))) step->SetPos(feet);
}

} // namespace orvane

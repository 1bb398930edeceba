// What lies under the pointer.
#include "game/world/hero/world_pick.h"

#include "engine/config/globle_config.h"
#include "engine/world/entity.h"
#include "game/core/game_main.h"
#include "game/ui/hot_key_manager.h"
#include "game/world/hero/hero_body.h"
#include "game/world/registry/biologies.h"
#include "platform/collision/collider.h"
#include "platform/collision/collisions.h"
#include "platform/drawing/camera.h"
#include "platform/input.h"
#include "platform/ui/ui_root.h"

#include <algorithm>
#include <charconv>
#include <numbers>

namespace orvane {

// Layers of the scenes.
static const uint32_t kGround = 0xC0001B00, kCreatures = 0x8200, kHiding = 0x2100;

WorldPick& WorldPick::GetInstance() { return SingleInstance<WorldPick>(); }

void WorldPick::Update() {
  ProcessRayCheck();
  ProcessTransparentObjs();
}

// Asking has an effect: the hot keys are told the answer each time.
bool WorldPick::IsFocusInUI() {
  const bool over = UiRoot::GetInstance().IsOverWidget();
  HotKeyManager::GetInstance().SetLastHitUI(over);
  return over;
}

// It climbs from the collider's object through its parents and stops at the first helper. If that
// one belongs to something other than an entity, the answer is null and no higher parent is tried.
static Entity* EntityOf(const Collider& collider) {
  for (const SceneObject* object = &collider.Object(); object; object = object->Parent())
    if (const auto* helper = object->GetComponent<GameObjectHelper>())
      return dynamic_cast<Entity*>(helper->GetHelpObject());
  return nullptr;
}

// The scene object carries the creature's id as decimal text. An object without this text, or with
// one that does not begin with a number, is no creature.
static CBiology* CreatureOf(const Collider& collider) {
  const Entity* entity = EntityOf(collider);
  const std::string* text = entity ? entity->GetUserString("LogicModelID") : nullptr;
  uint64_t id = 0;
  if (!text || std::from_chars(text->data(), text->data() + text->size(), id).ec != std::errc()) return nullptr;
  return FindBiology(id);
}

// Calls found(hit) for all that the line into the picture meets, the nearest first, as long as that answers true.
template <class F> static void VisitHits(const std::vector<Vector3>& way, uint32_t layers, F found) {
  for (size_t i = 1; i < way.size(); i++) {
    const Vector3 step = way[i] - way[i - 1];
    // Each leg of the way is searched and sorted by itself, since distances count from the start
    // of the leg. As the legs follow one another, the whole order is still the nearest first.
    std::vector<RayHit> hits = Collisions::GetInstance().AllHits(way[i - 1], step.Normalized(), step.Length(), layers);
    std::ranges::sort(hits, {}, &RayHit::distance);
    for (const RayHit& hit : hits)
      if (!found(hit)) return;
  }
}

static Vector2 PointerPixels() { // from the lower left corner
  const Input& input = Input::GetInstance();
  // A single touch takes the place of the pointer; with none or several the pointer itself counts.
  const Vector2 place = input.Touches().size() == 1 ? input.Touches()[0].position : input.Pointer();
  return {place.x, Camera::Screen().y - place.y};
}

std::optional<Vector3> WorldPick::PointAtHeight(float y) {
  const Camera* camera = Camera::Main();
  const std::vector<Vector3> way = camera ? camera->WayInto(PointerPixels()) : std::vector<Vector3>();
  for (size_t i = 1; i < way.size(); i++) {
    const Vector3 from = way[i - 1], step = way[i] - from;
    // This is the share of the leg at which the height is reached: from 10 down by 20, height 0
    // lies at 0.5. A level leg gets -1 and is passed over.
    const float part = step.y != 0 ? (y - from.y) / step.y : -1;
    if (part >= 0 && part <= 1) return from + step * part;
  }
  return std::nullopt;
}

bool WorldPick::ProcessRayCheck() {
  // The old result goes first, so that a check that gives up below leaves nothing picked.
  m_curPickResult = {};
  const Camera* camera = Camera::Main();
  const Vector2 pixels = PointerPixels(), screen = Camera::Screen();
  const bool onScreen = pixels.x >= 0 && pixels.y >= 0 && pixels.x < screen.x && pixels.y < screen.y;
  // The widgets are asked last, so the hot keys hear nothing when an earlier condition already
  // fails.
  if (!camera || !onScreen || !GameMain::GetInstance().CanProcessInput || IsFocusInUI()) return false;
  const std::vector<Vector3> way = camera->WayInto(pixels);
  VisitHits(way, kGround, [&](const RayHit& hit) {
    m_curPickResult.CurPickPos = hit.point;
    m_curPickResult.bPickTerrain = true;
    // The nearest ground is enough, so the visit ends here.
    return false;
  });
  CBiology* picked = nullptr;
  VisitHits(way, kCreatures, [&](const RayHit& hit) {
    CBiology* creature = CreatureOf(*hit.collider);
    if (!creature || creature->IsDied() || creature->IsMainRole()) return true;
    // All hits are looked at, because one farther away wins if its number is lower. Among equals
    // the nearer stays, as it was met first.
    if (!picked || GetBiologySelectPrority(creature) < GetBiologySelectPrority(picked)) picked = creature;
    return true;
  });
  m_curPickResult.CurPickCreature = picked;
  // False speaks only of creatures; the ground may have been found all the same.
  return picked;
}

void WorldPick::ProcessTransparentObjs() {
  const Camera* camera = Camera::Main();
  if (!GlobleConfig::s_bTransparentEnabled || !camera || !HeroBody::Get()) return;
  std::vector<Ref<Entity>> near;
  // An entity can have several colliders, so it is entered only once.
  for (const Collider* collider :
       Collisions::GetInstance().Within(camera->Object().Position(), std::numbers::pi_v<float>, kHiding))
    if (Entity* entity = EntityOf(*collider); entity && std::ranges::find(near, entity) == near.end())
      near.push_back(entity);
  // Only the differences from the last frame are touched. If A and B were see-through and now B
  // and C are near, A gets its material back, C is changed and B stays as it is.
  for (const Ref<Entity>& entity : m_lstTransparencyEntity)
    if (entity && std::ranges::find(near, entity) == near.end()) entity->RestoreMaterial();
  for (const Ref<Entity>& entity : near)
    if (std::ranges::find(m_lstTransparencyEntity, entity) == m_lstTransparencyEntity.end())
      entity->ApplyMaterial(ST_TRANSPARENT);
  m_lstTransparencyEntity = std::move(near);
}

} // namespace orvane

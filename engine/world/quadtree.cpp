/*
 * Sorts entity infos by their boxes into a tree of quarters and creates, switches off or deletes
 * their entities as the main camera's frustum moves over it. Init makes the root, Build files a
 * Record for each info that fits, ProcessVisible walks the tree, and Shutdown deletes what still
 * has a handle. They share one Tree, so Init must come before Build, which adds nothing without a
 * root.
 */
#include "engine/world/quadtree.h"

#include "engine/core/debug_custom.h"
#include "engine/world/entity_manager.h"
#include "platform/drawing/camera.h"
#include "platform/single_instance.h"

#include <array>

namespace orvane {

namespace {

// A handle of 0 means not created; a handle without shown means created but switched off, and only
// then does the hidden time grow.
struct Record {
  std::shared_ptr<EntityBaseInfo> info;
  Bounds bounds;
  uint32_t handle = 0; // 0 for nothing to see
  bool shown = false;
  float hidden = 0; // seconds
};

struct TreeNode {
  Bounds bounds;
  int32_t level = 0;
  bool busy = false; // something in it was shown lately
  std::vector<Record> records;
  std::array<std::unique_ptr<TreeNode>, 4> children;
};

struct Tree {
  std::unique_ptr<TreeNode> root;
  int32_t maxLevel = 4;
  bool looked = false, firstLoaded = false;
};

using Planes = std::array<Camera::Plane, 6>;

} // namespace

static Tree& TheTree() { return SingleInstance<Tree>(); }

// --- Building ---

void Quadtree::Init(Vector3 center, Vector3 size, int32_t levels) {
  Shutdown();
  // The root has level 0, so with 4 levels maxLevel is 5 and the deepest nodes, at level 4, are
  // 1/16 of the map along x and z.
  TheTree().maxLevel = levels + 1;
  TheTree().root = std::make_unique<TreeNode>(TreeNode{{center, size}});
}

int32_t Quadtree::MaxLOD() { return TheTree().maxLevel; }

static bool Touch(const Bounds& a, const Bounds& b) {
  const Vector3 gap = a.center - b.center, reach = (a.size + b.size) * 0.5f;
  // Boxes that only share a face touch as well, so one exactly on the line between two quarters
  // stays in their parent.
  return std::fabs(gap.x) <= reach.x && std::fabs(gap.y) <= reach.y && std::fabs(gap.z) <= reach.z;
}

// Quarters over the ground, all as high as the whole.
static Bounds Quarter(const Bounds& whole, size_t index) {
  const float x = index < 2 ? 0.25f : -0.25f, z = index % 2 == 0 ? 0.25f : -0.25f;
  return {whole.center + Vector3{whole.size.x * x, 0, whole.size.z * z},
          {whole.size.x / 2, whole.size.y, whole.size.z / 2}};
}

// The deepest node that holds the whole box; null for one outside.
static TreeNode* Trace(TreeNode& node, const Bounds& box, int32_t maxLevel) {
  size_t touched = 0, count = 0;
  for (size_t i = 0; i < 4; i++)
    if (Touch(Quarter(node.bounds, i), box)) touched = i, count++;
  if (count == 0) return nullptr;
  // In a map 100 wide around 0, a box 10 wide at x 30, z 30 goes down into the quarter from 0 to
  // 50 and stays there, as its edge at 25 touches the next split.
  if (count > 1 || node.level + 1 == maxLevel) return &node;
  std::unique_ptr<TreeNode>& child = node.children[touched];
  if (!child) child = std::make_unique<TreeNode>(TreeNode{Quarter(node.bounds, touched), node.level + 1});
  return Trace(*child, box, maxLevel);
}

static std::string Text(Vector3 v) {
  return "(" + std::to_string(v.x) + ", " + std::to_string(v.y) + ", " + std::to_string(v.z) + ")";
}

void Quadtree::Build(const EntityInfoList& entities) {
  Tree& tree = TheTree();
  tree.looked = tree.firstLoaded = false;
  if (!tree.root) return;
  for (const auto& info : entities) {
    const Bounds box = info->Bound();
    if (TreeNode* node = Trace(*tree.root, box, tree.maxLevel))
      node->records.push_back({info, box});
    else
      DebugCustom::LogError(info->m_strName + ",无法找到场景节点,位置：" + Text(box.center) + "大小：" +
                            Text(box.size));
  }
}

// --- Each frame ---

static void Show(Record& record) {
  EntityManager& entities = EntityManager::GetInstance();
  if (!record.handle) {
    const uint32_t handle = entities.CreateEntity(eStaticEntity, {}, record.info);
    Entity* entity = entities.GetEntity(handle, true);
    // The handle in the record is still 0 here, so the next frame in view tries again.
    if (!entity) {
      DebugCustom::LogWarning("CreateEntity Fail");
      return;
    }
    entity->SetCacheTime(Quadtree::kKeptHidden);
    record.handle = handle;
  } else if (!record.shown) {
    if (Entity* entity = entities.GetEntity(record.handle, true)) entity->SetActive(true);
  }
  record.shown = true;
}

static void Forget(Record& record, bool reuse) {
  EntityManager& entities = EntityManager::GetInstance();
  // The entity must be looked up before the next line, which sets the handle to 0.
  if (Entity* entity = entities.GetEntity(record.handle, true); entity && !reuse) entity->SetCacheTime(0);
  entities.DeleteEntity(std::exchange(record.handle, 0), true);
  record.shown = false;
}

// Answers whether there is still something to hide or to forget.
static bool Hide(Record& record, float dt) {
  if (!record.handle) return false;
  if (record.shown) {
    if (Entity* entity = EntityManager::GetInstance().GetEntity(record.handle, true)) entity->SetActive(false);
    record.shown = false;
    // Counting starts the frame after hiding: with a dt of 0.5 the 20th step reaches exactly 10
    // and keeps the entity, the 21st forgets it.
    record.hidden = 0;
  } else if ((record.hidden += dt) > Quadtree::kKeptHidden) {
    Forget(record, true);
  }
  return record.handle != 0;
}

static void Cull(TreeNode& node, const Planes& planes, float dt, bool visible) {
  // A busy node is visited out of view too, until its records have no handles left; without that
  // they would stay shown.
  if (visible || node.busy) {
    node.busy = false;
    for (Record& record : node.records) {
      if (visible && Camera::Touches(planes, record.bounds))
        Show(record), node.busy = true;
      else
        node.busy |= Hide(record, dt);
    }
  }
  for (const auto& child : node.children)
    if (child) Cull(*child, planes, dt, Camera::Touches(planes, child->bounds));
}

void Quadtree::ProcessVisible(float dt) {
  Tree& tree = TheTree();
  const Camera* camera = Camera::Main();
  if (tree.root && camera) Cull(*tree.root, camera->FrustumPlanes(), dt, true);
  tree.looked = true;
}

static bool Waits(const TreeNode& node) {
  for (const Record& record : node.records) {
    // Only shown records count, so a model still loading out of view holds nothing up.
    const Entity* entity = record.shown ? EntityManager::GetInstance().GetEntity(record.handle, true) : nullptr;
    if (entity && entity->IsLoading()) return true;
  }
  for (const auto& child : node.children)
    if (child && Waits(*child)) return true;
  return false;
}

bool Quadtree::IsFirstLoaded() {
  Tree& tree = TheTree();
  // Once true, the answer stays until the next Build, even if later entities load.
  if (!tree.firstLoaded) tree.firstLoaded = tree.looked && (!tree.root || !Waits(*tree.root));
  return tree.firstLoaded;
}

static void ForgetAll(TreeNode& node) {
  for (Record& record : node.records)
    if (record.handle) Forget(record, false);
  for (const auto& child : node.children)
    if (child) ForgetAll(*child);
}

void Quadtree::Shutdown() {
  // The root leaves the shared Tree first, so it is already null there while the entities are
  // deleted.
  if (const std::unique_ptr<TreeNode> root = std::move(TheTree().root)) ForgetAll(*root);
}

} // namespace orvane

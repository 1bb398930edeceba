// Entities: before their model comes, with it, and after.
#include "engine/core/stream_wrapper.h"
#include "engine/resources/all_resource_kinds.h"
#include "engine/world/component_entity.h"
#include "engine/world/effect_object.h"
#include "engine/world/static_entity.h"
#include "platform/animation/motion_player.h"
#include "platform/drawing/camera.h"
#include "platform/drawing/mesh.h"
#include "platform/drawing/world.h"
#include "platform/face.h"
#include "platform/navigation/nav_agent.h"
#include "platform/navigation/navigation.h"
#include "tests/support/world_test.h"

using namespace orvane;

namespace {

// Takes entities through their whole life: created from a description, given a model some frames
// later, moved, dressed with parts and effects, drawn, and deleted or parked. Model registers a
// resource and returns its id, Info turns that id into a description, and Make or
// m_entities.CreateEntity builds the entity. Loading goes on over frames, so the tests wait with
// FramesUntil before they look at parts or effects. Deleted things are checked through Ref,
// because a raw pointer cannot tell that its object has gone.
class EntityTest : public WorldTest {};

// Builds one triangle tied to one named bone. The colour serves as a tag by which the piece can be
// found again in a combined mesh.
Mesh BodyPart(const char* bone, uint8_t color) {
  Mesh mesh;
  mesh.vertices.resize(3);
  for (MeshVertex& vertex : mesh.vertices) vertex.color[0] = color;
  mesh.indices = {0, 1, 2};
  mesh.parts = {{0, 3}};
  mesh.bones = {{bone, {}, {}}};
  return mesh;
}

} // namespace

TEST_F(EntityTest, TheDescriptionStandsForTheModelUntilItComes) {
  const uint32_t box =
      Model(eRT_Model, "mdl_box", "<object name='box'> <object name='Root_node' position='0 1 0'/> </object>");
  int told = 0;
  const auto info = Info(box, {1, 2, 3});
  info->m_UserObject = 7;
  // The callback adds the user value only if the entity is ready by then. Reaching 7 thus shows
  // that it was called, that m_UserObject came along and that the model was there.
  const uint32_t handle = m_entities.CreateEntity(
      eDynamicEntity,
      [&](Entity& entity, const std::any& user) { told += entity.IsInited() * std::any_cast<int>(user); }, info);
  Entity* entity = m_entities.GetEntity(handle, false);
  ASSERT_TRUE(entity);
  // With true, an entity that still waits for its model is not handed out.
  EXPECT_EQ(m_entities.GetEntity(handle, true), nullptr);
  EXPECT_FALSE(entity->IsInited());
  EXPECT_EQ(entity->GetPos(), Vector3(1, 2, 3));
  // Position and rotation set before the model comes are kept by the entity and must survive its
  // arrival.
  entity->SetRot(Quaternion::FromYaw(90));
  ASSERT_TRUE(FramesUntil([&] { return told == 7; }));
  EXPECT_EQ(entity->GetObject()->Position(), Vector3(1, 2, 3));
  // GetPos answers for the child Root_node, which lies 1 above the object: 2 + 1 = 3.
  EXPECT_EQ(entity->GetPos(), Vector3(1, 3, 3)) << "its root node";
  EXPECT_EQ(entity->GetObject()->Parent()->Name(), "DynamicEntity");

  // Despite the name, a Ref does not keep its object alive; it turns empty when the object is
  // destroyed.
  const Ref<Entity> kept = entity;
  const Ref<SceneObject> model = entity->GetObject();
  // With true, the call leaves this dynamic entity alive; with false, it is destroyed at once, and
  // its model is gone after the next frame.
  m_entities.DeleteEntity(handle, true); // it does not stand there
  EXPECT_TRUE(kept);
  m_entities.DeleteEntity(handle, false);
  EXPECT_FALSE(kept);
  Frame();
  EXPECT_FALSE(model);

  const uint32_t unseen = m_entities.CreateEntity(
      eDynamicEntity, [&](Entity&, const std::any&) { told++; }, Info(box));
  // Deleting the entity before its model arrives also cancels the callback, so told stays at 7
  // however many frames follow.
  m_entities.DeleteEntity(unseen, false);
  for (int i = 0; i < 10; i++) Frame();
  EXPECT_EQ(told, 7);
  // A kind that cannot be created this way yields kNoEntity, not an entity without a model.
  EXPECT_EQ(m_entities.CreateEntity(eShatterEntity, {}, Info(box)), kNoEntity);
}

TEST_F(EntityTest, APropThatComesBackSoonKeepsItsModel) {
  const uint32_t tree = Model(eRT_Model, "mdl_tree", "<object name='tree'/>");
  auto* entity = Make<StaticEntity>(eStaticEntity, Info(tree, {}, true));
  EXPECT_EQ(entity->GetObject()->Layer(), 8);
  entity->SetCacheTime(10);
  const SceneObject* model = entity->GetObject();
  // Here true parks the static entity: its object is only switched off and waits for the cache
  // time of 10 to run out.
  m_entities.DeleteEntity(entity->GetEntityHandle(), true);
  EXPECT_FALSE(model->ActiveInHierarchy());
  Frame(6);

  bool told = false;
  // Only 6 of the 10 have passed, so the parked entity is taken again. It is ready already, hence
  // the callback runs inside CreateEntity and the model is the same object at the new position.
  const uint32_t again = m_entities.CreateEntity(
      eStaticEntity, [&](Entity&, const std::any&) { told = true; }, Info(tree, {5, 0, 0}, true));
  EXPECT_TRUE(told) << "at once";
  ASSERT_EQ(m_entities.GetEntity(again, true), entity);
  EXPECT_EQ(entity->GetObject(), model);
  EXPECT_EQ(model->Position(), Vector3(5, 0, 0));
  entity->SetCacheTime(10);
  m_entities.DeleteEntity(again, true);
  // The reference is taken while the entity still exists; after 11, more than its cache time, it
  // must be empty.
  const Ref<Entity> parked = entity;
  Frame(11);
  EXPECT_FALSE(parked);
}

TEST_F(EntityTest, ItStandsOnTheGroundOrWhereItWasHeldUp) {
  const uint32_t box = Model(eRT_Model, "mdl_box", "<object name='box'/>");
  auto* entity = Make<DynamicEntity>(eDynamicEntity, Info(box));
  // The arguments are x, z and height. Without ground the request is remembered, and the first
  // frame after the ground appears carries it out.
  entity->SetPos(3, 4, 0); // there is no ground yet
  EXPECT_EQ(entity->GetPos(), Vector3());
  StandOn(1);
  Frame();
  // The entity is put 0.3 above the ground at 1.
  EXPECT_NEAR((entity->GetPos() - Vector3{3, 1.3f, 4}).Length(), 0, 1e-4);
  entity->SetPos(3, 4, 5);
  // A requested height above that level is kept, so 5 stays 5 over ground at 1. Once the ground is
  // at 6 the request lies below it, and 6.3 counts.
  EXPECT_NEAR(entity->GetPos().y, 5, 1e-4);
  StandOn(6);
  entity->SetPos(3, 4, 5);
  EXPECT_NEAR(entity->GetPos().y, 6.3f, 1e-4);

  entity->SetPosWithFloorHeight(4, 4);
  // This way of placing uses the ground itself, without the 0.3.
  EXPECT_NEAR(entity->GetPos().y, 6, 1e-4);
  StandOn(4.5f);
  entity->SetPosWithFloorHeight(5, 4);
  // The floor is now 1.5 lower than the entity. It moves to the new x but keeps its height of 6,
  // and the log says that the distance is too large.
  EXPECT_NEAR((entity->GetPos() - Vector3{5, 6, 4}).Length(), 0, 1e-4);
  EXPECT_TRUE(m_log.Has("距离太大"));
}

TEST_F(EntityTest, ItWalksOnceTheSceneHasWays) {
  const uint32_t walker = Model(eRT_Model, "mdl_walker", "<object name='walker'> <NavAgent/> </object>");
  auto* entity = Make<DynamicEntity>(eDynamicEntity, Info(walker));
  StandOn(0);
  entity->SetPos(3, 4, 0);
  Frame();
  // The agent stays off as long as there is no navigation mesh for it to stand on.
  EXPECT_FALSE(entity->GetNavAgent()->Enabled());
  NavGround floor;
  // Two triangles make a 9 by 9 square from the origin, which includes the entity's place at x 3,
  // z 4.
  floor.ground = {{{0, 0, 0}, {0, 0, 9}, {9, 0, 9}}, {{0, 0, 0}, {9, 0, 9}, {9, 0, 0}}};
  const int32_t ways = Navigation::GetInstance().Add(BuildNavMesh(floor));
  Frame();
  EXPECT_TRUE(entity->GetNavAgent()->Enabled());
  EXPECT_TRUE(entity->GetNavAgent()->OnMesh());
  Navigation::GetInstance().Remove(ways);
}

TEST_F(EntityTest, PartsHangOnTheirBonesAndCanBeMoved) {
  const uint32_t body = Model(
      eRT_Bone, "skn_body",
      "<object name='body'> <SkinnedRenderer/> <object name='R_hand_node'/> <object name='B_md_node'/> </object>");
  const uint32_t sword = Model(eRT_AttachCompenont, "am_sword", "<object name='sword'> <MeshRenderer/> </object>");
  SceneObject::Create("first scene object")->AddComponent<ResourceAsync>();
  auto* entity = Make<ComponentEntity>(eComponentEntity, Info(body));
  entity->ChangeComponent(eComponent_Attatch_Hand_r, *ResInfosResource::GetResInfo(sword));
  // The part may carry its own name or the one of a copy, so both are accepted.
  ASSERT_TRUE(FramesUntil([&] { return entity->GetBind("sword") || entity->GetBind("sword(Clone)"); }));
  const SceneObject* hand = entity->GetObject()->Child("R_hand_node");
  const SceneObject* back = entity->GetObject()->Child("B_md_node");
  EXPECT_EQ(hand->Children().size(), 1u);
  EXPECT_TRUE(entity->AttachComponentToBone(eComponent_Attatch_Hand_r, EB_back));
  // Moving a part to the bone where it already hangs succeeds and does not add it twice.
  EXPECT_TRUE(entity->AttachComponentToBone(eComponent_Attatch_Hand_r, EB_back));
  EXPECT_EQ(back->Children().size(), 1u);
  // No part was put into the wing slot, so there is nothing to move.
  EXPECT_FALSE(entity->AttachComponentToBone(eComponent_Attatch_Wing, EB_back));
  entity->RemoveComponent(eComponent_Attatch_Hand_r);
  Frame();
  EXPECT_TRUE(back->Children().empty());
}

TEST_F(EntityTest, APartThatIsReplacedBringsItsEffectAlong) {
  const uint32_t body =
      Model(eRT_Bone, "skn_man", "<object name='body'> <SkinnedRenderer/> <object name='R_hand_node'/> </object>");
  // Each sword has an edge node named after itself, so looking for that node tells which of the
  // two hangs on the body.
  const auto sword = [&](const std::string& name) {
    return Model(eRT_AttachCompenont, name,
                 "<object name='" + name + "'> <object name='" + name + "_edge'/> </object>");
  };
  const uint32_t old = sword("am_old"), better = sword("am_new");
  const uint32_t glow = Model(eRT_Effect, "vfx_edge", "<object name='glow'/>");
  SceneObject::Create("first scene object")->AddComponent<ResourceAsync>();
  auto* entity = Make<ComponentEntity>(eComponentEntity, Info(body));
  entity->ChangeComponent(eComponent_Attatch_Hand_r, *ResInfosResource::GetResInfo(old));
  ASSERT_TRUE(FramesUntil([&] { return entity->GetBind("am_old_edge"); }));
  // The effect is to sit on a node that belongs to the new sword, so it can only be bound after
  // that sword has come.
  entity->ChangeComponent(eComponent_Attatch_Hand_r, *ResInfosResource::GetResInfo(better), glow, "am_new_edge");
  EXPECT_TRUE(FramesUntil([&] {
    const SceneObject* edge = entity->GetBind("am_new_edge");
    return edge && !edge->Children().empty();
  }));
  EXPECT_FALSE(entity->GetBind("am_old_edge"));
}

TEST_F(EntityTest, AModelIsDrawnAlone) {
  Mesh sign;
  for (const Vector2 corner : {Vector2{-1, 0}, {-1, 2}, {1, 2}, {1, 0}})
    sign.vertices.push_back({.position = {corner.x, corner.y, 0}, .normal = {0, 0, -1}, .color = {160, 20, 20, 0}});
  sign.indices = {0, 1, 2, 0, 2, 3};
  sign.parts = {{0, 6}};
  sign.UpdateBounds();
  const uint32_t model = Model(eRT_Model, "mdl_sign", "<object name='sign'> <MeshRenderer mesh='sign'/> </object>",
                               {{"sign.mesh", WriteMesh(sign)}});
  const auto* entity = Make<DynamicEntity>(eDynamicEntity, Info(model, {7, 3, 9}));
  DrawList list;
  entity->DrawMesh(list, {20, 10, 60, 80});
  const Picture picture = OpenHeadless(100, 100)->Capture(list);
  // Takes the red byte of a pixel. The limit of 60 leaves room for the shading of the sign's 160.
  const auto red = [&](size_t x, size_t y) { return (picture.pixels.at(y * 100 + x) >> 16 & 0xFF) > 60; };
  // The sign is 2 by 2. Scaled to the height of 80 it is also 80 wide, so a place 60 wide cuts 10
  // off each side. Its position in the world, {7, 3, 9}, has no influence.
  EXPECT_TRUE(red(50, 50) && red(25, 14) && red(75, 86)) << "as high as the place, and cut off at its sides";
  EXPECT_FALSE(red(50, 5) || red(10, 50));
}

TEST_F(EntityTest, ItIsStillSeenInTheFrameAfterItWasInView) {
  const uint32_t model = Model(eRT_Model, "mdl_pot", "<object name='pot'> <MeshRenderer/> </object>");
  auto* entity = Make<DynamicEntity>(eDynamicEntity, Info(model, {0, 0, 5}));
  SceneObject::Create("camera")->AddComponent<Camera>();
  // Being seen is noted while the world is drawn, so each step needs a frame and then a drawing.
  const auto frame = [] {
    Frame();
    DrawList list;
    DrawWorld({180, 320}, list);
  };
  frame();
  EXPECT_TRUE(entity->IsStillSee());
  entity->GetObject()->SetPosition({0, 0, -5});
  frame();
  // It is behind the camera now, but the frame before still counts; only the second frame out of
  // view turns the answer.
  EXPECT_TRUE(entity->IsStillSee());
  frame();
  EXPECT_FALSE(entity->IsStillSee());
}

TEST_F(EntityTest, SkinnedPartsBecomeOneMesh) {
  const uint32_t body =
      Model(eRT_Bone, "skn_bones",
            "<object name='body'> <SkinnedRenderer/> <object name='chest'/> <object name='head'/> </object>");
  const auto part = [&](const std::string& name, const char* bone, uint8_t color) {
    return Model(eRT_SkinnedCompenont, name, "<object name='p'> <SkinnedRenderer mesh='" + name + "_mesh'/> </object>",
                 {{name + "_mesh.mesh", WriteMesh(BodyPart(bone, color))}});
  };
  const uint32_t coat = part("sm_coat", "chest", 1), hat = part("sm_hat", "head", 2),
                 robe = part("sm_robe", "chest", 3);
  SceneObject::Create("first scene object")->AddComponent<ResourceAsync>();
  auto* entity = Make<ComponentEntity>(eComponentEntity, Info(body));
  const auto* whole = entity->GetObject()->GetComponent<SkinnedRenderer>();
  // Lists the colour tags of the combined mesh in the order of its parts, or nothing while there
  // is no mesh yet.
  const auto colors = [&] {
    std::string text;
    if (const auto mesh = whole->GetMesh())
      for (const Mesh::Part& piece : mesh->parts)
        text += std::to_string(mesh->vertices[mesh->indices[piece.first]].color[0]);
    return text;
  };
  entity->ChangeComponent(eComponent_SkinMesh_body, *ResInfosResource::GetResInfo(coat));
  ASSERT_TRUE(FramesUntil([&] { return colors() == "1"; }));
  entity->ChangeComponent(eComponent_SkinMesh_head, *ResInfosResource::GetResInfo(hat));
  ASSERT_TRUE(FramesUntil([&] { return colors() == "12"; }));
  // The bones are those of the body: the hat's "head" was matched by name to the body's own child.
  EXPECT_EQ(whole->Bones()[1].Get(), entity->GetObject()->Child("head"));
  entity->ChangeComponent(eComponent_SkinMesh_body, *ResInfosResource::GetResInfo(robe));
  // The coat's piece is gone and the robe's comes after the hat's, so "12" turns into "23".
  ASSERT_TRUE(FramesUntil([&] { return colors() == "23"; }));
}

TEST_F(EntityTest, AnActionCallsBackOnceAtItsPointOrWhenItIsReplaced) {
  const uint32_t body =
      Model(eRT_Bone, "skn_old", "<object name='body'> <MotionPlayer motions='moves'/> </object>",
            {{"moves.motions", WriteMotions({{"wave", 2, false, {}, {}}, {"stand", 1, true, {}, {}}})}});
  SceneObject::Create("first scene object")->AddComponent<ResourceAsync>();
  auto* entity = Make<BoneEntity>(eBoneEntity, Info(body));
  int calls = 0;
  const auto wave = std::make_shared<AnimationAction>();
  wave->strFull = "wave";
  // Half of a motion of 2 seconds puts the point at 1 second: nine frames of 0.1 stay before it,
  // and four more pass it.
  wave->eevttime_percent = 0.5f;
  wave->m_EventCallBack = [&](AnimationAction&) { calls++; };
  EXPECT_TRUE(entity->SyncAction(wave));
  for (int i = 0; i < 9; i++) Frame(0.1);
  EXPECT_EQ(calls, 0);
  for (int i = 0; i < 4; i++) Frame(0.1);
  EXPECT_EQ(calls, 1);
  // The action is started again but replaced before its point, and the replacement makes the
  // second call. The 3 seconds afterwards must not bring a third.
  entity->SyncAction(wave);
  const auto missing = std::make_shared<AnimationAction>();
  missing->strFull = "dance";
  EXPECT_TRUE(entity->SyncAction(missing)) << "it stands instead";
  EXPECT_EQ(calls, 2);
  for (int i = 0; i < 30; i++) Frame(0.1);
  EXPECT_EQ(calls, 2);
}

TEST_F(EntityTest, EffectsFollowTheirBoneAndComeHomeWhenItsOwnerGoes) {
  const uint32_t body = Model(eRT_Model, "mdl_body", "<object name='body'> <object name='Bind_bone'/> </object>");
  EffectData row;
  row.nResID = Model(eRT_Effect, "vfx_glow", "<object name='glow'/>");
  row.eLiveType = eELT_Time;
  row.fLiveTime = 2;
  auto* entity = Make<DynamicEntity>(eDynamicEntity, Info(body));
  BindEffectObject effect(1, &row);
  ASSERT_TRUE(effect.Init(false));
  SceneObject* bone = entity->GetObject()->Child("Bind_bone");
  effect.Bind(bone, entity);
  ASSERT_TRUE(FramesUntil([&] { return !bone->Children().empty(); }));
  // 1.5 is within the life of 2; the next update brings the sum to 2.5 and ends it.
  effect.Update(0, 1.5f);
  EXPECT_TRUE(effect.IsAlive());
  effect.Update(0, 1);
  EXPECT_FALSE(effect.IsAlive());
  // The effect hangs below the owner's bone. Its object must not be destroyed with the owner but
  // go back under "EffectEntity".
  m_entities.DeleteEntity(entity->GetEntityHandle(), false);
  Frame();
  ASSERT_TRUE(effect.GetEntity()->GetObject());
  EXPECT_EQ(effect.GetEntity()->GetObject()->Parent()->Name(), "EffectEntity");
}

TEST_F(EntityTest, DescriptionsKeepTheirForm) {
  EntityBaseInfo info;
  info.m_strName = "house";
  info.m_vSize = {1, 2, 3};
  info.ilayer = 29;
  std::string bytes;
  StreamWrapper out(bytes);
  info.Save(out);
  // The name is the only part of variable length here, and it is written without a terminator.
  EXPECT_EQ(bytes.size(), EntityBaseInfo::kSmallestRecord + info.m_strName.size());
  EntityBaseInfo read;
  // A string_view opens the stream for reading, whereas the string above is written to.
  StreamWrapper in{std::string_view(bytes)};
  read.Load(in);
  EXPECT_EQ(read.m_strName, "house");
  EXPECT_EQ(read.ilayer, 29);
  EXPECT_EQ(read.Bound().size, Vector3(1, 2, 3));
}

// Creatures with models: which of them answers, what goes along, and how one walks and dies.
#include "engine/world/effect_object.h"
#include "game/core/game_data.h"
#include "game/ui/game_logic_manager.h"
#include "game/world/creature/step_sound.h"
#include "game/world/creature/visible_biology.h"
#include "game/world/hero/hero_body.h"
#include "platform/drawing/renderer.h"
#include "platform/navigation/navigation.h"
#include "platform/ui/widgets.h"
#include "tests/support/heard_sounds.h"
#include "tests/support/world_test.h"

#include <map>

using namespace orvane;

namespace {

class Villager : public CVisibleBiology {
public:
  Villager(uint64_t id, uint32_t resource) : CVisibleBiology(id), m_resource(resource) {}
  bool InitConfigureAndChangeModel() override { return CreateBody(eBoneEntity, m_resource); }
  bool IsDied() const override { return m_died; }
  float GetNameOffset() const override { return 10; }
  void SetName() override { m_Name = "船夫"; }
  void Mount(uint32_t horse) { Put(Ride, horse); }
  void Put(Model model, uint32_t resource) {
    auto info = std::make_shared<EntityBaseInfo>();
    info->m_nResID = resource;
    m_models[model].Create(eDynamicEntity, info);
  }
  bool m_died = false;

private:
  uint32_t m_resource;
};

class VisibleBiologyTest : public WorldTest {
protected:
  VisibleBiologyTest() {
    ObjectState::RegisterAllStateFunc();
    m_figure = Model(
        eRT_Model, "mdl_villager",
        "<object name='villager'> <SkinnedRenderer/> <NavAgent speed='4'/>"
        " <CharacterController radius='0.4' height='1.8' center='0 0.9 0'/> <object name='Bind_bone'/> </object>");
    m_villager = std::make_unique<Villager>(7, m_figure);
    EXPECT_TRUE(m_villager->InitConfigureAndChangeModel());
  }
  ~VisibleBiologyTest() override { m_villager->Destroy(); }
  void Live(int frames) {
    for (int i = 0; i < frames; i++) {
      Frame(0.05);
      const Clock& clock = Clock::GetInstance();
      m_villager->Update(clock.Time(), clock.Delta());
    }
  }
  void Arrive() {
    EXPECT_TRUE(FramesUntil([&] { return m_villager->IsInited(); }));
  }

  uint32_t m_figure = 0;
  std::unique_ptr<Villager> m_villager;
};

} // namespace

TEST_F(VisibleBiologyTest, TheMountCarriesPlaceAndTurnAsLongAsItIsThere) {
  StandOn(0);
  Arrive();
  EXPECT_FLOAT_EQ(m_villager->fInteractiveRadius, 0.4f);
  EXPECT_FLOAT_EQ(m_villager->fInteractiveHeight, 1.8f);
  EXPECT_EQ(*m_villager->GetEntity()->GetUserString("LogicModelID"), "7");
  m_villager->SetPos(3, 4, 0);
  EXPECT_NEAR(m_villager->GetPos().x, 3, 1e-3);

  m_villager->Mount(Model(eRT_Model, "mdl_horse", "<object name='horse'/>"));
  m_villager->SetPos(9, 4, 0);
  m_villager->SetRot(Quaternion::FromYaw(90));
  EXPECT_NEAR(m_villager->GetPos().x, 9, 1e-3);
  EXPECT_NEAR(m_villager->GetEularAngle(), 90, 1e-2);
  EXPECT_NEAR(m_villager->GetEntity()->GetPos().x, 3, 1e-3) << "the body rides";

  m_villager->SetActive(false);
  EXPECT_FALSE(m_villager->GetEntity()->IsActive());
  EXPECT_FALSE(m_villager->ModelOf(CVisibleBiology::Ride)->IsActive());
}

TEST_F(VisibleBiologyTest, ItsNameStandsOverItsHeadAsLongAsItIsSeen) {
  RegisterWidgets();
  SceneObject* layout = SceneObject::Create("main");
  SceneObject* label = SceneObject::Create("BiologyHUD", layout);
  SceneObject* name = SceneObject::Create("m_nameGO", label);
  name->SetTag("UI/BiologyHUD");
  name->AddComponent<Label>();
  GameData::GetInstance().SetGameMainUI(layout);
  GameLogicManager::GetInstance().InitAllLogicsData();
  Arrive();
  const BiologyHUD* shown = m_villager->GetCreatureTitleModule();
  ASSERT_TRUE(shown);
  EXPECT_EQ(shown->m_ui.m_nameGO->Text(), "[ffffff]船夫[-]");
  const auto isSeen = [&] {
    Live(1);
    return shown->IsNameVisible();
  };
  EXPECT_TRUE(isSeen());
  m_villager->SetActive(false);
  EXPECT_FALSE(isSeen());
  m_villager->SetActive(true);
  EXPECT_TRUE(isSeen());
  m_villager->m_died = true;
  EXPECT_FALSE(isSeen());
  m_villager->Destroy();
  EXPECT_FALSE(m_villager->GetCreatureTitleModule());
}

TEST_F(VisibleBiologyTest, EffectsThatCameFirstWaitForTheBody) {
  EffectData row;
  row.nResID = Model(eRT_Effect, "vfx_aura", "<object name='aura'/>");
  BindEffectObject aura(1, &row);
  aura.Init(false);
  m_villager->BindEffect(aura);
  Arrive();
  const SceneObject* bone = m_villager->GetEntity()->GetObject()->Child("Bind_bone");
  EXPECT_TRUE(FramesUntil([&] { return !bone->Children().empty(); }));
}

TEST_F(VisibleBiologyTest, ItWalksWhereTheServerSendsItAndFallsWhenItDies) {
  StandOn(0);
  Navigation::GetInstance().Add(BuildNavMesh(CollectNavGround(*m_ground, 1u << 30)));
  Arrive();
  m_villager->SetPos(0, 0, 0);
  m_villager->EnterScene();
  Live(5);
  m_villager->MoveToPos(4, 0, eCM_auto);
  Live(60);
  EXPECT_NEAR((m_villager->GetPos() - Vector3{4, 0, 0}).Length(), 0, 0.3f);
  EXPECT_NEAR(m_villager->GetEularAngle(), 90, 2) << "it looks where it goes";

  m_villager->m_died = true;
  Live(3);
  EXPECT_TRUE(m_villager->IsInState(StateID_Die));
  m_villager->LeaveScene();
  Live(4);
  EXPECT_TRUE(m_villager->Killed());
  m_villager->Destroy();
  Frame();
  EXPECT_EQ(m_entities.GetEntitysNum(), 0u);
}

TEST_F(VisibleBiologyTest, FeetSoundLikeTheGround) {
  StandOn(0);
  Arrive();
  const HeroBody hero(1); // stands there, too
  std::map<uint32_t, std::string> steps;
  for (const std::string ground : {"grass", "stone", "wood", "water"})
    for (const char number : {'1', '2', '3', '4'})
      steps[Put(eRT_Sound, "mus_step_" + ground + "_" + number, {})] = ground;
  const auto heard = [&] {
    std::string grounds;
    for (const uint32_t sound : HeardSounds()) grounds += steps[sound] + " ";
    return grounds;
  };
  const auto step = [&](Surface surface, Vector2 distances) { // from the middle of the path, and from water
    Mesh ground;
    ground.vertices = {{.uv = distances, .surface = surface}};
    m_ground->GetOrAddComponent<MeshRenderer>()->SetMesh(std::make_shared<const Mesh>(ground));
    m_villager->GetEntity()->GetObject()->Send({.operation = "LeftFootOnGround"});
  };
  step(Surface::Ground, {7, 9});
  step(Surface::Ground, {0.4f, 9});
  step(Surface::Ground, {7, 2.6f});
  step(Surface::Wood, {});
  step(Surface::Rock, {});
  EXPECT_EQ(heard(), "grass stone water wood stone ");

  const Vector3 here = m_villager->GetPos();
  SoundStep(here + Vector3{0, 3, 0});
  SoundStep(here + Vector3{30, 0, 0});
  EXPECT_EQ(heard(), "grass stone water wood stone ") << "in the air, and far from the hero";
}

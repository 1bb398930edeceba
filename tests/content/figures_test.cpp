// The figures of the sample content: they can do what the game asks of them, and stay above the ground.
#include "engine/config/globle_config_ip.h"
#include "game/core/first_scene.h"
#include "game/tables/skill_tables.h"
#include "platform/animation/animator.h"
#include "platform/drawing/mesh.h"
#include "platform/drawing/renderer.h"
#include "platform/world_components.h"
#include "tests/content/packed_content.h"
#include "tests/support/places.h"

#include <algorithm>
#include <filesystem>

using namespace orvane;

namespace {

class FiguresTest : public PackedContentTest {
protected:
  FiguresTest() { RegisterWorldComponents(); }

  struct Figure {
    std::string name;
    SceneObject* object;
    const SkinnedRenderer* body; // null for a weapon on show
    std::shared_ptr<const MotionSet> motions;

    const Motion* Find(std::string_view clip) const {
      const auto found = std::ranges::find(*motions, clip, &Motion::name);
      return found == motions->end() ? nullptr : &*found;
    }
  };
  static Figure Load(const std::string& name) {
    SceneObject* object = BuildFromBundle("figures/" + name + ".vxpak");
    const Animator* animator = object ? object->GetComponent<Animator>() : nullptr;
    return {name, object, object ? object->GetComponent<SkinnedRenderer>() : nullptr,
            animator ? FindMotions(animator->ControllerName()) : nullptr};
  }
  static std::vector<std::string> Names() {
    std::vector<std::string> names;
    for (const auto& file : std::filesystem::directory_iterator(InBuild("content/figures")))
      if (const std::string name = file.path().stem(); name.starts_with("skn_")) names.push_back(name);
    return names;
  }
};

} // namespace

static float LowestCorner(const Mesh& mesh, const std::vector<Matrix>& pose) {
  float lowest = 9;
  for (const MeshVertex& corner : mesh.vertices) {
    float height = 0;
    for (size_t i = 0; i < 4; i++)
      if (corner.weights[i])
        height += (pose[corner.bones[i]] * corner.position).y * static_cast<float>(corner.weights[i]) / 255;
    lowest = std::min(lowest, height);
  }
  return lowest;
}

TEST_F(FiguresTest, KnowTheStatesOfCreaturesAndStayAboveTheGround) {
  for (const std::string& name : Names()) {
    const Figure figure = Load(name);
    ASSERT_TRUE(figure.object && figure.motions && figure.Find("stand")) << name;
    if (!figure.body) continue;
    for (const char* state : {"born", "standby", "move", "warn", "attackby", "attacked", "die", "down", "up", "dodge",
                              "stun", "hitfly", "attack01", "attack02", "attack03", "skill01", "skill02", "superskill"})
      EXPECT_TRUE(figure.Find(state)) << name << " " << state;
    for (const Ref<SceneObject>& bone : figure.body->Bones()) EXPECT_TRUE(bone) << name;

    for (const char* clip : {"stand", "attack01", "down", "die"}) {
      const Motion& motion = *figure.Find(clip);
      for (size_t frame : {size_t(0), motion.Frames() / 2, motion.Frames() - 1}) {
        for (const Motion::Track& track : motion.tracks) {
          SceneObject* bone = figure.object->FindBelow(track.bone);
          ASSERT_TRUE(bone) << name << " " << track.bone;
          bone->SetLocalRotation(track.rotations[frame]);
          if (!track.positions.empty()) bone->SetLocalPosition(track.positions[frame]);
        }
        std::vector<Matrix> pose;
        figure.body->AddPose(pose);
        const float lowest = LowestCorner(*figure.body->GetMesh(), pose);
        EXPECT_GT(lowest, std::string_view(clip) == "stand" ? -0.03f : -0.25f) << name << " " << clip << " " << frame;
        EXPECT_LT(lowest, 0.1f) << name << " " << clip << " " << frame;
      }
    }
    figure.object->DestroyNow();
  }
}

// Without the right moment in its clip a blow does no harm.
TEST_F(FiguresTest, StrikeWhenTheSkillsWaitForIt) {
  ASSERT_TRUE(LoadConfig(eRT_MainVersionInfo, GlobleConfig_IP::m_strMainVerInfo));
  ASSERT_TRUE(LoadConfig(eRT_CsvList, GlobleConfig_IP::s_CsvPackFile));
  for (const char* name :
       {"skn_swordsman", "skn_bandit", "skn_monk", "skn_healer", "skn_archer", "skn_wolf", "skn_snake"}) {
    const Figure figure = Load(name);
    for (const CClientSkillPair& skill : CClientSkillTable::Rows()) {
      if (skill.m_strcastAction.empty()) continue;
      const Motion* clip = figure.Find(skill.m_strcastAction);
      ASSERT_TRUE(clip) << name << " " << skill.m_strcastAction;
      for (const HitPointFeedback& feedback : skill.m_listHitPointReAction)
        for (const HitPointFeedbackParam& reaction : feedback.m_ListFeedbackParam) {
          EXPECT_EQ(std::ranges::count(clip->events, reaction.m_strEventName, &Motion::Event::argument), 1)
              << name << " " << clip->name << " " << reaction.m_strEventName;
          EXPECT_TRUE(figure.Find(reaction.m_strFeedbackActionName)) << reaction.m_strFeedbackActionName;
        }
    }
  }
}

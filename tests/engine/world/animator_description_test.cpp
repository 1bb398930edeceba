// Descriptions of animation controllers.
#include "engine/world/animator_controller_helper.h"
#include "platform/name_hash.h"
#include "tests/support/log_capture.h"

#include <gtest/gtest.h>

using namespace orvane;

// Reads one XML description through AnimatorControllerHelper::Read and checks the parameters,
// state names, lengths and transitions that come out. The text holds the awkward cases: a
// parameter and a clip named twice, a type the reader does not know, a state outside the base
// layer and one with nothing in it. The second test cuts single attributes out of the same text,
// so their spelling there must match this one.
static const std::string kDescription = R"(<AnimatorControls>
  <AnimatorParms>
    <ControlParam Name="iState" Type="Int"/> <ControlParam Name="iState" Type="Bool"/>
    <ControlParam Name="odd" Type="Curve"/>
  </AnimatorParms>
  <AnimClips><AnimParam ClipName="stand" ClipTime="1.5"/><AnimParam ClipName="stand" ClipTime="9"/></AnimClips>
  <States>
    <State StateName="stand" StateMachine="Base Layer" PlaySubStateTime="4">
      <StateInfo bBlendTree="False" BlendTreeType="0"><AnimClipNames><Clip ClipName="stand"/></AnimClipNames></StateInfo>
      <StateTransitions>
        <T FromState="move" InStateMachine="Base Layer" TransitionDuration="0.2">
          <C ConditionEvent="iState" ConditionData="1" ConditionMode="6" ExitTime="0"/></T>
      </StateTransitions>
    </State>
    <State StateName="hit" StateMachine="Combo" PlaySubStateTime="0.7">
      <StateTransitions><T><C ConditionEvent="late" ConditionData="0" ConditionMode="5" ExitTime="1"/></T></StateTransitions>
    </State>
    <State StateName="empty" StateMachine="Base Layer"/>
  </States>
</AnimatorControls>)";

TEST(AnimatorDescriptionTest, NamesParametersClipsAndStates) {
  LogCapture log;
  const auto helper = AnimatorControllerHelper::Read(*XML::Read(kDescription));
  ASSERT_TRUE(helper);
  EXPECT_EQ(helper->m_DicAnimParam.Find("iState")->m_iParamType, strAnimParmParamType::Int) << "the first one counts";
  EXPECT_EQ(helper->m_DicAnimParam.Find("odd")->m_iParamType, strAnimParmParamType::None);
  std::vector<std::string> names;
  helper->GetAllStateNames(names);
  // A state outside "Base Layer" is listed as name|machine, and the state without content is left
  // out.
  EXPECT_EQ(names, std::vector<std::string>({"stand", "hit|Combo"}));
  EXPECT_EQ(helper->GetStateActionLength("stand"), 1.5f) << "the clip's length, not the state's";
  // This state has no clip, so its PlaySubStateTime of 0.7 counts; "stand" takes 1.5 from the
  // first of its two clip entries, not 9 or 4.
  EXPECT_EQ(helper->GetStateActionLength("hit|Combo"), 0.7f);
  EXPECT_EQ(helper->GetStateActionLength("none"), 0);
  const StateInfo& stand = *helper->m_StatesInfo.Find("stand");
  EXPECT_TRUE(stand.m_bCanBePlayedForClient);
  EXPECT_EQ(stand.m_stateTranstions[0].m_Conditions[0].m_strConditionEventHashID, NameHash("iState"));
  EXPECT_EQ(stand.m_stateMotion.m_strAnimClips, std::vector<std::string>{"stand"});
  EXPECT_FALSE(helper->m_StatesInfo.Find("hit|Combo")->m_bCanBePlayedForClient);
}

TEST(AnimatorDescriptionTest, AMissingNumberRefusesTheWhole) {
  LogCapture log;
  for (const char* damage : {" ClipTime=\"1.5\"", " ConditionMode=\"6\"", " BlendTreeType=\"0\""}) {
    std::string text = kDescription;
    // If the attribute were no longer in the text, find would give npos and erase would throw.
    text.erase(text.find(damage), std::string_view(damage).size());
    EXPECT_FALSE(AnimatorControllerHelper::Read(*XML::Read(text))) << damage;
  }
  // A foreign root element is no failure: the result exists.
  EXPECT_TRUE(AnimatorControllerHelper::Read(*XML::Read("<Other/>")));
}

// Tweens, animations and effects: how they run and when they say that they are over.
#include "tests/platform/ui/ui_fixture.h"

using namespace orvane;

TEST_F(UiTest, ATweenReportsOnlyTheRunThatEnds) {
  SceneObject* marker = SceneObject::Create("marker");
  TweenPosition* tween = TweenPosition::Begin(*marker, 1, {100, 0, 0});
  int finished = 0;
  tween->OnFinished().Set([&] { finished++; });
  Frame(0); // no time, no progress
  Frames(5, 0.1);
  EXPECT_NEAR(marker->LocalPosition().x, 50, 0.01);
  tween->SetEnabled(false);
  Frames(10, 0.1);
  EXPECT_EQ(finished, 0);

  tween->SetRun(marker->LocalPosition(), {50, 30, 0}, 0.2f);
  tween->ResetToBeginning();
  tween->PlayForward();
  Frames(3, 0.1);
  EXPECT_EQ(finished, 1);
  EXPECT_EQ(marker->LocalPosition(), (Vector3{50, 30, 0}));
  EXPECT_FALSE(tween->Enabled());
}

TEST_F(UiTest, ATweenGoesOnFromItsHandler) {
  // A marker that walks from point to point; two of them are the same.
  SceneObject* marker = SceneObject::Create("marker");
  TweenPosition* tween = TweenPosition::Begin(*marker, 0, {});
  std::vector<Vector3> way{{10, 0, 0}, {10, 0, 0}, {10, 20, 0}};
  tween->OnFinished().Set([&] {
    if (way.empty()) return;
    tween->SetRun(marker->LocalPosition(), way.front(), 0.1f);
    tween->ResetToBeginning();
    tween->SetEnabled(true);
    way.erase(way.begin());
  });
  Frames(4, 0.1); // a step without a distance takes one frame, however long it should last
  EXPECT_TRUE(way.empty());
  EXPECT_EQ(marker->LocalPosition(), (Vector3{10, 20, 0}));
}

TEST_F(UiTest, BlinkingNeverEnds) {
  SceneObject* object =
      Build(R"(<object><Widget/><TweenAlpha from="1" to="0" duration="0.4" style="pingpong"/></object>)");
  Widget* widget = object->GetComponent<Widget>();
  Frames(4, 0.1);
  EXPECT_NEAR(widget->Alpha(), 0, 0.01);
  Frames(2, 0.1);
  EXPECT_NEAR(widget->Alpha(), 0.5, 0.01);
  Frames(4, 0.1);
  EXPECT_NEAR(widget->Alpha(), 0.5, 0.01);
  EXPECT_TRUE(object->GetComponent<TweenAlpha>()->Enabled());
}

TEST_F(UiTest, EasesStartAndEndWhereTheyShould) {
  for (const Ease ease :
       {Ease::Linear, Ease::In, Ease::Out, Ease::InOut, Ease::Spring, Ease::OutSine, Ease::InOutElastic}) {
    EXPECT_NEAR(EaseValue(ease, 0), 0, 1e-5);
    EXPECT_NEAR(EaseValue(ease, 1), 1, 1e-5);
  }
  EXPECT_GT(EaseValue(Ease::Spring, 0.3f), 1);
}

TEST_F(UiTest, APlayedClipMovesItsObjectAndReportsItsEnd) {
  SceneObject* toast = Build(R"(<object position="5 0 0"><Widget/><PlayAnimation/>
      <Animation clips="rise 0.5; position 0 0,0,0 0.5 0,40,0; alpha 0 1 0.25 1 0.5 0 | still 0.3"/></object>)");
  PlayAnimation* play = toast->GetComponent<PlayAnimation>();
  int finished = 0;
  play->OnFinished().Add([&] { finished++; });
  for (int round = 1; round <= 2; round++) {
    play->Play();
    Frames(3, 0.125);
    EXPECT_NEAR(toast->LocalPosition().y, 30, 0.01);
    EXPECT_NEAR(toast->GetComponent<Widget>()->Alpha(), 0.5, 0.01);
    EXPECT_EQ(finished, round - 1);
    Frames(3, 0.125);
    EXPECT_EQ(finished, round);
  }
  play->SetClipName("still");
  play->Play();
  Frames(2, 0.125);
  play->Play(); // anew
  Frames(1, 0.125);
  EXPECT_EQ(finished, 2);
  Frames(2, 0.125);
  EXPECT_EQ(finished, 3);
  play->SetClipName("nonsense");
  play->Play();
  Frame();
  EXPECT_EQ(finished, 4);
}

TEST_F(UiTest, AnEffectEndsOnceUnlessItIsSwitchedOff) {
  SceneObject* object = Build(R"(<object><EffectHost enabled="false" lifeTime="1" offset="0 5 0"/></object>)");
  EffectHost* host = object->GetComponent<EffectHost>();
  int finished = 0;
  host->OnFinished().Add([&] { finished++; });
  host->SetEnabled(true);
  const Ref<SceneObject> effect = SceneObject::Create("sparks");
  host->SetEffect(effect.Get());
  EXPECT_EQ(effect->LocalPosition(), (Vector3{0, 5, 0}));
  Clock::GetInstance().SetTimeScale(0); // effects run on in a halted game
  Frames(9, 0.1);
  host->Restart();
  Frame(0.1);
  EXPECT_FALSE(effect);
  Frames(8, 0.1);
  EXPECT_EQ(finished, 0);
  Frames(5, 0.1);
  EXPECT_EQ(finished, 1);

  host->SetEnabled(true);
  Frames(5, 0.1);
  object->SetActive(false);
  Frames(20, 0.1);
  EXPECT_EQ(finished, 1);
}

TEST_F(UiTest, ARunningSpriteShowsTheFramesOfItsPrefix) {
  SceneObject* object = Build(R"(<object><Atlas texture="t" sprites="007b 0 0 1 1; 008a 0 0 1 1; 007a 0 0 1 1"/>
      <Sprite atlas="."/><SpriteAnimation prefix="007" rate="10"/></object>)");
  std::string shown;
  for (int i = 0; i < 4; i++) {
    Frame(0.1);
    shown += object->GetComponent<Sprite>()->SpriteName() + " ";
  }
  EXPECT_EQ(shown, "007b 007a 007b 007a ");
}

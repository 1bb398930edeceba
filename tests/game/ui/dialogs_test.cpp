// The windows that tell and ask the player something, and those that make him wait.
#include "game/slots/battle_slots.h"
#include "game/slots/hero_slots.h"
#include "game/tables/all_table_defines.h"
#include "game/tables/all_tables.h"
#include "game/tables/client_texts.h"
#include "game/tables/text_ids/talents.h"
#include "game/ui/common/bull.h"
#include "game/ui/common/help_tips.h"
#include "game/ui/common/input_message_box.h"
#include "game/ui/common/loading_map.h"
#include "game/ui/common/waiting_reche.h"
#include "game/ui/message_box.h"
#include "game/ui/message_tips.h"
#include "game/ui/window_table.h"
#include "tests/game/ui/window_fixture.h"

using namespace orvane;

namespace {

class DialogsTest : public WindowTest {
protected:
  DialogsTest() {
    MakeWindows();
    m_box = MessageBoxLogic::GetInstance();
  }
  std::function<void(bool)> Note() {
    return [this](bool yes) { m_answers += yes ? "yes " : "no "; };
  }
  std::string Buttons(const AnswerBoxUI& ui) {
    std::string shown;
    for (const auto* button :
         {&ui.Button_Confirm, &ui.Button_Cancle, &ui.Button_Yes, &ui.Button_No, &ui.Button_Accept, &ui.Button_Reject})
      if (button->GetObject()->ActiveSelf()) shown += button->GetObject()->Name().substr(7) + " ";
    return shown;
  }

  MessageBoxLogic* m_box;
  std::string m_answers;
};

} // namespace

TEST_F(DialogsTest, EachButtonHasItsAnswer) {
  struct Case {
    eShowYesOrNoType type;
    const char* shown;
    const char* button;
    const char* answer;
  };
  for (const Case& test : std::vector<Case>{{eTypeConfirm, "Confirm ", "Button_Confirm", "yes "},
                                            {eTypeCancel, "Cancle ", "Button_Cancle", "no "},
                                            {eTypeYesNo, "Yes No ", "Button_No", "no "},
                                            {eTypeAcceptReject, "Accept Reject ", "Button_Accept", "yes "}}) {
    m_answers.clear();
    m_box->Show("t", "text", Note(), test.type);
    EXPECT_EQ(Buttons(*m_box->GetUI()), test.shown);
    EXPECT_EQ(m_box->GetUI()->Label_MessageInfo->Text(), "text");
    for (int i = 0; i < 4; i++) Frame(); // reading takes longer than a double click
    Click(m_box->GetObjByName(test.button));
    EXPECT_EQ(m_answers, test.answer);
    EXPECT_FALSE(m_box->IsShow());
  }
}

TEST_F(DialogsTest, AnAnswerMayShowTheNextBox) {
  m_box->Show("1", "", [&](bool) { m_box->Show("2", "", Note()); });
  Frame();
  Click(m_box->GetObjByName("Button_Confirm"));
  EXPECT_TRUE(m_box->IsShow());
  EXPECT_EQ(m_box->GetUI()->Label_Title->Text(), "2");
  Click(m_box->GetObjByName("Button_Confirm"));
  EXPECT_EQ(m_answers, "yes ");

  m_box->Show("3", "", Note());
  m_box->SetVisible(false); // by somebody else: nobody is told
  m_box->Show("4", "");
  Frame();
  Click(m_box->GetObjByName("Button_Confirm"));
  EXPECT_EQ(m_answers, "yes ");
}

TEST_F(DialogsTest, AnAnswerMayEndAllWindows) {
  MessageTipsLogic::Toast("waits");
  m_box->Show("", "", [&](bool) { m_mainUI->DestroyNow(); });
  Frame();
  Click(m_box->GetObjByName("Button_Confirm"));
  m_box->Show("", "", Note());
  for (const WindowEntry& entry : kWindowTable) FindLogic(entry.id)->SetVisible(true);
  for (int i = 0; i < 5; i++) Frame();
  EXPECT_FALSE(m_box->IsShow());
}

TEST_F(DialogsTest, AStickyBoxStaysUntilItIsReleased) {
  m_box->Show("", "", Note(), eTypeYesNo, false, true);
  Frame();
  Click(m_box->GetObjByName("Button_Yes"));
  Click(m_box->GetObjByName("Button_Yes"));
  EXPECT_EQ(m_answers, "yes ");
  EXPECT_TRUE(m_box->IsShow());
  m_box->ClearEnable();
  EXPECT_FALSE(m_box->IsShow());
}

TEST_F(DialogsTest, NoticesWaitUntilTheyAreRead) {
  const auto shown = [&] { return m_box->IsShow() ? m_box->GetUI()->Label_MessageInfo->Text() : ""; };
  const auto press = [&](const char* button) {
    for (int i = 0; i < 4; i++) Frame();
    Click(m_box->GetObjByName(button));
    Frame();
  };
  m_box->Show("", "question", Note(), eTypeYesNo);
  m_box->AddNotice("1");
  m_box->AddNotice("2");
  EXPECT_EQ(shown(), "question");
  press("Button_Yes");
  EXPECT_EQ(m_answers, "yes ");
  EXPECT_EQ(shown(), "1");
  m_box->SetVisible(false); // with all windows, as the hero goes to another map
  Frame();
  EXPECT_EQ(shown(), "1");
  press("Button_Confirm");
  EXPECT_EQ(shown(), "2");
  Click(m_box->GetObjByName("Button_Confirm"));
  EXPECT_EQ(shown(), "2") << "that was the rest of a double click";
  press("Button_Confirm");
  EXPECT_EQ(shown(), "");
}

TEST_F(DialogsTest, WhileTheHeroIsDeadOnlyAButtonClosesTheBox) {
  m_box->Show("1", "", Note());
  HeroSlots::Get().isDead = [] { return true; };
  m_box->Show("2", "", Note());
  m_box->SetVisible(false);
  EXPECT_TRUE(m_box->IsShow());
  EXPECT_EQ(m_box->GetUI()->Label_Title->Text(), "1");
  m_box->Show("3", "", Note(), eTypeConfirm, true);
  EXPECT_EQ(m_box->GetUI()->Label_Title->Text(), "3");
  Frame();
  Click(m_box->GetObjByName("Button_Confirm"));
  EXPECT_FALSE(m_box->IsShow());
  EXPECT_EQ(m_answers, "yes ");
}

TEST_F(DialogsTest, TypedTextIsThereWhenTheAnswerComes) {
  auto* box = InputMessageBoxLogic::GetInstance();
  const auto read = [&](bool yes) { m_answers += box->InputValue() + (yes ? "+" : "-"); };
  box->Show("", "", eTypeConfirm, read);
  box->Show("", "", eTypeYesNo, read);
  EXPECT_EQ(Buttons(*box->GetUI()), "Yes No ");
  box->GetUI()->InputLabel->SetValue("delete");
  Frame();
  Click(box->GetObjByName("Button_No"));
  EXPECT_EQ(m_answers, "delete-");
  EXPECT_FALSE(box->IsShow());
  box->Show("", "", eTypeYesNo, read);
  EXPECT_EQ(box->InputValue(), "");
}

TEST_F(DialogsTest, ABulletinHidesItsEmptyTitleAndHelpShowsAClientText) {
  auto* bull = WZ_BullLogic::GetInstance();
  bull->ShowBull("", "a\\nb", false);
  EXPECT_EQ(bull->GetUI()->Label_Info->Text(), "a\nb");
  EXPECT_FALSE(bull->GetUI()->Label_Title.GetObject()->ActiveSelf());
  EXPECT_FALSE(bull->GetUI()->Sprite_BullBg.GetObject()->ActiveSelf());
  Frame();
  Click(bull->GetObjByName("Button_Close"));
  EXPECT_FALSE(bull->IsShow());

  AllTableDefines::RegisteAllTables();
  CsvManager::GetInstance()
      .GetOrCreateGetCsv(eTable_String_client)
      ->Load("a,b,c,d\nID,EnumType,Info,InfoES\nint,string,string,string\n1256,,help,\n", "texts");
  auto* help = HelpTipsLogic::GetInstance();
  help->ShowOrHide(true, eEnumType_TianShu_Help);
  EXPECT_EQ(help->GetUI()->Label_HelpInfoDesc->Text(), "help");
}

// --- Toasts ---

namespace {

class ToastsTest : public DialogsTest {
protected:
  std::vector<std::string> Shown() {
    std::vector<std::string> texts;
    for (SceneObject* toast : m_tips->GetUI()->Panel_MessageTips.GetObject()->Children())
      texts.push_back(toast->GetComponentBelow<Label>()->Text());
    return texts;
  }
  MessageTipsLogic* m_tips = MessageTipsLogic::GetInstance();
};

} // namespace

TEST_F(ToastsTest, OneAfterTheOtherAndNeverMoreThanSix) {
  for (int i = 0; i < 10; i++) m_tips->ShowTips(std::to_string(i));
  EXPECT_TRUE(Shown().empty());
  Frame(0.1);
  EXPECT_EQ(Shown(), std::vector<std::string>{"0"});
  Frame(0.3);
  EXPECT_EQ(Shown().size(), 1u);
  Frame(0.11);
  EXPECT_EQ(Shown().size(), 2u);
  for (int i = 0; i < 8; i++) Frame(0.41);
  EXPECT_EQ(Shown(), (std::vector<std::string>{"4", "5", "6", "7", "8", "9"}));
}

TEST_F(ToastsTest, BattlesAndLoadingHoldThemBack) {
  bool fight = true;
  BattleSlots::Get().isFight = [&] { return fight; };
  MessageTipsLogic::Toast("reward");
  m_tips->ShowTips("now");
  m_tips->ShowTips("nothing", MessageTipsLogic::eType_Max);
  for (int i = 0; i < 3; i++) Frame(0.5);
  EXPECT_EQ(Shown(), std::vector<std::string>{"now"});
  fight = false;
  for (int i = 0; i < 3; i++) Frame(0.5);
  EXPECT_EQ(Shown(), (std::vector<std::string>{"now", "reward"}));

  GameMain::GetInstance().SwitchGameState(eGameState::eLoading);
  m_tips->ShowTips("lost");
  m_tips->ShowTips("kept");
  Frame(0.1);
  GameMain::GetInstance().SwitchGameState(eGameState::eGame);
  Frame(0.3);
  EXPECT_TRUE(Shown().empty());
  Frame(0.2);
  EXPECT_EQ(Shown(), std::vector<std::string>{"kept"});
}

TEST_F(ToastsTest, WhatWaitsIsSeenAfterTheStateOfTheGameChanged) {
  m_tips->ShowTips("old");
  m_tips->ShowTips("new");
  Frame();
  FindLogic(eUI_MessageTips)->SetVisible(false); // as all windows
  EXPECT_TRUE(Shown().empty());
  Frame(0.5);
  EXPECT_TRUE(m_tips->IsShow());
  EXPECT_EQ(Shown(), std::vector<std::string>{"new"});
}

// --- Waiting ---

TEST_F(DialogsTest, APurchaseWaitsSixSeconds) {
  auto* waiting = WaitingRecheLogic::GetInstance();
  waiting->ShowWaitInfo(true, "a");
  Frame(5);
  waiting->ShowWaitInfo(true, "b");
  Click(waiting->GetObjByName("Button_Close"));
  Frame(5.799);
  EXPECT_TRUE(waiting->IsShow());
  Frame(0.001);
  EXPECT_FALSE(waiting->IsShow());
}

TEST_F(DialogsTest, TheLoadingWindowHidesWhenTheMapIsThere) {
  auto* loading = LoadingMapLogic::GetInstance();
  GameMain& game = GameMain::GetInstance();
  const auto show = [&] {
    game.SwitchGameState(eGameState::eFight);
    game.SwitchGameState(eGameState::eLoading);
    loading->SetVisible(false);
    Frame();
    EXPECT_TRUE(loading->IsShow());
  };
  show();
  loading->SetLoadingInfo("step ", 0.5f, false);
  EXPECT_EQ(loading->GetUI()->pb_val->Text(), "step 50.00%");
  game.SetLoginingMap(false);
  Frame();
  EXPECT_FALSE(loading->IsShow());
  EXPECT_EQ(loading->GetUI()->pb_val->Text(), "");

  for (eGameState next : {eGameState::eFight, eGameState::eLogin}) { // nobody reports these maps
    show();
    game.SwitchGameState(next);
    Frame();
    EXPECT_FALSE(loading->IsShow());
  }

  show();
  loading->SetVisible(true); // changed his mind
  game.SetLoginingMap(false);
  Frame();
  EXPECT_TRUE(loading->IsShow());
}

TEST_F(WindowTest, TipsChangeWheneverTheLoadingWindowIsShown) {
  LoadTable("LoadingTips", "0,tip,\n");
  MakeWindows();
  auto* loading = LoadingMapLogic::GetInstance();
  for (int time = 0; time < 2; time++) {
    loading->SetVisible(true);
    loading->SetLoadingInfo("old");
    Frame(3.1);
    EXPECT_EQ(loading->GetUI()->tips->Text(), "tip");
    loading->SetVisible(false);
  }
}

// The people of the world talk: the server leads, the player answers, and quests go on.
#include "game/data/npc_info_mgr.h"
#include "game/data/quests/quest_mgr.h"
#include "game/features/main_screens/main_menu.h"
#include "game/features/main_screens/travel.h"
#include "game/features/talk/npc_chat_window.h"
#include "game/tables/task_tables.h"
#include "game/tables/text_ids/world.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/game_ui_manager.h"
#include "game/ui/window_ids/battle.h"
#include "game/world/main_role_player.h"
#include "game/world/registry/npc_mgr.h"
#include "net/messages/character_updates.h"
#include "net/messages/item_requests.h"
#include "net/messages/shop_replies.h"
#include "net/messages/world.h"
#include "platform/files.h"
#include "tests/support/client_test.h"
#include "tests/support/places.h"

using namespace orvane;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct TalkTest : PlayTest {
  static constexpr int32_t kGirl = 6, kGirlOnServer = 106;

  TalkTest() {
    LoadContentTable("Npc");
    std::string tasks;
    for (int id = 3100; id < 3106; id++)
      tasks += TableRow<CTaskHelpPair>({{"Id", std::to_string(id)}, {"TaskType", "3"}});
    LoadTable("TaskHelp", tasks);
    m_socket.m_peer = nullptr;
    MsgAllNpcOnTheMap people;
    people.infos.emplace_back();
    people.infos[0].stNpcId = kGirlOnServer;
    people.infos[0].szName = "Ann";
    people.wNpcCount = 1;
    CNpcInfoMgr::Instance().CleaNpcInfos();
    Receive(people);
    m_socket.m_sent.clear();
  }

  // A quest of two steps, which the girl gives and takes back.
  void AddQuest(int16_t id, int32_t state, const std::string& need = "", const std::string& name = "") {
    const std::string script = "[Name] " + (name.empty() ? std::to_string(id) : name) +
                               "\n[State] 0 a\n[State] 1 b\n[State] 2 c\n" + need + "\n[State] -1 d";
    CQuestMgr::Instance().ParseQuest(script, static_cast<uint32_t>(id));
    CMainRolePlayer::Get()->ChangeQuestState(id, state);
    for (int8_t step : {0, 2})
      CNpcInfoMgr::Instance().FindNpcInfo(kGirlOnServer)->vectorRelateQuestInfo.push_back({id, step});
  }
  void Say(MsgAckScript::EType type, const std::string& text) {
    MsgAckScript page;
    page.byType = static_cast<uint8_t>(type);
    page.stNpcId = kGirlOnServer;
    page.SetString(text);
    Receive(page);
  }
  void Greet() {
    MsgScriptReqShowQuestDlg greeting;
    greeting.stNpcId = kGirlOnServer;
    greeting.szInfo = "Hello";
    Receive(greeting);
  }
  std::vector<std::string> Answers() const {
    std::vector<std::string> texts;
    if (!m_window->IsShow()) return texts;
    for (SceneObject* row : m_window->GetUI()->Grid_AskInfo.GetObject()->Children())
      if (row->ActiveSelf()) texts.push_back(row->GetComponent<AskInfoCtrl>()->Label_Ask->Text());
    return texts;
  }
  void Answer(size_t row) {
    Frames(0.4); // he reads
    Tap(row);
  }
  void Tap(size_t row) {
    SceneObject* chosen = m_window->GetUI()->Grid_AskInfo.GetObject()->Children()[row];
    SendEvent(*chosen, [](WidgetEvents& events) { events.OnClick(); });
    Frame();
  }

  WZ_NpcChatDialogLogic* m_window = WZ_NpcChatDialogLogic::GetInstance();
};

} // namespace

TEST_F(TalkTest, PagesComeAndAnswersGo) {
  WZ_NpcChatDialogData::GetInstance().SetNpc(kGirl, kGirlOnServer);
  Frame();
  EXPECT_EQ(Sent<MsgReqScript>().stNpcId, kGirlOnServer);
  EXPECT_EQ(Sent<MsgReqScript>().chSelItem, -1);
  EXPECT_EQ(Sent<MsgReqScript>().stCanChooseRewardIndex, 1);
  Say(MsgAckScript::eAskQuestion, "Evening^yes no yes maybe");
  EXPECT_THAT(Answers(), ElementsAre("yes", "no", "maybe"));
  EXPECT_EQ(m_window->GetUI()->Label_ChatInfo->Text(), "Evening");
  EXPECT_EQ(m_window->GetUI()->Label_NpcName->Text(), "Ann");
  Answer(2);
  EXPECT_EQ(Sent<MsgReqScript>().chSelItem, 3) << "the place among all answers";
  EXPECT_FALSE(m_window->IsShow());

  Say(MsgAckScript::eAskDialog, "Letter burn keep");
  EXPECT_TRUE(m_window->GetUI()->Label_DialogInfo.GetObject()->ActiveInHierarchy());
  EXPECT_FALSE(m_window->GetUI()->Label_NpcName.GetObject()->ActiveInHierarchy());
  Say(MsgAckScript::eAskQuestion, "alone"); // says nothing that could be answered
  EXPECT_THAT(Answers(), ElementsAre("burn", "keep"));
  Say(MsgAckScript::eNpcDialog, "a text");
  EXPECT_THAT(Answers(), IsEmpty());
  Say(MsgAckScript::eCloseDlg, "");
  EXPECT_FALSE(m_window->IsShow());
}

TEST_F(TalkTest, WhoeverTapsTwiceDoesNotAnswerWhatHeHasNotRead) {
  WZ_NpcChatDialogData::GetInstance().SetNpc(kGirl, kGirlOnServer);
  Say(MsgAckScript::eAskQuestion, "Evening^yes no");
  Answer(1);
  Say(MsgAckScript::eAskQuestion, "Swap?^yes no");
  m_socket.m_sent.clear();
  Tap(0);
  EXPECT_THAT(m_socket.m_sent, IsEmpty());
  EXPECT_THAT(Answers(), ElementsAre("yes", "no"));
}

TEST_F(TalkTest, WhoeverAsksAgainOnASlowLineAnswersThePageThatHeReads) {
  const auto ask = [this] {
    m_socket.m_sent.clear();
    WZ_NpcChatDialogData::GetInstance().SetNpc(kGirl, kGirlOnServer);
    Frame();
    return std::ranges::count(SentTypes(), int{MsgReqScript::Type});
  };
  EXPECT_EQ(ask(), 1);
  EXPECT_EQ(ask(), 0) << "her answer is on its way; she would begin anew";
  Say(MsgAckScript::eAskQuestion, "Evening^yes no");
  EXPECT_EQ(ask(), 1);
  EXPECT_FALSE(m_window->IsShow()) << "she would not know what he answers";
  Frames(9);
  EXPECT_EQ(ask(), 1) << "she has not heard it";
}

TEST_F(TalkTest, WhoeverWasShownAWindowInPlaceOfAPageIsHeardAgain) {
  MsgOpenUI storage;
  storage.uiFlag = emWZOpenUI_Storage;
  Msg_S_C_Ack_Tesk_ShowNpcShopItem shop, closedShop;
  closedShop.ustResult = 1;
  const auto isHeard = [this] {
    m_socket.m_sent.clear();
    WZ_NpcChatDialogData::GetInstance().SetNpc(kGirl, kGirlOnServer);
    Frames(0.2); // behind what the window has asked for
    return std::ranges::count(SentTypes(), int{MsgReqScript::Type}) == 1;
  };
  EXPECT_TRUE(isHeard());
  Receive(storage);
  EXPECT_TRUE(isHeard());
  Receive(shop);
  EXPECT_TRUE(isHeard());
  Receive(closedShop);
  EXPECT_TRUE(isHeard());
}

TEST_F(TalkTest, WhoeverHasTurnedToAnotherTabIsNotSpokenToThere) {
  WZ_NpcChatDialogData::GetInstance().SetNpc(kGirl, kGirlOnServer);
  WZ_GameMainLogic::GetInstance()->ShowGameMain(WZ_GameMainLogic::eType_Home);
  Say(MsgAckScript::eAskQuestion, "Evening^yes no");
  EXPECT_FALSE(m_window->IsShow());
  Frames(0.2); // the tab has a question of its own
  EXPECT_THAT(SentTypes(), testing::Contains(int{MsgScriptCancel::Type}));
}

TEST_F(TalkTest, APageWithoutAnswersCanBeLeft) {
  MsgAckScript page;
  page.stNpcId = kGirlOnServer;
  page.SetString("It is late");
  for (const bool showsNext : {true, false}) {
    page.bShowNext = showsNext;
    Receive(page);
    ASSERT_TRUE(m_window->IsShow());
    EXPECT_EQ(m_window->GetUI()->Button_Next.GetObject()->ActiveSelf(), showsNext);
    m_socket.m_sent.clear();
    Click(eUI_WZ_NpcChatDialog, showsNext ? "Button_Next" : "Button_Close");
    Frame();
    EXPECT_FALSE(m_window->IsShow());
    if (showsNext)
      EXPECT_THAT(SentTypes(), IsEmpty());
    else
      EXPECT_THAT(SentTypes(), ElementsAre(MsgScriptCancel::Type));
  }
}

TEST_F(TalkTest, APageCountsTheSecondsUntilTheTalkGoesOn) {
  MsgAckScript page;
  page.stNpcId = kGirlOnServer;
  page.dwTime = 3;
  page.SetString("Listen");
  Receive(page);
  const auto textAfter = [&](double seconds) {
    Frames(seconds);
    m_window->OnSecond();
    return m_window->GetUI()->Label_ChatInfo->Text();
  };
  EXPECT_EQ(textAfter(0), "Listen\n" + UICommon::GetString(eEnumType_Timer, 3));
  EXPECT_EQ(textAfter(1.2), "Listen\n" + UICommon::GetString(eEnumType_Timer, 2));
  EXPECT_EQ(textAfter(2), "Listen");
}

TEST_F(TalkTest, ATalkFromAfarLastsUntilHeHasComeAndLeft) {
  const auto stands = [girl = GameNpcMgr::GetInstance().Create(9), this](bool isThere) {
    girl->m_nNpcID = isThere ? kGirl : 0; // whoever is not there is far away
    Frames(0.2);
  };
  WZ_NpcChatDialogData::GetInstance().SetNpc(kGirl, kGirlOnServer);
  Say(MsgAckScript::eAskQuestion, "Evening^yes no");
  stands(false);
  EXPECT_TRUE(m_window->IsShow());
  stands(true);
  EXPECT_TRUE(m_window->IsShow());
  stands(false);
  EXPECT_FALSE(m_window->IsShow());
}

TEST_F(TalkTest, WhoeverHasMoreToSayWaitsUntilHeIsBackFromHome) {
  GameNpcMgr::GetInstance().SetNpcServerID(kGirl, kGirlOnServer);
  GameNpcMgr::GetInstance().Create(9)->m_nNpcID = kGirl;
  LoadTable("WorldMapCfg", TableRow<CWorldMapCfgPair>({{"MapId", "1"}, {"MapTypeID", "1"}}) +
                               TableRow<CWorldMapCfgPair>({{"MapId", "12"}, {"MapTypeID", "3"}}));
  AddQuest(3110, 2);
  WZ_NpcChatDialogData::GetInstance().SetNpc(kGirl, kGirlOnServer);
  for (const auto& [map, talks] : {std::pair(1, false), {12, true}}) {
    CMainRolePlayer::Get()->SetMapID(map);
    Frames(1);
    Say(MsgAckScript::eCloseDlg, "");
    m_socket.m_sent.clear();
    CMainRolePlayer::Get()->ChangeQuestState(3110, 2);
    Frame();
    EXPECT_EQ(std::ranges::count(SentTypes(), MsgReqScript::Type), talks) << map;
  }
  WZ_Net::Send_C_S_ReqFlyToMap(1, true);
  Frame();
  m_socket.m_sent.clear();
  CMainRolePlayer::Get()->ChangeQuestState(3110, 2);
  Frame();
  EXPECT_THAT(SentTypes(), IsEmpty()) << "he has set out";
}

TEST_F(TalkTest, AnotherSpeakerEndsTheTalk) {
  WZ_NpcChatDialogData& talk = WZ_NpcChatDialogData::GetInstance();
  talk.SetNpc(kGirl, kGirlOnServer);
  Say(MsgAckScript::eAskQuestion, "Evening^yes no");
  talk.SetNpc(kGirl, kGirlOnServer);
  talk.SetNpc(7, 107);
  Frames(1);
  EXPECT_THAT(SentTypes(), ElementsAre(1010, 1010, 1011, 1010));
}

TEST_F(TalkTest, AnotherTabEndsTheTalk) {
  Say(MsgAckScript::eAskQuestion, "Evening^yes no");
  WZ_GameMainLogic::GetInstance()->ShowGameMain(WZ_GameMainLogic::eType_Profile);
  Frame();
  EXPECT_FALSE(m_window->IsShow());
  EXPECT_THAT(SentTypes(), testing::Contains(MsgScriptCancel::Type));
}

TEST_F(TalkTest, NobodyTalksWhileAMonsterWaitsForAnAnswer) {
  FindLogic(eUI_WZ_Fight_MonsterInfo)->SetVisible(true);
  Say(MsgAckScript::eAskQuestion, "Evening^yes no");
  Frame();
  EXPECT_FALSE(m_window->IsShow());
  EXPECT_THAT(SentTypes(), ElementsAre(MsgScriptCancel::Type));
}

TEST_F(TalkTest, SheListsTheQuestsThatSheHasToDoWith) {
  const auto asked = [&] {
    Frames(0.5);
    const bool any = testing::Value(SentTypes(), testing::Contains(int{MsgScriptAckShowQuestDlg::Type}));
    return any ? std::optional(Sent<MsgScriptAckShowQuestDlg>().stQuestId) : std::nullopt;
  };
  const auto clear = [&] { m_socket.m_sent.clear(); };
  Greet();
  EXPECT_EQ(asked(), -1) << "without quests she just talks";
  clear();
  AddQuest(3100, 2, "[NextStateNeed] 5000 x 9");
  Greet();
  EXPECT_EQ(asked(), std::nullopt) << "what is missing cannot be talked about";
  AddQuest(3101, 0);
  Greet();
  EXPECT_THAT(Answers(), ElementsAre("【支线】3101", "【支线】3100"));
  EXPECT_EQ(asked(), std::nullopt);
  Answer(0);
  EXPECT_EQ(asked(), 3101);
  AddQuest(3105, 0, "", "3101"); // reads like one that is there
  Greet();
  EXPECT_THAT(Answers(), ElementsAre("【支线】3101", "【支线】3100"));
  AddQuest(3102, 2);
  AddQuest(3103, 2);
  AddQuest(3104, 2);
  Greet();
  EXPECT_THAT(Answers(), ElementsAre("【支线】3102", "【支线】3103")) << "what can be handed in comes first";
}

TEST_F(TalkTest, AStepIsDoneWhenAllIsThere) {
  QuestStates& quests = CMainRolePlayer::Get()->m_quests;
  const auto isDone = [&](int32_t id) { return quests.FindQuestInfoById(id)->bDone; };
  AddQuest(3110, 2, "[NextStateNeed] 5000 x 2\n[NextStateNeed] 5001 y 1");
  AddQuest(3111, 2, "[NextStateNeedEx] Honor x 1 Ann\n[NextStateNeedEx] 5000 x 2 Ann");
  AddQuest(3112, 2, "[OpenUI] Bag 1");
  AddQuest(3113, 2, "[OpenUI] Bag");
  for (const auto& [id, done] : {std::pair(3110, false), {3111, false}, {3112, false}, {3113, true}})
    EXPECT_EQ(isDone(id), done) << id;
  const auto tell = [&](int16_t variable, int8_t value) {
    MsgTellCharVar msg;
    msg.states.push_back({variable, value});
    msg.nStateCount = 1;
    Receive(msg);
  };
  tell(5000, 2);
  EXPECT_FALSE(isDone(3110));
  tell(5001, 1);
  EXPECT_TRUE(isDone(3110)) << "whoever waits for a variable hears of it";
  CMainRolePlayer::Get()->ChangeQuestState(3110, eQuestFailState);
  EXPECT_FALSE(quests.CheckTaskIsDone(3110));
  EXPECT_TRUE(quests.FindQuestInfoById(3110)->bFail);
}

// --- With the sample server ---

TEST_F(PlayTest, QuestsAreTakenCarriedOnAndHandedIn) {
  constexpr int16_t kSong = 3010, kLostPage = 3013; // the second one has a time
  constexpr int16_t kGirl = 106, kMusician = 107, kMaster = 115, kStudent = 116;
  LoadContentTable("Npc");
  LoadContentTable("TaskHelp");
  CNpcInfoMgr& people = CNpcInfoMgr::Instance();
  people.CleaNpcInfos();
  const auto agree = [&](int32_t npc) { // to whatever is said first
    WZ_NpcChatDialogData::GetInstance().SetNpc(npc - 100, npc);
    Frames(2);
    ASSERT_TRUE(WZ_NpcChatDialogLogic::GetInstance()->IsShow());
    WZ_NpcChatDialogData::GetInstance().SetCurSelItemIndex(0);
    Frames(1);
  };
  for (const auto& [quest, giver, other] : {std::tuple(kSong, kGirl, kMusician), {kLostPage, kMaster, kStudent}}) {
    std::string script;
    ASSERT_EQ(ReadWholeFile(InSource("content/quest/quest" + std::to_string(quest) + ".quest"), script), "");
    CQuestMgr::Instance().SetQuestRawByte(quest, script);
    CMainRolePlayer::Get()->ChangeQuestState(quest, 0);
    people.AddData({.stNpcId = giver, .strName = {}, .vectorRelateQuestInfo = {{quest, 0}, {quest, 2}}});
    people.AddData({.stNpcId = other, .strName = {}, .vectorRelateQuestInfo = {{quest, 1}}});
    for (const auto& [npc, state] : {std::pair(giver, 1), {other, 2}, {giver, -1}}) {
      agree(npc);
      EXPECT_EQ(CMainRolePlayer::Get()->GetCharVar(quest), state);
      EXPECT_NE(Toast(), "香已燃尽") << "he came in time";
    }
  }
}

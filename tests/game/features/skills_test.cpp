// Skills as the player learns, raises, orders and forgets them, answered by the sample server.
#include "game/core/tesk_module_cfg_mgr.h"
#include "game/data/cfg_data.h"
#include "game/data/server_time.h"
#include "game/data/system_common.h"
#include "game/features/heroes/hero_net.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/heroes/learnable.h"
#include "game/features/heroes/skill_rules.h"
#include "game/features/items/item_bag.h"
#include "game/features/profile/profile_window.h"
#include "game/features/skills/level_up_window.h"
#include "game/features/skills/manual_book_window.h"
#include "game/features/skills/skill_queue_window.h"
#include "game/features/skills/skill_screen.h"
#include "game/tables/manual_table.h"
#include "game/tables/text_ids/skills.h"
#include "game/ui/ui_message_manager.h"
#include "game/world/main_role_player.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/hero_replies.h"
#include "net/messages/hero_requests.h"
#include "platform/ui/scroll_view.h"
#include "tests/support/client_test.h"
#include "tests/support/places.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_line_up.h"

#include <ctime>

using namespace orvane;

namespace {

struct SkillsTest : PlayTest {
  static constexpr uint16_t kBlade = 1, kSword = 2, kStaff = 3, kFist = 4; // manuals
  static constexpr eAllUIs kScreen = eUI_WZ_Profile_Skill, kSingle = eUI_WZ_Profile_Skill_SignleVer,
                           kBook = eUI_WZ_Profile_SkillBook, kInfo = eUI_WZ_Profile_SkillInfo,
                           kLevelUp = eUI_WZ_Profile_SkillLevelUp, kQueue = eUI_WZ_Profile_SkillQueue;

  SkillsTest() {
    for (const char* table :
         {"Hero", "MartialCheats", "MartialCheats_Upgrade", "Skill_TuPo_wz", "MingGe_wz", "JumpToUI_wz"})
      LoadContentTable(table);
    const Folder built(InBuild("loose_content/config"));
    CItemDetail::GetTheItemDetail().Load(*built.Read("ini/item.pak"));
    SystemCommon::Instance().LoadXML(*built.Read("config/SystemCommon.xml"));
    Cfg_Data::Instance().LoadXML(*built.Read("config/common.xml"));
    Use("skill_version|0");
    FindLogic(eUI_WZ_GameMain)->Open(2);
    Frame();
  }
  static void Use(std::string_view version) { TeskModuleCfgMgr::GetInstance().Analyze(version); }
  static CHero& Main() { return *GameHeroMgr::GetInstance().GetMainHero(); }
  static int64_t Held(uint32_t item) { return CItemBag2::GetInstance().GetItemCount(item); }
  static TESKHeroSkillData Skill(int32_t manual) { return WZ_SkillTool::GetHeroMijiSkill_byMijiID(Main(), manual); }
  static bool IsShown(eAllUIs window) { return FindLogic(window)->IsShow(); }
  static SceneObject* Find(eAllUIs window, std::string_view widget) {
    return FindLogic(window)->GetRootObj()->FindBelow(widget);
  }
  static std::string Text(eAllUIs window, std::string_view label) {
    return Find(window, label)->GetComponent<Label>()->Text();
  }

  // The hero as the server has him, at both ends.
  void Change(const std::function<void(TESKHeroInfo& hero)>& change) {
    TESKHeroInfo* hero = HeroOf(m_socket.Player(), Main().OnlyID());
    change(*hero);
    Msg_S_C_Ack_Tesk_HeroData_Single one;
    one.info = *hero;
    Receive(one);
  }
  void Give(uint16_t item, int count) {
    m_socket.Player().Part<SampleBag>().Give(m_socket.Player(), SampleBag::Make(item, count));
    Frame();
  }

  template <class T> static std::vector<T*> Rows(eAllUIs window, std::string_view list = "Grid_SkillList") {
    return Find(window, list)->GetComponentsBelow<T>();
  }
  void Touch(const Row& row) {
    UIMessageManager::GetInstance().OnClick(&row.Object());
    Frame();
  }
  void ChooseManual(uint16_t manual) {
    for (auto* row : Rows<Item_SKBK_SkillCtrl>(kBook))
      if (row->MijiID == manual) return Touch(*row);
    ADD_FAILURE() << "no manual " << manual;
  }
  void OpenSkill(uint16_t manual) {
    if (!IsShown(CurrentSkillScreen())) Click(eUI_WZ_GameMain_Profile, "Button_HeroSkill");
    for (auto* row : Rows<SkillPlaceRow>(CurrentSkillScreen()))
      if (row->MijiID == manual) return Touch(*row);
    ADD_FAILURE() << "no skill " << manual;
  }
};

} // namespace

TEST_F(SkillsTest, AFreePlaceLeadsToTheManualsAndASkillFillsIt) {
  const uint32_t power = Main().GetFight();
  const int64_t held = Held(5003);
  Give(5003, 1);
  Click(eUI_WZ_GameMain_Profile, "Button_HeroSkill");
  const auto free = Rows<SkillPlaceRow>(kScreen)[1];
  ASSERT_EQ(free->MijiID, 0);
  Touch(*free);
  EXPECT_TRUE(IsShown(kBook) && !IsShown(kScreen));
  ChooseManual(kStaff);
  Click(kBook, "Button_Learn");
  EXPECT_TRUE(!IsShown(kBook) && IsShown(kScreen));
  EXPECT_EQ(Skill(kStaff).ustSkillID, 1260);
  EXPECT_EQ(Held(5003), held);
  EXPECT_GT(Main().GetFight(), power);
  EXPECT_EQ(Rows<SkillPlaceRow>(kScreen)[1]->MijiID, kStaff); // the better one stands first
}

TEST_F(SkillsTest, TheBookSaysWhatIsMissing) {
  Use("miji_unlock_share|0");
  Click(eUI_WZ_GameMain_Profile, "Button_HeroSkill");
  Click(kScreen, "Button_ShowSkillBooks");
  const struct {
    uint16_t manual;
    std::function<void(TESKHeroInfo&)> change;
    int32_t refusal;
  } cases[] = {
      {kSword, [](auto&) {}, eEnumType_WZ_Skill_HaveBeenLearn},
      {kFist,
       [](auto& hero) {
         for (size_t i = 1; i < 9; i++) hero.vCharSkill[i] = {1260, 1, 1, 1};
       },
       eEnumType_WZ_Skill_CantLearn_NeedIdleSlot},
      {kBlade,
       [](auto& hero) {
         for (size_t i = 1; i < 9; i++) hero.vCharSkill[i] = {};
         hero.ustKungFuRepair[eProficient_DaoFa] = 3;
       },
       eEnumType_WZ_Skill_CantLearn_NeedXiuwei},
      {kBlade,
       [](auto& hero) {
         hero.ustKungFuRepair[eProficient_DaoFa] = 300;
         hero.m_FightLV2.sBiLi = {.nbase = 1};
       },
       eEnumType_WZ_Skill_CantLearn_NeedArrt},
  };
  for (const auto& [manual, change, refusal] : cases) {
    Change(change);
    ChooseManual(manual);
    Click(kBook, "Button_Learn");
    EXPECT_EQ(Toast(), UICommon::GetString(refusal));
    EXPECT_TRUE(IsShown(kBook));
  }
  Change([](auto& hero) { hero.m_FightLV2.sBiLi = {.nbase = 90}; });
  Click(kBook, "Button_Learn"); // all that is left is the manual itself
  EXPECT_THAT(Toast(), testing::HasSubstr("断水刀"));
}

TEST_F(SkillsTest, ASharedManualIsOpenedOnceForAllHeroes) {
  Use("miji_unlock_share|1");
  Change([](auto& hero) {
    for (size_t i : {1, 2, 3, 4, 5, 6, 7, 33}) hero.vCharSkill[i] = {1280, 1, 1, 1}; // he himself has no room for it
  });
  Give(5003, 2);
  const int64_t held = Held(5003);
  Click(eUI_WZ_GameMain_Profile, "Button_HeroSkill");
  Click(kScreen, "Button_ShowSkillBooks");
  ChooseManual(kStaff);
  Click(kBook, "Button_Activated");
  EXPECT_TRUE(WZ_SkillTool::Miji_IsActivated(kStaff));
  EXPECT_EQ(Held(5003), held - 1);
}

TEST_F(SkillsTest, TwoQuickClicksAreOneStep) {
  Change([](auto& hero) { hero.vCharSkill[0] = {1240, 1, 1, 9}; });
  OpenSkill(kSword);
  Click(kInfo, "Button_SkillUpgrade");
  m_socket.m_sent.clear();
  const SceneObject* button = Find(kLevelUp, "Button_SKUP");
  UIMessageManager::GetInstance().OnClick(const_cast<SceneObject*>(button));
  UIMessageManager::GetInstance().OnClick(const_cast<SceneObject*>(button));
  Frame();
  Frame(); // which shows the answer
  EXPECT_EQ(std::ranges::count(SentTypes(), Msg_C_S_Req_Tesk_MIJI_UpLevel::Type), 1);
  EXPECT_EQ(Skill(kSword).ustAdvanced, 10);
  EXPECT_TRUE(Find(kLevelUp, "Panel_SkillBreak")->ActiveSelf());
  Click(kLevelUp, "Button_DYBreak"); // which lies where the first one was
  EXPECT_EQ(Skill(kSword).ustBreach, 1);
  Frames(0.4);
  Click(kLevelUp, "Button_DYBreak");
  EXPECT_EQ(Skill(kSword).ustBreach, 2);
}

TEST_F(SkillsTest, NewsLeaveAListWhereThePlayerHasScrolledIt) {
  Click(eUI_WZ_GameMain_Profile, "Button_HeroSkill");
  auto* view = Find(kScreen, "Grid_SkillList")->GetComponentAbove<ScrollView>();
  ASSERT_TRUE(view);
  view->SetBarValue(true, 1);
  const float scrolled = view->BarValue(true);
  ASSERT_GT(scrolled, 0);
  Give(5003, 1);
  EXPECT_EQ(view->BarValue(true), scrolled);
  Click(kScreen, "Button_SkillType2");
  EXPECT_EQ(view->BarValue(true), 0);
}

TEST_F(SkillsTest, ABreakthroughTakesItsTime) {
  CServerTime::Instance().SetServerTime("Mon Jan 05 12:00:00 2015");
  Change([](auto& hero) {
    hero.vCharSkill[0] = {1240, 1, 2, 10};
    hero.vCharSkill[1] = {1260, 1, 1, 10};
  });
  OpenSkill(kSword);
  Click(kInfo, "Button_SkillUpgrade");
  Click(kLevelUp, "Button_SKBreak");
  EXPECT_EQ(Main().m_HeroInfo.ustBreachMiJiID, kSword);
  EXPECT_FALSE(Find(kLevelUp, "Button_SKBreak")->ActiveSelf());

  Click(kLevelUp, "Button_CloseMake"); // another one has to wait
  Click(kInfo, "Button_CloseMake");
  OpenSkill(kStaff);
  Click(kInfo, "Button_SkillUpgrade");
  EXPECT_FALSE(IsShown(kLevelUp));
  EXPECT_THAT(Toast(), testing::HasSubstr("听雨剑"));

  WZ_HeroDataNet::Send_C_S_Hero_Miji_UpLevel_OverTime(Main().OnlyID(), kSword);
  Frames(0.2);
  EXPECT_EQ(Main().m_HeroInfo.ustBreachMiJiID, 0);
  EXPECT_EQ(Skill(kSword).ustBreach, 3);
  EXPECT_EQ(Skill(kSword).ustSkillID, 1241); // its next form
}

TEST_F(SkillsTest, ForgettingEndsABreakthroughAndGivesBack) {
  Change([](auto& hero) {
    hero.vCharSkill[0] = {1246, 3, 1, 10}; // refined twice
    hero.ustBreachMiJiID = kSword;
    hero.lnBreachStartTime = std::time(nullptr);
  });
  const int64_t manuals = Held(5002), potential = WZ_SkillTool::GetCmeCurrencyBalance(4),
                silver = WZ_SkillTool::GetCmeCurrencyBalance(2);
  OpenSkill(kSword);
  Click(kInfo, "Button_Delete");
  Click(kLevelUp, "Button_SKReturn");
  ReadBox("Button_Yes");
  EXPECT_TRUE(Skill(kSword).IsNull());
  EXPECT_EQ(Main().m_HeroInfo.ustBreachMiJiID, 0);
  EXPECT_EQ(Held(5002), manuals + 3);
  EXPECT_EQ(WZ_SkillTool::GetCmeCurrencyBalance(2), silver - 100);
  EXPECT_GT(WZ_SkillTool::GetCmeCurrencyBalance(4), potential);
  EXPECT_FALSE(IsShown(kLevelUp) || IsShown(kInfo));
}

TEST_F(SkillsTest, RefiningGivesAStrongerSkill) {
  OpenSkill(kSword);
  const int32_t before =
      WZ_SkillTool::GetMijiArrValue(Skill(kSword), *CItemDetail::GetTheItemDetail().GetSkillByID(1240), 0);
  Click(kInfo, "Button_MijiQiangHua");
  Click(kLevelUp, "Button_SKJY");
  const TESKHeroSkillData skill = Skill(kSword);
  EXPECT_EQ(skill.ustSkillID, 1245);
  EXPECT_GT(WZ_SkillTool::GetMijiArrValue(skill, *CItemDetail::GetTheItemDetail().GetSkillByID(1245), 0), before);
}

TEST_F(SkillsTest, RefiningWeakensNoForm) {
  const auto gain = [](uint16_t skill) {
    return CItemDetail::GetTheItemDetail().GetSkillByID(skill)->nAddAttrValue[0];
  };
  for (int32_t id : {kBlade, kSword, kStaff, kFist}) {
    const CMartialCheatsPair& manual = *CMartialCheatsTable::GetMartialCheatsPair(id);
    for (const auto& form : manual.m_pArrBreachSkills) {
      const auto* refined = manual.GetMijiUpgradeSkillCfgByJingYanLevel(1, form.ustUnlockBreach);
      EXPECT_GT(gain(refined->ulstUpgradeSkill[0]), gain(form.ustSkillID)) << form.ustSkillID;
    }
  }
}

TEST_F(SkillsTest, TheOrderOfBattleLeavesFateInPlace) {
  Change([](auto& hero) {
    hero.vCharSkill[0] = {1240, 1, 1, 1};
    hero.vCharSkill[1] = {1260, 1, 1, 1};
    hero.vCharSkill[CHero::c_firstFateSlot] = {1280, 1, 1, 1};
  });
  const int64_t hero = Main().OnlyID();
  WZ_HeroDataNet::Send_C_S_Hero_Miji_Queue(hero, std::array<uint16_t, 3>{1280, 1260, 1240});
  Frames(0.1);
  const auto& places = Main().m_HeroInfo.vCharSkill;
  EXPECT_EQ(places[0].ustSkillID, 1260);
  EXPECT_EQ(places[1].ustSkillID, 1240);
  EXPECT_EQ(places[CHero::c_firstFateSlot].ustSkillID, 1280);

  m_socket.m_sent.clear(); // only the place of fate would change
  WZ_HeroDataNet::Send_C_S_Hero_Miji_Queue(hero, std::array<uint16_t, 3>{1260, 1280, 1240});
  EXPECT_THAT(SentTypes(), testing::IsEmpty());
}

TEST_F(SkillsTest, ASkillIsDraggedToItsPlace) {
  Change([](auto& hero) {
    for (size_t i = 0; i < 4; i++) hero.vCharSkill[i] = {static_cast<uint16_t>(1220 + 20 * i), 1, 1, 1};
  });
  Click(eUI_WZ_GameMain_Profile, "Button_HeroSkill");
  Click(kScreen, "Button_Setting");
  const auto place = [this](size_t i) {
    const Rect bounds = WidgetBounds(Rows<Item_SkillQueueCtrl>(kQueue)[i]->Object(), *m_mainUI);
    return UiRoot::GetInstance().ToPixels({bounds.x + bounds.width / 2, bounds.y + bounds.height / 2});
  };
  const Vector2 from = place(0), to = place(2);
  for (const Vector2 at : {from, {from.x + 12, from.y + 12}, to, {to.x + 2, to.y}}) {
    Input::GetInstance().FeedTouch(0, true, at);
    Frame();
  }
  Input::GetInstance().FeedTouch(0, false, to);
  Frame();
  Click(kQueue, "Button_Confirm");
  std::vector<uint16_t> order;
  for (size_t i = 0; i < 4; i++) order.push_back(Main().m_HeroInfo.vCharSkill[i].ustSkillID);
  EXPECT_THAT(order, testing::ElementsAre(1240, 1260, 1220, 1280));
}

TEST_F(SkillsTest, TheSingleVersionShowsThePlaceOfFate) {
  Use("skill_version|1");
  Click(eUI_WZ_GameMain_Profile, "Button_HeroSkill");
  EXPECT_FALSE(Find(eUI_WZ_GameMain_Profile, "Panel_LeftButton")->ActiveSelf());
  const auto fate = [] {
    const auto rows = Rows<SkillPlaceRow>(kSingle);
    const auto found = std::ranges::find_if(rows, [](const auto* row) { return row->IsMingGe; });
    return found == rows.end() ? nullptr : *found;
  };
  ASSERT_TRUE(fate() && fate()->MijiID == 0);
  Touch(*fate());
  ChooseManual(kFist);
  Click(kBook, "Button_Learn");
  EXPECT_EQ(Main().m_HeroInfo.vCharSkill[CHero::c_firstFateSlot].ustSkillID, 1280);

  Change([](auto& hero) { hero.sMingGe[0] = {}; }); // the stones do not hold it open any more
  Touch(*fate());
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_WZ_MingGe_Err18));
  EXPECT_FALSE(IsShown(kInfo));

  OpenSkill(kSword);
  Click(kInfo, "Button_UseSkill_SingleVersion");
  EXPECT_TRUE(Main().SkillOnJifaByMijiID(kSword));
  EXPECT_TRUE(Find(kInfo, "Label_HaveBeenUsing")->ActiveSelf());
  FindLogic(eUI_WZ_GameMain)->Open(0); // another tab
  EXPECT_FALSE(IsShown(kSingle) || IsShown(kInfo));
}

TEST_F(SkillsTest, OddSkillsHavePlainNames) {
  for (const TESKHeroSkillData& odd :
       {TESKHeroSkillData{1240, 0, 1, 1}, {1240, 1, 0, 0}, {1240, 60000, 60000, 60000}, {1240, 1, 1, 60000}}) {
    for (const char* version : {"skill_version|0", "skill_version|1"}) {
      Use(version);
      Change([&](auto& hero) { hero.vCharSkill[0] = odd; });
      OpenSkill(kSword);
      EXPECT_EQ(Text(kInfo, "base_name").find('+') == std::string::npos, odd.ustSkillLevel < 2);
      for (int32_t mode = 0; mode < 4; mode++)
        WZ_Profile_SkillLevelUpLogic::GetInstance()->ShowSkillLevelUp(
            Main().OnlyID(), kSword, static_cast<WZ_Profile_SkillLevelUpLogic::EShowModeType>(mode));
      for (const eAllUIs window : {kLevelUp, kInfo, CurrentSkillScreen()}) FindLogic(window)->SetVisible(false);
    }
  }
  WZ_Profile_SkillLevelUpLogic::GetInstance()->ShowSkillLevelUp(1, 999, WZ_Profile_SkillLevelUpLogic::eType_Advanced);
  EXPECT_FALSE(IsShown(kLevelUp));
}

TEST_F(SkillsTest, TheRedPointFollowsWhatThePlayerHas) {
  Use("miji_unlock_share|0");
  for (const uint16_t item : {5002, 5003, 5004, 5006, 5007})
    while (Held(item) > 0) CItemBag2::GetInstance().PopItemByID(item, 1);
  EXPECT_FALSE(CanLearnSkill_AnySkillClass(Main()));
  Give(5004, 1);
  EXPECT_TRUE(CanLearnSkill(eWzSKillClass_WaiGong, Main()));
  EXPECT_FALSE(CanLearnSkill(eWzSkillClass_NeiGong, Main()));
  EXPECT_TRUE(CanLearnAnySkill());
  Main().m_HeroInfo.vCharSkill[5] = {1280, 1, 1, 1};
  EXPECT_FALSE(CanLearnSkill(eWzSKillClass_WaiGong, Main())); // he knows it now
  Main().m_HeroInfo.vCharSkill[5] = {};
  CMainRolePlayer::Get()->m_values.Features().cMartialCheats[0] = kStaff;
  CItemBag2::GetInstance().PopItemByID(5004, 1);
  EXPECT_FALSE(CanLearnSkill(eWzSKillClass_WaiGong, Main()));
  Use("miji_unlock_share|1");
  EXPECT_TRUE(CanLearnSkill(eWzSKillClass_WaiGong, Main()));
}

// Identity numbers, and the window that asks for one.
#include "game/features/account/id_card.h"
#include "game/features/account/identity_check.h"
#include "game/tables/text_ids/account.h"
#include "game/ui/window_ids/account.h"
#include "net/messages/world_replies.h"
#include "net/messages/world_requests.h"
#include "tests/support/client_test.h"

using namespace orvane;

TEST(IdCardTest, TellsGoodNumbersFromBadOnes) {
  struct Case {
    const char* number;
    bool isGood;
  };
  const Case cases[] = {
      {"11010119900307001X", false}, // another check character
      {"110101199003070011", true},  {"11010519491231002X", true},
      {"11010519491231002x", true},  {"100105194912310025", false}, // no such region
      {"010101199003070011", false}, {"110101199002300015", false}, // the 30th of February
      {"11010119900307001", false},  {"110101900307001", true},
      {"110101900230001", false},    {"11010190030700a", false},
  };
  for (const Case& test : cases)
    EXPECT_EQ(IdCard::CheckIDCard18(test.number) || IdCard::CheckIDCard15(test.number), test.isGood) << test.number;
}

TEST(IdCardTest, CountsYearsOf365Days) {
  const DateTime born = *DateTime::Of(1990, 3, 7);
  const auto ageAfter = [&](int64_t days) {
    return IdCard::GetAgeByIdCard("110101900307001", born + TimeSpan::FromDays(days));
  };
  EXPECT_EQ(ageAfter(18 * 365 - 1), 17);
  EXPECT_EQ(ageAfter(18 * 365), 18); // some days before the birthday
  EXPECT_EQ(IdCard::GetAgeByIdCard("110101199013070011", born), 0);
}

struct IdentityTest : ClientTest {
  std::string Submit(const char* name, const char* number) {
    auto* window = WZ_IdentityCheckLogic::GetInstance();
    window->GetUI()->Name->SetValue(name);
    window->GetUI()->IDCard->SetValue(number);
    Click(eUI_WZ_IdentityCheck, "btn_Check");
    return ReadBox();
  }
};

TEST_F(IdentityTest, SaysWhatIsWrongAndAsksTheServer) {
  const char* const kGood = "110101199003070011";
  m_socket.m_peer = nullptr;
  m_socket.Connect("127.0.0.1", 1, 0);
  WZ_IdentityCheckLogic::GetInstance()->ShowIdentityCheck();
  struct Case {
    const char *name, *number;
    int32_t text;
  };
  const Case cases[] = {
      {"", kGood, eEnumType_WZ_IdentityCheck_Tips_Err6},
      {"李 明", kGood, eEnumType_WZ_IdentityCheck_Tips_Err7},
      {"李a", kGood, eEnumType_WZ_IdentityCheck_Tips_Err8},
      {"李", kGood, eEnumType_WZ_IdentityCheck_Tips_Err9},
      {"李明", "", eEnumType_WZ_IdentityCheck_Tips_Err2},
      {"李明", "123", eEnumType_WZ_IdentityCheck_Tips_Err3},
      {"李明", "110101199003070012", eEnumType_WZ_IdentityCheck_Tips_Err4},
  };
  for (const Case& test : cases) EXPECT_EQ(Submit(test.name, test.number), UICommon::GetString(test.text));
  EXPECT_EQ(Submit("李明", kGood), "");
  EXPECT_EQ(Submit("李明", kGood), "");
  EXPECT_EQ(Sent<Msg_C_S_Req_IDCard_Check>().szIDCard, kGood);
  EXPECT_EQ(std::ranges::count(SentTypes(), int{Msg_C_S_Req_IDCard_Check::Type}), 1) << "he was impatient";
}

struct ProvenInWorldTest : PlayTest {};

TEST_F(ProvenInWorldTest, HePlaysOn) {
  ASSERT_TRUE(GameMain::GetInstance().IsEnterWorld());
  GameMain::GetInstance().SetNeedIDCardCheck(true);
  Msg_S_C_Tell_IDCard_Status passed;
  passed.byIDCardStatus = 0;
  Receive(passed);
  EXPECT_FALSE(GameMain::GetInstance().NeedIDCardCheck());
  EXPECT_EQ(State(), eGameState::eGame);
  EXPECT_FALSE(FindLogic(eUI_Story)->IsShow());
}

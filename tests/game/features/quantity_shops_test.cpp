// Buying in quantities: for points, from villagers, and from the profiteer.
#include "game/data/server_time.h"
#include "game/data/system_common.h"
#include "game/features/items/item_bag.h"
#include "game/features/pets/pet_store.h"
#include "game/features/reply_row.h"
#include "game/features/shops/npc_shop.h"
#include "game/features/shops/point_shop.h"
#include "game/features/shops/shop_net.h"
#include "game/tables/offer_tables.h"
#include "game/tables/shop_tables.h"
#include "game/tables/text_ids/shops.h"
#include "game/ui/game_ui_manager.h"
#include "game/ui/window_ids/boxes.h"
#include "game/ui/window_ids/shops.h"
#include "game/world/main_role_player.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/item_requests.h"
#include "net/messages/shop_replies.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"
#include "tests/support/client_test.h"

using namespace orvane;

namespace {

struct QuantityShopsTest : PlayTest {
  static constexpr uint16_t kPill = 5701, kPet = 5861, kArmour = 10711;

  QuantityShopsTest() {
    for (const char* table : {"NpcShopItem", "NpcShopList", "ShengWangShop_wz", "WuShiShop_wz"})
      LoadContentTable(table);
    const auto thing = [](uint16_t id) {
      return CItemCommon{.ustItemID = id, .strItemName = "丹", .ucItemType = ITEMTYPE_RESTORE, .bExclusive2 = 1};
    };
    CItemCommon pet{.ustItemID = kPet, .strItemName = "犬", .ucItemType = ITEMTYPE_PET};
    pet.shUseGetSkill[0] = 1;
    CItemEquip armour;
    armour.ustItemID = kArmour;
    armour.ucItemType = ITEMTYPE_ARMOUR;
    armour.ustNeedWearLevel = 12;
    const CItemCommon manual{.ustItemID = 5003, .strItemName = "棍法", .ucItemType = ITEMTYPE_RESTORE}; // no pile
    LoadItems(thing(kPill), thing(5001), thing(5002), thing(5702), thing(5711), thing(5731), thing(5801), thing(5811),
              thing(5841), thing(5842), pet, armour, manual);
    SystemCommon& settings = SystemCommon::Instance();
    settings.m_uiShengWangShopCoolDownMax = settings.m_uiWuShiShopCoolDownMax = 7 * 24 * 3600;
    Frames(1.2); // the server's clock is known

    // The tables came after the player.
    WZ_Net::Send_Msg_C_S_Req_Tesk_ShengWangShop_Reset(true);
    WZ_Net::Send_Msg_C_S_Req_Tesk_WuShiShop_Reset(true);
    Frames(0.3);
  }

  static SceneObject* Find(eAllUIs window, std::string_view name) {
    return FindLogic(window)->GetRootObj()->FindBelow(name);
  }
  static bool Asks(eAllUIs window) { return Find(window, "Panel_ConfirmNum")->ActiveInHierarchy(); }
  static std::string Count(eAllUIs window) { return Find(window, "Input_SelNum")->GetComponent<TextInput>()->Value(); }
  static void Type(eAllUIs window, std::string_view text) {
    auto* input = Find(window, "Input_SelNum")->GetComponent<TextInput>();
    input->SetValue("");
    input->Insert(text);
  }
  void Press(SceneObject* button) {
    GameLogicManager::GetInstance().SimulationButtonEventFromGameObject(button, "Click", false);
    Frames(0.5);
    FindLogic(eUI_GeneralGetItemTipsBox)->SetVisible(false);
  }
  void Press(eAllUIs window, std::string_view button) { Press(Find(window, button)); }
  template <class T> static std::vector<T*> Rows(eAllUIs window) {
    return FindLogic(window)->GetRootObj()->GetComponentsBelow<T>();
  }
  static int64_t Held(uint16_t id) { return CItemBag2::GetInstance().GetItemCount(id); }
  static int64_t Money() { return CMainRolePlayer::Get()->m_values.GetAllMoney(); }
};

} // namespace

TEST_F(QuantityShopsTest, BothShopsSellForTheirPoints) {
  const struct {
    Tesk_OpenClientUI flag;
    eAllUIs window;
    int32_t (*points)();
  } cases[] = {
      {emWZOpenUI_ShengWangShop, eUI_WZ_ShengWangShop,
       [] { return FeaturesOfHero()->m_sShengWangShopLog.nShengWangPoint; }},
      {emWZOpenUI_WuShiShop, eUI_WZ_WuShiShop, [] { return FeaturesOfHero()->m_sWuShiShopLog.nWuShiPoint; }},
  };
  for (const auto& [flag, window, points] : cases) {
    GameUIManager::GetInstance().OpenSpecifiedUI(flag, 0);
    Frames(0.5);
    ASSERT_EQ(Rows<PointShopEntry>(window).size(), 5u);
    const auto choose = [&] {
      const PointShopEntry& first = *Rows<PointShopEntry>(window)[0];
      Press(first.Button_By ? first.Button_By : first.Button_Buy);
    };
    const int64_t pills = Held(kPill), before = points();
    choose();
    EXPECT_EQ(Count(window), "1");
    Type(window, "3");
    Press(window, "Button_Confirm");
    EXPECT_EQ(Held(kPill), pills + 3);
    EXPECT_EQ(points(), before - 30);
    EXPECT_FALSE(Asks(window));
    choose();
    Press(window, "Button_MaxMakeNum");
    EXPECT_EQ(Count(window), "17"); // of twenty
    Press(window, "Button_Confirm");
    EXPECT_TRUE(Rows<PointShopEntry>(window)[0]->Sprite_SellOut->ActiveSelf());
    FindLogic(window)->SetVisible(false);
  }
}

TEST_F(QuantityShopsTest, ACountIsTypedDigitByDigit) {
  const eAllUIs window = eUI_WZ_ShengWangShop;
  GameUIManager::GetInstance().OpenSpecifiedUI(emWZOpenUI_ShengWangShop, 0);
  Frames(0.5);
  Press(Rows<PointShopEntry>(window)[0]->Button_By);
  auto* input = Find(window, "Input_SelNum")->GetComponent<TextInput>();
  const auto total = [&] { return Find(window, "Label_TotalPrices")->GetComponent<Label>()->Text(); };
  const std::string one = total();
  const struct {
    std::vector<Typed> keys;
    const char *shown, *left;
  } cases[] = {{{{.key = Key::Backspace}}, "", "1"},
               {{{.key = Key::Backspace}, {.text = "0"}}, "0", "1"},
               {{{.key = Key::Backspace}, {.text = "3"}}, "3", "3"},
               {{{.text = "9"}}, "20", "20"}}; // 39, but there are twenty
  for (const auto& [keys, shown, left] : cases) {
    input->SetSelected(true);
    input->Type(keys);
    EXPECT_EQ(input->Value(), shown);
    EXPECT_EQ(total() == one, std::string_view(left) == "1") << shown;
    input->SetSelected(false);
    EXPECT_EQ(input->Value(), left);
  }
}

TEST_F(QuantityShopsTest, PeopleOpenTheirShops) {
  LoadContentTable("Npc");
  const std::pair<int16_t, eAllUIs> shops[] = {{51, eUI_WZ_ShengWangShop}, {52, eUI_WZ_NpcShop}, {53, eUI_WZ_NpcShop}};
  for (const auto& [npc, window] : shops) {
    const auto say = [&, npc = npc](int answer) {
      SendRequest<MsgReqScript>([&](MsgReqScript& msg) {
        msg.stNpcId = static_cast<int16_t>(100 + npc);
        msg.chSelItem = static_cast<int8_t>(answer);
      });
      Frames(0.3);
    };
    say(-1);
    say(0);
    EXPECT_TRUE(FindLogic(window)->IsShow()) << npc;
    EXPECT_FALSE(FindLogic(window)->GetRootObj()->GetComponentsBelow<Row>().empty()) << npc;
    FindLogic(window)->SetVisible(false);
  }
}

TEST_F(QuantityShopsTest, NothingGoesOutThatTheShopWouldRefuse) {
  const eAllUIs window = eUI_WZ_ShengWangShop;
  GameUIManager::GetInstance().OpenSpecifiedUI(emWZOpenUI_ShengWangShop, 0);
  Frames(0.5);
  SShengWangShopLog& shop = FeaturesOfHero()->m_sShengWangShopLog;
  const auto refusal = [&](size_t place) {
    Press(Rows<PointShopEntry>(window)[place]->Button_By);
    const size_t sent = SentTypes().size();
    Press(window, "Button_Confirm");
    EXPECT_EQ(SentTypes().size(), sent);
    EXPECT_TRUE(Asks(window));
    return Toast();
  };
  shop.nShengWangPoint = 9;
  EXPECT_EQ(refusal(0), UICommon::GetString(eEnumType_WZ_ShengWangShop_By_Condition_Err11));
  EXPECT_EQ(Count(window), "0");
  shop.nShengWangPoint = 5000;
  WZ_APetMgr::Instance().SyncData_AttributePetData(1, {.byAttPetCsvID = 1, .n64APetOnlyID = 501});
  const auto isPet = [](const PointShopEntry* row) { return row->Label_ItemDesc->Text() == "忠心护主"; };
  const auto rows = Rows<PointShopEntry>(window);
  const auto pet = std::ranges::find_if(rows, isPet);
  ASSERT_NE(pet, rows.end());
  EXPECT_EQ(refusal(static_cast<size_t>(pet - rows.begin())),
            UICommon::GetString(eEnumType_WZ_ShengWangShop_By_Condition_Err12));
  Press(Rows<PointShopEntry>(window)[0]->Button_By);
  shop.stShengWangShopItems[0].ustShengWangShopID = 2; // other offers come meanwhile
  Press(window, "Button_Confirm");
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_WZ_ShengWangShop_By_Condition_Err4));
}

TEST_F(QuantityShopsTest, AVillagerSellsWithinHisLimits) {
  const eAllUIs window = eUI_WZ_NpcShop;
  const int32_t npc = CNpcShopListTable::Rows()[0].m_nNpcID;
  WZ_Net::Send_C_S_Tesk_ShowNpcShopItem(npc);
  Frames(0.5);
  const auto rows = Rows<Entry_ProfiteerShopItemCtrl>(window);
  ASSERT_GE(rows.size(), 4u);
  EXPECT_EQ(rows[0]->Label_Max->Text(), "20");
  EXPECT_FALSE(Find(window, "Label_Time")->ActiveInHierarchy());
  const int64_t pills = Held(kPill), money = Money();
  Press(&rows[0]->Object());
  Type(window, "150");
  EXPECT_EQ(Count(window), "20");
  Press(window, "Button_DecMakeNum");
  Press(window, "Button_Confirm");
  EXPECT_EQ(Held(kPill), pills + 19);
  EXPECT_EQ(Money(), money - 190);
  EXPECT_EQ(rows[0]->Label_Max->Text(), "1");
  Press(&rows[0]->Object());
  Press(window, "Button_Confirm");
  EXPECT_TRUE(rows[0]->Sprite_ShouQin->ActiveSelf());
  Press(&rows[0]->Object());
  EXPECT_FALSE(Asks(window));
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_WZ_Shop_BuyItemTips));
  Press(&rows[1]->Object());
  Type(window, "150");
  EXPECT_EQ(Count(window), "99"); // however rich he is
  CMainRolePlayer::Get()->m_values.Live().dwMoney = CMainRolePlayer::Get()->m_values.Live().dwBindMoney = 0;
  const auto manual = std::ranges::find(rows, 9, &Entry_ProfiteerShopItemCtrl::NpcShopId);
  ASSERT_NE(manual, rows.end());
  EXPECT_EQ((*manual)->Label_Max->Text(), "1");
  Press(&(*manual)->Object());
  EXPECT_EQ(Count(window), "0"); // which he cannot pay, though one is left
}

TEST_F(QuantityShopsTest, TheProfiteerSellsLotsForAWhile) {
  const eAllUIs window = eUI_WZ_NpcShop;
  auto& lots = FeaturesOfHero()->cShopNpcSellItem;
  lots = {0, 5, 6}; // a place is empty
  const int64_t now = CServerTime::Instance().GetNowTime();
  CMainRolePlayer::Get()->m_welfare.SetTime(eType_LastSaveTime_ResetMap_Other, now + 3909);
  m_socket.m_peer = nullptr;
  Receive(Msg_S_C_Ack_Tesk_ShowNpcShopItem());
  const auto rows = Rows<Entry_ProfiteerShopItemCtrl>(window);
  ASSERT_EQ(rows.size(), 2u);
  EXPECT_THAT(Find(window, "Label_Time")->GetComponent<Label>()->Text(), testing::HasSubstr("01:05:0"));
  Press(&rows[0]->Object());
  Type(window, "2");
  EXPECT_EQ(Count(window), "5"); // only all of them
  EXPECT_EQ(Find(window, "Label_TotalPrices")->GetComponent<Label>()->Text(), "30文");
  Press(window, "Button_Confirm");
  const auto sent = Sent<Msg_C_S_Req_Tesk_BuyNpcShopItem>();
  EXPECT_EQ(sent.ustIndex, 1);
  EXPECT_EQ(sent.ustCount, 5);
  Msg_S_C_Ack_Tesk_BuyNpcShopItem bought;
  bought.ustIndex = 1;
  bought.ustID = 5;
  Receive(bought);
  Frame();
  EXPECT_EQ(lots[1], 0);
  EXPECT_EQ(Rows<Entry_ProfiteerShopItemCtrl>(window).size(), 1u);
  EXPECT_FALSE(Asks(window));
}

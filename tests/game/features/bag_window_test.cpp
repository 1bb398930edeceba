// The bag, the warehouse and the tips of items as the player uses them, answered by the sample server.
#include "game/data/cfg_data.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/batch_delete.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_list.h"
#include "game/features/items/item_lists.h"
#include "game/features/items/item_sort.h"
#include "game/features/items/refine_window.h"
#include "game/features/items/stack_merge.h"
#include "game/features/items/storage.h"
#include "game/features/items/use_item.h"
#include "game/tables/text_ids/items.h"
#include "game/ui/ui_common.h"
#include "net/messages/character_updates.h"
#include "net/messages/item_requests.h"
#include "net/messages/shop_replies.h"
#include "net/messages/world_requests.h"
#include "tests/support/client_test.h"
#include "tools/sample_server/sample_bag.h"

using namespace orvane;

namespace {

struct BagWindowTest : PlayTest {
  static constexpr uint16_t kSword = 7713, kPill = 5701, kStone = 5841, kManual = 5002, kCloth = 5751, kTicket = 12901,
                            kHorse = 12902, kLockedThing = 12903, kChest = 5760;

  BagWindowTest() {
    const auto thing = [](uint16_t id, uint8_t type, const char* name) {
      return CItemCommon{.ustItemID = id, .strItemName = name, .ucItemType = type, .bExclusive2 = 1};
    };
    CItemEquip sword;
    sword.ustItemID = kSword;
    sword.ucItemType = ITEMTYPE_WEAPON;
    sword.ustQuality_Max = 3;
    CItemReel manual;
    manual.ustItemID = kManual;
    manual.ucItemType = ITEMTYPE_REEL;
    CCreateMaterial stone;
    stone.ustItemID = kStone;
    stone.bExclusive2 = 1;
    stone.ucItemType = ITEMTYPE_MATERIAL;
    stone.stMaterialType = emZhuZao;
    stone.stMaterialLevel = 5;
    CItemCommon chest = thing(kChest, ITEMTYPE_OTHER, "箱");
    chest.nPackType = 1;
    LoadItems(sword, manual, stone, chest, thing(kPill, ITEMTYPE_RESTORE, "丹"), thing(kCloth, ITEMTYPE_OTHER, "布"),
              thing(5842, ITEMTYPE_OTHER, "砂"), thing(kTicket, ITEMTYPE_TASK, "信"));
    for (const char* table : {"AddBagSize", "AddStorageGrid", "JingLian_wz", "JumpToUI_wz"}) LoadContentTable(table);
    FindLogic(eUI_WZ_GameMain)->Open(5); // its tab
    Frame();
  }

  static int64_t Held(uint16_t id) { return CItemBag2::GetInstance().GetItemCount(id); }
  static std::string Text(eAllUIs window, std::string_view label) {
    const SceneObject* object = FindLogic(window)->GetRootObj()->FindBelow(label);
    const Label* found = object ? object->GetComponent<Label>() : nullptr;
    return found ? found->Text() : "no label";
  }
  // A press on the cell of this item, in a list of the window.
  void ClickItem(eAllUIs window, std::string_view list, uint16_t id) {
    Frame();
    for (ItemCell* cell : FindLogic(window)->GetRootObj()->FindBelow(list)->GetComponentsBelow<ItemCell>())
      if (cell->tips.itemId == id) return WindowTest::Click(&cell->Object());
    FAIL() << id << " is not listed";
  }
  static bool Offers(std::string_view button) { // the tips that are open
    for (eAllUIs box : {eUI_WZ_GeneralItemTipsBox, eUI_WZ_OtherItemTips})
      if (FindLogic(box)->IsShow()) return FindLogic(box)->GetRootObj()->FindBelow(button)->ActiveInHierarchy();
    return false;
  }
};

} // namespace

TEST_F(BagWindowTest, AStackIsThrownAwayAfterAQuestion) {
  const size_t stacks = BagItems().size();
  EXPECT_EQ(Text(eUI_WZ_GameMain_Pack, "Label_PackCellNum"), std::to_string(stacks));
  Click(eUI_WZ_GameMain_Pack, "RadioButton_Elixir");
  ClickItem(eUI_WZ_GameMain_Pack, "Grid_ItemList", kPill);
  EXPECT_FALSE(Offers("Button_Use"));
  Click(eUI_WZ_OtherItemTips, "Button_Del");
  ReadBox("Button_No");
  EXPECT_EQ(Held(kPill), 30);
  Click(eUI_WZ_OtherItemTips, "Button_Del");
  ReadBox("Button_Yes");
  Frame();
  EXPECT_EQ(Held(kPill), 0);
  EXPECT_FALSE(FindLogic(eUI_WZ_OtherItemTips)->IsShow());
  EXPECT_EQ(Text(eUI_WZ_GameMain_Pack, "Label_PackCellNum"), std::to_string(stacks - 1));
}

TEST_F(BagWindowTest, TipsOfferWhatTheItemIsGoodFor) {
  const struct {
    uint16_t id;
    const char* tab;
    bool use, throwAway;
  } cases[] = {{kManual, "RadioButton_SkillBook", true, true},
               {kTicket, "RadioButton_Other", false, false},
               {kCloth, "RadioButton_Other", false, true},
               {kChest, "RadioButton_Other", true, true}};
  for (const auto& item : cases) {
    Click(eUI_WZ_GameMain_Pack, item.tab);
    ClickItem(eUI_WZ_GameMain_Pack, "Grid_ItemList", item.id);
    EXPECT_EQ(Offers("Button_Use"), item.use) << item.id;
    EXPECT_EQ(Offers("Button_Del"), item.throwAway) << item.id;
    EXPECT_FALSE(Offers("Button_StorePack_Change"));
    CloseItemInfo(item.id);
  }
}

TEST_F(BagWindowTest, EachPressOpensOneChest) {
  const int64_t pills = Held(kPill), chests = Held(kChest);
  ClickItem(eUI_WZ_GameMain_Pack, "Grid_ItemList", kChest);
  Click(eUI_WZ_OtherItemTips, "Button_Use");
  EXPECT_FALSE(FindLogic(eUI_WZ_OtherItemTips)->IsShow()); // a second press meets nothing
  Frames(0.3);
  EXPECT_EQ(Held(kChest), chests - 1);
  EXPECT_GT(Held(kPill), pills);
}

TEST_F(BagWindowTest, OneMorePlaceCostsSilverAndCloth) {
  for (const char* size : {"145", "146"}) {
    Click(eUI_WZ_GameMain_Pack, "Button_AddPackCell");
    Click(eUI_WZ_GameMain_Pack, "Button_Yes");
    Frame();
    EXPECT_EQ(Text(eUI_WZ_GameMain_Pack, "Label_PackCellMax"), size);
  }
  EXPECT_EQ(Held(kCloth), 10);
  CItemBag2::GetInstance().PopItemByID(kCloth, 10);
  Click(eUI_WZ_GameMain_Pack, "Button_AddPackCell");
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_AddBagCellInfo_NoItem, "布"));
}

TEST_F(BagWindowTest, StacksGoIntoTheWarehouseAndBack) {
  FindLogic(eUI_WZ_GameMain_StoragePack)->Open(0);
  Frame();
  EXPECT_EQ(CStorageData::GetInstance().UnusedGridCount(), 26);
  ClickItem(eUI_WZ_GameMain_StoragePack, "Grid_ItemList_Pack", kPill);
  Click(eUI_WZ_OtherItemTips, "Button_StorePack_Change");
  Frame();
  EXPECT_EQ(Held(kPill), 0);
  m_socket.EnterWorld(); // after a lost connection, with the window open
  Frames(0.2);
  ClickItem(eUI_WZ_GameMain_StoragePack, "Grid_ItemList_Store", kPill);
  Click(eUI_WZ_OtherItemTips, "Button_StorePack_Change");
  Frame();
  EXPECT_EQ(Held(kPill), 30);
  EXPECT_EQ(CStorageData::GetInstance().UnusedGridCount(), 26);
  Msg_S_C_Ack_Tesk_Storage_Take elsewhere; // on a page that there is not
  elsewhere.byTakeType = 2;
  elsewhere.byPageIndex = 2;
  elsewhere.stItemStorageGrid = 20;
  elsewhere.n64ItemOnlyID = CItemBag2::GetInstance().GetItemByItemID(kPill)->itembaseinfo.nOnlyInt;
  Receive(elsewhere);
  EXPECT_EQ(CStorageData::GetInstance().UnusedGridCount(), 26);
  const int64_t ticket = CItemBag2::GetInstance().GetItemByItemID(kTicket)->itembaseinfo.nOnlyInt;
  ShowItemInfo({.itemId = kTicket, .itemOnlyId = ticket, .place = ItemTips::ForStorage});
  Click(eUI_WZ_OtherItemTips, "Button_StorePack_Change");
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_WZ_ItemCantTakeInStorage));
}

TEST_F(BagWindowTest, WornEquipmentIsRefined) {
  CHero& hero = *GameHeroMgr::GetInstance().GetMainHero();
  const auto level = [&] { return hero.GetHeroEquipByPart(eWeaponPart)->equipdata.m_nIntensifyLevelES; };
  const int before = level();
  ShowItemInfo({.itemId = kSword,
                .itemOnlyId = hero.GetHeroEquipByPart(eWeaponPart)->itembaseinfo.nOnlyInt,
                .heroOnlyId = hero.OnlyID(),
                .place = ItemTips::Worn});
  Click(eUI_WZ_GeneralItemTipsBox, "Button_Equip_Uplevel");
  Click(eUI_WZ_Common_EquipUpgrade, "Button_EquipUpgrade");
  Frame();
  EXPECT_EQ(level(), before + 1);
  EXPECT_LT(Held(kStone), 120);
  CItemBag2::GetInstance().PopItemByID(kStone, 999);
  Frames(0.4); // the next press is no double click
  Click(eUI_WZ_Common_EquipUpgrade, "Button_EquipUpgrade");
  EXPECT_TRUE(FindLogic(eUI_WZ_JumpTo)->IsShow());
}

TEST_F(BagWindowTest, ManyStacksAreThrownAwayAtOnce) {
  Cfg_Data::Instance().m_BatchDel_ZhuZao = *BatchDel_ZhuZao::ToObject("1069*0#1*0*True*1*10|2*0*False*11*20|");
  Cfg_Data::Instance().m_BatchDel_CommonQuality = *BatchDel_CommonQuality::ToObject("0*0#1*0*True*0|");
  auto* window = WZ_BatchDelItemLogic::GetInstance();
  window->Open(emZhuZao);
  EXPECT_EQ(window->GetUI()->Label_Title_Option->Text(), UICommon::GetString(1069)); // as the settings call it
  Click(eUI_WZ_BatchDelItem, "Button_BatchDel_Option");
  EXPECT_EQ(window->Candidates().size(), 1u);
  Frames(0.4); // a double click would mean the option
  Click(eUI_WZ_BatchDelItem, "Button_Confirm_BatchDel");
  EXPECT_THAT(SentTypes(), testing::Contains(int{Msg_C_S_Req_Batch_Del_Items::Type}));
  EXPECT_FALSE(window->IsShow());
  Frame();
  EXPECT_EQ(Held(kStone), 0);
  EXPECT_EQ(Held(kPill), 30);
}

TEST_F(BagWindowTest, LooseStacksBecomeOneAndAllIsPutInOrder) {
  SampleBag& there = m_socket.Player().Part<SampleBag>();
  const auto isSame = [&] {
    for (size_t i = 0; i < there.slots.size(); i++) {
      const SItemBaseInfo &here = CItemBag2::GetInstance().GetItemByIndex(static_cast<int32_t>(i))->itembaseinfo,
                          &other = there.slots[i].itembaseinfo;
      if (std::tie(here.ustItemID, here.ustItemCount, here.nOnlyInt) !=
          std::tie(other.ustItemID, other.ustItemCount, other.nOnlyInt))
        return false;
    }
    return true;
  };
  const int64_t pills = Held(kPill), stones = Held(kStone);
  for (uint16_t id : {kPill, kStone})
    for (int i = 0; i < 2; i++)
      there.Put(m_socket.Player(), *std::ranges::find_if(there.slots, &SCharItem::IsNull), SampleBag::Make(id, 4));
  Frame();
  OverlapItemInfo(SExchangeLink::ES_PACK);
  Frames(5); // one request in each
  EXPECT_TRUE(isSame());
  EXPECT_EQ(Held(kPill), pills + 8);
  EXPECT_EQ(Held(kStone), stones + 8);
  for (uint16_t id : {kPill, kStone}) EXPECT_EQ(std::ranges::count(CItemBag2::GetInstance().ItemIDs(), id), 1);
  const size_t sent = SentTypes().size();
  SortItems(SExchangeLink::ES_PACK);
  Frame();
  EXPECT_EQ(SentTypes().size(), sent); // nothing is left to do
}

TEST_F(BagWindowTest, AWrongLimitDoesNotEndSorting) {
  for (uint16_t limit : {0, 500}) {
    SExchangeLink::MAX_EXCHANGELINK = limit;
    Receive(MsgAckSortItem());
    EXPECT_EQ(SExchangeLink::MAX_EXCHANGELINK, 108);
  }
}

TEST_F(BagWindowTest, GiftsGatherInOneBoxUntilItIsClosed) {
  auto* box = GeneralGetItemTipsBoxLogic::GetInstance();
  const auto listed = [&] { return box->GetRootObj()->FindBelow("Grid")->GetComponentsBelow<ItemCell>().size(); };
  for (uint16_t id : {kPill, kStone, uint16_t{9}}) box->AddGetItem(id, 5); // there is no item 9
  Frame();
  EXPECT_EQ(listed(), 2u);
  box->SetVisible(false);
  box->AddGetItem(kPill, 1);
  Frame();
  EXPECT_EQ(listed(), 1u);
}

TEST_F(BagWindowTest, ThePlayerUsesThingsHimself) {
  CItemEquip sword;
  sword.ustItemID = kSword;
  sword.ucItemType = ITEMTYPE_WEAPON;
  LoadItems(sword, CItemCommon{.ustItemID = kHorse, .ucItemType = ITEMTYPE_DROME},
            CItemCommon{.ustItemID = kLockedThing, .ucItemType = ITEMTYPE_TASK});
  m_socket.m_peer = nullptr;
  CItemBag2& bag = CItemBag2::GetInstance();
  const auto use = [&](uint16_t id, bool isLocked = false) {
    SCharItem item;
    item.itembaseinfo = {.ustItemID = id, .nOnlyInt = id, .ustItemCount = 1};
    item.storageinfo.bIsLocked = isLocked;
    bag.SetItem(item, 3);
    const bool isAsked = UseItemCom::UseItem(bag.GetItemByIndex(3));
    Frame();
    return isAsked;
  };
  EXPECT_FALSE(use(kSword));
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_ProfessionLimit));
  EXPECT_TRUE(use(kHorse));
  EXPECT_EQ(Sent<MsgEquip>().ustPackIndex, 3);
  EXPECT_FALSE(use(kLockedThing, true));
  EXPECT_EQ(ReadBox(), UICommon::GetString(eEnumType_ItemHaveBeenLocked));
  EXPECT_TRUE(use(kLockedThing));
  EXPECT_EQ(Sent<MsgUseGoods>().ustItemIndex, 3);
  EXPECT_FALSE(UseItemCom::UseItem(4000));
}

TEST_F(BagWindowTest, EquipmentThatIsUsedFromTheBagIsWorn) {
  constexpr uint16_t kKnife = 7707;
  CItemEquip knife;
  knife.ustItemID = kKnife;
  knife.ucItemType = ITEMTYPE_ARMOUR;
  for (uint8_t& sect : knife.abEquipProfessionReq) sect = 1;
  LoadItems(knife);
  CItemBag2& bag = CItemBag2::GetInstance();
  const int64_t onlyId = bag.GetItemByItemID(kKnife)->itembaseinfo.nOnlyInt;
  EXPECT_TRUE(UseItemCom::UseItem(bag.GetItemIndex(kKnife)));
  Frames(0.3);
  EXPECT_EQ(Held(kKnife), 0);
  EXPECT_EQ(GameHeroMgr::GetInstance().GetMainHero()->GetHeroEquipByPart(eWeaponPart)->itembaseinfo.nOnlyInt, onlyId);
}

TEST_F(BagWindowTest, SortingLeavesEqualThingsWhereTheyLie) {
  m_socket.m_peer = nullptr;
  CItemBag2& bag = CItemBag2::GetInstance();
  bag.CreateFromData({}, 4);
  for (const auto& [id, slot] : {std::pair(kCloth, 0), {kPill, 1}, {kCloth, 2}, {kCloth, 3}}) {
    SCharItem item;
    item.itembaseinfo = {.ustItemID = id, .nOnlyInt = slot + 1, .ustItemCount = 1};
    bag.SetItem(item, slot);
  }
  SortItems(SExchangeLink::ES_PACK);
  Frame();
  const SExchangeLink moves = Sent<MsgReqSortItem>().sExLink; // one cloth goes to the place of the pill
  ASSERT_EQ(moves.nCount, 3);
  for (const auto& [i, slot] : {std::pair(0, 3), {1, 1}, {2, 3}}) EXPECT_EQ(moves.ustExchangeLink.Get(i), slot);
}

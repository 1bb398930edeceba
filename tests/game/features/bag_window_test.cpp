// The bag, the warehouse and the tips of items as the player uses them, answered by the sample server.
#include "game/data/cfg_data.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/batch_delete.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_lists.h"
#include "game/features/items/refine_window.h"
#include "game/features/items/storage.h"
#include "game/features/items/use_item.h"
#include "net/messages/character_updates.h"
#include "net/messages/item_requests.h"
#include "net/messages/world_requests.h"
#include "tests/support/client_test.h"

using namespace orvane;

namespace {

constexpr uint16_t kSword = 7713, kPill = 5701, kStone = 5841, kManual = 5002, kCloth = 5751, kTicket = 12901,
                   kHorse = 12902, kLockedThing = 12903;

struct BagWindowTest : PlayTest {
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
    LoadItems(sword, manual, stone, thing(kPill, ITEMTYPE_RESTORE, "丹"), thing(kCloth, ITEMTYPE_OTHER, "布"),
              thing(5842, ITEMTYPE_OTHER, "砂"), thing(kTicket, ITEMTYPE_TASK, "信"));
    for (eAllTables table : {eTable_AddBagSize, eTable_AddStorageGrid, eTable_JingLian_wz, eTable_JumpToUI_wz})
      LoadContentTable(table);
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
  EXPECT_EQ(Text(eUI_WZ_GameMain_Pack, "Label_PackCellNum"), "35");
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
  EXPECT_EQ(Text(eUI_WZ_GameMain_Pack, "Label_PackCellNum"), "34");
}

TEST_F(BagWindowTest, TipsOfferWhatTheItemIsGoodFor) {
  const struct {
    uint16_t id;
    const char* tab;
    bool use, throwAway;
  } cases[] = {{kManual, "RadioButton_SkillBook", true, true}, {kTicket, "RadioButton_Other", false, false}};
  for (const auto& item : cases) {
    Click(eUI_WZ_GameMain_Pack, item.tab);
    ClickItem(eUI_WZ_GameMain_Pack, "Grid_ItemList", item.id);
    EXPECT_EQ(Offers("Button_Use"), item.use) << item.id;
    EXPECT_EQ(Offers("Button_Del"), item.throwAway) << item.id;
    EXPECT_FALSE(Offers("Button_StorePack_Change"));
    CloseItemInfo(item.id);
  }
}

TEST_F(BagWindowTest, OneMorePlaceCostsSilverAndCloth) {
  for (const char* size : {"41", "42"}) {
    Click(eUI_WZ_GameMain_Pack, "Button_AddPackCell");
    Click(eUI_WZ_GameMain_Pack, "Button_Yes");
    Frame();
    EXPECT_EQ(Text(eUI_WZ_GameMain_Pack, "Label_PackCellMax"), size);
  }
  EXPECT_EQ(Held(kCloth), 3);
  CItemBag2::GetInstance().PopItemByID(kCloth, 3);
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
  ClickItem(eUI_WZ_GameMain_StoragePack, "Grid_ItemList_Store", kPill);
  Click(eUI_WZ_OtherItemTips, "Button_StorePack_Change");
  Frame();
  EXPECT_EQ(Held(kPill), 30);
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
  Click(eUI_WZ_Common_EquipUpgrade, "Button_EquipUpgrade");
  EXPECT_TRUE(FindLogic(eUI_WZ_JumpTo)->IsShow());
}

TEST_F(BagWindowTest, ManyStacksAreThrownAwayAtOnce) {
  Cfg_Data::Instance().m_BatchDel_ZhuZao = *BatchDel_ZhuZao::ToObject("0*0#1*0*True*1*10|2*0*False*11*20|");
  Cfg_Data::Instance().m_BatchDel_CommonQuality = *BatchDel_CommonQuality::ToObject("0*0#1*0*True*0|");
  auto* window = WZ_BatchDelItemLogic::GetInstance();
  window->Open(emZhuZao);
  Click(eUI_WZ_BatchDelItem, "Button_BatchDel_Option");
  EXPECT_EQ(window->Candidates().size(), 1u);
  Click(eUI_WZ_BatchDelItem, "Button_Confirm_BatchDel");
  EXPECT_EQ(SentTypes().back(), Msg_C_S_Req_Batch_Del_Items::Type);
  EXPECT_FALSE(window->IsShow());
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
  EXPECT_EQ(listed(), 2u);
  box->SetVisible(false);
  box->AddGetItem(kPill, 1);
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

// The player's bag and warehouse, as the server's messages change them.
#include "game/features/items/item_bag.h"
#include "game/features/items/item_sort.h"
#include "game/features/items/stack_merge.h"
#include "game/features/items/storage.h"
#include "tests/support/table_rows.h"

#include "platform/single_instance.h"

#include <gmock/gmock.h>

using namespace orvane;
using testing::ElementsAre;

namespace {

struct BagTest : testing::Test {
  static constexpr uint16_t kSword = 100, kPill = 200, kHerb = 201;

  BagTest() {
    const auto thing = [](uint16_t id, uint8_t stacks) {
      return CItemCommon{.ustItemID = id, .ucItemType = ITEMTYPE_TASK, .bExclusive2 = stacks};
    };
    LoadItems(thing(kSword, 0), thing(kPill, 1), thing(kHerb, 1));
    m_bag.CreateFromData({}, 4);
  }
  ~BagTest() override { DestroySingleInstances(); }

  static SCharItem Item(uint16_t id, uint16_t count, int64_t onlyId = 1) {
    SCharItem item;
    item.itembaseinfo = {.ustItemID = id, .nOnlyInt = onlyId, .ustItemCount = count};
    return item;
  }
  // "200x5 - 100x1 -"
  std::string Contents() const {
    std::string text;
    for (int32_t i = 0; i < m_bag.GetNowBagSize(); i++) {
      const SItemBaseInfo& info = m_bag.GetItemByIndex(i)->itembaseinfo;
      text += i ? " " : "";
      text += info.ustItemID == 0xFFFF ? "-" : std::to_string(info.ustItemID) + "x" + std::to_string(info.ustItemCount);
    }
    return text;
  }

  CItemBag2& m_bag = CItemBag2::GetInstance();
};

} // namespace

TEST_F(BagTest, StacksGrowUpTo999AndUniqueThingsStandAlone) {
  const struct {
    SCharItem item;
    int32_t index;
    CItemBag2::Result result;
    const char* contents;
  } steps[] = {
      {Item(kPill, 996), -1, CItemBag2::Done, "200x996 - - -"},
      {Item(kPill, 3), -1, CItemBag2::Done, "200x999 - - -"},
      {Item(kPill, 5), -1, CItemBag2::Done, "200x999 200x5 - -"},
      {Item(kPill, 1), 0, CItemBag2::Done, "200x999 200x5 200x1 -"}, // the stack there is full
      {Item(kHerb, 1), 1, CItemBag2::Occupied, "200x999 200x5 200x1 -"},
      {Item(kSword, 4), -1, CItemBag2::Done, "200x999 200x5 200x1 100x1"},
      {Item(kSword, 1), -1, CItemBag2::NoRoom, "200x999 200x5 200x1 100x1"},
      {Item(kPill, 1), 4, CItemBag2::NoRoom, "200x999 200x5 200x1 100x1"},
      {Item(7, 1), -1, CItemBag2::NotValid, "200x999 200x5 200x1 100x1"},
  };
  for (const auto& [item, index, result, contents] : steps) {
    EXPECT_EQ(m_bag.PushItem(item, item.itembaseinfo.ustItemCount, index), result);
    EXPECT_EQ(Contents(), contents);
  }
  EXPECT_EQ(m_bag.GetItemCount(kPill), 1005);
}

TEST_F(BagTest, LockedAndBoundStacksStayApart) {
  SCharItem locked = Item(kPill, 5);
  locked.storageinfo.bIsLocked = true;
  m_bag.PushItem(locked, 5);
  SCharItem bound = Item(kPill, 2);
  bound.equipdata.bIsSoulBounded = true;
  m_bag.PushItem(bound, 2);
  m_bag.PushItem(Item(kPill, 1), 1, 0);
  EXPECT_EQ(Contents(), "200x5 200x2 200x1 -");
  EXPECT_FALSE(m_bag.IsBindByItemID(kPill, 5));
  EXPECT_TRUE(m_bag.IsBindByItemID(kPill, 6));
}

TEST_F(BagTest, WhatIsTakenOutLeavesSlotsFree) {
  for (uint16_t count : {4, 3}) m_bag.SetItem(Item(kPill, count), count - 3);
  m_bag.SetItem(Item(kHerb, 9), 3);
  EXPECT_EQ(m_bag.PopItem(3, 2), CItemBag2::Done);
  EXPECT_EQ(m_bag.PopItemByID(kPill, 5), CItemBag2::Done);
  EXPECT_EQ(Contents(), "- 200x2 - 201x7");
  EXPECT_EQ(m_bag.PopItemByID(kPill, 10), CItemBag2::NotEnough); // all that there was is gone
  EXPECT_EQ(m_bag.PopItem(3, 8), CItemBag2::NotEnough);
  EXPECT_EQ(m_bag.PopItem(3, 1), CItemBag2::EmptySlot);
  EXPECT_EQ(m_bag.PopItem(4, 1), CItemBag2::OutsideBag);
  EXPECT_EQ(m_bag.GetNullItemCount(), 4);
}

TEST_F(BagTest, AHoleInASlotIsFilled) { // an item without an id of its own is none
  m_bag.SetItem(Item(kHerb, 1, 0), 0);
  EXPECT_EQ(m_bag.PushItem(Item(kSword, 1), 1), CItemBag2::Done);
  EXPECT_EQ(Contents(), "100x1 - - -");
}

TEST_F(BagTest, ChainsMoveItemsRound) {
  for (uint16_t i : {0, 1, 2}) m_bag.SetItem(Item(kPill, i + 1), i);
  const struct {
    std::vector<uint16_t> chain;
    const char* contents;
  } steps[] = {
      {{1, 0, 1}, "200x2 200x1 200x3 -"}, // closed: its first slot comes twice
      {{0, 1, 2}, "200x1 200x3 200x2 -"},
      {{3, 0, 9}, "- 200x3 200x2 200x1"},
  };
  for (const auto& [chain, contents] : steps) {
    EXPECT_TRUE(m_bag.ExchangeItem(chain));
    EXPECT_EQ(Contents(), contents);
  }
  EXPECT_FALSE(m_bag.ExchangeItem(std::vector<uint16_t>{9}));
}

TEST_F(BagTest, TheWayToAnOrderIsChainsOfSlots) {
  EXPECT_TRUE(GenerateLink({0, 1, 2}).empty());
  EXPECT_THAT(GenerateLink({5}), ElementsAre(ElementsAre(0, 5)));
  EXPECT_THAT(GenerateLink({1, 0}), ElementsAre(ElementsAre(1, 0, 1)));
  EXPECT_THAT(GenerateLink({2, 0, 1}), ElementsAre(ElementsAre(2, 1, 0, 2)));
  EXPECT_THAT(GenerateLink({2, 1, 3, 0}), ElementsAre(ElementsAre(2, 3, 0, 2)));
}

TEST_F(BagTest, LooseStacksArePouredTogether) {
  using Moves = std::vector<SMovePosInfo>;
  const auto plan = [](std::vector<SCharItem> items) {
    std::vector<const SCharItem*> slots;
    for (const SCharItem& item : items) slots.push_back(&item);
    return PlanMerge(slots);
  };
  const SCharItem herb = Item(kHerb, 4), none;
  EXPECT_EQ(plan({Item(kPill, 998), herb, Item(kPill, 1)}), (Moves{{2, 0, 1}}));
  EXPECT_EQ(plan({Item(kPill, 500), herb, Item(kPill, 600)}), (Moves{{2, 0, 499}}));
  EXPECT_EQ(plan({Item(kPill, 600), herb, Item(kPill, 700), none, Item(kPill, 500)}),
            (Moves{{4, 0, 399}, {4, 2, 101}}));
  EXPECT_EQ(plan({Item(kPill, 5), Item(kPill, 6)}), Moves()); // of one thing only
  EXPECT_EQ(plan({Item(kPill, 999), herb, Item(kPill, 6)}), Moves());
  SCharItem bound = Item(kPill, 6);
  bound.equipdata.bIsSoulBounded = true;
  EXPECT_EQ(plan({Item(kPill, 5), herb, bound}), Moves());
}

TEST_F(BagTest, UnitsMoveFromSlotToSlot) {
  SCharItem from = Item(kPill, 10, 7), to;
  EXPECT_EQ(CItemBag2::MoveItem(to, from, 3, false), 3);
  EXPECT_EQ(from.itembaseinfo.ustItemCount, 7);
  EXPECT_NE(to.itembaseinfo.nOnlyInt, 7); // a stack of its own
  EXPECT_EQ(CItemBag2::MoveItem(to, from, 8, false), -1);
  EXPECT_EQ(CItemBag2::MoveItem(to, from, -1, false), 7);
  EXPECT_TRUE(from.IsNull());
  from = Item(kHerb, 2);
  EXPECT_EQ(CItemBag2::MoveItem(to, from, 2, false), -1);
  EXPECT_EQ(CItemBag2::MoveItem(to, from, 2, true), 2);
  EXPECT_EQ(from.itembaseinfo.ustItemCount, 10);
}

TEST_F(BagTest, TheBagIsNeverLargerThanItsSlots) {
  m_bag.SetPackSize(60000);
  EXPECT_EQ(m_bag.GetNowBagSize(), 540);
  m_bag.SetPackSize(-1);
  EXPECT_EQ(m_bag.GetItemByIndex(0), nullptr);
}

TEST_F(BagTest, TheWarehouseKeepsWhatDidNotFit) {
  CStorageData& storage = CStorageData::GetInstance();
  storage.SetGridCount(30);
  storage.PutIn(Item(kPill, 10, 5), 2, 4);
  EXPECT_EQ(storage.GetItemByGrid(2)->itembaseinfo.ustItemCount, 6);
  storage.PutIn(Item(kPill, 10, 5), 3, 0); // lies there already
  storage.PutIn(Item(kHerb, 1, 6), 90, 0);
  EXPECT_EQ(storage.UnusedGridCount(), 29);
  storage.TakeOut(5, 1);
  EXPECT_EQ(storage.GetItemByOnlyID(5)->itembaseinfo.ustItemCount, 1);
  storage.TakeOut(5, 0);
  EXPECT_EQ(storage.UnusedGridCount(), 30);
}

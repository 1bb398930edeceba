// Lists, maps and the deck of numbers.
#include "engine/core/c_random.h"
#include "engine/core/util.h"
#include "engine/core/views.h"
#include "platform/random.h"

#include <gtest/gtest.h>

#include <stdexcept>

using namespace orvane;

// Pins down the behaviour of the containers and of the shuffled deck where it differs from the
// standard ones. The views return bools for absent keys or elements and throw for an index out of
// range. The deck takes its numbers from the shared Random source, which one test replaces for a
// moment to make the shuffle predictable.
TEST(DictionaryView, AddKeepsTheFirstValue) {
  DictionaryView<int32_t, int32_t> view;
  view.Add(7, 1);
  view.Add(7, 2);
  view.Add(3, 5);
  int32_t value = 99;
  EXPECT_TRUE(view.TryGetValue(7, value));
  EXPECT_EQ(value, 1);
  view[7] = 2;
  view.TryGetValue(7, value);
  EXPECT_EQ(value, 2);
  // Entries keep the order in which they were added, so 7 comes before 3.
  EXPECT_EQ(view.begin()->first, 7);
  // A failed lookup overwrites the value with 0 instead of leaving the 1 or 2 from before.
  EXPECT_FALSE(view.TryGetValue(8, value));
  EXPECT_EQ(value, 0);
  EXPECT_FALSE(view.ContainsKey(8));
  EXPECT_TRUE(view.Remove(7));
  EXPECT_FALSE(view.Remove(7));
  EXPECT_EQ(view.Count(), 1);
}

TEST(ListView, RemovesTheFirstEqualElement) {
  ListView<std::string> view;
  for (const char* item : {"a", "b", "a", "c"}) view.Add(item);
  EXPECT_TRUE(view.Remove("a"));
  EXPECT_FALSE(view.Remove("x"));
  // After the first "a" is gone the list is b, a, c, so index 2 takes out the c.
  view.RemoveAt(2);
  EXPECT_EQ(std::vector<std::string>(view.begin(), view.end()), std::vector<std::string>({"b", "a"}));
  EXPECT_TRUE(view.Contains("a"));
  for (int32_t outside : {-1, 2}) {
    EXPECT_THROW(view[outside], std::out_of_range);
    EXPECT_THROW(view.RemoveAt(outside), std::out_of_range);
  }
}

TEST(Util, SortsTheFarthestFirst) {
  struct Hit : Util::DistanceWrapper {
    explicit Hit(float d) { distance = d; }
  };
  std::vector<Hit> hits{Hit(1), Hit(3), Hit(2)};
  Util::QuickSort(hits);
  EXPECT_EQ(hits[0].distance, 3);
  EXPECT_EQ(hits[2].distance, 1);
}

TEST(CRandom, DealsEveryNumberOnceInEachRound) {
  CRandom deck(5);
  // Sorting removes the order of a round, so only its content counts: five draws in a row must
  // hold 0 to 4 once each.
  for (int round = 0; round < 20; round++) {
    std::vector<int32_t> cards;
    for (int i = 0; i < 5; i++) cards.push_back(deck.GetRandom());
    std::sort(cards.begin(), cards.end());
    EXPECT_EQ(cards, std::vector<int32_t>({0, 1, 2, 3, 4}));
  }
  EXPECT_EQ(CRandom(0).GetRandom(), -1);
  EXPECT_EQ(CRandom(-3).GetRandom(), -1);
}

TEST(CRandom, ExchangesEachPlaceWithOneOfTheWholeDeck) {
  // The constructor does the shuffling, so the source can be reset right after it. Swapping places
  // 0 to 3 in turn with place 0 makes 0123 into 1023, then 2013, then 3012.
  Random::SetSource([] { return 0u; }); // always place 0
  CRandom deck(4);
  Random::SetSource({});
  std::vector<int32_t> cards;
  for (int i = 0; i < 4; i++) cards.push_back(deck.GetRandom());
  EXPECT_EQ(cards, std::vector<int32_t>({3, 0, 1, 2}));
}

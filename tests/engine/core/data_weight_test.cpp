// Layered values: their sums, their form in files and messages.
#include "engine/core/data_weight.h"

#include <gtest/gtest.h>

#include <limits>

using namespace orvane;
using namespace orvane::DataWeight;

namespace {

// Takes the values that a message would hold, in their order, and puts others in their place.
struct Visitor {
  std::vector<double> was;
  // Counting up makes a field's position readable from its value: the first one visited gets 100,
  // the seventh 106.
  double next = 100;
  // The fold over the comma runs from left to right, and each old value is saved before it is
  // overwritten.
  template <class... T> void operator()(T&... values) {
    ((was.push_back(static_cast<double>(values)), values = static_cast<T>(next++)), ...);
  }
};

} // namespace

TEST(DataWeight, FinalValuesAreSumsOfAllLayers) {
  SStoreIntData value;
  value.nbase = 10;
  value.item_extra = 5;
  value.status_extra = -20;
  EXPECT_EQ(value.GetFinalVal(), -5);
  // GetFinalVal also stores the sum that it returns.
  EXPECT_EQ(value.final, -5);
  // The other layers add up to -5. Adding the smallest int32 runs below the range and wraps round
  // to the largest one minus 4.
  value.Layer(DataFlag_auras) = std::numeric_limits<int32_t>::min();
  EXPECT_EQ(value.GetFinalVal(), std::numeric_limits<int32_t>::max() - 4);

  SStoreFloatData rate;
  rate.fBase = 1.5f;
  rate.fAuras_Extra = 0.25f;
  EXPECT_EQ((rate + rate).fFinal, 3.5f);
  EXPECT_EQ((rate * 2).fFinal, 3.5f);

  SBoolStoreData none, some;
  some.skill_extra = true;
  EXPECT_FALSE(none.GetFinalVal());
  EXPECT_TRUE((none + some).bfinal);
}

TEST(DataWeight, ScalingCutsEachLayer) {
  SStoreIntData value;
  value.nbase = 7;
  value.item_extra = -7;
  // The first whole number that a float cannot hold. Scaling goes through float, so even a factor
  // of 1 turns it into 1 << 24.
  value.other_extra = (1 << 24) + 1;
  value.final = 12345;
  const SStoreIntData scaled = value * 1.5f;
  // Layers are cut toward zero: 10.5 becomes 10 and -10.5 becomes -10. The final value is summed
  // anew, 10 - 10 + 1.5 * 2^24 = 3 * 2^23, and the 12345 is dropped.
  EXPECT_EQ(scaled.nbase, 10);
  EXPECT_EQ(scaled.item_extra, -10);
  EXPECT_EQ(scaled.final, 3 << 23);
  EXPECT_EQ((value * 1.0f).other_extra, 1 << 24);
  // A product beyond the range stops at the largest int32 instead of wrapping.
  EXPECT_EQ((value * 1e9f).other_extra, std::numeric_limits<int32_t>::max());
}

TEST(DataWeight, MessagesBringTheFinalValueFilesDoNot) {
  SStoreIntData value;
  Visitor visitor;
  WireOf(visitor, value);
  EXPECT_EQ(visitor.was.size(), 7u);
  EXPECT_EQ(value.nbase, 100);
  EXPECT_EQ(value.auras_extra, 105);
  EXPECT_EQ(value.final, 106);

  std::string bytes;
  StreamWrapper stream(bytes);
  value.Write(stream);
  // Six layers of four bytes, without the final value. The 99 set below shows that reading leaves
  // that field alone.
  EXPECT_EQ(bytes.size(), 24u);
  SStoreIntData read;
  read.final = 99;
  stream.Seek(0);
  read.Read(stream);
  EXPECT_EQ(read.skill_extra, 103);
  EXPECT_EQ(read.final, 99);
}

TEST(DataWeight, ElementsInPlayAreNeverBelowZero) {
  Element element;
  element.item_stAtt = -7;
  element.auras_stAtt = 2;
  element.exec_stDef = 3;
  // The visitor overwrites what it visits, so it gets a copy. The first ten values are the layers,
  // and the finals follow them.
  const auto finals = [&] {
    Visitor visitor;
    Element copy = element;
    WireOf(visitor, copy);
    return std::vector<double>(visitor.was.begin() + 10, visitor.was.end());
  };
  element.UpdateFinal_Att();
  element.UpdateFinal_Def();
  EXPECT_EQ(finals(), std::vector<double>({0, 3}));
  // The layers sum to -5. UpdateFinal_Att stores that as 0, while GetFinal_Att returns 0 but
  // stores -5, as the next line shows.
  EXPECT_EQ(element.GetFinal_Att(), 0);
  EXPECT_EQ(finals(), std::vector<double>({-5, 3}));
  element = element * 1.5f;
  EXPECT_EQ(finals(), std::vector<double>({-7, 4})); // -10 + 3
  element.ClearAtt();
  EXPECT_EQ(finals(), std::vector<double>({0, 4}));
  EXPECT_EQ(element.exec_stDef, 4);
}

TEST(DataWeight, OnePlaceForAnyNumber) {
  SingleUnion a, b;
  // The largest int64 checks that the addition wraps and that writing and reading keep all eight
  // bytes.
  a._lVal = std::numeric_limits<int64_t>::max();
  b._iVal = 1;
  EXPECT_EQ((a + b)._lVal, std::numeric_limits<int64_t>::min());
  std::string bytes;
  StreamWrapper stream(bytes);
  a.Write(stream);
  stream.Seek(0);
  b.Read(stream);
  EXPECT_EQ(b._lVal, a._lVal);
}

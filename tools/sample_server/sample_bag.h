// What the sample player carries and owns. Each change is told to the client at once.
//
//   if (!player.Part<SampleBag>().Take(player, kResetCharm, 1)) return …
#pragma once
#include "engine/core/ordered_map.h"
#include "tools/sample_server/sample_player.h"

#include <string_view>

namespace orvane {

class SampleBag {
public:
  SampleBag(); // with enough of everything to try it out

  static constexpr int kFirstSize = 144;
  std::vector<SCharItem> slots;  // as many as the bag has room for, 540 at most
  std::vector<SCharItem> stored; // all places of the warehouse, as many of them open as the character has bought
  static constexpr std::string_view kKeptAs = "bag";
  WIRE(slots, stored)

  static SCharItem Make(uint16_t id, int count = 1); // an item of its own, with affixes when it is worn
  static SCharItem MakeWorn(uint16_t id, int affixes);
  static bool Stacks(uint16_t id);
  static int64_t lastMade; // the number of the latest item: no two are the same

  SCharItem* Find(int64_t onlyId); // null when it is not in the bag
  int Count(uint16_t id) const;
  bool HasRoom() const;

  void Give(SamplePlayer& player, const SCharItem& item, bool tell = true);
  bool Take(SamplePlayer& player, uint16_t id, int count); // false when there are fewer: nothing is taken then
  void TakeOut(SamplePlayer& player, SCharItem& slot, int count);
  static void Lower(SCharItem& place, int count);                         // for a reply that says so itself
  void Put(SamplePlayer& player, SCharItem& slot, const SCharItem& item); // in place of what is there
  void ShowStored(SamplePlayer& player) const;
  int SlotOf(const SCharItem& slot) const { return static_cast<int>(&slot - slots.data()); }
};

bool FindRoom(SamplePlayer& player, int64_t places); // tells him when there is not enough

bool PaySilver(SamplePlayer& player, uint32_t amount);        // bound silver first; false when he has less of both
bool PayUnboundSilver(SamplePlayer& player, uint32_t amount); // for what bound silver does not pay
bool PayMoney(SamplePlayer& player, uint32_t amount);
// Of the next time, where each one of a day is dearer than that before; `last` holds for those that are not listed.
uint32_t NextPrice(const OrderedMap<int32_t, uint32_t>& prices, int32_t timesBefore, uint32_t last);
inline constexpr int16_t kEnergyOfADay = 400;
bool PayEnergy(SamplePlayer& player, int32_t amount);
void GiveEnergy(SamplePlayer& player, int32_t amount);
void RestoreEnergy(SamplePlayer& player); // for a new day
void GiveSilver(SamplePlayer& player, int32_t amount);
void GiveMoney(SamplePlayer& player, uint32_t amount);

// A currency has a number among the items, too.
constexpr int32_t kMartialPoints = 107, kReputation = 108, kPetFruit = 109;

// Without `tell`, the window that brings it names it itself.
void GiveThing(SamplePlayer& player, int32_t id, int64_t count, bool tell = true);
void GiveThings(SamplePlayer& player, std::string_view cellOfATable); // such as "5701*5|107*100"
int64_t CountThing(SamplePlayer& player, int32_t id);                 // he has
bool PayThing(SamplePlayer& player, int32_t id, int64_t count);

} // namespace orvane

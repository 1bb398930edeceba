// Treasures: fragments raise their stars.
#include "tools/sample_server/sample_treasures.h"

#include "game/tables/treasure_table.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/tell.h"

namespace orvane {

static SingleTreasureInfo* TreasureOf(SamplePlayer& player, int32_t id) {
  if (id < 1 || id >= eCI_Treasure_Max || !CTreasureTable::GetTreasurePair(id)) return nullptr;
  SingleTreasureInfo& treasure = RecordOf(player).sTreasureData.sTreasure[static_cast<size_t>(id)];
  treasure.byID = static_cast<uint8_t>(id);
  return &treasure;
}

void GiveFragments(SamplePlayer& player, int32_t id, int32_t count) {
  SingleTreasureInfo* treasure = TreasureOf(player, id);
  if (!treasure) return player.Refuse("there is no such treasure");
  treasure->ustFragment = static_cast<uint16_t>(treasure->ustFragment + count);
  Tell<Msg_S_C_Ack_AddTreasureFragment>(player, id, count, *treasure);
}

void GiveTreasureExperience(SamplePlayer& player, int32_t experience) {
  TreasureData& treasures = RecordOf(player).sTreasureData;
  for (SingleTreasureInfo& treasure : treasures.sTreasure)
    if (treasure.byStarLevel > 0) treasure.nTotalExp += experience;
  Tell<Msg_S_C_Ack_TreasureData>(player, treasures);
  CountLineUpAnew(player);
}

static void AddStar(SamplePlayer& player, const Msg_C_S_Req_Treasure_UpStar& request) {
  using Reply = Msg_S_C_Ack_SingleTreasureInfo;
  SingleTreasureInfo* treasure = TreasureOf(player, request.byIndex);
  if (!treasure) return player.Refuse("there is no such treasure");
  const CTreasurePair& row = *CTreasureTable::GetTreasurePair(request.byIndex);
  const int32_t fragments = row.GetTreasureUpStarFragment(treasure->byStarLevel);
  Reply::emResult result = Reply::emRE_UpStar_Success;
  if (treasure->byStarLevel >= CTreasurePair::kStars)
    result = Reply::emRE_UpStar_Max;
  else if (treasure->ustFragment < fragments ||
           !PayMoney(player, static_cast<uint32_t>(row.GetTreasureUpStarMoney(treasure->byStarLevel))))
    result = Reply::emRE_UpStar_Err;
  if (result == Reply::emRE_UpStar_Success) {
    treasure->ustFragment = static_cast<uint16_t>(treasure->ustFragment - fragments);
    treasure->byStarLevel++;
    CountLineUpAnew(player);
  }
  Tell<Reply>(player, int32_t{result}, request.byIndex, *treasure);
}

// Each is at another point: one can become his, one can rise, one lacks fragments, one has all stars, one is still
// missing, and one costs more money than he has.
static void EnterTreasures(SamplePlayer& player) {
  TreasureData& treasures = RecordOf(player).sTreasureData;
  if (treasures.GetTreasureCount() == 0) {
    treasures.sTreasure[1] = {.byID = 1, .ustFragment = 15};
    treasures.sTreasure[2] = {.byID = 2, .byStarLevel = 7, .nTotalExp = 3720, .ustFragment = 62};
    treasures.sTreasure[3] = {.byID = 3, .byStarLevel = 3, .nTotalExp = 1900, .ustFragment = 8};
    treasures.sTreasure[4] = {.byID = 4, .byStarLevel = 30, .nTotalExp = 1100};
    treasures.sTreasure[5] = {.byID = 5, .ustFragment = 4};
    treasures.sTreasure[6] = {.byID = 6, .byStarLevel = 20, .nTotalExp = 1500, .ustFragment = 150};
  }
  Tell<Msg_S_C_Ack_TreasureData>(player, treasures);
  CountLineUpAnew(player);
}

SampleFeature TreasuresFeature() { return {{Answer(AddStar)}, EnterTreasures}; }

} // namespace orvane

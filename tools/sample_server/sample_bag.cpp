// The sample player's belongings.
#include "tools/sample_server/sample_bag.h"

#include "engine/core/number.h"
#include "engine/core/text.h"
#include "game/tables/cell_reader.h"
#include "game/tables/equipment_tables.h"
#include "game/tables/item_detail.h"
#include "game/world/update_types.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/character_info.h"
#include "net/messages/character_updates.h"
#include "net/messages/shop_replies.h"
#include "tools/sample_server/sample_mail.h"
#include "tools/sample_server/tell.h"

#include <algorithm>
#include <random>

namespace orvane {

bool SampleBag::Stacks(uint16_t id) {
  const bool isWorn = (id >= 7701 && id <= 12699) || id == 4001 || id == 4002;
  return !isWorn;
}

// Drawn from those for pieces of its quality, none twice. Its number decides, so that a game always begins with the
// same.
static void SetAffixes(SCharItem& item, int affixes) {
  const CItemCommon* record = CItemDetail::GetTheItemDetail().GetItemByID(item.itembaseinfo.ustItemID);
  std::vector<const CEquipAffix_wzPair*> left;
  for (const CEquipAffix_wzPair& row : CEquipAffix_wzTable::Rows())
    if (!record || row.m_nAffixType == record->ustLevel) left.push_back(&row);
  std::mt19937 dice(static_cast<uint32_t>(item.itembaseinfo.nOnlyInt));
  item.equipdata.sEquipAffixAttribute = {};
  item.equipdata.m_szQualityES = static_cast<uint8_t>(affixes);
  for (size_t i = 0; i < static_cast<size_t>(affixes) && i < 5 && !left.empty(); i++) {
    std::vector<int32_t> weights;
    for (const CEquipAffix_wzPair* row : left) weights.push_back(std::max(row->m_nWeight, 1));
    const auto drawn = left.begin() + std::discrete_distribution<int>(weights.begin(), weights.end())(dice);
    std::uniform_int_distribution<int32_t> value((*drawn)->m_nAddAttr_Min,
                                                 std::max((*drawn)->m_nAddAttr_Min, (*drawn)->m_nAddAttr_Max));
    item.equipdata.sEquipAffixAttribute[i] = {static_cast<uint16_t>((*drawn)->m_nID),
                                              static_cast<uint16_t>(value(dice))};
    left.erase(drawn);
  }
}

int64_t SampleBag::lastMade = 1000;

SCharItem SampleBag::Make(uint16_t id, int count) {
  SCharItem item;
  item.itembaseinfo.ustItemID = id;
  item.itembaseinfo.nOnlyInt = ++lastMade;
  item.itembaseinfo.ustItemCount = static_cast<uint16_t>(count);
  item.itembaseinfo.bIsCanTrade = item.itembaseinfo.bIsCanSellShop = 1;
  if (Stacks(id)) return item;
  SetAffixes(item, static_cast<int>(lastMade % 6));
  item.equipdata.m_nIntensifyLevelES = static_cast<uint8_t>(lastMade % 4 * 3);
  return item;
}

SCharItem SampleBag::MakeWorn(uint16_t id, int affixes) {
  SCharItem item = Make(id);
  SetAffixes(item, affixes);
  item.equipdata.m_nIntensifyLevelES = 0;
  return item;
}

static constexpr std::string_view kFirstThings[] = {
    // Equipment
    "7712*1|7707*1|7703*1|7718*1|7714*1|10703*1|10702*1|10708*1|10712*1|10718*1|10723*1|10709*1|10714*1",
    // Elixirs and manuals
    "5701*30|5702*5|5711*12|5705*3|5706*2|5731*4|5736*9|5734*4|5735*1|5707*6|5708*15|5712*2|5709*8|5721*6",
    "5002*3|5003*8|5004*9|5006*3|5007*4",
    // Materials
    "5801*88|5802*24|5811*64|5812*9|5841*120|5842*6",
    // What the features ask for: the home, meridians, talents, pets, the tower, bosses, fates
    "5751*12|5892*20|5754*8|5755*400|60053*2|60054*80|60055*3|5851*90|5852*10",
    "5743*4|5745*5|5741*10|5742*6|5744*12|5746*20|5750*30",
    // Chests, and what belongs to the story
    "5760*3|5765*2|5766*1|12901*1|12903*1|5733*3",
};

// What has no place is left out.
static void Lay(std::string_view things, std::vector<SCharItem>& places) {
  auto place = std::ranges::find_if(places, &SCharItem::IsNull);
  for (const auto& [id, count] : ReadItemCounts(things))
    if (place != places.end()) *place++ = SampleBag::Make(static_cast<uint16_t>(id), count);
}

SampleBag::SampleBag() : slots(kFirstSize), stored(SCharStorageData().stStorageItems.size()) {
  for (const std::string_view things : kFirstThings) Lay(things, slots);
  Lay("5813*2|7711*1|5753*1|10713*1", stored);
}

SCharItem* SampleBag::Find(int64_t onlyId) {
  const auto found =
      std::ranges::find_if(slots, [&](const SCharItem& item) { return item.itembaseinfo.nOnlyInt == onlyId; });
  return onlyId == 0 || found == slots.end() ? nullptr : &*found;
}

int SampleBag::Count(uint16_t id) const {
  int count = 0;
  for (const SCharItem& item : slots)
    if (item.itembaseinfo.ustItemID == id) count += item.itembaseinfo.ustItemCount;
  return count;
}

bool SampleBag::HasRoom() const {
  return std::ranges::any_of(slots, [](const SCharItem& item) { return item.IsNull(); });
}

void SampleBag::Give(SamplePlayer& player, const SCharItem& item, bool tell) {
  const uint16_t id = item.itembaseinfo.ustItemID;
  auto slot = std::ranges::find_if(slots, [&](const SCharItem& other) {
    return Stacks(id) && other.itembaseinfo.ustItemID == id &&
           other.itembaseinfo.ustItemCount + item.itembaseinfo.ustItemCount <= 999;
  });
  const bool grows = slot != slots.end();
  if (!grows) slot = std::ranges::find_if(slots, [](const SCharItem& other) { return other.IsNull(); });
  if (slot == slots.end()) return SendMail(player, "寄存之物", "背包已满，此物代为寄来，请少侠查收。", {item});
  if (grows)
    slot->itembaseinfo.ustItemCount += item.itembaseinfo.ustItemCount;
  else
    *slot = item;
  MsgGetItem2 got;
  got.item = item;
  got.stPacketIdx = SlotOf(*slot);
  got.bInfo = tell;
  player.Send(got);
}

void SampleBag::Lower(SCharItem& place, int count) {
  const int left = place.itembaseinfo.ustItemCount - count;
  place.itembaseinfo.ustItemCount = static_cast<uint16_t>(std::max(left, 0));
  if (left < 1) place = SCharItem();
}

void SampleBag::TakeOut(SamplePlayer& player, SCharItem& slot, int count) {
  MsgRemoveItem removed;
  removed.ustItemID = slot.itembaseinfo.ustItemID;
  removed.ustCount = static_cast<uint16_t>(count);
  removed.ustPackIndex = static_cast<uint16_t>(SlotOf(slot));
  Lower(slot, count);
  player.Send(removed);
}

bool SampleBag::Take(SamplePlayer& player, uint16_t id, int count) {
  if (Count(id) < count) return false;
  for (SCharItem& slot : slots) {
    if (slot.itembaseinfo.ustItemID != id || count < 1) continue;
    const int taken = std::min<int>(count, slot.itembaseinfo.ustItemCount);
    TakeOut(player, slot, taken);
    count -= taken;
  }
  return true;
}

void SampleBag::Put(SamplePlayer& player, SCharItem& slot, const SCharItem& item) {
  slot = item;
  Msg_S_C_Update_PackIndex changed;
  changed.ustPackIndex = static_cast<uint16_t>(SlotOf(slot));
  changed.item = item;
  player.Send(changed);
}

void SampleBag::ShowStored(SamplePlayer& player) const {
  Msg_S_C_Tell_Tesk_Storage_Info info;
  info.byPageIndex = 1;
  info.byGridCount = player.character.baseinfo.liveinfo.btStorageMaxPage;
  std::ranges::copy(stored, info.stStorage.stStorageItems.begin());
  player.Send(info);
}

static void TellAttribute(SamplePlayer& player, int32_t attribute, int64_t value, bool named = true) {
  using Notice = ENOTIFICATION_MODEL;
  const uint8_t notice = named ? Notice::Default : Notice::eNoticeModel_None;
  MsgCharAttrChanged changed;
  changed.m_sMsgHead.SetID(SamplePlayer::kCreature);
  changed.iChangeCount = 1;
  changed.pAttrChanged.push_back({static_cast<uint16_t>(attribute), notice, {0, value}});
  player.Send(changed);
}

bool FindRoom(SamplePlayer& player, int64_t places) {
  if (std::ranges::count_if(player.Part<SampleBag>().slots, &SCharItem::IsNull) >= places) return true;
  ShowText(player, "背包已满，请先整理");
  return false;
}

uint32_t NextPrice(const OrderedMap<int32_t, uint32_t>& prices, int32_t timesBefore, uint32_t last) {
  const uint32_t* price = prices.Find(timesBefore + 1);
  return price ? *price : last;
}

bool PayMoney(SamplePlayer& player, uint32_t amount) {
  uint32_t& money = player.character.baseinfo.liveinfo.dwMoney;
  if (money < amount) return false;
  money -= amount;
  TellAttribute(player, CharAttr_Money, money);
  return true;
}

void GiveMoney(SamplePlayer& player, uint32_t amount) {
  TellAttribute(player, CharAttr_Money, player.character.baseinfo.liveinfo.dwMoney += amount);
}

static void TellPurse(SamplePlayer& player) {
  const SCharLiveInfo& owned = player.character.baseinfo.liveinfo;
  MsgRMBGoldChange changed;
  changed.dwNumber = owned.dwSilver;
  changed.dwNumberBind = owned.dwBindSilver;
  changed.dwRMBGold = owned.dwRMBGold;
  changed.shVIPLevel = static_cast<uint16_t>(owned.bIsVIP);
  player.Send(changed);
}

bool PayUnboundSilver(SamplePlayer& player, uint32_t amount) {
  uint32_t& silver = player.character.baseinfo.liveinfo.dwSilver;
  if (silver < amount) return false;
  silver -= amount;
  TellPurse(player);
  return true;
}

bool PaySilver(SamplePlayer& player, uint32_t amount) {
  uint32_t& bound = player.character.baseinfo.liveinfo.dwBindSilver;
  const uint32_t ofBound = std::min(bound, amount);
  if (player.character.baseinfo.liveinfo.dwSilver < amount - ofBound) return false;
  bound -= ofBound;
  return PayUnboundSilver(player, amount - ofBound);
}

bool PayEnergy(SamplePlayer& player, int32_t amount) {
  auto& energy = player.character.baseinfo.TemporaryInfo.sEnergy.stValue;
  if (energy < amount) return false;
  TellAttribute(player, CharAttr_Energy, energy = static_cast<int16_t>(energy - amount));
  return true;
}

void GiveEnergy(SamplePlayer& player, int32_t amount) {
  auto& energy = player.character.baseinfo.TemporaryInfo.sEnergy.stValue;
  TellAttribute(player, CharAttr_Energy, energy = Saturate<int16_t>(int64_t{energy} + amount));
}

void RestoreEnergy(SamplePlayer& player) {
  auto& energy = player.character.baseinfo.TemporaryInfo.sEnergy.stValue;
  TellAttribute(player, CharAttr_Energy, energy = std::max(energy, kEnergyOfADay));
}

void GiveSilver(SamplePlayer& player, int32_t amount) {
  player.character.baseinfo.liveinfo.dwSilver += static_cast<uint32_t>(amount);
  TellPurse(player);
}

static constexpr int32_t kMoney = 1, kSilver = 2, kPotential = 4, kPetPill = 110;
static constexpr int32_t kFirstCurrency = 111, kLastCurrency = 122;

static bool IsCurrency(int32_t id) { return id >= kFirstCurrency && id <= kLastCurrency; }
static bool LiesInBag(int32_t id) {
  static constexpr int32_t kNumbers[] = {kMoney, kSilver, kPotential, kMartialPoints, kReputation, kPetFruit, kPetPill};
  return !IsCurrency(id) && std::ranges::count(kNumbers, id) == 0;
}
static int64_t& CurrencyOf(SamplePlayer& player, int32_t id) {
  return player.character.otherdataclient_9.stCurrency.sTeamBattle[static_cast<size_t>(id - kFirstCurrency)];
}

int64_t CountThing(SamplePlayer& player, int32_t id) {
  if (IsCurrency(id)) return CurrencyOf(player, id);
  switch (id) {
  case kMoney: return player.character.baseinfo.liveinfo.dwMoney;
  case kSilver: {
    const SCharLiveInfo& owned = player.character.baseinfo.liveinfo;
    return int64_t{owned.dwSilver} + owned.dwBindSilver;
  }
  case kPotential: return player.character.baseinfo.liveinfo.dwAutomaticPotential;
  case kMartialPoints: return player.character.otherdataclient_9.m_sWuShiShopLog.nWuShiPoint;
  case kReputation: return player.character.otherdataclient_9.m_sShengWangShopLog.nShengWangPoint;
  case kPetFruit: return player.character.otherdataclient_9.nPetLevelupItemNum;
  case kPetPill: return player.character.otherdataclient_9.nPetGradelvItemNum;
  default: return player.Part<SampleBag>().Count(static_cast<uint16_t>(id));
  }
}

bool PayThing(SamplePlayer& player, int32_t id, int64_t count) {
  if (count < 0 || CountThing(player, id) < count) return false;
  if (id == kMoney) return PayMoney(player, static_cast<uint32_t>(count));
  if (id == kSilver) return PaySilver(player, static_cast<uint32_t>(count));
  if (LiesInBag(id)) return player.Part<SampleBag>().Take(player, static_cast<uint16_t>(id), static_cast<int>(count));
  GiveThing(player, id, -count);
  return true;
}

// The client says nothing of these by itself.
static void SayGain(SamplePlayer& player, int32_t id, int64_t count) {
  static constexpr int32_t kSilent[] = {kMartialPoints, kReputation, kPetFruit, kPetPill};
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(static_cast<uint16_t>(id));
  if (count > 0 && item && std::ranges::count(kSilent, id) > 0)
    ShowText(player, FormatText("获得{0}×{1}", {item->strItemName, count}));
}

void GiveThing(SamplePlayer& player, int32_t id, int64_t count, bool tell) {
  if (tell) SayGain(player, id, count);
  SCharLiveInfo& owned = player.character.baseinfo.liveinfo;
  SCharOtherDataClient_9& record = player.character.otherdataclient_9;
  const auto number = static_cast<int32_t>(count);
  if (IsCurrency(id))
    return TellAttribute(player, CharAttr_LingGuangSan + id - kFirstCurrency, CurrencyOf(player, id) += count, tell);
  switch (id) {
  case kMoney: {
    GiveMoney(player, static_cast<uint32_t>(count));
    MsgMoneyChange change;
    change.nChangeNum = number;
    return player.Send(change);
  }
  case kSilver: return GiveSilver(player, number);
  case kPotential:
    return TellAttribute(player, CharAttr_AutomaticPotential,
                         owned.dwAutomaticPotential += static_cast<uint32_t>(count));
  case kReputation:
    return TellAttribute(player, CharAttr_ShengWangPoint, record.m_sShengWangShopLog.nShengWangPoint += number);
  case kPetFruit: return TellAttribute(player, CharAttr_PetLevelupItemNum, record.nPetLevelupItemNum += count);
  case kPetPill: return TellAttribute(player, CharAttr_PetGradelvItemNum, record.nPetGradelvItemNum += count);
  case kMartialPoints:
    record.m_sWuShiShopLog.nWuShiPoint += number;
    return Tell<Msg_S_C_Ack_Tesk_WuShiShop_Log>(player, record.m_sWuShiShopLog);
  default: return player.Part<SampleBag>().Give(player, SampleBag::Make(static_cast<uint16_t>(id), number), tell);
  }
}

void GiveThings(SamplePlayer& player, std::string_view cellOfATable) {
  for (const auto& [id, count] : ReadItemCounts(cellOfATable)) GiveThing(player, id, count);
}

} // namespace orvane

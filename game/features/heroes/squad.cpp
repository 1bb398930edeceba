// Reading and changing the squad.
#include "game/features/heroes/squad.h"

#include "engine/core/number.h"
#include "game/data/cfg_data.h"
#include "game/features/reply_row.h"
#include "game/tables/hero_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/heroes.h"
#include "game/ui/ui_common.h"
#include "net/messages/combat_requests.h"
#include "net/messages/hang_up_replies.h"
#include "net/send_request.h"

#include <algorithm>

namespace orvane {

static std::span<CHeroData> Pack() {
  HeroFeatures* features = FeaturesOfHero();
  return features ? std::span<CHeroData>(features->sHeroPack) : std::span<CHeroData>();
}

static std::span<CHeroData> Squad() {
  HeroFeatures* features = FeaturesOfHero();
  return features ? std::span<CHeroData>(features->sHeroSquad) : std::span<CHeroData>();
}

static bool IsThere(const CHeroData& hero) { return hero.nOnlyHeroID != 0; }

std::vector<CHeroData> HeroData::GetHeroList(int32_t quality) {
  std::vector<CHeroData> heroes;
  std::ranges::copy_if(Pack(), std::back_inserter(heroes), [&](const CHeroData& hero) {
    return IsThere(hero) && hero.nQuality == quality && HeroBattleData::GetHeroBattleByOnlyHeroID(hero.nOnlyHeroID) < 0;
  });
  return heroes;
}

std::vector<CHeroData> HeroData::GetHeroAllList() {
  constexpr int32_t kBest = 10;
  std::vector<CHeroData> heroes;
  std::ranges::copy_if(Squad(), std::back_inserter(heroes), IsThere);
  for (int32_t quality = kBest; quality >= 1; quality--)
    std::ranges::copy(GetHeroList(quality), std::back_inserter(heroes));
  return heroes;
}

CHeroData HeroData::GetHeroInfobyOnly(uint32_t onlyId) {
  const auto found = std::ranges::find(Pack(), onlyId, &CHeroData::nOnlyHeroID);
  return onlyId == 0 || found == Pack().end() ? CHeroData() : *found;
}

int32_t HeroData::GetHeroPackNum() { return static_cast<int32_t>(std::ranges::count_if(Pack(), IsThere)); }

int32_t HeroData::GetHeroFight(const CHeroData& hero, int32_t quality) {
  const CHeroPair* row = CHeroTable::GetHeroPair(hero.ustHeroCsvID);
  if (!row) return 0;
  const CItemCommon* item = IsThere(hero) ? CItemDetail::GetTheItemDetail().GetItemByID(hero.nEquipID) : nullptr;
  const CItemEquip* equip = item ? item->Equip() : nullptr;
  const int64_t transfers = hero.ustTransfer, growth = Cfg_Data::Instance().GetHeroUpPowerbyQuality(quality);
  return Saturate<int32_t>(row->m_nInitialPower + (equip ? equip->nAddPower : 0) +
                           growth * ((2 * transfers + 1) * hero.nLevel + 50 * transfers * transfers - 1));
}

void HeroBattleData::UpdateHeroSquadData(std::span<const CHeroData> squad) {
  std::copy_n(squad.begin(), std::min(squad.size(), Squad().size()), Squad().begin());
}

void HeroBattleData::UpdateHeroSquadData(const CHeroData& hero) {
  const int32_t place = GetHeroBattleByOnlyHeroID(hero.nOnlyHeroID);
  if (place >= 0) Squad()[static_cast<size_t>(place)] = hero;
}

int32_t HeroBattleData::GetHeroBattleByOnlyHeroID(uint32_t onlyId) {
  const auto found = std::ranges::find(Squad(), onlyId, &CHeroData::nOnlyHeroID);
  return onlyId == 0 || found == Squad().end() ? -1 : static_cast<int32_t>(found - Squad().begin());
}

uint32_t HeroBattleData::GetHeroPower() {
  uint32_t power = 0;
  for (const CHeroData& hero : Squad()) power += hero.nFight;
  return power;
}

bool HeroBattleNet::SendMsg_C_S_Req_HeroBattle(int32_t type, const CHeroData& chosen, const CHeroData& target,
                                               int32_t oldPlace, int32_t newPlace) {
  using Request = Msg_C_S_Req_HeroBattle;
  const auto refuse = [](int32_t text) {
    Say(UICommon::GetString(text));
    return false;
  };
  const int32_t place = HeroBattleData::GetHeroBattleByOnlyHeroID(chosen.nOnlyHeroID);
  const int32_t targetPlace = HeroBattleData::GetHeroBattleByOnlyHeroID(target.nOnlyHeroID);
  if (!IsThere(chosen)) return false;
  switch (type) {
  case Request::eHeroBattle_AddHero:
    return place >= 0 ? refuse(eEnumType_Part18) : SendValues<Request>(type, 0, 0, chosen.nOnlyHeroID, 0);
  case Request::eHeroBattle_DownHero:
    if (chosen.bMain) return refuse(eEnumType_HeroBattleMain);
    return place >= 0 && SendValues<Request>(type, 0, place, chosen.nOnlyHeroID, 0);
  case Request::eHeroBattle_ChangeHero:
    if (!IsThere(target)) return false;
    if (targetPlace >= 0) return refuse(eEnumType_Part18);
    if (chosen.bMain) return refuse(eEnumType_HeroBattleMain);
    return SendValues<Request>(type, oldPlace, 0, chosen.nOnlyHeroID, target.nOnlyHeroID);
  case Request::eHeroBattle_SwapHero: {
    const int32_t to = targetPlace >= 0 ? targetPlace : newPlace;
    return place >= 0 && place == oldPlace && to >= 0 && to < eCI_Battle_Max &&
           SendValues<Request>(type, oldPlace, to, 0, 0);
  }
  default: return SendValues<Request>(type, 0, 0, 0, 0);
  }
}

void InstallSquadReplies() {
  OnMessage<MSG_S_C_ACK_HeroBattle>([](const auto& msg) {
    HeroBattleData::UpdateHeroSquadData(msg.sHeroSquad);
    RedrawAll();
  });
  OnMessage<MSG_S_C_ACK_UpdateSquadHeroInfo>([](const auto& msg) {
    HeroBattleData::UpdateHeroSquadData(msg.sHeroData);
    RedrawAll();
  });
}

} // namespace orvane

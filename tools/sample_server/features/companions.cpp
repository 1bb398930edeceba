// Pets, who go along with the heroes.
#include "tools/sample_server/companions.h"

#include "game/tables/pet_tables.h"
#include "net/messages/pets.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/tell.h"

#include <algorithm>
#include <utility>

namespace orvane {

namespace {

struct Pets {
  std::vector<STesk_AttributePetData> all = {
      {.byAttPetCsvID = 1, .byQuality = 3, .stLevel = 12, .stGradeLevel = 2, .n64APetOnlyID = 501},
      {.byAttPetCsvID = 1, .byQuality = 2, .stLevel = 3, .n64APetOnlyID = 502},
  };
  int64_t shown = 0; // beside the hero, 0 for none
  STesk_AttributePetData* Find(int64_t id) {
    const auto found = std::ranges::find(all, id, &STesk_AttributePetData::n64APetOnlyID);
    return found == all.end() ? nullptr : &*found;
  }
  STesk_AttributePetData* Of(int64_t hero) {
    const auto found = std::ranges::find(all, hero, &STesk_AttributePetData::n64MasterHeroOnlyID);
    return hero == 0 || found == all.end() ? nullptr : &*found;
  }
  static constexpr std::string_view kKeptAs = "pets";
  WIRE(all, shown)
};

} // namespace

static void SendPets(SamplePlayer& player) {
  const Pets& pets = player.Part<Pets>();
  Msg_S_C_TESK_Tell_APet_Data data;
  data.bCleanCache = true;
  data.byCount = static_cast<uint8_t>(pets.all.size());
  data.n64NowShowAPetOnlyID = pets.shown;
  for (size_t i = 0; i < pets.all.size(); i++) {
    data.byArr_Idx[i] = static_cast<uint8_t>(i + 1);
    data.aPetData.push_back(pets.all[i]);
  }
  player.Send(data);
}

void AddPet(SamplePlayer& player, int32_t kind) {
  Pets& pets = player.Part<Pets>();
  const auto id = static_cast<int64_t>(501 + pets.all.size());
  pets.all.push_back({.byAttPetCsvID = static_cast<uint8_t>(kind), .byQuality = 1, .stLevel = 1, .n64APetOnlyID = id});
  SendPets(player);
}

static void LetFollow(SamplePlayer& player, int64_t pet) {
  Msg_S_C_TESK_Ack_APet_Show reply;
  reply.n64APetOnlyID = player.Part<Pets>().shown = pet;
  reply.bRef = true;
  player.Send(reply);
}

static void ShowPet(SamplePlayer& player, const Msg_C_S_Req_TESK_APet_Show& request) {
  const int64_t pet = request.n64APetOnlyID;
  if (pet != 0 && !player.Part<Pets>().Find(pet)) return player.Refuse("there is no such pet");
  LetFollow(player, pet);
}

const STesk_AttributePetData* PetOf(SamplePlayer& player, int64_t hero) { return player.Part<Pets>().Of(hero); }

static void CountMaster(SamplePlayer& player, int64_t hero) {
  TESKHeroInfo* master = hero == 0 ? nullptr : HeroOf(player, hero);
  if (master) CountAnew(player, *master);
}

static void TakeOff(SamplePlayer& player, STesk_AttributePetData& pet) {
  CountMaster(player, std::exchange(pet.n64MasterHeroOnlyID, 0));
}

void FreePet(SamplePlayer& player, int64_t hero) {
  STesk_AttributePetData* pet = player.Part<Pets>().Of(hero);
  if (!pet) return;
  TakeOff(player, *pet);
  if (player.Part<Pets>().shown == pet->n64APetOnlyID) LetFollow(player, 0);
  SendPets(player);
}

// A hero has one pet, and a pet one hero. Without a pet, all are taken off.
static void WearPet(SamplePlayer& player, const Msg_C_S_Req_TESK_APet_Wear& request) {
  Pets& pets = player.Part<Pets>();
  STesk_AttributePetData* worn = pets.Find(request.n64APetOnlyID);
  if (request.n64APetOnlyID != 0 && !worn) return player.Refuse("there is no such pet");
  for (STesk_AttributePetData& pet : pets.all)
    if (!worn || &pet == worn || pet.n64MasterHeroOnlyID == request.n64TargetHeroOnlyID) TakeOff(player, pet);
  if (worn) worn->n64MasterHeroOnlyID = request.n64TargetHeroOnlyID;
  if (worn) CountMaster(player, request.n64TargetHeroOnlyID);
  Tell<Msg_S_C_TESK_Ack_APet_Wear>(player, request.n64APetOnlyID, request.n64TargetHeroOnlyID, true);
  SendPets(player);
}

// To the row of the table that comes next, for what that asks.
template <class Reply, class Row>
static void Raise(SamplePlayer& player, int64_t id, int16_t STesk_AttributePetData::*value,
                  const Row* (*rowOf)(uint8_t kind, int16_t value)) {
  STesk_AttributePetData* pet = player.Part<Pets>().Find(id);
  if (!pet) return player.Refuse("there is no such pet");
  const Row* next = rowOf(pet->byAttPetCsvID, static_cast<int16_t>(pet->*value + 1));
  const bool paid =
      next && PayThing(player, static_cast<int32_t>(next->upgradeNeedItem.unKey), next->upgradeNeedItem.unValue);
  if (paid) (pet->*value)++;
  if (paid) CountMaster(player, pet->n64MasterHeroOnlyID);
  SendPets(player);
  Tell<Reply>(player, id, paid);
}

SampleFeature CompanionsFeature() {
  return {{
              Answer(ShowPet),
              Answer(WearPet),
              Answer<Msg_C_S_Req_TESK_APet_Data>([](SamplePlayer& player, const auto&) { SendPets(player); }),
              Answer<Msg_C_S_Req_TESK_APet_Upgrade_Level>([](SamplePlayer& player, const auto& request) {
                Raise<Msg_S_C_TESK_Ack_APet_Upgrade_Level>(player, request.n64APetOnlyID,
                                                           &STesk_AttributePetData::stLevel,
                                                           CAttributePet_Level_wzTable::GetAPetLevelCsv);
              }),
              Answer<Msg_C_S_Req_TESK_APet_Upgrade_GradeLevel>([](SamplePlayer& player, const auto& request) {
                Raise<Msg_S_C_TESK_Ack_APet_Upgrade_GradeLevel>(player, request.n64APetOnlyID,
                                                                &STesk_AttributePetData::stGradeLevel,
                                                                CAttributePet_GradeLevel_wzTable::GetAPetGradeLevelCsv);
              }),
          },
          SendPets};
}

} // namespace orvane

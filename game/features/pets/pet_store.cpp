// Keeping the pets, and their messages.
#include "game/features/pets/pet_store.h"

#include "game/core/tesk_module_cfg_mgr.h"
#include "game/tables/shared_records.h"
#include "game/ui/ui_update.h"
#include "net/messages/pets.h"
#include "net/on_message.h"
#include "net/send_request.h"
#include "platform/single_instance.h"

#include <algorithm>
#include <tuple>

namespace orvane {

using Pet = WZ_APetMgr::Pet;

WZ_APetMgr& WZ_APetMgr::Instance() { return SingleInstance<WZ_APetMgr>(); }

void WZ_APetMgr::SyncData_NowShowAPetOnlyID(int64_t pet) {
  m_sAllAPetData.n64NowShow_APetOnlyID = pet;
  m_version++;
}

void WZ_APetMgr::SyncData_AttributePetData(int32_t place, const Pet& pet) {
  if (!WZCommon::UsableAPetIdx(place)) return;
  m_sAllAPetData.apetData.Set(place - 1, pet);
  m_versions[pet.n64APetOnlyID]++;
}

uint32_t WZ_APetMgr::VerSingleSuperSoldiers(int64_t pet) const {
  const auto found = m_versions.find(pet);
  return found == m_versions.end() ? 0 : found->second;
}

const Pet* WZ_APetMgr::Find(const auto& test) const {
  const auto found =
      std::ranges::find_if(m_sAllAPetData.apetData, [&](const Pet& pet) { return !pet.Null() && test(pet); });
  return found == m_sAllAPetData.apetData.end() ? nullptr : &*found;
}

const Pet* WZ_APetMgr::GetAPetData(int64_t pet) const {
  return Find([&](const Pet& one) { return one.n64APetOnlyID == pet; });
}
const Pet* WZ_APetMgr::GetAPetDataByMasterHeroOnlyID(int64_t hero) const {
  return hero == 0 ? nullptr : Find([&](const Pet& one) { return one.n64MasterHeroOnlyID == hero; });
}
const Pet* WZ_APetMgr::GetAPetDataByCsvID(int32_t kind) const {
  return Find([&](const Pet& one) { return one.byAttPetCsvID == kind; });
}

std::vector<Pet> WZ_APetMgr::GetAPetDatas(int32_t kind) const {
  std::vector<Pet> pets;
  std::ranges::copy_if(m_sAllAPetData.apetData, std::back_inserter(pets),
                       [&](const Pet& pet) { return !pet.Null() && (kind == 0 || pet.byAttPetCsvID == kind); });
  return pets;
}

std::vector<Pet> WZ_APetMgr::GetSortedAPetDatas(int64_t hero) const {
  std::vector<Pet> pets = GetAPetDatas();
  std::ranges::stable_sort(pets, std::greater(), [&](const Pet& pet) {
    const int64_t master = pet.n64MasterHeroOnlyID;
    return std::tuple(hero != 0 && master == hero, master == 0, pet.stLevel, pet.stGradeLevel, pet.byQuality,
                      -pet.byAttPetCsvID);
  });
  return pets;
}

void WZ_APetMgr::DisableAllApet() {
  if (NowShowAPetOnlyID() > 0) WZ_APetDataNet::Req_WZ_APet_Show(0);
  if (Find([](const Pet& pet) { return pet.n64MasterHeroOnlyID > 0; })) WZ_APetDataNet::Req_WZ_APet_Wear(0, 0);
  Flush();
}

// Messages

using Net = WZ_APetDataNet;

void Net::Req_WZ_APet_Data(int32_t kind, int64_t pet) { SendValues<Msg_C_S_Req_TESK_APet_Data>(kind, pet); }
void Net::Req_WZ_APet_Show(int64_t pet) { SendValues<Msg_C_S_Req_TESK_APet_Show>(pet); }
void Net::Req_WZ_APet_Upgrade_Level(int64_t pet) { SendValues<Msg_C_S_Req_TESK_APet_Upgrade_Level>(pet); }
void Net::Req_WZ_APet_Upgrade_GradeLevel(int64_t pet) { SendValues<Msg_C_S_Req_TESK_APet_Upgrade_GradeLevel>(pet); }
void Net::Req_WZ_APet_Wear(int64_t pet, int64_t hero) { SendValues<Msg_C_S_Req_TESK_APet_Wear>(pet, hero); }

static void TakePets(const Msg_S_C_TESK_Tell_APet_Data& msg) {
  WZ_APetMgr& pets = WZ_APetMgr::Instance();
  if (msg.bCleanCache) pets.Flush();
  pets.SyncData_NowShowAPetOnlyID(msg.n64NowShowAPetOnlyID);
  for (size_t i = 0; i < msg.aPetData.size(); i++) pets.SyncData_AttributePetData(msg.byArr_Idx[i], msg.aPetData[i]);
  if (TeskModuleCfgMgr::GetInstance().APet_ForceClose()) pets.DisableAllApet();
  UIUpdate::Instance().NeedUpdateUI(); // the sheet of the hero who wears one
}

static void TakeShownPet(const Msg_S_C_TESK_Ack_APet_Show& msg) {
  if (!msg.bRef) return;
  WZ_APetMgr::Instance().SyncData_NowShowAPetOnlyID(msg.n64APetOnlyID);
  WZ_APetMgr::Instance().CreateAndShowAPetModel();
  UIUpdate::Instance().NeedUpdateUI();
}

void InstallPetReplies() {
  OnMessage<Msg_S_C_TESK_Tell_APet_Data>(TakePets);
  OnMessage<Msg_S_C_TESK_Ack_APet_Show>(TakeShownPet);
  // What these have changed comes with the pets themselves.
  OnMessage<Msg_S_C_TESK_Ack_APet_Upgrade_Level>([](const auto&) {});
  OnMessage<Msg_S_C_TESK_Ack_APet_Upgrade_GradeLevel>([](const auto&) {});
  OnMessage<Msg_S_C_TESK_Ack_APet_Wear>([](const auto&) {});
}

} // namespace orvane

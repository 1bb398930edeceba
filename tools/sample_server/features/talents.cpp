// Heroes' talents: drawn anew, or exchanged for another one.
#include "game/data/system_common.h"
#include "game/tables/talent_tables.h"
#include "net/messages/hero_requests.h"
#include "net/messages/shop_replies.h"
#include "platform/random.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/sample_variables.h"
#include "tools/sample_server/tell.h"

#include <algorithm>

namespace orvane {

// Each place that his aptitude has opened gets a talent of its own, but for those that he was born with or keeps.
static void PutTalents(TESKHeroInfo& hero, std::vector<uint16_t> talents, std::span<const uint16_t> kept) {
  std::erase_if(talents, [&](uint16_t talent) { return std::ranges::count(kept, talent) > 0; });
  for (const auto& [place, aptitude] : SystemCommon::Instance().m_dicUnlockTianFu) {
    const uint8_t talent = hero.ubyTianFu.Get(place - 1);
    const CTianFu_wzPair* row = CTianFu_wzTable::GetTianFu_wzPair(talent);
    if ((row && row->IsXianTian()) || (talent != 0 && std::ranges::count(kept, talent))) continue;
    if (hero.ustZiZhi < aptitude.nMin || talents.empty()) continue;
    hero.ubyTianFu.Set(place - 1, static_cast<uint8_t>(talents.back()));
    talents.pop_back();
  }
}

void GiveTalents(TESKHeroInfo& hero) {
  const auto* row = CHeroTianFu_wzTable::GetHeroTianFu_wzPair(hero.ustHeroCsvID);
  std::vector<uint16_t> talents = CTianFu_wzTable::GetTianFuListByTianFuType(emTF_ChengZhang);
  if (!row || talents.empty()) return;
  if (hero.GetTianFuCount() == 0)
    for (int i = 0; i < row->GetXianTianCount(); i++)
      hero.ubyTianFu.Set(i, static_cast<uint8_t>(row->m_lstXianTian[static_cast<size_t>(i)]));
  std::ranges::rotate(talents, talents.begin() + hero.ustHeroCsvID % std::ssize(talents)); // others for each hero
  PutTalents(hero, std::move(talents), std::vector<uint16_t>(hero.ubyTianFu.begin(), hero.ubyTianFu.end()));
}

static std::vector<uint16_t> Shuffled(std::vector<uint16_t> things) {
  for (size_t left = things.size(); left > 1; left--)
    std::swap(things[left - 1], things[static_cast<size_t>(Random::Range(0, static_cast<int>(left)))]);
  return things;
}

// The price grows with what is kept.
static void ResetTalents(SamplePlayer& player, const Msg_C_S_Req_Tesk_Hero_TianFu_Reset& request) {
  const SystemCommon& settings = SystemCommon::Instance();
  TESKHeroInfo* hero = HeroOf(player, request.dwOnlyHeroID);
  if (!hero) return;
  const auto locks = std::ranges::count_if(request.ustLockTianFuID, [](uint16_t talent) { return talent != 0; });
  if (PayThing(player, settings.m_nTianFu_ChongSu_ItemID, settings.GetResetTianFuItemCount(static_cast<int>(locks))))
    PutTalents(*hero, Shuffled(CTianFu_wzTable::GetTianFuListByTianFuType(emTF_ChengZhang)), request.ustLockTianFuID);
  Msg_S_C_Ack_Tesk_TianFu reply;
  reply.dwOnlyHeroID = hero->nOnlyHeroID;
  std::ranges::copy(hero->ubyTianFu, reply.ustTianFu.begin());
  player.Send(reply);
}

// The first time it costs nothing.
static void ChangeTalent(SamplePlayer& player, const Msg_C_S_Req_Tesk_Hero_TianFu_Change& request) {
  constexpr int16_t kExchanges = 1101;
  enum { Changed, Failed, NotEnoughItem = 4 };
  const SystemCommon& settings = SystemCommon::Instance();
  SampleVariables& variables = player.Part<SampleVariables>();
  TESKHeroInfo* hero = HeroOf(player, request.dwOnlyHeroID);
  const CTianFu_wzPair* wanted = CTianFu_wzTable::GetTianFu_wzPair(request.ustTargetID);
  if (!hero) return;
  const auto talent = std::ranges::find(hero->ubyTianFu, request.ustSelID);
  int32_t result = Failed;
  if (request.ustSelID != 0 && talent != hero->ubyTianFu.end() && wanted && wanted->IsMainXianTian())
    result = variables.values[kExchanges] < 1 ||
                     PayThing(player, settings.m_nTianFu_GengGai_ItemID, settings.m_nTianFu_ChangeNeedItemCount)
                 ? Changed
                 : NotEnoughItem;
  if (result == Changed) {
    *talent = static_cast<uint8_t>(request.ustTargetID);
    variables.Set(player, kExchanges, 1);
  }
  Tell<Msg_S_C_Ack_Tesk_TianFu_Change>(player, hero->nOnlyHeroID, hero->ubyTianFu, result);
}

SampleFeature TalentsFeature() { return {{Answer(ResetTalents), Answer(ChangeTalent)}}; }

} // namespace orvane

// Checking and sending them.
#include "game/features/heroes/hero_net.h"

#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/heroes/skill_rules.h"
#include "game/features/reply_row.h"
#include "game/slots/bag_slots.h"
#include "game/tables/text_ids/heroes.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "net/messages/hero_requests.h"
#include "net/send_request.h"

#include <algorithm>

namespace orvane {

static const CHero* Find(int64_t hero) { return GameHeroMgr::GetInstance().FindHero(hero); }

// For one of the player's own heroes.
template <class T, class... Values> static bool SendFor(int64_t hero, const Values&... values) {
  return Find(hero) && SendValues<T>(hero, values...);
}

template <class T, size_t Count> static Array<T, Count> FirstOf(std::span<const T> values) {
  Array<T, Count> first;
  std::copy_n(values.begin(), std::min(values.size(), Count), first.begin());
  return first;
}

using Net = WZ_HeroDataNet;

void Net::Send_C_S_GetHeroInfo(Hero hero) { SendFor<Msg_C_S_Req_Tesk_Hero_Info>(hero); }

bool Net::Send_C_S_Hero_AddBit(Hero hero, const Array<int32_t, 4>& points) {
  return SendFor<Msg_C_S_Req_Tesk_Hero_AddBit>(hero, points);
}

void Net::Send_C_S_Hero_ResetBit(Hero hero) {
  constexpr int32_t kFreeUntil = 30;
  constexpr uint16_t kCharm = 60053;
  const CHero* found = Find(hero);
  if (!found) return;
  if (found->GetLevel() > kFreeUntil && BagSlots::Get().itemCount(kCharm) < 1)
    return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_WZ_RestPointNeedItem));
  SendValues<Msg_C_S_Req_Tesk_Hero_ResetBit>(hero);
}

void Net::Send_C_S_Hero_WearEquip(Hero hero, const Array<Item, 6>& equips) {
  SendFor<Msg_C_S_Req_Tesk_Hero_WearEquip>(hero, equips);
}

static bool IsInBag(int32_t itemId) {
  if (BagSlots::Get().itemCount(static_cast<uint32_t>(itemId)) >= 1) return true;
  MessageTipsLogic::Toast(FormatText("缺少物品ID:{0}", {itemId}));
  return false;
}

void Net::Send_C_S_Hero_Medicine_HealthState(Hero hero, int32_t itemId) {
  constexpr uint16_t kHealthy = 100;
  const CHero* found = Find(hero);
  if (!found) return;
  if (found->GetHealth() >= kHealthy) return MessageTipsLogic::Toast("满健康值");
  if (IsInBag(itemId)) SendValues<Msg_C_S_Req_Tesk_Hero_Medicine_HealthState>(hero, itemId);
}

void Net::Send_C_S_Hero_Medicine_Exp(Hero hero, int32_t itemId) {
  if (Find(hero) && IsInBag(itemId)) SendValues<Msg_C_S_Req_Tesk_Hero_Medicine_Exp>(hero, itemId);
}

bool Net::Send_C_S_Hero_Battle(const Array<Hero, 5>& lineUp) {
  return SendValues<Msg_C_S_Req_Tesk_Hero_Battle>(lineUp);
}

void Net::Send_C_S_Req_Tesk_HeroItemUseInfo(Hero hero) { SendValues<Msg_C_S_Req_Tesk_Hero_ItemUseInfo>(hero); }
void Net::Send_C_S_Req_Tesk_Dissolve_Hero(Hero hero) { SendValues<Msg_C_S_Req_Tesk_Dissolve_Hero>(hero); }
void Net::Send_C_S_Hero_Change_HeadIcon(int32_t heroId) { SendValues<Msg_C_S_Req_Tesk_Change_HeadIcon>(heroId); }

// Manuals and skills

void Net::Send_C_S_Hero_Miji_Learn(Hero hero, int32_t manual, bool inFateSlot) {
  SendFor<Msg_C_S_Req_Tesk_Miji_Learn>(hero, manual, inFateSlot);
}
void Net::Send_C_S_Hero_Miji_UpLevel(Hero hero, int32_t manual, bool takesTime) {
  SendFor<Msg_C_S_Req_Tesk_MIJI_UpLevel>(hero, manual, takesTime);
}
void Net::Send_C_S_Hero_Miji_UpLevel_OverTime(Hero hero, int32_t manual) {
  SendFor<Msg_C_S_Req_Tesk_MIJI_UpLevel_OverTime>(hero, manual);
}
void Net::Send_C_S_Hero_Miji_Breach(Hero hero, int32_t manual) { SendFor<Msg_C_S_Req_Tesk_Miji_Breach>(hero, manual); }
void Net::Send_C_S_Hero_Miji_Delete(Hero hero, int32_t manual) { SendFor<Msg_C_S_Req_Tesk_Miji_Delete>(hero, manual); }
void Net::Send_C_S_Hero_Miji_Unlock(Item item) { SendValues<Msg_C_S_Req_Tesk_Miji_Unlock>(item); }
void Net::Send_C_S_Req_Tesk_JifaMiji(Hero hero, int32_t manual) { SendValues<Msg_C_S_Req_Tesk_JifaMiji>(hero, manual); }

// The server wants all places of the hero. Those that the skills leave take them again from the first one on, as do
// places before them that were empty. A skill in a place that fate stones opened stays there.
void Net::Send_C_S_Hero_Miji_Queue(Hero hero, std::span<const uint16_t> skills) {
  const CHero* found = Find(hero);
  if (!found || skills.empty()) return;
  constexpr int32_t kForBattle = 0;
  const auto shown = WZ_SkillTool::FilterShowSkills(eWzSkillClass_None, *found, kForBattle);
  if (std::ranges::equal(skills, shown, {}, {}, &TESKHeroSkillData::ustSkillID) || skills.size() != shown.size())
    return;

  Array<uint16_t, eCI_SkillCountMax> places;
  std::ranges::transform(found->m_HeroInfo.vCharSkill, places.begin(), &TESKHeroSkillData::ustSkillID);
  const auto before = places;
  const auto ordinary = std::span(places).first(CHero::c_firstFateSlot);
  const auto ofFate = std::span(places).subspan(CHero::c_firstFateSlot);
  std::vector<uint16_t> moved;
  std::ranges::copy_if(skills, std::back_inserter(moved),
                       [&](uint16_t skill) { return std::ranges::count(ofFate, skill) == 0; });
  for (uint16_t& place : ordinary)
    if (std::ranges::count(moved, place) != 0) place = 0;
  auto next = moved.begin();
  for (uint16_t& place : ordinary)
    if (place == 0 && next != moved.end()) place = *next++;
  if (places == before) return;
  for (uint16_t skill : places)
    if (skill != 0 && std::ranges::count(places, skill) > 1)
      return DebugCustom::LogError("SendMessage Fail. [Msg_C_S_Req_Tesk_Hero_Skill_Queue] lstSkillID 有重复的技能ID");
  SendValues<Msg_C_S_Req_Tesk_Miji_Queue>(hero, places);
}

void Net::Send_C_S_Hero_JingMai_Grasp(Hero hero, int32_t meridian) {
  SendFor<Msg_C_S_Req_Tesk_Hero_JingMai_Grasp>(hero, meridian);
}
void Net::Send_C_S_Hero_JingMai_Practice(Hero hero, int32_t meridian, int32_t acupoint) {
  SendFor<Msg_C_S_Req_Tesk_Hero_JingMai_Practice>(hero, meridian, acupoint);
}

// Equipment, recipes, jobs

void Net::Send_C_S_Hero_Equip_Refine(Item item, Hero hero) { SendValues<Msg_C_S_Req_Tesk_Equip_Refine>(item, hero); }
void Net::Send_C_S_Hero_Buy_Equip_Book(int32_t book) { SendValues<Msg_C_S_Req_Tesk_Buy_Equip_Book>(book); }
void Net::Send_C_S_Hero_Buy_Elixir_Book(int32_t book) { SendValues<Msg_C_S_Req_Tesk_Buy_Elixir_Book>(book); }
void Net::Send_C_S_Hero_Smelt(std::span<const Item> items) {
  SendValues<Msg_C_S_Req_Tesk_Smelt>(FirstOf<Item, 8>(items));
}
void Net::Send_C_S_Hero_Start_Smith(int32_t book, int32_t itemId, int32_t count) {
  SendValues<Msg_C_S_Req_Tesk_Start_Smith>(book, itemId, count);
}
void Net::Send_C_S_Hero_Result_Smith() { SendValues<Msg_C_S_Req_Tesk_Result_Smith>(); }
void Net::Send_C_S_Hero_Take_Smith() { SendValues<Msg_C_S_Req_Tesk_Take_Smith>(); }
void Net::Send_C_S_Hero_Start_Alchemy(int32_t book, int32_t itemId, int32_t count) {
  SendValues<Msg_C_S_Req_Tesk_Start_Alchemy>(book, itemId, count);
}
void Net::Send_C_S_Hero_Result_Alchemy() { SendValues<Msg_C_S_Req_Tesk_Result_Alchemy>(); }
void Net::Send_C_S_Hero_Take_Alchemy() { SendValues<Msg_C_S_Req_Tesk_Take_Alchemy>(); }
void Net::Send_C_S_Hero_Start_Practice(Hero hero, int32_t itemId) {
  SendFor<Msg_C_S_Req_Tesk_Start_Practice>(hero, itemId);
}
void Net::Send_C_S_Hero_Result_Practice() { SendValues<Msg_C_S_Req_Tesk_Result_Practice>(); }
void Net::Send_C_S_Hero_Take_Practice() { SendValues<Msg_C_S_Req_Tesk_Take_Practice>(); }
void Net::Send_C_S_Hero_Change_PackSize() { SendValues<Msg_C_S_Req_Tesk_Change_PackSize>(1); }

// Recruits

void Net::Send_C_S_Req_Tesk_RecruitHero_Reset(bool timeIsOver) {
  SendValues<Msg_C_S_Req_Tesk_RecruitHero_Reset>(timeIsOver);
}
void Net::Send_C_S_Req_Tesk_RecruitHero_Buy(int32_t index, int32_t recruit) {
  SendValues<Msg_C_S_Req_Tesk_RecruitHero_Buy>(index, recruit);
}
void Net::Send_C_S_Req_Tesk_RelationHero_GiveGift(int32_t relation, int32_t heroId, int32_t itemId) {
  SendValues<Msg_C_S_Req_Tesk_RelationHero_GiveGift>(relation, heroId, itemId, 1);
}
void Net::Send_C_S_Req_Tesk_RelationHero_Recruit(int32_t relation, int32_t heroId) {
  SendValues<Msg_C_S_Req_Tesk_RelationHero_Recruit>(relation, heroId);
}

void WZ_Net::Send_Msg_C_S_Req_Tesk_Skill_AutoBreachTime(std::span<const int64_t> lstHeroOnlyID) {
  if (!lstHeroOnlyID.empty()) SendValues<Msg_C_S_Req_Tesk_Skill_AutoBreachTime>(Places<int64_t, 30>(lstHeroOnlyID));
}

} // namespace orvane

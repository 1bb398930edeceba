// What the windows ask of the server about heroes and the home base, one operation each. Nothing is asked for a hero
// who is not in the roster, nor for what the client knows to fail: then the player is told why.
#pragma once
#include "net/wire/wire.h"

#include <cstdint>
#include <span>

namespace orvane {

struct WZ_HeroDataNet {
  using Hero = int64_t; // only-ids
  using Item = int64_t;

  static void Send_C_S_GetHeroInfo(Hero hero);
  static bool Send_C_S_Hero_AddBit(Hero hero, const Array<int32_t, 4>& points); // to his base attributes
  static void Send_C_S_Hero_ResetBit(Hero hero);                                // above level 30 it costs an item
  static void Send_C_S_Hero_WearEquip(Hero hero, const Array<Item, 6>& equips); // all that he wears from now on
  static void Send_C_S_Hero_Medicine_HealthState(Hero hero, int32_t itemId);
  static void Send_C_S_Hero_Medicine_Exp(Hero hero, int32_t itemId);
  static bool Send_C_S_Hero_Battle(const Array<Hero, 5>& lineUp);
  static void Send_C_S_Req_Tesk_HeroItemUseInfo(Hero hero); // 0: of all of them
  static void Send_C_S_Req_Tesk_Dissolve_Hero(Hero hero);
  static void Send_C_S_Hero_Change_HeadIcon(int32_t heroId); // one that does not fit its byte is not sent

  // Manuals and skills
  static void Send_C_S_Hero_Miji_Learn(Hero hero, int32_t manual, bool inFateSlot);
  static void Send_C_S_Hero_Miji_UpLevel(Hero hero, int32_t manual, bool takesTime);
  static void Send_C_S_Hero_Miji_UpLevel_OverTime(Hero hero, int32_t manual);
  static void Send_C_S_Hero_Miji_Breach(Hero hero, int32_t manual);
  static void Send_C_S_Hero_Miji_Delete(Hero hero, int32_t manual);
  // The skills for battle in their new order; nothing is sent when that is the old one.
  static void Send_C_S_Hero_Miji_Queue(Hero hero, std::span<const uint16_t> skills);
  static void Send_C_S_Hero_Miji_Unlock(Item item);
  static void Send_C_S_Req_Tesk_JifaMiji(Hero hero, int32_t manual);

  static void Send_C_S_Hero_JingMai_Grasp(Hero hero, int32_t meridian);
  static void Send_C_S_Hero_JingMai_Practice(Hero hero, int32_t meridian, int32_t acupoint);

  // Equipment, recipes, and the jobs of the home base
  static void Send_C_S_Hero_Equip_Refine(Item item, Hero hero); // hero 0: it lies in the bag
  static void Send_C_S_Hero_Buy_Equip_Book(int32_t book);
  static void Send_C_S_Hero_Buy_Elixir_Book(int32_t book);
  static void Send_C_S_Hero_Smelt(std::span<const Item> items); // the first eight
  static void Send_C_S_Hero_Start_Smith(int32_t book, int32_t itemId, int32_t count);
  static void Send_C_S_Hero_Result_Smith();
  static void Send_C_S_Hero_Take_Smith();
  static void Send_C_S_Hero_Start_Alchemy(int32_t book, int32_t itemId, int32_t count);
  static void Send_C_S_Hero_Result_Alchemy();
  static void Send_C_S_Hero_Take_Alchemy();
  static void Send_C_S_Hero_Start_Practice(Hero hero, int32_t itemId);
  static void Send_C_S_Hero_Result_Practice();
  static void Send_C_S_Hero_Take_Practice();
  static void Send_C_S_Hero_Change_PackSize(); // one more place in the bag

  // Those who can be recruited
  static void Send_C_S_Req_Tesk_RecruitHero_Reset(bool timeIsOver);
  static void Send_C_S_Req_Tesk_RecruitHero_Buy(int32_t index, int32_t recruit);
  static void Send_C_S_Req_Tesk_RelationHero_GiveGift(int32_t relation, int32_t heroId, int32_t itemId);
  static void Send_C_S_Req_Tesk_RelationHero_Recruit(int32_t relation, int32_t heroId);
};

namespace WZ_Net {

void Send_Msg_C_S_Req_Tesk_Skill_AutoBreachTime(std::span<const int64_t> lstHeroOnlyID); // of those who learn for hours

} // namespace WZ_Net

} // namespace orvane

// Heroes, their manuals and meridians, and the jobs of the home base. Result 0 is success; the others are reasons for a
// refusal.
#pragma once
#include "net/message.h"
#include "net/records/crafting.h"
#include "net/records/hero.h"
#include "net/records/item.h"
#include "net/records/shops.h"

namespace orvane {

// Heroes.

struct Msg_S_C_Ack_Tesk_HeroData : Msg<Msg_S_C_Ack_Tesk_HeroData, 2860, To::WZ_HeroDataNet> {
  // The 30 places are sent in full even for a player with few heroes, so unused ones have to be
  // skipped by what the record holds.
  Array<TESKHeroInfo, 30> lstHeroData;
  WIRE(lstHeroData)
};

// One record in the same format as an entry of the full list, so both can be handled by the same
// code for a hero.
struct Msg_S_C_Ack_Tesk_HeroData_Single : Msg<Msg_S_C_Ack_Tesk_HeroData_Single, 2861, To::WZ_HeroDataNet> {
  TESKHeroInfo info;
  WIRE(info)
};

struct Msg_S_C_Ack_Tesk_HeroData_Battle : Msg<Msg_S_C_Ack_Tesk_HeroData_Battle, 2862, To::WZ_HeroDataNet> {
  // Holds ids and no hero data; the heroes themselves come in the other two messages. The listed
  // 54 bytes leave 40, which is five ids of 8 bytes.
  Array<int64_t, eCI_Battle_Max> nOnlyHeroID;
  WIRE(nOnlyHeroID)
};

struct MSG_S_C_Tell_Tesk_Hero_ItemUseInfo : Msg<MSG_S_C_Tell_Tesk_Hero_ItemUseInfo, 2907, To::WZ_HeroDataNet> {
  // Runs parallel to the array below: entry 7 here owns entry 7 there. Sorting or compacting just
  // one of them would give heroes the wrong data.
  Array<int64_t, 30> lntHeroOnlyID;
  Array<TESKHeroItemUseInfo, 30> lstHeroItemUseInfo; // of the hero at the same place
  WIRE(lntHeroOnlyID, lstHeroItemUseInfo)
};

// The same pairing for one hero, with the id beside its record, in 14 + 8 + 600 = 622 bytes.
struct MSG_S_C_Tell_Tesk_Single_Hero_ItemUseInfo
    : Msg<MSG_S_C_Tell_Tesk_Single_Hero_ItemUseInfo, 2908, To::WZ_HeroDataNet> {
  int64_t lnHeroOnlyID = 0;
  TESKHeroItemUseInfo HeroItemUseInfo;
  WIRE(lnHeroOnlyID, HeroItemUseInfo)
};

struct Msg_S_C_Ack_Tesk_Dissolve_Hero : Msg<Msg_S_C_Ack_Tesk_Dissolve_Hero, 2946, To::WZ_HeroDataNet> {
  // Starts as a refusal, so a reply left unfilled does not remove a hero.
  uint16_t ustResult = 1;
  int64_t dwDelHeroOnlyID = 0;
  WIRE(ustResult, dwDelHeroOnlyID)
};

// Skills and manuals.

struct Msg_S_C_Tell_Tesk_Unlock_Miji : Msg<Msg_S_C_Tell_Tesk_Unlock_Miji, 2898, To::WZ_HeroDataNet> {
  // One byte holds an id, so ids above 255 do not fit in this list. It is a list of ids and not a
  // table of flags: look a manual up by searching, not by index.
  Array<uint8_t, 120> cMartialCheats; // ids of all manuals that are unlocked
  WIRE(cMartialCheats)
};

struct Msg_S_C_Tell_Tesk_Hero_MijiSkillData : Msg<Msg_S_C_Tell_Tesk_Hero_MijiSkillData, 2899, To::WZ_HeroDataNet> {
  int64_t dwOnlyHeroID = 0;
  // The size comes from eCI_SkillCountMax, so changing that constant changes the message too.
  Array<TESKHeroSkillData, eCI_SkillCountMax> skillDatas;
  WIRE(dwOnlyHeroID, skillDatas)
};

struct Msg_S_C_Tell_Tesk_Hero_LearnNewSkill : Msg<Msg_S_C_Tell_Tesk_Hero_LearnNewSkill, 2900, To::WZ_HeroDataNet> {
  int64_t dwOnlyHeroID = 0;
  uint16_t ustSkillID = 0;
  WIRE(dwOnlyHeroID, ustSkillID)
};

struct Msg_S_C_Ack_Tesk_JifaMiji : Msg<Msg_S_C_Ack_Tesk_JifaMiji, 2961, To::WZ_HeroDataNet> {
  int64_t dwOnlyHeroID = 0;
  // Three places in the message at all times, which gives 14 + 8 + 6 = 28 bytes.
  Array<uint16_t, 3> ustJifaMijiID;
  WIRE(dwOnlyHeroID, ustJifaMijiID)
};

// Meridians and equipment.

struct Msg_S_C_Ack_Tesk_JingMai_Grasp : Msg<Msg_S_C_Ack_Tesk_JingMai_Grasp, 2866, To::WZ_HeroDataNet> {
  // The default is one of the nonzero values, and it differs between the three meridian replies
  // (13, 10 and 2). The same number therefore need not mean the same reason in each.
  int32_t m_emResualt = 13;
  // The whole hero comes back and not just the meridians, and it is present after a refusal too,
  // so check the result before storing it.
  TESKHeroInfo info;
  WIRE(m_emResualt, info)
};

struct Msg_S_C_Ack_Tesk_JingMai_Practice : Msg<Msg_S_C_Ack_Tesk_JingMai_Practice, 2867, To::WZ_HeroDataNet> {
  int32_t m_emResualt = 10;
  TESKHeroInfo info;
  WIRE(m_emResualt, info)
};

struct Msg_S_C_Ack_Tesk_JingMai_Breach : Msg<Msg_S_C_Ack_Tesk_JingMai_Breach, 2868, To::WZ_HeroDataNet> {
  int32_t m_emResualt = 2;
  TESKHeroInfo info;
  WIRE(m_emResualt, info)
};

struct Msg_S_C_Ack_Tesk_Equip_Refine : Msg<Msg_S_C_Ack_Tesk_Equip_Refine, 2869, To::WZ_HeroDataNet> {
  int32_t m_emResualt = 7;
  // Says whose item this is, since the reply brings the item alone and not the hero as the
  // meridian replies do.
  int64_t dwHeroOnlyID = 0;
  SCharItem item;
  WIRE(m_emResualt, dwHeroOnlyID, item)
};

// Recipes and smelting.

struct Msg_S_C_Ack_Buy_Equip_Book : Msg<Msg_S_C_Ack_Buy_Equip_Book, 2870, To::WZ_HeroDataNet> {
  int32_t m_emResualt = 6;
  // A fixed block of 150 bytes that comes with each reply. The one for elixirs has 100, so the two
  // cannot share a buffer size.
  Array<uint8_t, 150> cEquip_Book;
  WIRE(m_emResualt, cEquip_Book)
};

struct Msg_S_C_Ack_Buy_Elixir_Book : Msg<Msg_S_C_Ack_Buy_Elixir_Book, 2871, To::WZ_HeroDataNet> {
  int32_t m_emResualt = 6;
  Array<uint8_t, 100> cElixir_Book;
  WIRE(m_emResualt, cElixir_Book)
};

struct Msg_S_C_Ack_Tesk_Smelt : Msg<Msg_S_C_Ack_Tesk_Smelt, 2872, To::WZ_HeroDataNet> {
  int32_t m_emResualt = 2;
  // Eight ids of 64 bits, with no count of those in use.
  Array<int64_t, 8> lstItemOnlyID;
  WIRE(m_emResualt, lstItemOnlyID)
};

// Jobs of the home base.

struct Msg_S_C_Ack_Tesk_Start_Smith : Msg<Msg_S_C_Ack_Tesk_Start_Smith, 2873, To::WZ_HeroDataNet> {
  int32_t m_emResualt = 11;
  // Starting, finishing and taking a job answer with this same record, so one update of the job
  // can serve all three. Alchemy and practice follow the same three steps with records of their
  // own.
  Product_Smith stInfo;
  WIRE(m_emResualt, stInfo)
};

// Differs from the start and take replies by its list of items, and alchemy has no such list in
// its result.
struct Msg_S_C_Ack_Tesk_Result_Smith : Msg<Msg_S_C_Ack_Tesk_Result_Smith, 2874, To::WZ_HeroDataNet> {
  int32_t m_emResualt = 2;
  Product_Smith stInfo;
  uint8_t ucItemCnt = 0;
  List<SCharItem, 10> stItems;
  // The count is read before the list that depends on it, and the list ends the message because
  // its length varies. Three items make 49 + 3 * 69 = 256 bytes. Over::Clamp is there for a count
  // above ten.
  WIRE(m_emResualt, stInfo, ucItemCnt, Counted{stItems, ucItemCnt, Over::Clamp})
};

struct Msg_S_C_Ack_Tesk_Take_Smith : Msg<Msg_S_C_Ack_Tesk_Take_Smith, 2875, To::WZ_HeroDataNet> {
  int32_t m_emResualt = 4;
  Product_Smith stInfo;
  WIRE(m_emResualt, stInfo)
};

struct Msg_S_C_Ack_Tesk_Start_Alchemy : Msg<Msg_S_C_Ack_Tesk_Start_Alchemy, 2876, To::WZ_HeroDataNet> {
  int32_t m_emResualt = 11;
  Product_Alchemy stInfo;
  WIRE(m_emResualt, stInfo)
};

struct Msg_S_C_Ack_Tesk_Result_Alchemy : Msg<Msg_S_C_Ack_Tesk_Result_Alchemy, 2877, To::WZ_HeroDataNet> {
  int32_t m_emResualt = 2;
  Product_Alchemy stInfo;
  WIRE(m_emResualt, stInfo)
};

struct Msg_S_C_Ack_Tesk_Take_Alchemy : Msg<Msg_S_C_Ack_Tesk_Take_Alchemy, 2878, To::WZ_HeroDataNet> {
  // The default is 3 here but 4 in the smith's reply, so the reasons of the two are not numbered
  // alike.
  int32_t m_emResualt = 3;
  Product_Alchemy stInfo;
  WIRE(m_emResualt, stInfo)
};

struct Msg_S_C_Ack_Tesk_Start_Practice : Msg<Msg_S_C_Ack_Tesk_Start_Practice, 2879, To::WZ_HeroDataNet> {
  int32_t m_emResualt = 15;
  // This record has 26 bytes, against 30 for a smith or alchemy job, hence 44 and not 48 for the
  // whole reply.
  Practice_Hero stInfo;
  WIRE(m_emResualt, stInfo)
};

struct Msg_S_C_Ack_Tesk_Result_Practice : Msg<Msg_S_C_Ack_Tesk_Result_Practice, 2880, To::WZ_HeroDataNet> {
  int32_t m_emResualt = 2;
  Practice_Hero stInfo;
  WIRE(m_emResualt, stInfo)
};

struct Msg_S_C_Ack_Tesk_Take_Practice : Msg<Msg_S_C_Ack_Tesk_Take_Practice, 2881, To::WZ_HeroDataNet> {
  int32_t m_emResualt = 13;
  Practice_Hero stInfo;
  WIRE(m_emResualt, stInfo)
};

// Has no result field, so there is no refusal to check for.
struct Msg_S_C_Ack_Tesk_Practice_Log : Msg<Msg_S_C_Ack_Tesk_Practice_Log, 2882, To::WZ_HeroDataNet> {
  Practice_Hero_Log stLog;
  WIRE(stLog)
};

// Profile.

struct Msg_S_C_Ack_Tesk_Change_HeadIcon : Msg<Msg_S_C_Ack_Tesk_Change_HeadIcon, 2883, To::WZ_HeroDataNet> {
  int32_t m_emResualt = 2;
  // Only 8 bits, while hero ids elsewhere in this header have 16 or 64; do not assign one of those
  // without a check of its range.
  uint8_t ucHeroId = 0;
  WIRE(m_emResualt, ucHeroId)
};

struct Msg_S_C_Ack_Tesk_Change_PackSize : Msg<Msg_S_C_Ack_Tesk_Change_PackSize, 2884, To::WZ_HeroDataNet> {
  int32_t m_emResualt = 7;
  uint16_t ustTotalPackSize = 0;
  WIRE(m_emResualt, ustTotalPackSize)
};

// Recruits and relations.

struct Msg_S_C_Ack_Tesk_RecruitHero_Reset : Msg<Msg_S_C_Ack_Tesk_RecruitHero_Reset, 2940, To::WZ_HeroDataNet> {
  uint16_t ustResult = 1;
  // The state of the shop comes with the answer, in the same record that
  // Msg_S_C_Ack_Tesk_RecruitHero_Log brings alone.
  RecruitHeroShop_Log stLog;
  WIRE(ustResult, stLog)
};

struct Msg_S_C_Ack_Tesk_RecruitHero_Buy : Msg<Msg_S_C_Ack_Tesk_RecruitHero_Buy, 2941, To::WZ_HeroDataNet> {
  // Only the first of these starts at 1. The index and the id start at 0, so they say nothing
  // until the result is a success.
  uint16_t ustResult = 1, ustIndex = 0, ustRecruitId = 0;
  RecruitHeroShop_Log stLog;
  WIRE(ustResult, ustIndex, ustRecruitId, stLog)
};

struct Msg_S_C_Ack_Tesk_RecruitHero_Log : Msg<Msg_S_C_Ack_Tesk_RecruitHero_Log, 2942, To::WZ_HeroDataNet> {
  RecruitHeroShop_Log stLog;
  WIRE(stLog)
};

struct Msg_S_C_Ack_Tesk_RelationHero_GiveGift : Msg<Msg_S_C_Ack_Tesk_RelationHero_GiveGift, 2943, To::WZ_HeroDataNet> {
  // Five fields of the same width: exchanging two of them in WIRE would keep the 144 bytes and
  // still mix up hero, item and count.
  uint16_t ustResult = 1, ustRelationId = 0, ustHeroId = 0, ustItemId = 0, ustItemCount = 0;
  RelationshipHero_Log stLog;
  WIRE(ustResult, ustRelationId, ustHeroId, ustItemId, ustItemCount, stLog)
};

struct Msg_S_C_Ack_Tesk_RelationHero_Recruit : Msg<Msg_S_C_Ack_Tesk_RelationHero_Recruit, 2944, To::WZ_HeroDataNet> {
  uint16_t ustResult = 1, ustRelationId = 0, ustHeroId = 0;
  // The record of 120 bytes is shared by the three relation replies, at different offsets: after
  // 10 bytes of fields for a gift, after 6 here and right at the start in the log.
  RelationshipHero_Log stLog;
  WIRE(ustResult, ustRelationId, ustHeroId, stLog)
};

struct Msg_S_C_Ack_Tesk_RelationHero_Log : Msg<Msg_S_C_Ack_Tesk_RelationHero_Log, 2945, To::WZ_HeroDataNet> {
  RelationshipHero_Log stLog;
  WIRE(stLog)
};

} // namespace orvane

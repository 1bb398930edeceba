// Requests of the hero features.
#pragma once
#include "net/message.h"
#include "net/records/hero.h"

namespace orvane {

// Heroes.

struct Msg_C_S_Req_Tesk_Hero_Info : Msg<Msg_C_S_Req_Tesk_Hero_Info, 1800> {
  // Hero ids are 64 bits wide in these requests, so this one field gives 14 + 8 = 22 bytes.
  int64_t dwOnlyHeroID = 0;
  WIRE(dwOnlyHeroID)
};

struct Msg_C_S_Req_Tesk_Hero_AddBit : Msg<Msg_C_S_Req_Tesk_Hero_AddBit, 1801> {
  int64_t dwOnlyHeroID = 0;
  // The four values travel together without a count or mask, so a sender has to fill all of them,
  // including those it doesn't mean to change.
  Array<int32_t, 4> vBaseAttr;
  WIRE(dwOnlyHeroID, vBaseAttr)
};

struct Msg_C_S_Req_Tesk_Hero_ResetBit : Msg<Msg_C_S_Req_Tesk_Hero_ResetBit, 1802> {
  int64_t dwOnlyHeroID = 0;
  WIRE(dwOnlyHeroID)
};

struct Msg_C_S_Req_Tesk_Hero_WearEquip : Msg<Msg_C_S_Req_Tesk_Hero_WearEquip, 1803> {
  int64_t dwOnlyHeroID = 0;
  // Six ids take 48 bytes whether or not they are in use, and nothing in the request tells how
  // many are.
  Array<int64_t, 6> dwOnlyEquipID;
  WIRE(dwOnlyHeroID, dwOnlyEquipID)
};

struct Msg_C_S_Req_Tesk_Hero_Medicine_HealthState : Msg<Msg_C_S_Req_Tesk_Hero_Medicine_HealthState, 1804> {
  int64_t dwOnlyHeroID = 0;
  // Medicine_HealthState and Medicine_Exp have the same two fields, so only the ids 1804 and 1805
  // tell them apart.
  uint16_t ustItemID = 0;
  WIRE(dwOnlyHeroID, ustItemID)
};

struct Msg_C_S_Req_Tesk_Hero_Medicine_Exp : Msg<Msg_C_S_Req_Tesk_Hero_Medicine_Exp, 1805> {
  int64_t dwOnlyHeroID = 0;
  uint16_t ustItemID = 0;
  WIRE(dwOnlyHeroID, ustItemID)
};

struct Msg_C_S_Req_Tesk_Hero_Battle : Msg<Msg_C_S_Req_Tesk_Hero_Battle, 1806> {
  // An array of five here, though the same name is a single id in most of the other requests. It
  // takes 40 bytes, so the request is 54.
  Array<int64_t, 5> dwOnlyHeroID;
  WIRE(dwOnlyHeroID)
};

struct Msg_C_S_Req_Tesk_Hero_ItemUseInfo : Msg<Msg_C_S_Req_Tesk_Hero_ItemUseInfo, 1846> {
  int64_t lnHeroOnlyID = 0;
  WIRE(lnHeroOnlyID)
};

struct Msg_C_S_Req_Tesk_Change_HeadIcon : Msg<Msg_C_S_Req_Tesk_Change_HeadIcon, 1828> {
  // One byte wide, so the largest value is 255. The ustHeroId fields further down have 16 bits.
  uint8_t ucHeroId = 0;
  WIRE(ucHeroId)
};

struct Msg_C_S_Req_Tesk_Change_PackSize : Msg<Msg_C_S_Req_Tesk_Change_PackSize, 1829> {
  // Unsigned, so a negative size can't be sent: -1 would turn into 65535.
  uint16_t ustAddPackSize = 0;
  WIRE(ustAddPackSize)
};

struct Msg_C_S_Req_Tesk_Dissolve_Hero : Msg<Msg_C_S_Req_Tesk_Dissolve_Hero, 1879> {
  int64_t dwDelHeroOnlyID = 0;
  WIRE(dwDelHeroOnlyID)
};

// Manuals and skills.

struct Msg_C_S_Req_Tesk_Miji_Unlock : Msg<Msg_C_S_Req_Tesk_Miji_Unlock, 1843> {
  int64_t lnItemOnlyID = 0;
  WIRE(lnItemOnlyID)
};

struct Msg_C_S_Req_Tesk_Miji_Learn : Msg<Msg_C_S_Req_Tesk_Miji_Learn, 1807> {
  int64_t dwOnlyHeroID = 0;
  uint16_t ustMijiID = 0;
  // A bool takes a whole byte, which makes this request 14 + 8 + 2 + 1 = 25.
  bool bMingGe = false;
  WIRE(dwOnlyHeroID, ustMijiID, bMingGe)
};

struct Msg_C_S_Req_Tesk_MIJI_UpLevel : Msg<Msg_C_S_Req_Tesk_MIJI_UpLevel, 1808> {
  int64_t dwOnlyHeroID = 0;
  uint16_t ustMijiID = 0;
  // This flag is all that separates the layout from Msg_C_S_Req_Tesk_MIJI_UpLevel_OverTime, which
  // is one byte shorter at 24.
  bool bTime = false;
  WIRE(dwOnlyHeroID, ustMijiID, bTime)
};

struct Msg_C_S_Req_Tesk_MIJI_UpLevel_OverTime : Msg<Msg_C_S_Req_Tesk_MIJI_UpLevel_OverTime, 1998> {
  int64_t dwOnlyHeroID = 0;
  uint16_t ustMijiID = 0;
  WIRE(dwOnlyHeroID, ustMijiID)
};

struct Msg_C_S_Req_Tesk_Miji_Breach : Msg<Msg_C_S_Req_Tesk_Miji_Breach, 1809> {
  int64_t dwOnlyHeroID = 0;
  // Same place and width as ustMijiID in Msg_C_S_Req_Tesk_Miji_Delete. The two requests differ on
  // the wire only by their ids, 1809 and 1810.
  uint16_t ustSkillID = 0;
  WIRE(dwOnlyHeroID, ustSkillID)
};

struct Msg_C_S_Req_Tesk_Miji_Delete : Msg<Msg_C_S_Req_Tesk_Miji_Delete, 1810> {
  int64_t dwOnlyHeroID = 0;
  uint16_t ustMijiID = 0;
  WIRE(dwOnlyHeroID, ustMijiID)
};

struct Msg_C_S_Req_Tesk_Miji_Queue : Msg<Msg_C_S_Req_Tesk_Miji_Queue, 1811> {
  int64_t dwOnlyHeroID = 0;
  // All 36 entries go out, 72 bytes, so the request is 14 + 8 + 72 = 94. There is no count, so
  // changing one entry means sending the whole list again.
  Array<uint16_t, 36> lstSkillID;
  WIRE(dwOnlyHeroID, lstSkillID)
};

struct Msg_C_S_Req_Tesk_Hero_Miji_Upgrade : Msg<Msg_C_S_Req_Tesk_Hero_Miji_Upgrade, 1872> {
  int64_t dwOnlyHeroID = 0;
  uint16_t ustMijiID = 0;
  WIRE(dwOnlyHeroID, ustMijiID)
};

struct Msg_C_S_Req_Tesk_JifaMiji : Msg<Msg_C_S_Req_Tesk_JifaMiji, 1893> {
  int64_t dwOnlyHeroID = 0;
  uint16_t ustJifaMijiID = 0;
  WIRE(dwOnlyHeroID, ustJifaMijiID)
};

struct Msg_C_S_Req_Tesk_Convert_Miji : Msg<Msg_C_S_Req_Tesk_Convert_Miji, 1867> {
  // No hero id goes with this request. Both ids have the same width, so swapping them in WIRE
  // would leave the size at 30 and a size comparison would not notice.
  uint16_t ustID = 0, ustMijiID = 0;
  Array<uint16_t, 6> aryItemID;
  WIRE(ustID, ustMijiID, aryItemID)
};

struct Msg_C_S_Req_Tesk_Skill_AutoBreachTime : Msg<Msg_C_S_Req_Tesk_Skill_AutoBreachTime, 1997> {
  // Thirty ids of 8 bytes give 14 + 240 = 254. Like the five of Msg_C_S_Req_Tesk_Hero_Battle, they
  // come without a count.
  Array<int64_t, 30> dwOnlyHeroID;
  WIRE(dwOnlyHeroID)
};

// Manuals for a reward.

struct Msg_C_S_Req_Tesk_Miji_OfferReward_Reset : Msg<Msg_C_S_Req_Tesk_Miji_OfferReward_Reset, 1994> {
  bool bTimeEnd = false;
  WIRE(bTimeEnd)
};

struct Msg_C_S_Req_Tesk_Miji_OfferReward_Exchange : Msg<Msg_C_S_Req_Tesk_Miji_OfferReward_Exchange, 1995> {
  uint16_t ustID = 0;
  // Six ids as in Msg_C_S_Req_Tesk_Convert_Miji, but with one 16-bit id before them instead of
  // two, hence 28 bytes instead of 30.
  Array<uint16_t, 6> aryItemID;
  WIRE(ustID, aryItemID)
};

struct Msg_C_S_Req_Tesk_Miji_Recycle : Msg<Msg_C_S_Req_Tesk_Miji_Recycle, 1996> {
  // The layout equals that of Msg_C_S_Req_Tesk_Smelt, eight ids and 78 bytes, so the message id
  // has to tell the two apart.
  Array<int64_t, 8> lstItemOnlyID;
  WIRE(lstItemOnlyID)
};

// Meridians.

struct Msg_C_S_Req_Tesk_Hero_JingMai_Grasp : Msg<Msg_C_S_Req_Tesk_Hero_JingMai_Grasp, 1812> {
  int64_t dwOnlyHeroID = 0;
  uint16_t ustJingMaiID = 0;
  WIRE(dwOnlyHeroID, ustJingMaiID)
};

struct Msg_C_S_Req_Tesk_Hero_JingMai_Practice : Msg<Msg_C_S_Req_Tesk_Hero_JingMai_Practice, 1813> {
  int64_t dwOnlyHeroID = 0;
  // The order in WIRE matters: exchanging these two would keep the 26 bytes and still change what
  // the other side reads.
  uint16_t ustJingMaiID = 0, ustXueWei = 0;
  WIRE(dwOnlyHeroID, ustJingMaiID, ustXueWei)
};

// Without fields there is no WIRE line, and the request is the bare 14 bytes. Unlike Grasp and
// Practice, it names no hero.
struct Msg_C_S_Req_Tesk_Hero_JingMai_Breach : Msg<Msg_C_S_Req_Tesk_Hero_JingMai_Breach, 1814> {};

// Equipment and jobs.

struct Msg_C_S_Req_Tesk_Equip_Refine : Msg<Msg_C_S_Req_Tesk_Equip_Refine, 1815> {
  // The item goes before the hero. Both are 64-bit, so neither the compiler nor the size of 30
  // would show an exchange.
  int64_t dwItemOnlyID = 0, dwHeroOnlyID = 0;
  WIRE(dwItemOnlyID, dwHeroOnlyID)
};

struct Msg_C_S_Req_Tesk_Buy_Equip_Book : Msg<Msg_C_S_Req_Tesk_Buy_Equip_Book, 1816> {
  uint16_t ustBookID = 0;
  WIRE(ustBookID)
};

struct Msg_C_S_Req_Tesk_Buy_Elixir_Book : Msg<Msg_C_S_Req_Tesk_Buy_Elixir_Book, 1817> {
  uint16_t ustBookID = 0;
  WIRE(ustBookID)
};

struct Msg_C_S_Req_Tesk_Smelt : Msg<Msg_C_S_Req_Tesk_Smelt, 1818> {
  Array<int64_t, 8> lstItemOnlyID;
  WIRE(lstItemOnlyID)
};

struct Msg_C_S_Req_Tesk_Start_Smith : Msg<Msg_C_S_Req_Tesk_Start_Smith, 1819> {
  // Three 16-bit values, 14 + 6 = 20 bytes. Msg_C_S_Req_Tesk_Start_Alchemy has the same layout
  // with its own first id.
  uint16_t ustSmithID = 0, ustItemID = 0, ustMakeNum = 0;
  WIRE(ustSmithID, ustItemID, ustMakeNum)
};

// Neither this nor the Take request says which job it is about, since they consist of their
// message id alone. Alchemy and Practice follow the same pattern of one Start with fields and two
// requests without.
struct Msg_C_S_Req_Tesk_Result_Smith : Msg<Msg_C_S_Req_Tesk_Result_Smith, 1820> {};
struct Msg_C_S_Req_Tesk_Take_Smith : Msg<Msg_C_S_Req_Tesk_Take_Smith, 1821> {};

struct Msg_C_S_Req_Tesk_Start_Alchemy : Msg<Msg_C_S_Req_Tesk_Start_Alchemy, 1822> {
  uint16_t ustAlchemyID = 0, ustItemID = 0, ustMakeNum = 0;
  WIRE(ustAlchemyID, ustItemID, ustMakeNum)
};

struct Msg_C_S_Req_Tesk_Result_Alchemy : Msg<Msg_C_S_Req_Tesk_Result_Alchemy, 1823> {};
struct Msg_C_S_Req_Tesk_Take_Alchemy : Msg<Msg_C_S_Req_Tesk_Take_Alchemy, 1824> {};

struct Msg_C_S_Req_Tesk_Start_Practice : Msg<Msg_C_S_Req_Tesk_Start_Practice, 1825> {
  // This Start request names a hero and an item but no count, unlike those of Smith and Alchemy.
  int64_t dwOnlyHeroID = 0;
  uint16_t ustItemID = 0;
  WIRE(dwOnlyHeroID, ustItemID)
};

struct Msg_C_S_Req_Tesk_Result_Practice : Msg<Msg_C_S_Req_Tesk_Result_Practice, 1826> {};
struct Msg_C_S_Req_Tesk_Take_Practice : Msg<Msg_C_S_Req_Tesk_Take_Practice, 1827> {};

// Talents, recruits, relations.

struct Msg_C_S_Req_Tesk_Hero_TianFu_Reset : Msg<Msg_C_S_Req_Tesk_Hero_TianFu_Reset, 1873> {
  int64_t dwOnlyHeroID = 0;
  // Two entries of 2 bytes fill the same space as the two single ids of
  // Msg_C_S_Req_Tesk_Hero_TianFu_Change, so both requests are 26 bytes.
  Array<uint16_t, 2> ustLockTianFuID;
  WIRE(dwOnlyHeroID, ustLockTianFuID)
};

struct Msg_C_S_Req_Tesk_Hero_TianFu_Change : Msg<Msg_C_S_Req_Tesk_Hero_TianFu_Change, 1874> {
  int64_t dwOnlyHeroID = 0;
  uint16_t ustSelID = 0, ustTargetID = 0;
  WIRE(dwOnlyHeroID, ustSelID, ustTargetID)
};

struct Msg_C_S_Req_Tesk_RecruitHero_Reset : Msg<Msg_C_S_Req_Tesk_RecruitHero_Reset, 1875> {
  bool bTimeEnd = false;
  WIRE(bTimeEnd)
};

struct Msg_C_S_Req_Tesk_RecruitHero_Buy : Msg<Msg_C_S_Req_Tesk_RecruitHero_Buy, 1876> {
  uint16_t ustIndex = 0, ustRecruitId = 0;
  WIRE(ustIndex, ustRecruitId)
};

struct Msg_C_S_Req_Tesk_RelationHero_GiveGift : Msg<Msg_C_S_Req_Tesk_RelationHero_GiveGift, 1877> {
  // The count starts at 1 while the ids start at 0, so a sender that sets just the ids asks for a
  // single item.
  uint16_t ustRelationId = 0, ustHeroId = 0, ustItemId = 0, ustItemCount = 1;
  WIRE(ustRelationId, ustHeroId, ustItemId, ustItemCount)
};

struct Msg_C_S_Req_Tesk_RelationHero_Recruit : Msg<Msg_C_S_Req_Tesk_RelationHero_Recruit, 1878> {
  uint16_t ustRelationId = 0, ustHeroId = 0;
  WIRE(ustRelationId, ustHeroId)
};

// Fate stones and heavenly book.

struct Msg_C_S_Req_Tesk_MingGeRandom : Msg<Msg_C_S_Req_Tesk_MingGeRandom, 1919> {
  // The flags are not packed into bits: each takes a byte, so the request is 14 + 2 = 16.
  bool bItem = false, bMulti = false;
  WIRE(bItem, bMulti)
};

struct Msg_C_S_Req_Tesk_MingGeUpLevel : Msg<Msg_C_S_Req_Tesk_MingGeUpLevel, 1920> {
  int64_t n64HeroOnlyId = 0;
  uint8_t byPos = 0;
  // The 64 entries take most of the 343 bytes: 343 - 14 - 8 - 1 leaves 320, or 5 bytes for each
  // MingGeBagItem. One more byte in that record would make this request 64 bytes longer.
  Array<MingGeBagItem, 64> curItem;
  WIRE(n64HeroOnlyId, byPos, curItem)
};

struct Msg_C_S_Req_Tesk_MingGeMosaic : Msg<Msg_C_S_Req_Tesk_MingGeMosaic, 1921> {
  int64_t n64HeroOnlyId = 0;
  uint8_t byPos = 0;
  // It follows a single byte directly. In memory the compiler may align it, but on the wire the
  // fields add up to 8 + 1 + 2 + 1 + 1 = 13, which gives 27 with the 14.
  uint16_t ustMingGeID = 0;
  bool bTiHuan = false, bXieXia = false;
  WIRE(n64HeroOnlyId, byPos, ustMingGeID, bTiHuan, bXieXia)
};

struct Msg_C_S_Req_TianShu_UpLevel : Msg<Msg_C_S_Req_TianShu_UpLevel, 1922> {
  int64_t n64HeroOnlyID = 0;
  WIRE(n64HeroOnlyID)
};

struct Msg_C_S_Req_TianShu_Reset : Msg<Msg_C_S_Req_TianShu_Reset, 1923> {
  // Starts as true, unlike the other flags in this header, so a sender that doesn't want it has to
  // clear it. It also goes first, which puts the 64-bit id one byte into the fields.
  bool bReset = true;
  int64_t n64HeroOnlyID = 0;
  uint8_t byIndex = 0;
  WIRE(bReset, n64HeroOnlyID, byIndex)
};

struct Msg_C_S_Req_TianShu_ChangeName : Msg<Msg_C_S_Req_TianShu_ChangeName, 1924> {
  int64_t n64HeroOnlyID = 0;
  // The width is in bytes, not characters. UTF-8 takes up to four bytes for a character, so a name
  // outside ASCII reaches the limit with fewer than 33 characters.
  Utf8<33> szName;
  WIRE(n64HeroOnlyID, szName)
};

} // namespace orvane

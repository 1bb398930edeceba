// Who the player is when the server starts.
#include "tools/sample_server/sample_player.h"

#include "net/messages/character_info.h"
#include "net/messages/login.h"
#include "net/messages/session_requests.h"
#include "tools/sample_server/message_frames.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"

#include <algorithm>

namespace orvane {

static const uint32_t kMainCity = 1;

// Each is at another point of its growth.
static void TakeWeapons(SWeaponData& weapons) {
  weapons.bySelectID = 1;
  weapons.nForgeCount = 7;
  weapons.sTemplate[0] = {.byID = 1, .ustLevel = 62, .byStar = 39, .nDebris = 60}; // a step below four stars
  weapons.sTemplate[0].sWeaponPro[0] = {112, 1, 480, 7, 360};                      // too good to be lost
  weapons.sTemplate[0].sWeaponPro[1] = {74, 2, 290, 5, 240};
  weapons.sTemplate[0].sWeaponPro[2] = {41, 8, 150, 1, 130};
  weapons.sTemplate[0].sWeaponPro[3] = {18, 6, 60, 2, 70};
  weapons.sTemplate[1] = {.byID = 2, .ustLevel = 5, .byStar = 10, .nDebris = 3};   // has too few fragments for the next
  weapons.sTemplate[2] = {.byID = 3, .ustLevel = 200, .byStar = 100};              // at the top
  weapons.sTemplate[3].nDebris = 60;                                               // can be composed
  weapons.sTemplate[4] = {.byID = 5, .ustLevel = 49, .byStar = 20, .nDebris = 40}; // a level below refining
  weapons.sTemplate[5].nDebris = 59;                                               // one fragment is missing
}

// Some of each kind.
static void TakeStones(SMingGeBag& bag) {
  constexpr uint8_t kKinds = 18;
  for (uint8_t kind = 1; kind <= kKinds; kind++) bag.sMingGeBag[kind - 1u] = {kind, kind % 3 + 1};
  bag.sMingGeBag[0].nCount = 12; // food for the others
}

// Some recipes, and a furnace that has burned out since he was here last.
static void LearnCrafts(SCharOtherDataClient_9& record) {
  record.sLiveSkillData[0] = {eWzLiveType_LianDan, 40, 1};
  record.sLiveSkillData[1] = {eWzLiveType_ZhuZao, 120, 2};
  record.Elixir_Book = {1, 2, 4};
  record.Equip_Book = {1, 2, 4};
  record.sAlchemyPro.ustBookID = 1;
  record.sAlchemyPro.ustItemID[0] = 5812;
  record.sAlchemyPro.ustNum = 6;
  record.sAlchemyPro.nStartTime = ServerNow() - 3600;
}

// He, too, has finished meanwhile.
static void SendToPractice(Practice_Hero& practice) {
  constexpr int64_t kYoungest = 106;
  practice = {kYoungest, 5734, ServerNow() - 3600, 5, 155};
}

SamplePlayer::SamplePlayer() {
  SCharBaseInfo& base = character.baseinfo;
  base.aptotic.szCharacterName = "沈青";
  base.aptotic.ucSex = 1;
  base.aptotic.usProfession = 1;
  base.liveinfo.ustLevel = 31;
  base.liveinfo.dwMoney = 68500;
  base.liveinfo.dwSilver = 2200;
  base.liveinfo.dwBindSilver = 200;
  base.liveinfo.dwAutomaticPotential = 90000;
  base.liveinfo.btStorageMaxPage = 30;
  base.TemporaryInfo.nHp = base.fight.sHPMax.nbase = base.fight.sHPMax.final = 1200;
  base.TemporaryInfo.nMp = base.fight.sMPMax.nbase = base.fight.sMPMax.final = 300;
  base.TemporaryInfo.sEnergy.stValue = kEnergyOfADay;
  base.TemporaryInfo.ustNowBagSize = SampleBag::kFirstSize;
  character.otherdataclient_9.cMartialCheats = {1, 4};
  for (size_t currency = 0; currency < 12; currency++)
    character.otherdataclient_9.stCurrency.sTeamBattle[currency] = 600;
  character.otherdataclient_9.nPetLevelupItemNum = 600;
  character.otherdataclient_9.nPetGradelvItemNum = 60;
  TakeWeapons(character.otherdataclient_9.sWeaponData);
  TakeStones(character.otherdataclient_9.m_sMingGeBag);
  LearnCrafts(character.otherdataclient_9);
  SendToPractice(character.otherdataclient_9.sPracticeHero);
  character.otherdataclient_1.sclient0.pos.dwMapID = kMainCity;
  character.otherdataclient_9.m_sBabelTowerLog.m_ustTopFloorNum = 35;
  character.otherdataclient_9.stAutoHangup.nAutoHangupTime = 8 * 60 * 60;
  size_t slot = 0;
  for (uint16_t skill : {1000, 1002, 1010, 1011, 1012, 1013})
    character.otherdataclient_1.skills.skill[slot++] = {.bAvailable = 1, .stSkillLevel = 1, .ustSkillID = skill};
}

namespace {
struct KeptPlayer {
  int64_t lastItem = 0;
  std::string account;
  SCharInfoClient2& character;
  std::map<std::string, std::string> parts = {};
  WIRE(lastItem, account, character, parts)
};
} // namespace

std::string SamplePlayer::Keep() {
  KeptPlayer kept{SampleBag::lastMade, account, character};
  for (auto& [name, part] : m_parts) kept.parts[name] = part.value.has_value() ? part.keep(part.value) : part.bytes;
  return KeptBytes(kept);
}

bool SamplePlayer::Restore(std::string_view bytes) {
  KeptPlayer kept{.character = character};
  if (!ReadKept(bytes, kept)) return false;
  SampleBag::lastMade = std::max(SampleBag::lastMade, kept.lastItem);
  account = kept.account;
  hasCharacter = true; // otherwise he was not kept
  m_parts.clear();
  for (auto& [name, part] : kept.parts) m_parts[name].bytes = std::move(part);
  return true;
}

void SamplePlayer::PlaceHero(Vector2 place) {
  SCharPosData& pos = character.otherdataclient_1.sclient0.pos;
  pos.nMapX = static_cast<int32_t>(place.x * 1000);
  pos.nMapY = static_cast<int32_t>(place.y * 1000);
}

Vector2 SamplePlayer::HerosPlace() const {
  const SCharPosData& pos = character.otherdataclient_1.sclient0.pos;
  return Vector2{static_cast<float>(pos.nMapX), static_cast<float>(pos.nMapY)} * 0.001f;
}

void SamplePlayer::SendChoice() {
  MsgAckChar2 choice;
  choice.dwCharacterID = kCharacter;
  choice.baseinfo = character.baseinfo;
  choice.visual = character.visual;
  Send(choice);
}

void SamplePlayer::SendCharacter() {
  MsgAckEnterWorld2 hero;
  hero.m_sMsgHead.SetID(kCreature);
  hero.dwPlayerCharacterID = kCharacter;
  hero.charinfo = character;
  Send(hero);
  MsgReLogin token;
  token.m_strMD5 = Token();
  Send(token);
}

void SamplePlayer::Send(MsgBase& msg) {
  const int64_t creature = msg.m_sMsgHead.ID();
  msg.Init(0);
  msg.m_sMsgHead.SetID(creature);
  m_line(WriteFrame(msg));
}

} // namespace orvane

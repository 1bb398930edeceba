#include "tools/sample_server/strangers.h"

#include "net/messages/character_info.h"
#include "net/messages/sight.h"
#include "net/messages/world.h"
#include "net/pos_change_package.h"
#include "tools/sample_server/sample_player.h"

namespace orvane {

namespace {
struct Stranger {
  int16_t id;
  const char* name;
  uint8_t sex, profession;
  Vector2 from, to; // beside the place
};
struct Strangers {
  Vector2 place;
  bool away = false; // they are at the far end of their ways
};
} // namespace

static constexpr Stranger kStrangers[] = {
    {801, "云中鹤", 0, 1, {-4, 3}, {-9, 5}},
    {802, "沈小七", 1, 1, {3, -4}, {3, 4}},
    {kHunter, "顾青山", 0, 1, {4.5f, 6}, {}}, // does not stroll
};

void ShowStrangers(SamplePlayer& player, Vector2 place) {
  player.Passing<Strangers>() = {place};
  for (const Stranger& stranger : kStrangers) {
    const Vector2 here = place + stranger.from;
    MsgPlayerEnterMySight sight;
    sight.m_sMsgHead.SetID(stranger.id);
    sight.fX = static_cast<int32_t>(here.x * 1000);
    sight.fY = static_cast<int32_t>(here.y * 1000);
    sight.stCharType = 1;
    sight.dwPlayerCharacterID = static_cast<uint32_t>(stranger.id) + 1000;
    sight.fMoveRate = 5000;
    sight.nHp = sight.nHpMax = 500;
    sight.sex = stranger.sex;
    sight.profession = stranger.profession;
    player.Send(sight);
  }
}

void SendStranger(SamplePlayer& player, int16_t who, Vector2 goal) {
  MsgPosChange move;
  move.nCharNum = 1;
  move.szBuff.resize(3 + 12); // a head, and a place
  WireWriter writer(move.szBuff.data(), static_cast<int>(move.szBuff.size()));
  writer(who, static_cast<uint8_t>(CPosChangePackage::PACK_MSG_PLAYERMOVINGPOS), Vector3{goal.x, goal.y, 0});
  player.Send(move);
}

void MoveStrangers(SamplePlayer& player) {
  Strangers& strangers = player.Passing<Strangers>();
  strangers.away = !strangers.away;
  for (const Stranger& stranger : kStrangers)
    if (stranger.id != kHunter)
      SendStranger(player, stranger.id, strangers.place + (strangers.away ? stranger.to : stranger.from));
}

void DescribeStranger(int16_t creature, MsgAckCharInfo& info) {
  for (const Stranger& stranger : kStrangers)
    if (stranger.id == creature) {
      info.szDisplayName = std::string(stranger.name);
      info.m_ucSex = stranger.sex;
      info.m_ucProfession = stranger.profession;
    }
}

} // namespace orvane

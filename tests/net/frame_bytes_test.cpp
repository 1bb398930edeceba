// A few frames byte by byte. Client and sample server read and write by the same lists, so only these tell when two
// fields have changed places.
#include "net/messages/character_info.h"
#include "net/messages/character_updates.h"
#include "net/messages/session_requests.h"
#include "tools/sample_server/message_frames.h"

#include <gtest/gtest.h>

using namespace orvane;
using namespace std::string_literals;

// A frame of so many bytes: these at their places, zeros elsewhere.
static std::string Frame(size_t size, std::initializer_list<std::pair<size_t, std::string>> parts) {
  std::string frame(size, '\0');
  for (const auto& [place, bytes] : parts) frame.replace(place, bytes.size(), bytes);
  return frame;
}

TEST(FrameBytes, ALogin) {
  MsgLogin3 login;
  login.Init(0);
  login.m_sMsgHead.m_nServerID = 0x01020304;
  login.szUserName = "hero";
  login.szPassword = "swordfish";
  login.stModelID = 0x0506;
  login.szGameVersion = "2041117";
  login.dwGameVerSion = {2, 0, 41, 117};
  login.checkkey = "key";
  login.m_szMac = "mac";
  login.checkplayer.nInstead = 3;
  login.checkplayer.nNum = 7;
  login.checkplayer.fCheckNum[19] = 9;
  login.m_szBundleId = "bundle";
  login.szCountry = "CN";
  login.bReLogin = true;
  EXPECT_EQ(WriteFrame(login), Frame(1603, {{0, "\x43\x06\0\0\0\xff\xff\xd4\x03\0\x04\x03\x02\x01"s},
                                            {14, "hero"},
                                            {47, "swordfish"},
                                            {80, "\x06\x05"},
                                            {82, "2041117"},
                                            {162, "\x02\0\0\0\0\0\0\0\x29\0\0\0\x75\0\0\0"s},
                                            {178, "key"},
                                            {242, "mac"},
                                            {262, "\x03\0\0\0\x07"s},
                                            {346, "\x09"},
                                            {350, "bundle"},
                                            {999, "CN"},
                                            {1577, "\x01"}}));
}

TEST(FrameBytes, Money) {
  MsgMoneyChange change;
  ASSERT_EQ(ReadFrame("\x1a\0\0\0\0\xff\xff\xef\x07\0\xff\xff\xff\xff"
                      "\x01\0\0\0\x02\0\0\0\xfb\xff\xff\xff"s,
                      change),
            nullptr);
  EXPECT_EQ(change.dwNumber, 1u);
  EXPECT_EQ(change.dwNumberBind, 2u);
  EXPECT_EQ(change.nChangeNum, -5);

  MsgRMBGoldChange all;
  ASSERT_EQ(ReadFrame("\x1c\0\0\0\0\xff\xff\x6f\x08\0\xff\xff\xff\xff"
                      "\x01\0\0\0\x02\0\0\0\x03\0\0\0\x04\0"s,
                      all),
            nullptr);
  EXPECT_EQ(all.dwNumber, 1u);
  EXPECT_EQ(all.dwNumberBind, 2u);
  EXPECT_EQ(all.dwRMBGold, 3u);
  EXPECT_EQ(all.shVIPLevel, 4);
}

TEST(FrameBytes, TheWayIntoTheWorld) {
  MsgEnterWorld request;
  request.Init(0);
  request.stWhichSlot = 1;
  request.dwCharacterID = 77;
  request.dwEnterWorldTime = 5;
  EXPECT_EQ(WriteFrame(request), "\x18\0\0\0\0\xff\xff\x05\x06\0\xff\xff\xff\xff\x01\0\x4d\0\0\0\x05\0\0\0"s);

  MsgAckEnterWorld2 hero;
  ASSERT_EQ(ReadFrame(Frame(35995, {{0, "\x9b\x8c\0\0\0\x09\0\xe6\x07"s},
                                    {16, "Li"},
                                    {50, "\x01\x04"},                // sex, profession
                                    {77, "\x0c\0\x64"s},             // level, money
                                    {3483, "\x65\0\0\0\x02\0\x03"s}, // map, place on it
                                    {3503, "\x0a\0\0\0\x0b"s},
                                    {35979, "\x01\0\0\0\x02\0\0\0\x4d\0\0\0\xff\xff\xff\xff"s}}),
                      hero),
            nullptr);
  EXPECT_EQ(hero.m_sMsgHead.ID(), 9);
  const SCharBaseInfo& base = hero.charinfo.baseinfo;
  EXPECT_EQ(base.aptotic.szCharacterName, "Li");
  EXPECT_EQ(base.aptotic.ucSex, 1);
  EXPECT_EQ(base.aptotic.usProfession, 4);
  EXPECT_EQ(base.liveinfo.ustLevel, 12);
  EXPECT_EQ(base.liveinfo.dwMoney, 100u);
  const SCharPosData& place = hero.charinfo.otherdataclient_1.sclient0.pos;
  EXPECT_EQ(place.dwMapID, 101u);
  EXPECT_EQ(place.stX, 2);
  EXPECT_EQ(place.stY, 3);
  EXPECT_EQ(place.nMapX, 10);
  EXPECT_EQ(place.nMapY, 11);
  EXPECT_EQ(hero.dwCurrentTime, 1u);
  EXPECT_EQ(hero.dwStartTime, 2u);
  EXPECT_EQ(hero.dwPlayerCharacterID, 77u);
  EXPECT_EQ(hero.nGameMapID, -1);
}

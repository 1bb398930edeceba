// Every message there is: made under its number, and carried over the wire whole.
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/character_info.h"
#include "net/messages/character_updates.h"
#include "net/messages/combat.h"
#include "net/messages/hang_up_replies.h"
#include "net/messages/hero_replies.h"
#include "net/messages/item_requests.h"
#include "net/messages/login.h"
#include "net/messages/mail_and_activities.h"
#include "net/messages/movement.h"
#include "net/messages/pets.h"
#include "net/messages/server_control.h"
#include "net/messages/session_requests.h"
#include "net/messages/shop_replies.h"
#include "net/messages/world.h"
#include "net/messages/world_requests.h"
#include "net/network_msg.h"
#include "tests/support/log_capture.h"
#include "tools/sample_server/message_frames.h"

#include <gmock/gmock.h>

#include <map>
#include <set>

namespace orvane {

// Messages whose length depends on what they hold, and requests that are read as bare headers. Further down each of
// them has a test that fits it.
static const std::set<int> kOpenLength = {1008, 2025, 2040, 2043, 2044, 2053, 2071, 2072, 2127, 2128,
                                          2295, 2652, 2674, 2696, 2874, 2932, 2952, 2953, 2982, 2999};
static const std::set<int> kOnlySent = {1006, 1077, 1082, 1144, 1151, 1181, 1536, 1538, 1540, 1541, 1545, 6500};

// Whether byte i came through. A truth value comes back as 1, in its lowest byte if it has four.
static bool CameThrough(const std::string& sent, const std::string& back, size_t i) {
  if (sent[i] == back[i]) return true;
  const auto near = [&](const std::string& frame, int step) {
    for (size_t n = 1, at = i + step; n < 4 && at < frame.size(); n++, at += step)
      if (frame[at]) return true;
    return false;
  };
  if (sent[i]) return back[i] == 1 || (back[i] == 0 && near(back, -1));
  return back[i] == 1 && near(sent, 1);
}

// Fills the body of the message's frame with values, one in every fifth byte, and lets `echo` read and write it.
template <class F> static void ExpectEcho(const char* name, size_t size, F echo) {
  ASSERT_GE(size, 14u) << name;
  for (size_t shift = 0; shift < 5; shift++) {
    std::string sent(size, 0);
    sent[0] = static_cast<char>(size);
    sent[1] = static_cast<char>(size >> 8);
    for (size_t i = 14 + shift; i < size; i += 5) sent[i] = static_cast<char>(2 + i / 5 % 125);
    const std::string back = echo(sent);
    ASSERT_EQ(back.size(), size) << name;
    for (size_t i = 0; i < size; i++) ASSERT_TRUE(CameThrough(sent, back, i)) << name << " at byte " << i;
  }
}

TEST(Catalogue, EveryByteOfEveryMessageComesThrough) {
  const uint16_t limit = SExchangeLink::MAX_EXCHANGELINK; // one message changes it
  for (const MsgInfo* info : NetworkMsg::GetAll()) {
    if (!info->make || kOpenLength.count(info->type) || kOnlySent.count(info->type)) continue;
    const std::unique_ptr<MsgBase> sample(info->make());
    ExpectEcho(info->name, WriteFrame(*sample).size(), [&](const std::string& frame) {
      const std::unique_ptr<MsgBase> msg(info->make());
      return ReadFrame(frame, *msg) ? std::string() : WriteFrame(*msg);
    });
  }
  SExchangeLink::MAX_EXCHANGELINK = limit;
}

template <class... T> static void TestRequests() {
  EXPECT_EQ((std::set{T::Type...}), kOnlySent);
  const auto test = [](auto msg) {
    ExpectEcho(typeid(msg).name(), WriteFrame(msg).size(),
               [&](const std::string& frame) { return ReadRequest(frame, msg) ? std::string() : WriteFrame(msg); });
  };
  (test(T()), ...);
}

TEST(Catalogue, EveryByteOfRequestsReachesTheServer) {
  TestRequests<MsgReqAddFriend, MsgGetCharacter, MsgReferInviteResult, MsgReqChangeOwnAttribute, MsgOnlineReward,
               MsgPing, MsgExit, MsgRightCheck2, MsgLogin2, MsgEnterWorld, MsgReqCreateCheckName,
               Msg_CONSOLE_MSG_LoginGame>();
}

TEST(Catalogue, NumbersMakeTheirOwnMessages) {
  const std::map<int, int> stampedOtherwise = {{2528, 2618}, {2529, 2621}, {2545, 2620}, {2626, 0}};
  int made = 0, registered = 0, refused = 0, last = 0;
  for (const MsgInfo* info : NetworkMsg::GetAll()) {
    made += info->make != nullptr;
    registered += info->registered;
    refused += info->registered && !info->make;
    EXPECT_LT(std::exchange(last, info->type), info->type) << info->name << " shares its number";
    if (!info->make) continue;
    const std::unique_ptr<MsgBase> msg = NetworkMsg::GetMsgByType(info->type);
    msg->Init(0);
    const auto other = stampedOtherwise.find(info->type);
    EXPECT_EQ(msg->m_sMsgHead.MsgType(), other == stampedOtherwise.end() ? info->type : other->second) << info->name;
  }
  // None gets lost; new ones may come.
  EXPECT_GE(made, 668);
  EXPECT_GE(registered, 418);
  EXPECT_GE(refused, 39);
  for (int type : {-1, 0, 1, 1999, 2002, 2036, 2685, 3145, 6501}) EXPECT_EQ(NetworkMsg::GetMsgByType(type), nullptr);
}

// Lists with a count: one more than there is room for, fewer than none, and a frame that ends too soon.
template <class M, class T, int N, class C> void TestCounted(List<T, N> M::*list, C M::*count, bool isClamped) {
  M sent;
  sent.Init(0);
  const size_t emptySize = WriteFrame(sent).size();
  EXPECT_EQ(emptySize, static_cast<size_t>(FrameSize<M>)) << M::Type;
  const bool canExceed = N < std::numeric_limits<C>::max();
  sent.*count = static_cast<C>(canExceed ? N + 1 : std::numeric_limits<C>::max());
  const size_t travelling = canExceed ? N : static_cast<size_t>(sent.*count);
  const std::string frame = WriteFrame(sent, 100000);
  EXPECT_EQ(frame.size(), emptySize + travelling * WireSize<T>);

  M full;
  EXPECT_EQ(ReadFrame(frame, full) == nullptr, isClamped) << M::Type;
  EXPECT_EQ((full.*list).size(), isClamped ? travelling : 0);
  EXPECT_EQ(full.*count, sent.*count) << "the count stays as it came";

  M cut;
  EXPECT_NE(ReadFrame(std::string(frame.begin(), frame.end() - 1), cut), nullptr) << M::Type;
  if (std::is_signed_v<C>) {
    M negative;
    sent.*count = static_cast<C>(-1);
    EXPECT_EQ(ReadFrame(WriteFrame(sent), negative), nullptr);
    EXPECT_TRUE((negative.*list).empty());
  }
}

TEST(Catalogue, CountedListsStayWithinTheirRoom) {
  TestCounted(&MsgAllNpcOnTheMap::infos, &MsgAllNpcOnTheMap::wNpcCount, true);
  TestCounted(&MsgTellMapNpcQuest::infos, &MsgTellMapNpcQuest::byQuestCount, true);
  TestCounted(&MsgTellCharVar::states, &MsgTellCharVar::nStateCount, true);
  TestCounted(&MSG_S_C_ACK_CheckpointChallenge::stItems, &MSG_S_C_ACK_CheckpointChallenge::ucItemCnt, true);
  TestCounted(&Msg_S_C_Ack_Tesk_Result_Smith::stItems, &Msg_S_C_Ack_Tesk_Result_Smith::ucItemCnt, true);
  TestCounted(&Msg_S_C_Ack_Tesk_Lottery_Item::stItems, &Msg_S_C_Ack_Tesk_Lottery_Item::ucItemCnt, true);
  TestCounted(&Msg_S_C_Ack_Tesk_BabelPackData::stPackItems, &Msg_S_C_Ack_Tesk_BabelPackData::usItemCnt, true);
  TestCounted(&Msg_S_C_Ack_Tesk_AddItem_BabelPackData::stBabel, &Msg_S_C_Ack_Tesk_AddItem_BabelPackData::ucItemCnt,
              true);
  TestCounted(&Msg_S_C_TESK_Tell_APet_Data::aPetData, &Msg_S_C_TESK_Tell_APet_Data::byCount, true);
  TestCounted(&Msg_S_C_Ack_Tesk_FightItem::stItems, &Msg_S_C_Ack_Tesk_FightItem::ucItemCnt, true);
  TestCounted(&Msg_S_C_MailAckMailList::sMail, &Msg_S_C_MailAckMailList::sMailCount, true);
  TestCounted(&MsgCharAttrChanged::pAttrChanged, &MsgCharAttrChanged::iChangeCount, false);
  TestCounted(&MsgSeeDamage::results, &MsgSeeDamage::stResultNum, false);
  TestCounted(&MsgSeeAttack3::results, &MsgSeeAttack3::stResultNum, false);
}

TEST(Catalogue, FieldsBehindAListAreFound) {
  Msg_S_C_MailAckMailList sent, list;
  sent.sMailCount = 1;
  sent.sMail.resize(1);
  sent.sMail[0].szMailTitle = "武";
  sent._Results = 7;
  ASSERT_EQ(ReadFrame(WriteFrame(sent), list), nullptr);
  EXPECT_EQ(list.sMail.at(0).szMailTitle, "武");
  EXPECT_EQ(list._Results, 7);
}

TEST(Catalogue, FieldsBetweenACountAndItsListAreFound) {
  Msg_S_C_TESK_Tell_APet_Data sent, pets;
  sent.byCount = 2;
  sent.byArr_Idx = {3, 7};
  sent.n64NowShowAPetOnlyID = -9;
  sent.aPetData.resize(2);
  sent.aPetData[1].stLevel = 80;
  const std::string frame = WriteFrame(sent);
  EXPECT_EQ(frame.size(), 14u + 60 + 2 * 30);
  ASSERT_EQ(ReadFrame(frame, pets), nullptr);
  EXPECT_EQ(pets.byArr_Idx[1], 7);
  EXPECT_EQ(pets.n64NowShowAPetOnlyID, -9);
  EXPECT_EQ(pets.aPetData.at(1).stLevel, 80);
}

TEST(Catalogue, CastsAimAtPlacesOrCreatures) {
  MsgCastInefficacySkill sent, cast;
  sent.target = {0x7F00FFFB, -1500, 3};
  ASSERT_EQ(ReadFrame(WriteFrame(sent), cast), nullptr);
  EXPECT_EQ(cast.target.stID(), -5) << "two bytes, before they become part of a float";
  EXPECT_EQ(cast.target.pos().y, -1500.f);
}

TEST(Catalogue, MovedMonstersAreReportedTwentyAtOnce) {
  Msg_C_S_Req_ChangeMonsterPos report, received;
  for (uint32_t id = 1; id <= 21; id++) EXPECT_EQ(report.AddElement({id}), id <= 20);
  const std::string frame = WriteFrame(report);
  EXPECT_EQ(frame.size(), 418u);
  ASSERT_EQ(ReadFrame(frame, received), nullptr);
  EXPECT_EQ(received.nCount, 20);
  EXPECT_EQ(received.info[19].nBiologyID, 20u);
}

TEST(Catalogue, UnusedPointsOfASavedMapAreZeros) {
  Msg_C_S_Req_Tesk_SaveMapElement request;
  request.vElement[0] = TESK_SceneItemPoint(); // used
  request.nElementMaxCount = 1;
  const std::string frame = WriteFrame(request);
  EXPECT_EQ(frame.size(), 1822u);
  EXPECT_EQ(frame[14 + 16], 16);
  EXPECT_EQ(frame.substr(14 + 36, 49 * 36), std::string(49 * 36, 0));
}

TEST(Catalogue, OpenTextsTakeTheRestOfTheFrame) {
  MsgAckScript sent, script;
  sent.SetString(std::string(100, 'x'));
  EXPECT_EQ(sent.GetMsgLength(), 122);
  LogCapture log;
  sent.SetString(std::string(1023, 'x'));
  EXPECT_TRUE(log.Has("字符串过长"));
  EXPECT_EQ(sent.GetMsgLength(), 122) << "a text that is too long changes nothing";
  std::string frame = WriteFrame(sent);
  EXPECT_EQ(frame.size(), 122u);
  ASSERT_EQ(ReadFrame(frame, script), nullptr);
  EXPECT_EQ(script.szString, sent.szString);

  Msg_S_C_Control_CDCodeEx1 control, emptyControl;
  control.stWorkType = 3;
  control.nRand2 = 9;
  frame = WriteFrame(control);
  EXPECT_EQ(frame.size(), 26u);
  ASSERT_EQ(ReadFrame(frame, emptyControl), nullptr);
  EXPECT_EQ(emptyControl.stWorkType, 3) << "the older message's members come first";
  EXPECT_EQ(emptyControl.nRand2, 9);

  Msg_S_C_Control_ModelEX setting, received;
  setting.m_control = {1313, "pack_fast_op|1"};
  ASSERT_EQ(ReadFrame(WriteFrame(setting), received), nullptr);
  EXPECT_EQ(received.m_control.m_nIndex, 1313);
  EXPECT_EQ(received.m_control.m_szPerate, "pack_fast_op|1");
}

TEST(Catalogue, ChatsAreReadAsLongAsTheySay) {
  MsgChat sent, chat;
  sent.SetString("十字十字十字十字十字");
  EXPECT_EQ(sent.nStringLen, 31);
  sent.SetString(std::string(1024, 'x'));
  sent.SetString("");
  EXPECT_EQ(sent.nStringLen, 31) << "an empty or too long text changes nothing";
  std::string frame = WriteFrame(sent);
  EXPECT_EQ(frame.size(), 1128u);
  frame.resize(frame.size() - 1024 + 31);
  ASSERT_EQ(ReadFrame(frame, chat), nullptr);
  EXPECT_EQ(chat.szString, sent.szString);
  const size_t lengthAt = 14 + 39 + 4;
  for (uint8_t length : {32, 255}) { // past the frame; below 0
    frame[lengthAt] = length;
    if (length == 255) std::fill_n(&frame[lengthAt], 4, 0xFF);
    MsgChat bad;
    EXPECT_NE(ReadFrame(frame, bad), nullptr);
  }
}

TEST(Catalogue, SomeRequestsComeBackAsBareHeaders) {
  MsgGetCharacter request;
  request.Init(0);
  request.nAccountID = 5;
  MsgGetCharacter answer;
  EXPECT_EQ(ReadFrame(std::string(14, 0), answer), nullptr);
  EXPECT_EQ(ReadFrame(WriteFrame(request), answer), nullptr);
  EXPECT_EQ(answer.nAccountID, 0u);
  MsgExit notice;
  EXPECT_EQ(ReadFrame(std::string(14, 0), notice), nullptr);

  MsgReLogin sent, login; // has the same members, but is read whole
  sent.nAccountID = 5;
  sent.m_strMD5 = "digest";
  ASSERT_EQ(ReadFrame(WriteFrame(sent), login), nullptr);
  EXPECT_EQ(login.nAccountID, 5u);
  EXPECT_EQ(login.m_strMD5, "digest");

  MsgLogin3 platformLogin;
  platformLogin.Init(0);
  platformLogin.szUserName = "name";
  const std::string frame = WriteFrame(platformLogin);
  EXPECT_EQ(frame.size(), 1603u);
  EXPECT_EQ(frame[14], 'n');
}

} // namespace orvane

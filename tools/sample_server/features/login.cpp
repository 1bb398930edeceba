// From the first connection into the world: the server lets every account in and hands it on to itself as the gate,
// where the account has one character.
#include "net/messages/login.h"
#include "net/messages/character_info.h"
#include "net/messages/server_control.h"
#include "net/messages/session_requests.h"
#include "net/messages/world_requests.h"
#include "tools/sample_server/feature.h"

namespace orvane {

static const uint32_t kAccount = 1001, kGate = 5;
static const int64_t kSessionKey = 4711;
static const int16_t kNormalEdition = 1;

static void TellEdition(SamplePlayer& player, const Msg_C_S_Req_ServerInfo&) {
  Msg_S_C_Control_CDCodeEx edition;
  edition.stWorkType = kNormalEdition;
  player.Send(edition);
}

static bool IsGenuine(const MsgCheckPlayerEnterWorld& check) {
  MsgCheckPlayerEnterWorld expected;
  const bool inRange = check.nNum >= 2 && check.nNum < 20 && check.nInstead >= 2 && check.nInstead < 20;
  return inRange && expected.AddResult(check.nNum, check.nInstead) && expected.fCheckNum == check.fCheckNum;
}

static void HearName(SamplePlayer& player, const MsgRightCheck2& request) {
  if (!IsGenuine(request.checkplayer)) return player.Refuse("its check numbers are wrong");
  player.account = request.szUserName;
}

static void Login(SamplePlayer& player, const MsgLogin3& request) {
  if (!IsGenuine(request.checkplayer)) return player.Refuse("its check numbers are wrong");
  if (!request.bReLogin && request.szUserName != player.account)
    return player.Refuse("its account was not named before");
  player.account = request.szUserName;
  MsgAckLogin2 letIn;
  letIn.stErrorCode = MsgAckLogin::ret_succ;
  letIn.dwAccountID = kAccount;
  letIn.dwSessionKey = kSessionKey;
  player.Send(letIn);
  MsgSwitchGate gate;
  gate.szGateIP = "127.0.0.1";
  gate.uGatePort = player.gatePort;
  gate.m_dwServerID = kGate;
  player.Send(gate);
}

static void TakeIn(SamplePlayer& player, const Msg_G2GW_AllocClient& request) {
  if (request.m_sMsgHead.m_nServerID != kGate) return player.Refuse("it is meant for another gate");
  player.Send(Msg_ServerAllocSuc());
}

static void ShowCharacters(SamplePlayer& player, const MsgGetCharacter& request) {
  if (request.nSessionKey != kSessionKey || request.nAccountID != kAccount) return player.Refuse("who is that?");
  MsgAckChar2 character;
  character.dwCharacterID = SamplePlayer::kCharacter;
  character.baseinfo = player.character.baseinfo;
  character.visual = player.character.visual;
  player.Send(character);
  player.Send(MsgEndAckChar());
}

static void EnterWorld(SamplePlayer& player, const MsgEnterWorld& request) {
  if (request.dwCharacterID != SamplePlayer::kCharacter) return player.Refuse("the account has no such character");
  player.SendCharacter();
}

static void ComeBack(SamplePlayer& player, const MsgReLogin& request) {
  if (request.m_strMD5 != SamplePlayer::kToken || request.nAccountID != kAccount) return player.Refuse("who is that?");
  player.SendCharacter();
}

SampleFeature LoginFeature() {
  using enum Step;
  return {{
      Answer(TellEdition, {Connected, Named, LoggedIn}),
      Answer(HearName, {Connected, LoggedIn}, Named),
      Answer(Login, {Connected, Named}, LoggedIn),
      Take<MsgSendIDFAEx>({Named, LoggedIn}),
      Answer(TakeIn, {Connected}, AtGate),
      Answer(ShowCharacters, {AtGate}, Choosing),
      Answer(EnterWorld, {Choosing}, InWorld),
      Answer(ComeBack, {AtGate}, InWorld),
  }};
}

} // namespace orvane

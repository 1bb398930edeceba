// From the first connection into the world: the server lets everybody in, a new name as a new account, and hands him on
// to itself as the gate, where an account has one character.
#include "net/messages/login.h"
#include "net/messages/server_control.h"
#include "net/messages/session_requests.h"
#include "net/messages/world_replies.h"
#include "net/messages/world_requests.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_accounts.h"
#include "tools/sample_server/sample_edition.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/sample_variables.h"

#include <algorithm>

namespace orvane {

static const uint32_t kGate = 5;
static const int64_t kSessionKey = 4711;

// Nobody has given his name yet, and no client leaves the alternate edition again: it has to be right for everybody.
static void TellEdition(SamplePlayer& player, const Msg_C_S_Req_ServerInfo&) {
  Msg_S_C_Control_CDCodeEx edition;
  edition.stWorkType = 0;
  for (SamplePlayer& other : player.accounts->All())
    if (!other.account.empty() || player.accounts->All().size() == 1)
      edition.stWorkType |= other.Part<SampleEdition>().workType;
  player.Send(edition);
}

static bool IsGenuine(const MsgCheckPlayerEnterWorld& check) {
  MsgCheckPlayerEnterWorld expected;
  const bool inRange = check.nNum >= 2 && check.nNum < 20 && check.nInstead >= 2 && check.nInstead < 20;
  return inRange && expected.AddResult(check.nNum, check.nInstead) && expected.fCheckNum == check.fCheckNum;
}

static void HearName(SamplePlayer& player, const MsgRightCheck2& request) {
  if (!IsGenuine(request.checkplayer)) return player.Refuse("its check numbers are wrong");
}

static void Login(SamplePlayer& player, const MsgLogin3& request) {
  if (!IsGenuine(request.checkplayer)) return player.Refuse("its check numbers are wrong");
  if (player.Part<SampleEdition>().workType == 0) {
    Msg_S_C_Control_CDCode edition;
    edition.stWorkType = 0;
    player.Send(edition);
  }
  MsgAckLogin2 letIn;
  letIn.stErrorCode = MsgAckLogin::ret_succ;
  letIn.dwAccountID = player.id;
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

// Before somebody makes his first character, he proves his age.
static void AskForIdentity(SamplePlayer& player) {
  enum : uint8_t { Proven };
  Msg_S_C_Tell_IDCard_Status status;
  if (player.accounts->areAdults) status.byIDCardStatus = Proven;
  status.bLogin = true;
  player.Send(status);
}

static void ShowCharacters(SamplePlayer& player, const MsgGetCharacter& request) {
  if (request.nSessionKey != kSessionKey) return player.Refuse("who is that?");
  if (player.hasCharacter)
    player.SendChoice();
  else
    AskForIdentity(player);
  player.Send(MsgEndAckChar());
}

static void CheckIdentity(SamplePlayer& player, const Msg_C_S_Req_IDCard_Check& request) {
  if (request.szRealName.empty() || request.szIDCard.empty()) return player.Refuse("it proves nothing");
  Msg_S_C_Tell_IDCard_Status status;
  status.byIDCardStatus = 0;
  status.bLogin = false;
  player.Send(status);
}

static void CheckName(SamplePlayer& player, const MsgReqCreateCheckName& request) {
  const auto bearsIt = [&](const SamplePlayer& other) {
    return &other != &player && other.hasCharacter &&
           other.character.baseinfo.aptotic.szCharacterName == request.szName;
  };
  MsgAckCreateCheckName reply;
  reply.bResult = request.szName != "沈青" && std::ranges::none_of(player.accounts->All(), bearsIt); // he is famous
  player.Send(reply);
}

static void Create(SamplePlayer& player, const MsgCreateChar2& request) {
  if (player.hasCharacter) return player.Refuse("the account has a character");
  SCharAptotic& aptotic = player.character.baseinfo.aptotic;
  aptotic.szCharacterName = request.create.szCharacterName;
  aptotic.ucSex = request.create.ucSex;
  aptotic.usProfession = request.create.usProfession;
  player.hasCharacter = true;
  player.Part<SampleVariables>().BeginAnew();
  BearMainHero(player, request.create.ucBronProId);
  player.SendChoice();
}

static void Bind(SamplePlayer& player, const MsgBindAccountID& request) {
  enum { Bound, Taken = 2 };
  MsgAckBindAccountID reply;
  reply.nRes = player.accounts->Has(request.szBindUserName) ? Taken : Bound;
  if (reply.nRes == Bound) player.account = request.szBindUserName;
  player.Send(reply);
}

static void EnterWorld(SamplePlayer& player, const MsgEnterWorld& request) {
  if (request.dwCharacterID != SamplePlayer::kCharacter) return player.Refuse("the account has no such character");
  player.RenewToken();
  player.SendCharacter();
}

static void ComeBack(SamplePlayer& player, const MsgReLogin& request) {
  if (!player.HasEntered()) return player.Decline(MsgAckLogin::ret_DATA_NOT);
  if (request.m_strMD5 != player.Token()) return player.Decline(MsgAckLogin::ret_alreadyaloginthisaccount);
  player.SendCharacter();
}

static SamplePlayer* ByName(SampleAccounts& accounts, const auto& request) {
  return &accounts.Named(request.szUserName);
}
static SamplePlayer* ById(SampleAccounts& accounts, const auto& request) { return accounts.Find(request.nAccountID); }
// Of a game that this server knows nothing of, he is a newcomer.
static SamplePlayer* ByIdOrNew(SampleAccounts& accounts, const MsgReLogin& request) {
  SamplePlayer* known = ById(accounts, request);
  return known ? known : &accounts.Newcomer();
}

SampleFeature LoginFeature() {
  using enum Step;
  return {{
      Answer(TellEdition, {Connected, Named, LoggedIn}),
      From<MsgRightCheck2>(ByName, Answer(HearName, {Connected, LoggedIn}, Named)),
      From<MsgLogin3>(ByName, Answer(Login, {Connected, Named}, LoggedIn)),
      Take<MsgSendIDFAEx>({Named, LoggedIn}),
      Answer(TakeIn, {Connected}, AtGate),
      From<MsgGetCharacter>(ById, Answer(ShowCharacters, {AtGate}, Choosing)),
      Answer(CheckIdentity, {Choosing}),
      Answer(CheckName, {Choosing}),
      Answer(Create, {Choosing}),
      Answer(Bind, {Choosing}),
      Answer(EnterWorld, {Choosing, InWorld}, InWorld), // who waits for long presses again
      From<MsgReLogin>(ByIdOrNew, Answer(ComeBack, {AtGate}, InWorld)),
  }};
}

} // namespace orvane

// The conversation of the sample server.
#include "tools/sample_server/sample_server.h"

#include "net/messages/character_info.h"
#include "net/messages/login.h"
#include "net/messages/server_control.h"
#include "net/messages/session_requests.h"
#include "net/messages/world_requests.h"
#include "tools/sample_server/frames.h"
#include "tools/sample_server/message_frames.h"

#include <utility>

namespace orvane {

static const uint32_t kAccount = 1001, kCharacter = 77, kGate = 5, kMainCity = 1;
static const int64_t kSessionKey = 4711;
static const int16_t kNormalEdition = 1, kLetIn = 6;

struct SampleReplies {
  using Reply = void (*)(SampleServer& server, const std::string& request);
  struct Entry {
    int request;
    Reply reply;
  };
  static const Entry kTable[];

  static void Edition(SampleServer& server, const std::string&) {
    Msg_S_C_Control_CDCodeEx edition;
    edition.stWorkType = kNormalEdition;
    server.Send(edition);
  }

  static void Login(SampleServer& server, const std::string& request) {
    MsgLogin3 login;
    if (!ReadRequest(request, login)) server.m_account = login.szUserName;
    MsgAckLogin2 letIn;
    letIn.stErrorCode = kLetIn;
    letIn.dwAccountID = kAccount;
    letIn.dwSessionKey = kSessionKey;
    server.Send(letIn);
    MsgSwitchGate gate;
    gate.szGateIP = "127.0.0.1";
    gate.uGatePort = static_cast<uint16_t>(server.Port());
    gate.m_dwServerID = kGate;
    server.Send(gate);
  }

  static void TakeIn(SampleServer& server, const std::string&) {
    Msg_ServerAllocSuc ready;
    server.Send(ready);
  }

  static void Characters(SampleServer& server, const std::string&) {
    MsgAckChar2 character;
    character.dwCharacterID = kCharacter;
    character.baseinfo.aptotic.szCharacterName = server.m_account;
    character.baseinfo.aptotic.ucSex = 1;
    character.baseinfo.aptotic.usProfession = 1;
    character.baseinfo.liveinfo.ustLevel = 1;
    server.Send(character);
    MsgEndAckChar end;
    server.Send(end);
  }

  static void EnterWorld(SampleServer& server, const std::string&) {
    MsgAckEnterWorld2 hero;
    hero.dwPlayerCharacterID = kCharacter;
    hero.charinfo.baseinfo.aptotic.szCharacterName = server.m_account;
    hero.charinfo.otherdataclient_1.sclient0.pos.dwMapID = kMainCity;
    server.Send(hero);
  }
};

const SampleReplies::Entry SampleReplies::kTable[] = {
    {Msg_C_S_Req_ServerInfo::Type, Edition}, {MsgLogin3::Type, Login},          {Msg_G2GW_AllocClient::Type, TakeIn},
    {MsgGetCharacter::Type, Characters},     {MsgEnterWorld::Type, EnterWorld}, {MsgReLogin::Type, EnterWorld},
};

SampleServer::SampleServer(int port)
    : m_server(
          [this](LoopbackServer& server, int connection, std::string_view frame) { Answer(server, connection, frame); },
          port) {}

void SampleServer::Make(Trouble trouble) {
  const std::lock_guard lock(m_lock);
  m_trouble = trouble;
}

void SampleServer::Answer(LoopbackServer& server, int connection, std::string_view frame) {
  const std::lock_guard lock(m_lock);
  const int type = FrameType(frame);
  Trouble trouble;
  if (m_trouble.request == type) trouble = std::exchange(m_trouble, {});
  if (trouble.cut) return server.Cut(connection);
  m_connection = connection;
  m_delay = trouble.delay;
  for (const SampleReplies::Entry& entry : SampleReplies::kTable)
    if (entry.request == type) entry.reply(*this, std::string(frame));
}

void SampleServer::Send(MsgBase& msg) {
  msg.Init(0);
  m_server.Send(m_connection, WriteFrame(msg), std::exchange(m_delay, 0));
}

std::vector<int> SampleServer::Requests() const {
  std::vector<int> types;
  for (const auto& received : m_server.Frames()) types.push_back(FrameType(received.frame));
  return types;
}

} // namespace orvane

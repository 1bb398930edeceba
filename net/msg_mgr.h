// The game channel as the features see it: queue a request, connect to the login server or to the gate, and have the
// login or gate request sent once the connection is up.
#pragma once
#include "engine/core/singleton.h"
#include "net/message.h"

#include <memory>
#include <string>

namespace orvane {

// The login server's address, set by the login window for the chosen server.
class CCfg {
public:
  static CCfg& Instance();
  void SetLoginData(const std::string& address, int port, const std::string& backAddress, int backPort);
  const std::string& GetDstIP() const { return m_szDstIP; }
  int GetServerPort() const { return m_iServerPort; }
  const std::string& GetBackIP() const { return m_szBackIP; }
  int GetBackPort() const { return m_iBackPort; }

private:
  std::string m_szDstIP = "127.0.0.1", m_szBackIP = "127.0.0.1";
  int m_iServerPort = 10000, m_iBackPort = 10000;
};

// What the connection asks of the game above it. Installed at start-up; without it nothing is connected.
class ConnectionOwner {
public:
  virtual ~ConnectionOwner() = default;
  virtual bool LocalVersion() const = 0; // without a server
  virtual bool HasEnteredWorld() const = 0;
  virtual bool HasMainScreen() const = 0;
  virtual bool IsComingBack() const = 0; // into a session that was lost; until it goes on, only its login is sent
  // Brings the chosen server's address into CCfg when it differs; answers the id of its entry, or -1 without any.
  virtual int ChooseServer() = 0;
  virtual bool ConnectLogin() = 0; // to the address in CCfg; is it up at once?
  virtual void ConnectGate() = 0;  // to the gate that the server named last, as a re-login
  virtual int GateServerID() const = 0;
  virtual void SendLogin() = 0;        // the login window's request
  virtual void OnConnectionBack() = 0; // the watchdog goes on with the re-login
};

class MsgMgr : public Singleton {
public:
  static MsgMgr& GetInstance();
  MsgMgr();
  void SetOwner(ConnectionOwner* owner) { m_owner = owner; }

  // Queues a request. A second time request or ping is dropped while one waits. On the game channel, a request can keep
  // some milliseconds away from the one before it. Without a server it counts as sent.
  static bool InsertMsg(std::unique_ptr<MsgBase> msg, int channel = 0, int64_t pause = 0);

  bool ConnectServer(bool bCheck, bool bGate);
  void SetNeedConnectLogin() { Arm(m_login, false); }
  void SetNeedConnectGate(bool bReLogin) { Arm(m_gate, bReLogin); }
  // The client itself moves the channel, so that it is down is no loss.
  bool IsConnecting() const { return m_login.m_bWaitSendMsg || m_gate.m_bWaitSendMsg; }
  bool IsLoginWaiting() const { return m_login.m_bWaitSendMsg; }
  void StopConnecting() { m_login.m_bWaitSendMsg = m_gate.m_bWaitSendMsg = false; }
  void ConnectCall(); // a connection that the login window waited for has come up
  // Moves the channel. What was meant for the connection before is dropped.
  void MoveTo(const std::string& address, int port, const std::string& backAddress = {}, int backPort = 0);
  void CloseNetwork();

  void SingletonBeforeUpdate(const FrameTime& time) override;

  int32_t LastConnectServerID = 0;

private:
  struct Request { // to be sent once the channel is up
    bool m_bWaitSendMsg = false;
    bool m_bReLogin = false;
  };
  void Arm(Request& request, bool bReLogin);
  void CompleteConnect();
  void SendConnectToMsg_Login();
  void SendConnectToMsg_Gate();
  void OnConnectServer();

  ConnectionOwner* m_owner = nullptr;
  Request m_login, m_gate;
  bool m_bNeedReLoginCallSet = false;
  int64_t m_dwConnectedTime = 0;
};

} // namespace orvane

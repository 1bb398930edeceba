// The send queues of both channels. The game channel sends one message a frame, driven by MsgMgr; the secondary
// channel, which carries telemetry only, has a pump of its own and connects when something waits for it.
#pragma once
#include "net/message.h"
#include "platform/component.h"

#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace orvane {

// Runs the secondary channel's routines on the scene object "helper".
class Help : public Component {
public:
  void ConnectServer();

protected:
  void OnStarted() override;

private:
  static Routine UpdateMsg();
};

class MsgMgrInstance {
public:
  static MsgMgrInstance& GetInstance();
  MsgMgrInstance();

  // With bCheck, a message is dropped when one of its type waits on the game channel already. There, it is sent that
  // many milliseconds after the one before it, or later.
  void InsertMsg(std::unique_ptr<MsgBase> msg, bool bCheck, int iChannel, int64_t pause = 0);
  // One frame of the game channel's queue. On the way back into a session that was lost, the requests of the features
  // wait until it goes on.
  void SingletonBeforeUpdate(bool comingBack = false);
  void LeaveConnection();                   // drops what was meant for the game channel's present connection alone
  void LeaveSession() { m_lstMsg.clear(); } // and all else: the next login may be another player's
  void SendAll();                           // at once, since no further frame will come
  void Update();                            // one step of the secondary channel, each 0.1 s

  // Called when messages wait but the game channel is down. Stamp the time with ConnectServerTime to be called again
  // only after 10 s.
  void SetOnConnectServerCallBack(std::function<void()> call) { m_onConnectServer = std::move(call); }
  void ConnectServerTime();

  static int32_t ParseVersion(std::string_view text); // the number that login requests carry for a dotted version

  std::string SecondaryDomainName, SecondaryIP; // of the secondary channel; the first scene object's settings

private:
  struct Waiting {
    std::unique_ptr<MsgBase> msg;
    int64_t pause;
  };
  using Queue = std::deque<Waiting>;
  static void Send(Queue& queue, Queue::iterator message, int channel);

  Queue m_lstMsg, m_lstSecondaryMsg;
  int64_t m_sentAt = 0; // the last message of the game channel
  std::function<void()> m_onConnectServer;
  Ref<Help> m_helper;
  bool m_bCanReqConnect = true, m_bCanReqConnectAuto = true;
  int64_t m_dwReqTime = 0, m_dwReqTimeAuto = 0;
};

} // namespace orvane

// Small requests on their way to a server on this machine: queued, sent one a frame, and received.
#include "net/messages/session_requests.h"
#include "net/msg_mgr.h"
#include "net/msg_mgr_instance.h"
#include "net/network_msg.h"
#include "net/network_utility.h"
#include "tests/support/log_capture.h"
#include "tools/sample_server/loopback_server.h"

#include <benchmark/benchmark.h>

namespace orvane {

// Sends batches of 10,000 small messages over a local connection and times each until the server
// has them all. The server must exist before the client connects, and the loop starts only once
// both ends see the connection. Each batch is queued whole and then sent by as many update calls.
static void BM_SendRequests(benchmark::State& state) {
  constexpr size_t kRequests = 10000;
  const LogCapture quiet;
  NetworkUtility::SetGetMsgByTypeCallBack(NetworkMsg::GetMsgByType);
  NetworkUtility::InitSocket();
  size_t sent = 0;
  LoopbackServer server;
  NetworkUtility::ConnectServer("127.0.0.1", server.Port(), 0);
  server.WaitForConnections(1);
  while (!NetworkUtility::IsConnected(0)) NetworkUtility::RecvMessage(0);
  for (auto _ : state) {
    for (size_t i = 0; i < kRequests; i++) MsgMgr::InsertMsg(NetworkUtility::CreateMsg<MsgMapLoaded>());
    for (size_t i = 0; i < kRequests; i++) MsgMgrInstance::GetInstance().SingletonBeforeUpdate();
    // A running total, because the server's count goes on over the rounds: the third round waits
    // for 30,000 frames.
    sent += kRequests;
    if (!server.WaitForFrames(sent)) return state.SkipWithError("The server has not received everything");
  }
  NetworkUtility::Close(0);
  state.SetItemsProcessed(state.iterations() * static_cast<int64_t>(kRequests));
}
BENCHMARK(BM_SendRequests)->Unit(benchmark::kMillisecond)->UseRealTime();

} // namespace orvane

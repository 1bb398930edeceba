// How the client's requests are queued:
//
//   SendRequest<Msg_C_S_Req_TapCert>([&](auto& msg) { msg.szData = text; });
//
// The log tells which request it was, and whether it was taken.
#pragma once
#include "net/msg_mgr.h"
#include "net/network_utility.h"

namespace orvane {

bool LogRequest(int type, bool sent); // answers `sent`

template <class T, class Fill> bool SendRequest(Fill&& fill, int channel = 0) {
  std::unique_ptr<T> msg = NetworkUtility::CreateMsg<T>();
  if (msg) fill(*msg);
  return LogRequest(T::Type, MsgMgr::InsertMsg(std::move(msg), channel));
}

} // namespace orvane

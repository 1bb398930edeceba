// How the client's requests are queued:
//
//   SendRequest<Msg_C_S_Req_TapCert>([&](auto& msg) { msg.szData = text; });
//
// or, with the values of its members in their order:
//
//   SendValues<Msg_C_S_Req_Tesk_Smelt>(itemOnlyIds);
//
// The log tells which request it was, and whether it was taken.
#pragma once
#include "net/msg_mgr.h"
#include "net/network_utility.h"

#include <functional>
#include <tuple>
#include <utility>

namespace orvane {

// What is done after each request that was sent.
void OnRequested(std::function<void(int type)> follow);

bool NoteRequest(int type, bool sent); // answers `sent`

template <class T, class Fill> bool SendRequest(Fill&& fill, int channel = 0) {
  std::unique_ptr<T> msg = NetworkUtility::CreateMsg<T>();
  if (msg) fill(*msg);
  return NoteRequest(T::Type, MsgMgr::InsertMsg(std::move(msg), channel));
}

namespace detail {

// Puts values into members of a message. A number that its member cannot hold is not cut.
template <class... Values> struct MemberFiller {
  std::tuple<const Values&...> values;
  bool fits = true;

  template <class... Members> void operator()(Members&&... members) {
    static_assert(sizeof...(Members) == sizeof...(Values), "the message has other members");
    std::apply([&](const Values&... value) { (Set(members, value), ...); }, values);
  }
  template <class Member, class Value> void Set(Member& member, const Value& value) {
    if constexpr (std::is_integral_v<Value> && !std::is_same_v<Member, bool> && !std::is_same_v<Value, bool>) {
      fits &= std::in_range<Member>(value);
      member = static_cast<Member>(value);
    } else {
      member = value;
    }
  }
};

} // namespace detail

template <class T, class... Values> bool SendValues(const Values&... values) {
  std::unique_ptr<T> msg = NetworkUtility::CreateMsg<T>();
  detail::MemberFiller<Values...> fill{{values...}};
  if (msg) msg->Wire(fill);
  return NoteRequest(T::Type, fill.fits && MsgMgr::InsertMsg(std::move(msg)));
}

} // namespace orvane

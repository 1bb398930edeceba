// A feature of the sample server: a table of the requests that it answers, in a file of its own, and its line in
// all_features.cpp.
//
//   namespace {
//   struct Mail { … }; // its part of the player, see Part in sample_player.h
//   }
//
//   static void ReadMail(SamplePlayer& player, const Msg_C_S_MailReqUpdateMail& request) {
//     player.Part<Mail>().unread--;
//     Msg_S_C_MailAckUpdateMail reply;
//     reply.dwMailId = request.dwMailId;
//     player.Send(reply);
//   }
//
//   SampleFeature MailFeature() { return {{Answer(ReadMail), Take<Msg_C_S_MailReqClose>()}, SendMailList}; }
//
// What no table has, what comes at another step of its connection, and what a reply refuses is a fault of the client:
// it is told, ends the connection and fails the test.
#pragma once
#include "tools/sample_server/message_frames.h"
#include "tools/sample_server/sample_player.h"

#include <optional>
#include <vector>

namespace orvane {

// How far a connection has come. One that was sent away is at the beginning again.
enum class Step : uint8_t { Connected, Named, LoggedIn, AtGate, Choosing, InWorld, SentAway };

class SampleAccounts;

struct SampleReply {
  int request; // its type
  std::function<void(SamplePlayer& player, const std::string& frame)> answer;
  std::vector<Step> when;   // empty: always
  std::optional<Step> then; // the connection's next step, if it changes
  std::function<SamplePlayer*(SampleAccounts& accounts, const std::string& frame)>
      whose; // for one that says who speaks
};

struct SampleFeature {
  std::vector<SampleReply> replies;
  void (*enterWorld)(SamplePlayer& player) = nullptr; // what it sends unasked when the player has entered the world
  void (*beat)(SamplePlayer& player) = nullptr;       // and every two seconds from then on
};

template <class T>
SampleReply Answer(void (*reply)(SamplePlayer& player, const T& request), std::vector<Step> when = {Step::InWorld},
                   std::optional<Step> then = {}) {
  const auto answer = [reply](SamplePlayer& player, const std::string& frame) {
    T request;
    if (const char* fault = ReadRequest(frame, request)) return player.Refuse(fault);
    reply(player, request);
  };
  return {T::Type, answer, std::move(when), then};
}

// Who speaks over a connection from this request on; null for nobody whom the server knows.
template <class T>
SampleReply From(SamplePlayer* (*who)(SampleAccounts& accounts, const T& request), SampleReply reply) {
  reply.whose = [who](SampleAccounts& accounts, const std::string& frame) {
    T request;
    return ReadRequest(frame, request) ? nullptr : who(accounts, request);
  };
  return reply;
}

// A request that gets no reply.
template <class T> SampleReply Take(std::vector<Step> when = {Step::InWorld}) {
  return Answer<T>([](SamplePlayer&, const T&) {}, std::move(when));
}

const std::vector<SampleFeature>& AllSampleFeatures();

} // namespace orvane

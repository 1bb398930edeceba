// Feeds frames of all messages to the dispatcher: whole, cut short and changed. Every frame that can be read is written
// again. Needs clang.
//
//   tools/build fuzz fuzz_frames
//   build/fuzz/fuzz_frames -max_len=65535 -len_control=0 -max_total_time=300
#include "net/network_helper.h"
#include "net/network_msg.h"
#include "net/network_utility.h"
#include "platform/log.h"
#include "tools/sample_server/message_frames.h"

#include <algorithm>
#include <random>

using namespace orvane;

extern "C" size_t LLVMFuzzerMutate(uint8_t* frame, size_t size, size_t maxSize);

extern "C" int LLVMFuzzerInitialize(int*, char***) {
  SetLogSink([](LogLevel, std::string_view) {});
  NetworkUtility::SetGetMsgByTypeCallBack(NetworkMsg::GetMsgByType);
  NetworkUtility::SetCanDoProcessCallBack(NetworkHelper::CanDoProcessMsg);
  NetworkUtility::SetRegisterProcessMsgCallBack(NetworkHelper::RegisterProcessMsg);
  NetworkUtility::RegisterProcessMsg();
  return 0;
}

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  NetworkUtility::ProcessMsg(data, static_cast<int>(size));

  MsgHeader header;
  WireReader reader(data, static_cast<int>(size));
  header.Init(reader);
  const auto msg = NetworkMsg::GetMsgByType(header.MsgType());
  if (msg && !ReadFrame(std::string(data, data + size), *msg)) WriteFrame(*msg);
  return 0;
}

// A message as long as it is without its lists, and something for these to hold.
static std::string RandomFrame(std::minstd_rand& random) {
  const MsgInfo& info = *NetworkMsg::GetAll()[random() % NetworkMsg::GetAll().size()];
  const std::unique_ptr<MsgBase> msg(info.make ? info.make() : new MsgBase);
  std::string frame = WriteFrame(*msg);
  frame.resize(frame.size() + (random() % 2 ? random() % 2000 : 0));
  if (random() % 2) std::generate(frame.begin() + MsgHeader::Size(), frame.end(), std::ref(random));
  msg->m_sMsgHead.Init(info.type, static_cast<int>(frame.size()));
  WireWriter head(reinterpret_cast<uint8_t*>(frame.data()), MsgHeader::Size());
  msg->m_sMsgHead.Write(head);
  return frame;
}

// Without new frames from time to time, the fuzzer would have to find each message's number and length by chance.
extern "C" size_t LLVMFuzzerCustomMutator(uint8_t* frame, size_t size, size_t maxSize, unsigned seed) {
  std::minstd_rand random(seed);
  if (size < static_cast<size_t>(MsgHeader::Size()) || random() % 4 == 0) {
    const std::string fresh = RandomFrame(random);
    size = std::min(fresh.size(), maxSize);
    std::copy_n(fresh.begin(), size, frame);
  }
  return LLVMFuzzerMutate(frame, size, maxSize);
}

// Large messages read from their frames, beside a plain copy of the same bytes; and a full load of packed positions.
#include "net/messages/character_info.h"
#include "net/messages/movement.h"
#include "net/messages/world.h"
#include "net/network_msg.h"
#include "net/on_message.h"

#include <benchmark/benchmark.h>

namespace orvane {

static std::vector<uint8_t> FrameOf(MsgBase& msg) {
  std::vector<uint8_t> frame(0xFFFF);
  WireWriter writer(frame.data(), static_cast<int>(frame.size()));
  msg.Write(writer);
  frame.resize(static_cast<size_t>(writer.Size()));
  return frame;
}

static void ReadMessage(benchmark::State& state) {
  const int type = static_cast<int>(state.range(0));
  const std::unique_ptr<MsgBase> msg = NetworkMsg::GetMsgByType(type);
  const std::vector<uint8_t> frame = FrameOf(*msg);
  for (auto _ : state) {
    WireReader reader(frame.data(), static_cast<int>(frame.size()));
    msg->Init(reader);
    benchmark::DoNotOptimize(reader.Error());
  }
  state.SetBytesProcessed(state.iterations() * static_cast<int64_t>(frame.size()));
}
BENCHMARK(ReadMessage)->Arg(2022)->Arg(2860)->Arg(2951)->Arg(3001);

static void CopyBytes(benchmark::State& state) {
  const std::vector<uint8_t> frame(static_cast<size_t>(state.range(0)), 1);
  std::vector<uint8_t> copy(frame.size());
  for (auto _ : state) {
    std::copy(frame.begin(), frame.end(), copy.begin());
    benchmark::DoNotOptimize(copy.data());
    benchmark::ClobberMemory();
  }
  state.SetBytesProcessed(state.iterations() * state.range(0));
}
BENCHMARK(CopyBytes)->Arg(35995)->Arg(47234)->Arg(37276)->Arg(18615);

static void MoveTwoHundredCreatures(benchmark::State& state) {
  MsgPosChange sent;
  sent.nCharNum = MsgPosChange::MAX_CHARACTER;
  sent.szBuff.resize(200 * (3 + 24));
  for (size_t i = 0; i < 200; i++) sent.szBuff[3 * i + 2] = 4; // with position and direction
  const std::vector<uint8_t> frame = FrameOf(sent);
  OnMessage<MsgPlayerPosAndDir>([](const auto& move) { benchmark::DoNotOptimize(move.vPos); });
  for (auto _ : state) {
    WireReader reader(frame.data(), static_cast<int>(frame.size()));
    MsgPosChange msg;
    msg.Init(reader);
    msg.ProcessMsg();
  }
  state.SetItemsProcessed(state.iterations() * 200);
}
BENCHMARK(MoveTwoHundredCreatures);

} // namespace orvane

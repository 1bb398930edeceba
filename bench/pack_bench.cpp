// A config pack with 10 MB of content: deciphered, unpacked, and both as at the start of the game.
#include "engine/core/aes_helper.h"
#include "engine/core/helper.h"

#include <benchmark/benchmark.h>

using namespace orvane;

static const std::string& Content() {
  static const std::string text = [] {
    std::string rows;
    for (uint32_t i = 0; rows.size() < 10'000'000; i++)
      rows += std::to_string(i) + ",长剑," + std::to_string(i * 2654435761u) + ",12,1.25,False,101*5|102*10\n";
    return rows;
  }();
  return text;
}

static void Report(benchmark::State& state) {
  state.SetBytesProcessed(state.iterations() * static_cast<int64_t>(Content().size()));
}

static void BM_PackDecipher(benchmark::State& state) {
  const std::string secret = AESHelper::AESEncryptToBytes(Content());
  for (auto _ : state) benchmark::DoNotOptimize(AESHelper::AESDecrypToBytes(secret));
  Report(state);
}
BENCHMARK(BM_PackDecipher)->Unit(benchmark::kMillisecond);

static void BM_PackUnpack(benchmark::State& state) {
  const std::string packed = Helper::CompressData(Content());
  for (auto _ : state) benchmark::DoNotOptimize(Helper::DecompressData(packed));
  Report(state);
}
BENCHMARK(BM_PackUnpack)->Unit(benchmark::kMillisecond);

static void BM_PackLoad(benchmark::State& state) {
  const std::string pack = AESHelper::AESEncryptToBytes(Helper::CompressData(Content()));
  for (auto _ : state) benchmark::DoNotOptimize(Helper::DecompressData(*AESHelper::AESDecrypToBytes(pack)));
  Report(state);
}
BENCHMARK(BM_PackLoad)->Unit(benchmark::kMillisecond);

// A name in a pack, of which there are thousands.
static void BM_PackName(benchmark::State& state) {
  const std::string secret = AESHelper::AESEncrypt("config/ui/main_window.xml");
  for (auto _ : state) benchmark::DoNotOptimize(AESHelper::AESDecrypt(secret));
}
BENCHMARK(BM_PackName);

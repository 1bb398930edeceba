// The local save that is written every minute between two frames, with 1, 20 and 100 generated maps of 60 KB.
#include "game/data/rw_char_data.h"
#include "platform/files.h"

#include <benchmark/benchmark.h>

#include <filesystem>

using namespace orvane;

// Generates map records in the shared scene data, which the benchmarks then encode, decode or
// write to disk as part of a save. Each benchmark calls it once before its loop with the number of
// maps from its argument. The old records are cleared first, so a run with 20 maps does not also
// carry those of the run before.
static void MakeMaps(int64_t count) {
  AutoSceneDataInfo::AllAutoSceneData().clear();
  for (int32_t mapId = 1; mapId <= count; mapId++) {
    AutoSceneData& record = *AutoSceneDataInfo::CreateNewSceneData(mapId);
    record.m_bHaveSaved = true;
    record.m_nMapID = mapId;
    // 80 * 80 cells of four bytes are 25,600 bytes, and the noise map below takes as many.
    record.m_savedMapInfo->m_map = {80, 80, std::vector<int32_t>(80 * 80, mapId)};
    record.m_savedMapInfo->m_brushNoiseMap = {80, 80, std::vector<float>(80 * 80, 0.5f)};
    record.m_savedMapInfo->m_lstBorderGameObjects.resize(200);
    for (int32_t tile = 0; tile < 50; tile++) record.m_DicSceneItemPoint->Add(tile, SceneItemPoint());
  }
}

static void BM_SaveEncode(benchmark::State& state) {
  MakeMaps(state.range());
  CharInfo charInfo;
  for (auto _ : state) benchmark::DoNotOptimize(EncodeCharInfo(charInfo, 7));
}
BENCHMARK(BM_SaveEncode)->Arg(1)->Arg(20)->Arg(100)->Unit(benchmark::kMillisecond);

static void BM_SaveDecode(benchmark::State& state) {
  MakeMaps(state.range());
  CharInfo charInfo;
  const std::string file = EncodeCharInfo(charInfo, 7);
  for (auto _ : state) benchmark::DoNotOptimize(DecodeCharInfo(file));
}
BENCHMARK(BM_SaveDecode)->Arg(1)->Arg(20)->Arg(100)->Unit(benchmark::kMillisecond);

// With the disk, which has to confirm the file.
static void BM_SaveWrite(benchmark::State& state) {
  // A copy of the path, needed to put the folder back at the end.
  const std::string folderBefore = PersistentFolder().Root();
  PersistentFolder().SetRoot(std::filesystem::temp_directory_path() / "orvane-save-bench");
  MakeMaps(state.range());
  CharInfo charInfo;
  for (auto _ : state)
    if (!RWCharData::Instance().WriteCharData(charInfo, false)) state.SkipWithError("the save was not written");
  // Must come before the root is set back: Root() still names the temporary folder here, and
  // afterwards it would name the real one.
  std::filesystem::remove_all(PersistentFolder().Root());
  PersistentFolder().SetRoot(folderBefore);
}
// Real time, because waiting for the disk uses no processor time.
BENCHMARK(BM_SaveWrite)->Arg(1)->Arg(20)->Arg(100)->Unit(benchmark::kMillisecond)->UseRealTime();

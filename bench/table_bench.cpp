// Loading all tables, beside a plain pass over their text, and finding rows as features do it all the time.
#include "engine/core/debug_custom.h"
#include "engine/resources/config_pack.h"
#include "engine/resources/config_pack_resources.h"
#include "game/tables/all_table_defines.h"
#include "game/tables/all_tables.h"
#include "game/tables/client_texts.h"
#include "platform/single_instance.h"

#include <benchmark/benchmark.h>

#include <algorithm>
#include <malloc.h>
#include <map>

using namespace orvane;

// Measures how fast table texts are loaded and how fast rows are found, each beside a plain
// yardstick: counting line ends for the loading, a std::map for the finding. The loading
// benchmarks destroy the single instances before each round, so that every round starts without
// loaded tables. The two look-up benchmarks share one small table of this many rows, which stays
// loaded between them.
static constexpr int32_t s_rows = 1342;

// Three header lines come first, then one line a row with an empty last cell. The doubled
// backslash puts a backslash and an n into the cell, not a line end, so the text has rows + 3
// lines.
static std::string Texts(int32_t rows) {
  std::string text = "编号,词,文字,外文\nID,EnumType,Info,InfoES\nint,string,string,string\n";
  for (int32_t id = 1; id <= rows; id++) text += std::to_string(id) + ",Word|词,你获得了{0}个{1}\\n继续,\n";
  return text;
}

// The pack as the start of the client finds it: all tables, and 100,000 rows in one of them.
static void BM_LoadAllTables(benchmark::State& state) {
  const std::string text = Texts(100000);
  ConfigPackWriter writer(kCsvPack);
  // Only the table of client texts gets the large text; each other id gets a table with a single
  // row.
  for (uint32_t id = 1; id <= 115; id++)
    writer.Add(id, "csv/" + std::to_string(id), id == eTable_String_client ? text : "编号\nID\nint\n1\n");
  const std::string bundle = PackArchive({{"csv.bytes", writer.Bytes()}});
  DebugCustom::EnableLog = false;
  for (auto _ : state) {
    state.PauseTiming();
    // Tables are registered anew after the instances are gone, and both happen while the clock is
    // stopped, so only the loading counts.
    DestroySingleInstances();
    AllTableDefines::RegisteAllTables();
    CSVListResource pack(std::make_shared<ResInfo>());
    pack.ReadSetResource(Archive::OpenBytes("csv", bundle));
    state.ResumeTiming();
    if (!pack.LoadResourceWhenDownloaded() || CString_clientTable::Rows().size() != 100000)
      state.SkipWithError("the tables do not load");
  }
  DestroySingleInstances();
  DebugCustom::EnableLog = true;
  // Counts the large text alone, as BM_PassOverTheirText does, so the two rates can be compared.
  state.SetBytesProcessed(state.iterations() * static_cast<int64_t>(text.size()));
}
BENCHMARK(BM_LoadAllTables)->Unit(benchmark::kMillisecond);

// Rows whose cells hold lists, and what they take of the memory.
static void BM_LoadListsInCells(benchmark::State& state) {
  constexpr int32_t rows = 20000;
  std::string text = "a,b,c,d,e,f\nID,Ranking,Type,Reward,Integral,ShowItem\nint,int,int,string,int,string\n";
  for (int32_t id = 1; id <= rows; id++)
    text += std::to_string(id) + "," + std::to_string(id) + ",0,107*500|5703*3,100,107*500|5703*3\n";
  DebugCustom::EnableLog = false;
  size_t before = 0, after = 0;
  for (auto _ : state) {
    state.PauseTiming();
    DestroySingleInstances();
    AllTableDefines::RegisteAllTables();
    // Read after the registration and with the text already built, so that neither counts as
    // memory of the rows.
    before = mallinfo2().uordblks;
    state.ResumeTiming();
    CsvManager::GetInstance().GetOrCreateGetCsv(eTable_BiWuDaHui)->Load(text);
    after = mallinfo2().uordblks;
  }
  DestroySingleInstances();
  DebugCustom::EnableLog = true;
  // Comes from the last round: the growth of the heap in use, divided by the 20,000 rows.
  state.counters["bytes_a_row"] = static_cast<double>(after - before) / rows;
}
BENCHMARK(BM_LoadListsInCells)->Unit(benchmark::kMillisecond);

static void BM_PassOverTheirText(benchmark::State& state) {
  const std::string text = Texts(100000);
  for (auto _ : state) benchmark::DoNotOptimize(std::count(text.begin(), text.end(), '\n'));
  state.SetBytesProcessed(state.iterations() * static_cast<int64_t>(text.size()));
}
BENCHMARK(BM_PassOverTheirText)->Unit(benchmark::kMillisecond);

static void LoadTexts() {
  CsvManager& manager = CsvManager::GetInstance();
  // The library may call a benchmark several times to find its number of rounds; the table is
  // loaded only when it is not there yet.
  if (manager.GetCsv<CString_clientTable>(eTable_String_client)) return;
  manager.AddCSVCreate(eTable_String_client, CString_clientTable::CreateTable, "csv/String_client");
  manager.GetOrCreateGetCsv(eTable_String_client)->Load(Texts(s_rows));
}

static void BM_TableLookUp(benchmark::State& state) {
  LoadTexts();
  int32_t id = 0;
  for (auto _ : state) {
    benchmark::DoNotOptimize(CString_clientTable::GetString_clientPair(id));
    // The ids go from 0 to 1342 and start again. No row has id 0, so one look-up in 1343 finds
    // nothing.
    id = id < s_rows ? id + 1 : 0;
  }
}
BENCHMARK(BM_TableLookUp);

static void BM_MapLookUp(benchmark::State& state) {
  LoadTexts();
  std::map<int32_t, const CString_clientPair*> rows;
  // The map points into the table's own rows, so the table must stay loaded while the map is used.
  for (const CString_clientPair& row : CString_clientTable::Rows()) rows[row.m_nID] = &row;
  int32_t id = 0;
  for (auto _ : state) {
    benchmark::DoNotOptimize(rows.find(id));
    id = id < s_rows ? id + 1 : 0;
  }
}
BENCHMARK(BM_MapLookUp);

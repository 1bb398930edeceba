// Loading a table into its rows, and finding them as features do it all the time.
#include "game/tables/client_texts.h"
#include "platform/log.h"

#include <benchmark/benchmark.h>

#include <map>

using namespace orvane;

static constexpr int32_t s_rows = 1342;

static std::string Texts(int32_t rows) {
  std::string text = "编号,词,文字,外文\nID,EnumType,Info,InfoES\nint,string,string,string\n";
  for (int32_t id = 1; id <= rows; id++) text += std::to_string(id) + ",Word|词,你获得了{0}个{1}\\n继续,\n";
  return text;
}

static void BM_TableLoad(benchmark::State& state) {
  const std::string text = Texts(100000);
  const LogSink before = SetLogSink([](LogLevel, std::string_view) {});
  for (auto _ : state) {
    CString_clientTable table;
    if (!table.Load(text)) state.SkipWithError("the table does not load");
  }
  SetLogSink(before);
  state.SetBytesProcessed(state.iterations() * static_cast<int64_t>(text.size()));
}
BENCHMARK(BM_TableLoad)->Unit(benchmark::kMillisecond);

static void LoadTexts() {
  CsvManager& manager = CsvManager::GetInstance();
  if (manager.GetCsv<CString_clientTable>(eTable_String_client)) return;
  manager.AddCSVCreate(eTable_String_client, CString_clientTable::CreateTable, "csv/String_client");
  manager.GetOrCreateGetCsv(eTable_String_client)->Load(Texts(s_rows));
}

static void BM_TableLookUp(benchmark::State& state) {
  LoadTexts();
  int32_t id = 0;
  for (auto _ : state) {
    benchmark::DoNotOptimize(CString_clientTable::GetString_clientPair(id));
    id = id < s_rows ? id + 1 : 0;
  }
}
BENCHMARK(BM_TableLookUp);

static void BM_MapLookUp(benchmark::State& state) {
  LoadTexts();
  std::map<int32_t, const CString_clientPair*> rows;
  for (const CString_clientPair& row : CString_clientTable::Rows()) rows[row.m_nID] = &row;
  int32_t id = 0;
  for (auto _ : state) {
    benchmark::DoNotOptimize(rows.find(id));
    id = id < s_rows ? id + 1 : 0;
  }
}
BENCHMARK(BM_MapLookUp);

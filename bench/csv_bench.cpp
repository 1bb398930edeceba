// Reading a table of 100,000 rows, beside a plain pass over the same bytes.
#include "engine/formats/csv_ex.h"

#include <benchmark/benchmark.h>

#include <algorithm>

using namespace orvane;

static const std::string& LargeTable() {
  static const std::string text = [] {
    std::string rows = "编号,名字,说明,价格,等级,倍率,隐藏,奖励\nID,Name,Desc,Price,Level,Rate,Hidden,Reward\n"
                       "int,string,string,int,int,float,bool,string\n";
    for (int i = 0; i < 100000; i++) {
      const std::string id = std::to_string(i);
      rows += id + ",长剑" + id + ",\"锋利,轻巧\"," + id + ",12,1.25,False,101*5|102*10\n";
    }
    return rows;
  }();
  return text;
}

static void BM_PlainPass(benchmark::State& state) {
  const std::string& text = LargeTable();
  for (auto _ : state) benchmark::DoNotOptimize(std::count(text.begin(), text.end(), '\n'));
  state.SetBytesProcessed(state.iterations() * static_cast<int64_t>(text.size()));
}
BENCHMARK(BM_PlainPass)->Unit(benchmark::kMillisecond);

static void BM_CsvParse(benchmark::State& state) {
  const std::string& text = LargeTable();
  for (auto _ : state) {
    CsvEx csv;
    if (!csv.Load(text)) state.SkipWithError("the table does not load");
  }
  state.SetBytesProcessed(state.iterations() * static_cast<int64_t>(text.size()));
}
BENCHMARK(BM_CsvParse)->Unit(benchmark::kMillisecond);

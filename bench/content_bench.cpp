// What start-up reads in one go, and what released resources cost in each frame.
#include "engine/core/debug_custom.h"
#include "engine/formats/csv_manager.h"
#include "engine/resources/config_pack.h"
#include "engine/resources/res_infos_resource.h"
#include "engine/resources/resource_manager_factory.h"
#include "platform/clock.h"
#include "platform/single_instance.h"

#include <benchmark/benchmark.h>

using namespace orvane;

static void BM_ReadCatalogue(benchmark::State& state) {
  std::vector<ResInfo> infos(10000);
  for (size_t i = 0; i < infos.size(); i++) {
    const std::string name = "mdl_creature_" + std::to_string(i);
    infos[i].iType = eRT_Model;
    infos[i].nResID = static_cast<uint32_t>(i + 1);
    infos[i].strName = name;
    infos[i].strUrl = "resource/model/" + name + ".vxpak";
  }
  const std::string bundle = PackArchive({{"res.bytes", ResInfosResource::Write(infos)}});
  for (auto _ : state) {
    ResInfosResource catalogue(std::make_shared<ResInfo>());
    catalogue.ReadSetResource(Archive::OpenBytes("res", bundle));
    if (!catalogue.LoadResourceWhenDownloaded()) state.SkipWithError("not read");
    state.PauseTiming();
    DestroySingleInstances();
    state.ResumeTiming();
  }
  state.SetItemsProcessed(state.iterations() * static_cast<int64_t>(infos.size()));
}
BENCHMARK(BM_ReadCatalogue)->Unit(benchmark::kMillisecond);

static void BM_ReadTablePack(benchmark::State& state) {
  const int kTables = 115, kRows = 100000;
  ConfigPackWriter writer(kCsvPack);
  for (int table = 0; table < kTables; table++) {
    std::string text = "编号,名字,说明,价格,倍率\nID,Name,Desc,Price,Rate\nint,string,string,int,float\n";
    for (int row = 0; row < kRows / kTables; row++) {
      const std::string id = std::to_string(row);
      text += id + ",长剑" + id + ",\"锋利,轻巧\"," + id + ",1.25\n";
    }
    writer.Add(static_cast<uint32_t>(table), "csv/Table" + std::to_string(table), text);
  }
  const std::string bytes = writer.Bytes();
  DebugCustom::EnableLog = false;
  for (auto _ : state) {
    ReadConfigPack(bytes, kCsvPack, [&](const ConfigRecord& record) {
      CsvExWrapper table;
      const auto content = record.Content();
      if (!content || !table.Load(*content, record.name)) state.SkipWithError("not read");
    });
  }
  DebugCustom::EnableLog = true;
  state.SetItemsProcessed(state.iterations() * kRows);
}
BENCHMARK(BM_ReadTablePack)->Unit(benchmark::kMillisecond);

// 33 managers with 5,000 released resources each, none of them due yet.
static void BM_AgeReleasedResources(benchmark::State& state) {
  uint32_t id = 0;
  for (int type = 0; type < 33; type++) {
    ResourceManagerFactory::RegManager(
        {static_cast<ResType>(type), "Bench", 1e9f, true, false, eRLP_Normal, CreateResource<Resource>});
    for (int i = 0; i < 5000; i++) {
      auto info = std::make_shared<ResInfo>();
      info->iType = type;
      info->nResID = ++id;
      Resource* resource = ResourceManagerFactory::LoadResource(info);
      resource->m_bWaitingDependResource = true; // nothing is to be fetched here
      resource->m_eCurState = eRS_Loaded;
      ResourceManagerFactory::UnLoadResource(resource);
    }
  }
  for (auto _ : state) {
    Clock::GetInstance().StartFrame(0.02);
    ResourceManagerFactory::SingletonUpdate({});
  }
  DebugCustom::EnableLog = false;
  ResourceManagerFactory::UnLoadAll();
  DebugCustom::EnableLog = true;
  DestroySingleInstances();
}
BENCHMARK(BM_AgeReleasedResources)->Unit(benchmark::kMicrosecond);

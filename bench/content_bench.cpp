// What start-up reads in one go, and what released resources cost in each frame.
#include "engine/core/debug_custom.h"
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

// The markers of 200 NPCs with 3,000 quests among them, which are worked out anew when a quest changes.
#include "game/data/npc_info_mgr.h"
#include "game/slots/hero_view.h"
#include "game/slots/quest_facts.h"

#include <benchmark/benchmark.h>

using namespace orvane;

static constexpr int32_t s_npcs = 200, s_quests = 3000;

namespace {

struct Hero : HeroView {
  std::optional<Quest> FindQuestInfoById(int32_t id) const override { return Quest{.chState = int8_t(id % 7 ? 0 : 1)}; }
  int32_t GetCharVar(int32_t) const override { return 0; }
  int32_t GetLevel() const override { return 50; }
  int32_t GetProfession() const override { return 1; }
  int32_t GetMapID() const override { return 1; }
  int32_t GetChrono() const override { return 0; }
  int64_t GetItemCount(uint32_t) const override { return 0; }
};

} // namespace

static void BM_NpcMarkers(benchmark::State& state) {
  static std::vector<QuestFacts> quests(s_quests);
  QuestFacts::s_find = [](int32_t id) -> const QuestFacts* { return &quests[static_cast<size_t>(id)]; };
  const Hero hero;
  HeroView::Set(&hero);
  CNpcInfoMgr& npcs = CNpcInfoMgr::Instance();
  for (int32_t i = 0; i < s_npcs; i++) {
    SNpcInfo npc;
    npc.stNpcId = static_cast<int16_t>(i + 1);
    for (int32_t quest = i; quest < s_quests; quest += s_npcs) npc.vectorRelateQuestInfo.push_back({quest, 0});
    npcs.AddData(std::move(npc));
  }
  for (auto _ : state)
    for (int32_t i = 0; i < s_npcs; i++) benchmark::DoNotOptimize(npcs.UpdateNpcTipsType(i + 1));
  npcs.CleaNpcInfos();
  HeroView::Set(nullptr);
  QuestFacts::s_find = nullptr;
}
BENCHMARK(BM_NpcMarkers)->Unit(benchmark::kMicrosecond);

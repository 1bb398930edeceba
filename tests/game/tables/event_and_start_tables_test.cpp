// Treasure maps, the sign-in calendar, escorts, and what the start loads.
#include "engine/resources/res_infos_resource.h"
#include "game/tables/event_tables.h"
#include "game/tables/start_tables.h"
#include "platform/scene_object.h"
#include "tests/game/tables/table_test.h"

#include <gmock/gmock.h>

using namespace orvane;
using testing::ElementsAre;

namespace {

using EventTablesTest = TableTest;

// Writes a chest slot by slot, with - for an empty one, so that the tests see in which slot an
// item landed and not only that it is there.
std::string Items(const CXunBao_Tu_wzPair::BaoXiang& chest) {
  std::string text;
  for (const auto& item : chest)
    text += item ? std::to_string(item->ItemID) + "*" + std::to_string(item->Count) + " " : "- ";
  return text;
}

// The entity layer, as far as preloading needs it.
struct PreloadTest : TableTest {
  // Puts functions that only take notes in place of those that build pools and entities. Each
  // parent is named after its kind, which is how the kind gets into m_pools.
  PreloadTest() {
    CachInfo::m_build = [this](std::string_view name, SceneObject* parent, SceneObject*, const PrefabPoolSetting*) {
      m_pools += std::string(name) + ":" + (parent ? parent->Name() : "none") + " ";
      return std::make_shared<Pool>();
    };
    auto& entities = CPreloadResourceTable::Entities();
    entities.persistentParent = [](PreloadEntity::Kind kind) { return SceneObject::Create(std::to_string(kind)); };
    entities.createHidden = [this](const PreloadEntity& entity) {
      m_made.push_back({entity.kind, entity.m_eResType, entity.ilayer, static_cast<int32_t>(entity.m_nResID)});
      // The second entity fails on purpose, with UINT32_MAX as its handle. The others get their
      // number in the order of creation.
      return m_made.size() == 2 ? UINT32_MAX : static_cast<uint32_t>(m_made.size());
    };
    entities.keepForTheRun = [this](uint32_t handle) { m_kept.push_back(handle); };
  }
  // The function in m_build points to this fixture and must be gone before it is.
  ~PreloadTest() override { CachInfo::m_build = nullptr; }

  // Registers a resource and returns its id. The id can be read only after registering, through
  // the same shared object.
  static int32_t AddResource(ResType type, const char* name) {
    const auto info = std::make_shared<ResInfo>();
    info->iType = type;
    info->strName = name;
    ResInfosResource::AddDependResInfo(info); // which gives it an id
    return static_cast<int32_t>(info->nResID);
  }

  struct Pool : CachInfo {
    SceneObject* Instantiate(const ObjectTemplate&) override { return nullptr; }
    bool DestroyPool() override { return false; }
  };
  std::string m_pools;
  std::vector<std::array<int32_t, 4>> m_made;
  std::vector<uint32_t> m_kept;
};

} // namespace

TEST_F(EventTablesTest, TreasureMapsAndTheirChests) {
  // A chest has five slots, so 6*6 in map 1 is left over. An unreadable number as in x*2 empties
  // its own slot only. An entry of the wrong size, such as the empty one after 1*1| or 2*2*2, ends
  // the reading, keeps what came before and leaves the later chests empty too: map 2 loses its 2*2
  // and 3*3.
  LoadTable("XunBao_Tu_wz", "1,5|6|5,1*1|2*2,1*1|2*2|3*3|4*4|5*5|6*6,\n2,,1*1|,2*2,3*3\n3,,1*1|x*2|3*3,2*2*2,3*3\n");
  const auto map = CXunBao_Tu_wzTable::GetXunBao_Tu_wzPair;
  EXPECT_THAT(map(1)->m_ulstZhuYaoItemID, ElementsAre(5, 6, 5));
  const struct {
    int32_t map;
    const char *after30, *after60, *after90;
  } cases[] = {{1, "1*1 2*2 - - - ", "1*1 2*2 3*3 4*4 5*5 ", "- - - - - "},
               {2, "1*1 - - - - ", "- - - - - ", "- - - - - "},
               {3, "1*1 - 3*3 - - ", "- - - - - ", "- - - - - "}};
  for (const auto& test : cases) {
    EXPECT_EQ(Items(map(test.map)->m_BaoXiang30), test.after30) << test.map;
    EXPECT_EQ(Items(map(test.map)->m_BaoXiang60), test.after60) << test.map;
    EXPECT_EQ(Items(map(test.map)->m_BaoXiang90), test.after90) << test.map;
  }
  EXPECT_TRUE(m_log.Has("XunBao_Tu_wz BaoXiang30 is ERROR!!! Index=2"));
  EXPECT_TRUE(m_log.Has("XunBao_Tu_wz BaoXiang60 is ERROR!!! Index=3"));

  // The items shown are those of all maps, each once with its first count, so 9*7 adds nothing. A
  // lone 7 is dropped and 6*3*1 is read as 6*3. The second column names the map; map 1 gets its
  // three rows, also row 4 without an item.
  LoadTable("XunBao_Ku_wz", "1,1,9*2\n2,2,8*1\n3,1,9*7\n4,1,\n5,3,7\n6,2,6*3*1\n");
  EXPECT_EQ(Join(CXunBao_Ku_wzTable::GetShowItem()), "9*2 8*1 6*3 ");
  const auto pool = CXunBao_Ku_wzTable::GetXunBao_Ku_wzPair;
  EXPECT_THAT(map(1)->GetXunBaoKuList(), ElementsAre(pool(1), pool(3), pool(4)));
}

TEST_F(EventTablesTest, TheRewardOfADay) {
  EXPECT_TRUE(CMonthlyCalendarSign_wzTable::GetMonth(1).empty());
  // A day has five places, so 6*6 is left over. Day 2 stops at the lone 3 and loses 4*4 after it.
  // Row 3 is January 1 again and gives way to row 1. Months 13 and 0 do not exist and cannot be
  // asked for.
  LoadTable("MonthlyCalendarSign_wz",
            "1,1,1,1*1|2*2|3*3|4*4|5*5|6*6\n2,1,2,1*1|2*2|3|4*4\n3,1,1,9*9\n4,13,1,9*9\n5,0,1,9*9\n6,12,31,7*70000\n");
  const auto day = CMonthlyCalendarSign_wzTable::GetDay;
  EXPECT_THAT(day(1, 1)->ustItemIDs, ElementsAre(1, 2, 3, 4, 5));
  EXPECT_THAT(day(1, 2)->ustItemIDs, ElementsAre(1, 2, 0, 0, 0));
  EXPECT_TRUE(m_log.Has("MonthlyCalendarSign_wz is ERROR!!! MCID=2"));
  EXPECT_TRUE(m_log.Has("CMonthlyCalendarSign_wzTable 3 repeats an earlier row"));
  EXPECT_EQ(day(12, 31)->ustItemCounts[0], 70000u);
  EXPECT_EQ(CMonthlyCalendarSign_wzTable::GetMonth(1).size(), 2u);
  // Two months outside the year, and February, which has no rows.
  for (uint8_t month : {0, 13, 2}) {
    EXPECT_TRUE(CMonthlyCalendarSign_wzTable::GetMonth(month).empty()) << int{month};
    EXPECT_EQ(day(month, 1), nullptr) << int{month};
  }
  EXPECT_EQ(day(1, 3), nullptr);
}

TEST_F(EventTablesTest, AnEscortsRewardEndsAtAWrongEntry) {
  // Row 3 ends at the lone 6, although 7*1 would be readable, and its whole cell is logged. In row
  // 1 the first count of item 5 stays; the 9 is not added.
  LoadTable("YaBiao_wz", "3,,,60,5*1|6|7*1,,\n1,,,60,5*1|7*2|5*9,,\n");
  EXPECT_EQ(Join(CYaBiao_wzTable::GetYaBiao_wzPair(3)->m_dicRewardItem), "5*1 ");
  EXPECT_EQ(Join(CYaBiao_wzTable::GetYaBiao_wzPair(1)->m_dicRewardItem), "5*1 7*2 ");
  EXPECT_TRUE(m_log.Has("YaBiao.csv的Reward配置错误：5*1|6|7*1"));
}

TEST_F(EventTablesTest, TipsOfTheLoadingWindow) {
  EXPECT_THAT(CLoadingTipsTable::GetTips(), testing::IsEmpty());
  // Tips are taken by key from 0 upwards until one is missing, whatever the order of the rows.
  // After 2 there is no 3, so 7 is not reached.
  LoadTable("LoadingTips", "2,c,\n0,a,\n7,far,\n1,b,\n");
  EXPECT_THAT(CLoadingTipsTable::GetTips(), ElementsAre("a", "b", "c"));
}

TEST_F(PreloadTest, ResourcesStayLoadedAsHiddenEntities) {
  CPreloadResourceTable::ParseData(); // no table, no harm
  const int32_t effect = AddResource(eRT_Effect, "vfx_a"), model = AddResource(eRT_Model, "mdl_a"),
                bone = AddResource(eRT_Bone, "skn_a");
  AddResource(eRT_Sound, "mus_a");
  // VFX_a finds vfx_a, so case does not matter. Row 5 repeats the effect: it gets a second entity
  // but no second pool. The sound gets a pool and no entity, and row 4 names nothing that is known
  // and is logged.
  LoadTable("PreloadResource", "1,VFX_a\n2,mdl_a\n3,mus_a\n4,none\n5,vfx_a\n6,skn_a\n");
  CPreloadResourceTable::ParseData();

  EXPECT_EQ(m_pools, "vfx_a:6 mdl_a:0 mus_a:6 skn_a:2 ");
  EXPECT_TRUE(m_log.Has("not found in res: none"));
  // By type, in the order in which the types came.
  EXPECT_THAT(m_made, ElementsAre(std::array{6, 6, 9, effect}, std::array{6, 6, 9, effect}, std::array{0, 5, 0, model},
                                  std::array{2, 5, 0, bone}));
  EXPECT_THAT(m_kept, ElementsAre(1, 3, 4)); // the second one could not be made

  // Parsing gives up the list of rows, yet a single row can still be found by its key.
  EXPECT_TRUE(CPreloadResourceTable::Rows().empty());
  EXPECT_EQ(CPreloadResourceTable::GetPreloadResourcePair(4)->m_strResName, "none");
}

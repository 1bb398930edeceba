// The tables of the sample content, as they lie in content/csv.
#include "engine/config/globle_config.h"
#include "engine/formats/scene_info.h"
#include "game/tables/all_table_defines.h"
#include "game/tables/all_tables.h"
#include "game/tables/crafting_tables.h"
#include "game/tables/creature_tables.h"
#include "game/tables/effect_tables.h"
#include "game/tables/event_tables.h"
#include "game/tables/gather_tables.h"
#include "game/tables/guide_tables.h"
#include "game/tables/hero_tables.h"
#include "game/tables/jump_tables.h"
#include "game/tables/manual_cost_tables.h"
#include "game/tables/manual_table.h"
#include "game/tables/map_point_tables.h"
#include "game/tables/npc_tables.h"
#include "game/tables/offer_tables.h"
#include "game/tables/pet_tables.h"
#include "game/tables/recharge_tables.h"
#include "game/tables/secret_realm_tables.h"
#include "game/tables/shop_tables.h"
#include "game/tables/skill_tables.h"
#include "game/tables/spawn_point_table.h"
#include "game/tables/talent_tables.h"
#include "game/tables/task_tables.h"
#include "game/tables/tower_tables.h"
#include "game/tables/treasure_table.h"
#include "game/tables/weapon_tables.h"
#include "game/tables/world_map_tables.h"
#include "platform/files.h"
#include "platform/single_instance.h"
#include "tests/support/log_capture.h"
#include "tests/support/places.h"

#include <gmock/gmock.h>

#include <filesystem>

using namespace orvane;

namespace {

// Each test gets freshly registered tables: the constructor registers them and notes their ids by
// name, LoadAll fills them from the sample files, and the destructor takes the single instances
// down. Loading is not part of the constructor because ASSERT macros return from their function
// and cannot be used in one.
struct SampleTablesTest : testing::Test {
  SampleTablesTest() {
    // This has to come before the registering, or the loop below finds no names to map to ids.
    GlobleConfig::SetLoadRawResource(true); // which keeps the names of the tables
    AllTableDefines::RegisteAllTables();
    for (const auto& [id, name] : *CsvManager::GetInstance().GetTablesName()) m_ids[name] = id;
  }
  ~SampleTablesTest() override {
    DestroySingleInstances();
    // The setting is global, so it is put back for the tests that run afterwards.
    GlobleConfig::SetLoadRawResource(false);
  }

  void LoadAll() {
    // The order in which a directory is listed is not specified, so tables load in varying order.
    // Checks between tables therefore have to wait until LoadAll is through.
    for (const auto& file : std::filesystem::directory_iterator(InSource("content/csv"))) {
      const std::string name = file.path().stem();
      SCOPED_TRACE(name);
      // Checked first because operator[] below would quietly add a missing name with id 0. A file
      // Npc.csv is looked up as csv/Npc, so a file without a registered table fails here. A failed
      // ASSERT leaves LoadAll, but the test that called it goes on.
      ASSERT_TRUE(m_ids.contains("csv/" + name));
      std::string text;
      // ReadWholeFile answers with an error text, so an empty one means success.
      ASSERT_EQ(ReadWholeFile(file.path(), text), "");
      EXPECT_TRUE(CsvManager::GetInstance().GetOrCreateGetCsv(m_ids["csv/" + name])->Load(text, name + ".csv"));
    }
  }

  std::map<std::string, uint32_t> m_ids;
  // As a member it exists before the constructor's body registers the tables, and it is still
  // there while the destructor's body destroys them.
  LogCapture m_log;
};

} // namespace

TEST_F(SampleTablesTest, RowsFindThoseThatTheyName) {
  LoadAll();
  const CPlayerConfigPair* player = CPlayerConfigTable::GetPlayerCSV(0); // all players have this one
  ASSERT_NE(player, nullptr);
  // A copy, since the other skills of the player and those of the monsters are appended to it.
  std::vector<uint32_t> skills = player->lstNormalAttackSkills;
  skills.insert(skills.end(), {player->m_uUltraSkill, player->m_udodgeSkill, player->m_uAssaultSkillID});
  for (const CMonsterPair& monster : CMonsterTable::Rows())
    for (int32_t skill : monster.iSkillID)
      if (skill != 0) skills.push_back(static_cast<uint32_t>(skill));
  // A skill needs an entry in both tables. EXPECT rather than ASSERT lets one run list all the
  // missing ones.
  for (uint32_t skill : skills) {
    EXPECT_NE(CClientSkillTable::GetSkillInfo(skill), nullptr) << skill;
    EXPECT_NE(CskillTable::GetItemSkillInfo(static_cast<int32_t>(skill), 1), nullptr) << skill;
  }
  // An effect of 0 means that there is none. The cast is needed because the values of a braced
  // list must share one type.
  for (const CClientSkillPair& skill : CClientSkillTable::Rows())
    for (uint32_t effect : {skill.m_uguideEffect, static_cast<uint32_t>(skill.m_fcastEffect), skill.m_uflyEffect,
                            skill.m_uCastRangeEffectID})
      EXPECT_TRUE(effect == 0 || CEffectTable::GetEffect(effect)) << skill.m_uid << " " << effect;
  for (const CGuidePair& guide : CGuideTable::Rows())
    for (int32_t step : guide.m_lstSteps) EXPECT_NE(CGuideStepCfgTable::GetGuideStepCfgPair(step), nullptr) << step;
  for (const CDiscount_wzPair& pack : CDiscount_wzTable::Rows())
    EXPECT_TRUE(pack.m_nDiamondID == 0 || CDiamondTable::GetDiamondPair(pack.m_nDiamondID)) << pack.m_nID;
  // Both talents are looked up, so a pet needs a second one as well: with a single talent, next
  // would be 0 at grade 0, and the talent table would be asked for 0.
  for (const CAttributePet_wzPair& pet : CAttributePet_wzTable::Rows()) {
    SCommonKeyValue now, next;
    EXPECT_TRUE(pet.GetNowTianFuNadNextTianFu(0, now, next)) << pet.m_nAPetID; // or its window shows no talents
    for (const SCommonKeyValue& talent : {now, next})
      EXPECT_NE(CAttributePet_TianFu_wzTable::GetAttributePet_TianFu_wzPair(talent.unValue), nullptr) << pet.m_nAPetID;
  }
  for (int32_t weapon = 1; weapon <= 10; weapon++) EXPECT_NE(CWeaponTable::GetWeaponPair(weapon), nullptr) << weapon;
}

TEST_F(SampleTablesTest, HeroesFindWhatBelongsToThem) {
  LoadAll();
  // Written as "not a hero, or the hero exists", so offers of other kinds pass unchecked. The same
  // form recurs in the tests below.
  for (const CRecruitShops_wzPair& offer : CRecruitShops_wzTable::Rows())
    EXPECT_TRUE(offer.m_nItemType != eItemType_Hero || CHeroTable::GetHeroPair(offer.m_nItemID)) << offer.m_nID;
  // Searches the manuals for one whose base skill is the given one. A hero's skill without such a
  // manual fails the check below, while 0 marks an empty place.
  const auto teaches = [](int16_t skill) {
    for (const CMartialCheatsPair& manual : CMartialCheatsTable::Rows())
      if (manual.GetMijiBaseSkill().ustSkillID == skill) return true;
    return false;
  };
  for (const CHeroPair& hero : CHeroTable::Rows()) {
    for (int16_t skill : hero.ustBronSkill) EXPECT_TRUE(skill == 0 || teaches(skill)) << hero.m_nID << " " << skill;
    const CHeroTianFu_wzPair* talents = CHeroTianFu_wzTable::GetHeroTianFu_wzPair(hero.m_nID);
    // ASSERT, because the next line goes through the pointer.
    ASSERT_NE(talents, nullptr) << hero.m_nID;
    for (int32_t talent : talents->m_lstXianTian)
      EXPECT_NE(CTianFu_wzTable::GetTianFu_wzPair(talent), nullptr) << hero.m_nID << " " << talent;
  }
  // The refining table must reach at least as far as the manual's own highest level, for the
  // manual's quality.
  for (const CMartialCheatsPair& manual : CMartialCheatsTable::Rows()) // or refining it ends in an error
    EXPECT_GE(CMartialCheats_UpgradeTable::GetPinJieMaxLevel(manual.m_nSkillQuality), manual.MijiMaxJingYanLevel);
}

TEST_F(SampleTablesTest, ChancesAddUpToTheWhole) {
  LoadAll();
  // The six rates of a row share out 10000, so a rate changed in the content has to be balanced by
  // another in the same row. The check on the size keeps an empty table from passing with no row
  // looked at.
  for (const auto& rows : {CMaterialBaseRate_Elixir_wzTable::Rows(), CMaterialBaseRate_Equip_wzTable::Rows()}) {
    EXPECT_EQ(rows.size(), 5u);
    for (const MaterialBaseRate& row : rows)
      EXPECT_EQ(row.m_nRate0 + row.m_nRate1 + row.m_nRate2 + row.m_nRate3 + row.m_nRate4 + row.m_nRate5, 10000);
  }
}

TEST_F(SampleTablesTest, EveryShopHasGoods) {
  LoadAll();
  for (int32_t shelf : {20, 21}) EXPECT_GE(CShopCenterTable::GetShopListBySelf(shelf).size(), 4u) << shelf;
  // Running up to eShopsGoodsShelf_Max brings a shelf added before it under this check without a
  // change here.
  for (int32_t shelf = eShopsGoodsShelf_Material; shelf < eShopsGoodsShelf_Max; shelf++)
    EXPECT_GE(CShops_wzTable::GetGoodsShelfFilter(shelf).size(), 4u) << shelf;
  // Gathered in one array, so that a failure shows the sizes of these shops together.
  const size_t offers[] = {CRandomShop_wzTable::Rows().size(), CRecruitShops_wzTable::Rows().size(),
                           CShengWangShop_wzTable::Rows().size(), CWuShiShop_wzTable::Rows().size(),
                           CMiJing_ShopTable::Rows().size()};
  EXPECT_THAT(offers, testing::Each(testing::Ge(4u)));
  for (const CNpcShopListPair& entry : CNpcShopListTable::Rows())
    EXPECT_NE(CNpcShopItemTable::GetNpcShopItemPair(entry.m_nNpcShopID), nullptr) << entry.m_nIndex;
  // Goods that are not an item must be a treasure, so a row of neither kind fails too unless its
  // number happens to be a treasure's.
  for (const CMiJing_ShopPair& goods : CMiJing_ShopTable::Rows())
    EXPECT_TRUE(goods.IsItem() || CTreasureTable::GetTreasurePair(goods.m_nItemID)) << goods.m_nID;
  // A piece of type 0 is not looked up among the treasures; the other types must name one.
  for (const CMiJing_ChessboardItemPair& piece : CMiJing_ChessboardItemTable::Rows())
    EXPECT_TRUE(piece.m_nType == 0 || CTreasureTable::GetTreasurePair(piece.m_ustRewardID)) << piece.m_nID;
  for (const CXunBao_Tu_wzPair& map : CXunBao_Tu_wzTable::Rows()) EXPECT_FALSE(map.GetXunBaoKuList().empty());
  EXPECT_NE(CRefreshConsumeTable::GetRefreshConsumePairByID(0), nullptr); // or the first fight of a day has no price
  // An option may leave its jump empty, but a jump that is written down has to be a known one.
  for (const CJumpToUI_wzPair& option : CJumpToUI_wzTable::Rows())
    EXPECT_TRUE(option.m_strJumpType.empty() || CJumpToUI_wzTable::GetJumpType(option.m_strJumpType)) << option.m_nID;
}

TEST_F(SampleTablesTest, TheWorldHangsTogether) {
  LoadAll();
  const auto* scenes = CsvManager::GetInstance().GetCsv<SceneInfo>(eTable_Scene);
  // Collects the kinds of the maps in passing, for the check after the loop.
  std::set<int32_t> kinds;
  for (const CWorldMapCfgPair& map : CWorldMapCfgTable::Rows()) {
    SCOPED_TRACE(map.m_nMapId);
    kinds.insert(map.m_nMapTypeID);
    EXPECT_NE(scenes->GetSceneData(map.m_nSceneID), nullptr);
    for (int32_t npc : map.m_lstShowNpc) EXPECT_NE(CNpcTable::GetNpcPair(npc), nullptr) << npc;
    // A way to another map needs a point on this map, found by the pair of both ids.
    for (int32_t next : map.NextMaps) EXPECT_NE(CMapPointTable::GetMapPointPair(map.m_nMapId, next), nullptr) << next;
    // Neighbours are checked from both ends: the city is asked for its way back to this map, and
    // the path is asked for from this map to the city. Listing a neighbour in one of two rows is
    // therefore not enough.
    for (int32_t city : map.m_lstNeighbour) {
      EXPECT_NE(CWorldMapCfgTable::GetNeightboutCity(city, map.m_nMapId), 0) << city;
      EXPECT_FALSE(CWorldCityCfgTable::GetMovePath(map.m_nMapId, city).empty()) << city;
    }
  }
  // Further kinds may occur, but these must each have at least one map.
  EXPECT_THAT(kinds, testing::IsSupersetOf<int32_t>(
                         {eMapType_ZhuCheng, eMapType_TanSuo, eMapType_GuanQia, eMapType_TongTianTa}));
  for (const CMapPointPair& point : CMapPointTable::Rows()) {
    // The kind decides which table m_nNpcID points into: NPCs, monsters for monsters and bosses,
    // or resources for gathering and mining. Points of other kinds are not looked up.
    const eMapPoint_MatchType kind = CMapPointTable::GetMatchType(point.m_strMatchType);
    const bool isMonster = kind == eMatchType_Monster || kind == eMatchType_BOSS;
    const bool isResource = kind == eMatctType_CaiJi || kind == eMatctType_WaKuang;
    EXPECT_TRUE(kind != eMatchType_NPC || CNpcTable::GetNpcPair(point.m_nNpcID)) << point.m_nID;
    EXPECT_TRUE(!isMonster || CMonsterTable::GetMonsterPair(point.m_nNpcID)) << point.m_nID;
    EXPECT_TRUE(!isResource || CCollectRes_wzTable::GetCollectRes_wzPair(point.m_nNpcID)) << point.m_nID;
  }
  // Together with the next loop this follows a floor to its fight: the floor names a scene point,
  // and the point names monsters that must exist.
  for (const CPaTaPair& floor : CPaTaTable::Rows())
    EXPECT_NE(CSceneMapPointTable::GetSceneMapPointPair(floor.m_nMatchMonsterID), nullptr) << floor.m_nID;
  for (const CSceneMapPointPair& point : CSceneMapPointTable::Rows())
    for (const auto& monster : point.m_lstMonsterID)
      EXPECT_NE(CMonsterTable::GetMonsterPair(monster.ID), nullptr) << point.m_nID;
  // A quest may go without an NPC at its start or its end, which 0 stands for.
  for (const CTaskHelpPair& task : CTaskHelpTable::Rows())
    for (int32_t npc : {task.m_nNpcId, task.m_nFinishNpcId})
      EXPECT_TRUE(npc == 0 || CNpcTable::GetNpcPair(npc)) << task.m_nId;
}

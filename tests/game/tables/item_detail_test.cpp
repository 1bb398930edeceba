// The item file, as the client reads it and as damage leaves it.
#include "game/tables/item_detail.h"

#include "platform/single_instance.h"
#include "tests/support/log_capture.h"
#include "tests/support/table_rows.h"

using namespace orvane;

namespace {

// Items are loaded into a single instance that would outlive the test, so it is destroyed at the
// end. m_items refers to that instance and must not be used afterwards. The body of the destructor
// runs before the members go, so m_log is still there while the instance is destroyed.
struct ItemDetailTest : testing::Test {
  ~ItemDetailTest() override { DestroySingleInstances(); }

  template <class Record> static Record Make(uint16_t id, uint8_t type, const char* name = "") {
    Record record;
    record.ustItemID = id;
    record.ucItemType = type;
    record.strItemName = name;
    return record;
  }
  const CItemDetail& m_items = CItemDetail::GetTheItemDetail();
  LogCapture m_log;
};

} // namespace

TEST_F(ItemDetailTest, EveryKindKeepsItsOwnMembers) {
  auto sword = Make<CItemEquip>(7701, ITEMTYPE_WEAPON, "剑");
  sword.strItemDesc = "one\\ntwo";
  sword.sAddAttrValue[4].aryAddAttrValue[39] = 7;
  sword.abEquipProfessionReq[16] = 1;
  auto skill = Make<CItemSkill>(64000, ITEMTYPE_SKILL);
  skill.strSkillEffect = "12";
  skill.sMonsterHarm_xs.nCoefficient4 = 0.5f;
  auto manual = Make<CItemReel>(5, ITEMTYPE_REEL);
  manual.ustAddSkillID = 1001;
  auto iron = Make<CCreateMaterial>(3701, ITEMTYPE_MATERIAL);
  iron.stMaterialLevel = 3;
  LoadItems(sword, skill, manual, iron, Make<CItemCommon>(9, ITEMTYPE_STONE));

  const CItemEquip* read = m_items.GetEquip(7701);
  ASSERT_TRUE(read);
  EXPECT_EQ(read->strItemName + read->strItemDesc, "剑one\ntwo");
  // Levels count from 1, so level 40 is element 39. A level past that gives 0, and the professions
  // 17 and -1 on either side of the range are refused.
  EXPECT_EQ(read->sAddAttrValue[4].GetJingLianAddValueByLevel(40), 7);
  EXPECT_EQ(read->sAddAttrValue[4].GetJingLianAddValueByLevel(41), 0);
  EXPECT_TRUE(read->IsFor(16) && !read->IsFor(17) && !read->IsFor(-1));
  EXPECT_EQ(m_items.GetSkillByID(64000)->GetSkillEffect(), 12);
  EXPECT_EQ(m_items.GetSkillByID(64000)->sMonsterHarm_xs.nCoefficient4, 0.5f);
  EXPECT_EQ(m_items.GetItemByID(5)->Reel()->ustAddSkillID, 1001);
  EXPECT_EQ(m_items.GetItemByID(3701)->Material()->stMaterialLevel, 3);
  // GetEquip does not hand out other kinds: 3701 is known, but as a material.
  EXPECT_EQ(m_items.GetEquip(3701), nullptr);
  EXPECT_EQ(m_items.GetItemByID(9), nullptr); // of a type that is no longer used
  EXPECT_EQ(m_items.GetItemByID(65535), nullptr);
}

// Two records share a name and two a number. The name keeps the first record and the number the
// last, so "letter" still gives the record that "map" has replaced under 1.
TEST_F(ItemDetailTest, WhoComesFirstIsFoundByNameAndWhoComesLastByNumber) {
  auto first = Make<CItemCommon>(1, ITEMTYPE_TASK, "letter");
  auto second = Make<CItemCommon>(2, ITEMTYPE_TASK, "letter");
  auto third = Make<CItemCommon>(1, ITEMTYPE_TASK, "map");
  LoadItems(first, second, third);
  EXPECT_EQ(m_items.GetItemByName("letter")->ustItemID, 1);
  EXPECT_EQ(m_items.GetItemByID(1)->strItemName, "map");
}

// Equal ids are no conflict for a status: the first record is level 1 and the second level 2,
// which leaves 0 and 3 without a status.
TEST_F(ItemDetailTest, StatusesAreCountedByLevelAndElixirsByUse) {
  auto status = Make<CItemStatus>(2500, ITEMTYPE_STATUS);
  auto stronger = status;
  stronger.nLiuXue = 20;
  auto elixir = Make<CItemCommon>(5701, ITEMTYPE_RESTORE);
  elixir.nAddResult_Type = static_cast<int32_t>(emDanYaoShowType::eType_Health);
  LoadItems(status, stronger, elixir);
  EXPECT_EQ(m_items.GetStatus(2500, 2)->nLiuXue, 20);
  for (int32_t level : {0, 3, 11}) EXPECT_EQ(m_items.GetStatus(2500, level), nullptr);
  EXPECT_EQ(m_items.GetDanYaoItemIDList(emDanYaoShowType::eType_Health), std::vector<uint16_t>({5701}));
  EXPECT_TRUE(m_items.IsDanYaoItem(5701));
  EXPECT_FALSE(m_items.IsDanYaoItem(2500));
}

TEST_F(ItemDetailTest, DamageCostsTheRecordAndNeverTheProgram) {
  ItemFileWriter file;
  file.Add(Make<CItemCommon>(1, ITEMTYPE_TASK, "whole"));
  file.Add(Make<CItemEquip>(2, ITEMTYPE_ARMOUR, "cut"));
  const std::string bytes = file.Bytes();
  CItemDetail& items = CItemDetail::GetTheItemDetail();

  // Even with a single byte cut off at the end item 1 is gone, although its own record is whole.
  for (size_t length : {size_t{0}, size_t{3}, size_t{11}, bytes.size() - 1}) {
    items.Load(std::string_view(bytes).substr(0, length));
    EXPECT_EQ(items.GetItemByID(1), nullptr);
  }
  constexpr size_t kSecondOffset = 8, kFirstName = 16 + 5 + 2; // behind the counts and the text itself
  for (const auto& [at, lost] : {std::pair(kSecondOffset, 2), {kFirstName, 1}}) {
    std::string damaged = bytes;
    // In little-endian order the fourth byte of a 32-bit number is its highest, so 0x7F here makes
    // an offset or a length of over two billion. That costs the record it belongs to; 3 - lost is
    // the other one, which has to survive.
    damaged[at + 3] = 0x7F;
    items.Load(damaged);
    EXPECT_EQ(items.GetItemByID(lost), nullptr);
    EXPECT_NE(items.GetItemByID(3 - lost), nullptr);
    EXPECT_TRUE(m_log.Has("item file: damaged records: 1"));
  }
}

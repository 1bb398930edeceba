// Looking recipes up, and saying what they need and make.
#include "game/features/home/recipe.h"

#include "game/core/logic_common.h"
#include "game/data/table_common.h"
#include "game/features/items/costs.h"
#include "game/features/items/item_bag.h"
#include "game/tables/crafting_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/home.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"

#include <algorithm>

namespace orvane {

static const CItemCommon* RecordOf(int32_t id) { return CItemDetail::GetTheItemDetail().GetItemByID(id); }
static std::string NameOf(int32_t id) {
  const CItemCommon* item = RecordOf(id);
  return item ? std::string(item->strItemName) : std::string();
}

template <class Row> static Recipe FromRow(CraftKind craft, const Row& row) {
  return {.craft = craft,
          .id = row.m_nID,
          .rank = row.m_nRank,
          .unlockLevel = row.m_nUnlockLv,
          .price = row.m_nPrice,
          .item = static_cast<uint16_t>(row.m_nItemID),
          .needCount = row.m_nNeedItemNum,
          .needMoney = row.m_nNeedMoney,
          .needSeconds = row.m_nNeedTime,
          .rewardExperience = row.m_nRewardExp,
          .materials = &row.m_lstMaterialItemIDs};
}

static Recipe ToRecipe(const CBook_Elixir_wzPair& row) {
  Recipe recipe = FromRow(CraftKind::Alchemy, row);
  recipe.elixir = &row;
  return recipe;
}

static Recipe ToRecipe(const CBook_Equip_wzPair& row) {
  Recipe recipe = FromRow(CraftKind::Smith, row);
  recipe.equip = &row;
  return recipe;
}

std::optional<Recipe> FindRecipe(CraftKind craft, int32_t id) {
  const auto found = [](const auto* row) { return row ? std::optional(ToRecipe(*row)) : std::nullopt; };
  return craft == CraftKind::Alchemy ? found(CBook_Elixir_wzTable::GetBook_Elixir_wzPair(id))
                                     : found(CBook_Equip_wzTable::GetBook_Equip_wzPair(id));
}

std::vector<Recipe> RecipesOf(CraftKind craft) {
  std::vector<Recipe> recipes;
  if (craft == CraftKind::Alchemy)
    for (const CBook_Elixir_wzPair& row : CBook_Elixir_wzTable::Rows()) recipes.push_back(ToRecipe(row));
  else
    for (const CBook_Equip_wzPair& row : CBook_Equip_wzTable::Rows()) recipes.push_back(ToRecipe(row));
  return recipes;
}

const CItemCommon* Recipe::Item() const { return RecordOf(item); }

bool Recipe::IsLearned() const {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return false;
  return craft == CraftKind::Alchemy ? hero->m_features.IsLearnElixirBook(id) : hero->m_features.IsLearnEquipBook(id);
}

uint16_t Recipe::MaterialFor(uint16_t chosen) const {
  if (std::ranges::count(*materials, chosen)) return chosen;
  std::vector<uint16_t> sorted = *materials;
  SortItemByNumWithQuality(sorted, needCount);
  return sorted.empty() ? uint16_t{0} : sorted.front();
}

int64_t MoneyOfHero() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  return hero ? hero->m_values.GetAllMoney() : 0;
}

BagCounts::BagCounts() {
  const CItemBag2& bag = CItemBag2::GetInstance();
  for (int32_t place = 0; place < bag.GetNowBagSize(); place++) {
    const SItemBaseInfo& info = bag.GetItemByIndex(place)->itembaseinfo;
    m_counts[info.ustItemID] += info.ustItemCount;
  }
}

int64_t BagCounts::Of(uint16_t id) const {
  const auto found = m_counts.find(id);
  return found == m_counts.end() ? 0 : found->second;
}

std::optional<BlueprintTexts> DescribeBlueprint(const Recipe& recipe) {
  const CItemCommon* item = recipe.equip ? RecordOf(recipe.equip->m_nProductItemID) : nullptr;
  const CItemEquip* equip = item ? item->Equip() : nullptr;
  if (!equip) return std::nullopt;
  BlueprintTexts texts;
  texts.part = TableCommon::GetEquipTitle(equip->ustCanEquipPart);
  texts.wearLevel = equip->ustNeedWearLevel;
  const auto add = [](std::string& text, const std::string& name, int32_t value) {
    if (value > 0) text += name + " " + std::to_string(value) + " ";
  };
  for (const SAttributeData& need : equip->sNeedWearPro)
    add(texts.needs, TableCommon::GetBaseAttriTitle(need.stIndex), need.fVar);
  for (const SAddAttributeStep& step : equip->sAddAttrValue)
    add(texts.attributes, TableCommon::GetFightAttriTitle(step.stAttrIndex), step.stBaseValue);
  texts.affixes =
      UICommon::GetString(eEnumType_Smith_Equip_AffixNum, recipe.equip->ustMinAffixNum, recipe.equip->ustMaxAffixNum);
  return texts;
}

void RecipeNeeds::Show(const Recipe& recipe, uint16_t material) const {
  const int64_t held = CItemBag2::GetInstance().GetItemCount(material), money = MoneyOfHero();
  Label_Material1Name->SetText(NameOf(material));
  Label_Material1Num->SetText(LogicCommon::FormatCommonNumString(held) + "/" +
                              LogicCommon::FormatCommonNumString(recipe.needCount));
  UICommon::SetTextColor(Label_Material1Num, eType_MeetSet1, held >= recipe.needCount);
  Label_Material2Name->SetText(NameOf(kMoneyItem));
  Label_Material2Num->SetText(LogicCommon::FormatMoneyString(money) + "/" +
                              LogicCommon::FormatMoneyString(recipe.needMoney));
  UICommon::SetTextColor(Label_Material2Num, eType_MeetSet1, money >= recipe.needMoney);
}

} // namespace orvane

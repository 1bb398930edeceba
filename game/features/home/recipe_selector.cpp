// Browsing recipes. Nothing is chosen until the player says so.
#include "game/features/home/recipe_selector.h"

#include "game/tables/crafting_tables.h"
#include "game/tables/item_detail.h"
#include "game/ui/ui_common.h"

#include <algorithm>
#include <tuple>

namespace orvane {

static std::string_view Named(const char* before, const Craft& craft) {
  return WidgetNames::Keep(std::string(before) + craft.word);
}

RecipeSelector::RecipeSelector(WidgetSet& set, const Craft& craft)
    : WidgetPart(set), m_craft(craft), m_start(set, Named("Panel_Selector", craft), m_panel),
      m_close(set, Named("Button_CloseSelector", craft)),
      m_list(set, Named("Grid_EntryList", craft), Named("Entry_BluePrint", craft)),
      Label_ItemName(set, "Label_ItemName"), m_needs(set, ""), m_source(set, Named("Button_Source", craft)),
      m_select(set, Named("Button_Select", craft)) {
  using Text = std::pair<std::string_view, Bound<Label>*>;
  const auto add = [&](std::initializer_list<Text> texts) {
    for (const auto& [name, label] : texts) set.Add({name, {}, &KindOf<Label>(), label});
  };
  if (craft.kind == CraftKind::Alchemy)
    add({{"Label_ItemDesc", &Label_ItemDesc}, {"Label_ItemEffect", &Label_ItemEffect}});
  else
    add({{"Label_ItemType", &Label_ItemType},
         {"Label_EquipReq", &Label_EquipReq},
         {"Label_BaseAttribut", &Label_BaseAttribut},
         {"Label_AffixAttribut", &Label_AffixAttribut}});
}

void RecipeSelector::InitData(std::function<void(int32_t)> choose, std::function<void(const Recipe&)> goToShop) {
  Close();
  m_close.OnClick([this] { Close(); });
  m_list.OnCreate([this](RecipeRow& row) { row.OnClick([this, &row] { Browse(row.RecipeID, false); }); });
  m_select.OnClick([this, choose = std::move(choose)] {
    Close();
    choose(m_shown);
  });
  m_source.OnClick([this, goToShop = std::move(goToShop)] {
    if (const auto recipe = FindRecipe(m_craft.kind, m_shown)) goToShop(*recipe);
  });
}

void RecipeSelector::Show(uint16_t material) {
  m_material = material;
  m_panel.SetActive(true);
  Browse(m_shown, true);
}

void RecipeSelector::Refresh() {
  if (m_panel && m_panel->ActiveSelf()) Browse(m_shown, false);
}

// What he has learned, the best first; then the others, the best last.
static std::vector<Recipe> SortedRecipes(CraftKind craft) {
  struct Ranked {
    std::tuple<bool, bool, int32_t, int32_t> rank;
    Recipe recipe;
  };
  std::vector<Ranked> ranked;
  for (const Recipe& recipe : RecipesOf(craft)) {
    const CItemCommon* item = recipe.Item();
    const bool learned = recipe.IsLearned();
    const int32_t quality = item ? item->ustLevel : 0;
    ranked.push_back({{!learned, !item, learned ? -quality : quality, recipe.id}, recipe});
  }
  std::ranges::sort(ranked, {}, &Ranked::rank);
  std::vector<Recipe> recipes;
  for (const Ranked& entry : ranked) recipes.push_back(entry.recipe);
  return recipes;
}

void RecipeSelector::Browse(int32_t recipe, bool resetScroll) {
  const std::vector<Recipe> recipes = SortedRecipes(m_craft.kind);
  auto shown = std::ranges::find(recipes, recipe, &Recipe::id);
  if (shown == recipes.end()) shown = recipes.begin();
  m_shown = recipes.empty() ? 0 : shown->id;
  const BagCounts bag;
  m_list.Fill(recipes.size(), [&](RecipeRow& row, size_t i) { ShowRow(row, recipes[i], bag); });
  if (resetScroll) UICommon::ResetPosition_ScrollViewInParent(m_list.GetObject());
  if (!recipes.empty()) ShowRecipe(*shown);
}

// The dot marks what could be begun at once.
void RecipeSelector::ShowRow(RecipeRow& row, const Recipe& recipe, const BagCounts& bag) const {
  row.RecipeID = recipe.id;
  UICommon::ClearItemIcon(row.ItemBaseIcon, true, false);
  UICommon::SetItemBaseIcon(row.ItemBaseIcon, recipe.item,
                            {.eMeetColor = eType_MeetSet1, .bSelected = recipe.id == m_shown, .bShowItemName = true});
  const auto isThere = [&](uint16_t material) { return bag.Of(material) >= recipe.needCount; };
  UICommon::ShowAlertEx(&row.Object(), recipe.IsLearned() && MoneyOfHero() >= recipe.needMoney &&
                                           std::ranges::any_of(*recipe.materials, isThere));
}

void RecipeSelector::ShowRecipe(const Recipe& recipe) const {
  if (!ShowProduct(recipe)) return;
  const bool learned = recipe.IsLearned();
  m_source.SetActive(!learned);
  m_select.SetActive(learned);
  m_needs.Show(recipe, recipe.MaterialFor(m_material));
}

bool RecipeSelector::ShowProduct(const Recipe& recipe) const {
  const CItemCommon* item =
      recipe.equip ? CItemDetail::GetTheItemDetail().GetItemByID(recipe.equip->m_nProductItemID) : recipe.Item();
  const auto blueprint = DescribeBlueprint(recipe);
  if (!item || (recipe.equip && !blueprint)) return false;
  Label_ItemName->SetText(item->strItemName);
  if (!blueprint) {
    Label_ItemDesc->SetText(item->strItemDesc);
    Label_ItemEffect->SetText(recipe.elixir->m_strEffect);
    return true;
  }
  Label_ItemType->SetText(blueprint->part);
  Label_EquipReq->SetText(blueprint->needs + "等级 " + std::to_string(blueprint->wearLevel) + " ");
  Label_BaseAttribut->SetText(blueprint->attributes);
  Label_AffixAttribut->SetText(blueprint->affixes);
  return true;
}

} // namespace orvane

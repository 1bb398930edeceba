// Recipes and their materials.
#include "game/data/synthesis.h"

#include "engine/core/text.h"
#include "game/slots/hero_view.h"
#include "platform/single_instance.h"

namespace orvane {

// Keeps recipes by the item they make and, the other way round, the items that each material goes
// into. AnalysusMaterials fills the recipe and the material lists together, so it must run before
// AddHCItemCfg, which stores a copy of the recipe. Questions about the bag then go from an item to
// its material entry, and from there to the recipes.
static constexpr uint16_t kNoItem = 0xFFFF;

CHeChengMgr& CHeChengMgr::Instance() { return SingleInstance<CHeChengMgr>(); }

bool CHeChengMgr::AddHCItemCfg(const CHC_Item& recipe) { return m_dicHCItemList.Add(recipe.m_ustItemID, recipe); }

// The recipe needs its m_ustItemID beforehand, since AddHCItemToMaterial refuses 0xFFFF.
bool CHeChengMgr::AnalysusMaterials(std::string_view text, CHC_Item& recipe) {
  uint16_t& count = recipe.m_ustNeedMaterialCount;
  count = 0;
  for (std::string_view segment : Split(text, '|')) {
    const size_t link = segment.find('*');
    // A segment without '*' ends the reading as a success, and what came before it stays counted.
    if (link == std::string_view::npos) return true;
    const uint16_t material = ParseNumber<uint16_t>(segment.substr(0, link)).value_or(0);
    recipe.m_ustArrHCMaterial[count] = material;
    recipe.m_ustArrHCMaterialCount[count] = ParseNumber<uint16_t>(segment.substr(link + 1)).value_or(0);
    // A refused material has been written to its place but is not counted, so readers that go by
    // the count pass it over.
    if (!AddHCItemToMaterial(material, recipe.m_ustItemID)) return false;
    // Stops here because a sixth material would be written past the arrays.
    if (++count == emHC_MaxItemNeedMaterialCount) return false;
  }
  return true;
}

bool CHeChengMgr::AddHCItemToMaterial(uint16_t materialId, uint16_t itemId) {
  if (materialId == kNoItem || itemId == kNoItem) return false;
  CHC_Material& material = m_dicHCMaterial[materialId];
  material.m_ustMaterialID = materialId;
  // Asked before Contains, so a full list gives false even for an item that is in it.
  if (material.m_ustCanHCItemCount == emHC_MaxMaterialHCItemCount) return false;
  if (!material.Contains(itemId)) material.m_ustArrHCItemID[material.m_ustCanHCItemCount++] = itemId;
  return true;
}

const CHC_Item* CHeChengMgr::GetHCItemCfg(uint16_t itemId) const {
  return itemId == kNoItem ? nullptr : m_dicHCItemList.Find(itemId);
}

const CHC_Item* CHeChengMgr::GetHCItemCfgbyMaterialsID(uint16_t materialId) const {
  if (materialId == kNoItem) return nullptr;
  for (const auto& [itemId, recipe] : m_dicHCItemList)
    if (recipe.m_emHCType == emHC_Gem && recipe.m_ustArrHCMaterial[0] == materialId) return &recipe;
  return nullptr;
}

bool CHeChengMgr::CheckMaterialCanHeCheng(uint16_t materialId, uint16_t itemId) const {
  const CHC_Material* material = GetHCMaterialCfg(materialId);
  return material && itemId != kNoItem && material->Contains(itemId);
}

uint16_t CHeChengMgr::GetNeedMaterialCount(uint16_t itemId) const {
  const CHC_Item* recipe = GetHCItemCfg(itemId);
  return recipe ? recipe->m_ustNeedMaterialCount : uint16_t{0};
}

bool CHeChengMgr::GetHCItemByType(emHeCheng kind, OrderedMap<int32_t, const CHC_Item*>& recipes) const {
  // Unlike in GetNowCanCOFItemList, emHC_MAX is refused here and does not mean all kinds.
  if (kind < 0 || kind >= emHC_MAX) return false;
  for (const auto& [itemId, recipe] : m_dicHCItemList)
    if (recipe.m_emHCType == kind) recipes[static_cast<int32_t>(recipes.size())] = &recipe;
  return true;
}

const std::vector<const CHC_Item*>& CHeChengMgr::GetNowCanCOFItemList(emHeCheng kind) {
  std::vector<const CHC_Item*>& list = m_listNowCanCOFItemList;
  list.clear();
  const HeroView* hero = HeroView::Get();
  const std::vector<uint16_t>* bag = hero ? hero->GetBagItems() : nullptr;
  if (!bag || kind > emHC_MAX) return list;
  for (uint16_t item : *bag) {
    const CHC_Material* material = GetHCMaterialCfg(item);
    for (int i = 0; material && i < material->m_ustCanHCItemCount; i++) {
      // Null when a material names an item whose recipe was not added.
      const CHC_Item* recipe = GetHCItemCfg(material->m_ustArrHCItemID[i]);
      const bool fits = recipe && (kind == emHC_MAX || recipe->m_emHCType == kind);
      // A recipe with two of its materials in the bag is met twice but listed once.
      if (fits && std::ranges::count(list, recipe) == 0) list.push_back(recipe);
    }
  }
  // Stable, so recipes with the same sort index stay in the order of the bag.
  std::ranges::stable_sort(list, {}, [](const CHC_Item* recipe) { return recipe->m_unSortIndex; });
  return list;
}

bool CHeChengMgr::CheckIsCanHeCheng(uint16_t itemId) const {
  const HeroView* hero = HeroView::Get();
  if (!hero) return true;
  const CHC_Item* recipe = GetHCItemCfg(itemId);
  if (!recipe || !hero->GetBagItems()) return false;
  // Compares materials only, not m_unConsumeMoney: for "101*2|102*3", two of each is not enough.
  for (int i = 0; i < recipe->m_ustNeedMaterialCount; i++)
    if (hero->GetItemCount(recipe->m_ustArrHCMaterial[i]) < recipe->m_ustArrHCMaterialCount[i]) return false;
  return true;
}

} // namespace orvane

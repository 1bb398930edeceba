// Recipes that make an item from others, and what the hero's bag is enough for.
#pragma once
#include "engine/core/ordered_map.h"

#include <algorithm>
#include <array>
#include <cstdint>
#include <string_view>
#include <vector>

namespace orvane {

enum emHeCheng : int32_t {
  emHC_Gem,
  emHC_Weapon,
  emHC_Armour,
  emHC_Restore,
  emHC_Material,
  emHC_Other,
  emHC_MAX, // none; in questions it stands for all of them

  emHC_MaxItemNeedMaterialCount = 5,
  emHC_MaxMaterialHCItemCount = 5
};

struct CHC_Item {
  CHC_Item() { m_ustArrHCMaterial.fill(0xFFFF); }

  bool m_bIsAlwaysDis = false;   // shown even when nothing can be made
  uint16_t m_ustItemID = 0xFFFF; // what it makes
  emHeCheng m_emHCType = emHC_MAX;
  std::array<uint16_t, emHC_MaxItemNeedMaterialCount> m_ustArrHCMaterial, m_ustArrHCMaterialCount{};
  uint16_t m_ustNeedMaterialCount = 0; // how many of these are in use
  uint32_t m_unConsumeMoney = 0;
  uint8_t m_bySuccessRate = 0;
  uint32_t m_unSortIndex = 0;
  uint16_t m_unFormulaID = 0xFFFF;
};

// The recipes that use a material.
struct CHC_Material {
  CHC_Material() { m_ustArrHCItemID.fill(0xFFFF); }
  bool Contains(uint16_t itemId) const { return std::ranges::count(m_ustArrHCItemID, itemId) > 0; }

  uint16_t m_ustMaterialID = 0xFFFF;
  std::array<uint16_t, emHC_MaxMaterialHCItemCount> m_ustArrHCItemID;
  uint16_t m_ustCanHCItemCount = 0;
};

class CHeChengMgr {
public:
  static CHeChengMgr& Instance();

  bool AddHCItemCfg(const CHC_Item& recipe); // once its materials are known; the first one of an item stays
  // "101*2|102*3" into the recipe, and the recipe into the lists of its materials. False when a material is in too many
  // recipes, and after the fifth material, though all five are stored.
  bool AnalysusMaterials(std::string_view text, CHC_Item& recipe);
  bool AddHCItemToMaterial(uint16_t materialId, uint16_t itemId);

  const CHC_Item* GetHCItemCfg(uint16_t itemId) const;
  const CHC_Material* GetHCMaterialCfg(uint16_t materialId) const { return m_dicHCMaterial.Find(materialId); }
  const CHC_Item* GetHCItemCfgbyMaterialsID(uint16_t materialId) const; // the gem that is made from it first of all
  bool CheckMaterialCanHeCheng(uint16_t materialId, uint16_t itemId) const;
  uint16_t GetNeedMaterialCount(uint16_t itemId) const;
  bool GetHCItemByType(emHeCheng kind, OrderedMap<int32_t, const CHC_Item*>& recipes) const; // numbered as they come

  // The recipes that the hero has a material of, by their sort index. The list stands until the next call.
  const std::vector<const CHC_Item*>& GetNowCanCOFItemList(emHeCheng kind);
  bool CheckIsCanHeCheng(uint16_t itemId) const; // he has all it takes; true while there is no hero

private:
  OrderedMap<uint16_t, CHC_Item> m_dicHCItemList;
  OrderedMap<uint16_t, CHC_Material> m_dicHCMaterial;
  std::vector<const CHC_Item*> m_listNowCanCOFItemList;
};

} // namespace orvane

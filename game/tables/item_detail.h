// All items, skills and statuses of the game: the item file "ini/item", read once at the start and never changed.
//
//   if (const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(id)) name = item->strItemName;
#pragma once
#include "engine/core/ordered_map.h"
#include "engine/formats/ini_manager.h"
#include "game/tables/item_records.h"
#include "platform/math.h"

#include <deque>
#include <memory>
#include <unordered_map>
#include <vector>

namespace orvane {

enum enumItemParam : int32_t { // which ids belong to what
  StartID_Skill = 1000,
  EndID_Skill = 2399,
  StartID_Status = 2400,
  EndID_Status = 3699,
  StartID_Material = 3700,
  EndID_Material = 5699,
  StartID_Restore = 5700,
  EndID_Restore = 6699,
  StartID_Weapon = 7700,
  EndID_Weapon = 10699,
  StartID_Armour = 10700,
  EndID_Armour = 12699,
  StartID_Task = 12900,
  EndID_Task = 19999,
  StartID_SkillEx1 = 61001,
  EndID_SkillEx1 = 64000,
  MaxLevel_Status = 11,
};

class CItemDetail : public IniWrapper {
public:
  static constexpr uint16_t c_none = 0xFFFF; // no item, and no suit

  static CItemDetail& GetTheItemDetail();
  static std::shared_ptr<IniWrapper> CreateIni();

  void Load(std::string_view bytes) override;
  void LoadFile(const std::string& path) override;
  void Clear() override;

  const CItemCommon* GetItemByID(int32_t id) const; // null for an unknown one
  const CItemCommon* GetItemByName(const std::string& name) const;
  const CItemSkill* GetSkillByID(int32_t id) const;
  const CItemStatus* GetStatus(int32_t id, int32_t level) const;
  const CItemEquip* GetEquip(int32_t id) const;

  emDanYaoShowType GetItemDanYaoType(uint16_t id) const;
  bool IsDanYaoItem(uint16_t id) const { return GetItemDanYaoType(id) != emDanYaoShowType::eType_None; }
  const std::vector<uint16_t>& GetDanYaoItemIDList(emDanYaoShowType type) const;

  uint16_t GetSuitID(uint16_t partId) const;
  static bool IsNormalAttackSkillByID(int32_t skillId) { return skillId == 1301; }

  // The mark that colours an item's name. Without a quality it is the item's own.
  std::string GetQualityColor(int32_t itemId, int32_t quality) const;

  // By the word for it in readable tables; -1 for none.
  static int32_t GetItemTypeByString(std::string_view text);

private:
  template <class T> bool ReadRecord(std::deque<T>& store, std::string_view texts, size_t offset);
  bool ReadRecord(std::string_view texts, int32_t offset);
  bool AddToMap(const CItemCommon& item);

  // Records by kind. They never move, so that all else can point to them.
  std::deque<CItemCommon> m_items;
  std::deque<CItemEquip> m_equips;
  std::deque<CItemSkill> m_skills;
  std::deque<CItemStatus> m_statuses;
  std::deque<CItemReel> m_reels;
  std::deque<CCreateMaterial> m_materials;

  std::vector<const CItemCommon*> m_vectorItem;
  std::unordered_map<std::string, const CItemCommon*> m_mapItemCSV;
  std::unordered_map<int32_t, const CItemSkill*> m_mapSkill;
  std::unordered_map<int32_t, std::vector<const CItemStatus*>> m_mapStatus; // by level
  OrderedMap<emDanYaoShowType, std::vector<uint16_t>> m_dcDanYanItemID;
};

} // namespace orvane

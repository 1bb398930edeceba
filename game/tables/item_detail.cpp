// Reading the item file, and looking things up in it.
#include "game/tables/item_detail.h"

#include "engine/core/debug_custom.h"
#include "engine/core/stream_wrapper.h"
#include "engine/core/text.h"
#include "game/tables/color_configure.h"
#include "platform/files.h"
#include "platform/single_instance.h"

#include <algorithm>

namespace orvane {

// Loads the item file into one store per kind of record and answers lookups by id, name, status
// level and elixir use. Load reads the offsets, ReadRecord picks a store by the type byte and
// decodes the record, and AddToMap enters it in the shared indexes. While a record is decoded, its
// texts are fetched from the block through static members of ItemText, so two loads must not run
// at once. The indexes hold plain pointers into the stores, so both have to be replaced together.
void ItemText::ParseData() {
  // The address is checked first so that the subtraction cannot wrap. In a block of 100 bytes,
  // address 90 with length 20 fails, as only 10 remain.
  const bool inside = address <= s_texts.size() && length <= s_texts.size() - address;
  // The flag stays set until the next record starts, so one bad text condemns the whole record.
  s_isOutside |= !inside;
  assign(inside ? s_texts.substr(address, length) : std::string_view());
}

// A pointer to the rest of the record is safe: the file's reader makes each one by its type.
template <class T> static const T* As(const CItemCommon* item, bool isOne) {
  return isOne ? static_cast<const T*>(item) : nullptr;
}
const CItemEquip* CItemCommon::Equip() const { return As<CItemEquip>(this, IsEquip()); }
const CItemSkill* CItemCommon::Skill() const { return As<CItemSkill>(this, IsSkill()); }
const CItemReel* CItemCommon::Reel() const { return As<CItemReel>(this, IsReel()); }
const CCreateMaterial* CItemCommon::Material() const { return As<CCreateMaterial>(this, IsMaterial()); }

int CItemSkill::GetSkillEffect() const { return ParseNumber<int32_t>(strSkillEffect).value_or(0); }

int CItemSkill::GetGrowValueSum() const {
  int sum = 0;
  for (const SSkillGrowValue& value : sSkillGrowValue) sum += value.stAddValue;
  return sum;
}

// The registry of files shares the one object.
static std::shared_ptr<CItemDetail>& Shared() {
  struct Holder {
    std::shared_ptr<CItemDetail> detail = std::make_shared<CItemDetail>();
  };
  return SingleInstance<Holder>().detail;
}

CItemDetail& CItemDetail::GetTheItemDetail() { return *Shared(); }
std::shared_ptr<IniWrapper> CItemDetail::CreateIni() { return Shared(); }

// Stores and indexes go at once, so no index keeps a dead pointer. Item pointers that callers
// still hold become invalid.
void CItemDetail::Clear() { *this = CItemDetail(); }

void CItemDetail::LoadFile(const std::string& path) {
  std::string bytes;
  // When the file cannot be read, Load is not reached and the earlier content stays.
  if (ReadWholeFile(path, bytes).empty()) Load(bytes);
}

// The file: how many records, where each one begins in the block behind, the size of that block.
void CItemDetail::Load(std::string_view bytes) {
  Clear();
  // Gives slots for ids 0 to 65534. AddToMap refuses 65535, so its write by id stays within them.
  m_vectorItem.assign(c_none, nullptr);
  StreamWrapper stream(bytes);
  std::vector<int32_t> offsets(static_cast<size_t>(stream.ReadCount(4)));
  for (int32_t& offset : offsets) stream.ReadInt(offset);
  const int32_t size = stream.ReadInt();
  const std::string_view texts = stream.GetBytes(stream.GetOffset(), size);
  // Checked before any record is read: a file cut short leaves the tables without items, not half
  // filled.
  if (stream.Failed() || size < 0 || texts.size() != static_cast<size_t>(size))
    return DebugCustom::LogError("item file: it ends too early");

  int32_t damaged = 0;
  // Offsets count from the start of the block, not of the file. A damaged record is counted and
  // the rest are still read.
  for (int32_t offset : offsets) damaged += !ReadRecord(texts, offset);
  if (damaged) DebugCustom::LogError("item file: damaged records: " + std::to_string(damaged));
}

// False when the record is damaged. Types that the game does not know are left out.
bool CItemDetail::ReadRecord(std::string_view texts, int32_t offset) {
  // The type follows id 2, name 6, description 6, cost 4, required level 2 and quality 2, which
  // makes 22 bytes. It must change when those members of CItemCommon do.
  constexpr size_t kTypeAt = 22;
  if (offset < 0 || static_cast<size_t>(offset) + kTypeAt >= texts.size()) return false;
  const size_t at = static_cast<size_t>(offset);
  switch (static_cast<uint8_t>(texts[at + kTypeAt])) {
  case ITEMTYPE_WEAPON:
  case ITEMTYPE_ARMOUR: return ReadRecord(m_equips, texts, at);
  case ITEMTYPE_SKILL:
    if (!ReadRecord(m_skills, texts, at)) return false;
    // The first skill with an id stays in this map, whereas GetItemByID finds the last. The repeat
    // is logged but does not count as damaged.
    if (!m_mapSkill.try_emplace(m_skills.back().ustItemID, &m_skills.back()).second)
      DebugCustom::LogError("AddError itemskill ID=" + std::to_string(m_skills.back().ustItemID));
    return true;
  case ITEMTYPE_STATUS:
    if (!ReadRecord(m_statuses, texts, at)) return false;
    // The level is not in the record: the third one in the file with the same id is level 3, so
    // the order of the file matters.
    m_mapStatus[m_statuses.back().ustItemID].push_back(&m_statuses.back());
    return true;
  case ITEMTYPE_REEL: return ReadRecord(m_reels, texts, at);
  case ITEMTYPE_MATERIAL: return ReadRecord(m_materials, texts, at);
  case ITEMTYPE_STONE:
  case ITEMTYPE_MEDAL:
  // These get no store, so they cannot be looked up; true keeps them out of the damaged count.
  case ITEMTYPE_TOOL: return true;
  default: return static_cast<uint8_t>(texts[at + kTypeAt]) >= ITEMTYPE_MAX || ReadRecord(m_items, texts, at);
  }
}

template <class T> bool CItemDetail::ReadRecord(std::deque<T>& store, std::string_view texts, size_t offset) {
  // Both must be set before the read below, because ParseData uses them during it.
  ItemText::s_texts = texts;
  ItemText::s_isOutside = false;
  const std::string_view rest = texts.substr(offset);
  WireReader reader(reinterpret_cast<const uint8_t*>(rest.data()), static_cast<int>(rest.size()));
  // Built in its final place, since the indexes will keep its address.
  T& record = store.emplace_back();
  reader.Read(record);
  // AddToMap comes last, and it refuses a record before touching any index. So a record that fails
  // is in none of them and can be popped.
  if (!reader.Error() && !ItemText::s_isOutside && AddToMap(record)) {
    static_cast<std::string&>(record.strItemDesc) = ReplaceAll(record.strItemDesc, "\\n", "\n");
    return true;
  }
  store.pop_back();
  return false;
}

// Of two with one name the first is found by it, of two with one id the last.
bool CItemDetail::AddToMap(const CItemCommon& item) {
  if (item.ustItemID == c_none) return false;
  m_mapItemCSV.try_emplace(item.strItemName, &item);
  m_vectorItem[item.ustItemID] = &item;
  const auto use = static_cast<emDanYaoShowType>(item.nAddResult_Type);
  // Leaves out eType_None and values outside the enum, so GetItemDanYaoType reports such items as
  // eType_None.
  if (use > emDanYaoShowType::eType_None && use < emDanYaoShowType::eType_Max)
    m_dcDanYanItemID[use].push_back(item.ustItemID);
  return true;
}

const CItemCommon* CItemDetail::GetItemByID(int32_t id) const {
  return id >= 0 && static_cast<size_t>(id) < m_vectorItem.size() ? m_vectorItem[static_cast<size_t>(id)] : nullptr;
}

const CItemCommon* CItemDetail::GetItemByName(const std::string& name) const {
  const auto found = m_mapItemCSV.find(name);
  return found == m_mapItemCSV.end() ? nullptr : found->second;
}

static bool IsWithin(int32_t id, int32_t first, int32_t last) { return id >= first && id <= last; }

const CItemSkill* CItemDetail::GetSkillByID(int32_t id) const {
  // An id outside both ranges gives null even if a skill with it was loaded; GetItemByID would
  // still find that one.
  if (!IsWithin(id, StartID_Skill, EndID_Skill) && !IsWithin(id, StartID_SkillEx1, EndID_SkillEx1)) return nullptr;
  const auto found = m_mapSkill.find(id);
  return found == m_mapSkill.end() ? nullptr : found->second;
}

const CItemStatus* CItemDetail::GetStatus(int32_t id, int32_t level) const {
  const auto found = m_mapStatus.find(id);
  if (found == m_mapStatus.end() || !IsWithin(id, StartID_Status, EndID_Status)) return nullptr;
  // Levels count from 1 and end at 10, or sooner if fewer were loaded. With 12 records, level 10
  // takes index 9 and level 11 gives null.
  const size_t last = std::min<size_t>(found->second.size(), MaxLevel_Status - 1);
  return level >= 1 && static_cast<size_t>(level) <= last ? found->second[static_cast<size_t>(level) - 1] : nullptr;
}

const CItemEquip* CItemDetail::GetEquip(int32_t id) const {
  const CItemCommon* item = GetItemByID(id);
  return item ? item->Equip() : nullptr;
}

emDanYaoShowType CItemDetail::GetItemDanYaoType(uint16_t id) const {
  for (const auto& [type, ids] : m_dcDanYanItemID)
    if (std::ranges::count(ids, id)) return type;
  return emDanYaoShowType::eType_None;
}

const std::vector<uint16_t>& CItemDetail::GetDanYaoItemIDList(emDanYaoShowType type) const {
  // Static, because the caller gets a reference that must outlive this call.
  static const std::vector<uint16_t> none;
  const auto* ids = m_dcDanYanItemID.Find(type);
  return ids ? *ids : none;
}

uint16_t CItemDetail::GetSuitID(uint16_t partId) const {
  const CItemEquip* equip = GetEquip(partId);
  // A weapon that can share a slot has no suit, whatever its record says; armour always reports
  // its own.
  return equip && (equip->IsExclusive() || equip->IsArmour()) ? equip->sSuitID : c_none;
}

std::string CItemDetail::GetQualityColor(int32_t itemId, int32_t quality) const {
  static const char* const kUnknown = "[ff0000]";
  const CItemCommon* item = GetItemByID(itemId);
  if (!item) {
    DebugCustom::LogWarning("Item中没有此物品：" + std::to_string(itemId));
    return kUnknown;
  }
  if (quality < 1) quality = item->ustLevel;
  // Needs the quality colours to follow each other in their enum, as quality 3 takes the third
  // after CC_CHATCHN_HYPER_QUALITY_0. Above 5 the mark is that of an unknown item.
  return quality > 5 ? kUnknown : CColor_Configure::Instance().getColorString(CC_CHATCHN_HYPER_QUALITY_0 + quality);
}

int32_t CItemDetail::GetItemTypeByString(std::string_view text) {
  // The position is the result, so the order must match enumItemType: "armour" is at 2, as is
  // ITEMTYPE_ARMOUR.
  static constexpr std::string_view g_szItemType[] = {
      "restore", "weapon",   "armour", "skill",  "other", "stone", "status",         "action",
      "reel",    "material", "medal",  "task",   "tool",  "gem",   "createitemrule", "card",
      "crystal", "persue",   "friend", "summon", "pet",   "drome"};
  const auto found = std::ranges::find(g_szItemType, ToLower(text));
  return found == std::end(g_szItemType) ? -1 : static_cast<int32_t>(found - std::begin(g_szItemType));
}

} // namespace orvane

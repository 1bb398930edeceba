// Which manuals fit a need, and which are chosen.
#include "game/features/manuals/manual_choice.h"

#include "game/data/table_common.h"
#include "game/features/heroes/skill_rules.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_list.h"
#include "game/tables/color_configure.h"
#include "game/tables/item_detail.h"
#include "game/tables/manual_table.h"
#include "game/ui/ui_common.h"

#include <algorithm>

namespace orvane {

static const CItemCommon* RecordOf(uint16_t id) { return CItemDetail::GetTheItemDetail().GetItemByID(id); }
static int64_t Held(uint16_t id) { return CItemBag2::GetInstance().GetItemCount(id); }

// --- Needs ---

// Schools of manuals; those from 10 on stand for several. The picture lies in an empty place.
static constexpr struct School {
  int16_t id;
  int32_t first, last; // kinds of manuals
  const char* picture;
} kSchools[] = {{0, 0, 0, "book_dao"},     {1, 1, 1, "book_jian"},     {2, 2, 2, "book_qiang"},
                {3, 3, 3, "book_quan"},    {4, 4, 4, "book_neigong"},  {5, 5, 5, "book_dao"},
                {6, 6, 6, "book_qingong"}, {10, 0, 3, "book_waigong"}, {11, 4, 5, "book_neigong"},
                {12, 6, 6, "book_qingong"}};

static const School* SchoolOf(const SNeedMiji& need) {
  const auto found = std::ranges::find(kSchools, need.stIDorCat, &School::id);
  return found == std::end(kSchools) ? nullptr : found;
}

static bool IsMatchRank(const CItemReel& reel, const SNeedMiji& need) {
  const CMartialCheatsPair* manual = WZ_SkillTool::GetMijiCfgBySkill(reel.ustAddSkillID);
  if (!manual || manual->m_nSkillQuality != need.stRank) return false;
  const School* school = SchoolOf(need);
  return manual->m_nChildTyp == need.stIDorCat ||
         (school && manual->m_nChildTyp >= school->first && manual->m_nChildTyp <= school->last);
}

static bool Fits(const CItemReel& reel, const SNeedMiji& need) {
  switch (need.eNeedMijiType) {
  case SNeedMiji::eType_MijiRank: return IsMatchRank(reel, need);
  case SNeedMiji::eType_MijiID: return reel.ustItemID == need.stIDorCat;
  default: return true;
  }
}

void ManualChoice::ShowNeed(SceneObject* place, const SNeedMiji& need) const {
  std::string title, picture;
  Color color{1, 1, 1, 1};
  const auto colorOf = [](int32_t quality) {
    return CColor_Configure::Instance().getColorex(CC_CHATCHN_HYPER_QUALITY_0 + quality);
  };
  if (need.eNeedMijiType == SNeedMiji::eType_MijiRank) {
    const School* school = SchoolOf(need);
    title = TableCommon::GetSkillRankTitle(need.stRank) + TableCommon::GetPotentialTitle(need.stIDorCat);
    picture = school ? school->picture : kSchools[0].picture;
    color = colorOf(need.stRank);
  } else if (const auto* item = need.eNeedMijiType == SNeedMiji::eType_MijiID
                                    ? RecordOf(static_cast<uint16_t>(need.stIDorCat))
                                    : nullptr) {
    title = item->strItemName;
    picture = item->strIconInItemBag;
    color = colorOf(item->ustLevel);
  }
  if (SceneObject* name = place->Child(UICommon::s_strName)) {
    name->SetActive(true);
    if (auto* label = name->GetComponent<Label>()) label->SetText(title), label->SetColor(color);
  }
  SceneObject* kind = place->Child("Sprite_MijiType");
  if (!kind) return;
  kind->SetActive(true);
  if (const auto* atlases = IconAtlasLogic::GetInstance())
    atlases->SetSpriteInfo(kind->GetComponent<Sprite>(), picture, eShowType_SkillBook, false);
}

// --- Places ---

void ManualChoice::InitData(std::function<Needs()> needs, int32_t noneText, std::function<void()> changed) {
  m_needs = std::move(needs);
  m_noneText = noneText;
  for (int32_t place = 0; place < kPlaces; place++)
    Button_MaterialItem[place].OnClick([this, place] { ClickMaterialMijiItem(place); });
  m_selector.InitData([this, changed = std::move(changed)](const ItemTips& chosen) {
    if (Held(chosen.itemId) > 0) m_chosen[static_cast<size_t>(m_open)] = chosen.itemId;
    changed();
  });
}

void ManualChoice::Clear() {
  m_chosen = {};
  m_selector.Close();
}

void ManualChoice::RefreshSelectedItemIcon(bool withCount) {
  const Needs needs = m_needs();
  for (size_t i = 0; i < m_chosen.size(); i++) {
    SceneObject* place = Button_MaterialItem[static_cast<int32_t>(i)];
    if (!place) continue;
    place->SetActive(i < needs.size());
    if (i >= needs.size()) continue;
    const bool isFilled = Held(m_chosen[i]) > 0;
    if (SceneObject* kind = place->Child("Sprite_MijiType")) kind->SetActive(!isFilled);
    if (isFilled) {
      UICommon::SetItemBaseIcon(place, m_chosen[i],
                                {.nCount = 1, .bIsShowCount = withCount, .bSelected = true, .bShowItemName = true});
    } else {
      UICommon::ClearItemIcon(place, true, true);
      ShowNeed(place, needs[i]);
    }
  }
  if (m_selector.IsOpen()) ClickMaterialMijiItem(m_open);
}

// --- The selector ---

void ManualChoice::ClickMaterialMijiItem(int32_t place) {
  if (static_cast<size_t>(place) >= m_needs().size()) return;
  m_open = place;
  m_selector.Show(SortItemForSelectItem(place), m_noneText, [&](const ManualRow& row, const CCharItem& item) {
    const uint16_t id = item.itembaseinfo.ustItemID;
    UICommon::SetItemBaseIcon(row.ItemBaseIcon, id,
                              {.nCount = Held(id),
                               .bIsShowCount = true,
                               .bSelected = id == m_chosen[static_cast<size_t>(place)],
                               .bShowItemName = true,
                               .bShowItemReqLv = true});
  });
}

int64_t ManualChoice::CountChosen(uint16_t item) const { return std::ranges::count(m_chosen, item); }

// What lies in the place already comes first.
std::vector<const CCharItem*> ManualChoice::SortItemForSelectItem(int32_t place) const {
  const auto idOf = [](const CCharItem* item) { return item->itembaseinfo.ustItemID; };
  const SNeedMiji need = m_needs()[static_cast<size_t>(place)];
  const uint16_t chosen = m_chosen[static_cast<size_t>(place)];
  std::vector<const CCharItem*> manuals = BagItems();
  std::erase_if(manuals, [&](const CCharItem* item) {
    const uint16_t id = idOf(item);
    if (id == chosen) return false;
    const CItemCommon* record = RecordOf(id);
    const CItemReel* reel = record ? record->Reel() : nullptr;
    return !reel || !Fits(*reel, need) || CountChosen(id) >= Held(id);
  });
  std::ranges::stable_sort(manuals, std::greater(),
                           [&](const CCharItem* item) { return std::pair(idOf(item) == chosen, idOf(item)); });
  return manuals;
}

// --- Handing in ---

std::optional<int32_t> ManualChoice::FindFault() const {
  const Needs needs = m_needs();
  const auto isFilled = [](uint16_t id) { return id != 0 && id != 0xFFFF; };
  if (static_cast<size_t>(std::ranges::count_if(m_chosen, isFilled)) != needs.size()) return Incomplete;
  for (const uint16_t id : m_chosen)
    if (RecordOf(id) && CountChosen(id) > Held(id)) return NotInBag;
  for (size_t i = 0; i < std::min(m_chosen.size(), needs.size()); i++) {
    const CItemCommon* record = RecordOf(m_chosen[i]);
    const CItemReel* reel = record ? record->Reel() : nullptr;
    if (!reel) return NoManual;
    if (!Fits(*reel, needs[i])) return WrongManual;
  }
  return std::nullopt;
}

} // namespace orvane

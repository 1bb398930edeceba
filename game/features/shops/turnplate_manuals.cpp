// He has what he carries, what lies in his warehouse, and what he has learned.
#include "game/features/shops/turnplate_manuals.h"

#include "game/features/heroes/skill_rules.h"
#include "game/features/items/item_list.h"
#include "game/features/items/item_tips.h"
#include "game/tables/bag_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/manual_table.h"
#include "game/ui/ui_common.h"

#include <set>

namespace orvane {

static const CMartialCheatsPair* ManualOf(uint16_t itemId) {
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(itemId);
  const CItemReel* reel = item ? item->Reel() : nullptr;
  return reel ? WZ_SkillTool::GetMijiCfgBySkill(reel->ustAddSkillID) : nullptr;
}

using Rank = CLotteryItem_wzTable::ManualRank;

static std::optional<Rank> RankManual(uint16_t itemId) {
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(itemId);
  const CItemReel* reel = item ? item->Reel() : nullptr;
  if (!reel) return {};
  if (const CMartialCheatsPair* manual = ManualOf(itemId))
    return Rank{item->ustLevel, 2, manual->m_nSkillQuality, manual->m_nChildTyp};
  return Rank{item->ustLevel, CItemDetail::GetTheItemDetail().GetSkillByID(reel->ustAddSkillID) ? 1 : 0};
}

static std::set<uint16_t> HeldItems() {
  std::set<uint16_t> ids;
  for (const auto& items : {BagItems(), StorageItems()})
    for (const CCharItem* item : items) ids.insert(item->itembaseinfo.ustItemID);
  return ids;
}

void WireTurnplateManuals(TurnplateManualRows& rows) {
  CLotteryItem_wzTable::s_rankManual = RankManual;
  rows.OnCreate(
      [](Entry_LotteryItemPreviewCtrl& row) { row.OnClick([&row] { ShowItemInfo({.itemId = row.ItemID}); }); });
}

void FillTurnplateManuals(TurnplateManualRows& rows) {
  const auto manuals = CLotteryItem_wzTable::GetLotteryMijiSorted();
  const std::set<uint16_t> held = HeldItems();
  rows.Fill(manuals.size(), [&](Entry_LotteryItemPreviewCtrl& row, size_t i) {
    const CMartialCheatsPair* manual = ManualOf(manuals[i]);
    row.ItemID = manuals[i];
    UICommon::SetItemBaseIcon(row.ItemBaseIcon, manuals[i], {.eMeetColor = eType_MeetSet1, .bShowItemName = true});
    row.Label_Owned.SetActive(held.contains(manuals[i]) ||
                              (manual && WZ_SkillTool::Miji_IsActivated(manual->m_nMijiId)));
  });
  UICommon::ResetPosition_ScrollViewInParent(rows.GetObject());
}

} // namespace orvane

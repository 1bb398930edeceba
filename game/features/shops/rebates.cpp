// How far the player is with each rebate.
#include "game/features/shops/rebates.h"

#include "engine/core/share.h"
#include "game/features/items/item_tips.h"
#include "game/slots/hero_view.h"
#include "game/tables/item_detail.h"
#include "game/tables/offer_tables.h"
#include "game/tables/text_ids/shops.h"
#include "game/ui/ui_common.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"

#include <algorithm>

namespace orvane {

// Compares the player's recharge total with the sum each rebate asks for, and shows it as under
// way, ready to claim or already taken. FillRebates writes the rows, and GiveRebates sets the
// clicks of a row, which find their rebate by the id that ShowRebate stored in it.
static bool IsReached(const CRebates_wzPair& rebate) { return RechargeTotal::GetInstance().yuan >= rebate.m_nRmb; }

// The hero's variable under m_nTaskID must still be 0; any other value rules the claim out.
static bool IsClaimable(const CRebates_wzPair& rebate) {
  const HeroView* hero = HeroView::Get();
  return hero && IsReached(rebate) && hero->GetCharVar(rebate.m_nTaskID) == 0;
}

bool HasRebate() { return !RowsWhere(CRebates_wzTable::GetRebatesList(), IsClaimable).empty(); }

static void ShowRebate(Entry_RebatesItemCtrl& row, const CRebates_wzPair& rebate) {
  row.RebatesCsvID = rebate.m_nID;
  size_t place = 0;
  for (const Bound<SceneObject>* slot : {&row.Item1, &row.Item2}) {
    const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(rebate.ustItemIDs[place]);
    // An id without an item hides its slot, so a rebate may give fewer than two things.
    slot->SetActive(item);
    if (item)
      UICommon::SetItemBaseIcon(*slot, item->ustItemID,
                                {.nQuality = item->ustLevel,
                                 .nCount = rebate.ustItemCounts[place],
                                 .bIsShowCount = true,
                                 .eMeetColor = eType_MeetSet1});
    place++;
  }
  const int32_t total = RechargeTotal::GetInstance().yuan;
  const bool isReached = IsReached(rebate), isClaimable = IsClaimable(rebate);
  // With 100 asked for, a total of 60 shows the slider, 60/100 and the missing 40. From 100 on
  // these vanish, and either the button or the taken sign appears.
  row.Sprite_HasGet.SetActive(isReached && !isClaimable);
  row.Button_Buy.SetActive(isClaimable);
  row.Slider_Rebates.SetActive(!isReached);
  row.Slider_Rebates->SetValue(ShareOf(total, rebate.m_nRmb));
  row.Label_RebatesVar.SetActive(!isReached);
  row.Label_RebatesVar->SetText(std::to_string(total) + "/" + std::to_string(rebate.m_nRmb));
  row.Label_ItemDescripts.SetActive(!isReached);
  // Subtracted in 64 bits. Once the sum is reached the difference is 0 or less, but the label is
  // then hidden.
  row.Label_ItemDescripts->SetText(UICommon::GetString(eEnumType_WZ_RebatesItem_Tips, int64_t{rebate.m_nRmb} - total));
}

void FillRebates(RebateRows& rows) {
  const auto rebates = CRebates_wzTable::GetRebatesList();
  rows.Fill(rebates.size(), [&](Entry_RebatesItemCtrl& row, size_t i) { ShowRebate(row, rebates[i]); });
}

void GiveRebates(Entry_RebatesItemCtrl& row) {
  row.Button_Buy.OnClick([&row] {
    const CRebates_wzPair* rebate = CRebates_wzTable::GetRebates_wzPair(row.RebatesCsvID);
    // Tested again at the click, because the row may have been drawn before the rebate was
    // claimed.
    if (rebate && IsClaimable(*rebate)) SendValues<Msg_C_S_Req_Tesk_Rebates>(rebate->m_nID);
  });
  size_t place = 0;
  for (const Bound<SceneObject>* slot : {&row.Item1, &row.Item2}) {
    // The place is copied into each handler; by reference both would share a counter that is gone
    // when the click comes.
    slot->OnClick([&row, place] {
      if (const CRebates_wzPair* rebate = CRebates_wzTable::GetRebates_wzPair(row.RebatesCsvID))
        ShowItemInfo({.itemId = rebate->ustItemIDs[place]});
    });
    place++;
  }
}

} // namespace orvane

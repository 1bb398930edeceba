// Comparing what is needed with what the player has.
#include "game/features/items/costs.h"

#include "game/core/logic_common.h"
#include "game/features/items/item_bag.h"
#include "game/features/reply_row.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/items.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"

#include <algorithm>
#include <tuple>

namespace orvane {

static bool HasEnough(int64_t held, int64_t needed, const std::string& what) {
  if (held < needed) Say(what + "*" + std::to_string(needed - held));
  return held >= needed;
}

int64_t HeldSilver() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  return hero ? hero->m_values.GetAllSliver() : 0;
}

bool HaveThisMoney(int64_t nNeed) {
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  return player && HasEnough(player->m_values.GetAllMoney(), nNeed, UICommon::GetString(eEnumType_NotMoney));
}

bool HaveThisSilver(int64_t nNeed) {
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  return player && HasEnough(player->m_values.GetAllSliver(), nNeed, UICommon::GetString(eEnumType_NotSilver));
}

bool HaveThisItem(uint16_t ustItemID, int64_t nCnt) {
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(ustItemID);
  return item && CMainRolePlayer::Get() &&
         HasEnough(CItemBag2::GetInstance().GetItemCount(ustItemID), nCnt,
                   UICommon::GetString(eEnumType_Missing) + std::string(item->strItemName));
}

static std::string CostColour(bool isEnough) {
  return UICommon::GetString(isEnough ? eEnumType_WZ_LearnSkillCurrencySatisfied_Color
                                      : eEnumType_WZ_LearnSkillCurrencyNotSatisfied_Color);
}

std::string HaveAndNeed(int64_t held, int64_t needed, bool isShort) {
  const auto write = [=](int64_t count) {
    return isShort ? LogicCommon::FormatCommonNumString(count) : std::to_string(count);
  };
  return FormatText("[{0}]{1}[-]/{2}", {CostColour(held >= needed), write(held), write(needed)});
}

std::string HaveAndNeedInOneColour(int64_t held, int64_t needed) {
  return FormatText("[{0}]{1}/{2}", {CostColour(held >= needed), held, needed});
}

void SortItemByNumWithQuality(std::vector<uint16_t>& ids, int32_t nNeedNum) {
  using Rank = std::tuple<int64_t, bool, int32_t>;
  std::vector<std::pair<Rank, uint16_t>> ranked;
  for (uint16_t id : ids) {
    const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(id);
    const int64_t held = CItemBag2::GetInstance().GetItemCount(id);
    ranked.push_back({{nNeedNum < 1 ? held : held >= nNeedNum, item != nullptr, item ? item->ustLevel : 0}, id});
  }
  std::ranges::stable_sort(ranked, std::greater(), [](const auto& entry) { return entry.first; });
  std::ranges::transform(ranked, ids.begin(), [](const auto& entry) { return entry.second; });
}

} // namespace orvane

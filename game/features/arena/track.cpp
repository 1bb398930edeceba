#include "game/features/arena/track.h"

#include "game/data/server_time.h"
#include "game/data/time_text.h"
#include "game/tables/text_ids/arena.h"
#include "game/ui/ui_common.h"

#include <algorithm>

namespace orvane {

void TrackRow::OnCreated() {
  Row::OnCreated();
  SceneObject* const slots[] = {Item1, Item2, Item3, Item4};
  for (size_t i = 0; i < std::size(slots); i++) rewards[i].Attach(slots[i], slots[i]);
}

static void ShowLevel(TrackRow& row, const Track& track, const TrackLevel& level) {
  row.Label_Level->SetText(std::to_string(level.level));
  for (size_t i = 0; i < std::size(row.rewards); i++) {
    const TrackReward reward = i < level.rewards.size() ? level.rewards[i] : TrackReward();
    const bool isKnown = row.rewards[i].Show(reward.item.ustItemId, reward.item.nItemCount,
                                             {.isLocked = track.level < level.level || !reward.isOwned,
                                              .isClaimed = track.claimed >= level.level && reward.isOwned});
    if (i > 0) row.rewards[i].SetActive(isKnown);
  }
}

// Down by a row for each claimed level after the first, so that the last four are always seen.
static void ScrollToClaimed(SceneObject* list, int32_t claimed) {
  std::vector<const SceneObject*> rows;
  for (const SceneObject* row : list->Children())
    if (row->ActiveSelf() && row->GetComponent<TrackRow>()) rows.push_back(row);
  constexpr int32_t kSeen = 4;
  const int32_t last = std::max(static_cast<int32_t>(rows.size()) - kSeen, 0);
  const auto first = static_cast<size_t>(std::clamp(claimed - 1, 0, last));
  if (first == 0) return;
  const float way = rows[first]->LocalPosition().y - rows.front()->LocalPosition().y;
  UICommon::SetScrollViewPos(list, 0, way);
  if (auto* view = list->GetComponentAbove<ScrollView>()) view->UpdatePosition(); // a tall screen sees more of them
}

void TrackUI::Show(const Track& track, bool toStart) {
  const auto find = [&](int32_t level) {
    const auto found = std::ranges::find(track.levels, level, &TrackLevel::level);
    return found == track.levels.end() ? nullptr : &*found;
  };
  const TrackLevel *present = find(track.level), *next = find(track.level + 1);
  const int32_t from = present ? present->needed : 0, points = track.points - from;
  const int32_t span = next ? next->needed - from : 0;
  Label_Level->SetText(std::to_string(track.level));
  Label_Exp->SetText(next ? std::to_string(points) + "/" + std::to_string(span) : "Max");
  Progress_Exp->SetValue(span > 0 ? static_cast<float>(points) / static_cast<float>(span) : 1);

  std::vector<const TrackLevel*> listed;
  for (const TrackLevel& level : track.levels)
    if (level.isListed) listed.push_back(&level);
  Grid_ItemList.Fill(listed.size(), [&](TrackRow& row, size_t i) { ShowLevel(row, track, *listed[i]); });
  if (!toStart || !Grid_ItemList.GetObject()) return;
  UICommon::ResetPosition_ScrollViewInParent(Grid_ItemList.GetObject());
  ScrollToClaimed(Grid_ItemList.GetObject(), track.claimed);
}

void TrackUI::ShowGains(const ItemCounts& atOnce, const ItemCounts& altogether) {
  FillRewards(Grid_AllItemList, atOnce);
  FillRewards(Grid_GetItemList, altogether);
  for (const auto* list : {&Grid_AllItemList, &Grid_GetItemList})
    UICommon::ResetPosition_ScrollViewInParent(list->GetObject());
}

void MoveToX(SceneObject* widget, float x) {
  if (widget) widget->SetLocalPosition({x, widget->LocalPosition().y, widget->LocalPosition().z});
}

std::string SeasonTimeLeft(int64_t end) {
  const CServerTime& clock = CServerTime::Instance();
  const TimeSpan left = std::max(clock.secondToDataTime(end) - clock.GetServerTime(), TimeSpan());
  if (left < TimeSpan::FromDays(1)) return FormatTimeSpan(left, "hh:mm:ss");
  const int64_t hours = left.TotalSeconds() / 3600;
  return UICommon::GetString(eEnumType_Time_Day, hours / 24, hours % 24);
}

} // namespace orvane

// A track of levels that points lead along, the arena's or the secret realm's. Each level has a reward for everybody,
// and more for those who have paid. The window fills in a Track from its table and the hero's record:
//
//   struct MyUI : WidgetSet { TrackUI Track{*this}; };
//   m_ui.Track.Show(track, toStart);
//   m_ui.Track.ShowGains(atOnce, altogether);              // in the panel that sells the rest
#pragma once
#include "game/features/arena/reward_cells.h"
#include "game/tables/cell_reader.h"
#include "game/tables/shared_records.h"

#include <vector>

namespace orvane {

struct TrackReward {
  SRefundMaterial item;
  bool isOwned = true; // for everybody, or paid
};

struct TrackLevel {
  int32_t level = 0, needed = 0; // points, from the start of the track
  bool isListed = true;
  std::vector<TrackReward> rewards; // four at most
};

struct Track {
  int32_t level = 0, claimed = 0, points = 0;
  std::vector<TrackLevel> levels; // in their order
};

struct TrackRow : Row {
  WIDGETS(Label, Label_Level);
  SLOTS(Item1, Item2, Item3, Item4); // some layouts have but three
  RewardSlot rewards[4];

protected:
  void OnCreated() override;
};

struct TrackUI : WidgetPart {
  using WidgetPart::WidgetPart;
  WIDGETS(Label, Label_Level, Label_Exp);
  WIDGETS(Slider, Progress_Exp);
  ROWS(TrackRow, Grid_ItemList, Entry_BwRewardItem);
  ROWS(Entry_BuyVipGetAllIemCtrl, Grid_AllItemList, Entry_BuyVipGetAllIem); // what paying brings at once
  ROWS(Entry_BuyVipGetAllIemCtrl, Grid_GetItemList, Entry_NeedIem);         // and on the whole track

  void Show(const Track& track, bool toStart); // the list opens where he has claimed last
  void ShowGains(const ItemCounts& atOnce, const ItemCounts& altogether);
};

void MoveToX(SceneObject* widget, float x); // among its neighbours, some of which may be hidden

std::string SeasonTimeLeft(int64_t end); // in seconds of the server: "03:04:05", or days and hours

} // namespace orvane

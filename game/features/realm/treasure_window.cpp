// The cabinet, and the sum of what stands in it.
#include "game/features/realm/treasure_window.h"

#include "engine/core/text.h"
#include "game/features/heroes/treasures.h"
#include "game/ui/order_name.h"
#include "game/ui/ui_common.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"

#include <algorithm>

namespace orvane {

void WZ_Home_TreasureLogic::InitData() {
  m_ui.Sheet.InitData();
  m_ui.Panel_Summary.SetActive(false);
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_ui.Button_Total.OnClick([this] { ShowSummary(); });
  m_ui.Button_CloseSummary.OnClick([this] { m_ui.Panel_Summary.SetActive(false); });
  m_ui.Grid_TreasureList.OnCreate(
      [this](Entry_TreasureItemCtrl& row) { row.OnClick([this, &row] { ClickTreasure(row._byIndex); }); });
}

void WZ_Home_TreasureLogic::Open(int32_t) {
  if (!IsShow()) SetVisible(true);
  Refresh();
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_TreasureList.GetObject());
}

void WZ_Home_TreasureLogic::Clear() {
  m_ui.Sheet.Close();
  m_ui.Panel_Summary.SetActive(false);
}

bool WZ_Home_TreasureLogic::HasAlert(int32_t) const {
  for (const CTreasurePair& row : CTreasureTable::Rows())
    if (Treasure(row).CanRise()) return true;
  return false;
}

// The list sorts its rows by it: what can become his, what may rise, what else is his, and the others.
static std::string SortName(const Treasure& treasure) {
  const bool isReady = treasure.HasFragments() && !treasure.IsFull();
  const char group = treasure.IsHis() ? (isReady ? 'b' : 'c') : (isReady ? 'a' : 'd');
  return OrderName(group, treasure.row->m_nID - treasure.row->m_nQuality + 10);
}

static const char* FrameOf(int32_t quality) {
  return quality == 4 ? "Treasure_Quality02" : quality == 5 ? "Treasure_Quality03" : "Treasure_Quality01";
}

static void ShowTreasure(Entry_TreasureItemCtrl& row, const Treasure& treasure) {
  const CTreasurePair& data = *treasure.row;
  const int32_t held = treasure.info.ustFragment, need = treasure.Fragments();
  row._byIndex = data.m_nID;
  row.Object().SetName(SortName(treasure));
  row.base_name->SetText(data.m_strName);
  row.base_icon->SetSpriteName(data.m_strIcon + (treasure.IsHis() ? "" : "b")); // its shadow
  row.base_qa->SetSpriteName(FrameOf(data.m_nQuality));
  row.Sprite_Activate.SetActive(!treasure.IsHis() && treasure.HasFragments());
  row.Sprite_RedTips.SetActive(treasure.CanRise());
  row.grid_starlv.SetActive(treasure.IsHis());
  UICommon::SetQualityStar(row.grid_starlv, treasure.info.byStarLevel);
  row.Slider_Fragment.SetActive(!treasure.IsFull());
  row.Slider_Fragment->SetValue(need > 0 ? static_cast<float>(held) / static_cast<float>(need) : 1);
  row.Label_FragmentVar.SetActive(!treasure.IsFull());
  row.Label_FragmentVar->SetText(std::to_string(held) + "/" + std::to_string(need));
  row.base_DebrisIcon.SetActive(!treasure.IsFull());
  row.base_DebrisIcon->SetSpriteName(data.m_strDebrisIcon);
}

void WZ_Home_TreasureLogic::Refresh() {
  const auto& rows = CTreasureTable::Rows();
  m_ui.Label_TotalInfo->SetText(std::to_string(Treasures::GetTreasureData().GetTreasureCount()) + "/" +
                                std::to_string(std::min<int32_t>(CTreasureTable::GetMaxID(), eCI_Treasure_Max)));
  m_ui.Grid_TreasureList.Fill(rows.size(),
                              [&](Entry_TreasureItemCtrl& row, size_t i) { ShowTreasure(row, Treasure(rows[i])); });
  m_ui.Sheet.Refresh();
}

void WZ_Home_TreasureLogic::ClickTreasure(int32_t id) {
  const auto treasure = Treasure::Find(id);
  if (!treasure) return;
  if (treasure->IsHis() || !treasure->HasFragments()) return m_ui.Sheet.Show(id, !treasure->IsHis());
  SendValues<Msg_C_S_Req_Treasure_UpStar>(id);
}

void WZ_Home_TreasureLogic::ShowSummary() {
  const std::vector<int32_t> ids = Treasures::GetTreasureAddProID();
  m_ui.Panel_Summary.SetActive(true);
  m_ui.Label_SummaryNull.SetActive(ids.empty());
  m_ui.Grid_SummaryList.Fill(ids.size(), [&](Entry_SummaryItemCtrl& row, size_t i) {
    const Treasure treasure = *Treasure::Find(ids[i]);
    const uint8_t star = treasure.info.byStarLevel;
    const int64_t layers = treasure.Layers();
    UICommon::SetBaoWuBaseIcon(&row.Object(), static_cast<uint16_t>(ids[i]), {.bShowItemName = true});
    row.base_desc->SetText(
        FormatText(treasure.row->m_strComment, {layers * treasure.row->GetTreasureStarHeroAddVar(star),
                                                layers * treasure.row->GetTreasureStarMainAddVar(star)}));
  });
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_SummaryList.GetObject());
}

} // namespace orvane

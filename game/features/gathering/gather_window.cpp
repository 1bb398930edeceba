// Working at a plant or an ore, and asking the server for what it yields.
#include "game/features/gathering/gather_window.h"

#include "game/features/items/item_bag.h"
#include "game/slots/meeting_slots.h"
#include "game/slots/quest_slots.h"
#include "game/tables/gather_tables.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/world.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/world/map_net.h"

namespace orvane {

using MatType = eCollectRes_wz_MatType;

void WZ_NpcCollectLogic::InitData() {
  m_ui.Panel_Result.SetActive(false);
  ShowTipsOnClick(m_ui.Grid_CollectItemList);
  ShowTipsOnClick(m_ui.Grid_ResultItems);
  m_ui.Button_Start.OnClick([this] { Start(); });
  m_ui.Button_Close.OnClick([this] {
    if (!IsCollecting()) CloseShowCollect();
  });
  m_ui.Button_ResultOk.OnClick([this] { CloseShowCollect(); });
  m_ui.Button_CloseResult.OnClick([this] { CloseShowCollect(); });

  MeetingSlots::Get().gather = [this](int32_t point, int32_t row, int64_t thing) { ShowCollect(point, row, thing); };
  QuestSlots::Get().closeGathering = [this] { CloseShowCollect(); };
}

void WZ_NpcCollectLogic::ShowCollect(int32_t nPointIndex, int32_t nCollectID, int64_t lOnlyID) {
  Clear();
  PointIndex = nPointIndex;
  CollectID = nCollectID;
  OnlyID = lOnlyID;
  SetVisible(true);
  Refresh(true);
}

void WZ_NpcCollectLogic::ShowResult(int32_t nCollectID, const OrderedMap<int32_t, int64_t>& dictItem) {
  // Nobody else would close what a chest gave.
  const bool isAutomatic = m_bIsAutoHangupClose || MeetingSlots::Get().climbsByItself();
  if (nCollectID != CollectID && (isAutomatic || IsCollecting())) return; // a chest beside what he works at
  if (isAutomatic) return CloseShowCollect();
  CollectID = nCollectID;
  DictGetItem = dictItem;
  CurShowType = eType_Ending;
  SetVisible(true);
  Refresh(true);
}

// Whoever hides it ends the work: nobody else would.
void WZ_NpcCollectLogic::SetVisible(bool bShow) {
  Logic::SetVisible(bShow);
  if (!bShow) Clear();
}

void WZ_NpcCollectLogic::Clear() {
  CurShowType = eType_ShowInfo;
  PointIndex = CollectID = 0;
  OnlyID = 0;
  TotalTime = UsedTime = m_fWaited = 0;
  HasRequestResult = m_bIsAutoHangupClose = false;
  m_automatic = {};
  DictGetItem.clear();
}

void WZ_NpcCollectLogic::Start() {
  if (CItemBag2::GetInstance().GetNullItemCount() <= 0) {
    MessageTipsLogic::Toast(UICommon::GetString(eEnumType_AckFetchItem4));
    return MeetingSlots::Get().endClimb();
  }
  CurShowType = eType_Collecting;
  UsedTime = 0;
  Refresh(false);
}

void WZ_NpcCollectLogic::UpdateUI(const FrameTime& time) {
  if (!IsShow()) return;
  if (IsCollecting()) Work(time.fDTime);
  if (!m_automatic.IsDue(CurShowType == eType_ShowInfo && !m_bIsAutoHangupClose, time.fDTime)) return;
  m_bIsAutoHangupClose = true;
  Start();
}

void WZ_NpcCollectLogic::Work(float seconds) {
  constexpr float kPatience = 10;
  if (UsedTime < TotalTime) {
    m_ui.Slider_Progress->SetValue(UsedTime / TotalTime);
    UsedTime += seconds;
  } else if (!HasRequestResult) {
    HasRequestResult = true;
    m_ui.Slider_Progress->SetValue(1);
    MapNet::Send_C_S_Tesk_Collect(PointIndex, OnlyID);
  } else if ((m_fWaited += seconds) >= kPatience) {
    MessageTipsLogic::Toast(UICommon::GetString(eEnumType_WZ_Collect_Faid));
    CloseShowCollect();
  }
}

void WZ_NpcCollectLogic::Refresh(bool resetPosition) {
  m_ui.Panel_Common.SetActive(CurShowType != eType_Ending);
  m_ui.Panel_Result.SetActive(CurShowType == eType_Ending);
  m_ui.Button_Start.SetActive(CurShowType == eType_ShowInfo);
  m_ui.Slider_Progress.SetActive(CurShowType == eType_Collecting);
  if (const CCollectRes_wzPair* row = CCollectRes_wzTable::GetCollectRes_wzPair(CollectID)) {
    const MatType type = CCollectRes_wzTable::GetMatType(row->m_strMatType);
    ShowCaptions(type);
    ShowInfo(*row, type);
  }
  auto item = DictGetItem.begin();
  m_ui.Grid_ResultItems.Fill(DictGetItem.size(), [&](ItemCell& cell, size_t) {
    cell.Show(static_cast<uint16_t>(item->first), item->second);
    ++item;
  });
  if (!resetPosition) return;
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_CollectItemList.GetObject());
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_ResultItems.GetObject());
}

void WZ_NpcCollectLogic::ShowCaptions(MatType type) {
  for (const Bound<Label>* words :
       {&m_ui.Label_Title_KuangShi, &m_ui.Label_Title_NeedLv_KuangShi, &m_ui.Label_Title_Out_KuangShi,
        &m_ui.Label_Title_Button_KuangShi, &m_ui.Label_Title_Probar_KuangShi, &m_ui.Label_Title_Result_KuangShi})
    words->SetActive(type == MatType::eMatType_KuangShi);
  for (const Bound<Label>* words :
       {&m_ui.Label_Title_CaoYao, &m_ui.Label_Title_NeedLv_CaoYao, &m_ui.Label_Title_Out_CaoYao,
        &m_ui.Label_Title_Button_CaoYao, &m_ui.Label_Title_Probar_CaoYao, &m_ui.Label_Title_Result_CaoYao})
    words->SetActive(type == MatType::eMatType_CaoYao);
  for (const Bound<Label>* words : {&m_ui.Label_Title_PingGuan, &m_ui.Label_Title_Result_PingGuan})
    words->SetActive(type == MatType::eMatType_PingGuan);
}

static std::string MostItems(MatType type, int32_t most) {
  switch (type) {
  case MatType::eMatType_CaoYao: return UICommon::GetString(eEnumType_WZ_NpcCollect_ItemNum_Preview_CaoYao, most);
  case MatType::eMatType_KuangShi: return UICommon::GetString(eEnumType_WZ_NpcCollect_ItemNum_Preview_KuangShi, most);
  default: return "";
  }
}

void WZ_NpcCollectLogic::ShowInfo(const CCollectRes_wzPair& row, MatType type) {
  m_ui.Label_ItemName->SetText(row.m_strName);
  m_ui.Label_NeedLv->SetText(std::to_string(row.m_nLevel));
  m_ui.Label_ItemDesc->SetText(row.m_strDesc);
  m_ui.Label_ItemNum_Preview->SetText(MostItems(type, row.m_nMaxNum));
  m_ui.Grid_CollectItemList.Fill(row.m_lstShowItemIDs.size(),
                                 [&](ItemCell& cell, size_t i) { cell.Show(row.m_lstShowItemIDs[i], 0); });
  TotalTime = static_cast<float>(row.m_nCollectTime);
  if (type != MatType::eMatType_PingGuan) return;
  m_ui.Label_Title_PingGuan->SetText(row.m_strName);
  m_ui.Label_Title_Result_PingGuan->SetText(row.m_strDesc);
}

} // namespace orvane

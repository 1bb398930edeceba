// Gathering ores and herbs: what grows here, the bar while the hero works, and what he has got.
#pragma once
#include "engine/core/ordered_map.h"
#include "game/features/items/item_cell.h"
#include "game/ui/automatic_answer.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/world.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct CCollectRes_wzPair;
enum class eCollectRes_wz_MatType : int32_t;

struct WZ_NpcCollectUI : WidgetSet {
  WIDGETS(SceneObject, Panel_Common, Panel_Result);
  WIDGETS(Button, Button_Start, Button_Close, Button_ResultOk, Button_CloseResult);
  WIDGETS(ProgressBar, Slider_Progress);
  WIDGETS(Label, Label_ItemName, Label_NeedLv, Label_ItemDesc, Label_ItemNum_Preview);
  ROWS(ItemCell, Grid_CollectItemList, Entry_CollectItem);
  ROWS(ItemCell, Grid_ResultItems, Entry_CollectResultItem);
  // Words for ores, for herbs and for jars
  WIDGETS(Label, Label_Title_KuangShi, Label_Title_NeedLv_KuangShi, Label_Title_Out_KuangShi);
  WIDGETS(Label, Label_Title_Button_KuangShi, Label_Title_Probar_KuangShi, Label_Title_Result_KuangShi);
  WIDGETS(Label, Label_Title_CaoYao, Label_Title_NeedLv_CaoYao, Label_Title_Out_CaoYao);
  WIDGETS(Label, Label_Title_Button_CaoYao, Label_Title_Probar_CaoYao, Label_Title_Result_CaoYao);
  WIDGETS(Label, Label_Title_PingGuan, Label_Title_Result_PingGuan);
};

class WZ_NpcCollectLogic : public Window<WZ_NpcCollectLogic, eUI_WZ_NpcCollect, WZ_NpcCollectUI> {
public:
  void ShowCollect(int32_t nPointIndex, int32_t nCollectID, int64_t lOnlyID);
  void ShowResult(int32_t nCollectID, const OrderedMap<int32_t, int64_t>& dictItem);
  void CloseShowCollect() { SetVisible(false); }
  void LeaveMap() { // what he has got stays in sight
    if (CurShowType != eType_Ending) CloseShowCollect();
  }
  bool IsCollecting() const { return CurShowType == eType_Collecting; }

  void Open(int32_t nCollectID) override { ShowCollect(0, nCollectID, 0); } // only to see what it yields
  void SetVisible(bool bShow) override;
  void UpdateUI(const FrameTime& time) override;
  void OnDataChanged() override { Refresh(false); }

private:
  enum EShowType { eType_ShowInfo, eType_Collecting, eType_Ending };

  void InitData() override;
  void Clear();
  void Start();
  void Work(float seconds);
  void Refresh(bool resetPosition);
  void ShowCaptions(eCollectRes_wz_MatType type);
  void ShowInfo(const CCollectRes_wzPair& row, eCollectRes_wz_MatType type);

  EShowType CurShowType = eType_ShowInfo;
  int32_t PointIndex = 0, CollectID = 0;
  int64_t OnlyID = 0;
  float TotalTime = 0, UsedTime = 0;
  bool HasRequestResult = false;
  float m_fWaited = 0; // for the answer
  OrderedMap<int32_t, int64_t> DictGetItem;

  AutomaticAnswer m_automatic;
  bool m_bIsAutoHangupClose = false; // it has started by itself, and then shows no result
};

} // namespace orvane

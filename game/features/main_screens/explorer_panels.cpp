// Elixirs, tasks and the arrow of the fight tab.
#include "game/features/main_screens/explorer_panels.h"

#include "game/core/game_data.h"
#include "game/core/logic_common.h"
#include "game/data/system_common.h"
#include "game/features/guide/guide_data.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_tips.h"
#include "game/features/items/item_use_net.h"
#include "game/features/profile/elixir_selector.h"
#include "game/features/tasks/task_data.h"
#include "game/slots/battle_slots.h"
#include "game/tables/client_texts.h"
#include "game/tables/color_configure.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/main_screens.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/world/creature/biology.h"
#include "game/world/hero/auto_find_path.h"
#include "game/world/hero/hero_body.h"
#include "game/world/main_role_player.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <numbers>

namespace orvane {

// The hero walks to where the task goes on, also over several maps.
static void GoOnWith(int32_t task) {
  if (BattleSlots::Get().isFight()) return;
  const auto place = WZ_GameMain_TaskData::WhereNext(task);
  if (!place) return MessageTipsLogic::Toast("这件事没有指明去处");
  const int32_t here = CMainRolePlayer::Get()->GetMapID();
  if (place->map == here && place->ground == Vector3()) return MessageTipsLogic::Toast("附近没有看见要找的人");
  const bool isInTower = CWorldMapCfgTable::IsTower(here);
  if (CWorldMapCfgTable::IsTower(place->map) && !isInTower) return kBabelTowerDoor.Enter();
  if (!CAutoFindPath::Instance().Start(place->map, place->ground.x, place->ground.z))
    MessageTipsLogic::Toast(isInTower ? "离塔之后才能去那里" : "从这里找不到去那里的路");
}

void ExplorerPanels::InitData() {
  Panel_SelectorElixir.SetActive(false);
  Button_CloseSelectorElixir.OnClick([this] { Panel_SelectorElixir.SetActive(false); });
  Button_AddEnergyProbe.OnClick([this] {
    if (BattleSlots::Get().isFight())
      return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_WZ_Fight_UseElixir_Condition_Err1));
    ShowElixirSelector(emDanYaoShowType::eType_Energy);
  });
  Table_TaskList.OnCreate([](TaskTraceCtrl& row) { row.OnClick([&row] { GoOnWith(row.TaskID); }); });
  Grid_ElixirList.OnCreate([](Entry_FightElixirCtrl& row) {
    row.Button_UseItem.OnClick(
        [&row] { WZ_Net::Send_C_S_Tesk_UseItem(row.ItemID, 1, GameHeroMgr::GetInstance().MainHeroOnlyHeroID()); });
    row.ItemBaseIcon.OnClick([&row] { ShowItemInfo({.itemId = row.ItemID}); });
  });
}

void ExplorerPanels::Refresh(bool probe) {
  if (!Panel_SelectorElixir || !Panel_SelectorElixir->ActiveSelf()) return;
  const bool isForEscorts = m_type == emDanYaoShowType::eTypeDanYao_YaBiao; // which begin on the world map
  if ((!probe && !isForEscorts) || BattleSlots::Get().isFight())
    Panel_SelectorElixir.SetActive(false);
  else
    RefreshElixirList();
}

// --- Elixirs ---

void ExplorerPanels::ShowElixirSelector(emDanYaoShowType type) {
  m_type = type;
  Panel_SelectorElixir.SetActive(true);
  RefreshElixirList();
  UICommon::ResetPosition_ScrollViewInParent(Grid_ElixirList.GetObject());
}

void ExplorerPanels::RefreshElixirList() {
  const std::vector<uint16_t> elixirs = ElixirsInBag(m_type);
  Grid_ElixirList.Fill(elixirs.size(), [&](Entry_FightElixirCtrl& row, size_t i) {
    row.ItemID = elixirs[i];
    const CItemCommon& item = *CItemDetail::GetTheItemDetail().GetItemByID(row.ItemID);
    const bool isToken = m_type == emDanYaoShowType::eTypeDanYao_YaBiao;
    row.Label_Value->SetText(isToken ? std::string(item.strItemName) : ElixirEffect(item, m_type));
    row.Label_Value->SetColor(
        CColor_Configure::Instance().getColorex(CC_CHATCHN_HYPER_QUALITY_0 + static_cast<int32_t>(item.ustLevel)));
    UICommon::SetItemBaseIcon(row.ItemBaseIcon, row.ItemID,
                              {.nCount = CItemBag2::GetInstance().GetItemCount(row.ItemID), .bIsShowCount = true});
  });
  Label_NoElixirTips.SetActive(elixirs.empty());
  Label_NoElixirTips->SetText(UICommon::GetString(eEnumType_WZ_UseItem_NoItem));
}

// --- Tasks ---

void ExplorerPanels::RefreshTaskList() {
  if (BattleSlots::Get().isFight()) return;
  const WZ_GameMain_TaskData& data = WZ_GameMain_TaskData::GetInstance();
  std::vector<STaskData> tasks = data.UpdateTaskList(eTask_Main, true);
  std::ranges::move(data.UpdateTaskList(eTask_Adventure, true), std::back_inserter(tasks));
  Table_TaskList.Fill(tasks.size(), [&](TaskTraceCtrl& row, size_t i) {
    row.TaskID = tasks[i].nTaskID;
    row.Label_Title->SetText(LogicCommon::GetTaskTypeNameByType(tasks[i].stTaskType) + tasks[i].strTaskName);
    row.Label_Desc->SetText(tasks[i].strTaskState);
    row.Label_Progress->SetText(tasks[i].strDeliverNpc);
    row.FitText();
  });
}

// One below the other, as high as they are.
void TaskTraceCtrl::FitText() {
  constexpr int kWidth = 260, kEdge = 10, kTop = 2;
  int height = kTop;
  for (const Bound<Label>* label : {&Label_Title, &Label_Desc, &Label_Progress}) {
    if (SceneObject* text = *label) text->SetLocalPosition({0, static_cast<float>(-height), 0});
    if (!(*label)->Text().empty()) height += (*label)->Height();
  }
  if (auto* row = Object().GetComponent<orvane::Widget>()) row->SetSize(kWidth, height + kTop);
  Sprite_Back->SetSize(kWidth + 2 * kEdge, height + kTop);
}

void ExplorerPanels::CheckDistance() {
  const HeroBody* hero = HeroBody::Get();
  const auto target = WZ_GameMain_TaskData::GetInstance().InitGuildArrow();
  const Vector3 from = hero ? hero->GetPos() : Vector3();
  const float dx = target ? target->x - from.x : 0, dz = target ? target->z - from.z : 0;
  const bool isFar = std::hypot(dx, dz) > SystemCommon::Instance().m_fGuildCheckRange;
  GuildArrow.SetActive(hero && target && isFar);
  if (hero && target && !isFar) GuideData::GetInstance().ClearShowTime();
  if (!GuildArrow || !GuildArrow->ActiveSelf()) return;
  const SceneObject* camera = GameData::GetInstance().m_GameMainCamera.Get();
  const float turned = camera ? camera->LocalRotation().Euler().y : 0;
  const float degrees = std::atan2(dz, dx) * 180 / std::numbers::pi_v<float> + turned;
  GuildArrow->SetLocalRotation(Quaternion::FromEuler({0, 0, degrees}));
}

} // namespace orvane

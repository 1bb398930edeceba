// The pages of the task window.
#include "game/features/tasks/task_window.h"

#include "game/tables/client_texts.h"
#include "game/tables/live_skill_tables.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/world.h"
#include "game/ui/common/bull.h"
#include "game/ui/message_tips.h"
#include "game/ui/tell_window.h"
#include "game/ui/ui_common.h"
#include "game/ui/ui_update.h"
#include "game/world/main_role_player.h"
#include "net/messages/world_replies.h"
#include "net/on_message.h"

#include <algorithm>

namespace orvane {

static WZ_GameMain_TaskData& Tasks() { return WZ_GameMain_TaskData::GetInstance(); }

static void SayWhyNotFollowed(int32_t task) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  const bool isTaken = hero && hero->m_quests.QuestState(task) != eQuestNotActiveState;
  MessageTipsLogic::Toast(UICommon::GetString(isTaken ? eEnumType_TaskTrack_Full : eEnumType_TaskTrack_NotTaken));
}

static void FollowOrNot(TaskItemCtrl& row) {
  const int32_t task = row.m_pTaskData.nTaskID;
  if (!row.CheckBox_TaskTrack->Value())
    Tasks().AddTaskUnTrack(task);
  else if (!Tasks().AddTaskTrack(task, true))
    SayWhyNotFollowed(task);
  row.CheckBox_TaskTrack->SetValue(Tasks().IsTaskTracked(task));
  if (Logic* map = FindLogic(eUI_WZ_GameMain_Fight)) map->OnDataChanged(); // it lists those that he follows
}

static void TellOfSkill(const SkillLiveItemCtrl& row) {
  const CLiveSkill_wzPair* skill = CLiveSkill_wzTable::GetLiveSkill_wzPair(row.m_nSkillID);
  if (auto* bulletin = WZ_BullLogic::GetInstance(); bulletin && skill)
    bulletin->ShowBull(skill->m_strTitle, skill->m_strDesc, true);
}

void WZ_GameMain_TaskLogic::InitData() {
  m_ui.RadioButton_Task.OnClick([this] { Open(eTask_Main); });
  m_ui.RadioButton_Adventure.OnClick([this] { Open(eTask_Adventure); });
  m_ui.RadioButton_Skill.OnClick([this] { Open(eTask_SkillLive); });
  m_ui.RadioButton_Achievement.SetActive(false); // there are none
  for (const Bound<Button>* close : {&m_ui.Button_Close, &m_ui.Button_CloseMake})
    close->OnClick([this] {
      SetVisible(false);
      UIUpdate::Instance().NeedUpdateUI();
    });
  const auto create = [](TaskItemCtrl& row) { row.CheckBox_TaskTrack.OnClick([&row] { FollowOrNot(row); }); };
  m_ui.Table_TaskList.OnCreate(create);
  m_ui.Table_AdventureList.OnCreate([create](TaskItemCtrl& row) {
    create(row);
    row.HideType();
  });
  m_ui.Grid_SkillLiveList.OnCreate([](SkillLiveItemCtrl& row) { row.OnClick([&row] { TellOfSkill(row); }); });
}

void WZ_GameMain_TaskLogic::Open(int32_t page) {
  m_page = static_cast<eTaskShowType>(page);
  SetVisible(true);
  Refresh();
}

void WZ_GameMain_TaskLogic::UpdateUI(const FrameTime&) { Tasks().Update(); }

void WZ_GameMain_TaskLogic::Refresh() {
  const struct {
    const Bound<Toggle>& tab;
    const Bound<SceneObject>& view;
    eTaskShowType page;
  } pages[] = {{m_ui.RadioButton_Task, m_ui.ScrollView_TaskList, eTask_Main},
               {m_ui.RadioButton_Adventure, m_ui.ScrollView_AdventureList, eTask_Adventure},
               {m_ui.RadioButton_Skill, m_ui.ScrollView_SkillList, eTask_SkillLive}};
  for (const auto& [tab, view, page] : pages) {
    tab->SetValue(page == m_page);
    view.SetActive(page == m_page);
  }
  m_ui.Label_Nothing.SetActive(false);
  if (m_page == eTask_SkillLive) return ShowSkillLive();
  ShowTasks(m_page == eTask_Adventure ? m_ui.Table_AdventureList : m_ui.Table_TaskList);
}

// Side quests that nobody has taken are left for their givers to tell of.
static bool IsOfferedElsewhere(const STaskData& task) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  return task.stTaskType == enum_Type_Lateral && (!hero || hero->m_quests.QuestState(task.nTaskID) < 1);
}

void WZ_GameMain_TaskLogic::ShowTasks(RowList<TaskItemCtrl>& list) {
  std::vector<STaskData> tasks = Tasks().UpdateTaskList(m_page);
  if (m_page == eTask_Main) std::erase_if(tasks, IsOfferedElsewhere);
  list.Fill(tasks.size(), [&](TaskItemCtrl& row, size_t i) { row.InitTaskData(tasks[i]); });
  m_ui.Label_Nothing.SetActive(tasks.empty());
}

void WZ_GameMain_TaskLogic::OnSecond() {
  for (const auto* list : {&m_ui.Table_TaskList, &m_ui.Table_AdventureList})
    if (const SceneObject* rows = list->GetObject())
      for (const SceneObject* object : rows->Children())
        if (auto* row = object->GetComponent<TaskItemCtrl>(); row && object->ActiveInHierarchy())
          row->RefreshTaskTime();
}

// --- Crafts ---

static void ShowSkill(SkillLiveItemCtrl& row, const CLiveSkill_wzPair& skill) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  const eLiveSkill_wz_Type type = CLiveSkill_wzTable::GetType(skill.m_strType);
  const int32_t id = static_cast<int32_t>(type);
  const int32_t level = hero ? hero->m_features.GetLiveSkillLevel(id) : 0;
  const int64_t has = hero ? hero->m_features.GetLiveSkillExp(id) : 0;
  const CLiveSkillExp_wzPair* step = CLiveSkillExp_wzTable::GetLiveSkillExp_wzPair(level);
  const int64_t needs = step ? step->GetLiveSkillExp(type) : 0;
  const bool isGrowing = level < skill.m_nMaxLevel && (step || level < 1);
  row.m_nSkillID = skill.m_nID;
  if (const auto* icons = IconAtlasLogic::GetInstance())
    icons->SetSpriteInfo(row.Sprite_Icon.Get(), skill.m_strIconFile, eShowType_Item, false);
  row.Label_Level->SetText(std::to_string(level));
  row.Label_Name->SetText(step ? step->GetLiveSkillTitle(type) : "");
  row.UISlider_SkillExp->SetValue(!isGrowing             ? 1
                                  : has < 1 || needs < 1 ? 0
                                                         : static_cast<float>(has) / static_cast<float>(needs));
  row.Label_SliderInfo->SetText(!isGrowing  ? UICommon::GetString(eEnumType_SkillLevelUp1)
                                : needs < 1 ? ""
                                            : std::to_string(has) + "/" + std::to_string(needs));
}

void WZ_GameMain_TaskLogic::ShowSkillLive() {
  const auto skills = CLiveSkill_wzTable::Rows();
  m_ui.Grid_SkillLiveList.Fill(skills.size(), [&](SkillLiveItemCtrl& row, size_t i) { ShowSkill(row, skills[i]); });
}

// --- What the server tells ---

static void TellOfIncome(const Msg_S_C_Ack_TaskSecondAddData& msg) {
  if (CMainRolePlayer* hero = CMainRolePlayer::Get()) hero->m_values.Features().nAddSecondTaskID = msg.nTaskID;
  std::string text;
  for (const auto& [gain, name] : {std::pair(msg.nAddExp, eEnumType_SecondAddExp),
                                   {msg.nAddMoney, eEnumType_SecondAddMoney},
                                   {msg.nAddPotential, eEnumType_SecondAddPotential}})
    if (gain > 0) text += (text.empty() ? "" : "    ") + UICommon::GetString(name, gain);
  if (!text.empty()) MessageTipsLogic::Toast(text);
}

void InstallTaskReplies() {
  OnMessage<Msg_S_C_Ack_TaskSecondAddData>(TellOfIncome);
  OnMessage<Msg_S_C_Ack_LiveSkillData_Single>([](const Msg_S_C_Ack_LiveSkillData_Single& msg) {
    if (CMainRolePlayer* hero = CMainRolePlayer::Get()) hero->m_features.UpdateLiveSkillData(msg.info);
    auto* window = WZ_GameMain_TaskLogic::GetInstance();
    if (window && window->IsShow()) window->Refresh();
  });
}

} // namespace orvane

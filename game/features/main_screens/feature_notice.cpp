// What is open, and what is missing.
#include "game/features/main_screens/feature_notice.h"

#include "game/core/logic_common.h"
#include "game/slots/hero_view.h"
#include "game/tables/client_texts.h"
#include "game/tables/start_tables.h"
#include "game/tables/task_tables.h"
#include "game/tables/text_ids/main_screens.h"
#include "game/ui/ui_common.h"

#include <algorithm>

namespace orvane {

enum TaskStatus { Finished = -1, Accepted = 1 };

static std::optional<HeroView::Quest> TaskOf(const CNewFeatureNoticePair& feature) {
  const HeroView* hero = HeroView::Get();
  return hero ? hero->FindQuestInfoById(feature.m_nUnlockTaskID) : std::nullopt;
}

static bool IsLocked(const CNewFeatureNoticePair& feature) {
  const auto task = TaskOf(feature);
  return task && task->chState != feature.m_nUnlockTaskStatus && !task->bDone;
}

bool WZ_NewFeatureNoticeLogic::HasUnlockAll() {
  for (const CNewFeatureNoticePair& feature : CNewFeatureNoticeTable::Rows())
    if (IsLocked(feature)) return false;
  return true;
}

void WZ_NewFeatureNoticeLogic::InitData() {
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_ui.Button_CloseMake.OnClick([this] { SetVisible(false); });
}

static std::string WhatIsMissing(const CNewFeatureNoticePair& feature, const CTaskHelpPair& task) {
  if (!IsLocked(feature)) return UICommon::GetString(eEnumType_WZ_NewFeatureNotic_Unlocked);
  const std::string status = feature.m_nUnlockTaskStatus == Finished   ? UICommon::GetString(eEnumType_WZ_Finish)
                             : feature.m_nUnlockTaskStatus == Accepted ? UICommon::GetString(eEnumType_WZ_Accept)
                                                                       : "";
  return UICommon::GetString(eEnumType_WZ_NewFeatureNotic_NoUnlock, status,
                             LogicCommon::GetTaskTypeNameByType(static_cast<int16_t>(task.m_nTaskType)),
                             task.m_strName);
}

void WZ_NewFeatureNoticeLogic::SetVisible(bool show) {
  Window::SetVisible(show);
  if (!show) return;
  std::vector<const CNewFeatureNoticePair*> features;
  for (const CNewFeatureNoticePair& feature : CNewFeatureNoticeTable::Rows())
    if (TaskOf(feature) && CTaskHelpTable::GetTaskHelpById(feature.m_nUnlockTaskID)) features.push_back(&feature);
  std::ranges::sort(features, {}, [](const auto* feature) { return std::pair(!IsLocked(*feature), feature->m_nID); });
  m_ui.Grid.Fill(features.size(), [&](NewFeatureNoticeCtrl& row, size_t i) {
    const CNewFeatureNoticePair& feature = *features[i];
    row.Label_Title->SetText(feature.m_strTitle);
    row.Label_Content->SetText(feature.m_strContent);
    row.Label_UnlockDescript->SetText(
        WhatIsMissing(feature, *CTaskHelpTable::GetTaskHelpById(feature.m_nUnlockTaskID)));
  });
}

} // namespace orvane

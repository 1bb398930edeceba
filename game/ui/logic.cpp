// What all windows have in common.
#include "game/ui/logic.h"

#include "engine/core/debug_custom.h"
#include "game/core/game_data.h"
#include "game/tables/ui_texts.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/game_ui_manager.h"
#include "game/ui/plain_layout.h"
#include "platform/ui/widgets.h"

namespace orvane {

void Logic::InitLogic(const std::string& strRootName) {
  SceneObject* mainUI = GameData::GetInstance().GetGameMainUI();
  if (mainUI && !mainUI->ActiveSelf()) mainUI->SetActive(true); // only active roots are found by name
  m_strRootName = strRootName;
  m_RootObj = SceneObject::Find(strRootName);
  if (!m_RootObj && mainUI) m_RootObj = BuildPlainLayout(*mainUI, m_strRootName, WidgetTag(), Widgets());
  if (!m_RootObj)
    return DebugCustom::LogError("Did not find the root of the UI：" + strRootName + " LogicName " +
                                 std::to_string(m_LogicType));
  BindWidgets();
  if (HasTextKeys()) ReplaceTexts();
  InitData();
}

void Logic::BindWidgets() {
  WidgetSet* widgets = Widgets();
  if (!widgets) return;
  const std::vector<SceneObject*> objects = SceneObject::FindAllByTag(WidgetTag());
  widgets->Bind(objects, [this](SceneObject* obj, bool bIsPressDown) { OnBtnPress(obj, bIsPressDown); });
  const std::string mismatch = widgets->Mismatch(objects);
  if (!mismatch.empty()) DebugCustom::LogWarning("layout of " + m_strRootName + ":" + mismatch);
  widgets->HideTemplates();
}

void Logic::ReplaceTexts() {
  for (Label* label : m_RootObj->GetComponentsBelow<Label>(true)) {
    const CString_UIPair* pair = label->Text().empty() ? nullptr : CString_UITable::GetString_UIPair(label->Text());
    if (pair) label->SetText(pair->strInfo());
  }
}

bool Logic::IsShow() const { return m_RootObj && m_RootObj->ActiveSelf(); }

void Logic::SetVisible(bool bShow) {
  SceneObject* root = m_RootObj.Get();
  if (!root) return;
  if (bShow) {
    if (root->LocalScale().x == 0) root->SetLocalScale({1, 1, 1});
    GameUIManager::GetInstance().AddActiveUI(this);
  } else {
    GameUIManager::GetInstance().RemoveActiveUI(this);
  }
  root->SetActive(bShow);
}

void Logic::ColseSubWidget() { DebugCustom::LogError("有子窗口必须继承这个方法"); }

void Logic::OnBtnPress(SceneObject*, bool bIsPressDown) {
  if (bIsPressDown) GameLogicManager::AutoSound(eRC_SoundClick);
}
void Logic::OnBtnCloseWindowPress(SceneObject*, bool bIsPressDown) {
  if (bIsPressDown) GameLogicManager::AutoSound(eRC_Sound_CloseWindow);
}
void Logic::OnBtnOpenWindowPress(SceneObject* obj, bool bIsPressDown) { Logic::OnBtnPress(obj, bIsPressDown); }

void Logic::SetUiUpdateNotify(UIUpdateCallBack CallBack) {
  if (m_UiUpdateCallBack) return DebugCustom::LogError("already register the ui callback function");
  m_UiUpdateCallBack = std::move(CallBack);
}

void Logic::PanleOffset(int32_t m_offset) {
  SceneObject* root = m_RootObj.Get();
  if (!root) return;
  const Vector3 from = root->LocalPosition();
  TweenPosition::Begin(*root, 1, {static_cast<float>(m_offset) * 0.5f, from.y, from.z})->SetEase(Ease::Spring);
}

SceneObject* Logic::GetObjByName(std::string_view strObjName) {
  if (!m_RootObj) return nullptr;
  for (Button* button : m_RootObj->GetComponentsBelow<Button>(true))
    if (button->Object().Name() == strObjName) return &button->Object();
  return nullptr;
}

} // namespace orvane

// The base of every window.
//
// A window is two things: the list of its widgets, and a class with what they do. This is a whole one:
//
//   struct MessageBoxUI : WidgetSet {                     // see widget_set.h; lists of rows: row_list.h
//     WIDGETS(Label, Label_Title, Label_MessageInfo);
//     WIDGETS(Button, Button_Yes, Button_No);
//   };
//
//   class MessageBoxLogic : public Window<MessageBoxLogic, eUI_MessageBox, MessageBoxUI> {
//   public:
//     void Show(std::string_view title, std::string_view text, std::function<void(bool)> answer) {
//       m_ui.Label_Title->SetText(title);
//       m_ui.Label_MessageInfo->SetText(text);
//       m_answer = std::move(answer);
//       SetVisible(true);
//     }
//
//   private:
//     void InitData() override {                          // once, when the widgets are bound
//       m_ui.Button_Yes.OnClick([this] { Answer(true); });
//       m_ui.Button_No.OnClick([this] { Answer(false); });
//     }
//     void Answer(bool yes) {
//       SetVisible(false);
//       if (m_answer) std::exchange(m_answer, nullptr)(yes);
//     }
//     std::function<void(bool)> m_answer;
//   };
//
// Then its class goes into its line of game/start/window_table.cpp. Others reach it so:
//
//   if (auto* box = MessageBoxLogic::GetInstance()) box->Show("...", "...", nullptr);
//
// The labels of the layout hold keys of the UI texts and are replaced when the window is bound; buttons click by
// themselves. A window that the layout lacks gets a plain one, so a new window can be used before anybody draws it.
#pragma once
#include "engine/core/singleton.h"
#include "game/ui/widget_set.h"
#include "game/ui/window_id.h"

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

namespace orvane {

class CCharItem;

class Logic {
public:
  using UIUpdateCallBack = std::function<void()>;

  explicit Logic(eAllUIs uiOp) : m_LogicType(uiOp) {}
  virtual ~Logic() = default;
  Logic(const Logic&) = delete;
  Logic& operator=(const Logic&) = delete;

  // Finds the window's root object, binds the widgets below it and calls InitData.
  virtual void InitLogic(const std::string& strRootName);
  virtual void UnInitLogic() {}

  virtual bool IsShow() const;
  virtual void SetVisible(bool bShow);
  virtual void UpdateUI(const FrameTime& /*time*/) {} // each frame, shown or not

  // What the game's own clockwork calls, so that it needs to know no window: a window takes part by having the function.
  virtual void Open(int32_t /*nArgument*/) { SetVisible(true); }       // on a page, for an item, as the window reads it
  virtual void OnDataChanged() {}                                      // data from the server changed while it is shown
  virtual bool HasAlert(int32_t /*nArgument*/) const { return false; } // red dot for what Open(nArgument) leads to
  virtual void OnCheckAlert() {}                                       // show or hide red dots; also while it is hidden
  virtual void OnSecond() {}                                           // while it is shown
  virtual void OnSkinChanged(bool /*bAlternate*/) {}

  virtual void OnBtnPress(SceneObject* obj, bool bIsPressDown); // all buttons and toggles of the window
  virtual void OnBtnCloseWindowPress(SceneObject* obj, bool bIsPressDown);
  virtual void OnBtnOpenWindowPress(SceneObject* obj, bool bIsPressDown);

  // What a window may say of itself, and small hooks that some windows use among their own operations.
  virtual bool LoadedAllGameObject() { return false; }
  virtual bool IsStatic() { return false; }
  virtual bool IsBackGround() { return false; }
  virtual bool IsTweenAlpha() { return true; }
  virtual bool IsHaveSub() { return false; }
  virtual void ColseSubWidget(); // one that has sub-windows closes them here
  virtual void CheckRefreshUI(const FrameTime& /*time*/) {}
  virtual bool CanNeedCheckRefreshUI(const FrameTime& /*time*/) { return IsShow(); }
  virtual void SetItemData(SceneObject* /*obj*/, uint32_t /*itemID*/, std::string_view /*strIcon*/, int32_t /*nIndex*/,
                           uint32_t /*num*/, bool /*eEnable*/) {}
  virtual void SetItemData(SceneObject* /*obj*/, CCharItem* /*pChatItem*/, std::string_view /*strIcon*/,
                           int32_t /*nIndex*/, uint32_t /*num*/, bool /*eEnable*/) {}

  eAllUIs GetLogicType() const { return m_LogicType; }
  SceneObject* GetRootObj() const { return m_RootObj.Get(); }
  void SetUiUpdateNotify(UIUpdateCallBack CallBack);      // the first one stays
  void PanleOffset(int32_t m_offset);                     // slides the window to half that x
  SceneObject* GetObjByName(std::string_view strObjName); // a button anywhere in the window

protected:
  virtual void InitData() {}
  virtual WidgetSet* Widgets() { return nullptr; }
  virtual std::string WidgetTag() const { return "UI/" + m_strRootName; }
  virtual bool HasTextKeys() const { return true; } // the layout's label texts are keys of the UI texts
  void ReplaceTexts();

  Ref<SceneObject> m_RootObj; // null when there is none: then the window never shows
  std::string m_strRootName;
  UIUpdateCallBack m_UiUpdateCallBack;

private:
  void BindWidgets();

  const eAllUIs m_LogicType;
};

Logic* FindLogic(eAllUIs eLogic); // null before the windows are made
bool IsBuilt(eAllUIs eLogic);     // false while the plain Logic holds its place

// The window `Self` with its id and its widgets.
template <class Self, eAllUIs id, class UI = WidgetSet> class Window : public Logic {
public:
  Window() : Logic(id) {}
  static Self* GetInstance() { return dynamic_cast<Self*>(FindLogic(id)); }
  UI* GetUI() { return m_RootObj ? &m_ui : nullptr; }

protected:
  WidgetSet* Widgets() override { return &m_ui; }
  UI m_ui;
};

} // namespace orvane

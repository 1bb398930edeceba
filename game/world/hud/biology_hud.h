// What stands over a creature's head: its name and title, a bar for its health, a mark, and what it says.
//
// A creature gets one when its kind says where its name hangs: see CVisibleBiology::GetNameOffset. Others hold one in
// an OwnedHUD, which takes every call also where the layout has none:
//
//   if (m_label.Create()) m_label->CreateCreatureName(name, "[ffffff]", {0, 10, 0});
#pragma once
#include "game/ui/common/chat.h"
#include "game/ui/widget_set.h"
#include "platform/component.h"
#include "platform/math.h"
#include "platform/ui/progress_bar.h"
#include "platform/ui/sprite.h"

#include <string>
#include <string_view>

namespace orvane {

struct BiologyHUDUI : WidgetSet {
  WIDGETS(SceneObject, m_nameParent, m_frame_repute, m_transPanel, m_state);
  WIDGETS(Label, m_nameGO, m_masterName, m_text_repute);
  WIDGETS(Sprite, m_pic_name, m_pic_repute, m_pic_battlefield, m_pic_Fight); // the first one is the name's ground
  WIDGETS(Slider, m_SliderHp);
  WIDGETS(Sprite, m_Sprite_StatePicBg, m_Sprite_StateBg); // the bar and its ground
  WIDGETS(UISceneCreatureChatCtrl, m_chat);
};

// Colours are marks, like "[C80010]". Places are units of the screen, counted from the top of the head.
class BiologyHUD : public Component {
public:
  // --- The whole ---
  void SetNameVisible(bool isVis) const { Object().SetActive(isVis); }
  bool IsNameVisible() const { return Object().ActiveSelf(); }
  void StandAt(Vector3 world) { m_place = world; } // shown there once the camera has moved
  void Reuse();                                    // empty, for the next creature

  // --- Name and title ---
  void IsShowName(bool show) const { m_ui.m_nameParent.SetActive(show); }
  void CreateCreatureName(std::string_view name, std::string_view color, Vector3 pos);
  void ChangeCreatureName(std::string_view name);
  void ChangeCreatureName(std::string_view name, std::string_view color);
  void SetNameColor(std::string_view color) { ShowName(m_creatureName, color); }
  void SetNameScale(float scale); // its font size, until the name is made anew
  void CreateMasterName(std::string_view name, std::string_view color, Vector3 pos) const;
  void CreateTitle(std::string_view strTitle, bool bInBattle); // a picture where the layout's atlas has one so called
  void CreateTaskTitle(bool bTask) { CreateTitle({}, bTask); }
  void HideTitle(bool bHide) const { m_ui.m_frame_repute.SetActive(!bHide); }
  void SetBattleIcon(bool isVis) const { m_ui.m_pic_battlefield.SetActive(isVis); }
  void SetShowFightIcon(bool isVis) const; // in place of the name

  // --- The bar ---
  void GetStateObject(std::string_view strName, Vector3 pos); // makes it ready
  void UpdateStatePos(Vector3 pos) const;
  void ShowState(bool show) const;
  bool IsShowState() const { return m_ui.m_transPanel && m_ui.m_transPanel->ActiveSelf(); }
  void UpdateHPInfo(float hp) const; // from 0 to 1
  void SetMainPlayerStatePicBg(bool bIsMainPlayer, bool bIsMonster) const;

  // --- What it says ---
  void SetCreatureChat(std::string_view text) const;
  void SetChatPos(Vector3 pos) const { m_ui.m_chat->SetChatPos(pos); }

  BiologyHUDUI m_ui;

protected:
  void OnCreated() override { SetSteps(LateStep); }
  void OnLateFrame() override;

private:
  void ShowName(std::string_view name, std::string_view color) const;
  void UpdateTitlePos() const;
  void UpdateShowPos() const;

  std::string m_creatureName, m_nameColor;
  Vector3 m_place;
  bool m_hasState = false;
};

// A creature's own one; it goes back to the pool with its owner.
class OwnedHUD : public WidgetRef<BiologyHUD> {
public:
  OwnedHUD() = default;
  OwnedHUD(const OwnedHUD&) = delete;
  OwnedHUD& operator=(const OwnedHUD&) = delete;
  ~OwnedHUD() { Remove(); }
  bool Create(); // false when the layout has none
  void Remove();
};

} // namespace orvane

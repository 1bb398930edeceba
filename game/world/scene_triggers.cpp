#include "game/world/scene_triggers.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/world/color_grading.h"
#include "engine/world/go_through_check.h"
#include "game/data/table_common.h"
#include "game/tables/text_ids/world.h"
#include "game/ui/logic.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/ui/window_ids/world.h"
#include "game/world/hero/hero_body.h"
#include "game/world/map_net.h"
#include "net/network_utility.h"
#include "platform/collision/collider.h"
#include "platform/object_template.h"

namespace orvane {

void RegisterSceneTriggers() {
  RegisterComponent<GuideColliderList>("GuideColliderList");
  RegisterComponent<GuideColliderCtrl>("GuideColliderCtrl");
  RegisterComponent<TriggerController>("TriggerController");
  RegisterComponent<ZoneColliderCtrl>("ZoneColliderCtrl");
  RegisterComponent<BridgeController>("BridgeController");
  RegisterComponent<TriggerCall>("TriggerCall");
  RegisterComponent<ColorGrading>("ColorGrading");
  RegisterComponent<GoThroughCheck>("GoThroughCheck");
}

void HeroTrigger::OnMessage(const Message& message) {
  if (!message.collider || message.collider->Object().Tag() != HeroBody::kTag) return;
  const bool enters = message.operation == "OnTriggerEnter";
  if (!enters && message.operation != "OnTriggerLeave") return;
  DebugCustom::Log(message.collider->Object().Name() + (enters ? "进入碰撞" : "离开碰撞") + Object().Name());
  if (enters)
    OnHeroEnter();
  else
    OnHeroLeave();
}

// --- Markers ---

void GuideColliderList::SetCurIndex(int32_t nIndex) {
  if (nIndex >= m_nIndex) m_nIndex = nIndex;
}

void GuideColliderCtrl::OnHeroEnter() {
  if (m_pEffCtrl) m_pEffCtrl->SetActive(false);
  if (guideParentObj && guideParentObj->CurIndex() < 0 && m_nIndex == 0) guideParentObj->SetCurIndex(0);
}

void GuideColliderCtrl::OnHeroLeave() { Object().SetActive(false); }

void GuideColliderCtrl::ReadFields(const TemplateFields& fields) {
  fields.Get("effect", m_pEffCtrl);
  fields.Get("chain", guideParentObj);
  fields.Get("index", m_nIndex);
}

// --- Gates ---

void TriggerController::OnHeroEnter() { IsIn = m_bShowTips = true; }
void TriggerController::OnHeroLeave() { IsIn = m_bShowTips = false; }

// While he waits before a closed gate, it may open at any time. It does not close upon him.
void TriggerController::OnFrame() {
  HeroBody* hero = HeroBody::Get();
  std::string why;
  if (IsIn && hero && (m_bShowTips || !m_bCanPass)) m_bCanPass = TableCommon::IsCanPassCollider(m_nMapColliderID, why);
  if (std::exchange(m_bShowTips, false) && !m_bCanPass && hero) {
    MessageTipsLogic::Toast(why);
    hero->SetForcedToStopMoving(true);
  }
  if (Appliiance) Appliiance->SetActive(!m_bCanPass);
}

void TriggerController::ReadFields(const TemplateFields& fields) {
  fields.Get("barrier", Appliiance);
  fields.Get("row", m_nMapColliderID);
}

// --- Zones ---

void ZoneColliderCtrl::OnHeroEnter() {
  if (NetworkUtility::IsConnected(0) || GlobleConfig::LocalVersion)
    MapNet::Send_C_S_Tesk_Zone(m_nEnterZoneID);
  else
    MessageTipsLogic::Toast(UICommon::GetString(eEnumType_NoNetConnected));
}

void ZoneColliderCtrl::OnHeroLeave() {
  const Logic* talk = FindLogic(eUI_WZ_NpcChatDialog);
  if (!talk || !talk->IsShow()) MapNet::Send_C_S_Tesk_Zone(m_nLeaveZoneID);
}

void ZoneColliderCtrl::ReadFields(const TemplateFields& fields) {
  fields.Get("enter", m_nEnterZoneID);
  fields.Get("leave", m_nLeaveZoneID);
}

// --- Bridges ---

void BridgeController::IsOn() {
  Object().SetLocalRotation({});
  Object().SetLocalPosition({1, 0, 0});
}

void BridgeController::IsOff() {
  Object().SetLocalRotation(Quaternion::FromEuler({0, 0, -90}));
  Object().SetLocalPosition({1.98f, -0.83f, 0});
}

void BridgeController::OnMessage(const Message& message) {
  if (message.operation == "IsOn") IsOn();
  if (message.operation == "IsOff") IsOff();
}

void TriggerCall::Call(const std::string& operation) {
  if (m_target && !operation.empty()) m_target->Send({.operation = operation});
}

void TriggerCall::ReadFields(const TemplateFields& fields) {
  fields.Get("target", m_target);
  fields.Get("enter", m_enter);
  fields.Get("leave", m_leave);
}

} // namespace orvane

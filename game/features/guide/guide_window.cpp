#include "game/features/guide/guide_window.h"

#include "game/features/guide/guide_data.h"
#include "game/slots/battle_slots.h"
#include "game/tables/guide_tables.h"
#include "game/ui/all_ui_defines.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/ui_update.h"
#include "platform/ui/ui_root.h"

#include <algorithm>
#include <cmath>

namespace orvane {

void GuideLogic::InitData() {
  SceneObject* hole = m_ui.Sprite_GuildCutOutBg;
  m_ui.Sprite_GuildCutOutBg.OnClick([this] {
    SetVisible(false);
    GuideData::GetInstance().GuideClick();
  });
  m_ui.Mist_Left->SetAnchor(UiRect::Right, hole, 0, 0);
  m_ui.Mist_Right->SetAnchor(UiRect::Left, hole, 1, 0);
  m_ui.Mist_Top->SetAnchor(UiRect::Bottom, hole, 1, 0);
  m_ui.Mist_Bottom->SetAnchor(UiRect::Top, hole, 0, 0);
  for (const auto* beside : {&m_ui.Mist_Left, &m_ui.Mist_Right}) {
    (*beside)->SetAnchor(UiRect::Bottom, hole, 0, 0);
    (*beside)->SetAnchor(UiRect::Top, hole, 1, 0);
  }
  m_order = m_ui.Panel_GuildCutOut->GetDrawOrder();
  m_queue = m_ui.Panel_GuildCutOut->StartQueue();
}

void GuideLogic::ShowGroup(SceneObject& target, const CGuideStepCfgPair& step) {
  m_target = &target;
  const Logic* window = FindLogic(AllUIDefines::GetType(step.m_strUIName));
  m_window = window ? window->GetRootObj() : nullptr;
  m_vecPosEx = step.m_vecPosEx;
  m_ui.Sprite_GuildCutOutBg->SetSize(static_cast<int>(step.m_vecSize.x), static_cast<int>(step.m_vecSize.y));
  m_ui.Sprite_GuildCutOutBg->SetHollow(step.m_nFillCenter == 0);
  if (const SceneObject* hole = m_ui.Sprite_GuildCutOutBg)
    if (auto* touched = hole->GetComponent<BoxCollider>()) touched->SetSize(step.m_vecSize);
  m_ui.Sprite_GuideMaskBg.SetActive(step.m_bShowBg);
  ShowText(step);
  m_waits = !IsTargetSeen();
  SetVisible(!m_waits);
  CheckButtonPos();

  m_ui.Texture_GuildEffect->strResName = step.m_strGuideEffName;
  if (SceneObject* effect = m_ui.Texture_GuildEffect)
    effect->SetLocalScale({step.m_fEffScale, step.m_fEffScale, step.m_fEffScale});
  m_ui.Texture_GuildEffect->Restart();

  const bool hasOrder = step.NPanelRenderQ >= ClipPanel::Automatic && step.NPanelRenderQ <= ClipPanel::Explicit;
  m_ui.Panel_GuildCutOut->SetDrawOrder(hasOrder ? static_cast<ClipPanel::DrawOrder>(step.NPanelRenderQ) : m_order,
                                       hasOrder ? step.NPanelRenderStartAt : m_queue);
}

static void MoveTo(SceneObject* object, float x) {
  if (object) object->SetLocalPosition({x, object->LocalPosition().y, 0});
}

// From 10 on the slip of paper is narrow, and its text begins at the place that the step names.
void GuideLogic::ShowText(const CGuideStepCfgPair& step) {
  constexpr int kFirstNarrow = 10, kWide = 340, kNarrow = 220, kMargin = 68;
  const bool isNarrow = step.m_nShowGuild >= kFirstNarrow;
  const int width = isNarrow ? kNarrow : kWide;
  m_ui.Label_GuildDesc->SetPivot(isNarrow ? Pivot::Left : Pivot::Center);
  m_ui.Label_GuildDesc->SetSize(width, 0);
  m_ui.Label_GuildDesc->SetText(step.m_strTips);
  if (SceneObject* text = m_ui.Label_GuildDesc) text->SetLocalPosition(step.m_vecPos);

  const int side = step.m_nShowGuild % 10;
  if (side >= eType_GuideLeft && side <= eType_GuideTop)
    m_ui.Sprite_GuildBg->SetMirrored(side == eType_GuideLeft || side == eType_GuideButtom, side == eType_GuideButtom);
  const float half = static_cast<float>(width) / 2, middle = isNarrow ? half : 0;
  m_ui.Sprite_GuildBg->SetWidth(width + kMargin);
  MoveTo(m_ui.Sprite_GuildBg, middle);
  MoveTo(m_ui.Speaker, middle - half - kMargin / 2.0f + 8);
}

// How far the slip has to move to lie in the picture: what it points at may stand at its edge.
float GuideLogic::WayInside(float x) const {
  const SceneObject *text = m_ui.Label_GuildDesc, *paper = m_ui.Sprite_GuildBg, *speaker = m_ui.Speaker;
  if (!text || !paper || !speaker) return 0;
  constexpr float kSpeaker = 46, kMargin = 8;
  const float edge = UiRoot::GetInstance().LayoutSize().x / 2 - kMargin, at = x + text->LocalPosition().x;
  const float left = at + speaker->LocalPosition().x - kSpeaker;
  const float right = at + paper->LocalPosition().x + static_cast<float>(m_ui.Sprite_GuildBg->Width()) / 2;
  return right > edge ? edge - right : std::max(0.f, -edge - left);
}

void GuideLogic::CheckButtonPos() const {
  constexpr float TOLERANCE = 0.01f;
  SceneObject* hole = m_ui.Sprite_GuildCutOutBg;
  const SceneObject* sheet = hole ? hole->Parent() : nullptr;
  if (!sheet || !m_target) return;
  const Vector3 place = sheet->ToLocal(m_target->Position()) + m_vecPosEx, now = hole->LocalPosition();
  if (std::max(std::abs(place.x - now.x), std::abs(place.y - now.y)) <= TOLERANCE) return;
  hole->SetLocalPosition({place.x, place.y, 0});
  if (SceneObject* info = m_ui.GuildInfo) info->SetLocalPosition({place.x + WayInside(place.x), place.y, 0});
}

// Not in a battle, and not while a box or a page lies over it.
bool GuideLogic::IsTargetSeen() const {
  if (!m_target || !m_target->ActiveInHierarchy() || BattleSlots::Get().isFight()) return false;
  const auto* touched = m_target->GetComponent<BoxCollider>();
  const Vector3 place = touched ? m_target->ToWorld(touched->Center()) : m_target->Position();
  const UiRoot& root = UiRoot::GetInstance();
  const SceneObject* front = root.ObjectAt(root.ToPixels({place.x, place.y}), GetRootObj());
  return !front || front->IsBelow(m_window.Get());
}

// Whatever took the target away has more to say now; the guide is asked again after that.
void GuideLogic::UpdateUI(const FrameTime&) {
  if (!IsShow() && !m_waits) return;
  const bool isSeen = IsTargetSeen();
  if (m_waits && isSeen) UIUpdate::Instance().NowUpdateGuide();
  m_waits = !isSeen;
  if (isSeen) return CheckButtonPos();
  if (IsShow()) SetVisible(false);
}

} // namespace orvane

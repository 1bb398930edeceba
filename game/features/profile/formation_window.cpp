// Changing the line-up by touch and by dragging. It is saved when the player leaves the tab.
#include "game/features/profile/formation_window.h"

#include "game/core/logic_common.h"
#include "game/data/system_common.h"
#include "game/features/heroes/line_up.h"
#include "game/tables/text_ids/heroes.h"
#include "game/tables/text_ids/profile.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/captions.h"
#include "game/ui/common/ui_effect_ctrl.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/ui/ui_message_manager.h"

namespace orvane {

static WZ_HeroBattleData& LineUp() { return WZ_HeroBattleData::GetInstance(); }

static int32_t OpenPlaces() {
  const CHero* hero = GameHeroMgr::GetInstance().GetMainHero();
  return hero ? std::min<int32_t>(SystemCommon::Instance().GetMaxFightHero(hero->GetLevel()), eCI_Battle_Max) : 0;
}

void WZ_HeroBattleLogic::InitData() {
  m_weapon.InitData();
  m_ui.Grid_HeroList.OnCreate([this](WZ_HeroBattleItemCtrl& row) {
    row.OnClick([this, &row] { // the rows stay in their order under the finger
      if (!TouchHero(row.OnlyHeroID)) return;
      const bool joined = LineUp().IsBattleHero(row.OnlyHeroID);
      row.Sprite_BattleType.SetActive(joined);
      row.Sprite_Sel.SetActive(joined);
    });
  });
  for (int32_t place = 0; place < eCI_Battle_Max; place++) {
    SceneObject* slot = m_ui.HeroBattlePos[place];
    if (!slot) continue;
    OnWidgetClick(slot, [this, place] {
      const int64_t id = LineUp().GetBattleHeroIDsList()[static_cast<size_t>(place)];
      if (id > 0 && TouchHero(id)) RefreshHeroList();
    });
    UIMessageManager::GetInstance().AddDragEndNotify(
        slot, [this, place](SceneObject* dragged, SceneObject*) { Move(dragged, place); });
  }
}

void WZ_HeroBattleLogic::SetVisible(bool bShow) {
  Logic::SetVisible(bShow);
  if (!bShow) return;
  LineUp().UpdateBattleHeroPos();
  m_weapon.Close();
  Refresh();
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_HeroList.GetObject());
}

bool WZ_HeroBattleLogic::HasAlert(int32_t) const { return LineUp().GetFightHeroCount() < OpenPlaces(); }

// Of what kind his weapon is.
static void ShowWeaponKind(Sprite* badge, const CHero* hero) {
  const std::string_view kind = hero ? LogicCommon::GetEquipTypePicBg(hero->GetEquipIDByPart(0)) : "";
  if (!badge) return;
  badge->Object().SetActive(!kind.empty());
  if (!kind.empty()) badge->SetSpriteName(kind);
}

// What his heavenly book looks like, from a certain level on.
static void ShowBook(const SceneObject& slot, const CHero* hero) {
  const SceneObject* object = slot.Child(UICommon::s_strTextureEffect);
  auto* effect = object ? object->GetComponent<UIEffectCtrl>() : nullptr;
  if (!effect) return;
  effect->TurnOff();
  effect->strResName =
      hero ? SystemCommon::Instance().GetTianShuEffCfg(hero->m_HeroInfo.sTianShu.byLevel).strEffIcon : "";
  effect->SetEnabled(!effect->strResName.empty());
}

void WZ_HeroBattleLogic::Refresh() {
  RefreshLineUp();
  RefreshHeroList();
  m_weapon.Refresh();
}

void WZ_HeroBattleLogic::RefreshLineUp() {
  int32_t count = 0;
  uint32_t power = 0;
  for (int32_t place = 0; place < eCI_Battle_Max; place++) {
    ShowPlace(place);
    const int64_t id = LineUp().GetBattleHeroIDsList()[static_cast<size_t>(place)];
    const CHero* hero = id > 0 ? GameHeroMgr::GetInstance().FindHero(id) : nullptr;
    if (hero) count++, power += hero->GetFight();
  }
  m_ui.Label_BattleNum->SetText(LogicCommon::FormatCommonNumString(power));
  m_ui.Label_HeroNum->SetText(std::to_string(count) + "/" + std::to_string(int32_t{eCI_Battle_Max}));
}

void WZ_HeroBattleLogic::RefreshHeroList() {
  const auto heroes = WZ_HeroBattleData::UpdateHeroSortList();
  m_ui.Grid_HeroList.Fill(heroes.size(), [&](WZ_HeroBattleItemCtrl& row, size_t i) {
    const CHero& hero = *heroes[i];
    row.OnlyHeroID = hero.OnlyID();
    UICommon::SetHeroBaseIcon(row.HeroBaseIcon, hero.HeroID(),
                              {.nQuality = hero.GetQuality(), .nHeroLevel = hero.GetLevel()});
    row.Label_Name->SetText(hero.GetHeroName());
    row.Label_Level->SetText(UICommon::GetString(eEnumType_WZ_LevelName) + " " + std::to_string(hero.GetLevel()));
    row.Label_BattleNum->SetText(LogicCommon::FormatCommonNumString(hero.GetFight()));
    row.Label_State->SetText(LogicCommon::FormatHealthStatus(hero.GetHealth()));
    row.Sprite_BattleType.SetActive(LineUp().IsBattleHero(hero.OnlyID()));
    row.Sprite_Sel.SetActive(false);
    ShowWeaponKind(row.Sprite_EquipType.Get(), &hero);
  });
}

void WZ_HeroBattleLogic::ShowPlace(int32_t place) {
  SceneObject* slot = m_ui.HeroBattlePos[place];
  if (!slot) return;
  const int64_t id = LineUp().GetBattleHeroIDsList()[static_cast<size_t>(place)];
  const CHero* hero = id > 0 ? GameHeroMgr::GetInstance().FindHero(id) : nullptr;
  const bool isOpen = place < OpenPlaces();
  if (hero) {
    UICommon::SetHeroBaseIcon(slot, hero->HeroID(), {.nQuality = hero->GetQuality(), .nHeroLevel = hero->GetLevel()});
    SetSlotName(slot, hero->GetHeroName());
  } else {
    UICommon::ClearHeroIcon(slot, true, isOpen);
  }
  const SceneObject* badge = slot->Child("base_type");
  ShowWeaponKind(badge ? badge->GetComponent<Sprite>() : nullptr, hero);
  ShowBook(*slot, hero);
  if (auto* drag = slot->GetComponent<DragItem>()) drag->SetEnabled(hero);
  SceneObject* lock = slot->Child("Label_lockTips");
  if (!lock) return;
  lock->SetActive(!hero && !isOpen);
  if (auto* label = lock->GetComponent<Label>())
    label->SetText(
        UICommon::GetString(eEnumType_WZ_BookStore_UnlockLv, SystemCommon::Instance().GetFightLevelByIndex(place + 1)));
}

static bool Refuse(int32_t text) {
  MessageTipsLogic::Toast(UICommon::GetString(text));
  return false;
}

bool WZ_HeroBattleLogic::TouchHero(int64_t onlyId) {
  CHero* hero = GameHeroMgr::GetInstance().FindHero(onlyId);
  if (!hero || !GameHeroMgr::GetInstance().GetMainHero()) return false;
  WZ_HeroBattleData& lineUp = LineUp();
  if (lineUp.IsBattleHero(onlyId)) {
    if (hero->IsMainHero()) return Refuse(eEnumType_HeroBattleMain);
    lineUp.DelBattleHeroInfo(onlyId);
    hero->SetState(eHS_Normal);
  } else {
    const int32_t place = lineUp.GetEmptyIndex();
    if (place < 0 || lineUp.GetFightHeroCount() >= OpenPlaces()) return Refuse(eEnumType_NoMoreHeroPos);
    lineUp.SetBattleHeroInfo(place, onlyId);
    hero->SetState(eHS_Fight);
  }
  RefreshLineUp();
  return true;
}

// Who stood there takes his place.
void WZ_HeroBattleLogic::Move(const SceneObject* dragged, int32_t to) {
  if (to >= OpenPlaces()) return;
  WZ_HeroBattleData& lineUp = LineUp();
  for (int32_t from = 0; from < eCI_Battle_Max; from++) {
    const SceneObject* slot = m_ui.HeroBattlePos[from];
    const auto places = lineUp.GetBattleHeroIDsList();
    const int64_t hero = places[static_cast<size_t>(from)];
    if (slot != dragged || hero < 1 || from == to) continue;
    lineUp.SetBattleHeroInfo(from, places[static_cast<size_t>(to)]);
    lineUp.SetBattleHeroInfo(to, hero);
    return RefreshLineUp();
  }
}

} // namespace orvane

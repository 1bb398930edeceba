// The roster and the sheet of the hero who is chosen there.
#include "game/features/profile/profile_window.h"

#include "game/core/logic_common.h"
#include "game/core/server_controls.h"
#include "game/data/cfg_data.h"
#include "game/data/equip_values.h"
#include "game/data/system_common.h"
#include "game/data/table_common.h"
#include "game/features/heroes/hero_net.h"
#include "game/features/heroes/learnable.h"
#include "game/features/heroes/line_up.h"
#include "game/features/heroes/skill_windows.h"
#include "game/features/items/equip_choice.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_tips.h"
#include "game/features/profile/attribute_tips.h"
#include "game/tables/color_configure.h"
#include "game/tables/feature_table.h"
#include "game/tables/gather_tables.h"
#include "game/tables/hero_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/profile.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/door.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/message_box.h"
#include "game/ui/message_tips.h"
#include "game/ui/system_unlock.h"
#include "game/ui/ui_common.h"
#include "game/ui/window_ids/growth.h"
#include "game/ui/window_ids/shops.h"
#include "game/world/main_role_player.h"

#include <algorithm>
#include <utility>

namespace orvane {

using TabUI = WZ_GameMain_ProfileUI;

static constexpr Bound<SceneObject> TabUI::*kEquipSlots[c_equipParts] = {
    &TabUI::Button_Weapon, &TabUI::Button_Armor,        &TabUI::Button_Glove,
    &TabUI::Button_Shoe,   &TabUI::Button_HiddenWeapon, &TabUI::Button_Treasure};

static void ShowChildText(const SceneObject* object, std::string_view name, const std::string& text) {
  SceneObject* child = object ? object->Child(name) : nullptr;
  if (!child) return;
  child->SetActive(!text.empty());
  if (auto* label = child->GetComponent<Label>()) label->SetText(text);
}

void WZ_GameMain_ProfileLogic::InitData() {
  m_equips.InitData();
  m_elixirs.InitData();
  m_pets.InitData();
  m_ui.Grid_HeroList.OnCreate(
      [this](ProfileHeroRow& row) { row.OnClick([this, &row] { SelectHero(row.OnlyHeroID); }); });
  for (int32_t part = 0; part < c_equipParts; part++)
    (m_ui.*kEquipSlots[part]).OnClick([this, part] { TouchEquip(part); });
  ItemTipsBox::s_chooseEquipment = [this](int32_t part) { ShowEquipSelector(part); };
  m_ui.Button_AutoEquip.OnClick([this] {
    const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_hero);
    if (hero) WZ_HeroDataNet::Send_C_S_Hero_WearEquip(m_hero, BestFor(*hero));
  });

  m_ui.Button_AddExperience.OnClick([this] {
    const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_hero);
    if (hero && CanAddExperience(*hero)) ShowElixirSelector(emDanYaoShowType::eType_Exp);
  });
  m_ui.Button_CureHero.OnClick([this] { ShowElixirSelector(emDanYaoShowType::eType_Health); });
  m_ui.Button_AddRoleJustice.OnClick([this] { ShowElixirSelector(emDanYaoShowType::eType_Justice); });
  m_ui.Button_DissolveHero.OnClick([this] { Dissolve(); });

  m_ui.Button_HeroSkill.OnClick([this] { Enter(CurrentSkillScreen(), 0); });
  m_ui.Button_HeroVein.OnClick([this] { Enter(eUI_WZ_Profile_Vein, eOpenType_HeroVein); });
  m_ui.Button_Attribute.OnClick([this] { Enter(eUI_WZ_Profile_Attribute, eOpenType_HeroAttribute); });
  m_ui.Button_HeroTianFu.OnClick([this] { Enter(eUI_WZ_Hero_TianFu, eOpenType_HeroTianFu); });
  m_ui.Button_MingGe.OnClick([this] {
    if (CheckSystemUnlocked(eOpenType_MingGe, m_hero, true))
      Door{.window = eUI_WZ_Hero_MingGe,
           .closed = [] { return GameLogicManager::GetInstance().Control_ShowMingGeForceClose; }}
          .Enter();
  });
  m_ui.Button_TianShu.OnClick([this] { Enter(eUI_WZ_Hero_TianShu, 0); });
  m_ui.Button_RecruitHero.OnClick([] {
    Door{eUI_WZ_Home_RecruitHero, 0, {eOpenType_RecruitHeroFast_Level, eOpenType_RecruitHeroFast_Task}}.Enter();
  });

  static constexpr struct {
    Bound<Label> TabUI::*label;
    eTipsType tips;
  } kExplained[] = {{&TabUI::Label_Level, eTips_Profile_Level},
                    {&TabUI::Label_Group, eTips_Profile_Sects},
                    {&TabUI::Label_FightPower, eTips_Profile_FightPower},
                    {&TabUI::Label_Status, eTips_Profile_Injury},
                    {&TabUI::Label_Attack, eTips_Profile_Add_Attack},
                    {&TabUI::Label_Defense, eTips_Profile_Add_Def},
                    {&TabUI::Label_HP, eTips_Profile_Add_HP}};
  for (const auto& [label, tips] : kExplained) ExplainOnPress(m_ui.*label, tips, [this] { return m_hero; });

  m_ui.Button_HelpTips.OnClick([this] {
    m_ui.Panel_HelpBox.SetActive(true);
    m_ui.Label_HelpInfoDesc->SetText(UICommon::GetString(eEnumType_WZ_Profile_HelpInfoDesc));
  });
  m_ui.Button_CloseHelpBox.OnClick([this] { m_ui.Panel_HelpBox.SetActive(false); });
  for (const Bound<SceneObject>* panel : {&m_ui.Panel_Selector, &m_ui.Panel_SelectorElixir, &m_ui.Panel_HelpBox})
    panel->SetActive(false);
}

// Those of his other sheets that lie beside the roster.
static constexpr eAllUIs kSheets[] = {eUI_WZ_Profile_Attribute, eUI_WZ_Profile_Vein, eUI_WZ_Profile_Skill,
                                      eUI_WZ_Profile_Skill_SignleVer};

// A panel that was open is open again when the player comes back.
void WZ_GameMain_ProfileLogic::SetVisible(bool bShow) {
  Logic::SetVisible(bShow);
  m_equips.Deselect();
  m_pets.Deselect();
  if (!bShow) {
    for (eAllUIs sheet : kSheets) GameLogicManager::GetInstance().SetUIVisable(sheet, false);
    return;
  }
  ProcessUIDisplayerConflict();
  const auto roster = GameHeroMgr::GetInstance().GetHeroList();
  if (!roster.empty()) SelectHero(roster.front()->OnlyID());
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_HeroList.GetObject());
}

void WZ_GameMain_ProfileLogic::ProcessUIDisplayerConflict() const {
  const auto isShown = [](eAllUIs id) {
    const Logic* window = FindLogic(id);
    return window && window->IsShow();
  };
  m_ui.Panel_LeftButton.SetActive(!isShown(eUI_WZ_Profile_Skill_SignleVer) && !isShown(eUI_WZ_Home_RecruitHero));
}

void WZ_GameMain_ProfileLogic::SelectHero(int64_t onlyId) {
  if (std::exchange(m_hero, onlyId) != onlyId) CloseWornItemInfo(); // its buttons would change another one's equipment
  Refresh();
  m_equips.ShowHero(onlyId);
  m_elixirs.ShowHero(onlyId);
  for (eAllUIs sheet : kSheets)
    if (Logic* shown = FindLogic(sheet); shown && shown->IsShow()) shown->Open(0);
}

void WZ_GameMain_ProfileLogic::Refresh() {
  GameHeroMgr& roster = GameHeroMgr::GetInstance();
  if (!roster.FindHero(m_hero)) m_hero = roster.MainHeroOnlyHeroID(); // he has left
  const CHero* hero = roster.FindHero(m_hero);
  ShowRoster();
  if (!hero) return;
  ShowSheet(*hero);
  ShowEquipment(*hero);
  ShowAlerts(*hero);
  m_pets.ShowHero(m_hero);
  if (m_elixirs.IsOpen()) m_elixirs.Refresh();
}

// Red points

static bool HasPointsToSpend(const CHero& hero) {
  constexpr int32_t kMany = 20;
  return hero.m_HeroInfo.ustAssignPoint >= kMany && CheckSystemUnlocked(eOpenType_HeroAttribute, hero.OnlyID());
}

// He can draw fate stones.
static bool HasFateTickets(const CHero& hero) {
  const auto ticket = static_cast<uint32_t>(SystemCommon::Instance().nMingGe_LotteryItemID);
  return CheckSystemUnlocked(eOpenType_MingGe, hero.OnlyID()) && CItemBag2::GetInstance().GetItemCount(ticket) > 0;
}

bool WZ_GameMain_ProfileLogic::HasAlert(int32_t) const {
  return std::ranges::any_of(GameHeroMgr::GetInstance().GetHeroList(),
                             [](const CHero* hero) { return HasPointsToSpend(*hero); });
}

void WZ_GameMain_ProfileLogic::ShowAlerts(const CHero& hero) {
  UICommon::ShowAlertEx(m_ui.Button_Attribute, HasPointsToSpend(hero));
  UICommon::ShowAlertEx(m_ui.Button_HeroSkill, CanLearnSkill_AnySkillClass(hero));
  UICommon::ShowAlertEx(m_ui.Button_MingGe, HasFateTickets(hero));
}

// What is shown

void WZ_GameMain_ProfileLogic::ShowRoster() {
  const auto heroes = WZ_HeroBattleData::UpdateHeroSortList();
  m_ui.Grid_HeroList.Fill(heroes.size(), [&](ProfileHeroRow& row, size_t i) {
    const CHero& hero = *heroes[i];
    row.OnlyHeroID = hero.OnlyID();
    UICommon::SetHeroBaseIcon(row.HeroBaseIcon, hero.HeroID(),
                              {.nQuality = hero.GetQuality(),
                               .nHeroLevel = hero.GetLevel(),
                               .bSelected = hero.OnlyID() == m_hero,
                               .bFight = hero.IsState(eHS_Fight)});
    UICommon::ShowAlertEx(row.HeroBaseIcon, HasPointsToSpend(hero) || CanLearnSkill_AnySkillClass(hero));
  });
}

static bool HasHeavenlyBook(const CHero& hero, const CHeroPair* row) {
  constexpr int32_t kQuality = 5; // and it opens together with the arena
  return (hero.IsMainHero() || (row && row->m_nQuality > kQuality)) && CheckSystemUnlocked(eOpenType_BiWu) &&
         hero.GetLevel() >= SystemCommon::Instance().nTianShu_OpenTianShuLv &&
         !ServerControls::Instance().Control_TianShuForceClose;
}

void WZ_GameMain_ProfileLogic::ShowSheet(const CHero& hero) {
  const CHeroPair* row = CHeroTable::GetHeroPair(hero.HeroID());
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  const bool isMain = hero.IsMainHero();
  m_ui.Sprite_HeroPicBg->Show(hero.ModelResId(), row ? row->m_fBodyScaleRate : 1);
  m_ui.Label_HeroName->SetText(hero.GetHeroName());
  m_ui.Label_HeroName->SetColor(
      CColor_Configure::Instance().getColorex(CC_CHATCHN_HYPER_QUALITY_0 + hero.GetQuality()));
  m_ui.Label_Level->SetText(std::to_string(hero.GetLevel()));
  m_ui.Label_Group->SetText(TableCommon::GetCampTitle(hero.m_HeroInfo.ustCamp));
  m_ui.Label_FightPower->SetText(LogicCommon::FormatCommonNumString(hero.GetFight()));
  m_ui.Label_Attack->SetText(std::to_string(hero.GetFightAttribute(eFightingLV2_sAttack)));
  m_ui.Label_Defense->SetText(std::to_string(hero.GetFightAttribute(eFightingLV2_sDef)));
  m_ui.Label_HP->SetText(std::to_string(hero.GetFightAttribute(eFightingLV2_sHPMax)));

  const int32_t health = hero.GetHealth();
  m_ui.Slider_HeroStatus->SetValue(static_cast<float>(health) / 100);
  m_ui.Label_Status->SetText(LogicCommon::FormatHealthStatus(hero.GetHealth()));
  m_ui.Label_HeroStatusVar->SetText(UICommon::GetString(eEnumType_WZ_Profile_StatusVar, health, 100));
  const auto* level = CExpAndLevelTable::GetExpAndLevelPair(hero.GetLevel());
  const int64_t exp = hero.m_HeroInfo.nExp, next = level ? level->m_lLvexp : 0;
  m_ui.Slider_Experience->SetValue(next > 0 ? static_cast<float>(exp) / static_cast<float>(next) : 0);
  m_ui.Label_ExperienceVar->SetText(LogicCommon::FormatCommonNumString(exp) + "/" +
                                    LogicCommon::FormatCommonNumString(next));

  m_ui.Label_RoleJustice.SetActive(isMain);
  m_ui.Button_AddRoleJustice.SetActive(isMain);
  if (player) m_ui.Label_RoleJustice->SetText(std::to_string(player->m_values.Live().ustTransfer));
  m_ui.Button_AddExperience.SetActive(!isMain || Cfg_Data::Instance().HeroLevel_MainHeroUseElixirExp);
  m_ui.Button_DissolveHero.SetActive(!isMain && row && row->m_nCanDissolve);
  m_ui.Button_TianShu.SetActive(HasHeavenlyBook(hero, row));
}

// What his sect fights with.
static void ShowWeaponKind(const SceneObject* slot, const CHero& hero) {
  const int32_t kind = Cfg_Data::Instance().GetHeroWeaponTypeByProfession(hero.m_HeroInfo.ustCamp);
  ShowChildText(slot ? slot->Child(UICommon::s_strNull) : nullptr, "Label_WeaponType",
                TableCommon::GetWeaponTypeTitle(kind));
}

void WZ_GameMain_ProfileLogic::ShowEquipment(const CHero& hero) {
  for (int32_t part = 0; part < c_equipParts; part++) {
    SceneObject* slot = m_ui.*kEquipSlots[part];
    const SCharItem* worn = hero.GetHeroEquipByPart(part);
    const bool better = BetterEquip(hero, part);
    const int32_t level = worn && !worn->IsNull() ? worn->equipdata.m_nIntensifyLevelES : 0;
    UICommon::ShowAlertEx(slot, better && worn && !worn->IsNull());
    ShowChildText(slot, "Label_IntensifyLv", level > 0 ? "+" + std::to_string(level) : "");
    if (!worn || worn->IsNull()) {
      UICommon::ClearItemIcon(slot, true, better);
      if (part == eWeaponPart) ShowWeaponKind(slot, hero);
      continue;
    }
    const CCharItem item(*worn);
    UICommon::SetItemBaseIcon(slot, &item, {.eMeetColor = eType_MeetSet1});
  }
}

// What is done with the hero

void WZ_GameMain_ProfileLogic::Enter(eAllUIs window, int32_t lock) {
  if (lock == 0 || CheckSystemUnlocked(lock, m_hero, true)) Door{window}.Enter();
}

void WZ_GameMain_ProfileLogic::TouchEquip(int32_t part) {
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_hero);
  const SCharItem* worn = hero ? hero->GetHeroEquipByPart(part) : nullptr;
  if (!worn || worn->IsNull()) return m_equips.Show(m_hero, part);
  ShowItemInfo({.itemId = worn->itembaseinfo.ustItemID,
                .itemOnlyId = worn->itembaseinfo.nOnlyInt,
                .heroOnlyId = m_hero,
                .place = ItemTips::Worn});
}

// By whatever it is, even if nobody knows it.
static bool IsTaken(const SCharItem& place) {
  const uint16_t id = place.itembaseinfo.ustItemID;
  return place.itembaseinfo.nOnlyInt != 0 || (id != 0 && id != 0xFFFF);
}

bool CanDissolveHero(int64_t heroOnlyId) {
  const auto refuse = [](int32_t text) {
    MessageTipsLogic::Toast(UICommon::GetString(text));
    return false;
  };
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(heroOnlyId);
  if (!hero) return refuse(eEnumType_WZ_Home_DissolvHero_Condition_Err2);
  const CHeroPair* row = CHeroTable::GetHeroPair(hero->HeroID());
  if (!row) return refuse(eEnumType_WZ_Home_DissolvHero_Condition_Err3);
  if (hero->IsMainHero()) return refuse(eEnumType_WZ_Home_DissolvHero_Condition_Err4);
  if (!row->m_nCanDissolve) return refuse(eEnumType_WZ_Home_DissolvHero_Condition_Err9);
  if (hero->IsState(eHS_Fight)) return refuse(eEnumType_WZ_Home_DissolvHero_Condition_Err5);
  if (std::ranges::any_of(hero->m_HeroInfo.vEquip, IsTaken))
    return refuse(eEnumType_WZ_Home_DissolvHero_Condition_Err6);
  if (Cfg_Data::Instance().m_bDissolve_Hero_Check_Break_Skill && hero->HasBreakSkill())
    return refuse(eEnumType_WZ_Home_DissolvHero_Condition_Err7);
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  if (player && player->m_values.Features().sPracticeHero.nOnlyHeroID == heroOnlyId &&
      (player->m_features.IsHeroPractice() || player->m_features.IsHeroPracticeEnd()))
    return refuse(eEnumType_WZ_Home_DissolvHero_Condition_Err8);
  return true;
}

void WZ_GameMain_ProfileLogic::Dissolve() {
  auto* box = MessageBoxLogic::GetInstance();
  if (!box) return;
  const auto answer = [id = m_hero](bool yes) {
    if (yes && (!Cfg_Data::Instance().m_bDissolve_Hero_Client_Check || CanDissolveHero(id)))
      WZ_HeroDataNet::Send_C_S_Req_Tesk_Dissolve_Hero(id);
  };
  box->Show(UICommon::GetString(eEnumType_WarmAlarm), UICommon::GetString(eEnumType_WZ_Home_DissolvHero_Ask_Tips),
            answer, eTypeYesNo);
}

} // namespace orvane

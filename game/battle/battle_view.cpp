#include "game/battle/battle_view.h"

#include "game/core/logic_common.h"
#include "game/data/cfg_data.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/heroes/skill_rules.h"
#include "game/tables/color_configure.h"
#include "game/tables/hero_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/manual_table.h"
#include "game/tables/skill_tables.h"
#include "game/tables/text_ids/battle.h"
#include "game/tables/weapon_tables.h"
#include "game/ui/common/icon_atlas.h"
#include "game/ui/ui_common.h"

#include <algorithm>

namespace orvane {

static constexpr Color kEnemyLife{0.71f, 0.32f, 0.25f, 1};

static float Now() { return Clock::GetInstance().Time(); }

// --- Bars ---

void FightInfo::SetHP(float fPercent, bool bPlayer) {
  Slider_PlayerHP->SetValue(fPercent);
  if (fPercent <= 0)
    Object().SetActive(false);
  else if (bPlayer || fPercent >= 1) // the bar of a beaten enemy stays away until he is whole again
    Object().SetActive(true);
}

void FightInfo::AddStatu(int32_t id, float lastTime) {
  const auto known = std::ranges::find(Status, id, &StatuInfo::StatuID);
  if (known != Status.end()) {
    known->StartTime = Now();
  } else {
    if (Status.size() >= MAX_STATUS_ICON) Status.erase(Status.begin());
    Status.push_back({id, Now(), Now() + lastTime});
  }
  Show();
}

void FightInfo::RemoveStatu(int32_t id) {
  if (std::erase_if(Status, [id](const StatuInfo& status) { return status.StatuID == id; })) Show();
}

void FightInfo::DropExpired() {
  if (std::erase_if(Status, [now = Now()](const StatuInfo& status) { return status.EndTime <= now; })) Show();
}

void FightInfo::Show() {
  for (size_t i = 0; i < MAX_STATUS_ICON; i++) {
    const Bound<Sprite>& icon = Sprite_Statu[static_cast<int>(i)];
    const CItemCommon* status =
        i < Status.size() ? CItemDetail::GetTheItemDetail().GetItemByID(Status[i].StatuID) : nullptr;
    icon.SetActive(status);
    if (status) UICommon::SetUISpriteIcon(icon, status->ustItemID, true);
  }
}

void FightInfo::Clear() {
  Status.clear();
  Show();
  Object().SetActive(false);
}

// --- Icons ---

void PlayerIcon::Show(std::string_view icon, Atlas* atlas, int32_t quality) {
  Object().SetActive(true);
  if (auto* picture = Object().GetComponent<Sprite>()) {
    picture->SetAtlas(atlas);
    picture->SetSpriteName(icon);
  }
  Icon_quality->SetSpriteName("Icon_" + std::to_string(quality));
}

void PlayerIcon::ShowSkill(int32_t id, int32_t place) {
  const CItemCommon* skill = CItemDetail::GetTheItemDetail().GetItemByID(id);
  const IconAtlasLogic* atlases = IconAtlasLogic::GetInstance();
  if (!skill || !atlases) return;
  Show(skill->strIconInItemBag, atlases->GetItemAtlas(skill->ustItemID), skill->ustLevel);
  Texture_Effect->SetEnabled(false);
  Texture_Effect->strResName = Cfg_Data::Instance().GetMijiJingYanEffectResname(skill->ucRedType);
  Texture_Effect->SetEnabled(skill->ucRedType != 0);
  const CMartialCheatsPair* manual = WZ_SkillTool::GetMijiCfgBySkill(id);
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(GameHeroMgr::GetInstance().GetBattleHeroIDByIndex(place));
  SkillZhuanShu.SetActive(manual && hero && manual->IsItAExclusiveSkillByHeroCsvID(hero->HeroID()));
  base_lock.SetActive(false);
}

void PlayerIcon::ShowHero(int32_t id, bool bLock) {
  const CHeroPair* row = CHeroTable::GetHeroPair(id);
  const IconAtlasLogic* atlases = IconAtlasLogic::GetInstance();
  if (!row || !atlases) return;
  const CHero* hero = GameHeroMgr::GetInstance().FindHeroByCsvID(static_cast<uint16_t>(id));
  Show(row->m_strIconFile, atlases->GetItemAtlas(row->m_strIconFile, eShowType_Hero),
       hero ? hero->GetQuality() : row->m_nQuality);
  Texture_Effect->SetEnabled(false);
  SkillZhuanShu.SetActive(false);
  base_lock.SetActive(bLock);
}

void PlayerIcon::ShowWeapon(int32_t id) {
  const CWeaponPair* weapon = CWeaponTable::GetWeaponPair(id);
  const IconAtlasLogic* atlases = IconAtlasLogic::GetInstance();
  if (!weapon || !atlases) return;
  Show(weapon->m_strIcon, atlases->GetItemAtlas(weapon->m_strIcon, eShowType_Item), weapon->m_nQuality);
  ShowEnergy(0);
}

void PlayerIcon::ShowEnergy(uint8_t percent) {
  Slider_Energy.SetActive(true);
  Slider_Energy->SetValue(static_cast<float>(percent) / 100);
  Texture_Effect->SetEnabled(percent >= 100);
}

void PlayerIcon::Play() {
  auto* jump = Object().GetComponent<TweenPosition>();
  if (!jump) return;
  jump->ResetToBeginning();
  jump->PlayForward();
}

void PlayerIcon::ClearIcon() {
  if (auto* picture = Object().GetComponent<Sprite>()) picture->SetSpriteName("");
  Icon_quality->SetSpriteName("");
  Texture_Effect->SetEnabled(false);
  SkillZhuanShu.SetActive(false);
  base_lock.SetActive(false);
  Slider_Energy.SetActive(false);
  Object().SetActive(false);
}

// --- The screen ---

void MainBattleUI::Prepare() {
  for (const bool own : {true, false})
    for (SceneObject* place : own ? Sprite_Player : Sprite_Monster) {
      if (!place || !FightInfoInstance || place->Child("FightInfo")) continue;
      SceneObject* copy = AddChild(*place, *FightInfoInstance.Get());
      copy->SetName("FightInfo");
      auto* bar = copy->GetOrAddComponent<FightInfo>();
      bar->Clear();
      auto* life = bar->Slider_PlayerHP->Foreground();
      if (life && !own) life->SetColor(kEnemyLife);
    }
  for (SceneObject* icon : PlayerIcon_)
    if (icon) icon->GetOrAddComponent<PlayerIcon>();
  if (PlayerIcon_Weapon) PlayerIcon_Weapon->GetOrAddComponent<PlayerIcon>();
}

FightInfo* MainBattleUI::Bar(int32_t place, bool bPlayer) const {
  const SceneObject* stand =
      place >= 0 && place < 5 ? (bPlayer ? Sprite_Player : Sprite_Monster)[place].Get() : nullptr;
  const SceneObject* bar = stand ? stand->Child("FightInfo") : nullptr;
  return bar ? bar->GetComponent<FightInfo>() : nullptr;
}

PlayerIcon* MainBattleUI::Icon(int32_t place) const {
  const SceneObject* icon = place >= 0 && place < 5 ? PlayerIcon_[place].Get() : nullptr;
  return icon ? icon->GetComponent<PlayerIcon>() : nullptr;
}

void MainBattleUI::ClearFightInfo() {
  ForBars([](FightInfo& bar) { bar.Clear(); });
}

void MainBattleUI::ClearPlayerIcon() {
  for (int32_t place = 0; place < 5; place++)
    if (PlayerIcon* icon = Icon(place)) icon->ClearIcon();
  if (PlayerIcon* icon = WeaponIcon()) icon->ClearIcon();
}

void MainBattleUI::ClearPopUps() {
  for (PopUps* side : {&m_ownPopUps, &m_enemyPopUps})
    for (Ref<SceneObject>* popUp : {&side->skill, &side->book})
      if (*popUp) (*popUp)->Destroy();
}

void MainBattleUI::PopUp(SceneObject* original, std::string_view text, Ref<SceneObject>& last) {
  if (!original || !original->Parent()) return;
  if (last) last->Destroy();
  SceneObject* popUp = AddChild(*original->Parent(), *original);
  last = popUp;
  popUp->SetLocalPosition(original->LocalPosition());
  popUp->SetLocalScale(original->LocalScale());
  popUp->SetActive(true);
  if (auto* label = popUp->GetComponent<Label>()) label->SetText(text);
  auto* rise = popUp->GetComponent<TweenPosition>();
  if (!rise) return popUp->Destroy();
  rise->OnFinished().Set([gone = Ref(popUp)] {
    if (gone) gone->Destroy();
  });
  rise->ResetToBeginning();
  rise->PlayForward();
}

void MainBattleUI::AddSkillInfo(const CskillPair& skill, bool bPlayer, int32_t camp) {
  constexpr int32_t kPlainAttack = 1000;
  const bool plain = bPlayer && skill.m_nSkillID == kPlainAttack;
  PopUp(bPlayer ? Label_PlayerSpecialSkills : Label_MonsterSpecialSkills,
        plain ? UICommon::GetString(eEnumType_SkillInfo_Camp_0 + camp)
              : LogicCommon::GetItemColorName(skill.m_nSkillID, skill.m_nSkillQuality),
        (bPlayer ? m_ownPopUps : m_enemyPopUps).skill);
}

void MainBattleUI::AddTianShuInfo(bool bPlayer, std::string_view name) {
  PopUp(bPlayer ? Label_PlayerSpecialTianShu : Label_MonsterSpecialTianShu,
        CColor_Configure::Instance().getColorString(CC_CHATCHN_HYPER_QUALITY_5) + std::string(name),
        (bPlayer ? m_ownPopUps : m_enemyPopUps).book);
}

void MainBattleUI::ChangeSkinPos(bool bChange) {
  if (!bChange) return;
  if (SceneObject* digit = Sprite_FightIcon1.GetObject()) digit->SetLocalPosition({22, -608, 0});
  if (SceneObject* digit = Sprite_FightIcon2.GetObject()) digit->SetLocalPosition({-15, -608, 0});
  for (SceneObject* panel : {PlayerInfo.Get(), MonsterInfo.Get()})
    if (panel) panel->SetLocalPosition({0, -1028, 0});
}

} // namespace orvane

// Who stands on the battle screen, and what the player sees of it.
#include "game/battle/battle_window.h"

#include "engine/config/globle_config_ip.h"
#include "engine/core/debug_custom.h"
#include "engine/core/number.h"
#include "engine/world/map_scene.h"
#include "engine/world/scene_manager.h"
#include "game/battle/battle.h"
#include "game/battle/fight_mgr.h"
#include "game/battle/fight_numbers.h"
#include "game/core/logic_common.h"
#include "game/core/server_controls.h"
#include "game/data/equip_values.h"
#include "game/data/system_common.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/main_screens/fight_tab.h"
#include "game/tables/creature_tables.h"
#include "game/tables/hero_tables.h"
#include "game/tables/secret_realm_tables.h"
#include "game/tables/skill_tables.h"
#include "game/tables/text_ids/battle.h"
#include "game/tables/weapon_tables.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/message_box.h"
#include "game/ui/tell_window.h"
#include "game/ui/ui_common.h"
#include "game/ui/window_ids/items.h"
#include "game/world/main_role_player.h"

namespace orvane {

static const int32_t kWeaponFigure = 122; // a divine weapon stands there like a hero

static const SAncientSecretAreaData* Realm() {
  CMainRolePlayer* hero = Battle().Mode().lineUp == BattleModeRow::RealmTeam ? CMainRolePlayer::Get() : nullptr;
  return hero ? &hero->m_values.Features().sAncientSecretAreaData : nullptr;
}

// --- The window ---

void MainBattleLogic::InitData() {
  m_ui.Prepare();
  m_ui.Panel_Ground->Object().GetOrAddComponent<GroundShake>();
  m_ui.Button_Skip.OnClick([] { Battle().EndTurns(true); });
  m_ui.Button_SpeedUp.OnClick([this] { SpeedUp(); });
  for (SceneObject* hidden : {m_ui.Label_PlayerUseSkill.GetObject(), m_ui.Label_MonsterUseSkill.GetObject(),
                              m_ui.Label_NextSpeedUpTips.GetObject(), m_ui.Button_SpeedUp.GetObject()})
    if (hidden) hidden->SetActive(false);
  m_ui.Label_X3Tips->SetText(UICommon::GetString(eEnumType_WZ_MontherCard_X3Tips));
}

void MainBattleLogic::SetVisible(bool bShow) {
  Window::SetVisible(bShow);
  if (!bShow) return;
  for (eAllUIs tips : {eUI_WZ_GeneralItemTipsBox, eUI_WZ_OtherItemTips}) // all else that is open waits below it
    GameLogicManager::GetInstance().SetUIVisable(tips, false);
  TellWindow(&MessageBoxLogic::StepAside);
  CheckTimeScale(true);
  if (auto* tab = WZ_GameMain_FightLogic::GetInstance()) tab->SetOperateVisible(false);
  if (MapScene* scene = SceneManager::GetInstance().GetCurScene()) scene->StopMapSound(true, false);
  LogicCommon::Instance().PlayFrontBgSound(false, eRC_Sound_BG_Fight);
  ClearInfo();
  InitOpenUI();
}

void MainBattleLogic::ClearInfo() {
  GameHeroPhotoMgr::GetInstance().CleanUp();
  GameMonsterPhotoMgr::GetInstance().CleanUp();
  m_ui.Label_RivalName->SetText("");
  for (SceneObject* weapon : {m_ui.Sprite_Player_Weapon.Get(), m_ui.Sprite_Monster_Weapon.Get()})
    if (weapon) weapon->SetActive(false);
  m_ui.fightCDTimeAnim->SetEnabled(false);
  m_ui.fightCDTimeAnim.SetActive(false); // with the numbers that it counts
  m_ui.ClearFightInfo();
  m_ui.ClearPopUps();
  m_ui.ClearPlayerIcon();
}

void MainBattleLogic::InitOpenUI() {
  ClearInfo(); // also the sides of a battle that was only announced
  if (const auto rival = Battle().Mode().rival) m_ui.Label_RivalName->SetText(rival());
  ShowHeroes();
  Battle().IsPVP() ? ShowRivals() : ShowMonsters();
  ShowWeapons();
  if (!CMainRolePlayer::Get()) return;
  const CHero* hero = GameHeroMgr::GetInstance().GetMainHero();
  m_ui.Label_PlayerName->SetText(hero ? hero->GetHeroName() : "");
  constexpr int32_t kEditor = 7;
  m_ui.Button_Skip.SetActive(GlobleConfig_IP::m_curPlatform == kEditor);
  for (const Bound<Button>* fixed : {&m_ui.Button_Speed1, &m_ui.Button_Speed2, &m_ui.Button_Speed3})
    fixed->SetActive(false);
  m_ui.Label_X3Tips.SetActive(false);
  m_ui.Label_PlayerUseSkill.SetActive(false);
  m_ui.Sprite_FightIcon1->SetSpriteName("Num_0");
  m_ui.Sprite_FightIcon2->SetSpriteName("Num_0");
  StartCountdown();
  ShowSpeed();
}

// Its end counts only on the shown screen, where the verdict has come.
void MainBattleLogic::StartCountdown() {
  constexpr float kShortest = 0.5f; // seconds; also where the layout gives none
  UIEffectCtrl& countdown = *m_ui.fightCDTimeAnim.operator->();
  countdown.SetLifeTime(std::max(countdown.LifeTime(), kShortest));
  countdown.Object().SetActive(false); // what moves on it begins anew, too
  countdown.Object().SetActive(true);
  countdown.SetEnabled(true);
  countdown.SetPlayComplateCallFun([this] {
    m_ui.fightCDTimeAnim.SetActive(false);
    if (IsShow()) GameFightMgr::GetInstance().SetCurFightState(eFight_Fight);
  });
}

// --- The sides ---

void MainBattleLogic::ShowHero(int32_t place, int64_t onlyId, std::optional<int64_t> left) {
  SceneObject* stand = m_ui.Sprite_Player[place];
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(onlyId);
  if (!stand || !hero || (left && *left < 1)) return;
  const STianShuData& book = hero->m_HeroInfo.sTianShu;
  CPhotoPlayer& photo =
      GameHeroPhotoMgr::GetInstance().CreatePhoto(hero->HeroID(), *stand, static_cast<uint64_t>(onlyId), book.byLevel);
  photo.Red = true;
  photo.MaxHp = hero->GetFightAttribute(eFightingLV2_sHPMax);
  photo.Hp = left.value_or(photo.MaxHp);
  photo.TianShuName = book.szName.empty() ? SystemCommon::Instance().strTianShu_Name : std::string(book.szName);
  m_heroes[static_cast<size_t>(place)] = &photo;
  if (PlayerIcon* icon = m_ui.Icon(place)) icon->ShowHero(hero->HeroID(), false);
  if (FightInfo* bar = m_ui.Bar(place, true)) bar->SetHP(photo.HpShare(), true);
}

void MainBattleLogic::ShowHeroes() {
  GameHeroMgr& roster = GameHeroMgr::GetInstance();
  const CHero* main = roster.GetMainHero();
  if (!main) return;
  const int32_t allowed = SystemCommon::Instance().GetMaxFightHero(main->GetLevel());
  const SAncientSecretAreaData* realm = Realm();
  if (realm && !realm->bFightHero) realm = nullptr;
  for (int32_t place = 0; place < MaxPlayer; place++) {
    const CHero* inRealm = realm ? roster.FindHeroByCsvID(realm->sHero[place].ustHeroCsvID) : nullptr;
    const int64_t id = !realm ? roster.GetBattleHeroIDByIndex(place) : inRealm ? inRealm->OnlyID() : 0;
    if (id > 0)
      ShowHero(place, id, realm ? std::optional<int64_t>(realm->sHero[place].nHPMax) : std::nullopt);
    else if (PlayerIcon* icon = m_ui.Icon(place))
      icon->ShowHero(0, place >= allowed);
  }
}

// The first one speaks for all.
void MainBattleLogic::AddEnemy(int32_t place, CPhotoFighter& photo, const std::string& name) {
  if (m_ui.Label_RivalName->Text().empty()) m_ui.Label_RivalName->SetText(name);
  m_enemies[static_cast<size_t>(place)] = &photo;
  if (FightInfo* bar = m_ui.Bar(place, false)) bar->SetHP(1, false);
}

void MainBattleLogic::ShowRivals() {
  for (int32_t place = 0; place < MaxPlayer; place++) {
    CHero rival(Battle().m_opponents.heroes[static_cast<size_t>(place)]);
    SceneObject* stand = m_ui.Sprite_Monster[place];
    if (rival.HeroID() == 0 || !stand) continue;
    const STianShuData& book = rival.m_HeroInfo.sTianShu;
    CPhotoPlayer& photo = GameHeroPhotoMgr::GetInstance().CreatePhoto(
        rival.HeroID(), *stand, static_cast<uint64_t>(rival.OnlyID()), book.byLevel);
    rival.m_HeroInfo.ustHealthState = 100; // he comes in the best of health
    photo.Hp = photo.MaxHp = rival.GetFightAttribute(eFightingLV2_sHPMax);
    photo.IsBattleRival = true;
    photo.TianShuName = book.szName.empty() ? SystemCommon::Instance().strTianShu_Name : std::string(book.szName);
    const CHeroPair* row = CHeroTable::GetHeroPair(rival.HeroID());
    AddEnemy(place, photo, row ? row->m_strName : "");
  }
}

// What the secret realm adds to the life of its monsters: whole hundreds of a percentage, or a fixed amount.
static int64_t LifeInRealm(int64_t life) {
  constexpr int32_t kHealth = 3, kMonsters = 1;
  const SAncientSecretAreaData* realm = Realm();
  const CMiJing_BuffPair* buff = realm ? CMiJing_BuffTable::GetMiJing_BuffPair(realm->byDebuffEffect) : nullptr;
  if (!buff || buff->m_nType != kMonsters || buff->AttriIndex() != kHealth) return life;
  return buff->IsPercent() ? life * (1 + buff->m_nProVar / 100) : life + buff->m_nProVar;
}

void MainBattleLogic::ShowMonsters() {
  for (int32_t place = 0; place < MaxPlayer; place++) {
    const SMonsterInfo& info = Battle().m_opponents.monsters[static_cast<size_t>(place)];
    SceneObject* stand = m_ui.Sprite_Monster[place];
    const CMonsterPair* row = CMonsterTable::GetMonsterPair(info.nMonsterID);
    if (!row || !stand) continue;
    CPhotoMonster& photo =
        GameMonsterPhotoMgr::GetInstance().CreatePhoto(row->m_nMonsterID, *stand, static_cast<uint64_t>(info.nOnlyID));
    photo.Hp = photo.MaxHp = LifeInRealm(row->m_nHp);
    AddEnemy(place, photo, row->NameWithoutTitle());
  }
}

void MainBattleLogic::ShowWeapons() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero || ServerControls::Instance()._bControl_WeaponClose) return;
  const auto stand = [](SceneObject* place, uint64_t uid, uint8_t weapon) -> CPhotoPlayer* {
    if (!place) return nullptr;
    WidgetRef<Label> name;
    name = place->Child("Label_Title");
    name->SetText(CWeaponTable::GetWeaponPair(weapon)->m_strName);
    return &GameHeroPhotoMgr::GetInstance().CreatePhoto(kWeaponFigure, *place, uid);
  };
  const uint8_t own = hero->m_values.Features().sWeaponData.bySelectID;
  if (own && CWeaponTable::GetWeaponPair(own)) {
    if (PlayerIcon* icon = m_ui.WeaponIcon()) icon->ShowWeapon(own);
    m_pWeapon_Oneself = stand(m_ui.Sprite_Player_Weapon, 0, own);
    if (m_pWeapon_Oneself) m_pWeapon_Oneself->Red = true;
  }
  if (!Battle().IsPVP() || !CWeaponTable::GetWeaponPair(Battle().m_opponents.weapon)) return;
  CPhotoPlayer* weapon = stand(m_ui.Sprite_Monster_Weapon, 100, Battle().m_opponents.weapon);
  if (weapon) weapon->IsBattleRival = true;
  m_pWeapon_Enemy = weapon;
}

// --- Who is who ---

MainBattleLogic::Found MainBattleLogic::FindMonster(int64_t id, bool bHero) const {
  const Side& side = bHero ? m_heroes : m_enemies;
  for (int32_t place = 0; place < MaxPlayer; place++)
    if (CPhotoFighter* fighter = side[static_cast<size_t>(place)].Get())
      if (fighter->GetUid() == static_cast<uint64_t>(id)) return {fighter, place};
  return {};
}

MainBattleLogic::Found MainBattleLogic::FindMonster(int64_t id) const {
  const Found own = FindMonster(id, true);
  return own ? own : FindMonster(id, false);
}

MainBattleLogic::Found MainBattleLogic::FindActor(int64_t id) const {
  constexpr int64_t kEnemyWeapon = 888888, kOwnWeapon = 999999;
  const Found fighter = FindMonster(id);
  if (fighter) return fighter;
  if (id == kEnemyWeapon) return {m_pWeapon_Enemy.Get(), c_enemyWeapon};
  if (id == kOwnWeapon) return {m_pWeapon_Oneself.Get(), c_ownWeapon};
  return {};
}

bool MainBattleLogic::IsReady() const {
  for (const Side* side : {&m_heroes, &m_enemies})
    for (const Ref<CPhotoFighter>& fighter : *side)
      if (fighter && !fighter->IsReady()) return false;
  return true;
}

// --- What is seen of the blows ---

Vector3 MainBattleLogic::NumberPlace(const Found& who) const {
  const FightInfo* bar = BarOf(who);
  if (bar) return bar->Object().Position();
  return who && who.fighter->Place() ? who.fighter->Place()->Position() : Vector3();
}

void MainBattleLogic::ShowHp(const Found& who) const {
  if (FightInfo* bar = BarOf(who)) bar->SetHP(who.fighter->HpShare(), who.fighter->Red);
}

void MainBattleLogic::ShowBlow(const SAttTargetResult& result) {
  const Found target = FindMonster(result.stTargetWho);
  if (!target) return;
  CPhotoFighter& struck = *target.fighter;
  GameHUDMgr::GetInstance().ShowFightNumberEx(struck.GetUid(), FNT_MonsterAttackPlayerNormal, result.stTagNum,
                                              NumberPlace(target));
  struck.Hp = std::max(result.nTagHp, 0);
  if (struck.Hp == 0) struck.SetHitToDie();
  ShowHp(target);
  const Blow blow = Blow::Of(result.stTagNum, struck.Hp, struck.MaxHp, result.cBalanceType == balancetype_eDefence);
  const Found striker = FindActor(result.stAttackerWho);
  const SceneObject* from = striker ? striker.fighter->Place() : nullptr;
  if (CPhotoAnim* anim = struck.Anim()) anim->Struck(blow, from ? from->Position() : Vector3());
  if (CPhotoAnim* anim = striker ? striker.fighter->Anim() : nullptr) anim->Strike(blow);
  if (auto* ground = m_ui.Panel_Ground->Object().GetComponent<GroundShake>()) ground->Start(blow.shake);
}

// Who shoots stays where he is.
void MainBattleLogic::Lunge(const Found& striker, const Found& target) {
  const SkillCastInfo* cast = striker.fighter->m_SkillCastInfo.get();
  const CClientSkillPair* skill = cast ? CClientSkillTable::GetSkillInfo(cast->uSkillID) : nullptr;
  CPhotoAnim* anim = striker.fighter->Anim();
  if (anim && skill && skill->eAttackType != eST_BulletAttack && target.fighter->Place())
    anim->Lunge(target.fighter->Place()->Position(), skill->m_fcastActionDuration);
}

} // namespace orvane

// The battle screen: both sides stand on the ground as figures and fight as GameFightMgr says. It also knows who stands
// where.
#pragma once
#include "game/battle/battle_view.h"
#include "game/battle/photo_fighter.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/battle.h"

#include <array>
#include <optional>

namespace orvane {

class MainBattleLogic : public Window<MainBattleLogic, eUI_MainBattle, MainBattleUI> {
public:
  static constexpr int32_t MaxPlayer = 5;

  void SetVisible(bool bShow) override;
  void InitOpenUI(); // builds both sides and starts the countdown
  void ClearInfo();  // nothing of the last battle is left

  struct Found {
    CPhotoFighter* fighter = nullptr;
    int32_t place = -1; // of the weapons: c_ownWeapon and c_enemyWeapon
    explicit operator bool() const { return fighter; }
  };
  static constexpr int32_t c_ownWeapon = 6, c_enemyWeapon = 7;
  Found FindMonster(int64_t id, bool bHero) const;
  Found FindMonster(int64_t id) const; // on either side
  Found FindActor(int64_t id) const;   // also a divine weapon, by the id that turns give it
  bool IsReady() const;                // everybody has his model

  // Where numbers about a fighter appear.
  FightInfo* BarOf(const Found& who) const { return who ? m_ui.Bar(who.place, who.fighter->Red) : nullptr; }
  Vector3 NumberPlace(const Found& who) const;
  void ShowHp(const Found& who) const;
  void ShowBlow(const SAttTargetResult& blow); // it lands now
  static void Lunge(const Found& striker, const Found& target);

  // How fast battles are shown: the level that the player chose, and what the server adds.
  int32_t nHeroSpeed = 1, nBuffSpeed = 0;
  void FirstHeroFightSpeed(); // the best level that he has earned
  float GetCurFightSpeed() const;
  static void CheckTimeScale(bool bCanOpen);

private:
  using Side = std::array<Ref<CPhotoFighter>, MaxPlayer>;

  void InitData() override;
  void OnSkinChanged(bool bAlternate) override { m_ui.ChangeSkinPos(bAlternate); }
  void ShowHeroes();
  void ShowHero(int32_t place, int64_t onlyId, std::optional<int64_t> left);
  void ShowRivals();
  void ShowMonsters();
  void AddEnemy(int32_t place, CPhotoFighter& photo, const std::string& name);
  void ShowWeapons();
  void StartCountdown();
  void SpeedUp();
  void ShowSpeed();
  static bool CanSpeedUp();

  Side m_heroes, m_enemies; // monsters, or rival heroes
  Ref<CPhotoFighter> m_pWeapon_Oneself, m_pWeapon_Enemy;
};

} // namespace orvane

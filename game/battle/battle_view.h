// The widgets of the battle screen: a bar for each fighter, the icons of those who act, and the names of their moves.
#pragma once
#include "game/ui/common/ui_effect_ctrl.h"
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct CskillPair;

// Floats over a fighter: what is left of his life, and up to three things that work on him.
struct FightInfo : Row {
  static constexpr size_t MAX_STATUS_ICON = 3;
  WIDGETS(Slider, Slider_PlayerHP);
  Numbered<Sprite, MAX_STATUS_ICON> Sprite_Statu{*this, "Sprite_Statu_"};

  struct StatuInfo {
    int32_t StatuID = 0;
    float StartTime = 0, EndTime = 0; // game seconds
  };
  std::vector<StatuInfo> Status; // the oldest first

  void SetHP(float fPercent, bool bPlayer);
  void AddStatu(int32_t id, float lastTime); // one that is there keeps its end
  void RemoveStatu(int32_t id);
  void DropExpired();
  void Clear();

private:
  void Show();
};

// A fighter of the own side, or what he does, below the ground.
struct PlayerIcon : Row {
  WIDGETS(Sprite, Icon_quality);
  WIDGETS(UIEffectCtrl, Texture_Effect);
  WIDGETS(SceneObject, SkillZhuanShu, base_lock); // the skill is his alone; his place is locked
  WIDGETS(Slider, Slider_Energy);                 // of the divine weapon

  void ShowSkill(int32_t id, int32_t place);
  void ShowHero(int32_t id, bool bLock);
  void ShowWeapon(int32_t id);
  void ShowEnergy(uint8_t percent);
  void Play(); // it jumps
  void ClearIcon();

private:
  void Show(std::string_view icon, Atlas* atlas, int32_t quality);
};

struct MainBattleUI : WidgetSet {
  WIDGETS(FigureView, Panel_Ground); // shows all who stand on it
  Numbered<SceneObject, 5> Sprite_Player{*this, "Sprite_Player_"};
  Numbered<SceneObject, 5> Sprite_Monster{*this, "Sprite_Monster_"};
  WIDGETS(SceneObject, Sprite_Player_Weapon, Sprite_Monster_Weapon);
  Numbered<SceneObject, 5> PlayerIcon_{*this, "PlayerIcon_"};
  WIDGETS(SceneObject, PlayerIcon_Weapon);
  WIDGETS(SceneObject, PlayerInfo, MonsterInfo);
  WIDGETS(Label, Label_PlayerName, Label_RivalName, Label_PlayerUseSkill, Label_MonsterUseSkill, Label_X3Tips,
          Label_NextSpeedUpTips);
  WIDGETS(Sprite, Sprite_FightIcon1, Sprite_FightIcon2);
  WIDGETS(Button, Button_Skip, Button_SpeedUp, Button_Speed1, Button_Speed2, Button_Speed3);
  WIDGETS(UIEffectCtrl, fightCDTimeAnim); // the countdown
  ORVANE_WIDGETS(SceneObject, WidgetSet::Template, Label_PlayerSpecialSkills, Label_MonsterSpecialSkills,
                 Label_PlayerSpecialTianShu, Label_MonsterSpecialTianShu);
  Bound<SceneObject> FightInfoInstance;
  MainBattleUI() {
    Add({"FightInfo", {}, &KindOf<SceneObject>(), &FightInfoInstance, WidgetSet::Template, [] {
           static FightInfo row;
           return static_cast<const WidgetSet*>(&row);
         }});
  }

  void Prepare(); // once: copies the bars, and puts one over each place

  FightInfo* Bar(int32_t place, bool bPlayer) const;
  PlayerIcon* Icon(int32_t place) const; // null for a wrong one
  PlayerIcon* WeaponIcon() const { return PlayerIcon_Weapon ? PlayerIcon_Weapon->GetComponent<PlayerIcon>() : nullptr; }
  template <class Do> void ForBars(const Do& act) const {
    for (const bool own : {true, false})
      for (int32_t place = 0; place < 5; place++)
        if (FightInfo* bar = Bar(place, own)) act(*bar);
  }
  void ClearFightInfo();
  void ClearPopUps();
  void ClearPlayerIcon();

  // The name of a move rises, and goes.
  void AddSkillInfo(const CskillPair& skill, bool bPlayer, int32_t camp);
  void AddTianShuInfo(bool bPlayer, std::string_view name);
  void ChangeSkinPos(bool bChange);

private:
  // A new one takes the place of the one before it, which it would lie on.
  struct PopUps {
    Ref<SceneObject> skill, book;
  };
  PopUps m_ownPopUps, m_enemyPopUps;
  static void PopUp(SceneObject* original, std::string_view text, Ref<SceneObject>& last);
};

} // namespace orvane

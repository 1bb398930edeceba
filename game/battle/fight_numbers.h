// The numbers and words of a fight: which sprites a blow is made of, and the hosts that let them rise over a creature
// or at a fixed place.
#pragma once
#include "game/world/hud/ui_hud_effect.h"
#include "platform/single_instance.h"

#include <string>
#include <unordered_map>
#include <vector>

namespace orvane {

struct SAttTargetResult;

enum FightNumberType : int32_t {
  FNT_NULL,
  FNT_NormalAttack,
  FNT_NormalHeal,
  FNT_ParryAttack,
  FNT_Crit,
  FNT_Miss,
  FNT_Restore,
  FNT_MonsterAttackPlayerNormal,
  FNT_CritMonsterAttackPlayer,
  FNT_MonsterAttackPetNormal,
  FNT_CritMonsterAttackPet,
  FNT_PetAttackMonsterNormal,
  FNT_CritPetAttackMonster,
  FNT_Immunity,
  FNT_Tesk_XiXue,
  FNT_Tesk_BiZhong,
  FNT_Tesk_BiPo,
  FNT_Tesk_HuiFu,
  FNT_Tesk_WeiMingZhong,
  FNT_Tesk_ZhaoJia,
  FNT_Tesk_LiuXue,
  FNT_Tesk_ZhongDu,
  FNT_Tesk_SuDu, // from here on at fixed places only
  FNT_Tesk_FangYu,
  FNT_Tesk_MingZhong,
  FNT_Tesk_ShangHaiJiaShen,
  FNT_Tesk_GongJi,
  FNT_Tesk_DuoShan,
  FNT_Tesk_ShangHaiJianMian,
  FNT_TianShu_XuMing,
  FNT_TianShu_DanHun,
  FNT_TianShu_FengXue,
  FNT_TianShu_XuRuo,
  FNT_TianShu_ShunJi,
  FNT_TianShu_NiFan,
  FNT_Weapon_XuanYun,
  FNT_Weapon_KuiShang,
  FNT_Weapon_HuTi,
  FNT_Weapon_QingXin,
  FNT_Max
};

enum eFightEffectType : int32_t { E_NULL, E_Hedge, E_BaoJi, E_GeDang };
enum HUDTextConfigType : int32_t { TT_NormalAttack, TT_LevelUP };

// What a number is made of. A fixed place has room for a word more.
struct FightSprites {
  std::vector<std::string> names;
  bool critical = false;
  static FightSprites Of(int32_t kind, int32_t number, bool atFixedPlace);
};

class GameHUDMgr {
public:
  static GameHUDMgr& GetInstance() { return SingleInstance<GameHUDMgr>(); }

  static FightNumberType GetFightNumberType(const SAttTargetResult& result);
  static FightNumberType GetFightNumberType(int32_t skillState); // bits as there

  // A number below 1 is a miss.
  void ShowFightNumber(uint64_t creature, int32_t kind, int32_t number);
  void ShowFightNumberEx(uint64_t creature, int32_t kind, int32_t number, Vector3 place, bool isTianShu = false);
  void ShowFightEffectSprite(uint64_t creature, eFightEffectType type);
  void ShowLevelupSprite(uint64_t creature);
  void AddSpriteHUDEffect(uint64_t creature, std::string_view sprite, float stay, const HUDStyle& style);
  void AddTextHUDEffect(uint64_t creature, std::string_view text, Color color, HUDTextConfigType type, float stay);
  void AddTextureHUDEffect(uint64_t creature, std::string_view texture, float stay);
  void DeleteHUDEffect(uint64_t creature);

private:
  UIHUDEffect* Host(uint64_t creature); // made when there is none; null without windows
  const HUDStyle& Style(HUDStyle& style, void (*fill)(UIHUDConfig&));

  std::unordered_map<uint64_t, Ref<UIHUDEffect>> m_dicAllHUD;
  HUDStyle m_defaultConfig, m_windowConfig, m_LevelupTextConfig, m_FightAttackConfig;
};

} // namespace orvane

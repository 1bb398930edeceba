// How fast battles are shown. Each level has to be earned: by monthly cards, and by manuals that were studied well.
#include "game/battle/battle_window.h"
#include "game/data/system_common.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/heroes/skill_rules.h"
#include "game/tables/fight_speed_table.h"
#include "game/tables/manual_table.h"
#include "game/tables/text_ids/battle.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"

#include <algorithm>

namespace orvane {

using SpeedTable = CSpeedUpFight_wzTable;

// --- The score that the table of speeds turns into a factor ---

static int32_t CalcFightSpeedUpScoreByVipMonthlyCard() {
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  const SystemCommon& settings = SystemCommon::Instance();
  // Without a player there are no cards to ask about, and the score is 0.
  if (!player) return 0;
  // The cards add up: holding both gives the sum of the two settings, holding one gives its own.
  return (player->m_welfare.Vq_IsMonthlyCard(emVq_MonthlyCard_1) ? settings.m_nFightTimeX1 : 0) +
         (player->m_welfare.Vq_IsMonthlyCard(emVq_MonthlyCard_2) ? settings.m_nFightTimeX2 : 0);
}

static int32_t CalcFightSpeedUpScoreByHeroSkill(uint16_t ustHeroId) {
  // The roster is only asked once a player exists; no player or no such hero means a score of 0.
  const CHero* hero = CMainRolePlayer::Get() ? GameHeroMgr::GetInstance().FindHeroByCsvID(ustHeroId) : nullptr;
  if (!hero) return 0;
  int32_t score = 0;
  for (const TESKHeroSkillData& skill : hero->GetSkillList())
    if (const CMartialCheatsPair* manual = WZ_SkillTool::GetMijiCfgBySkill(skill.ustSkillID))
      score += SystemCommon::Instance().GetFightSpeedUpScore(manual->m_nMijiId, skill.ustSkillLevel - 1);
  return score;
}

static int32_t CalcFightSpeedUpScore() {
  constexpr uint16_t kMainHero = 1; // his row
  return CalcFightSpeedUpScoreByVipMonthlyCard() + CalcFightSpeedUpScoreByHeroSkill(kMainHero);
}

// --- The battle screen ---

bool MainBattleLogic::CanSpeedUp() {
  // The level gate for the whole feature: the first speed, the button and the switching all ask
  // here.
  const CHero* hero = GameHeroMgr::GetInstance().GetMainHero();
  return hero && hero->GetLevel() >= SystemCommon::Instance().m_SpeedUpFight_ShowLevel;
}

void MainBattleLogic::FirstHeroFightSpeed() {
  if (!CanSpeedUp()) return;
  // Starts at the level that the score has already earned, but not below 1. Below the level gate
  // nHeroSpeed keeps the value it had.
  nHeroSpeed = std::max(SpeedTable::GetFightSpeedByScore(CalcFightSpeedUpScore()), 1);
}

float MainBattleLogic::GetCurFightSpeed() const {
  const int32_t both = nHeroSpeed + nBuffSpeed;
  // A buff that would lead past the last level is dropped whole, not cut down to fit. With 4 as
  // the highest index, speed 3 and buff 1 give level 4, but speed 3 and buff 2 give 3 again.
  const int32_t level = both > SpeedTable::GetMaxIndex() ? nHeroSpeed : both;
  const CSpeedUpFight_wzPair* row = SpeedTable::GetSpeedUpFight_wzPair(level);
  // A level without a row runs at normal speed.
  return row ? row->m_fSpeedUpmultiple : 1;
}

void MainBattleLogic::CheckTimeScale(bool bCanOpen) {
  constexpr float kFastest = 5;
  // Passing false, having no player or having no battle screen each bring the clock back to 1, so
  // a fast battle does not leave the rest of the game running fast.
  const MainBattleLogic* screen = bCanOpen && CMainRolePlayer::Get() ? GetInstance() : nullptr;
  // Whatever the table says, the clock is not set above 5.
  Clock::GetInstance().SetTimeScale(screen ? std::min(screen->GetCurFightSpeed(), kFastest) : 1);
}

void MainBattleLogic::ShowSpeed() {
  m_ui.Button_SpeedUp.SetActive(CanSpeedUp());
  m_ui.Label_NextSpeedUpTips.SetActive(false);
  // Shows the level the player chose; nBuffSpeed is left out here, although it counts for the
  // clock.
  const CSpeedUpFight_wzPair* row = SpeedTable::GetSpeedUpFight_wzPair(nHeroSpeed);
  const SceneObject* button = m_ui.Button_SpeedUp;
  if (!row || !button) return;
  const IconAtlasLogic* atlases = IconAtlasLogic::GetInstance();
  WidgetRef<Sprite> icon;
  icon = button->Child("Icon");
  // Only the atlas depends on IconAtlasLogic; the sprite's name and the title are set without it
  // as well.
  if (atlases) icon->SetAtlas(atlases->GetItemAtlas(row->m_strIcon, eShowType_SkillBook));
  icon->SetSpriteName(row->m_strIcon);
  WidgetRef<Label> name;
  name = button->Child("Label_Title");
  name->SetText(row->m_strName);
}

// What the player lacks for a level.
static std::string LackFor(const CSpeedUpFight_wzPair& level) {
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  // Both cards are asked for before any manual is mentioned, so a player with one card still gets
  // the hint about cards.
  const bool hasCards = player && player->m_welfare.Vq_IsMonthlyCard(emVq_MonthlyCard_1) &&
                        player->m_welfare.Vq_IsMonthlyCard(emVq_MonthlyCard_2);
  if (!hasCards) return UICommon::GetString(eEnumType_WZ_MainBattle_FightSpeedUp_Tips_VIP, level.m_strName);
  const CHero* hero = GameHeroMgr::GetInstance().GetMainHero();
  const auto skills = hero ? hero->GetSkillList() : std::vector<TESKHeroSkillData>();
  const std::vector<int32_t> manuals = SystemCommon::Instance().GetFightSpeedUpMijiID();
  // An empty text means that there is nothing to hint at, and SpeedUp then shows no tip.
  if (skills.empty()) return {};
  // The first learned skill whose manual counts towards the score is named, together with the
  // level after its present one. Only when none of the learned skills counts does the next loop
  // name a manual still to be learned.
  for (const TESKHeroSkillData& skill : skills) {
    const CMartialCheatsPair* manual = WZ_SkillTool::GetMijiCfgBySkill(skill.ustSkillID);
    if (manual && std::ranges::find(manuals, manual->m_nMijiId) != manuals.end())
      return UICommon::GetString(eEnumType_WZ_MainBattle_FightSpeedUp_Tips_Skill_Update, level.m_strName,
                                 manual->m_strMijiName, skill.JianYanLevel() + 1);
  }
  for (const int32_t id : manuals)
    if (const CMartialCheatsPair* manual = CMartialCheatsTable::GetMartialCheatsPair(id))
      return UICommon::GetString(eEnumType_WZ_MainBattle_FightSpeedUp_Tips_Skill_Learned, level.m_strName,
                                 manual->m_strMijiName);
  return {};
}

// Each press goes one level up, and back to 1 when the next level does not exist or is not earned.
// If level 3 needs 50, a score of 60 moves from 2 to 3, while 40 shows what is lacking and returns
// to 1.
void MainBattleLogic::SpeedUp() {
  if (!CanSpeedUp()) return;
  // A level without a row would have no sensible successor, so counting restarts from 1.
  if (!SpeedTable::GetSpeedUpFight_wzPair(nHeroSpeed)) nHeroSpeed = 1;
  const CSpeedUpFight_wzPair* next = SpeedTable::GetSpeedUpFight_wzPair(nHeroSpeed + 1);
  const bool earned = next && CalcFightSpeedUpScore() >= next->m_nNeedScore;
  // At the top level there is no next row, so the return to 1 happens without a hint.
  const std::string lack = next && !earned ? LackFor(*next) : "";
  auto* tips = MessageTipsLogic::GetInstance();
  if (tips && !lack.empty()) tips->ShowTips(lack, MessageTipsLogic::eType_Normal); // others wait for the battle's end
  nHeroSpeed = earned ? next->m_nIndex : 1;
  // Both calls read nHeroSpeed, so they follow its change: first the button, then the clock.
  ShowSpeed();
  CheckTimeScale(true);
}

} // namespace orvane

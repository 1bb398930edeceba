// Filling icon slots with skills.
#include "game/features/heroes/skill_icon.h"

#include "game/data/cfg_data.h"
#include "game/features/heroes/skill_rules.h"
#include "game/tables/manual_table.h"
#include "game/ui/common/ui_effect_ctrl.h"
#include "game/ui/ui_common.h"
#include "platform/ui/widgets.h"

namespace orvane {

void MarkExclusive(SceneObject* slot, const CMartialCheatsPair* manual, const CHero& hero) {
  SceneObject* mark = slot ? slot->Child("SkillZhuanShu") : nullptr;
  if (mark) mark->SetActive(manual && manual->IsItAExclusiveSkillByHeroCsvID(hero.HeroID()));
}

static void Play(UIEffectCtrl& effect, bool play) {
  effect.TurnOff(); // so that it starts anew
  if (play && !effect.strResName.empty()) effect.SetEnabled(true);
}

void ShowSkillIcon(SceneObject* slot, const TESKHeroSkillData& skill, const CHero& hero, const SkillIcon& show) {
  if (!slot) return;
  UICommon::SetItemBaseIcon(
      slot, skill.ustSkillID,
      {.nCount = show.number, .bIsShowCount = show.number > 0, .eMeetColor = eType_MeetSet1, .bShowItemName = true});
  MarkExclusive(slot, WZ_SkillTool::GetMijiCfgBySkill(skill.ustSkillID), hero);
  const uint16_t refined = RefineLevel(skill);
  const SceneObject* name = slot->Child(UICommon::s_strName);
  if (auto* label = name && refined > 0 ? name->GetComponent<Label>() : nullptr)
    label->SetText(label->Text() + "+" + std::to_string(refined));
  const SceneObject* host = slot->Child(UICommon::s_strTextureEffect);
  auto* effect = host ? host->GetComponent<UIEffectCtrl>() : nullptr;
  if (!effect) return;
  const std::string shine = refined > 0 ? Cfg_Data::Instance().GetMijiJingYanEffectResname(refined) : "";
  if (effect->strResName == shine && effect->Enabled() == (show.shines && !shine.empty())) return; // it goes on
  effect->strResName = shine;
  Play(*effect, show.shines);
}

void PlaySkillEffects(const SceneObject* below, bool play) {
  if (!below) return;
  for (UIEffectCtrl* effect : below->GetComponentsBelow<UIEffectCtrl>(true)) Play(*effect, play);
}

} // namespace orvane

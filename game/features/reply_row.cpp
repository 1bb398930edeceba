// What all rows do alike.
#include "game/features/reply_row.h"

#include "game/tables/text_ids/shared.h"
#include "game/ui/logic.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/ui/ui_update.h"
#include "game/world/main_role_player.h"

namespace orvane {

HeroFeatures* FeaturesOfHero() {
  CMainRolePlayer* hero = CMainRolePlayer::Get();
  return hero ? &hero->m_values.Features() : nullptr;
}

void Say(const std::string& text) {
  auto* tips = MessageTipsLogic::GetInstance();
  if (tips && !text.empty()) tips->ShowTips(text, MessageTipsLogic::eType_Normal);
}

// Who has not bought the growth fund is shown where silver comes from.
void SayNotSilver() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  const bool owner = hero && hero->m_welfare.Vq_IsChengZhangJiJinVip();
  Say(UICommon::GetString(owner ? eEnumType_NotSilver : eEnumType_NotSilverBuyJiJin));
}

void SayRefusal(int32_t code, std::span<const CodeTexts> refusals, int32_t otherwise,
                const std::function<std::string()>& argument) {
  const int32_t text = TextOfCode(code, refusals, otherwise);
  if (text == kNotSilver) return SayNotSilver();
  if (text > 0) Say(UICommon::GetString(text, argument ? argument() : std::string()));
}

void RedrawAll() { UIUpdate::Instance().NeedUpdateUI(); }

} // namespace orvane

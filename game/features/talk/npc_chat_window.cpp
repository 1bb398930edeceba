#include "game/features/talk/npc_chat_window.h"

#include "game/tables/npc_tables.h"
#include "game/tables/text_ids/world.h"
#include "game/ui/ui_common.h"
#include "platform/clock.h"

#include <cmath>

namespace orvane {

void WZ_NpcChatDialogLogic::InitData() {
  // Answers of the next page take the place of the former ones: whoever taps twice has not read it.
  m_ui.Grid_AskInfo.OnCreate([this](AskInfoCtrl& row) {
    row.OnClick([this, &row] {
      constexpr double kGlance = 0.35;
      if (Clock::GetInstance().ExactRealTime() - m_shownAt >= kGlance)
        WZ_NpcChatDialogData::GetInstance().SetCurSelItemIndex(row.index);
    });
  });
  m_ui.Button_Next.OnClick([this] { SetVisible(false); }); // the server goes on by itself
  m_ui.Button_Close.OnClick([] { WZ_NpcChatDialogData::GetInstance().Leave(); });
}

void WZ_NpcChatDialogLogic::ShowDialog(const NpcChatPage& page) {
  m_automatic = {};
  m_canAnswerItself = !page.rows.empty() && !page.isQuestList;
  m_shownAt = Clock::GetInstance().ExactRealTime();
  SetVisible(true);
  ShowSpeaker(page.showsHead);
  m_ui.Label_ChatInfo.SetActive(page.showsHead);
  m_ui.Label_DialogInfo.SetActive(!page.showsHead);
  m_text = page.text;
  m_seconds = page.seconds;
  ShowText();
  m_ui.Button_Next.SetActive(page.showsNext);
  m_ui.Button_Close.SetActive(page.rows.empty()); // among answers there is one that ends the talk
  m_ui.Grid_AskInfo.Fill(page.rows.size(), [&](AskInfoCtrl& row, size_t i) {
    row.index = static_cast<int32_t>(i);
    row.Label_Ask->SetText(page.rows[i].m_strText);
  });
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_AskInfo.GetObject());
}

void WZ_NpcChatDialogLogic::ShowText() {
  const double left = std::ceil(m_seconds - (Clock::GetInstance().ExactRealTime() - m_shownAt));
  std::string text = m_text;
  if (left > 0) text += "\n" + UICommon::GetString(eEnumType_Timer, static_cast<int64_t>(left));
  for (const Bound<Label>* label : {&m_ui.Label_ChatInfo, &m_ui.Label_DialogInfo}) (*label)->SetText(text);
}

void WZ_NpcChatDialogLogic::ShowSpeaker(bool isShown) {
  WZ_NpcChatDialogData& talk = WZ_NpcChatDialogData::GetInstance();
  const CNpcPair* npc = CNpcTable::GetNpcPair(talk.NpcID());
  m_ui.Label_NpcName.SetActive(isShown);
  m_ui.Label_NpcName->SetText(talk.GetNpcName());
  m_ui.Label_NpcLevel.SetActive(isShown);
  m_ui.Label_NpcLevel->SetText(std::to_string(npc ? npc->m_nLevel : 0));
  m_ui.Sprite_NPCBg.SetActive(isShown);
  if (const IconAtlasLogic* atlases = IconAtlasLogic::GetInstance())
    atlases->SetSpriteInfo(m_ui.Sprite_NPCBg.Get(), npc ? npc->m_strImgPath : "", eShowType_Hero, false);
}

void WZ_NpcChatDialogLogic::UpdateUI(const FrameTime& time) {
  if (!IsShow()) return;
  if (WZ_NpcChatDialogData::GetInstance().HasLeft()) return WZ_NpcChatDialogData::GetInstance().Leave();
  if (!m_automatic.IsDue(m_canAnswerItself, time.fDTime)) return;
  m_canAnswerItself = false; // once a page
  WZ_NpcChatDialogData::GetInstance().SetCurSelItemIndex(0);
}

} // namespace orvane

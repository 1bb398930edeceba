#include "game/features/talk/npc_chat_window.h"

#include "game/features/tower/auto_hangup.h"
#include "game/tables/client_text_id.h"
#include "game/tables/npc_tables.h"
#include "game/ui/ui_common.h"
#include "platform/clock.h"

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
  m_bIsAutoHangup = !page.rows.empty() && AutoHangupData::IsAutoHangupIng();
  m_fAutoHangupTime = 0;
  m_shownAt = Clock::GetInstance().ExactRealTime();
  SetVisible(true);
  ShowSpeaker(page.showsHead);
  std::string text = page.text;
  if (page.seconds > 0) text += "\n" + UICommon::GetString(eEnumType_Timer, page.seconds);
  for (const auto& [label, isShown] :
       {std::pair(&m_ui.Label_ChatInfo, page.showsHead), {&m_ui.Label_DialogInfo, !page.showsHead}}) {
    label->SetActive(isShown);
    (*label)->SetText(text);
  }
  m_ui.Button_Next.SetActive(page.showsNext);
  m_ui.Button_Close.SetActive(page.rows.empty()); // among answers there is one that ends the talk
  m_ui.Grid_AskInfo.Fill(page.rows.size(), [&](AskInfoCtrl& row, size_t i) {
    row.index = static_cast<int32_t>(i);
    row.Label_Ask->SetText(page.rows[i].m_strText);
  });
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
  constexpr float m_fAutoHangupMaxTime = 0.5f;
  if (!IsShow()) return;
  if (WZ_NpcChatDialogData::GetInstance().HasLeft()) return WZ_NpcChatDialogData::GetInstance().Leave();
  if (!m_bIsAutoHangup || (m_fAutoHangupTime += time.fDTime) < m_fAutoHangupMaxTime) return;
  m_bIsAutoHangup = false;
  WZ_NpcChatDialogData::GetInstance().SetCurSelItemIndex(0);
}

} // namespace orvane

#include "game/features/main_screens/npc_card.h"

#include "game/tables/npc_tables.h"

namespace orvane {

void WZ_NpcDetailLogic::Open(int32_t nNpcID) {
  const CNpcPair* npc = CNpcTable::GetNpcPair(nNpcID);
  SetVisible(npc != nullptr);
  if (!npc) return;
  m_ui.Label_Name->SetText(npc->m_strNpcName);
  m_ui.Label_NeedLv->SetText(std::to_string(npc->m_nLevel));
  m_ui.Label_Desc->SetText(npc->m_strDesc);
  if (m_ui.NpcHead) m_ui.NpcHead->GetOrAddComponent<NpcHeadCtrl>()->UpdateNpcHead(nNpcID);
}

} // namespace orvane

// Filling the selector of manuals.
#include "game/features/manuals/manual_selector.h"

#include "game/tables/npc_tables.h"
#include "game/ui/ui_common.h"

namespace orvane {

void ManualSelector::InitData(std::function<void(const ItemTips&)> take) {
  Button_CloseSelector.OnClick([this] { Close(); });
  Grid_EntryList.OnCreate([this, take = std::move(take)](ManualRow& row) {
    row.ItemBaseIcon.OnClick([&row] { ShowItemInfo(row.tips); });
    row.OnClick([this, take, &row] {
      Close();
      take(row.tips);
    });
  });
  Close();
}

void ManualSelector::Show(const std::vector<const CCharItem*>& manuals, int32_t noneText, const ShowRow& show) {
  const bool opens = !IsOpen();
  Panel_Selector.SetActive(true);
  Grid_EntryList.Fill(manuals.size(), [&](ManualRow& row, size_t i) {
    const auto& item = manuals[i]->itembaseinfo;
    row.tips = {.itemId = item.ustItemID, .itemOnlyId = item.nOnlyInt};
    show(row, *manuals[i]);
  });
  if (opens) UICommon::ResetPosition_ScrollViewInParent(Grid_EntryList.GetObject());
  Label_NoMartialTips->SetText(UICommon::GetString(noneText));
  Label_NoMartialTips.SetActive(manuals.empty());
}

void ManualAsker::Show(int32_t id, const std::string& words) {
  const CNpcPair* npc = CNpcTable::GetNpcPair(id);
  if (!npc) return;
  Label_ChatInfo->SetText(words);
  Label_NpcName->SetText(npc->m_strNpcName);
  Label_NpcLevel->SetText(std::to_string(npc->m_nLevel));
  if (const auto* atlases = IconAtlasLogic::GetInstance())
    atlases->SetSpriteInfo(Sprite_NPCBg.Get(), npc->m_strImgPath, eShowType_Hero, false);
}

} // namespace orvane

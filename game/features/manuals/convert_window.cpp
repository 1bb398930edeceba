// Choosing the manuals, and what they become.
#include "game/features/manuals/convert_window.h"

#include "game/data/table_common.h"
#include "game/features/heroes/skill_texts.h"
#include "game/features/manuals/manual_net.h"
#include "game/tables/item_detail.h"
#include "game/tables/manual_offer_tables.h"
#include "game/tables/manual_table.h"
#include "game/tables/text_ids/manuals.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"

namespace orvane {

static const CMartialConvertPair* RowOf(int32_t id) { return CMartialConvertTable::GetMartialConvertPair(id); }

// What the row leads to; null when its manual or the item of that is missing.
static const CItemReel* WonBy(const CMartialConvertPair& row) {
  const CMartialCheatsPair* manual = CMartialCheatsTable::GetMartialCheatsPair(row.m_nMijiId);
  const CItemCommon* item = manual ? CItemDetail::GetTheItemDetail().GetItemByID(manual->m_nItemId) : nullptr;
  return item ? item->Reel() : nullptr;
}

static bool IsUsedUp(const CMartialConvertPair& row) {
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  return player && player->GetCharVar(row.m_nQuestId) >= row.m_nMaxNum;
}

void WZ_MijiConvertLogic::InitData() {
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_ui.Button_Convert.OnClick([this] { Convert(); });
  m_ui.ItemBaseIcon.OnClick([this] {
    const CMartialConvertPair* row = RowOf(m_row);
    const CItemReel* won = row ? WonBy(*row) : nullptr;
    if (won) ShowItemInfo({.itemId = won->ustItemID});
  });
  const auto needs = [this] {
    const CMartialConvertPair* row = RowOf(m_row);
    return row ? ManualChoice::Needs(row->m_lstNeedMiji) : ManualChoice::Needs();
  };
  m_ui.Choice.InitData(needs, eEnumType_WZ_UseItem_NoMaterial, [this] { Refresh(); });
}

void WZ_MijiConvertLogic::Open(int32_t row) {
  if (!RowOf(row)) return SetVisible(false);
  m_row = row;
  m_ui.Choice.Clear();
  if (!IsShow()) SetVisible(true);
  Refresh();
}

void WZ_MijiConvertLogic::Refresh() {
  const CMartialConvertPair* row = RowOf(m_row);
  if (!row) return;
  const bool isOver = row->m_nMaxNum >= 1 && (row->m_nQuestId < 1 || IsUsedUp(*row));
  m_ui.Panel_ConvertMaxTips.SetActive(isOver);
  m_ui.Panel_ConvertMaterial.SetActive(!isOver);
  RefreshMijiInfo(*row);
  m_ui.Choice.RefreshSelectedItemIcon(false);
}

void WZ_MijiConvertLogic::RefreshMijiInfo(const CMartialConvertPair& row) {
  const CItemReel* won = WonBy(row);
  const CMartialCheatsPair* manual = CMartialCheatsTable::GetMartialCheatsPair(row.m_nMijiId);
  const CItemSkill* skill =
      manual ? CItemDetail::GetTheItemDetail().GetSkillByID(manual->GetMijiBaseSkill().ustSkillID) : nullptr;
  if (!won || !skill) return;
  const TESKHeroSkillData beginner = {.ustSkillID = skill->ustItemID, .ustBreach = 1, .ustAdvanced = 1};
  UICommon::SetItemBaseIcon(m_ui.ItemBaseIcon, won->ustItemID, {.bShowItemName = true});
  m_ui.Label_MijiRank->SetText(TableCommon::GetSkillPinjin(won->ustLevel));
  m_ui.Label_MijiDesc->SetText(SkillEffectText(*manual, *skill, beginner));
}

void WZ_MijiConvertLogic::Convert() {
  const auto refuse = [](int32_t text) { MessageTipsLogic::Toast(UICommon::GetString(text)); };
  const CMartialConvertPair* row = RowOf(m_row);
  if (!row) return refuse(eEnumType_WZ_MarrialConvert_Err2);
  if (row->m_nMaxNum >= 1 && row->m_nQuestId == 0) return refuse(eEnumType_WZ_MarrialConvert_Err6);
  if (row->m_nMaxNum >= 1 && IsUsedUp(*row)) return refuse(eEnumType_WZ_MarrialConvert_Err7);
  if (const auto fault = m_ui.Choice.FindFault()) return refuse(eEnumType_WZ_MarrialConvert_Err8 + *fault);
  WZ_Net::Send_Msg_C_S_Req_Tesk_Convert_Miji(row->m_nID, row->m_nMijiId, m_ui.Choice.Chosen());
  SetVisible(false);
}

} // namespace orvane

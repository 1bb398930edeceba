// Choosing a face.
#include "game/features/main_screens/role_info.h"

#include "game/features/heroes/hero_roster.h"
#include "game/tables/client_texts.h"
#include "game/tables/hero_tables.h"
#include "game/tables/text_ids/main_screens.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"
#include "net/messages/hero_requests.h"
#include "net/send_request.h"

#include <set>

namespace orvane {

static CHero* Owned(uint16_t hero) { return GameHeroMgr::GetInstance().FindHeroByCsvID(hero); }
static int32_t QualityOf(uint16_t hero) { return Owned(hero) ? Owned(hero)->GetQuality() : 0; }

void ShowOwnFace(SceneObject* slot) {
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  const uint8_t chosen = player ? player->m_values.m_charinfo.baseinfo.aptotic.ucHeadPic : 0;
  const uint16_t shown = chosen ? chosen : 1;
  UICommon::SetHeroBaseIcon(slot, shown, {.nQuality = QualityOf(shown)});
}

// One for each portrait: his own heroes first, then all others.
static std::vector<uint16_t> Faces() {
  std::vector<uint16_t> heroes, faces;
  for (const CHero* hero : GameHeroMgr::GetInstance().GetHeroList()) heroes.push_back(hero->HeroID());
  for (const CHeroPair& row : CHeroTable::Rows())
    if (row.m_nID > 0) heroes.push_back(static_cast<uint16_t>(row.m_nID));
  std::set<std::string> portraits;
  for (const uint16_t hero : heroes)
    if (const CHeroPair* row = CHeroTable::GetHeroPair(hero); row && portraits.insert(row->m_strIconFile).second)
      faces.push_back(hero);
  return faces;
}

void WZ_SelectHeadIconLogic::InitData() {
  m_ui.Panel_JusticeTips.SetActive(false);
  m_ui.Button_HeadIconBg.OnClick([this] { SetVisible(false); });
  m_ui.Button_SystemSetting.OnClick([this] {
    SetVisible(false);
    GameLogicManager::GetInstance().SetUIVisable(eUI_WZ_SystemSetting, true);
  });
  m_ui.Button_JusticeDesc.OnClick([this] {
    m_ui.Panel_JusticeTips.SetActive(true);
    m_ui.Label_JusticeDesc->SetText(UICommon::GetString(eEnumType_WZ_SystemUI_Justice_desc));
  });
  m_ui.Button_CloseTips.OnClick([this] { m_ui.Panel_JusticeTips.SetActive(false); });
  m_ui.Grid_HeadIconList.OnCreate(
      [this](SelectHeadIconCtrl& cell) { cell.OnClick([this, &cell] { Choose(cell.HeroId); }); });
}

void WZ_SelectHeadIconLogic::Open(int32_t) {
  ClickHeroID = 0;
  SetVisible(true);
  Refresh();
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_HeadIconList.GetObject());
}

void WZ_SelectHeadIconLogic::Refresh() {
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  if (!player) return;
  const SCharAptotic& aptotic = player->m_values.m_charinfo.baseinfo.aptotic;
  const std::string name = aptotic.szCharacterName;
  m_ui.Label_RoleName->SetText(name.substr(name.find('.') + 1)); // without the server's prefix
  m_ui.Label_RoleJustice->SetText(std::to_string(player->m_values.Live().ustTransfer));
  ShowOwnFace(m_ui.HeroHeadIcon);

  const std::vector<uint16_t> faces = Faces();
  m_ui.Grid_HeadIconList.Fill(faces.size(), [&](SelectHeadIconCtrl& cell, size_t i) {
    const uint16_t hero = cell.HeroId = faces[i];
    const bool owned = Owned(hero);
    UICommon::SetHeroBaseIcon(cell.HeroBaseIcon, hero,
                              {.nQuality = QualityOf(hero),
                               .bSelected = owned && hero == ClickHeroID,
                               .bActived = hero == aptotic.ucHeadPic});
    UICommon::SetIconEnable(cell.HeroBaseIcon, owned, false);
  });
  const std::string& group = GameLogicManager::GetInstance().GroupNubmer;
  m_ui.Label_Group.SetActive(!group.empty());
  m_ui.Label_Group->SetText(UICommon::GetString(eEnumType_JoinQQGroup, group));
}

void WZ_SelectHeadIconLogic::Choose(uint16_t hero) {
  if (!Owned(hero)) return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_WZ_SelectHeadIconUI_Unlock_Hero));
  ClickHeroID = hero;
  SendRequest<Msg_C_S_Req_Tesk_Change_HeadIcon>([hero](auto& msg) { msg.ucHeroId = static_cast<uint8_t>(hero); });
}

} // namespace orvane

// Character select.
#include "game/account/select_logic.h"

#include "game/account/account_slots.h"
#include "game/account/login_logic.h"
#include "game/core/game_main.h"
#include "game/core/system_config.h"
#include "game/data/cfg_data.h"
#include "game/tables/client_texts.h"
#include "game/tables/creature_tables.h"
#include "game/tables/text_ids/account.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/common/loading_map.h"
#include "game/ui/common/ui_effect_ctrl.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/message_box.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/ui/ui_update.h"
#include "net/msg_mgr.h"
#include "net/network_utility.h"

namespace orvane {

static const size_t kMostPlayers = 2; // what more the server names is left out

void PlayerInfoCtrl::UpdatePlayerInfo(const SPlayerInfo_SL* player, bool selected) {
  Btn_Profession->SetEnabled(player && !selected);
  Label_LevelPro->SetColor(CColor_Configure::Instance().getColorex(CC_NUMBER_DEFAULT));
  Label_LevelPro.SetActive(player);
  Label_PlayerName.SetActive(player);
  Sprite_BtnBg.SetActive(player);
  btn_Create.SetActive(false);
  if (!player) return;
  const SCharBaseInfo& base = player->baseinfo;
  Sprite_BtnBg->SetSpriteName(SystemConfig::GetInstrance().GetProfessionIcon(base.aptotic.usProfession));
  Label_LevelPro->SetText("LV" + std::to_string(base.liveinfo.ustLevel));
  Label_PlayerName->SetText(player->Name());
  const Color outline = selected ? Color{0.098f, 0.71f, 0.957f, 1} : Color{0.086f, 0.208f, 0.38f, 1};
  Label_PlayerName->SetOutline(outline, Label_PlayerName->OutlineDistance());
}

void SelectLogic::InitData() {
  if (m_ui.Player_0) m_row = m_ui.Player_0->GetOrAddComponent<PlayerInfoCtrl>();
  if (m_row) {
    m_row->Btn_Profession.OnClick([this] { SetCurSelUI(0); });
    m_row->btn_Create.OnClick([this] { OnCreateBtnClick(); });
  }
  m_ui.btn_EnterOK.OnClick([this] { OnTryEnterWorld(); });
  m_ui.btn_BindUser.OnClick([] { GameLogicManager::GetInstance().SetUIVisable(eUI_BindAccount, true); });
  m_ui.ReturnSelect.OnClick([this] {
    ClearSelectLogicInfo();
    if (auto* login = LoginLogic::GetInstance()) login->SetCurShowLoginUI(LoginLogic::eShow_Login);
    GameMain::GetInstance().SwitchGameState(eGameState::eLogin);
  });
}

void SelectLogic::SetVisible(bool bShow) {
  Logic::SetVisible(bShow);
  if (!bShow) return;
  RefeashUIRoleInfo();
}

// Until the server has named a character, all that there is to press is the way back. A connection that stays silent is
// closed, so that the watch over it begins anew.
void SelectLogic::UpdateUI(const FrameTime& time) {
  constexpr float kPatience = 15, kGiveUp = 30; // seconds
  const float before = m_waited;
  m_waited = IsShow() && !m_bIsHavePlayer ? before + time.fDTime : 0;
  if (m_waited <= 0) return;
  UIUpdate::Instance().ShowWait(true);
  if (before < kPatience && m_waited >= kPatience) MessageTipsLogic::Toast("服务器没有回应，仍在尝试连接");
  if (m_waited < kGiveUp) return;
  m_waited = 0;
  if (NetworkUtility::IsConnected(0)) MsgMgr::GetInstance().CloseNetwork();
}

// The characters

void SelectLogic::ClearSelectLogicInfo() {
  m_listPlayer.clear();
  m_bIsHavePlayer = false;
}

void SelectLogic::AddPlayer(const SPlayerInfo_SL& player) {
  const auto known = std::find_if(m_listPlayer.begin(), m_listPlayer.end(), [&](const SPlayerInfo_SL& other) {
    return other.SlotCharacterID == player.SlotCharacterID;
  });
  if (known != m_listPlayer.end())
    *known = player;
  else if (m_listPlayer.size() < kMostPlayers)
    m_listPlayer.push_back(player);
  else
    return;
  m_bIsHavePlayer = true;
  RefeashUIRoleInfo();
  if (!Cfg_Data::Instance().IDCardCheckFromServer) GameMain::GetInstance().SetNeedIDCardCheck(false);
}

const SPlayerInfo_SL* SelectLogic::GetPlayerInfo(int32_t index) const {
  const bool inside = index >= 0 && static_cast<size_t>(index) < m_listPlayer.size();
  return inside ? &*std::next(m_listPlayer.begin(), index) : nullptr;
}

int32_t SelectLogic::GetNullIndex() const {
  for (const SPlayerInfo_SL& player : m_listPlayer)
    if (player.stWhichSlot == 0) return -1;
  return 0;
}

// What the window shows

void SelectLogic::SetCurSelIndex(int32_t index) {
  index = std::min(index, 0); // there is one place; an older client may have remembered another
  if (index == m_nCurSelIndex) return;
  m_nCurSelIndex = index;
  LoginLogic::SetSelectPlayerIndex(index);
}

void SelectLogic::RefeashUIRoleInfo() {
  if (!GetUI()) return;
  m_ui.Player_0.SetActive(GetPlayerInfo(0)); // until then, the layout shows an example there
  SetCurSelUI(0);
}

// As he stands in the world: what his profession looks like, else what all players do.
int32_t BodyOfPlayer(int32_t profession) {
  constexpr int32_t kProfession = 0xFF; // the rest of the number is something else
  const auto known = static_cast<uint16_t>(profession & kProfession);
  if (const int32_t body = Cfg_Data::Instance().GetHeroResIdByProfession(known)) return body;
  const CPlayerConfigPair* row = CPlayerConfigTable::GetPlayerCSV(0);
  return row ? static_cast<int32_t>(row->m_uBone) : 0;
}

void SelectLogic::SetCurSelUI(int32_t index) {
  SetCurSelIndex(index);
  const SPlayerInfo_SL* player = GetPlayerInfo(m_nCurSelIndex);
  if (m_row) m_row->UpdatePlayerInfo(player, player != nullptr);
  EnableEnter(player && !player->Name().empty() && !player->bIsDel);
  m_ui.Figure_Player->Show(player && player->CanEnter() ? BodyOfPlayer(player->baseinfo.aptotic.usProfession) : 0);
}

void SelectLogic::EnableEnter(bool enabled) {
  if (m_ui.btn_EnterOK->Enabled() == enabled) return;
  m_ui.btn_EnterOK->SetEnabled(enabled);
  if (auto* effect = m_ui.btn_EnterOK->Object().GetComponent<UIEffectCtrl>()) effect->SetEnabled(enabled);
}

// On into the game

void SelectLogic::OnCreateBtnClick() {
  if (m_listPlayer.size() != 1) return GameMain::GetInstance().SwitchGameState(eGameState::eCreate);
  if (auto* box = MessageBoxLogic::GetInstance())
    box->Show(UICommon::GetString(eEnumType_WarmAlarm), UICommon::GetString(eEnumType_PlayerFull));
}

bool SelectLogic::OnTryEnterWorld() {
  const SPlayerInfo_SL* player = GetPlayerInfo(m_nCurSelIndex);
  if (!player || !player->CanEnter()) return false;
  GameMain::GetInstance().ReqEnterWorld(player->stWhichSlot, player->SlotCharacterID, [this] {
    if (auto* cover = LoadingMapLogic::GetInstance()) cover->SetVisible(false);
    SetVisible(true); // a new character came straight from its creation
  });
  LoginLogic::SetSelectPlayerIndex(m_nCurSelIndex);
  LoginLogic::SaveConfigInfo();
  return true;
}

void SelectLogic::EnterWorldAtOnce() {
  GameMain::GetInstance().RefEnterWorldInfo();
  if (!OnTryEnterWorld()) return;
  if (auto* cover = LoadingMapLogic::GetInstance()) cover->SetVisible(true);
}

} // namespace orvane

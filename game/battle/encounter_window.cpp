#include "game/battle/encounter_window.h"

#include "game/core/logic_common.h"
#include "game/data/system_common.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/item_tips.h"
#include "game/features/main_screens/main_menu.h"
#include "game/features/talk/npc_chat.h"
#include "game/slots/battle_mode.h"
#include "game/tables/creature_tables.h"
#include "game/tables/spawn_point_table.h"
#include "game/tables/text_ids/battle.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/message_box.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/ui/ui_update.h"
#include "game/ui/window_ids/boxes.h"
#include "game/ui/window_ids/world.h"
#include "game/world/encounter.h"
#include "game/world/hero/hero_body.h"
#include "game/world/main_role_player.h"
#include "game/world/map_state.h"
#include "net/messages/hang_up_requests.h"
#include "net/messages/world_replies.h"
#include "net/messages/world_requests.h"
#include "net/on_message.h"
#include "net/send_request.h"

#include <algorithm>

namespace orvane {

void WZ_Fight_MonsterInfoLogic::InitData() {
  m_ui.Button_OK.OnClick([this] { Fight(); });
  m_ui.Button_Escape.OnClick([this] { Escape(); });
  m_ui.Button_AutoIntoBattle.OnClick([this] { AskAutomatic(); });
  m_ui.Button_AutoIntoBattle.SetActive(false);
  m_ui.Grid_HeroList.OnCreate([](FightRewardItemCtrl& row) {
    row.OnClick([&row] { ShowItemInfo({.itemId = static_cast<uint16_t>(row.m_usItemID)}); });
  });
}

// --- The server says whom he has met ---

// Fights begin on the fight tab. Whoever has left it meanwhile has got away.
static void TakeEncounter(const Msg_S_C_Ack_Tesk_FightFront& msg) {
  const auto* menu = WZ_GameMainLogic::GetInstance();
  auto* dialog = WZ_Fight_MonsterInfoLogic::GetInstance();
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!dialog || !hero) return;
  Encounter& met = Encounter::Get();
  met.named = met.creature;
  if (menu && menu->CurShowType != WZ_GameMainLogic::eType_Fight) {
    HeroBody::StopWalking();
    SendValues<Msg_C_S_Req_Tesk_FightFront>(hero->GetMapID(), 1, true);
    met.creature = 0; // it can be met again where he still stands
    return;
  }
  std::ranges::copy(msg.nMonster, met.monsters.begin());
  met.main = msg.nMainMonsterID ? msg.nMainMonsterID : met.monsters[0];
  met.point = msg.nMonsterHardLv;
  met.element = msg.nElementID;
  dialog->SetMonster();
}

void InstallEncounterReplies() { OnMessage<Msg_S_C_Ack_Tesk_FightFront>(TakeEncounter); }

void WZ_Fight_MonsterInfoLogic::SetMonster() {
  m_waits = true;
  ShowWhenFree();
}

static bool IsBoxShown(eAllUIs box) { return FindLogic(box) && FindLogic(box)->IsShow(); }

// One box after the other: who answers one must see it. Whoever fights without being asked only ends his work first.
void WZ_Fight_MonsterInfoLogic::ShowWhenFree() {
  static constexpr eAllUIs kBoxes[] = {eUI_MessageBox, eUI_GeneralGetItemTipsBox};
  const bool fights = LogicCommon::Instance().m_bAutoGoIntoBattle;
  if (IsBoxShown(eUI_MainBattle)) { // he fights with somebody else, as when he robs a cart
    if (!IsShow()) return;
    m_waits = true;
    return SetVisible(false);
  }
  if (!m_waits || IsBoxShown(eUI_WZ_NpcCollect) || (!fights && std::ranges::any_of(kBoxes, IsBoxShown))) return;
  m_waits = false;
  if (!Encounter::Get().creature) return; // he has gone on
  if (fights)
    Fight();
  else
    Refeash();
}

// Whom the server does not tell of lets him go, so that he can be tapped again.
void WZ_Fight_MonsterInfoLogic::CheckSilence(float seconds) {
  constexpr float kPatience = 8;
  Encounter& met = Encounter::Get();
  if (!met.creature) met.named = 0;
  m_silence = met.creature != met.named ? m_silence + seconds : 0;
  if (m_silence < kPatience) return;
  met.creature = 0;
  MessageTipsLogic::Toast("服务器没有回应，请稍后再试");
}

// --- What it shows ---

void WZ_Fight_MonsterInfoLogic::Refeash() {
  WZ_NpcChatDialogData::GetInstance().Leave(); // his answers would lie over ours
  SetVisible(true);
  const Encounter& met = Encounter::Get();
  const CMonsterPair* main = CMonsterTable::GetMonsterPair(met.main);
  const CSceneMapPointPair* point = CSceneMapPointTable::GetSceneMapPointPair(met.point);
  if (!main || !point) return;
  m_ui.Label_MonsterName->SetText(main->NameWithoutTitle());
  m_ui.Label_MonsterInfo->SetText(main->m_strDesc);
  m_ui.Label_NeedLv->SetText(std::to_string(point->m_nLevel));

  int64_t power = 0;
  const IconAtlasLogic* atlases = IconAtlasLogic::GetInstance();
  for (int32_t place = 0; place < 5; place++) {
    const CMonsterPair* monster = CMonsterTable::GetMonsterPair(met.monsters[static_cast<size_t>(place)]);
    const std::string icon = monster ? monster->m_strIconId : "";
    if (monster) power += monster->m_nInitialPower;
    if (atlases && monster) m_ui.HeroBattle_icon[place]->SetAtlas(atlases->GetItemAtlas(icon, eShowType_Hero));
    m_ui.HeroBattle_icon[place]->SetSpriteName(icon);
  }
  m_ui.Label_BattleNum->SetText(std::to_string(power));
  ShowDrops(*point);
  ShowAutomatic();
}

void WZ_Fight_MonsterInfoLogic::ShowDrops(const CSceneMapPointPair& point) {
  SceneObject* list = m_ui.Grid_HeroList.GetObject();
  if (list) list->SetActive(!point.m_lstDropInfo.empty());
  if (point.m_lstDropInfo.empty()) return;
  m_ui.Grid_HeroList.Fill(point.m_lstDropInfo.size(), [&](FightRewardItemCtrl& row, size_t i) {
    row.m_usItemID = point.m_lstDropInfo[i];
    UICommon::SetItemBaseIcon(row.ItemBaseIcon, static_cast<uint16_t>(row.m_usItemID), {.eMeetColor = eType_MeetSet1});
  });
  UICommon::SetScrollViewInitPos(list, false);
}

// --- What the player decides ---

static int32_t Map() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  return hero ? hero->GetMapID() : 0;
}

void WZ_Fight_MonsterInfoLogic::Fight() {
  SetVisible(false);
  Encounter& met = Encounter::Get();
  if (met.creature == 0) return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_WZ_ZhanDouFanWei));
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero || hero->m_welfare.IsDisgustingPlayer()) return;
  const uint64_t creature = met.creature; // a battle that was asked for before ends with its own
  if (!AskForBattle<Msg_C_S_Req_CheckpointChallenge>(BattleMode::Monster, Map(), met.element, 0)) return;
  met.creature = met.fought = creature;
  met.foughtAt = met.element;
  if (met.element > 0) MapState::GetInstance().SetLastFlyMapID(); // he comes back to where he fought
}

void WZ_Fight_MonsterInfoLogic::LeaveMap() {
  if (Encounter::Get().creature) Escape();
}

void WZ_Fight_MonsterInfoLogic::Escape() {
  constexpr int32_t kAnyElement = 1;
  SendValues<Msg_C_S_Req_Tesk_FightFront>(Map(), kAnyElement, true);
  SetVisible(false);
  Encounter::Get().creature = 0;
  UIUpdate::Instance().NowUpdateGuide(); // who was to speak has waited
}

void WZ_Fight_MonsterInfoLogic::UpdateUI(const FrameTime& time) {
  ShowWhenFree();
  CheckSilence(time.fDTime);
  if (m_automatic.IsDue(IsShow() && !IsBoxShown(eUI_WZ_NpcCollect), time.fDTime)) Fight();
}

// --- Fighting without being asked ---

static bool MayBeAutomatic() {
  const CHero* hero = GameHeroMgr::GetInstance().GetMainHero();
  return hero && hero->GetLevel() >= SystemCommon::Instance().m_AutoIntoBattle_ShowLevel;
}

void WZ_Fight_MonsterInfoLogic::ShowAutomatic() {
  m_ui.Button_AutoIntoBattle.SetActive(MayBeAutomatic());
  m_ui.Toggle_AutoIntoBattle->SetValue(LogicCommon::Instance().m_bAutoGoIntoBattle);
}

void WZ_Fight_MonsterInfoLogic::AskAutomatic() {
  if (!MayBeAutomatic()) return;
  bool& automatic = LogicCommon::Instance().m_bAutoGoIntoBattle;
  MessageBoxLogic* box = MessageBoxLogic::GetInstance();
  if (automatic || !box) {
    automatic = false;
    return ShowAutomatic();
  }
  const auto answer = [this](bool yes) {
    LogicCommon::Instance().m_bAutoGoIntoBattle = yes;
    ShowAutomatic();
  };
  box->Show(UICommon::GetString(eEnumType_WarmAlarm),
            UICommon::GetString(eEnumType_WZ_Fight_MonsterInfo_Ask_AutoIntoBattle), answer, eTypeYesNo);
}

} // namespace orvane

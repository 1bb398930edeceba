// The layers of the climbing tower. The server counts them in two variables of the hero.
#include "game/features/arena/climbing_window.h"

#include "game/core/logic_common.h"
#include "game/data/cfg_data.h"
#include "game/data/system_common.h"
#include "game/features/reply_row.h"
#include "game/slots/battle_mode.h"
#include "game/tables/creature_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/offer_tables.h"
#include "game/tables/spawn_point_table.h"
#include "game/tables/text_ids/arena.h"
#include "game/tables/tower_tables.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/common/icon_atlas.h"
#include "game/ui/question.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"
#include "net/messages/hang_up_requests.h"

#include <algorithm>

namespace orvane {

static int32_t LayersCleared() {
  const SystemCommon& settings = SystemCommon::Instance();
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  return hero ? 100 * hero->GetCharVar(settings.m_nMatch_Cur100) + hero->GetCharVar(settings.m_nMatch_Cur0) : 0;
}

static const CRefreshConsumePair* PriceOfSweep() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  return hero ? CRefreshConsumeTable::GetRefreshConsumePairByID(
                    hero->GetCharVar(Cfg_Data::Instance().m_nPaTaSaoDang_TaskID))
              : nullptr;
}

// Bound silver does not pay for a sweep.
static bool CanPaySweep(const CRefreshConsumePair& price) {
  return CMainRolePlayer::Get()->m_values.GetData(TYPE_Silver) >= price.m_nSDSliver;
}

void WZ_Fight_PaTaLogic::InitData() {
  m_ui.Panel_HelpBox.SetActive(false);
  m_ui.Label_Time.SetActive(false);
  m_ui.Button_OK.OnClick([this] { Fight(); });
  m_ui.Button_SaoDang.OnClick([this] { Sweep(); });
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_ui.Button_CloseHelpBox.OnClick([this] { m_ui.Panel_HelpBox.SetActive(false); });
  m_ui.Button_Help.OnClick([this] {
    m_ui.Panel_HelpBox.SetActive(true);
    m_ui.Label_HelpInfoDesc->SetText(UICommon::GetString(eEnumType_WZ_PaTa_MiaoShu));
  });
  m_ui.Grid_PaTaRewardList.OnCreate(
      [](PaTa_FightRewardItemCtrl& row) { row.reward.Attach(row.ItemBaseIcon, &row.Object()); });
}

void WZ_Fight_PaTaLogic::Open(int32_t) {
  SetVisible(true);
  RefreshLayerInfo(true);
}

// Whoever has cleared them all sees the last one.
void WZ_Fight_PaTaLogic::RefreshLayerInfo(bool toStart) {
  const int32_t next = LayersCleared() + 1;
  const CPaTaPair* layer = CPaTaTable::GetPaTaPair(next);
  if (!layer) layer = CPaTaTable::GetPaTaPair(next - 1);
  const auto* point = layer ? CSceneMapPointTable::GetSceneMapPointPair(layer->m_nMatchMonsterID) : nullptr;
  const int32_t leader = !point ? 0 : point->IsHaveBoss() ? point->GetBossID(0) : point->GetMonsterID(0);
  const CMonsterPair* monster = CMonsterTable::GetMonsterPair(leader);
  if (!monster) return;
  RefreshSweep(layer->m_nID);
  toStart = toStart || layer->m_nID != m_shownLayer;
  if (!toStart) return; // nothing else changes
  m_shownLayer = layer->m_nID;
  int64_t power = 0;
  for (const auto& [place, id] : point->m_lstPaTaMonsters)
    if (const CMonsterPair* one = CMonsterTable::GetMonsterPair(id)) power += one->m_nInitialPower;
  m_ui.Title_Label->SetText(std::to_string(layer->m_nID));
  m_ui.Label_MonsterName->SetText(monster->GetName());
  m_ui.Label_MonsterInfo->SetText(monster->m_strDesc);
  m_ui.Label_BattleNum->SetText(std::to_string(power));
  if (const auto* atlases = IconAtlasLogic::GetInstance())
    atlases->SetSpriteInfo(m_ui.HeroBattle_icon_1.Get(), monster->m_strIconId, eShowType_Hero, false);

  std::vector<SReward> rewards = layer->m_lstMatch_NormalReward;
  const bool hasFirst = layer->m_pMatch_FirstReward.nItemID > 0;
  if (hasFirst) rewards.insert(rewards.begin(), layer->m_pMatch_FirstReward);
  m_ui.Grid_PaTaRewardList.Fill(rewards.size(), [&](PaTa_FightRewardItemCtrl& row, size_t i) {
    row.reward.Show(rewards[i].nItemID, rewards[i].nItemCnt);
    row.base_shousheng.SetActive(hasFirst && i == 0);
  });
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_PaTaRewardList.GetObject());
}

void WZ_Fight_PaTaLogic::RefreshSweep(int32_t layer) {
  const CRefreshConsumePair* price = PriceOfSweep();
  if (!price) return;
  const bool canPay = CanPaySweep(*price);
  const float shade = layer > 0 && canPay ? 1 : 0.5f;
  m_ui.Label_NeedSilver->SetText(std::to_string(price->m_nSDSliver));
  m_ui.Label_NeedSilver->SetColor(CColor_Configure::Instance().getColorex(canPay ? CC_Meet2_Color : CC_NotMeet_Color));
  UICommon::ShowBtnColor(m_ui.Button_SaoDang, shade, shade, shade, 1);
}

void WZ_Fight_PaTaLogic::Fight() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero || hero->m_welfare.IsDisgustingPlayer()) return;
  if (CWorldMapCfgTable::IsTower(hero->GetMapID())) return Say(UICommon::GetString(eEnumType_WZ_PaTa_4));
  const int32_t layer = LayersCleared() + 1;
  if (layer > CPaTaTable::GetPaTaListCount()) return Say(UICommon::GetString(eEnumType_WZ_PaTa_5));
  AskForBattle<Msg_C_S_Req_CheckpointChallenge>(BattleMode::ClimbingTower, hero->GetMapID(), 0, layer);
}

static std::string NamesOf(const std::vector<SReward>& rewards) {
  std::string names;
  for (const SReward& reward : rewards)
    if (const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(static_cast<uint16_t>(reward.nItemID)))
      names += item->strItemName + "*" + std::to_string(reward.nItemCnt) + " ";
  return names;
}

void WZ_Fight_PaTaLogic::Sweep() {
  const CRefreshConsumePair* price = PriceOfSweep();
  const int32_t cleared = LayersCleared(), least = Cfg_Data::Instance().m_nPaTaSaoDang_Min;
  if (!price) return;
  if (cleared < least) return Say(UICommon::GetString(eEnumType_Saodang1, least));
  if (!CanPaySweep(*price)) return SayNotSilver();
  const CPaTaPair* layer = CPaTaTable::GetPaTaPair(cleared);
  const std::string rewards = layer ? NamesOf(layer->m_lstMatch_AllReward) : "";
  AskWhether(price->m_nSDSliver < 1 ? UICommon::GetString(eEnumType_WZ_PaTa_3, cleared, rewards)
                                    : UICommon::GetString(eEnumType_WZ_PaTa_2, price->m_nSDSliver, cleared, rewards),
             [] { SendValues<Msg_C_S_REQ_PaTaSaoDang>(1, false); }); // the one way of playing it
}

} // namespace orvane

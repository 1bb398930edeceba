// The hero's coming and going, and what is asked of all his parts together.
#include "game/world/main_role_player.h"

#include "engine/config/globle_config.h"
#include "game/core/logic_common.h"
#include "game/data/cfg_data.h"
#include "game/slots/bag_slots.h"
#include "game/ui/ui_update.h"
#include "game/world/map_state.h"
#include "net/messages/character_info.h"
#include "platform/clock.h"
#include "platform/single_instance.h"

#include <memory>

namespace orvane {

namespace {
struct CurrentHero {
  std::unique_ptr<CMainRolePlayer> hero;
};
} // namespace

CMainRolePlayer* CMainRolePlayer::Get() { return SingleInstance<CurrentHero>().hero.get(); }

CMainRolePlayer& CMainRolePlayer::EnterWorld(const MsgAckEnterWorld2& msg) {
  LeaveWorld();
  auto& hero = SingleInstance<CurrentHero>().hero;
  hero = std::make_unique<CMainRolePlayer>(msg);
  return *hero;
}

void CMainRolePlayer::LeaveWorld() { SingleInstance<CurrentHero>().hero.reset(); }

CMainRolePlayer::CMainRolePlayer(const MsgAckEnterWorld2& msg)
    : m_id(msg.m_sMsgHead.ID()), m_dbId(msg.dwPlayerCharacterID) {
  m_values.Init(msg.charinfo);
  m_nMapID = static_cast<int32_t>(msg.charinfo.otherdataclient_1.sclient0.pos.dwMapID);
  UpdateSuits();
  SetChrono(Cfg_Data::Instance().m_nChrono_Offset);
  HeroView::Set(this);
}

CMainRolePlayer::~CMainRolePlayer() {
  if (HeroView::Get() == this) HeroView::Set(nullptr);
}

void CMainRolePlayer::ApplyAttrs(std::span<const SCharAttrChange> changes) {
  for (const SCharAttrChange& change : changes) m_values.ApplyAttr(change);
  UIUpdate::Instance().NeedUpdateUI();
}

int64_t CMainRolePlayer::GetMaterial(int32_t nItemID) const {
  switch (nItemID) {
  case 1: return m_values.Live().dwMoney;
  case 2: return m_values.GetAllSliver();
  case 3: return m_values.Live().dwAutomaticExp;
  case 4: return m_values.Live().dwAutomaticPotential;
  case 5: return m_values.Temporary().sStamina.stValue;
  case 6: return 0;
  case 7: return m_values.Live().dwAutomaticMoney;
  default: return nItemID < 0 ? 0 : GetItemCount(static_cast<uint32_t>(nItemID));
  }
}

HeroPurse CMainRolePlayer::Purse() const {
  const SCharOtherDataClient_9& features = m_values.Features();
  return {.money = m_values.GetAllMoney(),
          .silver = m_values.GetAllSliver(),
          .potential = m_values.Live().dwAutomaticPotential,
          .energy = m_values.Temporary().sEnergy.stValue,
          .transfer = m_values.Live().ustTransfer,
          .lotteryTickets = features.m_sLotteryLog.nLotteryTicket,
          .wuShiPoints = features.m_sWuShiShopLog.nWuShiPoint,
          .shengWangPoints = features.m_sShengWangShopLog.nShengWangPoint,
          .petLevelItems = features.nPetLevelupItemNum,
          .petGradeItems = features.nPetGradelvItemNum};
}

void CMainRolePlayer::UpdateSuits() {
  constexpr int32_t kPlain = 3; // up to this quality
  m_cEquipSuits.Clear();
  size_t place = 0;
  for (const SCharItem& item : m_values.m_charinfo.visual.equipitem) {
    if (item.equipdata.m_szQualityES > kPlain) m_cEquipSuits.UpdateEquipPart(item.itembaseinfo.ustItemID, place);
    place++;
  }
}

void CMainRolePlayer::SetMapID(int32_t nMapID) {
  m_nMapID = nMapID;
  MapState::GetInstance().CurMapID = nMapID;
}

void CMainRolePlayer::SetBattleStage(int32_t stage) {
  m_battleStage = stage;
  m_fLastReqBattleTime = Clock::GetInstance().Time();
}

bool CMainRolePlayer::CanReqBattle() const {
  if (m_battleStage == eBattleStage_Ing || GlobleConfig::LocalVersion) return false;
  return m_battleStage == eBattleStage_Max || Clock::GetInstance().Time() - m_fLastReqBattleTime > 2;
}

// One that he has not accepted yet asks for nothing, which does not make it done.
std::optional<HeroView::Quest> CMainRolePlayer::FindQuestInfoById(int32_t id) const {
  const QuestInfo* quest = m_quests.FindQuestInfoById(id);
  if (!quest) return std::nullopt;
  return Quest{quest->chState, quest->bDone && quest->chState != eQuestNotActiveState};
}

int32_t CMainRolePlayer::GetProfession() const {
  return GlobleConfig::LocalVersion ? m_values.m_nOccupation : m_values.m_charinfo.baseinfo.aptotic.usProfession;
}

void CMainRolePlayer::SetChrono(int32_t nChrono) {
  m_fChronoStart = Clock::GetInstance().Time() - static_cast<float>(LogicCommon::CalculateChronoToSecond(nChrono));
}

int32_t CMainRolePlayer::GetChrono() const {
  return LogicCommon::CalculateSecondToChrono(Clock::GetInstance().Time() - m_fChronoStart);
}

int64_t CMainRolePlayer::GetItemCount(uint32_t item) const { return BagSlots::Get().itemCount(item); }
const std::vector<uint16_t>* CMainRolePlayer::GetBagItems() const { return BagSlots::Get().items(); }

} // namespace orvane

#include "game/world/player/player.h"

#include "engine/core/debug_custom.h"
#include "engine/resources/res_infos_resource.h"
#include "game/data/map_config.h"
#include "game/slots/hero_view.h"
#include "game/tables/creature_tables.h"
#include "game/tables/item_detail.h"
#include "game/world/hero/hero_body.h"
#include "game/world/player/player_mgr.h"
#include "game/world/repute_list.h"
#include "net/messages/character_info.h"

namespace orvane {

CPlayer::CPlayer(tEntity_Class classId, uint64_t uid, uint32_t dbId) : CVisibleBiology(uid) {
  m_classId = classId;
  m_PropertyPublic.nPDBID = static_cast<int32_t>(dbId);
  lstEquips.fill(kNoId);
}

// --- Its body ---

bool CPlayer::InitConfigureAndChangeModel() {
  m_config = CPlayerConfigTable::GetPlayerCSV(0); // all players share one
  if (!m_config) return false;
  if (!ModelResId) ModelResId = m_config->m_uBone;
  m_fight.m_cFightStatus.CreateFromData(std::vector<SCharacterBodyStatus>(CCharaFightStatus::kMostStatuses));
  if (ModelOf(Body) || !ModelResId) {
    SetActive(true);
  } else if (CreateBody(eComponentEntity, ModelResId)) {
    CreateFootShadow(m_config->m_uShadowResId);
    CreatePlaceholder();
  }
  const auto isSet = [](uint32_t id) { return id != 0 && id != kNoId; };
  if (isSet(m_PropertyPublic.dwRidePetID))
    PushCommand(StateID_Riding);
  else if (isSet(m_PropertyPublic.dwHeTiID))
    PushCommand(StateID_Reving);
  else
    PushCommand(m_PropertyPublic.nTeamID ? StateID_Dance : StateID_Stand);
  GamePlayerMgr::GetInstance().AddRenderPlayer(*this);
  return true;
}

static const int32_t kOthersLayer = 15, kHeroLayer = 16;

void CPlayer::CreatePlaceholder() {
  if (const ResInfo::Ptr born = ResInfosResource::GetResInfo("vfx_playerborn", true); born && !IsInited())
    m_models[Placeholder].Create(eEffectEntity, DescribeEffect(born->nResID));
}

void CPlayer::OnEntityLoaded() {
  ShowTitle();
  CheckOnceNewEquip();
  const HeroBody* hero = HeroBody::Get();
  if (hero && !hero->m_autoBattle.m_bIsExtypeMap) SetBodyLayer(IsMainRole() ? kHeroLayer : kOthersLayer);
  if (GamePlayerMgr::GetInstance().IsShield()) SetHide(true, false);
  if (auto* figure = m_models[Body].Get<BoneEntity>(); figure && IsHide()) figure->HideParent = true;
}

void CPlayer::HideEquipment() {
  if (auto* figure = m_models[Body].Get<BoneEntity>()) figure->SetRenderMesh(false);
}

uint32_t CPlayer::GetPhotoResource() const { return m_config ? m_config->m_uBone : 0; }

float CPlayer::GetHeadNameHeight() const { return m_config ? m_config->m_fnameheight : 0; }

// --- Its clothes ---

void CPlayer::CheckOnceNewEquip() {
  for (int32_t type = 0; type < EET_MAX; type++) ChangeEquipment(static_cast<eEquipType>(type), lstEquips[type]);
}

void CPlayer::ChangeEquipment(eEquipType type, uint32_t id) {
  for (Model model : {Body, Copy})
    if (auto* figure = m_models[model].Get<BoneEntity>()) Dress(*figure, type, id);
}

static eComponent PlaceOf(eEquipType type, bool skinned) {
  switch (type) {
  case EET_body: return eComponent_SkinMesh_body;
  case EET_head: return eComponent_SkinMesh_head;
  case EET_hand_l: return eComponent_Attatch_Hand_l;
  case EET_hand_r: return eComponent_Attatch_Hand_r;
  case EET_Armor: return skinned ? eComponent_SkinMesh_Armor : eComponent_Attatch_Armor;
  default: return eComponent_Attatch_Wing;
  }
}

// Items have no models of their own, so one that is known leaves the part as it is.
void CPlayer::Dress(BoneEntity& figure, eEquipType type, uint32_t id) const {
  if (!m_config || CItemDetail::GetTheItemDetail().GetItemByID(static_cast<int32_t>(id))) return;
  const std::array parts{m_config->m_ubody,  m_config->m_uhead,  m_config->m_uhandl,
                         m_config->m_uhandr, m_config->m_uarmor, 0u};
  const uint32_t resource = parts[type];
  if (!resource) return;
  const ResInfo::Ptr info = ResInfosResource::GetResInfo(resource);
  if (!info) return DebugCustom::LogError("didn't find the equip res id:" + std::to_string(resource));
  const bool skinned = info->iType == eRT_SkinnedCompenont;
  if (!skinned && info->iType != eRT_AttachCompenont)
    return DebugCustom::LogWarning(std::to_string(id) +
                                   "资源类型不能作为skinmesh或者attach component来附加到动作模型上 :" + info->strUrl);
  figure.ChangeComponent(PlaceOf(type, skinned), *info);
}

// --- In sight ---

void CPlayer::OnMsgEnterMySight() {
  if (IsHide()) SetHide(false, true);
  if (GamePlayerMgr::GetInstance().IsShield()) SetHide(true, true);
  CVisibleBiology::OnMsgEnterMySight();
}

void CPlayer::OnMsgExitMySight(bool /*bDie*/) {
  if (!IsHide()) SetHide(true, true);
  LeaveScene();
}

void CPlayer::SetHide(bool bNeedHide, bool bNative) {
  if (!IsNative() || bNative) CVisibleBiology::SetHide(bNeedHide, bNative);
}

void CPlayer::SetCharInfo(const MsgAckCharInfo& info) {
  m_PropertyPublic.nSex = info.m_ucSex;
  m_PropertyPublic.nOccupation = info.m_ucProfession;
  m_PropertyPublic.nVipLevel = info.nVIP.shVIPLevel;
  m_PropertyPublic.szActorName = info.szDisplayName;
  SetName();
  ChangeCreatureName();
  SetTitle(ReputeListMgr::get_player_reputname_byindex(info.szReputeName, info.uchCurTitle, GetSex()),
           info.ownAttribute & 1);
  bool wearsNew = false;
  const auto wear = [&](eEquipType type, uint16_t id) {
    if (id == 0xFFFF) return;
    lstEquips[type] = id;
    wearsNew = true;
  };
  wear(EET_Wing, info.ustExtraItemItemID);
  wear(EET_Wing, info.nRealSoulWingSkinID);
  wear(EET_Armor, info.nRealFashionSkinID);
  if (wearsNew && IsInited()) CheckOnceNewEquip();
}

void CPlayer::SetTitle(const std::string& title, bool isShown) {
  m_wszReputeName = title;
  m_showsTitle = isShown;
  ShowTitle();
}

// Where the camps fight each other it matters more who is on which side.
std::string_view CPlayer::CampMark() const {
  static constexpr std::string_view kMarks[] = {"zhenying_a", "zhenying_b"};
  const HeroView* hero = HeroView::Get();
  const bool isBattle = hero && hero->GetMapID() == CMap_Config::Instance().GetBattleMapID();
  const auto camp = static_cast<size_t>(GetCampId());
  return isBattle && camp < std::size(kMarks) ? kMarks[camp] : std::string_view();
}

void CPlayer::ShowTitle() const {
  if (!m_NameModule) return;
  const std::string_view mark = CampMark();
  const std::string_view title = mark.empty() && m_showsTitle ? m_wszReputeName : mark;
  if (!title.empty()) m_NameModule->CreateTitle(title, !mark.empty());
  m_NameModule->HideTitle(title.empty());
}

void CPlayer::SetName() { m_Name = m_PropertyPublic.szActorName; }

} // namespace orvane

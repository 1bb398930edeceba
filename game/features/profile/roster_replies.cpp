// What the server tells of heroes and their skills. Result 0 is success; for the others the player is told why not.
#include "game/core/logic_common.h"
#include "game/core/tesk_module_cfg_mgr.h"
#include "game/data/cfg_data.h"
#include "game/data/table_common.h"
#include "game/features/heroes/hero_net.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/profile/acupoint_window.h"
#include "game/features/profile/elixir_window.h"
#include "game/features/refusals.h"
#include "game/slots/battle_slots.h"
#include "game/tables/hero_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/manual_table.h"
#include "game/tables/text_ids/heroes.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/message_tips.h"
#include "game/ui/tell_window.h"
#include "game/ui/ui_common.h"
#include "game/ui/window_ids/items.h"
#include "game/world/hero/hero_body.h"
#include "game/world/main_role_player.h"
#include "net/messages/hero_replies.h"
#include "net/on_message.h"

#include <algorithm>
#include <array>
#include <span>

namespace orvane {

// Heroes

// In the world he looks like his sect, too.
static void DressMainHero() {
  const CHero* hero = GameHeroMgr::GetInstance().GetMainHero();
  HeroBody* body = HeroBody::Get();
  const int32_t sect = hero ? Cfg_Data::Instance().GetHeroResIdByProfession(hero->m_HeroInfo.ustCamp) : 0;
  if (!body || sect == 0 || body->ModelResId == static_cast<uint32_t>(sect)) return;
  body->ModelResId = static_cast<uint32_t>(sect);
  body->ReInitConfigure();
}

static void TakeRoster(const Msg_S_C_Ack_Tesk_HeroData& msg) {
  GameHeroMgr& roster = GameHeroMgr::GetInstance();
  roster.ClearAll();
  for (const TESKHeroInfo& info : msg.lstHeroData)
    if (info.nOnlyHeroID > 0) roster.UpdataHero(info);
  DressMainHero();
  BattleSlots::Get().chooseSpeed();
  WZ_HeroDataNet::Send_C_S_Req_Tesk_HeroItemUseInfo(0); // of all of them
  RedrawAll();
}

static void TellProgress(const CHero& hero, int32_t oldLevel, int64_t oldFight) {
  if (hero.GetLevel() > oldLevel)
    MessageTipsLogic::Toast(UICommon::GetString(eEnumType_WZ_HeroLevelUp_Tips,
                                                UICommon::QualityColorString(hero.GetQuality()), hero.GetHeroName(),
                                                hero.GetLevel()));
  const int64_t gain = int64_t{hero.GetFight()} - oldFight;
  if (!hero.IsState(eHS_Fight) || gain == 0) return;
  MessageTipsLogic::Toast(UICommon::GetString(
      gain > 0 ? eEnumType_WZ_Fight_CalculateFighting_1 : eEnumType_WZ_Fight_CalculateFighting_2, std::abs(gain)));
}

static void TakeHero(const Msg_S_C_Ack_Tesk_HeroData_Single& msg) {
  if (msg.info.nOnlyHeroID < 1) return;
  WZ_HeroDataNet::Send_C_S_Req_Tesk_HeroItemUseInfo(msg.info.nOnlyHeroID);
  GameHeroMgr& roster = GameHeroMgr::GetInstance();
  const CHero* known = roster.OwnHero(msg.info.nOnlyHeroID);
  const int32_t oldLevel = known ? known->GetLevel() : 0;
  const int64_t oldFight = known ? known->GetFight() : 0;
  const CHero& hero = roster.UpdataHero(msg.info);
  if (known) TellProgress(hero, oldLevel, oldFight);
  if (hero.IsMainHero()) DressMainHero();
  RedrawAll();
}

static void TakeLineUp(const Msg_S_C_Ack_Tesk_HeroData_Battle& msg) {
  GameHeroMgr::LineUp lineUp;
  std::ranges::copy(msg.nOnlyHeroID, lineUp.begin());
  GameHeroMgr::GetInstance().UpDataHeroBattle(lineUp);
  RedrawAll();
}

static void TakeElixirUse(int64_t heroOnlyId, const TESKHeroItemUseInfo& use) {
  CHero* hero = heroOnlyId > 0 ? GameHeroMgr::GetInstance().FindHero(heroOnlyId) : nullptr;
  if (hero) hero->m_HeroItemUseInfo = use;
}

static void TakeAllElixirUse(const MSG_S_C_Tell_Tesk_Hero_ItemUseInfo& msg) {
  for (size_t i = 0; i < msg.lntHeroOnlyID.size(); i++) TakeElixirUse(msg.lntHeroOnlyID[i], msg.lstHeroItemUseInfo[i]);
  RedrawAll();
}

static void TakeOnesElixirUse(const MSG_S_C_Tell_Tesk_Single_Hero_ItemUseInfo& msg) {
  TakeElixirUse(msg.lnHeroOnlyID, msg.HeroItemUseInfo);
  TellWindow(&WZ_Profile_DanYaoLogic::OnUsed);
  RedrawAll();
}

static void Dissolve(const Msg_S_C_Ack_Tesk_Dissolve_Hero& msg) {
  if (msg.ustResult != 0) return SayWhyNot(msg.ustResult, 10, eEnumType_WZ_Home_DissolvHero_Condition_Err1);
  GameHeroMgr::GetInstance().DelHero(msg.dwDelHeroOnlyID);
  RedrawAll();
}

static void TakeRefinedItem(const Msg_S_C_Ack_Tesk_Equip_Refine& msg) {
  CHero* hero = msg.m_emResualt == 0 ? GameHeroMgr::GetInstance().FindHero(msg.dwHeroOnlyID) : nullptr;
  if (!hero) return;
  for (SCharItem& worn : hero->m_HeroInfo.vEquip)
    if (worn.itembaseinfo.nOnlyInt == msg.item.itembaseinfo.nOnlyInt) worn = msg.item;
  RedrawAll();
}

// Meridians

template <class T> static void TakeMeridians(const T& msg, Reasons reasons) {
  if (msg.m_emResualt != 0) return SayWhyNot(msg.m_emResualt, reasons);
  if (msg.info.nOnlyHeroID > 0) GameHeroMgr::GetInstance().UpdataHero(msg.info);
  RedrawAll();
}

static constexpr int16_t kGraspReasons[] = {489, 666, 665, 489, 665, 668, 668, 667, 669, 670, 671, 671};
static constexpr int16_t kPracticeReasons[] = {489, 666, 665, 672, 673, 674, 675, 676, 675};

// Skills and manuals

static std::string ItemName(const CItemCommon& item) {
  return LogicCommon::GetItemColorName(item.ustItemID, item.ustLevel);
}

static void TakeManuals(const Msg_S_C_Tell_Tesk_Unlock_Miji& msg) {
  CMainRolePlayer* player = CMainRolePlayer::Get();
  if (!player) return;
  auto& known = player->m_values.Features().cMartialCheats;
  if (TeskModuleCfgMgr::GetInstance().MijiUnlockShare())
    for (uint8_t id : msg.cMartialCheats) {
      const CMartialCheatsPair* manual =
          std::ranges::count(known, id) ? nullptr : CMartialCheatsTable::GetMartialCheatsPair(id);
      const CItemCommon* item = manual ? CItemDetail::GetTheItemDetail().GetItemByID(manual->m_nItemId) : nullptr;
      if (item) Say(UICommon::GetString(eEnumType_WZ_Skill_UnlockMiji, ItemName(*item)));
    }
  known = msg.cMartialCheats;
  GameLogicManager::GetInstance().SetUIVisable(eUI_WZ_GeneralItemTipsBox, false); // of the manual that was used
  RedrawAll();
}

static void TakeSkills(const Msg_S_C_Tell_Tesk_Hero_MijiSkillData& msg) {
  if (CHero* hero = GameHeroMgr::GetInstance().FindHero(msg.dwOnlyHeroID)) hero->m_HeroInfo.vCharSkill = msg.skillDatas;
  RedrawAll();
}

static void TellNewSkill(const Msg_S_C_Tell_Tesk_Hero_LearnNewSkill& msg) {
  const CItemSkill* skill = CItemDetail::GetTheItemDetail().GetSkillByID(msg.ustSkillID);
  if (skill && GameHeroMgr::GetInstance().FindHero(msg.dwOnlyHeroID))
    Say(UICommon::GetString(eEnumType_WZ_Skill_LearnNewSkill, ItemName(*skill)));
}

static void TakeActiveManuals(const Msg_S_C_Ack_Tesk_JifaMiji& msg) {
  if (CHero* hero = GameHeroMgr::GetInstance().FindHero(msg.dwOnlyHeroID))
    hero->m_HeroInfo.ustJifaMijiID = msg.ustJifaMijiID;
  RedrawAll();
}

// What the player looks like

static constexpr int16_t kFailed[] = {489, 489};
static constexpr int16_t kBagReasons[] = {489, 639, 640, 641, 642, 643, 489};

static void InstallLookReplies() {
  OnMessage<Msg_S_C_Ack_Tesk_Change_HeadIcon>([](const auto& msg) {
    if (msg.m_emResualt != 0) return SayWhyNot(msg.m_emResualt, kFailed);
    if (CMainRolePlayer* player = CMainRolePlayer::Get())
      player->m_values.m_charinfo.baseinfo.aptotic.ucHeadPic = msg.ucHeroId;
    RedrawAll();
  });
  OnMessage<Msg_S_C_Ack_Tesk_Change_PackSize>([](const auto& msg) { // the bag itself hears of its size by another one
    SayWhyNot(msg.m_emResualt, kBagReasons);
    RedrawAll();
  });
}

void InstallRosterReplies() {
  OnMessage<Msg_S_C_Ack_Tesk_HeroData>(TakeRoster);
  OnMessage<Msg_S_C_Ack_Tesk_HeroData_Single>(TakeHero);
  OnMessage<Msg_S_C_Ack_Tesk_HeroData_Battle>(TakeLineUp);
  OnMessage<MSG_S_C_Tell_Tesk_Hero_ItemUseInfo>(TakeAllElixirUse);
  OnMessage<MSG_S_C_Tell_Tesk_Single_Hero_ItemUseInfo>(TakeOnesElixirUse);
  OnMessage<Msg_S_C_Ack_Tesk_Dissolve_Hero>(Dissolve);
  OnMessage<Msg_S_C_Ack_Tesk_Equip_Refine>(TakeRefinedItem);
  OnMessage<Msg_S_C_Ack_Tesk_JingMai_Grasp>([](const auto& msg) { TakeMeridians(msg, kGraspReasons); });
  OnMessage<Msg_S_C_Ack_Tesk_JingMai_Practice>([](const auto& msg) {
    TakeMeridians(msg, kPracticeReasons);
    if (msg.m_emResualt == 0) TellWindow(&WZ_Profile_VeinAcupointLogic::CheckNeedPlayEffect);
  });
  OnMessage<Msg_S_C_Ack_Tesk_JingMai_Breach>([](const auto& msg) { TakeMeridians(msg, {}); });
  OnMessage<Msg_S_C_Tell_Tesk_Unlock_Miji>(TakeManuals);
  OnMessage<Msg_S_C_Tell_Tesk_Hero_MijiSkillData>(TakeSkills);
  OnMessage<Msg_S_C_Tell_Tesk_Hero_LearnNewSkill>(TellNewSkill);
  OnMessage<Msg_S_C_Ack_Tesk_JifaMiji>(TakeActiveManuals);
  InstallLookReplies();
}

} // namespace orvane

// A hero's places for fate stones.
#include "game/features/stones/stone_window.h"

#include "game/data/system_common.h"
#include "game/features/heroes/fate_stones.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/item_bag.h"
#include "game/features/profile/attribute_tips.h"
#include "game/features/profile/profile_window.h"
#include "game/features/stones/stone_look.h"
#include "game/features/stones/stone_shop_window.h"
#include "game/features/wz_net.h"
#include "game/tables/client_text_id.h"
#include "game/tables/fate_stone_tables.h"
#include "game/tables/feature_table.h"
#include "game/ui/message_tips.h"
#include "game/ui/system_unlock.h"
#include "game/ui/ui_common.h"

#include <algorithm>

namespace orvane {

static CHero* FindHero(int64_t id) { return GameHeroMgr::GetInstance().FindHero(id); }
static int32_t OpenLevelOf(int32_t place) { return SystemCommon::Instance().GetMingGeUnlockLevelByIndex(place + 1); }

void WZ_Hero_MingGeLogic::InitData() {
  for (int32_t i = 0; i < eWZ_MingGeMax; i++) m_ui.HeroMingGe[i].OnClick([this, i] { ButtonClick(i); });
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_ui.Button_MingGePro.OnClick([this] {
    if (auto* tips = WZ_Profile_TipsLogic::GetInstance())
      tips->ShowTips(true, eTips_MingGePro, m_ui.Button_MingGePro, true, m_hero);
  });
  m_ui.Button_GetMingGe.OnClick([this] {
    SetVisible(false);
    if (auto* shop = WZ_Hero_MingGe_ShopLogic::GetInstance()) shop->Refresh(m_hero);
  });

  m_ui.Choice.InitData();
  m_ui.Feeding.InitData();
  m_ui.Button_XieXia.OnClick([this] { TakeOff(); });
  m_ui.Button_TiHuan.OnClick([this] {
    m_ui.Panel_MingGeInfo.SetActive(false);
    m_ui.Choice.Show(m_hero, m_place, true);
  });
  m_ui.Button_QiangHua.OnClick([this] {
    m_ui.Panel_MingGeInfo.SetActive(false);
    m_ui.Feeding.Show(m_hero, m_place);
  });
  m_ui.Button_CloseInfo.OnClick([this] { m_ui.Panel_MingGeInfo.SetActive(false); });
  ClosePanels();
}

void WZ_Hero_MingGeLogic::ClosePanels() {
  m_ui.Panel_MingGeInfo.SetActive(false);
  m_ui.Choice.Close();
  m_ui.Feeding.Close();
}

void WZ_Hero_MingGeLogic::Open(int32_t) {
  if (const auto* sheet = WZ_GameMain_ProfileLogic::GetInstance()) Refresh(sheet->CurOnlyHeroID());
}

void WZ_Hero_MingGeLogic::Forget() {
  m_hero = 0;
  ClosePanels();
}

void WZ_Hero_MingGeLogic::Refresh(int64_t id) {
  const CHero* hero = FindHero(id);
  if (!hero) return;
  if (m_hero != id) ClosePanels(); // their buttons would change his stones
  m_hero = id;
  if (!IsShow()) SetVisible(true);
  m_ui.Label_HeroName->SetText(UICommon::QualityColorString(hero->GetQuality()) + hero->GetHeroName() + "[-]");
  m_ui.Label_HeroLevel->SetText(std::to_string(hero->GetLevel()));
  for (int32_t i = 0; i < eWZ_MingGeMax; i++)
    if (SceneObject* place = m_ui.HeroMingGe[i]) place->GetOrAddComponent<HeroMingGeCtr>()->InitData(*hero, i);
  ShowSkillPlaces(*hero);
  OnCheckAlert();
}

void HeroMingGeCtr::InitData(const CHero& hero, int32_t index) {
  const SHeroMingGe& stone = hero.m_HeroInfo.sMingGe[index];
  const CMingGe_wzPair* row = CMingGe_wzTable::GetMingGe_wzPair(stone.ustMingGeID);
  const int32_t openLevel = OpenLevelOf(index);
  const bool isOpen = hero.GetLevel() >= openLevel;
  ShowStoneIcon(base_icon.Get(), row);
  base_quality->SetSpriteName("Icon_" + std::to_string(row ? row->m_nQuality : 1));
  base_add.SetActive(isOpen && stone.IsNull());
  Label_lockTips.SetActive(!isOpen);
  Label_lockTips->SetText(UICommon::GetString(eEnumType_WZ_BookStore_UnlockLv, openLevel));
  Label_Level.SetActive(isOpen);
  Label_Level->SetText(std::to_string(std::max<int32_t>(stone.ustLevel, 1)));
}

void WZ_Hero_MingGeLogic::ShowSkillPlaces(const CHero& hero) {
  const struct {
    const Bound<Label>& label;
    int32_t skillClass, text;
  } lines[] = {{m_ui.Label_MingGeTips1, eWzSkillClass_QingGong, eEnumType_WZ_MingGe_Err13},
               {m_ui.Label_MingGeTips2, eWzSkillClass_NeiGong, eEnumType_WZ_MingGe_Err14},
               {m_ui.Label_MingGeTips3, eWzSKillClass_WaiGong, eEnumType_WZ_MingGe_Err15}};
  for (const auto& [label, skillClass, text] : lines) {
    const bool isOpen = hero.IsUnLockSkill_MingGe(skillClass);
    label->SetText((isOpen ? "[02a00b]" : "[787677]") +
                   UICommon::GetString(text, isOpen ? "[02a00b]" : "[ed2c03]", CountOpeningStones(hero, skillClass)));
  }
}

// --- Red points ---

void WZ_Hero_MingGeLogic::OnCheckAlert() {
  const CHero* hero = IsShow() ? FindHero(m_hero) : nullptr;
  if (!hero) return;
  const auto ticket = static_cast<uint32_t>(SystemCommon::Instance().nMingGe_LotteryItemID);
  UICommon::ShowAlertEx(m_ui.Button_GetMingGe, CheckSystemUnlocked(eOpenType_MingGe, m_hero) &&
                                                   CItemBag2::GetInstance().GetItemCount(ticket) > 0);
  CheckMg(*hero);
}

// There is a better stone for the same attribute.
void WZ_Hero_MingGeLogic::CheckMg(const CHero& hero) {
  std::vector<const CMingGe_wzPair*> owned;
  for (const MingGeBagItem& item : StoneBag().sMingGeBag)
    if (const auto* row = item.IsNull() ? nullptr : CMingGe_wzTable::GetMingGe_wzPair(item.ustMingGeID))
      owned.push_back(row);
  for (int32_t i = 0; i < eWZ_MingGeMax; i++) {
    const CMingGe_wzPair* worn = CMingGe_wzTable::GetMingGe_wzPair(hero.m_HeroInfo.sMingGe[i].ustMingGeID);
    UICommon::ShowAlertEx(m_ui.HeroMingGe[i], worn && std::ranges::any_of(owned, [&](const CMingGe_wzPair* other) {
                                                return other->m_nProid == worn->m_nProid &&
                                                       other->m_nQuality > worn->m_nQuality;
                                              }));
  }
}

// --- One place ---

void WZ_Hero_MingGeLogic::ButtonClick(int32_t place) {
  const CHero* hero = FindHero(m_hero);
  if (!hero) return;
  const int32_t openLevel = OpenLevelOf(place);
  if (hero->GetLevel() < openLevel)
    return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_WZ_BookStore_UnlockLv, openLevel));
  m_place = place;
  const SHeroMingGe& stone = hero->m_HeroInfo.sMingGe[place];
  if (CMingGe_wzTable::GetMingGe_wzPair(stone.ustMingGeID))
    RefreshCurMingGe(stone);
  else
    m_ui.Choice.Show(m_hero, place, false);
}

void WZ_Hero_MingGeLogic::RefreshCurMingGe(const SHeroMingGe& stone) {
  const CMingGe_wzPair& row = *CMingGe_wzTable::GetMingGe_wzPair(stone.ustMingGeID);
  m_ui.Panel_MingGeInfo.SetActive(true);
  m_ui.CurMingGe_Name->SetText(StoneName(row));
  m_ui.CurMingGInfo_Level->SetText(UICommon::GetString(eEnumType_WZ_LevelName) + "  " + std::to_string(stone.ustLevel));
  m_ui.CurMingGe_Pro->SetText(StoneGain(row, stone.ustLevel));
  ShowStoneIcon(m_ui.CurMingGe_Icon.Get(), &row);
}

void WZ_Hero_MingGeLogic::TakeOff() {
  WZ_Net::Send_Msg_C_S_Req_Tesk_MingGeEquip(m_hero, m_place, 0, false, true);
  m_ui.Panel_MingGeInfo.SetActive(false);
}

} // namespace orvane

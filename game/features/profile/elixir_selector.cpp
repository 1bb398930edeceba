// What the elixirs of a kind do, and how much of it the hero has.
#include "game/features/profile/elixir_selector.h"

#include "engine/core/text.h"
#include "game/core/logic_common.h"
#include "game/data/cfg_data.h"
#include "game/data/table_common.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/heroes/learned_skill.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_list.h"
#include "game/features/items/item_tips.h"
#include "game/features/items/item_use_net.h"
#include "game/tables/color_configure.h"
#include "game/tables/gather_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/talent_tables.h"
#include "game/tables/text_ids/profile.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/titles.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"

#include <algorithm>
#include <set>

namespace orvane {

using Kind = emDanYaoShowType;
using TabUI = WZ_GameMain_ProfileUI;

static bool Refuse(const std::string& text) {
  MessageTipsLogic::Toast(text);
  return false;
}

bool CanAddExperience(const CHero& hero) {
  const Cfg_Data& rules = Cfg_Data::Instance();
  if (hero.IsMainHero())
    return rules.HeroLevel_MainHeroUseElixirExp ||
           Refuse(UICommon::GetString(eEnumType_WZ_Profile_AddEXP_Condition_Err1));
  const CHero* mainHero = GameHeroMgr::GetInstance().GetMainHero();
  if (!mainHero) return false;
  return hero.GetLevel() - mainHero->GetLevel() < rules.HeroLevel_Difference_Value ||
         Refuse(UICommon::GetString(eEnumType_WZ_Profile_AddEXP_Condition_Err2, rules.HeroLevel_Difference_Value));
}

void ElixirSelector::InitData() {
  m_ui.Button_CloseSelectorElixir.OnClick([this] { Close(); });
  m_ui.Grid_ElixirList.OnCreate([this](ProfileElixirRow& row) {
    row.Button_UseItem.OnClick([this, &row] { Use(row.ItemID); });
    row.ItemBaseIcon.OnClick([this, &row] { ShowItemInfo({.itemId = row.ItemID, .heroOnlyId = m_hero}); });
  });
}

bool ElixirSelector::IsOpen() const {
  const SceneObject* panel = m_ui.Panel_SelectorElixir;
  return panel && panel->ActiveSelf();
}

void ElixirSelector::Show(int64_t heroOnlyId, emDanYaoShowType type) {
  m_hero = heroOnlyId;
  m_type = type;
  m_ui.Panel_SelectorElixir.SetActive(true);
  Refresh();
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_ElixirList.GetObject());
}

void ElixirSelector::ShowHero(int64_t heroOnlyId) {
  if (IsOpen()) Show(heroOnlyId, m_type);
}

std::string ElixirEffect(const CItemCommon& item, emDanYaoShowType type) {
  const int32_t amount = item.nAddResult_Var, kind = item.nAddResult_VarType;
  const auto named = [&](const std::string& name) { return name + " +" + std::to_string(amount); };
  const auto shared = [&](int32_t text) { return named(UICommon::GetString(text)) + (kind ? "%" : ""); };
  switch (type) {
  case Kind::eType_Exp: return shared(eEnumType_Nature_Exp);
  case Kind::eType_Health: return shared(eEnumType_Nature_Health);
  case Kind::eType_Energy: return shared(eEnumType_Nature_Energy);
  case Kind::eType_Justice:
    return UICommon::GetString(eEnumType_Nature_Justice) + " " + SignedAmount(amount, kind != 0);
  case Kind::eType_BaseAtt: return named(TableCommon::GetBaseAttriTitle(kind));
  case Kind::eType_XiuWeiSkill: return named(TableCommon::GetPotentialTitle(kind));
  case Kind::eType_FightAtt: return named(TableCommon::GetFightAttriTitle(kind));
  case Kind::eTypeDanYao_ZiZhi:
    return FormatText("{0} +{1}~{2}", {UICommon::GetString(eEnumType_WZ_HeroZiZhi), kind, amount});
  case Kind::eType_TuPo: return UICommon::GetString(Cfg_Data::Instance().GetBreachUseItemTipsID(item.ustItemID));
  default: return "";
  }
}

std::vector<uint16_t> ElixirsInBag(emDanYaoShowType type) {
  const Cfg_Data& rules = Cfg_Data::Instance();
  const std::vector<uint16_t>* offered = type == Kind::eType_Exp      ? &rules.m_lstProfile_UseItem_Exp
                                         : type == Kind::eType_Health ? &rules.m_lstProfile_UseItem_Health
                                                                      : nullptr;
  std::set<uint16_t, std::greater<>> ids;
  for (const CCharItem* item : BagItems()) {
    const uint16_t id = item->itembaseinfo.ustItemID;
    const CItemCommon* record = CItemDetail::GetTheItemDetail().GetItemByID(id);
    const bool fits = record && record->IsRestore() && record->nAddResult_Type == static_cast<int32_t>(type);
    if (fits && (!offered || std::ranges::count(*offered, id))) ids.insert(id);
  }
  return {ids.begin(), ids.end()};
}

void ElixirSelector::Refresh() {
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_hero);
  if (!hero) return Close();
  ShowState(*hero);
  const auto ids = ElixirsInBag(m_type);
  m_ui.Grid_ElixirList.Fill(ids.size(), [&](ProfileElixirRow& row, size_t i) {
    const CItemCommon& item = *CItemDetail::GetTheItemDetail().GetItemByID(ids[i]);
    row.ItemID = ids[i];
    row.Label_Name->SetText(LogicCommon::GetItemColorName(ids[i]));
    row.Label_Value->SetText(ElixirEffect(item, m_type));
    row.Label_Value->SetColor(CColor_Configure::Instance().getColorex(CC_CHATCHN_HYPER_QUALITY_0 + item.ustLevel));
    UICommon::SetItemBaseIcon(row.ItemBaseIcon, ids[i],
                              {.nCount = CItemBag2::GetInstance().GetItemCount(ids[i]), .bIsShowCount = true});
  });
  m_ui.Label_NoElixirTips.SetActive(ids.empty());
  m_ui.Label_NoElixirTips->SetText(UICommon::GetString(m_type == Kind::eType_Health ? eEnumType_WZ_UseItem_NoMedicine
                                                                                    : eEnumType_WZ_UseItem_NoElixir));
}

// What he has of a kind, and how much of it there can be. Each kind has widgets of its own.
struct Gauge {
  Bound<Label> TabUI::*name, TabUI::*value;
  Bound<ProgressBar> TabUI::*bar;

  void SetActive(TabUI& ui, bool active) const {
    (ui.*name).SetActive(active);
    (ui.*value).SetActive(active);
    (ui.*bar).SetActive(active);
  }
  void Show(TabUI& ui, const std::string& title, const std::string& text, float share) const {
    (ui.*name)->SetText(title);
    (ui.*value)->SetText(text);
    (ui.*bar)->SetValue(share);
  }
};
static constexpr Gauge kExperience = {&TabUI::Label_SelectorExperience, &TabUI::Label_SelectorExperienceVar,
                                      &TabUI::Slider_SelectorExperience},
                       kStatus = {&TabUI::Label_SelectorStatus, &TabUI::Label_SelectorStatusVar,
                                  &TabUI::Slider_SelectorStatus},
                       kBreak = {&TabUI::Label_SelectorBreak, &TabUI::Label_SelectorBreakVar,
                                 &TabUI::Slider_SelectorBreak};

static float Share(int64_t part, int64_t whole) {
  return whole > 0 ? static_cast<float>(part) / static_cast<float>(whole) : 0;
}

void ElixirSelector::ShowTimeLeft() {
  const CHero* hero = m_type == Kind::eType_TuPo && IsOpen() ? GameHeroMgr::GetInstance().FindHero(m_hero) : nullptr;
  if (!hero) return;
  const LearnedSkill skill = FindLearnedSkill(m_hero, hero->m_HeroInfo.ustBreachMiJiID);
  if (const auto time = TimeOfBreakthrough(skill))
    kBreak.Show(m_ui, LogicCommon::GetItemColorName(skill.row->ustItemID, skill.row->ustLevel),
                DurationText(time->left), time->Passed());
}

void ElixirSelector::ShowState(const CHero& hero) {
  const bool isShown[] = {m_type == Kind::eType_Exp, m_type == Kind::eType_Health || m_type == Kind::eTypeDanYao_ZiZhi,
                          m_type == Kind::eType_TuPo};
  kExperience.SetActive(m_ui, isShown[0]);
  kStatus.SetActive(m_ui, isShown[1]);
  m_ui.Panel_SelectorBreak.SetActive(isShown[2]);
  m_ui.Label_SelectorElixirTitle->SetText(hero.GetHeroName());
  const auto ofMost = [](int64_t now, int64_t most) {
    return LogicCommon::FormatCommonNumString(now) + "/" + LogicCommon::FormatCommonNumString(most);
  };
  if (m_type == Kind::eType_Exp) {
    const auto* row = CExpAndLevelTable::GetExpAndLevelPair(hero.GetLevel());
    const int64_t now = hero.m_HeroInfo.nExp, most = row ? row->m_lLvexp : 0;
    kExperience.Show(m_ui, UICommon::GetString(eEnumType_WZ_LevelName) + " " + std::to_string(hero.GetLevel()),
                     ofMost(now, most), Share(now, most));
  } else if (m_type == Kind::eType_Health) {
    const int32_t health = hero.GetHealth();
    kStatus.Show(m_ui, LogicCommon::FormatHealthStatus(hero.GetHealth()),
                 UICommon::GetString(eEnumType_WZ_Profile_StatusVar, health, 100), Share(health, 100));
  } else if (m_type == Kind::eTypeDanYao_ZiZhi) {
    const auto* row = CHeroTianFu_wzTable::GetHeroTianFu_wzPair(hero.HeroID());
    const int32_t now = hero.m_HeroInfo.ustZiZhi, most = row ? row->m_nzizhiMax : 0;
    kStatus.Show(m_ui, UICommon::GetString(eEnumType_WZ_HeroZiZhi_Tips4), ofMost(now, most), Share(now, most));
  }
  ShowTimeLeft();
}

void ElixirSelector::Use(uint16_t itemId) {
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_hero);
  if (!CItemDetail::GetTheItemDetail().GetItemByID(itemId))
    return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_AckFetchItem3));
  const bool isForOthers = m_type == Kind::eType_Relation || m_type == Kind::eTypeDanYao_YaBiao;
  if (!hero || isForOthers) return;
  if (m_type == Kind::eType_TuPo) {
    const auto time = TimeOfBreakthrough(FindLearnedSkill(m_hero, hero->m_HeroInfo.ustBreachMiJiID));
    if (!time || time->left <= 0) return Close(); // it is over, or will be when the server has looked
  }
  if (m_type == Kind::eType_Exp && !CanAddExperience(*hero)) return;
  if (m_type == Kind::eTypeDanYao_ZiZhi) {
    const auto* row = CHeroTianFu_wzTable::GetHeroTianFu_wzPair(hero->HeroID());
    if (!row) return;
    if (hero->m_HeroInfo.ustZiZhi >= row->m_nzizhiMax)
      return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_WZ_HeroZiZhi_Max));
  }
  WZ_Net::Send_C_S_Tesk_UseItem(itemId, 1, m_hero);
}

} // namespace orvane

// What the elixirs of a kind do, and how much of it the hero has.
#include "game/features/profile/elixir_selector.h"

#include "engine/core/text.h"
#include "game/core/logic_common.h"
#include "game/data/cfg_data.h"
#include "game/data/server_time.h"
#include "game/data/table_common.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/heroes/skill_rules.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_list.h"
#include "game/features/items/item_tips.h"
#include "game/features/items/item_windows.h"
#include "game/features/wz_net.h"
#include "game/tables/gather_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/manual_cost_tables.h"
#include "game/tables/talent_tables.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"

#include <algorithm>
#include <set>

namespace orvane {

using Kind = emDanYaoShowType;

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
  ItemWindows::Get().closeElixirSelector = [this] { Close(); };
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

// "+5", "+500%"; nothing for 0
static std::string Amount(const CItemCommon& item) {
  const int64_t value = item.nAddResult_Var;
  if (value == 0) return "";
  const std::string sign = value > 0 ? "+" : "";
  return sign + std::to_string(value) + (item.nAddResult_VarType ? "%" : "");
}

std::string ElixirEffect(const CItemCommon& item, emDanYaoShowType type) {
  const auto named = [&](const std::string& name) { return name + " +" + std::to_string(item.nAddResult_Var); };
  switch (type) {
  case Kind::eType_Exp: return UICommon::GetString(eEnumType_Nature_Exp) + " " + Amount(item);
  case Kind::eType_Health: return UICommon::GetString(eEnumType_Nature_Health) + " " + Amount(item);
  case Kind::eType_Justice: return UICommon::GetString(eEnumType_Nature_Justice) + " " + Amount(item);
  case Kind::eType_Energy: return UICommon::GetString(eEnumType_Nature_Energy) + " " + Amount(item);
  case Kind::eType_BaseAtt: return named(TableCommon::GetBaseAttriTitle(item.nAddResult_VarType));
  case Kind::eType_XiuWeiSkill: return named(TableCommon::GetPotentialTitle(item.nAddResult_VarType));
  case Kind::eType_FightAtt: return named(TableCommon::GetFightAttriTitle(item.nAddResult_VarType));
  case Kind::eTypeDanYao_ZiZhi:
    return FormatText("{0} +{1}~{2}",
                      {UICommon::GetString(eEnumType_WZ_HeroZiZhi), item.nAddResult_VarType, item.nAddResult_Var});
  case Kind::eType_TuPo: return UICommon::GetString(Cfg_Data::Instance().GetBreachUseItemTipsID(item.ustItemID));
  default: return item.strItemDesc;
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
    UICommon::SetItemBaseIcon(row.ItemBaseIcon, ids[i],
                              {.nCount = CItemBag2::GetInstance().GetItemCount(ids[i]), .bIsShowCount = true});
  });
  m_ui.Label_NoElixirTips.SetActive(ids.empty());
  m_ui.Label_NoElixirTips->SetText(UICommon::GetString(m_type == Kind::eType_Health ? eEnumType_WZ_UseItem_NoMedicine
                                                                                    : eEnumType_WZ_UseItem_NoElixir));
}

// "2天03时04分05秒", without what is 0 in front
static std::string TimeText(int64_t seconds) {
  const int64_t day = 86400, hour = 3600, minute = 60;
  const auto two = [](int64_t number) { return (number < 10 ? "0" : "") + std::to_string(number); };
  std::string text = two(seconds % minute) + "秒";
  if (seconds >= minute) text = two(seconds % hour / minute) + "分" + text;
  if (seconds >= hour) text = two(seconds % day / hour) + "时" + text;
  return seconds >= day ? std::to_string(seconds / day) + "天" + text : text;
}

void ElixirSelector::ShowTimeLeft() {
  const CHero* hero = m_type == Kind::eType_TuPo && IsOpen() ? GameHeroMgr::GetInstance().FindHero(m_hero) : nullptr;
  if (!hero || hero->m_HeroInfo.ustBreachMiJiID == 0 || hero->m_HeroInfo.lnBreachStartTime <= 0) return;
  const TESKHeroSkillData known = WZ_SkillTool::GetHeroMijiSkill_byMijiID(*hero, hero->m_HeroInfo.ustBreachMiJiID);
  const CItemSkill* skill = CItemDetail::GetTheItemDetail().GetSkillByID(known.ustSkillID);
  const auto* step = skill ? CSkill_TuPo_wzTable::GetSkill_TuPo_wzPair(known.NowBaseLevel() + 1) : nullptr;
  if (!step || known.NowBaseLevel() >= CSkill_TuPo_wzTable::GetPinJieMaxLevel(skill->stSkillQuality)) return;
  const int64_t whole = step->GetMijiBreachTime(skill->stSkillQuality);
  const int64_t passed = CServerTime::Instance().GetNowTime() - hero->m_HeroInfo.lnBreachStartTime;
  const int64_t left = std::clamp<int64_t>(whole - passed, 0, std::max<int64_t>(whole, 0));
  m_ui.Slider_SelectorStatus.SetActive(true);
  m_ui.Slider_SelectorStatus->SetValue(left > 0 ? 1 - static_cast<float>(left) / static_cast<float>(whole) : 1);
  m_ui.Label_SelectorStatus->SetText(LogicCommon::GetItemColorName(skill->ustItemID, skill->ustLevel));
  m_ui.Label_SelectorStatusVar->SetText(TimeText(left));
}

void ElixirSelector::ShowState(const CHero& hero) {
  m_ui.Label_SelectorElixirTitle->SetText(hero.GetHeroName());
  int64_t now = 0, most = 0;
  std::string name;
  if (m_type == Kind::eType_Exp) {
    const auto* row = CExpAndLevelTable::GetExpAndLevelPair(hero.GetLevel());
    name = UICommon::GetString(eEnumType_WZ_LevelName) + " " + std::to_string(hero.GetLevel());
    now = hero.m_HeroInfo.nExp, most = row ? row->m_lLvexp : 0;
  } else if (m_type == Kind::eType_Health) {
    name = LogicCommon::FormatHealthStatus(hero.GetHealth());
    now = hero.GetHealth(), most = 100;
  } else if (m_type == Kind::eTypeDanYao_ZiZhi) {
    const auto* row = CHeroTianFu_wzTable::GetHeroTianFu_wzPair(hero.HeroID());
    name = UICommon::GetString(eEnumType_WZ_HeroZiZhi_Tips4);
    now = hero.m_HeroInfo.ustZiZhi, most = row ? row->m_nzizhiMax : 0;
  }
  m_ui.Slider_SelectorStatus.SetActive(most > 0);
  m_ui.Label_SelectorStatus->SetText(name);
  m_ui.Label_SelectorStatusVar->SetText(
      most > 0 ? LogicCommon::FormatCommonNumString(now) + "/" + LogicCommon::FormatCommonNumString(most) : "");
  if (most > 0) m_ui.Slider_SelectorStatus->SetValue(static_cast<float>(now) / static_cast<float>(most));
  ShowTimeLeft();
}

void ElixirSelector::Use(uint16_t itemId) {
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_hero);
  if (!hero) return;
  if (m_type == Kind::eType_TuPo && hero->m_HeroInfo.ustBreachMiJiID == 0) return Close(); // it is over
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

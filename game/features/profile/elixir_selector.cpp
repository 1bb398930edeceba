// What the elixirs of a kind do, and how much of it the hero has.
#include "game/features/profile/elixir_selector.h"

#include "engine/core/text.h"
#include "game/core/logic_common.h"
#include "game/data/cfg_data.h"
#include "game/data/table_common.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_list.h"
#include "game/features/items/item_tips.h"
#include "game/tables/gather_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/talent_tables.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"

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
}

void ElixirSelector::Use(uint16_t itemId) {
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_hero);
  if (!hero) return;
  if (m_type == Kind::eType_Exp && !CanAddExperience(*hero)) return;
  if (m_type == Kind::eTypeDanYao_ZiZhi) {
    const auto* row = CHeroTianFu_wzTable::GetHeroTianFu_wzPair(hero->HeroID());
    if (!row) return;
    if (hero->m_HeroInfo.ustZiZhi >= row->m_nzizhiMax)
      return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_WZ_HeroZiZhi_Max));
  }
  SendValues<Msg_C_S_Req_Tesk_UseItem>(m_hero, itemId, 1);
}

} // namespace orvane

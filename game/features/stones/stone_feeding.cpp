// Choosing what a stone eats, and what that gives it.
#include "game/features/stones/stone_feeding.h"

#include "game/features/heroes/hero_roster.h"
#include "game/features/stones/stone_look.h"
#include "game/features/stones/stone_net.h"
#include "game/tables/fate_stone_tables.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/stones.h"
#include "game/ui/message_tips.h"
#include "game/ui/question.h"
#include "game/ui/ui_common.h"

#include <algorithm>
#include <tuple>

namespace orvane {

static const CMingGe_wzPair* StoneOf(int32_t kind) { return CMingGe_wzTable::GetMingGe_wzPair(kind); }
static int32_t ExpOf(int32_t kind) {
  const CMingGe_wzPair* stone = StoneOf(kind);
  return stone ? std::max(stone->m_nExchangeExp, 0) : 0;
}

void StoneFeeding::InitData() {
  Grid_MingGeIntensifyList.OnCreate([this](MingGeIntensifyItemCtrl& row) {
    row.OnClick([this, &row] {
      const SHeroMingGe* fed = Fed();
      if (fed && fed->ustLevel >= eWZ_MingGeLevelMax)
        return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_WZ_MingGe_Err17));
      Choose(row, m_chosen.Get(row.Owned.ustMingGeID).nCount + 1);
    });
    row.Button_del.OnClick([this, &row] { Choose(row, m_chosen.Get(row.Owned.ustMingGeID).nCount - 1); });
  });
  Button_SelectMingGe.OnClick([this] { OneclickSelection(); });
  Button_FilterateQuality.OnClick([this] { SwitchFilter(); });
  Button_Intensify.OnClick([this] { Send(); });
  Button_CloseIntensify.OnClick([this] { Close(); });
}

const SHeroMingGe* StoneFeeding::Fed() const {
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_hero);
  return hero ? &hero->m_HeroInfo.sMingGe[m_place] : nullptr;
}

void StoneFeeding::Show(int64_t hero, int32_t place) {
  m_hero = hero;
  m_place = place;
  Panel_MingGeIntensify.SetActive(true);
  Refresh();
}

void StoneFeeding::Refresh() {
  const SHeroMingGe* fed = Fed();
  const CMingGe_wzPair* stone = fed ? StoneOf(fed->ustMingGeID) : nullptr;
  if (!stone) return;
  const int32_t level = fed->ustLevel;
  const bool canRise = level < eWZ_MingGeLevelMax;
  IntensifyInfo_name->SetText(stone->m_strName);
  ShowStoneIcon(IntensifyInfo_icon.Get(), stone);
  IntensifyInfo_Pro->SetText(StoneGain(*stone, level));
  IntensifyInfo_Level->SetText(std::to_string(level));
  IntensifyInfo_NextPro->SetText(std::to_string(stone->GetProByLevel(level + 1)));
  IntensifyInfo_NLevel->SetText(std::to_string(level + 1));
  for (const Bound<Label>* next : {&IntensifyInfo_NextPro, &IntensifyInfo_NLevel}) next->SetActive(canRise);
  for (const Bound<Button>* button : {&Button_Intensify, &Button_SelectMingGe}) button->SetActive(canRise);
  Sprite_Max.SetActive(!canRise);
  Toggle_FilterateQuality->SetValue(m_keepsRare);
  ShowOwned();
  ShowExp();
}

// Food first, then the plain ones.
void StoneFeeding::ShowOwned() {
  for (MingGeBagItem& chosen : m_chosen) chosen.nCount = 0;
  std::vector<MingGeBagItem> owned;
  std::ranges::copy_if(StoneBag().sMingGeBag, std::back_inserter(owned),
                       [](const MingGeBagItem& item) { return !item.IsNull(); });
  std::ranges::sort(owned, {}, [](const MingGeBagItem& item) {
    const CMingGe_wzPair* stone = StoneOf(item.ustMingGeID);
    return std::tuple(stone != nullptr, stone ? stone->m_nIsWear : 0, stone ? stone->m_nQuality : 0, item.ustMingGeID);
  });
  Grid_MingGeIntensifyList.Fill(owned.size(), [&](MingGeIntensifyItemCtrl& row, size_t i) {
    row.Owned = owned[i];
    ShowStone(&row.Object(), StoneOf(owned[i].ustMingGeID));
    Choose(row, 0);
  });
  Label_NoFood.SetActive(owned.empty());
  UICommon::ResetPosition_ScrollViewInParent(Grid_MingGeIntensifyList.GetObject());
}

int64_t StoneFeeding::ChosenExp() const {
  int64_t sum = 0;
  for (const MingGeBagItem& chosen : m_chosen) sum += int64_t{chosen.nCount} * ExpOf(chosen.ustMingGeID);
  return sum;
}

// So many of a kind, as far as there are.
void StoneFeeding::Choose(MingGeIntensifyItemCtrl& row, int32_t count) {
  const auto& [kind, owned] = row.Owned;
  const int32_t chosen = kind < m_chosen.size() ? std::clamp(count, 0, owned) : 0;
  const bool changes = m_chosen.Get(kind).nCount != chosen;
  m_chosen.Set(kind, {kind, chosen});
  row.base_count->SetText((chosen > 0 ? std::to_string(chosen) + "/" : "") + std::to_string(owned));
  row.Button_del.SetActive(chosen > 0);
  if (changes) ShowExp();
}

void StoneFeeding::ShowExp() {
  const SHeroMingGe* fed = Fed();
  const CMingGe_Exp_wzPair* row = fed ? CMingGe_Exp_wzTable::GetMingGe_Exp_wzPair(fed->ustLevel) : nullptr;
  if (!row) return;
  if (fed->ustLevel >= eWZ_MingGeLevelMax) {
    Slider_Exp->SetValue(1);
    return Label_Exp->SetText(UICommon::GetString(eEnumType_MijiIsItMaxLevel));
  }
  const int64_t chosen = ChosenExp();
  const std::string more = chosen > 0 ? "[11E335]+(" + std::to_string(chosen) + ")[-]" : "";
  Label_Exp->SetText(std::to_string(fed->n64Exp) + more + " /" + std::to_string(row->m_lExp));
  Slider_Exp->SetValue(row->m_lExp < 1 ? 0 : static_cast<float>(fed->n64Exp) / static_cast<float>(row->m_lExp));
}

// As much as the next level needs, of each kind only what is still missing. What gives nothing is not eaten for
// nothing.
void StoneFeeding::OneclickSelection() {
  constexpr int32_t kRare = 5;
  const SHeroMingGe* fed = Fed();
  const CMingGe_Exp_wzPair* level = fed ? CMingGe_Exp_wzTable::GetMingGe_Exp_wzPair(fed->ustLevel) : nullptr;
  const SceneObject* list = Grid_MingGeIntensifyList.GetObject();
  if (!level || !list || fed->ustLevel >= eWZ_MingGeLevelMax) return;
  int64_t missing = level->m_lExp - fed->n64Exp - ChosenExp();
  for (MingGeIntensifyItemCtrl* row : list->GetComponentsBelow<MingGeIntensifyItemCtrl>(false)) {
    const CMingGe_wzPair* stone = StoneOf(row->Owned.ustMingGeID);
    const int64_t exp = ExpOf(row->Owned.ustMingGeID);
    if (missing <= 0) break;
    if (exp == 0 || (m_keepsRare && stone->m_nQuality >= kRare)) continue;
    const int32_t before = m_chosen.Get(row->Owned.ustMingGeID).nCount;
    const int64_t wanted = before + (missing + exp - 1) / exp;
    Choose(*row, static_cast<int32_t>(std::min<int64_t>(wanted, row->Owned.nCount)));
    missing -= (m_chosen.Get(row->Owned.ustMingGeID).nCount - before) * exp;
  }
  if (ChosenExp() <= 0) MessageTipsLogic::Toast("没有可以选的物品！");
}

void StoneFeeding::SwitchFilter() {
  const auto set = [this](bool keepsRare) {
    m_keepsRare = keepsRare;
    Toggle_FilterateQuality->SetValue(keepsRare);
  };
  if (m_keepsRare)
    AskWhether(UICommon::GetString(eEnumType_WZ_MingGe_Err16), [set] { set(false); });
  else
    set(true);
}

void StoneFeeding::Send() {
  const SHeroMingGe* fed = Fed();
  if (!fed) return;
  if (fed->ustLevel >= eWZ_MingGeLevelMax)
    return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_WZ_MingGe_Err8));
  WZ_Net::Send_Msg_C_S_Req_Tesk_MingGeUpLevel(m_hero, m_place, m_chosen);
}

} // namespace orvane

// Which elixirs are listed, and taking them.
#include "game/features/profile/elixir_window.h"

#include "game/features/heroes/hero_roster.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_use_net.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/profile.h"
#include "game/tables/text_ids/skills.h"
#include "game/ui/ui_common.h"

#include <algorithm>
#include <tuple>

namespace orvane {

static int32_t HeldElixirs(uint16_t id) { return static_cast<int32_t>(CItemBag2::GetInstance().GetItemCount(id)); }

// How many more of them the hero may take.
static int32_t UsesLeft(const CHero& hero, const CItemCommon& elixir) {
  const int32_t limit = std::max(elixir.nLimitUseCount, 0);
  return std::clamp(limit - hero.m_HeroItemUseInfo.GetDanYaoUseCount(elixir.ustItemID), 0, limit);
}

void WZ_Profile_DanYaoLogic::InitData() {
  m_ui.Label_EmptyTips->SetText(UICommon::GetString(eEnumType_WZ_Empty));
  m_ui.Button_Close.OnClick([this] {
    SetVisible(false);
    m_hero = 0;
  });
  m_ui.Button_ShowAllDanYao.OnClick([this] {
    _ShowAllDanYao = !_ShowAllDanYao;
    Refresh();
  });
  m_ui.Button_UseAll.OnClick([this] {
    _UseAllDanYao = !_UseAllDanYao;
    Refresh();
  });
  m_ui.Grid.OnCreate([this](Item_DanYao_InfoCtrl& row) {
    row.OnClick([this, &row] {
      m_chosen = row.DanYaoItemID;
      RefreshChosen();
    });
  });
  m_ui.Button_Use.OnClick([this] {
    constexpr float kPause = 0.2f;
    if (m_pause > 0) return;
    WZ_Net::Send_C_S_Tesk_UseItem(m_chosen, GetUseAllDanYaoCount(), m_hero);
    m_pause = kPause;
  });
}

void WZ_Profile_DanYaoLogic::ShowDanYao(int64_t onlyHeroId, emDanYaoShowType showType) {
  m_type = showType;
  m_hero = onlyHeroId;
  SetVisible(true);
  Refresh();
}

void WZ_Profile_DanYaoLogic::UpdateUI(const FrameTime& time) {
  if (m_pause > 0) m_pause -= time.fDTime;
}

void WZ_Profile_DanYaoLogic::OnUsed() {
  if (!IsShow() || m_hero == 0) return;
  RefreshChosen();
  if (!CItemDetail::GetTheItemDetail().GetItemByID(m_chosen) || HeldElixirs(m_chosen) >= 1) return;
  m_chosen = 0; // that was the last one
  RefreshList();
  RefreshChosen();
}

static void ShowSwitch(SceneObject* button, bool on) {
  SceneObject* mark = button ? button->Child("Sprite_Sel") : nullptr;
  if (mark) mark->SetActive(on);
}

void WZ_Profile_DanYaoLogic::Refresh() {
  ShowSwitch(m_ui.Button_ShowAllDanYao, _ShowAllDanYao);
  ShowSwitch(m_ui.Button_UseAll, _UseAllDanYao);
  RefreshList();
  RefreshChosen();
}

// What he can still take comes first, and of that what the player has most of; then the best.
static std::vector<const CItemCommon*> Elixirs(const CHero& hero, emDanYaoShowType type, bool all) {
  using Rank = std::tuple<bool, int32_t, int32_t, int32_t>;
  std::vector<std::pair<Rank, const CItemCommon*>> ranked;
  for (uint16_t id : CItemDetail::GetTheItemDetail().GetDanYaoItemIDList(type)) {
    const CItemCommon* elixir = CItemDetail::GetTheItemDetail().GetItemByID(id);
    if (!elixir) continue;
    const int32_t held = HeldElixirs(id), left = UsesLeft(hero, *elixir);
    if (all || (held > 0 && left > 0))
      ranked.push_back({{left > 0, left > 0 ? held : 0, elixir->ustLevel, -id}, elixir});
  }
  std::ranges::stable_sort(ranked, std::greater(), [](const auto& entry) { return entry.first; });
  std::vector<const CItemCommon*> elixirs;
  for (const auto& [rank, elixir] : ranked) elixirs.push_back(elixir);
  return elixirs;
}

void WZ_Profile_DanYaoLogic::RefreshList() {
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_hero);
  if (!hero) return;
  const auto elixirs = Elixirs(*hero, m_type, _ShowAllDanYao);
  m_ui.Grid.Fill(elixirs.size(),
                 [&](Item_DanYao_InfoCtrl& row, size_t i) { row.DanYaoItemID = elixirs[i]->ustItemID; });
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid.GetObject());
  m_ui.Label_EmptyTips.SetActive(elixirs.empty());
}

void WZ_Profile_DanYaoLogic::RefreshChosen() {
  const SceneObject* list = m_ui.Grid.GetObject();
  const auto rows = list ? list->GetComponentsBelow<Item_DanYao_InfoCtrl>() : std::vector<Item_DanYao_InfoCtrl*>();
  m_ui.Panel_Info.SetActive(!rows.empty());
  if (rows.empty()) return;
  const bool isListed = std::ranges::count(rows, m_chosen, &Item_DanYao_InfoCtrl::DanYaoItemID) != 0;
  if (!isListed) m_chosen = rows.front()->DanYaoItemID;
  for (const auto* row : rows)
    UICommon::SetItemBaseIcon(row->ItemBaseIcon, row->DanYaoItemID,
                              {.nCount = HeldElixirs(row->DanYaoItemID),
                               .bIsShowCount = true,
                               .eMeetColor = eType_MeetSet1,
                               .bSelected = row->DanYaoItemID == m_chosen,
                               .bShowItemName = true});

  const CItemCommon* elixir = CItemDetail::GetTheItemDetail().GetItemByID(m_chosen);
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_hero);
  if (!elixir || !hero) return;
  const bool canTake = UsesLeft(*hero, *elixir) > 0;
  m_ui.Label_DanYaoName->SetText(elixir->strItemName);
  m_ui.Label_DanYaoDesc->SetText(elixir->strItemDesc);
  m_ui.Label_NowHaveCount->SetText(std::to_string(HeldElixirs(m_chosen)));
  m_ui.Label_UseCount->SetText(UICommon::GetString(eEnumType_WZ_HeroUseDanYao_NowUseCount,
                                                   hero->m_HeroItemUseInfo.GetDanYaoUseCount(m_chosen),
                                                   elixir->nLimitUseCount));
  m_ui.Button_Use.SetActive(canTake);
  m_ui.Button_Use->SetEnabled(HeldElixirs(m_chosen) > 0);
  m_ui.Label_CanUseFull.SetActive(!canTake);
}

int32_t WZ_Profile_DanYaoLogic::GetUseAllDanYaoCount() const {
  const CItemCommon* elixir = CItemDetail::GetTheItemDetail().GetItemByID(m_chosen);
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_hero);
  return _UseAllDanYao && elixir && hero ? std::min(HeldElixirs(m_chosen), UsesLeft(*hero, *elixir)) : 1;
}

} // namespace orvane

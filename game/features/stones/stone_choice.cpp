// Choosing a stone for a place.
#include "game/features/stones/stone_choice.h"

#include "game/features/heroes/hero_roster.h"
#include "game/features/stones/stone_look.h"
#include "game/tables/fate_stone_tables.h"
#include "game/ui/ui_common.h"
#include "net/messages/hero_requests.h"
#include "net/send_request.h"

#include <algorithm>
#include <tuple>

namespace orvane {

void StoneChoice::InitData() {
  Grid_MingGeList.OnCreate([this](Entry_MingGeInfoCtrl& row) {
    row.OnClick([this, &row] {
      m_selected = row.MingGeID;
      Refresh();
    });
  });
  Button_CloseSelector.OnClick([this] { Close(); });
  Button_Equip.OnClick([this] {
    Close();
    SendValues<Msg_C_S_Req_Tesk_MingGeMosaic>(m_hero, m_place, m_selected, m_replaces, false);
  });
}

void StoneChoice::Show(int64_t hero, int32_t place, bool replaces) {
  m_hero = hero;
  m_place = place;
  m_replaces = replaces;
  m_selected = 0;
  Panel_MingGeSelect.SetActive(true);
  Refresh();
  UICommon::ResetPosition_ScrollViewInParent(Grid_MingGeList.GetObject());
}

// Of stones for one attribute a hero wears only one.
static bool IsWornElsewhere(const CHero& hero, int32_t attribute, int32_t place) {
  for (int32_t i = 0; i < eWZ_MingGeMax; i++) {
    const auto* worn = CMingGe_wzTable::GetMingGe_wzPair(hero.m_HeroInfo.sMingGe[i].ustMingGeID);
    if (i != place && worn && worn->m_nProid == attribute) return true;
  }
  return false;
}

void StoneChoice::Refresh() {
  struct Candidate {
    const CMingGe_wzPair* row;
    int32_t count;
  };
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_hero);
  std::vector<Candidate> candidates;
  for (const MingGeBagItem& item : StoneBag().sMingGeBag) {
    const auto* row = item.IsNull() ? nullptr : CMingGe_wzTable::GetMingGe_wzPair(item.ustMingGeID);
    if (row && row->m_nIsWear >= 1 && !(hero && IsWornElsewhere(*hero, row->m_nProid, m_place)))
      candidates.push_back({row, item.nCount});
  }
  std::ranges::sort(candidates, {},
                    [](const Candidate& one) { return std::tuple(-one.row->m_nQuality, one.row->m_nID); });
  if (m_selected == 0 && !candidates.empty()) m_selected = candidates.front().row->m_nID;
  Grid_MingGeList.Fill(candidates.size(), [&](Entry_MingGeInfoCtrl& row, size_t i) {
    const CMingGe_wzPair& stone = *candidates[i].row;
    row.MingGeID = stone.m_nID;
    ShowStone(&row.Object(), &stone);
    row.base_name->SetText(StoneName(stone));
    row.base_name.SetActive(true);
    row.base_count->SetText(std::to_string(candidates[i].count));
    row.base_Pro->SetText(stone.m_strDesc);
    row.base_active.SetActive(stone.m_nID == m_selected);
  });
  Label_NoEquipsTips.SetActive(candidates.empty());
}

} // namespace orvane

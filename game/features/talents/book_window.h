// A hero's heavenly book. Training fills its three gains up to the limits of a level; then it breaks through to the
// next.
#pragma once
#include "game/features/talents/book_moves.h"
#include "game/ui/hold_repeat.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/growth.h"

namespace orvane {

struct CTianShu_LvPair;

class WZ_Hero_TianShuLogic : public Window<WZ_Hero_TianShuLogic, eUI_WZ_Hero_TianShu, WZ_Hero_TianShuUI> {
public:
  void Open(int32_t) override; // for the hero of the sheet
  void UpdateUI(const FrameTime& time) override;
  void OnDataChanged() override; // what a step costs may be taken after its answer
  // The book was changed, by a breakthrough or not, with this row of critical growth.
  void OnBookChanged(bool breakthrough, int32_t critical);
  void OnAnswer(bool isDone); // after that, or in place of it

private:
  void InitData() override;
  void ClosePanels();
  bool Study();
  void Refresh();
  void ShowLevel(const STianShuData& book);
  void ShowCosts(bool hasRoom, bool isComplete, const CTianShu_LvPair& level);
  void ShowBaoJi(int32_t row);
  void RefreshAdvancedInfo();
  void ShowTotals();
  void ChangeName();
  void GiveName();

  int64_t m_hero = 0;
  BookMoves m_moves{m_ui, m_hero};
  HoldRepeat m_repeat{0.5f};
  double m_studiesUntil = 0; // while the answer to a step is on its way
  int32_t m_taps = 0;        // steps of training that were asked for meanwhile
  float m_criticalTime = 0;  // that its sign is still shown
};

} // namespace orvane

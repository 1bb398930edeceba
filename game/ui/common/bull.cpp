// The bulletin.
#include "game/ui/common/bull.h"

#include "engine/core/text.h"
#include "game/ui/ui_common.h"

namespace orvane {

void WZ_BullLogic::InitData() {
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
}

void WZ_BullLogic::ShowBull(std::string_view strTitle, std::string_view strInfo, bool bShowBg) {
  if (!IsShow()) SetVisible(true);
  m_ui.Label_Title->SetText(strTitle);
  m_ui.Label_Title.SetActive(!strTitle.empty());
  m_ui.Label_Info->SetText(ReplaceAll(strInfo, "\\n", "\n"));
  UICommon::SetScrollViewInitPos(m_ui.Label_Info.GetObject(), false);
  m_ui.Sprite_BullBg.SetActive(bShowBg);
}

} // namespace orvane

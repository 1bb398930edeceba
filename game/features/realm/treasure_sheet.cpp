// What one treasure gives, and raising its star.
#include "game/features/realm/treasure_sheet.h"

#include "engine/core/text.h"
#include "game/core/logic_common.h"
#include "game/features/home/recipe.h"
#include "game/features/reply_row.h"
#include "game/tables/color_configure.h"
#include "game/tables/text_ids/realm.h"
#include "game/ui/ui_common.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"

namespace orvane {

static constexpr uint8_t kAllStars = CTreasurePair::kStars;

void TreasureSheet::InitData() {
  Close();
  Button_CloseTreasureInfo.OnClick([this] { Close(); });
  Button_ShowMaxLv.OnClick([this] { Show(_byIndex, !_bShowMax); });
  Button_UpStar.OnClick([this] { Rise(); });
}

void TreasureSheet::Show(int32_t treasure, bool allStars) {
  _byIndex = treasure;
  _bShowMax = allStars;
  Panel_TreasureInfo.SetActive(true);
  Refresh();
}

void TreasureSheet::Refresh() {
  const SceneObject* panel = Panel_TreasureInfo;
  const auto treasure = panel && panel->ActiveSelf() ? Treasure::Find(_byIndex) : std::nullopt;
  if (!treasure) return;
  const CTreasurePair& row = *treasure->row;
  const int32_t layers = _bShowMax ? row.GetTreasureStarLayerMax(kAllStars) : treasure->Layers();
  const bool canRise = !_bShowMax && !treasure->IsFull();
  Sprite_Icon->SetSpriteName(row.m_strIcon);
  Sprite_Max.SetActive(treasure->IsFull());
  Label_Name->SetText(UICommon::QualityColorString(row.m_nQuality) + row.m_strName);
  Label_ShowMaxLvTips->SetText(_bShowMax ? "返回详情" : "满星预览");
  Label_FullStarPreview.SetActive(_bShowMax && !treasure->IsHis());
  Button_ShowMaxLv.SetActive(_bShowMax ? treasure->IsHis() : canRise);
  Button_UpStar.SetActive(canRise);
  Panel_UpStar.SetActive(canRise);
  Label_UpStarMaterial1Num.SetActive(canRise);
  Label_UpStarMaterial2Num.SetActive(canRise);
  ShowBonus(row, _bShowMax ? kAllStars : treasure->info.byStarLevel, layers);
  ShowLayers(*treasure, layers);
  if (!canRise) return;
  ShowNextStar(*treasure);
  ShowCosts(*treasure);
}

void TreasureSheet::ShowBonus(const CTreasurePair& row, uint8_t star, int32_t layers) {
  const int64_t hero = row.GetTreasureStarHeroAddVar(star), main = row.GetTreasureStarMainAddVar(star);
  const bool hasMain = !row._strItemDescMain.empty(); // a bonus of his own
  UICommon::SetQualityStar(Grid_Starlv, star);
  Label_CurUp_Eff_1->SetText(FormatText(row._strItemDescHero, {hero}));
  Label_CurUp_Eff_2->SetText(FormatText(row._strItemDescMain, {main}));
  Label_CurUp_Eff_2.SetActive(hasMain);
  Label_Cur_Result->SetText(FormatText(row._strItemDescHero, {hero * layers}) +
                            (hasMain ? "\n" + FormatText(row._strItemDescMain, {main * layers}) : ""));
}

void TreasureSheet::ShowLayers(const Treasure& treasure, int32_t layers) {
  const CTreasurePair& row = *treasure.row;
  const int32_t most = row.GetTreasureStarLayerMax(treasure.info.byStarLevel), experience = treasure.info.nTotalExp;
  const int32_t earned = row.m_nSingle > 0 ? experience / row.m_nSingle : 0;
  const bool grows = !_bShowMax && (!treasure.IsFull() || earned < most);
  Label_CurUp_Layer->SetText(std::to_string(layers) + (_bShowMax ? "" : "/" + std::to_string(most)));
  Label_Cur_Layer->SetText(
      FormatText(row._strItemDesc, {row.m_nSingle}) +
      (grows ? FormatText(row._strItemDescVar, {row.GetLayerProgress(experience), row.m_nSingle}) : ""));
}

void TreasureSheet::ShowNextStar(const Treasure& treasure) {
  const CTreasurePair& row = *treasure.row;
  const uint8_t now = treasure.info.byStarLevel, next = static_cast<uint8_t>(now + 1);
  UICommon::SetQualityStar(Grid_Starlv_Next, next);
  Label_Next_Eff_1->SetText(std::to_string(row.GetTreasureStarHeroAddVar(next)));
  Label_Next_Eff_2->SetText(std::to_string(row.GetTreasureStarMainAddVar(next)));
  Label_Next_Eff_2.SetActive(!row._strItemDescMain.empty());
  Label_Next_Layer->SetText(std::to_string(row.GetTreasureStarLayerMax(next)));
  Label_Next_Layer.SetActive(row.GetTreasureStarLayerMax(next) != row.GetTreasureStarLayerMax(now));
}

void TreasureSheet::ShowCosts(const Treasure& treasure) {
  const auto show = [](const Bound<Label>& label, const std::string& held, const std::string& need, bool isEnough) {
    label->SetText(held + "/" + need);
    label->SetColor(CColor_Configure::Instance().getColorex(isEnough ? CC_Meet2_Color : CC_NotMeet2_Color));
  };
  show(Label_UpStarMaterial1Num, std::to_string(treasure.info.ustFragment), std::to_string(treasure.Fragments()),
       treasure.HasFragments());
  show(Label_UpStarMaterial2Num, LogicCommon::FormatMoneyString(MoneyOfHero()),
       LogicCommon::FormatMoneyString(treasure.Money()), treasure.HasMoney());
}

void TreasureSheet::Rise() const {
  const auto treasure = Treasure::Find(_byIndex);
  if (!treasure) return;
  if (treasure->IsFull()) return Say(UICommon::GetString(eEnumType_Treasure_UpStar_Max));
  if (!treasure->HasFragments()) return Say("碎片不足，不能升星！");
  if (!treasure->HasMoney()) return Say("银两不足，不能升星！");
  SendValues<Msg_C_S_Req_Treasure_UpStar>(_byIndex);
}

} // namespace orvane

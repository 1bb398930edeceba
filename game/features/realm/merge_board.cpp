#include "game/features/realm/merge_board.h"

#include "game/data/server_time.h"
#include "game/data/system_common.h"
#include "game/features/arena/track.h"
#include "game/features/realm/merge_pieces.h"
#include "game/features/realm/realm_data.h"
#include "game/features/reply_row.h"
#include "game/tables/text_ids/realm.h"
#include "game/ui/common/help_tips.h"
#include "game/ui/ui_common.h"
#include "game/ui/ui_message_manager.h"
#include "game/world/main_role_player.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"
#include "platform/ui/drag_item.h"

#include <algorithm>

namespace orvane {

static const SChessboard& Board() { return MiJingData::GetChessboardData(); }

static int64_t Held(int32_t currency) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  return hero ? hero->m_values.GetData(currency) : 0;
}
static int64_t BronzeKeys() { return Held(TYPE_CharAttr_QingTongYaoShi); }
static int64_t IronKeys() { return Held(TYPE_CharAttr_JingTieYaoShi); }

static bool MergesAll() {
  constexpr int32_t kUnlocked = 2655;
  const HeroView* hero = HeroView::Get();
  return hero && hero->GetCharVar(kUnlocked) != 0;
}

// How many keys have come back since they were taken last.
static int64_t RestoredKeys() {
  const int32_t step = SystemCommon::Instance().m_nClaimkeysTime;
  return step > 0 ? std::max<int64_t>((CServerTime::Instance().GetNowTime() - Board().n64CollectionTime) / step, 0) : 0;
}

// --- Cells ---

void Tr_Item_QpCtrl::ShowPiece() {
  const CMiJing_ChessboardItemPair* piece = CMiJing_ChessboardItemTable::GetMiJing_ChessboardItemPair(byVar);
  base_icon->SetSpriteName(piece ? piece->m_strIcon : "");
}

void Tr_Item_QpCtrl::Play(std::string_view effect) {
  constexpr float kSeconds = 1;
  Texture_Effect.SetActive(true);
  Texture_Effect->strResName = effect;
  Texture_Effect->SetLifeTime(kSeconds);
  Texture_Effect->SetPlayComplateCallFun([this] {
    ShowPiece();
    Texture_Effect->TurnOff();
    Texture_Effect.SetActive(false);
  });
  Texture_Effect->Restart();
}

Tr_Item_QpCtrl* MergeBoard::Cell(size_t index) const {
  const SceneObject* grid = Tr_Grid_Qp.GetObject();
  return grid && index < grid->Children().size() ? grid->Children()[index]->GetComponent<Tr_Item_QpCtrl>() : nullptr;
}

void MergeBoard::PlayMerged(int32_t cell) {
  if (Tr_Item_QpCtrl* merged = Cell(static_cast<size_t>(cell))) merged->Play("vfx_lianqi_new");
  Refresh(false);
}

void MergeBoard::PlayMergedAll(std::span<const uint8_t> mask) {
  for (size_t i = 0; i < mask.size(); i++)
    if (Tr_Item_QpCtrl* merged = mask[i] == 1 ? Cell(i) : nullptr) merged->Play("vfx_lianqi_2to1");
}

// --- The page ---

static void Merge(const SceneObject* from, const Tr_Item_QpCtrl& to) {
  const auto* dragged = from ? from->GetComponent<Tr_Item_QpCtrl>() : nullptr;
  if (dragged && dragged->byVar != 0 && dragged->byIndex != to.byIndex)
    SendValues<Msg_C_S_Req_Onekeysynthesis>(dragged->byIndex, to.byIndex, false);
}

void MergeBoard::InitData() {
  Panel_Chessboard.SetActive(false);
  Rewards.InitData();
  Lists.InitData();
  ShowHelpOnClick(Button_QiPanHelp, eEnumType_WZ_Fight_QiPan_Help);
  Tr_Grid_Qp.OnCreate([](Tr_Item_QpCtrl& cell) {
    UIMessageManager::GetInstance().AddDragEndNotify(
        &cell.Object(), [&cell](SceneObject* dragged, SceneObject*) { Merge(dragged, cell); });
  });
  Button_Synthesis.OnClick([] {
    if (!MergesAll()) return Say("合成碧水灵晶(Lv.5)后解锁");
    SendValues<Msg_C_S_Req_Onekeysynthesis>(0, 0, true); // all that fits
  });
  Button_StartTreasure.OnClick([] {
    if (BronzeKeys() < 1 && IronKeys() < 1) return Say(UICommon::GetString(eEnumType_MiJing_Chessboard_Fail));
    SendValues<Msg_C_S_Req_OpenTreasurEchest>();
  });
  m_nextReward.Attach(Button_TotalConsume, nullptr);
  Button_TotalConsume.OnClick([this] {
    if (MergeTiers().CanClaim())
      SendValues<Msg_C_S_Req_AccumulAteconsumption>();
    else
      Lists.ShowTiers();
  });
  Button_OpenTreasureInfo.OnClick([this] { Lists.ShowPieces(); });
  Button_GiftPack.OnClick([this] { Lists.ShowGifts(); });
  Button_RestorKey.OnClick([] { SendValues<Msg_C_S_Req_Claimkeys>(); });
}

void MergeBoard::Refresh(bool reset) {
  ShowKeys();
  ShowNextReward();
  const float shade = MergesAll() ? 1 : 0.5f; // black would look like any other button
  UICommon::ShowBtnColor(Button_Synthesis, shade, shade, shade, 1);
  Tr_Grid_Qp.Fill(Board().byGrid.size(), [](Tr_Item_QpCtrl& cell, size_t i) {
    cell.byIndex = static_cast<uint8_t>(i);
    cell.byVar = Board().byGrid[i];
    cell.ShowPiece();
    if (auto* drag = cell.Object().GetComponent<DragItem>()) drag->SetEnabled(cell.byVar != 0);
  });
  Rewards.Refresh(reset);
  Lists.Refresh();
  ShowTimeLeft();
  CheckAlert();
}

void MergeBoard::CheckAlert() const { UICommon::ShowAlert(Button_RestorKey, RestoredKeys() > 0); }

// The last one stays when all were claimed.
void MergeBoard::ShowNextReward() {
  const int32_t next = std::min<int32_t>(CMiJing_ConsumeTable::GetMaxID(), Board().byReceivedRewardID + 1);
  const CMiJing_ConsumePair* row = CMiJing_ConsumeTable::GetMiJing_ConsumePair(next);
  const std::string total = std::to_string(Board().ustTotalVar);
  Label_TotalConsumeVar->SetText(row ? total + "/" + std::to_string(row->m_nNeedVar) : total);
  m_nextReward.Show(row ? row->ustItemIDs[0] : 0, row ? row->ustItemCounts[0] : 0);
  Sprite_TotalConsumeEff.SetActive(MergeTiers().CanClaim());
  const auto most = static_cast<float>(std::max(SystemCommon::Instance().m_ClaimkeysMax, 1));
  CD_Progress->SetValue(std::min(static_cast<float>(Board().ustTotalVar) / most, 1.0f));
}

// The chest takes a key of bronze while there is one.
void MergeBoard::ShowKeys() const {
  const int64_t bronze = BronzeKeys(), iron = IronKeys();
  Label_QingTongYaoShi->SetText(std::to_string(bronze));
  Label_JingTieYaoShi->SetText(std::to_string(iron));
  Label_TreasureName->SetText("1/" + std::to_string(bronze));
  Label_TreasureName.SetActive(bronze > 0 || iron < 1);
  UICommon::SetTextColor(Label_TreasureName, eType_MeetSet2, bronze > 0);
  Label_RemainingAttempts->SetText("1/" + std::to_string(iron));
  Label_RemainingAttempts.SetActive(bronze < 1 && iron > 0);
}

void MergeBoard::ShowTimeLeft() const {
  if (const int64_t end = MiJingData::GetAreaPassData().n64LastTime; end > 0)
    Label_ResetTime->SetText(SeasonTimeLeft(end));
  const SystemCommon& settings = SystemCommon::Instance();
  const int64_t start = Board().n64CollectionTime, most = std::max(settings.m_nClaimkeysTimeMax, 0);
  if (start < 1) return;
  const int64_t keys = std::min(RestoredKeys(), most);
  const int64_t next = EndOfTime(start, settings.m_nClaimkeysTime * std::min(keys + 1, most));
  Label_RestorKeyVar->SetText(std::to_string(keys));
  Label_RestorKeyTime->SetText(next > CServerTime::Instance().GetNowTime() ? SeasonTimeLeft(next) : "");
}

bool MergeBoard::HasAlert() {
  return BronzeKeys() > 0 || IronKeys() > 0 || RestoredKeys() > 0 || MergeTiers().CanClaim();
}

} // namespace orvane

// What the window shows, from the choice to the end of a job.
#include "game/features/home/craft_window.h"

#include "game/features/home/book_store_window.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_tips.h"
#include "game/features/items/sources_window.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/countdown_text.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "net/records/crafting.h"

#include <algorithm>

namespace orvane {

CraftUI::CraftUI(const Craft& craft)
    : Rank(*this, craft), Recipes(*this, craft), Materials(*this, craft),
      Grid_ResultItems(*this, "Grid_ResultItems",
                       WidgetNames::Keep(std::string("Entry_") + craft.word + "ResultItem")) {
  StartPanel({});
  Add({WidgetNames::Keep(std::string("Panel_TipsSelect") + craft.word), {}, &KindOf<SceneObject>(), &Panel_TipsSelect});
  Add({WidgetNames::Keep(std::string("Button_Start") + craft.word), {}, &KindOf<Button>(), &Button_Start});
  if (craft.kind == CraftKind::Smith) Add({"Button_Smelt", {}, &KindOf<Button>(), &Button_Smelt});
}

CraftWindow::CraftWindow(eAllUIs window) : Logic(window), m_craft(CraftOf(window)), m_ui(m_craft) {}

void CraftWindow::InitData() {
  for (const Bound<SceneObject>* panel : {&m_ui.Panel_MakeNum, &m_ui.Panel_Result}) panel->SetActive(false);
  m_ui.Rank.InitData();
  m_ui.Recipes.InitData([this](int32_t recipe) { Choose(recipe); },
                        [this](const Recipe& recipe) {
                          SetVisible(false);
                          if (auto* store = WZ_Home_BookStoreLogic::GetInstance()) store->ShowBook(recipe);
                        });
  m_ui.Materials.InitData([this](uint16_t material) {
    SelMaterialID = material;
    Refresh();
  });
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_ui.Button_Smelt.OnClick([this] {
    SetVisible(false);
    if (Logic* smelting = FindLogic(eUI_WZ_Home_Smelt)) smelting->Open(0);
  });
  m_ui.Button_ShowSelector.OnClick([this] {
    if (CurShowType <= eType_Selected) m_ui.Recipes.Show(SelMaterialID);
  });
  m_ui.Icon_MaterialItem1.OnClick([this] {
    const auto recipe = Selected();
    if (CurShowType == eType_Selected && recipe) m_ui.Materials.Show(*recipe, SelMaterialID);
  });

  m_count.Bind(m_ui.Input_SelNum.Get(), m_ui.Button_DecMakeNum, m_ui.Button_AddMakeNum, m_ui.Button_MaxMakeNum);
  m_count.SetLimit([this] { return MaxMakeNum; });
  m_ui.Button_Start.OnClick([this] { m_job.IsLeft() ? Open(0) : AskCount(); });
  m_ui.Button_SelMakeNum.OnClick([this] { Start(); });
  m_ui.Button_CloseMakeNum.OnClick([this] { m_ui.Panel_MakeNum.SetActive(false); });

  m_ui.Button_ResultOk.OnClick([this] {
    m_ui.Panel_Result.SetActive(false);
    Take();
  });
  m_ui.Grid_ResultItems.OnCreate([](CraftResultRow& row) {
    row.OnClick([&row] {
      if (row.product.isOneOfItsKind) return ShowItemInfo(row.product.piece);
      ShowItemInfo({.itemId = row.product.piece.itembaseinfo.ustItemID});
    });
  });
}

void CraftWindow::Open(int32_t) {
  if (!IsShow()) SetVisible(true);
  m_job.AllowRequests();
  m_ui.Recipes.Close();
  m_ui.Materials.Close();
  Refresh();
}

void CraftWindow::OnDataChanged() {
  Refresh();
  m_ui.Recipes.Refresh();
  m_ui.Materials.Refresh();
}

void CraftWindow::Clear() {
  CurShowType = eType_Empty;
  m_recipe = 0;
  SelMaterialID = 0;
  m_job = {};
  m_ui.Recipes.Mark(0);
  for (const Bound<SceneObject>* panel : {&m_ui.Panel_MakeNum, &m_ui.Panel_Result}) panel->SetActive(false);
}

bool CraftWindow::HasAlert(int32_t) const {
  const Product_Smith* job = m_craft.Job();
  return job && job->IsEnding();
}

void CraftWindow::Refresh() {
  CheckStatus();
  ShowPanels();
  m_ui.Rank.RefreshSkillRankTitle();
  ShowSlots();
  m_ui.Rank.RefreshRateEffect(SelMaterialID);
  if (CurShowType == eType_Producing) RefreshLeftTime(m_job.SecondsLeft());
  if (CurShowType == eType_Ending) ShowResultPanel();
}

// A job that is settled also counts as one that runs, so that is asked first. What the player is choosing meanwhile
// stays as long as there is no job.
void CraftWindow::CheckStatus() {
  const Product_Smith* job = m_craft.Job();
  if (!job) return;
  if (!job->IsEnding() && !job->IsProducing()) {
    if (CurShowType >= eType_Producing) Clear();
    return;
  }
  CurShowType = job->IsEnding() ? eType_Ending : eType_Producing;
  m_recipe = job->ustBookID;
  m_ui.Recipes.Mark(m_recipe);
  if (job->ustItemID[0] != 0xFFFF) SelMaterialID = job->ustItemID[0];
  const auto recipe = Selected();
  m_job.SetTime(job->nStartTime, recipe ? int64_t{recipe->needSeconds} * job->ustNum : 0);
  // The smith's pieces come with the result, also when it was settled before the client started.
  const bool needsPieces = job->IsEnding() && m_craft.kind == CraftKind::Smith;
  if (needsPieces || (!job->IsEnding() && m_job.SecondsLeft() == 0)) RequestResult();
}

void CraftWindow::RequestResult() {
  if (m_job.RequestsResult()) m_craft.requestResult();
}

void CraftWindow::ShowPanels() const {
  const bool selected = CurShowType == eType_Selected, producing = CurShowType == eType_Producing;
  m_ui.Plate_Choose.SetActive(CurShowType <= eType_Selected);
  m_ui.Rank.Panel_RankEffectInfo.SetActive(CurShowType != eType_Empty);
  m_ui.Panel_MaterialsInfo.SetActive(selected);
  m_ui.Panel_TipsSelect.SetActive(selected);
  m_ui.Button_Start.SetActive(selected || m_job.IsLeft()); // what is left comes before anything new
  m_ui.Label_Making.SetActive(producing);
  m_ui.Label_LeftTime.SetActive(producing);
  m_ui.Slider_LeftTime.SetActive(producing);
}

void CraftWindow::ShowSlots() {
  UICommon::ClearItemIcon(m_ui.ItemBaseIcon, true, true);
  for (SceneObject* slot : {m_ui.Icon_MaterialItem1.Get(), m_ui.Icon_MaterialItem2.Get()})
    UICommon::ClearItemIcon(slot, true, false);
  const auto recipe = Selected();
  if (!recipe) return;
  UICommon::SetItemBaseIcon(m_ui.ItemBaseIcon, recipe->item, {.eMeetColor = eType_MeetSet1, .bShowItemName = true});
  SelMaterialID = recipe->MaterialFor(SelMaterialID);
  const auto show = [](SceneObject* slot, uint16_t id, int32_t need) {
    UICommon::SetItemBaseIcon(
        slot, id, {.nCount = need, .bIsShowCount = true, .bShowBagCount = true, .eMeetColor = eType_MeetSet2});
  };
  if (SelMaterialID) show(m_ui.Icon_MaterialItem1, SelMaterialID, recipe->needCount);
  show(m_ui.Icon_MaterialItem2, kMoneyItem, recipe->needMoney);
}

// --- While it is made ---

void CraftWindow::UpdateUI(const FrameTime&) {
  if (CurShowType != eType_Producing) return;
  const int64_t left = m_job.SecondsLeft();
  if (left == 0) RequestResult();
  if (left != m_shownSeconds && IsShow()) RefreshLeftTime(left);
}

void CraftWindow::RefreshLeftTime(int64_t secondsLeft) {
  const Product_Smith* job = m_craft.Job();
  const auto recipe = Selected();
  if (!job) return;
  m_shownSeconds = secondsLeft;
  int64_t made = job->ustCurNum;
  if (recipe && recipe->needSeconds > 0) {
    const int64_t passed = int64_t{recipe->needSeconds} * job->ustNum - secondsLeft;
    made = std::clamp<int64_t>(passed / recipe->needSeconds, 0, job->ustNum);
  }
  m_ui.Label_Making->SetText(std::to_string(made) + "/" + std::to_string(job->ustNum));
  m_ui.Label_LeftTime->SetText(CountdownText(secondsLeft));
  m_ui.Slider_LeftTime->SetValue(m_job.Progress());
}

// --- Beginning ---

void CraftWindow::Choose(int32_t recipe) {
  if (std::exchange(m_recipe, recipe) != recipe) SelMaterialID = 0;
  CurShowType = eType_Selected;
  Refresh();
}

static void Refuse(int32_t text) { MessageTipsLogic::Toast(UICommon::GetString(text)); }

// The reasons against a start, in the order of their texts. The server gives the same ones.
enum Reason {
  eReason_Count,
  eReason_Producing,
  eReason_NotTaken,
  eReason_NotLearned,
  eReason_NoRecipe,
  eReason_NoMaterial,
  eReason_MaterialNotEnough,
  eReason_MoneyNotEnough,
  eReason_None,
};

void CraftWindow::AskCount() {
  const CItemBag2& bag = CItemBag2::GetInstance();
  if (bag.GetNullItemCount() < 1) return Refuse(eEnumType_AckFetchItem4);
  const auto recipe = Selected();
  if (!recipe || !CItemDetail::GetTheItemDetail().GetItemByID(SelMaterialID)) return;
  const int64_t money = MoneyOfHero(), held = bag.GetItemCount(SelMaterialID);
  if (money < recipe->needMoney) {
    Refuse(m_craft.refusals + eReason_MoneyNotEnough);
    return ShowSources(
        {.id = kSourcesOfMoney, .title = UICommon::GetString(eEnumType_Money), .origins = {m_craft.window}});
  }
  if (held < recipe->needCount) {
    Refuse(m_craft.refusals + eReason_MaterialNotEnough);
    return ShowShortage(SelMaterialID, recipe->needCount - held, m_craft.window);
  }
  const auto makes = [](int64_t have, int32_t need) { return need > 0 ? have / need : 0; };
  MaxMakeNum = static_cast<int32_t>(
      std::min<int64_t>({makes(held, recipe->needCount), makes(money, recipe->needMoney), m_craft.mostAtOnce}));
  m_ui.Panel_MakeNum.SetActive(true);
  m_count.Pick(MaxMakeNum);
}

int32_t CraftWindow::ReasonAgainst(int32_t count) const {
  const Product_Smith* job = m_craft.Job();
  const auto recipe = Selected();
  const int64_t held = CItemBag2::GetInstance().GetItemCount(SelMaterialID);
  if (count < 1 || count > MaxMakeNum) return eReason_Count;
  if (job && job->IsEnding()) return eReason_NotTaken;
  if (job && job->IsProducing()) return eReason_Producing;
  if (!recipe) return eReason_NoRecipe;
  if (!recipe->IsLearned()) return eReason_NotLearned;
  if (!CItemDetail::GetTheItemDetail().GetItemByID(SelMaterialID)) return eReason_NoMaterial;
  if (MoneyOfHero() < recipe->needMoney) return eReason_MoneyNotEnough;
  return held < recipe->needCount ? eReason_MaterialNotEnough : eReason_None;
}

void CraftWindow::Start() {
  m_ui.Panel_MakeNum.SetActive(false);
  const auto count = m_count.Typed();
  if (m_ui.Input_SelNum && !count) return;
  if (const int32_t reason = ReasonAgainst(count.value_or(0)); reason != eReason_None)
    return Refuse(m_craft.refusals + reason);
  m_job.AllowRequests();
  m_craft.start(m_recipe, SelMaterialID, *count);
}

// --- The result ---

// Each redraw comes by here. It opens once, and what is taken already waits for the server.
void CraftWindow::ShowResultPanel() {
  const Product_Smith* job = m_craft.Job();
  const auto recipe = Selected();
  if (!job || m_job.HasTaken()) return;
  const int64_t experience = recipe ? int64_t{recipe->rewardExperience} * job->ustNum : 0;
  if (job->SumProduct() == 0) {
    if (!recipe) return;
    MessageTipsLogic::Toast(UICommon::GetString(m_craft.nothingText, experience));
    return Take();
  }
  m_ui.Panel_Result.SetActive(true);
  m_ui.Label_ResultNum->SetText(std::to_string(job->SumProduct()) + "/" + std::to_string(job->ustNum));
  m_ui.Label_ResultExp->SetText(std::to_string(experience));
  const std::vector<CraftProduct> products = ProductsOf(m_craft);
  m_ui.Grid_ResultItems.Fill(products.size(), [&](CraftResultRow& row, size_t i) {
    row.product = products[i];
    const CCharItem piece(products[i].piece);
    const ItemIcon look = {
        .nCount = products[i].count, .bIsShowCount = true, .eMeetColor = eType_MeetSet1, .bShowItemName = true};
    UICommon::ClearItemIcon(row.ItemBaseIcon, true, false);
    if (products[i].isOneOfItsKind)
      UICommon::SetItemBaseIcon(row.ItemBaseIcon, &piece, look);
    else
      UICommon::SetItemBaseIcon(row.ItemBaseIcon, piece.itembaseinfo.ustItemID, look);
  });
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_ResultItems.GetObject());
}

void CraftWindow::Take() {
  if (m_job.Takes()) m_craft.take();
}

void CraftWindow::LeaveResult() {
  m_job.Leave();
  ShowPanels();
}

} // namespace orvane

// The shelves, what a book teaches, and buying it.
#include "game/features/home/book_store_window.h"

#include "game/core/logic_common.h"
#include "game/data/cfg_data.h"
#include "game/data/table_common.h"
#include "game/features/heroes/hero_net.h"
#include "game/features/heroes/hero_roster.h"
#include "game/tables/crafting_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/home.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/message_box.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"

#include <algorithm>

namespace orvane {

static constexpr int32_t kRanks = 4;

static std::optional<int32_t> LevelOfMainHero() {
  const CHero* hero = GameHeroMgr::GetInstance().GetMainHero();
  return hero ? std::optional(hero->GetLevel()) : std::nullopt;
}

static bool IsBookRankUnlock(CraftKind craft, int32_t rank) {
  const Cfg_Data& cfg = Cfg_Data::Instance();
  const auto& levels = craft == CraftKind::Smith ? cfg.m_dictUnlock_Blueprint_Equip : cfg.m_dictUnlock_Blueprint_Elixir;
  const int32_t* level = levels.Find(rank);
  return level && LevelOfMainHero() && *LevelOfMainHero() >= *level;
}

void WZ_Home_BookStoreLogic::InitData() {
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_kinds.Add(m_ui.RadioButton_Smith, CraftKind::Smith);
  m_kinds.Add(m_ui.RadioButton_Alchemy, CraftKind::Alchemy);
  m_kinds.OnChoose([this](CraftKind type) { ShowBookStore(type, CurShowRank); });
  for (int32_t rank = 1; rank <= kRanks; rank++) {
    const Bound<Toggle>& tab = m_ui.RadioButton_Page[rank - 1];
    m_ranks.Add(tab, rank);
    tab.OnClick([this] { ShowLockedRanks(); }); // the tabs have just taken their own colours
  }
  m_ranks.OnChoose([this](int32_t rank) { ShowBookStore(CurShowType, rank); });

  for (const Bound<SceneObject>* panel : {&m_ui.Panel_SmithInfo, &m_ui.Panel_AlchemyInfo}) panel->SetActive(false);
  m_ui.Button_CloseSmithInfo.OnClick([this] { m_ui.Panel_SmithInfo.SetActive(false); });
  m_ui.Button_CloseAlchemyInfo.OnClick([this] { m_ui.Panel_AlchemyInfo.SetActive(false); });
  m_ui.Grid_BookList.OnCreate([this](Entry_BookItemCtrl& row) {
    row.Button_Info.OnClick([this, &row] { ShowInfo(CurShowType, row.BookID); });
    row.Button_Buy.OnClick([this, &row] { Buy(row.BookID); });
  });
}

void WZ_Home_BookStoreLogic::ShowBookStore(CraftKind type, int32_t rank) {
  if (!IsShow()) SetVisible(true);
  CurShowType = type;
  if (rank >= 1 && rank <= kRanks) CurShowRank = rank;
  Refresh(true);
}

void WZ_Home_BookStoreLogic::ShowBook(const Recipe& recipe) {
  ShowBookStore(recipe.craft, recipe.rank);
  ScrollToTarget(recipe.id);
}

void WZ_Home_BookStoreLogic::OnDataChanged() {
  Refresh(false);
  const Bound<SceneObject>& info = InfoOf(m_infoType);
  if (info && info->ActiveSelf()) ShowInfo(m_infoType, m_infoBook); // what he has of its materials
}

void WZ_Home_BookStoreLogic::Clear() {
  CurShowType = CraftKind::Smith;
  CurShowRank = 1;
  for (const Bound<SceneObject>* panel : {&m_ui.Panel_SmithInfo, &m_ui.Panel_AlchemyInfo}) panel->SetActive(false);
}

// --- The shelves ---

void WZ_Home_BookStoreLogic::Refresh(bool resetScroll) {
  m_kinds.Show(CurShowType);
  m_ranks.Show(CurShowRank);
  ShowLockedRanks();
  std::vector<Recipe> books = RecipesOf(CurShowType);
  std::erase_if(books, [this](const Recipe& book) { return book.rank != CurShowRank; });
  std::ranges::stable_sort(books, {}, [](const Recipe& book) { return std::pair(book.IsLearned(), book.unlockLevel); });
  m_ui.Grid_BookList.Fill(books.size(), [&](Entry_BookItemCtrl& row, size_t i) { ShowRow(row, books[i]); });
  if (resetScroll) UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_BookList.GetObject());
}

// Their books can be looked at all the same.
void WZ_Home_BookStoreLogic::ShowLockedRanks() const {
  for (int32_t rank = 1; rank <= kRanks; rank++) {
    const Bound<Toggle>& tab = m_ui.RadioButton_Page[rank - 1];
    const SceneObject* title = tab ? tab.GetObject()->Child(UICommon::s_strBtnTitle) : nullptr;
    if (Label* label = title ? title->GetComponent<Label>() : nullptr)
      label->SetText(TableCommon::GetBookRankTitle(rank));
    if (!IsBookRankUnlock(CurShowType, rank)) UICommon::SetButtonColor(tab, false, eType_GrayBtn);
  }
}

void WZ_Home_BookStoreLogic::ShowRow(Entry_BookItemCtrl& row, const Recipe& book) const {
  const bool learned = book.IsLearned(), unlocked = LevelOfMainHero().value_or(0) >= book.unlockLevel;
  row.BookID = book.id;
  UICommon::ClearItemIcon(row.ItemBaseIcon, true, false);
  UICommon::SetItemBaseIcon(row.ItemBaseIcon, book.item, {.eMeetColor = eType_MeetSet1, .bShowItemName = true});
  row.Label_Unlock->SetText(book.craft == CraftKind::Smith
                                ? FormatText("{0}级解锁", {book.unlockLevel})
                                : UICommon::GetString(eEnumType_WZ_BookStore_UnlockLv, book.unlockLevel));
  row.Label_MoneyNum->SetText(LogicCommon::FormatMoneyString(book.price));
  row.Label_MoneyNum.SetActive(!learned);
  row.Button_Buy.SetActive(unlocked && !learned);
  row.Label_Unlock.SetActive(!unlocked && !learned);
  row.Sprite_Learned.SetActive(learned);
}

void WZ_Home_BookStoreLogic::ScrollToTarget(int32_t bookId) {
  SceneObject* list = m_ui.Grid_BookList.GetObject();
  auto* view = list ? list->GetComponentAbove<ScrollView>() : nullptr;
  if (!view) return;
  view->ResetPosition();
  for (const auto* row : list->GetComponentsBelow<Entry_BookItemCtrl>()) {
    if (row->BookID != bookId) continue;
    view->MoveRelative({0, -row->Object().LocalPosition().y, 0});
    return view->UpdatePosition(); // the last ones cannot come to the top
  }
}

// --- What a book teaches ---

const Bound<SceneObject>& WZ_Home_BookStoreLogic::InfoOf(CraftKind type) const {
  return type == CraftKind::Alchemy ? m_ui.Panel_AlchemyInfo : m_ui.Panel_SmithInfo;
}

void WZ_Home_BookStoreLogic::ShowInfo(CraftKind type, int32_t bookId) {
  m_infoType = type;
  m_infoBook = bookId;
  InfoOf(type).SetActive(true);
  const auto book = FindRecipe(type, bookId);
  if (!book) return;
  const ItemIcon look = {.eMeetColor = eType_MeetSet1, .bShowItemName = true};
  if (type == CraftKind::Alchemy) {
    const CItemCommon* elixir = book->Item();
    if (!elixir) return;
    UICommon::SetItemBaseIcon(m_ui.AlchemyItemBaseIcon, book->item, look);
    m_ui.Label_AlchemyDesc->SetText(elixir->strItemDesc);
    m_ui.Label_AlchemyEffect->SetText(book->elixir->m_strEffect);
    return m_ui.AlchemyNeeds.Show(*book, book->MaterialFor(0));
  }
  const auto blueprint = DescribeBlueprint(*book);
  if (!blueprint) return;
  UICommon::SetItemBaseIcon(m_ui.SmithItemBaseIcon, book->item, look);
  m_ui.Label_SmithType->SetText(blueprint->part);
  m_ui.Label_SmithEquipReq->SetText(blueprint->needs + UICommon::GetString(eEnumType_NeedLevel, blueprint->wearLevel));
  m_ui.Label_SmithBaseAttribut->SetText(blueprint->attributes);
  m_ui.Label_SmithAffixAttribut->SetText(blueprint->affixes);
  m_ui.SmithNeeds.Show(*book, book->MaterialFor(0));
}

// --- Buying ---

static int32_t ReasonAgainst(const Recipe& book) {
  if (!book.Item())
    return book.craft == CraftKind::Smith ? eEnumType_WZ_BookStore_Buy_Tip4 : eEnumType_WZ_BookStore_Buy_Tip5;
  if (!LevelOfMainHero() || *LevelOfMainHero() < book.unlockLevel) return eEnumType_WZ_BookStore_Buy_Tip1;
  if (book.IsLearned()) return eEnumType_WZ_BookStore_Buy_Tip2;
  return MoneyOfHero() < book.price ? eEnumType_WZ_BookStore_Buy_Tip3 : eEnumType_None;
}

void WZ_Home_BookStoreLogic::Buy(int32_t bookId) const {
  const auto book = FindRecipe(CurShowType, bookId);
  auto* box = MessageBoxLogic::GetInstance();
  if (!book || !box) return;
  if (const int32_t reason = ReasonAgainst(*book)) return MessageTipsLogic::Toast(UICommon::GetString(reason));
  const auto answer = [craft = book->craft, id = book->id](bool yes) { // another shelf may be shown by then
    if (!yes) return;
    if (craft == CraftKind::Smith)
      WZ_HeroDataNet::Send_C_S_Hero_Buy_Equip_Book(id);
    else
      WZ_HeroDataNet::Send_C_S_Hero_Buy_Elixir_Book(id);
  };
  box->Show(UICommon::GetString(eEnumType_WarmAlarm),
            UICommon::GetString(eEnumType_WZ_BookStore_Buy_Confirm, LogicCommon::FormatMoneyString(book->price),
                                book->Item()->strItemName),
            answer, eTypeYesNo);
}

} // namespace orvane

// Showing moves, explaining them, asking the server for others.
#include "game/features/talents/book_moves.h"

#include "engine/core/text.h"
#include "game/data/system_common.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/talents/talent_net.h"
#include "game/tables/color_configure.h"
#include "game/tables/heavenly_book_tables.h"
#include "game/tables/text_ids/talents.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"
#include "game/world/update_types.h"

namespace orvane {

static constexpr int32_t kAllPlaces = kMovePlaces; // in place of one

static const CTianShu_ZSPair* MoveRow(int32_t move) { return CTianShu_ZSTable::GetTianShu_ZSPair(move); }
static int32_t OpenLevel(int32_t place) { return SystemCommon::Instance().GetTianShuOpenLevelByIndex(place); }

static std::string EffectOf(const CTianShu_ZSPair& move, int32_t moveLevel) {
  return FormatText(move.m_strDesc, {move.GetAddProVar(moveLevel)});
}

const STianShuData* BookOf(int64_t heroOnlyId) {
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(heroOnlyId);
  return hero ? &hero->m_HeroInfo.sTianShu : nullptr;
}

int64_t HeldCurrency(int32_t type) {
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  return player ? player->m_values.GetData(type) : 0;
}

void ShowWhetherEnough(const Bound<Label>& label, bool isEnough) {
  label->SetColor(CColor_Configure::Instance().getColorex(isEnough ? CC_Meet2_Color : CC_NotMeet_Color));
}

void ShowMaterial(const Bound<Label>& label, int64_t held, int32_t needed) {
  label->SetText(FormatText("{0}/{1}", {held, needed}));
  ShowWhetherEnough(label, held >= needed);
}

// --- Places ---

void ZhaoShiCtrl::InitData(uint8_t move, int32_t bookLevel, int32_t place, bool showAdd) {
  const CTianShu_ZSPair* row = MoveRow(move);
  const int32_t opens = OpenLevel(place);
  base_icon.SetActive(row);
  base_icon->SetSpriteName(row ? row->m_strIcon : "");
  base_type->SetSpriteName(row ? row->m_strTypeIcon : "");
  base_add.SetActive(move == 0 && bookLevel >= opens && showAdd);
  Label_Name->SetText(row ? row->m_strName : "");
  Label_lockTips.SetActive(bookLevel < opens);
  Label_lockTips->SetText(FormatText("{0}阶解锁", {opens}));
  Label_Level.SetActive(move != 0);
  Label_Level->SetText(row ? std::to_string(row->GetZhaoShiLevel(bookLevel)) : "");
}

static void ShowPlace(SceneObject* object, uint8_t move, int32_t bookLevel, int32_t place, bool showAdd = true) {
  if (!object) return;
  auto* shown = object->GetComponent<ZhaoShiCtrl>();
  if (!shown) shown = object->AddComponent<ZhaoShiCtrl>();
  shown->InitData(move, bookLevel, place, showAdd);
}

void BookMoves::InitData() {
  for (int32_t place = 0; place < kMovePlaces; place++) {
    m_ui.ZhaoShi[place].OnClick([this, place] { ZhaoShiClick(place); });
    m_ui.CurSkill_ZhaoShi[place].OnClick([this, place] {
      if (const STianShuData* book = BookOf(m_hero))
        ShowSkillInfo(book->bySkillID[static_cast<size_t>(place)], book->byLevel, true);
    });
    m_ui.ReplaceSkill_ZhaoShi[place].OnClick([this, place] {
      if (const STianShuData* book = BookOf(m_hero))
        ShowSkillInfo(book->byReserveID[static_cast<size_t>(place)], book->byLevel, true);
    });
  }
  m_ui.Button_ResetUI.OnClick([this] {
    m_ui.Panel_ResetInfo.SetActive(true);
    ShowResetInfo();
  });
  m_ui.Button_Reset.OnClick([this] { WZ_Net::Send_Msg_C_S_Req_TianShu_Reset(m_hero, true, kAllPlaces); });
  m_ui.Button_Replace.OnClick([this] { WZ_Net::Send_Msg_C_S_Req_TianShu_Reset(m_hero, false, kAllPlaces); });
  m_ui.Button_ShowSkillAll.OnClick([this] { ShowAllSkill(); });
  m_ui.Grid_EntrySkill.OnCreate([this](Entry_TianShuSkillCtrl& row) {
    row.OnClick([this, &row] { ShowSkillInfo(row.nPairID, CTianShu_LvTable::GetLevelMax(), false); });
  });
}

void BookMoves::Show(const STianShuData& book) {
  for (int32_t place = 0; place < kMovePlaces; place++)
    ShowPlace(m_ui.ZhaoShi[place], book.bySkillID[static_cast<size_t>(place)], book.byLevel, place);
}

void BookMoves::ZhaoShiClick(int32_t place) {
  const STianShuData* book = BookOf(m_hero);
  if (!book) return;
  if (const uint8_t move = book->bySkillID[static_cast<size_t>(place)])
    ShowSkillInfo(move, book->byLevel, true);
  else if (book->byLevel >= OpenLevel(place))
    WZ_Net::Send_Msg_C_S_Req_TianShu_Reset(m_hero, true, place);
}

// --- Other moves ---

void BookMoves::ShowResetInfo() {
  const int64_t held = HeldCurrency(TYPE_CharAttr_NiZhuanXuanJing);
  ShowMaterial(m_ui.Label_ReplaceNeedItem, held, SystemCommon::Instance().nTianShu_ResetItemCount);
  m_ui.Label_Nzxj->SetText(std::to_string(held));
  const STianShuData* book = BookOf(m_hero);
  if (!book) return;
  for (int32_t place = 0; place < kMovePlaces; place++) {
    const auto i = static_cast<size_t>(place);
    ShowPlace(m_ui.CurSkill_ZhaoShi[place], book->bySkillID[i], book->byLevel, place);
    ShowPlace(m_ui.ReplaceSkill_ZhaoShi[place], book->byReserveID[i], book->byLevel, place, false);
  }
}

// --- What they do ---

void BookMoves::ShowSkillInfo(int32_t move, int32_t bookLevel, bool withNext) {
  const CTianShu_ZSPair* row = MoveRow(move);
  if (!row) return;
  m_ui.Panel_SkillInfo.SetActive(true);
  const int32_t level = row->GetZhaoShiLevel(bookLevel), next = row->GetZhaoShiUnLockLevel(level + 1);
  const std::string kind =
      UICommon::GetString(row->m_nType >= 1 && row->m_nType <= 6 ? eEnumType_TianShu_ZhaoShi_Type2   // by chance
                                                                 : eEnumType_TianShu_ZhaoShi_Type1); // always
  m_ui.Base_SkillName->SetText(row->m_strName);
  m_ui.Base_Skillicon->SetSpriteName(row->m_strIcon);
  m_ui.Base_SkillType->SetSpriteName(row->m_strTypeIcon);
  m_ui.Label_SkillLevel->SetText(FormatText("{0}级", {level}));
  m_ui.Label_SkillDesc->SetText(EffectOf(*row, level));
  m_ui.Label_Name_XG->SetText(kind);
  m_ui.Panel_NextAttribute.SetActive(withNext && next > 0);
  m_ui.Label_NextName_XG->SetText(kind);
  m_ui.Label_NextSkillDesc->SetText(EffectOf(*row, level + 1));
  m_ui.Label_LockDesc->SetText(UICommon::GetString(eEnumType_TianShu_ZhaoShi_Type3, next));
}

void BookMoves::ShowAllSkill() {
  m_ui.Panel_ScrollViewShowSkill.SetActive(true);
  const auto moves = CTianShu_ZSTable::Rows();
  m_ui.Grid_EntrySkill.Fill(moves.size(), [&](Entry_TianShuSkillCtrl& row, size_t i) {
    row.nPairID = moves[i].m_nID;
    row.base_icon->SetSpriteName(moves[i].m_strIcon);
    row.base_type->SetSpriteName(moves[i].m_strTypeIcon);
    row.base_name->SetText(moves[i].m_strName);
  });
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_EntrySkill.GetObject());
}

static std::string GetTSInfo_ZS(int32_t bookLevel, int32_t move) {
  const CTianShu_ZSPair* row = MoveRow(move);
  if (!row) return "";
  const int32_t level = row->GetZhaoShiLevel(bookLevel);
  return FormatText("[7a5c4c]{0} {1}级[-]\n", {row->m_strName, level}) + EffectOf(*row, level);
}

void BookMoves::ShowTotals(const STianShuData& book) {
  for (int32_t place = 0; place < kMovePlaces; place++) {
    const uint8_t move = book.bySkillID[static_cast<size_t>(place)];
    const bool isOpen = place == 0 || book.byLevel >= OpenLevel(place);
    m_ui.Label_TSInfo_ZS[place]->SetText(GetTSInfo_ZS(book.byLevel, move));
    m_ui.Label_TSInfo_UnLock[place].SetActive(move == 0 && isOpen);
    if (place > 0) m_ui.Label_TSInfo_Lock[place - 1].SetActive(!isOpen);
  }
}

void BookMoves::ShowRisen(const STianShuData& book) {
  for (int32_t place = 0; place < kMovePlaces; place++) {
    const uint8_t move = book.bySkillID[static_cast<size_t>(place)];
    const CTianShu_ZSPair* row = MoveRow(move);
    if (move != 0 && !row) continue;
    const bool isNew = row ? row->IsUpLevel(book.byLevel) : OpenLevel(place) == book.byLevel;
    m_ui.New_ZhaoShi[place].SetActive(isNew);
    if (isNew) ShowPlace(m_ui.New_ZhaoShi[place], move, book.byLevel, place);
  }
}

} // namespace orvane

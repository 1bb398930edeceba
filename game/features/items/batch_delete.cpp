// The player's options, and the stacks that they mean.
#include "game/features/items/batch_delete.h"

#include "game/account/login_logic.h"
#include "game/data/cfg_data.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_list.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/items.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"
#include "platform/settings.h"

#include <algorithm>

namespace orvane {

// Options

static constexpr const char* kOwnerKey = "_batch_del_cfg_key"; // the account that ticked them

static std::string Account() {
  const LoginLogic* login = LoginLogic::GetInstance();
  return login ? login->GetAccountID() : "";
}

static auto& Elements(BatchDel_ZhuZao& filter) { return filter.m_dcZhuZao; }
static auto& Elements(BatchDel_DanYao& filter) { return filter.m_dcDanYao; }
static auto& Elements(BatchDel_CommonQuality& filter) { return filter.m_dcCommonQuality; }
static bool Matches(const BatchDel_ZhuZao& filter, int32_t value) {
  return filter.IsSelLev(static_cast<uint16_t>(value));
}
static bool Matches(const BatchDel_DanYao& filter, int32_t value) { return filter.IsSelType(value); }
static bool Matches(const BatchDel_CommonQuality& filter, int32_t value) {
  return filter.IsSelQuality(static_cast<uint16_t>(value));
}

namespace {

template <class Filter> class KeptOptions : public BatchOptions {
public:
  KeptOptions(std::string key, Filter Cfg_Data::*first) : m_key(std::move(key)), m_first(first) {}

  std::vector<BatchDelElement_Base> List() override {
    std::vector<BatchDelElement_Base> options;
    for (const auto& [id, element] : Elements(Get())) options.push_back(element);
    return options;
  }
  int32_t Heading() override { return Get().Title_String_csv_id; }
  int32_t Title() override { return Get().Child_Title_String_csv_id; }
  bool Takes(int32_t value) override { return Matches(Get(), value); }
  bool Tick(uint16_t id, bool on) override {
    Filter& filter = Get();
    if (!on && filter.NowSelCount() <= 1) return false;
    auto* element = Elements(filter).Find(id);
    if (element) element->DefSel = on;
    Settings::GetInstance().SetText(m_key, filter.ToString());
    Settings::GetInstance().SetText(kOwnerKey, Account());
    return true;
  }

private:
  Filter& Get() {
    if (m_filter) return *m_filter;
    const Settings& settings = Settings::GetInstance();
    if (settings.GetText(kOwnerKey) == Account()) m_filter = Filter::ToObject(settings.GetText(m_key));
    if (!m_filter) m_filter = Cfg_Data::Instance().*m_first;
    return *m_filter;
  }

  const std::string m_key;
  Filter Cfg_Data::*const m_first; // what is ticked until the player changes it
  std::optional<Filter> m_filter;
};

} // namespace

WZ_BatchDelItemLogic::WZ_BatchDelItemLogic() {
  const auto quality = [](const char* kind) {
    return std::make_unique<KeptOptions<BatchDel_CommonQuality>>(
        std::string("_batch_del_cfg_common_quality_from_") + kind, &Cfg_Data::m_BatchDel_CommonQuality);
  };
  m_groups[emZhuZao] = {
      std::make_unique<KeptOptions<BatchDel_ZhuZao>>("_batch_del_cfg_zhuzao", &Cfg_Data::m_BatchDel_ZhuZao),
      quality("zhuzao")};
  m_groups[emDanYao] = {
      std::make_unique<KeptOptions<BatchDel_DanYao>>("_batch_del_cfg_danyao", &Cfg_Data::m_BatchDel_DanYao),
      quality("danyao")};
  m_groups[emAtchDelSkill] = {nullptr, quality("skill")};
}

// The window

void WZ_BatchDelItemLogic::InitData() {
  m_ui.Button_CloseMake_Option.OnClick([this] { SetVisible(false); });
  m_ui.Button_CloseMake_Listing.OnClick([this] { m_ui.Panel_Listing.SetActive(false); });
  m_ui.Button_BatchDel_Option.OnClick([this] { ShowCandidates(); });
  m_ui.Button_Confirm_BatchDel.OnClick([this] { Delete(); });
  m_ui.Label_Empty_Listing->SetText(UICommon::GetString(eEnumType_EmptyBatchDelItemListing));
  ShowTipsOnClick(m_ui.Grid_Listing);
  const auto wire = [this](RowList<BatchOptionRow>& list, std::unique_ptr<BatchOptions> Group::*options) {
    list.OnCreate([this, options](BatchOptionRow& row) {
      row.Toggle_Option.OnClick([this, options, &row] {
        const bool on = row.Toggle_Option->Value();
        if (!(Options().*options)->Tick(row.id, on)) row.Toggle_Option->SetValue(!on);
      });
    });
  };
  wire(m_ui.Grid_UP_Option, &Group::kind);
  wire(m_ui.Grid_DOWN_Option, &Group::quality);
}

void WZ_BatchDelItemLogic::SetVisible(bool bShow) {
  Logic::SetVisible(bShow);
  m_listed.clear();
}

void WZ_BatchDelItemLogic::Open(int32_t type) {
  if (!m_groups.contains(type)) return;
  m_type = type;
  SetVisible(true);
  m_ui.Panel_Listing.SetActive(false);
  const Group& group = Options();
  m_ui.Label_Title_Option->SetText(
      UICommon::GetString(group.kind ? group.kind->Heading() : eEnumType_WZ_BatchDel_SelSkill_Title));
  m_ui.Label_Title_OptionUP->SetText(group.kind ? UICommon::GetString(group.kind->Title()) : "");
  m_ui.Label_Title_OptionDOWN->SetText(UICommon::GetString(group.quality->Title()));
  ShowOptions(m_ui.Grid_UP_Option, group.kind.get());
  ShowOptions(m_ui.Grid_DOWN_Option, group.quality.get());
}

void WZ_BatchDelItemLogic::ShowOptions(RowList<BatchOptionRow>& list, BatchOptions* options) {
  auto elements = options ? options->List() : std::vector<BatchDelElement_Base>();
  constexpr int32_t kBest = 5; // manuals of this quality are not offered
  if (m_type == emAtchDelSkill)
    std::erase_if(elements, [](const BatchDelElement_Base& element) { return element.ID >= kBest; });
  list.Fill(elements.size(), [&](BatchOptionRow& row, size_t i) {
    row.id = elements[i].ID;
    row.Toggle_Option->SetValue(elements[i].DefSel);
    row.Label_Option->SetText(UICommon::GetString(elements[i].String_csv_id));
  });
}

std::vector<const CCharItem*> WZ_BatchDelItemLogic::Candidates() {
  constexpr size_t kMax = 50; // in one request
  using Rank = std::tuple<int32_t, int32_t, int32_t>;
  std::vector<std::pair<Rank, const CCharItem*>> ranked;
  const Group& group = Options();
  for (const CCharItem* item : BagItems()) {
    const CItemCommon* record = CItemDetail::GetTheItemDetail().GetItemByID(item->itembaseinfo.ustItemID);
    const CCreateMaterial* material = record ? record->Material() : nullptr;
    if (!record || !group.quality->Takes(record->ustLevel)) continue;
    if (m_type == emAtchDelSkill ? !record->IsReel() : !material || material->stMaterialType != m_type) continue;
    const int32_t kind = m_type == emZhuZao   ? material->stMaterialLevel
                         : m_type == emDanYao ? material->stRestoreChildType
                                              : 0;
    if (group.kind && !group.kind->Takes(kind)) continue;
    ranked.push_back({{record->ustLevel, m_type == emDanYao ? -kind : kind, record->ustItemID}, item});
  }
  std::ranges::stable_sort(ranked, std::greater<>(), [](const auto& entry) { return entry.first; });
  std::vector<const CCharItem*> items;
  for (const auto& [rank, item] : ranked)
    if (items.size() < kMax) items.push_back(item);
  return items;
}

void WZ_BatchDelItemLogic::ShowCandidates() {
  const auto items = Candidates();
  m_listed.clear();
  for (const CCharItem* item : items) m_listed.push_back(item->itembaseinfo.nOnlyInt);
  m_ui.Panel_Listing.SetActive(true);
  m_ui.Label_Empty_Listing.SetActive(items.empty());
  FillCells(m_ui.Grid_Listing, items, ItemTips::Elsewhere);
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_Listing.GetObject());
}

void WZ_BatchDelItemLogic::Delete() {
  if (m_listed.empty()) return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_EmptyBatchDelItemListing));
  const bool sent = SendRequest<Msg_C_S_Req_Batch_Del_Items>([this](auto& msg) {
    for (size_t i = 0; i < m_listed.size(); i++) {
      const CCharItem* item = CItemBag2::GetInstance().GetItemByOnlyeID(m_listed[i]);
      if (!item) continue; // gone meanwhile
      msg.n64ItemOnlyIDs[i] = m_listed[i];
      msg.ustItemCounts[i] = item->itembaseinfo.ustItemCount;
    }
  });
  if (sent) SetVisible(false);
}

} // namespace orvane

// Slots that show an item, a hero or a treasure.
#include "engine/core/debug_custom.h"
#include "game/core/logic_common.h"
#include "game/data/map_config.h"
#include "game/slots/hero_slots.h"
#include "game/slots/hero_view.h"
#include "game/tables/client_texts.h"
#include "game/tables/hero_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/treasure_table.h"
#include "game/ui/common/ui_effect_ctrl.h"
#include "game/ui/ui_common.h"
#include "net/records/item.h"
#include "platform/ui/widgets.h"

namespace orvane {

static constexpr Color kWhite{1, 1, 1, 1}, kGray{0, 0, 0, 1};
static constexpr uint32_t kNoHeldAmount = 3; // stands for something that is only ever needed, never held

template <class T> static T* Part(SceneObject* slot, const char* name) {
  SceneObject* part = slot ? slot->Child(name) : nullptr;
  return part ? part->GetComponent<T>() : nullptr;
}

static void ShowPart(SceneObject* slot, const char* name, bool show) {
  if (SceneObject* part = slot ? slot->Child(name) : nullptr) part->SetActive(show);
}

static Label* ShowText(SceneObject* slot, const char* name, bool show, const std::string& text) {
  auto* label = Part<Label>(slot, name);
  if (!label) return nullptr;
  label->Object().SetActive(show);
  if (show) label->SetText(text);
  return label;
}

static void ShowWhiteText(SceneObject* slot, const char* name, bool show, const std::string& text) {
  Label* label = ShowText(slot, name, show, text);
  if (label && show) label->SetColor(kWhite);
}

static void ShowFrame(SceneObject* slot, const std::string& sprite, Atlas* atlas) {
  auto* frame = Part<Sprite>(slot, UICommon::s_strGround);
  if (!frame) return;
  if (atlas) frame->SetAtlas(atlas);
  frame->SetSpriteName(sprite);
  frame->Object().SetActive(!sprite.empty());
}

static void ShowQualityFrame(SceneObject* slot, int32_t quality, Atlas* atlas) {
  ShowFrame(slot, quality < 1 ? std::string() : "Icon_" + std::to_string(quality), atlas);
}

static Atlas* ComAtlas() {
  auto* atlases = IconAtlasLogic::GetInstance();
  return atlases ? atlases->GetComAtlas() : nullptr;
}

static Atlas* AtlasOf(std::string_view sprite, eAtlasShowType type) {
  auto* atlases = IconAtlasLogic::GetInstance();
  return atlases ? atlases->GetItemAtlas(sprite, type) : nullptr;
}

static Atlas* AtlasOfItem(uint16_t id) {
  auto* atlases = IconAtlasLogic::GetInstance();
  return atlases ? atlases->GetItemAtlas(id) : nullptr;
}

static void ShowIcon(SceneObject* slot, const std::string& sprite, Atlas* atlas, bool gray) {
  auto* icon = Part<Sprite>(slot, UICommon::s_strIcon);
  if (!icon) return DebugCustom::LogWarning("No slot for an icon: " + slot->Name());
  icon->SetAtlas(atlas);
  icon->SetSpriteName(sprite);
  icon->SetColor(gray ? kGray : kWhite);
  icon->Object().SetActive(true);
}

static void ShowEmptyMarks(SceneObject* slot, bool empty, bool add) {
  ShowPart(slot, UICommon::s_strNull, empty);
  ShowPart(slot, UICommon::s_strAdd, empty && add);
}

// The effect starts anew.
static void ShowQualityEffect(SceneObject* slot, int32_t quality) {
  auto* host = Part<UIEffectCtrl>(slot, UICommon::s_strTextureEffect);
  const S_QualityEff effect = CMap_Config::Instance().GetQualityEffbyLev(static_cast<uint16_t>(quality));
  if (!host) return;
  if (!effect.wstrText.empty() && host->Enabled() && host->strResName == effect.wstrText) return; // it goes on
  host->TurnOff();
  if (effect.usQualityLev == 0 || effect.wstrText.empty()) return;
  host->strResName = effect.wstrText;
  host->SetEnabled(true);
}

static const CItemCommon* FindItem(uint16_t id) {
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(id);
  if (!item) DebugCustom::LogWarning("error itemid : " + std::to_string(id));
  return item;
}

// None while there is no bag.
static std::optional<int64_t> BagCount(uint32_t id) {
  const HeroView* hero = HeroView::Get();
  return hero && hero->GetBagItems() ? std::optional(hero->GetItemCount(id)) : std::nullopt;
}

// What the hero has of an item, or of what the id stands for; none without a hero.
static std::optional<int64_t> HeldAmount(uint32_t id) {
  static constexpr struct {
    uint32_t id;
    int64_t HeroPurse::*amount;
  } kAmounts[] = {
      {1, &HeroPurse::money},           {2, &HeroPurse::silver},
      {4, &HeroPurse::potential},       {5, &HeroPurse::energy},
      {6, &HeroPurse::transfer},        {20, &HeroPurse::lotteryTickets},
      {107, &HeroPurse::wuShiPoints},   {108, &HeroPurse::shengWangPoints},
      {109, &HeroPurse::petLevelItems}, {110, &HeroPurse::petGradeItems},
  };
  const auto purse = HeroSlots::Get().purse();
  if (!purse) return std::nullopt;
  for (const auto& entry : kAmounts)
    if (entry.id == id) return (*purse).*entry.amount;
  return BagCount(id).value_or(0);
}

bool UICommon::CheckNeed(uint32_t nId, int64_t nNums) {
  const auto held = HeldAmount(nId);
  return held && (nId == kNoHeldAmount || *held >= nNums);
}

static std::string AmountText(uint32_t id, int64_t amount) {
  if (id == 1) return LogicCommon::FormatMoneyString(amount);
  if (id == 2 || id == 4) return LogicCommon::FormatCommonNumString(amount);
  return std::to_string(amount);
}

static void ShowItemCount(SceneObject* slot, uint16_t id, const ItemIcon& show) {
  const auto held = show.bShowBagCount && BagCount(id) ? HeldAmount(id) : std::nullopt;
  if (!held) {
    const std::string count = std::to_string(show.nCount);
    ShowText(slot, UICommon::s_strCount, show.bIsShowCount, show.bShowCountEx ? "X" + count : count);
    return;
  }
  const std::string needed = AmountText(id, show.nCount);
  const std::string text = id == kNoHeldAmount ? needed : AmountText(id, *held) + "/" + needed;
  ShowText(slot, UICommon::s_strCount, show.bIsShowCount, text);
  UICommon::SetTextColor(slot->Child(UICommon::s_strCount), show.eMeetColor,
                         id == kNoHeldAmount || *held >= show.nCount);
}

void UICommon::SetItemBaseIcon(SceneObject* slot, uint16_t ustItemID, const ItemIcon& show) {
  constexpr int32_t kSkillBook = 3, kShiningQuality = 4;
  const CItemCommon* item = slot ? FindItem(ustItemID) : nullptr;
  if (!item) return;
  const int32_t quality = show.nQuality ? show.nQuality : item->ustLevel;
  ShowQualityFrame(slot, quality, ComAtlas());
  ShowIcon(slot, item->strIconInItemBag, AtlasOfItem(ustItemID), show.bShowGray);
  ShowEmptyMarks(slot, item->strIconInItemBag.empty(), show.bShowAdd);
  ShowItemCount(slot, ustItemID, show);
  ShowWhiteText(slot, s_strLevel, show.bShowItemLv, std::to_string(item->stLevelReq));
  const CItemEquip* equip = item->Equip();
  ShowWhiteText(slot, s_strReqLevel, equip && (equip->IsExclusive() || show.bShowItemReqLv),
                std::to_string(equip ? equip->ustNeedWearLevel : 0));
  ShowWhiteText(slot, s_strName, show.bShowItemName, LogicCommon::GetItemColorName(ustItemID, quality));
  if ((quality < kShiningQuality && !show.bIsEffectEnable) || item->ucItemType == kSkillBook)
    ClearItemIconEffect(slot);
  else
    ShowQualityEffect(slot, quality);
  SetItemLock(slot, show.bLocked);
  SetItemSelect(slot, show.bSelected);
  SetItemActive(slot, show.bActive);
}

void UICommon::SetItemBaseIcon(SceneObject* slot, const CCharItem* pCharItem, ItemIcon show) {
  if (!slot || !pCharItem) return;
  const uint16_t id = pCharItem->itembaseinfo.ustItemID;
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(id);
  if (!item) return DebugCustom::LogError("error itemid : " + std::to_string(id));
  show.nQuality = item->IsArmour() ? pCharItem->CountAffixNum() : item->ustLevel;
  show.nCount = pCharItem->IsNull() ? 0 : pCharItem->itembaseinfo.ustItemCount;
  show.bIsShowCount &= !item->IsExclusive();
  show.bHaveGodPro = show.bActive = false;
  SetItemBaseIcon(slot, id, show);
}

void UICommon::SetItemBaseIcon(SceneObject* slot, std::string_view strIconName, int32_t nQuality,
                               eAtlasShowType eShowAtlasType, const NamedIcon& show) {
  if (!slot) return;
  ShowQualityFrame(slot, nQuality, nullptr);
  ShowIcon(slot, std::string(strIconName), AtlasOf(strIconName, eShowAtlasType), show.bShowGray);
  ShowEmptyMarks(slot, false, false);
  const bool counted = show.nCount > 0 && show.bIsShowCount;
  const std::string plus = counted && show.bShowPlusSymbol ? "+" : "";
  Label* label = ShowText(slot, s_strCount, counted || show.bShowMinusNumber, plus + std::to_string(show.nCount));
  if (label && counted && show.bShowPlusSymbol)
    label->SetColor(CColor_Configure::Instance().getColorex(CC_CHATCHN_HYPER_QUALITY_2));
  if (label && !counted && show.bShowMinusNumber)
    label->SetColor(CColor_Configure::Instance().getColorex(CC_NotMeet_Color));
  if (!show.strName.empty()) ShowWhiteText(slot, s_strName, true, QualityColorString(nQuality) + show.strName);
  auto* host = Part<UIEffectCtrl>(slot, s_strTextureEffect);
  if (!host) return;
  if (show.bIsEffectEnable)
    host->SetEnabled(true);
  else
    host->TurnOff();
}

void UICommon::SetItemBaseIcon2(SceneObject* slot, uint16_t ustItemID, int32_t nQuality, int64_t nNeedCount,
                                int64_t nRealCount, const ItemIcon& show) {
  constexpr int32_t kShiningQuality = 4;
  const CItemCommon* item = slot ? FindItem(ustItemID) : nullptr;
  if (!item) return;
  const int32_t quality = nQuality ? nQuality : item->ustLevel;
  const bool exclusiveArmour = item->IsArmour() && item->IsExclusive();
  ShowFrame(slot, quality < 2 ? std::string() : "bag_icon" + std::to_string(quality - 1), ComAtlas());
  ShowIcon(slot, item->strIconInItemBag, AtlasOfItem(ustItemID), show.bShowGray);
  ShowPart(slot, s_strNull, item->strIconInItemBag.empty());

  const auto inBag = show.bShowBagCount ? BagCount(ustItemID) : std::nullopt;
  const int64_t held = inBag.value_or(nRealCount);
  const int32_t wording = held >= nNeedCount ? eEnumType_EnoughShowCount : eEnumType_NoEnoughShowCount;
  Label* count = ShowText(slot, s_strCount, nNeedCount >= 1 && (show.bIsShowCount || !exclusiveArmour),
                          GetString(wording, held, nNeedCount));
  if (count && inBag) count->SetColor(kWhite);
  if (exclusiveArmour) ShowText(slot, s_strName, true, LogicCommon::GetItemColorName(ustItemID, quality));

  if (quality >= kShiningQuality || show.bIsEffectEnable)
    ShowQualityEffect(slot, quality);
  else
    ClearItemIconEffect(slot);
}

void UICommon::SetHeroBaseIcon(SceneObject* slot, uint16_t ustHeroID, const HeroIcon& show) {
  const CHeroPair* hero = slot ? CHeroTable::GetHeroPair(ustHeroID) : nullptr;
  if (slot && !hero) DebugCustom::LogWarning("error heroid : " + std::to_string(ustHeroID));
  if (!hero) return;
  const int32_t quality = show.nQuality ? show.nQuality : hero->m_nQuality;
  ShowQualityFrame(slot, quality, ComAtlas());
  ShowIcon(slot, hero->m_strIconFile, AtlasOf(hero->m_strIconFile, eShowType_Hero), show.bShowGray);
  ShowEmptyMarks(slot, hero->m_strIconFile.empty(), show.bShowAdd);
  if (Label* name = ShowText(slot, s_strName, true, hero->m_strName))
    name->SetColor(CColor_Configure::Instance().getColorex(CC_CHATCHN_HYPER_QUALITY_0 + quality));
  ShowText(slot, s_strLevel, true, std::to_string(show.nHeroLevel));
  if (show.bIsEffectEnable)
    ShowQualityEffect(slot, quality);
  else
    ClearItemIconEffect(slot);
  SetItemLock(slot, show.bLocked);
  SetItemSelect(slot, show.bSelected);
  SetItemActive(slot, show.bActived);
  SetItemFight(slot, show.bFight);
}

void UICommon::SetBaoWuBaseIcon(SceneObject* slot, uint16_t ustID, const TreasureIcon& show) {
  const CTreasurePair* treasure = slot ? CTreasureTable::GetTreasurePair(ustID) : nullptr;
  if (!treasure) return;
  ShowQualityFrame(slot, treasure->m_nQuality, ComAtlas());
  ShowIcon(slot, show.bDebrisIcon ? treasure->m_strDebrisIcon : treasure->m_strIcon,
           AtlasOf(treasure->m_strIcon, eShowType_Treasure), show.bShowGray);
  ShowEmptyMarks(slot, false, false);
  ShowText(slot, s_strCount, show.bIsShowCount, std::to_string(show.nCount));
  ShowWhiteText(slot, s_strName, show.bShowItemName,
                QualityColorString(treasure->m_nQuality) + treasure->m_strName + (show.bDebrisIcon ? "碎片" : ""));
}

void UICommon::SetUISpriteIcon(SceneObject* object, uint16_t ustItemID, bool bSetAtlas) {
  auto* sprite = object ? object->GetComponent<Sprite>() : nullptr;
  const CItemCommon* item = sprite ? FindItem(ustItemID) : nullptr;
  if (!item) return;
  if (bSetAtlas) sprite->SetAtlas(AtlasOfItem(ustItemID));
  sprite->SetSpriteName(item->strIconInItemBag);
}

void UICommon::ClearItemIcon(SceneObject* slot, bool bRetainBack, bool bShowAdd) {
  if (!slot) return;
  ShowFrame(slot, bRetainBack ? "Icon_1" : "", nullptr);
  ShowIcon(slot, "", nullptr, false);
  ShowEmptyMarks(slot, true, bShowAdd);
  for (const char* part : {s_strIcon, s_strCount, s_strLevel, s_strReqLevel, s_strName}) ShowPart(slot, part, false);
  ClearItemIconEffect(slot);
  for (const char* mark : {s_strLock, s_strSelect, s_strActive, s_strFight}) ShowPart(slot, mark, false);
}

void UICommon::ClearItemIconEffect(SceneObject* slot) {
  if (auto* host = Part<UIEffectCtrl>(slot, s_strTextureEffect)) host->TurnOff();
}

void UICommon::SetItemLock(SceneObject* slot, bool bLock) { ShowPart(slot, s_strLock, bLock); }
void UICommon::SetItemSelect(SceneObject* slot, bool bSelected) { ShowPart(slot, s_strSelect, bSelected); }
void UICommon::SetItemActive(SceneObject* slot, bool bActived) { ShowPart(slot, s_strActive, bActived); }
void UICommon::SetItemFight(SceneObject* slot, bool bFight) { ShowPart(slot, s_strFight, bFight); }

void UICommon::SetItemReqLv(SceneObject* slot, bool bFix) {
  SetTextColor(slot ? slot->Child(s_strReqLevel) : nullptr, eType_MeetSet1, bFix);
}

void UICommon::SetIconEnable(SceneObject* slot, bool bEnable, bool bOnlyIcon) {
  if (auto* frame = Part<Sprite>(slot, s_strGround)) frame->SetColor(bEnable || bOnlyIcon ? kWhite : kGray);
  if (auto* icon = Part<Sprite>(slot, s_strIcon)) icon->SetColor(bEnable ? kWhite : kGray);
}

} // namespace orvane

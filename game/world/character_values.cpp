// How each type of value is stored and read.
#include "game/world/character_values.h"

#include "engine/config/globle_config.h"
#include "engine/core/text.h"
#include "game/core/logic_common.h"
#include "game/data/fight_config.h"
#include "game/slots/creature_slots.h"
#include "game/tables/client_texts.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/world.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_update.h"
#include "game/world/fight/fight_info.h"

#include <algorithm>
#include <array>

namespace orvane {

using DataWeight::SStoreIntData;

static int32_t FinalOf(SStoreIntData store) { return store.GetFinalVal(); }

void CharacterValues::Init(const SCharInfoClient2& record) {
  m_charinfo = record;
  // The fight values are read from this copy and ApplyAttr changes it, so a new record has to
  // refresh it as well.
  m_sFightLV2 = record.baseinfo.fight;
  m_nOccupation = static_cast<uint8_t>(record.baseinfo.aptotic.usProfession);
  // Power left from before drops to 0, while a value below 0 stays.
  Temporary().stPower = std::min<int16_t>(Temporary().stPower, 0);
}

// Power

void CharacterValues::ChangePower(int32_t power, int16_t max) {
  // A negative maximum counts as 0, which also keeps the bounds of the clamp in order. With a
  // maximum of 100, a power of 120 is stored as 100.
  m_stPowerMax = std::max<int16_t>(max, 0);
  Temporary().stPower = static_cast<int16_t>(std::clamp<int32_t>(power, 0, m_stPowerMax));
  UIUpdate::Instance().NeedUpdateUI();
}

// Unlike ChangePower, it neither keeps the maximum nor asks the interface to update.
void CharacterValues::ChangePowerPoint(int16_t point, int16_t max) {
  Temporary().stPowerPoint = std::clamp<int16_t>(point, 0, std::max<int16_t>(max, 0));
}

void CharacterValues::CrossPower(int16_t value) {
  // A cost that the power does not cover is not taken in part: with 30 left, a cost of 40 changes
  // nothing, and the caller is not told. The local version takes no cost at all.
  if (value > 0 && value <= Temporary().stPower && !GlobleConfig::LocalVersion)
    ChangePower(Temporary().stPower - value, m_stPowerMax);
}

void CharacterValues::CheckAddPower() {
  const CSkillConfig& rules = CSkillConfig::Instance();
  // Below the opening level, or with full power, there is nothing to add.
  if (Live().ustLevel < rules.m_nXPOpenLv || Temporary().stPower == m_stPowerMax) return;
  // ChangePower cuts what goes beyond the maximum: 95 and a restore of 10 end at 100.
  if (CreatureSlots::Get().inSingleRoleFB()) ChangePower(Temporary().stPower + rules.m_nXPRestore, m_stPowerMax);
}

// Values with a rule of their own

// Whatever is more than he has heals him fully.
static void SetHp(CharacterValues& hero, int64_t value) {
  int32_t& hp = hero.Temporary().nHp;
  // With 100 left, a value of 80 is stored as it is, whereas 101 stores the final maximum.
  hp = value <= hp ? static_cast<int32_t>(value) : FinalOf(hero.m_sFightLV2.sHPMax);
}

static void SetMp(CharacterValues& hero, int64_t value) {
  // Compared in 64 bits before narrowing, so that a large value becomes the maximum instead of
  // wrapping. Unlike health, a higher value below the maximum is stored as it comes.
  hero.Temporary().nMp = static_cast<int32_t>(std::min<int64_t>(value, FinalOf(hero.m_sFightLV2.sMPMax)));
}

static int64_t VipLevel(const CharacterValues& hero) {
  // Indexed by the type of card: type 0 gives level 2, type 1 level 1, type 2 level 2 and type 3
  // level 4.
  static constexpr uint32_t kLevelOfCard[] = {2, 1, 2, 4};
  const uint32_t level = static_cast<uint32_t>(hero.Live().bIsVIP);
  const SVipCard& card = hero.m_charinfo.otherdataclient_5.sVipCard;
  // The type has to be checked before it indexes the table; a card that is not in use or has no
  // entry adds nothing.
  if (!card.bUseVipCard || card.shType >= std::size(kLevelOfCard)) return level;
  // A card can raise the level but not lower it: with a card of type 0, level 1 reads as 2 and
  // level 3 stays 3.
  return std::max(level, kLevelOfCard[card.shType]);
}

static void SetShengWangPoint(CharacterValues& hero, int64_t value) {
  int32_t& points = hero.Features().m_sShengWangShopLog.nShengWangPoint;
  // The gain has to be taken before the old number is overwritten. From 100 to 130 it is 30; a
  // later fall to 90 leaves that 30 standing.
  if (value > points) hero.m_nGainedShengWang = value - points;
  points = static_cast<int32_t>(value);
}

static void SetPetLevelupItems(CharacterValues& hero, int64_t value) {
  int64_t& items = hero.Features().nPetLevelupItemNum;
  // The same rule as for the points above, but kept in 64 bits throughout.
  if (value > items) hero.m_nGainedPetLevelup = value - items;
  items = value;
}

template <int Index> static void SetBaseAttribute(CharacterValues& hero, int64_t value) {
  // This replaces the whole store and not just nbase, so whatever else it holds falls back to its
  // default.
  hero.m_charinfo.baseinfo.BaseAttr[Index] = {.nbase = static_cast<int32_t>(value)};
}

// The rows. Types that are missing here are neither stored nor read.

namespace {

// Ties a type to its reader and its writer. Plain function pointers suffice because the lambdas
// capture nothing, and they let the table be a compile-time constant.
struct ValueRow {
  int32_t type;
  int64_t (*get)(const CharacterValues& hero) = nullptr;       // null: cannot be read
  void (*set)(CharacterValues& hero, int64_t value) = nullptr; // null: is not stored
};

} // namespace

#define READ(expression) [](const CharacterValues& hero) -> int64_t { return expression; }
// The cast takes the field's own type, so a row needs no change when its field gets another width;
// the value must fit that field.
#define STORE(place) [](CharacterValues& hero, int64_t value) { hero.place = static_cast<decltype(hero.place)>(value); }
#define STORED(type, place)                                                                                            \
  ValueRow { type, READ(hero.place), STORE(place) }
// Without a writer, since these are final results. They change when Init or ApplyAttr changes the
// fight values behind them.
#define FINAL(type, store)                                                                                             \
  ValueRow { type, READ(FinalOf(hero.m_sFightLV2.store)) }
// Reading and writing differ here: the reader gives the final value, while the writer sets the
// base.
#define BASE(type, index)                                                                                              \
  ValueRow { type, READ(FinalOf(hero.m_charinfo.baseinfo.BaseAttr[index])), SetBaseAttribute<index> }
// The last argument names the method, so attack and defence of one element come from the same
// entry of sElements.
#define ELEMENT(type, index, final)                                                                                    \
  ValueRow { type, READ(DataWeight::Element(hero.m_sFightLV2.sElements[index]).final()) }

// The order is free, because RowOf sorts the rows by type. If a type stood here twice, the later
// row would win.
static constexpr ValueRow kRows[] = {
    {TYPE_HP, READ(hero.Temporary().nHp), SetHp},
    FINAL(TYPE_HPMAX, sHPMax),
    {TYPE_MP, READ(hero.Temporary().nMp), SetMp},
    FINAL(TYPE_MPMAX, sMPMax),
    STORED(TYPE_EXP, Temporary().dwExp),
    STORED(TYPE_EXPNOTUSED, Temporary().dwExpNotUsed),
    STORED(TYPE_MONEY, Live().dwMoney),
    STORED(TYPE_Silver, Live().dwSilver),
    STORED(TYPE_GLOD, Live().dwRMBGold),
    STORED(TYPE_BINDMONEY, Live().dwBindMoney),
    STORED(TYPE_BINDSILVER, Live().dwBindSilver),
    FINAL(TYPE_PHYSICATT, sAtt),
    FINAL(TYPE_PHYSICDEF, sDef),
    FINAL(TYPE_PHYSICDEFMAX, sDef),
    BASE(TYPE_STRENGTH_LEVEL, 0),
    BASE(TYPE_CONSTITUTION_LEVEL, 1),
    BASE(TYPE_AGILITY_LEVEL, 2),
    BASE(TYPE_INTELLIGENCE_LEVEL, 3),
    BASE(TYPE_MAGIC_LEVEL, 4),
    BASE(TYPE_CHARM_LEVEL, 5),
    FINAL(TYPE_EXACT, sHitRate),
    FINAL(TYPE_DODGE, sDodgeRate),
    {TYPE_PROFESSION, nullptr, STORE(m_nOccupation)},
    FINAL(TYPE_CRITICALATTACKRATE, sCritRate),
    FINAL(TYPE_NORMALATTACKRATE, sAttSpeed),
    STORED(TYPE_LEVEL, Live().ustLevel),
    ELEMENT(Type_Element_Frost_Att, 0, GetFinal_Att),
    ELEMENT(Type_Element_Blaze_Att, 1, GetFinal_Att),
    ELEMENT(Type_Element_Thunder_Att, 2, GetFinal_Att),
    ELEMENT(Type_Element_Poison_Att, 3, GetFinal_Att),
    ELEMENT(Type_Element_Frost_Def, 0, GetFinal_Def),
    ELEMENT(Type_Element_Blaze_Def, 1, GetFinal_Def),
    ELEMENT(Type_Element_Thunder_Def, 2, GetFinal_Def),
    ELEMENT(Type_Element_Poison_Def, 3, GetFinal_Def),
    FINAL(TYPE_CRITICALATTACKMUL, sCritMul),
    FINAL(TYPE_DamDeepen, fDamDeepen),
    FINAL(TYPE_DamCut, fDamCut),
    STORED(TYPR_SKILLEXP, Temporary().dwSkillExp),
    STORED(TYPR_SKILLEXPNOTUSE, Temporary().dwSkillExpNotUsed),
    {TYPE_Pkvalue, [](const CharacterValues&) -> int64_t { return 0; }},
    {TYPE_VIPLEVEL, VipLevel, STORE(Live().bIsVIP)},
    STORED(TYPE_VIPLEVELBYRMB, Live().bIsVIP), // without what a card adds
    STORED(TYPE_GODSVALUE, Live().nValarValue),
    STORED(TYPE_BATTLEVALUE, Live().nBattleValue),
    STORED(TYPE_STAMINA, Temporary().sStamina.stValue),
    STORED(TYPE_STAMINAMAX, Temporary().sStamina.stValueMax),
    STORED(TYPE_ENERGY, Temporary().sEnergy.stValue),
    STORED(TYPE_ENERGYMAX, Temporary().sEnergy.stValueMax),
    FINAL(TYPE_EXACTVALUE, sHitValue),
    FINAL(TYPE_DODGEVALUE, sDodgeValue),
    FINAL(TYPE_COUNTERVALUE, sCounterValue),
    FINAL(TYPE_COUNTER, sCounterRate),
    FINAL(TYPE_CRITVALUE, sCritValue),
    FINAL(TYPE_CRITDEFVALUE, sCritDefValue),
    FINAL(TYPE_CRITDEF, sCritDefRate),
    STORED(TYPE_AUTOMATICEXP, Live().dwAutomaticExp),
    STORED(TYPE_AUTOMATICMONEY, Live().dwAutomaticMoney),
    STORED(TYPE_AUTOMATICPOTENTIAL, Live().dwAutomaticPotential),
    {TYPE_EXPLOIT, nullptr, STORE(Live().dwExploit)},
    STORED(TYPE_LOTTERY_TICKET, Features().m_sLotteryLog.nLotteryTicket),
    STORED(TYPE_WUSHIPOINT, Features().m_sWuShiShopLog.nWuShiPoint),
    {TYPE_SHENGWANGPOINT, READ(hero.Features().m_sShengWangShopLog.nShengWangPoint), SetShengWangPoint},
    STORED(TYPE_ACCTOTALSHENGWANGPOINT, Features().m_sShengWangShopLog.i64nAccTotalShengWangPoint),
    {TYPE_PET_LEVELUP_ITEMNUM, READ(hero.Features().nPetLevelupItemNum), SetPetLevelupItems},
    STORED(TYPE_PET_GRADELV_ITEMNUM, Features().nPetGradelvItemNum),
};

#undef READ
#undef STORE
#undef STORED
#undef FINAL
#undef BASE
#undef ELEMENT

// Looks a row up with a single index into an array that is built at compile time. Types without a
// row find null functions there, which callers must check before they call.
static ValueRow RowOf(int32_t type) {
  static constexpr auto kByType = [] {
    std::array<ValueRow, TYPE_MAX> rows{};
    // A type outside the array would stop the build, since a constant expression may not index
    // past the end.
    for (const ValueRow& row : kRows) rows[static_cast<size_t>(row.type)] = row;
    return rows;
  }();
  // Types out of range get an empty row, so callers handle them just like types that have none.
  return type >= 0 && type < TYPE_MAX ? kByType[static_cast<size_t>(type)] : ValueRow{type};
}

// The currencies take up the end of the type range. They have no rows in the table, so both
// UpdateData and GetData ask this first.
static bool IsCurrency(int32_t type) { return type >= TYPE_CharAttr_LingGuangSan && type < TYPE_MAX; }

bool CharacterValues::UpdateData(int32_t enType, int64_t dwValue, uint8_t btNoticeModel) {
  constexpr int32_t kFirstItem = 111; // stands for the first currency, the next one for the second, and so on
  // GetData returns the same marker for what cannot be read, so a failed read that is passed on
  // here does not overwrite anything.
  if (dwValue == c_noValue) return false;
  // The third currency has index 2 and item 113. The item's id travels in eight bits, which leaves
  // room up to index 144.
  const int32_t currency = enType - TYPE_CharAttr_LingGuangSan;
  if (IsCurrency(enType))
    SetCurrencyByType(currency, dwValue, static_cast<uint8_t>(kFirstItem + currency), btNoticeModel);
  else if (const auto set = RowOf(enType).set)
    set(*this, dwValue);
  // True does not prove that something was stored: a type without a writer gets here, too.
  return true;
}

int64_t CharacterValues::GetData(int32_t enType) const {
  if (IsCurrency(enType)) return GetCurrencyByType(enType - TYPE_CharAttr_LingGuangSan);
  const auto get = RowOf(enType).get;
  // TYPE_PROFESSION and TYPE_EXPLOIT, for example, can be stored but not read, and so give
  // c_noValue.
  return get ? get(*this) : c_noValue;
}

// Attributes as the server counts them

namespace {

// Leads from an attribute to the type that UpdateData stores. Several attributes may share a type:
// healing, drugs and skill costs all end in TYPE_HP.
struct AttributeRow {
  BiologyPropID attribute;
  int32_t type;
  // Where this holds, a 64-bit -1 goes on as 4294967295; where it is false, it stays -1.
  bool isUnsigned32 = true; // of the 64 bits that come, only the low half counts
};

} // namespace

static constexpr AttributeRow kAttributes[] = {
    {CharAttr_HP, TYPE_HP, false},
    {CharAttr_MP, TYPE_MP, false},
    {CharAttr_Exp, TYPE_EXP, false},
    {CharAttr_HPHeal, TYPE_HP},
    {CharAttr_HPRestoreEatDrug, TYPE_HP},
    {CharAttr_SkillHPCost, TYPE_HP},
    {CharAttr_SkillMPCost, TYPE_MP},
    {CharAttr_Profession, TYPE_PROFESSION},
    {CharAttr_Strength, TYPE_STRENGTH_LEVEL, false},
    {CharAttr_Agility, TYPE_AGILITY_LEVEL, false},
    {CharAttr_Constitution, TYPE_CONSTITUTION_LEVEL, false},
    {CharAttr_Charm, TYPE_CHARM_LEVEL, false},
    {CharAttr_SkillExp, TYPR_SKILLEXP},
    {CharAttr_Stamina, TYPE_STAMINA},
    {CharAttr_StaminaMax, TYPE_STAMINAMAX},
    {CharAttr_Energy, TYPE_ENERGY},
    {CharAttr_EnergyMax, TYPE_ENERGYMAX},
    {CharAttr_AutomaticExp, TYPE_AUTOMATICEXP},
    {CharAttr_AutomaticMoney, TYPE_AUTOMATICMONEY},
    {CharAttr_AutomaticPotential, TYPE_AUTOMATICPOTENTIAL},
    {CharAttr_Money, TYPE_MONEY},
    {CharAttr_LotteryTicket, TYPE_LOTTERY_TICKET, false},
    {CharAttr_WuShiPoint, TYPE_WUSHIPOINT, false},
    {CharAttr_ShengWangPoint, TYPE_SHENGWANGPOINT, false},
    {CharAttr_PetLevelupItemNum, TYPE_PET_LEVELUP_ITEMNUM, false},
    {CharAttr_PetGradelvItemNum, TYPE_PET_GRADELV_ITEMNUM, false},
};

// Passes one change through each place that may keep it: the currencies, the fight values and the
// types of the table. The steps do not exclude each other, so an attribute can take effect in more
// than one.
void CharacterValues::ApplyAttr(const SCharAttrChange& change) {
  const uint16_t attribute = change.ustWhichAttr;
  const int64_t value = change.data.i64Value;
  // Only the offset is carried over, so the currencies must stand in the same order in both
  // enumerations.
  if (attribute >= CharAttr_LingGuangSan && attribute <= CharAttr_ShenBingLianJing)
    UpdateData(TYPE_CharAttr_LingGuangSan + attribute - CharAttr_LingGuangSan, value, change.btNoticeModel);
  SetAttribute(m_sFightLV2, FindLV2AttrByProID(attribute), change.data);
  // Set after SetAttribute, so that for the attack speed this base has the last word.
  if (attribute == CharAttr_NormalAttackRate) m_sFightLV2.sAttSpeed.nbase = static_cast<int32_t>(value);
  for (const AttributeRow& row : kAttributes)
    if (row.attribute == attribute) UpdateData(row.type, row.isUnsigned32 ? static_cast<uint32_t>(value) : value);
}

// Currencies

void CharacterValues::SetCurrencyByType(int32_t nType, int64_t nNum, uint8_t ItemID, uint8_t btNoticeModel) {
  // Checked before the old number is read and the new one is stored, as both use this index.
  if (nType < 0 || nType >= dr_Currency_Max) return;
  // The item only lends its name to the tip. Without one, the currency is stored all the same, but
  // silently.
  if (const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(ItemID))
    UpdateData_SimpleTips(btNoticeModel, item->strItemName, WrapSub(nNum, GetCurrencyByType(nType)),
                          eEnumType_GetItemInfo, eEnumType_Tips_Simple_LostSomething);
  // Stored after the tip, which still needs the old number: from 50 to 80 it reports a gain of 30.
  Features().stCurrency.sTeamBattle.Set(nType, nNum);
}

// Shows a toast about a gain or a loss if the notice model asks for it. The sign of the difference
// picks one of the two text ids, and the text itself gets the count without a sign.
void CharacterValues::UpdateData_SimpleTips(uint8_t btNoticeModel, const std::string& strName, int64_t nDiffVal,
                                            int32_t eString_Up, int32_t eString_Down) {
  using Model = ENOTIFICATION_MODEL;
  const bool either = Model::IS_SHOW_DIFF(btNoticeModel) || Model::IS_SHOW_ALL(btNoticeModel);
  // A rise shows under the models for differences, for all and for rises, a fall under the first
  // two and the one for falls. No difference shows nothing.
  const bool shown = nDiffVal > 0   ? either || Model::IS_SHOW_UP(btNoticeModel)
                     : nDiffVal < 0 ? either || Model::IS_SHOW_DOWN(btNoticeModel)
                                    : false;
  if (!shown) return;
  const std::string& format = CString_clientTable::GetString(nDiffVal > 0 ? eString_Up : eString_Down);
  // A loss of -30 is reported as 30. Plain negation would overflow for the lowest 64-bit number,
  // hence WrapSub.
  const int64_t count = nDiffVal > 0 ? nDiffVal : WrapSub<int64_t>(0, nDiffVal);
  MessageTipsLogic::Toast(
      FormatText(format, {strName.empty() ? "Unknow" : strName, LogicCommon::FormatCommonNumString(count)}));
}

} // namespace orvane

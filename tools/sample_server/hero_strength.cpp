// Heroes' attributes, as the client foretells them.
#include "tools/sample_server/hero_strength.h"

#include "game/data/equip_values.h"
#include "game/features/heroes/skill_rules.h"
#include "game/tables/equipment_tables.h"
#include "game/tables/fate_stone_tables.h"
#include "game/tables/heavenly_book_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/meridian_tables.h"
#include "game/tables/pet_tables.h"
#include "game/tables/treasure_table.h"

#include <algorithm>
#include <span>

namespace orvane {

// What a point of a base attribute gives for each fight attribute from attack on, in per cent; heroes of other
// qualities get a share of that. The client foretells it by the same numbers, FightingLV2 in its settings.
struct Gain {
  DataWeight::SStoreIntData FightingHeroDataLV2::*store;
  int32_t from, percent;
};
constexpr Gain kGains[] = {
    {&FightingHeroDataLV2::sAttack, enumBase_BiLi, 300},  {&FightingHeroDataLV2::sDef, enumBase_NeiLi, 250},
    {&FightingHeroDataLV2::sHPMax, enumBase_GenGu, 3000}, {&FightingHeroDataLV2::sDamCut, enumBase_GenGu, 40},
    {&FightingHeroDataLV2::sHit, enumBase_BiLi, 80},      {&FightingHeroDataLV2::sDodge, enumBase_ShenFa, 80},
    {&FightingHeroDataLV2::sSpeed, enumBase_ShenFa, 40},  {&FightingHeroDataLV2::sWard, enumBase_NeiLi, 80}};
constexpr int32_t kShareOfQuality[] = {90, 90, 95, 100, 105, 110, 120};

DataWeight::SStoreIntData* StoreOf(FightingHeroDataLV2& fight, int32_t type) {
  const bool isOne = type >= eFightingLV2_sAttack && type <= eFightingLV2_sWard;
  return isOne ? &(fight.*kGains[type - eFightingLV2_sAttack].store) : nullptr;
}

static void CountOwn(TESKHeroInfo& hero) {
  FightingHeroDataLV2& fight = hero.m_FightLV2;
  for (size_t i = 0; i < std::size(kBaseAttributes); i++)
    (fight.*kBaseAttributes[i]).other_extra = hero.ustBaseAttrAddPoint[i];
  const CHero counted(hero);
  const int32_t share = kShareOfQuality[std::min<size_t>(hero.nQuality, std::size(kShareOfQuality) - 1)];
  for (const auto& [store, from, percent] : kGains) {
    const int32_t own = counted.GetBaseAttribute(from) * (percent * share / 100) / 100;
    fight.*store = {.nbase = own + hero.nLevel * 2, .auras_extra = (fight.*store).auras_extra}; // elixirs stay
  }
}

static void AddEquipment(TESKHeroInfo& hero) {
  for (const SCharItem& item : hero.vEquip) {
    if (item.IsNull()) continue;
    for (const auto& [type, gain] : GetEquipJingLianAddAttribute(
             item.itembaseinfo.ustItemID, item.equipdata.m_nIntensifyLevelES, item.CountAffixNum()))
      if (DataWeight::SStoreIntData* store = StoreOf(hero.m_FightLV2, type)) store->item_extra += gain;
    for (const SAffixAttribute& slot : item.equipdata.sEquipAffixAttribute) { // all are of fight attributes
      const auto* affix = slot.IsNull() ? nullptr : CEquipAffix_wzTable::GetEquipAffix_wzPair(slot.ustAttriID);
      DataWeight::SStoreIntData* store = affix ? StoreOf(hero.m_FightLV2, affix->AttriIndex()) : nullptr;
      if (store) store->item_extra += slot.ustAttriValue;
    }
  }
}

// All that a meridian gives: the last acupoint that was reached holds the sum, some layers give more.
static std::vector<AttributeEffect> EffectsOf(int id, const TESKCharJingMai& vein) {
  const auto* row = CHeroJingMai_wzTable::GetHeroJingMai_wzPair(id);
  if (vein.nCeng == 0 || !row) return {};
  std::vector<AttributeEffect> effects;
  const auto* point = vein.nXueWei > 0 ? CHeroXueWei_wzTable::GetXueWei(id, vein.nCeng, vein.nXueWei)
                                       : CHeroXueWei_wzTable::GetXueWei(id, vein.nCeng - 1, eCI_JingMai_XueWei);
  if (point) effects = point->m_lstTotalEffect;
  for (const auto& [layer, extra] : row->m_dictExtraEffect)
    if (layer < vein.nCeng && (layer > 0 || !point)) effects.insert(effects.end(), extra.begin(), extra.end());
  return effects;
}

static void AddMeridians(TESKHeroInfo& hero) {
  for (int id = 1; id <= eCI_JingMai_Max; id++)
    for (const AttributeEffect& effect : EffectsOf(id, hero.vJingMai[static_cast<size_t>(id - 1)])) {
      DataWeight::SStoreIntData* store = StoreOf(hero.m_FightLV2, effect.AttriIndex());
      if (effect.m_eAttriType == AttributeEffect::eType_FightAttri && store) store->other_extra += effect.m_nAttriValue;
    }
}

static void AddBook(TESKHeroInfo& hero) {
  const CTianShu_LvPair* level = CTianShu_LvTable::GetTianShu_LvPair(hero.sTianShu.byLevel);
  if (!level) return;
  hero.m_FightLV2.sAttack.other_extra += level->m_nTotalAtt + hero.sTianShu.ustAtt;
  hero.m_FightLV2.sDef.other_extra += level->m_nTotalDef + hero.sTianShu.ustDef;
  hero.m_FightLV2.sHPMax.other_extra += level->m_nTotalHp + hero.sTianShu.ustHp;
}

// Those in places that fate stones opened count only while these hold them open.
static void AddSkills(TESKHeroInfo& hero) {
  const CHero known(hero);
  for (size_t place = 0; place < hero.vCharSkill.size(); place++) {
    const TESKHeroSkillData& skill = hero.vCharSkill[place];
    const CItemSkill* row = CItemDetail::GetTheItemDetail().GetSkillByID(skill.ustSkillID);
    if (!row || (place >= CHero::c_firstFateSlot && !known.IsUnLockSkill_MingGe(row->stSkillClass))) continue;
    for (int32_t i = 0; i < 3; i++)
      if (DataWeight::SStoreIntData* store = StoreOf(hero.m_FightLV2, row->ustAddAttrIndex.Get(i)))
        store->skill_extra += WZ_SkillTool::GetMijiArrValue(skill, *row, i);
  }
}

static void AddStones(TESKHeroInfo& hero) {
  for (const SHeroMingGe& stone : hero.sMingGe) {
    const auto* row = stone.IsNull() ? nullptr : CMingGe_wzTable::GetMingGe_wzPair(stone.ustMingGeID);
    DataWeight::SStoreIntData* store = row ? StoreOf(hero.m_FightLV2, row->m_nProid) : nullptr;
    if (store) store->other_extra += row->GetProByLevel(stone.ustLevel);
  }
}

static void AddPet(TESKHeroInfo& hero, const STesk_AttributePetData& pet) {
  const PetLevelValues* const rows[] = {
      CAttributePet_Level_wzTable::GetAPetLevelCsv(pet.byAttPetCsvID, pet.stLevel),
      CAttributePet_GradeLevel_wzTable::GetAPetGradeLevelCsv(pet.byAttPetCsvID, pet.stGradeLevel)};
  for (const PetLevelValues* row : rows)
    for (const SCommonKeyValue& gain : row ? std::span(row->fightLV2Att) : std::span<const SCommonKeyValue>())
      if (DataWeight::SStoreIntData* store = StoreOf(hero.m_FightLV2, static_cast<int32_t>(gain.unKey)))
        store->other_extra += static_cast<int32_t>(gain.unValue);
}

static void AddTreasures(TESKHeroInfo& hero, const TreasureData& treasures) {
  constexpr uint16_t kToFight = 2; // others add to aptitudes
  for (const CTreasurePair& row : CTreasureTable::Rows()) {
    const SingleTreasureInfo treasure = treasures.GetTreasureInfoByIndex(row.m_nID);
    const uint8_t star = treasure.byStarLevel;
    DataWeight::SStoreIntData* store = row._nProType == kToFight ? StoreOf(hero.m_FightLV2, row._nType) : nullptr;
    const int32_t each = hero.bMain ? row.GetTreasureStarMainAddVar(star) : row.GetTreasureStarHeroAddVar(star);
    if (store) store->other_extra += each * row.GetLayers(star, treasure.nTotalExp);
  }
}

void CountAttributes(TESKHeroInfo& hero, const STesk_AttributePetData* pet, const TreasureData* treasures) {
  for (const auto add : {CountOwn, AddEquipment, AddMeridians, AddSkills, AddBook, AddStones}) add(hero);
  if (pet) AddPet(hero, *pet);
  if (treasures) AddTreasures(hero, *treasures);
}

} // namespace orvane

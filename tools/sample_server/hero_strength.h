// What a hero's strength is made of. Each thing that adds to it is a function in the list of hero_strength.cpp.
#pragma once
#include "net/records/hero.h"
#include "net/records/secret_realm.h"

namespace orvane {

// Anew, after any change; what elixirs added stays. Treasures strengthen only who stands in the line-up.
void CountAttributes(TESKHeroInfo& hero, const STesk_AttributePetData* pet = nullptr,
                     const TreasureData* treasures = nullptr);
DataWeight::SStoreIntData* StoreOf(FightingHeroDataLV2& fight, int32_t type); // eFightingLV2_…; null for others

constexpr DataWeight::SStoreIntData FightingHeroDataLV2::*kBaseAttributes[] = {
    &FightingHeroDataLV2::sBiLi, &FightingHeroDataLV2::sShenFa, &FightingHeroDataLV2::sGenGu,
    &FightingHeroDataLV2::sNeiLi};

} // namespace orvane

// The two crafts, and what their jobs give.
#include "game/features/home/craft.h"

#include "game/features/heroes/hero_net.h"
#include "game/features/reply_row.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/home.h"
#include "game/ui/window_ids/home.h"
#include "platform/single_instance.h"

#include <algorithm>

namespace orvane {

static constexpr Craft kAlchemy = {
    .kind = CraftKind::Alchemy,
    .window = eUI_WZ_Home_Alchemy,
    .word = "Alchemy",
    .skill = eLiveSkill_wz_Type::eType_LianDan,
    .mostAtOnce = 99,
    .rankText = eEnumType_WZ_AlchemyUI_Rank_desc,
    .refusals = eEnumType_WZ_Alchemy_Condition_Err1,
    .nothingText = eEnumType_WZ_LianDanShiBai,
    .rates = CLiveSkillRate::Elixir_Quality_Rate,
    .hasRates =
        [](int32_t rank) {
          return CMaterialLevelRate_Elixir_wzTable::GetMaterialLevelRate_Elixir_wzPair(rank) != nullptr;
        },
    .showsBaseRates = true,
    .start = WZ_HeroDataNet::Send_C_S_Hero_Start_Alchemy,
    .requestResult = WZ_HeroDataNet::Send_C_S_Hero_Result_Alchemy,
    .take = WZ_HeroDataNet::Send_C_S_Hero_Take_Alchemy,
};

static constexpr Craft kSmithing = {
    .kind = CraftKind::Smith,
    .window = eUI_WZ_Home_Smith,
    .word = "Smith",
    .skill = eLiveSkill_wz_Type::eType_ZhuZao,
    .mostAtOnce = 10,
    .rankText = eEnumType_WZ_SmithUI_Rank_desc,
    .refusals = eEnumType_WZ_Smith_Condition_Err1,
    .nothingText = eEnumType_WZ_DuanZaoShiBai,
    .rates = CLiveSkillRate::Equip_Quality_Rate,
    .hasRates =
        [](int32_t rank) {
          return CMaterialLevelRate_Equip_wzTable::GetMaterialLevelRate_Equip_wzPair(rank) != nullptr;
        },
    .showsBaseRates = false,
    .start = WZ_HeroDataNet::Send_C_S_Hero_Start_Smith,
    .requestResult = WZ_HeroDataNet::Send_C_S_Hero_Result_Smith,
    .take = WZ_HeroDataNet::Send_C_S_Hero_Take_Smith,
};

const Craft& CraftOf(eAllUIs window) { return window == eUI_WZ_Home_Alchemy ? kAlchemy : kSmithing; }

const Product_Smith* Craft::Job() const {
  const HeroFeatures* features = FeaturesOfHero();
  if (!features) return nullptr;
  return kind == CraftKind::Alchemy ? &features->sAlchemyPro : &features->sSmithPro;
}

// What was forged

namespace {
struct ForgedPieces {
  std::vector<SCharItem> pieces; // those with most affixes first
};
} // namespace

void KeepForgedPieces(std::span<const SCharItem> pieces) {
  auto& kept = SingleInstance<ForgedPieces>().pieces;
  kept.assign(pieces.begin(), pieces.end());
  std::erase_if(kept, [](const SCharItem& piece) { return piece.IsNull(); });
  std::ranges::stable_sort(kept, std::greater(), &SCharItem::CountAffixNum);
}

void ForgetForgedPieces() { SingleInstance<ForgedPieces>().pieces.clear(); }

// What was brewed: each quality has its own elixir.
static std::vector<CraftProduct> Elixirs(const Product_Smith& job, const CBook_Elixir_wzPair& recipe) {
  std::vector<CraftProduct> products;
  for (int32_t quality = 1; quality < 6; quality++) {
    const int64_t makes = job.ustProductItemCount.Get(quality);
    const int32_t id = recipe.m_aryQualityItemID[quality];
    if (makes == 0 || !CItemDetail::GetTheItemDetail().GetItemByID(id)) continue;
    CraftProduct& product = products.emplace_back();
    product.piece.itembaseinfo.ustItemID = static_cast<uint16_t>(id);
    product.count = makes * recipe.MadeAtOnce(quality);
  }
  return products;
}

std::vector<CraftProduct> ProductsOf(const Craft& craft) {
  std::vector<CraftProduct> products;
  if (craft.kind == CraftKind::Alchemy) {
    const Product_Smith* job = craft.Job();
    const auto* recipe = job ? CBook_Elixir_wzTable::GetBook_Elixir_wzPair(job->ustBookID) : nullptr;
    return recipe ? Elixirs(*job, *recipe) : products;
  }
  for (const SCharItem& piece : SingleInstance<ForgedPieces>().pieces) products.push_back({piece, 1, true});
  return products;
}

} // namespace orvane

// The recipes of both crafts. Each is learned from a book; one of its materials and money make one piece.
#pragma once
#include "game/ui/widget_set.h"
#include "platform/ui/label.h"

#include <cstdint>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

namespace orvane {

struct CBook_Elixir_wzPair;
struct CBook_Equip_wzPair;
struct CItemCommon;

constexpr uint16_t kMoneyItem = 1; // stands for money among the items

enum class CraftKind : uint8_t { Smith, Alchemy };

// What the books of both crafts have in common. The row of its own craft is there, the other one is null.
struct Recipe {
  CraftKind craft = CraftKind::Smith;
  int32_t id = 0, rank = 0, unlockLevel = 0, price = 0;
  uint16_t item = 0;                                                           // shown for it
  int32_t needCount = 0, needMoney = 0, needSeconds = 0, rewardExperience = 0; // of one make
  const std::vector<uint16_t>* materials = nullptr;                            // one of them is used
  const CBook_Elixir_wzPair* elixir = nullptr;
  const CBook_Equip_wzPair* equip = nullptr;

  const CItemCommon* Item() const; // null when nobody knows it
  bool IsLearned() const;
  uint16_t MaterialFor(uint16_t chosen) const; // that one, or the best if it is none of them; 0 without any
};

std::optional<Recipe> FindRecipe(CraftKind craft, int32_t id);
std::vector<Recipe> RecipesOf(CraftKind craft); // in the order of their table

int64_t MoneyOfHero();

// How much of everything the bag holds, counted once: for those who ask for hundreds of things.
class BagCounts {
public:
  BagCounts();
  int64_t Of(uint16_t id) const;

private:
  std::unordered_map<uint16_t, int64_t> m_counts;
};

// What equipment from a blueprint is. The level that it takes to wear it follows its needs, in the window's own words.
struct BlueprintTexts {
  std::string part, needs, attributes, affixes;
  int32_t wearLevel = 0;
};
std::optional<BlueprintTexts> DescribeBlueprint(const Recipe& recipe);

// What one make needs, beside what the player has.
struct RecipeNeeds : WidgetPart {
  RecipeNeeds(WidgetSet& set, const std::string& kind) // the word in their names, if there is one
      : WidgetPart(set), Label_Material1Name(set, WidgetNames::Keep("Label_" + kind + "Material1Name")),
        Label_Material1Num(set, WidgetNames::Keep("Label_" + kind + "Material1Num")),
        Label_Material2Name(set, WidgetNames::Keep("Label_" + kind + "Material2Name")),
        Label_Material2Num(set, WidgetNames::Keep("Label_" + kind + "Material2Num")) {}
  void Show(const Recipe& recipe, uint16_t material) const;

  Bound<Label> Label_Material1Name, Label_Material1Num, Label_Material2Name, Label_Material2Num;
};

} // namespace orvane

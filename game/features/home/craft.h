// Alchemy and smithing. Both work alike, in one window class: what differs stands in one description each.
#pragma once
#include "game/data/live_skill_rate.h"
#include "game/features/home/recipe.h"
#include "game/tables/live_skill_tables.h"
#include "game/ui/window_id.h"
#include "net/records/item.h"

#include <span>

namespace orvane {

struct Product_Smith;

struct Craft {
  CraftKind kind;
  eAllUIs window;
  const char* word;         // in the names of its widgets
  eLiveSkill_wz_Type skill; // by which the player's rank in it counts
  int32_t mostAtOnce;       // makes of one job
  int32_t rankText;         // client texts: what the rank is good for,
  int32_t refusals;         // the first reason not to begin,
  int32_t nothingText;      // and that nothing came of it
  const CLiveSkillRate& (*rates)();
  bool (*hasRates)(int32_t rank);
  bool showsBaseRates; // also for a rank that has none of its own
  void (*start)(int32_t recipe, int32_t material, int32_t count);
  void (*requestResult)();
  void (*take)();

  const Product_Smith* Job() const; // as the server told it last; null while there is no hero
};

const Craft& CraftOf(eAllUIs window);

// What a settled job gave. An elixir is one of its kind; a piece of equipment is that very piece.
struct CraftProduct {
  SCharItem piece;
  int64_t count = 1;
  bool isOneOfItsKind = false;
};
std::vector<CraftProduct> ProductsOf(const Craft& craft);

// The pieces come with the reply that settles the job, maybe before their window is shown.
void KeepForgedPieces(std::span<const SCharItem> pieces);
void ForgetForgedPieces();

} // namespace orvane

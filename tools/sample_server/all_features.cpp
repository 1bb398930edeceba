// The one list of what the sample server can do.
#include "tools/sample_server/feature.h"

namespace orvane {

// An X macro: it takes the name of another macro and applies it to each feature in turn. Below it
// is expanded twice, once into declarations and once into calls, so one new line here serves both.
// For a line FEATURE(Mail) some file has to define MailFeature() in namespace orvane, or the link
// fails. The order here is the order in the vector. Every line but the last ends in a backslash: a
// name added after WorldBoss needs one on the line of WorldBoss, and a // comment between the
// lines would swallow the rest of the list.
#define ORVANE_SAMPLE_FEATURES(FEATURE)                                                                                \
  FEATURE(Login)                                                                                                       \
  FEATURE(Session)                                                                                                     \
  FEATURE(Account)                                                                                                     \
  FEATURE(Arena)                                                                                                       \
  FEATURE(Bag)                                                                                                         \
  FEATURE(BagOrder)                                                                                                    \
  FEATURE(Battles)                                                                                                     \
  FEATURE(ClimbingTower)                                                                                               \
  FEATURE(Companions)                                                                                                  \
  FEATURE(Crafts)                                                                                                      \
  FEATURE(Escort)                                                                                                      \
  FEATURE(Growth)                                                                                                      \
  FEATURE(Guides)                                                                                                      \
  FEATURE(HeavenlyBook)                                                                                                \
  FEATURE(Heroes)                                                                                                      \
  FEATURE(Mail)                                                                                                        \
  FEATURE(IdleIncome)                                                                                                  \
  FEATURE(MainScreens)                                                                                                 \
  FEATURE(ManualExchange)                                                                                              \
  FEATURE(Maps)                                                                                                        \
  FEATURE(Mines)                                                                                                       \
  FEATURE(MergeBoard)                                                                                                  \
  FEATURE(PointShops)                                                                                                  \
  FEATURE(Practice)                                                                                                    \
  FEATURE(QuestMonsters)                                                                                               \
  FEATURE(Realm)                                                                                                       \
  FEATURE(RealmSeason)                                                                                                 \
  FEATURE(Recharge)                                                                                                    \
  FEATURE(Recipes)                                                                                                     \
  FEATURE(Recruits)                                                                                                    \
  FEATURE(Shops)                                                                                                       \
  FEATURE(Skills)                                                                                                      \
  FEATURE(Smelting)                                                                                                    \
  FEATURE(Talents)                                                                                                     \
  FEATURE(Talks)                                                                                                       \
  FEATURE(Tower)                                                                                                       \
  FEATURE(Travel)                                                                                                      \
  FEATURE(Treasures)                                                                                                   \
  FEATURE(Turnplate)                                                                                                   \
  FEATURE(Villagers)                                                                                                   \
  FEATURE(Weapons)                                                                                                     \
  FEATURE(Welfare)                                                                                                     \
  FEATURE(WorldBoss)

// The ## glues the name to the suffix: DECLARE(Mail) becomes "SampleFeature MailFeature();". The
// semicolon belongs in here, because the list puts nothing between its entries. These declarations
// stand in for a header per feature.
#define DECLARE(feature) SampleFeature feature##Feature();
// Expanded at namespace scope, so the functions belong to orvane and are looked for in other
// files. One that its file defines as static or in an unnamed namespace would not be found by the
// linker.
ORVANE_SAMPLE_FEATURES(DECLARE)
#undef DECLARE

const std::vector<SampleFeature>& AllSampleFeatures() {
// Here the separator is a comma, as the calls become the elements of a braced list. The one left
// over after WorldBoss is allowed there.
#define LISTED(feature) feature##Feature(),
  // Built once, on the first call, and not before main, so the feature functions run only when
  // somebody asks for the list. They are called from left to right, in the order of the macro.
  // None of them may call AllSampleFeatures itself: it would enter the initialisation of this
  // variable again while that is still going on, which is undefined.
  static const std::vector<SampleFeature> features = {ORVANE_SAMPLE_FEATURES(LISTED)};
#undef LISTED
  // The reference stays good until the program ends, and all callers share the same vector.
  return features;
}

} // namespace orvane

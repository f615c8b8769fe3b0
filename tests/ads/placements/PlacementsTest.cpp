/*
 * Checks in which order a placement runs its availability rules, where it stops, and what happens
 * when a placement, its parent or a rule is unknown. The rules made here append "placement.rule"
 * to a shared list before giving a fixed answer, so the list shows both the order and the point
 * where evaluation ended. The library has to be filled first, because the builder looks rule names
 * up while it builds a placement; the built placement then goes into the table, which answers the
 * queries.
 */
#include <climits>

#include "ads/AdsTest.h"

using namespace Modules::Advertising;
using testing::ElementsAre;

class PlacementsTest : public AdsTest {
protected:
    /// A rule that records the placements it is checked for.
    AdAvailabilityParameter Rule(const std::string& name, bool value = true, int priority = 0, AdModule module = AdModule::Interstitial) {
        // The lambda keeps copies of the name and the value, since the arguments may be
        // temporaries that are gone when it runs. The comma expression records the call first and
        // then returns value.
        return {module, name, [=, this](const std::string& placement) { return checked.push_back(placement + "." + name), value; },
                priority};
    }
    /// Checks whether the placement is available, and returns the rules checked.
    std::vector<std::string> CheckedRules(const std::string& placement, AdModule module = AdModule::Interstitial) {
        // Without this the list would still hold the rules of the previous query. The answer
        // itself goes to isAvailable.
        checked.clear();
        isAvailable = table.IsAdModuleByPlacementAvailable(module, placement);
        return checked;
    }

    AdAvailabilityParametersLib library;
    AdPlacementsController table;
    // Must stay below library and table: members are initialised in the order of declaration, and
    // the builder is made from both.
    AdPlacementBuilder builder{library, table};
    std::vector<std::string> checked;
    bool isAvailable = false;
};

TEST_F(PlacementsTest, StopsAtFirstFailingRule) {
    library.Add({Rule("late", true, INT_MAX), Rule("a"), Rule("b"), Rule("first", true, INT_MIN), Rule("no", false)});
    // Lower priorities run first, so INT_MIN leads and INT_MAX comes last. "b" and "a" both have
    // priority 0 and keep the order of this list, not that of the library.
    table.AddPlacement(builder.CreatePlacementSpec({AdModule::Interstitial, "Base", std::vector<std::string>{"late", "b", "first", "a"}}));
    table.AddPlacement(builder.CreatePlacementSpec({AdModule::Interstitial, "Own", "Base", {"no"}}));
    EXPECT_THAT(CheckedRules("Base"), ElementsAre("Base.first", "Base.b", "Base.a", "Base.late"));
    EXPECT_TRUE(isAvailable);
    // The inherited rules are checked under the name of the derived placement. "no" comes before
    // the inherited "b" and "a" of equal priority, and as it fails, those two and "late" are not
    // run.
    EXPECT_THAT(CheckedRules("Own"), ElementsAre("Own.first", "Own.no"));
    EXPECT_FALSE(isAvailable);

    ExpectLog("Update Interstitial placement no availability");
    library.Add(Rule("no", true));  // existing placements keep the old rule
    EXPECT_THAT(CheckedRules("Own"), ElementsAre("Own.first", "Own.no"));
    EXPECT_FALSE(isAvailable);
}

TEST_F(PlacementsTest, DerivedPlacementRunsBothChecks) {
    const auto check = [this](const char* name, bool value) {
        return [=, this](const std::string& placement) { return checked.push_back(placement + "." + name), value; };
    };
    table.AddPlacement({AdModule::Interstitial, "Base", {}, check("base", true)});
    table.AddPlacement(builder.CreatePlacementSpec({AdModule::Interstitial, "Own", "Base", {}, check("own", false)}));
    // The base check still runs after the own check has returned false, and its true doesn't
    // change the result.
    EXPECT_THAT(CheckedRules("Own"), ElementsAre("Own.own", "Own.base"));
    EXPECT_FALSE(isAvailable);
}

TEST_F(PlacementsTest, UnknownPlacementUsesDefaultRules) {
    for (const AdModule module : {AdModule::Interstitial, AdModule::Banner})
        table.AddPlacement({module, "Default", {Rule("rule", true, 0, module)}});
    ExpectLog("Can't find Interstitial placement for New. Default placements configuration will be used");
    EXPECT_THAT(CheckedRules("New"), ElementsAre("New.rule"));
    EXPECT_THAT(CheckedRules("Other", AdModule::Banner), ElementsAre("Other.rule"));
    // The fallback is reported once per placement: the second query for "New" uses the default
    // rules again but must log nothing.
    log.clear();
    EXPECT_THAT(CheckedRules("New"), ElementsAre("New.rule"));
    EXPECT_TRUE(log.empty());
    // No "Default" was added for this module, so there are no rules to run and the placement
    // counts as unavailable.
    ExpectLog("Can't find RewardedVideo placement for New");
    EXPECT_THAT(CheckedRules("New", AdModule::RewardedVideo), ElementsAre());
    EXPECT_FALSE(isAvailable);
}

TEST_F(PlacementsTest, ThrowsForUnknownRulesAndPlacements) {
    // Rules are looked up by module as well as by name, so a Banner rule can't be used in an
    // Interstitial placement.
    library.Add(Rule("banner", true, 0, AdModule::Banner));
    EXPECT_THROW(builder.CreatePlacementSpec({AdModule::Interstitial, "Own", std::vector<std::string>{"banner"}}),
                 Engine::KeyNotFoundError);
    EXPECT_THROW(builder.CreatePlacementSpec({AdModule::Interstitial, "Own", "Missing"}), Engine::ArgumentError);
}

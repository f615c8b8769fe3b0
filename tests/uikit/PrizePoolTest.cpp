/*
 * Hands out prizes from three named lists and checks their order, the reservations made by callers
 * and the lifetime of a returned prize. The pool is a singleton that each test fills anew in the
 * fixture's constructor, and Next turns its answers into short strings.
 */
#include "uikit/templates/PrizePoolManager.h"

#include "engine/EngineTest.h"
#include "framework/Services.h"

using namespace Engine;
using namespace Modules::UiKit;

class PrizePoolTest : public EngineTest {
protected:
    PrizePoolTest() {
        FlowKit::DataStateService::Instance();
        pool.SetPoolFromAbTest({{"a", {"a1", "a2"}}, {"b", {"b1"}}, {"c", {"c1"}}});
    }
    // Returns "-" when the pool has nothing to give. With isReceived false the prize is just
    // reserved for the caller `meta`.
    std::string Next(const std::string& meta, const std::vector<std::string>& lists, bool isReceived = true) {
        const SimplePrizeInfo* prize = pool.GetNextPrize(meta, lists, isReceived);
        return prize ? prize->Id() : "-";
    }
    PrizePoolManager& pool = PrizePoolManager::Instance();
    const std::vector<std::string> all{"a", "b", "c"};
};

TEST_F(PrizePoolTest, AlternatesBetweenListsUntilAllAreReceived) {
    std::string got;
    for (int i = 0; i < 5; ++i) got += Next("me", all) + " ";
    // Takes one prize per list in turn. After c1 the turn returns to a for a2; then all four are
    // received and the fifth call finds nothing.
    EXPECT_EQ(got, "a1 b1 c1 a2 - ");
    EXPECT_EQ(pool.GetReceivedRewards({"b", "a"}).size(), 3u);
    pool.MarkAllAsNotReceived();
    // The last prize, a2, came from list a, so the search goes on with b.
    EXPECT_EQ(Next("me", all), "b1") << "continues after the list of the last prize";
    EXPECT_EQ(Next("me", {}), "-");
    try {
        // An unknown list name is an error, while an empty selection of lists just gives no prize.
        pool.GetNextPrize("me", std::string("z"), true);
        ADD_FAILURE();
    } catch (const KeyNotFoundError& error) {
        EXPECT_EQ(error.Message(), "List z not found in prizes pool.");
    }
}

TEST_F(PrizePoolTest, ReservesOfferedPrizeForCaller) {
    EXPECT_EQ(Next("me", {"a"}, false), "a1");
    EXPECT_EQ(Next("me", {"a"}, false), "a1") << "reserved, but not received yet";
    EXPECT_EQ(Next("you", {"a"}, false), "a2");
    EXPECT_EQ(Next("third", {"a"}, false), "-");
    // A new object with the same id is enough, since prizes are matched by id and not by address.
    pool.MarkAsReceived(SimplePrizeInfo("a1"));
    EXPECT_EQ(Next("me", {"a"}, true), "-") << "a2 is reserved for another caller";
    pool.MarkAllAsNotReceived();
    // Until now "you" held a2. Taking b1 frees it, which is why "me" can get both a1 and a2 below.
    EXPECT_EQ(Next("you", {"b"}, true), "b1") << "gives up the reservation in the other list";
    EXPECT_EQ(Next("me", {"a"}, true), "a1");
    EXPECT_EQ(Next("me", {"a"}, true), "a2");
}

TEST_F(PrizePoolTest, PrizeOutlivesItsPool) {
    const SimplePrizeInfo* prize = pool.GetNextPrize("me", std::string("a"), false);
    pool.SetPoolFromAbTest({{"a", {"next", "season"}}});
    // New prizes may take over storage released with the old pool, so a dangling pointer would be
    // likely to show a different id.
    const std::vector<SimplePrizeInfo> others(2);
    EXPECT_EQ(prize->Id(), "a1") << "it is still shown, and received later";
}

/*
 * Checks curve points, polynomial roots and random picks against results worked out by hand. The
 * tests share no state and use no engine fixture. Several root checks fix the order of the results
 * as well as their values, so reordering a solver's branches can fail them even if the roots stay
 * right.
 */
#include <gmock/gmock.h>

#include <set>

#include "engine/EngineTest.h"
#include "framework/math/Bezier.h"
#include "framework/math/PolynomialFunctions.h"
#include "framework/math/StackRandomizer.h"

using namespace Engine;
using namespace Modules;
using namespace Modules::General;
using testing::ElementsAre;
using testing::FloatNear;
using testing::UnorderedElementsAre;

TEST(Bezier, IncludesEndPoint) {
    EXPECT_THAT(Bezier::GetLinearCurve({0, 0, 0}, {4, 0, 0}, 4),
                ElementsAre(Vector3(1, 0, 0), Vector3(2, 0, 0), Vector3(3, 0, 0), Vector3(4, 0, 0)));
    // Halfway along, the end points weigh 0.25 each and the pivot 0.5, so 0.25 * (2, 0, 0) + 0.5 *
    // (1, -1, 0) gives (1, -0.5, 0).
    EXPECT_EQ(Bezier::GetQuadraticCurve({0, 0, 0}, {2, 0, 0}, 1.0f, 2)[0], Vector3(1, -0.5f, 0)) << "the pivot is (1, -1, 0)";
    EXPECT_EQ(Bezier::GetQuadraticCurve({0, 0, 0}, {2, 0, 0}, -1.0f, 2)[0], Vector3(1, 0.5f, 0));
    EXPECT_EQ(Bezier::GetQuadraticCurve({0, 0, 0}, {0, 0, 2}, 1.0f, 2)[0], Vector3(0, 0, 1)) << "a line along z isn't bent";
    // Zero steps give an empty list, without even the end point.
    EXPECT_TRUE(Bezier::GetCubicCurve({0, 0, 0}, {1, 0, 0}, {0, 1, 0}, {1, 1, 0}, 0).empty());
}

TEST(Polynomial, HasExpectedRoots) {
    const auto near = [](float root) { return FloatNear(root, 2e-3f); };
    EXPECT_THAT(CubicFunction::Solutions(1, -6, 11, -6), ElementsAre(near(1), near(3), near(2)));
    // 2x^3 - 16 has one real root, and the complex pair is left out.
    EXPECT_THAT(CubicFunction::Solutions(2, 0, 0, -16), ElementsAre(near(2)));
    // This is (x - 1)^2 (x + 2): the cubic solver lists a double root once.
    EXPECT_THAT(CubicFunction::Solutions(1, 0, -3, 2), UnorderedElementsAre(near(-2), near(1)));
    EXPECT_THAT(CubicFunction::Solutions(1, 0, -3, -2), UnorderedElementsAre(near(2), near(-1)));
    EXPECT_THAT(CubicFunction::Solutions(1, -8, 21, -18), UnorderedElementsAre(near(2), near(3)));
    // Five coefficients, highest power first: x^4 - 5x^2 + 4.
    EXPECT_THAT(QuadraticFunction::Solutions(1, 0, -5, 0, 4), ElementsAre(near(2), near(-2), near(1), near(-1)));
    EXPECT_THAT(QuadraticFunction::Solutions(1, -10, 35, -50, 24), UnorderedElementsAre(near(1), near(2), near(3), near(4)));
    EXPECT_THAT(QuadraticFunction::Solutions(1, -11, 41, -61, 30), ElementsAre(near(5), near(1), near(3), near(2)));
    EXPECT_THAT(QuadraticFunction::Solutions(1, -2, 1.4f, -0.4f, 0.0384f),
                UnorderedElementsAre(near(0.2f), near(0.4f), near(0.6f), near(0.8f)));
    EXPECT_THAT(QuadraticFunction::Solutions(1, -32.5f, 391.5f, -2070, 4050), UnorderedElementsAre(near(6), near(7.5f), near(9), near(10)));
    // Unlike the cubic solver, this one lists the double root -7 twice.
    EXPECT_THAT(QuadraticFunction::Solutions(1, 23, 195, 721, 980), UnorderedElementsAre(near(-4), near(-5), near(-7), near(-7)));
}

TEST(StackRandomizer, DoesNotRepeatRecentPicks) {
    StackRandomizer randomizer(5, 3, 9);
    std::vector<int> picks;
    for (int i = 0; i < 30; ++i) picks.push_back(randomizer.GetRandomIndex());
    // Three neighbouring picks must hold 5, 6 and 7 once each, so the first full window ends at i
    // = 2.
    for (size_t i = 2; i < picks.size(); ++i)
        EXPECT_EQ(std::set<int>(picks.begin() + i - 2, picks.begin() + i + 1), (std::set<int>{5, 6, 7}));
    EXPECT_THROW(StackRandomizer(0, 3).GetRandomIndex(), ArgumentOutOfRangeError);
    EXPECT_EQ(StackRandomizer(1, 3).GetRandomIndex(), 0);
}

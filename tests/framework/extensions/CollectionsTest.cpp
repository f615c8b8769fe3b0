/*
 * Checks the collection helpers for arrays, lists, sets and grids, along with version parsing.
 * Most cases concern the edges: empty input, indices out of range, duplicates and references to
 * destroyed objects. Random choices are made predictable by passing in a function that replaces
 * the generator.
 */
#include <gmock/gmock.h>

#include <set>

#include "engine/EngineTest.h"
#include "engine/scene/SceneObject.h"
#include "framework/extensions/ArrayExtension.h"
#include "framework/extensions/BaseExtension.h"
#include "framework/extensions/HashSetExtensions.h"
#include "framework/extensions/LinkedListExtensions.h"
#include "framework/extensions/ListExtensions.h"
#include "framework/extensions/ReadOnlyListExtension.h"

using namespace Engine;
using namespace Modules::General;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

TEST(ArrayExtension, DrawsNoMoreRandomNumbersThanNeeded) {
    std::vector<std::pair<int, int>> draws;
    // Records the bounds of each draw and returns the lowest value, so the number of draws and the
    // resulting order are fixed.
    const auto factory = [&](int min, int max) {
        draws.emplace_back(min, max);
        return min;
    };
    std::vector<int> list{1};
    ArrayExtension::Shuffle(list, factory);
    EXPECT_TRUE(draws.empty());
    list = {1, 2, 3};
    ArrayExtension::Shuffle(list, factory);
    // The upper bound is exclusive, and the last draw with a single choice is skipped. Swapping
    // the last item with the first gives 3, 2, 1; swapping the middle one with the first gives 2,
    // 3, 1.
    EXPECT_THAT(draws, ElementsAre(std::pair(0, 3), std::pair(0, 2)));
    EXPECT_THAT(list, ElementsAre(2, 3, 1));
    EXPECT_EQ(ArrayExtension::RandomObject(std::vector<int>(), factory), 0);

    const std::vector<int> five{1, 2, 3, 4, 5};
    // The requested number is kept between one and the size of the list, unless the list is empty.
    EXPECT_EQ(ArrayExtension::RandomObjects(five, 0).size(), 1u);
    EXPECT_THAT(ArrayExtension::RandomObjects(five, 9), UnorderedElementsAre(1, 2, 3, 4, 5));
    EXPECT_TRUE(ArrayExtension::RandomObjects(std::vector<int>(), 2).empty());
}

TEST(ArrayExtension, AddsComparesAndFills) {
    std::vector<int> list{1, 2, 3};
    // An index beyond either end is moved to that end: 10 appends the 4, and -4 puts the 0 in
    // front. Items already present are refused.
    EXPECT_TRUE(ArrayExtension::InsertExclusive(list, 10, 4));
    EXPECT_TRUE(ArrayExtension::InsertExclusive(list, -4, 0));
    EXPECT_FALSE(ArrayExtension::AddExclusive(list, 2));
    EXPECT_THAT(list, ElementsAre(0, 1, 2, 3, 4));
    // The result holds what occurs in just one of the lists, and duplicates are kept.
    EXPECT_THAT(ArrayExtension::Diff(std::vector<int>{1, 2, 2, 3}, {3, 4}), ElementsAre(1, 2, 2, 4));
    EXPECT_THAT(ArrayExtension::RemoveAt(list, 1), ElementsAre(0, 2, 3, 4));
    // RemoveAt returns a new list, so the 1 removed above is still here. An index out of range
    // removes nothing.
    EXPECT_THAT(ArrayExtension::RemoveAt(list, 5), ElementsAre(0, 1, 2, 3, 4));
    // With the flag set, a longer list is accepted as it is. Without it, a length other than 3
    // gives a new list of zeros, not a shortened copy.
    EXPECT_EQ(ArrayExtension::EnsureLength(list, 3, true).size(), 5u);
    EXPECT_THAT(ArrayExtension::EnsureLength(list, 3), ElementsAre(0, 0, 0));
    const auto square = [](int i) { return i * i; };
    EXPECT_THAT(ArrayExtension::InitWith(list, square, 4), ElementsAre(0, 1, 4, 9));
    int visited = 0;
    // Returning true ends the loop. The list is now 0, 1, 4, 9, so the 9 is not visited.
    ArrayExtension::ForEach(list, [&](int item) { return visited = item, item == 4; });
    ArrayExtension::ForEach(list, nullptr);
    EXPECT_EQ(visited, 4);
    EXPECT_THAT(ArrayExtension::FillWith(list, 7), ElementsAre(7, 7, 7, 7));

    Grid<int> grid(2, 3);
    int order = 0;
    // The value encodes call order, x and y. 210 is the second call at (1, 0) and 502 the fifth at
    // (0, 2), so x runs fastest.
    ArrayExtension::FillWith(grid, [&](int x, int y) { return ++order * 100 + x * 10 + y; });
    EXPECT_EQ(grid(1, 0), 210);
    EXPECT_EQ(grid(0, 2), 502);

    std::vector<int> queue{5, 6};
    ListExtensions::Enqueue(queue, 7);
    EXPECT_EQ(ListExtensions::Dequeue(queue), 5);
    EXPECT_EQ(ListExtensions::Peek(queue), 6);
    queue.clear();
    EXPECT_THROW(ListExtensions::Dequeue(queue), ArgumentOutOfRangeError);
    // Last returns a default value for an empty list, whereas Dequeue throws.
    EXPECT_EQ(ListExtensions::Last(queue), 0);
    EXPECT_EQ(HashSetExtensions::ItemAtIndexLinear(std::set<int>{4, 5}, 1), 5);
    EXPECT_EQ(HashSetExtensions::ItemAtIndexLinear(std::set<int>{4, 5}, -1), 0);
    std::list<int> linked{1};
    LinkedListExtensions::AddRangeAsLast(linked, std::vector<int>{2, 3});
    EXPECT_THAT(linked, ElementsAre(1, 2, 3));
    EXPECT_TRUE(Hc::HelperClasses::ReadOnlyListExtension::Contains(std::vector<int>{1, 2}, 2));
}

TEST_F(EngineTest, ArrayExtensionIgnoresDestroyedObjects) {
    SceneObject* a = SceneObject::Create("A");
    SceneObject* b = SceneObject::Create("B");
    std::vector<Ref<SceneObject>> list{b, a};
    // The list still has two entries, but the first now refers to a destroyed object and is
    // treated like null.
    DestroyNow(b);
    EXPECT_TRUE(ArrayExtension::ArrayContains(list, a));
    EXPECT_FALSE(ArrayExtension::ArrayContains(list, b));
    EXPECT_FALSE(ArrayExtension::ArrayContains(list, Ref<SceneObject>()));
    // The destroyed entry in the first list does not count as a difference, but a null in the
    // second list does, and so does a different length.
    EXPECT_TRUE(ArrayExtension::ArrayEqual(list, std::vector<Ref<SceneObject>>{a, a}));
    EXPECT_FALSE(ArrayExtension::ArrayEqual(list, std::vector<Ref<SceneObject>>{a, nullptr}));
    EXPECT_FALSE(ArrayExtension::ArrayEqual(list, std::vector<Ref<SceneObject>>{a}));
}

TEST(BaseExtension, ParsesVersionsWithTwoToFourNumbers) {
    // A missing number ranks below an explicit zero. Parts are compared as numbers, so 9 comes
    // before 10.
    EXPECT_LT(BaseExtension::ToVersion("1.2"), BaseExtension::ToVersion("1.2.0"));
    EXPECT_LT(BaseExtension::ToVersion("1.9.3.1"), BaseExtension::ToVersion("1.10"));
    for (const char* text : {"", "1", "1.2.3.4.5", "1.x", "1.-2"}) EXPECT_THROW(BaseExtension::ToVersion(text), Error) << text;
}

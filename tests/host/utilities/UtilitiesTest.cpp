/*
 * Checks four small helpers: version numbers, a queue of configuration steps, the text form of
 * splash images and a set of disposable objects. The tests share no state. They deal mostly with
 * edge cases such as null, malformed text, errors halfway and repeated calls.
 */
#include <gmock/gmock.h>

#include "host/utilities/CompositeDisposable.h"
#include "host/utilities/ConfigurationQueue.h"
#include "host/utilities/ExtendedVersion.h"
#include "host/utilities/PlatformSplash.h"

using namespace Modules::Vessik;

// Turns an expected error into its text, so that a test can compare it. Exceptions that aren't an
// Engine::Error pass through.
static std::string MessageOf(const std::function<void()>& action) {
    try {
        action();
    } catch (const Engine::Error& error) {
        return error.Message();
    }
    return "no error";
}

TEST(ExtendedVersion, ComparesPartByPart) {
    // Parts compare as numbers, so "1.10" comes after "1.2". A missing part or another number of
    // digits still makes a difference: "1" < "1.0" < "1.00". The loops try all pairs, including
    // each version with itself, which must not be less.
    const char* ascending[] = {"1", "1.0", "1.00", "1.2", "1.2.0", "1.10", "2"};
    for (size_t a = 0; a < std::size(ascending); ++a)
        for (size_t b = 0; b < std::size(ascending); ++b)
            EXPECT_EQ(ExtendedVersion(ascending[a]) < ExtendedVersion(ascending[b]), a < b) << ascending[a] << " and " << ascending[b];
    const ExtendedVersion odd("1.01");
    // The clone has lost the leading zero of "1.01", so it is written as "1.1" and even compares
    // as greater than its source.
    EXPECT_EQ(odd.Clone().ToString(), "1.1");
    EXPECT_TRUE(odd.Clone() > odd);
    EXPECT_EQ(ExtendedVersion(" 2.3").ToString(), " 2.3");
    // Null counts as lower than any version and equal to null, but IsLess() doesn't accept it on
    // the left.
    EXPECT_EQ(odd.CompareTo(nullptr), 1);
    EXPECT_TRUE(ExtendedVersion::AreEqual(nullptr, nullptr));
    EXPECT_FALSE(ExtendedVersion::AreEqual(nullptr, &odd));
    EXPECT_THROW(ExtendedVersion::IsLess(nullptr, &odd), Engine::ArgumentNullError);
}

TEST(ExtendedVersion, ReportsInvalidVersions) {
    EXPECT_EQ(MessageOf([] { ExtendedVersion(" "); }), "Empty version string is not allowed!");
    EXPECT_EQ(MessageOf([] { ExtendedVersion("1..2"); }), "Can't parse version !");
    EXPECT_EQ(MessageOf([] { ExtendedVersion("1.-2"); }), "Negative version numbers like -2 are not allowed!");
    EXPECT_EQ(MessageOf([] { ExtendedVersion(std::vector<int>()); }), "At least one version number must be specified!");
}

// The first Process() runs action one and stops at the error of action two. The second goes on
// with action three, and the last finds nothing to do. An action is thus used up even if it
// throws, and none runs twice.
TEST(ConfigurationQueue, ContinuesAfterError) {
    ConfigurationQueue<std::vector<int>> queue;
    std::vector<int> config;
    queue.Add([](std::vector<int>& each) { each.push_back(1); });
    queue.Add([](std::vector<int>&) -> Engine::Task<> { throw Engine::Error("broken"); });
    queue.Add([](std::vector<int>& each) { return each.push_back(2), Engine::Task<>::Completed(); });
    EXPECT_THROW(queue.Process(config).Result(), Engine::Error);
    queue.Process(config).Result();
    queue.Process(config).Result();
    EXPECT_EQ(config, (std::vector<int>{1, 2}));
}

TEST(PlatformSplash, ToStringContainsSizeAndOrientation) {
    using namespace Utilities;
    using enum PlatformSplashOrientation;
    EXPECT_EQ(PlatformSplash("", "Phone", 1080, 1920, 0, Portrait).ToString(), "Phone (1080x1920, Portrait)");
    EXPECT_EQ(PlatformSplash("", "Phone", 0, Landscape).ToString(), "Phone (Landscape)");
    // Universal is left out of the text, and without a size only the name and its space remain.
    EXPECT_EQ(PlatformSplash("", "Phone", 0, Universal).ToString(), "Phone ");
    EXPECT_EQ(PlatformSplash("", "", 512, 512, 0, Universal).ToString(), "(512x512)");
}

TEST(CompositeDisposable, DisposesInOrderAndOnce) {
    struct Item : Foundation::Ioc::IDisposable {
        Item(int number, std::vector<int>& disposed) : number(number), disposed(disposed) {}
        int number;
        // Refers to the test's vector, which is declared before the set and so outlives the items.
        std::vector<int>& disposed;
        void Dispose() override { disposed.push_back(number); }
    };
    std::vector<int> disposed;
    CompositeDisposable set;
    const auto second = std::make_shared<Item>(2, disposed);
    set.Add(std::make_shared<Item>(1, disposed));
    set.Add(second);
    set.Add(std::make_shared<Item>(3, disposed));
    set.Add(nullptr);
    // Remove() takes the item out without disposing it, which is why 2 is missing from the final
    // list.
    EXPECT_TRUE(set.Remove(second));
    EXPECT_FALSE(set.Remove(second) || set.Remove(nullptr) || set.Contains(second));
    std::vector<CompositeDisposable::Item> copy(3);
    // Fills places 1 and 2 and leaves place 0 alone. The null from above wasn't stored, or three
    // items wouldn't fit; from index 2 on, there is room for only one of the two.
    set.CopyTo(copy, 1);
    EXPECT_THAT(copy, testing::ElementsAre(nullptr, *set.begin(), *std::prev(set.end())));
    EXPECT_THROW(set.CopyTo(copy, 2), Engine::ArgumentError);
    set.Dispose();
    set.Dispose();
    EXPECT_EQ(disposed, (std::vector<int>{1, 3}));
    EXPECT_THROW(set.Count(), Engine::ObjectDisposedError);
}

/*
 * Exercises how single instances come into being: created on demand, found in the scene, or loaded
 * from a file with default values as the fallback. It also covers the cache of one-time callbacks.
 * Lifetime is the main concern, so the tests destroy instances or reset static state between
 * lookups.
 */
#include "engine/EngineTest.h"
#include "engine/base/Statics.h"
#include "framework/singletons/CallbackCache.h"
#include "framework/singletons/ScriptableSingleton.h"
#include "framework/singletons/SingletonSceneBehaviour.h"

using namespace Engine;
using namespace Modules::General;

// In a named namespace, since the JSON below refers to these classes by name.
namespace SingletonsTest {

struct TestManager : SingletonSceneBehaviour<TestManager> {
    REFLECT(TestManager, Component)
};
struct TestSettings : ScriptableSingleton<TestSettings> {
    int volume = 3;
    REFLECT(TestSettings, ScriptableSingleton<TestSettings>, volume)  // the same as Asset, the next class with a REFLECT
};

}  // namespace SingletonsTest
using namespace SingletonsTest;

class SingletonTest : public EngineTest {};

TEST_F(SingletonTest, IsCreatedOnceButNotAfterDestruction) {
    EXPECT_EQ(TestManager::InstanceIfExist(), nullptr);
    // Expected log texts are announced before the step that causes them.
    ExpectLog("Create singleton : TestManager");
    TestManager* created = TestManager::Instance();
    ASSERT_NE(created, nullptr);
    // An instance created on demand is placed under a common parent object.
    EXPECT_EQ(created->GetTransform().Parent()->Owner().Name(), "AutoSingletons");
    EXPECT_EQ(TestManager::Instance(), created);

    ExpectLog("More than one awake of SingletonSceneBehaviour TestManager");
    SceneObject* second = SceneObject::Create("Second");
    // The second component causes the message but doesn't take over from the first.
    second->AddComponent<TestManager>();
    EXPECT_EQ(TestManager::Instance(), created);
    DestroyNow(second);
    DestroyNow(&created->Owner());
    // Once the instance was destroyed, a lookup gives null instead of creating another, which
    // could otherwise happen while a scene is being torn down.
    EXPECT_EQ(TestManager::Instance(), nullptr);
}

TEST_F(SingletonTest, UsesExistingComponentInScene) {
    auto* placed = SceneObject::Create("Placed")->AddComponent<TestManager>();
    EXPECT_EQ(TestManager::Instance(), placed);
}

TEST_F(SingletonTest, LoadsSettingsFromFileOrUsesDefaults) {
    EXPECT_FALSE(TestSettings::DoesInstanceExist());
    ExpectLog("No instance of TestSettings found, using default values");
    EXPECT_EQ(TestSettings::Instance().volume, 3);
    EXPECT_EQ(&TestSettings::Instance(), &TestSettings::Instance());
    // Instance() has run three times by now, yet the defaults were announced once, since the
    // object is kept.
    EXPECT_EQ(std::count_if(log.begin(), log.end(), [](const auto& text) { return text.find("No instance") != text.npos; }), 1);

    // Drops the kept default object; without this the file written next would have no effect.
    Statics::ResetAll();
    WriteContent("TestSettings.json", R"({ "class": "SingletonsTest.TestSettings", "volume": 7 })");
    EXPECT_TRUE(TestSettings::DoesInstanceExist());
    EXPECT_EQ(TestSettings::Instance().volume, 7);
}

TEST(CallbackCache, CallsEachWaitingCallbackOnce) {
    CallbackCache<int> cache;
    int sum = 0;
    const Delegate<void(int)> add = [&](int value) { sum += value; };
    cache.AddCallback("key", add);
    // The same callback under the same key is merged, so the sum becomes 5 and not 10.
    cache.AddCallback("key", add);
    EXPECT_TRUE(cache.Call("key", 5));
    EXPECT_FALSE(cache.Call("key", 5));
    EXPECT_EQ(sum, 5);

    // The entry has to leave the cache before its callback runs. Otherwise the callback added here
    // could be removed along with it, and the sum would stay at 5 instead of reaching 7.
    cache.AddCallback("key", [&](int) { cache.AddCallback("key", add); });
    cache.Call("key", 1);
    EXPECT_TRUE(cache.Call("key", 2)) << "callbacks may add others";
    EXPECT_EQ(sum, 7);
}

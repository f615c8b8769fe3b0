/*
 * Follows a few objects through the pool: taken, returned, taken again, destroyed from outside and
 * finally handed out through a group. The steps build on each other, since CreatedCount() and the
 * restore counter carry over from one to the next.
 */
#include "engine/EngineTest.h"
#include "engine/scene/Scene.h"
#include "framework/pool/PoolManager.h"

using namespace Engine;
using Modules::General::Pool::IPoolRestorable;
using Modules::General::Pool::PoolManager;
using Modules::General::Pool::UnitGroup;

namespace Sample {

class Ball : public Component, public IPoolRestorable {
public:
    // Counts the calls of Restore(), to show that returning an object twice runs the hook once.
    int restored = 0;
    void Restore() override { ++restored; }
    REFLECT(Ball, Component)
};

}  // namespace Sample

TEST_F(EngineTest, PoolReusesReturnedObjects) {
    SceneObject* original = SceneObject::Create("Ball");
    original->AddComponent<Sample::Ball>();
    auto& pool = PoolManager::Instance().Pool();
    SceneObject* first = pool.TakeSceneObject(original);
    SceneObject* second = pool.TakeSceneObject(original);
    EXPECT_NE(first, second);
    EXPECT_EQ(pool.CreatedCount(), 2);

    EXPECT_TRUE(pool.Restore(first));
    // A second return still succeeds but has no effect, hence the counter stays at 1.
    EXPECT_TRUE(pool.Restore(first));
    EXPECT_EQ(first->GetComponent<Sample::Ball>()->restored, 1);
    EXPECT_FALSE(first->IsActiveInHierarchy());
    // The template was not created by the pool, so it can't be returned to it.
    EXPECT_FALSE(pool.Restore(original));
    EXPECT_EQ(pool.TakeSceneObject(original), first);
    EXPECT_TRUE(first->IsActiveInHierarchy());

    // As after a change of scenes, which destroys the pool's own objects as well.
    pool.Restore(first);
    // The returned object dies here while the pool may still list it; the next take must notice
    // this and create a third object.
    for (SceneObject* root : Scene::Roots())
        if (root != original) DestroyNow(root);
    SceneObject* third = pool.TakeSceneObject(original);
    ASSERT_TRUE(third);
    EXPECT_TRUE(third->IsAlive());
    EXPECT_EQ(pool.CreatedCount(), 3);
    EXPECT_EQ(pool.TakeSceneObject(nullptr), nullptr);

    UnitGroup group(pool);
    group.SetTemplate(original);
    const auto* ball = group.TakeUnit<Sample::Ball>();
    ASSERT_TRUE(ball);
    EXPECT_TRUE(pool.Restore(ball));
    // The unit was returned through its component, and the group gets the same one back.
    EXPECT_EQ(group.TakeUnit<Sample::Ball>(), ball);
    ExpectLog("You can't reset the template!");
    group.SetTemplate(original);
}

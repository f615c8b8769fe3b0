/*
 * Follows a boss through its level: the leap away before the first shot, the fall back into the
 * range, the shots that stick to it and its break-up. Boss() returns the one that the running
 * level made, while Make() builds one from the data of a chosen boss level. The tests take the
 * place of the shooting code: Shoot() assembles a shot, and Hit() lowers the health and then
 * raises the event to which the boss reacts. Results are read from transforms, bounds and
 * components after some time has run.
 */
#include "engine/animation/Animator.h"
#include "engine/base/Ease.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Rigidbody.h"
#include "engine/render/Decal.h"
#include "engine/render/MeshRenderer.h"
#include "game/DataHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/boss/BossModeTargetsFactory.h"
#include "game/boss/BossTargetAimZones.h"
#include "game/boss/BossTargetAnimation.h"
#include "game/grinding/GrindableRoot.h"
#include "game/levels/ILevelData.h"
#include "game/shooting/CannonShot.h"
#include "game/shooting/CannonShotPhysics.h"
#include "game/targets/TargetsTest.h"

class BossTargetTest : public TargetsTest {
protected:
    BossTargetTest() : level(Start(LevelType::Boss)) {}

    /// Starts the shooting range and returns its boss.
    TargetDef& Boss() {
        level.ShootingGalleryController()->SetEnabled(true);
        RunFrames(2);
        return *level.ShootingGalleryController()->TargetsInfo()->GetTargetById(0);
    }

    // The index must belong to a level with boss data, as the cast isn't checked. The boss stands
    // at the running level's anchors and stays in the scene until the caller destroys it.
    TargetDef& Make(int index) {
        auto* data = dynamic_cast<Data::IBossLevelData*>(Data::DataHub::Instance().Levels()->Get(LevelType::Boss, index));
        BossModeTargetsFactory factory(hub.AssetServices().Target(), *data, *LevelControllerExtension::GetAnchors(level));
        return *factory.CreateTargets()->Targets()[0];
    }
    /// Creates a long shot that flies down the range, with its tip at that point.
    CannonShot& Shoot(const Vector3& tip) {
        SceneObject* object = SceneObject::Create("Shape");
        object->GetTransform().SetPositionAndRotation(tip, Euler(-90, 0, 0));
        // The box spans y from -3 to 0, which puts the tip at the object's origin. The turn by -90
        // degrees points local up to -z, down the range.
        object->AddComponent<BoxCollider>()->SetBox({0, -1.5f, 0}, {0.8f, 3, 0.8f});
        ShotPhysicsFactory::Create<CannonShotPhysics>(*object->AddComponent<GrindableRoot>(), level.GetTransform());
        return *object->AddComponent<CannonShot>();
    }
    // Health drops first because what is left decides between the two events. The hit info points
    // to a local, so it is valid only while the event is being raised. A failed assertion leaves
    // this method but not the calling test.
    void Hit(TargetDef& boss, CannonShot& shot, float damage) {
        boss.DecreaseHealth(damage);
        const auto hit = CannonShot::TryFindGrindableHit(shot.GetTransform(), boss);
        ASSERT_TRUE(hit);
        const ShootGrindableHitInfo info{&shot, &boss, &*hit};
        if (boss.Health() > 0) events.ShootEvents().DamageTarget(info);
        else events.ShootEvents().DestroyTarget(info);
    }

    LevelController& level;
    IGameEventService& events = hub.GameEventService();
};

TEST_F(BossTargetTest, EveryAimPointHitsBody) {
    for (int index = 0; index < 3; ++index) {
        TargetDef& boss = Make(index);
        const auto* zones = boss.GetComponentInChildren<BossTargetAimZones>();
        for (const AimZone zone : EnumValues<AimZone>()) {
            // The zone None never enters the loop; each other zone is tried at 24 angles.
            for (int angle = 0; zone != AimZone::None && angle < 360; angle += 15) {
                const Vector3 point = zones->GetPoint(zone, static_cast<float>(angle));
                // Starts 30 units in front of the point and looks down the range. The first
                // collider met must be the boss's, so a point beside the body fails.
                const auto hit = Physics::Raycast(point + Vector3(0, 0, 30), -Forward);
                EXPECT_TRUE(hit && hit->collider->GetComponentInParent<TargetDef>() == &boss)
                    << index << " " << EnumName(zone) << " " << angle;
            }
        }
        // Destruction needs a frame; a boss still standing there could catch the next one's rays.
        Destroy(&boss.Owner());
        RunFrames(1);
    }
}

TEST_F(BossTargetTest, LeavesBeforeFirstShotAndFallsIntoRange) {
    TargetDef& boss = Boss();
    int landings = 0;
    events.BossEvents().TargetFallDownEnded.Add([&] { ++landings; });
    const auto* body = boss.GetComponentInChildren<MeshRenderer>();
    RunFrames(2);
    EXPECT_LT(body->Bounds().Min().y, 0.5f);
    events.GrindEvents().BeginMovingGrindableToCannon(0.5f, Ease::Linear);
    Run(1);
    EXPECT_GT(body->Bounds().Min().y, 30);
    events.BossEvents().BeginTargetFallDown();
    Run(2);
    EXPECT_LT(body->Bounds().Min().y, 0.5f);
    EXPECT_EQ(landings, 1);
    events.GrindEvents().BeginMovingGrindableToCannon(0.5f, Ease::Linear);  // it stays for later shots
    Run(1);
    EXPECT_LT(body->Bounds().Min().y, 0.5f);
}

TEST_F(BossTargetTest, ShotsStickToBodyUntilItBreaks) {
    TargetDef& boss = Boss();
    RunFrames(2);
    const Transform* rotateRoot = boss.GetComponent<BossTargetAnimation>()->RotateRoot();
    events.ShootEvents().FinishAim({0, AimZone::Green});
    CannonShot& first = Shoot({1.2f, 5, -44});
    CannonShot& second = Shoot({-1.2f, 7, -44});
    Hit(boss, first, 0.3f);
    Hit(boss, second, 0.3f);
    for (CannonShot* shot : {&first, &second}) {
        const Transform* physics = &CannonShotExtension::GetShotPhysics(*shot)->Transform();
        // Each shot gets a parent of its own below the rotating root, hence the two steps up.
        EXPECT_EQ(physics->Parent()->Parent(), rotateRoot);
        EXPECT_EQ(physics->Parent()->Owner().Name(), physics->Owner().Name() + "_parent");
        EXPECT_FALSE(shot->GetComponent<Collider>()->IsEnabled());
    }
    EXPECT_GE(boss.GetComponentsInChildren<Decal>().size(), 2u);  // on the body, and on the face if that is near enough
    Run(0.05);
    // The root that carries the stuck shots changes its scale, so they follow the body's reaction
    // to the hit.
    EXPECT_NE(rotateRoot->LocalScale().x, 1);

    // Takes all the health that is left, so Hit raises the destroy event. The earlier shots must
    // then hang below a Rigidbody and move with it.
    Hit(boss, Shoot({0, 6, -44}), 1);
    for (CannonShot* shot : {&first, &second}) EXPECT_TRUE(shot->GetTransform().Parent()->Parent()->GetComponent<Rigidbody>());
    EXPECT_FALSE(boss.GetComponent<Animator>()->IsEnabled());
    Run(1);
}

TEST_F(BossTargetTest, ReportsApproachingShotOnce) {
    TargetDef& boss = Boss();
    std::vector<float> distances;
    events.ShootEvents().TargetApproaching.Add([&](const TargetApproachingInfo& info) {
        EXPECT_EQ(info.TargetDef, &boss);
        distances.push_back(info.Distance);
    });
    Transform& physics = CannonShotExtension::GetShotPhysics(Shoot({0, 6, -20}))->Transform();
    // 20 steps of 0.9 bring the shot from z = -20 to -38. The accepted distances, 4 to 10, span
    // more than six steps, so a report in each frame would be noticed.
    for (int i = 0; i < 20; ++i) {
        physics.Translate({0, 0, -0.9f}, Space::World);
        RunFrames(1);
    }
    ASSERT_EQ(distances.size(), 1u);
    EXPECT_GT(distances[0], 4);
    EXPECT_LT(distances[0], 10);
}

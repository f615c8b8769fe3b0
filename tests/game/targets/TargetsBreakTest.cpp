/*
 * Damages single targets placed by hand and checks the health reports, the pieces and what
 * remains. Make() creates a target on the fixture's floor, and Hit() stands in for a shot by
 * lowering the health and raising the matching event. Pieces are found as Rigidbody components,
 * which an unhurt target doesn't have. Rays and sphere casts show whether a target can still be
 * hit, and running time shows where its pieces go.
 */
#include "engine/cutting/FractureGeometry.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/Rigidbody.h"
#include "engine/render/MeshRenderer.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/base/Paths.h"
#include "game/base/TargetTypeExtension.h"
#include "game/shooting/KeyBoxContainer.h"
#include "game/shooting/KeysProgressController.h"
#include "game/targets/TargetLabel.h"
#include "game/targets/TargetsTest.h"

class TargetsBreakTest : public TargetsTest {
protected:
    TargetsBreakTest() {
        SceneObject* floor = SceneObject::Create("Floor");
        // Centred at y = -1 and 2 high, so its top is at y = 0, where the targets stand.
        floor->AddComponent<BoxCollider>()->SetBox({0, -1, 0}, {200, 2, 200});
    }

    // With the default health of 1, a hit of 0.5 only cracks the target and a hit of 1 destroys
    // it.
    TargetDef* Make(TargetType type, float health = 1, const Vector3& position = Vector3(0)) {
        SceneObject* object = hub.AssetServices().Target().InstantiateTarget(type, nullptr);
        object->GetTransform().SetPosition(position);
        auto* target = object->AddComponent<TargetDef>();
        target->Initialize(0, type, health, false, 10, {});
        return target;
    }
    // The health must change before the choice of event. Neither a shot nor a hit point is passed,
    // so whatever reacts has to manage without them.
    void Hit(TargetDef& target, float damage) {
        target.DecreaseHealth(damage);
        ShootEvents& events = hub.GameEventService().ShootEvents();
        if (target.Health() > 0) events.DamageTarget({nullptr, &target, nullptr});
        else events.DestroyTarget({nullptr, &target, nullptr});
    }
    static std::vector<Rigidbody*> PiecesOf(const TargetDef& target) { return target.GetComponentsInChildren<Rigidbody>(); }
};

TEST_F(TargetsBreakTest, ReportsHealthOnlyWhenItDrops) {
    TargetDef& target = *Make(TargetType::Common_Vase_Red, 0.2f);
    std::vector<float> before;
    target.HealthChanged.Add([&](TargetDef*, float previous) { before.push_back(previous); });
    target.DecreaseHealth(0);
    EXPECT_FALSE(target.WasHealthDecreasedToZero());
    // Only 0.2 is left, so the health stops at 0 and 0.2 is reported as the previous value. The
    // second call finds nothing to take and must stay silent.
    target.DecreaseHealth(0.3f);
    target.DecreaseHealth(0.3f);
    EXPECT_EQ(target.Health(), 0);
    EXPECT_TRUE(target.WasHealthDecreasedToZero());
    EXPECT_EQ(before, std::vector{0.2f});
}

TEST_F(TargetsBreakTest, DamageCracksTargetAndDestructionShattersIt) {
    TargetDef& target = *Make(TargetType::Common_Vase_Red);
    TargetDef& other = *Make(TargetType::Common_PiggyBank, 1, {8, 0, 0});
    RunFrames(2);
    Hit(target, 0.5f);
    // The event reaches listeners of all targets, so each has to check that it is the one meant.
    EXPECT_TRUE(PiecesOf(other).empty());
    const std::vector<Rigidbody*> pieces = PiecesOf(target);
    ASSERT_GE(pieces.size(), 12u);
    // Pieces 0, 2, 4 and so on stay in place, while 1, 3, 5 and so on come loose.
    for (size_t i = 0; i < pieces.size(); ++i) EXPECT_EQ(pieces[i]->IsKinematic(), i % 2 == 0) << i;
    // It can be hit again on its surface, but not on its loose pieces.
    const auto surface = Physics::Raycast({0, 1.2f, -10}, Forward);
    ASSERT_TRUE(surface);
    // A collider without a body belongs to no piece, so the ray met the target's own surface.
    EXPECT_FALSE(surface->collider->Body());
    EXPECT_EQ(surface->collider->GetComponentInParent<TargetDef>(), &target);

    Hit(target, 1);
    Run(0.25);
    // Destruction must release the pieces made by the first hit rather than cut new ones. The
    // comparison includes their order.
    EXPECT_EQ(PiecesOf(target), pieces);
    float farthest = 0;
    for (const Rigidbody* piece : pieces) farthest = std::max(farthest, glm::length(piece->GetTransform().Position()));
    EXPECT_GT(farthest, 2.5f);
    EXPECT_FALSE(Physics::Raycast({0, 1.2f, -10}, Forward));  // it no longer blocks the next target
}

/// Every target must have a surface at the height of the shots, and break into pieces that fall.
TEST_F(TargetsBreakTest, EveryTargetCanBeHitAndBreaks) {
    for (const TargetType type : EnumValues<TargetType>()) {
        if (type == TargetType::None || TargetTypeExtension::GetTypeSet(type) == TargetTypeSet::Boss) continue;
        TargetDef& target = *Make(type);
        const std::string name = EnumName(type);
        const auto hit = Physics::SphereCast({0, 1.6f, -10}, 0.5f, Forward);
        ASSERT_TRUE(hit) << name;
        EXPECT_EQ(hit->collider->GetComponentInParent<TargetDef>(), &target) << name;
        // The sphere starts at z = -10, so its centre must get past z = -3 before it touches
        // anything.
        EXPECT_GT(hit->distance, 7) << name;
        EXPECT_TRUE(type == TargetType::Surprise_Key || target.GetComponentInChildren<TargetLabel>()) << name;

        RunFrames(1);
        Hit(target, 1);
        // A bare key is collected instead of broken, so it has no pieces to count.
        if (type != TargetType::Surprise_Key) {
            const std::vector<Rigidbody*> pieces = PiecesOf(target);
            EXPECT_GE(pieces.size(), 10u) << name;
            EXPECT_LE(pieces.size(), 60u) << name;
            Run(3);
            for (const Rigidbody* piece : pieces) EXPECT_LT(piece->CenterOfMass().y, 3.2f) << name;
        }
        // The next target takes the same place, and the sphere must not meet this one there.
        Destroy(&target.Owner());
        RunFrames(1);
    }
}

TEST_F(TargetsBreakTest, KeyRemainsWhenBoxBreaks) {
    TargetDef& box = *Make(TargetType::Surprise_KeyBox);
    RunFrames(1);
    Hit(box, 1);
    Run(1);
    const auto* container = box.GetComponent<KeyBoxContainer>();
    ASSERT_TRUE(container && container->Key() && container->KeyVfx());
    const auto* key = container->Key()->GetComponent<MeshRenderer>();
    EXPECT_TRUE(key->IsRunning() && key->Owner().IsActiveInHierarchy());
    // After a second, the key must still float instead of lying among the pieces.
    EXPECT_GT(key->Bounds().center.y, 1);
}

TEST_F(TargetsBreakTest, FloatingKeyBobsUntilCollected) {
    TargetDef& key = *Make(TargetType::Surprise_Key);
    const auto* model = key.GetComponentInChildren<MeshRenderer>();
    // Read before any frame has run, so it is the height at which the bobbing starts.
    const float low = model->GetTransform().Position().y;
    Run(0.5);
    EXPECT_GT(model->GetTransform().Position().y, low + 0.3f);
    Hit(key, 1);
    Run(0.1);
    // The model is switched off but not destroyed, so the pointer remains valid.
    EXPECT_FALSE(model->IsRunning());
    EXPECT_GT(key.GetComponentInChildren<ParticleSystem>()->Count(), 0u);
}

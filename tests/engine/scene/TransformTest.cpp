/*
 * Checks that rotations, changes of parent and LookAt agree with what is visible when negative
 * scales mirror an object. A prop hangs on an arm, which is mirrored itself, below a figure of
 * varying scale; it is dropped and picked up, and a point on it must not move.
 */
#include "engine/EngineTest.h"
#include "engine/scene/SceneObject.h"

using namespace Engine;

class TransformTest : public EngineTest {};

TEST_F(TransformTest, RotationsBelowMirroredObjectsMatchWhatIsVisible) {
    // With the arm's own negative axis these make 1, 2, 3 and 4 negative axes. An odd number
    // mirrors the prop, an even one doesn't. The size is equal on all axes, because unequal scales
    // would shear rotated children.
    for (const Vector3& mirror : {Vector3(1), Vector3(-1, 1, 1), Vector3(-2, -2, 2), Vector3(-1)}) {
        SCOPED_TRACE(fmt::format("{} {} {}", mirror.x, mirror.y, mirror.z));
        Transform& figure = SceneObject::Create("Figure")->GetTransform();
        figure.SetLocalEulerAngles({0, 0, 20});
        figure.SetLocalScale(mirror);
        Transform& arm = SceneObject::Create("Arm", &figure)->GetTransform();
        arm.SetLocalEulerAngles({30, 50, 0});
        arm.SetLocalScale({1, -1, 1});
        Transform& prop = SceneObject::Create("Prop", &arm)->GetTransform();
        prop.SetLocalEulerAngles({10, 40, 70});

        const Vector3 tip = prop.TransformPoint({0.3f, 0.6f, 1});
        prop.SetParent(nullptr);
        EXPECT_NEAR(glm::distance(prop.TransformPoint({0.3f, 0.6f, 1}), tip), 0, 1e-4f) << "dropped";
        prop.SetParent(&arm);
        EXPECT_NEAR(glm::distance(prop.TransformPoint({0.3f, 0.6f, 1}), tip), 0, 1e-4f) << "picked up";
        prop.LookAt({5, 6, 7});
        EXPECT_NEAR(Angle(prop.Forward(), Vector3(5, 6, 7)), 0, 0.1f);
        // Absolute values, because a mirrored prop may show its forward axis the opposite way
        // round. The angle ignores the length, so the figure's scale doesn't matter.
        EXPECT_NEAR(Angle(glm::abs(prop.TransformVector(Forward)), Vector3(5, 6, 7)), 0, 0.1f);
    }
}

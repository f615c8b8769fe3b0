/*
 * Pins down the conventions of the vector, rotation and curve functions: axis directions, angle
 * signs, clamping and behaviour at the ends.
 */
#include <gtest/gtest.h>

#include "engine/base/Curve.h"

using namespace Engine;

static void ExpectNear(const Vector3& a, const Vector3& b, float tolerance = 1e-4f) {
    EXPECT_LT(glm::distance(a, b), tolerance) << a.x << " " << a.y << " " << a.z;
}

TEST(Space, IsLeftHandedWithAnglesInDegrees) {
    ExpectNear(Euler(0, 90, 0) * Forward, Right);
    ExpectNear(Euler(90, 0, 0) * Forward, -Up);  // a positive pitch looks down
    ExpectNear(Euler(0, 0, 90) * Right, Up);
    ExpectNear(EulerAngles(Slerp(Euler(50, 0, 0), Euler(50, 90, 0), 0.5f)), {50, 45, 0}, 1e-3f);
    // Different angles can describe one rotation, above all at a pitch of 90 or -90, so the
    // rotations are compared, not the angles.
    for (const Vector3& angles :
         {Vector3(50, 45, 0), Vector3(350, 10, 20), Vector3(-30, 190, 300), Vector3(90, 30, 0), Vector3(-90, 30, 0)})
        EXPECT_LT(Angle(Euler(EulerAngles(Euler(angles))), Euler(angles)), 0.1f) << angles.x;
    ExpectNear(LookRotation({1, 0, 1}) * Forward, Normalized({1, 0, 1}));
    ExpectNear(LookRotation({0, 1, 0}) * Forward, Up);
    EXPECT_NEAR(SignedAngle(Forward, Right, Up), 90, 1e-3);
}

TEST(Interpolation, IsExactAtBothEnds) {
    EXPECT_EQ(Lerp(0.1f, 0.7f, 1.0f), 0.7f);
    EXPECT_EQ(Lerp(0.1f, 0.7f, -3.0f), 0.1f);
    // Direction and length are interpolated separately: halfway between lengths 2 and 4 is 3.
    ExpectNear(Slerp(Vector3(2, 0, 0), Vector3(0, 4, 0), 0.5f), Normalized({1, 1, 0}) * 3.0f);
    EXPECT_NEAR(glm::length(Slerp(Forward, -Forward, 0.5f)), 1, 1e-4);
    // The short way from 350 to 20 is +30, so half of it gives 365, which isn't wrapped to 5.
    EXPECT_NEAR(LerpAngle(350, 20, 0.5f), 365, 1e-3);
}

TEST(Curve, FollowsTangentsAndHoldsEndValues) {
    const Curve ease = Curve::EaseInOut(0, 0, 1, 10);
    EXPECT_EQ(ease.Evaluate(-1), 0);
    EXPECT_EQ(ease.Evaluate(2), 10);
    EXPECT_NEAR(ease.Evaluate(0.5f), 5, 1e-4);
    EXPECT_NEAR(ease.Evaluate(0.25f), 10 * (3 * 0.0625f - 2 * 0.015625f), 1e-4);
    EXPECT_NEAR(Curve::Linear(0, 0, 2, 4).Evaluate(0.5f), 1, 1e-5);
    Curve step = ease;
    // An infinite tangent turns the segment into a step that holds the first key's value.
    step.keys[0].outTangent = INFINITY;
    EXPECT_EQ(step.Evaluate(0.99f), 0);
}

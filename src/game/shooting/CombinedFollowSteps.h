#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// One part of a camera's way around a shot.
class ICombinedFollowStep {
public:
    virtual ~ICombinedFollowStep() = default;
    /// From the camera's present pose.
    virtual void PrepareRun() = 0;
    virtual void Update(float deltaTime) = 0;
    virtual Vector3 GetPosition() const = 0;
    virtual Quaternion GetRotation() const = 0;
    virtual bool IsFinished() const = 0;
};

/// A view of the shot: where the camera belongs, as the shot sees it.
struct LocalCombinedFollowData {
    Ref<Transform> targetTransform, cameraTransform;
    Matrix4 referenceTargetToCameraMatrix;
    // Added to the reference.
    Vector3 positionOffset;
    Vector3 rotationEulerOffset;
};

/// Blends from the pose in which it was prepared to its view, all as seen from the shot.
class LocalCombinedFollowEvaluator {
public:
    explicit LocalCombinedFollowEvaluator(LocalCombinedFollowData followData);

    void PrepareRun() { startRunTargetToCameraMatrix = GetTargetToCameraMatrix(); }
    /// The camera as the shot sees it now.
    Matrix4 GetTargetToCameraMatrix() const;
    // In the world; 0 is where it began, 1 is the view.
    Vector3 GetPosition(float passRatio) const;
    Quaternion GetRotation(float passRatio) const;
    /// The offsets that would give the present pose.
    std::pair<Vector3, Quaternion> GetReferenceOffsets() const;

    static Vector3 ExtractPosition(const Matrix4& matrix) { return PositionOf(matrix); }
    static Quaternion ExtractRotation(const Matrix4& matrix) { return RotationOf(matrix); }
    static Quaternion TransformRotation(const Transform& transform, const Quaternion& rotation) { return transform.Rotation() * rotation; }
    static Quaternion InverseTransformRotation(const Transform& transform, const Quaternion& rotation) {
        return glm::inverse(transform.Rotation()) * rotation;
    }

private:
    LocalCombinedFollowData followData;
    Matrix4 startRunTargetToCameraMatrix;
};

/// A blend that goes on as its ratio grows from 0 to 1.
class LocalCombinedFollowPassRatioStepBase : public ICombinedFollowStep {
public:
    explicit LocalCombinedFollowPassRatioStepBase(const LocalCombinedFollowData& followData) : followEvaluator(followData) {}

    virtual float GetPassRatio() const = 0;
    void PrepareRun() override { followEvaluator.PrepareRun(); }

    float GetClampedPassRatio() const { return Clamp01(GetPassRatio()); }
    std::pair<Vector3, Quaternion> GetOffsets() const { return followEvaluator.GetReferenceOffsets(); }
    Vector3 GetPosition() const final { return followEvaluator.GetPosition(GetClampedPassRatio()); }
    Quaternion GetRotation() const final { return followEvaluator.GetRotation(GetClampedPassRatio()); }
    bool IsFinished() const final { return GetClampedPassRatio() >= 1; }

private:
    LocalCombinedFollowEvaluator followEvaluator;
};

/// Takes a time.
class LocalCombinedFollowTimeStep final : public LocalCombinedFollowPassRatioStepBase {
public:
    LocalCombinedFollowTimeStep(const LocalCombinedFollowData& followData, float followTime)
        : LocalCombinedFollowPassRatioStepBase(followData), followTime(followTime) {}

    void Update(float deltaTime) override { timeElapsed += deltaTime; }
    float GetPassRatio() const override { return timeElapsed / followTime; }

private:
    float followTime;
    float timeElapsed = 0;
};

/// Takes a part of the shot's way. One of less than nothing never ends.
class LocalCombinedFollowDistanceStep final : public LocalCombinedFollowPassRatioStepBase {
public:
    explicit LocalCombinedFollowDistanceStep(const LocalCombinedFollowData& followData)
        : LocalCombinedFollowPassRatioStepBase(followData), targetTransform(followData.targetTransform) {}

    void InitializeDistanceToFollow(float distance) { distanceToFollow = distance; }
    void PrepareRun() override;
    void Update(float deltaTime) override;
    float GetPassRatio() const override;

private:
    Ref<Transform> targetTransform;
    float distanceToFollow = 0;
    Vector3 previousTargetPosition;
    float distanceElapsed = 0;
};

/// Stays as it is.
class LocalCombinedFollowFixStep final : public LocalCombinedFollowPassRatioStepBase {
public:
    using LocalCombinedFollowPassRatioStepBase::LocalCombinedFollowPassRatioStepBase;
    void Update(float) override {}
    float GetPassRatio() const override { return 0; }
};

}  // namespace Mirovane

#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// One part of a camera's movement around a shot.
class ICombinedFollowStep {
public:
    virtual ~ICombinedFollowStep() = default;
    /// Starts from the camera's current pose.
    virtual void PrepareRun() = 0;
    virtual void Update(float deltaTime) = 0;
    virtual Vector3 GetPosition() const = 0;
    virtual Quaternion GetRotation() const = 0;
    virtual bool IsFinished() const = 0;
};

/// A view of the shot: the pose that the camera should have relative to it.
struct LocalCombinedFollowData {
    Ref<Transform> targetTransform, cameraTransform;
    Matrix4 referenceTargetToCameraMatrix;
    // Added to the reference.
    Vector3 positionOffset;
    Vector3 rotationEulerOffset;
};

/// Interpolates from the initial pose to the target view, relative to the shot.
class LocalCombinedFollowEvaluator {
public:
    explicit LocalCombinedFollowEvaluator(LocalCombinedFollowData followData);

    void PrepareRun() { startRunTargetToCameraMatrix = GetTargetToCameraMatrix(); }
    /// The camera's current pose relative to the shot.
    Matrix4 GetTargetToCameraMatrix() const;
    // In world space; 0 is the start, 1 the target view.
    Vector3 GetPosition(float passRatio) const;
    Quaternion GetRotation(float passRatio) const;
    /// The offsets that would give the current pose.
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

/// Interpolates as its ratio grows from 0 to 1.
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

/// Lasts a given time.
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

/// Lasts for part of the shot's path; a negative distance never ends.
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

/// Keeps its current view.
class LocalCombinedFollowFixStep final : public LocalCombinedFollowPassRatioStepBase {
public:
    using LocalCombinedFollowPassRatioStepBase::LocalCombinedFollowPassRatioStepBase;
    void Update(float) override {}
    float GetPassRatio() const override { return 0; }
};

}  // namespace Mirovane

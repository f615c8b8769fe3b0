#pragma once
#include <optional>

#include "engine/base/Ease.h"
#include "engine/tween/Tween.h"
#include "game/ServicesHub.h"
#include "game/base/CameraAnchorInfo.h"
#include "game/base/GameEventService.h"
#include "game/camera/CameraShakesContainer.h"

namespace Mirovane {

class LevelAnchors;

/// Moves the camera from the grinder to the cannon, and shakes it while the grinder cuts.
class GrindingCameraController final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;
    void OnLateUpdate() override;
    void OnDestroy() override;

private:
    void GrindEvents_OnGrindableCreated();
    void GrindEvents_OnGrindableMovedToGrinder(bool isNearGrinder, float duration);
    void GrindEvents_OnGrindSliceMade(const Vector3&) { wasSliceMade = true; }
    void GrindEvents_OnGrindableMovingToDemo(float duration, const Ease& ease);
    void GrindEvents_OnGrindableMovingToCannonBegan(float duration, const Ease& ease);

    const LevelAnchors& Anchors() const;
    /// An anchor at the grinder, with the offsets from the recording menu.
    CameraAnchorInfo GetGrinderPose(const Transform& anchor) const;
    TweenSequence MoveTo(const CameraAnchorInfo& pose, float duration, const Ease& ease);
    bool WasGrindableLaunched() const;
    void EndSliceShake();

    ILevelService* levelService = nullptr;
    IUaService* uaService = nullptr;
    IGameEventService* gameEventService = nullptr;
    Ref<CameraShakesContainer> shakes;
    Ref<Transform> cameraTransform;
    bool isAtGrinder = true;  // until the object is presented, which must not be disturbed
    bool wasSliceMade = false;
    std::optional<int> shakeStartFrame;

    REFLECT(GrindingCameraController, Component)
};

}  // namespace Mirovane

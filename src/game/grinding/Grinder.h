#pragma once
#include "engine/cutting/Sliceable.h"
#include "engine/physics/Physics.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"

namespace Mirovane {

class GrindableSlicer;

/// Where crows can land on a grinder. Both are optional.
struct SupportCharacterGrinderAnchors {
    Transform* Top() const { return top; }
    Transform* Bottom() const { return bottom; }

private:
    Ref<Transform> top, bottom;
    REFLECT_RECORD(SupportCharacterGrinderAnchors, top, bottom)
};

/// Cuts off everything that crosses its plane at the cut point, once per frame.
///
/// The plane is fixed, perpendicular to the grinder's forward axis; other components move the object towards it.
class Grinder final : public Component {
public:
    static constexpr int StepOrder = 10;  // after the object has moved, so that cuts match what is visible

    /// The position for the object's tip.
    Transform* CutPointRoot() const { return cutPointRoot; }
    const SupportCharacterGrinderAnchors& SupportCharacterAnchors() const { return supportCharacterAnchors; }
    /// The point at this distance along the cut point's forward axis.
    Vector3 TransformCutPoint(float z) const { return cutPointRoot->Position() + cutPointRoot->Forward() * z; }
    /// The point at this distance from the plane.
    Vector3 TransformSlicePoint(float z) const { return GetTransform().TransformPoint({0, 0, z}); }

protected:
    void OnWake() override;
    void OnUpdate() override;

private:
    void GrindEvents_OnGrindableCreated();
    void GrindEvents_OnGrindFinished(const GrindFinishEventInfo&) { SetEnabled(false); }
    void GrindEvents_OnGrindableLoadedInCannon();
    void GrindableSlicer_OnSliced(const SliceResult& result) { isSliceMade |= result.isSliced; }

    Vector3 boxCastSize{1, 1, 1};
    Ref<Transform> cutPointRoot;
    SupportCharacterGrinderAnchors supportCharacterAnchors;

    IGameEventService* gameEventService = nullptr;
    std::array<RaycastHit, 20> hitBuffer;
    std::vector<GrindableSlicer*> sliceables;  // touched in this frame
    bool isSliceMade = false;                  // in this frame

    REFLECT(Grinder, Component, boxCastSize, cutPointRoot, supportCharacterAnchors)
};

}  // namespace Mirovane

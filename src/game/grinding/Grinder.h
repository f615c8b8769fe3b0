#pragma once
#include "engine/cutting/Sliceable.h"
#include "engine/physics/Physics.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"

namespace Mirovane {

class GrindableSlicer;

/// Where crows sit down on a grinder. Either may be missing.
struct SupportCharacterGrinderAnchors {
    Transform* Top() const { return top; }
    Transform* Bottom() const { return bottom; }

private:
    Ref<Transform> top, bottom;
    REFLECT_RECORD(SupportCharacterGrinderAnchors, top, bottom)
};

/// What grinds: cuts off, once a frame, whatever reaches beyond its plane at the cut point.
///
/// The plane stands still, across the grinder's forward axis; those who hold the object bring it there.
class Grinder final : public Component {
public:
    static constexpr int StepOrder = 10;  // after whoever moves the object: what is seen was cut

    /// The place that the tip of the object is brought to.
    Transform* CutPointRoot() const { return cutPointRoot; }
    const SupportCharacterGrinderAnchors& SupportCharacterAnchors() const { return supportCharacterAnchors; }
    /// So far along the cut point's forward axis.
    Vector3 TransformCutPoint(float z) const { return cutPointRoot->Position() + cutPointRoot->Forward() * z; }
    /// So far from the plane.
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
    std::vector<GrindableSlicer*> sliceables;  // met in this frame
    bool isSliceMade = false;                  // in this frame

    REFLECT(Grinder, Component, boxCastSize, cutPointRoot, supportCharacterAnchors)
};

}  // namespace Mirovane

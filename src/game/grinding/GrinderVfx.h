#pragma once
#include "engine/effects/ParticleSystem.h"
#include "game/base/GameEventService.h"
#include "game/base/TimeService.h"

namespace Mirovane {

/// Sparks, smoke and chips where the grinder cuts.
///
/// They start with the first cut and stop shortly after the last one.
class GrinderVfx final : public Component {
public:
    static constexpr float DelayBeforeStop = 0.1f;  // seconds without a cut

    struct System {
        Ref<SceneObject> object;
        Ref<ParticleSystem> particles;
    };
    /// Adds an effect that plays while the grinder cuts.
    System InstantiateSystem(const std::string& path, Transform& parent);

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnLateUpdate() override;

private:
    void GrindEvents_OnGrindableCreated();
    void GrindEvents_OnGrindSliceMade(const Vector3& position) { slicePosition = position; }
    void InstantiateSystems();

    Ref<Transform> sparksParent;  // set in the template

    ITimeService* timeService = nullptr;
    IGameEventService* gameEventService = nullptr;
    std::vector<System> systemPairs;
    Ref<Transform> partsRoot;
    std::optional<Vector3> slicePosition;  // in this frame
    std::optional<float> stopBeginTime;    // when the current pause without cuts began

    REFLECT(GrinderVfx, Component, sparksParent)
};

}  // namespace Mirovane

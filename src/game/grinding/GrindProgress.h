#pragma once
#include "engine/render/MeshRenderer.h"
#include "engine/render/Renderer.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/grinding/GrindableRoot.h"
#include "game/grinding/VolumeToSaveProvider.h"

namespace Mirovane {

class GrindLimit;

/// Measures the progress of grinding by the volume that was removed.
///
/// Removing the part above the limit is correct, removing the part below it is incorrect. The object's settings
/// define the volume that counts as 1. While the grinder cuts too deep, correct progress doesn't increase.
class GrindProgress final : public Component {
public:
    static constexpr int StepOrder = 20;  // runs after the grinder

    void Initialize(MeshRenderer& toCut, MeshRenderer& toSave);

    /// At most 1 minus the incorrect progress.
    float CorrectProgress() const { return std::min(correctProgressRaw, 1 - incorrectProgress); }
    float IncorrectProgress() const { return incorrectProgress; }
    /// What was removed above the limit, including what didn't count as correct.
    float RemovedProgress() const { return removedProgress; }
    /// Prepares a piece that is only used for measuring, and moves it to another parent.
    static void PrepareProgressMeshObject(SceneObject& meshObject, Transform& parent);
    void SetVolumeToSaveProvider(std::unique_ptr<IVolumeToSaveProvider> value) { volumeToSaveProvider = std::move(value); }

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnUpdate() override;

private:
    void GrindEvents_OnGrindFinished(const GrindFinishEventInfo&) { SetEnabled(false); }

    IGameEventService* gameEventService = nullptr;
    std::unique_ptr<IVolumeToSaveProvider> volumeToSaveProvider;
    Ref<MeshRenderer> meshFilterToCut, meshFilterToSave;
    float volumeCutNow = 0;
    float volumeSafeNow = 0;
    float volumeSafeCut = 0;  // lost since the start
    float correctProgressRaw = 0;
    float incorrectProgress = 0;
    float removedProgress = 0;

    REFLECT(GrindProgress, Component, meshFilterToCut, meshFilterToSave, volumeCutNow, volumeSafeNow, volumeSafeCut, correctProgressRaw,
            incorrectProgress, removedProgress)
};

namespace GrindableRootExtension {
GrindProgress* GetProgress(const GrindableRoot& root);
GrindLimit* GetGrindLimit(const GrindableRoot& root);
}  // namespace GrindableRootExtension

}  // namespace Mirovane

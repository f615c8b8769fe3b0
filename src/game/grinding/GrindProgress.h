#pragma once
#include "engine/render/MeshRenderer.h"
#include "engine/render/Renderer.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/grinding/GrindableRoot.h"
#include "game/grinding/VolumeToSaveProvider.h"

namespace Mirovane {

class GrindLimit;

/// How well the grinding goes, by what the grinder has really taken away.
///
/// What goes of the part to cut is correct, what goes of the part to save is not; 1 is all of what
/// should go, or of what must not. Frames in which the grinder eats into the part to save count nothing
/// as correct.
class GrindProgress final : public Component {
public:
    static constexpr int StepOrder = 20;  // after the grinder

    void Initialize(MeshRenderer& toCut, MeshRenderer& toSave);

    /// Never more than the mistakes leave.
    float CorrectProgress() const { return std::min(correctProgressRaw, 1 - incorrectProgress); }
    float IncorrectProgress() const { return incorrectProgress; }
    /// Makes a hidden piece that is measured alone, under another parent.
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

    REFLECT(GrindProgress, Component, meshFilterToCut, meshFilterToSave, volumeCutNow, volumeSafeNow, volumeSafeCut, correctProgressRaw,
            incorrectProgress)
};

namespace GrindableRootExtension {
GrindProgress* GetProgress(const GrindableRoot& root);
GrindLimit* GetGrindLimit(const GrindableRoot& root);
}  // namespace GrindableRootExtension

}  // namespace Mirovane

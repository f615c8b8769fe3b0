/*
 * Turns the shrinking volumes of the two pieces into correct and incorrect progress, and raises
 * events when these change. Initialize records the starting volumes, and each update compares the
 * current meshes with the previous ones. A volume provider must be set before anything is lost
 * below the limit, because the update then divides by its value. The end of grinding disables the
 * component, which freezes the results.
 */
#include "game/grinding/GrindProgress.h"

#include "engine/render/MeshRenderer.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/grinding/GrindLimit.h"
#include "game/grinding/MeshVolume.h"
#include "game/grinding/SplitHelper.h"

namespace Mirovane {

static float VolumeOf(const MeshRenderer& renderer) { return MeshVolume::Calculate(*renderer.SharedMesh()); }

void GrindProgress::OnWake() { gameEventService = &ServicesHub::Instance().GameEventService(); }

void GrindProgress::OnEnable() { Listen(gameEventService->GrindEvents().GrindFinished, &GrindProgress::GrindEvents_OnGrindFinished); }

void GrindProgress::Initialize(MeshRenderer& toCut, MeshRenderer& toSave) {
    meshFilterToCut = &toCut;
    meshFilterToSave = &toSave;
    volumeCutNow = VolumeOf(toCut);
    volumeSafeNow = VolumeOf(toSave);
}

void GrindProgress::PrepareProgressMeshObject(SceneObject& meshObject, Transform& parent) {
    meshObject.SetName("Progress_" + meshObject.Name());
    meshObject.GetTransform().SetParent(&parent);
    meshObject.AddComponent<GrindableSlicer>()->sliceMaterial = SliceHelper::SkipRenderMaterial();
}

void GrindProgress::OnUpdate() {
    GrindEvents& events = gameEventService->GrindEvents();
    const float before = CorrectProgress() + incorrectProgress;

    const float safe = VolumeOf(*meshFilterToSave);
    // Ignore numerical noise.
    const float lost = std::abs(volumeSafeNow - safe) < volumeSafeNow * 1e-5f ? 0 : volumeSafeNow - safe;
    volumeSafeNow = safe;
    volumeSafeCut += lost;
    const float part = volumeSafeCut > 0 ? Clamp01(volumeSafeCut / volumeToSaveProvider->Get()) : 0;
    const float incorrect = part * GetAbTestData().incorrectProgressSpeedMultiplier;
    if (!Approximately(incorrect, incorrectProgress)) {
        incorrectProgress = incorrect;
        events.ChangeIncorrectProgress(incorrect);
    }

    const float cut = VolumeOf(*meshFilterToCut);
    const auto type = GetComponent<GrindableRoot>()->Type();
    const float removed = (volumeCutNow - cut) / Data::DataHub::Instance().Grindables()->Get(type)->VolumeToCut();
    removedProgress += removed;
    // What is removed during a loss is never credited later, since volumeCutNow moves on
    // regardless; only removedProgress includes it.
    if (lost <= 0) correctProgressRaw = Clamp01(correctProgressRaw + removed);
    volumeCutNow = cut;

    const float after = CorrectProgress() + incorrectProgress;
    // Correct progress is capped by the incorrect part: raw 0.9 with 0.2 incorrect gives 0.8 + 0.2
    // = 1. The event therefore reports a total that stays within 1 as long as the incorrect part
    // does, and only when it grows.
    if (after > before) events.ChangeProgress(after);
}

GrindProgress* GrindableRootExtension::GetProgress(const GrindableRoot& root) { return root.GetComponent<GrindProgress>(); }
GrindLimit* GrindableRootExtension::GetGrindLimit(const GrindableRoot& root) { return root.GetComponent<GrindLimit>(); }

}  // namespace Mirovane

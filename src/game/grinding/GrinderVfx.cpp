/*
 * Creates the effects that the new object's asset asks for, and plays them while cuts are
 * reported. A slice event only stores its position; the late update consumes it, moves the chips
 * there and starts the systems that are idle. Late updates without a position time the pause, and
 * the systems stop once it has lasted long enough.
 */
#include "game/grinding/GrinderVfx.h"

#include "engine/base/Log.h"
#include "engine/resources/Resources.h"
#include "framework/extensions/MotorClassesExtension.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/base/Paths.h"
#include "game/grinding/GrindingController.h"

namespace Mirovane {

void GrinderVfx::OnWake() {
    timeService = &ServicesHub::Instance().TimeService();
    gameEventService = &ServicesHub::Instance().GameEventService();
    // Subscribed here, since this event also enables the grinder: a handler added in OnEnable would miss it.
    Listen(gameEventService->GrindEvents().GrindableCreated, &GrinderVfx::GrindEvents_OnGrindableCreated);
}

void GrinderVfx::OnEnable() { Listen(gameEventService->GrindEvents().GrindSliceMade, &GrinderVfx::GrindEvents_OnGrindSliceMade); }

void GrinderVfx::GrindEvents_OnGrindableCreated() {
    if (!IsRunning()) return;  // the object belongs to the next level
    for (const System& system : systemPairs) Destroy(system.object);
    systemPairs.clear();
    // This runs while a level is created, which must not fail because of missing effects.
    Guarded("Effects of the grinder", this, [this] { InstantiateSystems(); });
}

void GrinderVfx::InstantiateSystems() {
    // GrindingController sets its active object before it announces the creation, so this is
    // already the new object's asset.
    const Data::GrindableAssetData& asset = GetComponentInParent<GrindingController>()->ActiveAsset();
    partsRoot = &InstantiateSystem(asset.PartsVfxPath(), GetTransform()).object->GetTransform();
    if (!asset.ShouldPlaySparksAndSmokeVfx()) return;
    InstantiateSystem(Paths::Vfx::GrinderSparks, *sparksParent);
    InstantiateSystem(Paths::Vfx::GrinderSmoke, *sparksParent);
}

GrinderVfx::System GrinderVfx::InstantiateSystem(const std::string& path, Transform& parent) {
    SceneObject* prefab = Resources::Load<SceneObject>(path);
    if (!prefab) throw ArgumentError("There is no effect " + path, "path");
    SceneObject* object = Instantiate(prefab, &parent);
    Modules::General::MotorClassesExtension::LocalReset(object->GetTransform());
    auto* particles = object->GetComponentInChildren<ParticleSystem>();
    // Keeps the new system idle and without particles until OnLateUpdate plays it at a cut.
    particles->Stop();
    particles->Clear();
    return systemPairs.emplace_back(System{object, particles});
}

void GrinderVfx::OnLateUpdate() {
    if (slicePosition) {
        // A cut cancels the running pause, so short gaps don't add up to a stop.
        stopBeginTime.reset();
        if (partsRoot) partsRoot->SetPosition(*slicePosition);
        for (const System& system : systemPairs)
            if (!system.particles->IsPlaying()) system.particles->Play();
    } else if (!stopBeginTime) {
        // The first frame without a cut. If it is at 5.0 s, the systems stop in the first frame
        // from 5.1 s on.
        stopBeginTime = timeService->GameTime();
    } else if (timeService->GameTime() - *stopBeginTime >= DelayBeforeStop) {
        for (const System& system : systemPairs)
            if (system.particles->IsPlaying()) system.particles->Stop();
        // The timer starts again in the next frame without a cut, but the IsPlaying check then
        // leaves stopped systems alone.
        stopBeginTime.reset();
    }
    // Each reported position counts for one late update; if it stayed, the effects would never
    // stop.
    slicePosition.reset();
}

}  // namespace Mirovane

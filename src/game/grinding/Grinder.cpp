#include "game/grinding/Grinder.h"

#include "engine/base/Time.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/grinding/GrindableSlicer.h"

namespace Mirovane {

// Subscribed here, since these events must be received while the grinder is disabled: the next object enables it.
void Grinder::OnWake() {
    gameEventService = &ServicesHub::Instance().GameEventService();
    GrindEvents& events = gameEventService->GrindEvents();
    Listen(events.GrindableCreated, &Grinder::GrindEvents_OnGrindableCreated);
    Listen(events.GrindFinished, &Grinder::GrindEvents_OnGrindFinished);
    Listen(events.GrindableLoadedInCannon, &Grinder::GrindEvents_OnGrindableLoadedInCannon);
}

void Grinder::GrindEvents_OnGrindableCreated() {
    SetEnabled(true);
    Owner().SetActive(true);
}

/// Only once its work is done, since boss levels load objects that were ground long before.
void Grinder::GrindEvents_OnGrindableLoadedInCannon() {
    if (!IsEnabled()) Owner().SetActive(false);
}

void Grinder::OnUpdate() {
    const Vector3 cutPoint = cutPointRoot->Position();
    const Vector3 up = cutPointRoot->Up();
    const size_t count = Physics::BoxCast(hitBuffer, cutPoint + up * boxCastSize.y, boxCastSize * 0.5f, -up);

    // Only the first hit of each part is considered for the position of the chips.
    sliceables.clear();
    Vector3 slicePosition = Forward * 1e6f;
    for (size_t i = 0; i < count; ++i) {
        auto* slicer = hitBuffer[i].collider->GetComponentInParent<GrindableSlicer>();
        if (!slicer || std::ranges::count(sliceables, slicer)) continue;
        sliceables.push_back(slicer);
        if (glm::distance(hitBuffer[i].point, cutPoint) < glm::distance(slicePosition, cutPoint)) slicePosition = hitBuffer[i].point;
    }
    if (sliceables.empty()) return;

    const Plane plane(GetTransform().Forward(), GetTransform().Position());
    isSliceMade = false;
    for (GrindableSlicer* slicer : sliceables) slicer->Slice(plane, Time::FrameCount(), {this, &Grinder::GrindableSlicer_OnSliced});
    if (isSliceMade) gameEventService->GrindEvents().MakeGrindSlice(slicePosition);
}

}  // namespace Mirovane

/*
 * Moves the targets and their sticks along x and puts those that pass the end back behind their
 * neighbour. SetTargets lays out the belt and its limits; until then the list is empty and
 * OnUpdate does nothing.
 */
#include "game/minigun/MinigunTargetsMoveController.h"

#include "engine/resources/Resources.h"
#include "game/base/AssetServices.h"
#include "game/base/Paths.h"
#include "game/base/TimeService.h"
#include "game/levels/MinigunLevelAssetData.h"
#include "game/targets/TargetDef.h"
#include "game/ua/IUaService.h"

namespace Mirovane {

// Position is stored apart from the transforms, so a broken or destroyed target keeps its place in
// the row.
void MinigunTargetsMoveController::LiveTarget::SetPosition(const Vector3& position) {
    Position = position;
    targetStick->SetLocalPosition(position);
    if (targetDef && targetDef->Health() > 0) targetDef->GetTransform().SetLocalPosition(position);
}

void MinigunTargetsMoveController::OnWake() {
    timeService = &ServicesHub::Instance().TimeService();
    uaService = &ServicesHub::Instance().UaService();
}

void MinigunTargetsMoveController::SetTargets(const TargetsInfo& targetsInfo, const Data::MinigunLevelAssetData& data) {
    // Just a pointer is kept, so the data must outlive its use here.
    levelData = &data;
    const float step = data.StepBetweenTargets();
    // The belt is centred on 0: four targets with a step of 3 give limits of -6 and 6 and start at
    // -6, -3, 0 and 3.
    maxPositionX = step * static_cast<float>(targetsInfo.Targets().size()) / 2;
    minPositionX = -maxPositionX;
    float x = minPositionX;
    for (const Ref<TargetDef>& target : targetsInfo.Targets()) {
        const Transform& transform = target->GetTransform();
        liveTargets.push_back({target, Assets::Create<Transform>(Paths::Targets::Stick, transform.Parent()), {}});
        liveTargets.back().SetPosition({x, transform.LocalPosition().y, transform.LocalPosition().z});
        x += step;
    }
}

float MinigunTargetsMoveController::GetSpeed() const {
    float speed = 0;
    // A speed from the UA service takes precedence over that of the level.
    return uaService->Levels().TrySpeedMinigunTargets(speed) ? speed : levelData->MinigunTargetsSpeed();
}

void MinigunTargetsMoveController::OnUpdate() {
    const size_t count = liveTargets.size();
    for (size_t i = 0; i < count; ++i) {
        const float speed = GetSpeed();
        Vector3 position = liveTargets[i].Position;
        // The neighbour is the target ahead in the ring: i + 1 when moving right, i - 1 when
        // moving left. Adding count first keeps the unsigned index from going below zero: with
        // four targets, 0 gives 3.
        if (CheckTargetsOnCorner(position.x, speed)) {
            // One step behind the previous one.
            position = liveTargets[(speed < 0 ? i + count - 1 : i + 1) % count].Position;
            position.x += speed < 0 ? levelData->StepBetweenTargets() : -levelData->StepBetweenTargets();
        } else {
            position.x += speed * timeService->DeltaTime();
        }
        liveTargets[i].SetPosition(position);
    }
}

}  // namespace Mirovane

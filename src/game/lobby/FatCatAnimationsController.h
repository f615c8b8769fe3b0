#pragma once
#include "engine/animation/Animator.h"
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// A fat cat that crosses the room, looks around halfway, and returns later.
class FatCatAnimationsController final : public Component {
public:
    void Initialize(Transform* start, Transform* middle, Transform* finish);
    void Walk();

protected:
    void OnWake() override { animator = GetComponent<Animator>(); }
    void OnDestroy() override;

private:
    Ref<Animator> animator;
    Ref<Transform> startWalk, middleWalk, finishWalk;
    REFLECT(FatCatAnimationsController, Component)
};

}  // namespace Mirovane::Lobby

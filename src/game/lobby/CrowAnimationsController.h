#pragma once
#include "engine/animation/Animator.h"
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// A crow that flies through the room and stops to peck.
class CrowAnimationsController final : public Component {
public:
    void Initialize(Transform* start, Transform* place, Transform* finish);
    void Fly();

protected:
    void OnWake() override { animator = GetComponent<Animator>(); }
    void OnDestroy() override;

private:
    Ref<Animator> animator;
    Ref<Transform> startFlyCrow, placeCrowSits, finishFlyCrow;
    REFLECT(CrowAnimationsController, Component)
};

}  // namespace Mirovane::Lobby

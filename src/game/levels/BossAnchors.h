/*
 * Offers two transforms of a boss level as plain pointers; both are filled in through reflection,
 * not by code here.
 */
#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// Additional anchors in boss levels.
class BossAnchors final : public Component {
public:
    Transform* TargetIntro() const { return targetIntro; }
    Transform* GrindablesRack() const { return grindablesRack; }

private:
    Ref<Transform> targetIntro, grindablesRack;
    REFLECT(BossAnchors, Component, targetIntro, grindablesRack)
};

}  // namespace Mirovane

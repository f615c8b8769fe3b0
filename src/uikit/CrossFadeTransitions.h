#pragma once
#include "uikit/UiItemTransition.h"

namespace Modules::UiKit {

/// Fades the item's canvas group. Its 3D room, if it has one, is hidden as soon as the item starts to disappear,
/// so that two rooms are never visible together.
class CrossFadeTransitions final : public UiItemTransition {
public:
    void PlayShowTransition() override;
    void PlayHideTransition() override;
    void OnHidden() override;

private:
    void FadeTo(float alpha, void (CrossFadeTransitions::*onComplete)());
    void HideRoom();
    void RestoreRoom();

    float fadeTime = 0.2f;
    std::vector<Engine::Ref<Engine::Component>> hiddenRoomParts;
    REFLECT(CrossFadeTransitions, UiItemTransition, fadeTime)
};

}  // namespace Modules::UiKit

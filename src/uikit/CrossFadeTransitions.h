#pragma once
#include "uikit/UiItemTransition.h"

namespace Modules::UiKit {

/// Fades the item's canvas group. Its 3D room, if it has one, is simply switched on and off, so that two rooms
/// are never visible together.
class CrossFadeTransitions final : public UiItemTransition {
public:
    void PlayShowTransition() override;
    void PlayHideTransition() override;
    void OnHidden() override;

private:
    void FadeTo(float alpha, void (CrossFadeTransitions::*end)());
    void HideModels();
    void RestoreModels();

    float fadeTime = 0.2f;
    std::vector<Engine::Ref<Engine::Component>> hidden;
    REFLECT(CrossFadeTransitions, UiItemTransition, fadeTime)
};

}  // namespace Modules::UiKit

#pragma once
#include "uikit/UiItemTransition.h"

namespace Modules::UiKit {

/// Fades the item's canvas group. Its room of models, if it has one, is there or not: two of them never stand in one
/// picture.
class CrossFadeTransitions final : public UiItemTransition {
public:
    void PlayShowTransition() override;
    void PlayHideTransition() override;
    void OnHidden() override;

private:
    void FadeTo(float alpha, void (CrossFadeTransitions::*end)());
    void PutModelsAway();
    void BringModelsBack();

    float fadeTime = 0.2f;
    std::vector<Engine::Ref<Engine::Component>> away;
    REFLECT(CrossFadeTransitions, UiItemTransition, fadeTime)
};

}  // namespace Modules::UiKit

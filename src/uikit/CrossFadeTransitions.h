#pragma once
#include "uikit/UiItemTransition.h"

namespace Modules::UiKit {

/// Fades the item's canvas group.
class CrossFadeTransitions final : public UiItemTransition {
public:
    void PlayShowTransition() override;
    void PlayHideTransition() override;

private:
    void FadeTo(float alpha, void (CrossFadeTransitions::*end)());

    float fadeTime = 0.2f;
    REFLECT(CrossFadeTransitions, UiItemTransition, fadeTime)
};

}  // namespace Modules::UiKit

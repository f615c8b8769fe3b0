#pragma once
#include "engine/animation/Animator.h"
#include "game/base/Game.h"

namespace Mirovane::Data {

/// The animations of buttons that bounce, and of those that don't.
class GuiData final : public Asset {
public:
    void SetButtonBounceActive(Animator& buttonAnimator, bool isActive) const {
        buttonAnimator.SetController(isActive ? buttonBounceController : buttonStaticController);
    }

private:
    Ref<AnimatorController> buttonStaticController;
    Ref<AnimatorController> buttonBounceController;
    REFLECT(GuiData, Asset, buttonStaticController, buttonBounceController)
};

}  // namespace Mirovane::Data

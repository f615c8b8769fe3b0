/*
 * Adds the shot's visual effect to the shared cannon animation.
 */
#pragma once
#include "meta/CannonAnimation.h"

namespace Modules::UiKit::Builder {

using namespace Engine;

/// Plays the shot animation without firing anything.
class CannonAnimation final : public Meta::CannonAnimation {
protected:
    // The effect is optional; without a prefab the shot simply shows none.
    void MakeShotVfx(Transform* parent) override {
        if (shotVfx) Instantiate(shotVfx.Get(), parent);
    }

private:
    Ref<SceneObject> shotVfx;
    REFLECT(CannonAnimation, Component, animator, shotVfxRoot, powerVfxRoot, shotVfx)
};

}  // namespace Modules::UiKit::Builder

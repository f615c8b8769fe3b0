/*
 * Plugs the game's own shot effect into the shared cannon animation, whose inherited fields are
 * registered for reflection here.
 */
#pragma once
#include "game/base/Game.h"
#include "meta/CannonAnimation.h"

namespace Mirovane {

/// Recoils when it shoots.
class CannonAnimation final : public Modules::Meta::CannonAnimation {
protected:
    void MakeShotVfx(Transform* parent) override;

private:
    REFLECT(CannonAnimation, Component, animator, shotVfxRoot, powerVfxRoot)
};

}  // namespace Mirovane

#pragma once
#include "engine/animation/Animator.h"
#include "game/base/Game.h"

namespace Hc::Services {
class ILevelService;
class IPlayerDataService;
}  // namespace Hc::Services

namespace Mirovane {

/// A large hand that tells the player to hold while there is something to grind, and to let go when it is done.
/// Before the first touch the menu does that. Experienced players only see it while they aren't grinding.
/// If the player steers with a stick, holding isn't enough: the hand shows how to drag, and replaces the menu's.
class HoldHint final : public Component {
protected:
    void OnWake() override;
    void OnLateUpdate() override;

private:
    static constexpr int LevelsToLearn = 3;
    enum class Pose { Hidden, Press, Hold, LetGo, Drag };  // values of the animator's parameter

    Pose Choose(bool isTouching);

    Ref<Animator> animator;
    Ref<SceneObject> menu;  // shows HOLD itself while visible
    ILevelService* levelService = nullptr;
    IPlayerDataService* playerData = nullptr;

    REFLECT(HoldHint, Component, animator, menu)
};

}  // namespace Mirovane

#pragma once
#include "engine/animation/Animator.h"
#include "game/base/Game.h"

namespace Hc::Services {
class ILevelService;
class IPlayerDataService;
}  // namespace Hc::Services

namespace Mirovane {

/// A large hand that says what the finger should do: hold while there is something to grind, let go once it is
/// done. Before the first touch the menu says so. Who has played some levels hears it only while nothing is ground.
class HoldHint final : public Component {
protected:
    void OnWake() override;
    void OnLateUpdate() override;

private:
    static constexpr int LevelsToLearn = 3;
    enum class Pose { Away, Press, Hold, LetGo };  // as the animator knows them

    Pose Choose(bool isTouching) const;

    Ref<Animator> animator;
    Ref<SceneObject> menu;  // says HOLD while it is there
    ILevelService* levelService = nullptr;
    IPlayerDataService* playerData = nullptr;

    REFLECT(HoldHint, Component, animator, menu)
};

}  // namespace Mirovane

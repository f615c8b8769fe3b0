#pragma once
#include "engine/animation/Animator.h"
#include "game/base/LevelTypes.h"
#include "game/gui/SingleButtonBounceResolver.h"

namespace Hc::Services {
class ILevelService;
}

namespace Mirovane {

/// Lets the start button bounce before certain types of levels. Currently unused.
class GameStartButtonBounceProvider final : public Component, public IButtonBounceProvider {
public:
    bool IsBounceAvailable() override;
    void SetBounceActive(bool isActive) override;

protected:
    void OnWake() override;

private:
    Ref<Animator> buttonAnimator;
    std::vector<LevelType> levelTypes;
    ILevelService* levelService = nullptr;
    REFLECT(GameStartButtonBounceProvider, Component, buttonAnimator, levelTypes)
};

}  // namespace Mirovane

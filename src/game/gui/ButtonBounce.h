#pragma once
#include "engine/animation/Animator.h"
#include "game/base/Game.h"
#include "game/base/LevelTypes.h"

namespace Hc::Services {
class ILevelService;
}

namespace Mirovane {

/// A button that may bounce to be seen.
class IButtonBounceProvider {
public:
    virtual ~IButtonBounceProvider() = default;
    virtual bool IsBounceAvailable() = 0;
    virtual void SetBounceActive(bool isActive) = 0;
};

/// Lets one button bounce at most: the first that may.
class SingleButtonBounceResolver final : public Component {
public:
    /// When one of them may have changed its mind.
    void Invalidate();

protected:
    void OnStart() override { Invalidate(); }

private:
    std::vector<Ref<IButtonBounceProvider>> bouncePriorities;  // the most important first
    REFLECT(SingleButtonBounceResolver, Component, bouncePriorities)
};

/// Bounces before levels of certain kinds.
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

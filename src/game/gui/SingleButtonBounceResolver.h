#pragma once
#include "engine/base/Object.h"
#include "engine/scene/Component.h"
#include "game/base/Game.h"

namespace Mirovane {

/// A button that can bounce to attract attention.
class IButtonBounceProvider {
public:
    virtual ~IButtonBounceProvider() = default;
    virtual bool IsBounceAvailable() = 0;
    virtual void SetBounceActive(bool isActive) = 0;
};

/// Lets only one button bounce: the first one available for it.
class SingleButtonBounceResolver final : public Component {
public:
    /// Call this when the result of `IsBounceAvailable` may have changed.
    void Invalidate();

protected:
    void OnStart() override { Invalidate(); }

private:
    std::vector<Ref<IButtonBounceProvider>> bouncePriorities;  // most important first
    REFLECT(SingleButtonBounceResolver, Component, bouncePriorities)
};

}  // namespace Mirovane

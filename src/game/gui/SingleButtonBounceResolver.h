#pragma once
#include "engine/base/Object.h"
#include "engine/scene/Component.h"
#include "game/base/Game.h"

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

}  // namespace Mirovane

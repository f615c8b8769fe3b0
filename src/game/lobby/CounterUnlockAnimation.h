#pragma once
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// Lets the many small things of an item pop up one after the other when it was bought, from the middle outwards.
class CounterUnlockAnimation : public Component {
public:
    void RunAppearAnimation();
    const std::string& GetItemId() const;

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;

    virtual Transform& Parent() const = 0;
    virtual std::string_view Suffix() const = 0;

private:
    void LobbyEvents_OnItemShowedAfterUnlock(const std::string& itemId);

    std::vector<Ref<Transform>> parts;
    REFLECT(CounterUnlockAnimation, Component)
};

}  // namespace Mirovane::Lobby

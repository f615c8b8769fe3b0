#pragma once
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// After an item was bought, lets its many parts pop up one by one, from the centre outwards.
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

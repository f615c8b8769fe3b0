#pragma once
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// Scales its object up from zero when its lobby item is bought.
class LobbyItemScaleOnUnlock final : public Component {
protected:
    void OnEnable() override;
    void OnDestroy() override;

private:
    void LobbyEvents_OnItemShowedAfterUnlock(const std::string& itemId);
    REFLECT(LobbyItemScaleOnUnlock, Component)
};

}  // namespace Mirovane::Lobby

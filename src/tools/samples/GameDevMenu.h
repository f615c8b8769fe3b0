#pragma once
#include "tools/devmenu/DevMenuManager.h"
#include "tools/samples/GameDevContent.h"

namespace Mirovane {

/// Adds the older menu to the game: ./play --scene DeveloperMenu
class GameDevMenu final : public Component {
protected:
    void OnStart() override { DevMenu::DevMenuManager::Initialize(std::make_shared<GameDevContent>()); }
    REFLECT(GameDevMenu, Component)
};

}  // namespace Mirovane

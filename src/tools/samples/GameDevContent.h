#pragma once
#include "engine/render/Material.h"
#include "game/base/Game.h"
#include "tools/devmenu/DevCanvas.h"

namespace Mirovane {

/// What the older menu changes in this game.
class GameDevContent final : public DevMenu::OptionalDevContent {
public:
    GameDevContent();

protected:
    void OnUnlockAll() override;
    void OnChangeUIUX(bool isActive) override;
    void OnChangeBackground(const std::string& backgroundName) override;
    void OnChangeBackgroundColor(const Color& backgroundColor) override;

private:
    /// A level with a sky of its own begins with that.
    void ShowBackground();
    std::shared_ptr<Material> background;
};

/// Brings the older menu into the game: ./play --scene DeveloperMenu.
class GameDevMenu final : public Component {
protected:
    void OnStart() override { DevMenu::DevMenuManager::Initialize(std::make_shared<GameDevContent>()); }
    REFLECT(GameDevMenu, Component)
};

}  // namespace Mirovane

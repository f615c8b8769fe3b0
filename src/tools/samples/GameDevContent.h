#pragma once
#include "engine/render/Material.h"
#include "game/base/Game.h"
#include "tools/devmenu/BaseDevContent.h"

namespace Mirovane {

/// The game's settings in the older menu.
class GameDevContent final : public DevMenu::OptionalDevContent {
public:
    GameDevContent();

protected:
    void OnUnlockAll() override;
    void OnChangeUIUX(bool isActive) override;
    void OnChangeBackground(const std::string& backgroundName) override;
    void OnChangeBackgroundColor(const Color& backgroundColor) override;

private:
    /// Shows the chosen sky. A level with its own sky replaces it.
    void ShowBackground();
    std::shared_ptr<Material> background;
};

}  // namespace Mirovane

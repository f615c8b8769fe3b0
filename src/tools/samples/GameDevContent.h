#pragma once
#include "engine/render/Material.h"
#include "game/base/Game.h"
#include "tools/devmenu/BaseDevContent.h"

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

}  // namespace Mirovane

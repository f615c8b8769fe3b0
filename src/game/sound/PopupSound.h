#pragma once
#include "engine/ui/Button.h"
#include "game/base/Game.h"

namespace Hc::Services {
class ISoundsService;
}  // namespace Hc::Services

namespace Mirovane {

/// Plays a sound whenever a popup appears and disappears, also if it is reused.
class PopupSound final : public Component {
protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    ISoundsService* soundsService = nullptr;
    REFLECT(PopupSound, Component)
};

}  // namespace Mirovane

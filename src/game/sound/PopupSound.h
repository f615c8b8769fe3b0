#pragma once
#include "engine/ui/Button.h"
#include "game/base/Game.h"

namespace Hc::Services {
class ISoundsService;
}  // namespace Hc::Services

namespace Mirovane {

/// A popup is heard when it comes and when it goes, also one that is kept for the next time.
class PopupSound final : public Component {
protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    ISoundsService* soundsService = nullptr;
    REFLECT(PopupSound, Component)
};

}  // namespace Mirovane

#pragma once
#include "engine/ui/Image.h"
#include "game/base/Game.h"

namespace Hc::Services {
class ILevelService;
}

namespace Mirovane {

/// Displays the cannon's power: an arrow that moves along the zones until a tap stops it.
class CannonPowerBar final : public Component {
protected:
    void OnWake() override;
    void OnLateUpdate() override;

private:
    Ref<RectTransform> arrowRoot;
    Ref<Image> fillImage;
    ILevelService* levelService = nullptr;
    REFLECT(CannonPowerBar, Component, arrowRoot, fillImage)
};

}  // namespace Mirovane

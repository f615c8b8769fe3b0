#pragma once
#include "engine/ui/CanvasScaler.h"
#include "game/ua/UaService.h"

namespace Mirovane {

/// Fits the user interface into the square shown by UaSquareCamera.
class UaSquareCanvasScaler final : public Component {
public:
    /// Adds it to both canvases.
    static void Setup();

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void Camera_OnUpdated(ICamera& camera);
    Ref<CanvasScaler> targetScaler;
    float widthBackup = 0;
    REFLECT(UaSquareCanvasScaler, Component)
};

}  // namespace Mirovane

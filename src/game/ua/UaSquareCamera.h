#pragma once
#include "game/ua/UaService.h"

namespace Mirovane {

/// Shows the game in a square as wide as the screen.
class UaSquareCamera final : public Component {
public:
    /// Adds it to the main cameras. Rooms with a camera of their own have it in their template.
    static void Setup();

protected:
    void OnEnable() override;

private:
    void Refresh();
    void Camera_OnUpdated(ICamera& camera);
    REFLECT(UaSquareCamera, Component)
};

}  // namespace Mirovane

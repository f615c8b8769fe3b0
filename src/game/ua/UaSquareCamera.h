#pragma once
#include "game/ua/UaService.h"

namespace Mirovane {

/// Shows the game in a square as wide as the screen.
class UaSquareCamera final : public Component {
public:
    /// Adds it to both cameras.
    static void Setup();

protected:
    void OnEnable() override;

private:
    void ShowSquare();
    void Camera_OnUpdated(ICamera& camera);
    REFLECT(UaSquareCamera, Component)
};

}  // namespace Mirovane

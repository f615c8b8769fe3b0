#pragma once
#include "engine/base/Color.h"
#include "meta/ParkEvents.h"

namespace Mirovane {

/// The fun fair's light while it is visible. When the camera moves close to something, fog hides the rest. The colours
/// of the sky behind it are `funFairBackgroundGradient` in Data_Camera.
class FunFairLight final : public Engine::Component {
protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    /// A camera position close to an item or trophy.
    struct CloseUp {
        Engine::Ref<Engine::Transform> anchor;
        Engine::Vector2 fogRange;  // distances where the fog starts, and where it hides everything
    };
    Engine::Vector2 FogRangeAt(const Engine::Vector3& cameraPosition) const;
    void MoveFog(const Engine::Vector2& to, float duration);

    Engine::Color sun, sky, horizon, floor, fogColor;
    float sunStrength = 1;
    float ambientStrength = 0.5f;
    Engine::Vector2 fogRange, itemFogRange, trophyFogRange;
    float itemCameraHeight = 1;  // camera height that the fog is designed for

    std::vector<CloseUp> closeUps;

    REFLECT(FunFairLight, Engine::Component, sun, sky, horizon, floor, fogColor, sunStrength, ambientStrength, fogRange, itemFogRange,
            trophyFogRange, itemCameraHeight)
};

}  // namespace Mirovane

#pragma once
#include "engine/base/Color.h"
#include "meta/ParkEvents.h"

namespace Mirovane {

/// The fun fair's light while it is visible. When the camera moves close to something, fog hides the rest.
class FunFairLight final : public Engine::Component {
protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    /// A camera position with its fog.
    struct CloseUp {
        Engine::Ref<Engine::Transform> anchor;
        Engine::Vector2 haze;  // start and end distance
    };
    Engine::Vector2 HazeAt(const Engine::Vector3& cameraPosition) const;
    void MoveHaze(const Engine::Vector2& to, float duration);

    Engine::Color sun, sky, horizon, floor, hazeColor;
    float sunStrength = 1;
    float ambientStrength = 0.5f;
    Engine::Vector2 haze, itemHaze, trophyHaze;
    float itemCameraHeight = 1;  // camera height that the fog is designed for

    std::vector<CloseUp> closeUps;

    REFLECT(FunFairLight, Engine::Component, sun, sky, horizon, floor, hazeColor, sunStrength, ambientStrength, haze, itemHaze, trophyHaze,
            itemCameraHeight)
};

}  // namespace Mirovane

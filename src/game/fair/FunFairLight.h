#pragma once
#include "engine/base/Color.h"
#include "meta/ParkEvents.h"

namespace Mirovane {

/// The light of the fun fair while it is seen. When the camera goes close to one thing, haze hides the rest.
class FunFairLight final : public Engine::Component {
protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    /// A place of the camera, and the haze that belongs to it.
    struct CloseUp {
        Engine::Ref<Engine::Transform> anchor;
        Engine::Vector2 haze;  // where it begins and ends
    };
    Engine::Vector2 HazeAt(const Engine::Vector3& cameraPosition) const;
    void MoveHaze(const Engine::Vector2& to, float duration);

    Engine::Color sun, sky, horizon, floor, hazeColor;
    float sunStrength = 1;
    float ambientStrength = 0.5f;
    Engine::Vector2 haze, itemHaze, trophyHaze;
    float itemCameraHeight = 1;  // the haze is for a camera of this height

    std::vector<CloseUp> closeUps;

    REFLECT(FunFairLight, Engine::Component, sun, sky, horizon, floor, hazeColor, sunStrength, ambientStrength, haze, itemHaze, trophyHaze,
            itemCameraHeight)
};

}  // namespace Mirovane

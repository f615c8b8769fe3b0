#pragma once
#include "engine/input/Input.h"
#include "engine/render/Camera.h"

namespace Modules::Meta {

/// The finger's position in the camera's viewport, from 0 to 1.
inline Engine::Vector2 ViewportTouch(const Engine::Camera& camera) {
    const Engine::Vector2 position = Engine::Input::PointerPosition();
    return {position.x / static_cast<float>(camera.PixelWidth()), position.y / static_cast<float>(camera.PixelHeight())};
}

}  // namespace Modules::Meta

#pragma once
#include <algorithm>

#include "engine/input/Input.h"
#include "engine/render/Camera.h"

namespace Modules::Meta {

/// The finger's position in fractions of the camera's viewport. In windows wider than a phone it counts more, since they
/// show the park no larger: the same distance then has the same effect.
inline Engine::Vector2 ViewportTouch(const Engine::Camera& camera) {
    static constexpr float PhoneAspect = 9.0f / 16;
    const Engine::Vector2 size(camera.PixelWidth(), camera.PixelHeight());
    return Engine::Input::PointerPosition() / size * std::max(camera.Aspect() / PhoneAspect, 1.0f);
}

}  // namespace Modules::Meta

#pragma once
#include "engine/scene/SceneObject.h"

namespace Modules::Meta {

/// Limits camera scrolling to a rectangle on the ground, relative to its object.
class ScrollZone final : public Engine::Component {
public:
    const Engine::Vector2& Size() const { return size; }
    const Engine::Vector2& CenterOffset() const { return centerOffset; }
    /// The nearest point inside, at the same height.
    Engine::Vector3 ClampInside(const Engine::Vector3& worldPosition) const;

private:
    Engine::Vector2 size, centerOffset;  // along x and z
    REFLECT(ScrollZone, Engine::Component, size, centerOffset)
};

}  // namespace Modules::Meta

#pragma once
#include "engine/scene/Transform.h"

namespace Modules::General {

/// Access to single coordinates of a position.
class TransformExtension {
public:
    using Transform = Engine::Transform;

    static void SetLocalPositionX(Transform& t, float x) { SetLocal(t, 0, x); }
    static void SetLocalPositionY(Transform& t, float y) { SetLocal(t, 1, y); }
    static void SetLocalPositionZ(Transform& t, float z) { SetLocal(t, 2, z); }
    static void SetGlobalPositionX(Transform& t, float x) { SetGlobal(t, 0, x); }
    static void SetGlobalPositionY(Transform& t, float y) { SetGlobal(t, 1, y); }
    static void SetGlobalPositionZ(Transform& t, float z) { SetGlobal(t, 2, z); }

    /// "/Root/Leaf"; empty for null.
    static std::string FullTransformName(const Transform* t) {
        return t ? FullTransformName(t->Parent()) + "/" + t->Owner().Name() : std::string();
    }

private:
    static void SetLocal(Transform& t, int axis, float value) {
        Engine::Vector3 position = t.LocalPosition();
        position[axis] = value;
        t.SetLocalPosition(position);
    }
    static void SetGlobal(Transform& t, int axis, float value) {
        Engine::Vector3 position = t.Position();
        position[axis] = value;
        t.SetPosition(position);
    }
};

}  // namespace Modules::General

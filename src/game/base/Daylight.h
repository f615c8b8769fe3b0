#pragma once
#include "engine/render/Camera.h"
#include "engine/render/Environment.h"

namespace Mirovane {

/// Lighting and fog. Levels and the fun fair each push their own, and the most recent one that still exists is
/// used: a level that is destroyed after the fair has opened doesn't change the fair's light.
class Daylight {
public:
    struct Look {
        Engine::Environment environment;
        Engine::Color sun;
        float sunStrength = 1;
    };
    static void Push(const Engine::Object& holder, const Look& look);
    /// After the last one, the original lighting is restored.
    static void Pop(const Engine::Object& holder);
};

}  // namespace Mirovane

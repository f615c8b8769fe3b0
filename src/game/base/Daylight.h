#pragma once
#include "engine/render/Camera.h"
#include "engine/render/Environment.h"

namespace Mirovane {

/// Light and haze. Whatever comes brings its own, and the newest that is still there has it: a level that
/// goes while the fun fair is already open takes nothing from it.
class Daylight {
public:
    struct Look {
        Engine::Environment environment;
        Engine::Color sun;
        float sunStrength = 1;
    };
    static void Push(const Engine::Object& holder, const Look& look);
    /// When nobody is left it is as it was before all of them.
    static void Pop(const Engine::Object& holder);
};

}  // namespace Mirovane

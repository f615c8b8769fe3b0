#pragma once
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"

namespace Mirovane {

/// Reads the fun fair's files as soon as there is a way to it, a few in each frame, so that it opens without
/// a stop.
class FunFairPreloader final : public Engine::Component {
protected:
    void OnEnable() override;
    void OnUpdate() override;

private:
    std::vector<std::string> paths;  // the next one is the last
    REFLECT(FunFairPreloader, Engine::Component)
};

}  // namespace Mirovane

#pragma once
#include "engine/scene/SceneObject.h"

namespace Modules::UiKit {

/// What stands in the world behind a screen, cameras and all. It lies in the screen's template, and is seen while the
/// screen is.
class ScreenWorld final : public Engine::Component {
protected:
    void OnWake() override { world->GetTransform().SetParent(nullptr, false); }  // a canvas has lengths of its own
    void OnEnable() override { world->SetActive(true); }
    void OnDisable() override {
        if (world) world->SetActive(false);
    }
    void OnDestroy() override {
        if (world) Engine::Destroy(world);
    }

private:
    Engine::Ref<Engine::SceneObject> world;
    REFLECT(ScreenWorld, Engine::Component, world)
};

}  // namespace Modules::UiKit

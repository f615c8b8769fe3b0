#pragma once
#include "engine/scene/SceneObject.h"

namespace Modules::UiKit {

/// A 3D scene behind a screen, with its own cameras. Part of the screen's template, and visible together with it.
class ScreenWorld final : public Engine::Component {
protected:
    void OnWake() override { world->GetTransform().SetParent(nullptr, false); }  // the canvas would scale it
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

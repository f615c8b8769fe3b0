#pragma once
#include "engine/scene/SceneObject.h"

namespace Modules::UiKit {

using Engine::Ref;
using Engine::SceneObject;

/// A row of keys showing how many the player has.
class MainMenuKeys final : public Engine::Component {
public:
    void Initialize(int keysCount) {
        for (size_t i = 0; i < keys.size(); ++i) keys[i]->SetActive(static_cast<int>(i) < keysCount);
    }

private:
    std::vector<Ref<SceneObject>> keys;
    REFLECT(MainMenuKeys, Engine::Component, keys)
};

}  // namespace Modules::UiKit

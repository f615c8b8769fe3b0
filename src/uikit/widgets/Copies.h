#pragma once
#include "engine/scene/SceneObject.h"

namespace Modules::UiKit {

/// Ensures that exactly `count` copies of a template are active under a parent. Surplus ones are deactivated and
/// reused later.
template <class T>
void ShowCopies(std::vector<Engine::Ref<T>>& copies, const Engine::Ref<T>& prefab, Engine::Transform& parent, int count) {
    while (static_cast<int>(copies.size()) < count) copies.emplace_back(Engine::Instantiate(prefab.Get(), &parent));
    for (int i = 0; i < static_cast<int>(copies.size()); ++i) copies[static_cast<size_t>(i)]->Owner().SetActive(i < count);
}

}  // namespace Modules::UiKit

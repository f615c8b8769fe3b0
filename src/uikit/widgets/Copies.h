#pragma once
#include "engine/scene/SceneObject.h"

namespace Modules::UiKit {

/// Lets exactly so many copies of a template be there under a parent. Those beyond are switched off and kept
/// for the next time.
template <class T>
void ShowCopies(std::vector<Engine::Ref<T>>& copies, const Engine::Ref<T>& prefab, Engine::Transform& parent, int count) {
    while (static_cast<int>(copies.size()) < count) copies.emplace_back(Engine::Instantiate(prefab.Get(), &parent));
    for (int i = 0; i < static_cast<int>(copies.size()); ++i) copies[static_cast<size_t>(i)]->Owner().SetActive(i < count);
}

}  // namespace Modules::UiKit

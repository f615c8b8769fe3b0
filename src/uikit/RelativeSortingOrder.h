#pragma once
#include "engine/scene/Component.h"

namespace Modules::UiKit {

/// Keeps part of an item at a fixed sorting order above the item itself.
class RelativeSortingOrder final : public Engine::Component {
public:
    void Apply(const std::string& layerName, int rootOrder);

protected:
    void OnEnable() override;

private:
    bool isDynamic = false;  // also updated whenever it is activated, not only when its item is shown
    int order = 1;
    REFLECT(RelativeSortingOrder, Engine::Component, isDynamic, order)
};

}  // namespace Modules::UiKit

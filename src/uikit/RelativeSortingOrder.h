#pragma once
#include "engine/scene/Component.h"

namespace Modules::UiKit {

/// Keeps a part of an item so much above it, wherever the item itself is put.
class RelativeSortingOrder final : public Engine::Component {
public:
    void Apply(const std::string& layerName, int rootOrder);

protected:
    void OnEnable() override;

private:
    bool isDynamic = false;  // sorts itself when it is switched on
    int order = 1;
    REFLECT(RelativeSortingOrder, Engine::Component, isDynamic, order)
};

}  // namespace Modules::UiKit

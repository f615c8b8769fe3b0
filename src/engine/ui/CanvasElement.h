#pragma once
#include "engine/scene/RectTransform.h"
#include "engine/ui/StateHash.h"

namespace Engine {

/// Base class of everything a canvas manages: graphics, groups, masks and layouts.
class CanvasElement : public Component {
public:
    /// A hash of everything that affects the size of the surrounding layout.
    virtual uint64_t SizeHash() const { return 0; }

    /// The active component of type T on a rectangle; null if there is none.
    template <class T>
    static const T* On(const RectTransform& rect) {
        const T* found = rect.Owner().GetComponent<T>();
        return found && found->IsEnabled() ? found : nullptr;
    }

protected:
    // Overrides must call these, so that the canvas updates its list of elements.
    void OnEnable() override { RectTransform::TouchTree(); }
    void OnDisable() override { RectTransform::TouchTree(); }

    REFLECT(CanvasElement, Component)
};

}  // namespace Engine

#pragma once
#include "engine/scene/RectTransform.h"
#include "engine/ui/StateHash.h"

namespace Engine {

/// The base of everything that a canvas takes notice of: graphics, groups, masks and layouts.
class CanvasElement : public Component {
public:
    /// Changes with everything that has a say in the sizes of the layout it lies in.
    virtual uint64_t SizeState() const { return 0; }

    /// What is switched on of a class on a rectangle; none when nothing is.
    template <class T>
    static const T* On(const RectTransform& rect) {
        const T* found = rect.Owner().GetComponent<T>();
        return found && found->IsEnabled() ? found : nullptr;
    }

protected:
    // Whoever overrides these calls them too: they make the canvas gather its elements anew.
    void OnEnable() override { RectTransform::TouchTree(); }
    void OnDisable() override { RectTransform::TouchTree(); }

    REFLECT(CanvasElement, Component)
};

}  // namespace Engine

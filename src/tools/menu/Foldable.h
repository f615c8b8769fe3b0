#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Layout.h"
#include "engine/ui/LayoutElement.h"

namespace UaMenu::V2 {

/// A part of a widget that folds out below its header.
struct Foldable {
    Engine::Ref<Engine::SceneObject> editorObject;
    Engine::Ref<Engine::Transform> arrow;        // points up while open
    Engine::Ref<Engine::LayoutElement> element;  // of the whole widget, to adapt its height; null if the layout does that by itself
    float initialHeight = 76;
    float expandedHeight = 76;

    void SetOpen(bool isOpen) const {
        editorObject->SetActive(isOpen);
        if (arrow) arrow->SetLocalRotation(Engine::Euler({0, 0, isOpen ? 180.0f : 0.0f}));
        if (element) element->preferredHeight = isOpen ? expandedHeight : initialHeight;
    }

    REFLECT_RECORD(Foldable, editorObject, arrow, element, initialHeight, expandedHeight)
};

}  // namespace UaMenu::V2

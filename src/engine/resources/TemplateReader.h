#pragma once
#include "engine/resources/Resources.h"

namespace Engine {

/// Reads object templates. Mistakes are logged with file and field, and only that field is lost.
///
///     { "name": "Wheel", "active": true, "layer": "UI",
///       "position": [0, 1, 0], "rotation": [0, 90, 0], "scale": 1,
///       "rect": { "anchorMin": [0, 0], "anchorMax": [1, 1], "sizeDelta": [0, 0] },
///       "components": [ { "class": "Engine.BoxCollider", "size": [3, 3, 0.4] } ],
///       "children": [ ... ] }
///
/// "rect" makes it a RectTransform. A reference to an object or component is its path from the root of the same
/// file ("Body/Wheel", "" for the root itself); "@Prefabs/Other" refers to another template. A reference to an
/// asset is the asset's path.
///
/// "extends" starts from another template, for the whole file or for one child. On top of it, components and
/// children are added (a child of the same name is merged), and "set" changes single fields:
/// { "Wheel/Engine.MeshRenderer.material": "Materials/Red", "Wheel.active": false }. A second component of the
/// same class is called Class#2. "replace" exchanges a component, its class or a child, or removes it with null:
/// { "Wheel/Engine.BoxCollider": "Engine.MeshCollider", "Wheel/Spokes": null }.
class TemplateReader {
public:
    /// Creates the objects of a document from TemplateResolver. Returns in `fill` a function that sets the
    /// components' fields. It must run once the template is in the cache, since these fields may refer to it.
    static std::unique_ptr<SceneObject> Build(const Json& resolved, const std::string& path, std::function<void()>& fill);

private:
    class Builder;
};

}  // namespace Engine

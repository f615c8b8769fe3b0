#pragma once
#include "engine/resources/Resources.h"

namespace Engine {

/// Reads object templates. What is wrong in one is logged with the file and the field, and costs
/// that field alone.
///
///     { "name": "Wheel", "active": true, "layer": "UI",
///       "position": [0, 1, 0], "rotation": [0, 90, 0], "scale": 1,
///       "rect": { "anchorMin": [0, 0], "anchorMax": [1, 1], "sizeDelta": [0, 0] },
///       "components": [ { "class": "Engine.BoxCollider", "size": [3, 3, 0.4] } ],
///       "children": [ ... ] }
///
/// "rect" makes it a RectTransform. A reference to an object or component is the path from the root
/// of the file it stands in ("Body/Wheel", "" for the root itself); "@Prefabs/Other" is another template. A reference to an
/// asset is the asset's path.
///
/// "extends" takes another template first, for the whole file or for one child. Then components and
/// children are added (a child of the same name is extended, not added), and "set" changes single
/// fields: { "Wheel/Engine.MeshRenderer.material": "Materials/Red", "Wheel.active": false }.
/// A second component of one class is named Class#2. "replace" puts another class, a whole component or child,
/// or nothing in a place: { "Wheel/Engine.BoxCollider": "Engine.MeshCollider", "Wheel/Spokes": null }.
class TemplateReader {
public:
    /// What a TemplateResolver made of a document, as a tree without its components' fields; `fill` sets them, once
    /// others may refer to the tree.
    static std::unique_ptr<SceneObject> Build(const Json& resolved, const std::string& path, std::function<void()>& fill);

private:
    class Builder;
};

}  // namespace Engine

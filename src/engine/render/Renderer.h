#pragma once
#include "engine/render/DrawList.h"
#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// A copy of an asset for one component to modify. Copies of the component share it until they need their own.
template <class T>
struct OwnCopy {
    std::shared_ptr<T> object;
    bool isShared = false;

    OwnCopy() = default;
    explicit OwnCopy(std::shared_ptr<T> object) : object(std::move(object)) {}
    OwnCopy(const OwnCopy& other) : object(other.object), isShared(true) {}
    OwnCopy(OwnCopy&&) noexcept = default;
    OwnCopy& operator=(const OwnCopy& other) { return object = other.object, isShared = true, *this; }
    OwnCopy& operator=(OwnCopy&&) noexcept = default;
};

/// Base class of everything visible in the scene: meshes, particles, trails, sprites, canvases.
class Renderer : public Component {
public:
    std::vector<Ref<Material>> materials;  // one per sub-mesh; usually shared with other renderers
    int sortingLayer = 0;
    int sortingOrder = 0;
    bool castsShadows = true;
    bool receivesShadows = true;

    /// The material of a sub-mesh, which other renderers may use, too; null if there is none.
    Material* SharedMaterial(size_t index = 0) const;
    /// The renderer's own copy of that material, which may be modified. Created on first use.
    Material& OwnMaterial(size_t index = 0);
    void SetMaterial(size_t index, Material* material);

    /// The axis-aligned box around it in world space.
    virtual Engine::Bounds Bounds() const = 0;
    /// Called once per frame for each camera that renders the object's layer, while the renderer is active.
    virtual void Draw(DrawList& list) = 0;

    /// All renderers that have woken, even inactive ones.
    static const std::vector<Renderer*>& All();

protected:
    // Overrides must call these, which maintain the list of renderers.
    void OnWake() override;
    void OnDestroy() override;

    /// A quad of 1 x 1 around the origin that faces backwards, for images in the scene.
    static const Mesh& UnitQuad();

private:
    std::vector<OwnCopy<Material>> ownMaterials;

    REFLECT(Renderer, Component, materials, sortingLayer, sortingOrder, castsShadows, receivesShadows, Hidden(ownMaterials))
};

}  // namespace Engine

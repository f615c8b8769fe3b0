#pragma once
#include "engine/render/DrawList.h"
#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// An instance private to one component. A copy of the component shares it until it asks for its own.
template <class T>
struct OwnCopy {
    std::shared_ptr<T> thing;
    bool isBorrowed = false;

    OwnCopy() = default;
    explicit OwnCopy(std::shared_ptr<T> thing) : thing(std::move(thing)) {}
    OwnCopy(const OwnCopy& other) : thing(other.thing), isBorrowed(true) {}
    OwnCopy(OwnCopy&&) noexcept = default;
    OwnCopy& operator=(const OwnCopy& other) { return thing = other.thing, isBorrowed = true, *this; }
    OwnCopy& operator=(OwnCopy&&) noexcept = default;
};

/// Base class of everything visible in the scene: solids, particles, trails, sprites, canvases.
class Renderer : public Component {
public:
    std::vector<Ref<Material>> materials;  // shared ones, one per sub-mesh
    int sortingLayer = 0;
    int sortingOrder = 0;
    bool castsShadows = true;
    bool receivesShadows = true;

    /// The shared material of a sub-mesh; null if there is none.
    Material* SharedMaterial(size_t index = 0) const;
    /// A material of its own that may be modified; copied from the shared one on first use.
    Material& OwnMaterial(size_t index = 0);
    void SetMaterial(size_t index, Material* material);

    /// The axis-aligned box around it in world space.
    virtual Engine::Bounds Bounds() const = 0;
    /// Called for each camera whose mask includes its layer, while it is active.
    virtual void Draw(DrawList& list) = 0;

    /// All renderers that have woken, active or not.
    static const std::vector<Renderer*>& All();

protected:
    // Overrides must call these: they register it with the cameras.
    void OnWake() override;
    void OnDestroy() override;

    /// A quad of 1 x 1 around the origin, facing backwards, for images in the scene.
    static const Mesh& UnitQuad();

private:
    std::vector<OwnCopy<Material>> ownMaterials;

    REFLECT(Renderer, Component, materials, sortingLayer, sortingOrder, castsShadows, receivesShadows, Hidden(ownMaterials))
};

}  // namespace Engine

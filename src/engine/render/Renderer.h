#pragma once
#include "engine/render/DrawList.h"
#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// Something made for one component alone. A copy of the component uses it too, until it asks for its own.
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

/// The base of everything that shows in the scene: solids, particles, trails, sprites, canvases.
class Renderer : public Component {
public:
    std::vector<Ref<Material>> materials;  // shared: one for each part of the mesh
    int sortingLayer = 0;
    int sortingOrder = 0;
    bool castsShadows = true;
    bool receivesShadows = true;

    /// The shared material of a part, none when there is none.
    Material* SharedMaterial(size_t index = 0) const;
    /// A material that only this renderer uses: copied from the shared one at first use.
    Material& OwnMaterial(size_t index = 0);
    void SetMaterial(size_t index, Material* material);

    /// The upright box around it in the world.
    virtual Engine::Bounds Bounds() const = 0;
    /// Called once for each camera whose mask holds its layer, while it runs.
    virtual void Draw(DrawList& list) = 0;

    /// All that have woken, whether they run or not.
    static const std::vector<Renderer*>& All();

protected:
    // Whoever overrides these calls them too: they make it known to the cameras.
    void OnWake() override;
    void OnDestroy() override;

    /// A card of 1 x 1 around its middle, facing backwards: for pictures that stand in the scene.
    static const Mesh& Card();

private:
    std::vector<OwnCopy<Material>> ownMaterials;

    REFLECT(Renderer, Component, materials, sortingLayer, sortingOrder, castsShadows, receivesShadows, Hidden(ownMaterials))
};

}  // namespace Engine

#pragma once
#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

class Camera;

/// What one picture is made of. Renderers add their parts to it; the card's side sorts and draws them.
///
/// Opaque parts are drawn near to far, transparent ones far to near. A sorting layer or order other
/// than 0 goes before distance, so that meshes, particles and canvases can be put in a line.
class DrawList {
public:
    struct Item {
        const Mesh* mesh = nullptr;  // stays as it is until the picture is drawn
        int subMesh = 0;             // -1 for all of them
        const Material* material = nullptr;
        Matrix4 matrix;
        int sortingLayer = 0;
        int sortingOrder = 0;
        float distance = -1;  // from the camera; worked out from the bounds when below 0
        bool castsShadow = true;
        bool receivesShadow = true;
        Color tint;                  // goes over its vertex colours, without a material of its own
        Texture* texture = nullptr;  // in place of the material's main texture
        const Rect* clip = nullptr;  // in pixels from the lower left
    };

    virtual ~DrawList() = default;
    virtual void Add(const Item& item) = 0;
    virtual const Engine::Camera& Camera() const = 0;
};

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

/// Draws a mesh.
class MeshRenderer : public Renderer {
public:
    Color tint;  // many bodies in many colours may share one material, and then go in one draw

    Mesh* SharedMesh() const { return mesh; }
    /// Shows another mesh; a shared pointer is kept alive.
    void SetMesh(Mesh* value);
    void SetMesh(std::shared_ptr<Mesh> value);
    /// A mesh that only this renderer uses and that may be written: copied at first use.
    Mesh& OwnMesh();

    Engine::Bounds Bounds() const override;
    void Draw(DrawList& list) override;

private:
    Ref<Mesh> mesh;
    OwnCopy<Mesh> ownMesh;

    REFLECT(MeshRenderer, Renderer, mesh, tint, Hidden(ownMesh))
};

}  // namespace Engine

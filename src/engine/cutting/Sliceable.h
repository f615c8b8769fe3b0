#pragma once
#include "engine/mesh/Polyhedron.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Renderer.h"

namespace Engine {

class Collider;

/// The result of a slice. The outlines are those of the new
/// faces, loop by loop in mesh space, valid until the next slice.
struct SliceResult {
    bool isSliced = false;
    SceneObject* negative = nullptr;  // the sliced object itself
    SceneObject* positive = nullptr;  // a copy under the same parent; null if nobody needs it
    std::span<const Vector3> negativeOutline;
    std::span<const Vector3> positiveOutline;
};

/// For components of the sliced object that want to know about every slice.
class ISlicedObjectHandler {
public:
    virtual ~ISlicedObjectHandler() = default;
    virtual void ObjectSliced(SceneObject& sliced, SceneObject* negative, SceneObject* positive) = 0;
    /// If any handler returns false, the positive side isn't created at all.
    virtual bool NeedsPositive() const { return true; }
};

/// An object whose mesh can be cut by planes, every frame if needed. The mesh must be closed.
///
/// The object keeps what lies on the negative side of the plane, with its
/// components and a mesh of its own. The positive side becomes a copy of the
/// object with everything attached to it. New faces use the slice material.
class Sliceable : public Component {
public:
    using Callback = Delegate<void(const SliceResult&)>;

    Ref<Material> sliceMaterial;

    /// Cuts along a plane in world space; the callback runs before this returns. No-op if everything is on one
    /// side. Throws an invalid-operation error without a slice material.
    void Slice(const Plane& plane, const Callback& callback);

protected:
    struct SliceData {
        Plane plane;
        std::vector<Collider*> colliders;  // they get the shape of what remains
    };
    /// Chooses what is cut along with the mesh: by default all running colliders of the object and its children.
    virtual void PrepareData(SliceData& data);
    virtual void OnSliceFinished(const SliceResult&) {}

private:
    void LoadBody(MeshRenderer& renderer);
    SceneObject* MakePositive(Polyhedron&& other);
    void FitColliders(const SliceData& data);
    void Show(MeshRenderer& renderer);

    Polyhedron body;
    size_t cutPart = 0;  // sub-mesh and material index of new faces
    LifeToken bodyMesh;  // the mesh that `body` was built from, and its version then
    unsigned bodyVersion = 0;
    SliceData data;
    std::vector<Vector3> positiveOutline, hull;

    REFLECT(Sliceable, Component, sliceMaterial)
};

}  // namespace Engine

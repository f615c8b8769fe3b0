#pragma once
#include "engine/mesh/Polyhedron.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Renderer.h"

namespace Engine {

class Collider;

/// The result of a slice. The outlines are the contours of the new faces, one after the other, in mesh space; they are
/// valid until the next slice.
struct SliceResult {
    bool isSliced = false;
    SceneObject* negative = nullptr;  // the sliced object itself
    SceneObject* positive = nullptr;  // a copy under the same parent; null if no handler needs it
    std::span<const Vector3> negativeOutline;
    std::span<const Vector3> positiveOutline;
};

/// Implemented by components that are notified when their object is sliced.
class ISlicedObjectHandler {
public:
    virtual ~ISlicedObjectHandler() = default;
    virtual void ObjectSliced(SceneObject& sliced, SceneObject* negative, SceneObject* positive) = 0;
    /// If any handler returns false, the positive side isn't created at all.
    virtual bool NeedsPositive() const { return true; }
};

/// An object whose mesh can be cut by planes, every frame if needed. The mesh must be closed.
///
/// The object keeps the part on the plane's negative side, with a mesh of its own. The part on the positive side
/// becomes a copy of the object, children included. New faces use the slice material.
class Sliceable : public Component {
public:
    using Callback = Delegate<void(const SliceResult&)>;

    Ref<Material> sliceMaterial;

    /// Cuts along a plane in world space; the callback runs before this returns. If the plane misses the mesh,
    /// only the callback is called. Throws if there is no mesh or no slice material.
    void Slice(const Plane& plane, const Callback& callback);

protected:
    struct SliceData {
        Plane plane;
        std::vector<Collider*> colliders;  // their shape becomes that of the cut mesh
    };
    /// Adds the colliders to update: by default all running ones of the object and its children.
    virtual void PrepareData(SliceData& data);
    virtual void OnSliceFinished(const SliceResult&) {}

private:
    void LoadSolid(const MeshRenderer& renderer);
    SceneObject* CreatePositive(Polyhedron&& other);
    void FitColliders(const SliceData& data);
    void WriteMesh(MeshRenderer& renderer);

    Polyhedron solid;
    size_t cutSubMesh = 0;  // sub-mesh and material index of new faces
    // The mesh that `solid` is equal to, and its version.
    LifeToken solidMesh;
    unsigned solidVersion = 0;
    SliceData data;
    std::vector<Vector3> positiveOutline, hull;

    REFLECT(Sliceable, Component, sliceMaterial)
};

}  // namespace Engine

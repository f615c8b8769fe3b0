#pragma once
#include "engine/mesh/Polyhedron.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Renderer.h"

namespace Engine {

class Collider;

/// What a slice left. The outlines run around the new faces in the space of the mesh, loop by loop, and
/// are there until the next slice.
struct SliceResult {
    bool isSliced = false;
    SceneObject* negative = nullptr;  // the sliced object itself
    SceneObject* positive = nullptr;  // a copy under the same parent; none when nobody needs it
    std::span<const Vector3> negativeOutline;
    std::span<const Vector3> positiveOutline;
};

/// For components of a sliced object that want to hear of every slice.
class ISlicedObjectHandler {
public:
    virtual ~ISlicedObjectHandler() = default;
    virtual void ObjectSliced(SceneObject& sliced, SceneObject* negative, SceneObject* positive) = 0;
    /// False for one that would only throw the positive side away: it is not even made then.
    virtual bool NeedsPositive() const { return true; }
};

/// An object whose mesh planes can cut, as often as every frame. The mesh must be closed.
///
/// The object keeps the part on the negative side of the plane, with its components and an own mesh. The
/// part on the positive side becomes a copy of the object with all that hangs on it. New faces show the
/// slice material.
class Sliceable : public Component {
public:
    using Callback = Delegate<void(const SliceResult&)>;

    Ref<Material> sliceMaterial;

    /// Cuts along a plane in the world and calls back before it returns. A plane that has everything on
    /// one side changes nothing. Without a slice material it is an invalid operation.
    void Slice(const Plane& plane, const Callback& callback);

protected:
    struct SliceData {
        Plane plane;
        std::vector<Collider*> colliders;  // get the shape of what is left
    };
    /// Chooses what is cut along with the mesh: all running colliders of the object and its children.
    virtual void PrepareData(SliceData& data);
    virtual void OnSliceFinished(const SliceResult&) {}

private:
    void LoadBody(MeshRenderer& renderer);
    SceneObject* MakePositive(Polyhedron&& other);
    void FitColliders(const SliceData& data);
    void Show(MeshRenderer& renderer);

    Polyhedron body;
    size_t cutPart = 0;  // sub-mesh and material of the new faces
    LifeToken bodyMesh;  // the mesh that the body stands for, and its version then
    unsigned bodyVersion = 0;
    SliceData data;
    std::vector<Vector3> positiveOutline, hull;

    REFLECT(Sliceable, Component, sliceMaterial)
};

}  // namespace Engine

/*
 * Cuts an object's mesh along a plane and turns the far part into a second object. Slice moves the
 * plane into mesh space, brings `solid` up to date, cuts it, writes it back to the mesh and fits
 * the colliders to it. For the other part it cuts a copy of the uncut solid by the flipped plane
 * and hands that to a clone. `solid` stays in memory between slices, so a mesh that is cut
 * repeatedly is converted only after something else changed it.
 */
#include "engine/cutting/Sliceable.h"

#include "engine/physics/Collider.h"

namespace Engine {

void Sliceable::PrepareData(SliceData& slice) {
    // The lambda receives itself as `self`, since a lambda has no name by which it could recurse.
    const auto collect = [&](const auto& self, const SceneObject& object) -> void {
        for (const auto& component : object.Components())
            if (auto* collider = dynamic_cast<Collider*>(component.get()); collider && collider->IsRunning())
                slice.colliders.push_back(collider);
        for (const Transform* child : object.GetTransform().Children()) self(self, child->Owner());
    };
    collect(collect, Owner());
}

/// Loads the mesh, unless it hasn't changed since the last slice.
void Sliceable::LoadSolid(const MeshRenderer& renderer) {
    const Mesh* mesh = renderer.SharedMesh();
    if (!solid.IsEmpty() && solidMesh == mesh->Life() && solidVersion == mesh->Version()) return;
    // Reuse the sub-mesh of earlier cuts, or append a new one.
    cutSubMesh = std::max(mesh->subMeshes.size(), renderer.materials.size());
    // Example: two sub-meshes and two materials give index 2 for the first cut. Once the slice
    // material is in slot 2, a later load finds it there instead of appending slot 3.
    for (size_t i = 0; i < renderer.materials.size(); ++i)
        if (renderer.SharedMaterial(i) == sliceMaterial) cutSubMesh = i;
    solid.Load(*mesh, cutSubMesh);
    solid.Reserve();
}

void Sliceable::WriteMesh(MeshRenderer& renderer) {
    Mesh& mesh = renderer.OwnMesh();
    solid.Write(mesh);
    // Sub-meshes without a material use the last one, which must not become the slice material.
    while (!renderer.materials.empty() && renderer.materials.size() < cutSubMesh)
        renderer.SetMaterial(renderer.materials.size(), renderer.materials.back());
    // With one material and three sub-meshes, slots 1 and 2 have just been filled with the last
    // material, so the slice material lands in slot 3.
    renderer.SetMaterial(cutSubMesh, sliceMaterial);
    // Read after the write, so that the next LoadSolid recognises the mesh as equal to `solid` and
    // skips the conversion.
    solidMesh = mesh.Life();
    solidVersion = mesh.Version();
}

void Sliceable::FitColliders(const SliceData& slice) {
    const std::vector<Vector3>& extremePoints = solid.ExtremePoints();
    for (Collider* collider : slice.colliders) {
        // A collider on the object itself shares the mesh's space, so the points fit as they are.
        if (&collider->Owner() == &Owner()) {
            collider->SetHull(extremePoints);
            continue;
        }
        // Colliders of children have their own space: the points go from mesh to world and from
        // there into the child's.
        const Matrix4 toCollider = collider->GetTransform().WorldToLocal() * GetTransform().LocalToWorld();
        hull.clear();
        for (const Vector3& point : extremePoints) hull.push_back(TransformPoint(toCollider, point));
        collider->SetHull(hull);
    }
}

/// Creates a copy of the object for the other part of the solid.
SceneObject* Sliceable::CreatePositive(Polyhedron&& other) {
    SceneObject* copy = Instantiate(&Owner(), GetTransform().Parent());
    auto* sliceable = copy->GetComponent<Sliceable>();
    if (!sliceable) return DestroyNow(copy), nullptr;  // it has been destroyed, here or already on the original
    // WriteMesh depends on this index, so it must be set first.
    sliceable->cutSubMesh = cutSubMesh;
    sliceable->solid = std::move(other);
    sliceable->solid.Reserve();
    sliceable->WriteMesh(*copy->GetComponent<MeshRenderer>());
    sliceable->PrepareData(sliceable->data);
    sliceable->FitColliders(sliceable->data);
    return copy;
}

void Sliceable::Slice(const Plane& plane, const Callback& callback) {
    if (!sliceMaterial) throw InvalidOperationError("There is no slice material on " + Owner().Name());
    auto* renderer = Owner().GetComponent<MeshRenderer>();
    if (!renderer || !renderer->SharedMesh()) throw InvalidOperationError("There is no mesh to slice on " + Owner().Name());

    // Transform the plane into mesh space. Unlike points, planes need the inverse transpose of the matrix.
    const Vector4 transformed = glm::transpose(GetTransform().LocalToWorld()) * Vector4(plane.normal, plane.distance);
    const float length = glm::length(Vector3(transformed));
    Plane local;
    local.normal = Vector3(transformed) / length;
    local.distance = transformed.w / length;

    LoadSolid(*renderer);
    data.plane = plane;
    // PrepareData only appends, so the colliders of the last slice have to go first.
    data.colliders.clear();
    PrepareData(data);

    const auto forHandlers = [&](auto&& visit) {
        const auto& components = Owner().Components();
        for (size_t i = 0; i < components.size(); ++i)
            if (auto* handler = dynamic_cast<ISlicedObjectHandler*>(components[i].get())) visit(*handler);
    };
    bool needsPositive = true;
    forHandlers([&](const ISlicedObjectHandler& handler) { needsPositive &= handler.NeedsPositive(); });
    Polyhedron other;
    // Cut changes the solid in place, so the copy must be made before it.
    if (needsPositive) other = solid;
    SliceResult result;
    if (solid.Cut(local)) {
        WriteMesh(*renderer);
        FitColliders(data);
        result.isSliced = true;
        result.negative = &Owner();
        result.negativeOutline = solid.Outline();
        // Negating both parts describes the same plane with its sides swapped, so this cut keeps
        // what the first one removed.
        Plane opposite;
        opposite.normal = -local.normal;
        opposite.distance = -local.distance;
        if (needsPositive && other.Cut(opposite)) {
            // `other` is about to be moved away, so the outline goes into a member that the result
            // can refer to after this call.
            positiveOutline = other.Outline();
            result.positiveOutline = positiveOutline;
            result.positive = CreatePositive(std::move(other));
        }
        forHandlers([&](ISlicedObjectHandler& handler) { handler.ObjectSliced(Owner(), result.negative, result.positive); });
    }
    // Also reached when the plane misses; `isSliced` is then false and the handlers haven't been
    // called.
    OnSliceFinished(result);
    callback.Call(result);
}

}  // namespace Engine

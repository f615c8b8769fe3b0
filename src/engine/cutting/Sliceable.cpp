#include "engine/cutting/Sliceable.h"

#include "engine/physics/Collider.h"

namespace Engine {

void Sliceable::PrepareData(SliceData& slice) {
    const auto collect = [&](const auto& self, const SceneObject& object) -> void {
        for (const auto& component : object.Components())
            if (auto* collider = dynamic_cast<Collider*>(component.get()); collider && collider->IsRunning())
                slice.colliders.push_back(collider);
        for (const Transform* child : object.GetTransform().Children()) self(self, child->Owner());
    };
    collect(collect, Owner());
}

/// Builds the body from the mesh, unless it is still up to date.
void Sliceable::LoadBody(MeshRenderer& renderer) {
    const Mesh* mesh = renderer.SharedMesh();
    if (!body.IsEmpty() && bodyMesh == mesh->Life() && bodyVersion == mesh->Version()) return;
    // Reuse the sub-mesh of earlier cuts, or append a new one.
    cutPart = std::max(mesh->subMeshes.size(), renderer.materials.size());
    for (size_t i = 0; i < renderer.materials.size(); ++i)
        if (renderer.SharedMaterial(i) == sliceMaterial) cutPart = i;
    body.Load(*mesh, cutPart);
    body.Reserve();
}

void Sliceable::Show(MeshRenderer& renderer) {
    Mesh& mesh = renderer.OwnMesh();
    body.Write(mesh);
    // The last material is used for all remaining sub-meshes, which must not become the new one.
    while (!renderer.materials.empty() && renderer.materials.size() < cutPart)
        renderer.SetMaterial(renderer.materials.size(), renderer.materials.back());
    renderer.SetMaterial(cutPart, sliceMaterial);
    bodyMesh = mesh.Life();
    bodyVersion = mesh.Version();
}

void Sliceable::FitColliders(const SliceData& slice) {
    const std::vector<Vector3>& extremes = body.Extremes();
    for (Collider* collider : slice.colliders) {
        if (&collider->Owner() == &Owner()) {
            collider->SetHull(extremes);
            continue;
        }
        const Matrix4 toCollider = collider->GetTransform().WorldToLocal() * GetTransform().LocalToWorld();
        hull.clear();
        for (const Vector3& point : extremes) hull.push_back(TransformPoint(toCollider, point));
        collider->SetHull(hull);
    }
}

/// Creates a copy of the object with this body.
SceneObject* Sliceable::MakePositive(Polyhedron&& other) {
    SceneObject* copy = Instantiate(&Owner(), GetTransform().Parent());
    auto* sliceable = copy->GetComponent<Sliceable>();
    sliceable->cutPart = cutPart;
    sliceable->body = std::move(other);
    sliceable->body.Reserve();
    sliceable->Show(*copy->GetComponent<MeshRenderer>());
    sliceable->PrepareData(sliceable->data);
    sliceable->FitColliders(sliceable->data);
    return copy;
}

void Sliceable::Slice(const Plane& plane, const Callback& callback) {
    if (!sliceMaterial) throw InvalidOperationError("There is no slice material on " + Owner().Name());
    auto* renderer = Owner().GetComponent<MeshRenderer>();
    if (!renderer || !renderer->SharedMesh()) throw InvalidOperationError("There is no mesh to slice on " + Owner().Name());

    // Transform the plane into mesh space, which uses the transposed matrix.
    const Matrix4& toWorld = GetTransform().LocalToWorld();
    const Vector4 local = glm::transpose(toWorld) * Vector4(plane.normal, plane.distance);
    Plane own;
    const float length = glm::length(Vector3(local));
    own.normal = Vector3(local) / length;
    own.distance = local.w / length;

    LoadBody(*renderer);
    data.plane = plane;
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
    if (needsPositive) other = body;
    SliceResult result;
    if (body.Cut(own)) {
        Show(*renderer);
        FitColliders(data);
        result.isSliced = true;
        result.negative = &Owner();
        result.negativeOutline = body.Outline();
        Plane opposite;
        opposite.normal = -own.normal;
        opposite.distance = -own.distance;
        if (needsPositive && other.Cut(opposite)) {
            positiveOutline = other.Outline();
            result.positiveOutline = positiveOutline;
            result.positive = MakePositive(std::move(other));
        }
        forHandlers([&](ISlicedObjectHandler& handler) { handler.ObjectSliced(Owner(), result.negative, result.positive); });
    }
    OnSliceFinished(result);
    callback.Call(result);
}

}  // namespace Engine

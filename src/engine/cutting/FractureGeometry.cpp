#include "engine/cutting/FractureGeometry.h"

#include "engine/base/Statics.h"
#include "engine/base/Workers.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/Rigidbody.h"
#include "engine/render/BlobShadow.h"

namespace Engine {

/// The pieces of one mesh. The first user computes them; others wait.
struct FractureGeometry::Shards {
    LifeToken mesh;
    unsigned version = 0;
    int count = 0;
    Color inside;
    std::vector<Shard> pieces;

    explicit Shards(const Mesh& source) : mesh(source.Life()), version(source.Version()) {
        copy.vertices = source.vertices;
        copy.indices = source.indices;
        copy.subMeshes = source.subMeshes;
    }
    const std::vector<Shard>& Get() {
        std::call_once(made, [this] {
            pieces = Shatter(copy, count, inside);
            copy.Clear();
        });
        return pieces;
    }

private:
    std::once_flag made;
    Mesh copy;  // the original may change or be destroyed meanwhile
};

std::shared_ptr<FractureGeometry::Shards> FractureGeometry::FindShards(const Mesh& mesh) const {
    static auto* known = new std::vector<std::weak_ptr<Shards>>();  // freed with the last object that uses them
    static const Statics::Reset reset{[] { known->clear(); }};
    std::erase_if(*known, [](const auto& each) { return each.expired(); });
    for (const std::weak_ptr<Shards>& one : *known)
        if (const auto each = one.lock();
            each && each->mesh == mesh.Life() && each->version == mesh.Version() && each->count == pieceCount && each->inside == innerColor)
            return each;
    auto fresh = std::make_shared<Shards>(mesh);
    fresh->count = pieceCount;
    fresh->inside = innerColor;
    known->push_back(fresh);
    return fresh;
}

MeshRenderer* FractureGeometry::FindMesh() const {
    auto* renderer = GetComponentInChildren<MeshRenderer>();
    return renderer && renderer->SharedMesh() ? renderer : nullptr;
}

void FractureGeometry::OnWake() {
    const MeshRenderer* renderer = FindMesh();
    if (!renderer) return;
    shards = FindShards(*renderer->SharedMesh());
    Workers::Run([wanted = std::weak_ptr(shards)] {
        if (const auto shards = wanted.lock()) shards->Get();  // otherwise its level is already gone
    });
}

std::shared_ptr<FractureResult> FractureGeometry::Fracture() {
    if (result) {
        if (!result->root) return nullptr;
        for (Rigidbody* body : result->root->GetComponentsInChildren<Rigidbody>()) body->SetIsKinematic(false);
        return result;
    }
    MeshRenderer* renderer = FindMesh();
    if (!renderer) return nullptr;
    const Mesh& mesh = *renderer->SharedMesh();
    if (!shards || shards->mesh != mesh.Life() || shards->version != mesh.Version()) shards = FindShards(mesh);

    std::vector<Collider*> own;
    for (Collider* collider : Owner().GetComponentsInChildren<Collider>())
        if (!collider->IsTrigger()) own.push_back(collider);

    SceneObject* root = SceneObject::Create(Owner().Name() + "_pieces", &renderer->GetTransform());
    const std::vector<Shard>& pieces = shards->Get();
    float volume = 0;
    for (const Shard& piece : pieces) volume += piece.volume;
    for (const Shard& piece : pieces) {
        SceneObject* object = SceneObject::Create("Piece", &root->GetTransform());
        object->SetLayer(Owner().Layer());
        object->GetTransform().SetLocalPosition(piece.position);
        auto* shown = object->AddComponent<MeshRenderer>();
        shown->SetMesh(piece.mesh);
        shown->tint = renderer->tint;
        shown->materials = renderer->materials;
        // The inner faces come last, after the sub-meshes of the original.
        shown->materials.resize(std::max<size_t>(mesh.subMeshes.size(), 1),
                                renderer->materials.empty() ? nullptr : renderer->materials.back());
        shown->materials.push_back(innerMaterial ? innerMaterial : shown->materials.front());

        // Slightly smaller than the piece, so that neighbours don't push each other apart immediately.
        std::vector<Vector3> corners = piece.corners;
        for (Vector3& corner : corners) corner *= 0.9f;
        auto* collider = object->AddComponent<BoxCollider>();
        collider->SetHull(corners);
        for (Collider* other : own) Physics::IgnoreCollision(*collider, *other);
        auto* body = object->AddComponent<Rigidbody>();
        body->mass = mass * std::clamp(piece.volume / volume * static_cast<float>(pieces.size()), 0.5f, 2.0f);
    }
    if (!keepsColliders)
        for (Collider* collider : own) collider->SetEnabled(false);
    renderer->SetEnabled(false);
    if (auto* shadow = renderer->GetComponent<BlobShadow>()) shadow->SetEnabled(false);

    result = std::make_shared<FractureResult>();
    result->root = root;
    result->bounds = mesh.Bounds();
    result->isDone = true;
    return result;
}

}  // namespace Engine

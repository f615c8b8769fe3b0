/*
 * Breaks an object's mesh into separate physical pieces. Waking starts the computation on a worker
 * thread; Fracture takes its result, or computes it itself if that hasn't begun, then creates one
 * object per piece and hides the original. Objects with the same mesh and settings share the
 * computed shards through a cache of weak pointers, so it is the objects' own pointers that keep
 * them alive.
 */
#include "engine/cutting/FractureGeometry.h"

#include "engine/base/Statics.h"
#include "engine/base/Workers.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/Rigidbody.h"
#include "engine/render/BlobShadow.h"

namespace Engine {

/// The pieces of one mesh. The first thread that needs them computes them, others wait for it.
struct FractureGeometry::Shards {
    // These four fields identify a cache entry: if the mesh has another version by the next
    // search, new shards are made.
    const LifeToken mesh;
    const unsigned version;
    const int count;
    const Color innerColor;

    Shards(const Mesh& source, int count, const Color& innerColor)
        : mesh(source.Life()), version(source.Version()), count(count), innerColor(innerColor) {
        copy.vertices = source.vertices;
        copy.indices = source.indices;
        copy.subMeshes = source.subMeshes;
    }
    const std::vector<Shard>& Get() {
        // Later calls skip this, so pieces no longer changes and the returned reference can be
        // read without a lock as long as the Shards live.
        std::call_once(isComputed, [this] {
            pieces = Shatter(copy, count, innerColor);
            copy.Clear();
        });
        return pieces;
    }

private:
    std::once_flag isComputed;
    std::vector<Shard> pieces;
    Mesh copy;  // the original may change or be destroyed meanwhile
};

std::shared_ptr<FractureGeometry::Shards> FractureGeometry::FindShards(const Mesh& mesh) const {
    static auto* cache = new std::vector<std::weak_ptr<Shards>>();  // entries are freed with the last object that uses them
    static const Statics::Reset reset{[] { cache->clear(); }};
    std::erase_if(*cache, [](const auto& entry) { return entry.expired(); });
    for (const std::weak_ptr<Shards>& entry : *cache)
        if (const auto known = entry.lock(); known && known->mesh == mesh.Life() && known->version == mesh.Version() &&
                                             known->count == pieceCount && known->innerColor == innerColor)
            return known;
    auto fresh = std::make_shared<Shards>(mesh, pieceCount, innerColor);
    cache->push_back(fresh);
    return fresh;
}

MeshRenderer* FractureGeometry::FindRenderer() const {
    auto* renderer = GetComponentInChildren<MeshRenderer>();
    return renderer && renderer->SharedMesh() ? renderer : nullptr;
}

void FractureGeometry::OnWake() {
    const MeshRenderer* renderer = FindRenderer();
    if (!renderer) return;
    shards = FindShards(*renderer->SharedMesh());
    Workers::Run([weak = std::weak_ptr(shards)] {
        if (const auto shards = weak.lock()) shards->Get();  // otherwise the objects are already destroyed
    });
}

std::shared_ptr<FractureResult> FractureGeometry::Fracture() {
    // A repeated call creates nothing: it makes the bodies of the existing pieces non-kinematic,
    // or returns null if their root is gone.
    if (result) {
        if (!result->root) return nullptr;
        for (Rigidbody* body : result->root->GetComponentsInChildren<Rigidbody>()) body->SetIsKinematic(false);
        return result;
    }
    MeshRenderer* renderer = FindRenderer();
    if (!renderer) return nullptr;
    const Mesh& mesh = *renderer->SharedMesh();
    shards = FindShards(mesh);  // the same ones, unless the mesh or the settings have changed

    // Collected before the pieces exist, because those are created below the renderer and a later
    // search would find their colliders too.
    std::vector<Collider*> solidColliders;
    for (Collider* collider : Owner().GetComponentsInChildren<Collider>())
        if (!collider->IsTrigger()) solidColliders.push_back(collider);

    SceneObject* root = SceneObject::Create(Owner().Name() + "_pieces", &renderer->GetTransform());
    const std::vector<Shard>& pieces = shards->Get();
    float volume = 0;
    for (const Shard& piece : pieces) volume += piece.volume;
    for (const Shard& piece : pieces) {
        SceneObject* object = SceneObject::Create("Piece", &root->GetTransform());
        object->SetLayer(Owner().Layer());
        object->GetTransform().SetLocalPosition(piece.position);
        auto* pieceRenderer = object->AddComponent<MeshRenderer>();
        pieceRenderer->SetMesh(piece.mesh);
        pieceRenderer->tint = renderer->tint;
        // The inner faces have the last sub-mesh, after those of the original.
        std::vector<Ref<Material>>& materials = pieceRenderer->materials;
        materials = renderer->materials;
        // Leaves one material for each original sub-mesh, so that the inner one lands on the last:
        // with 3 sub-meshes, A, B becomes A, B, B and then the inner material. Surplus materials
        // are cut off.
        materials.resize(std::max<size_t>(mesh.subMeshes.size(), 1), materials.empty() ? nullptr : materials.back());
        materials.push_back(innerMaterial ? innerMaterial : materials.front());

        // Slightly smaller than the piece, so that neighbours don't push each other apart immediately.
        std::vector<Vector3> corners = piece.corners;
        for (Vector3& corner : corners) corner *= 0.9f;
        auto* collider = object->AddComponent<BoxCollider>();
        collider->SetHull(corners);
        // The pieces start inside these colliders and would be pushed out at once, which matters
        // when keepsColliders leaves them enabled.
        for (Collider* other : solidColliders) Physics::IgnoreCollision(*collider, *other);
        auto* body = object->AddComponent<Rigidbody>();
        // The mass setting is that of an average piece, not of the whole. With 10 pieces of total
        // volume 5, one of 0.1 has the factor 0.2, raised to 0.5, and one of 1.5 has 3, lowered to
        // 2.
        body->mass = mass * std::clamp(piece.volume / volume * static_cast<float>(pieces.size()), 0.5f, 2.0f);
    }
    if (!keepsColliders)
        for (Collider* collider : solidColliders) collider->SetEnabled(false);
    // Only the component is disabled, as the pieces hang below the same object.
    renderer->SetEnabled(false);
    if (auto* shadow = renderer->GetComponent<BlobShadow>()) shadow->SetEnabled(false);

    result = std::make_shared<FractureResult>();
    result->root = root;
    result->bounds = mesh.Bounds();
    return result;
}

}  // namespace Engine

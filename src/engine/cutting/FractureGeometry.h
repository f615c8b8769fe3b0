#pragma once
#include "engine/mesh/Shatter.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Renderer.h"

namespace Engine {

class Rigidbody;

/// The pieces of a broken mesh.
struct FractureResult {
    Ref<SceneObject> root;  // parent of the pieces, with the transform of the mesh
    Engine::Bounds bounds;  // of the whole mesh, in the root's space
};

/// Breaks the mesh of its object, or the first one among its children, into closed pieces with rigid bodies.
/// The pieces are computed in the background when the object wakes, once for all objects with the same mesh.
///
/// Breaking hides the mesh but leaves the object and its other components alive.
class FractureGeometry : public Component {
public:
    int pieceCount = 16;
    Color innerColor = Color::Hex(0xFFF3C4);
    Ref<Material> innerMaterial;  // defaults to the mesh's first one
    float mass = 1;               // of an average piece
    /// Keeps the object's colliders enabled, so that a cracked target can be hit again.
    bool keepsColliders = true;

    /// Breaks the mesh immediately. Later calls return the same pieces and make all of them dynamic, so that a
    /// mesh that was only cracked bursts. Null if there is no mesh, or its pieces are already destroyed.
    std::shared_ptr<FractureResult> Fracture();

protected:
    void OnWake() override;

private:
    struct Shards;
    std::shared_ptr<Shards> FindShards(const Mesh& mesh) const;
    MeshRenderer* FindRenderer() const;

    std::shared_ptr<Shards> shards;
    std::shared_ptr<FractureResult> result;

    REFLECT(FractureGeometry, Component, pieceCount, innerColor, innerMaterial, mass, keepsColliders)
};

}  // namespace Engine

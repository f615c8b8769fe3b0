#pragma once
#include "engine/mesh/Shatter.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Renderer.h"

namespace Engine {

class Rigidbody;

/// What is left of a thing that broke. The pieces are the children of the root, which stands where the
/// whole mesh stood; the bounds are those of the whole mesh, in the root's space.
struct FractureResult {
    bool isDone = false;
    Ref<SceneObject> root;
    Engine::Bounds bounds;
};

/// Lets the mesh of its object, or the first one below it, break into closed pieces that fall and come to
/// rest. The pieces are worked out in the background once for each mesh, from when the object wakes.
///
/// Breaking hides the mesh and leaves the object, with all else that hangs on it, alive.
class FractureGeometry : public Component {
public:
    int pieceCount = 16;
    Color innerColor = Color::Hex(0xFFF3C4);
    Ref<Material> innerMaterial;  // the mesh's own unless given
    float mass = 1;               // of a piece of middle size
    /// Something cracked can be hit again. Without its colliders, rays find the pieces instead.
    bool keepsColliders = true;

    /// Breaks it before it returns. A second call gives the same pieces, free to fly: what was only cracked
    /// bursts. None when there is no mesh.
    std::shared_ptr<FractureResult> Fracture();

protected:
    void OnWake() override;

private:
    struct Shards;
    std::shared_ptr<Shards> FindShards(const Mesh& mesh) const;
    MeshRenderer* FindMesh() const;

    std::shared_ptr<Shards> shards;
    std::shared_ptr<FractureResult> result;

    REFLECT(FractureGeometry, Component, pieceCount, innerColor, innerMaterial, mass, keepsColliders)
};

}  // namespace Engine

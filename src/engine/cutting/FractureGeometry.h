#pragma once
#include "engine/mesh/Shatter.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Renderer.h"

namespace Engine {

class Rigidbody;

/// The result of breaking a mesh. The pieces are children of `root`, which has the transform of the original;
/// the bounds are those of the whole mesh, in the root's space.
struct FractureResult {
    bool isDone = false;
    Ref<SceneObject> root;
    Engine::Bounds bounds;
};

/// Breaks the mesh of its object, or the first one below it, into closed pieces that fall and come to rest. The
/// pieces are computed in the background, once per mesh, from the moment the object wakes.
///
/// Breaking hides the mesh but leaves the object and its other components alive.
class FractureGeometry : public Component {
public:
    int pieceCount = 16;
    Color innerColor = Color::Hex(0xFFF3C4);
    Ref<Material> innerMaterial;  // defaults to the mesh's own
    float mass = 1;               // of an average piece
    /// So that cracked things can be hit again. If false, raycasts hit the pieces instead.
    bool keepsColliders = true;

    /// Breaks it immediately. A second call returns the same pieces, now free to fly: what was only cracked
    /// bursts. Null if there is no mesh.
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
